using System.Text.Json;

namespace Vantor;

/// <summary>
/// The next play-through, in step with the server's books. Its proofs of income are new ones, so everything is paid before it begins. It lies in the
/// journal until the server has it, and goes on from there when the program ends before.
/// </summary>
public sealed partial class VerifiedIncomeClient
{
    const double PatienceSec = 20;

    Action? _cycleFinished;
    bool _cycleBusy;

    /// <summary>Offline <see cref="SavePlayer.OnNewZhoumu"/> does it.</summary>
    public static void BeginNewCycle(Action done, Action<string> failed)
    {
        if (!Enabled || _inst!._cycleBusy) { failed("新周目正在同步，请稍候"); return; }
        _inst._cycleBusy = true;
        TipLine.Stand("正在存档，请稍候……", () => _inst._cycleBusy);
        string? fault = "新周目没有开始，请重试";
        _inst.StartRoutine(_inst.NewCycle(done, reason => fault = reason), onEnd: () =>
        {
            _inst._cycleBusy = false;
            if (fault != null) failed(fault);
        });
    }

    IEnumerable<Wait> NewCycle(Action done, Action<string?> end)
    {
        const string unsettled = "收益或存档尚未同步，请稍后再进入新周目";
        var journal = _journal.Content;
        if (SaveManager.GetSavePlayer() is not { } save || !SaveManager.SaveBelongsToCurrentAccount()) { end("请先同步存档"); yield break; }
        if (journal.cycleArchive != "") { end("已有新周目待同步，请保持联网"); yield break; }

        var isSame = NetSession.Same();
        TaskIncome.QueueOwed();
        double until = GameTime.Real + PatienceSec;
        yield return Wait.Until(() => GameTime.Real >= until || !isSame() || !_busy && !CloudSaveManager.UploadInFlight && !journal.pending.Exists(claim => claim is { review: "", isPaid: false }));
        if (!isSame()) { end("登录状态已变化"); yield break; }
        if (GameTime.Real >= until) { end(unsettled); yield break; }
        var before = CloudSaveManager.PushVerifiedIncomeCheckpointAsync();
        yield return Wait.Until(() => before.IsCompleted);
        if (before is not { IsCompletedSuccessfully: true, Result: true } || !isSame()) { end(unsettled); yield break; }

        end(null);
        Begin(journal, save, done);
        TipLine.Stand("新周目已保留，正在等待存档同步，请保持联网", () => SaveManager.OnlineMode && _cycleFinished != null);
        _ = CloudSaveManager.PushVerifiedIncomeCheckpointAsync();
    }

    void Begin(Journal journal, SavePlayer save, Action done)
    {
        (journal.cycleFrom, journal.cycleBeforeHash) = (save.gameZhoumu, CloudSaveManager.LastConfirmedArchiveHash);
        var next = CloudSaveSerializer.DeserializeSave(CloudSaveSerializer.SerializeSave(save));
        // The hero is on no map any more: he wakes up at home.
        if (GameManager.GetInstance() is not { } world) return;
        world.Hold();
        world.activeGameSceneId = "";
        // No upload may overtake the journal.
        long lease = CloudSaveManager.TryBeginIncomeReceiptCheckpoint();
        SaveManager.instance!.savePlayer = next;
        next.OnNewZhoumu();
        (journal.cycleTo, journal.cycleArchive, _cycleFinished) = (next.gameZhoumu, CloudSaveSerializer.SerializeSave(next), done);
        _journal.Write();
        CloudSaveManager.EndOperationCheckpoint(lease);
    }

    /// <summary>The server has stored the live save.</summary>
    void ConfirmCycle()
    {
        var journal = _journal.Content;
        if (journal.cycleArchive == "" || SaveManager.GetSavePlayer()?.gameZhoumu != journal.cycleTo) return;
        journal.cycleArchive = "";
        _journal.Write();
        var finished = _cycleFinished;
        _cycleFinished = null;
        finished?.Invoke();
    }

    /// <summary>The delivered save, or the next play-through that began from it and was never confirmed.</summary>
    public static string RecoverCycleArchive(string delivered)
    {
        if (!Enabled || _inst!._journal.Content is not { cycleArchive.Length: > 0 } journal) return delivered;
        if (CloudSaveSerializer.MailSnapshotHash(delivered) == journal.cycleBeforeHash) return journal.cycleArchive;
        using var save = JsonDocument.Parse(delivered);
        if (!save.RootElement.TryGetProperty(nameof(SavePlayer.gameZhoumu), out var cycle) || cycle.GetInt32() != journal.cycleTo)
        {
            Log.Warning("[新周目] 云档已有其他进度，保留本机待核记录，未覆盖云档");
            HotfixBridge.Tip("云存档已有新的进度，本机未同步的新周目已另外保留");
            journal.cycleReview = journal.cycleArchive;
        }
        journal.cycleArchive = "";
        _inst._journal.Write();
        return delivered;
    }
}

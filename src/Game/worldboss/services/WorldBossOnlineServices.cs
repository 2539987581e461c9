using System.Runtime.ExceptionServices;

namespace Vantor;

/// <summary>
/// What the event gives to the player and takes from him, for one account and its save. Each request is on the disk before it leaves, and goes out again under
/// the same id until the server has answered: so nothing happens twice.
/// </summary>
public sealed partial class WorldBossOnlineServices(WorldBossClient client, SavePlayer save) : IDisposable
{
    /// <summary>None while nobody is logged in.</summary>
    public static WorldBossOnlineServices? Current => WorldBossFeature.Instance?.services;

    readonly WorldBossOnlineApi _api = new(client);
    readonly AccountJournal<WbJournalState> _journal = new((account, zone) => $"WorldBossRequests/{zone}_{account}.json");
    /// <summary>One request at a time changes something.</summary>
    readonly SemaphoreSlim _turn = new(1, 1);
    readonly Func<bool> _isSame = NetSession.Same();
    bool _isOver;
    Task _refresh = Task.CompletedTask;

    public WbTreasureStatus? Treasure { get; private set; }
    public WbEnergy? Energy { get; private set; }
    public WbEnergyShadows? Shadows { get; private set; }
    /// <summary>What has come of the last request, for the player.</summary>
    public string Message { get; private set; } = "";

    public bool Live => !_isOver && _isSame();
    public bool Working => _turn.CurrentCount == 0;

    public void Dispose()
    {
        _isOver = true;
        WorldBossActivityRewards.Clear();
        WorldBossEnergyScene.Clear();
        WorldBossRewards.Clear();
    }

    /// <summary>After each answer, before anything is written: another game may be live by now.</summary>
    void Guard()
    {
        if (!Live) throw new WbException(WbException.NoAnswer, "账号已切换，本次结果未写入");
    }
    static string NewId(string kind) => $"{kind}-{Guid.NewGuid():N}";
    void Checkpoint() => WorldBossReceiptCheckpoint.Save(save);

    // ---- Reading ----

    /// <summary>Whoever asks meanwhile waits for the same answer.</summary>
    public Task Refresh()
    {
        Guard();
        return _refresh.IsCompleted ? _refresh = All(RefreshTreasure, ReadEnergy, RecoverEnergyReceipt, ReadShadows, SettlePrices, SettleAction, SettleShells, RefreshSkins) : _refresh;
    }

    public Task RefreshEnergyPoints() => All(ReadEnergy, RecoverEnergyReceipt, ReadShadows);

    /// <summary>One that fails keeps nobody else from his turn; the first failure is told at the end.</summary>
    async Task All(params Func<Task>[] steps)
    {
        ExceptionDispatchInfo? first = null;
        foreach (var step in steps)
        {
            Guard();
            try { await step(); }
            catch (Exception error) { first ??= ExceptionDispatchInfo.Capture(error); }
        }
        first?.Throw();
    }

    // ---- Changing ----

    /// <param name="waits">For what must not be lost because something else is under way.</param>
    async Task<T> InTurn<T>(Func<Task<T>> action, bool waits = false)
    {
        Guard();
        if (waits) await _turn.WaitAsync();
        else if (!_turn.Wait(0)) throw new WbException(WbException.Busy, "正在处理中，请稍后重试");
        try
        {
            Guard();
            return await action();
        }
        finally { _turn.Release(); }
    }

    /// <summary>Sends what the journal holds. The entry goes when the answer has been applied, and with a refusal. Anything else leaves open what has happened there.</summary>
    async Task<T> Settle<T>(Func<Task<T>> ask, Action clear, Action<T>? apply = null)
    {
        try
        {
            var answer = await ask();
            Guard();
            apply?.Invoke(answer);
            Forget(clear);
            return answer;
        }
        catch (WbException refusal) when (refusal.Code > 0 && Live)
        {
            Forget(clear);
            throw;
        }
    }

    void Forget(Action clear)
    {
        clear();
        _journal.Write();
    }

    // ---- Chests ----

    /// <summary>How many chests the server was asked for without an answer; 0 when all is settled.</summary>
    public int PendingChests => _journal.Content.chest?.index ?? 0;

    /// <summary>The prizes come by mail, and some lie in the bag at once.</summary>
    public Task<WbChest> OpenChests(int count) => InTurn(async () =>
    {
        var journal = _journal.Content;
        if (journal.chest is { } open && open.index != count) throw WbException.Mismatched($"上次开箱尚未确认，请先重试打开{open.index}箱");
        if (journal.chest == null)
        {
            journal.chest = new() { reqId = NewId("wb-chest"), index = count };
            _journal.Write();
        }
        var opened = await Settle(() => client.Chest(count, journal.chest.reqId), () => journal.chest = null);
        // The chests are open, whatever becomes of this question. The bag follows at the next one.
        try { await ReadEnergy(); }
        catch (WbException error) { Log.Info($"[WorldBoss] the bag after a chest: {error.Message}"); }
        return opened;
    });
}

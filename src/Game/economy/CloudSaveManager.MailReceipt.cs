using System.Globalization;
using System.Text.Json.Nodes;

namespace VantorNet;

/// <summary>
/// Nothing shipped claims mail this way: its window uses marks in the save (<see cref="HotfixBridge.TakeMail"/>).
/// Proofs for downloaded code that claims mail against a stored archive. One claim goes: lease, prepared base, verified base, committed hash, written save.
/// Each step counts only within the lease in which the first one was made.
/// </summary>
public static partial class CloudSaveManager
{
    /// <summary>What the server holds: its own hash, the hash of the text that it was made from, and whose it is.</summary>
    sealed record MailCheckpoint(string ServerHash, string InputHash, Func<bool> IsSame);

    static MailCheckpoint? _mailCheckpoint;
    static (string Json, long Stamp)? _preparedMail;
    static long _verifiedMailStamp;
    static string? _committedMailHash;

    /// <summary>How often the server's archive could be named by its hash, and how often the save had changed since.</summary>
    public static int MailCheckpointReuses { get; private set; }
    public static int MailCheckpointChanged { get; private set; }

    /// <summary>Names the claim in progress; 0 without one.</summary>
    public static long MailReceiptOperationStamp =>
        _operationLease != 0 && _pushing && _pushingGeneration == _sessionGeneration ? (long)_pushingGeneration << 32 | (uint)_operationLease : 0;
    /// <summary>Grows with each change of the save.</summary>
    public static long MailReceiptDirtyRevision => _dirtyRevision;
    /// <summary>May run on any thread.</summary>
    public static string MailReceiptSnapshotHash(SavePlayer save) => CloudSaveSerializer.MailSnapshotHash(CloudSaveSerializer.SerializePreparedSave(save));

    static void RememberMailCheckpoint(string json, string? serverHash) =>
        _mailCheckpoint = serverHash?.Length == HashLetters ? new(serverHash, CloudSaveSerializer.MailSnapshotHash(json), Session()) : null;

    /// <summary>The server's hash, when that text is what it holds. It serves once.</summary>
    public static string? TakeUnchangedMailCheckpoint(string? json)
    {
        if (TakeMailCheckpoint() is not { } known || json == null || _operationLease == 0 || SaveManager.GetSavePlayer() is not { } save || !IsLive(save)) return null;
        return CountReuse(known.InputHash == CloudSaveSerializer.MailSnapshotHash(json)) ? known.ServerHash : null;
    }

    static MailCheckpoint? TakeMailCheckpoint()
    {
        var known = _mailCheckpoint;
        _mailCheckpoint = null;
        return known?.IsSame() == true ? known : null;
    }

    static bool CountReuse(bool isUnchanged)
    {
        if (isUnchanged) MailCheckpointReuses++; else MailCheckpointChanged++;
        return isUnchanged;
    }

    /// <summary>Equipment to which the server has not given an id yet, by its place; none outside a claim.</summary>
    public static Dictionary<string, ItemInstance>? CaptureMissingMailEquipment() =>
        MailReceiptOperationStamp == 0 || SaveManager.GetSavePlayer() is not { } save || !IsLive(save) ? null
        : EquipmentIdAdopter.ItemsByPath(save).Where(place => place.Value.instanceId == "" && ItemInstance.NeedsInstanceId(place.Value.itemType)).ToDictionary();

    /// <summary>
    /// Prepares what a claim is made against: the save's text, then either the server's hash of it or the packed text and its signature, the gold, the first member's level.
    /// </summary>
    public static bool TryPrepareMailCheckpoint(Action captureEquipment, Action<string?[]> ready, Action<string> failed)
    {
        long stamp = MailReceiptOperationStamp;
        if (stamp == 0 || SynchronizationContext.Current == null || SaveManager.GetSavePlayer() is not { } save || !IsLive(save)) return false;
        SavePlayer copy;
        try
        {
            ActorStrengthRules.NormalizeSave(save);
            ItemInstanceIdNormalizer.RepairDuplicateInstanceIds(save);
            captureEquipment();
            copy = SaveManager.CaptureMailLocalSnapshot(save);
        }
        catch (Exception error)
        {
            Log.Warning("[Cloud] 邮件存档准备失败：" + error.Message);
            return false;
        }
        PrepareMail(copy, stamp, TakeMailCheckpoint(), ready, failed);
        return true;
    }

    static async void PrepareMail(SavePlayer copy, long stamp, MailCheckpoint? known, Action<string?[]> ready, Action<string> failed)
    {
        var isSame = NetSession.Same();
        string?[] parts;
        try
        {
            parts = await Task.Run(() =>
            {
                string json = CloudSaveSerializer.SerializePreparedSave(copy);
                bool isKnown = known?.InputHash == CloudSaveSerializer.MailSnapshotHash(json);
                // Nobody signs: the server trusts the login.
                return new[]
                {
                    json, isKnown ? known!.ServerHash : null, isKnown ? null : SaveCodec.Compress(json), isKnown ? null : "",
                    copy.gold.ToString(CultureInfo.InvariantCulture), (copy.actors.FirstOrDefault()?.level ?? 0).ToString(CultureInfo.InvariantCulture),
                };
            });
        }
        catch (Exception error) { failed("存档准备失败：" + error.Message); return; }
        if (stamp != MailReceiptOperationStamp || !isSame()) { failed("登录状态已变化，请重新同步存档"); return; }
        if (known != null) CountReuse(parts[1] != null);
        _preparedMail = (parts[0]!, stamp);
        ready(parts);
    }

    /// <summary>Applies a claim after testing whether the save is still the prepared one. If not, the server's hash will not count.</summary>
    public static bool TryBeginCommittedMailReceipt(Action apply)
    {
        long stamp = MailReceiptOperationStamp;
        if (stamp == 0 || _preparedMail is not { } prepared || prepared.Stamp != stamp || SynchronizationContext.Current == null || SaveManager.GetSavePlayer() is not { } save) return false;
        SavePlayer copy;
        try { copy = SaveManager.CaptureMailLocalSnapshot(save); }
        catch (NotSupportedException) { return false; }
        (_preparedMail, _committedMailHash, _verifiedMailStamp) = (null, null, 0);
        VerifyMail(copy, save, prepared.Json, stamp, apply);
        return true;
    }

    static async void VerifyMail(SavePlayer copy, SavePlayer original, string expected, long stamp, Action apply)
    {
        long revision = _dirtyRevision;
        bool isEqual;
        try { isEqual = await Task.Run(() => CloudSaveSerializer.SerializePreparedSave(copy) == expected); }
        catch (Exception error)
        {
            Log.Warning("[Cloud] 邮件存档核对失败：" + error.Message);
            isEqual = false;
        }
        bool standsStill = GameManager.GetInstance()?.isPause == true && original.gamePastMinutes == copy.gamePastMinutes;
        if (isEqual && standsStill && stamp == MailReceiptOperationStamp && IsLive(original) && revision == _dirtyRevision) _verifiedMailStamp = stamp;
        apply();
    }

    /// <param name="response">The claim's answer. Raises when it is no JSON.</param>
    public static void SetCommittedMailReceipt(string response)
    {
        if (_verifiedMailStamp == 0 || _verifiedMailStamp != MailReceiptOperationStamp) return;
        if ((string?)JsonNode.Parse(response)?["mailCommit"]?["archiveHash"] is { Length: HashLetters } hash) _committedMailHash = hash;
    }

    /// <summary>The server's hash of the archive with the claim; given once.</summary>
    public static string? TakeCommittedMailReceipt()
    {
        string? hash = _verifiedMailStamp != 0 && _verifiedMailStamp == MailReceiptOperationStamp ? _committedMailHash : null;
        (_committedMailHash, _verifiedMailStamp) = (null, 0);
        return hash;
    }

    /// <summary>The file now holds what the server has.</summary>
    public static void RememberCommittedMailSnapshot(string? input, string? server, long stamp, SavePlayer original, long revision, int minutes)
    {
        if (input == null || server == null || stamp == 0 || stamp != MailReceiptOperationStamp || original != SaveManager.GetSavePlayer()) return;
        (_mailCheckpoint, LastConfirmedArchiveHash) = (new(server, input, Session()), server);
        (_lastPushUtc, _lastPushRejected) = (GameTime.UtcNow, false);
        if (revision == _dirtyRevision && minutes == original.gamePastMinutes) (_dirty, _immediateRevision) = (false, 0);
    }
}

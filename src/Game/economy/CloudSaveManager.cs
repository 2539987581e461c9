namespace VantorNet;

/// <summary>Keeps the save of an online game on the server.</summary>
public static class CloudSaveManager
{
    [NotBuilt] public static void MarkDirtyAndPushSoon() { }
    [NotBuilt] public static void PushCheckpointNow() { }
    /// <summary>Once a minute.</summary>
    [NotBuilt] public static Task TryAutoPushAsync() => Task.CompletedTask;
    /// <summary>What a battle held back, once it is over.</summary>
    [NotBuilt] public static void TryFlushDeferredCombatSave() { }
    [NotBuilt] public static void PushCheckpointOnPause() { }
    /// <summary>Waits at most so long.</summary>
    [NotBuilt] public static void FlushBeforeQuitSync(int timeoutMs) { }

    /// <summary>Names the claim in progress; 0 without one.</summary>
    [NotBuilt] public static long MailReceiptOperationStamp => 0;
    /// <summary>Grows with each change of the save.</summary>
    [NotBuilt] public static long MailReceiptDirtyRevision => 0;
    /// <summary>The server's hash of the archive with the claim; given once.</summary>
    [NotBuilt] public static string? TakeCommittedMailReceipt() => null;
    /// <summary>May run on any thread.</summary>
    [NotBuilt] public static string MailReceiptSnapshotHash(SavePlayer save) => "";
    /// <summary>The file now holds what the server has.</summary>
    [NotBuilt] public static void RememberCommittedMailSnapshot(string? input, string? server, long stamp, SavePlayer original, long revision, int minutes) { }
}

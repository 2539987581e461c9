namespace VantorNet;

/// <summary>Proofs for downloaded code that claims mail against a stored archive.</summary>
public static partial class CloudSaveManager
{
    /// <summary>Names the claim in progress; 0 without one.</summary>
    [NotBuilt] public static long MailReceiptOperationStamp => 0;
    /// <summary>Grows with each change of the save.</summary>
    public static long MailReceiptDirtyRevision => _dirtyRevision;
    /// <summary>The server's hash of the archive with the claim; given once.</summary>
    [NotBuilt] public static string? TakeCommittedMailReceipt() => null;
    /// <summary>May run on any thread.</summary>
    public static string MailReceiptSnapshotHash(SavePlayer save) => CloudSaveSerializer.MailSnapshotHash(CloudSaveSerializer.SerializePreparedSave(save));
    /// <summary>The file now holds what the server has.</summary>
    [NotBuilt] public static void RememberCommittedMailSnapshot(string? input, string? server, long stamp, SavePlayer original, long revision, int minutes) { }
}

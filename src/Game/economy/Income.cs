namespace Vantor;

/// <summary>Gold that the server credits after checking its proofs.</summary>
public sealed class VerifiedIncomeClient : Component
{
    [NotBuilt] public static bool Enabled => false;
    /// <summary>The account and zone whose income counts from now on, and how.</summary>
    [NotBuilt] public static void Configure(int protocol, long accountId, int zone) { }
    [NotBuilt] public static void ResetConnection() { }
    /// <summary>Gold that the server has paid is not in a stored save yet.</summary>
    [NotBuilt] public static bool HasUnconfirmedReceipt => false;
    [NotBuilt] public static void OnArchiveStored() { }
    /// <summary>The delivered save, or the next play-through that began from it and was never confirmed.</summary>
    [NotBuilt] public static string RecoverCycleArchive(string delivered, long accountId, int zone) => delivered;
    /// <summary>False when it could not be queued.</summary>
    [NotBuilt] public static bool Queue(string source, long gold, string[] proofIds) => false;
    /// <summary>Begins the next play-through in step with the server's books. Offline <see cref="SavePlayer.OnNewZhoumu"/> does it.</summary>
    [NotBuilt] public static void BeginNewCycle(Action done, Action<string> failed) { }

    // ---- The gold of a battle ----
    [NotBuilt] public static void RegisterNativeOpening() { }
    /// <summary>False when it could not be queued.</summary>
    [NotBuilt] public static bool QueueNativeBattle(long gold, string? sourceId, long room, string? facts, int rented, string summary, string signature) => false;
}

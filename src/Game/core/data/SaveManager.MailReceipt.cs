namespace Vantor;

/// <summary>
/// Claiming mail changes the live save and leaves a receipt on the server. The file must get exactly the state of that receipt,
/// in one piece and without holding the game: saves are held back while a batch is open, and written at its end.
/// </summary>
public sealed partial class SaveManager
{
    /// <summary>The innermost open batch.</summary>
    public static MailReceiptWriteBatch? mailReceiptWriteBatch;
    /// <summary>Each write takes the next number when it starts.</summary>
    public static long localWriteSequence;
    /// <summary>By file: the number of the last write that reached it, so that an older one never replaces a newer.</summary>
    public static readonly Dictionary<string, long> localCommittedWrites = [];

    /// <summary>None when nothing is being claimed; the caller then saves as usual.</summary>
    [NotBuilt] public static IDisposable? BeginMailReceiptLocalBatch() => null;
    /// <summary>True when one of the callbacks will follow; else the caller closes the scope.</summary>
    [NotBuilt] public static bool TryCompleteMailReceiptLocalBatch(IDisposable? scope, Action complete, Action<string> failed) => false;
    /// <summary>A deep copy.</summary>
    [NotBuilt] public static SavePlayer CaptureMailLocalSnapshot(SavePlayer save) => save;

    /// <summary>Holds back the saves of its slot until it is closed.</summary>
    public sealed class MailReceiptWriteBatch : IDisposable
    {
        public SaveManager? owner;
        public SavePlayer? save;
        public int index;
        public int zone;
        public long account;
        public long stamp;
        public MailReceiptWriteBatch? previous;
        public int Thread;
        public bool pending;
        public bool disposed;

        [NotBuilt] public bool Owns(int index) => false;
        /// <summary>True when the save is held back.</summary>
        [NotBuilt] public bool TryDefer(int index) => false;
        [NotBuilt] public void Dispose() { }
    }

    /// <summary>Copies a save with everything it reaches; what was shared stays shared.</summary>
    public sealed class LocalWriteSnapshot
    {
        [NotBuilt] public object? Copy(object? source) => source;
    }
}

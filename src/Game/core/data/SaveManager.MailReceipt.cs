using System.Reflection;

namespace Vantor;

/// <summary>
/// Nothing shipped claims mail this way: its window uses marks in the save (<see cref="HotfixBridge.TakeMail"/>).
/// Claiming mail with proofs changes the live save and leaves a receipt on the server. The file must get exactly the state of that receipt,
/// in one piece and without holding the game: saves are held back while a batch is open, and written at its end.
/// </summary>
public sealed partial class SaveManager
{
    /// <summary>The innermost open batch.</summary>
    public static MailReceiptWriteBatch? mailReceiptWriteBatch;

    /// <summary>None when nothing is being claimed; the caller then saves as usual.</summary>
    public static IDisposable? BeginMailReceiptLocalBatch()
    {
        if (CloudSaveManager.MailReceiptOperationStamp == 0 || !OnlineMode || instance == null || !SaveBelongsToCurrentAccount()) return null;
        if (mailReceiptWriteBatch is { } open && open.Thread != Environment.CurrentManagedThreadId) return null;
        return mailReceiptWriteBatch = new MailReceiptWriteBatch(instance, mailReceiptWriteBatch);
    }

    /// <summary>True when one of the callbacks follows, or has already; else the caller closes the scope.</summary>
    public static bool TryCompleteMailReceiptLocalBatch(IDisposable? scope, Action complete, Action<string> failed)
    {
        if (scope is not MailReceiptWriteBatch { disposed: false, previous: null } batch) return false;
        if (batch != mailReceiptWriteBatch || !batch.Owns(batch.index) || SynchronizationContext.Current == null) return false;
        if (!batch.pending)
        {
            batch.Dispose();
            complete();
            return true;
        }

        SavePlayer snapshot;
        try { snapshot = CaptureMailLocalSnapshot(batch.save); }
        catch (NotSupportedException error)
        {
            Log.Warning($"[存档] 无法复制存档，改为直接写入：{error.Message}");
            return false;
        }
        string path = GetSaveFile(batch.index);
        long number = ++localWriteSequence;
        batch.pending = false;
        batch.Dispose();
        CompleteMailLocalWrite(snapshot, path, number, CloudSaveManager.TakeCommittedMailReceipt(), CloudSaveManager.MailReceiptOperationStamp,
            batch.save, CloudSaveManager.MailReceiptDirtyRevision, complete, failed);
        return true;
    }

    /// <summary>Another thread turns the snapshot into bytes, while the player plays on.</summary>
    static async void CompleteMailLocalWrite(SavePlayer snapshot, string path, long number, string? serverHash, long stamp,
        SavePlayer original, long revision, Action complete, Action<string> failed)
    {
        double start = GameTime.Real;
        string? problem = null;
        try
        {
            var (bytes, hash) = await Task.Run(() =>
                (SaveFile.ToBytes(snapshot), serverHash == null ? null : CloudSaveManager.MailReceiptSnapshotHash(snapshot)));
            // A later save may have reached the file first.
            if (localCommittedWrites.GetValueOrDefault(path) < number)
            {
                Files.Replace(path, bytes, ending: $".mail-{number}.tmp");
                Committed(path, number);
            }
            CloudSaveManager.RememberCommittedMailSnapshot(hash, serverHash, stamp, original, revision, snapshot.gamePastMinutes);
        }
        catch (Exception error) { problem = error.Message; }
        CountTime(start);
        if (problem == null) complete(); else failed(problem);
    }

    /// <summary>A deep copy.</summary>
    public static SavePlayer CaptureMailLocalSnapshot(SavePlayer save) => (SavePlayer)new LocalWriteSnapshot().Copy(save)!;

    /// <summary>Holds back the saves of its slot until it is closed.</summary>
    public sealed class MailReceiptWriteBatch(SaveManager owner, MailReceiptWriteBatch? previous) : IDisposable
    {
        public readonly SaveManager owner = owner;
        public readonly SavePlayer save = owner.savePlayer;
        public readonly int index = owner.saveIndex;
        readonly Func<bool> isSame = NetSession.Same();
        public readonly long stamp = CloudSaveManager.MailReceiptOperationStamp;
        public readonly MailReceiptWriteBatch? previous = previous;
        public readonly int Thread = Environment.CurrentManagedThreadId;
        public bool pending;
        public bool disposed;

        /// <summary>False as soon as the game, the login or the claim is another one.</summary>
        public bool Owns(int index) =>
            Thread == Environment.CurrentManagedThreadId
            && instance == owner && isSame() && index == this.index && index == owner.saveIndex
            && OnlineMode && CloudSaveManager.MailReceiptOperationStamp == stamp && SaveBelongsToCurrentAccount();

        /// <summary>True when the save is held back.</summary>
        public bool TryDefer(int index)
        {
            if (disposed || !Owns(index)) return false;
            return pending = true;
        }

        /// <summary>A save that was held back is written now, or goes over to the batch around this one.</summary>
        public void Dispose()
        {
            if (disposed || mailReceiptWriteBatch != this) return;
            disposed = true;
            mailReceiptWriteBatch = previous;
            if (pending && Owns(index)) SaveToIndex(index);
        }
    }

    /// <summary>Copies a save with everything it reaches; what was shared stays shared. Much faster than writing and reading it.</summary>
    public sealed class LocalWriteSnapshot
    {
        static readonly Func<object, object> shallow =
            typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();
        /// <summary>The fields of each record that need a copy of their own.</summary>
        static readonly Dictionary<Type, FieldInfo[]> references = [];

        readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

        public object? Copy(object? source)
        {
            if (source is null or string or ValueType) return source;
            if (copies.TryGetValue(source, out var copy)) return copy;
            return source switch
            {
                List<ItemInstance> list => CopyList(list),
                List<ActorStat> list => CopyList(list),
                List<TankStat> list => CopyList(list),
                List<SkillInstance> list => CopyList(list),
                List<TaskInstance> list => CopyList(list),
                List<TaskItemInstance> list => CopyList(list),
                List<WantedRecord> list => CopyList(list),
                List<string> list => copies[source] = new List<string>(list),
                List<int> list => copies[source] = new List<int>(list),
                Dictionary<string, string> dictionary => copies[source] = new Dictionary<string, string>(dictionary, dictionary.Comparer),
                Dictionary<string, int> dictionary => copies[source] = new Dictionary<string, int>(dictionary, dictionary.Comparer),
                Dictionary<string, ActorStat> dictionary => CopyMembers(dictionary),
                Array array => CopyArray(array),
                _ => CopyRecord(source),
            };
        }

        List<T> CopyList<T>(List<T> source) where T : class
        {
            var copy = new List<T>(source.Count);
            copies[source] = copy;
            foreach (var entry in source) copy.Add((T)Copy(entry)!);
            return copy;
        }

        Dictionary<string, ActorStat> CopyMembers(Dictionary<string, ActorStat> source)
        {
            var copy = new Dictionary<string, ActorStat>(source.Count, source.Comparer);
            copies[source] = copy;
            foreach (var (id, member) in source) copy[id] = (ActorStat)Copy(member)!;
            return copy;
        }

        Array CopyArray(Array source)
        {
            var copy = (Array)source.Clone();
            copies[source] = copy;
            if (NeedsCopy(source.GetType().GetElementType()!))
                for (int i = 0; i < copy.Length; i++) copy.SetValue(Copy(source.GetValue(i)), i);
            return copy;
        }

        object CopyRecord(object source)
        {
            if (!references.TryGetValue(source.GetType(), out var fields))
            {
                var saved = SaveFile.FieldsOf(source.GetType()) ?? throw new NotSupportedException($"a save cannot hold a {source.GetType().FullName}");
                references[source.GetType()] = fields = [.. saved.Where(field => NeedsCopy(field.FieldType))];
            }
            object copy = copies[source] = shallow(source);
            foreach (var field in fields) field.SetValue(copy, Copy(field.GetValue(source)));
            return copy;
        }

        static bool NeedsCopy(Type type) => !type.IsValueType && type != typeof(string);
    }
}

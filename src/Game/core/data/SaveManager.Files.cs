namespace Vantor;

/// <summary>The files: three slots of this computer, and one for each online account.</summary>
public sealed partial class SaveManager
{
    static readonly int[] Slots = [0, 1, 2];

    /// <summary>Each write takes the next number when it starts.</summary>
    public static long localWriteSequence;
    /// <summary>By file: the number of the last write that reached it, so that an older one never replaces a newer.</summary>
    public static readonly Dictionary<string, long> localCommittedWrites = [];

    public static string GetSaveFile(int index)
    {
        if (OnlineMode) return GetOnlineSaveFile();
        if (VantorArenaPreview.HasOwnSaves) return VantorArenaPreview.SavePath(index);
        if (WorldBossLocalTest.Active) return WorldBossLocalTest.SavePath(index);
        // After a lost connection the account's game is still live. It stays with its account.
        if (index < 0) return OnlineFile(SaveOwnerAccountId);
        return Path.Combine(Files.Data, index == 0 ? "Data.save" : $"Data{index}.save");
    }
    public static string GetOnlineSaveFile() => OnlineFile(OnlineAccountId);
    static string OnlineFile(long accountId) => Path.Combine(Files.Data, $"DataOnline_{accountId}.save");

    public static bool IsSaveFileExist(int index) => File.Exists(GetSaveFile(index));
    public static bool IsAllSaveEmpty() => !Slots.Any(IsSaveFileExist);
    /// <summary>-1 when all three are taken.</summary>
    public static int FindFirstEmptySaveIndex() => Array.FindIndex(Slots, index => !IsSaveFileExist(index));

    public static void SaveToIndex(int index)
    {
        if (VantorArenaPreview.SkipSave || mailReceiptWriteBatch?.TryDefer(index) == true) return;
        WriteFile(GetSaveFile(index), (instance ?? throw new InvalidOperationException("there is no game to save")).savePlayer);
    }

    /// <summary>
    /// Everybody who writes a save does it here: the file is the old one or the new one at any moment, and the old one stays as a copy.
    /// </summary>
    public static void WriteFile(string path, SavePlayer save)
    {
        FinishWriting();
        double start = GameTime.Real;
        long number = ++localWriteSequence;
        try
        {
            Replace(path, ToBytes(save));
            Committed(path, number);
        }
        finally { CountTime(start); }
    }
    static byte[] ToBytes(SavePlayer save) => TankStat.WithPartsAsBeforeBattle(() => SaveFile.ToBytes(save));
    /// <summary>A damaged file must not take the place of the copy that may still save the day.</summary>
    static void Replace(string path, byte[] bytes) => Files.Replace(path, bytes, keepBackup: SaveFile.IsWhole(path));

    /// <summary>What another thread is writing. Everybody else who touches the files waits for it, so saves reach them in order.</summary>
    static Task _writing = Task.CompletedTask;

    /// <summary>Keeps the game as it is now, and lets the player play on meanwhile.</summary>
    public static Task SaveBeside()
    {
        if (VantorArenaPreview.SkipSave || instance is not { } live) return Task.CompletedTask;
        FinishWriting();
        var (path, bytes) = (GetSaveFile(live.saveIndex), ToBytes(live.savePlayer));
        return _writing = Task.Run(() => Replace(path, bytes));
    }

    /// <summary>An error goes to whoever has asked for the save.</summary>
    public static void FinishWriting() => Task.WaitAny(_writing);

    static void Committed(string path, long number)
    {
        localCommittedWrites[path] = number;
        LocalPhysicalWrites++;
    }
    static void CountTime(double start) => LocalPhysicalWriteMs += (GameTime.Real - start) * 1000;

    /// <summary>
    /// Before a hero comes into his account's file: another one may lie there, of a server whose accounts had the same numbers, and be all that is left of
    /// him. He is found again under a number that no account has.
    /// </summary>
    /// <param name="coming">None for a new hero.</param>
    static void KeepStranger(SavePlayer? coming)
    {
        string path = GetOnlineSaveFile();
        try
        {
            if (!File.Exists(path) || coming != null && HeroIn(coming) == HeroIn(ReadRepaired(path))) return;
            long free = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            while (File.Exists(OnlineFile(free))) free++;
            File.Copy(path, OnlineFile(free));
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException) { Log.Warning($"[存档] {Path.GetFileName(path)}：{error.Message}"); }
    }
    static string? HeroIn(SavePlayer save) => save.nameDic?.GetValueOrDefault(ActorStat.HeroId);

    /// <summary>The live game goes on.</summary>
    public static void Delete(int index)
    {
        FinishWriting();
        string path = GetSaveFile(index);
        // The copy first: it must never stand in for a later game in this slot.
        File.Delete(path + ".bak");
        File.Delete(path);
    }

    /// <summary>Reads and repairs a save without making it live; none without a file.</summary>
    public static SavePlayer? ReadOnlineSaveFile(string? path) => File.Exists(path) ? ReadRepaired(path) : null;

    static SavePlayer ReadRepaired(string path)
    {
        FinishWriting();
        var save = SaveFile.Read(path);
        save.renownDic ??= [];
        ActorStrengthRules.NormalizeSave(save);
        ItemInstanceIdNormalizer.Apply(save);
        return save;
    }
}

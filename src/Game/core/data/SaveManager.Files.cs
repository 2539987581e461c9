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
        double start = GameTime.Real;
        long number = ++localWriteSequence;
        try
        {
            // A damaged file must not take the place of the copy that may still save the day.
            Files.Replace(path, TankStat.WithPartsAsBeforeBattle(() => SaveFile.ToBytes(save)), keepBackup: SaveFile.IsWhole(path));
            Committed(path, number);
        }
        finally { CountTime(start); }
    }
    static void Committed(string path, long number)
    {
        localCommittedWrites[path] = number;
        LocalPhysicalWrites++;
    }
    static void CountTime(double start) => LocalPhysicalWriteMs += (GameTime.Real - start) * 1000;

    /// <summary>The live game goes on.</summary>
    public static void Delete(int index)
    {
        string path = GetSaveFile(index);
        // The copy first: it must never stand in for a later game in this slot.
        File.Delete(path + ".bak");
        File.Delete(path);
    }

    /// <summary>Reads and repairs a save without making it live; none without a file.</summary>
    public static SavePlayer? ReadOnlineSaveFile(string? path) => File.Exists(path) ? ReadRepaired(path) : null;

    static SavePlayer ReadRepaired(string path)
    {
        var save = SaveFile.Read(path);
        save.renownDic ??= [];
        ActorStrengthRules.NormalizeSave(save);
        ItemInstanceIdNormalizer.Apply(save);
        return save;
    }
}

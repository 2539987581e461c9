namespace Vantor;

/// <summary>Owns the live save, and is the only one to write saves to files and read them back.</summary>
public sealed partial class SaveManager
{
    /// <summary>The running game is an online one: every file is the account's.</summary>
    public static bool OnlineMode;
    /// <summary>The account that logged in; 0 for none.</summary>
    public static long OnlineAccountId;
    /// <summary>The account whose save is live; 0 for none.</summary>
    public static long SaveOwnerAccountId;
    public static SaveManager? instance;

    public SavePlayer savePlayer = new();
    /// <summary>0 to 2; -1 for an online save.</summary>
    public int saveIndex;

    public static int LocalPhysicalWrites;
    public static double LocalPhysicalWriteMs;

    public SaveManager(int index) => saveIndex = index;

    /// <summary>None before a game has begun.</summary>
    public static SavePlayer? GetSavePlayer() => instance?.savePlayer;

    [NotBuilt] public static string GetSaveFile(int index) => "";
    [NotBuilt] public static string GetOnlineSaveFile() => "";
    public static bool IsSaveFileExist(int index) => File.Exists(GetSaveFile(index));
    public static bool IsAllSaveEmpty() => !IsSaveFileExist(0) && !IsSaveFileExist(1) && !IsSaveFileExist(2);
    /// <summary>-1 when all three are taken.</summary>
    [NotBuilt] public static int FindFirstEmptySaveIndex() => 0;

    /// <summary>Begins a new game; nothing is written yet.</summary>
    public static void New(int index)
    {
        // An online game belongs to its account from the first moment, and no slot of this computer.
        instance = new SaveManager(OnlineMode ? -1 : index);
        instance.savePlayer.saveVersion = ConstantSet.SAVE_VERSION_LIMIT;
        if (OnlineMode) SaveOwnerAccountId = OnlineAccountId;
    }

    [NotBuilt] public static void Load(int index) { }
    [NotBuilt] public static void Save() { }
    [NotBuilt] public static void SaveToIndex(int index) { }
    /// <summary>Without a cloud push.</summary>
    [NotBuilt] public static void SaveLocalCheckpoint() { }
    /// <summary>The save of the origin is live afterwards.</summary>
    [NotBuilt] public static void Copy(int originIndex, int newIndex) { }
    [NotBuilt] public static void Delete(int index) { }
    /// <summary>Also ends the live game.</summary>
    [NotBuilt] public static void DeleteSave(int index) { }
    /// <summary>Number with the hero's name, and level, of the three slots.</summary>
    [NotBuilt] public static List<(string name, string level)> LoadList() => [("1.", "LV:"), ("2.", "LV:"), ("3.", "LV:")];
    /// <summary>Reads and repairs a save without making it live.</summary>
    [NotBuilt] public static SavePlayer? ReadOnlineSaveFile(string? path) => null;

    [NotBuilt] public static void BindOnlineAccount(long accountId) { }
    /// <summary>Makes a save from the cloud the live one.</summary>
    [NotBuilt] public static void EnterOnlineCloud(SavePlayer save) { }
    [NotBuilt] public static bool SaveBelongsToCurrentAccount() => false;

    // ---- Numbers kept on this computer, beside the saves ----
    public static int GetPPValue(string key) => Settings.GetInt(key);
    public static void SetPPValue(string key, int value) => Settings.SetInt(key, value);
    /// <summary>Keeps the highest.</summary>
    public static void SetScoreValue(string key, int value)
    {
        if (!Settings.Has(key) || Settings.GetInt(key) < value) Settings.SetInt(key, value);
    }
}

public static class ActorNameLookup
{
    /// <summary>The name that the player gave a member or tank, else the id.</summary>
    public static string Of(string? actorId)
    {
        if (string.IsNullOrEmpty(actorId)) return "";
        return SaveManager.GetSavePlayer()?.nameDic?.GetValueOrDefault(actorId) is { Length: > 0 } name ? name : actorId;
    }
}

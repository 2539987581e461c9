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

    /// <summary>Makes a save the live one. An online game belongs to its account from the first moment, and to no slot of this computer.</summary>
    static void Install(SavePlayer save, int index)
    {
        instance = new SaveManager(OnlineMode ? -1 : index) { savePlayer = save };
        SaveOwnerAccountId = OnlineMode ? OnlineAccountId : 0;
        TalkData.DropPending();
        Talk女战士剧情.CleanupStoryCopy();
    }

    /// <summary>Begins a new game; nothing is written yet.</summary>
    public static void New(int index)
    {
        if (OnlineMode) KeepStranger(null);
        Install(new SavePlayer { saveVersion = ConstantSet.SAVE_VERSION_LIMIT }, index);
    }

    /// <summary>When the file cannot be read, the live game stays as it is and the error, with a text for the player, reaches the caller.</summary>
    public static void Load(int index) => Install(ReadRepaired(GetSaveFile(index)), index);

    /// <summary>Tells the player when it fails; the error reaches the caller all the same.</summary>
    public static void Save()
    {
        if (VantorArenaPreview.SkipSave) return;
        var live = instance ?? throw new InvalidOperationException("there is no game to save");
        if (OnlineMode) PositionSync.Apply(live.savePlayer);
        try { SaveToIndex(live.saveIndex); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            TellThatItFailed();
            throw;
        }
        if (OnlineMode) CloudSaveManager.MarkDirtyAndPushSoon();
    }

    internal static void TellThatItFailed() => HotfixBridge.Tip("存档失败！请检查磁盘空间，然后再存一次。上一次的存档没有丢失。");

    /// <summary>Without a cloud push.</summary>
    public static void SaveLocalCheckpoint() { if (instance != null) SaveToIndex(instance.saveIndex); }

    /// <summary>The save of the origin is live afterwards.</summary>
    public static void Copy(int originIndex, int newIndex)
    {
        Load(originIndex);
        SaveToIndex(newIndex);
    }

    /// <summary>Also ends the live game.</summary>
    public static void DeleteSave(int index)
    {
        Delete(index);
        instance = null;
    }

    /// <summary>Number with the hero's name, and level, of the three slots.</summary>
    public static List<(string name, string level)> LoadList() => [.. Slots.Select(Describe)];
    static (string name, string level) Describe(int index)
    {
        string number = $"{index + 1}.";
        if (!IsSaveFileExist(index)) return (number, "LV:");
        try
        {
            var save = SaveFile.Read(GetSaveFile(index));
            string? name = save.nameDic?.GetValueOrDefault(ActorStat.HeroId);
            return (number + (string.IsNullOrEmpty(name) ? ActorStat.HeroId : name), $"LV:{save.actors?.FirstOrDefault()?.level}");
        }
        catch (Exception error) when (error is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Log.Warning($"[存档] {Path.GetFileName(GetSaveFile(index))}：{error.Message}");
            return (number + "存档损坏", "LV:");
        }
    }

    // ---- Online games ----
    /// <summary>Another account ends the live game, so that its save never reaches the new account's file.</summary>
    public static void BindOnlineAccount(long accountId)
    {
        if (accountId == OnlineAccountId) return;
        instance = null;
        (OnlineAccountId, SaveOwnerAccountId) = (accountId, 0);
    }
    /// <summary>Makes a save from the cloud the live one.</summary>
    public static void EnterOnlineCloud(SavePlayer save)
    {
        OnlineMode = true;
        RuntimeTuning.ClampSaveToMaxLevel(save);
        ActorStrengthRules.NormalizeSave(save);
        KeepStranger(save);
        Install(save, -1);
    }
    public static bool SaveBelongsToCurrentAccount() => !VantorArenaPreview.SkipSave && OnlineAccountId > 0 && OnlineAccountId == SaveOwnerAccountId;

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

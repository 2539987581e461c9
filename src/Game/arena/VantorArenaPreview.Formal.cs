/*
 * Turns an account's party into a local copy and plays on with it offline. BeginFormalTeam has
 * ReadFormalTeam fetch and reduce the archive, checks that the needed parts are configured here,
 * and then writes the copy as slot 0. ResumeFormalTeam skips the network and loads the most recent
 * folder that holds such a save. Both go through OpenFormalFolder before saving or loading,
 * because playRoot decides what SavePath returns, and both set started, which ends the waiting for
 * a team.
 */
namespace Vantor;

/// <summary>
/// Practice with one's real party: VANTOR_ARENA_FORMAL_TEAM=1 copies it at the next login, and plays on without a server. VANTOR_ARENA_RESUME_TEAM=1 opens
/// the last of these copies. Each has its files in a folder of its own, so the account's game stays as it is.
/// </summary>
public sealed partial class VantorArenaPreview
{
    const string FormalPlace = "砂原酒吧", FormalHost = "127.0.0.1";

    /// <summary>
    /// Null until ReadFormalTeam has succeeded; ResumeFormalTeam leaves it null and loads the save
    /// from its file.
    /// </summary>
    SavePlayer? formalTeam;
    WbVehicleSkin[] formalSkins = [];
    /// <summary>The copy's folder.</summary>
    string? playRoot;
    /// <summary>The copy is being played.</summary>
    bool started;

    /// <summary>
    /// Only the exact text "1" counts; "true" or an unset variable means no.
    /// </summary>
    static bool IsSet(string variable) => Environment.GetEnvironmentVariable(variable) == "1";
    public static bool FormalTeamRequested => IsSet("VANTOR_ARENA_FORMAL_TEAM");
    public static bool ResumeTeamRequested => IsSet("VANTOR_ARENA_RESUME_TEAM");
    public static bool WaitingForFormalTeam => instance.Exists() && FormalTeamRequested && !instance.started;
    public static bool HasOwnSaves => instance is { started: true };
    /// <summary>
    /// Slot 0 gives "Data0.save", the name ResumeFormalTeam looks for in the copies' folders.
    /// </summary>
    public static string SavePath(int slot) => Path.Combine(instance?.playRoot ?? Root, $"Data{slot}.save");

    /// <summary>Fails with a text for the player; then nothing has changed.</summary>
    public static async Task ReadFormalTeam()
    {
        // Held in locals because the awaits below give the instance and the session time to
        // change.
        var (arena, net, account) = (instance, NetManager.Instance, NetSession.AccountId);
        if (arena == null || !WaitingForFormalTeam || net is not { Connected: true } || NetSession.ServerId != 1 || account < 1 || net.ConnectedHost != FormalHost) throw new InvalidOperationException("请选择正式一区");
        var isSame = NetSession.Same();
        var reply = await net.RequestAsync(8, new LoadArchiveReq { zip = 1 }, PatienceMs);
        if (reply.code != 0) throw new InvalidOperationException(reply.msg == "" ? "区服没有返回阵容" : reply.msg);
        if (reply.Body<LoadArchiveResult>() is not { exists: true, data: { Length: > 0 } text } archive) throw new InvalidOperationException("账号在正式一区还没有角色");
        // Only an archive marked zip 1 is unpacked; otherwise the text is read as it came.
        if (archive.zip == 1 && !SaveCodec.TryDecompress(text, out text, out string? fault)) throw new InvalidDataException("阵容读取失败：" + fault);

        // Read, reduced by MakeTeamSnapshot and read again, so the team is an object of its own
        // with just what the snapshot keeps.
        var team = CloudSaveSerializer.DeserializeSave(MakeTeamSnapshot(CloudSaveSerializer.DeserializeSave(text!)));
        if (!team.actors.Exists(member => member.hp > 0)) throw new InvalidOperationException("当前阵容没有可出战的角色");
        (team.locId, team.locX, team.locY) = (FormalPlace, 2.5f, 2.5f);
        team.UpdateEventStat(SC_GameStart.Played, 1);
        // Has to be asked before the connection is closed below.
        var skins = await SkinsOf(net, team);

        // Asked again after the last await, and before the first lasting change, so a switched
        // account or a replaced arena leaves everything as it was.
        if (!WaitingForFormalTeam || instance != arena || !isSame()) throw new InvalidOperationException("登录会话已经变化");
        // One folder for an account: copying again finds the same arena.json, so earlier scores
        // and matches carry on.
        arena.OpenFormalFolder(Path.Combine(Root, "Formal", account.ToString()));
        (arena.formalTeam, arena.formalSkins) = (team, skins);
        net.Client.ForceClose();
        SaveManager.OnlineMode = false;
        Log.Info("[VantorArena] 已读取正式一区的阵容并断开连接");
    }

    static async Task<WbVehicleSkin[]> SkinsOf(NetManager net, SavePlayer team)
    {
        // Without a tank that belongs to a skin family there is nothing to ask the server.
        if (!team.tanks.Exists(tank => WorldBossVehicleSkins.Family(tank.dipanId) != "")) return [];
        var reply = await net.RequestAsync(151, new { action = "query" }, 5000);
        if (reply.code != 0 || reply.Body<SkinReply>() is not { ok: true, ownerZone: 1 } known) throw new InvalidOperationException("无法读取区服的战车皮肤");
        // A missing list counts as no skins. Kept are those with at least one star whose tank is
        // in this team.
        return [.. (known.skins ?? []).Where(skin => skin.star > 0 && team.tanks.Exists(tank => tank.id == skin.tankId))];
    }
    /// <summary>
    /// The defaults amount to a refusal: a reply that lacks ok or ownerZone does not pass the test
    /// in SkinsOf.
    /// </summary>
    sealed class SkinReply { public bool ok = false; public int ownerZone = 0; public WbVehicleSkin[]? skins = null; }

    void OpenFormalFolder(string folder)
    {
        // An existing folder is kept with its files. Save folder and ledger change together, so
        // the matches belong to the copy being played.
        playRoot = Directory.CreateDirectory(folder).FullName;
        ledger = new(Path.Combine(playRoot, "arena.json"));
    }

    void ValidateFormalTeamAssets()
    {
        var parts = formalTeam!.actors.SelectMany(member => member.equiped).Concat(formalTeam.tanks.SelectMany(tank => tank.holes.Concat(tank.computer).Concat(tank.engine)));
        // OfType drops empty slots, and Distinct names a missing id once even when several members
        // carry it.
        string[] missing = [.. parts.OfType<ItemInstance>().Select(item => item.id).Where(id => !DataUtil.itemDataDic.ContainsKey(id))
            .Concat(formalTeam.tanks.Select(tank => tank.dipanId).Where(id => !DataUtil.tankConfigDic.ContainsKey(id))).Distinct()];
        if (missing.Length > 0) throw new InvalidDataException("阵容缺少本地装备配置：" + string.Join(", ", missing));
        Log.Info("[VantorArena] 正式阵容所需装备和底盘配置均已加载");
    }

    /// <summary>Instead of the account's own game.</summary>
    public static async Task BeginFormalTeam()
    {
        await ReadFormalTeam();
        var arena = instance!;
        // Stands before started and Save, so a team with unknown parts is never written as a
        // playable copy.
        arena.ValidateFormalTeamAssets();
        arena.started = true;
        // The order matters: New sets up slot 0, the copy then takes the place of its player, and
        // only then does Save write it.
        SaveManager.New(0);
        SaveManager.instance!.savePlayer = arena.formalTeam!;
        SaveManager.Save();
        Scenes.Load(SceneID.Game);
    }

    /// <summary>False when there is no copy to go on with.</summary>
    public static bool ResumeFormalTeam()
    {
        string folder = Path.Combine(Root, "Formal");
        if (instance == null || instance.started || !ResumeTeamRequested || !Directory.Exists(folder)) return false;
        // The folder's own write time decides, not that of the save in it; folders without a slot
        // 0 save are passed over.
        if (new DirectoryInfo(folder).GetDirectories().Where(copy => File.Exists(Path.Combine(copy.FullName, "Data0.save"))).MaxBy(copy => copy.LastWriteTimeUtc) is not { } last) return false;
        // Must come before Load, so that SavePath already points into the copy's folder.
        instance.OpenFormalFolder(last.FullName);
        instance.started = true;
        SaveManager.Load(0);
        Scenes.Load(SceneID.Game);
        return true;
    }
}

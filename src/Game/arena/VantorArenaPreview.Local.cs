namespace Vantor;

/// <summary>Without a server the party fights copies of itself, and teams and points lie in a file of this computer. Chosen with "-vantorArena".</summary>
public sealed partial class VantorArenaPreview
{
    static readonly (long Id, string Name, int Tactic)[] PracticeTeams = [(902, "铁甲小队", 0), (903, "荒原巡逻队", 1), (904, "赤岩小队", 0), (905, "前线游骑队", 1)];

    public static bool Requested => Environment.GetCommandLineArgs().Contains("-vantorArena") || IsSet("VANTOR_ARENA") || HasOwnSaves;

    static string Root => Path.Combine(Files.Data, "VantorArena");

    /// <summary>None while the server keeps the points.</summary>
    VantorArenaLedger? ledger;
    bool online => ledger == null;

    // ---- What the board shows ----
    public bool IsBoardRead => !online || onlineRewards != null;
    public long BoardIdentity => online ? onlineAccount : AttackerId;
    public IEnumerable<VantorArenaLedger.Team> BoardTeams => online ? onlineTeams : ledger!.Teams;
    public int BoardRemaining => online ? onlineRemaining : ledger!.Remaining(AttackerId);
    public int BoardScore => online ? onlineScore : ledger!.Teams.Single(team => team.id == AttackerId).score;

    /// <summary>False when there is no arena: neither a server nor this computer has one.</summary>
    public bool PrepareBoard()
    {
        if (Requested && !SaveManager.OnlineMode) OpenLedger(); else ledger = null;
        if (!online) return true;
        if (!PrepareOnlineWorld()) return false;
        RefreshOnlineBoard(register: false);
        return true;
    }

    /// <summary>Whoever comes for the first time is registered, and so are his opponents.</summary>
    void OpenLedger()
    {
        Directory.CreateDirectory(Root);
        ledger ??= new(Path.Combine(Root, "arena.json"));
        if (ledger.Teams.Any(team => team.id == AttackerId)) return;
        var save = SaveManager.GetSavePlayer()!;
        Register(save, AttackerId, PlayerName, tactic);
        foreach (var (id, name, aim) in PracticeTeams)
        {
            var team = CloudSaveSerializer.DeserializeSave(MakeTeamSnapshot(save));
            foreach (var (number, member) in team.actors.Index()) team.nameDic[member.id] = $"{name}{number + 1}";
            Register(team, id, name, aim);
        }
    }

    static string PlayerName => ActorNameLookup.Of(ActorStat.HeroId) is var name && name != ActorStat.HeroId ? name : "猎人";

    /// <summary>Keeps the skins of who is registered already.</summary>
    void Register(SavePlayer save, long id, string name, int aim) => ledger!.SaveTeam(new()
    {
        id = id, name = name, power = PowerOf(save), snapshot = MakeTeamSnapshot(save), tactic = aim,
        skins = ledger.Teams.FirstOrDefault(team => team.id == id)?.skins ?? (formalSkins.Length > 0 ? formalSkins : PracticeSkins(save, id)),
    });

    /// <summary>One card for each tank of the only family that everybody can have.</summary>
    static WbVehicleSkin[] PracticeSkins(SavePlayer save, long id) =>
        [.. save.tanks.Where(tank => tank.dipanId == "no6").Select(tank => new WbVehicleSkin { id = $"arena-preview-{id}-{tank.id}", family = "no6", tankId = tank.id, star = 1, ownerAccountId = id })];

    /// <summary>The party as it is now defends from here on.</summary>
    public void RegisterParty()
    {
        if (online) { RefreshOnlineBoard(register: true); return; }
        Register(SaveManager.GetSavePlayer()!, AttackerId, PlayerName, tactic);
        Tell(SavedMessage);
    }

    /// <summary>Whoever has left his tanks at the door would meet others in theirs.</summary>
    static string SavedMessage =>
        SaveManager.GetSavePlayer() is { tanks.Count: > 0 } save && save.GetOnTankHumanNum() == 0 ? "防守阵容已保存。没人坐战车，全队走着上场。" : "防守阵容已保存";

    public void Practise()
    {
        OpenLedger();
        Begin();
    }

    public void Begin()
    {
        if (online) { BeginOnline(); return; }
        try
        {
            Enter(ledger!.Start(AttackerId, tactic));
            Tell("");
            ArenaPanel.instance.Close();
        }
        catch (InvalidOperationException refusal) { Abort(refusal.Message); }
    }

    /// <summary>The match is decided, here or in the resolver.</summary>
    void Finish(BattleManager battle, VantorArenaLedger.Outcome outcome, bool isAlive, bool isForfeit = false)
    {
        string report = ReportText();
        if (isForfeit) report = report == "" ? "主动逃跑" : "主动逃跑\u3000" + report;
        try
        {
            if (engineProbe != null) engineProbe.Complete(battle, outcome, damage, received, report);
            else result = ledger!.Complete(match!.Id, outcome, Math.Min(battle.turnNum, MaxRounds), damage, received, report);
        }
        catch (Exception error)
        {
            Log.Error("[VantorArena] 保存对局失败：" + error.Message, error);
            engineProbe?.Fail(error);
            ledger?.Cancel(match!.Id);
            Tell("本场结算保存失败");
        }
        Leave(battle, isAlive, outcome == VantorArenaLedger.Outcome.Win);
    }
}

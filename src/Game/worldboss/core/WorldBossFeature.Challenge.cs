namespace Vantor;

/// <summary>The way from the hub into the fight against the boss.</summary>
public sealed partial class WorldBossFeature
{
    const int Running = 1, NotOpen = 2101, WrongTeam = 2106, AloneClosed = 2112, TeamClosed = 2113;

    /// <summary>From the key in the hub until the fight begins. The hub stays open meanwhile: whoever fought somebody else by now could not take the start.</summary>
    public bool IsStarting { get; private set; }

    /// <summary>Seconds until a mate's fight that never comes is forgotten.</summary>
    const double JoinPatience = 30;
    double _joinBy;

    /// <summary>Nobody has told him yet who the boss is: he sees only the remnants that he looks for.</summary>
    public bool IsStillInvestigating => services?.Energy is { stage: 1 };

    public bool CanChallenge(bool inTeam) => api is { } client && _manager.Connected && !IsStillInvestigating && !IsStarting && !WorldBossBattle.Active
        && activity is { status: Running } now && IsOpen(now, inTeam) && worldMarkers?.visible != 0 && cooldown is { } pauses
        && (inTeam ? (pauses.teamReady, pauses.teamNextTime) : (pauses.soloReady, pauses.soloNextTime)) is var (ready, next) && client.Now >= next && (ready || next > 0);

    static bool IsOpen(WbActivity now, bool inTeam) => (inTeam ? now.teamEnabled : now.soloEnabled) != 0;

    /// <param name="inTeam">With the mate; only the leader of a team can call him.</param>
    public async Task Challenge(bool inTeam)
    {
        if (IsStarting || WorldBossBattle.Active || HotfixBridge.IsInBattle() || api is not { } client) return;
        int asked = generation;
        IsStarting = true;
        try
        {
            await RefreshOverview();
            if (activity is not { status: Running } now) throw new WbException(NotOpen, "世界BOSS尚未开启");
            if (!IsOpen(now, inTeam)) throw inTeam ? new WbException(TeamClosed, "组队挑战暂未开放") : new WbException(AloneClosed, "单人挑战暂未开放");
            if (GameManager.instance.BattleSceneBusy()) throw new WbException(WbException.Busy, "请先结束当前战斗");
            var team = await client.Call<TeamStateResult>(26);
            if (asked != generation) return;
            if (inTeam) NeedTeam(team);
            // Whoever has only invited others is still alone.
            else if (team.members is { Length: > 1 }) throw new WbException(WrongTeam, "单人挑战请先退出队伍，避免队友被普通遇敌流程带入");
            // Without an answer the player simply tries again: the server then ends the fight that it has begun.
            var start = await (inTeam ? client.Team(now.activityId, team.teamId, [.. team.members!.Select(member => member.accountId)]) : client.Solo(now.activityId));
            if (asked == generation) Enter(client, start, inTeam);
        }
        finally { if (asked == generation) IsStarting = false; }
    }

    static void NeedTeam(TeamStateResult team)
    {
        var members = team.members ?? [];
        if (team.teamId < 1 || members.Length < 2 || !members.Any(member => member.accountId == NetSession.AccountId && member.isLeader == 1))
            throw new WbException(WrongTeam, "组队挑战需由至少两人的队伍队长发起");
        if (members.Any(member => member.accountId != NetSession.AccountId && (member.inRange != 1 || member.locId != HotfixBridge.GetLocId())))
            throw new WbException(WrongTeam, "请先让全部队员集合到同一张地图的协同范围内");
    }

    static void Enter(WorldBossClient client, WbStart start, bool inTeam)
    {
        WorldBossBattle.Begin(client, start, inTeam);
        WorldBossPanel.Leave();
    }

    // ---- For the mate ----

    /// <summary>The leader has begun. His battle calls this party like any other, so it has to be free to walk.</summary>
    void OnTeamStart(WbStart start)
    {
        if (GameManager.instance.BattleSceneBusy()) error = "正处于其他战斗，无法加入世界BOSS";
        else
        {
            // The leader calls again when the first call came to nothing.
            if (WorldBossBattle.Ledger is { Reporter: false }) WorldBossBattle.Clear();
            try { WorldBossBattle.Accept(api!, start, team: true, reporter: false); }
            catch (WbException problem) { error = problem.Message; return; }
            _joinBy = GameTime.Real + JoinPatience;
            if (WorldBossPanel.IsOpen) WorldBossPanel.instance.Close();
            message = "队长已发起世界BOSS，正在等待同战通知";
        }
        WorldBossPanel.Redraw();
    }

    void ForgetLostFight()
    {
        if (WorldBossBattle.Ledger is not { Reporter: false } || GameTime.Real <= _joinBy || GameManager.instance.BattleSceneBusy()) return;
        WorldBossBattle.Clear();
        error = "队伍同战未能建立，请联系队长重试";
    }
}

namespace Vantor;

/// <summary>
/// The ranked arena. During a match a copy of the registered team stands in for the live save, so that nothing of the match reaches the player's own.
/// </summary>
public sealed partial class VantorArenaPreview : Component
{
    public const int MaxRounds = 20;
    /// <summary>One's own team in the ledger of this computer.</summary>
    public const long AttackerId = 901;
    /// <summary>A match in which nothing moves for so long is given up.</summary>
    const double LongestSilence = 150;
    /// <summary>Stands for the opponents until they are placed.</summary>
    const string Spec = """{"isBoss":false,"units":[{"name":"竞技场","hpMax":1,"atk":1,"def":0,"speed":1}]}""";

    static VantorArenaPreview? instance;
    /// <summary>None before the game has begun.</summary>
    public static VantorArenaPreview? GetInstance() => instance;

    VantorArenaLedger.Match? match;
    /// <summary>The player's save while the team's copy is live.</summary>
    SavePlayer? worldSave, teamSave;
    /// <summary>The team brings its own bag, so the player commands with it.</summary>
    bool controlsEnabled;
    VantorArenaEngineProbe? engineProbe;
    double matchSince;
    float worldSpeed = 1;
    /// <summary>The match has reached its battle scene.</summary>
    bool hasFought;
    /// <summary>The board comes back with the world.</summary>
    bool reopensBoard;
    /// <summary>And behind it the terminal.</summary>
    bool boardIsFromTerminal;

    /// <summary>Whom the player's own units and those of the defence aim at: 0 tanks first, 1 people first. Each look at the board tells the server.</summary>
    public int tactic { get => Settings.GetInt(TacticKey); set => Settings.SetInt(TacticKey, value); }
    static string TacticKey => $"arena-tactic.a{NetSession.AccountId}";

    public static void Bootstrap()
    {
        if (instance.Exists()) return;
        var arena = new Entity("猎人竞技场");
        instance = arena.Add<VantorArenaPreview>();
        Scenes.KeepForRun(arena);
    }

    /// <summary>From now on this program only fights the rounds of one match, for the server.</summary>
    public static void ResolveRounds(VantorArenaEngineProbe probe) => instance!.engineProbe = probe;

    protected override void FrameTick()
    {
        if (engineProbe is not { } probe) { Watch(); return; }
        try
        {
            if (IsWorldReady && probe.TryStart()) Begin(probe.Match);
            AdvanceMessages();
            if (match == null || probe.IsWaiting) matchSince = GameTime.Real;
            else if (GameTime.Real - matchSince > LongestSilence) throw new TimeoutException("本场超时，排位次数和积分未变动");
            probe.Tick(BattleManager.GetInstance(), damage, received, ReportText);
        }
        catch (Exception error)
        {
            On = false;
            probe.Fail(error);
        }
    }

    static bool IsWorldReady => GameManager.GetInstance() is { player: { } leader } world && leader.Exists() && !world.BattleSceneBusy() && BlackPanel.GetInstance()?.Entity.Shown == false;

    static void AdvanceMessages() { if (BattleMsgPanel.GetInstance() is { Entity.Shown: true, NeedTipNow: true, IsAnimatingNow: false } message) message.PressEnter(); }

    /// <summary>Who is thrown out of a match, to the title for example, is in it no longer.</summary>
    void Watch()
    {
        if (autoCheck) AdvanceMessages();
        if (match == null)
        {
            if (autoCheck && !deliveredCheck && IsWorldReady && !GameManager.instance.isPause)
            {
                if (result == null) BeginCheck(); else EndCheck();
                return;
            }
            if (!reopensBoard || !IsWorldReady || GameManager.instance.isPause) return;
            reopensBoard = false;
            if (ArenaPanel.GetInstance() is not { } panel) return;
            panel.Open();
            panel.isFromTerminal = boardIsFromTerminal && panel.Entity.Shown;
            return;
        }
        if (Scenes.IsLoaded(SceneID.Battle)) hasFought = reopensBoard = true;
        else if (hasFought || GameManager.GetInstance()?.BattleSceneBusy() != true) Abort("对局已中断");
    }

    void Begin(VantorArenaEngineProbe.Job job) =>
        Enter(new(GameDay.Today, job.attacker!, job.defender!, job.attackerScore, job.defenderScore, job.attacker!.tactic) { Id = job.id! });

    /// <summary>Fails when no battle can begin now; <see cref="Abort"/> then puts everything back.</summary>
    public void Enter(VantorArenaLedger.Match begun)
    {
        match = begun;
        boardIsFromTerminal = ArenaPanel.GetInstance()?.isFromTerminal == true;
        var (attacker, defender) = (match.Attacker, match.Defender);
        var team = CloudSaveSerializer.DeserializeSave(attacker.snapshot!);
        controlsEnabled = VantorArenaControls.LoadInventory(team, attacker.snapshot!);
        EquipmentDevourOnline.ApplyArenaProgress(team, attacker.snapshot);
        worldSpeed = GameTime.Scale;
        if (engineProbe == null)
        {
            // Who ends the game in a match must not lose what he had before.
            SaveManager.Save();
            GameManager.ApplyGameSpeed(1);
        }
        (matchSince, damage, received, hasFought) = (GameTime.Real, 0, 0, false);
        procCounts.Clear();

        worldSave = SaveManager.GetSavePlayer()!;
        if (autoCheck) untouchedSave = WorldSaveProof(worldSave);
        (team.locId, team.locX, team.locY) = (worldSave.locId, worldSave.locX, worldSave.locY);
        SaveManager.instance!.savePlayer = teamSave = team;
        (BattleRules.NoDrop, BattleRules.Friendly, BattleRules.PvpMode, BattleRules.PvpOppReady) = (true, true, true, false);
        (BattleRules.PvpOppTeamJson, BattleRules.PvpOppAccount, BattleRules.Tag) = (defender.snapshot, defender.id, "arena-" + match.Id);
        if (!GameManager.instance.OnBattleForEnemyGroup(RuntimeEnemyGroup.BuildJson(Spec))) throw new InvalidOperationException("竞技场入场失败");
    }

    /// <summary>The live save is the arena's team, not the player's: nothing is written.</summary>
    public static bool SkipSave => instance?.teamSave is { } team && SaveManager.GetSavePlayer() == team;

    /// <summary>True when the match is over.</summary>
    /// <param name="friendly">Living units of the player's side.</param>
    public static bool End(BattleManager battle, int friendly, int hostile)
    {
        if (instance is not { match: not null } arena) return false;
        if (friendly > 0 && hostile > 0 && battle.turnNum <= MaxRounds) return false;
        if (!BattleRules.PvpOppReady) return arena.GiveUp(battle, "阵容加载失败，请重新进入竞技场");
        // Online the server decides.
        if (InOnlineMatch) return false;
        var outcome = friendly > 0 && hostile == 0 ? VantorArenaLedger.Outcome.Win : hostile > 0 && friendly == 0 ? VantorArenaLedger.Outcome.Loss : VantorArenaLedger.Outcome.Draw;
        arena.Finish(battle, outcome, friendly > 0);
        return true;
    }

    bool GiveUp(BattleManager battle, string message)
    {
        engineProbe?.Fail(new InvalidDataException("对手阵容读取失败"));
        Leave(battle, isAlive: true, isWin: false);
        Abort(message);
        reopensBoard = true;
        return true;
    }

    void Leave(BattleManager battle, bool isAlive, bool isWin)
    {
        battle.OnBattleEnd(isAlive, isWin);
        match = null;
    }

    /// <summary>The match never was.</summary>
    void Abort(string message)
    {
        if (match != null) ledger?.Cancel(match.Id);
        PutBack();
        (match, enteringBattle, playingFrame, reopensBoard) = (null, false, false, false);
        BattleRules.ClearFriendly();
        BattleFriendlySnapshot.Clear();
        Tell(message);
    }

    public static void RestoreWorldSave()
    {
        if (!InMatch) return;
        if (instance!.autoCheck) instance.checkedBeforeReturn = WorldSaveProof(instance.worldSave!);
        instance.PutBack();
    }

    void PutBack()
    {
        if (SkipSave) SaveManager.instance!.savePlayer = worldSave!;
        if (teamSave != null) GameTime.Scale = worldSpeed;
        (worldSave, teamSave) = (null, null);
        BattleRules.Clear();
    }
}

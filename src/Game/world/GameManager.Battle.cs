namespace Vantor;

/// <summary>The way into battle and back. The battle scene lies on top of the world, which is hidden meanwhile.</summary>
public sealed partial class GameManager
{
    /// <summary>Where the party is revived, and whose music plays then.</summary>
    const string RevivalMap = "砂原文博";
    const float RequestTimeout = 15;
    /// <summary>These fight only in the country around Dovrin.</summary>
    static readonly string[] RegionalEnemies =
        ["Enemy_REGION_HIPPO", "Enemy_REGION_HIPPO_RAGE", "Enemy_REGION_COMMANDER", "Enemy_REGION_KAMIKAZE", "Enemy_REGION_CANNON"];

    public SceneLoad? asyncLoadBattleScene;
    /// <summary>A battle was accepted, and its scene is not there yet.</summary>
    public bool battleSceneRequested;
    /// <summary>Loaded ahead of time and not claimed yet.</summary>
    SceneLoad? _preloadBattleScene;
    /// <summary>Unscaled time.</summary>
    double _preloadAt;
    /// <summary>From the end of a battle until the party can walk again.</summary>
    IDisposable? _wayBack;

    /// <summary>The encounter meter is full.</summary>
    public void OnStepForEnemy(AreaConfig? nowAreaConfig)
    {
        if (TeamBattleClient.WorldMoveLocked || GetAreaConfigNow() is not { } area) return;
        if (AreaEnemyConfig.GetRandomByWeight(area.enemyGroupList) is not { } row) return;
        InputManager.GetInstance()?.myJoystickController?.Release();
        OnBattleForEnemyGroup(row.enemyGroup);
    }

    /// <summary>Every battle of the game begins here, and the world stands still until its end. False when it was refused: then nothing of the hand-over is left.</summary>
    /// <param name="enemyGroup">Carries an <see cref="EnemyGroupConfig"/>.</param>
    public bool OnBattleForEnemyGroup(Entity? enemyGroup)
    {
        if (enemyGroup?.Get<EnemyGroupConfig>() is not { } config)
        {
            Log.Warning("[Battle] 开战请求缺敌群对象 → 忽略（避免空引用打断流程）");
            return Refuse();
        }
        if (IsRegional(enemyGroup) && !(player.Exists() && TownRegionWorld.IsDovrinPosition(activeGameSceneId, player.Position.X, player.Position.Y)))
        {
            Log.Warning("[DOVRIN_REGION] Rejected regional enemy group outside Dovrin boundary.");
            return Refuse();
        }
        if (BattleSceneBusy())
        {
            Log.Warning($"[Battle] 战斗场景已加载/正在加载 → 忽略本次开战请求，避免战场叠加（enemyGroup={enemyGroup.Name}）");
            return false;
        }
        // Whoever waits for that fight earns nothing in another one.
        if (WorldBossBattle.Active && enemyGroup != WorldBossBattle.EnemyGroup) return Refuse();
        if (!SolanChapterStory.ConfigureBattle(enemyGroup)) return Refuse();

        battleSceneRequested = true;
        StartRoutine(ClearBattleSceneRequestWhenLoaded());
        if (worldMoveGateArmed) Log.Warning("[移动门] 入场黑场还没播完就开战（本场收尾会自动放开移动，见 EnsureWorldMoveable）");
        CloseBgm();
        AudioSEManager.instance.OnBattleStart(config.isBoss);
        asyncLoadBattleScene = TakePreloadedBattleScene() ?? Scenes.LoadOnTop(SceneID.Battle, hold: true);
        (BattleParam.encounterEnemyGroup, BattleParam.isBoss, BattleParam.areaName) = (enemyGroup, config.isBoss, GetAreaConfigNow()?.areaName);
        Leader?.UpdateBattleParam(activeGameSceneId);
        ServerBattleDropClient.BeginRun();

        if (!TeamBattleClient.RemoteSyncMode)
        {
            if (WorldBossBattle.Active) Dice.Seed(WorldBossBattle.StartData!.battleSeed);
            BattleManager.DecideEnemyPick(enemyGroup);
        }
        if (string.IsNullOrEmpty(BattleParam.storySoloActorId) && (!WorldBossBattle.Active || WorldBossBattle.Ledger!.Team)) TeamBattleClient.ReportBattleStart();

        CanvasManager.instance.PlayBattleFlash(gameSceneRoot.Child(0), config.isBoss, () => EnterBattle(enemyGroup, config.isBoss), TeamBattleClient.ConsumeSkipEntryFx());
        return true;
    }

    /// <summary>A battle from which more follows than the battle itself.</summary>
    /// <param name="onWin">Before the battle is left.</param>
    /// <param name="onReturn">After a win, with the map back.</param>
    /// <param name="onLose">After an escape too.</param>
    public bool Fight(Entity? enemyGroup, bool banEscape, Action? onWin, Action? onReturn = null, Action? onLose = null, bool isAllLegend = false)
    {
        // What was handed over for a battle on its way belongs to that one.
        if (BattleSceneBusy()) return false;
        (BattleParam.banEscape, BattleParam.isAllLegend) = (banEscape, isAllLegend);
        (BattleParam.onWinBattleAction, BattleParam.onWinBattleActionAfterChangeScene, BattleParam.onLoseBattleAction) = (onWin, onReturn, onLose);
        return OnBattleForEnemyGroup(enemyGroup);
    }

    /// <summary>Nobody fights, and the next battle must not find what was meant for this one.</summary>
    bool Refuse()
    {
        if (BattleSceneBusy()) return false;
        BattleParam.Forget();
        return false;
    }

    static bool IsRegional(Entity enemyGroup) => enemyGroup.GetAll<Battler>().Any(enemy => RegionalEnemies.Contains(enemy.id));

    /// <summary>The intro is over: the world goes, the battle comes.</summary>
    void EnterBattle(Entity enemyGroup, bool isBoss)
    {
        (BattleParam.isBoss, BattleParam.enemyGroupPrefab) = (isBoss, enemyGroup);
        // Map and party go in one step: the battle's units stand on the same coordinates.
        EnableGameScene(false);
        asyncLoadBattleScene!.Release();
    }

    /// <summary>A battle is shown or on its way.</summary>
    public bool BattleSceneBusy() => battleSceneRequested || Scenes.IsLoaded(SceneID.Battle);

    /// <summary>Loads the battle scene ahead of time, for an invitation to another player's battle.</summary>
    public void PreloadBattleScene(string why)
    {
        if (_preloadBattleScene != null) { Log.Info("[Battle] 预加载跳过（已经有一份在等着认领）：" + why); return; }
        if (BattleSceneBusy()) { Log.Info("[Battle] 预加载跳过（本机已在战斗里/正在进战斗）：" + why); return; }
        _preloadBattleScene = Scenes.LoadOnTop(SceneID.Battle, hold: true);
        _preloadAt = GameTime.Unscaled;
        Log.Info("[Battle] 已发起 Battle 场景预加载（只加载不激活）：" + why);
    }

    public SceneLoad? TakePreloadedBattleScene()
    {
        var load = _preloadBattleScene;
        _preloadBattleScene = null;
        if (load != null) Log.Info($"[Battle] 认领 {GameTime.Unscaled - _preloadAt:0.00} 秒前预加载的 Battle 场景（进度={(load.Done ? 1 : load.Progress):0.00}）");
        return load;
    }

    /// <summary>A battle that never comes must not keep others away, nor the world hidden.</summary>
    public IEnumerable<Wait> ClearBattleSceneRequestWhenLoaded()
    {
        for (double waited = 0; waited < RequestTimeout; waited += GameTime.UnscaledDelta)
        {
            if (Scenes.IsLoaded(SceneID.Battle)) { battleSceneRequested = false; yield break; }
            yield return Wait.Frame;
        }
        battleSceneRequested = false;
        if (Scenes.IsLoaded(SceneID.Battle)) yield break;
        Log.Error("[Battle] 战斗场景没有加载出来 → 回到地图");
        OnBattleEnd(isAlive: true, isWin: false);
    }

    public void CloseBgm() => Music.Mute = true;

    /// <summary>Shows or hides the world after the next physics step.</summary>
    public IEnumerable<Wait> ChangeSceneToBattleCoroutine(bool v, Action? onfinish)
    {
        yield return Wait.PhysicsStep;
        EnableGameScene(v);
        if (v) gameSceneCamera.Need<CameraFollow>().On = true;
        onfinish?.Invoke();
    }

    public void EnableGameScene(bool v)
    {
        foreach (var part in sceneObj) part.On = v;
        if (v) CanvasManager.GetInstance()?.ResetEntryOverlay("世界画面重新打开");
    }

    /// <summary>The battle scene is gone.</summary>
    /// <param name="isAlive">With a lost battle: the party has escaped.</param>
    public void OnBattleEnd(bool isAlive, bool isWin)
    {
        var afterwards = BattleParam.onWinBattleActionAfterChangeScene;
        BattleParam.onWinBattleActionAfterChangeScene = null;
        isAlive = isAlive && IsAlive();
        battleSceneRequested = false;
        _wayBack?.Dispose();
        _wayBack = Hold();
        StartRoutine(ChangeSceneToBattleCoroutine(true, () => ReturnToMap(isAlive, isWin, afterwards)));
    }

    void ReturnToMap(bool isAlive, bool isWin, Action? afterwards)
    {
        UpdateTeamWalk(true);
        bool friendly = BattleManager.LastBattleFriendly;
        string place = friendly || isAlive ? activeGameSceneId : RevivalMap;
        var template = PrefabUtil.GetGameSceneObj(place);
        ChangeBgmOnChangeGameScene(template, restart: true);
        if (!isAlive && friendly) Log.Info("[PVP] 友好对战：本方全灭但**不走文博复活**（无惩罚）→ 照常回原图收尾 ✓");
        else if (!isAlive) Revive(place, template);

        Music.Mute = false;
        CanvasManager.GetInstance()?.OnBattleEnd();
        UpdateTankMoveLimit();
        BlackPanel.GetInstance()!.FadeOut(() => GoOn(isAlive, isWin, afterwards));
    }

    void Revive(string place, Entity? template)
    {
        try { HandleAllDeadToWenbo(place, template!); }
        catch (Exception error)
        {
            Log.Warning("[战斗收尾] 文博复活流程失败（已兜底继续收尾）：" + error.Message);
            ReviveTeamFallback();
            StoryHelper.OnEnd();
        }
    }

    /// <summary>The world moves again, and whoever waited for the battle's end has his turn.</summary>
    void GoOn(bool isAlive, bool isWin, Action? afterwards)
    {
        _wayBack!.Dispose();
        // The doctor sets the leader free himself: who walked off his table would never wake up.
        bool isBeingRevived = !isAlive && StoryHelper.GetInstance()?.isStorying == true;
        if (!isBeingRevived) EnsureWorldMoveable($"战斗收尾（isAlive={isAlive} isWin={isWin}）");
        worldMoveGateArmed = false;
        LoosenTow(isAlive);
        if (isWin) afterwards?.Invoke();
        Guarded("[Story] 接续对话失败（已忽略）：", () => TalkData.ResumeAfterBattle(isWin));
        Guarded("[战后体检] 异常（已忽略）：", LoginSanityCheck.RunAfterBattle);
        AutoSaveController.KeepSoon(this);
    }

    /// <summary>A towed tank stays behind when nobody drives; a rented one goes back after a defeat.</summary>
    void LoosenTow(bool isAlive)
    {
        var save = SaveManager.GetSavePlayer()!;
        if (string.IsNullOrEmpty(save.qianyinTankId)) return;
        if (isAlive) { if (save.GetOnTankHumanNum() == 0) QianyinOff(save.qianyinTankId); return; }
        if (save.GetTankStatById(save.qianyinTankId) is not { isRent: true } rented) return;
        save.OnDeleteRentTank(rented, false);
        save.qianyinTankId = "";
    }

    internal static void Guarded(string complaint, Action call)
    {
        try { call(); } catch (Exception error) { Log.Warning(complaint + error.Message); }
    }
}

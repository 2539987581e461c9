namespace Vantor;

/// <summary>
/// The fight against the world boss. It begins with a start record of the server; until it ends, the battle engine asks here at each step. In all other battles
/// nothing here has an effect.
/// </summary>
public static partial class WorldBossBattle
{
    public const string RuntimeId = "WORLD_BOSS_RUNTIME";
    public const int ActionCount = 4;
    public const int RoundsAlone = 25, RoundsInTeam = 20;
    const int KnowsEscape = 2;

    /// <summary>None outside the fight.</summary>
    public static WbBattleLedger? Ledger { get; private set; }
    /// <summary>The boss's life in it follows the server's.</summary>
    public static WbStart? StartData { get; private set; }
    public static WorldBossClient? Client { get; private set; }
    public static WorldBossMechanics? Mechanics { get; private set; }
    /// <summary>To be fought; the battle makes a copy.</summary>
    public static Entity? EnemyGroup { get; private set; }
    public static bool BossKilled { get; private set; }
    /// <summary>How the last fight has ended. Stays until the next one.</summary>
    public static string LastResult { get; private set; } = "";

    static WorldBossHitPump? _hits;
    /// <summary>Of the last state that was told to the mate, or heard from him.</summary>
    static int _revision;
    /// <summary>The boss as an enemy, with one template for each of his actions.</summary>
    static EnemyConfig? _config;
    /// <summary>The battle's rules before the fight.</summary>
    static (bool NoDrop, string Tag) _rulesBefore;

    public static bool Active => Ledger != null;
    static WbBoss? Boss => StartData?.bossData;
    static bool IsReporter => Ledger?.Reporter == true;
    /// <summary>The boss itself.</summary>
    public static bool IsFixed(Battler? battler) => Active && battler.Exists() && battler.id == RuntimeId;
    public static string DisplayName => Boss?.name is { } name && !string.IsNullOrWhiteSpace(name) && name != RuntimeId ? name : WorldBossPhaseTwoQuest.BossName;
    public static bool CanEscape => StartData?.rulesVersion == KnowsEscape;

    static IEnumerable<Battler> BossUnits => BattleManager.GetInstance() is { } battle ? battle.battlers.Where(IsFixed) : [];

    // ---- The beginning ----

    /// <summary>A fight that cannot begin leaves nothing behind.</summary>
    public static void Begin(WorldBossClient client, WbStart data, bool inTeam)
    {
        if (!Accept(client, data, inTeam, reporter: true)) return;
        if (GameManager.instance.Fight(EnemyGroup, banEscape: !CanEscape, onWin: null)) return;
        Clear();
        throw new WbException(WbException.Busy, "现在无法开战，请稍后重试");
    }

    /// <summary>False when this very fight is on already.</summary>
    /// <param name="reporter">This computer tells the server what happens.</param>
    public static bool Accept(WorldBossClient client, WbStart? data, bool team, bool reporter)
    {
        if (string.IsNullOrEmpty(data?.sessionId)) throw WbException.Mismatched("挑战会话缺失");
        if (Active) return Ledger!.SessionId == data.sessionId ? false : throw WbException.Mismatched("已有挑战尚未结束");
        if (!IsSound(data.bossData, team)) throw WbException.Mismatched("BOSS参数与客户端协议不符，请联系管理员");

        var ledger = new WbBattleLedger(data.sessionId, team, reporter, data.bossData!.maxRounds);
        (Client, StartData, Ledger, LastResult) = (client, data, ledger, "");
        _hits = new(client, ledger, () => Ledger == ledger, OnConfirmed, confirmedSeq: 0);
        Mechanics = new(data.battleSeed, data.bossData.maxRounds);
        _rulesBefore = (BattleRules.NoDrop, BattleRules.Tag);
        (BattleRules.NoDrop, BattleRules.Tag) = (true, "world-boss");
        try
        {
            _config = MakeBoss(data.bossData!);
            EnemyGroup = RuntimeEnemyGroup.Build(BattleSpec.New().Add(RuntimeId, 0, 0, 0)) ?? throw WbException.Mismatched("无法创建BOSS战场");
            EnemyGroup.Name = "WorldBoss_" + data.sessionId;
            EnemyGroup.Need<EnemyGroupConfig>().isBoss = true;
            WorldBossVehicleSkins.BattleRights(data.vehicleSkinRights);
            WorldBossActivityRewards.BattleRights(data.titleRights, data.cosmeticRights);
            WorldBossRewards.BattleRightsFromServer(data.cosmeticRights);
            WorldBossPoyingWallet.AcceptBattle(data.ammoWallets);
            return true;
        }
        catch
        {
            Clear();
            throw;
        }
    }

    static bool IsSound(WbBoss? boss, bool team) =>
        boss is { isWorldBoss: true, isFixedAttribute: true, curHp: >= 1, maxHp: <= int.MaxValue, atk: >= 0, def: >= 0 }
        && boss.curHp <= boss.maxHp && Math.Abs(boss.scaleMultiplier - 1) <= 0.0001f && boss.maxRounds == (team ? RoundsInTeam : RoundsAlone);

    static EnemyConfig MakeBoss(WbBoss boss)
    {
        var config = WorldBossArt.MakeEnemy(RuntimeId, WorldBossPreludeSettings.Load().boss, [.. Enumerable.Range(0, ActionCount).Select(Action)]);
        (config.hpMax, config.atk, config.def) = ((int)boss.maxHp, boss.atk, boss.def);
        return config;

        static Entity Action(int number)
        {
            var action = new Entity("WorldBossAction_" + number);
            action.Add<WorldBossBossAction>().action = number;
            return action;
        }
    }

    public static void ApplyFixed(Battler battler)
    {
        if (!IsFixed(battler)) return;
        (battler.legendAffixId, battler.legendLevel, battler.zhoumuNum) = ("", 0, 0);
        (battler.enemyHpMax, battler.enemyHp, battler.battlerName) = ((int)Boss!.maxHp, (int)Boss.curHp, DisplayName);
        battler.Entity.GetOrAdd<WorldBossAppearance>();
    }

    // ---- What the server tells ----

    static void OnConfirmed(WbDamage answer)
    {
        Boss!.curHp = answer.curHp;
        BossKilled |= answer.isKilled || answer.curHp < 1;
    }

    /// <summary>Others fight the same boss.</summary>
    public static void NoteState(WbStatePush? state, long activityId)
    {
        const int won = 2, calledOff = 4;
        if (!Active || state == null || state.activityId != activityId) return;
        if (state.status == calledOff) { Ledger!.AbortBeforeCombat(); BossKilled = false; return; }
        BossKilled |= state.status == won || state.curHp < 1;
        if (IsReporter && Ledger!.PendingDamage != 0) return;
        Boss!.curHp = Math.Clamp(state.curHp, 0, Boss.curHp);
        foreach (var unit in BossUnits) unit.enemyHp = (int)Math.Max(1, Boss.curHp);
    }

    // ---- The end ----

    /// <summary>The last step of the battle's end.</summary>
    public static void Clear()
    {
        if (!Active) return;
        _hits?.Stop();
        (BattleRules.NoDrop, BattleRules.Tag) = _rulesBefore;
        DataUtil.enemyConfigDic.Remove(RuntimeId);
        _config?.Entity.Destroy();
        if (EnemyGroup.Exists()) EnemyGroup.Destroy();
        (Ledger, StartData, Client, Mechanics, EnemyGroup, _hits, _config) = (null, null, null, null, null, null, null);
        (BossKilled, Busy, _finishing, _completing, _revision) = (false, false, false, false, 0);
    }
}

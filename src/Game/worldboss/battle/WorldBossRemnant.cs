namespace Vantor;

/// <summary>One of the two enemies that the boss has left behind. Each round its shield rises, and only its weakness breaks it.</summary>
public sealed class WorldBossRemnant : Component
{
    public const string MarshId = "WB_PRELUDE_MARSH_V2", HospitalId = "WB_PRELUDE_HOSPITAL_V2";

    public int Round { get; private set; }
    /// <summary>1 while it stands.</summary>
    public int Shield { get; private set; }
    public AttackProperty Weakness => Get<Battler>()?.id == MarshId ? AttackProperty.Fire : AttackProperty.Ice;

    /// <summary>To be fought by its id.</summary>
    public static EnemyConfig Build(bool hospital)
    {
        var numbers = WorldBossPreludeSettings.Load();
        var action = new Entity("RemnantElementalAttack");
        action.Add<WorldBossRemnantAction>().hospital = hospital;
        var config = WorldBossArt.MakeEnemy(hospital ? HospitalId : MarshId, hospital ? numbers.hospital : numbers.marsh, action);
        DataUtil.nameDataDic[config.id] = new(config.id, WorldBossPhaseTwoQuest.BossName + (hospital ? "残影·怒火" : "残影·衰毒"));
        return config;
    }

    public static bool IsRemnant(Battler? b) => b.Exists() && b.id is MarshId or HospitalId;

    public static void Attach(Battler b)
    {
        if (!IsRemnant(b)) return;
        (b.legendLevel, b.legendAffixId, b.zhoumuNum) = (0, "", 0);
        b.Entity.GetOrAdd<WorldBossRemnant>();
        b.Entity.GetOrAdd<WorldBossAppearance>();
    }

    public static void BeginRound(BattleManager manager, int round)
    {
        foreach (var unit in manager.battlers)
        {
            if (unit.Get<WorldBossRemnant>() is not { } remnant || remnant.Round >= round) continue;
            (remnant.Round, remnant.Shield) = (round, 1);
            // Without that element nobody can hurt it, or win. He may go and fetch a weapon.
            BattleParam.banEscape = false;
            WorldBossBattleHud.Show();
        }
    }

    /// <summary>True when the shield has taken the hit; then it calls back.</summary>
    public static bool HandleHit(DamageInput hit, Action done)
    {
        if (hit.defer.Get<WorldBossRemnant>() is not { } remnant) return false;
        bool stood = remnant.Shield > 0;
        if (!hit.isMiss && (stood || hit.damage > 0)) remnant.Get<WorldBossAppearance>()?.Impact(onShield: stood);
        if (!stood) return false;
        if (!hit.isMiss && hit.bc != null && DataUtil.GetAttackTypeByDamageType(hit.type) == remnant.Weakness) remnant.Shield = 0;
        string told = hit.isMiss ? "攻击未命中" : remnant.Shield < 1 ? "护盾击破！" : "属性不符";
        ArenaDamageFloat.Tell(hit.defer, told);
        BattleMsgPanel.instance.Open(told, false, done, false);
        return true;
    }
}

/// <summary>Poison for the whole party, or fire for one of them.</summary>
public sealed class WorldBossRemnantAction : Component, I_Action
{
    public bool hospital;

    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Attack(bc), onEnd: onActionFinish);

    IEnumerable<Wait> Attack(BattleCommand command)
    {
        var party = WorldBossSkillVisual.LivingParty();
        command.targets = hospital && party.Count > 0 ? [party[Dice.Range(0, party.Count)]] : party;
        yield return Wait.For(WorldBossSkillVisual.Play(command.user, command.targets, hospital ? WorldBossSkillVisual.Fire : WorldBossSkillVisual.Gas));
        yield return Wait.For(WorldBossSkillVisual.Strike(command, hospital ? DamageType.Fire : DamageType.Gas));
    }
}

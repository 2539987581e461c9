/*
 * Starts a battle against a single built enemy under temporary rules and carries out that enemy's
 * attack. Begin saves the global BattleRules, replaces them and starts the fight; Clear puts them
 * back and has to be called afterwards, because neither end callback does it here.
 * WorldBossEnergyAttack is the action given to the enemy: it picks one living party member, plays
 * the shot and then strikes.
 */
namespace Vantor;

/// <summary>The fight against one shadow. It pays in energy only.</summary>
public static class WorldBossEnergyFight
{
    const string ShadowId = "WB_ENERGY_SHADOW";

    static (bool NoDrop, string Tag)? _rulesBefore;

    /// <param name="onEnd">Whether it was won.</param>
    public static bool Begin(WbRemnantNumbers numbers, Action<bool> onEnd)
    {
        // Refusing here leaves the rules untouched, and onEnd is not called.
        if (GameManager.instance.BattleSceneBusy() || WorldBossBattle.Active) return false;
        // Only the first pair is saved until Clear runs. A plain assignment on a second Begin
        // would save the temporary rules as the old ones, and Clear would then restore the wrong
        // pair.
        _rulesBefore ??= (BattleRules.NoDrop, BattleRules.Tag);
        (BattleRules.NoDrop, BattleRules.Tag) = (true, "worldboss-energy");
        // The rules set above stay in force until Clear, even when Fight returns false.
        return GameManager.instance.Fight(RuntimeEnemyGroup.Build(BattleSpec.New().Add(Build(numbers).id, 0, 0, 0)), banEscape: true, () => onEnd(true), onLose: () => onEnd(false));
    }

    /// <summary>To be fought by its id.</summary>
    public static EnemyConfig Build(WbRemnantNumbers numbers)
    {
        var action = new Entity("EnergyShadowAttack");
        action.Add<WorldBossEnergyAttack>();
        var config = WorldBossArt.MakeEnemy(ShadowId, numbers, action);
        config.isBoss = false;
        DataUtil.nameDataDic[ShadowId] = new(ShadowId, WorldBossPhaseTwoQuest.BossName + "残影");
        return config;
    }

    /// <summary>After the fight, or when the account has gone in the middle of it.</summary>
    public static void Clear()
    {
        // With nothing saved there is nothing to restore, so this can run on each tick outside
        // battle without touching rules that Begin did not change.
        if (_rulesBefore is not { } before) return;
        (BattleRules.NoDrop, BattleRules.Tag, _rulesBefore) = (before.NoDrop, before.Tag, null);
    }

    public static void Attach(Battler unit) { if (unit.id == ShadowId) unit.Entity.GetOrAdd<WorldBossAppearance>(); }
}

/// <summary>One shot at one of the party.</summary>
public sealed class WorldBossEnergyAttack : Component, I_Action
{
    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Attack(bc), onEnd: onActionFinish);

    static IEnumerable<Wait> Attack(BattleCommand command)
    {
        var party = WorldBossSkillVisual.LivingParty();
        if (party.Count == 0) yield break;
        command.targets = [party[Dice.Range(0, party.Count)]];
        yield return Wait.For(WorldBossSkillVisual.Play(command.user, command.targets, WorldBossSkillVisual.Shotgun));
        yield return Wait.For(WorldBossSkillVisual.Strike(command, DamageType.Normal));
    }
}

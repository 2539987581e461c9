/*
 * Puts one remnant into a real battle and hits it with two damage types, to show that its shield
 * must be broken by its weakness before it loses life, and that a new round raises the shield
 * again.
 */
using Vantor.Testing;

namespace Vantor.Tests.worldboss;

public sealed class RemnantTests
{
    /// <summary>Each round anew.</summary>
    [Theory]
    [InlineData(false, DamageType.Fire, DamageType.Ice)]
    [InlineData(true, DamageType.Ice, DamageType.Gas)]
    public void A_remnant_is_hurt_after_its_weakness_has_broken_the_shield(bool hospital, DamageType weakness, DamageType other)
    {
        using var game = TestGame.World();
        Host.Post(() => GameManager.instance.OnBattleForEnemyGroup(RuntimeEnemyGroup.Build(BattleSpec.New().Add(WorldBossRemnant.Build(hospital).id, 0, 0, 0))));
        Host.Frames(600);
        var battle = BattleManager.instance;
        // The remnant is the only enemy in the group and stands last in the list.
        var (hunter, remnant) = (battle.battlers[0], battle.battlers[^1]);
        int life = remnant.GetHp();
        // The first hit is stopped by the shield. The second breaks it but takes no life itself,
        // so only the third costs the 10.
        Assert.Equal(life, Hit(other));
        Assert.Equal(life, Hit(weakness));
        Assert.Equal(life - 10, Hit(other));
        WorldBossRemnant.BeginRound(battle, 2);
        // Round 2 has begun, so the same hit is stopped again.
        Assert.Equal(life - 10, Hit(other));

        // Gives the remnant's life after the hit, with 60 frames for it to take effect.
        int Hit(DamageType type)
        {
            battle.ApplyDamageCommon(new(10, hunter, remnant, type) { damage = 10, bc = BattleCommand.NewForHumanWeapon(hunter, null) }, null, true);
            Host.Frames(60);
            return remnant.GetHp();
        }
    }
}

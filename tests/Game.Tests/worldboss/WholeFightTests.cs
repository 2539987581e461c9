/*
 * Runs boss fights opened through Preview without a server of their own: one played to its last
 * round, one taken over by a mate, one with a single shell. Each test steps frames until the
 * battle reaches the state it needs, since opening only starts it.
 */
using Vantor.Testing;

namespace Vantor.Tests.worldboss;

public sealed class WholeFightTests
{
    /// <summary>With all benefits, frozen members and shots of every kind, whatever the party does.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_fight_comes_to_its_end(int seed)
    {
        using var game = TestGame.World();
        Dice.Seed(seed);
        Assert.True(Preview.OpenBattle("boss"));
        for (int frame = 0; frame < 1000 && !WorldBossBattle.Active; frame++) Host.Step();
        // With 100,000 health each, the party can outlast blows that would otherwise end the fight
        // early.
        foreach (var member in SaveManager.GetSavePlayer()!.actors) member.hp = member.hpMax = 100_000;
        BattleParam.banEscape = true;
        new Fighter(new Random(seed)).Finish();
        Assert.StartsWith("已完成挑战回合", WorldBossBattle.LastResult);
    }

    [Fact]
    public void Whose_mate_has_taken_the_fight_over_leaves_his_own_copy_without_a_result()
    {
        using var game = TestGame.World();
        Preview.OpenBattle("boss");
        TestGame.Until(() => WorldBossBattle.Mechanics?.Round == 1, frames: 2000);
        // The 5 in front becomes the CurrentRoomId checked below.
        TeamBattleClient.RejoinAsParticipant("5|2");
        TestGame.Until(() => !GameManager.instance.BattleSceneBusy(), frames: 600);
        Assert.Equal((false, "", 5), (WorldBossBattle.Active, WorldBossBattle.LastResult, TeamBattleClient.CurrentRoomId));
    }

    [Fact]
    public void A_shell_that_breaks_shadows_goes_through_an_open_shield_and_is_gone()
    {
        using var game = TestGame.World();
        Preview.OpenBattle("boss");
        // Mechanics may still be null here; null is not 1, so the wait goes on.
        for (int frame = 0; frame < 2000 && WorldBossBattle.Mechanics?.Round != 1; frame++) Host.Step();
        Host.Frames(60);
        var (battle, powers) = (BattleManager.instance, WorldBossBattle.Mechanics!);
        var (gunner, shells) = (battle.battlers[0], new ItemInstance("am_wb_shadow", 2, false, 0, 0));
        gunner.tankStat!.ammos.Add(shells);
        gunner.tankStat.holes[0]!.tankSituation = default;
        // Property is the element this shield falls to, so the hit opens it before the shell
        // flies.
        powers.Hit(0, powers.Property, isWeapon: true, isMiss: false);
        var command = BattleCommand.NewForAmmo(gunner, shells);
        command.targets = [battle.battlers.First(WorldBossBattle.IsFixed)];
        // The gun is a beginner's.
        command.targets[0].enemyConfig!.def = 0;
        battle.HandleActionPlayer(command);
        Host.Frames(600);
        // One of the two shells is spent; at least 1 damage shows that it got through.
        Assert.Equal(1, shells.num);
        Assert.InRange(WorldBossBattle.Ledger!.TotalDamage, 1, 100_000);
    }
}

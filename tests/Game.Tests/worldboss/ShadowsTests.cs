/*
 * Walks the player up to the boss's shadows on their maps and plays both kinds through, one that
 * talks and one that fights. Meet picks an open shadow, loads its map, places the leader nearby
 * with Stand and presses A until the game pauses. The tests then follow the server's booking
 * through Services.Energy and compare it with what the scene, the bag and the battle rules show.
 * Begin has to come first, as Meet needs the shadows the server has told.
 */
using Vantor.Testing;
using Vantor.Tests.world;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

/// <summary>Somebody meets the boss's shadows on the map, and picks up what they leave.</summary>
public sealed class ShadowsTests : EventTests
{
    const int Talks = 1, Fights = 2;

    /// <summary>
    /// Searched anew at each use, because figures come and go with the map and the server's state.
    /// </summary>
    static IEnumerable<WorldBossEnergyScene> Here => GameManager.instance.GetSceneActive()!.GetAll<WorldBossEnergyScene>();

    /// <summary>Goes to one and presses A.</summary>
    static WbEnergyShadow Meet(int type)
    {
        foreach (var member in Save.actors) (member.hp, member.hpMax, member.battleLevel, member.strength, member.stamina) = (9000, 9000, 60, 900, 900);
        var shadow = Services.Shadows!.shadows!.First(shadow => shadow.type == type && Services.CanInvestigate(shadow));
        var region = WorldBossEnergyLayout.Load()!.Find(shadow.mapId!, shadow.x, shadow.y)!;
        SmallMaps.Go(shadow.mapId!, MapAnchors.Of(Templates.Need("Prefab/GameScene/" + shadow.mapId)).First().Name);
        Player.GoOn();
        // Starts on a cell where the shadow may roam, but not on the shadow's own, so that the
        // player can turn to it.
        Stand(region.roam!.First(cell => !cell!.Same(shadow.x, shadow.y))!);
        // One press may miss the figure, so turning and pressing are repeated. The pause tells
        // that the meeting has begun; after 50 tries the test fails instead of hanging.
        for (int tries = 0; !GameManager.instance.isPause; tries++)
        {
            Assert.True(tries < 50, "the shadow is never reached");
            Player.TurnTo(Here.Single(figure => figure.Shadow == shadow).Entity);
            TestGame.Tap(Key.A);
        }
        return shadow;
    }

    static void Stand(WbEnergyCell cell)
    {
        var leader = GameManager.instance.Leader!;
        // The leader keeps his own depth; only the place on the map changes.
        leader.OnNewScene(cell.Center with { Z = leader.Entity.Position.Z });
        leader.InitStepForEnemy();
        Host.Frames(5);
    }

    [Fact]
    public void A_shadow_talks_and_leaves_residue_that_the_detector_finds()
    {
        Begin();
        var shadow = Meet(Talks);
        TestServer.Until(() => AsidePanel.instance.Entity.Shown);
        Player.GoOn();
        TestServer.Until(() => Services.Energy!.myContribution > 0);
        // He reads now that it has dissolved.
        Host.Frames(60);
        // The figure must be gone while the text is still open, not just after it is closed.
        Assert.DoesNotContain(Here, figure => figure.Shadow.shadowKey == shadow.shadowKey);
        Player.GoOn();

        var left = Services.Shadows!.hidden!.Where(point => point.shadowKey == shadow.shadowKey).ToArray();
        // He stands on the residue itself, so the detector has to report it as right under his
        // feet.
        Stand(new() { x = left[0].x, y = left[0].y });
        var detector = new ItemInstance("wb_residue_detector", 1, false, 0, 0);
        Save.items.Add(detector);
        bool isBack = false;
        // The bag is open, else the press that ends the text would also pick up what lies there.
        GameManager.instance.isPause = true;
        // In a frame, as a press does: else it would go on beside the frames once the server answers.
        Host.Post(() => Assert.True(WorldBossBagActions.TryUse(detector, () => isBack = true)));
        TestServer.Until(() => AsidePanel.instance.Entity.Shown);
        Assert.Contains("就在脚下", AsidePanel.instance.contetnAniming);
        // Presses A until the callback tells that the bag has control again, 100 times at most.
        for (int i = 0; !isBack; i++) { Assert.True(i < 100); TestGame.Tap(Key.A, frames: 5); }
        // The detector only shows the place. The material comes after the pause ends and A is
        // pressed on the spot.
        Assert.Equal(0, Services.Energy!.material);
        GameManager.instance.isPause = false;
        TestGame.Tap(Key.A);
        TestServer.Until(() => Services.Energy!.material > 0);
        Player.GoOn();
        // The residue he picked up is gone. The other cell may lie on this map or not be shown,
        // hence none or one.
        Assert.InRange(GameManager.instance.GetSceneActive()!.GetAll<WorldBossEnergyHiddenScene>().Count, 0, 1);
    }

    [Fact]
    public void A_shadow_that_fights_pays_in_energy_only()
    {
        Begin();
        long gold = Save.gold;
        Meet(Fights);
        // The battle exists before its enemies do, and the next steps need an enemy to be there.
        TestServer.Until(() => BattleManager.instance.Exists() && BattleManager.instance.battlers.Exists(unit => unit.battlerTeam == BattlerTeam.Enemy));
        Assert.Equal((true, "worldboss-energy"), (BattleRules.NoDrop, BattleRules.Tag));
        // The enemy's life is set to 0, so Finish only has to play the battle to its end.
        BattleManager.instance.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!.enemyHp = 0;
        new Fighter(new Random(1)).Finish();
        TestServer.Until(() => Services.Energy!.myContribution > 0);
        Player.GoOn();
        // The fight has brought no gold, and the special battle rules are reset, so that the next
        // ordinary battle drops things as usual.
        Assert.Equal((gold, false, ""), (Save.gold, BattleRules.NoDrop, BattleRules.Tag));
    }
}

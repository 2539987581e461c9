/*
 * Follows the way from the map into a battle and back, and what BattleParam carries between them.
 * Most tests start a battle through GameManager, by steps in the grass or by a direct call, and
 * finish it with EndBattle, which stands in for the battle's own ending. BattleParam is static and
 * outlives a battle, so the tests also look for settings left over after a refusal or a flight to
 * the title.
 */
namespace Vantor.Tests.world;

public class BattleSwitchTests
{
    static GameManager World => GameManager.instance;

    /// <summary>
    /// The group is handed back so that a test can check that the battle got this very object, or
    /// start a fight with it directly.
    /// </summary>
    static Entity InGrass()
    {
        var group = SmallMaps.Group("g");
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Grass(0, 0, group));
        SmallMaps.Go("a", "in");
        return group;
    }

    /// <summary>As the battle does at its end.</summary>
    static void EndBattle(bool isAlive, bool isWin)
    {
        // The order matters: the world must be held and the battle scene loaded before it can be
        // unloaded, and the step in between lets the unloading take effect before the map is told
        // the result.
        Assert.True(World.isPause);
        TestGame.Until(() => Scenes.IsLoaded(SceneID.Battle));
        Scenes.Unload(SceneID.Battle);
        Host.Step();
        World.OnBattleEnd(isAlive, isWin);
        TestGame.Until(() => !World.isPause);
    }

    [Fact]
    public void Grass_brings_a_battle_after_20_to_40_steps_and_the_map_comes_back()
    {
        using var game = TestGame.World();
        var group = InGrass();
        // Up and Down alternate, so the leader goes to and fro between two cells. If no battle
        // comes, the loop ends with steps at 42, which the range below rejects, instead of running
        // on for ever.
        int steps = 0;
        while (!World.BattleSceneBusy() && ++steps <= 41) TestGame.Tap(steps % 2 == 0 ? Key.Up : Key.Down, frames: 15);
        Assert.InRange(steps, 20, 41);
        TestGame.Until(() => Scenes.IsLoaded(SceneID.Battle));
        Assert.Same(group, BattleParam.enemyGroupPrefab);
        Assert.False(World.player!.Shown || World.gameSceneRoot.Shown);   // the units stand on the same coordinates
        var cell = World.player.Position;
        EndBattle(isAlive: true, isWin: true);
        Assert.True(World.player.Shown);
        Assert.Equal(cell, World.player.Position);
        // A further step proves that the leader is not only shown again but also obeys the keys.
        TestGame.Tap(Key.Up, frames: 15);
        Assert.NotEqual(cell, World.player.Position);
    }

    [Fact]
    public void One_battle_at_a_time_and_what_waits_for_its_end_runs_once_after_a_win()
    {
        using var game = TestGame.World();
        var group = InGrass();
        int won = 0;
        BattleParam.onWinBattleActionAfterChangeScene = () => won++;
        Assert.True(World.OnBattleForEnemyGroup(group));
        // The first battle is still pending here, so the second call must be refused without
        // disturbing it.
        Assert.False(World.OnBattleForEnemyGroup(group));
        EndBattle(isAlive: true, isWin: true);
        Assert.Equal(1, won);

        // This battle is lost, so the counter has to stay at 1.
        Assert.True(World.OnBattleForEnemyGroup(group));
        EndBattle(isAlive: true, isWin: false);
        Assert.Equal(1, won);
    }

    [Fact]
    public void A_refused_battle_leaves_nothing_for_the_next_one()
    {
        using var game = TestGame.World();
        (BattleParam.onWinBattleAction, BattleParam.banEscape, BattleParam.storySoloActorId) = (() => { }, true, "main1");
        // Without a group there is no battle to use up the settings made above, so the refusal
        // itself has to clear them and must not leave the world held.
        Assert.False(World.OnBattleForEnemyGroup(null));
        Assert.False(World.isPause);
        Assert.True(BattleParam.onWinBattleAction == null && !BattleParam.banEscape && string.IsNullOrEmpty(BattleParam.storySoloActorId));
    }

    [Fact]
    public void A_battle_that_was_left_for_the_title_leaves_nothing_for_the_next_one()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        // Serves both battles: the first is started with a ban on escape and an action for the
        // win, the second with the group alone, so whatever is set in the second must come from
        // the first.
        void Begin(Func<Entity, bool> fight)
        {
            Assert.True(fight(PrefabUtil.GetEnemyGroupObj("EG_00010")!));
            TestGame.Until(() => BattleMenuPanel.GetInstance() is { HasFocus: true, battler: not null }, frames: 3000);
        }
        Begin(group => World.Fight(group, banEscape: true, onWin: () => { }));
        var battle = BattleManager.instance;
        var enemy = battle.battlers.First(unit => unit.battlerTeam == BattlerTeam.Enemy);
        // Shown only, as in a ranked match or for a guest: it hurts nobody.
        Assert.True(battle.ReplayEnemyAction(enemy, "Action_EnemyNormalAtk", [battle.battlers[0]], () => { }));
        // Leaving while the enemy's sound plays cuts the replayed action off in the middle, before
        // its own end can tidy up.
        TestGame.Until(() => enemy.Get<AudioPlayer>()?.IsPlaying == true);
        Scenes.Load(SceneID.Title);
        Host.Frames(5);

        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        Begin(World.OnBattleForEnemyGroup);
        Assert.False(BattleManager._replayOnly || BattleParam.HasStory || BattleParam.banEscape);
    }
}

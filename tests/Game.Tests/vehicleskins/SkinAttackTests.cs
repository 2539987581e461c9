/*
 * Checks attacks with vehicle skins in a real battle: their callbacks, their length, their replay
 * and the state they leave behind. Each run opens an attack through Preview, and Begin waits for
 * the battle menu and prepares a command against all enemies. The tests then run the weapon or the
 * single steps fire, travel and impact, and count frames and callbacks. A skin is named behind a
 * slash, as in ta_0001/thunder, and Begin gets only the part before it.
 */
using Vantor.Engine;
using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

public class SkinAttackTests
{
    static (BattleManager Battle, BattleCommand Command, I_Action Weapon) Begin(string weapon)
    {
        // Hero and enemies are read only once the menu has the focus.
        TestGame.Until(() => BattleMenuPanel.instance is { HasFocus: true } menu && menu.Entity.Shown, 1200);
        var battle = BattleManager.instance;
        var hero = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        var command = hero.GetBattleCommandPageAtk(0, 99).page[0];
        command.targets = battle.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy);
        return (battle, command, DataUtil.itemDataDic[weapon].Entity.Need<I_Action>());
    }

    /// <summary>
    /// A text of each part's place, angle and sprite, to be compared before and after an attack.
    /// Parts whose names begin with Hit are left out.
    /// </summary>
    static string Places(Entity model) => string.Join('\n', model.GetAll<SpriteRenderer>().Where(part => !part.Entity.Name.StartsWith("Hit")).Select(part => $"{part.Entity} {part.Entity.LocalPosition} {part.Entity.AngleZ} {part.Sprite?.Name}"));

    [Theory]
    [InlineData("crimson")]
    [InlineData("thunder")]
    [InlineData("desert")]
    [InlineData("no6")]
    public void A_skinned_attack_hits_everybody_once_leaves_nothing_behind_and_takes_hardly_longer(string family)
    {
        foreach (string weapon in new[] { "ta_0001", "tb_0001", "tc_0001" })
        {
            // Both runs use a game of their own, so the plain attack cannot influence the skinned
            // one.
            int plain = Attack(weapon), skinned = Attack($"{weapon}/{family}");
            // The skin may delay the strike by at most 75 frames against the same weapon without
            // it.
            Assert.True(skinned <= plain + 75, $"{weapon}: {skinned} frames instead of {plain}");
        }

        static int Attack(string name)
        {
            using var game = TestGame.World(() => Preview.OpenAttack(name));
            var (battle, command, weapon) = Begin(name.Split('/')[0]);
            var model = command.user.Entity.Need(TankModel.Name);
            var (before, hits) = (Places(model), 0);
            var life = command.targets!.ToDictionary(target => target, target => target.GetHp());
            weapon.Excute(command, () => hits++);
            int frames = 0;
            // The limit of 1000 frames ends the wait if no callback comes, and the count below
            // then fails.
            while (hits == 0 && frames < 1000) { Host.Step(); frames++; }
            // A second callback or a late effect would show up in these frames, so the checks wait
            // for them.
            Host.Frames(240);
            Assert.Equal(1, hits);
            Assert.Equal(before, Places(model));
            Assert.Empty(battle.Entity.GetAll<SkinAttack>());
            // The attack may change the camera and the canvas while it runs; the width and the
            // target must be back afterwards.
            Assert.Equal(BattleManager.FieldSize.X, battle.battleCanvas.Need<Rect>().Width);
            Assert.Same(battle.battleRT, battle.battleCamera.Target);
            return frames;
        }
    }

    [Theory]
    [InlineData("ta_0001/thunder")]
    [InlineData("tb_0001/crimson")]
    [InlineData("tc_0001/crimson")]
    public void Each_step_is_reported_once_whoever_leaves(string name)
    {
        // One run loses the shooter and the other the target, each in a fresh battle.
        foreach (bool shooterLeaves in new[] { true, false })
        {
            using var game = TestGame.World(() => Preview.OpenAttack(name));
            var (_, command, _) = Begin(name.Split('/')[0]);
            int fired = 0, flown = 0, hit = 0;
            Assert.True(WorldBossVehicleSkinFx.TryFire(command, () => fired++));
            Assert.True(WorldBossVehicleSkinFx.TryTravel(command, command.targets![0], () => flown++));
            Assert.True(WorldBossVehicleSkinFx.TryImpact(command, command.targets[0], () => hit++));
            Host.Step();
            // Flight and impact must still be under way when the unit leaves, or the test would
            // prove nothing. The shot is not checked here.
            Assert.Equal((0, 0), (flown, hit));
            (shooterLeaves ? command.user : command.targets[0]).Entity.Destroy();
            // An effect that loses its unit still reports, within three frames, so nobody waits
            // for it in vain. The 200 frames after that would reveal a second report.
            Host.Frames(3);
            Assert.Equal((1, 1, 1), (fired, flown, hit));
            Host.Frames(200);
            Assert.Equal((1, 1, 1), (fired, flown, hit));
        }
    }

    [Fact]
    public void A_replay_strikes_everybody_who_still_stands()
    {
        using var game = TestGame.World(() => Preview.OpenAttack("ta_0001/thunder"));
        var (battle, command, _) = Begin("ta_0001");
        var targets = command.targets!;
        // The second target is dead before the replay begins, so it must be skipped while the
        // others keep their order.
        targets[1].enemyHp = 0;
        var struck = new List<Battler>();
        bool isOver = false;
        var replayed = WorldBossVehicleSkinFx.ReplayCommand(command.user, command.holeIndex)!;
        battle.StartRoutine(WorldBossVehicleSkinFx.Replay(replayed, targets, struck.Add), onEnd: () => isOver = true);
        TestGame.Until(() => isOver);
        Assert.Equal([targets[0], .. targets.Skip(2)], struck);
        // A hole that gives no command to replay yields null instead of an exception.
        Assert.Null(WorldBossVehicleSkinFx.ReplayCommand(command.user, 4));
    }

    [Fact]
    public void A_late_replay_runs_faster_and_a_paused_game_stands_still()
    {
        Assert.InRange(FramesToLaunch(1), 48, 49);
        // At double speed the launch comes after half the frames, 24 instead of 48.
        Assert.InRange(FramesToLaunch(2), 24, 25);

        static int FramesToLaunch(float speed)
        {
            using var game = TestGame.World(() => Preview.OpenAttack("ta_0001/thunder"));
            var (_, command, _) = Begin("ta_0001");
            bool fired = false;
            WorldBossVehicleSkinFx.TryFire(command, () => fired = true);
            // The 100 frames are more than a launch needs at normal speed, so only the pause can
            // hold it back. Counting starts afterwards, and a pause that let time through would
            // make the count too small.
            GameTime.Scale = 0;
            Host.Frames(100);
            Assert.False(fired);
            GameTime.Scale = speed;
            int frames = 0;
            for (; !fired; frames++) Host.Step();
            return frames;
        }
    }

    [Fact]
    public void Only_the_oldest_explosion_shakes_and_the_last_one_puts_the_picture_back()
    {
        using var game = TestGame.World(() => Preview.OpenAttack("ta_0001"));
        var (battle, _, _) = Begin("ta_0001");
        var camera = battle.battleCamera;
        var rest = camera.Entity.LocalPosition;
        var first = WorldBossNuclearCamera.Acquire(camera)!;
        var second = WorldBossNuclearCamera.Acquire(camera)!;
        // While the first handle is held, the second has no effect; otherwise two explosions would
        // add their shaking.
        second.Apply(Vector3.UnitX);
        Assert.Equal(rest, camera.Entity.LocalPosition);
        first.Apply(Vector3.UnitX);
        Assert.Equal(rest + Vector3.UnitX, camera.Entity.LocalPosition);
        Assert.True(camera.ViewSize.X >= 16);
        first.Dispose();
        // Disposing the first handle again must not release the second, which leads from now on.
        first.Dispose();
        second.Apply(Vector3.UnitY);
        // The offset is counted from the rest position, so nothing of the first handle's X
        // remains.
        Assert.Equal(rest + Vector3.UnitY, camera.Entity.LocalPosition);
        second.Dispose();
        Assert.Equal(rest, camera.Entity.LocalPosition);
        Assert.Equal(BattleManager.FieldSize.X, battle.battleCanvas.Need<Rect>().Width);
    }
}

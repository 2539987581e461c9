/*
 * Checks which parts of a tank's picture TransformUtil switches on for the weapons in its holes.
 * Picture builds the entities by the names SetTankInstance looks for, and Shown turns what is on
 * into a line of text that can be compared.
 */
namespace Vantor.Tests.core;

public class TankPictureTests
{
    static Entity Picture()
    {
        var tank = new Entity("tank");
        for (int hole = 1; hole <= 3; hole++)
        {
            tank.Add(new Entity("hole" + hole));
            foreach (string part in new[] { "Main", "Second_long", "Second_short", "Special" }) tank.Need("hole" + hole).Add(new Entity(part));
        }
        // Not part of a hole. Shown would list it if it were left on, so the expected texts also
        // require it to be off.
        tank.Add(new Entity("Anim_maoyan2"));
        return tank;
    }

    static string Shown(Entity tank) =>
        string.Join(" ", tank.Children.ToArray().Where(child => child.On).Select(hole => $"{hole.Name}:{string.Join(",", hole.Children.ToArray().Where(part => part.On).Select(part => part.Name))}"));

    [Fact]
    public void Each_hole_shows_the_weapon_in_it()
    {
        using var game = TestGame.Bare();
        var tank = Picture();
        // An empty item or null hides the hole. The stat has five holes and the picture three, so
        // the surplus must do no harm.
        TransformUtil.SetTankInstance(tank, new TankStat { holes = [new() { id = "gun", itemType = ItemType.TankMain }, new() { id = "mg", itemType = ItemType.TankSecond }, new(), null, null] });
        Assert.Equal("hole1:Main hole2:Second_long", Shown(tank));

        // The same picture is used again: the Main of hole1 and the Second_long of hole2 have to
        // go off before the new weapons show.
        TransformUtil.SetTankInstance(tank, [TankWeaponType.None, TankWeaponType.Main, TankWeaponType.Special]);
        Assert.Equal("hole2:Main hole3:Special", Shown(tank));
    }
}

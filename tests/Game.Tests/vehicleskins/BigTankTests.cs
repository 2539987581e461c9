/*
 * Checks tanks whose look is put together from pieces of a large picture or from skin parts: what
 * is visible, where the muzzles are, how bays and guns move, and how a bought tank is delivered
 * and its chassis shown. Model builds a tank under a unit and steps once so that its visuals can
 * set themselves up; Turn mirrors it as a battle would. Tests read muzzles and parts before and
 * after a change and compare them. The skin worn without a server is the static
 * WorldBossVehicleSkins.sample, which must be null again after use.
 */
using Vantor.Engine;
using Vantor.Testing;
using Vantor.Tests.world;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

/// <summary>Tanks that are cut out of one large picture.</summary>
public class BigTankTests
{
    /// <summary>
    /// Returns the model and not the unit around it; a test that needs the unit takes the model's
    /// Parent.
    /// </summary>
    static Entity Model(string chassis)
    {
        var unit = new Entity("Unit");
        unit.Add<SpriteRenderer>();
        var model = TankModel.Create(unit, chassis);
        model.Show();
        Scenes.Enter(unit);
        Host.Step();
        return model;
    }

    static void Turn(Entity model)
    {
        // As an opponent's unit is turned round.
        foreach (var part in model.GetAll<SpriteRenderer>())
        {
            part.FlipX = !part.FlipX;
            // The model's own position is where it stands on its unit, so only the parts inside it
            // are mirrored. The step afterwards lets the visuals follow.
            if (part.Entity != model) part.Entity.LocalPosition = part.Entity.LocalPosition with { X = -part.Entity.LocalPosition.X };
        }
        Host.Step();
    }

    /// <summary>
    /// Each row names a chassis, the entity that carries its cut picture, and the width of the hull
    /// sprite in world units.
    /// </summary>
    [Theory]
    [InlineData("tank_xslm", "ApprovedCrimson", 4.65f)]
    [InlineData("no6", "ApprovedHu", 4.02f)]
    [InlineData("tank_smzz", "ApprovedDesertBody", 4.98f)]
    public void The_large_picture_takes_the_place_of_the_model_and_turns_with_it(string chassis, string root, float width)
    {
        using var game = TestGame.Bare();
        var model = Model(chassis);
        var art = model.Need(root);
        // Every renderer that is still visible must hang directly under the art, which proves that
        // the model's own sprites are off.
        var seen = model.GetAll<SpriteRenderer>().FindAll(part => part is { On: true } && part.Entity.Shown);
        Assert.All(seen, part => Assert.Equal(art, part.Entity.Parent));
        Assert.Equal(width, art.Need("Hull").Need<SpriteRenderer>().Sprite!.Size.X, 0.01f);

        var armed = model.Need<I_ArmedModel>();
        // ToArray takes the positions now. A lazy query would run after Turn and compare the
        // turned muzzles with themselves.
        var muzzles = Enumerable.Range(0, 3).SelectMany(armed.Muzzles).ToArray();
        Assert.All(muzzles, muzzle => Assert.InRange(muzzle.Y, 0.5f, 2.5f));
        Turn(model);
        Assert.Equal(muzzles.Select(muzzle => muzzle with { X = -muzzle.X }), Enumerable.Range(0, 3).SelectMany(armed.Muzzles), (a, b) => Vector3.Distance(a, b) < 1e-4f);
        // Somebody may switch the model's own parts on again.
        model.Need<SpriteRenderer>().On = true;
        // One frame is enough for the visual to switch the model's own sprite off again.
        Host.Step();
        Assert.False(model.Need<SpriteRenderer>().On);
    }

    [Fact]
    public void A_hull_has_holes_only_where_its_weapons_are()
    {
        using var game = TestGame.Bare();
        var art = Model("tank_xslm").Need("ApprovedCrimson");
        var (hull, whole) = (art.Need("Hull").Need<SpriteRenderer>().Sprite!.Picture, ApprovedVehicleVisual.Picture("tank_xslm")!);
        // The hull picture begins at (239, 132) of the large one, so (66, 179) here is the same
        // spot as (305, 311) there. The hull is transparent at that spot and the large picture is
        // opaque.
        Assert.Equal(0, Alpha(hull, 265 - 239 + 40, 311 - 132));
        Assert.Equal(255, Alpha(whole.Picture, 265 + 40, 311));
        int middle = whole.Area.Width / 2;
        // Away from the weapons the cut must leave the alpha as it was.
        Assert.Equal(Alpha(whole.Picture, 239 + middle, 132 + 300), Alpha(hull, middle, 300));

        // A pixel takes four bytes and alpha is the last of them; rows follow each other without a
        // gap.
        static int Alpha(Picture picture, int x, int y) => picture.Pixels![(y * picture.Width + x) * 4 + 3];
    }

    /// <summary>
    /// The frames shrink with the speed of the game: 17 / 3 is 5.7, so about 6. One frame more or
    /// less is allowed.
    /// </summary>
    [Theory]
    [InlineData(1, 17)]
    [InlineData(3, 6)]
    public void The_bay_opens_for_a_launch_and_closes_after_it(float speed, int frames)
    {
        using var game = TestGame.Bare();
        GameTime.Scale = speed;
        var model = Model("tank_xslm");
        var visual = model.Need<ApprovedVehicleVisual>();
        var tube = model.Need("ApprovedCrimson/Crimson SE launcher");
        // The closed position is kept because the muzzle must rise by more than 0.5 and later
        // return to exactly this point.
        var closed = visual.Muzzle(2)!.Position;
        Assert.False(tube.Need<SpriteRenderer>().On);

        bool isOpen = false;
        visual.StartRoutine(visual.OpenCrimsonBay(), onEnd: () => isOpen = true);
        int waited = 0;
        for (; !isOpen; waited++) Host.Step();
        Assert.InRange(waited, frames - 1, frames + 1);
        Assert.True(tube.Need<SpriteRenderer>().On);
        Assert.True(visual.Muzzle(2)!.Position.Y > closed.Y + 0.5f);
        Assert.Equal(300, tube.AngleZ, 0.01f);

        visual.CloseCrimsonBayAfterLaunch();
        Host.Frames(30);
        Assert.False(tube.Need<SpriteRenderer>().On);
        Assert.Equal(closed, visual.Muzzle(2)!.Position);
    }

    [Fact]
    public void A_shot_from_the_stern_climbs_over_the_roof_and_lands_on_its_target()
    {
        Vector3 muzzle = new(5, 1, 0), hit = new(-4, 0.5f, 0), up = Vector3.Normalize(new(-0.5f, 0.86f, 0));
        // At a share of 0.24 the shot has climbed the full 1.2 above the muzzle: 1 + 1.2 = 2.2.
        var (top, _) = ApprovedVehicleVisual.RearLaunchPath(muzzle, hit, 1.2f, 0.24f, up);
        Assert.Equal(2.2f, top.Y, 0.001f);
        Assert.Equal(hit, ApprovedVehicleVisual.RearLaunchPath(muzzle, hit, 1.2f, 1, up).position);
        // It stays at that height, less 0.01 for rounding, until a share of 0.6 while it crosses
        // the roof.
        for (float share = 0.24f; share < 0.6f; share += 0.05f) Assert.True(ApprovedVehicleVisual.RearLaunchPath(muzzle, hit, 1.2f, share, up).position.Y >= 2.19f);
        // Without a direction for the launch the shot climbs straight up, so X is still that of
        // the muzzle.
        Assert.Equal(muzzle.X, ApprovedVehicleVisual.RearLaunchPath(muzzle, hit, 1, 0.2f, default).position.X);
    }

    [Fact]
    public void Weapons_of_the_thunder_tank_recoil_once_and_come_back()
    {
        using var game = TestGame.Bare();
        var model = Model("tank_ltcj");
        var ship = model.Need<DesertShipVisual>();
        var rail = ship.fixedParts[0];
        var gun = model.Need("hole1").Child(0)!;
        // The gun itself is hidden and a fixed part is drawn in its place, so the recoil has to be
        // read from the rail.
        Assert.Equal(rail, ship.VisiblePart(gun));
        Assert.False(gun.Need<SpriteRenderer>().On);
        ship.Fire(gun);
        Host.Frames(3);
        float pushed = rail.LocalPosition.X;
        Assert.True(pushed > 0.01f);
        // The second shot comes while the first recoil still runs. It must neither add to the push
        // nor take the pushed place as the new rest, so the rail is back at 0 after 14 more
        // frames.
        ship.Fire(gun);
        Host.Frames(14);
        Assert.Equal(0, rail.LocalPosition.X, 1e-5f);

        var muzzle = ship.MuzzleWorld(gun);
        Turn(model);
        Assert.Equal(-muzzle.X, ship.MuzzleWorld(gun).X, 1e-4f);
    }

    [Fact]
    public void A_no6_without_its_picture_wears_three_weapons_while_it_has_the_skin()
    {
        using var game = TestGame.Bare();
        var model = Model("no6");
        // Without the picture and its visual the skin has to fall back on separate weapon parts.
        model.Need<LayeredVisual>().Destroy();
        model.Need("ApprovedHu").Destroy();
        var unit = model.Parent!.Add<Battler>();
        unit.tankStat = new TankStat { dipanId = "no6" };
        WorldBossVehicleSkins.sample = new() { family = "no6", star = 1 };
        WorldBossVehicleSkinLayout.Apply(unit);
        // Applying the skin twice must leave one layout and one set of three parts.
        WorldBossVehicleSkinLayout.Apply(unit);
        Assert.Single(model.Components.OfType<WorldBossVehicleSkinLayout>());
        Assert.Equal(["SkinFixedMain", "SkinFixedSecond", "SkinFixedSpecial"], model.Children.ToArray().Select(part => part.Name).Where(name => name.StartsWith("Skin")));
        Assert.False(model.Need("hole1/Main").Need<SpriteRenderer>().On);

        // Taking the skin away is noticed within two frames: the added parts go and the hidden
        // weapon comes back.
        WorldBossVehicleSkins.sample = null;
        Host.Frames(2);
        Assert.Null(model.Find("SkinFixedMain"));
        Assert.True(model.Need("hole1/Main").Need<SpriteRenderer>().On);
    }

    /// <summary>The hall of the hunters has a front that tanks drive into, and rooms behind it.</summary>
    [Theory]
    [InlineData("猎人协会", "大地图", -6.5f, -9.5f, "猎人协会")]
    [InlineData("猎人协会", "大地图", -6.5f, -0.5f, SavePlayer.HomeGarageId)]
    [InlineData("Dovrin镇车库", "Dovrin镇", 5.5f, -8.5f, "Dovrin镇车库")]
    public void A_bought_tank_stands_where_it_can_be_driven_away(string map, string anchor, float x, float y, string expected)
    {
        using var game = TestGame.World();
        // The first two rows differ only in where the player stands. At -9.5 the tank is left in
        // the hall, and at -0.5 it goes to the home garage.
        SmallMaps.Go(map, anchor);
        GameManager.instance.player!.Position = new(x, y, 0);
        var built = new TankStat("tank_ltcj", idRandom: false);
        int number = 0;
        // Empty places are skipped but the others keep their index, so an item returns to its own
        // hole. The counter runs on over all three containers, which keeps the instance ids
        // distinct.
        DiamondTankPurchaseState.Slot[] Slots(string container, ItemInstance?[] places) =>
            [.. places.Index().Where(place => DataUtil.IsNotNull(place.Item)).Select(place => new DiamondTankPurchaseState.Slot { container = container, index = place.Index, id = place.Item!.id, instanceId = $"EQ-{number++}" })];
        Assert.True(DiamondTankPurchaseState.Deliver(new()
        {
            goods = "tank_ltcj", tankId = "bought", recoverable = 1, slots = [.. Slots("holes", built.holes), .. Slots("computer", built.computer), .. Slots("engine", built.engine)],
        }));
        Assert.Equal(expected, SaveManager.GetSavePlayer()!.GetTankStatById("bought")!.locId);
        // The tank stands in the current map only if it was delivered to that map; in the home
        // garage it has an entry in the save but no entity here.
        Assert.Equal(expected == map, GameManager.instance.tempGameObjRoot.GetAll<StopTankContorl>().Exists(parked => parked.tankId == "bought"));
    }

    [Fact]
    public void The_page_of_a_chassis_goes_back_to_its_cells()
    {
        using var game = TestGame.Rich();
        var page = ItemDetailPanel.instance.Entity.Need("TankDipan");
        var before = Cells();
        DiamondTankPresentation.UpdateDetail(page, DataUtil.tankConfigDic["tank_ltcj"]);
        Assert.True(page.Need("DiamondTankArt").On);
        Assert.NotEqual(before, Cells());
        // no4 has no art of its own, so every cell must be back at its first place, size and font
        // size.
        DiamondTankPresentation.UpdateDetail(page, DataUtil.tankConfigDic["no4"]);
        Assert.False(page.Need("DiamondTankArt").On);
        Assert.Equal(before, Cells());

        // One string holds the layout of all cells, so a single comparison finds any that was not
        // put back.
        string Cells() => string.Join('\n', page.Need("Properties").Children.ToArray().Select(cell =>
            $"{cell.Need<Rect>().Place} {cell.Need<Rect>().Size} {cell.Child(0)!.Need<Rect>().Place} {cell.Child(0)!.Need<Rect>().Size} {cell.Child(0)!.Need<Text>().FontSize}"));
    }
}

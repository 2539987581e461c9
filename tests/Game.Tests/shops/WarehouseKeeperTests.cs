/*
 * Drives to each of six towns from a spot on the big map, with one engine in the warehouse, and
 * lets the keeper there load it into the tank by keys. The save is arranged in the callback given
 * to TestGame.World, and is fetched again afterwards.
 */
using Vantor.Tests.dialogue;

namespace Vantor.Tests.shops;

/// <summary>Guns and engines from wrecks lie in the warehouse. Whoever drives into a town finds its keeper there.</summary>
public class WarehouseKeeperTests
{
    const string Engine = "te_0010";

    [Theory]
    [InlineData("砂原车库", 50.5f, -9.5f)]
    [InlineData("麦塘", 98.5f, 18.5f)]
    [InlineData("苇泊", 114.5f, 42.5f)]
    [InlineData("村庄", 106.5f, 66.5f)]
    [InlineData("岩渡C", 134.5f, 86.5f)]
    [InlineData("乌岭", 102.5f, 122.5f)]
    public void What_lay_in_a_wreck_is_loaded_in_the_next_town(string town, float x, float y)
    {
        using var game = TestGame.World(() =>
        {
            StrongParty.BeginAt("大地图", x, y);
            var save = SaveManager.GetSavePlayer()!;
            save.actors[0].tankId = save.tanks[0].id;
            // With the cargo emptied, the engine must be the one thing in it at the end.
            save.tanks[0].items.Clear();
            save.warehouseList = [new(Engine, 1, false, 0, 0)];
        });
        var save = SaveManager.GetSavePlayer()!;
        Player.TravelTo(town);
        Assert.True(Player.TurnTo(Player.Find("储藏屋")));
        // Sixty frames after each key give the talk and the panels time to follow before the next.
        foreach (int key in (int[])[Key.A, Key.Down, Key.A, Key.A, Key.A]) TestGame.Tap(key, frames: 60);
        Assert.Equal([Engine], save.tanks[0].items.Select(item => item.id));
        Assert.Empty(save.warehouseList);
    }
}

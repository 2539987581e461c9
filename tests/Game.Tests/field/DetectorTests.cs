/*
 * Checks the hidden item detector on a small map, and the tide on the world map, which depends on
 * the size of the party.
 */
using Vantor.Engine;
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class DetectorTests
{
    /// <summary>
    /// The places are pairs of x and y in cells from the party, with east and north positive. The
    /// last row lies 4 cells away and is out of reach. The extra spot with the item id "null" must
    /// not count, even where it is nearer than the real one.
    /// </summary>
    [Theory]
    [InlineData("就在脚下", 1, 0, 0)]
    [InlineData("向北2格", 1, 0, 2)]
    [InlineData("向西2格，向北1格", 2, 3, -3, -2, 1)]
    [InlineData("", 0, 4, 0)]
    public void The_nearest_hidden_thing_is_told(string way, int count, params int[] places)
    {
        using var game = TestGame.World();
        SmallMaps.Put("field", [SmallMaps.Anchor("in", 0.5f, 0.5f), .. Enumerable.Range(0, places.Length / 2).Select(i => Hidden("hide0" + i, places[2 * i], places[2 * i + 1])),
            Hidden("empty", 1, 0, "null")]);
        SmallMaps.Go("field", "in");
        string text = HiddenItemDetector.Scan();
        if (count == 0) Assert.Equal("附近没有探测到隐藏道具。", text);
        else Assert.StartsWith($"发现{count}处隐藏道具。\n最近：{way}。", text, StringComparison.Ordinal);
    }

    static Entity Hidden(string name, int x, int y, string itemId = "gold")
    {
        var spot = new Entity(name) { Position = new(0.5f + x, 0.5f + y, 0) };
        spot.Add<Event_HideItem>().getItemId = itemId;
        return spot;
    }

    [Fact]
    public void The_tide_falls_for_a_party_of_four()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        // The first visit sees high tide; the party then grows to four on the other map, so the
        // second visit must find the tide gone.
        foreach (bool isHigh in (bool[])[true, false])
        {
            SmallMaps.Go("大地图", "大地图-砂原");
            Assert.Equal(isHigh, GameManager.instance.GetSceneActive()!.Need("潮水").Shown);
            SmallMaps.Go("主角家", "砂原");
            while (save.actors.Count < 4) save.actors.Add(new ActorStat { id = "main" + (save.actors.Count + 1), level = 1, hp = 9, hpMax = 9 });
        }
    }
}

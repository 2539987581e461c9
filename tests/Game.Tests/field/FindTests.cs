/*
 * Plays chests, hidden things and herbs on the one-event map that Events lays out beside the
 * leader. Chest defines the item kinds and lays the box, Use triggers an event and hands back its
 * narration, and Return leaves the map and comes back, so that what is checked afterwards has
 * outlived the live object. Every test opens its own TestGame.World first, because Save and Lay
 * both work on the running game.
 */
using Vantor.Tests.core;
using static Vantor.Tests.field.Events;

namespace Vantor.Tests.field;

/// <summary>Chests, hidden things and herbs.</summary>
public class FindTests
{
    static readonly Sprite[] Lids = [Definitions.Picture("shut"), Definitions.Picture("open")];

    /// <summary>
    /// The three definitions must exist before the box is opened, since the type of an item decides
    /// whether it goes into the bag, is refused, or needs a tank.
    /// </summary>
    static Event_Chest Chest(string item, int count)
    {
        DataUtil.itemDataDic.Define<ItemData>("herb", item => item.stack = 99);
        DataUtil.itemDataDic.Define<ItemData>("sword", item => item.itemType = ItemType.HumanWeapon);
        DataUtil.itemDataDic.Define<ItemData>("fax", item => item.itemType = ItemType.TankTool);
        // Lay runs this assignment before the map is entered, so the chest already has its item
        // and lids when it appears.
        return Lay<Event_Chest>(chest => (chest.chestName, chest.getItemId, chest.getItemNum, chest.spriteArr) = ("箱", item, count, Lids));
    }

    /// <summary>
    /// The first line of each text carries the chest's name. Only the rows with given set to true
    /// empty the box.
    /// </summary>
    [Theory]
    [InlineData("gold", 30, "：箱\n：找到了30G！", true)]
    [InlineData("null", 1, "：箱\n：什么都没找到！", true)]
    [InlineData("herb", 1, "：箱\n：找到了herb！\n放进了包裹！", true)]
    [InlineData("herb", 3, "：箱\n：找到了herbx3！\n放进了包裹！", true)]
    [InlineData("sword", 1, "：箱\n：找到了sword！\n网络异常，未能取得装备，请稍后再试。", false)]      // issued by a server only
    [InlineData("fax", 3, "：箱\n：找到了fax！\n没有战车，无法拿取！", false)]
    public void A_chest_gives_once_or_stays_shut(string item, int count, string text, bool given)
    {
        using var game = TestGame.World();
        int gold = Save.gold;
        Assert.Equal(text, Use(Chest(item, count)));
        // An emptied box says nothing the second time, while a refusal repeats its text word for
        // word. The next line asks the same of a map made anew.
        Assert.Equal(given ? "" : text, Use(There<Event_Chest>()));
        Assert.Equal(given ? "" : text, Use(Return<Event_Chest>()));
        Assert.Same(Lids[given ? 1 : 0], There<Event_Chest>().Need<SpriteRenderer>().Sprite);
        Assert.Equal(item == "gold" ? gold + count : gold, Save.gold);
        // Summed over entries, so the check holds whether three herbs lie in one stack or in
        // several.
        Assert.Equal(item == "herb" ? count : 0, Save.items.Where(entry => entry.id == item).Sum(entry => entry.num));
    }

    [Fact]
    public void Tank_things_go_as_one_piece_to_the_first_ridden_tank_with_room()
    {
        using var game = TestGame.World();
        // Nobody rides this first tank, it is only named as the towed one. Ride then adds t1 as
        // tanks[1] and seats actors[0] in it, so a fax in tanks[0] would mean that the wrong tank
        // was chosen.
        Save.tanks.Add(new() { id = "towed" });
        Save.qianyinTankId = "towed";
        Ride(cargo: 0);
        Assert.Contains("战车货仓已满", Use(Chest("fax", 3)));
        // The refusal left the chest full, so the same one can be tried again. Room for 2 is
        // enough although the count is 3, because a single fax arrives.
        Save.tanks[1].itemMax = 2;
        Assert.EndsWith("放进了t1的货仓！", Use(There<Event_Chest>()));
        Assert.Equal(["fax"], Save.tanks[1].items.Select(item => item.id));
        Assert.Equal("", Use(There<Event_Chest>()));
        Assert.Empty(Save.tanks[0].items);
    }

    /// <summary>A save written while the box is open holds both, the item and the flag, or neither.</summary>
    [Theory]
    [InlineData("herb", 1)]
    [InlineData("sword", 0)]
    public void The_save_learns_of_it_together_with_the_item(string item, int flag)
    {
        using var game = TestGame.World();
        // The narration is deliberately not read, so the save is inspected while the box is still
        // open. The flag's name is the map's name and the event's joined by a hyphen.
        Chest(item, 1).ExcuteEvent(() => { });
        Assert.Equal((flag, flag), (Save.GetEventStat("a-event"), Save.items.Count(entry => entry.id == item)));
    }

    [Fact]
    public void What_is_hidden_is_found_on_its_own_cell()
    {
        using var game = TestGame.World();
        Lay<Event_HideItem>(spot => (spot.getItemId, spot.getItemNum) = ("gold", 5));
        int gold = Save.gold;
        // The first pass finds the gold, the second proves that it is gone. Each pass presses A on
        // the neighbouring cell first, which must stay silent, then steps onto the spot and back
        // again.
        for (int i = 0; i < 2; i++)
        {
            TestGame.Tap(Key.A);
            Assert.Equal("", Read());
            TestGame.Tap(Key.Right, frames: 30);
            TestGame.Tap(Key.A);
            Assert.Equal(i == 0 ? "：\n：找到了5G！" : "", Read());
            TestGame.Tap(Key.Left, frames: 30);
        }
        Assert.Equal(gold + 5, Save.gold);
    }

    [Fact]
    public void A_herb_goes_into_the_bag_and_from_the_map_and_what_is_refused_stays()
    {
        using var game = TestGame.World();
        DataUtil.itemDataDic.Define<ItemData>("fax", item => item.itemType = ItemType.TankTool);
        DataUtil.itemDataDic.Define<ItemData>("sword", item => item.itemType = ItemType.HumanWeapon);
        var herb = Lay<Event_GatherItem>(herb => (herb.gatherItemId, herb.spriteArr) = ("sword", Lids));
        Assert.Contains("网络异常", Use(herb));
        // Waits long enough for a wrongly started disappearance to show.
        Host.Frames(20);
        Assert.True(herb.Entity.Shown && herb.Need<SpriteRenderer>().Sprite != null);

        // The same live herb now holds something that can be taken. Unlike the chest, gathering
        // puts a fax into the bag without any tank.
        herb.gatherItemId = "fax";
        Assert.Equal("：看了看脚下\n：找到了fax！\n放进了包裹！", Use(herb));
        Assert.Contains(Save.items, item => item.id == "fax");
        Assert.False(herb.Entity.Shown || Return<Event_GatherItem>().Entity.Shown);
    }
}

/*
 * Plays the vending machine by key: a press buys a bundle and sends a light round sixteen lamps,
 * and the lamp it stops at decides about the prize. Open empties the bag and offers one ware at 20
 * gold a piece, so that counts start at zero. A draw lasts many frames, therefore the tests wait
 * for the tip or for canOperate before they press again.
 */
using Vantor.Testing;
using Vantor.Tests.equipment;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

public class AutoSellTests
{
    static AutoSellPanel Machine => AutoSellPanel.instance;
    static string Tip => TextOf(Machine, "Main/TipText");

    static void Open(string ware, ItemType type, int count, string prize = "")
    {
        Save.items.Clear();
        Machine.Open([new(Item(ware, type, gold: 20).id, count)], prize);
    }

    [Fact]
    public void One_press_buys_one_bundle_and_starts_one_draw()
    {
        using var game = TestGame.World();
        Save.gold = 250;
        Open("bread", ItemType.HumanRecover, 5);
        TestGame.Tap(Key.A);
        Assert.EndsWith("x5 放进了包裹", Tip);
        TestGame.Taps(Key.A, Key.B);
        // Five pieces at 20 make 100 of the 250 gold. While the light runs, the second A buys
        // nothing and B does not close the machine.
        Assert.Equal((150, 5, true), (Save.gold, Save.GetHumanItemsHaveCount("bread"), Machine.IsOpenNow));
        TestGame.Until(() => Tip == "哎呀！就差一点！", 1800);
        TestGame.Until(() => Machine.canOperate);
        Assert.InRange(Machine.centerIndex, 0, 15);

        // One gold short of the bundle.
        Save.gold = 99;
        TestGame.Tap(Key.A);
        Assert.Equal((99, "所持金币不足"), (Save.gold, Tip));
        TestGame.Until(() => Machine.canOperate);
        TestGame.Taps(Key.Right, Key.A);
        Assert.Equal((99, (1, 0)), (Save.gold, Machine.cursorPos));
        TestGame.Taps(Key.Right, Key.Up);
        Assert.Equal((0, 1), Machine.cursorPos);
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Machine.IsOpenNow, GameManager.instance.isPause));
    }

    [Fact]
    public void Two_lamps_of_sixteen_win_the_prize()
    {
        using var game = TestGame.World();
        Open("bread", ItemType.HumanRecover, 1, "meal");
        // The prize gets its data only after the machine was opened with its name, hence the
        // refresh.
        Item("meal", ItemType.HumanRecover);
        Machine.RefreshTopList();
        int wins = 0;
        for (int draw = 0; draw < 60; draw++)
        {
            // Just enough for one bundle, so every draw is paid anew.
            Save.gold = 20;
            TestGame.Tap(Key.A);
            TestGame.Until(() => Machine.canOperate, 3600);
            bool won = Machine.centerIndex is 7 or 15;
            if (won) wins++;
            Assert.Equal(wins, Save.GetHumanItemsHaveCount("meal"));
        }
        // Two lamps of sixteen let 60 draws win 7.5 times on average. The range is wide so that
        // chance hardly ever fails the test: no win at all comes about once in 3,000 runs.
        Assert.InRange(wins, 1, 25);
    }

    [Fact]
    public void Things_for_tanks_need_a_tank_with_room()
    {
        using var game = TestGame.World();
        Save.gold = 60;
        Open("tool", ItemType.TankTool, 1, "tool");
        Assert.Equal("奖品：无", TextOf(Machine, "Main/AwradText"));
        TestGame.Tap(Key.A);
        Assert.Equal("没有战车，无法购买战车道具！", Tip);
        TestGame.Until(() => Machine.canOperate);
        var tank = Garage.Tank("mine");
        tank.itemMax = 1;
        TestGame.Tap(Key.A);
        // The tool goes to the tank and not into the bag, for 60 - 20 = 40 gold.
        Assert.Equal(("tool", 40), (Assert.Single(tank.items).id, Save.gold));
        TestGame.Until(() => Machine.canOperate, 1800);
        TestGame.Tap(Key.A);
        // The tank is full with one thing. Even if the draw before had won, the prize would have
        // found no room, so the count is 1 wherever the light stopped.
        Assert.Equal((1, 40, "战车货仓已满，无法购买战车道具！"), (tank.items.Count, Save.gold, Tip));
    }

    /// <summary>
    /// A target beyond the lamps goes round: 18 - 16 = 2. An empty text leaves the machine its own
    /// tip, and -1 ends the draw as failed.
    /// </summary>
    [Theory]
    [InlineData(18, "", 2, "抽奖完成")]
    [InlineData(15, "大奖", 15, "大奖")]
    [InlineData(-1, "", -1, "抽奖未能完成")]
    public void Downloaded_code_says_where_the_light_stops(int target, string text, int lamp, string tip)
    {
        using var game = TestGame.World();
        int calls = 0;
        // The machine is still closed here, and this call must not report back: of the two calls
        // only the later one is counted at the end.
        Machine.PlayServerSpin(target, text, () => calls++);
        Open("bread", ItemType.HumanRecover, 1);
        Machine.PlayServerSpin(target, text, () => calls++);
        TestGame.Until(() => Tip == tip, 1800);
        Assert.Equal((lamp, false), (Machine.centerIndex, Machine.canOperate));
        TestGame.Until(() => Machine.canOperate);
        Assert.Equal(1, calls);
    }
}

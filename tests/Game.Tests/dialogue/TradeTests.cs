/*
 * Plays three side quests through Player and key taps and checks quest state, gold and bag after
 * the talks. Each test builds a fresh world with a strong party, goes to the person, fills the bag
 * with Put and compares it through Bag. Bag joins stack sizes with commas in bag order, so a check
 * sees which stack was drawn from and not just the sum. Both helpers work on the global save, so a
 * world has to exist before they are called.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class TradeTests
{
    const string Tentacle = "zhangyuxu", Necklace = "jiuxianglian", LongGun = "ea_0010";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>The entries of the bag with that id.</summary>
    static string Bag(string id) => string.Join(",", Save.items.Where(item => item.id == id).Select(item => item.num));
    /// <summary>
    /// Removes the old stacks first, so the bag then holds exactly these counts in this order.
    /// </summary>
    static void Put(string id, params int[] counts)
    {
        Save.items.RemoveAll(item => item.id == id);
        foreach (int count in counts) Save.items.Add(new(id, count, false, 0, 0));
    }

    [Fact]
    public void The_cook_wants_ten_tentacles_and_then_fries_one_portion_for_three()
    {
        using var game = TestGame.World(StrongParty.Begin);
        SmallMaps.Go("大地图", "大地图-回收工厂");
        Player.TravelTo("回收工厂1F");
        Player.Tell("厨师", "算了");
        Assert.Equal(TaskStat.NotGet, TaskHelper.GetTaskStat(TaskID.支线美味章鱼烧));
        Player.Tell("厨师", "小事一桩");
        // Eighteen in total is not enough: the cook needs ten in one stack, so both stacks stay.
        Put(Tentacle, 9, 9);
        Player.Use("厨师");
        Assert.Equal("9,9", Bag(Tentacle));

        // The second stack alone suffices: 17 - 10 = 7, while the 9 in front stays untouched.
        Put(Tentacle, 9, 17);
        Save.gold = 0;
        Player.Use("厨师");
        Assert.Equal((TaskStat.Finished, "9,7", 400L), (TaskHelper.GetTaskStat(TaskID.支线美味章鱼烧), Bag(Tentacle), (long)Save.gold));

        // Only the first stack is exchanged, three at a time: 7 gives two portions and leaves 1.
        // The portions add up over the rows, so 3 raises them to 3, and 2 is too few although 9
        // lie behind it.
        foreach (var (before, after, portions) in new[] { (new[] { 7, 5 }, "1,5", "2"), ([3], "", "3"), ([2, 9], "2,9", "3") })
        {
            Put(Tentacle, before);
            Player.Tell("厨师", "兑换");
            Assert.Equal((after, portions), (Bag(Tentacle), Bag("hf_zhangyushao")));
        }
        Assert.Equal(400L, (long)Save.gold);
    }

    [Fact]
    public void Twelve_loosened_plots_are_worth_a_reading_glass_whenever_they_were_dug()
    {
        using var game = TestGame.World(StrongParty.Begin);
        Put("chanzi", 99);
        SmallMaps.Go("大地图", "大地图-麦塘");
        for (int plot = 1; plot <= 12; plot++)
        {
            // Five plots are dug before the task is taken and must count later. At plot 12 the
            // talk comes with eleven dug and must still give nothing.
            if (plot == 6) Player.Tell("大叔", "没问题！");
            if (plot == 12) Player.Use("大叔");
            Assert.Equal("", Bag("jingpian_baoshi"));
            var place = GameManager.instance.GetSceneActive()!.Need($"萝卜地{plot:00}").Position;
            Player.WalkTo(place.X, place.Y);
            TestGame.Tap(Key.A, frames: 30);
            Player.GoOn();
        }
        // The second round proves that the reward is not paid again.
        for (int i = 0; i < 2; i++)
        {
            Player.Use("大叔");
            Assert.Equal((TaskStat.Finished, "1"), (TaskHelper.GetTaskStat(TaskID.支线锄禾日当午), Bag("jingpian_baoshi")));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_old_man_gets_the_necklace_when_his_gun_has_arrived(bool arrives)
    {
        using var game = TestGame.World(StrongParty.Begin);
        // Only a server issues guns.
        if (arrives) DataUtil.itemDataDic[LongGun].itemType = ItemType.HumanNormal;
        SmallMaps.Go("大地图", "大地图-苇泊山小屋");
        Player.TravelTo("苇泊山小屋");
        Player.Use("老人");
        Put(Necklace, 2);
        Player.Tell("老人", "不行");
        Assert.Equal(("2", ""), (Bag(Necklace), Bag(LongGun)));
        Player.Tell("老人", "好的");
        // If the gun cannot be given, the whole trade is off and both necklaces stay.
        Assert.Equal(arrives ? ("", "1") : ("2", ""), (Bag(Necklace), Bag(LongGun)));
    }
}

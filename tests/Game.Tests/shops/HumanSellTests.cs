/*
 * Tests the counter where the player sells from the bag: ticking goods, changing between kinds and
 * pages, and handing the trade to a buyer. The panel collects ticks and a total, and Y sends them
 * off. Bag and ticks change only when the buyer accepts, which the tests decide through Buyer. The
 * last test calls NpcSellCommit directly, to check what it lets through to the buyer.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class HumanSellTests
{
    static HumanItemSellPanel Counter => HumanItemSellPanel.instance;

    static ItemInstance Goods(string id, int count, int gold, ItemType type = ItemType.HumanRecover)
    {
        var item = Item(id, type, count: count, gold: gold);
        Save.items.Add(item);
        return item;
    }

    [Fact]
    public void Sold_goods_leave_the_bag_when_the_trade_is_accepted()
    {
        using var game = TestGame.World();
        var buyer = Buyer.Somebody();
        Save.items.Clear();
        Save.gold = 7;
        ItemInstance stack = Goods("potion", 10, 100), single = Goods("bread", 1, 24), kept = Goods("meal", 1, 50);
        Counter.Open(HumanItemSellType.Recover, 0, 0, true);
        // A on a stack asks for the number, which two presses of Up raise from 1 to 3. The single
        // bread is ticked at once.
        TestGame.Taps(Key.A, Key.Up, Key.Up, Key.A, Key.Down, Key.A);
        // Goods bring four tenths of their gold, cut to whole numbers: 3 x 40 for the potions and
        // 9 for the bread (24 x 0.4 = 9.6) make 129.
        Assert.Equal((129, "129G", "9G"), (Counter.totalMoney, TextOf(Counter, "Bottom/Total/Value"), TextOf(Counter, "Bottom/Price/Value")));

        TestGame.Taps(Key.Y, Key.Y, Key.B);
        // Until the buyer answers, nothing has left the bag and B does not close the counter.
        Assert.Equal((true, 10, 3), (Counter.Entity.Shown, stack.num, Save.items.Count));
        Assert.Equal([("potion", 3), ("bread", 1)], buyer.Offered!.Select(line => (line.id, line.num)));
        buyer.Accept!(new() { gold = 129 });
        Assert.Equal("卖出 4 件！\n金币 129 已发到邮箱，去领取吧", MessageOf(Counter));
        TestGame.Until(() => Counter.HasFocus);
        Assert.Equal([stack, kept], Save.items);
        // The stack loses the three sold, 10 - 3 = 7. Save.gold stays at 7 because the money comes
        // by mail.
        Assert.Equal((7, 7, 0), (stack.num, Save.gold, Counter.totalMoney));
    }

    [Fact]
    public void Whoever_leaves_stands_before_the_shops_question_again()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt("砂原道具店", -2.5f, -1.5f));
        Buyer.Somebody();
        Player.Ask("人类用品店", "卖什么！", "回复");
        TestGame.Until(() => Counter.HasFocus);
        TestGame.Tap(Key.B);
        Player.Answer("没事！");
        TestGame.Until(() => Player.IsFree);
    }

    [Fact]
    public void A_refused_trade_can_be_tried_again()
    {
        using var game = TestGame.World();
        var buyer = Buyer.Somebody();
        Save.items.Clear();
        var bread = Goods("bread", 1, 25);
        Counter.Open(HumanItemSellType.Recover, 0, 0, true);
        TestGame.Tap(Key.Y);
        Assert.Equal("没有选中任何东西", MessageOf(Counter));
        TestGame.Until(() => Counter.HasFocus);
        // After the notice A ticks nothing. Only Down brings the cursor back to the goods.
        TestGame.Tap(Key.A);
        Assert.Empty(Counter.selectedList);
        TestGame.Taps(Key.Down, Key.A, Key.Y);
        // A refusal without a reason gets the general message.
        buyer.Refuse!("");
        Assert.Equal("操作失败", MessageOf(Counter));
        TestGame.Until(() => Counter.HasFocus);
        // Goods, tick and total outlast the refusal, so that Y can send the same trade again.
        Assert.Equal((bread, 10, 0), (Assert.Single(Save.items), Counter.totalMoney, Counter.cursorIndex));
    }

    [Fact]
    public void Things_of_an_event_cannot_be_ticked_and_other_kinds_start_anew()
    {
        using var game = TestGame.World();
        Save.items.Clear();
        // Eight goods are one more than a page holds, and the counter opens on the second page.
        for (int i = 0; i < 8; i++) Goods("bread" + i, 1, 25);
        Goods("wb_residue_material", 1, 25, ItemType.HumanNormal);
        Counter.Open(HumanItemSellType.Recover, 0, 1, true);
        // X and B open and close the details, which must cost neither the tick nor the page.
        TestGame.Taps(Key.A, Key.X, Key.B);
        Assert.Equal((1, 1), (Counter.selectedList.Count, Counter.pageIndex));
        // The other kind has one page.
        TestGame.Tap(Key.L);
        // Another kind starts on its first page without ticks, as the old ones belong to goods no
        // longer shown.
        Assert.Equal((HumanItemSellType.Normal, 0, 1, 0), (Counter.openType, Counter.pageIndex, Counter.curPageMaxCount, Counter.selectedList.Count));
        TestGame.Tap(Key.A);
        Assert.Equal(("活动道具不能出售", 0), (MessageOf(Counter), Counter.selectedList.Count));
        TestGame.Tap(Key.L);
        Assert.Equal(HumanItemSellType.Equip, Counter.openType);
    }

    [Fact]
    public void One_thing_of_a_quest_stops_the_whole_trade()
    {
        using var game = TestGame.World();
        var buyer = Buyer.Somebody();
        ItemInstance bread = new("bread", 5, false, 0, 0), sword = new("sword", 1, false, 0, 0) { instanceId = "eq-1", affixStar = 3 };
        List<string> refusals = [];
        // The bread alone could be sold, but the thing of the quest beside it refuses the whole
        // list.
        NpcSellCommit.Submit(Save.items, [new(bread, 2), new(new("ghl_c4", 1, false, 0, 0), 1)], null, refusals.Add);
        // A count of 0, a missing line and a line without an item are all passed over. Nothing is
        // left then, which is answered like a list that is null.
        NpcSellCommit.Submit(Save.items, [new(bread, 0), null, new(null, 1)], null, refusals.Add);
        NpcSellCommit.Submit(Save.items, null, null, refusals.Add);
        Assert.Equal(["任务道具不能出售或分解", "没有选中任何东西", "没有选中任何东西"], refusals);
        Assert.Null(buyer.Offered);
        NpcSellCommit.Submit(Save.items, [new(bread, 2), new(sword, 1)], null, refusals.Add);
        // Star and instanceId go along, so the buyer learns which sword it is and not only its
        // kind.
        Assert.Equal([("bread", 2, 0, ""), ("sword", 1, 3, "eq-1")], buyer.Offered!.Select(line => (line.id, line.num, line.star, line.instanceId)));
    }
}

/*
 * Checks the static functions of `HotfixBridge` that let downloaded code read and change the save.
 * `Begin` opens a world with known contents, the tests call the functions by index, id or JSON,
 * and then compare the answer with the save itself. Records come back as text with a control
 * character between the fields. Bad input has to be answered with false, zero or an empty text and
 * must not throw.
 */
using System.Reflection;
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.hotfix;

/// <summary>What downloaded code reads and changes through the functions that it may call.</summary>
public sealed class BridgeTests
{
    const char Between = '\u0001';
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>
    /// The separator is invisible in a failure message, so records are compared with a bar in its
    /// place.
    /// </summary>
    static string Fields(string record) => record.Replace(Between, '|');
    static bool Logged(string text) => Log.Lines.Any(line => line.Text.Contains(text, StringComparison.Ordinal));

    /// <summary>A bag with one stack of five, and a tank with a name.</summary>
    static TestGame Begin()
    {
        var game = TestGame.World();
        Save.items.Clear();
        Save.warehouseList.Clear();
        Save.tanks.Clear();
        // All three lists were emptied first, so index 0 of the bag is this stack. A test that
        // needs a tank adds its own.
        Save.items.Add(new("repair00", 5, false, 0, 0));
        return game;
    }

    /// <summary>Whatever the code asks, and whether or not there is a game: it gets an answer.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void No_function_fails_and_no_text_is_missing(bool hasGame)
    {
        using var game = hasGame ? TestGame.World(PreviewSave.Begin, errorsExpected: true) : TestGame.Bare();
        // These may answer null, which means that nothing is waiting.
        string[] empty = ["PeekEvent", "PeekUiRequest", "PeekNamePanelInput"];
        // Failures are collected and not thrown at once, so one run names every function that
        // misbehaves.
        List<string> wrong = [];
        foreach (var function in typeof(HotfixBridge).GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly).Where(ScriptHost.IsPlain))
            foreach (var arguments in new object[][] { ["", -1, 0f], ["?", 99, -1f] })
            {
                // Each parameter gets a value by its type, first "", -1 and 0, then "?", 99 and
                // -1; booleans are false both times. The conversion stands outside the `try`, so a
                // new parameter type that cannot hold these numbers stops the test and is not
                // listed.
                object?[] given = [.. function.GetParameters().Select(parameter => parameter.ParameterType == typeof(Jint.Native.JsValue) ? Jint.Native.JsValue.Undefined
                    : parameter.ParameterType == typeof(string) ? arguments[0] : parameter.ParameterType == typeof(bool) ? false
                    : Convert.ChangeType(parameter.ParameterType == typeof(float) ? arguments[2] : arguments[1], parameter.ParameterType))];
                try
                {
                    // Null counts as wrong only where a string is promised; the other return types
                    // may give it.
                    if (function.Invoke(null, given) == null && function.ReturnType == typeof(string) && !empty.Contains(function.Name)) wrong.Add(function.Name);
                }
                catch (TargetInvocationException error) { wrong.Add($"{function.Name}: {error.InnerException}"); }
            }
        Assert.Empty(wrong);
    }

    [Fact]
    public void A_thing_on_its_way_to_the_market_leaves_once_though_an_equal_one_lies_beside_it()
    {
        using var game = Begin();
        Save.items.Add(new("repair00", 5, false, 0, 0));
        string thing = WireJson.Write(Save.items[0]);
        // Both calls carry the same offer name and both report success with an empty text, but
        // only the first takes a stack. Were the match made by contents alone, the repeat would
        // take the equal stack as well.
        Assert.Equal(("", ""), (HotfixBridge.GiveAway(thing, "market_offer_1"), HotfixBridge.GiveAway(thing, "market_offer_1")));
        Assert.Single(Save.items);
    }

    [Fact]
    public void Things_lie_in_the_bag_the_warehouse_and_the_cargo_of_each_tank()
    {
        using var game = Begin();
        Save.tanks.Add(new("tank_jipu", true));
        Save.nameDic[Save.tanks[0].id] = "铁锅";
        Save.tanks[0].items.Add(new("repair00", 2, false, 0, 0));
        // Source 0 is the bag, 1 the warehouse, and tanks follow from 2 in the order of the save.
        // One tank makes three sources, so index 3 is the first without a name.
        Assert.Equal((3, "背包", "仓库", "铁锅 货仓", ""), (HotfixBridge.GetItemSourceCount(), HotfixBridge.GetItemSourceName(0),
            HotfixBridge.GetItemSourceName(1), HotfixBridge.GetItemSourceName(2), HotfixBridge.GetItemSourceName(3)));
        Assert.StartsWith("repair00|2|", Fields(HotfixBridge.GetItemInfoAt(2, 0)));
        Assert.Equal(("", 0), (HotfixBridge.GetItemInfoAt(-1, 0), HotfixBridge.CountItemsAt(3)));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(2, 3)]
    [InlineData(99, 0)]
    public void At_least_one_is_taken_and_at_most_all(int number, int left)
    {
        // The number is held between one and the size of the stack: of five, a request for 0 takes
        // 1 and leaves 4, 2 leaves 3, and 99 leaves none.
        using var game = Begin();
        Assert.True(HotfixBridge.RemoveItemAt(0, 0, number));
        Assert.Equal(left, Save.items.Sum(item => item.num));
    }

    [Fact]
    public void A_thing_is_changed_where_it_lies_and_stays_what_it_is()
    {
        using var game = Begin();
        var item = Save.items[0];
        // This level is not named in the JSON below, so it shows that a partial text changes only
        // the fields it names.
        item.devourLevel = 2;
        Assert.True(HotfixBridge.SetItemJsonAt(0, 0, """{"id":"repair00","affixStar":3}"""));
        Assert.Equal((3, 5, 2), (item.affixStar, item.num, item.devourLevel));
        // A text with another id is refused as a whole, so its `num` of 9 must not arrive either.
        // The refusal is logged with both ids.
        Assert.False(HotfixBridge.SetItemJsonAt(0, 0, """{"id":"te_0001","num":9}"""));
        Assert.False(HotfixBridge.SetItemJsonAt(0, 0, "{"));
        Assert.Equal(("repair00", 5), (item.id, item.num));
        Assert.True(Logged("原文 id=te_0001，目标 id=repair00"));
    }

    /// <summary>Equipment would have no id without the server, unless it carries one.</summary>
    [Theory]
    [InlineData("repair00", "", 1, 0)]
    [InlineData("ea_0002", "", 0, 0)]
    [InlineData("ea_0002", "w1", 1, 0)]
    [InlineData("te_0001", "e1", 0, 1)]
    public void Gifts_go_where_they_belong(string id, string instanceId, int toBag, int toWarehouse)
    {
        using var game = Begin();
        Save.items.Clear();
        string gift = WireJson.Write(new ItemInstance(id, 1, false, 0, 0) { instanceId = instanceId });
        // The answer is true only if the gift landed somewhere; equipment without an instance id
        // is refused and both lists stay empty.
        Assert.Equal(toBag + toWarehouse > 0, HotfixBridge.GrantItemInstanceJson(gift));
        // The "w1" row sends the same gift again, and the bag must still hold one, because an
        // instance id is taken only once. The other rows send an empty text, which must add
        // nothing.
        HotfixBridge.GrantItemInstanceJson(instanceId == "" || toWarehouse > 0 ? "" : gift);
        Assert.Equal((toBag, toWarehouse), (Save.items.Count, Save.warehouseList.Count));
    }

    [Theory]
    [InlineData("""{"id":"ta_0001","itemType":14,"affixId":"affix_xiangong","affixStar":2}""", "弹仓：0/", "★2", "词缀：")]
    [InlineData("""{"id":"te_0001","itemType":18,"engineLevel":2}""", "承载：", ".00t", "改造等级：+2")]
    [InlineData("""{"id":"repair00","itemType":3,"num":0}""", "持有数量：1", "战斗可用：否", "售价参考：")]
    [InlineData("""{"id":"nothing"}""", "（物品数据缺失：nothing）", "", "")]
    public void A_thing_is_described_by_its_kind(string item, string first, string second, string third)
    {
        using var game = Begin();
        string text = HotfixBridge.GetItemDetailText(item);
        // An empty expected text is contained in any string, so rows with fewer than three marks
        // pass "" for the rest. A stack with `num` 0 is described as holding 1.
        Assert.True(text.Contains(first) && text.Contains(second) && text.Contains(third), text);
    }

    [Fact]
    public void Parts_are_numbered_through_the_players_own_tanks()
    {
        using var game = Begin();
        TankStat own = new("tank_wenshi", false), hired = new("tank_jipu", false) { isRent = true };
        // The hired tank comes first on purpose. Tank indexes count it, so the player's own tank
        // is number 1, while part indexes skip it and part 0 already belongs to the own tank.
        Save.tanks.AddRange([hired, own]);
        int parts = own.Parts.Count();
        // Parts count from 0, so the count itself is the first index past the end and gives an
        // empty text.
        Assert.Equal((parts, "", "1"), (HotfixBridge.CountTankParts(), HotfixBridge.GetTankPartInfoAt(parts), HotfixBridge.GetTankInfoText(0).Split(Between)[7]));
        Assert.EndsWith("|hole1|主炮|OK", Fields(HotfixBridge.GetTankPartInfoAt(0)));
        Assert.EndsWith("|OK|1|dipan|-1|-1|-1|0|", Fields(HotfixBridge.GetTankPartText(own.id, "")));

        // Tank and engine are both broken. The repair with an empty part name mends the tank
        // itself and leaves the engine, so `RepairTankAll` still finds work; called again, it
        // finds none and returns false.
        own.engine[0]!.tankSituation = own.tankSituation = TankEquipSituation.Broken;
        Assert.True(HotfixBridge.RepairTankPart(own.id, ""));
        Assert.Equal("1", HotfixBridge.GetTankInfoText(1).Split(Between)[15]);
        Assert.True(HotfixBridge.RepairTankAll(own.id));
        Assert.False(own.IsNeedRepair() || HotfixBridge.RepairTankAll(own.id));
    }

    [Fact]
    public void Cargo_is_moved_whole_and_a_full_tank_takes_no_more()
    {
        using var game = Begin();
        var tank = new TankStat("tank_jipu", false) { itemMax = 1 };
        Save.tanks.Add(tank);
        Save.items.Add(new("repair00", 1, false, 0, 0));
        Assert.True(HotfixBridge.MoveItemToTankCargo(false, 0, tank.id));
        // The stack of five has left the bag, so index 0 is now the single one. The cargo limit of
        // 1 counts stacks and not pieces, which is why five fitted and this one does not.
        Assert.False(HotfixBridge.MoveItemToTankCargo(false, 0, tank.id));
        Assert.StartsWith("repair00|5|", Fields(HotfixBridge.GetTankCargoText(tank.id)));
        Assert.True(HotfixBridge.MoveTankCargoToBag(tank.id, 0));
        Assert.Equal((6, 0), (HotfixBridge.GetItemCount("repair00"), tank.items.Count));
    }
}

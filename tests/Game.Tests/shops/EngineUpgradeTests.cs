/*
 * Tests the engine workshop: first the price alone, for pairs of model and level, then a whole
 * visit by key from the list of engines to the paid change. Engine sets up a chain of three
 * models, in which each names the next, and the workshop offers the engine's own model followed by
 * the rest of the chain.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class EngineUpgradeTests
{
    static UpgradeEnginePanel Workshop => UpgradeEnginePanel.instance;
    static string Talk => TalkOf(Workshop);

    /// <summary>An engine, 1000 G, that can become a better one, and that a cheap one.</summary>
    static ItemInstance Engine(int level = 0)
    {
        Model("cheap", 600, 5, "");
        Model("better", 1401, 3, "cheap");
        var engine = Model("engine", 1000, 2, "better");
        engine.engineLevel = level;
        return engine;
    }

    /// <summary>
    /// The defence is a tenth of the gold, so the three models have 100, 140 and 60 at level 0.
    /// </summary>
    static ItemInstance Model(string id, int gold, int levels, string next)
    {
        var engine = Item(id, ItemType.TankEngine, gold: gold);
        var data = DataUtil.itemDataDic[id];
        (data.def, data.weight, data.upgradeEngineMax, data.upgradeEngineId) = (gold / 10, 1, levels, next);
        return engine;
    }

    /// <summary>
    /// What counts is the distance between the levels, so going from 2 to 0 costs the same 242 as
    /// going up. The rate gives 217.8 and 193.6, rounded to 218 and 194. A much cheaper model makes
    /// the price negative.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 0, 1f, 242)]
    [InlineData(0, 2, 0, 0.9f, 218)]
    [InlineData(0, 2, 0, 0.8f, 194)]
    [InlineData(2, 0, 0, 1f, 242)]
    [InlineData(1, 1, 0, 1f, 0)]
    [InlineData(0, 0, 1, 1f, 601)]
    [InlineData(0, 1, 2, 1f, -490)]
    public void Model_and_level_make_the_price(int level, int chosen, int model, float rate, int price)
    {
        using var game = TestGame.World();
        Workshop.Open(Engine(level), 0);
        // Open makes the upgradeItem, so level and rate can only be set after it.
        Workshop.upgradeItem.engineLevel = chosen;
        Workshop.consumeRate = rate;
        Assert.Equal(price, Workshop.GetUpgradeMoney(Workshop.upgradeList[model]));
    }

    [Fact]
    public void An_engine_becomes_what_was_shown_and_paid()
    {
        using var game = TestGame.World();
        var engine = Engine();
        Hero.tankId = "tank";
        Save.tanks.Add(new() { id = "tank", engine = [engine, null] });
        // The engine of a rented tank must not be offered, even while that tank is towed along.
        Save.tanks.Add(new() { id = "rented", isRent = true, engine = [Model("theirs", 1, 1, ""), null] });
        Save.qianyinTankId = "rented";
        // Enough for the better model at level 1 (711), too little for level 2 (843).
        Save.gold = 800;
        TankEquipListPanel.instance.Open(TankEquipListPanelOpenType.Engine, 0, 0);
        Assert.Same(engine, Assert.Single(TankEquipListPanel.instance.lsit).item);
        TestGame.Tap(Key.A);

        TestGame.Tap(Key.A);
        Assert.Equal(("要准备改什么？", true), (Talk, Workshop.HasFocus));
        // Four presses, but the engine's limit is level 2. Each level adds 5 in a hundred: 100
        // becomes 110.
        for (int i = 0; i < 4; i++) TestGame.Tap(Key.Right);
        Assert.Equal((2, "110"), (Workshop.upgradeItem.engineLevel, TextOf(Workshop, "Center/Defence/Value2")));
        TestGame.Tap(Key.Down);
        // The level stays at 2 when the model changes: 601 for the model and 242 for two levels
        // make 843, and 140 of defence become 154.
        Assert.Equal(("843G", "154"), (TextOf(Workshop, "Center/Fee/Value"), TextOf(Workshop, "Center/Defence/Value2")));
        TestGame.Tap(Key.A);
        Assert.Equal(("钱不够...", 800), (Talk, Save.gold));
        // One level less brings the price down to 601 + 110 = 711.
        TestGame.Taps(Key.Left, Key.A);
        // The answer from before must not speak into the question.
        Host.Frames(70);
        Assert.Equal(("：确定要改造吗？", false, "engine"), (Talk, Workshop.HasFocus, engine.id));
        TestGame.Tap(Key.A);
        // The engine is changed in place: the same instance in the tank now has the id of the
        // better model.
        Assert.Equal((800 - 711, "better", 1, "：改造成功\n还要改造吗？"), (Save.gold, engine.id, engine.engineLevel, Talk));
        // The list is made anew from the new model, so the old one is no longer in it.
        Assert.Equal(["better", "cheap"], Workshop.upgradeList.Select(model => model.id));

        TestGame.Tap(Key.B);
        Assert.True(TankEquipListPanel.instance.HasFocus);
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (TankEquipListPanel.instance.Entity.Shown, GameManager.instance.isPause));
    }
}

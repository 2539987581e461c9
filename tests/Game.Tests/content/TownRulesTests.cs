/*
 * Checks rules that depend on the map or the tank: shop prices, the electric shield and the drops
 * of one enemy. Prices follow GameManager.activeGameSceneId and drops follow
 * BattleParam.UpdatePos, so each test sets that state before it asks. The shield test instead
 * takes one shield through its states, and its steps build on each other.
 */
namespace Vantor.Tests.content;

/// <summary>What single towns sell, charge and drop differently.</summary>
public class TownRulesTests
{
    [Fact]
    public void Two_shops_have_prices_of_their_own()
    {
        using var game = TestGame.World();
        ItemData Engine(string id) => DataUtil.itemDataDic[id];
        // The first map keeps both prices it is given, 7200 and 900; each of the others changes
        // just one of them.
        foreach (var (map, cannon, upgrade) in ((string, int, int)[])[("砂原", 7200, 900), ("无歌村战车工具武器店", 6000, 900), ("Dovrin镇战车改造店", 7200, 670)])
        {
            GameManager.instance.activeGameSceneId = map;
            Assert.Equal((cannon, upgrade), (DocumentShopRules.BuyPrice("ta_shop_125", 7200), DocumentShopRules.EngineUpgradePrice(Engine("te_0032"), Engine("te_0031"), 900)));
        }
        // The last shop of the loop is still active here. A difference of -300 is charged as 300,
        // while 200 stays as it is.
        Assert.Equal((300, 200), (DocumentShopRules.EngineUpgradePrice(Engine("te_0051"), Engine("te_0050"), -300), DocumentShopRules.EngineUpgradePrice(Engine("te_0051"), Engine("te_0050"), 200)));
    }

    [Fact]
    public void The_shield_stops_electricity_while_it_is_on_and_whole()
    {
        using var game = TestGame.Rich();
        var (tank, other) = (SaveManager.GetSavePlayer()!.tanks[0], SaveManager.GetSavePlayer()!.tanks[1]);
        var shield = new ItemInstance("tt_shop_shield", 1, false, 0, 0);
        // A shield can be switched on only by the tank that carries it: first nobody does, then
        // tank has it and other is still refused.
        Assert.False(OriginalTankShield.Toggle(tank, shield));
        tank.items.Add(shield);
        Assert.False(OriginalTankShield.Toggle(other, shield));
        // Carrying it is not enough; until it is switched on it stops nothing.
        Assert.False(OriginalTankShield.Protects(tank, DamageType.Electricity));
        Assert.True(OriginalTankShield.Toggle(tank, shield));
        Assert.Equal((true, false, false), (OriginalTankShield.Protects(tank, DamageType.Electricity), OriginalTankShield.Protects(tank, DamageType.Fire), OriginalTankShield.Protects(other, DamageType.Electricity)));
        shield.tankSituation = TankEquipSituation.Broken;
        Assert.False(OriginalTankShield.Protects(tank, DamageType.Electricity) || OriginalTankShield.Toggle(tank, shield));
    }

    [Fact]
    public void The_raging_hippo_drops_two_pieces_and_only_at_home()
    {
        using var game = TestGame.World();
        var hippo = DataUtil.enemyConfigDic["Enemy_REGION_HIPPO_RAGE"];
        // The position is the same in both halves, so the map alone decides whether anything
        // drops.
        BattleParam.UpdatePos("砂原", 100, 200);
        for (int i = 0; i < 100; i++) DovrinEquipmentDrops.AddDrop(hippo, false, 0);
        Assert.Empty(BattleParam.getItems);

        BattleParam.UpdatePos("大地图", 100, 200);
        // At 15 in 100 about 150 are expected, with a spread of about 11, so limits of 100 and 200
        // leave ample room for chance.
        for (int i = 0; i < 1000; i++) DovrinEquipmentDrops.AddDrop(hippo, false, 0);
        int shields = BattleParam.getItems["tt_shop_shield"].num;
        Assert.InRange(shields, 100, 200);                                                 // 15 in 100
        // As many other pieces as shields: a lucky draw gives one of each.
        Assert.Equal(shields, BattleParam.getItems.Where(drop => drop.Key != "tt_shop_shield").Sum(drop => drop.Value.num));
        Assert.True(DovrinEquipmentDrops.IsExclusiveItem("eb_0006") && !DovrinEquipmentDrops.IsExclusiveItem("eb_0001"));
    }
}

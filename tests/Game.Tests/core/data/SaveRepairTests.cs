/*
 * Checks the repairs made to a save: ItemInstanceIdNormalizer fills up short arrays and removes
 * doubled equipment, and TankDataFix puts a map's tank into the save when the map is entered. The
 * first two tests build a broken save, call Apply once and look at the same objects afterwards,
 * since the repair works in place. The warnings in the log are compared as well, because they show
 * which repairs were reported.
 */
namespace Vantor.Tests.core;

public class SaveRepairTests
{
    /// <summary>
    /// Registers the item type in DataUtil before the instance is made, as the repair looks at
    /// tables and instances. The dropToken is set so that a test can see whether it was cleared.
    /// </summary>
    static ItemInstance Sword(string instanceId = "")
    {
        DataUtil.itemDataDic.Define("sword", data => data.itemType = ItemType.HumanWeapon);
        return new() { id = "sword", itemType = ItemType.HumanWeapon, instanceId = instanceId, dropToken = "drop" };
    }
    static string[] Warnings => [.. Log.Lines.Where(line => line.Level == LogLevel.Warning).Select(line => line.Text)];

    [Fact]
    public void Short_arrays_get_their_slots_back()
    {
        using var game = TestGame.Bare();
        var sword = Sword();
        ActorStat hero = new() { equiped = [null, null, null, null, null, null, sword] }, other = new() { equiped = new ItemInstance?[10] };
        var tank = new TankStat { holeTypes = [TankWeaponType.Main, TankWeaponType.Main, TankWeaponType.Main], engine = null! };
        ItemInstanceIdNormalizer.Apply(new() { actors = [hero, other], tanks = [tank], items = null!, warehouseList = null! });
        // Slots are added at the end, so the sword stays at index 6. An array of 10 is longer than
        // needed and is neither cut nor reported.
        Assert.Equal((9, sword, 10), (hero.equiped.Length, hero.equiped[6], other.equiped.Length));
        // The missing engine array is made with 2 slots without a warning, and item lists that are
        // null are tolerated.
        Assert.Equal((5, TankWeaponType.None, 2), (tank.holeTypes.Length, tank.holeTypes[4], tank.engine.Length));
        Assert.Equal(["[槽位修复] 角色装备槽 长度 7 → 9：疑似定长数组被截短（服务端剥离），已补齐空槽、不挪动已有装备", "[槽位修复] 战车孔位类型 长度 3 → 5：多出的槽位按 None 补齐"], Warnings);
    }

    [Fact]
    public void A_piece_of_equipment_lies_in_one_place()
    {
        using var game = TestGame.Bare();
        DataUtil.itemDataDic.Define("gun", data => (data.itemType, data.ammoNum) = (ItemType.TankMain, 12));
        ItemInstance worn = Sword("1"), inBag = Sword("2"), twin = Sword("2"), shells = new() { itemType = ItemType.TankAmmo, ammoNum = 0 }, gun = new() { id = "gun", itemType = ItemType.TankMain };
        var hero = new ActorStat();
        // One object in several places is a different case from twin, which is another object with
        // the same instanceId as inBag.
        hero.equiped[0] = hero.equiped[1] = worn;
        var tank = new TankStat { items = [gun], ammos = [shells, shells] };
        var save = new SavePlayer { actors = [hero], tanks = [tank], items = [worn, inBag, worn], warehouseList = [twin, gun] };
        ItemInstanceIdNormalizer.Apply(save);
        Assert.Equal((worn, null), (hero.equiped[0], hero.equiped[1]));
        // What is worn wins over the bag, and the first slot over the second. The gun stays in the
        // warehouse and leaves the tank's items, while ammunition may be listed twice.
        Assert.Equal([inBag], save.items);
        Assert.Equal([twin, gun], save.warehouseList);
        Assert.Equal((0, 2, 12), (tank.items.Count, tank.ammos.Count, gun.ammoNum));
        // The first holder keeps its id. The twin is not thrown away but loses its instanceId and
        // dropToken.
        Assert.Equal(("2", "", ""), (inBag.instanceId, twin.instanceId, twin.dropToken));
        Assert.Contains("发现 1 件重复", Warnings.Single());
    }

    [Fact]
    public void A_map_brings_its_tank_and_keeps_it_until_it_has_a_name()
    {
        using var game = TestGame.World();
        DataUtil.tankConfigDic.Define("jeep").holes[0] = "ta_0001";
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        string chassis = "jeep";
        // Reads chassis anew at each call, so changing that variable below changes the tank the
        // next map brings.
        void EnterMap()
        {
            var spot = new Entity("spot");
            var fix = spot.Add<TankDataFix>();
            (fix.tankId, fix.tankIndex) = (chassis, 1);
            Scenes.Enter(spot);
            Host.Step();
        }
        EnterMap();
        var tank = save.tanks.Single();
        Assert.Equal(("jeep", "回收工厂2F", 12.5f), (tank.id, tank.locId, tank.locX));
        tank.locId = "elsewhere";
        EnterMap();
        // Without a name the tank is put back to its place on the map; once it has one, as below,
        // it stays where it was left. No second tank is added in either case.
        Assert.Equal("回收工厂2F", tank.locId);
        (tank.locId, save.nameDic["jeep"]) = ("elsewhere", "小红");
        EnterMap();
        Assert.Equal("elsewhere", save.tanks.Single().locId);

        save.tanks.Clear();
        chassis = "tank_smzz";                                                  // with parts that need ids
        SaveManager.OnlineMode = true;                                          // the save belongs to nobody who is logged in
        EnterMap();
        Assert.False(AsidePanel.instance.Entity.Shown);
        // Now the owner matches the account, so ids may be asked for. When none come, the player
        // is told and no tank without ids enters the save.
        SaveManager.OnlineAccountId = SaveManager.SaveOwnerAccountId = 7;
        EnterMap();                                                             // the server issues nothing
        Assert.True(AsidePanel.instance.Entity.Shown);
        Assert.Empty(save.tanks);
    }
}

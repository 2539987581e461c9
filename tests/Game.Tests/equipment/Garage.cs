namespace Vantor.Tests.equipment;

/// <summary>A tank of the party, with small parts of its own.</summary>
static class Garage
{
    /// <summary>Driven by the next member on foot. Its holes: main gun, second gun, none, special weapon, none.</summary>
    public static TankStat Tank(string id, TankCEType slots = TankCEType.CEE)
    {
        var config = new Entity(id).Add<TankConfig>();
        (config.id, config.tankCEType, config.weight, config.def, config.initItemMax) = (id, slots, 2, 100, 6);
        config.tankWeaponTypes = [TankWeaponType.Main, TankWeaponType.Second, TankWeaponType.None, TankWeaponType.Special, TankWeaponType.None];
        DataUtil.tankConfigDic[id] = config;
        var tank = new TankStat(id, idRandom: false);
        Wardrobe.Save.tanks.Add(tank);
        Wardrobe.Save.nameDic[id] = id;
        if (Wardrobe.Save.actors.Find(member => string.IsNullOrEmpty(member.tankId)) is { } driver) driver.tankId = id;
        else Wardrobe.Save.qianyinTankId = id;
        return tank;
    }

    public static void OpenMenu()
    {
        MenuPanel.instance.Open((0, 0));
    }
}

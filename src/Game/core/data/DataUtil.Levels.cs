namespace Vantor;

/// <summary>Tables that are part of the program: experience by level, teleport destinations, places of the first tanks.</summary>
public static partial class DataUtil
{
    /// <summary>Total experience at which a member of level 1, 2, ... reaches the next level.</summary>
    static readonly int[] ExpMax =
    [
        10, 50, 150, 350, 800, 1600, 2800, 4500, 6800, 10000,
        14200, 19400, 25600, 32800, 41000, 50200, 60400, 71600, 83800, 97000,
        111700, 127900, 145600, 164800, 185500, 207700, 231400, 256600, 283300, 311500,
        341700, 373900, 408100, 444300, 482500, 522700, 564900, 609100, 655300, 703500,
        754200, 807400, 863100, 921300, 982000, 1045200, 1110900, 1179100, 1249800, 1323000,
        1399500, 1479300, 1562400, 1648800, 1738500, 1831500, 1927800, 2027400, 2130300, 2236500,
        2346800, 2461200, 2579700, 2702300, 2829000, 2959800, 3094700, 3233700, 3376800, 3524000,
        3676300, 3833700, 3996200, 4163800, 4336500, 4514300, 4697200, 4885200, 5078300, 5276500,
        5480800, 5691200, 5907700, 6130300, 6359000, 6593800, 6834700, 7081700, 7334800, 7594000,
        7861300, 8136700, 8420200, 8711800, 9011500, 9319300, 9635200,
    ];

    /// <summary>Total experience at which a member of this level reaches the next one.</summary>
    public static int GetExpMax(int level)
    {
        const int beyondTable = 9999999;
        if (level < 1) return beyondTable;
        return level <= ExpMax.Length ? ExpMax[level - 1] : beyondTable + (level - ExpMax.Length - 1) * 600000;
    }

    /// <summary>How much stronger enemies are after so many play-throughs (周目): twice for each.</summary>
    public static int GetZhoumuPower(int zhoumuNum) => 1 << Math.Min(zhoumuNum, 30);

    public static void InitTeleportData()
    {
        teleportDic.Add("shayuan", ("大地图", "大地图-砂原"));
        teleportDic.Add("lierenxiehui", ("大地图", "大地图-猎人协会"));
        teleportDic.Add("maitang", ("大地图", "大地图-麦塘2"));
        teleportDic.Add("weipo", ("大地图", "大地图-苇泊"));
        teleportDic.Add("HuishouFactory", ("大地图", "大地图-回收工厂"));
        teleportDic.Add("yandu", ("大地图", "大地图-岩渡传真"));
        teleportDic.Add("wuling", ("大地图", "大地图-乌岭"));
        teleportDic.Add("shuangye", ("大地图", "大地图-霜野"));
        teleportDic.Add("dovrin", ("大地图", "dovrin-world-return"));

        teleportDic2.Add("shayuan", ("砂原传送", "传送点"));
        teleportDic2.Add("maitang", ("麦塘传送", "传送点"));
        teleportDic2.Add("weipo", ("苇泊传送", "传送点"));
        teleportDic2.Add("yandu", ("岩渡CB1", "传送点"));
        teleportDic2.Add("wuling", ("乌岭传送", "传送点"));
        teleportDic2.Add("shuangye", ("霜野大楼3F", "传送点"));
        teleportDic2.Add("dovrin", ("Dovrin镇时空隧道", "time-arrival"));
    }

    /// <summary>Parks one of the three tanks of a new game at its place; any other number changes nothing.</summary>
    public static void InitTankData(int index, TankStat tankStat)
    {
        switch (index)
        {
            case 0: Park("砂原南火山B2", -5.5f, -6.5f, "Down"); break;
            case 1: Park("回收工厂2F", 12.5f, 21.5f, "Down"); break;
            case 2: Park("旧军医院B1", 9.5f, -2.5f, "Right"); break;
        }

        void Park(string locId, float x, float y, string facing) =>
            (tankStat.locId, tankStat.locX, tankStat.locY, tankStat.directionRecord) = (locId, x, y, facing);
    }
}

using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>The first hour, stretch by stretch, as a beginner plays it who buys nothing but a slingshot: from the title to the road behind the pass, by keys alone.</summary>
public static class FirstHour
{
    public const string FirstTank = "tank_wenshi", FirstBoss = "Wanted_0001";

    /// <summary>Pages of the bag.</summary>
    const int OrdinaryThings = 0, Food = 1;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];
    static bool HasFood => Save.items.Exists(item => DataUtil.itemDataDic[item.id].itemType == ItemType.HumanRecover);

    /// <summary>The title, a name, and the father's few words.</summary>
    public static void WakeUp()
    {
        TestGame.Tap(Key.A, frames: 10 * Player.ReadingTime);
        TestGame.Tap(Key.Y);
        TestGame.Until(() => GameManager.GetInstance()?.Leader != null);
        Player.UseFromBag(OrdinaryThings);
        Player.Use("姐姐");
        Player.Use("chest01");
        Player.Use("chest02");
    }

    /// <summary>Everybody has a word for the hero, and one of them an errand.</summary>
    public static void SeeTheTown()
    {
        Player.TravelTo("砂原");
        foreach (string neighbour in (string[])["Shayuan_npc04", "Shayuan_npc17", "Shayuan_npc02", "Shayuan_npc01", "Shayuan_npc03", "Shayuan_npc12"]) Player.Use(neighbour);
        Player.TravelTo("砂原道具店");
        BuySlingshot();
        foreach (string house in (string[])["砂原战车店", "砂原猎人事务所", "砂原镇长家"]) Player.TravelTo(house);
        Player.TravelTo("砂原酒吧");
        Player.Use("Shayuan_npc14");
    }

    /// <summary>For the gold that lay under the bed. Without a server nobody sells any.</summary>
    static void BuySlingshot()
    {
        if (!SaveManager.OnlineMode) return;
        Player.Ask("人类用品店", "买什么！");
        TestGame.Until(() => HumanShopBuyPanel.instance.HasFocus);
        Player.Answer(Save.nameDic[ActorStat.HeroId]);
        TestGame.Until(() => Hero.equiped[0] != null);
        while (!Player.IsFree) TestGame.Tap(Key.B, frames: 10);
    }

    /// <summary>What lies below the northern cliff, and what the mayor says to it.</summary>
    public static void FindTheDevice()
    {
        GoAndUse("大地图", "蓝匣子");
        GoAndUse("砂原镇长家", "镇长巴斯");
    }

    /// <summary>Fights before the gate of the town. Gives the number of defeats.</summary>
    public static int LearnToFight()
    {
        int defeats = 0;
        // What rolls about before the town has shoes on, and a pipe that is better than any slingshot.
        do GoAndUse("大地图", "Enemy_0151"); while (Save.GetEventStat("Enemy_0151") == 0);
        foreach (int key in (int[])[Key.X, Key.Down, Key.A, Key.A, Key.A, Key.Down, Key.A]) TestGame.Tap(key, frames: 10);
        while (!Player.IsFree) TestGame.Tap(Key.B, frames: 10);
        for (int hunt = 0; hunt < 10; hunt++)
        {
            SleepAtHome();
            Player.TravelTo("大地图");
            Player.Hunt(1);
            if (Player.Map == "砂原文博") defeats++;
        }
        return defeats;
    }

    /// <summary>Whoever never sleeps wakes up at the doctor's.</summary>
    public static void Fall()
    {
        Player.TravelTo("大地图");
        while (Player.Map == "大地图") Player.Hunt(1);
    }

    /// <summary>The watchman says so, and the doctor says it again. His sister takes nothing for the bed.</summary>
    static void SleepAtHome()
    {
        if (Hero.hp > Hero.GetHpMax() / 2) return;
        Player.TravelTo("主角家");
        Player.Use("姐姐");
    }

    /// <summary>Down in the volcano, behind a dog of war.</summary>
    public static void FindTheTank()
    {
        for (int tries = 0; Save.GetEventStat("battleWinRedDog") == 0; tries++)
        {
            Assert.InRange(tries, 0, 12);
            SleepAtHome();
            Player.TravelTo("大地图");
            Player.Hunt(3);
            Player.TravelTo("砂原南火山1F");
            if (tries == 0) Player.Use("Volcano_npc01");
            Player.TravelTo("砂原南火山B1");
            if (GameManager.instance.GetSceneActive()!.Find("铁栅1")?.Shown == true) Player.Use("闸门终端");
            Player.Use("电梯门", Key.Down, Key.A);
            if (Player.Map != "砂原南火山B2") continue;
            while (Hero.hp < Hero.GetHpMax() * 2 / 3 && HasFood) Player.UseFromBag(Food);
            Player.Use("战狗");
        }
        Player.WalkTo(-5.5f, -6.5f);
        TestGame.Tap(Key.A, frames: 30);
        Player.Board();
        Assert.Equal(FirstTank, Hero.tankId);
    }

    /// <summary>The old hunter in the wood misses a pendant, and leaves a dog.</summary>
    public static void MakeAFriend()
    {
        GoAndUse("林间小屋", "老猎人");
        GoAndUse("白帆港C", "吊坠");
        GoAndUse("林间小屋", "坐着的老猎人");
        GoAndUse("林间小屋", "maindog1");
    }

    public static void BeatTheBoss()
    {
        for (int tries = 0; Save.GetEventStat(FirstBoss) == 0; tries++)
        {
            Assert.InRange(tries, 0, 40);
            Rest();
            Player.TravelTo("大地图");
            if (Hero.level < 6)
            {
                Player.WalkTo(33.5f, -22.5f);
                if (Player.Map == "大地图") Player.Hunt(6);
                continue;
            }
            Player.Use("沙怪");
        }
    }

    /// <summary>With a tank the guard lets one through.</summary>
    public static void PassTheGate()
    {
        Rest();
        GoAndUse("大地图", "守卫");
        do { Player.TravelTo("大地图"); Player.WalkTo(68.5f, -10.5f); }
        while (Player.Map != "大地图");
    }

    /// <summary>Whoever is beaten on the way begins again where he wakes up.</summary>
    static void GoAndUse(string map, string name)
    {
        do { Player.TravelTo(map); Player.Use(name); }
        while (Player.Map != map);
    }

    /// <summary>The doctor for the fallen, a night at the inn; then the tank is fetched, repaired and filled up.</summary>
    static void Rest()
    {
        if (Save.actors.Exists(member => member.hp <= 0))
        {
            Player.TravelTo("砂原文博");
            Player.Use("Wenbo");
        }
        Player.TravelTo("砂原旅馆");
        Player.Use("InnBoss");
        while (string.IsNullOrEmpty(Hero.tankId))
        {
            var tank = Save.GetTankStatById(FirstTank)!;
            Player.TravelTo(tank.locId!);
            Player.WalkTo(tank.locX, tank.locY);
            if (Player.Map == tank.locId) Player.Board();
        }
        Player.TravelTo("砂原车库");
        Player.Use("爸爸");
        Player.Use("全满服务");
    }
}

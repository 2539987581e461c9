using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class FirstHourTests
{
    const string FirstTank = "tank_wenshi", FirstBoss = "Wanted_0001";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];

    /// <summary>From the title to the first boss by keys alone, as a beginner would play it who buys nothing: with many a fight, a few defeats and a tank.</summary>
    [Fact]
    public void The_first_hour_can_be_played()
    {
        using var game = TestGame.Title();
        TestGame.Tap(Key.A, frames: 5);
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.Y);
        TestGame.Until(() => GameManager.GetInstance()?.Leader != null);
        Player.Use("姐姐");
        Player.Use("chest01");
        Assert.Contains(Save.items, item => item.id == "hf_0001");
        foreach (string house in (string[])["砂原道具店", "砂原战车店", "砂原猎人事务所", "砂原酒吧", "砂原镇长家"]) Player.TravelTo(house);

        int defeats = 0;
        for (int hunt = 0; hunt < 10; hunt++)
        {
            Player.TravelTo("大地图");
            Player.Hunt(1);
            if (Player.Map == "砂原文博") defeats++;
        }
        Assert.InRange(Hero.level, 2, 5);
        Assert.InRange(defeats, 0, 3);

        FindTheTank();
        MakeAFriend();
        Assert.Equal(["main1", "maindog1"], Save.actors.Select(member => member.id));
        BeatTheBoss();
        PlayOnTomorrow();
    }

    /// <summary>Down in the volcano, behind a dog of war.</summary>
    static void FindTheTank()
    {
        for (int tries = 0; Save.GetEventStat("battleWinRedDog") == 0; tries++)
        {
            Assert.InRange(tries, 0, 12);
            Player.TravelTo("大地图");
            Player.Hunt(3);
            Player.TravelTo("砂原南火山B1");
            if (GameManager.instance.GetSceneActive()!.Find("铁栅1")?.Shown == true) Player.Use("闸门终端");
            Player.Use("电梯门", Key.Down, Key.A);
            if (Player.Map == "砂原南火山B2") Player.Use("战狗");
        }
        Player.WalkTo(-5.5f, -6.5f);
        TestGame.Tap(Key.A, frames: 30);
        Player.Board();
        Assert.Equal(FirstTank, Hero.tankId);
    }

    /// <summary>The old hunter in the wood misses a pendant, and leaves a dog.</summary>
    static void MakeAFriend()
    {
        GoAndUse("林间小屋", "老猎人");
        GoAndUse("白帆港C", "吊坠");
        GoAndUse("林间小屋", "坐着的老猎人");
        GoAndUse("林间小屋", "maindog1");

        // Whoever is beaten on the way begins again where he wakes up.
        static void GoAndUse(string map, string name)
        {
            do { Player.TravelTo(map); Player.Use(name); }
            while (Player.Map != map);
        }
    }

    static void BeatTheBoss()
    {
        for (int tries = 0; Save.GetEventStat(FirstBoss) == 0; tries++)
        {
            Assert.InRange(tries, 0, 40);
            Rest();
            Player.TravelTo("大地图");
            if (Hero.level < 8)
            {
                Player.WalkTo(33.5f, -22.5f);
                if (Player.Map == "大地图") Player.Hunt(4);
                continue;
            }
            Player.Use("沙怪");
        }
    }

    /// <summary>A night at the inn; then the tank is fetched, repaired and filled up.</summary>
    static void Rest()
    {
        Player.TravelTo("砂原旅馆");
        Player.Use("InnBoss");
        if (string.IsNullOrEmpty(Hero.tankId))
        {
            var tank = Save.GetTankStatById(FirstTank)!;
            Player.TravelTo(tank.locId!);
            Player.WalkTo(tank.locX, tank.locY);
            Player.Board();
        }
        Player.TravelTo("砂原车库");
        Player.Use("爸爸");
        Player.Use("全满服务");
    }

    /// <summary>Closes the program in the open and starts it again.</summary>
    static void PlayOnTomorrow()
    {
        var before = (Player.Map, Player.Cell, Save.gold, Hero.level, Hero.tankId, Save.tanks.Count);
        Player.Restart();
        Assert.Equal(before, (Player.Map, Player.Cell, Save.gold, Hero.level, Hero.tankId, Save.tanks.Count));
    }
}

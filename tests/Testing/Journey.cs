using Vantor.Engine;
using Xunit;

namespace Vantor.Testing;

/// <summary>The far half of the world, stretch by stretch, as a party plays it that knows its trade: from 乌岭 to the people without songs, by keys alone.</summary>
public static class Journey
{
    const string Outside = "光环大楼外部";

    /// <summary>The party fights with what it has.</summary>
    public static bool IsFair { get; set; }

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>Acid takes a part of all HP in each round, so battles must be short.</summary>
    public static void Strengthen()
    {
        foreach (var member in Save.actors)
        {
            (member.hp, member.hpMax, member.strength, member.battleLevel) = (99999, 99999, 9999, 999);
            member.equiped[0] = new(member.id == "maindog1" ? "ea_0108" : "ea_0024", 1, false, 0, 0);
        }
    }

    /// <summary>The town in the mountains, and what still runs on its rails.</summary>
    public static void LeaveTheMountains()
    {
        Player.TravelTo("乌岭");
        SpeakToAll();
        foreach (string house in (string[])["乌岭旅馆", "乌岭空屋", "乌岭传送"]) Player.TravelTo(house);
        Player.TravelTo("乌岭矿坑");
        foreach (string bars in (string[])["Enemy_0553", "Enemy_0512", "Wanted_0008"]) Beat(bars, () => Player.Use(bars));
        Player.Use("hide02");
    }

    /// <summary>Snow, and a house with all that is sold here.</summary>
    public static void CrossTheSnow()
    {
        Player.TravelTo("霜野");
        SpeakToAll();
        Player.TravelTo("霜野大楼1F");
        foreach (int row in (int[])[1, 2, 3, 4, 0])
        {
            Player.TakeLift(row);
            SpeakToAll();
        }
        Player.TravelTo("大地图");
    }

    /// <param name="reached">Hears of each step of the story: its flag and value.</param>
    public static void BringDownTheTower(Action<string, int> reached)
    {
        Player.TravelTo(Outside);
        Player.Use("女孩");
        reached("ghl-entry", 1);
        // The tower is closed to tanks.
        if (Save.GetOnTankHumanNum() > 0) Player.Board();
        Player.TravelTo("光环大楼2F");
        Player.Use("女孩");
        reached("ghl-guide", 1);
        Player.TravelTo("光环大楼3F");
        Player.Use("女孩");
        reached("ghl-guide", 2);
        Player.TakeLift(5);
        Player.Take("portal-3");
        Player.Use("窗边的女孩");
        reached("ghl-guide", 3);
        Player.Take("portal-0");
        Player.Use("供电电脑");
        Assert.Equal(0, Save.GetEventStat("ghl-power"));
        Player.Use("电脑旁的女孩");
        reached("ghl-guide", 4);
        Player.Use("供电电脑");
        reached("ghl-power", 1);
        Player.Take("computer-window");
        Player.Take("portal-1");
        Player.Take("portal-4");
        Player.Use("窗框");
        Player.Use("chest01");
        Player.Take("portal-2");

        SeeTheFloors();
        Player.TakeLift(7);
        Assert.Equal("光环大楼21F", Player.Map);
        Player.Use("兹码");
        reached("ghl-zima", 1);
        Beat("ghl-boss", () => Player.Tell("光环大楼变异怪物", "动手"));
        reached("ghl-boss", 1);
        Player.Use("兹码");
        reached("ghl-escape", 1);
        Player.TakeLift(0);
        Assert.Equal("光环大楼1F", Player.Map);
        TestGame.Until(() => Save.GetEventStat("ghl-planted") == 1);
        reached("ghl-planted", 1);
        Player.TravelTo(Outside);
        Player.WalkTo(13.5f, -40.5f);
        TestGame.Until(() => Save.GetEventStat("ghl-clear") == 1, frames: 3000);
        reached("ghl-clear", 1);
        Assert.False(Player.Sees("chest01"));
        WholeGame.MountHere();
        Player.Take("opened-road");
    }

    /// <summary>Nobody asked for anything there, but a guard has something to lose.</summary>
    static void SeeTheFloors()
    {
        Player.TakeLift(3);
        Player.TravelTo("光环大楼5F");
        Beat("Enemy_0655", () => Player.Use("Enemy_0655"));
        foreach (string floor in (string[])["光环大楼6F", "光环大楼5F"]) Player.TravelTo(floor);
        Player.TakeLift(5);
        Player.TakeLift(6);
        foreach (string floor in (string[])["光环大楼19F", "光环大楼20F"]) Player.TravelTo(floor);
    }

    /// <summary>A dance, a cage with a view, and somebody who waits at the gate.</summary>
    public static void FreeTheDancer()
    {
        Player.TravelTo("Dovrin镇");
        Player.Use("兹玛");
        Player.TravelTo("Dovrin镇酒馆");
        Player.GoOn();
        Player.Use("青裙舞女");
        Beat("dovrin-won", () => Player.Use("歌手"));
        Player.Use("海丽");
        Player.TravelTo("Dovrin镇");
        Player.Use("海丽");
        Player.Use("兹玛");
        Assert.Equal(1, Save.GetEventStat("dovrin-reported"));
        foreach (string house in (string[])["Dovrin镇时空隧道", "Dovrin镇战车改造店", "Dovrin镇车库"]) Player.TravelTo(house);
    }

    /// <summary>Bandits hold the village, and whoever lives there whispers.</summary>
    public static void WakeTheVillage()
    {
        Player.TravelTo("无歌村");
        Player.Use("带路人");
        Player.TravelTo("无歌村大门");
        Player.Use("门卫");
        Player.WalkTo(7.5f, -1.5f);
        Player.GoOn();
        foreach (string neighbour in (string[])["琴婆", "阿哨", "敲钟人"]) Player.Use(neighbour);
        Player.TravelTo("无歌村民居");
        foreach (string neighbour in (string[])["娘", "小闺女", "爷爷"]) Player.Use(neighbour);
        Player.TravelTo("无歌村战车工具武器店");
        if (IsFair) WholeGame.RestIn(WholeGame.Village);
        Player.TravelTo("无歌村战车店");
        Beat("wuge-henchmen-won", () => Player.Tell("山贼头目", "否", "是"));
        Player.Use("山贼头目");
        Player.TravelTo("无歌村酒馆");
        Player.Tell("酒保", "离开");
    }

    /// <summary>Whoever holds the landing stage has three men, and a boat. Needs a server, as all that follows.</summary>
    /// <param name="reached">Hears of each step that the server has noted.</param>
    public static void CrossTheRiver(Action<string> reached)
    {
        Player.TravelTo("无歌村");
        // Nobody on foot stands a round against the one at the river.
        WholeGame.MountHere();
        Player.TravelTo("索岚镇周边");
        Player.WalkTo(25.5f, -29.5f);
        Player.GoOnUntil(() => Player.Map == "无歌村码头");
        string[] henchmen = ["大跟班", "二跟班", "三跟班"];
        for (int i = 0; i < 2; i++)
        {
            Player.Use(henchmen[i]);
            Note("henchman-" + (i + 1), reached);
        }
        Hunt("varu", () => Player.Use(henchmen[2]), reached);
        Player.Tell("船夫", "是");
        Player.GoOnUntil(() => Player.Map == "无歌村对岸码头");
    }

    /// <summary>Under the town lives something that eats boots, and somebody pays with a car for its end.</summary>
    public static void DrainTheSewer(Action<string> reached)
    {
        if (Player.Map == "无歌村对岸码头")
        {
            Player.WalkTo(36.5f, -16.5f);
            Player.GoOnUntil(() => Player.Map == "索岚镇周边");
        }
        Player.TravelTo("索岚镇");
        SpeakToAll();
        foreach (string house in (string[])["索岚镇酒馆", "索岚镇传送屋", "索岚镇租车店"]) Player.TravelTo(house);
        Player.TravelTo("索岚镇");
        if (IsFair) WholeGame.Equip(WholeGame.Solan, WholeGame.Freezing);
        Player.Tell("车主", "是");
        Note("car-request", reached);
        Player.Use("井盖");
        Player.GoOnUntil(() => Player.Map == "索岚镇下水道");
        Player.Use("木箱");
        Note("chest-6", reached);
        Player.WalkTo(4.5f, -8.5f);
        Player.GoOnUntil(() => Player.Map == "索岚镇");
        Player.WalkTo(46.5f, -27.5f);
        TestGame.Tap(Key.A);
        Player.GoOnUntil(() => Player.Map == "索岚镇下水道");
        Player.Tell("控制室", "启动排水");
        Note("pump", reached);
        Hunt("crocodile", () => Player.Use("异形鳄"), reached);
        Player.WalkTo(38.5f, -23.5f);
        WholeGame.ComeBackFromTheDoctor(WholeGame.Solan);
        Player.GoOnUntil(() => Player.Map == "索岚镇");
        Player.Use("交车的车主");
        Note(SolanChapterClient.CarClaim, reached);
    }

    /// <summary>One is seen in cracks, the other from afar.</summary>
    public static void HuntBeyondTheTown(Action<string> reached)
    {
        Player.TravelTo("索岚镇周边");
        Beat("Wanted_0011", () => Player.Use("Wanted_0011"));
        // What keeps others away keeps him away, too.
        Save.penwuNum = 0;
        Hunt("mystery", () =>
        {
            // Half of all battles in his wood are with him, and he runs from some of them.
            for (int i = 0; SolanChapterClient.CanChallenge("mystery") && Player.Map == "索岚镇周边"; i++)
            {
                if (IsFair) WholeGame.RestIn(WholeGame.Solan); else Strengthen();
                Assert.True(i < 60, "the mystery man is never caught");
                Player.WalkTo(20.5f, -64.5f);
                Player.Hunt(1);
                AwaitTheServer();
            }
        }, reached);
        Player.TravelTo("索岚镇猎人事务所");
        Player.Tell("通缉令", "领取");
        Note("bounty-claim", reached);
    }

    static void Hunt(string boss, Action fight, Action<string> reached)
    {
        Fight(fight, () => SolanChapterClient.Flag("kill:" + boss) > 0);
        Note("kill:" + boss, reached);
    }

    static void Note(string flag, Action<string> reached)
    {
        Player.GoOnUntil(() => SolanChapterClient.Flag(flag) > 0);
        reached(flag);
    }

    /// <param name="flag">Set by the victory.</param>
    public static void Beat(string flag, Action fight)
    {
        Fight(fight, () => Save.GetEventStat(flag) > 0);
        Assert.Equal((flag, 1), (flag, Save.GetEventStat(flag)));
    }

    /// <summary>Nobody runs from these.</summary>
    static void Fight(Action fight, Func<bool> isWon)
    {
        if (IsFair)
        {
            var (map, (x, y)) = (Player.Map, Player.Cell);
            string?[] tanks = [.. Save.actors.Select(member => member.tankId)];
            var parked = Save.tanks.Select(tank => (tank, tank.locId, tank.locX, tank.locY)).ToArray();
            (string Id, int Count)[] medicine = [.. Save.items.Where(item => item.itemType == ItemType.HumanRecover).Select(item => (item.id, item.num))];
            var shells = Save.tanks.SelectMany(tank => tank.ammos.Select(shell => (tank, shell.id, shell.num))).ToArray();
            for (int tries = 1; ; tries++)
            {
                fight();
                // Who has run away stands there still; a server may take its time to note a victory.
                for (int waits = 0; waits < 1000 && !isWon() && Player.Map != "砂原文博"; waits++) Player.GoOn();
                if (isWon()) return;
                if (tries == 20) throw new InvalidOperationException($"{map}: nobody wins here at level {Save.actors[0].level}");
                // It stays where he fell.
                foreach (var (tank, place, tankX, tankY) in parked) (tank.locId, tank.locX, tank.locY) = (place, tankX, tankY);
                foreach (var tank in Save.tanks) tank.ammos = [.. shells.Where(shell => shell.tank == tank).Select(shell => new ItemInstance(shell.id, shell.num, false, 0, 0))];
                TryAgain(map, x, y, tanks, medicine);
            }
        }
        var usual = Player.Fighter;
        Player.Fighter = null;
        Strengthen();
        fight();
        Player.Fighter = usual;
    }

    /// <summary>Who falls wakes up at the other end of the world; he would take up his save from before the fight.</summary>
    static void TryAgain(string map, float x, float y, string?[] tanks, (string Id, int Count)[] medicine)
    {
        (Save.locId, Save.locX, Save.locY) = (map, x, y);
        foreach (var (member, tank) in Save.actors.Zip(tanks)) member.tankId = tank;
        WholeGame.Refresh();
        Save.items.RemoveAll(item => item.itemType == ItemType.HumanRecover);
        Save.items.AddRange(medicine.Select(item => new ItemInstance(item.Id, item.Count, false, 0, 0)));
        Scenes.Load(SceneID.Game);
        TestGame.Until(() => WayIn.HasArrived);
        Player.GoOn();
        // The server says first who is still there to fight.
        for (int frame = 0; frame < 600 && SaveManager.OnlineMode && !SolanChapterClient.Ready; frame++) { Host.Step(); Thread.Sleep(2); }
    }

    /// <summary>It hears of a victory a moment later.</summary>
    static void AwaitTheServer()
    {
        for (int frame = 0; frame < 60 && SaveManager.OnlineMode; frame++) { Host.Step(); Thread.Sleep(2); }
    }

    static void SpeakToAll()
    {
        var people = GameManager.instance.GetSceneActive()!.Children.ToArray().Where(thing => thing is { Tag: "Npc", Shown: true } && thing.Get<ServiceTalk>() == null);
        foreach (var person in people.ToArray()) Player.Use(person.Name);
    }
}

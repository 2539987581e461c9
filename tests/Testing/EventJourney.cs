using Vantor.Engine;
using VantorNet.WorldBoss;
using Xunit;

namespace Vantor.Testing;

/// <summary>The world event from the first rumour to the hunt, stretch by stretch and by keys alone, as one person plays it.</summary>
public static class EventJourney
{
    const string Office = "砂原猎人事务所", Headquarters = "猎人协会", Administrator = "猎人协会总部管理员", World = "大地图";
    const string Boss = "断章之影·真身", Residue = "可调查的残念";
    const string FireWeapon = "ea_0106", IceWeapon = "ea_0105";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static WorldBossFeature Event => WorldBossFeature.Instance!;
    static WorldBossPreludeNetwork Story => WorldBossPreludeNetwork.Current!;

    /// <summary>Logs in as an account that is strong enough for the event.</summary>
    /// <param name="isHunter">The story before the hunt lies behind him.</param>
    public static void Enter(TestServer server, bool isHunter = false)
    {
        // The guard of the pass has known him for long.
        Save.UpdateEventStat("shayuanguanka", 1);
        var line = Register(server, "a");
        if (isHunter) Investigate(line);
        server.LogIn("a");
        TestServer.Until(() => Event.services?.Shadows != null && Event.epilogue!.State != null);
    }

    /// <summary>An account that is strong enough for the event, on a line of its own.</summary>
    public static Caller Register(TestServer server, string name)
    {
        var (line, account) = server.Enter(name);
        TestServer.Ask(line, 8, new { zip = 0 });
        TestServer.Ask(line, 7, new { accountId = account, level = 40, data = "{}" });
        return line;
    }

    /// <summary>Goes through the whole story before the hunt, as far as the server knows it.</summary>
    public static void Investigate(Caller line)
    {
        void Go(int step, string from) => TestServer.Ask(line, 87, new { step, from });
        void Win(int index) => TestServer.Ask(line, 90, new { index, token = TestServer.Ask(line, 89, new { index })["token"], win = true, rounds = 3 });
        Go(1, "bar");
        Go(2, "guild");
        Win(0);
        Go(4, "guild");
        Go(4, "rock");
        Win(1);
        Go(6, "hq");
    }

    /// <param name="shell">What a hunter with tanks buys instead, in the town that sells it.</param>
    static void Arm(string weapon, string shell)
    {
        if (Journey.IsFair) { WholeGame.LoadShells(shell); return; }
        Journey.Strengthen();
        foreach (var member in Save.actors) member.equiped[0] = new(weapon, 1, false, 0, 0);
    }

    static void Reach(WbPreludeStep step) => ReadUntil(() => Story.Step == step);

    /// <summary>Reads, fights and leaves menus until it holds and the leader is free. He presses A only where there is something to read: later it would begin the next talk.</summary>
    static void ReadUntil(Func<bool> test)
    {
        for (int frame = 0, free = 0; free < 20 || !test(); frame++)
        {
            if (frame > 20_000) throw new TimeoutException($"{Player.Map} {Player.Cell}: nothing follows: {Player.State}");
            if (GameManager.instance.BattleSceneBusy()) Player.GoOn();
            free = Player.IsFree ? free + 1 : 0;
            if (free == 0 && frame % Player.ReadingTime == 0 && Player.OpenPanels.Any()) TestGame.Tap(ChoicePanel.instance.Entity.Shown ? Key.B : Key.A);
            else Host.Step();
            // The server needs real time, or the game loses its patience.
            Thread.Sleep(8);
        }
    }

    static void Tell(string person, params ReadOnlySpan<string> answers)
    {
        Player.Ask(person, answers);
        ReadUntil(() => true);
    }

    /// <summary>South of where his remnant strolls: it may stand on any nearer cell.</summary>
    static void GoToTheMarsh()
    {
        WholeGame.GoTo(1, World);
        Player.WalkTo(83.5f, 27.5f);
    }

    /// <summary>What he has left behind somewhere. Who loses comes again, after a rest.</summary>
    static void Beat(string remnant, WbPreludeStep next, Action goThere)
    {
        for (int tries = 0; Story.Step != next; tries++)
        {
            Assert.True(tries < 8, $"{remnant} is never beaten");
            goThere();
            // It strolls on while he comes.
            for (int battles = Player.Battles, talks = 0; Player.Battles == battles; talks++)
            {
                Assert.True(talks < 20, $"{remnant} never listens");
                if (Corner(Player.Find(remnant))) TestGame.Tap(Key.A, frames: 20);
                ReadUntil(() => true);
            }
            // The server tells a moment later whether he has won.
            ReadUntil(() => !Story.HasOpenFight);
        }
    }

    /// <summary>Two places where somebody was seen, and what he has left there.</summary>
    public static void FollowTheRumour()
    {
        ReadUntil(() => WorldBossPreludeNetwork.Current is { Active: true });
        WholeGame.GoTo(0, "砂原酒吧");
        Tell("酒保", "打听怪事");
        Reach(WbPreludeStep.Association);
        WholeGame.GoTo(0, Office);
        Tell("VantorService", "神秘事件调查");
        Reach(WbPreludeStep.Swamp);
        Beat("阙文残影·衰毒", WbPreludeStep.SwampReport, () =>
        {
            Arm(FireWeapon, WholeGame.Burning);
            GoToTheMarsh();
        });
        WholeGame.GoTo(0, Office);
        Tell("VantorService", "神秘事件调查", "提交「无力之残念」");
        Reach(WbPreludeStep.RockTavern);
        WholeGame.GoTo(2, "乌岭旅馆");
        Tell("酒保", "打听怪事");
        Reach(WbPreludeStep.Hospital);
        Beat("阙文残影·怒火", WbPreludeStep.HospitalReport, () =>
        {
            Arm(IceWeapon, WholeGame.Freezing);
            WholeGame.GoTo(2, "旧军医院B1");
        });
        WholeGame.GoTo(0, Headquarters);
        Tell(Administrator, "神秘事件调查", "提交「愤怒之残念」");
        Reach(WbPreludeStep.CollectElements);
        Tell(Administrator, "讨伐断章之影", "返回");
    }

    /// <summary>The cross on the map.</summary>
    public static void DigForTheTreasure()
    {
        if (!Journey.IsFair) Save.items.Add(new(WorldBossTreasure.Shovel, 1, false, 0, 0));
        else WholeGame.BringAShovel();
        WholeGame.GoTo(0, World);
        Player.WalkTo(90.5f, 15.5f);
        TestGame.Tap(Key.A);
        ReadUntil(() => !Save.items.Exists(item => item.id == "wb_shadow_treasure_map"));
    }

    /// <summary>Shadows on the map of the world, and for a true hunter in the towns, the nearest first, until he has given that much to the common bar.</summary>
    public static void HuntShadows(long untilEnergy = 1)
    {
        if (!Journey.IsFair) Journey.Strengthen();
        for (int tries = 0; Event.services!.Energy!.myContribution < untilEnergy; tries++)
        {
            Assert.True(tries < 400, "no shadow is ever reached");
            if (!Journey.IsFair) Player.TravelTo(World);
            // They wander about while one comes, and some live beyond the mountains.
            var (x, y) = Player.Cell;
            var all = GameManager.instance.GetSceneActive()!.GetAll<WorldBossEnergyScene>().Select(shadow => shadow.Entity).ToArray();
            if (!all.OrderBy(shadow => MathF.Abs(shadow.Position.X - x) + MathF.Abs(shadow.Position.Y - y)).Any(Corner))
            {
                // Those who were here are gone for a while.
                if (Journey.IsFair) WholeGame.GoWhereShadowsStroll(tries);
                continue;
            }
            TestGame.Tap(Key.A, frames: 20);
            ReadUntil(() => true);
        }
    }

    /// <summary>What the last shadow has left behind. He keeps the detector on top of his bag.</summary>
    public static void PickUpResidue()
    {
        long before = Event.services!.Energy!.material;
        var detector = Save.items.Find(item => item.id == "wb_residue_detector")!;
        Save.items.Remove(detector);
        Save.items.Insert(0, detector);
        for (int tries = 0; !Player.Has(Residue); tries++)
        {
            Assert.True(tries < 10, "the detector finds nothing");
            // What the shadow has brought is told a moment later.
            ReadUntil(() => true);
            if (tries > 0) GoWhereItLived();
            Player.UseFromBag(page: 0);
        }
        var glint = Player.Find(Residue);
        Player.WalkTo(glint.Position.X, glint.Position.Y);
        TestGame.Tap(Key.A, frames: 20);
        ReadUntil(() => Event.services.Energy!.material > before);
    }

    /// <summary>The detector reaches three cells, and the shadow may have run farther.</summary>
    static void GoWhereItLived()
    {
        var (x, y) = Player.Cell;
        var nearest = Event.services!.Shadows!.hidden!.Where(point => point.mapId == World).MinBy(point => MathF.Abs(point.x - x) + MathF.Abs(point.y - y))!;
        try { Player.WalkTo(nearest.x + 0.5f, nearest.y + 0.5f); }
        catch (InvalidOperationException) { Host.Frames(60); }      // It still fades away there.
    }

    /// <summary>False also when it steps on the very cell to which he is going.</summary>
    static bool Corner(Entity shadow)
    {
        try { return shadow.Exists() && Player.TurnTo(shadow); }
        catch (InvalidOperationException) { return false; }
    }

    /// <summary>Fight after fight, each through the hub that opens where he stands, until the game shows how he fell. Gives their number.</summary>
    public static int BeatTheBoss()
    {
        int fights = 0;
        TestServer.Until(() => Event.activity != null);
        while (Event.activity!.curHp > 0)
        {
            if (Journey.IsFair) WholeGame.RestockBeforeTheMarsh();
            GoToTheMarsh();
            Assert.True(Player.TurnTo(Player.Find(Boss)));
            TestGame.Tap(Key.A, frames: 20);
            // News may come up at that very moment.
            while (AsidePanel.instance.Entity.Shown)
            {
                ReadUntil(() => true);
                TestGame.Tap(Key.A, frames: 20);
            }
            TestServer.Until(() => WorldBossPanel.IsOpen && Event.CanChallenge(inTeam: false));
            Host.Frames(Player.ReadingTime);
            if (!Journey.IsFair)
            {
                // The way there is played on foot. Only for the fight they are the hunters whom he is made for, with their tanks.
                BossHunters.TakeOver(Save);
                TestServer.Await(() => EquipmentDevourOnline.LoadAsync(Save));
            }
            TestGame.Tap(Key.A);
            TestServer.Until(() => WorldBossBattle.Active && BattleManager.GetInstance().Exists());
            TestGame.Until(() => BattleMenuPanel.instance is { HasFocus: true }, frames: 2000);
            Host.Frames(Player.ReadingTime);        // which element his shield asks for
            fights++;
            Fighter hunter = Journey.IsFair ? new CarefulFighter(Step) : new BossHunters.Hunter(new Random(fights), Step);
            hunter.Finish();
            if (!Journey.IsFair)
            {
                // A tank left here would stand in the way of the next fight.
                foreach (var member in Save.actors) member.tankId = "";
                foreach (var tank in Save.tanks) GameManager.instance.DeleteStopTank(tank.id);
                Save.tanks.Clear();
            }
            TestServer.Await(Event.RefreshOverview);
            if (Event.activity!.curHp > 0) ReadUntil(() => true);
        }
        AwaitHisFall();
        return fights;

        static void Step()
        {
            Host.Step();
            Thread.Sleep(1);
        }
    }

    /// <summary>What many hunters need days for, for who wants to see only what follows.</summary>
    public static void LetTheOthersBeatHim()
    {
        TestServer.Until(() => Event.activity != null && Event.epilogue!.State != null);
        Weaken(left: 0);
        TestServer.Await(() => Event.epilogue!.Refresh());
        AwaitHisFall();
    }

    public static void Weaken(long left) => TestServer.Await(async () =>
    {
        var start = await Event.api!.Solo(Event.activity!.activityId);
        await Event.api.Damage(start.sessionId!, 1, Event.activity.curHp - left, seq: 1, owner: VantorNet.NetSession.AccountId);
    });

    /// <summary>The game shows it by itself; first he has to read the news.</summary>
    static void AwaitHisFall()
    {
        while (!WorldBossSettlementView.instance.Entity.Shown)
        {
            TestServer.Until(() => WorldBossSettlementView.instance.Entity.Shown || AsidePanel.instance.Entity.Shown);
            if (AsidePanel.instance.Entity.Shown) TestGame.Tap(Key.A, frames: 20);
        }
    }

    /// <summary>How he fell, the letter, the square and what friends have left there.</summary>
    public static void SayFarewell()
    {
        var farewell = Event.epilogue!;
        for (int frame = 0; frame < 60 * (WorldBossVictoryFilm.Seconds + 3); frame++) { Host.Step(); Thread.Sleep(2); }
        while (!Player.IsFree) TestGame.Tap(Key.B, frames: 20);
        Host.Post(() => farewell.ReadLetter(() => { }));
        ReadUntil(() => farewell.State!.letterRead);
        WholeGame.GoTo(0, "共创者广场");
        // Tanks stay outside the ring of lawn.
        if (!string.IsNullOrEmpty(Save.actors[0].tankId)) Player.Board();
        Tell("代理人", "关于断章之影·阙文");
        ReadUntil(() => farewell.State!.agentTalked);
        Tell("礼物箱");
        ReadUntil(() => farewell.State!.giftClaimed);
    }
}

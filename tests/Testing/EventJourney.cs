using Vantor.Engine;
using VantorNet.WorldBoss;
using Xunit;

namespace Vantor.Testing;

/// <summary>The world event from the first rumour to the hunt, stretch by stretch and by keys alone, as one person plays it.</summary>
public static class EventJourney
{
    const string Office = "砂原猎人事务所", Headquarters = "猎人协会", Administrator = "猎人协会总部管理员", World = "大地图";
    const string FireWeapon = "ea_0106", IceWeapon = "ea_0105";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static WorldBossFeature Event => WorldBossFeature.Instance!;
    static WorldBossPreludeNetwork Story => WorldBossPreludeNetwork.Current!;

    /// <summary>Logs in as an account that is strong enough for the event.</summary>
    public static void Enter(TestServer server)
    {
        // The guard of the pass has known him for long.
        Save.UpdateEventStat("shayuanguanka", 1);
        var (line, account) = server.Enter("a");
        TestServer.Ask(line, 8, new { zip = 0 });
        TestServer.Ask(line, 7, new { accountId = account, level = 40, data = "{}" });
        server.LogIn("a");
        TestServer.Until(() => Event.services?.Shadows != null && Event.epilogue!.State != null);
    }

    static void Arm(string weapon)
    {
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
            if (free == 0 && frame % 6 == 0 && Player.OpenPanels.Any()) TestGame.Tap(ChoicePanel.instance.Entity.Shown ? Key.B : Key.A);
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

    /// <summary>Mountains part the world; the way leads through the towns between them.</summary>
    static void Pass(string town, string gate)
    {
        Player.TravelTo(town);
        Player.Take(gate);
    }

    static void GoToTheMarsh()
    {
        Pass("麦塘", "北门");
        Player.WalkTo(83.5f, 29.5f);
    }

    /// <summary>Two places where somebody was seen, and what he has left there.</summary>
    public static void FollowTheRumour()
    {
        ReadUntil(() => Story.Active);
        Tell("酒保", "打听怪事");
        Reach(WbPreludeStep.Association);
        Player.TravelTo(Office);
        Tell("VantorService", "神秘事件调查");
        Reach(WbPreludeStep.Swamp);
        GoToTheMarsh();
        Arm(FireWeapon);
        Tell("阙文残影·衰毒");
        Reach(WbPreludeStep.SwampReport);
        Pass("麦塘", "南门");
        Player.TravelTo(Office);
        Tell("VantorService", "神秘事件调查", "提交「无力之残念」");
        Reach(WbPreludeStep.RockTavern);
        Pass("麦塘", "北门");
        Pass("岩渡C", "北门");
        Player.TravelTo("乌岭旅馆");
        Tell("酒保", "打听怪事");
        Reach(WbPreludeStep.Hospital);
        Player.TravelTo("旧军医院B1");
        Arm(IceWeapon);
        Tell("阙文残影·怒火");
        Reach(WbPreludeStep.HospitalReport);
        Pass("岩渡C", "南门");
        Pass("麦塘", "南门");
        Player.TravelTo(Headquarters);
        Tell(Administrator, "神秘事件调查", "提交「愤怒之残念」");
        Reach(WbPreludeStep.CollectElements);
        Tell(Administrator, "讨伐断章之影", "返回");
    }

    /// <summary>The cross on the map.</summary>
    public static void DigForTheTreasure()
    {
        Save.items.Add(new("chanzi", 1, false, 0, 0));
        Player.TravelTo(World);
        Player.WalkTo(90.5f, 15.5f);
        TestGame.Tap(Key.A);
        ReadUntil(() => !Save.items.Exists(item => item.id == "wb_shadow_treasure_map"));
    }

    /// <summary>Shadows on the map of the world, the nearest first.</summary>
    public static void HuntShadows(int count)
    {
        Player.TravelTo(World);
        Journey.Strengthen();
        for (long before = Event.services!.Energy!.myContribution; count > 0; before = Event.services.Energy.myContribution, count--)
        {
            for (int tries = 0; Event.services.Energy!.myContribution == before; tries++)
            {
                Assert.True(tries < 400, "no shadow is ever reached");
                // They wander about while one comes, and some live beyond the mountains.
                var (x, y) = Player.Cell;
                var all = GameManager.instance.GetSceneActive()!.GetAll<WorldBossEnergyScene>().Select(shadow => shadow.Entity).ToArray();
                if (!all.OrderBy(shadow => MathF.Abs(shadow.Position.X - x) + MathF.Abs(shadow.Position.Y - y)).Any(Corner)) continue;
                TestGame.Tap(Key.A, frames: 20);
                ReadUntil(() => true);
            }
        }
    }

    /// <summary>False also when it steps on the very cell to which he is going.</summary>
    static bool Corner(Entity shadow)
    {
        try { return shadow.Exists() && Player.TurnTo(shadow); }
        catch (InvalidOperationException) { return false; }
    }

    /// <summary>One fight, through the hub that opens where he stands.</summary>
    public static void FightTheBoss(int seed)
    {
        GoToTheMarsh();
        Journey.Strengthen();
        Player.TurnTo(Player.Find("断章之影·真身"));
        TestGame.Tap(Key.A, frames: 20);
        TestServer.Until(() => WorldBossPanel.IsOpen && Event.CanChallenge(inTeam: false));
        Host.Frames(Player.ReadingTime);
        TestGame.Tap(Key.A);
        TestServer.Until(() => WorldBossBattle.Active && BattleManager.GetInstance().Exists());
        new Fighter(new Random(seed), () => { Host.Step(); Thread.Sleep(1); }).Finish();
        ReadUntil(() => true);
    }

    /// <summary>What many hunters need days for. It ends as the game shows how he fell.</summary>
    public static void LetTheOthersBeatHim()
    {
        Task? beaten = null;
        Host.Post(() => beaten = Beat());
        TestServer.Until(() => beaten is { IsCompleted: true });
        beaten!.GetAwaiter().GetResult();
        // First he has to read the news.
        while (!WorldBossSettlementView.instance.Entity.Shown)
        {
            TestServer.Until(() => WorldBossSettlementView.instance.Entity.Shown || AsidePanel.instance.Entity.Shown);
            if (AsidePanel.instance.Entity.Shown) TestGame.Tap(Key.A, frames: 20);
        }

        static async Task Beat()
        {
            var start = await Event.api!.Solo(Event.activity!.activityId);
            await Event.api.Damage(start.sessionId!, 1, long.MaxValue, seq: 1, owner: VantorNet.NetSession.AccountId);
            await Event.epilogue!.Refresh();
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
        Pass("麦塘", "南门");
        Player.TravelTo("共创者广场");
        Tell("代理人", "关于断章之影·阙文");
        ReadUntil(() => farewell.State!.agentTalked);
        Tell("礼物箱");
        ReadUntil(() => farewell.State!.giftClaimed);
    }
}

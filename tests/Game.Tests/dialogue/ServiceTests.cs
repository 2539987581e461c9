/*
 * Drives the talks of people who offer a service: inn, bounty office, refill, speed test, shops,
 * repairs and doctor. Start puts somebody with the given talk class on the active map and opens
 * the talk; Answer picks a choice by its text and Read takes the next line, so each test must read
 * as many lines as the talk has. Gold is mostly set to the exact price or one below it, which
 * makes the remainder show what was charged.
 */
using static Vantor.Tests.dialogue.Conversation;

namespace Vantor.Tests.dialogue;

public class ServiceTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>Somebody behind a counter of the present map.</summary>
    static Entity Start<T>(string name = "somebody", Action<Entity>? fill = null) where T : TalkBase, new()
    {
        var person = new Entity(name) { Tag = "Npc" };
        // Fills in the person's data, such as price or wanted list, before the talk component is
        // added and the talk begins, since the talk draws on them.
        fill?.Invoke(person);
        person.Add<T>();
        GameManager.instance.GetSceneActive()!.Add(person);
        TalkManager.GetInstance().StartTalkNotInstantiate(person, null);
        return person;
    }

    /// <summary>
    /// The night costs 9, so the rows are just enough and one short.
    /// </summary>
    [Theory]
    [InlineData(9, true)]
    [InlineData(8, false)]
    public void A_night_at_the_inn_heals_the_living_and_ends_in_its_bed(int gold, bool isEnough)
    {
        using var game = TestGame.World();
        (Save.gold, Save.penwuId, Save.penwuNum) = (gold, "penwu_bidi", 7);
        Save.actors[0].hp = 1;
        // The fallen member shows the limit of a night's rest: he must still have 0 hp in the
        // morning.
        Save.actors.Add(new() { id = "main2", hp = 0, hpMax = 50 });
        Start<TalkInn>("InnBoss", inn => (inn.Add<NpcInn>().gold, inn.Need<NpcInn>().locId, inn.Need<NpcInn>().tpId) = (9, "砂原旅馆", "inn-rest"));
        Answer("是的！");
        Read();
        if (!isEnough)
        {
            // Too little gold leaves money, count of nights and health as they were.
            Assert.Equal((8, 0, 1), (Save.gold, Save.restTimes, Save.actors[0].hp));
            return;
        }
        // The price is taken and the night counted at once, while the game is still paused for the
        // way to bed.
        Assert.Equal((0, 9, 1), (Save.gold, Save.restMoney, Save.restTimes));
        Assert.True(GameManager.instance.isPause);
        // The map changes behind a black screen, so both the new map and the end of the black are
        // awaited before health is compared.
        TestGame.Until(() => GameManager.instance.activeGameSceneId == "砂原旅馆" && !BlackPanel.instance.Entity.Shown);
        Assert.Equal((100, 0, "", 0), (Save.actors[0].hp, Save.actors[1].hp, Save.penwuId, Save.penwuNum));
        Assert.False(GameManager.instance.isPause);
    }

    [Fact]
    public void The_office_pays_each_bounty_once_and_passes_over_unknown_ones()
    {
        using var game = TestGame.World();
        var known = DataUtil.wantedConfigDic.Values.Take(2).ToList();
        Save.gold = 0;
        // The id "gone" has no configuration and comes first, so an office that stopped at it
        // would leave the other two unpaid.
        Save.wantedRecords.AddRange([new("gone", 1), new(known[0].id, 1), new(known[1].id, 1)]);
        // Only the first bounty is on this office's list, yet both known ones have to be paid.
        Start<TalkVantorService>("VantorService", office => office.Add<NpcVantorService>().wantedList = [known[0].id]);
        Answer("领赏金！");
        for (int i = 0; i < 2; i++) Assert.Contains($"赏金{known[i].gold}收好了！", Read(), StringComparison.Ordinal);
        Assert.StartsWith("你的英勇事迹", Read(), StringComparison.Ordinal);
        // Single makes sure that the unknown record is the only one still unpaid, and the sum
        // shows that nothing was paid twice.
        Assert.Equal((known.Sum(wanted => wanted.gold), "gone"), (Save.gold, Save.wantedRecords.Single(record => !record.receiveGold).wantedId));
        Assert.Null(TalkBase.Current);
    }

    [Fact]
    public void An_office_also_knows_the_next_bounty_of_another_region()
    {
        using var game = TestGame.World();
        // Settles the goals that come before the bounties, as in NextGoalTests, so that
        // NextGoal.Bounty has one to name.
        foreach (string quest in (string[])[TaskID.MQ001, TaskID.MQ002, TaskID.MQ003]) TaskHelper.AddFinishTask(quest);
        foreach (string flag in (string[])["battleWinRedDog", "shayuanguanka", "nvzhanshiruduidajia"]) Save.UpdateEventStat(flag, 1);
        string next = NextGoal.Bounty!;
        // The office's own list holds some other bounty, so the name it gives first can only come
        // from NextGoal.
        Start<TalkVantorService>("VantorService", office => office.Add<NpcVantorService>().wantedList = [DataUtil.wantedConfigDic.Keys.First(id => id != next)]);
        Answer("听情报！");
        Assert.StartsWith(StringUtil.GetNameById(next), Read(), StringComparison.Ordinal);
        Answer(StringUtil.GetNameById(next));
        Assert.Equal(DataUtil.wantedConfigDic[next].description, Read());
    }

    [Fact]
    public void A_refill_costs_what_is_missing_and_takes_no_shells_away()
    {
        using var game = TestGame.Rich();
        var tank = Save.GetTankStatById(Save.actors[0].tankId!)!;
        // A capacity above 1 leaves at least one shell in the gun when one is taken out below.
        var gun = tank.holes.OfType<ItemInstance>().First(weapon => DataUtil.TryGetItemData(weapon.id, out var data) && weapon.GetAmmoCapacity(data) > 1);
        DataUtil.TryGetItemData(gun.id, out var data);
        int capacity = gun.GetAmmoCapacity(data!);
        tank.zhongsuan = 1;
        var station = Start<Talk33333>().Need<Talk33333>();
        // Fills everything up first, which gives a price of 0 to start from.
        station.HandleFullService(true, true);
        Assert.Equal(0, station.GetFullGold(true, true, 1));

        // Three shells too many and 11 sp too few. The surplus must not lower the price: shells
        // alone cost 0, and with sp the price is 2.
        gun.ammoNum = capacity + 3;
        tank.sp -= 11;
        Assert.Equal((0, 2), (station.GetFullGold(true, false, 1), station.GetFullGold(true, true, 1)));
        station.HandleFullService(true, true);
        // The surplus shells stay in the gun while sp rises to its maximum.
        Assert.Equal((capacity + 3, tank.GetSpMax()), (gun.ammoNum, tank.sp));

        gun.ammoNum = capacity - 1;
        // Worked out with the town's rate, as the talk does, so that the gold is spent to the last
        // coin.
        int price = station.GetFullGold(true, false, GameManager.instance.GetActiveTownConsumeRate());
        Save.gold = price;
        Answer("弹药！");
        Answer("OK！");
        Assert.Equal((0, capacity, price), (Save.gold, gun.ammoNum, Save.fullServiceMoney));
        Read();
        Assert.Contains("中和剂", Read(), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(3)]
    public void Four_right_answers_allow_the_highest_speed(int right)
    {
        using var game = TestGame.World();
        var hunter = Start<Talk加速权限>();
        Answer("好的");
        // With 3 right answers it is the last one that is wrong, so the hunter asks all four
        // questions in both rows.
        string[] answers = ["锈", "两条", "三天", right == 4 ? "三次" : "一次"];
        foreach (string answer in answers) Answer(answer);
        // Passing is followed by three lines and failing by two. A wrong count would leave the
        // talk open and fail the last check.
        for (int i = 0; i < (right == 4 ? 3 : 2); i++) Read();
        Assert.Equal((right == 4 ? 1 : 0, right != 4), (SaveManager.GetPPValue("jiasu0"), hunter.Shown));
        Assert.Null(TalkBase.Current);
    }

    /// <summary>
    /// Reads the choices straight from the entry with this id, so their order and number are
    /// compared too.
    /// </summary>
    static string Rows(string id) => string.Join(",", TalkBase.Current!.talkDic[id].choiceList!.Select(choice => choice.text));

    [Fact]
    public void Tank_shops_sell_shells_apart_and_buy_from_the_tanks_that_came_along()
    {
        using var game = TestGame.Rich();
        shops.Buyer.Somebody();
        string shell = DataUtil.itemDataDic.Values.First(data => data.itemType == ItemType.TankAmmo).id;
        (Save.actors[0].tankId, Save.actors[1].tankId, Save.actors[2].tankId) = ("", "tank_jipu", "");
        // This tank has no driver among the actors but is the one named in qianyinTankId, and it
        // must be offered for selling beside the driven one.
        Save.qianyinTankId = "tank_wenshi";
        // The shop list is static and read by the talk, so it is set before each Start. Without
        // shells in it there is no separate row for them.
        NpcControl.shopList = ["repair00"];
        Start<TalkTankItemShop>();
        Assert.Equal("买什么！,卖什么！,没事！", Rows("t0001"));
        Answer("没事！");
        NpcControl.shopList = ["repair00", shell];
        Start<TalkTankItemShop>();
        Assert.Equal("买什么！,买炮弹,卖什么！,没事！", Rows("t0001"));
        Answer("卖什么！");
        Assert.Equal($"{StringUtil.GetTankName("tank_jipu")},{StringUtil.GetTankName("tank_wenshi")}", Rows("t2000"));
        Answer(StringUtil.GetTankName("tank_wenshi"));
        Assert.Null(TalkBase.Current);

        // Rented tanks don't count for the engine conversion, so with nothing else there the talk
        // ends in a refusal.
        foreach (var tank in Save.tanks) tank.isRent = true;
        Start<TalkEngineUpgrade>();
        Assert.StartsWith("没有看到可改造的战车", Read(), StringComparison.Ordinal);
    }

    /// <summary>
    /// The change is added to the exact price: 0 pays in full, -1 is one coin short. The father
    /// gets the same shortage and repairs all the same.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "paid")]
    [InlineData(false, -1, "refused")]
    [InlineData(true, -1, "free")]
    public void Repairs_cost_what_was_said_and_nothing_at_home(bool isFather, int change, string expected)
    {
        using var game = TestGame.Rich();
        // With every tank whole the first visit finds nothing to do, and the one broken afterwards
        // is the only one to mend.
        foreach (var each in Save.tanks) each.HandleRepairAll();
        var tank = Save.GetTankStatById(Save.actors[1].tankId!)!;
        void Begin() { if (isFather) Start<TalkBaba>(); else Start<TalkTankFixer>(); }
        string repair = isFather ? "修理" : "战车的修理";
        Begin();
        Answer(repair);
        Read();
        Assert.StartsWith("开玩笑的", Read(), StringComparison.Ordinal);

        tank.tankSituation = TankEquipSituation.Broken;
        int price = tank.GetRepaiGold(GameManager.instance.GetActiveTownConsumeRate());
        int gold = Save.gold = price + change;
        Begin();
        Answer(repair);
        Answer(StringUtil.GetTankName(tank.id));
        Assert.True(CanvasManager.instance.Entity.Need("MoneyPanel").Shown);
        Assert.Contains($"一共{price}G", TalkBase.Current!.talkDic["t1001"].talkText, StringComparison.Ordinal);
        Answer("是");
        // A paid repair ends the talk at once, the free one has one more line and the refusal two.
        if (expected != "paid") Read();
        // Whoever can't pay is told who takes nothing.
        if (expected == "refused") Assert.Contains("爸爸", Read(), StringComparison.Ordinal);
        // Paid leaves no gold and a sound tank, refused leaves both as they were, and free mends
        // the tank without touching the gold.
        Assert.Equal((expected == "paid" ? 0 : gold, expected == "refused"), (Save.gold, tank.IsNeedRepair()));
        Assert.False(TalkBase.Current != null || CanvasManager.instance.Entity.Need("MoneyPanel").Shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_doctor_revives_the_fallen_but_first_the_stranger(bool isStrangerWaiting)
    {
        using var game = TestGame.World();
        Save.nameDic["main1"] = "阿铁";
        Save.actors.Add(new("main2", 3) { hp = 0 });
        // An open MQ004 is what makes the stranger wait. Otherwise main3 is already a fallen
        // member, which gives the doctor two to revive.
        if (isStrangerWaiting) TaskHelper.AddTask(TaskID.MQ004); else Save.actors.Add(new("main3", 3) { hp = 0 });
        Assert.True(GameManager.instance.OnTP("砂原文博", "砂原", needFadeIn: false));
        // The talk may only begin when the arrival is over, as the doctor's scene uses the pause
        // itself.
        TestGame.Until(() => !GameManager.instance.isPause && !BlackPanel.instance.Entity.Shown);
        GameManager.instance.OnPlayerCreate();
        var doctor = Scenes.ByTag("Npc").Find(npc => npc.Name == "Wenbo")!;
        TalkManager.GetInstance().StartTalkNotInstantiate(doctor, null);
        Answer("看尸体！");
        Assert.StartsWith("多好的实验材料啊！", Read(), StringComparison.Ordinal);
        Assert.True(doctor.Need<NpcWenbo>().deadBody!.Shown && GameManager.instance.isPause);
        if (isStrangerWaiting)
        {
            TestGame.Until(() => TalkPanel.instance.Entity.Shown, frames: 3000);
            // The stranger speaks under her own name and the hero under the one from nameDic, so
            // both are looked up in the prepared talk.
            Assert.Equal(("英玲", "阿铁"), (TalkBase.Current!.talkDic["t3000"].talkName, TalkBase.Current.talkDic["t3001"].talkName));
            for (int line = 0; line < 9; line++) Read();
            Assert.Null(TalkBase.Current);
            // The talk ends before she is in the party, and joining is called here directly. Her
            // treatment must neither revive main2 nor count in wenboTimes.
            GameManager.instance.OnNewHumanJoin("英玲", "main3", null);
            Assert.Equal((0, 0), (Save.GetActorStatById("main2")!.hp, Save.wenboTimes));
        }
        else
        {
            TestGame.Until(() => TalkBase.Current == null, frames: 6000);
            // The count goes by people and not by visits: one talk, two revived.
            Assert.Equal(2, Save.wenboTimes);
            Assert.All(Save.actors, member => Assert.Equal(member.GetHpMax(), member.hp));
            // Two followers behind the leader make three, so the revived walk along again and the
            // player can move.
            Assert.True(GameManager.instance.Leader!.moveable && !GameManager.instance.isPause && GameManager.instance.teamFollower.Count == 2);
        }
        Assert.False(doctor.Need<NpcWenbo>().deadBody!.Shown);
    }
}

/*
 * Checks that what the event gives and takes is booked once, even if an answer is lost, a save
 * cannot be written or the program ends. The usual path is Begin, _server.Lose for one op, a call
 * that ends in NoAnswer, and then a repeat, a Refresh or a new login that settles the matter.
 * Other tests hand made-up server states straight to the Accept and Apply methods, where a
 * revision or session number decides whether a state counts. Ask returns the exception of a call,
 * or null on success. Services follows Feature.services, so it can be another object after a
 * login.
 */
using Vantor.Testing;
using Vantor.Tests.world;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

/// <summary>What the event gives and takes, each once, whatever becomes of the answers.</summary>
public sealed class ServicesTests : EventTests
{
    /// <summary>
    /// Picks a shadow that can still be investigated; First throws if the type has none left.
    /// </summary>
    static WbEnergyShadow Shadow(int type) => Services.Shadows!.shadows!.First(shadow => shadow.type == type && Services.CanInvestigate(shadow));

    [Fact]
    public void A_shadow_yields_its_energy_once_though_the_answer_is_lost()
    {
        Begin();
        // The experience is copied as plain numbers, so later changes to the actors do not touch
        // it.
        var (shadow, experience) = (Shadow(type: 2), Save.actors.ConvertAll(actor => actor.exp));
        Assert.Null(Ask(() => Services.PrepareInvestigation(shadow)));
        _server.Lose(105);
        Assert.Equal(WbException.NoAnswer, Ask(() => Services.Contribute(shadow, won: true))!.Code);
        // The server has booked the contribution, but the game must not count it before it has
        // heard so.
        Assert.Equal(0, Services.Energy!.myContribution);
        // The next look at the event settles it.
        Assert.Null(Ask(Feature.api!.Cooldown));
        Assert.Null(Ask(Services.Refresh));
        Assert.True(AsidePanel.instance.Entity.Shown);
        // The refresh brings the 300 energy, and 100 experience for each actor, and closes the
        // shadow.
        Assert.Equal((300L, false), (Services.Energy.myContribution, Services.CanInvestigate(shadow)));
        Assert.Equal(experience.ConvertAll(exp => exp + 100), Save.actors.ConvertAll(actor => actor.exp));
        // Contributing the same shadow again is refused, so it cannot pay twice.
        Assert.Equal("残影已变化或已调查，请等待刷新", Ask(() => Services.Contribute(shadow, won: true))!.Message);

        // What it leaves behind lies on two cells.
        var points = Services.Shadows!.hidden!;
        Assert.Equal(2, points.Length);
        // One cell yields 8 to 12 material. Asking for it again is refused even though the other
        // cell is still waiting.
        Assert.Null(Ask(() => Services.InvestigateHidden(points[0])));
        Assert.InRange(Services.Energy.material, 8, 12);
        Assert.Equal("残念位置已变化或已领取，请重新探测", Ask(() => Services.InvestigateHidden(points[0]))!.Message);
    }

    [Fact]
    public void A_lost_fight_yields_nothing_and_the_shadow_stays()
    {
        Begin();
        var shadow = Shadow(type: 2);
        Assert.Null(Ask(() => Services.PrepareInvestigation(shadow)));
        Assert.Null(Ask(() => Services.Contribute(shadow, won: false)));
        Assert.Equal((0L, true), (Services.Energy!.myContribution, Services.CanInvestigate(shadow)));
        // A shadow whose fight was lost can be prepared again, so the defeat must not leave it
        // marked as taken.
        Assert.Null(Ask(() => Services.PrepareInvestigation(shadow)));
    }

    [Fact]
    public void What_the_merchant_sends_is_paid_for_though_the_program_ends_at_once()
    {
        Begin();
        TestServer.Fetch();
        (Save.gold, Save.actors[0].level) = (5000, 40);
        // The server's save now holds 5000 gold. The purchase below is not stored, so a new login
        // brings the 5000 back.
        TestServer.Store();
        Assert.Null(Ask(Services.Refresh));
        Assert.Null(Ask(() => Services.TestAction("buy", itemId: EventItem.Horn)));
        int left = Save.gold;
        _server.LogInAgain("a");
        // The horn costs 2800: 5000 - 2800 = 2200. After the login the horn's price is still owed.
        Assert.Equal((2200, 5000), (left, Save.gold));          // no save has shown it
        Host.Post(() => Scenes.Load(SceneID.Game));
        // Loading the game has to collect what is owed and bring the gold down to 2200 again,
        // without a new purchase.
        TestServer.Until(() => Save.gold == left);
    }

    [Fact]
    public void Shells_are_paid_once_though_the_answer_is_lost()
    {
        Begin();
        // Behind whatever else the event asks at its beginning.
        Assert.Null(Ask(Services.ReadEnergy));
        // Op 104 carries the purchase: the server books it, and only its answer is lost.
        _server.Lose(104);
        Assert.Equal(WbException.NoAnswer, Ask(() => Services.Poying("ammo-buy", WorldBossPoyingWallet.Paid, 10))!.Code);
        Assert.Null(Ask(Feature.api!.Cooldown));
        WbPoyingState? held = null;
        Assert.Null(Ask(async () => held = await Services.Poying("ammo-buy", WorldBossPoyingWallet.Paid, 10)));
        // The repeated request is recognised as the same purchase, so he holds 10 shells and not
        // 20.
        Assert.Equal(10, held!.paid);
        Assert.Null(Ask(async () => held = await Services.Poying("ammo-refund", WorldBossPoyingWallet.Paid, 4)));
        // Giving back 4 of the 10 leaves 6 and returns 12 diamonds, which is 3 for each shell.
        Assert.Equal((6, 12), (held.paid, held.refundDiamond));
    }

    [Fact]
    public void The_things_of_the_story_follow_the_server_and_stay_where_the_player_has_put_them()
    {
        Begin();
        const int news = 2_000_000_000;      // later than all that the server has told yet
        string[] all = ["wb_remnant_weak", "wb_remnant_anger", "wb_residue_detector", "wb_shadow_treasure_map", "wb_negative_collector", "wb_phase2_intel", "wb_phase2_wanted"];
        var horn = new ItemInstance("tb_wb_sonic", 1, false, 0, 0) { instanceId = "h1", affixId = "a", affixStar = 1 };
        // The server's list names all seven things, with 1 for those he holds and 0 for the rest.
        // Apply returns whether it changed the save.
        bool Apply(int revision, params string[] held) =>
            WorldBossPreludeInventory.Apply(Save, 3, revision, [.. all.Select(id => new DzBagItem { id = id, location = "bag", num = held.Contains(id) ? 1 : 0 })], [horn]);
        // Looks in the bag first and then in the warehouse, which fixes the order of the ids. The
        // horn is recognised by its instance id.
        string Held() => string.Join(' ', Save.items.Concat(Save.warehouseList).Where(item => all.Contains(item.id) || item.instanceId == "h1").Select(item => item.id));

        Assert.True(Apply(news, "wb_remnant_weak", "wb_residue_detector"));
        Assert.Equal("wb_remnant_weak wb_residue_detector tb_wb_sonic", Held());
        var detector = Save.items.Find(item => item.id == "wb_residue_detector")!;
        Save.items.Remove(detector);
        Save.warehouseList.Add(detector);
        // The horn is sold.
        foreach (var store in new[] { Save.items, Save.warehouseList }) store.RemoveAll(item => item.instanceId == "h1");
        // The same revision again changes nothing: the detector stays in the warehouse and the
        // sold horn does not return.
        Assert.False(Apply(news, "wb_remnant_weak", "wb_residue_detector"));
        Assert.Contains(detector, Save.warehouseList);
        // An older revision that holds nothing would clear everything if it were applied, so it
        // has to be ignored.
        Assert.False(Apply(news - 1));
        Assert.True(Apply(news + 1, "wb_residue_detector"));
        // The newer revision takes the weak remnant away and leaves the detector, but it does not
        // bring back the sold horn.
        Assert.Equal("wb_residue_detector", Held());
        // An empty list is not read as "holds nothing": things that are missing from it make the
        // state invalid, even with a newer revision.
        Assert.Throws<WbException>(() => WorldBossPreludeInventory.Apply(Save, 3, news + 2, [], []));
    }

    [Fact]
    public void Prizes_follow_the_server_and_are_used_from_the_bag()
    {
        Begin();
        string[] ids = ["wb_activity_chest", "wb_effect_choice", "wb_title_fisher", "wb_title_final_hit", "wb_commemorative_card", "skin_boss_01"];
        // Sends the first of the ids, six by default, with a count for the chests and 0 for the
        // others. Accept returns whether the save changed.
        bool Accept(int chests, int known = 6) => WorldBossRewardBag.Accept(Save, new() { rewardBagVersion = 1, rewardBag = [.. ids[..known].Select(id => new DzBagItem { id = id, num = id == ids[0] ? chests : 0 })] });
        Assert.Equal((true, false), (Accept(1500), Accept(1500)));
        var stacks = Save.items.FindAll(item => item.id == ids[0]);
        // A stack holds at most 999, so 1500 chests become 999 and 501.
        Assert.Equal([999, 501], stacks.Select(stack => stack.num));
        Save.items.Remove(stacks[0]);
        Save.warehouseList.Add(stacks[0]);
        // Bag and warehouse are counted together. The total is still 1500, so nothing is added for
        // the stack that was moved.
        Assert.False(Accept(1500));
        // With five known ids the skin is missing from the list, and an incomplete list is refused
        // instead of being applied in part.
        Assert.Throws<WbException>(() => Accept(3, known: 5));

        bool isBack = false;
        // The pause stands for the open bag. Using an item must call back and leave the pause as
        // it was.
        GameManager.instance.isPause = true;
        // This is the stack that is still in the bag; the other one was moved above.
        Assert.True(WorldBossBagActions.TryUse(stacks[1], () => isBack = true));
        Host.Frames(5);
        TestGame.Taps(Key.A);
        // The server has given none.
        TestServer.Until(() => ChoicePanel.instance.Entity.Shown && ChoicePanel.instance.choiceList.Count == 1);
        Host.Frames(5);
        TestGame.Taps(Key.A);
        Host.Frames(5);
        Assert.True(isBack && GameManager.instance.isPause);

        // Paint for a tank leads on to the skins.
        isBack = false;
        var paint = new ItemInstance(EventItem.Skin, 1, false, 0, 0);
        Save.items.Add(paint);
        Assert.True(WorldBossBagActions.TryUse(paint, () => isBack = true));
        TestServer.Until(() => ChoicePanel.instance.Entity.Shown && ChoicePanel.instance.choiceList.Count == 1);
        Host.Frames(5);
        TestGame.Taps(Key.A);
        TestServer.Until(() => WorldBossVehicleSkinMenu.instance.Entity.Shown);
        // B is pressed anew each time the condition is checked, until the way back out of the
        // menus reaches the callback.
        TestServer.Until(() =>
        {
            TestGame.Tap(Key.B);
            return isBack;
        });
        Assert.True(GameManager.instance.isPause);
        Assert.True(Accept(0));
        // A count of 0 clears the chests from both places, including the stack in the warehouse.
        Assert.DoesNotContain(Save.items.Concat(Save.warehouseList), item => item.id == ids[0]);
    }

    [Fact]
    public void What_cannot_be_written_has_not_happened()
    {
        Begin();
        Save.items.Add(new("chanzi", 1, false, 0, 0));
        Save.items.Add(new("wb_shadow_treasure_map", 1, false, 0, 0));
        var status = new WbTreasureStatus { mapItemId = "wb_shadow_treasure_map", shovelItemId = "chanzi", rewardItemId = "se_wb_old_laser" };
        var receipt = new WbTreasureReceipt
        {
            ok = true, rewardSent = true, recordId = 1, mailId = 1, rewardNum = 1, reqId = "r", rewardItemId = "se_wb_old_laser", consume = [new() { itemId = "chanzi", num = 1 }, new() { itemId = "wb_shadow_treasure_map", num = 1 }],
        };
        // Writes the bag as text, id and count together as in "chanzi1", so that two states can be
        // compared whole.
        string Bag() => string.Join(' ', Save.items.Select(item => $"{item.id}{item.num}"));
        string before = Bag(), experience = string.Join(' ', Save.actors.Select(actor => actor.exp)), token = new('a', 32);

        // The last argument is the step that writes the save. If it throws, the items already
        // taken and given have to be put back before the exception goes on.
        Assert.Throws<IOException>(() => WorldBossReceiptCheckpoint.ApplyTreasure(Save, status, receipt, "r", () => throw new IOException()));
        Assert.Throws<IOException>(() => WorldBossReceiptCheckpoint.ApplyExperience(Save, 100, token, () => throw new IOException()));
        Assert.Equal((before, experience), (Bag(), string.Join(' ', Save.actors.Select(actor => actor.exp))));
        Assert.True(WorldBossReceiptCheckpoint.ApplyTreasure(Save, status, receipt, "r", () => { }));
        // The receipt was applied a moment ago, so a second time it changes nothing and returns
        // false.
        Assert.False(WorldBossReceiptCheckpoint.ApplyTreasure(Save, status, receipt, "r", () => { }));
        Assert.DoesNotContain(Save.items, item => item.id is "chanzi" or "wb_shadow_treasure_map");
    }

    /// <summary>He comes to the hunter here; else the day decides where he stands.</summary>
    static void MeetTheMerchant()
    {
        var cell = GameManager.instance.GetSceneActive()!.ToLocal(GameManager.instance.player!.Position);
        var merchant = Services.Energy!.merchant!;
        // The merchant is moved by changing the event state held in the game; the server is not
        // told.
        merchant.mapId = Player.Map;
        // Tries the cells below, right, left and above the player. From (3.7, 2.2) the cell to the
        // right is (4, 2). The figure may be refused a place, so after five frames each try checks
        // whether it has appeared.
        foreach (var (x, y) in new[] { (0, -1), (1, 0), (-1, 0), (0, 1) })
        {
            (merchant.x, merchant.y) = ((int)MathF.Floor(cell.X) + x, (int)MathF.Floor(cell.Y) + y);
            Host.Frames(5);
            if (GameManager.instance.GetSceneActive()!.Find("云游商人") != null) return;
        }
        Assert.Fail("there is no room for the merchant");
    }

    [Fact]
    public void The_merchant_is_paid_once_though_the_answer_is_lost()
    {
        Begin();
        Save.gold = 5000;
        string buy = "声波喇叭 · 2800金币";
        MeetTheMerchant();
        Assert.Null(Ask(Services.ReadEnergy));
        // ReadEnergy can replace the state that was changed by hand, so the merchant is fetched
        // again.
        MeetTheMerchant();
        _server.Lose(104);
        Player.Ask("云游商人", buy, "确认购买");
        // Waits until the answer has really been lost and the services are idle. Otherwise the
        // gold could be checked while the purchase is still under way.
        TestServer.Until(() => _server.HadItsMishaps && !Services.Working);
        // Without an answer no gold is taken, although the server has already sold the horn.
        Assert.Equal(5000, Save.gold);

        // Whoever tries again gets the same horn.
        for (int i = 0; i < 60 && !Player.IsFree; i++) TestGame.Tap(Key.B, frames: 10);
        Assert.Null(Ask(Feature.api!.Cooldown));
        MeetTheMerchant();
        Player.Ask("云游商人", buy, "确认购买");
        TestServer.Until(() => !Services.Working && Services.Energy!.merchant!.sonicLeft == 0);
        // Two attempts, one payment: 5000 - 2800 = 2200.
        Assert.Equal(2200, Save.gold);
        for (int i = 0; i < 60 && !Player.IsFree; i++) TestGame.Tap(Key.B, frames: 10);

        // Without the gold nobody is asked.
        MeetTheMerchant();
        // 2200 gold is less than the price of 2800, so the refusal is shown at once, with no wait
        // for the server.
        Player.Ask("云游商人", buy, "确认购买");
        Assert.Equal("金币不够。", AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content);
    }

    [Fact]
    public void What_was_bought_without_an_answer_is_paid_after_the_next_login()
    {
        Begin();
        Save.gold = 5000;
        _server.Lose(104);
        Assert.Equal(WbException.NoAnswer, Ask(() => Services.TestAction("buy", itemId: "tb_wb_sonic"))!.Code);
        Assert.Equal(5000, Save.gold);

        var before = Services;
        // A login is imitated with new services over the same save, so the open purchase must be
        // known from outside the old object. The swap is posted, hence the wait until Services is
        // another object.
        Host.Post(() => Feature.services = new(Feature.api!, Save));
        TestServer.Until(() => Services != before);
        Assert.Null(Ask(Services.Refresh));
        // The first refresh charges the 2800 that were owed; the second finds nothing left to
        // charge.
        Assert.Equal(2200, Save.gold);
        Assert.Null(Ask(Services.Refresh));
        Assert.Equal(2200, Save.gold);
    }

    [Fact]
    public void The_treasure_is_his_once_though_program_and_server_end_while_he_digs()
    {
        Begin(isHunter: true);
        int Held(string id) => Save.items.Where(item => item.id == id).Sum(item => item.num);
        TestServer.Until(() => Held("wb_shadow_treasure_map") == 1, TestServer.PatientFrame);
        // There are two shovels, so that a second charge would show: one dig must leave exactly
        // one.
        Save.items.Add(new("chanzi", 2, false, 0, 0));
        foreach (var member in Save.actors) member.level = 40;
        TestServer.Fetch();
        TestServer.Store();

        // Op 98 is the digging. The server gives the treasure away, but the game does not hear of
        // it.
        _server.Lose(98);
        Assert.Equal(WbException.NoAnswer, Ask(Services.Dig)!.Code);
        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        // The login brings back the save stored before the digging, with the map and both shovels.
        // The game must learn that the treasure is claimed and take the map and one shovel
        // afterwards.
        TestServer.Until(() => Feature.services?.Treasure?.claimed == 1 && Held("chanzi") == 1, TestServer.PatientFrame);
        Assert.Equal(0, Held("wb_shadow_treasure_map"));
        // Digging again ends in an exception and costs no shovel.
        Assert.NotNull(Ask(Services.Dig));
        Assert.Equal(1, Held("chanzi"));
        // The server's own count is one as well, so neither the lost answer nor the new login has
        // sent a second reward.
        Assert.Equal("1", TestServer.Ask(_server.Enter("a").Line, 320, new { data = "{\"size\":9}" })["total"]);
    }

    [Fact]
    public void The_car_comes_once()
    {
        Begin();
        var energy = new WbEnergy { sessionId = 9, personalMask = 0b100 };
        // These services talk to no server: whatever op they send, they get the energy above as
        // the answer.
        WorldBossOnlineServices Told() => new(new((op, _) => Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, energy)), wire: null), Save);
        int before = Save.tanks.Count;
        var told = Told();
        // Reading the same state twice adds one car, which must be named as well.
        for (int i = 0; i < 2; i++) Assert.Null(Ask(told.ReadEnergy));
        Assert.Equal((before + 1, "阿灰汽车"), (Save.tanks.Count, Save.nameDic[Save.tanks[^1].id]));
        // The save has come to another server, where he has earned it anew.
        NetSession.Reset();
        _server.LogIn("b");
        // Session and mask are the same as before and only the account differs, so what was
        // already given has to be remembered per account.
        Assert.Null(Ask(Told().ReadEnergy));
        Assert.Equal(before + 2, Save.tanks.Count);
    }

    [Fact]
    public void Residue_in_the_bag_follows_the_balance()
    {
        Begin();
        // Passes on a balance with its revision and returns the residue stacks in the bag. The
        // warehouse is left out on purpose.
        int[] Held(int material, long revision, bool isOver = false)
        {
            WorldBossPhaseTwoBag.Accept(Save, new() { sessionId = 9, material = material, materialRevision = revision, campaignEnded = isOver });
            return [.. Save.items.Where(item => item.id == EventItem.Residue).Select(stack => stack.num)];
        }
        // 2500 is split into 999, 999 and 502.
        Assert.Equal([999, 999, 502], Held(2500, revision: 5));
        // Revision 4 is older than 5, so its balance of 1 is ignored.
        Assert.Equal([999, 999, 502], Held(1, revision: 4));
        // One more than 10,000 full stacks of 999 would hold; such a balance is refused.
        Assert.Throws<WbException>(() => Held(9_990_001, revision: 6));
        // In the warehouse they are as good.
        Save.warehouseList.AddRange(Save.items.Where(item => item.id == EventItem.Residue));
        Save.items.RemoveAll(item => item.id == EventItem.Residue);
        // The warehouse already covers the 2500, so nothing is added to the bag.
        Assert.Equal([], Held(2500, revision: 6));
        Assert.Equal([7], Held(7, revision: 7));
        // Once the campaign is over the residue goes, although the balance still says 7.
        Assert.Equal([], Held(7, revision: 8, isOver: true));
    }

    [Fact]
    public void The_hunt_stands_among_the_quests_until_it_is_over()
    {
        Begin();
        (bool HasChanged, string Step, TaskStat State) Told(long session, bool isOver)
        {
            bool hasChanged = WorldBossPhaseTwoQuest.Accept(Save, new() { stage = 2, suppliesGranted = true, sessionId = session, campaignResult = isOver ? "victory" : "" });
            var quest = Save.tasks.Single(task => task.id == "WB_DUANZHANG_PHASE2");
            return (hasChanged, Assert.Single(quest.taskList).id, quest.taskStat);
        }
        // In stage 1 no quest is created, even though the supplies were granted.
        Assert.False(WorldBossPhaseTwoQuest.Accept(Save, new() { stage = 1, suppliesGranted = true, sessionId = 1 }));
        Assert.Equal((true, "0", TaskStat.Normal), Told(1, false));
        Assert.Equal((false, "0", TaskStat.Normal), Told(1, false));
        // Victory replaces step "0" by step "1" and finishes the quest; Assert.Single makes sure
        // that the old step is gone.
        Assert.Equal((true, "1", TaskStat.Finished), Told(1, true));
        // A new session opens the finished quest again at its first step.
        Assert.Equal((true, "0", TaskStat.Normal), Told(2, false));
        // Stage 1 created nothing above, but a quest that already exists is changed by it and
        // moves to step "3".
        Assert.True(WorldBossPhaseTwoQuest.Accept(Save, new() { stage = 1, sessionId = 3 }));
        Assert.Equal("3", Assert.Single(Save.tasks.Single(task => task.id == "WB_DUANZHANG_PHASE2").taskList).id);
    }

    [Fact]
    public void A_hunter_can_walk_from_the_town_to_the_boss()
    {
        Begin(isHunter: true);
        foreach (var member in Save.actors) (member.level, member.hp) = (60, 9000);
        SmallMaps.Go("大地图", "大地图-麦塘2");
        Host.Frames(5);
        // TurnTo has to succeed, which shows that the boss can be reached on foot from where the
        // player arrives.
        Assert.True(Player.TurnTo(Player.Find("断章之影·真身")));
        TestGame.Tap(Key.A);
        Assert.True(WorldBossPanel.IsOpen);
    }
}

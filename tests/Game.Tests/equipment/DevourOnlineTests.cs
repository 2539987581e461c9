/*
 * Runs upgrades of equipment between the game and a test server, including lost, late and doubled
 * answers. The constructor fills the save, logs in, uploads the save and then reads the status;
 * that order matters, as the server judges an upgrade by the save it holds. Feed makes one upgrade
 * through EquipmentDevourOnline, and the tests compare level, gold, stones and diamonds
 * afterwards. Other tests press the window's keys, check a receipt by itself, or talk to the
 * server without the game.
 */
using Vantor.Server;
using Vantor.Testing;
using VantorNet;
using static Vantor.Tests.equipment.DevourRulesTests;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

/// <summary>The game and the server, with a gun and much to eat.</summary>
public sealed class DevourOnlineTests : IDisposable
{
    /// <summary>
    /// The constructor puts food, gold and stones into the save. The diamonds are not in it: 300 is
    /// the balance that the server is expected to tell.
    /// </summary>
    const int Op = EquipmentDevourOnline.Op, Food = 120, Gold = 50_000_000, Stones = 900, Diamonds = 300;

    readonly TestGame _game = TestGame.World();
    readonly TestServer _server = new();
    readonly ItemInstance _gun = Piece("gun", ItemType.HumanWeapon, "EQ-gun");

    public DevourOnlineTests()
    {
        Item(EquipmentDevourRules.StoneId, ItemType.HumanNormal);
        (Save.gold, Save.legend) = (Gold, 900_000);
        Hero.equiped[0] = _gun;
        Save.items.Add(new() { id = EquipmentDevourRules.StoneId, num = 10 });
        // The stones lie in two places, 10 in the bag and 890 in the warehouse, so a sum over one
        // of them would not reach 900.
        Save.warehouseList.Add(new() { id = EquipmentDevourRules.StoneId, num = Stones - 10 });
        // Same id as the target and no affix either, so each of them is worth a whole portion.
        for (int i = 0; i < Food; i++) Save.items.Add(Piece("gun", ItemType.HumanWeapon, $"EQ-{i}"));
        _server.LogIn("a");
        TestServer.Fetch();
        // The upload comes first, so that the status read next belongs to a save that the server
        // has.
        Store();
        Read();
    }

    public void Dispose()
    {
        // In the reverse order of their making: the server goes while the game still stands.
        _server.Dispose();
        _game.Dispose();
    }

    static void Read() => TestServer.Await(() => EquipmentDevourOnline.LoadAsync(Save));

    /// <summary>
    /// Marks the save as changed and pushes it at once, then waits until nothing is unsent and no
    /// upload is under way. A test that goes on earlier could meet a server with the older save.
    /// </summary>
    static void Store()
    {
        Host.Post(() => { CloudSaveManager.MarkDirtyAndPushSoon(); CloudSaveManager.PushCheckpointNow(); });
        Host.Step();
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges && !CloudSaveManager.UploadInFlight);
    }

    /// <summary>In a frame, so that the server's answer comes in one, too.</summary>
    static void OpenWindow()
    {
        Host.Post(() => EquipmentDevourWindow.Open(null));
        Host.Step();
    }

    /// <summary>
    /// Takes as many pieces from the front of the food list as the next level needs portions, and
    /// waits for the outcome. It spends pieces of the shared Save, so the same call costs more
    /// after each level gained.
    /// </summary>
    EquipmentDevourOnline.Outcome Feed(bool paid = false)
    {
        var food = EquipmentDevourRules.Materials(Save, _gun).Take(EquipmentDevourRules.Cost(_gun.devourLevel + 1).Materials).ToArray();
        return TestServer.Await(() => EquipmentDevourOnline.UpgradeAsync(Save, _gun, food, paid));
    }

    [Fact]
    public void Who_rejoins_still_wears_what_has_devoured_others()
    {
        // A fixed seed, so that the number of failed tries is the same in each run.
        Dice.Seed(2);
        while (_gun.devourLevel == 0)
        {
            // A try can fail, so this is repeated until the gun is at +1, with the upload finished
            // before the next try.
            Feed();
            TestServer.Until(() => !CloudSaveManager.UploadInFlight);
        }
        // The gun moves to the nurse and loses its level and steps, as if from a save that knows
        // nothing of them. The level at the end can therefore come only from what Read fetches.
        ActorStat nurse = new() { id = "nurse", hp = 1 };
        (Hero.equiped[0], nurse.equiped[0], _gun.devourLevel, _gun.devourSteps) = (null, _gun, 0, null);
        Save.initActorStatDic["nurse"] = nurse;
        Read();
        // She joins after the status was read, so the levels must also reach somebody who was no
        // member then.
        GameManager.instance.OnNewHumanJoin("b", "nurse", null);
        Assert.Equal(1, Save.actors.Find(member => member.id == "nurse")!.equiped[0]!.devourLevel);
    }

    [Fact]
    public void One_key_takes_nothing_apart_before_the_levels_are_known()
    {
        (_gun.affixId, _gun.affixStar) = ("affix", 1);
        DataUtil.itemDataDic["gun"].legendDropLevel = 10;
        (Hero.equiped[0], Save.items) = (null, [_gun]);
        Store();
        // The status that follows the entry is lost, so the game has the save but not the levels.
        _server.Lose(Op);
        TestServer.Await(async () => SaveManager.EnterOnlineCloud((await CloudSaveManager.PullAsync()).SavePlayer!));
        LegendDecomposePanel.instance.OpenMarked(3);
        // Without the levels a fed gun could not be told from a plain one, so nothing is marked
        // for taking apart.
        Assert.Empty(LegendDecomposePanel.instance.selectedList);
        Read();
        LegendDecomposePanel.instance.OpenMarked(3);
        // The same call marks the gun once the levels are known and it proves to be at +0.
        Assert.Single(LegendDecomposePanel.instance.selectedList);
    }

    [Fact]
    public void An_upgrade_costs_everything_but_the_level()
    {
        Dice.Seed(2);
        int gold = Gold, stones = Stones, food = Food, level = 0, failures = 0;
        // The limit of 40 ends the loop if the level should stop rising; the check for 6 below
        // then fails.
        for (int tries = 0; tries < 40 && level < 6; tries++)
        {
            // The price of the next level, fetched before the try because a success raises the
            // level.
            var quote = EquipmentDevourRules.Cost(level + 1);
            var outcome = Feed();
            // Ok says that the server has dealt with the request, Success that the roll was won. A
            // lost roll is therefore no error and has no message.
            Assert.Equal((true, null), (outcome.Ok, outcome.Message));
            if (outcome.Success) level++; else failures++;
            (gold, stones, food) = (gold - quote.Gold, stones - quote.Stones, food - quote.Materials);
            // A failed try takes gold, stones and food too but leaves the level. There are as many
            // steps as levels, since each level was won here and none is an old one.
            Assert.Equal((level, level, gold, stones, food), (_gun.devourLevel, _gun.devourSteps?.Length ?? 0, Save.gold, EquipmentDevourRules.StonesIn(Save), EquipmentDevourRules.Materials(Save, _gun).Length));
            // The number the window shows must follow the receipt without another Read.
            Assert.Equal(stones, EquipmentDevourOnline.Stones);
            TestServer.Until(() => !CloudSaveManager.UploadInFlight);
        }
        Assert.Equal(6, level);
        // Otherwise the branch for a lost roll would not have been tested.
        Assert.True(failures > 0);
        Assert.Equal(100 + 18, EquipmentDevourCombat.Attack(DataUtil.itemDataDic["gun"], _gun));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // the server has ended in between
    public void What_no_save_shows_has_never_happened(bool isRestarted)
    {
        _server.Delay(Op);          // the status before the upgrade arrives
        _server.Lose(Op);           // and the receipt never does
        var food = EquipmentDevourRules.Materials(Save, _gun).Take(1).ToArray();
        // The second function runs while the upgrade is waiting, which is the moment to deliver
        // the late status and let the time pass.
        var outcome = TestServer.Await(() => EquipmentDevourOnline.UpgradeAsync(Save, _gun, food, paid: true), () =>
        {
            // Sent again and again until both mishaps have happened, because the status has to
            // arrive before the upgrade itself is sent.
            TestServer.Until(() => { _server.SendLate(); return _server.HadItsMishaps; });
            // Long enough for the game to give up waiting for the receipt.
            GameTime.Advance(9);
        });
        Assert.Equal("强化结果待同步，请重新登录核对", outcome.Message);
        // Levels still count, but there is no other upgrade.
        Assert.Equal((false, true, Gold, 0), (EquipmentDevourOnline.Active, EquipmentDevourOnline.BonusesActive, Save.gold, _gun.devourLevel));
        // The outcome is unknown, so a second upgrade is refused instead of being sent on top.
        Assert.False(Feed().Ok);

        GameTime.Advance(31);       // the lost answer is no longer expected
        if (isRestarted)
        {
            // The new server has no memory of the open request, and the game's session and cloud
            // state are reset to match before the save is fetched.
            _server.Restart();
            NetSession.Reset();
            _server.LogIn("a");
            CloudSaveManager.ResetSessionState();
            TestServer.Fetch();
        }
        // This save still has all its gold and a gun at +0. By storing it the server learns that
        // the upgrade did not reach the player.
        Store();
        Read();
        // The upgrade is undone on the server as well: level 0 and the full 300 diamonds.
        Assert.Equal((true, 0, Diamonds), (EquipmentDevourOnline.Active, _gun.devourLevel, EquipmentDevourOnline.Diamonds));
        // The food that was sent with it must be free again.
        Assert.True(EquipmentDevourOnline.MaterialAvailable(food[0]));
        // A paid upgrade is certain, so one try is enough.
        Assert.True(Feed(paid: true).Success);
        Assert.Equal((1, Diamonds - 20), (_gun.devourLevel, EquipmentDevourOnline.Diamonds));
    }

    [Fact]
    public void Levels_that_a_login_has_not_heard_of_come_a_little_later()
    {
        Assert.True(Feed(paid: true).Success);
        TestServer.Until(() => !CloudSaveManager.UploadInFlight);
        // The status after the next login is lost, and the levels come from there and not from the
        // save.
        _server.Lose(Op);
        _server.LogInAgain("a");
        // Taken from the hero after the login, as _gun need not be the object that he wears now.
        var gun = Hero.equiped[0]!;
        Assert.Equal((false, 0), (EquipmentDevourOnline.BonusesActive, gun.devourLevel));
        // Nobody calls Read: the game has to ask again by itself while the time goes on.
        TestServer.Until(() => EquipmentDevourOnline.Active, frame: .1);
        Assert.Equal(1, gun.devourLevel);
    }

    [Fact]
    public void After_a_lost_receipt_the_next_upgrade_needs_no_new_login()
    {
        _server.Double(Op);         // the status before the upgrade
        _server.Lose(Op);           // and the receipt
        var food = EquipmentDevourRules.Materials(Save, _gun).Take(1).ToArray();
        EquipmentDevourOnline.Outcome? outcome = null;
        // Posted and not awaited, so that the loop below moves the time on in small frames until
        // the game gives up.
        Host.Post(async () => outcome = await EquipmentDevourOnline.UpgradeAsync(Save, _gun, food, paid: true));
        TestServer.Until(() => outcome != null, frame: .1);
        Assert.Equal((false, false), (outcome!.Value.Ok, EquipmentDevourOnline.Active));
        // The game clears up the open request by itself, without the Store and Read of the test
        // above.
        TestServer.Until(() => EquipmentDevourOnline.Active, frame: .1);
        // As if the upgrade had not been: nothing paid, nothing gained.
        Assert.Equal((0, Gold, Diamonds), (_gun.devourLevel, Save.gold, EquipmentDevourOnline.Diamonds));
        Assert.True(Feed(paid: true).Success);
    }

    [Fact]
    public void What_was_won_since_the_login_can_be_spent()
    {
        Save.items.Add(new() { id = EquipmentDevourRules.StoneId, num = 20 });
        // Marked only, not pushed at once; opening the window must still lead to a status that
        // counts the 20 new stones.
        Host.Post(CloudSaveManager.MarkDirtyAndPushSoon);
        Host.Step();
        OpenWindow();
        TestServer.Until(() => EquipmentDevourOnline.Stones == Stones + 20);
    }

    [Fact]
    public void The_window_waits_for_the_server()
    {
        string Told(string path) => TextOf(EquipmentDevourWindow.instance, path);
        OpenWindow();
        TestGame.Taps(Key.A, Key.A, Key.Down, Key.Down);                         // the first gun eats the second
        Assert.Equal(("+0 → +1", "材料 1 / 1 份"), (Told("Panel/Upgrade/Step"), Told("Panel/Upgrade/Hint")));
        TestGame.Taps(Key.Right, Key.A, Key.Left, Key.A, Key.A, Key.B);         // certain; asked twice, and in a hurry
        // The second A and the B fall into the wait, and neither sends another request nor closes
        // the box.
        Assert.Equal("正在强化…", Told("Modal/Box/Confirm/Text"));
        var result = EquipmentDevourWindow.instance.Entity.Need("Result");
        TestServer.Until(() => result.Shown);
        TestGame.Taps(Key.A, Key.B);                                            // not before it has been seen
        Assert.Equal((true, "+0 → +1"), (result.Shown, Told("Result/Box/Line")));
        // The result takes no key until it has been on screen for a while.
        Host.Frames(60);
        TestGame.Tap(Key.A);
        // A closes the result, and the window already offers the next step. The certain upgrade
        // has cost 20 diamonds.
        Assert.Equal((false, "+1 → +2", Diamonds - 20), (result.Shown, Told("Panel/Upgrade/Step"), EquipmentDevourOnline.Diamonds));

        TestServer.Until(() => !CloudSaveManager.UploadInFlight);
        // 7 is the request that uploads a save. The upgrade waits for that upload, so this time it
        // fails before anything is asked of the server.
        _server.Delay(7);
        TestGame.Taps(Key.Up, Key.Up, Key.Right, Key.A, Key.Down, Key.Down, Key.A, Key.Left, Key.A);
        TestServer.Until(() => _server.HadItsMishaps);
        GameTime.Advance(9);
        TestServer.Until(() => result.Shown);
        // Unlike after a lost receipt, the outcome is certain here: nothing was sent, so the
        // player may simply try again.
        Assert.Equal(("强化未完成", "强化前存档未同步，请重试"), (Told("Result/Box/Title"), Told("Result/Box/Line")));
        TestGame.Taps(Key.A, Key.B, Key.B);
        Assert.False(EquipmentDevourWindow.IsOpen);
    }

    [Fact]
    public void Only_a_receipt_that_fits_is_believed()
    {
        (_gun.devourLevel, _gun.devourSteps, Save.eventDic[VerifiedIncomeReceipt.RevisionKey]) = (1, [[150, 150, 150, 150]], 7);
        var request = new EquipmentDevourOnline.Request { requestId = "r", target = "EQ-gun", level = 1, materials = ["EQ-1"] };
        // Made anew for each check, since the changes below write into it. Gold and legend are
        // what the save holds less the price of +2, the revision is above the 7 that is known, and
        // the old step stands unchanged before the new one.
        EquipmentDevourOnline.Receipt Right() => new()
        {
            requestId = "r", target = "EQ-gun", success = true, before = 1, after = 2, gold = Gold - 200_000, legend = 900_000 - 800, stones = 1, revision = 8,
            materials = ["EQ-1"], steps = [[150, 150, 150, 150], [200, 200, 200, 200]],
        };
        bool Fits(Action<EquipmentDevourOnline.Receipt> change)
        {
            var receipt = Right();
            change(receipt);
            return EquipmentDevourOnline.Fits(receipt, request, Save, _gun, EquipmentDevourRules.Cost(2));
        }
        Assert.True(Fits(_ => { }));
        // A lost roll fits too: the level and the steps stay as they were, but the price is still
        // taken.
        Assert.True(Fits(receipt => (receipt.success, receipt.after, receipt.steps) = (false, 1, _gun.devourSteps)));
        // Each breaks one thing in a receipt that otherwise fits: another request or target, a
        // level skipped, a wrong balance, an old revision, other food, stones below zero, an old
        // step rewritten, steps missing.
        Action<EquipmentDevourOnline.Receipt>[] wrong =
        [
            receipt => receipt.requestId = "other", receipt => receipt.target = "EQ-2", receipt => receipt.after = 3, receipt => receipt.gold++, receipt => receipt.legend--,
            receipt => receipt.revision = 7, receipt => receipt.materials = ["EQ-2"], receipt => receipt.stones = -1, receipt => receipt.steps![0][0]++, receipt => receipt.steps = null,
        ];
        Assert.All(wrong, change => Assert.False(Fits(change)));
        request.guaranteed = true;
        // The same lost roll that was accepted above does not fit once success was guaranteed.
        Assert.False(Fits(receipt => (receipt.success, receipt.after, receipt.steps) = (false, 1, _gun.devourSteps)));
    }

    [Fact]
    public void One_bad_entry_changes_nothing()
    {
        var other = Save.items.First(item => item.id == "gun");
        // The good entry stands before the bad one, whose 11 is above the highest level of 10. It
        // must not be applied before the bad one is found.
        Assert.Throws<InvalidDataException>(() => EquipmentDevourOnline.ApplyProgress(Save, new() { [other.instanceId] = 3, ["EQ-gun"] = 11 }, null));
        Assert.Equal(0, other.devourLevel);
        EquipmentDevourOnline.ApplyArenaProgress(Save, """{"arenaDevour":{"levels":{"EQ-gun":4}}}""");
        Assert.Equal(4, _gun.devourLevel);
        // A message without arena levels leaves the 4 in place and does not set it to 0.
        EquipmentDevourOnline.ApplyArenaProgress(Save, "{}");
        Assert.Equal(4, _gun.devourLevel);
    }

    [Fact]
    public void The_server_trusts_only_the_save_that_it_has()
    {
        var (line, _) = _server.Enter("b");
        TestServer.Ask(line, 8, new { zip = 0 });
        string save = CloudSaveSerializer.SerializeSave(Save);
        long account = long.Parse(TestServer.Ask(line, 2, new { username = "b", password = "secret" })["accountId"]);
        // The upload is answered with a hash that names this very save, and an upgrade has to
        // quote it.
        string hash = TestServer.Ask(line, 7, new { data = save, accountId = account })["marketCheckpointHash"];
        // Asks for an upgrade and gives the server's text, which is empty if it agrees. Each call
        // has a new request id, so none is taken for a repetition.
        string Refused(string checkpointHash, int level, string target, params string[] materials) =>
            TestServer.Ask(line, Op, new { requestId = Guid.NewGuid().ToString("N"), checkpointHash, target, level, materials }).Text;
        Assert.Equal("存档还没有同步，请重试", Refused("old", 0, "EQ-gun", "EQ-1"));
        Assert.Equal("装备强化等级已变化", Refused(hash, 1, "EQ-gun", "EQ-1"));
        Assert.Equal("没有找到主装备", Refused(hash, 0, "EQ-none", "EQ-1"));
        // None at all, the same piece twice, two where one is needed, the target itself, and a
        // piece that is not in the save.
        foreach (string[] food in (string[][])[[], ["EQ-1", "EQ-1"], ["EQ-1", "EQ-2"], ["EQ-gun"], ["EQ-none"]]) Assert.Equal("材料不对，请重新选择", Refused(hash, 0, "EQ-gun", food));
        // The same hash and food as in the refusals above still work, so a refusal has used up
        // nothing.
        Assert.Equal("", Refused(hash, 0, "EQ-gun", "EQ-1"));
    }

    [Fact]
    public void A_room_hears_of_all_that_its_members_wear()
    {
        string folder = Directory.CreateTempSubdirectory("rustland-devour-").FullName;
        using (var store = new Store(Path.Combine(folder, "server.db")))
        {
            var zone = new Zone(store);
            var saves = new SaveArea(zone);
            var area = new DevourArea(zone, saves, new Wallet(zone, saves));
            store.Do(() =>
            {
                saves.Keep(7, SaveArea.Read(CloudSaveSerializer.SerializeSave(Save), packed: null), gold: 0, level: 1);
                // Just the gun that the hero wears, at +0 too; the 120 in the bag are not told.
                var (id, part) = Assert.Single(area.Worn(7));
                Assert.Equal(("EQ-gun", "gun", 0), (id, part.model, part.level));
            });
        }
        // Outside the using block, so that the database is closed before its folder goes.
        Directory.Delete(folder, recursive: true);
    }
}

/*
 * Plays the terminal's screens through key presses against a test server and checks what the
 * player reads, what his save holds and what the server answers. Begin logs the game in as "a" and
 * puts "b" on a bare line, where a test sends numbered messages by hand. Open and Choose walk the
 * terminal to an entry, Type fills its input line, and Leave closes it. The panel, the save and
 * the managers are static, so a test sets up its TestGame first and then its server. Server and
 * game need frames to answer each other, so tests wait with TestServer.Until before they look.
 */
using System.Text.Json;
using Vantor.Server;
using Vantor.Testing;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.hotfix;

/// <summary>The windows of downloaded code, by keys, with a second player on a line of his own.</summary>
public sealed class ScriptFeatureTests
{
    static ScriptPanel Screen => ScriptPanel.instance;
    static string Shown => Screen.page.Need("Content").Need<Text>().Content;

    /// <summary>
    /// Typed text counts only once Enter has been given, and three frames then let the panel take
    /// it up. An empty text is a key press of its own: in the chat it closes the input line.
    /// </summary>
    static void Type(string text)
    {
        TextInput.Type(text);
        TextInput.Edit(TextEdit.Enter);
        Host.Frames(3);
    }

    /// <summary>Opens the terminal with Y and chooses the entry.</summary>
    static void Open(string entry)
    {
        Choose(entry);
        // The title is what proves the entry has opened. Entries that open a panel of their own,
        // or that only act, are chosen with Choose, because this wait is for the terminal's title.
        TestServer.Until(() => Screen.Title == entry);
    }
    /// <summary>
    /// Steps down until the heading names the entry, twenty steps at most, then presses A on the
    /// row it has reached. A wrong or missing entry is therefore not noticed here but by the wait
    /// that follows.
    /// </summary>
    static void Choose(string entry)
    {
        TestGame.Tap(Key.Y);
        TestServer.Until(() => Screen.Entity.Shown);
        for (int i = 0; i < 20 && Screen.page.Need("Head").Need<Text>().Content != entry; i++) TestGame.Tap(Key.Down);
        TestGame.Tap(Key.A);
    }

    /// <summary>
    /// One press of B may lead only from a screen back to the terminal, so it is pressed until
    /// nothing is shown.
    /// </summary>
    static void Leave()
    {
        while (Screen.Entity.Shown) TestGame.Tap(Key.B);
    }

    /// <summary>
    /// Fetches the scripts before the login, then gives "b" the name 铁锅, which several tests type
    /// or expect to be taken. Reporting the name of "a" is only posted to the game, so it may still
    /// be under way when this returns. The caller gets the line and account of "b".
    /// </summary>
    static (Caller Line, long Account) Begin(TestServer server)
    {
        server.FetchScripts();
        server.LogIn("a");
        var other = server.Enter("b");
        TestServer.Ask(other.Line, 11, new { name = "铁锅" });
        Host.Post(NetManager.Instance!.EnsureDisplayNameReported);
        return other;
    }

    [Fact]
    public void Whose_name_is_taken_hears_where_to_choose_another()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        // The name belongs to "b" since Begin. Writing it into the local save and reporting again
        // makes the server meet a duplicate, and the tip must then mention 改名.
        SaveManager.GetSavePlayer()!.nameDic["main1"] = "铁锅";
        Host.Post(NetManager.Instance!.EnsureDisplayNameReported);
        TestServer.Until(() => TipLine.Shown.Contains("改名"));
    }

    [Fact]
    public void What_one_writes_the_other_reads()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        var (line, _) = Begin(server);
        Open("聊天");
        TestGame.Tap(Key.A);
        Type("有人<吗>？");
        TestServer.Until(() => line.HasNews);
        // The line carries the text just as it was typed, while the page shows its angle brackets
        // in full width. The two checks differ for that reason.
        Assert.Equal("有人<吗>？", line.Read()["content"]);
        TestServer.Until(() => Shown.Contains("有人＜吗＞？"));

        line.Send(9, new { channel = 1, content = "有。" });
        TestServer.Until(() => Shown.Contains("有。"));
        // A long talk stays on its page.
        for (int i = 0; i < 4; i++) line.Send(9, new { channel = 1, content = i + new string('长', 199) });
        // Each of the four messages has 200 characters, a digit and 199 times 长. The digit 3 marks
        // the last, so once it is seen the page has taken them all, and the text must still be no
        // higher than the page.
        TestServer.Until(() => Shown.Contains("　3长"));
        Assert.InRange(Screen.page.Need("Content").Need<Text>().PreferredHeight, 1, Screen.page.Need<Rect>().Height);
        // What comes on another page is not missed.
        line.Send(9, new { channel = 5, target = "a", content = "在？" });
        // The message went to the private channel while another page was open, so it is counted on
        // that page's tab.
        TestServer.Until(() => Screen.Entity.GetAll<Text>().Exists(tab => tab.Content == "私聊 1"));
        Type("");                                              // an empty line gives the buttons back
        // Two turns lead to the private page. Nobody is chosen there yet, so the first line typed
        // is taken as a name and the second as the message. That the name belongs to nobody comes
        // out only when the message is sent.
        TestGame.Tap(Key.R);
        TestGame.Tap(Key.R);
        TestServer.Until(() => Screen.input.Need("Placeholder").Need<Text>().Content.StartsWith("写给谁"));
        TestGame.Tap(Key.A);
        Type("谁也不是");
        TestServer.Until(() => Screen.input.Need("Placeholder").Need<Text>().Content.StartsWith("对谁也不是"));
        Type("在吗");
        TestServer.Until(() => Shown.Contains("没有找到「谁也不是」"));
        Type("");
        TestGame.Tap(Key.B);                                   // back to the terminal, on the same row
        TestServer.Until(() => Screen.page.Need("Head").Need<Text>().Content == "聊天");
        TestGame.Tap(Key.B);
        // Closing the terminal must also end the pause it put on the game, or the player would
        // stand still with nothing on the screen.
        Assert.False(Screen.Entity.Shown || GameManager.instance.isPause);

        line.Send(9, new { channel = 1, content = "走吧。" });
        // With the terminal closed, the same kind of message appears in the tip line, with the
        // sender's name before it.
        TestServer.Until(() => TipLine.Shown == "铁锅：走吧。");
    }

    /// <summary>Two may share a computer: the first is thrown out, and the second logs in.</summary>
    [Fact]
    public void Who_plays_next_in_the_same_window_reads_nothing_that_was_for_the_last_one()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        var (line, _) = Begin(server);
        TestServer.AwaitArrival();
        line.Send(9, new { channel = 5, target = "a", content = "别告诉他" });
        TestServer.Until(() => TipLine.Shown.Contains("别告诉他"));
        // News only stops at the chat row and reads its note. It does not open the chat, so the
        // count is still there to be lost when the player goes through the title.
        Assert.Equal("1 句新的", News());
        Leave();
        Scenes.Load(SceneID.Title);
        Host.Frames(3);
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        // Leaving for the title and entering again must drop the count along with the messages.
        // The same account comes back here, so it is the way through the title that clears them.
        Assert.Equal("", News());

        static string News()
        {
            TestGame.Tap(Key.Y);
            TestServer.Until(() => Screen.Entity.Shown);
            for (int i = 0; i < 20 && Screen.page.Need("Head").Need<Text>().Content != "聊天"; i++) TestGame.Tap(Key.Down);
            return Screen.page.Need("Note").Need<Text>().Content;
        }
    }

    /// <summary>
    /// Everything is laid ready before the game logs in: a sale that has been paid by mail, and a
    /// request from "b" for friendship. The terminal must then show both notes without either
    /// screen having been opened.
    /// </summary>
    [Fact]
    public void The_terminal_knows_what_has_come_while_the_player_was_away()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        var (line, account) = server.Enter("a");
        TestServer.Ask(line, 11, new { name = "a" });
        TestServer.Ask(line, 8, new { zip = 0 });
        string sale = TestServer.Ask(line, 57, new { reqId = "1", kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 1 } } })["logId"];
        // The sale is vouched for by a mark in the uploaded save. With three dollar signs only
        // triple braces are filled in, so a sale with the id 5 gives
        // {"eventDic":{"npc_sale_5":1}}.
        TestServer.Tell(line, 7, new { accountId = account, data = $$$"""{"eventDic":{"npc_sale_{{{sale}}}":1}}""" });
        TestServer.Ask(server.Enter("b").Line, 301, new { data = """{"name":"a"}""" });
        Begin(server);
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        TestServer.AwaitArrival();
        Host.Frames(3);
        TestGame.Tap(Key.Y);
        TestServer.Until(() => Screen.Entity.Shown);
        string[] news = ["1 封没领", "1 人想认识你"];
        // Intersect keeps the order of the expected notes and drops those not on the screen, so
        // the two are equal only if both notes are found. Other texts do not matter.
        Assert.Equal(news, news.Intersect(Screen.Entity.GetAll<Text>().Select(text => text.Content)));
    }

    [Fact]
    public void Who_answers_yes_is_a_friend_on_both_sides()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        var (line, account) = Begin(server);
        Open("好友");
        TestGame.Tap(Key.A);
        TestServer.Until(() => Screen.input.On);
        Type("铁锅");
        TestServer.Until(() => Screen.list.Need("0/Value").Need<Text>().Content == "还没回答");
        Answer news;
        // Other news may come first on the same line, so it is read and thrown away until the
        // request itself arrives.
        do news = line.Read(); while (news.Op != 9500);
        Assert.Contains("想和你做朋友", news["text"]);
        var mine = TestServer.Ask(line, 300).Body.GetProperty("friends")[0];
        // On the side that was asked, type 2 stands for a request still without an answer. After
        // the yes, the same entry is read as type 1.
        Assert.Equal(2, mine.GetProperty("type").GetInt32());
        TestServer.Ask(line, 302, new { data = $$"""{"account":{{mine.GetProperty("account")}},"action":1}""" });
        TestServer.Until(() => Screen.list.Need("0/Value").Need<Text>().Content == "在线");
        // The new name must reach the team screen: the invitation there is expected to say 铁盆, not
        // the name under which he was befriended.
        TestServer.Tell(line, 11, new { name = "铁盆" });

        // The key that opens the terminal ends no friendship by itself.
        TestGame.Tap(Key.Y);
        Assert.Contains("再按一次", Shown);

        // He is invited without typing his name.
        Leave();
        Open("队伍");
        TestServer.Until(() => Screen.list.Need("0/Name").Need<Text>().Content == "邀请铁盆");
        TestGame.Tap(Key.A);
        while (TestServer.Read(line).Op != 9503) { }
        // Asking on a new line after the restart shows that the friendship was stored and did not
        // only live in the server's memory.
        server.Restart();
        Assert.Equal(1, TestServer.Ask(server.Enter("b").Line, 300).Body.GetProperty("friends")[0].GetProperty("type").GetInt32());
    }

    [Fact]
    public void Two_players_form_a_team_and_are_called_to_a_battle()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        var (line, _) = Begin(server);
        Open("队伍");
        TestGame.Tap(Key.A);
        TestServer.Until(() => Screen.input.On);
        Type("铁锅");
        Answer asked;
        // The invitation carries the team's id, and the answer has to name that same id, so it is
        // taken from the message.
        do asked = TestServer.Read(line); while (asked.Op != 9503);
        line.Send(331, new { data = $$"""{"teamId":{{asked["teamId"]}},"accept":true}""" });
        TestServer.Until(() => Screen.list.Need("1/Name").Need<Text>().Content == "铁锅");
        Leave();
        while (GameManager.instance.isPause) TestGame.Tap(Key.A, frames: 30);

        // "b" reports the scene and the very cell where the player stands before he sends 29. The
        // player has done nothing himself, and still has to become a guest in the battle.
        var cell = GameManager.instance.player!.Position;
        line.Send(12, new { locId = GameManager.instance.activeGameSceneId, x = cell.X, y = cell.Y });
        line.Send(29);
        TestServer.Until(() => TeamBattleClient.IsGuest);
    }

    /// <summary>
    /// Both halves of a sale, handing over the goods and claiming the mail, have their answer held
    /// back until the game asks again. The late answers then come on top of the new ones, and
    /// neither the mail nor the gold may be doubled.
    /// </summary>
    [Fact]
    public void What_is_sold_is_paid_once_though_answers_are_late()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        Begin(server);
        var save = SaveManager.GetSavePlayer()!;
        Host.Post(() => _ = CloudSaveManager.PullAsync());
        save.items.Clear();
        save.items.Add(new("repair00", 3, false, 0, 0));
        // The whole stack of three is sold, so the expected sum is three times the price of one.
        // The gold is noted now, before anything is paid.
        int price = 3 * DataUtil.itemDataDic["repair00"].GetSellGold(), gold = save.gold;

        server.Delay(57);
        // The goods leave the save only in the callback for success. Any refusal fails the test at
        // once with its reason.
        Host.Post(() => NpcSellCommit.Submit(save.items, [new(save.items[0], 3)], _ => save.items.Clear(), reason => Assert.Fail(reason)));
        TestServer.Until(() => server.HadItsMishaps);
        Host.Step(16);                                          // the game has lost its patience, and asks again
        server.SendLate();
        TestServer.Until(() => save.items.Count == 0);

        Open("邮箱");
        TestServer.Until(() => Screen.list.Need("0").On);
        // Two requests for one sale must leave one mail, so the second row stays empty.
        Assert.False(Screen.list.Need("1").On);
        server.Delay(322);
        TestGame.Tap(Key.A);
        TestServer.Until(() => server.HadItsMishaps);
        Host.Step(11);
        server.SendLate();
        TestGame.Tap(Key.A);
        TestServer.Until(() => save.gold == gold + price);
        TestServer.Until(() => Screen.list.Need("0/Value").Need<Text>().Content == "领过了");
        // Claims once more, by the row's key and by Y. The wait above ended as soon as the sum was
        // right, so only the check at the end shows that no later press or answer paid again.
        TestGame.Taps(Key.A, Key.Y);
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        var mail = TestServer.Ask(server.Enter("a").Line, 320, new { data = """{"size":9}""" });
        Assert.Equal((0, gold + price), (mail.Body.GetProperty("unclaimed").GetInt32(), save.gold));
    }

    /// <summary>
    /// Follows a thing the whole way: the player offers it, "b" buys it and claims it from his
    /// mail, then offers two of the three again, and the player buys those.
    /// </summary>
    [Fact]
    public void A_thing_goes_from_one_player_s_save_into_the_other_s()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        var (line, account) = Begin(server);
        var save = SaveManager.GetSavePlayer()!;
        Host.Post(() => _ = CloudSaveManager.PullAsync());
        save.items.Clear();
        save.warehouseList.Clear();
        save.items.Add(new("repair00", 3, false, 0, 0));
        Open("集市");
        TestGame.Tap(Key.R);
        TestGame.Tap(Key.A);
        TestServer.Until(() => Screen.input.On);
        Type("50");
        TestServer.Until(() => save.items.Count == 0);
        // Reads until the answer bears the number of the question, because offers, mails and chat
        // may bring other news in between.
        Answer Ask(int op, string data)
        {
            line.Send(op, new { data });
            for (Answer news; ;) if ((news = TestServer.Read(line)).Op == op) return news;
        }
        JsonElement Offers() => Ask(310, """{"size":9}""").Body.GetProperty("list");
        while (Offers().GetArrayLength() == 0) Host.Frames(5);  // the save has arrived without the thing
        long id = Offers()[0].GetProperty("id").GetInt64();

        // The other one has taken it and brought it back to the market.
        TestServer.Ask(line, 8, new { zip = 0 });
        // Buying gives the id of a mail, and claiming that mail has to be marked in the buyer's
        // save as mail_claimed_ with the id. A new offer is marked in the same way as
        // market_offer_ with its id.
        var mail = Ask(312, JsonSerializer.Serialize(new { id })).Body.GetProperty("id").GetInt64();
        Ask(322, JsonSerializer.Serialize(new { id = mail }));
        line.Send(7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = new Dictionary<string, int> { ["mail_claimed_" + mail] = 1 } }) });
        var thing = WireJson.Write(new ItemInstance("repair00", 2, false, 0, 0));
        long back = Ask(311, JsonSerializer.Serialize(new { itemJson = thing, price = 30, expireHours = 5 })).Body.GetProperty("id").GetInt64();
        line.Send(7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = new Dictionary<string, int> { ["market_offer_" + back] = 1 } }) });
        while (Offers().GetArrayLength() == 0) Host.Frames(5);

        // Taken after the first sale and right before the purchase, so the difference at the end
        // is the price of 30 alone.
        int gold = save.gold;
        TestGame.Tap(Key.L);
        TestServer.Until(() => Screen.list.Need("0/Value").Need<Text>().Content == "30 G");
        Assert.Equal("repair00", Screen.page.Need("Picture").Need<Image>().Sprite?.Name);
        Assert.EndsWith(" ×2", Screen.list.Need("0/Name").Need<Text>().Content);
        TestGame.Tap(Key.A);
        // The first A only asks, and the second one pays. The question has to name the price.
        Assert.Contains("付 30 G？", Shown);
        TestGame.Tap(Key.A);
        TestServer.Until(() => save.items.Count == 1);
        Assert.Equal((gold - 30, "repair00", 2), (save.gold, save.items[0].id, save.items[0].num));
    }

    /// <summary>
    /// Three sellers with twenty offers each make sixty, with prices running on from 1 to 60 across
    /// the sellers. The price thus tells the age of an offer: 60 G is the newest and 1 G the
    /// oldest.
    /// </summary>
    [Fact]
    public void The_market_shows_the_oldest_of_many_offers_too()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        Begin(server);
        int price = 0;
        foreach (string name in (string[])["c", "d", "e"])
        {
            var (line, account) = server.Enter(name);
            TestServer.Tell(line, 8, new { zip = 0 });
            var marks = new Dictionary<string, int>();
            for (int i = 0; i < 20; i++)
            {
                string offer = JsonSerializer.Serialize(new { itemJson = """{"id":"repair00","num":1}""", price = ++price, expireHours = 5 });
                marks["market_offer_" + TestServer.Tell(line, 311, new { data = offer })["id"]] = 1;
            }
            // The marks of all twenty offers go up in one save, after the last offer has its id.
            TestServer.Tell(line, 7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = marks }) });
        }
        Open("集市");
        TestServer.Until(() => Screen.list.Need("0/Value").Need<Text>().Content == $"{price} G");
        // The first row is already chosen, so 59 steps lead to the sixtieth offer. It has to be
        // reachable by the Down key alone.
        for (int i = 1; i < price; i++) TestGame.Tap(Key.Down);
        Assert.Contains(Screen.list.GetAll<Text>(), text => text.Content == "1 G");
    }

    [Fact]
    public void Whoever_looks_at_an_offer_for_diamonds_reads_how_many_he_has()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        Begin(server);
        var (line, account) = server.Enter("c");
        TestServer.Tell(line, 8, new { zip = 0 });
        string offer = JsonSerializer.Serialize(new { itemJson = """{"id":"repair00","num":1}""", price = 7, currency = 1, expireHours = 5 });
        // The offer needs its mark in the seller's uploaded save, as in the other market tests.
        string mark = "market_offer_" + TestServer.Tell(line, 311, new { data = offer })["id"];
        TestServer.Tell(line, 7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = new Dictionary<string, int> { [mark] = 1 } }) });
        Open("集市");
        TestServer.Until(() => Shown.Contains("你有 300 钻石", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_sells_without_a_line_reads_so_and_goes_on_when_it_is_back()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        Begin(server);
        var save = SaveManager.GetSavePlayer()!;
        save.items = [new("repair00", 3, false, 0, 0)];
        Open("集市");
        TestGame.Tap(Key.R);
        // The line is cut while the selling page is open, and the test goes on only when the game
        // has noticed.
        server.Restart();
        TestServer.Until(() => HotfixBridge.IsReconnecting());
        TestGame.Tap(Key.A);
        TestServer.Until(() => Screen.input.On);
        Type("50");
        Assert.Contains("连不上服务器", Shown);
        TestGame.Tap(Key.L);
        Assert.Contains("连不上服务器", Shown);
        // Until here the session still knows its earlier port. Given the port the server has now,
        // it reconnects by itself, and the market loads without another key.
        NetSession.ZonePort = server.GamePort;
        TestServer.Until(() => Shown.Contains("没有人摆摊"));
        // A sale that never reached the server must not cost the goods.
        Assert.Single(save.items);
    }

    [Fact]
    public void A_tank_bought_for_diamonds_comes_once_with_ids_for_all_its_parts()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.MakeRich("a", 300);
        var (poor, _) = Begin(server);
        // "b" has not been made rich, so he is refused, while "a" can buy the same tank.
        Assert.Equal("钻石不足", TestServer.Ask(poor, 341, new { data = """{"goods":"tank_smzz","price":600}""" }).Text);
        var save = SaveManager.GetSavePlayer()!;
        Host.Post(() => _ = CloudSaveManager.PullAsync());
        int before = save.tanks.Count;
        Host.Post(CloudSaveManager.MarkDirtyAndPushSoon);
        // The push is only posted, so the save may still look clean for a moment. Waiting first
        // for the change to show and then for it to go makes sure that an upload really took
        // place.
        TestServer.Until(() => CloudSaveManager.LocalHasUnsyncedChanges);
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        Choose("钻石战车");
        TestServer.Until(() => DiamondTankPurchaseState.Synced);
        TestGame.Taps(Key.A, Key.A);
        TestServer.Until(() => save.tanks.Count > before);
        var tank = save.tanks[^1];
        // Four different ids beginning with EQ- are expected, so parts without an id or with a
        // shared one fail the test.
        Assert.Equal(("tank_smzz", 4), (tank.dipanId, tank.Parts.Select(part => part.instanceId).Where(id => id.StartsWith("EQ-", StringComparison.Ordinal)).Distinct().Count()));

        // It can wear a skin at once, although the last upload has only just been.
        double bought = GameTime.Real;
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        // The upload just before must not put this one off: the new tank has to be stored within
        // five seconds, since the server offers skins only for tanks it knows.
        Assert.InRange(GameTime.Real - bought, 0, 5);
        Assert.Contains(TestServer.Ask(151, new WbVehicleSkinReq { action = "query" }).Body<WbVehicleSkins>()!.tanks!, other => other.tankId == tank.id);

        // Once a stored save has shown it, it never comes again, whatever has become of it.
        save.tanks.Remove(tank);
        Host.Post(() => DiamondTankPurchaseState.Sync(() => { }));
        // Waits for the sync to begin before waiting for its end, because the flag is still set
        // from the earlier one.
        TestServer.Until(() => !DiamondTankPurchaseState.Synced);
        TestServer.Until(() => DiamondTankPurchaseState.Synced);
        Assert.Equal(before, save.tanks.Count);
    }

    /// <summary>
    /// Giving a button a key that is in use swaps the two: the button X gets the key R, and the
    /// button R gets the key X. Otherwise one button would be left without a key.
    /// </summary>
    [Fact]
    public void Settings_give_a_button_another_key_and_no_button_loses_its_own()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        Open("设置");
        TestGame.Taps(Key.Down, Key.Down, Key.A);                  // the menu, which has C
        TestServer.Until(() => Screen.asksKey.Shown);
        TestGame.Tap(Key.R);
        TestServer.Until(() => InputMap.GetKey("X") == Key.R);
        Assert.Equal(Key.X, InputMap.GetKey("R"));
        // The R that was pressed as an answer must not also turn a page or close the screen.
        Assert.Equal("设置", Screen.Title);

        TestGame.Tap(Key.X);                                       // now turns the page
        TestServer.Until(() => Shown.Contains("音乐"));
        TestGame.Tap(Key.Right);
        TestServer.Until(() => SaveManager.GetSavePlayer()!.gameVolume == 0);
        TestGame.Tap(Key.Left);
        // The volume goes round: one step to the left of 0 is 2.
        TestServer.Until(() => SaveManager.GetSavePlayer()!.gameVolume == 2);
    }

    /// <summary>
    /// Only the scripts are fetched and nobody logs in, so these entries have to work without an
    /// account.
    /// </summary>
    [Fact]
    public void Who_plays_alone_can_change_speed_and_difficulty_and_get_out_of_a_trap()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.FetchScripts();
        Open("设置");
        TestGame.Tap(Key.L);
        TestServer.Until(() => Screen.list.Need("1/Name").Need<Text>().Content == "难度");
        TestGame.Taps(Key.Right, Key.Down, Key.Right);
        TestServer.Until(() => SaveManager.GetSavePlayer() is { gameSpeed: 1, gameDifficulty: 2 });
        Leave();

        Choose("脱困");
        TestServer.Until(() => ChoicePanel.instance.Entity.Shown);
        TestGame.Tap(Key.A);
        // The player must stand on the very cell that the map names as its way out.
        TestServer.Until(() => HotfixBridge.GetMapSafePosText() == $"{GameManager.instance.player!.Position.X},{GameManager.instance.player.Position.Y}");
    }

    [Fact]
    public void A_hero_takes_a_name_that_nobody_has()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        Open("外观");
        string Note() => Screen.page.Need("Note").Need<Text>().Content;
        TestGame.Tap(Key.X);
        TestServer.Until(() => Screen.input.Shown);
        Type("铁锅");
        TestServer.Until(() => Note().Contains("有人用了"));
        // The input line stays open after a refusal, so the next name can be typed without
        // pressing X again.
        Type("铁盆");
        TestServer.Until(() => Note() == "改好了");
        Assert.Equal("铁盆", HotfixBridge.GetPlayerName());
    }

    [Fact]
    public void A_feature_that_fails_holds_up_no_other()
    {
        using var game = TestGame.World();
        // The bytes of the real scripts and the added lines are joined and run as one script.
        // Added are a menu entry whose value throws, a screen whose title is a number, an event
        // that throws and one that works.
        HotfixBootstrap.Run([.. GameScripts.Read(), .. """
            GameHotfix.Menu.push({ name: "坏的", alone: true, value() { throw new Error("value"); } });
            GameHotfix.Requests.bad = () => Game.ShowScreen(JSON.stringify({ title: 1 }), () => { });
            GameHotfix.Events.bad = () => { throw new Error("event"); };
            GameHotfix.Events.good = () => Game.AddLegend(1);
            """u8], "");
        HotfixBridge.RequestUi("bad", "");
        HotfixBridge.RequestEvent("bad", "");
        HotfixBridge.RequestEvent("good", "");
        Host.Frames(3);
        // The good event comes after the two bad calls, so a legend of 1 shows that neither
        // stopped it. The terminal must also still open and close, in spite of the broken entry.
        Assert.Equal(1, HotfixBridge.GetLegend());

        TestGame.Tap(Key.Y);
        TestServer.Until(() => Screen.Entity.Shown);
        TestGame.Tap(Key.B);
        Assert.False(Screen.Entity.Shown || GameManager.instance.isPause);
    }

    [Fact]
    public void A_screen_can_be_left_though_the_terminal_fails()
    {
        using var game = TestGame.World();
        HotfixBootstrap.Run([.. GameScripts.Read(), .. "GameHotfix.Requests.menu = () => { throw new Error(); };"u8], "");
        Host.Post(() => HotfixBootstrap.Domain!.Call("GameHotfix.Settings", "show"));
        TestServer.Until(() => Screen.Entity.Shown);
        // The presses are counted, not repeated until it works: two must be enough to get out,
        // even though the request for the menu throws.
        for (int i = 0; i < 2; i++) TestGame.Tap(Key.B, frames: 3);
        Assert.False(Screen.Entity.Shown || GameManager.instance.isPause);
    }

    [Fact]
    public void Whoever_leaves_the_arena_finds_the_terminal_where_he_left_it()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        Choose("竞技场");
        TestServer.Until(() => ArenaPanel.instance.Entity.Shown);
        TestGame.Tap(Key.B);
        TestServer.Until(() => Screen.Entity.Shown);
        // Coming back from the arena keeps the row, while a terminal that was closed and opened
        // again starts at its first row, 邮箱.
        Assert.Equal("竞技场", Screen.page.Need("Head").Need<Text>().Content);
        Leave();
        TestGame.Tap(Key.Y);
        TestServer.Until(() => Screen.Entity.Shown);
        Assert.Equal("邮箱", Screen.page.Need("Head").Need<Text>().Content);
    }

    [Fact]
    public void News_stand_above_the_game_and_go_by_themselves()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        // Gives the tips of the login time to go, so that the tip line is free for the one under
        // test.
        Host.Frames(400);
        Host.Post(() => HotfixBridge.Tip("背包满了"));
        TestServer.Until(() => TipLine.Shown == "背包满了");
        Assert.False(GameManager.instance.isPause || AsidePanel.instance.Entity.Shown);
        Host.Frames(400);
        Assert.Equal("", TipLine.Shown);
    }
}

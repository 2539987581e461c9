/*
 * Checks that goods, sales, mails and market offers are given once and only once, even when an
 * answer is lost, a request is repeated or the game is closed too early. The tests speak to the
 * server by operation number through Tell and Ask. What settles a deal is the stored save: Store
 * uploads one whose eventDic holds marks, and the server learns from these marks which goods have
 * left the save and which rewards have arrived in it. A test therefore has to ask first, store the
 * mark it was given, and only then look at the mails.
 */
using System.Text.Json;
using Vantor.Testing;
using static Vantor.Testing.TestServer;

namespace Vantor.Tests;

public sealed class GoodsTests() : OnlineTests(TestGame.World())
{
    /// <summary>A window whose game goes on from the stored save.</summary>
    (Caller Line, long Account) Begin(string name)
    {
        var player = _server.Enter(name);
        Tell(player.Line, 8, new { zip = 0 });
        return player;
    }

    /// <summary>
    /// Each mark becomes a key of eventDic with the value 1, and no marks gives an empty eventDic.
    /// The marks of one call must differ, since ToDictionary throws on a repeated key.
    /// </summary>
    static void Store((Caller Line, long Account) player, params string[] marks) => Assert.Equal(0, Tell(player.Line, 7,
        new { accountId = player.Account, data = JsonSerializer.Serialize(new { eventDic = marks.ToDictionary(mark => mark, _ => 1) }) }).Code);

    /// <summary>As downloaded code does.</summary>
    static Answer Ask(Caller line, int op, object body) => Tell(line, op, new { data = JsonSerializer.Serialize(body) });
    static JsonElement[] Mails(Caller line) => [.. Ask(line, 320, new { size = 50 }).Body.GetProperty("list").EnumerateArray()];
    /// <summary>
    /// The reward is JSON inside a JSON string, so it has to be parsed a second time.
    /// </summary>
    static JsonElement Reward(JsonElement mail) => JsonDocument.Parse(mail.GetProperty("rewardJson").GetString()!).RootElement;
    static long Diamonds(Caller line) => long.Parse(Tell(line, 340)["diamond"]);

    [Theory]
    [InlineData(61, false)] [InlineData(61, true)]
    [InlineData(57, false)] [InlineData(57, true)]      // true: the server has ended in between
    public void Gives_the_same_when_its_answer_was_lost(int op, bool restarted)
    {
        object ask = op == 61
            ? new { reqId = "r1", src = "shop", items = new[] { new { itemId = "ea_0001", num = 3, mode = "roll" } } }
            : new { reqId = "r1", kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 1, instanceId = "EQ-1" } } };
        var (line, account) = Begin("a");
        // The loss is arranged before the request goes out, and the request is sent without
        // waiting for a reply. Waiting for HadItsMishaps makes sure the server has dealt with it
        // before the same reqId is asked again.
        _server.Lose(op);
        line.Send(op, ask);
        TestServer.Until(() => _server.HadItsMishaps);
        if (restarted) { _server.Restart(); line = _server.Enter("a").Line; }
        var first = Tell(line, op, ask);
        Assert.Equal(0, first.Code);
        // The whole body is compared, so ids made for the first request must come back unchanged
        // in each repetition.
        Assert.Equal(first.Body.ToString(), Tell(line, op, ask).Body.ToString());
        if (op == 57)
        {
            if (restarted) return;
            // A sale brings its mail only after the save shows the mark made of Sold and the
            // logId. Three requests with one reqId must still end in a single mail.
            Store((line, account), NpcTradeClient.Sold + first["logId"]);
            Assert.Single(Mails(line));
        }
        else Assert.Equal(3, first.Body.GetProperty("granted").EnumerateArray().Select(piece => piece.GetProperty("instanceId").GetString()).Distinct().Count());
    }

    [Fact]
    public void Refuses_as_a_whole_what_it_cannot_give_or_buy()
    {
        var (line, _) = _server.Enter("a");
        // The first piece is one that can be given, as the call with two good pieces shows, so a
        // code of 1000 means that the second piece made the server refuse the batch.
        int Issue(string id, int num) =>
            Tell(line, 61, new { reqId = Guid.NewGuid(), items = new[] { new { itemId = "ea_0001", num = 1 }, new { itemId = id, num } } }).Code;
        Assert.Equal(0, Issue("ea_0001", 1));
        Assert.Equal([1000, 1000, 1000, 1000], [Issue("nothing", 1), Issue("repair00", 1), Issue("ea_0001", 0), Issue("ea_0001", int.MaxValue)]);

        int Sell(string request, string id) => Tell(line, 57, new { reqId = request, kind = 1, biz = 1, items = new[] { new { id, num = 1, instanceId = "EQ-1" } } }).Code;
        // Both requests name the instance EQ-1. The refused one must not use it up, or the second
        // sale would fail too.
        Assert.Equal([1000, 0], [Sell("r1", "nothing"), Sell("r2", "ea_0001")]);
    }

    /// <summary>The first answer was lost, and the player had parted with other goods of that batch.</summary>
    [Fact]
    public void What_is_offered_again_before_it_counts_as_sold_is_paid_once()
    {
        var player = Begin("a");
        Answer Sell(string request) => Tell(player.Line, 57, new { reqId = request, kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 1, instanceId = "EQ-1" } } });
        // Two requests offer the same EQ-1 before either is marked as sold, and both get a logId.
        // With both marks in one save there is still one mail, and from then on a third offer of
        // EQ-1 is refused.
        Store(player, NpcTradeClient.Sold + Sell("r1")["logId"], NpcTradeClient.Sold + Sell("r2")["logId"]);
        Assert.Single(Mails(player.Line));
        Assert.Equal(1000, Sell("r3").Code);
    }

    [Fact]
    public void A_mail_is_done_when_the_stored_save_shows_it_and_new_when_a_login_does_not()
    {
        var player = Begin("a");
        string Sell(string request) => Tell(player.Line, 57, new { reqId = request, kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 2 } } })["logId"];
        Sell("r1");
        // This save carries no mark for r1, so the sale stays unconfirmed and the next login drops
        // it.
        Store(player);
        player = Begin("a");                                    // the stored save still has the goods, so they were never sold
        Assert.Empty(Mails(player.Line));

        Store(player, NpcTradeClient.Sold + Sell("r2"));
        var mail = Mails(player.Line)[0];
        var claim = new { id = mail.GetProperty("id").GetInt64() };
        // Two pieces are sold, so the gold is twice the selling price. It is read from the answer
        // to the claim, so a claim that gives nothing fails here.
        long Claim() => Reward(Ask(player.Line, 322, claim).Body.GetProperty("claimed")[0]).GetProperty("gold").GetInt64();
        Assert.Equal(2 * DataUtil.itemDataDic["ea_0001"].GetSellGold(), Claim());
        player = Begin("a");                                    // the game was closed before it had stored the money
        Assert.Equal(2 * DataUtil.itemDataDic["ea_0001"].GetSellGold(), Claim());
        // The reward's own mark in the save closes the mail for good. A later save without marks
        // does not open it again, and the claim after the next login gives 1000.
        Store(player, Reward(mail).GetProperty("mark").GetString()!);
        Store(player);                                          // the next play-through begins without any marks
        player = Begin("a");
        Assert.Equal(1000, Ask(player.Line, 322, claim).Code);
    }

    /// <summary>Every new one costs the server a look at all of them.</summary>
    [Fact]
    public void Old_mails_go_when_there_are_many_but_none_that_still_brings_something()
    {
        const int sales = 120;
        var player = Begin("a");
        // A fresh reqId for each sale keeps the server from taking it for a repetition.
        string[] Sell(int count) => [.. Enumerable.Range(0, count).Select(_ =>
            NpcTradeClient.Sold + Tell(player.Line, 57, new { reqId = Guid.NewGuid(), kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 1 } } })["logId"])];
        // One sale and then 120 more make 121 mails. Three rounds of 40 claim 120 of them, which
        // leaves the one that must survive the clearing.
        Store(player, Sell(1));
        Store(player, Sell(sales));
        var marks = new List<string>();
        // The game asks for the first page only.
        for (int asked = 0; asked < 3; asked++)
            foreach (var mail in Ask(player.Line, 323, new { page = 1, size = 40 }).Body.GetProperty("claimed").EnumerateArray()) marks.Add(Reward(mail).GetProperty("mark").GetString()!);
        Assert.Equal(sales, marks.Count);
        // The marks become dictionary keys, so this also fails if two rounds brought the same
        // mail.
        Store(player, [.. marks]);
        var list = Ask(player.Line, 320, new { size = 1 });
        Assert.Equal("1", list["unclaimed"]);
        // Below 120 means that finished mails were cleared away; the lower bound of 50 means that
        // the server still keeps a number of them.
        Assert.InRange(int.Parse(list["total"]), 50, sales - 1);
    }

    [Theory] [InlineData(0)] [InlineData(1)]
    public void The_market_brings_the_thing_to_one_and_the_money_to_the_other(int currency)
    {
        // Currency 0 pays in gold, which lies in the save, and currency 1 in diamonds, which the
        // server counts itself. Only the second needs a buyer made rich beforehand.
        if (currency == 1) _server.MakeRich("b", 100);
        var (seller, buyer) = (Begin("a"), Begin("b"));
        var thing = new ItemInstance("ea_0001", 1, false, 0, 0) { instanceId = "EQ-1" };
        var ask = new { itemJson = WireJson.Write(thing), price = 100, currency, expireHours = 5 };
        long id = Ask(seller.Line, 311, ask).Body.GetProperty("id").GetInt64();
        JsonElement Offers() => Ask(buyer.Line, 310, new { size = 10 }).Body.GetProperty("list");
        Assert.Equal(0, Offers().GetArrayLength());             // the thing still lies in the seller's save
        // The mark tells the server that the thing has left the seller's save. Push 9501 is
        // awaited before the buyer looks, because the offer is listed only after that.
        seller.Line.Send(7, new { accountId = seller.Account, data = JsonSerializer.Serialize(new { eventDic = new Dictionary<string, int> { ["market_offer_" + id] = 1 } }) });
        Next(seller.Line, 9501);
        Assert.Equal("ea_0001", WireJson.Read<ItemInstance>(Offers()[0].GetProperty("itemJson").GetString()!)!.id);

        // Any name makes an account that has some diamonds.
        if (currency == 1) Assert.Equal(1000, Ask(Begin("c").Line, 312, new { id }).Code);
        var bought = Ask(buyer.Line, 312, new { id });
        Assert.Equal(currency == 0 ? 100 : 0, Reward(bought.Body).GetProperty("price").GetInt64());
        if (currency == 0)
        {
            // Gold has to leave the buyer's save first: he claims the mail, stores its mark, and
            // only then does the seller get his mail with 100 gold.
            Ask(buyer.Line, 322, new { id = bought.Body.GetProperty("id").GetInt64() });
            Store(buyer, Reward(bought.Body).GetProperty("mark").GetString()!);
            Next(seller.Line, 9501);
            Assert.Equal(100, Reward(Mails(seller.Line)[0]).GetProperty("gold").GetInt64());
        }
        else Assert.Equal((400, 300), (Diamonds(seller.Line), Diamonds(buyer.Line)));
        Assert.Equal(0, Ask(seller.Line, 314, new { }).Body.GetProperty("total").GetInt32());
    }

    [Theory] [InlineData(false)] [InlineData(true)]
    public void An_offer_can_be_taken_back_before_the_thing_has_left_the_save(bool leaves)
    {
        var seller = Begin("a");
        long id = Ask(seller.Line, 311, new { itemJson = """{"id":"repair00","num":3}""", price = 100, expireHours = 5 }).Body.GetProperty("id").GetInt64();
        Assert.Equal(0, Ask(seller.Line, 313, new { id }).Code);
        Assert.Equal(0, Ask(seller.Line, 314, new { }).Body.GetProperty("total").GetInt32());
        // The answer to the offer was late: the thing is on its way all the same.
        if (leaves) Store(seller, "market_offer_" + id); else Store(seller);
        Assert.Equal(leaves ? 1 : 0, Mails(seller.Line).Length);
        Assert.Equal(0, Ask(seller.Line, 310, new { size = 10 }).Body.GetProperty("list").GetArrayLength());
    }
}

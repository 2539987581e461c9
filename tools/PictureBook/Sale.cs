/*
 * Plays both sides of one sale on a TestServer: the seller a with keys on the game's own screens,
 * the buyer b with bare messages on a second line. Film offers a thing for 50, lets Buy pay for
 * it, then opens the mail and takes the money, with pictures on the way. Between the steps it
 * waits for the screen or the gold to change, since answers need some frames to arrive.
 */
using System.Text.Json;
using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using VantorNet;

/// <summary>A thing goes over the market to another player: docs/sale.png, from the offer to the money, as the seller sees it.</summary>
static class Sale
{
    const string Market = "集市", Mail = "邮箱";

    static ScriptPanel Screen => ScriptPanel.instance;

    public static void Film()
    {
        using var game = TestGame.Rich();
        Window.DrawUnseen();
        using var window = new Window("sale", (960, 540));
        using var server = new TestServer();
        server.FetchScripts();
        server.LogIn("a");
        Host.Post(NetManager.Instance!.EnsureDisplayNameReported);
        TestServer.Fetch();
        TestServer.Store();
        List<byte[]> pictures = [];

        Open(Market);
        TestGame.Taps(Key.R, Key.A);
        TestServer.Until(() => Screen.input.On);
        TextInput.Type("50");
        Take();
        TextInput.Edit(TextEdit.Enter);
        TestServer.Until(() => !Screen.input.On);
        TestGame.Tap(Key.R);
        Take();

        Buy(server);
        while (Screen.Entity.Shown) TestGame.Tap(Key.B, frames: 10);
        // The news of the mail would cover it.
        TestServer.Until(() => TipLine.Shown != "");
        // An empty line alone proves nothing, as it is also empty before the news comes; so its
        // arrival is awaited first.
        TestServer.Until(() => TipLine.Shown == "");
        Open(Mail);
        TestServer.Until(() => Screen.list.Find("0")?.Shown == true);
        Take();
        int gold = SaveManager.GetSavePlayer()!.gold;
        TestGame.Tap(Key.A);
        TestServer.Until(() => SaveManager.GetSavePlayer()!.gold == gold + 50);
        Take();
        window.SavePictures(Path.Combine(Files.Content, "../docs/sale.png"), pictures);

        void Take()
        {
            Host.Frames(40);
            pictures.Add(window.TakePicture());
        }
    }

    /// <summary>
    /// Goes down the menu until its head shows the entry, so the position does not matter, but the
    /// entry has to be in the menu for the loop to end.
    /// </summary>
    static void Open(string entry)
    {
        TestGame.Tap(Key.Y);
        TestServer.Until(() => Screen.Entity.Shown);
        while (Screen.page.Need("Head").Need<Text>().Content != entry) TestGame.Tap(Key.Down);
        TestGame.Tap(Key.A);
        TestServer.Until(() => Screen.Title == entry);
    }

    /// <summary>The other player: he finds the offer, pays, and his stored save has the thing.</summary>
    static void Buy(TestServer server)
    {
        var (line, account) = server.Enter("b");
        TestServer.Ask(line, 8, new { zip = 0 });
        JsonElement offers;
        // Asks again every 5 frames until the list has something in it, as the offer may not be
        // there at once; the first one listed is bought.
        do { Host.Frames(5); offers = Ask(310, new { size = 9 }).GetProperty("list"); } while (offers.GetArrayLength() == 0);
        long mail = Ask(312, new { id = offers[0].GetProperty("id").GetInt64() }).GetProperty("id").GetInt64();
        Ask(322, new { id = mail });
        // Marks the mail as claimed in the data stored for b: for mail 7 the key is
        // mail_claimed_7, with the value 1.
        line.Send(7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = new Dictionary<string, int> { ["mail_claimed_" + mail] = 1 } }) });
        Host.Frames(60);

        JsonElement Ask(int op, object body)
        {
            line.Send(op, new { data = JsonSerializer.Serialize(body) });
            // Other messages can come in on the same line; they are read and dropped until one has
            // the Op that was asked.
            for (Answer news; ;) if ((news = TestServer.Read(line)).Op == op) return news.Body;
        }
    }
}

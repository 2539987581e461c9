/*
 * Drives the lottery and the garage for skins with key presses, through the real client and
 * against a test server. The constructor logs in once the game and the server stand, and Dispose
 * closes them in reverse order. Replies come in their own time, so the tests wait with
 * TestServer.Until for a text or an entity to change before they press the next key. Calls that do
 * not come from a key go through InFrame.
 */
using Vantor.Testing;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.vehicleskins;

/// <summary>The player's way to skins: the game with its real client, and the server.</summary>
public sealed class SkinMenuTests : IDisposable
{
    /// <summary>
    /// The fields are set from top to bottom, so the game exists before the server does.
    /// </summary>
    readonly TestGame _game = TestGame.World();
    readonly TestServer _server = new();

    public SkinMenuTests() => _server.LogIn("a");
    public void Dispose()
    {
        _server.Dispose();
        _game.Dispose();
    }

    static Panel Lottery => WorldBossSkinLotteryPanel.instance;
    static Panel Garage => WorldBossVehicleSkinMenu.instance;
    static string TextOf(Panel panel, string path) => panel.Entity.Need(path).Need<Text>().Content;
    static string Told => TextOf(Lottery, "Main/Told/TipText");

    /// <summary>
    /// Runs the call inside a frame of the game, as code of the game itself would run, and not from
    /// the test in between.
    /// </summary>
    static void InFrame(Action act)
    {
        Host.Post(act);
        Host.Step();
    }

    static void OpenLottery()
    {
        InFrame(() => WorldBossSkinLotteryPanel.Open("thunder", null));
        // A text that begins so means that the panel is still busy; keys pressed now would come
        // too early.
        TestServer.Until(() => !Told.StartsWith("正在", StringComparison.Ordinal));
        // The look at the state that comes by itself.
        Host.Frames(2);
    }

    /// <summary>The whole way back is tried: the answer never arrives, the panel is closed, and the draw goes out again as it was.</summary>
    [Fact]
    public void A_draw_without_an_answer_is_asked_again_and_charged_once()
    {
        OpenLottery();
        Assert.Equal("300", TextOf(Lottery, "Main/Diamond/Text"));
        TestGame.Taps(Key.Down, Key.A);
        // The first press only names the price, and it takes the second to send the draw.
        Assert.Equal("花 35 钻。再按一次就抽。", Told);
        _server.Delay(151);
        TestGame.Tap(Key.A);
        TestServer.Until(() => _server.HadItsMishaps);
        // Nine seconds pass at once, so the client stops waiting and offers to ask again.
        Host.Step(9);
        TestServer.Until(() => Told.Contains("按<key=A>再问一次结果", StringComparison.Ordinal));
        // The late answer goes out just before the panel is closed, and the draw still counts as
        // open when the panel comes back.
        _server.SendLate();
        TestGame.Tap(Key.B);
        Assert.False(GameManager.instance.isPause);

        OpenLottery();
        Assert.Equal("上次抽奖待确认，按<key=A>重试；不会重复扣钻。", Told);
        TestGame.Tap(Key.A);        // whichever key it is, the old draw goes out
        TestServer.Until(() => Told.Contains("获得", StringComparison.Ordinal));
        Assert.Contains("本次扣除 35 钻", Told, StringComparison.Ordinal);
        // The draw was sent twice, but 300 - 35 = 265 shows a single charge.
        Assert.Equal(("265", "剩余 1 次"), (TextOf(Lottery, "Main/Diamond/Text"), TextOf(Lottery, "Main/TopList/00/Gold")));
    }

    /// <summary>It waits while the player reads about the skins, and no picture of it is missing.</summary>
    [Fact]
    public void The_machine_shows_all_three_weapons_again_and_again()
    {
        OpenLottery();
        var picture = Lottery.Entity.Need("Main/CenterList/AttackPreview").Need<Image>();
        var seen = new List<string>();
        // 80 steps of a twelfth of a second make about 6.7 seconds, enough for a full round and
        // the start of the next.
        for (int moment = 0; moment < 80; moment++)
        {
            string caption = TextOf(Lottery, "Main/CenterList/PreviewAttackName");
            // Only a change of caption is noted, so the list shows the order and not the duration.
            if (seen.LastOrDefault() != caption) seen.Add(caption);
            Assert.NotNull(picture.Sprite);
            if (moment == 30)
            {
                // Opens the page about the skins, lets nine seconds pass there and closes it. Had
                // the machine run on meanwhile, the order of captions could have been broken.
                TestGame.Taps(Key.Down, Key.Right, Key.A);
                Host.Step(9);
                TestGame.Tap(Key.B);
            }
            Host.Step(1 / 12f);
        }
        Assert.Equal(["苍雷贯星 · 主炮演示", "苍雷贯星 · 副炮演示", "苍雷贯星 · SE演示", "苍雷贯星 · 主炮演示"], seen);
    }

    [Fact]
    public void An_unreadable_draw_holds_nobody()
    {
        // A lone brace is no valid JSON. It is stored before the panel opens, under the key for
        // this account and pool.
        Settings.SetText($"skin-lottery.pending.z1.a{NetSession.AccountId}.thunder", "{");
        OpenLottery();
        Assert.StartsWith("上次抽奖的记录读不出来", Told, StringComparison.Ordinal);
        // The broken record is reported but blocks nothing: the next draw goes through and costs
        // 0.
        TestGame.Taps(Key.Right, Key.Left, Key.A);
        TestServer.Until(() => Told.Contains("本次扣除 0 钻", StringComparison.Ordinal));
    }

    [Fact]
    public void Two_cards_of_a_kind_are_chosen_and_merged()
    {
        int days = 0;
        // Draws are random, so it goes on until two cards share family and star. Before the first
        // draw there is no list yet, which counts as empty.
        while (!(VehicleSkinClient.VehicleSkins?.skins ?? []).GroupBy(card => (card.family, card.star)).Any(same => same.Count() > 1))
        {
            Assert.True(days++ < 400);
            Task? draw = null;
            // Each day has its own request id, or the server would take the draw for a repeat of
            // the last one.
            InFrame(() => draw = VehicleSkinClient.SkinLottery(new() { pool = "thunder", action = "lottery-draw", reqId = $"d{days}", pay = 0, policyVersion = "1" }));
            TestServer.Until(() => draw!.IsCompleted);
            // 86,400 seconds are one day, after which a draw for nothing is open again.
            GameTime.Advance(86_400);
        }
        int count = VehicleSkinClient.VehicleSkins!.skins!.Length;
        InFrame(() => WorldBossVehicleSkinMenu.Open(null));
        TestServer.Until(() => Garage.Entity.Need("Panel/Card0/Cursor").Shown);
        // Relies on equal cards lying side by side in the garage. The range ends one early because
        // each card is compared with the next.
        int first = Enumerable.Range(0, count - 1).First(i => Card(i) == Card(i + 1));
        for (int i = 0; i < first; i++) TestGame.Tap(Key.Right);
        TestGame.Taps(Key.A, Key.Right, Key.A);
        Assert.Equal("100%", TextOf(Garage, "Panel/Merge/Chance"));
        while (!Garage.Entity.Need("Panel/Merge/Start/Cursor").Shown) TestGame.Tap(Key.Down);
        TestGame.Tap(Key.A);
        TestServer.Until(() => Garage.Entity.Need("Result").Shown);
        // Two cards became one, so the count falls by one.
        Assert.Equal(("突破成功", $"共 {count - 1} 张"), (TextOf(Garage, "Result/Box/Title"), TextOf(Garage, "Panel/Count")));

        static (string, string) Card(int i) => (TextOf(Garage, $"Panel/Card{i}/Name"), TextOf(Garage, $"Panel/Card{i}/Stars"));
    }
}

using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>Things leave the save for the market and the shop, and things and money come back by mail, while game and server end at any moment.</summary>
public sealed class GoodsOnTheWayTests
{
    [Theory] [InlineData(1)] [InlineData(2)] [InlineData(3)]
    public void Each_thing_and_each_payment_arrives_once(int seed) => RandomGoods.Play(seed);

    [Theory] [InlineData(1)] [InlineData(2)]
    public void An_upgrade_happens_whole_or_not_at_all_and_each_tank_comes_once(int seed) => RandomSpending.Play(seed);

    [Fact]
    public void Whatever_the_event_gives_is_paid_for_once() => RandomPrizes.Play(1);

    [Fact]
    public void A_late_answer_to_one_sale_does_not_stand_for_the_next()
    {
        const int Sale = 57;
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        int sold = 0;
        var thing = new ItemInstance("repair00", 1, false, 0, 0);
        void Sell() => Host.Post(() => NpcSellCommit.Submit([thing], [new(thing, 1)], _ => sold++, _ => { }));

        server.Delay(Sale);
        Sell();
        TestServer.Until(() => sold == 1, frame: .1);
        server.Delay(Sale);
        Sell();
        TestServer.Until(() => server.HadItsMishaps);
        server.SendLate();
        TestServer.Until(() => sold == 2, frame: .1);
        Assert.Equal(2, SaveManager.GetSavePlayer()!.eventDic.Keys.Count(mark => mark.StartsWith(NpcTradeClient.Sold, StringComparison.Ordinal)));
    }

    /// <summary>A new line knows nobody yet. Its no was once taken for the last word about a sale that had happened, and the gun stayed in the bag for good.</summary>
    [Fact]
    public void A_sale_whose_answer_is_lost_with_the_line_is_settled_when_asked_too_early_on_the_next_one()
    {
        const int Sale = 57;
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        int sold = 0, refused = 0;
        var gun = new ItemInstance("ea_0002", 1, false, 0, 0) { instanceId = "gun" };
        void Sell() => NpcSellCommit.Submit([gun], [new(gun, 1)], _ => sold++, _ => refused++);

        server.Lose(Sale);
        Host.Post(Sell);
        TestServer.Until(() => server.HadItsMishaps);
        server.Restart(samePorts: true);
        TestServer.Until(() => refused == 1);
        NetManager.Instance!.OnConnectionChanged += isThere => { if (isThere) Sell(); };
        TestServer.Until(() => refused == 2 && EconomyAuthorityClient.Ready);
        Host.Post(Sell);
        TestServer.Until(() => refused == 3);
        Assert.Equal(1, sold);
    }

    /// <summary>The shop once paid for what another player had bought by then.</summary>
    [Fact]
    public void A_sale_whose_answer_was_lost_does_not_count_once_the_goods_went_elsewhere()
    {
        const int Sale = 57;
        const string NoAnswer = "网络异常，请稍后再试";
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        var save = SaveManager.GetSavePlayer()!;
        ItemInstance offered = new("repair00", 2, false, 0, 0), kept = new("repair00", 2, false, 0, 0);
        (save.items, int sold) = ([offered, kept], 0);
        string refusal = "";
        void Sell(ItemInstance thing)
        {
            refusal = "";
            Host.Post(() => NpcSellCommit.Submit(save.items, [new(thing, 2)], _ => sold++, reason => refusal = reason));
            TestServer.Until(() => refusal != "" || sold > 0);
        }

        for (int i = 0; i < 3; i++) server.Lose(Sale);
        Sell(offered);
        Assert.Equal(NoAnswer, refusal);
        server.Calm();
        save.items.Remove(offered);
        // The line may have to come back first.
        do Sell(kept); while (refusal == NoAnswer);
        Assert.Equal((0, "上一批货已经不在了，请再选一次"), (sold, refusal));
        Sell(kept);
        Assert.Equal(1, sold);
        Assert.Single(save.eventDic.Keys, mark => mark.StartsWith(NpcTradeClient.Sold, StringComparison.Ordinal));
    }
}

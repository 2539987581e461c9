/*
 * Takes the place of whoever buys the player's goods: a trade is neither accepted nor refused
 * here, only kept with its two callbacks until a test calls one of them.
 */
namespace Vantor.Tests.shops;

/// <summary>Answers when the test wants it to.</summary>
sealed class Buyer : NpcTradeClient
{
    public List<TradeItem>? Offered;
    public Action<TradeResp>? Accept;
    public Action<string>? Refuse;

    public static Buyer Somebody()
    {
        var person = new Entity("Buyer");
        var buyer = person.Add<Buyer>();
        CanvasManager.instance.Entity.Add(person);
        return buyer;
    }

    public override bool Buys => true;
    /// <summary>
    /// Neither biz nor hasGoods is looked at. Offered stays null until the first trade, which lets
    /// a test prove that none was sent.
    /// </summary>
    public override void CommitAsync(int biz, List<TradeItem> items, Func<bool> hasGoods, Action<TradeResp>? onAccepted, Action<string>? onRejected) =>
        (Offered, Accept, Refuse) = (items, onAccepted, onRejected);
}

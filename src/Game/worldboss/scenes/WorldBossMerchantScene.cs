/*
 * Places the merchant on the cell that the server names and sells his goods through a chain of
 * menus. Tick shows or removes the figure; talking to him opens Offer, from which Confirm and Buy
 * follow, both with a way back to Offer. The horn's price in gold comes from one constant, used
 * for the label, the question and the check in PriceOf.
 */
namespace Vantor;

/// <summary>The merchant, who stands in another place each day.</summary>
public sealed class WorldBossMerchantScene : Component, I_Event
{
    const string Name = "云游商人";
    const int HornPrice = 2800;
    const float TurnSeconds = 3, FramesPerSecond = 4;
    /// <summary>
    /// One entry lasts three seconds: at 7 seconds the index is 2, so he looks down between left
    /// and right.
    /// </summary>
    static readonly Direction[] Turns = [Direction.Down, Direction.Left, Direction.Down, Direction.Right];

    static readonly WorldBossFigure _figure = new();

    public static void Tick(GameManager world, WorldBossOnlineServices services)
    {
        var place = services is { Live: true, ActivityRulesReady: true } ? services.Energy!.merchant : null;
        // The cell serves as the figure's identity, so a new place on the same map replaces him
        // too.
        _figure.Show(world, place?.mapId, place?.x ?? 0, place?.y ?? 0, (place?.x, place?.y), map =>
        {
            var merchant = WorldBossFigure.Person(map, Name, new() { sheet = "Image/People/" + Name });
            // FrameTick sets his direction on each frame, so turning towards the player is
            // switched off.
            merchant.Need<NpcControl>().facePlayerOnTalk = false;
            merchant.Add<WorldBossMerchantScene>();
            return merchant;
        });
    }

    /// <summary>Looks out for customers.</summary>
    protected override void FrameTick() =>
        Need<NpcControl>().ShowFrame(Turns[(int)(GameTime.Now / TurnSeconds) % Turns.Length], (int)(GameTime.Now * FramesPerSecond) % 4);

    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        Offer();
    }

    static void Offer()
    {
        // Read afresh on each call, since Offer is also where the other menus return to, and the
        // merchant may have gone by then.
        if (WorldBossOnlineServices.Current is not { Live: true, Energy: { merchant: { } stock } energy }) { WorldBossMenu.Close(); return; }
        List<(string, Action)> goods =
        [
            ("强体药 · 10钻", () => Confirm("qiangtiyao", "花费10钻石购买强体药？")),
            ($"声波喇叭 · {HornPrice}金币", () => Confirm(EventItem.Horn, $"花费{HornPrice}金币购买声波喇叭？")),
        ];
        if (energy is { campaignEnded: false, ammoUnlocked: true }) goods.Add(("破影弹 · 3钻", () => WorldBossPoyingWallet.Open(refundsOnly: false)));
        WorldBossMenu.Show($"每天凌晨3点补货并更换位置。\n强体药剩余：{stock.qiangtiyaoLeft}\n声波喇叭剩余：{stock.sonicLeft}", [.. goods, ("返回", WorldBossMenu.Close)]);
    }

    static void Confirm(string item, string question) => WorldBossMenu.Show(question, ("确认购买", () => Buy(item)), ("返回", Offer));

    static void Buy(string item)
    {
        // With 2799 gold the horn is refused before Do is called. The other item sold this way has
        // a gold price of 0, so it passes this check.
        if (SaveManager.GetSavePlayer()!.gold < PriceOf("buy", item)) WorldBossMenu.Show("金币不够。", ("返回", Offer));
        else WorldBossMenu.Do("buy", Offer, item: item);
    }

    /// <summary>The gold that the game takes for an action of the event; diamonds are the server's.</summary>
    public static int PriceOf(string action, string item) => (action, item) == ("buy", EventItem.Horn) ? HornPrice : 0;
}

/*
 * Shows the diamond tanks, lets the player pick one and leads through the purchase. FrameTick
 * reads the pad: the first A asks, the second calls Purchase, which hands the order to a script
 * and waits for CompletePurchase. Refresh redraws rows, picture, texts and hints from selected,
 * confirming, waiting and unconfirmed, so it has to follow each change of these. AskAgain fetches
 * what the account owns and the purse. Blueprint builds the entities whose names the other methods
 * look up.
 */
namespace Vantor;

/// <summary>The three tanks that cost diamonds (钻石战车): what they look like, what they bring, and the way to buy one.</summary>
public sealed class DiamondTankCatalogPanel : Panel
{
    /// <summary>
    /// Goes to the script with the tank's id, as in "tank_smzz|600", as well as into the texts.
    /// </summary>
    public const int Price = 600;
    const int WalletOp = 340, PatienceMs = 8000;
    /// <summary>
    /// Unknown is also a marker: CompletePurchase compares the start of a message with it, so the
    /// script's wording must match exactly.
    /// </summary>
    const string Unknown = "购买结果待确认", Busy = "正在处理购买，请稍候……";

    public static DiamondTankCatalogPanel instance = null!;
    public static DiamondTankCatalogPanel? GetInstance() => instance;

    int selected;
    /// <summary>
    /// While confirming, the next A buys; while waiting, an order is out and only B is heard.
    /// </summary>
    bool confirming, waiting;
    /// <summary>
    /// The tank whose order is out, empty when there is none.
    /// </summary>
    string pendingId = "";
    /// <summary>Nobody knows whether these were bought.</summary>
    readonly HashSet<string> unconfirmed = [];

    string CurrentId => DiamondTankPresentation.Ids[selected];
    Entity Main => Entity.Need("Main");
    Text TextOf(string path) => Main.Need(path).Need<Text>();
    /// <summary>
    /// Either source is enough, so a purchase counts even before the tank is in the story's list.
    /// </summary>
    static bool Owns(string id) => StoryRuntime.HasTank(id) || DiamondTankPurchaseState.Purchased(id);
    bool CanBuy => !waiting && !unconfirmed.Contains(CurrentId) && Ready(CurrentId) && !Owns(CurrentId) && DiamondTankPurchaseState.CanBuy(CurrentId);

    public static bool IsOpen => instance is { Entity.Shown: true };
    /// <summary>
    /// A tank counts as loaded only with its config, its lookChu and at least one frame in each of
    /// the four directions.
    /// </summary>
    public static bool Ready(string id) => DiamondTankPresentation.IsDiamond(id) && DataUtil.TryGetTankConfig(id, out var config)
        && config.lookChu != null && new[] { config.spriteArrUp, config.spriteArrDown, config.spriteArrLeft, config.spriteArrRight }.All(frames => frames.Length > 0);

    /// <summary>
    /// Falls back to the built-in names when the story has no name or merely returns the id; an
    /// unknown id is shown as it is.
    /// </summary>
    public static string Name(string id) => StoryRuntime.TankDisplayName(id) is { Length: > 0 } name && name != id ? name
        : id switch { "tank_smzz" => "沙漠之舟", "tank_xslm" => "赤色黎明", "tank_ltcj" => "雷霆裁决", _ => id };

    /// <param name="initialId">Shown first.</param>
    public void Open(string initialId)
    {
        // An id that is not in the list gives -1, which becomes the first tank.
        selected = Math.Max(0, Array.IndexOf(DiamondTankPresentation.Ids, initialId));
        // Only the question is dropped. An order still out keeps waiting set, so reopening the
        // panel does not allow a second one.
        confirming = false;
        unconfirmed.Clear();
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        AskAgain();
    }

    public override void AskAgain()
    {
        DiamondTankPurchaseState.Sync(() =>
        {
            // The answer may come when the world is gone.
            if (!this.Exists()) return;
            // Only a successful sync settles the doubt, because Owns can then tell whether the
            // tank was bought; after a failed one the tank stays blocked.
            if (DiamondTankPurchaseState.Synced) unconfirmed.Clear();
            Refresh();
        });
        ShowDiamonds();
    }

    public void Close()
    {
        Entity.Hide();
        MenuPanel.instance.activeUI = null;
        GameManager.instance.UpdateTankMoveLimit();
    }

    async void ShowDiamonds()
    {
        if (NetManager.Instance is not { Connected: true } net) return;
        var reply = await net.RequestAsync(WalletOp, null, PatienceMs);
        // The panel may be gone after the wait. On an error code the purse keeps the number it
        // had.
        if (reply.code == 0 && this.Exists()) TextOf("Purse/Value").Content = reply.Body<WalletDto>()!.diamond.ToString();
    }

    public void Refresh()
    {
        for (int i = 0; i < DiamondTankPresentation.Ids.Length; i++)
        {
            string id = DiamondTankPresentation.Ids[i];
            var row = Main.Need(i.ToString());
            row.Need("Name").Need<Text>().Content = Name(id) + (Owns(id) ? "·已购买" : "");
            row.Need("Price").On = !Owns(id);
            row.Need("Cursor").On = i == selected;
        }
        bool isReady = Ready(CurrentId);
        var config = DataUtil.GetTankConfigSafe(CurrentId);
        var picture = Main.Need("Stage/Picture").Need<Image>();
        picture.Entity.On = isReady;
        if (isReady && DiamondTankPresentation.Portrait(config) is { } portrait)
        {
            picture.Sprite = portrait;
            // Blueprint makes the picture 0 by 0, so it gets its size here, from the portrait's
            // own area.
            picture.Entity.Need<Rect>().Size = new Vector2(portrait.Area.Width, portrait.Area.Height) * DiamondTankPresentation.InterfacePixel(portrait);
        }
        TextOf("Stats").Content = isReady ? StatsOf(config!) : "战车资源尚未加载，请稍后重试。";
        // The first that applies wins: the open question, then an unclear purchase, then a running
        // one, then ownership, and last the state of the sync.
        TextOf("Status").Content = confirming ? $"花费{Price}钻石购买「{Name(CurrentId)}」？"
            : unconfirmed.Contains(CurrentId) ? Unknown + "，请先检查余额和战车列表。"
            : waiting ? Busy
            : Owns(CurrentId) ? "" : DiamondTankPurchaseState.Synced ? "三款战车属性与初始配置相同，外观各有特色。" : DiamondTankPurchaseState.Message;
        var hints = Main.Need<HintLine>();
        hints.buttons = confirming || CanBuy ? ["A", "B"] : ["B"];
        hints.words = confirming ? ["确定购买", "返回图鉴"] : CanBuy ? [$"{Price}钻石购买", "返回"] : ["返回"];
    }

    /// <summary>
    /// Empty holes are left out of the list of weapons.
    /// </summary>
    static string StatsOf(TankConfig config) =>
        $"底盘防御 {config.def}   自重 {config.weight:0.##}t   武器孔 {config.tankHoleMax}   弹仓 {config.initAmmoMax}\n"
        + $"控制装置 1个   引擎 1个   道具容量 {config.initItemMax}\n"
        + "初始武器：" + string.Join("、", config.holes.Where(id => id != "").Select(StringUtil.GetNameById));

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick())
        {
            Sounds.OnCursorCancel();
            // B first takes back the question and leaves the panel only at the next press. It
            // works while waiting too, so an order can outlive the open panel.
            if (confirming) { confirming = false; Refresh(); } else GoBack(Close);
        }
        else if (waiting) { }
        else if (Pad.aBtn.IsClick() && (confirming || CanBuy))
        {
            Sounds.OnCursorOK();
            if (confirming) Purchase(); else { confirming = true; Refresh(); }
        }
        else if (!confirming && (Pad.arrowUpBtn.IsClick() || Pad.arrowLeftBtn.IsClick())) Select(-1);
        else if (!confirming && (Pad.arrowDownBtn.IsClick() || Pad.arrowRightBtn.IsClick())) Select(1);
    }

    void Select(int step)
    {
        Sounds.OnCursorMove();
        selected = Paging.Next(selected, step, DiamondTankPresentation.Ids.Length);
        Refresh();
    }

    /// <summary>Downloaded code does it, and reports with <see cref="CompletePurchase"/>.</summary>
    void Purchase()
    {
        confirming = false;
        // Checked again, because a sync may have answered since the question was put and shown the
        // tank as owned.
        if (!CanBuy) { Refresh(); return; }
        (waiting, pendingId) = (true, CurrentId);
        Refresh();
        // Both failures end through CompletePurchase, as otherwise waiting would stay set and
        // block buying. If the script has already reported, pendingId is empty and the second
        // report is ignored.
        if (!HotfixBridge.HasScripts) CompletePurchase(CurrentId, false, "购买功能尚未就绪，请稍后重试。");
        else if (HotfixBootstrap.Call("购买战车失败", "GameHotfix.TankShopFeature", "Buy", $"{CurrentId}|{Price}") == null)
            CompletePurchase(CurrentId, false, "购买未完成，请稍后检查战车列表。");
    }

    /// <param name="message">Why not.</param>
    public void CompletePurchase(string id, bool success, string message)
    {
        // Drops reports that come twice or belong to another order.
        if (id != pendingId) return;
        (pendingId, waiting) = ("", false);
        // Money may have been spent, so this tank cannot be bought again until a sync succeeds or
        // the panel is reopened.
        if (!success && message.StartsWith(Unknown, StringComparison.Ordinal)) unconfirmed.Add(id);
        // The order is settled above even for a hidden panel; only the drawing is skipped.
        if (!Entity.Shown) return;
        Refresh();
        // Has to come after Refresh, which writes its own text to the same place.
        TextOf("Status").Content = success ? "" : message;
        ShowDiamonds();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<DiamondTankCatalogPanel>(shade: true);
        var main = Ui.Title(Ui.Frame(panel, "Main", "C", 0, -14, 1440, 900), "钻石战车");
        for (int i = 0; i < DiamondTankPresentation.Ids.Length; i++)
        {
            // The row's name is its index, by which Refresh finds it. Rows lie 96 apart: -134,
            // -230, -326.
            var row = Ui.Row(main, i.ToString(), "TL", 34, -134 - 96 * i, 400, 88);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 24, 0, 370, 88), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Price", "R", -20, 0, 170, 88), $"{Price} 钻石", TextSize.Small, align: Align.Right, color: Palette.Rust6);
        }
        var purse = Ui.Ground(Ui.Box(main, "Purse", "TR", -34, -44, 330, 62), "well");
        Ui.Write(Ui.Box(purse, "Label", "L", 18, 0, 120, 62), "钻石", size: TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(purse, "Value", "R", -18, 0, 180, 62), align: Align.Right, color: Palette.Rust6);
        Ui.Picture(Ui.Ground(Ui.Box(main, "Stage", "TL", 458, -134, 948, 380), "well"), "Picture", "C", 0, 0, 0, 0);
        Ui.Write(Ui.Box(main, "Stats", "TL", 470, -536, 930, 170), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        Ui.Write(Ui.Box(main, "Status", "TL", 470, -722, 930, 60), size: TextSize.Row, color: Palette.Rust6);
        Ui.Hints(main, "BR", -40, 42, "A 购买", "B 返回");
        return panel;
    }
}

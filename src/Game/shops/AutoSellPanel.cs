namespace Vantor;

/// <summary>
/// A vending machine. Each purchase starts a lottery: a light runs round the lamps, and two of them win the prize. Downloaded code may take the
/// lottery over; then the machine only shows where the light stops.
/// </summary>
public sealed partial class AutoSellPanel : Panel
{
    public static AutoSellPanel instance = null!;
    public static AutoSellPanel? GetInstance() => instance;

    public List<IdValue> itemSellList = [];
    /// <summary>The prize.</summary>
    public string awardItemId = "";
    /// <summary>The lamp that is lit, -1 for none.</summary>
    public int centerIndex = -1;
    /// <summary>Lamps in the ring.</summary>
    public int centerMax = 16;
    /// <summary>Kept from one visit to the next. Rows count downwards.</summary>
    public (int x, int y) cursorPos, mapSize = (2, 2);
    /// <summary>Neither a purchase nor the lottery is under way.</summary>
    public bool canOperate = true;

    public bool IsOpenNow => Entity.Shown;
    /// <summary>On which downloaded code may lay its own pictures.</summary>
    public Rect OverlayAnchor => Entity.Need("Main").Need<Rect>();
    public int GetCursorIndex() => cursorPos.x + cursorPos.y * mapSize.x;

    public void Open(List<IdValue> itemSellList, string awardItemId)
    {
        (this.itemSellList, this.awardItemId, canOperate, centerIndex) = (itemSellList, awardItemId, true, -1);
        MenuPanel.instance.activeUI = Entity;
        RefreshTopList();
        RefreshMoney();
        RefreshTip("");
        RefreshCenter();
        Entity.Show();
    }

    public void Close() => Entity.Hide();

    // ---- What it shows ----

    Entity Cells => Entity.Need("Main/TopList");
    Entity Lamps => Entity.Need("Main/CenterList");

    public void RefreshTopList()
    {
        for (int i = 0; i < Cells.ChildCount; i++) ShowGoods(Cells.Child(i)!, itemSellList.ElementAtOrDefault(i));
        Entity.Need("Main/AwradText").Need<Text>().Content = "奖品：" + (Prize is { } prize ? StringUtil.GetNameById(prize.id) : "无");
        RefreshCursor();
    }

    static void ShowGoods(Entity cell, IdValue? goods)
    {
        bool isSold = DataUtil.TryGetItemData(goods?.id, out var ware);
        for (int i = 1; i < 4; i++) cell.Child(i)!.On = isSold;
        if (!isSold) return;
        cell.Child(1)!.Need<Image>().Sprite = SpriteUtil.GetBattleIcon(StringUtil.GetIconIdByItemType(ware!.itemType));
        cell.Child(2)!.Need<Text>().Content = $"{StringUtil.GetNameById(ware.id)}x{goods!.value}";
        cell.Child(3)!.Need<Text>().Content = ware.gold * goods.value + "G";
    }

    /// <summary>Only things for people can be won.</summary>
    ItemData? Prize => DataUtil.TryGetItemData(awardItemId, out var prize) && ItemUtil.IsHumanItem(prize.itemType) ? prize : null;

    public void RefreshMoney() => Entity.Need("Money/Gold").Need<Text>().Content = Save.gold.ToString();
    public void RefreshTip(string text) => Entity.Need("Main/TipText").Need<Text>().Content = text == "" ? "按<key=A>确定购买，并开始抽奖" : text;

    public void RefreshCenter()
    {
        for (int i = 0; i < Lamps.ChildCount; i++)
            Lamps.Child(i)!.Child(0)!.Need<Image>().Tint = i == centerIndex ? Palette.Rust6 : Wins(i) ? Palette.Rust3 : Palette.Stone1;
    }

    public void RefreshCursor() { foreach (var cell in Cells.Children) cell.Child(0)!.On = cell.Name == $"{cursorPos.x}{cursorPos.y}"; }
    public void HideCursor() { foreach (var cell in Cells.Children) cell.Child(0)!.Hide(); }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus || !canOperate) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); }
        else if (Pad.arrowUpBtn.IsClick()) OnMoveCursor(0, -1);
        else if (Pad.arrowDownBtn.IsClick()) OnMoveCursor(0, 1);
        else if (Pad.arrowLeftBtn.IsClick()) OnMoveCursor(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) OnMoveCursor(1, 0);
        else if (Pad.aBtn.IsClick()) OnEnter();
    }

    void OnMoveCursor(int right, int down)
    {
        cursorPos = (Paging.Next(cursorPos.x, right, mapSize.x), Paging.Next(cursorPos.y, down, mapSize.y));
        Sounds.OnCursorMove();
        RefreshCursor();
    }

    // ---- Buying ----

    public void OnEnter()
    {
        if (itemSellList.ElementAtOrDefault(GetCursorIndex()) is not { } goods || !DataUtil.TryGetItemData(goods.id, out var ware)) return;
        if (Save.gold < ware.gold * goods.value) Refuse("所持金币不足");
        else if (ItemUtil.IsHumanItem(ware.itemType)) Buy(ware, goods.value, "物品", $"{StringUtil.GetNameById(ware.id)}x{goods.value} 放进了包裹", ItemUtil.AddItemInstanceToPlayer);
        else if (Save.GetOnTankHumanNum() == 0) Refuse("没有战车，无法购买战车道具！");
        else if (TankWithRoom(goods.value) is not { } tank) Refuse("战车货仓已满，无法购买战车道具！");
        else Buy(ware, goods.value, "装备", $"放进了{StringUtil.GetTankName(tank.id)}的货仓！", item => ItemUtil.AddItemInstanceToTankId(item, tank.id, ignoreLimit: true));
    }

    /// <summary>The towed tank stays as it is.</summary>
    static TankStat? TankWithRoom(int pieces) => Save.actors.Select(member => Save.GetTankStatById(member.tankId)).FirstOrDefault(tank => tank != null && tank.items.Count + pieces <= tank.itemMax);

    void Refuse(string reason)
    {
        Say(reason);
        StoryHelper.instance.WaitCommon(0.5f, Ready);
    }

    /// <summary>Nothing else can be done until <see cref="Ready"/>.</summary>
    void Say(string text)
    {
        canOperate = false;
        RefreshTip(text);
        HideCursor();
    }

    void Ready()
    {
        canOperate = true;
        RefreshCursor();
        RefreshTip("");
    }

    void Buy(ItemData ware, int count, string kind, string success, Action<ItemInstance> store)
    {
        int cost = ware.gold * count;
        Save.gold -= cost;
        RefreshMoney();
        // The answer may take a while, and one press buys once.
        canOperate = false;
        ItemUtil.GrantEquipment("autosell", new(ware.id, count, false, 0, 0), granted =>
        {
            granted.ForEach(store);
            Say(success);
            StoryHelper.instance.WaitCommon(0.5f, StartDraw);
        }, () =>
        {
            Save.gold += cost;
            RefreshMoney();
            Ready();
            Refuse($"网络异常，未能取得{kind}，请稍后再试", RefreshCursor);
        });
    }
}

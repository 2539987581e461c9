namespace Vantor;

/// <summary>What a shop compares the chosen ware with. Fangju is armour (防具).</summary>
public enum CompareType { HumanWeapon, HumanFangju, None, TankWeapon, TankComputer, TankEngine }

/// <summary>A shop that sells: seven wares a page with their prices, what the chosen one can do, and for whom it would be better.</summary>
public abstract class BuyPanel : CounterPanel
{
    protected const string Bought = "：交易成功！\n再买点什么吗？", Declined = "：哦豁！\n不买点什么吗？";
    const int Details = 7, Slots = 4;

    public List<string> pageList = [], itemIdList = [];
    /// <summary>Place of the weapon that is compared. It stays from one visit to the next.</summary>
    public int weaponIndex;
    public CompareType compareType = CompareType.None;
    /// <summary>Factor on the prices of the town.</summary>
    public float consumeRate = 1;

    protected override int MarkerChild => 1;
    protected override Entity RowAt(int index) => Entity.Need("Main").Child(index + 1)!;

    protected ItemData? Ware => DataUtil.TryGetItemData(pageList.ElementAtOrDefault(cursorIndex), out var data) ? data : null;
    protected override ItemInstance? ItemAtCursor => Ware is { } ware ? new(ware.id, 1, false, 0, 0) : null;
    protected override void AfterDetails() => ReOpen();

    public virtual void Open(List<string> itemIdList, int cursorIndex, int pageIndex)
    {
        consumeRate = GameManager.instance.GetActiveTownConsumeRate();
        this.itemIdList = itemIdList.FindAll(IsKnown);
        Begin(cursorIndex, pageIndex);
    }

    public void ReOpen() => Open(itemIdList, cursorIndex, pageIndex);

    /// <summary>One wrong ware must not close the shop.</summary>
    static bool IsKnown(string id)
    {
        bool isKnown = DataUtil.TryGetItemData(id, out _);
        if (!isKnown) Log.Error($"a shop sells \"{id}\", which is no item");
        return isKnown;
    }

    // ---- Wares ----

    public int PriceOf(ItemData ware) => ware.GetBuyGold(consumeRate);

    public override void RefreshMoney() => Entity.Need("Money/Gold").Need<Text>().Content = Save.gold.ToString();

    /// <summary>Whoever sells nothing but equipment has none without a server.</summary>
    string Greeting => itemIdList.Count > 0 ? "：买点什么？" : "：架子空着。\n连上网，才有人送货。";

    /// <summary>Until the cursor moves.</summary>
    public void RefreshTalk(string text) => Entity.Need("Bottom/Content").Child(0)!.Need<Text>().Content = text == "" ? Greeting : text;

    public override void RefreshPage()
    {
        (pageList, int pages) = itemIdList.PageOrNone(pageIndex, RowCount);
        if (pageIndex >= pages) (pageList, pages) = itemIdList.PageOrNone(pageIndex = 0, RowCount);
        ShowRows(pageList, RenderListItem);
        ShowPage(pageList.Count, pages);
    }

    void RenderListItem(Entity row, string id)
    {
        var ware = DataUtil.itemDataDic[id];
        row.Child(0)!.Need<Image>().Sprite = IconOf(ware);
        row.Child(2)!.Need<Text>().Content = StringUtil.GetNameById(id);
        row.Child(3)!.Need<Text>().Content = PriceOf(ware) + "G";
    }

    protected virtual Sprite? IconOf(ItemData ware) => SpriteUtil.GetBattleIcon(StringUtil.GetIconIdByItemType(ware.itemType));

    public override void RefreshCursor()
    {
        RefreshTalk("");
        base.RefreshCursor();
        for (int i = 0; i < RowCount; i++) RowAt(i).Child(3)!.Need<Text>().Tint = i == cursorIndex && HasFocus ? Color.White : Palette.Sand7;
        if (HasFocus) RenderForCurItem();
    }

    // ---- The chosen ware ----

    public void RenderForCurItem()
    {
        foreach (var row in Entity.Need("Right").Children) row.Hide();
        compareType = CompareType.None;
        for (int i = 0; i < Slots; i++) SlotAt(i).Hide();
        Entity.Need("Ware").Hide();
        if (Ware is { } ware)
        {
            RenderWare(ware);
            ShowWare(ware);
        }
        bool comparesWeapons = compareType is CompareType.HumanWeapon or CompareType.TankWeapon;
        var hint = Entity.Need("Bottom/Tip2");
        hint.On = comparesWeapons;
        hint.Need<HintLine>().words[0] = WeaponHint + (weaponIndex + 1);
    }

    /// <summary>Fills details and slots, and sets what is compared.</summary>
    protected abstract void RenderWare(ItemData ware);
    /// <summary>What Y compares, before its number.</summary>
    protected virtual string WeaponHint => "";

    /// <summary>Without a value the label may take the whole row.</summary>
    protected void Detail(int index, string label, string value = "")
    {
        var row = Entity.Need("Right").Child(index)!;
        row.Show();
        row.Child(0)!.Need<Text>().Content = label;
        row.Child(1)!.Need<Text>().Content = value;
    }

    /// <summary>The thing itself, as large as the details leave room for, and its own words where they still fit.</summary>
    void ShowWare(ItemData ware)
    {
        int details = 0;
        foreach (var row in Entity.Need("Right").Children) if (row.On) details++;
        var (size, hasWords) = details switch { <= 3 => (225, true), 4 => (150, true), 5 => (150, false), _ => (0, false) };
        var (view, words) = (Entity.Need("Ware"), hasWords ? ware.description : "");
        view.On = size > 0;
        Ui.Place(view, "T", 396, -144 - 78 * details, 442, 544 - 78 * details);
        var picture = view.Need("Picture").Need<Image>();
        picture.Sprite = Sprite.Get("Image/Item/" + ware.id);
        Ui.Place(picture.Entity, "C", 0, words == "" ? 0 : 41, size, size);
        view.Need("Words").Need<Text>().Content = words;
        Ui.Place(view.Need("Words"), "C", 0, -size / 2f, 442, 82);
    }

    Entity SlotAt(int index) => Entity.Need("Bottom/Compare").Child(index)!;

    /// <summary>One of the party, or one of its tanks. Those past the fourth find no room.</summary>
    /// <param name="verdict">"compare_1" to "compare_4": better, worse, the same piece, not for him. Else none.</param>
    protected void Slot(int index, Sprite? figure, string verdict, string text)
    {
        if (index >= Slots) return;
        var slot = SlotAt(index);
        slot.Show();
        var portrait = slot.Child(0)!.Need<Image>();
        (portrait.Sprite, portrait.Tint) = (figure, verdict == "compare_4" ? Palette.Stone3 : Color.White);
        var icon = slot.Child(1)!;
        icon.On = verdict != "";
        icon.Need<Image>().Sprite = SpriteUtil.GetBattleIcon(verdict);
        slot.Child(2)!.Need<Text>().Content = text;
    }

    protected static string VerdictOn(float value, float worn) => value > worn ? "compare_1" : value < worn ? "compare_2" : "";

    // ---- Buying ----

    /// <summary>Says so when the party cannot pay.</summary>
    protected bool CanPay(int price)
    {
        if (Save.gold >= price) return true;
        Sounds.OnRefuse();
        RefreshTalk("钱不够...");
        return false;
    }

    /// <summary>Asks for whom the ware is; the last answer is none.</summary>
    protected void Ask(string question, List<ChoiceItem> answers)
    {
        ChoicePanel.instance.Open([.. answers, new("算了", () => Return(Declined))], 0);
        TakeFocus(false);
        RefreshTalk(question);
    }

    /// <summary>Back to the wares.</summary>
    protected void Return(string text)
    {
        ChoicePanel.instance.Close();
        ReOpen();
        RefreshTalk(text);
    }

    /// <summary>The price is gone from the answer on, and comes back when nothing is delivered.</summary>
    protected void Purchase(ItemData ware, int price, Action<List<ItemInstance>> store)
    {
        if (Save.gold < price)
        {
            Return("钱不够...");
            return;
        }
        Save.gold -= price;
        RefreshMoney();
        ItemUtil.GrantEquipment("shop", new(ware.id, 1, false, 0, 0), granted =>
        {
            store(granted);
            Return(Bought);
        }, () =>
        {
            Save.gold += price;
            Return("");
            Refuse("网络异常，未能取得装备，请稍后再试", RefreshCursor);
        });
    }

    /// <summary>Goods that come in any number, and at once.</summary>
    /// <param name="room">So many more find a place.</param>
    protected void AskHowMany(ItemData ware, int price, int room, Action<ItemInstance> store)
    {
        int most = price > 0 ? Math.Min(room, Save.gold / price) : room;
        SelectNumPanel.instance.Open(StringUtil.GetNameById(ware.id), price, most, (isSure, count) =>
        {
            bool isPaid = isSure && Save.gold >= (long)price * count;
            if (isPaid)
            {
                Save.gold -= price * count;
                store(new(ware.id, count, false, 0, 0));
            }
            ReOpen();
            RefreshTalk(isPaid ? Bought : Declined);
        });
        RefreshCursor();
    }

    // ---- Buttons ----

    public override void OnPressConfirm()
    {
        Sounds.OnCursorOK();
        OnPressY();
    }

    /// <summary>Compares with the next weapon.</summary>
    public virtual void OnPressY() { }

    protected void NextWeapon(int places)
    {
        weaponIndex = (weaponIndex + 1) % places;
        RenderForCurItem();
    }

    // ---- Layout ----

    protected static Entity Layout<T>() where T : BuyPanel, new()
    {
        var panel = Ui.Panel<T>();
        var shop = panel.Need<T>();
        var main = Ui.Frame(panel, "Main", "T", -255, -28, 780, 688);
        (shop.pageleft, shop.pageright) = Ui.Page(Ui.Box(main, "P"), "B", 0, 26);
        for (int i = 0; i < shop.RowCount; i++)
        {
            var row = Ui.Row(main, i.ToString(), "TL", 28, -28 - 82 * i, 724, 80);
            Ui.ItemPicture(row, "Icon", "L", 20, 0);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 112, 0, 400, 80), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Price", "R", -20, 0, 190, 80), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
        }
        Ui.Place(Ui.Money(panel, "Money", "T", 0, 0), "T", 396, -28, 498, 76);

        var right = Ui.Frame(panel, "Right", "T", 396, -116, 498, 600);
        for (int i = 0; i < Details; i++)
        {
            var row = Ui.Ground(Ui.Box(right, i.ToString(), "T", 0, -28 - 78 * i, 442, 72), "well");
            Ui.Write(Ui.Box(row, "Label", "L", 20, 0, 402, 72), size: TextSize.Row, color: Palette.Sand7);
            bool isMain = i is 1 or 2;
            Ui.Write(Ui.Box(row, "Value", "R", -20, 0, 270, 72), size: isMain ? TextSize.Head : TextSize.Main, align: Align.Right, color: isMain ? Palette.Rust6 : null);
        }

        var view = Ui.Box(panel, "Ware");
        Ui.Picture(view, "Picture", "C", 0, 0, 0, 0);
        Ui.Write(Ui.Box(view, "Words"), size: TextSize.Small, align: Align.Center, color: Palette.Stone5, pitch: 1.2f);

        var bottom = Ui.Frame(panel, "Bottom", "B", 0, 28, 1290, 364);
        Ui.Text(Ui.Box(bottom, "Content", "TL", 44, -34, 520, 220), "Talk", align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        var compare = Ui.Box(bottom, "Compare", "TR", -28, -28, 672, 308);
        for (int i = 0; i < Slots; i++)
        {
            var slot = Ui.Ground(Ui.Box(compare, i.ToString(), "TL", 170 * i, 0, 162, 308), "well");
            Ui.Picture(slot, "Figure", "T", 0, -56, 150, 150);
            Ui.Picture(slot, "Verdict", "TR", -2, -4, 62, 62);
            Ui.Write(Ui.Box(slot, "Text", "B", 0, 20, 144, 70), align: Align.Center);
        }
        Ui.Hints(bottom, "BL", 44, 34, "X 详情");
        Ui.Hints(Ui.Box(bottom, "Tip2", "BL", 0, 0, 600, 100), "BL", 180, 34, "Y 比较");
        return panel;
    }
}

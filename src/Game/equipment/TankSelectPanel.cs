/*
 * Asks for which tank an item is meant, then uses it there or moves it over. Open notes the kind
 * of errand and the carrying tank, and FindTanks fills the list; when that is empty, a text
 * appears in its place. OnPressEnter branches on openType: armour goes to UseArmour, Shila clears
 * zhongsuan, and the other two move the item after a check for room. A refusal gives Answer no way
 * to go on, so the player chooses again; a success passes ShowList, which returns to the warehouse
 * or the cargo.
 */
namespace Vantor;

/// <summary>What happens to the chosen tank.</summary>
public enum TankSelectPanelOpenType { UseArmor, GiveItem, WarehouseLoadPanel, Shila }

/// <summary>For which tank is an item of the cargo or the warehouse?</summary>
public sealed class TankSelectPanel : TargetPickerPanel
{
    static readonly string[] SpParts = ["Title", "Value1", "Line", "Value2"];

    public static TankSelectPanel instance = null!;

    public TankSelectPanelOpenType openType;
    public List<string> tanks = [];
    /// <summary>Carries the item; none for one from the warehouse.</summary>
    public string? originTankId;

    bool IsFromWarehouse => openType == TankSelectPanelOpenType.WarehouseLoadPanel;
    /// <summary>The warehouse has them from rented tanks. They have their own place in a tank.</summary>
    bool IsShell => item!.itemType == ItemType.TankAmmo;
    (int Held, int Most) PlacesOf(TankStat tank) => IsShell ? (tank.GetAmmoHaveNum(), tank.ammoMax) : (tank.items.Count, tank.itemMax);

    public void Open(ItemInstance item, TankSelectPanelOpenType openType, string? originTankId)
    {
        (this.openType, this.originTankId) = (openType, originTankId);
        // Needs openType and originTankId set first, and must run before the count decides whether
        // the list opens.
        FindTanks();
        if (maxCount > 0) OpenFor(item); else TellThereIsNone();
    }

    /// <summary>An empty list would leave nothing to choose.</summary>
    void TellThereIsNone()
    {
        MenuPanel.instance.activeUI = null;
        AsidePanel.instance.Open("没有其他战车！", () => { }, () =>
        {
            AsidePanel.instance.Close();
            ShowList();
        }, true);
    }

    bool IsGift => openType == TankSelectPanelOpenType.GiveItem;

    void FindTanks()
    {
        // OfType drops members whose tankId is null, and the filter those whose id is empty. A
        // gift also leaves out the carrier, since the item is already there.
        tanks = [.. Save.actors.Select(member => member.tankId).OfType<string>().Where(id => id != "" && !(IsGift && id == originTankId))];
        if (Save.qianyinTankId is { Length: > 0 } towed && towed != originTankId) tanks.Add(towed);
        maxCount = tanks.Count;
    }

    protected override void HandleCommon()
    {
        FindTanks();
        Ask(IsGift || IsFromWarehouse ? $"把{item!.GetShowName()}放到哪辆战车?" : $"对哪辆战车使用{ItemName}?");
    }

    protected override void RenderListItem(Entity row, int index)
    {
        var tank = Save.GetTankStatById(tanks[index])!;
        row.Need("Tank").Need<Image>().Sprite = DataUtil.GetTankConfigSafe(tank.dipanId)?.spriteArrLeft.FirstOrDefault();
        row.Need("Name").Need<Text>().Content = tank.GetTankName();
        bool showsSp = openType == TankSelectPanelOpenType.UseArmor;
        foreach (string part in SpParts) row.Need(part).On = showsSp;
        row.Need("Value1").Need<Text>().Content = tank.sp.ToString();
        row.Need("Value2").Need<Text>().Content = tank.GetSpMax().ToString();
        row.Need("Value10").On = !showsSp;
        row.Need("Value10").Need<Text>().Content =
            openType != TankSelectPanelOpenType.Shila ? $"{PlacesOf(tank).Held}/{PlacesOf(tank).Most}" : tank.zhongsuan > 0 ? "酸腐蚀" : "正常";
    }

    protected override void OnBack() { if (IsFromWarehouse) WarehouseLoadPanel.instance.ReOpen(); }

    /// <summary>
    /// A stack of shells takes a place per shell, while other items take one place whatever their
    /// number. With 8 of 12 places held, 4 shells still fit and 5 don't.
    /// </summary>
    protected override void OnPressEnter()
    {
        var tank = Save.GetTankStatById(tanks[cursorIndex])!;
        string name = tank.GetTankName();
        if (openType == TankSelectPanelOpenType.UseArmor) UseArmour(tank, name);
        else if (openType == TankSelectPanelOpenType.Shila)
        {
            // Refused before TakeOne, so the item isn't used up.
            if (tank.zhongsuan < 1) { Answer($"{name}没有必要使用{item!.GetShowName()}！"); return; }
            TakeOne();
            tank.zhongsuan = 0;
            Answer($"{name}的酸腐蚀被中和掉了！", ShowList);
        }
        else if (PlacesOf(tank) is var (held, most) && held + (IsShell ? item!.num : 1) > most) Answer($"{name}已经装不下更多道具了！");
        else Move(tank, name);
    }

    void UseArmour(TankStat tank, string name)
    {
        // An item without data restores 0. Both refusals come before TakeOne, so they cost
        // nothing. From 1 on armorCD blocks a use, and a use raises it by one.
        int plates = HumanGear.DataOf(item)?.value ?? 0;
        if (tank.IsFullSP()) Answer($"没有把{ItemName}对{name}使用的必要！");
        else if (tank.armorCD >= 1) Answer($"暂时不能对{name}使用{ItemName}！");
        else
        {
            TakeOne();
            tank.armorCD++;
            Answer(tank.OnAddSp(plates) ? $"{name}的SP完全恢复了！" : $"{name}的SP恢复了{plates}！", ShowList);
        }
    }

    /// <summary>
    /// OnPressEnter has checked the room, so the limit isn't tested here. The whole stack moves,
    /// not one piece as in TakeOne.
    /// </summary>
    void Move(TankStat tank, string name)
    {
        (IsFromWarehouse ? Save.warehouseList : Save.GetTankStatById(originTankId)!.items).Remove(item!);
        if (IsShell) ItemUtil.AddItemInstanceToTankAmmo(tank, item!); else tank.items.Add(item!);
        if (!IsFromWarehouse) Save.OnTujianItem(item!);
        Answer($"已经把{item!.GetShowName()}放到了{name}上", ShowList);
    }

    /// <summary>
    /// Takes from the carrier's cargo, so originTankId must name a tank. Armour and Shila, which
    /// call this, are used out of a cargo.
    /// </summary>
    void TakeOne() => ItemUtil.RemoveItemFromList(Save.GetTankStatById(originTankId)!.items, item!, 1);

    void ShowList()
    {
        if (IsFromWarehouse) WarehouseLoadPanel.instance.ReOpen(); else TankItemListPanel.instance.ComeBack();
    }

    public static Entity Blueprint()
    {
        var panel = Layout<TankSelectPanel>("SP", SpParts);
        foreach (var row in panel.Children)
        {
            Ui.Picture(row, "Tank", "L", 24, 0, 187, 96);
            Ui.Write(Ui.Box(row, "Value10", "R", -24, 0, 300, 105), align: Align.Right);
        }
        return panel;
    }
}

namespace Vantor;

/// <summary>Who opened the details; each of them is opened again when they close.</summary>
public enum ItemDetailPanelOpenType
{
    HumanItemList, TankItemList, HumanEquip, HumanToEquipFangju, HumanToEquipWeapon, TankEquip, TankToEquipWeapon, TankToEquipCE,
    WarehouseSavePanel, WarehouseLoadPanel, TankItemSellPanel, HumanShopBuyPanel, TankShopBuyPanel, HumanItemSellPanel, TankAmmoBuyPanel,
    LegendDecomposePanel, LegendSmithPanel, LegendComposePanel, TankEquipListPanel, TankAmmoSellPanel,
}

/// <summary>
/// Everything about one item, or about a tank's chassis (底盘). It takes no focus: while it is shown, B and X close it, and a list below may go on
/// and fill it anew at each step of its cursor.
/// </summary>
public sealed partial class ItemDetailPanel : Panel
{
    public static ItemDetailPanel instance = null!;

    /// <summary>How each opener comes back in the state in which it was left. Every panel that opens the details adds itself when it is created.</summary>
    public static readonly Dictionary<ItemDetailPanelOpenType, Action> WaysBack = [];

    public ItemInstance? itemInstance;
    public TankStat? tankStat;
    public ItemType itemType;
    /// <summary>The view in use.</summary>
    public Entity? contentTrans;
    public ItemDetailPanelOpenType openType;
    /// <summary>Put back what a long text has changed in its view.</summary>
    public Action? restoreGiftDescription, restoreSimpleDescription;

    public override bool HasFocus => true;

    public void Open(ItemInstance itemInstance, ItemDetailPanelOpenType openType)
    {
        Restore(ref restoreGiftDescription);
        (this.itemInstance, this.openType, itemType) = (itemInstance, openType, itemInstance.itemType);
        HideViews();
        contentTrans = Entity.Need(ViewOf(itemType));
        // Beside the main menu the frames reach further to the right.
        var place = contentTrans.Need<Rect>();
        place.Place = place.Place with { X = openType is ItemDetailPanelOpenType.HumanItemList or ItemDetailPanelOpenType.TankItemList ? 720 : 640 };
        Fill(contentTrans, itemInstance);
        Entity.Show();
        EquipmentDevourPresentation.Details(contentTrans, itemInstance);
    }

    /// <summary>The chassis of a tank, for the tank's equipment.</summary>
    public void Open(TankStat tankStat, ItemDetailPanelOpenType openType)
    {
        Restore(ref restoreGiftDescription);
        (this.tankStat, this.openType) = (tankStat, openType);
        HideViews();
        if (openType == ItemDetailPanelOpenType.TankEquip)
        {
            contentTrans = Entity.Need("TankDipan");
            FillChassis(contentTrans, tankStat);
        }
        Entity.Show();
    }

    void HideViews() { foreach (var view in Entity.Children) view.Hide(); }

    static string ViewOf(ItemType type) =>
        type == ItemType.HumanWeapon ? "HumamWeapon"
        : DataUtil.IsHumanFangju(type) ? "HumamFangju"
        : type is >= ItemType.TankMain and <= ItemType.TankEngine ? "Tank"
        : "Simple";

    /// <summary>Reopens nobody.</summary>
    public void Close()
    {
        Restore(ref restoreGiftDescription);
        Restore(ref restoreSimpleDescription);
        Entity.Hide();
    }

    static void Restore(ref Action? restore)
    {
        var pending = restore;
        restore = null;
        pending?.Invoke();
    }

    public void OnPressClose()
    {
        Sounds.OnCursorCancel();
        Close();
        if (WaysBack.TryGetValue(openType, out var goBack)) goBack();
        else Log.Warning($"[ItemDetail] 没有人接回 {openType}");
    }

    protected override void FrameTick()
    {
        if (EquipmentDevourWindow.IsOpen) return;
        if (Pad.bBtn.IsClick() || Pad.xBtn.IsClick()) OnPressClose();
        else if (Pad.yBtn.IsClick()) EquipmentDevourPresentation.PressDetails(contentTrans);
    }
}

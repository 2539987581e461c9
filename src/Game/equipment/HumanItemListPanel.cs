namespace Vantor;

/// <summary>The bag (包裹).</summary>
public sealed class HumanItemListPanel : Panel
{
    public static HumanItemListPanel instance = null!;
    public static HumanItemListPanel? GetInstance() => instance;

    [NotBuilt] public void Open(ItemLsitOpenType openType, int cursorIndex, int pageIndex) { }
}

/// <summary>The part of the bag that is shown.</summary>
public enum ItemLsitOpenType { BaoguoItem, BaoguoRecover, BaoguoBattle, BaoguoEquip }

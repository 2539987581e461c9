/*
 * Carries out what the player picks for an item of the bag. OnPressEnter opens the menu and passes
 * Wear or Use along, depending on openType; ActOn then turns the chosen row into that action, a
 * move to the top, or a discard. Some actions lead to another panel, others redraw the page in
 * place.
 */
namespace Vantor;

/// <summary>What the menu of an item does.</summary>
public sealed partial class HumanItemListPanel
{
    protected override void OnPressEnter(ItemInstance item)
    {
        // These labels must stay in the order in which ActOn reads the rows.
        if (openType == ItemLsitOpenType.BaoguoEquip) ItemMenuPanel.instance.Open(MenuType, row => ActOn(item, row, Wear), ["装备", "置顶", "丢弃"]);
        else ItemMenuPanel.instance.Open(MenuType, row => ActOn(item, row, Use));
    }

    /// <param name="row">Of the menu: the first one differs between equipment and other items.</param>
    void ActOn(ItemInstance item, int row, Action<ItemInstance> first)
    {
        // Any row after the second means discarding. A protected item is refused before the
        // question is asked.
        if (row == 0) first(item);
        else if (row == 1) MoveToTop(item);
        else if (ProtectionOf(item.id) is { } refusal) Refuse(refusal, RefreshPage);
        else AskToDiscard(item, Save.items);
    }

    void Wear(ItemInstance item)
    {
        LeaveMenu();
        if (item.itemType == ItemType.HumanWeapon) ItemToWeaponPanel.instance.Open(item); else ItemToFangjuPanel.instance.Open(item);
    }

    void Use(ItemInstance item)
    {
        // The handlers are asked in turn and the first to accept ends it. If the request to
        // HotfixBridge returns false, the item goes on to the ordinary handling below.
        if (WorldBossBagActions.TryUse(item, ReOpen)) return;
        if (HotfixBridge.IsHotUseItem(item.id))
        {
            HotfixBridge.Log($"背包里点「使用」：{item.id} 是热更侧接手的道具 → 转发给热更界面");
            if (HotfixBridge.RequestUseItem(item.id, item.num)) return;
            HotfixBridge.Log("热更侧没能接手（热更未就绪）→ 交给原版道具逻辑处理");
        }
        // Battle items are not used up here; their text is shown, with the name put in for {0}.
        if (openType == ItemLsitOpenType.BaoguoBattle)
        {
            Tell((HumanGear.DataOf(item)?.useText ?? "").Replace("{0}", StringUtil.GetNameById(item.id)), RefreshPage);
            return;
        }
        LeaveMenu();
        ActorSelectPanel.instance.Open(item, GetOpenType(openType) ? ActorSelectPanelOpenType.UseRecover : ActorSelectPanelOpenType.UseItem);
    }

    /// <summary>The cursor stays on its row, where another item stands now.</summary>
    void MoveToTop(ItemInstance item)
    {
        Save.TopItems(item);
        RefreshPage();
        TakeFocus(true);
    }

    /// <summary>Why an item cannot be thrown away; none when it can.</summary>
    static string? ProtectionOf(string id) =>
        WorldBossEpilogueClient.ProtectedGift(id) ? "流光脉冲炮不可丢弃。"
        : GuanghuanTowerMission.IsProtectedItem(id) ? "这是任务道具，不能丢弃。"
        : id == EventItem.Detector || WorldBossPhaseTwoBag.IsBagItem(id) ? "这是活动道具，不能丢弃。"
        : DataUtil.TryGetItemData(id, out var data) && data.itemType == ItemType.HumanImportant ? "这是重要物品，不能丢弃。"
        : null;
}

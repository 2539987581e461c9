namespace Vantor;

/// <summary>An item in the wreckage of a battle. It lies there until somebody takes it or the party leaves.</summary>
public sealed class Event_MapItemAfterBattle : MapEvent
{
    public string getItemId = "", affixId = "";
    /// <summary>Of the enemy that it was, for the roll of the affix.</summary>
    public int enemyLevel, enemyLegend;

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        TankStat? tank = null;
        // Asked for only when there is room: what the server has issued must not lie about.
        if (DataUtil.TryGetItemData(getItemId, out var item) && !ItemUtil.IsHumanItem(item.itemType) && (tank = Save.GetFirstTankCanTakeItem()) == null)
        {
            Tell($"从残骸中发现了{StringUtil.GetNameById(getItemId)}！\n但无战车货仓放置，只好放在了地上！");
            return;
        }
        ItemUtil.GrantAffixEquipment("wreck", getItemId, affixId, enemyLevel, enemyLegend, granted => Take(granted[0], tank), () =>
        {
            End();
            HotfixBridge.Tip("网络异常，未能取得物品，请稍后再试");
        });
    }

    /// <param name="tank">None for the bag.</param>
    void Take(ItemInstance item, TankStat? tank)
    {
        string text = $"从残骸中发现了{item.GetShowName()}！";
        if (tank == null) ItemUtil.AddItemInstanceToPlayer(item);
        else
        {
            ItemUtil.AddItemInstanceToTankId(item, tank.id, ignoreLimit: true);
            World.UpdateTankMoveLimit();
            AudioSEManager.instance.OnUpdownTank();
            text += $"\n放到了{tank.GetTankName()}的货仓！";
        }
        Tell(text, () =>
        {
            Entity.Hide();
            Entity.Destroy();
            End();
        });
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vantor;

/// <summary>What a team brings to a ranked match besides itself, its own bag and its tanks, written down as events of the battle.</summary>
public static class VantorArenaControls
{
    public const string InventoryEvent = "arena-inventory", MountEvent = "arena-mount", EjectionEvent = "arena-eject", ThrowSkill = "soldier_0003";

    /// <summary>How many items a command uses up.</summary>
    public static int RequestedItemCount(BattleCommand? command) => command switch
    {
        { originType: BattleCommanType.HumanItem } => 1,
        { originType: BattleCommanType.HumanSkill, originId: ThrowSkill, skillInstance: { } skill } => DataUtil.soldier_0003(skill),
        _ => 0,
    };

    /// <summary>False when the team brings no bag of its own.</summary>
    public static bool LoadInventory(SavePlayer save, string snapshot)
    {
        if (JsonNode.Parse(snapshot)?["arenaInventory"] is not JsonObject inventory) return false;
        SetInventory(save, inventory);
        return true;
    }

    /// <summary>Replaces the bag. What is unknown, or of no use in battle, is left out.</summary>
    public static void SetInventory(SavePlayer save, JsonObject inventory)
    {
        var bag = new List<ItemInstance>();
        foreach (var (id, count) in inventory)
        {
            if (count is not JsonValue number || !number.TryGetValue(out int num) || num < 1 || !DataUtil.TryGetItemData(id, out var data)) continue;
            bool isUsed = data.canUseInBattle || data.itemType == ItemType.HumanBattle || id == "qiangtiyao";
            if (isUsed && DataUtil.IsHumanBattleUseItem(data.itemType)) bag.Add(new(id, num, false, 0, 0));
        }
        save.items = bag;
    }

    public static BattleEvent CaptureInventory(int turn, SavePlayer save)
    {
        var bag = save.items.Where(item => item.num > 0).GroupBy(item => item.id).ToDictionary(stack => stack.Key, stack => stack.Sum(item => item.num));
        return new() { kind = BattleEventKind.Buff, turn = turn, note = InventoryEvent, actionId = JsonSerializer.Serialize(bag) };
    }

    public static void RecordMount(Battler unit, bool mounted, int turn)
    {
        bool isThrownOut = !mounted && unit.ArenaRegisteredTank?.tankSituation == TankEquipSituation.Broken;
        BattleEventLog.Add(new() { kind = BattleEventKind.Buff, turn = turn, fromUnit = BattleUnitId.KeyOf(unit), value = mounted ? 1 : 0, note = isThrownOut ? EjectionEvent : MountEvent });
    }
}

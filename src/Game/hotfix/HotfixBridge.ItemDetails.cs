/*
 * Builds the text that describes one item to downloaded code, one fact a line. GetItemDetailText
 * reads the item from JSON, finds its data by id and writes the lines common to all kinds; StatsOf
 * supplies those that depend on the kind. Both run inside Guard, so an exception is logged and the
 * answer is an empty text.
 */
using System.Text;

namespace VantorNet;

/// <summary>What a window of downloaded code tells about a thing.</summary>
public static partial class HotfixBridge
{
    /// <param name="itemJson">As <see cref="GetItemJsonAt"/> gives it.</param>
    public static string GetItemDetailText(string itemJson) => Guard("取物品参数失败", "", () =>
    {
        if (itemJson == "" || WireJson.Read<ItemInstance>(itemJson) is not { } item || !DataUtil.IsNotNull(item)) return "";
        if (!DataUtil.TryGetItemData(item.id, out var data)) return $"（物品数据缺失：{item.id}）";

        var text = new StringBuilder();
        void Add(string line) => text.Append(line).Append('\n');
        Add(item.GetShowName());
        Add("类型：" + StringUtil.GetItemTypeText(item.itemType) + (item.affixStar >= 1 ? $"　★{item.affixStar}" : ""));
        foreach (string line in StatsOf(item, data)) Add(line);
        if (data.stack > 1) Add($"堆叠上限：{data.stack}");
        // A stored count of 0 still shows as 1, as in GetItemCount.
        Add($"持有数量：{Math.Max(1, item.num)}");
        Add($"售价参考：{data.gold} 金");
        string? description = data.description;
        if (!string.IsNullOrEmpty(item.affixId))
        {
            // The engine load text comes first, then the name entry under the affix id plus
            // "_des", then nothing.
            string name = GetItemName(item.affixId), effect = StringUtil.GetEngineLoadAffixDescription(item.affixId) ?? TryGetName(item.affixId + "_des") ?? "";
            Add($"词缀：{name}——{effect}");
            // Replaces the item's own description, so the closing paragraph is about the affix.
            description = $"{name}:{effect}";
        }
        if (!string.IsNullOrEmpty(description)) Add("\n" + description);
        return text.ToString();
    });

    static IEnumerable<string> StatsOf(ItemInstance item, ItemData data)
    {
        // Computed before the kind is known, so these calls run for every item, and one that
        // throws costs the whole text.
        string distance = "距离：" + StringUtil.GetDistanceTypeText(data.weaponDistanceType), state = "状态：" + StringUtil.GetSiduationWithColor(item.tankSituation),
            range = "范围：" + StringUtil.GetAttackRange(data.attackRange, data.attackTimes), element = "属性：" + StringUtil.GetAttackProperty(data.attackProperty),
            weight = $"重量：{data.weight:0.00}t";
        // The first matching arm wins. For tank weapons a negative data.ammoNum prints ∞; with 12
        // there and -1 left, it prints 0/12. In the last arm armour shows its value even at 0,
        // other things only when it isn't 0.
        return item.itemType switch
        {
            var type when DataUtil.IsTankWeapon(type) => [distance, state, $"攻击：{data.value}", $"守备：{data.def}", range, weight, element,
                "弹仓：" + (data.ammoNum < 0 ? "∞" : $"{Math.Max(0, item.ammoNum)}/{data.ammoNum}")],
            ItemType.TankEngine => [state, $"承载：{data.value:0.00}t", $"守备：{item.GetEngineDef()}", $"重量：{item.GetEngineWeight():0.00}t",
                .. item.engineLevel > 0 ? [$"改造等级：+{item.engineLevel}"] : Array.Empty<string>()],
            ItemType.TankComputer => [state, $"命中：{data.hit}", $"守备：{data.def}", $"回避：{data.miss}", weight],
            ItemType.HumanWeapon => [distance, $"攻击：{data.value}", range, element],
            var type when DataUtil.IsHumanFangju(type) => [$"防御：{data.value}", $"速度：{data.speed}",
                $"抗性：火{data.defFire} 冰{data.defIce} 电{data.defElectricity} 音{data.defSound} 毒{data.defGas} 激{data.defLaser}"],
            var type => [.. type == ItemType.TankArmor ? [$"装甲：{data.value}"] : data.value != 0 ? [$"效果：{data.value}"] : Array.Empty<string>(),
                DataUtil.IsTankItem(type) ? weight : "战斗可用：" + (item.canUseInBattle ? "是" : "否")],
        };
    }
}

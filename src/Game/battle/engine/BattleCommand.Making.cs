/*
 * Builds commands in layers: ForParty sets the unit and the kind, ForItem adds the item and its
 * id, and TakeShots reads shots and reach from the item's definition. The public makers choose the
 * layers they need and add what is special to their kind. A missing definition is logged and
 * leaves the defaults of BattleCommand in place, so callers still get a usable command.
 * NewForHumanItem is the exception that can return null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor;

/// <summary>One maker for each kind of command. What has no definition shoots once at one enemy: a missing id never stops a round.</summary>
public sealed partial class BattleCommand
{
    /// <summary>
    /// Goes through the constructor that takes a unit and not through ForParty, so the kind is not
    /// chosen here.
    /// </summary>
    public static BattleCommand NewForEnmeyAction(Battler user, Entity obj) => new(user) { enemyActionObj = obj };

    public static BattleCommand NewForEscape(Battler user) => ForParty(user, BattleCommanType.Escape);
    public static BattleCommand NewForFangyu(Battler user) => ForParty(user, BattleCommanType.Fangyu);
    public static BattleCommand NewForYanhu(Battler user) => ForParty(user, BattleCommanType.Yanhu);
    public static BattleCommand NewForIdel(Battler user, string text)
    {
        var command = ForParty(user, BattleCommanType.Idel);
        command.bcText = text;
        return command;
    }

    /// <param name="itemInstance">None for bare hands.</param>
    public static BattleCommand NewForHumanWeapon(Battler user, ItemInstance? itemInstance)
    {
        var command = ForItem(user, BattleCommanType.HumanWeapon, itemInstance);
        // Bare hands and unknown items give no definition, so the distance type keeps its default.
        if (command.TakeShots() is { } data) command.originDistanceType = data.weaponDistanceType;
        return command;
    }

    public static BattleCommand NewForTankWeapon(Battler user, ItemInstance? itemInstance, int holeIndex)
    {
        var command = ForItem(user, BattleCommanType.TankWeapon, itemInstance);
        // Set whether or not there is an item with a definition.
        command.holeIndex = holeIndex;
        command.TakeShots();
        return command;
    }

    public static BattleCommand NewForAmmo(Battler user, ItemInstance? itemInstance)
    {
        var command = ForItem(user, BattleCommanType.TankAmmo, itemInstance);
        command.TakeShots();
        return command;
    }

    public static BattleCommand NewForTankComputer(Battler user, ItemInstance? itemInstance, ItemData itemData)
    {
        var command = ForItem(user, BattleCommanType.TankComputer, itemInstance);
        // Replaces the item's id that ForItem has just stored, so the command is known by the
        // affix while itemInstance still points to the computer.
        command.originId = itemData.computerAffixId;
        return command;
    }

    /// <summary>None without an item.</summary>
    public static BattleCommand? NewForHumanItem(Battler user, ItemInstance? itemInstance)
    {
        if (itemInstance == null)
        {
            Log.Warning("[BattleCommand] NewForHumanItem 收到空道具实例 → 返回 null（调用方退回自动出招）");
            return null;
        }
        var command = ForItem(user, BattleCommanType.HumanItem, itemInstance);
        // Takes the reach alone; the number of shots keeps its default, unlike for weapons.
        if (TryItemData(itemInstance.id, out var data)) command.originRange = data.attackRange;
        return command;
    }

    public static BattleCommand NewForSkill(Battler user, SkillInstance? skillInstance)
    {
        var command = ForParty(user, BattleCommanType.HumanSkill);
        // Without a skill the command keeps its kind but has no id, and no warning is written.
        if (skillInstance == null) return command;
        (command.skillInstance, command.originId) = (skillInstance, skillInstance.id);
        // The id is stored before this lookup, so a skill without a definition can still be told
        // by its id.
        if (DataUtil.skillConfigDic.TryGetValue(skillInstance.id, out var config))
            (command.secondMenuType, command.originRange) = (config.secondMenuType, config.originRange);
        else
            Log.Warning($"[BattleCommand] 找不到特技配置 {skillInstance.id}（热更配置缺失/两端版本不一致）→ 该特技按默认射程与无二级菜单执行");
        return command;
    }

    /// <summary>
    /// On false the definition is null and a warning has been written, so callers need not log it
    /// again.
    /// </summary>
    public static bool TryItemData(string id, [NotNullWhen(true)] out ItemData? itemData)
    {
        if (DataUtil.itemDataDic.TryGetValue(id, out itemData)) return true;
        Log.Warning($"[BattleCommand] 找不到物品配置 {id}（两端配置版本不一致/热更缺失）→ 该指令按单发单体执行，不再抛异常卡死回合");
        return false;
    }

    static BattleCommand ForParty(Battler user, BattleCommanType kind) => new() { user = user, actorStat = user.actorStat, originType = kind };

    /// <summary>
    /// Accepts a missing item: the id is then null as well.
    /// </summary>
    static BattleCommand ForItem(Battler user, BattleCommanType kind, ItemInstance? item)
    {
        var command = ForParty(user, kind);
        (command.itemInstance, command.originId) = (item, item?.id);
        return command;
    }

    /// <summary>Takes shots and reach from the item, and gives its definition.</summary>
    ItemData? TakeShots()
    {
        // No item returns quietly, while an unknown one is logged by TryItemData; both leave shots
        // and reach untouched.
        if (itemInstance == null || !TryItemData(itemInstance.id, out var data)) return null;
        // Both counts start equal. FixOriginTimesByAmmoNum later lowers originTimes and needs the
        // untouched originTimesMod to turn ammunition into shots.
        originTimes = originTimesMod = data.GetAttackTimes(itemInstance, out doubleAffixTriggered);
        originRange = data.attackRange;
        return data;
    }
}

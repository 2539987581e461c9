/*
 * Decides whether a command may be used and which text explains a refusal. CheckCanUse asks
 * Refusal, which tries the arena and item rules first and then the method for the command's type.
 * Null means usable, and a text is the reason, shown in a panel only when a tip is wanted. The
 * pickers run the same check silently over a list.
 */
namespace Vantor;

/// <summary>Whether a command can be used now, and on whom.</summary>
public sealed partial class BattleCommand
{
    /// <summary>
    /// Refuses without opening a panel, even when a tip is asked for.
    /// </summary>
    const string NoMessage = "";

    /// <param name="tip">Tells the player why not; then the menu opens again.</param>
    public bool CheckCanUse(bool tip)
    {
        if (Refusal() is not { } refusal) return true;
        if (!tip || refusal == NoMessage) return false;
        // A missing panel only drops the message; the answer is still false.
        BattleMsgPanel.GetInstance()?.Open(refusal, true, () =>
        {
            BattleMenuPanel.instance.ReActive();
            BattleMsgPanel.instance.Close();
        }, true);
        return false;
    }

    /// <summary>The first rule that speaks against it; none when it can be used.</summary>
    string? Refusal()
    {
        // && binds before ||, so every item is refused here, but of the skills only the one with
        // this id.
        if (BattleRules.LocalArena && !VantorArenaPreview.ControlsEnabled
            && (originType == BattleCommanType.HumanItem || originType == BattleCommanType.HumanSkill && originId == "soldier_0003"))
            return "竞技场使用登记阵容，无法使用背包道具";
        if (originType == BattleCommanType.HumanItem && originId == "qiangtiyao" && !Action_Qiangtiyao.CanUse(this))
            return "强体药仅限人或狗对自己使用，每场最多5次";
        // Types not listed have no rule of their own and count as usable.
        return originType switch
        {
            BattleCommanType.TankAmmo => ShellRefusal(),
            BattleCommanType.HumanSkill => SkillRefusal(),
            BattleCommanType.TankWeapon => TankWeaponRefusal(),
            _ => null,
        };
    }

    string? ShellRefusal()
    {
        if (itemInstance is not { num: > 0 }) return NoMessage;
        // Looks at the first hole alone: no tank, no holes or something else in front all end in
        // this text.
        if (user.tankStat?.holes is not [{ itemType: ItemType.TankMain } gun, ..]) return "没有主炮，不能使用炮弹";
        if (gun.tankSituation == TankEquipSituation.Broken) return "主炮破坏，不能使用炮弹";
        return TankGear.FiresShells(gun) ? null : "该主炮不能使用炮弹";
    }

    string? SkillRefusal()
    {
        if (skillInstance == null)
        {
            Log.Warning("[BattleCommand] 特技指令没有技能实例 → 判不可用");
            return NoMessage;
        }
        // Tested before the tank rule, so a used-up skill gives this reason even when its type
        // does not fit either.
        if (skillInstance.useTimesLeft < 1) return "特技次数耗尽，无法使用";
        if (user.tankStat != null) return skillInstance.type == SkillType.Tank ? null : "当前特技无法在乘坐战车状态下使用";
        return skillInstance.type == SkillType.Tank ? "当前特技无法在未乘坐战车状态下使用" : null;
    }

    string? TankWeaponRefusal()
    {
        if (itemInstance == null)
        {
            Log.Warning("[BattleCommand] 战车武器指令没有武器实例 → 判不可用");
            return NoMessage;
        }
        if (itemInstance.tankSituation == TankEquipSituation.Broken) return "破坏装备不能使用";
        // Exactly 0 refuses; a negative count passes, as it does in UnusableTag.
        return itemInstance.ammoNum == 0 ? "没有弹药" : null;
    }

    /// <summary>-1 when none is. A test that fails counts as no.</summary>
    public static int PickFirstUsableIndex(int count, Func<int, bool>? usable)
    {
        // A null test skips the loop and gives -1. The try stands inside the loop, so a failing
        // entry is logged and the next one still gets its turn.
        for (int i = 0; usable != null && i < count; i++)
            try { if (usable(i)) return i; }
            catch (Exception error) { Log.Warning($"[BattleCommand] 第 {i} 条指令无法判断能否使用：{error.Message}"); }
        return -1;
    }

    /// <summary>
    /// A null list counts as empty and a null entry as unusable; both can end in null.
    /// </summary>
    public static BattleCommand? PickFirstUsableCommand(IReadOnlyList<BattleCommand?>? list) =>
        PickFirstUsableIndex(list?.Count ?? 0, i => list![i]?.CheckCanUse(false) == true) is >= 0 and var index ? list![index] : null;

    /// <summary>What the menu writes after the name of a weapon that cannot be used.</summary>
    public static string UnusableTag(bool isTankWeapon, bool broken, int ammoNum) => !isTankWeapon ? "" : broken ? "（已破坏）" : ammoNum == 0 ? "（无弹药）" : "";
    /// <summary>
    /// Broken wins over out of ammo when both hold.
    /// </summary>
    public static string UnusableTagOf(BattleCommand? bc) =>
        bc is { originType: BattleCommanType.TankWeapon, itemInstance: { } weapon } ? UnusableTag(true, weapon.tankSituation == TankEquipSituation.Broken, weapon.ammoNum) : "";

    /// <summary>Those who are still in the battle and live.</summary>
    public static List<Battler> FilterTargets(List<Battler>? targets) =>
        targets?.FindAll(target => BattleManager.instance.battlers.Contains(target) && target.GetHp() > 0) ?? [];
}

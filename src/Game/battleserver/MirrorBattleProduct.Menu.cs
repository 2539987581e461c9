namespace VantorMirrorBattle;

/// <summary>The player commands his units by the ordinary menu; the commands go to the battle server.</summary>
public static partial class MirrorBattleProduct
{
    const double HealPause = 1;

    static (int Turn, string Unit) _menu;
    static double _menuHealAt;

    static bool IsFollowing => Enabled && MirrorBattleGate.Active;

    /// <summary>Opens the menu for the unit that the server waits for, and again when the menu has lost the keys.</summary>
    static void TickMenu()
    {
        if (!IsFollowing || !MirrorBattleClient.InBattle || MirrorBattleClient.NextUnitToCommand is not { Length: > 0 } key) return;
        if (BattleMenuPanel.GetInstance() is not { } menu || BattleUnitId.Lookup(key) is not { } unit || unit.GetHp() < 1) return;
        bool isOpened = _menu == (MirrorBattleClient.Turn, key);
        if (isOpened && (menu.activeUI is { Shown: true } || menu.HasFocus || GameTime.Real - _menuHealAt < HealPause)) return;
        (_menu, _menuHealAt) = ((MirrorBattleClient.Turn, key), GameTime.Real);
        menu.Active(unit, serverDriven: true);
        BattleMsgPanel.instance.Close();
    }

    /// <summary>True when the server decides: then nothing may run here, also when the command came too late.</summary>
    public static bool SubmitFromUI(Battler user, BattleCommand? command)
    {
        if (!IsFollowing) return false;
        if (command == null) return true;
        string kind = KindOfCommand(command);
        int place = BattleManager.PageOfKind(user, kind).FindIndex(other => other.originType == command.originType && other.originId == command.originId);
        bool isSent = MirrorBattleClient.SubmitCommand(Math.Max(0, place), kind, command.targets is [{ } target, ..] ? BattleUnitId.KeyOf(target) : "", command.originId ?? "", BattleUnitId.KeyOf(user));
        Log.Info($"{LogPrefix}★玩家指令已交战斗服：页={kind} 第 {place} 条 id={command.originId} 已发={isSent}");
        return true;
    }

    public static void SubmitTankChange(Battler unit)
    {
        if (IsFollowing) MirrorBattleClient.SubmitCommand(0, unit.tankStat != null ? "tankDown" : "tankUp", "", "", BattleUnitId.KeyOf(unit));
    }

    public static string KindOfCommand(BattleCommand command) => command.originType switch
    {
        BattleCommanType.TankFeature => "battleItem",
        BattleCommanType.HumanSkill => "skill",
        BattleCommanType.HumanItem => "item",
        BattleCommanType.Fangyu => "defend",
        BattleCommanType.Yanhu => "cover",
        BattleCommanType.Escape => "escape",
        BattleCommanType.TankAmmo => "ammo",
        _ => "attack",
    };
}

namespace Vantor;

/// <summary>A tank tool against electricity, switched on and off in battle and outside.</summary>
public sealed class OriginalTankShield : Component, I_Action
{
    public const string ItemId = "tt_shop_shield";

    public static bool Protects(TankStat? tank, DamageType damageType) => damageType == DamageType.Electricity
        && tank?.items.Exists(item => item is { id: ItemId, num: > 0, toolEnabled: true } && item.tankSituation != TankEquipSituation.Broken) == true;

    /// <summary>Switches the shield on or off. False when the tank does not carry it, or it is broken.</summary>
    public static bool Toggle(TankStat? tank, ItemInstance? item)
    {
        if (item is not { id: ItemId, num: > 0 } || item.tankSituation == TankEquipSituation.Broken || tank?.items.Contains(item) != true) return false;
        item.toolEnabled = !item.toolEnabled;
        return true;
    }

    public void Excute(BattleCommand command, Action finish)
    {
        string text = !Toggle(command.user.tankStat, command.itemInstance) ? "这辆战车没有可用的护屏。" : command.itemInstance!.toolEnabled ? "护屏 ON" : "护屏 OFF";
        BattleMsgPanel.instance.Open(text, true, finish, false);
    }
}

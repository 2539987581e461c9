namespace Vantor;

/// <summary>The root of everything that the world shows over the map. It brings all panels to life and lends the field's pad to the input.</summary>
public sealed partial class CanvasManager : Component
{
    public const string RootName = "Canvas";

    public static CanvasManager instance = null!;
    public static CanvasManager? GetInstance() => instance;

    /// <summary>Slides over the map when a battle begins.</summary>
    public Entity? StartBattleMask;

    /// <summary>Stored hidden: the canvas shows each of them once, which makes the panel register and hide itself.</summary>
    public static readonly string[] PanelNames =
    [
        "LiftPanel", "DipanBasePanel", "FlashPanel", "MenuPanel", "LegendDecomposePanel", "LegendSmithPanel", "LegendComposePanel",
        "TankEquipListPanel", "UpgradeEnginePanel", "RenownPanel", "DipanXuePanel", "GameTujianPanel", "GameStatPanel", "ActorSelectPanel",
        "TankSelectPanel", "ItemToWeaponPanel", "ItemToFangjuPanel", "AsidePanel", "TaskRewardMsgPanel", "ItemToTankAPanel", "ItemToTankBPanel",
        "ItemDetailPanel", "TalkPanel", "ChoicePanel", "YesNoPanel", "HumanEquipPanel", "ItemMenuPanel", "TankEquipPanel", "SkillListPanel",
        "HumanStatPanel", "TankStatPanel", "TankAmmoPanel", "TaskPanel", "WarehouseSavePanel", "WarehouseLoadPanel", "TankItemSellPanel",
        "GetnamePanel", "HumanShopBuyPanel", "SelectNumPanel", "TankShopBuyPanel", "HumanItemSellPanel", "WantedPanel", "TeleportPanel",
        "TankRecyclePanel", "AutoSellPanel", "TankAmmoBuyPanel", "TankAmmoSellPanel",
    ];

    protected override void Created()
    {
        instance = this;
        foreach (string name in PanelNames) Entity.Need(name).Show();
    }

    protected override void Started()
    {
        UseFieldPad();
        // The panels inside the menu are created when it is first shown.
        var menu = Entity.Need("MenuPanel");
        menu.Show();
        menu.Hide();
    }

    void UseFieldPad() => InputManager.instance.myJoystickController = Entity.Need("MyJoystick").Need<MyJoystickController>();

    public void ShowMoney(bool show)
    {
        var box = Entity.Need("MoneyPanel");
        box.On = show;
        if (show && SaveManager.GetSavePlayer() is { } save) box.Child(1)!.Need<Text>().Content = save.gold.ToString();
    }

    public void OnBattleEnd()
    {
        StartBattleMask?.Hide();
        UseFieldPad();
    }
}

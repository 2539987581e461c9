using System.Reflection;

namespace Vantor;

/// <summary>What lies on the canvas, and in front of what.</summary>
public sealed partial class CanvasManager
{
    /// <summary>These lie in front of all other panels, the last one foremost. Stories go on speaking while the screen is black.</summary>
    static readonly string[] Front =
    [
        "HumanEquipWeaponPanel", "HumanEquipFangjuPanel", "TankEquipWeaponPanel", "TankEquipCEPanel", "CallListPanel", "ChaiZhuangjiaPanel",
        "TaskDetailPanel", "ItemMenuPanel", "ItemDetailPanel", "EquipmentDevourWindow", "WorldBossVehicleSkinMenu", "WorldBossSkinLotteryPanel", "WorldBossPicturePanel", "MoneyPanel", "SelectNumPanel", "AsidePanel", "TaskRewardMsgPanel",
        "BlackPanel", "TalkPanel", "ChoicePanel",
        "YesNoPanel", "GetnamePanel", "SupportPanel", "MyJoystick", "StartBattleMask", "FlashPanel",
    ];

    public static Entity Blueprint()
    {
        var root = Ui.Box(null, RootName);
        root.Add<Canvas>();
        var canvas = root.Add<CanvasManager>();

        AddPanels(root);
        var menu = root.Need("MenuPanel");
        AddUnbuilt(menu, MenuPanel.Nested);
        // What the panels of its entries open lies in front of them.
        foreach (var panel in menu.Children.ToArray())
            if (panel.Get<Panel>() != null && !MenuPanel.Nested.Contains(panel.Name)) panel.Index = menu.ChildCount;
        root.Add(MoneyBox());
        root.Add(SupportPanel.Blueprint());
        root.Add(MyJoystickController.Blueprint("MyJoystick"));
        root.Add(canvas.StartBattleMask = Mask());
        root.Add(BlackPanel.Blueprint());

        menu.Index = 0;
        root.Add(MapBar.Blueprint()).Index = 0;
        root.Add(FirstKeys.Blueprint()).Index = 0;
        foreach (string name in Front) if (root.Find(name) is { } panel) panel.Index = root.ChildCount;
        return root;
    }

    /// <summary>Every panel class with a layout ("Blueprint") belongs to the canvas, or to the panel that its layout names.</summary>
    static void AddPanels(Entity root)
    {
        var panels = typeof(Panel).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Panel)))
            .Select(type => type.GetMethod("Blueprint", BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly, []))
            .OfType<MethodInfo>().Select(layout => (Entity)layout.Invoke(null, null)!).ToDictionary(panel => panel.Name);
        foreach (var panel in panels.Values) if (NameAbove(panel) == RootName) root.Add(panel);
        AddUnbuilt(root, PanelNames);
        // What lies under the canvas of another scene finds nothing here.
        foreach (var panel in panels.Values)
            if (NameAbove(panel) is var above && above != RootName) (panels.GetValueOrDefault(above) ?? root.Find(above))?.Add(panel);

        static string NameAbove(Entity panel) => panel.Need<Appearing>().under;
    }

    static void AddUnbuilt(Entity parent, string[] names)
    {
        foreach (string name in names) if (parent.Find(name) == null) parent.Add(Unbuilt(name));
    }

    /// <summary>A panel that nobody has laid out yet: its rules can be called, and there is nothing to see.</summary>
    static Entity Unbuilt(string name)
    {
        if (typeof(Panel).Assembly.GetType("Vantor." + name) is { } type && type.IsSubclassOf(typeof(Panel)))
            return (Entity)typeof(Ui).GetMethod(nameof(Ui.Panel))!.MakeGenericMethod(type).Invoke(null, [RootName, false])!;
        var place = Ui.Box(null, name);
        place.Add<HidesItself>();
        place.Hide();
        return place;
    }

    /// <summary>The gold, while somebody trades.</summary>
    static Entity MoneyBox()
    {
        var box = Ui.Money(null, "MoneyPanel", "T", 510, -40);
        box.Hide();
        return box;
    }

    /// <summary>Looks like the battle that it hands over to: what lies behind it, and the menu with the party's numbers.</summary>
    static Entity Mask()
    {
        var mask = Ui.Box(null, "StartBattleMask");
        mask.Add<Image>().Tint = Palette.Ink;
        // Like a battle's, the picture is wider than every window and cut at its sides.
        Ui.Picture(mask, "Backdrop", "C", 0, 0, 668 * Ui.ArtPixel, 360 * Ui.ArtPixel);
        BattleMenuLayout.Add(Ui.Box(mask, "BattleMenuPanel"));
        mask.Hide();
        return mask;
    }
}

/// <summary>On a place where no panel is yet.</summary>
public sealed class HidesItself : Component
{
    protected override void Created() => Entity.Hide();
}

/*
 * Holds the battle's pad and the plate with the target's name, and hands the pad to InputManager
 * when it starts. NameBlueprint builds the plate, and ShowTargetName fills it by the position of
 * its children, so the two depend on each other.
 */
namespace Vantor;

/// <summary>The root of the battle's interface: its pad, and the name over the target.</summary>
public sealed class BattleCanvasManager : Component
{
    public static BattleCanvasManager instance = null!;

    public Entity battleTargetName = null!;
    public MyJoystickController joystickController = null!;

    protected override void Created()
    {
        instance = this;
        // It registers, and hides again.
        Entity.Need(nameof(BattleMsgPanel)).Show();
    }

    protected override void Started()
    {
        ShowTargetName(null, null, null);
        InputManager.instance.myJoystickController = joystickController;
    }

    /// <summary>
    /// A null or empty name hides the plate, and user and target are then not looked at.
    /// </summary>
    public void ShowTargetName(string? targetName, Battler? user, Battler? target)
    {
        battleTargetName.On = !string.IsNullOrEmpty(targetName);
        if (!battleTargetName.On) return;
        // Child 0 is Plate with Name inside it, child 1 the control from TargetRuodianControl;
        // NameBlueprint must keep adding them in this order.
        battleTargetName.Child(0)!.Child(0)!.Need<Text>().Content = targetName!;
        battleTargetName.Child(1)!.Need<TargetRuodianControl>().InitUserAndTarget(user, target);
    }

    public static Entity NameBlueprint()
    {
        var area = Ui.Box(null, "battleTargetName", "T", -224, -16, 700, 154);
        var plate = Ui.Ground(Ui.Box(area, "Plate", "T", 0, 0, 700, 76), "box");
        Ui.Write(Ui.Box(plate, "Name", "C", 0, 0, 650, 60), align: Align.Center);
        area.Add(TargetRuodianControl.Blueprint());
        return area;
    }
}

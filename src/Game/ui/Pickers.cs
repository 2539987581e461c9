namespace Vantor;

/// <summary>
/// Whom is it for? Names of members and tanks beside the main menu. The first member stands in the upper row; the lowest row of the tanks is for the
/// towed one (牵引).
/// </summary>
public abstract class PickerPanel : GridPanel
{
    [NotBuilt] public override void Open((int x, int y) pos) { }
    [NotBuilt] public override void OnEnter() { }
    [NotBuilt] protected override void OnBack() { }
    /// <summary>Writes the names of the save into the cells.</summary>
    [NotBuilt] public void RefreshItemList() { }
}

/// <summary>Status.</summary>
public sealed class StatPanel : PickerPanel
{
    public static StatPanel instance = null!;
    public static StatPanel? GetInstance() => instance;

    [NotBuilt] public void OnClickActor(int memberIndex) { }
    [NotBuilt] public void OnClickTank(string? tankId) { }
}

/// <summary>Equipment.</summary>
public sealed class EquipPanel : PickerPanel
{
    public static EquipPanel instance = null!;
    public static EquipPanel? GetInstance() => instance;

    [NotBuilt] public void OnClickActor(int memberIndex) { }
    [NotBuilt] public void OnClickTank(string? tankId) { }
}

/// <summary>The parts of the bag (包裹), and the tanks' cargo.</summary>
public sealed class BaoguoPanel : PickerPanel
{
    public static BaoguoPanel instance = null!;
    public static BaoguoPanel? GetInstance() => instance;

    [NotBuilt] public void OnClickTank(string? tankId) { }
}

/// <summary>Skills.</summary>
public sealed class SkillPanel : PickerPanel
{
    public static SkillPanel instance = null!;
    public static SkillPanel? GetInstance() => instance;

    public SkillPanel() => mapSize = (1, 4);

    [NotBuilt] public void OnClickActor(int memberIndex) { }
}

/// <summary>Shells.</summary>
public sealed class AmmoPanel : PickerPanel
{
    public static AmmoPanel instance = null!;
    public static AmmoPanel? GetInstance() => instance;

    public AmmoPanel() => mapSize = (1, 4);

    [NotBuilt] public void OnClickTank(string? tankId) { }
}

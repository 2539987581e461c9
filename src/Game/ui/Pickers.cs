namespace Vantor;

/// <summary>
/// Whom is it for? Names of members and tanks beside the main menu. The first member stands in the upper row; the lowest row of the tanks is for the
/// towed one (牵引).
/// </summary>
public abstract class PickerPanel : GridPanel
{
    /// <summary>None when the panel does not list them.</summary>
    protected virtual int? MemberColumn => null;
    protected virtual int? TankColumn => null;
    protected virtual void OpenMember(ActorStat member) { }
    protected virtual void OpenTank(string tankId) { }

    public override void Open((int x, int y) pos)
    {
        cursorPos = pos;
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        RefreshItemList();
        RefreshCursor();
    }

    protected override void OnBack()
    {
        Close();
        MenuPanel.instance.ReOpen();
    }

    /// <summary>Writes the names of the save into the cells.</summary>
    public void RefreshItemList()
    {
        for (int row = 0; row < mapSize.y; row++)
        {
            if (MemberColumn is { } members) Write((members, row), Save.actors.ElementAtOrDefault(MemberOf(row))?.GetActorName());
            if (TankColumn is { } tanks) Write((tanks, row), TankOf(row) is { } tankId ? StringUtil.GetTankName(tankId) : null);
        }
    }

    /// <summary>Without a name the cell is hidden.</summary>
    void Write((int x, int y) at, string? name)
    {
        var cell = Entity.Need(KeyOf(at));
        cell.On = name != null;
        cell.Need("Text").Need<Text>().Content = name ?? "";
    }

    int MemberOf(int row) => mapSize.y - 1 - row;

    /// <summary>The lowest row is the fourth member's as long as nothing is in tow.</summary>
    string? TankOf(int row)
    {
        string? towed = row == 0 ? Save.qianyinTankId : null, ridden = Save.actors.ElementAtOrDefault(MemberOf(row))?.tankId;
        return !string.IsNullOrEmpty(towed) ? towed : !string.IsNullOrEmpty(ridden) ? ridden : null;
    }

    public override void OnEnter()
    {
        Sounds.OnCursorOK();
        if (cursorPos.x == TankColumn) OnClickTank(TankOf(cursorPos.y)); else OnClickLeft(MemberOf(cursorPos.y));
        RefreshCursor();
    }

    /// <param name="index">From the top.</param>
    protected virtual void OnClickLeft(int index) => OnClickActor(index);
    public void OnClickActor(int memberIndex) => OpenMember(Save.actors[memberIndex]);
    public void OnClickTank(string? tankId) { if (!string.IsNullOrEmpty(tankId)) OpenTank(tankId); }
}

/// <summary>Status.</summary>
public sealed class StatPanel : PickerPanel
{
    public static StatPanel instance = null!;

    protected override int? MemberColumn => 0;
    protected override int? TankColumn => 1;
    protected override void OpenMember(ActorStat member) => HumanStatPanel.instance.Open(member);
    protected override void OpenTank(string tankId) => TankStatPanel.instance.Open(tankId);

    public static Entity Blueprint() => Beside<StatPanel>(2);
}

/// <summary>Equipment.</summary>
public sealed class EquipPanel : PickerPanel
{
    public static EquipPanel instance = null!;

    protected override int? MemberColumn => 0;
    protected override int? TankColumn => 1;
    protected override void OpenMember(ActorStat member) => HumanEquipPanel.instance.Open(member, 0);
    protected override void OpenTank(string tankId) => TankEquipPanel.instance.Open(tankId, 0, 0);

    public static Entity Blueprint() => Beside<EquipPanel>(2);
}

/// <summary>The four parts of the bag (包裹), and the tanks' cargo.</summary>
public sealed class BaoguoPanel : PickerPanel
{
    public static BaoguoPanel instance = null!;

    protected override int? TankColumn => 1;
    protected override void OnClickLeft(int index) => HumanItemListPanel.instance.Open((ItemLsitOpenType)index, 0, 0);
    protected override void OpenTank(string tankId) => TankItemListPanel.instance.Open(tankId, 0, 0);

    public static Entity Blueprint() => Beside<BaoguoPanel>(2, "普通道具", "恢复道具", "战斗道具", "装备道具");
}

/// <summary>Skills.</summary>
public sealed class SkillPanel : PickerPanel
{
    public static SkillPanel instance = null!;

    public SkillPanel() => mapSize = (1, 4);

    protected override int? MemberColumn => 0;
    protected override void OpenMember(ActorStat member) => SkillListPanel.instance.Open(member);
    protected override void Move(int right, int up) { if (right == 0) base.Move(right, up); }

    public static Entity Blueprint() => Beside<SkillPanel>(1);
}

/// <summary>Shells.</summary>
public sealed class AmmoPanel : PickerPanel
{
    public static AmmoPanel instance = null!;

    public AmmoPanel() => mapSize = (1, 4);

    protected override int? TankColumn => 0;
    protected override void OpenTank(string tankId) => TankAmmoPanel.instance.Open(tankId);

    public static Entity Blueprint() => Beside<AmmoPanel>(1);
}

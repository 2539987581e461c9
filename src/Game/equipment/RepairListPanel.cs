namespace Vantor;

public enum RepairListOpenType { Posunxiuli }

/// <summary>Damaged parts of the tanks, for the skill that mends them (破损修理). The skill list owns it.</summary>
public sealed class RepairListPanel : Panel
{
    [NotBuilt] public void Open(RepairListOpenType openType, (List<RepairListItem> page, int pageMax, int total) pageRes, SkillInstance skillInstance, int cursorIndex, int pageIndex) =>
        SkillListPanel.instance.ReOpen();

    public static Entity Blueprint() => Ui.Panel<RepairListPanel>(under: nameof(SkillListPanel));
}

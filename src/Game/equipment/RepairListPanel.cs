/*
 * Lets the player choose a damaged part and spends one use of the skill and one repair kit on it.
 * SkillListPanel opens it with the first page already fetched; later draws ask Save again.
 * OnPressEnter gives up the focus and speaks through the text box shared with the skill list, and
 * the focus comes back once the message has been read. The repair itself also waits for that
 * moment, in the callback given to Say.
 */
namespace Vantor;

public enum RepairListOpenType { Posunxiuli }

/// <summary>Damaged parts of the tanks, for the skill that mends them (破损修理). The skill list owns it.</summary>
public sealed class RepairListPanel : PagedListPanel
{
    /// <summary>
    /// Must equal RepairsPerPage of SkillListPanel, which fetches the page that Open receives.
    /// </summary>
    const int Rows = 8;

    public RepairListOpenType openType;
    public List<RepairListItem> lsit = [];
    public (List<RepairListItem> page, int pageMax, int total) pageRes;
    /// <summary>The skill in use.</summary>
    public SkillInstance? skillInstance;

    /// <summary>
    /// SkillListPanel finds the box in its Created, so that must have run before this panel is
    /// opened or closed.
    /// </summary>
    static SkillAsidePanel Aside => SkillListPanel.instance.skillAsidePanel!;

    public void Open(RepairListOpenType openType, (List<RepairListItem> page, int pageMax, int total) pageRes, SkillInstance skillInstance, int cursorIndex, int pageIndex)
    {
        (this.openType, this.pageRes, this.skillInstance, this.cursorIndex, this.pageIndex) = (openType, pageRes, skillInstance, cursorIndex, pageIndex);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        // False, because the caller's page is fresh: it was used just before to check that there
        // is anything to repair.
        RefreshPage(false);
        RefreshBottom();
    }

    public void Close()
    {
        // The prompt lies in the shared box and would stay on the screen if only the list were
        // hidden.
        Aside.Close();
        Entity.Hide();
    }

    // ---- What it shows ----

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage(true);

    /// <param name="needRefresh">Something has changed since the page was asked for.</param>
    public void RefreshPage(bool needRefresh)
    {
        // After a repair pageRes is out of date. Suppose the ninth part stood alone on page index
        // 1 and was mended: pageMax falls to 1, and the check below steps back to index 0.
        if (needRefresh) pageRes = Save.GetRepairListPage(pageIndex, Rows);
        // The last part of the last page may have been mended.
        if (pageIndex >= pageRes.pageMax) pageRes = Save.GetRepairListPage(pageIndex = pageRes.pageMax - 1, Rows);
        (lsit, pageMax, _) = pageRes;
        ShowRows(lsit, ShowRow);
        KeepCursor();
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    static void ShowRow(Entity row, RepairListItem part)
    {
        // Children are taken by position, so this order must match the one in which the row is
        // built: name, state, tank.
        row.Child(1)!.Need<Text>().Content = part.isDipan ? StringUtil.GetNameById(part.tankStat!.dipanId) : part.itemInstance!.GetShowName();
        row.Child(2)!.Need<Text>().Content = StringUtil.GetSiduationWithColor(part.GetTankEquipSituation()) ?? "";
        row.Child(3)!.Need<Text>().Content = StringUtil.GetTankName(part.tankId);
    }

    public void RefreshBottom() => Aside.Open("要修理哪一个装备？", () => { }, () => { }, false);

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus || Pad.xBtn.IsClick()) return;
        if (curPageMaxCount > 0 && Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); SkillListPanel.instance.ReOpen(); }
        else ReadArrows();
    }

    public void OnPressEnter()
    {
        // Every branch below ends in Say, which gives the focus back; a new branch must do so too,
        // or the list stays deaf.
        TakeFocus(false);
        var part = lsit[cursorIndex];
        if (skillInstance!.useTimesLeft < 1) Say("技能次数不足");
        else if (part.GetTankEquipSituation() == TankEquipSituation.Broken) Say("无法修理大破");
        else if (Save.GetRepairItem() is not { } kit) Say("修理工具不足");
        else
        {
            Sounds.OnRepair();
            Say("修理成功", () => Repair(part, kit));
        }
    }

    void Say(string text, Action? then = null)
    {
        Aside.Open(text, () => { }, () =>
        {
            // The prompt returns first, then the change is made, and the focus comes last, so no
            // press reaches the list before it is redrawn.
            RefreshBottom();
            then?.Invoke();
            TakeFocus(true);
        }, true);
        // The box was there already: the press that chose must not hurry its text.
        ButtonExtension.UseUp();
    }

    void Repair(RepairListItem part, ItemInstance kit)
    {
        part.OnRepair();
        skillInstance!.useTimesLeft--;
        // The count goes down before AfterUseItem is told of the kit.
        kit.num--;
        Save.AfterUseItem(kit);
        RefreshPage(true);
    }

    public static Entity Blueprint() => OverSkills<RepairListPanel>(Rows, row =>
    {
        Ui.Write(Ui.Box(row, "State", "L", 624, 0, 90, 76), align: Align.Center).Shadow = null;
        Ui.Write(Ui.Box(row, "Tank", "R", -24, 0, 200, 76), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
    });
}

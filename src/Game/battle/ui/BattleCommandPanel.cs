/*
 * Lets the player pick a battle command by pad from a paged list. Open sets the kind of list and
 * takes the focus, RefreshPage fetches and draws one page, and FrameTick moves the cursor, turns
 * pages or hands the choice to OnPressEnter. From there the way leads to the target panel,
 * straight to the menu for the Other kind, or back into Open when a skill needs a weapon or an
 * item; originBC carries that skill across. Blueprint builds the entities, and Row relies on the
 * order in which it adds them.
 */
namespace Vantor;

/// <summary>
/// The kind picks the source of the page in RefreshPage and is the key for the remembered cursor.
/// The two Second kinds are opened by OnPressEnter to complete a skill.
/// </summary>
public enum BattleCommandPanelType { Atk, Skill, Item, Other, Escape, Ammo, SecondTankWeapon, SecondBattleItem }

/// <summary>Lists of commands: weapons, skills, shells, items, and what some skills ask for besides. Also shows the attack that one press gives.</summary>
public sealed class BattleCommandPanel : BattlePanel
{
    /// <summary>
    /// Both the page size asked of the battler and the number of rows that Blueprint builds, so the
    /// two stay equal.
    /// </summary>
    const int RowsOnPage = 6;
    static readonly Color Unusable = new(0.55f, 0.55f, 0.55f);

    public static BattleCommandPanel instance = null!;

    public BattleCommandPanelType openType;
    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>
    /// cursorIndex is a row on the current page, not a place in the whole list. pageIndex starts at
    /// 0 and is shown plus one.
    /// </summary>
    public int cursorIndex, pageIndex, curPageMaxCount, pageMax;
    public List<BattleCommand> list = [];
    public Battler? battler;
    /// <summary>Where the cursor stood when a list of that kind was last used.</summary>
    public readonly Dictionary<BattleCommandPanelType, int> recordIndexDic = [];
    /// <summary>The skill that asks for a weapon or an item; none in a first list.</summary>
    public BattleCommand? originBC;

    Entity List => Entity.Need("List");
    Entity Others => Entity.Need("Others");
    Entity DefaultAtk => Entity.Need("DefaultAtk");
    Entity Rows => (openType == BattleCommandPanelType.Other ? Others : List).Need("Main");
    /// <summary>
    /// The 2 has to match the rows that Blueprint puts into Others.
    /// </summary>
    int RowCount => openType == BattleCommandPanelType.Other ? 2 : RowsOnPage;
    /// <summary>The first entry is the last child.</summary>
    Entity Row(int index) => Rows.Child(RowCount - 1 - index)!;

    protected override void Created()
    {
        instance = this;
        Close();
    }

    /// <summary>
    /// Starts on the first page; only the row is remembered, 0 for a kind not used yet. The focus
    /// is taken before RefreshPage, because RefreshCursor marks a row only with focus and SayEmpty
    /// must be able to give it up again.
    /// </summary>
    public void Open(BattleCommandPanelType openType, Battler battler, BattleCommand? originBC)
    {
        (this.openType, this.battler, this.originBC, pageIndex) = (openType, battler, originBC, 0);
        cursorIndex = recordIndexDic.GetValueOrDefault(openType);
        TakeFocus();
        DefaultAtk.Hide();
        List.On = openType != BattleCommandPanelType.Other;
        Others.On = !List.On;
        RefreshPage();
    }

    /// <summary>
    /// Hides the parts but leaves the focus alone; whoever closes an active list calls LeaveFocus
    /// as well.
    /// </summary>
    public void Close()
    {
        foreach (var part in (Entity[])[List, Others, DefaultAtk]) part.Hide();
    }

    public void RefreshDefaultAtk(BattleCommand? battleCommand)
    {
        DefaultAtk.On = battleCommand != null;
        if (battleCommand != null) Draw(DefaultAtk.Need("Item"), battleCommand);
    }

    public void RefreshPage()
    {
        (list, pageMax) = openType switch
        {
            BattleCommandPanelType.Atk => battler!.GetBattleCommandPageAtk(pageIndex, RowsOnPage),
            BattleCommandPanelType.Skill => battler!.GetBattleCommandPageSkill(pageIndex, RowsOnPage),
            BattleCommandPanelType.Item => GetItemPage(false),
            BattleCommandPanelType.Ammo => battler!.GetBattleCommandPageAmmo(pageIndex, RowsOnPage),
            BattleCommandPanelType.SecondTankWeapon => battler!.GetBattleCommandPageTankWeapon(pageIndex, RowsOnPage),
            BattleCommandPanelType.SecondBattleItem => GetItemPage(true),
            _ => battler!.GetBattleCommandPageOthers(pageIndex, RowsOnPage),
        };
        curPageMaxCount = list.Count;
        // An empty page ends here without focus, so Move never divides by a count of 0.
        if (list.Count == 0) { SayEmpty(); return; }
        if (openType != BattleCommandPanelType.Other)
        {
            // Runs over all the rows, not just the entries, so that rows left from a fuller page
            // are hidden.
            for (int i = 0; i < RowsOnPage; i++) RenderListItem(Row(i), list, i);
            var page = List.Need("Main/Page");
            page.On = openType != BattleCommandPanelType.Atk;
            page.Need("Page").Need<Text>().Content = StringUtil.GetColorTextGreenNamePage($"{pageIndex + 1}/{pageMax}");
        }
        // The remembered row may lie beyond a shorter page: row 5 on a page of two entries becomes
        // row 0.
        if (cursorIndex >= list.Count) cursorIndex = 0;
        RefreshCursor();
    }

    /// <summary>
    /// In an online match with controls enabled, used-up items are dropped before the list is cut
    /// into pages. Filtering a finished page instead would leave gaps: with two of its six items
    /// spent it would show four, though more follow.
    /// </summary>
    public (List<BattleCommand> page, int pageMax) GetItemPage(bool throwing)
    {
        var page = throwing ? (Func<int, int, (List<BattleCommand>, int)>)battler!.GetBattleCommandPageBattleItem : battler!.GetBattleCommandPageItem;
        if (!VantorArenaPreview.InOnlineMatch || !VantorArenaPreview.ControlsEnabled) return page(pageIndex, RowsOnPage);
        return page(0, 999).Item1.FindAll(command => Battle.AvailableArenaItemCount(command.itemInstance!) > 0).PageOrNone(pageIndex, RowsOnPage);
    }

    /// <summary>
    /// Gives up the focus so that keys no longer reach the list under the message. Closing the
    /// message leads to the battle menu, also from an empty second list.
    /// </summary>
    void SayEmpty()
    {
        LeaveFocus();
        Close();
        var kind = openType switch
        {
            BattleCommandPanelType.Atk => "攻击", BattleCommandPanelType.Skill => "特技", BattleCommandPanelType.Item => "道具", BattleCommandPanelType.Ammo => "炮弹",
            BattleCommandPanelType.SecondTankWeapon => "坦克武器", BattleCommandPanelType.SecondBattleItem => "战斗道具", _ => "其他",
        };
        BattleMsgPanel.instance.Open("没有" + kind, true, () =>
        {
            BattleMsgPanel.instance.Close();
            BattleMenuPanel.instance.ReActive();
        }, true);
    }

    public void RenderListItem(Entity row, List<BattleCommand> page, int i)
    {
        row.Need("Cursor").Hide();
        row.On = i < page.Count;
        if (row.On) Draw(row, page[i]);
    }

    static void Draw(Entity row, BattleCommand command)
    {
        // Found by position: CommandRow has to add icon, name and count in this order.
        var (icon, name, count) = (row.Child(0)!.Need<Image>(), row.Child(1)!.Need<Text>(), row.Child(2)!.Need<Text>());
        // Comes first, since the lines below replace parts of what it draws and the icon falls
        // back to the sprite set here.
        TransformUtil.RenderBattleCommand(command, icon, name, count);
        // A pipe is no rifle, and a fist neither.
        if (command.originType == BattleCommanType.HumanWeapon)
            icon.Sprite = (string.IsNullOrEmpty(command.originId) ? SpriteUtil.GetBattleIcon("fist") : HumanGear.DataOf(command.itemInstance)?.GetSprite()) ?? icon.Sprite;
        var tag = BattleCommand.UnusableTagOf(command);
        (name.Tint, count.Tint) = tag == "" ? (Color.White, Palette.Sand7) : (Unusable, Unusable);
        // Behind the name there is no room for it, and the number would say no more.
        if (tag != "") count.Content = tag.Trim('（', '）');
    }

    /// <summary>
    /// Without focus no row is marked, which is why FrameTick calls this right after LeaveFocus.
    /// </summary>
    public void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++) Row(i).Need("Cursor").On = i == cursorIndex && HasFocus;
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        bool turnsPages = openType != BattleCommandPanelType.Other;
        if (Pad.aBtn.IsBattleClick())
        {
            Sounds.OnCursorOK();
            // Must come before OnPressEnter, which may open a second list that takes the focus
            // again.
            LeaveFocus();
            RefreshCursor();
            OnPressEnter();
        }
        else if (Pad.bBtn.IsBattleClick())
        {
            Sounds.OnCursorCancel();
            LeaveFocus();
            // The focus is already gone, so further presses during the wait do nothing. Cancelling
            // a second list also returns to the menu, not to the skills.
            StartRoutine(Wait.Later(0.1f, () => { Close(); BattleMenuPanel.instance.ReActive(); }));
        }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick() && turnsPages) TurnPage(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick() && turnsPages) TurnPage(pageright, 1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        // Adding the count keeps the remainder from going negative: up from row 0 of 4 gives (0 -
        // 1 + 4) % 4 = 3.
        cursorIndex = (cursorIndex + step + curPageMaxCount) % curPageMaxCount;
        RefreshCursor();
    }
    void TurnPage(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        // Wraps like Move. The cursor keeps its row unless the new page is too short for it.
        pageIndex = (pageIndex + step + pageMax) % pageMax;
        RefreshPage();
    }

    void OnPressEnter()
    {
        Close();
        // Has to happen before Open below, which overwrites openType and cursorIndex.
        recordIndexDic[openType] = cursorIndex;
        var chosen = list[cursorIndex];
        if (openType == BattleCommandPanelType.Other) { StartRoutine(Queue(chosen)); return; }
        if (!chosen.CheckCanUse(true)) return;

        // With originBC set, the choice already answers a skill, so it never asks for a third
        // list.
        if (originBC == null && chosen.secondMenuType != BattleCommandSecondMenuType.None)
        {
            bool asksWeapon = chosen.secondMenuType == BattleCommandSecondMenuType.TankWeapon;
            Open(asksWeapon ? BattleCommandPanelType.SecondTankWeapon : BattleCommandPanelType.SecondBattleItem, chosen.user, chosen);
            return;
        }
        // Runs before the targets are looked up, because it can replace the skill's range with
        // that of the weapon.
        if (originBC != null) Complete(originBC, chosen);
        // Records the entry picked in this list, so after a second list the weapon or item and not
        // the skill.
        battler!.RecordLastAtkBC(chosen);
        var command = originBC ?? chosen;
        BattleTargetPanel.instance.Open(Battle.GetCommandTargetChoices(command.user, command.originRange), command);
    }

    /// <summary>
    /// These commands need no target, hence the null; they skip the target panel.
    /// </summary>
    static IEnumerable<Wait> Queue(BattleCommand command)
    {
        yield return Wait.PhysicsStep;
        Battle.OnNewBattleCommand(command.user, command);
        BattleMenuPanel.instance.OnCommandGetTarget(command, null);
    }

    /// <summary>The skill takes over what was chosen for it.</summary>
    static void Complete(BattleCommand skill, BattleCommand chosen)
    {
        int level = skill.skillInstance?.skillLevel ?? 1;
        if (skill.originId == "soldier_0003")
        {
            (skill.originTimes, skill.itemInstance) = (DataUtil.soldier_0003(skill.skillInstance!), chosen.itemInstance);
            return;
        }
        // Any other skill, or a choice without an item, leaves the command as it was.
        if (skill.originId is not ("vantor_0002" or "vantor_0003") || chosen.itemInstance is not { } weapon) return;
        if (!DataUtil.TryGetItemData(weapon.id, out var data))
        {
            Log.Warning($"[BattleCommandPanel] 二级菜单选中的道具 {weapon.id} 没有配置（两端版本不一致/热更缺失）→ 本条特技按原样执行");
            return;
        }
        int shots = data.GetAttackTimes(weapon, out skill.doubleAffixTriggered);
        // Two shots and a skill value of 3 give 6 times, while originTimesMod stays 2. The id is
        // compared here because it becomes the weapon's id below.
        skill.originTimes = skill.originId == "vantor_0003" ? DataUtil.vantor_0003(skill.skillInstance!) * shots : shots;
        (skill.itemInstance, skill.originTimesMod, skill.originType) = (weapon, shots, BattleCommanType.TankWeapon);
        (skill.originRange, skill.originId, skill.holeIndex) = (data.attackRange, weapon.id, chosen.holeIndex);
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<BattleCommandPanel>(under: BattleManager.CanvasName);
        var frame = Ui.Frame(panel, "List", "BL", 24, 330, 596, 582);
        var main = Ui.Box(frame, "Main");
        // Counts down so that entry 0 is added last, as Row expects: Row(0) is child 5. The pager
        // follows the rows and so does not shift their positions.
        for (int i = RowsOnPage - 1; i >= 0; i--) CommandRow(main, i.ToString(), "TL", 32, -28 - 80 * i, 540, 322);
        var (left, right) = Ui.Page(main, "B", 0, 22);
        var command = panel.Need<BattleCommandPanel>();
        (command.pageleft, command.pageright) = (left, right);

        var others = Ui.Box(Ui.Frame(panel, "Others", "BL", 24, 330, 340, 214), "Main");
        // The lower row is added first here too, so 防御 is entry 0. RefreshPage does not redraw
        // these texts, so the battler's list must keep the same order.
        foreach (var (name, y) in ((string, int)[])[("掩护", -108), ("防御", -28)])
        {
            var row = Ui.Row(others, name, "TL", 32, y, 284, 78);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Text", "L", 34, 0, 240, 78), name);
        }

        var usual = Ui.Ground(Ui.Box(panel, "DefaultAtk", "B", -378, 314, 556, 96), "box");
        CommandRow(usual, "Item", "C", 0, 0, 540, 322);
        Ui.Inlay(usual, "arrow_up_lit", "T", 0, 14, 52, 30);
        return panel;
    }

    static void CommandRow(Entity parent, string name, string at, float x, float y, float width, float nameWidth)
    {
        var row = Ui.Row(parent, name, at, x, y, width, 78);
        // Scaled to 75 units, which fits the row's height of 78.
        Ui.Picture(row, "Icon", "L/C", 60, 0, 120, 120).Entity.Scale = new(0.625f, 0.625f, 1);
        Ui.Write(Ui.Box(row, "Name", "L", 118, 0, nameWidth, 78), size: TextSize.Row);
        Ui.Write(Ui.Box(row, "Count", "R", -12, 0, 100, 78), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
        Ui.Marker(row);
    }
}

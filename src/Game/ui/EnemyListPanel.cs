/*
 * Shows the enemies of an area in pages of eight rows and, when opened for luring, lets the player
 * pick one to fight. The caller hands Open a ready page; redraws through DrawPage fetch theirs
 * from the area. While the panel has focus, FrameTick turns a confirm into OnPressEnter, which
 * finds the enemy's group, closes the menus and leaves the roll and the start of the battle to
 * Search. Focus is given up before OnPressEnter runs, so a way out of it that keeps the list open
 * has to take focus back.
 */
namespace Vantor;

/// <summary>An enemy that can be lured from an area.</summary>
public sealed class EnemyListItem
{
    public string enemyId = "";
    public string enemyName = "";
    public int enemyLevel;
    /// <summary>Name of the group's template.</summary>
    public string enemyGroupId = "";

    public EnemyListItem(EnemyGroupConfig config)
    {
        (enemyId, enemyGroupId) = (config.youdiEnemyId, config.Entity.Name);
        enemyName = StringUtil.GetNameById(enemyId);
        // An enemy without a config keeps level 0, and its row shows 0.
        if (DataUtil.TryGetEnemyConfig(enemyId, out var enemy)) enemyLevel = enemy.level;
    }
}

/// <summary>Scenting (猎物的气息) only looks; luring (诱敌) picks one.</summary>
public enum EnemyLsitOpenType { Liewudeqixi, Youdi }

/// <summary>Enemies near the party, for the skills that scent and lure them. The skill list owns it.</summary>
public sealed class EnemyListPanel : PagedListPanel
{
    const int Rows = 8;
    const string LureSkill = "vantor_0005";

    public EnemyLsitOpenType openType;
    public List<EnemyListItem> lsit = [];
    public (List<EnemyListItem> page, int pageMax, int total) pageRes = ([], 0, 0);
    public AreaConfig? areaConfig;
    /// <summary>Who uses the skill.</summary>
    public ActorStat? actorStat;

    static SkillListPanel Owner => SkillListPanel.instance;

    protected override void Created()
    {
        base.Created();
        Owner.enemyListPanel = this;
    }

    public void Open(EnemyLsitOpenType openType, (List<EnemyListItem> page, int pageMax, int total) pageRes, AreaConfig areaConfig, ActorStat actorStat, int cursorIndex, int pageIndex)
    {
        (this.openType, this.pageRes, this.areaConfig, this.actorStat, this.cursorIndex, this.pageIndex) = (openType, pageRes, areaConfig, actorStat, cursorIndex, pageIndex);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage(false);
        if (openType == EnemyLsitOpenType.Youdi) Owner.skillAsidePanel?.Open("要寻找哪一种怪物？", () => { }, () => { }, false);
    }

    public void Close()
    {
        Owner.skillAsidePanel?.Close();
        Entity.Hide();
    }

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage(true);

    /// <param name="needRefresh">Asks the area for the page first.</param>
    public void RefreshPage(bool needRefresh)
    {
        // Reads the area at the current pageIndex, so the index has to be set before this call.
        if (needRefresh) pageRes = areaConfig!.GetEnemyListPage(pageIndex, Rows);
        (lsit, pageMax, _) = pageRes;
        ShowRows(lsit, RenderListItem);
        // Keeps the cursor on a row when the page is shorter: cursor 6 with a count of 3 becomes
        // 2. A count of 0 gives -1, for which OnPressEnter finds no enemy.
        cursorIndex = Math.Min(cursorIndex, curPageMaxCount - 1);
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    static void RenderListItem(Entity row, EnemyListItem enemy)
    {
        // Cells are found by their position in the row, so a box put in before them in Blueprint
        // would send the texts to the wrong places.
        row.Child(1)!.Need<Text>().Content = enemy.enemyName;
        row.Child(3)!.Need<Text>().Content = enemy.enemyLevel.ToString();
    }

    protected override void FrameTick()
    {
        // A click of X ends the frame here: confirm, cancel and arrows are not read along with it.
        if (!HasFocus || Pad.xBtn.IsClick()) return;
        if (Pad.aBtn.IsClick())
        {
            // Scenting has nothing to pick, so a confirm is swallowed and focus stays.
            if (openType != EnemyLsitOpenType.Youdi) return;
            Sounds.OnCursorOK();
            TakeFocus(false);
            OnPressEnter();
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); Owner.ReOpen(); }
        else ReadArrows();
    }

    /// <summary>Lures the enemy under the cursor. When nobody can be lured, the list reads the buttons again.</summary>
    public void OnPressEnter()
    {
        if (!TeamRules.CanUseLure)
        {
            Say("组队时只有队长可以使用【诱敌】，队友请跟随队长行动。", () => { AsidePanel.instance.Close(); TakeFocus(true); });
            return;
        }
        var wanted = lsit.ElementAtOrDefault(cursorIndex);
        // Looked up while the list is still open, so that a miss can return to it. With the cursor
        // on no row, the area is asked with a null id.
        if (PrefabUtil.GetEnemyGroupObj(areaConfig!.ChooseLureGroupId(wanted?.enemyId)) is not { } group) { TakeFocus(true); return; }

        var skill = actorStat!.GetSkillInstance(LureSkill)!;
        Close();
        Owner.Close();
        SkillPanel.instance.Close();
        MenuPanel.instance.Close();
        Say("寻找中............", () => Search(skill, group));
    }

    static void Search(SkillInstance skill, Entity group)
    {
        // The use is spent before the roll, so a failed search costs one too. A BountyNoCost above
        // 0 leaves the count as it is.
        if (BattleTuning.BountyNoCost <= 0) skill.useTimesLeft--;
        // A chance of 35 becomes 0.35, and a draw below that succeeds. A BountyHitRate above 0
        // takes the place of the skill's own number and is capped: 250 counts as 100.
        bool found = MathUtil.GetRandomFloat() < LureChance(skill) / 100f;
        Say(found ? "寻找成功！" : "寻找失败......", () =>
        {
            AsidePanel.instance.Close();
            if (found) GameManager.instance.OnBattleForEnemyGroup(group);
        });
    }

    /// <summary>In percent.</summary>
    public static int LureChance(SkillInstance skill) => BattleTuning.BountyHitRate > 0
        ? (int)MathF.Round(MathF.Min(BattleTuning.BountyHitRate, 100))
        : DataUtil.GetSkillConfigNum(skill);

    static void Say(string text, Action then) => AsidePanel.instance.Open(text, () => { }, then, true);

    public static Entity Blueprint() => OverSkills<EnemyListPanel>(Rows, row =>
    {
        Ui.Write(Ui.Box(row, "LV", "R", -104, 0, 60, 76), "LV", TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(row, "Level", "R", -24, 0, 76, 76), align: Align.Right);
    });
}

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
        if (DataUtil.TryGetEnemyConfig(enemyId, out var enemy)) enemyLevel = enemy.level;
    }
}

/// <summary>Scenting (猎物的气息) only looks; luring (诱敌) picks one.</summary>
public enum EnemyLsitOpenType { Liewudeqixi, Youdi }

/// <summary>Enemies near the party, for the skills that scent and lure them. The skill list owns it.</summary>
public sealed class EnemyListPanel : Panel
{
    const int RowCount = 8;
    const string LureSkill = "vantor_0005";

    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>-1 on an empty page.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;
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

    /// <param name="needRefresh">Asks the area for the page first.</param>
    public void RefreshPage(bool needRefresh)
    {
        if (needRefresh) pageRes = areaConfig!.GetEnemyListPage(pageIndex, RowCount);
        (lsit, pageMax, _) = pageRes;
        curPageMaxCount = lsit.Count;
        for (int i = 0; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.On = i < curPageMaxCount;
            if (row.On) RenderListItem(row, pageRes, i);
        }
        cursorIndex = Math.Min(cursorIndex, curPageMaxCount - 1);
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    Entity RowAt(int i) => Entity.Need("Main").Need(i.ToString());

    public void RenderListItem(Entity item, (List<EnemyListItem> page, int pageMax, int total) pageRes, int i)
    {
        item.Child(1)!.Need<Text>().Content = pageRes.page[i].enemyName;
        item.Child(3)!.Need<Text>().Content = pageRes.page[i].enemyLevel.ToString();
    }

    /// <summary>While the search goes on, the chosen name stays red.</summary>
    public void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.Child(0)!.On = i == cursorIndex && HasFocus;
            row.Child(1)!.Need<Text>().Tint = i == cursorIndex && !HasFocus ? ConstantSet.selectedRed : Color.White;
        }
    }

    protected override void FrameTick()
    {
        if (!HasFocus || Pad.xBtn.IsClick()) return;
        if (Pad.aBtn.IsClick())
        {
            if (openType != EnemyLsitOpenType.Youdi) return;
            Sounds.OnCursorOK();
            TakeFocus(false);
            OnPressEnter();
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); Owner.ReOpen(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageright, 1);
    }

    void TakeFocus(bool take)
    {
        MenuPanel.instance.activeUI = take ? Entity : null;
        RefreshCursor();
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, curPageMaxCount);
        RefreshCursor();
    }

    void Turn(BtnAnim button, int step)
    {
        Sounds.OnCursorMove();
        button.Active();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshPage(true);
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
        if (BattleTuning.BountyNoCost <= 0) skill.useTimesLeft--;
        bool found = MathUtil.GetRandomFloat() < LureChance(skill) / 100f;
        Say(found ? "寻找成功！" : "寻找失败......", () =>
        {
            AsidePanel.instance.Close();
            if (found) GameManager.instance.OnBattleForEnemyGroup(group); else GameManager.instance.isPause = false;
        });
    }

    /// <summary>In percent.</summary>
    public static int LureChance(SkillInstance skill) => BattleTuning.BountyHitRate > 0
        ? (int)MathF.Round(MathF.Min(BattleTuning.BountyHitRate, 100))
        : DataUtil.GetSkillConfigNum(skill);

    static void Say(string text, Action then) => AsidePanel.instance.Open(text, () => { }, then, true);

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<EnemyListPanel>(under: nameof(SkillListPanel));
        var main = Ui.Frame(panel, "Main", "T", 210, -28, 1020, 772);
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -28 - 80 * i, 956, 76);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 28, 0, 560, 76);
            Ui.Write(Ui.Box(row, "LV", "R", -104, 0, 60, 76), "LV", TextSize.Small, color: Palette.Sand6);
            Ui.Write(Ui.Box(row, "Level", "R", -24, 0, 76, 76), align: Align.Right);
        }
        (panel.Need<EnemyListPanel>().pageleft, panel.Need<EnemyListPanel>().pageright) = Ui.Page(main, "B", 0, 28, "P");
        return panel;
    }
}

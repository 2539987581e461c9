/*
 * Shows the save's quests four to a page, split by eventPage into two tabs. Opening, reopening and
 * switching tabs lead to DrawPage, which filters and sorts the quests, corrects the page index,
 * and has ShowQuest fill each row. FrameTick keeps the badge current and switches tabs by shoulder
 * button. OnEnter opens TaskDetailPanel for the quest under the cursor; going back from there
 * calls ReOpen, which uses the cursor, page and tab still held here.
 */
namespace Vantor;

/// <summary>The adventure guide (冒险指南): the quests taken, those in progress first. Quests of the world-boss event have a tab of their own.</summary>
public sealed class TaskPanel : QuestListPanel
{
    const int Rows = 4;
    /// <summary>So begin its quests' ids.</summary>
    const string MainStory = "MQ";

    public static TaskPanel instance = null!;

    public Button adventureTab = null!, eventTab = null!;
    /// <summary>The event has news.</summary>
    public Entity eventBadge = null!;
    /// <summary>Said when no quest is there.</summary>
    public Entity nothing = null!;
    /// <summary>What the hero means to do, said while no quest of the main story is open. Errands for others lead nowhere.</summary>
    public Text advice = null!;
    /// <summary>The tab of the event is shown.</summary>
    public bool eventPage;
    /// <summary>The quests of the page.</summary>
    public List<TaskInstance> list = [];

    protected override void Created()
    {
        base.Created();
        adventureTab.Clicked += () => ShowTab(false);
        eventTab.Clicked += () => ShowTab(true);
    }

    /// <summary>
    /// Leaves eventPage alone, so the tab shown last comes back.
    /// </summary>
    public new void Open(int cursorIndex, int pageIndex) => base.Open(cursorIndex, pageIndex);
    public void ReOpen() => Open(cursorIndex, pageIndex);

    void ShowTab(bool ofEvent)
    {
        // The steps of a quest may lie on top.
        if (!HasFocus) return;
        (cursorIndex, pageIndex, eventPage) = (0, 0, ofEvent);
        // DrawPage reads the tab and page, so both are set before it. They start from zero because
        // the old position belongs to the other tab's list.
        DrawPage();
    }

    protected override void DrawPage()
    {
        RefreshBadge();
        adventureTab.Entity.Need("Shown").On = !eventPage;
        eventTab.Entity.Need("Shown").On = eventPage;
        // The order of the values in TaskStat decides which quests come first. OrderBy is stable,
        // so quests of equal state keep their order in the save.
        var quests = Save.tasks.Where(task => WorldBossPhaseTwoQuest.IsEvent(task.id) == eventPage).OrderBy(task => task.taskStat).ToList();
        pageMax = quests.Page(0, Rows).pageMax;
        // The page kept from before may no longer exist: index 2 with two pages becomes 1.
        // Math.Clamp throws if its upper bound is below the lower, so this needs a pageMax of at
        // least 1 even for an empty list.
        pageIndex = Math.Clamp(pageIndex, 0, pageMax - 1);
        list = quests.Page(pageIndex, Rows).page;
        nothing.On = list.Count == 0;
        // Looks through the whole tab, not just the page shown. An open quest whose id does not
        // begin with "MQ" leaves the advice standing.
        advice.Content = !eventPage && !quests.Exists(quest => quest.taskStat == TaskStat.Normal && quest.id.StartsWith(MainStory, StringComparison.Ordinal)) ? NextGoal.In(NextGoal.Voice.Hero) : "";
        ShowPage(list, ShowQuest);
    }

    static void ShowQuest(Entity row, TaskInstance quest)
    {
        bool isFinished = quest.taskStat == TaskStat.Finished;
        row.Need("Yes").On = isFinished;
        // The gift quest keeps its objective as description even when finished; others then show
        // "已完成".
        var (title, description) = quest.id == WorldBossPhaseTwoQuest.FriendsGift
            ? (quest.taskName, WorldBossEpilogueClient.Objective(quest))
            : (PrefabUtil.GetTaskData(quest.id)?.taskName ?? quest.taskName, isFinished ? "已完成" : PresentStep(quest));
        row.Need("Title").Need<Text>().Content = title;
        var line = row.Need("Description").Need<Text>();
        (line.Content, line.Tint) = (description, isFinished ? Palette.Stone4 : Palette.Sand7);
    }

    /// <summary>
    /// The first entry of taskList counts as the present step. Without steps or config the
    /// description stays empty.
    /// </summary>
    static string PresentStep(TaskInstance quest) =>
        quest.taskList.Count > 0 && PrefabUtil.GetTaskData(quest.id) is { } config
            ? StringUtil.GetTaskSimpleText(StringUtil.GetTaskItemText(quest.taskList[0], config), TextLength) : "";

    void RefreshBadge() => eventBadge.On = WorldBossPreludeNetwork.Current is { Live: true, Red: true };

    protected override void FrameTick()
    {
        RefreshBadge();
        // Focus is tested here as well as in ShowTab, so that no cursor sound plays while another
        // panel has it. A switch takes the place of the inherited handling for that tick.
        if (HasFocus && (Pad.lBtn.IsClick() || Pad.rBtn.IsClick())) { Sounds.OnCursorMove(); ShowTab(!eventPage); }
        else base.FrameTick();
    }

    protected override void OnEnter()
    {
        // An empty list or a cursor past its end does nothing, not even a sound.
        if (list.ElementAtOrDefault(cursorIndex) is not { } quest) return;
        Sounds.OnCursorOK();
        TaskDetailPanel.instance.Open(quest, 0, 0);
        RefreshCursor();
    }

    protected override void OnBack() => MenuPanel.instance.ReOpen();

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TaskPanel>();
        var main = Ui.BesideMenu(panel);
        Ui.Write(Ui.Box(main, "Title", "TL", 44, -46, 500, 72), "冒险指南", TextSize.Head, color: Palette.Rust6);
        var rows = Ui.Box(main, "List", "T", 0, -136, 964, 640);
        for (int i = 0; i < Rows; i++)
        {
            // Rows stand 160 apart and are 152 high, so the fourth ends at 632 of the list's 640.
            var row = Ui.ItemRow(rows, i.ToString(), "TL", 0, -160 * i, 964, 152);
            Ui.Marker(row);
            Ui.ItemName(row, "Title", "TL", 32, -14, 700, 66, TextSize.Main);
            Ui.Write(Ui.Box(row, "Description", "BL", 32, 12, 780, 56), size: TextSize.Row);
            Ui.Label(Ui.Ground(Ui.Box(row, "Yes", "R", -36, 0, 116, 76), "inset"), "完成", "S", 0, 0, 0, 0, TextSize.Row, Align.Center, Palette.Stone2);
        }
        var guide = panel.Need<TaskPanel>();
        guide.nothing = Ui.Box(main, "Nothing", "T", 0, -380, 900, 70);
        Ui.Write(guide.nothing, "还没有人托你办事。", TextSize.Row, align: Align.Center, color: Palette.Stone4);
        guide.advice = Ui.Write(Ui.Box(main, "Advice", "BL", 40, 84, 940, 44), size: TextSize.Small, color: Palette.Rust6);
        (guide.pageleft, guide.pageright) = Ui.Page(main, "B", 0, 22);
        Ui.Hints(main, "BR", -40, 28, "R 切换");
        (guide.adventureTab, guide.eventTab) = (Tab(main, "冒险", 670), Tab(main, "事件", 830));
        guide.eventBadge = Ui.Box(guide.eventTab.Entity, "EventReminder", "TR", -8, -8, 12, 12);
        guide.eventBadge.Add<Image>().Tint = new(1, 0, 0);
        return panel;
    }

    static Button Tab(Entity main, string label, float x)
    {
        var tab = Ui.Box(main, "Guide" + label, "TL/C", x, -82, 140, 60);
        var ground = tab.Add<Image>();
        (ground.Tint, ground.Catches) = (new(0.15f, 0.15f, 0.15f), true);
        Ui.Text(tab, "Label", label, 32, Align.Center);
        // DrawPage finds this bar by its name and turns it on for the current tab only.
        Ui.Box(tab, "Shown", "B", 0, -6, 140, 6).Add<Image>().Tint = Palette.Rust5;
        return tab.Add<Button>();
    }
}

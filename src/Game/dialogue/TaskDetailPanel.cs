/*
 * Open stores the quest and its config, then hands cursor and page to the inherited Open. DrawPage
 * takes one page of steps from the save and fills the rows, and RefreshCursor writes the longer
 * text of the step under the cursor. Both read the quest and config, so these must be set first.
 * Blueprint builds the entities that they look up by name.
 */
namespace Vantor;

/// <summary>The steps of a quest, the present one first, and all that is known about the one under the cursor.</summary>
public sealed class TaskDetailPanel : QuestListPanel
{
    /// <summary>
    /// Both the page size asked of the save and the number of rows built, so the two stay equal.
    /// </summary>
    const int Rows = 6;

    public static TaskDetailPanel instance = null!;

    public TaskInstance? taskInstance;
    /// <summary>None for a quest that only the save knows.</summary>
    public TaskConfig? taskConfig;
    /// <summary>The steps of the page.</summary>
    public List<TaskItemInstance> list = [];

    public void Open(TaskInstance taskInstance, int cursorIndex, int pageIndex)
    {
        this.taskInstance = taskInstance;
        // With a null config the title comes from the quest itself and the step texts from
        // Objective.
        taskConfig = taskInstance.id == WorldBossPhaseTwoQuest.FriendsGift ? null : PrefabUtil.GetTaskData(taskInstance.id);
        Open(cursorIndex, pageIndex);
    }

    protected override void DrawPage()
    {
        (list, pageMax) = Save.GetTaskItemListPage(taskInstance!, pageIndex, Rows);
        Entity.Need("Main/Title").Need<Text>().Content = taskConfig?.taskName ?? taskInstance!.taskName;
        ShowPage(list, (row, step) =>
        {
            row.Need("Yes").On = step.isFinished;
            row.Need("Description").Need<Text>().Content = StringUtil.GetTaskSimpleText(ConfigOf(step)?.value ?? Objective, TextLength);
        });
    }

    TaskItemConfig? ConfigOf(TaskItemInstance step) => taskConfig?.GetTaskItemConfig(step.id);
    string Objective => taskInstance!.id == WorldBossPhaseTwoQuest.FriendsGift ? WorldBossEpilogueClient.Objective(taskInstance) : "";

    public override void RefreshCursor()
    {
        base.RefreshCursor();
        // A cursor beyond the last step, as on an empty page, finds no step and clears the text.
        Entity.Need("Main/Description").Child(0)!.Need<Text>().Content =
            list.ElementAtOrDefault(cursorIndex) is { } step ? ConfigOf(step)?.value2 ?? Objective : "";
    }

    protected override void OnBack() => TaskPanel.instance.ReOpen();

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TaskDetailPanel>();
        var main = Ui.BesideMenu(panel);
        Ui.Write(Ui.Box(main, "Title", "T", 0, -30, 900, 72), size: TextSize.Head, align: Align.Center, color: Palette.Rust6);
        var rows = Ui.Box(main, "List", "T", 0, -112, 964, 460);
        for (int i = 0; i < Rows; i++)
        {
            // Rows are named "0" to "5". The last begins 380 down and ends at 452, within the
            // list's 460.
            var row = Ui.ItemRow(rows, i.ToString(), "TL", 0, -76 * i, 964, 72);
            Ui.Marker(row);
            Ui.Picture(row, "Yes", "L", 26, 0, 50, 50, Sprite.Need("Image/UI/compare_3"));
            Ui.ItemName(row, "Description", "L", 92, 0, 840, 72);
        }
        Ui.Text(Ui.Ground(Ui.Box(main, "Description", "T", 0, -580, 964, 232), "well"), "Text", size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.5f);
        Ui.Place(main.Need("Description/Text"), "S", 24, 18, 24, 10);
        var detail = panel.Need<TaskDetailPanel>();
        (detail.pageleft, detail.pageright) = Ui.Page(main, "B", 0, 22);
        return panel;
    }
}

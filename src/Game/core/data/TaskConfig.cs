namespace Vantor;

/// <summary>The definition of a quest.</summary>
public sealed class TaskConfig : Component
{
    public string id = "";
    public string taskName = "";
    /// <summary>It begins with the first step.</summary>
    public List<TaskItemConfig> taskList = [];
    public string description = "";
    public int finishGold;
    /// <summary>For every living member.</summary>
    public int finishExp;
    public List<IdValue> finishItems = [];
    public List<IdValue> renownRewards = [];
    /// <summary>Its end pays nothing and shows nothing.</summary>
    public bool quietFinish;

    public TaskItemConfig? GetTaskItemConfig(string id) => taskList.Find(step => step.id == id);
    /// <summary>Moves the quest on after a step; an empty next step means the one that the definition names.</summary>
    public void OnFinishChildId(TaskInstance ti, string taskChildId, string? nextId)
    {
        string? next = string.IsNullOrEmpty(nextId) ? GetTaskItemConfig(taskChildId)?.nextId : nextId;
        if (string.IsNullOrEmpty(next)) Log.Error($"[任务] {id} 的步骤 {taskChildId} 没有下一步");
        else if (next == "be") ti.taskStat = TaskStat.Failed;
        else if (next != "ge") ti.taskList.Insert(0, new() { id = next });
        else
        {
            ti.taskStat = TaskStat.Finished;
            if (!quietFinish) OnFinishTask();
        }
    }

    /// <summary>Pays the rewards at once, then shows them while the world stands still.</summary>
    public void OnFinishTask() => GameManager.instance.StartRoutine(ShowRewards(PayRewards()));

    /// <summary>Gives the message.</summary>
    string PayRewards()
    {
        var save = SaveManager.GetSavePlayer()!;
        string message = $"完成了「{taskName}」!";
        if (finishExp > 0)
        {
            message += $"\n获得了{finishExp}分经验值！";
            foreach (var actor in save.actors) if (actor.hp > 0) actor.OnAddExp(finishExp);
        }
        HandleBattleItems();
        string? renown = save.OnAddRenown(renownRewards);
        if (finishGold > 0)
        {
            message += $"\n{finishGold}G到手了！";
            // Last, because it may write the save, and that must hold all rewards.
            TaskIncome.Pay(save, id, finishGold);
        }
        return string.IsNullOrEmpty(renown) ? message : message + $"\n{renown} 声望增加了！";
    }

    /// <summary>
    /// Puts the items into the save and lists them in <see cref="BattleParam.getItems"/> for the messages, which come later:
    /// whoever leaves the game before has the items all the same.
    /// </summary>
    public void HandleBattleItems()
    {
        BattleParam.getItems = [];
        foreach (var reward in finishItems)
            if (string.IsNullOrEmpty(reward.id)) continue;
            else if (BattleParam.getItems.TryGetValue(reward.id, out var listed)) listed.num += reward.value;
            else BattleParam.getItems[reward.id] = new(reward.value);
        foreach (var (itemId, entry) in BattleParam.getItems)
        {
            var item = new ItemInstance(itemId, entry.num, false, 0, 0);
            // As after a battle, gear and all that belongs to tanks comes as one piece.
            if (!DataUtil.IsHumanBattleUseItem(item.itemType)) item.num = 1;
            ItemGrant.GrantToBagOrWarehouse(item);
            (entry.item, entry.isStored) = (item, true);
        }
    }

    static bool _showsRewards;
    static IEnumerable<Wait> ShowRewards(string message)
    {
        var items = BattleParam.getItems;
        // One press would go on in both boxes. A talk may also end two quests.
        yield return Wait.Until(() => !TalkBase.Current.Exists() && !_showsRewards);
        _showsRewards = true;
        var world = GameManager.instance;
        var music = world.Entity.Need<AudioPlayer>();
        using var hold = world.Hold();
        music.Mute = true;
        try
        {
            AudioSEManager.GetInstance()?.OnFinishTask();
            AsidePanel.instance.Open(message, () => { }, () => { }, false);
            yield return Wait.Seconds(7);
            AsidePanel.instance.Close();
            yield return Wait.Done(next => ActionUtil.HandleLevelUp(next, false));
            BattleParam.getItems = items;
            yield return Wait.Done(next => ActionUtil.HandleBattleWinGetItem(next, 0, false));
        }
        finally
        {
            TaskRewardMsgPanel.GetInstance()?.Close();
            music.Mute = _showsRewards = false;
        }
    }
}

/// <summary>A step of a quest.</summary>
[Content]
public sealed class TaskItemConfig
{
    public string id = "";
    /// <summary>"ge" (good end) finishes the quest, "be" (bad end) fails it.</summary>
    public string nextId = "";
    /// <summary>The title in the list.</summary>
    public string value = "";
    /// <summary>The whole text.</summary>
    public string value2 = "";
}

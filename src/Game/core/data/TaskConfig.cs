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
    [NotBuilt] public void OnFinishChildId(TaskInstance ti, string taskChildId, string? nextId) { }
    /// <summary>Pays and shows the rewards.</summary>
    [NotBuilt] public void OnFinishTask() { }
    [NotBuilt] public void HandleBattleItems() { }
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

namespace Vantor;

/// <summary>"NotGet" is only an answer, never saved.</summary>
public enum TaskStat { Normal, Failed, Finished, NotGet }

/// <summary>A quest taken, as it is saved.</summary>
public sealed class TaskInstance
{
    public string id = "";
    public string taskName = "";
    /// <summary>The event that a world-boss quest belongs to; 0 for all others.</summary>
    public long eventSessionId;
    /// <summary>The steps reached, the present one first.</summary>
    public List<TaskItemInstance> taskList = [];
    public TaskStat taskStat;
}

/// <summary>A step reached, as it is saved.</summary>
public sealed class TaskItemInstance
{
    public string id = "";
    public bool isFinished;
}

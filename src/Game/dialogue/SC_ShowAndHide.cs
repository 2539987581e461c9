namespace Vantor;

// Things that are on the map at some times only. Each decides once, when the map is made.

/// <summary>There while the event flag has one of these values.</summary>
public sealed class SC_ShowForEvent : Component
{
    public string eventId = "";
    public List<int> showCodes = [];

    protected override void Started() => Entity.On = showCodes.Contains(EventHelper.GetEventStat(eventId));
}

/// <summary>Gone while the event flag has one of these values.</summary>
public sealed class SC_HideForEvent : Component
{
    public string eventId = "";
    public List<int> hideCodes = [];

    protected override void Started() => Look();

    /// <summary>For events that the player sees happen on this map.</summary>
    public void Look() => Entity.On = !hideCodes.Contains(EventHelper.GetEventStat(eventId));
}

/// <summary>There at these steps of a quest.</summary>
public sealed class SC_ShowForTask : Component
{
    /// <summary>Stands for the present step of a quest that was not taken.</summary>
    internal const string NotTaken = "0000";

    public string taskId = "";
    public List<string> showCodes = [];
    /// <summary>A finished quest keeps its last step.</summary>
    public bool ifFinishHide;

    protected override void Started() => Entity.On =
        !(ifFinishHide && TaskHelper.GetTaskStat(taskId) == TaskStat.Finished) && showCodes.Contains(TaskHelper.GetTaskStatCode(taskId) ?? NotTaken);
}

/// <summary>Gone at these steps of a quest.</summary>
public sealed class SC_HideForTask : Component
{
    public string taskId = "";
    public List<string> hideCodes = [];

    protected override void Started() => Entity.On = !hideCodes.Contains(TaskHelper.GetTaskStatCode(taskId) ?? SC_ShowForTask.NotTaken);
}

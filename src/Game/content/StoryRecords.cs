namespace Vantor;

/// <summary>A story as content files tell it. Its keys are the names of these fields.</summary>
public sealed class StoryDto
{
    public string id = "";
    /// <summary>Who speaks, and his face, where a line names nobody.</summary>
    public string speaker = "", head = "";
    public List<StoryLineDto?> lines = [];

    /// <summary>Not a key: whoever registers the story knows.</summary>
    internal bool IsDownloaded { get; set; }
}

/// <summary>The stories of a place, in one file.</summary>
public sealed class StoryFile
{
    public List<StoryDto> stories = [];
}

public sealed class StoryLineDto
{
    public string id = "";
    public string speaker = "", head = "";
    /// <summary>"&lt;br&gt;" begins a new row.</summary>
    public string text = "";
    /// <summary>Empty for the line below, "end" for none.</summary>
    public string next = "";
    /// <summary>Run when the player has read the line, unless it asks him something.</summary>
    public List<StoryActionDto?> actions = [];
    public List<StoryChoiceDto?> choices = [];
    /// <summary>Without it the line is passed over.</summary>
    public StoryCondDto? cond;
}

public sealed class StoryChoiceDto
{
    public string text = "";
    /// <summary>Empty ends the story.</summary>
    public string next = "";
    public List<StoryActionDto?> actions = [];
    public StoryCondDto? cond;
}

/// <summary>All that is given must hold.</summary>
public sealed class StoryCondDto
{
    public string @event = "", op = "";
    public int? value;
    public string hasTask = "", noTask = "", taskId = "", taskChild = "";
    public string hasItem = "", noItem = "";
    public int? itemNum, minGold, minLevel;
    /// <summary>Chassis.</summary>
    public string hasTank = "", noTank = "";
}

/// <summary>What a line or an answer does. Which fields count depends on the type.</summary>
public sealed class StoryActionDto
{
    public string type = "", id = "";
    public int? num, value;
    public string affixId = "";
    public int? star, enemyLevel, enemyLegend;
    public string taskId = "", child = "", nextChild = "";
    public bool addTask;
    public string locId = "", tpId = "", enemyGroup = "";
    public string @class = "", method = "", arg = "";
    /// <summary>An object from which x and y count; "@player" is the leader.</summary>
    public string at = "";
    public float? x, y;
    public string dir = "";
    public bool named;
    public string folder = "", name = "", talkId = "";
    public bool? active;
}

namespace Vantor;

/// <summary>A lift and its floors, in the order of the list.</summary>
public sealed class LiftConfig : Component
{
    /// <summary>The template's name.</summary>
    public string id = "";
    public List<LiftData> liftDatas = [];
}

[Content]
public sealed class LiftData
{
    /// <summary>The floor as the list shows it.</summary>
    public string id = "";
    /// <summary>The map, and the point on it where the party arrives.</summary>
    public string locId = "", tpId = "";
}

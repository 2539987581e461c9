namespace Vantor;

/// <summary>A reward: an item and its count, or a town's renown and the points.</summary>
[Content]
public sealed class IdValue
{
    public string id = "";
    public int value;

    public IdValue() { }
    public IdValue(string id, int value) { this.id = id; this.value = value; }
}

/// <summary>A buff and its strength, or a skill and the level from which it is known.</summary>
[Content]
public sealed class StringIntConfig
{
    public string id = "";
    public int num;
}

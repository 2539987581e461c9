namespace Vantor;

/// <summary>A row of the choice list. The last one is also what cancelling runs.</summary>
public sealed class ChoiceItem(string text, Action action)
{
    public string text = text;
    public Action action = action;
}

/// <summary>The choice list.</summary>
public sealed class ChoicePanel : Panel
{
    public static ChoicePanel instance = null!;
    public static ChoicePanel? GetInstance() => instance;

    [NotBuilt] public void Open(List<ChoiceItem> list, int cursorIndex) { }
    [NotBuilt] public void Close() { }
}

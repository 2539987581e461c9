namespace Vantor;

/// <summary>A short list of answers beside a question.</summary>
public sealed class YesNoPanel : Panel
{
    public static YesNoPanel instance = null!;
    public static YesNoPanel? GetInstance() => instance;

    [NotBuilt] public void Open(List<ChoiceItem> list, int cursorIndex, float ypos) { }
    [NotBuilt] public void Close() { }
}

namespace Vantor;

/// <summary>Who rides which tank.</summary>
public sealed class UpdownPanel : Panel
{
    public static UpdownPanel instance = null!;
    public static UpdownPanel? GetInstance() => instance;

    /// <summary>The towed tank (牵引) stays in tow.</summary>
    public bool hasQianyin;

    /// <summary>Gives the id of a tank that still needs a name. At first everybody gets off.</summary>
    [NotBuilt] public string? InitData() => null;
    [NotBuilt] public void OnPressEnter(float waitTime) { }
    [NotBuilt] public void Close() { }
}

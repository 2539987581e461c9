namespace Vantor;

/// <summary>Frame rate and version in the corner of the screen; F3 switches them on and off.</summary>
public sealed class SystemGUI : Component
{
    [NotBuilt] public static bool DebugGuiVisible() => false;
    [NotBuilt] public void ShowFps(int rowIndex) { }
    [NotBuilt] public void ShowVersion(int rowIndex) { }
    [NotBuilt] public void ShowGameTime(int v) { }
    [NotBuilt] public void ShowRealTime(int v) { }
    /// <summary>The chance of a legend enemy.</summary>
    [NotBuilt] public void ShowLegend(int rowIndex) { }
}

/// <summary>A text that comes, stays for a second and goes.</summary>
public sealed class SupportPanel : Component
{
    public static SupportPanel instance = null!;
    public static SupportPanel? GetInstance() => instance;

    public Text text = null!;

    protected override void Created()
    {
        instance = this;
        text = Entity.Child(0)!.Need<Text>();
    }

    public void SetColor(Color color) => text.Tint = color;
    [NotBuilt] public void Fade(Action? onFadeOutFinish) => onFadeOutFinish?.Invoke();
}

namespace Vantor;

/// <summary>The controller of the title.</summary>
public sealed class TitleManager : Component
{
    public static TitleManager instance = null!;
    public static TitleManager? GetInstance() => instance;

    protected override void Created() => instance = this;

    /// <summary>Begins a new game in that slot.</summary>
    [NotBuilt] public void OnStartGame(string inputName, int saveIndex) { }
}

namespace Vantor;

/// <summary>The controller of the title.</summary>
public sealed class TitleManager : Component
{
    public static TitleManager instance = null!;
    public static TitleManager? GetInstance() => instance;

    /// <summary>Played while a new game asks for the hero's name.</summary>
    public Clip? audioClip;
    /// <summary>A box whose first child has a text.</summary>
    public Entity? tipObj;
    public GetnamePanel GetnamePanel = null!;
    public SavePanel SavePanel = null!;
    /// <summary>Any key still starts an offline game.</summary>
    public bool canPressKey = true;

    protected override void Created() => instance = this;

    /// <summary>Begins a new game in that slot.</summary>
    [NotBuilt] public void OnStartGame(string inputName, int saveIndex) { }
    [NotBuilt] public IEnumerable<Wait> TipCoroutine(string text) => [];
}

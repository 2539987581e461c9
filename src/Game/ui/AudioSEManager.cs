namespace Vantor;

/// <summary>The game's sound effects, one call for each event.</summary>
public sealed class AudioSEManager : Component
{
    public static AudioSEManager instance = null!;
    public static AudioSEManager? GetInstance() => instance;

    protected override void Created() => instance = this;

    [NotBuilt] public void OnFinishTask() { }
}

namespace Vantor;

/// <summary>The status of a tank.</summary>
public sealed class TankStatPanel : Panel
{
    public static TankStatPanel instance = null!;
    public static TankStatPanel? GetInstance() => instance;

    [NotBuilt] public void Open(string tankId) { }
}

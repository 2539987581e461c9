namespace Vantor;

/// <summary>The shells of a tank.</summary>
public sealed class TankAmmoPanel : Panel
{
    public static TankAmmoPanel instance = null!;
    public static TankAmmoPanel? GetInstance() => instance;

    [NotBuilt] public void Open(string tankId) { }
}

namespace Vantor;

/// <summary>The equipment of a tank.</summary>
public sealed class TankEquipPanel : Panel
{
    public static TankEquipPanel instance = null!;
    public static TankEquipPanel? GetInstance() => instance;

    [NotBuilt] public void Open(string tankId, int cursorIndex, int arrowIndex) { }
}

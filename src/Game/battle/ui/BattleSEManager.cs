namespace Vantor;

/// <summary>The sounds of a battle.</summary>
public sealed class BattleSEManager : Component
{
    public static BattleSEManager instance = null!;
    public static BattleSEManager? GetInstance() => instance;

    protected override void Created() => instance = this;

    [NotBuilt] public void OnBattleEnd(bool isWin, bool isBoss) { }
    [NotBuilt] public void OnLevelUp() { }
}

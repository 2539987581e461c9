namespace Vantor;

/// <summary>The battle menu, and which battle panel reads the buttons.</summary>
public sealed class BattleMenuPanel : Panel
{
    public static BattleMenuPanel instance = null!;
    public static BattleMenuPanel? GetInstance() => instance;

    public Entity? activeUI;

    protected override void Created() { instance = this; Entity.Hide(); }

    public bool IsUIEnable(Entity uiobj) => activeUI == uiobj;

    [NotBuilt] public void Init() { }
    /// <summary>Opens the menu for a unit.</summary>
    public void Active(Battler? battler) => Active(battler, false);
    [NotBuilt] public void Active(Battler? battler, bool serverDriven) { }
    /// <summary>For the same unit again.</summary>
    [NotBuilt] public void ReActive() { }
    [NotBuilt] public void OnAddBattlerPlayer(Battler battler, int index) { }
    /// <summary>The party's HP and SP.</summary>
    [NotBuilt] public void RefreshBottom() { }
    /// <summary>Shells in a tank, tools on foot.</summary>
    [NotBuilt] public void RefershMenu() { }
}

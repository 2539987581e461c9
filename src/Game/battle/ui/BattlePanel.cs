namespace Vantor;

/// <summary>A panel of the battle. One of them reads the buttons at a time; while a message is told, none does.</summary>
public abstract class BattlePanel : Panel
{
    public override bool HasFocus => BattleMenuPanel.GetInstance()?.IsUIEnable(Entity) == true;

    protected static BattleManager Battle => BattleManager.instance;
    protected void TakeFocus()
    {
        BattleMenuPanel.instance.activeUI = Entity;
        // The press that opened this panel must not choose its first entry too.
        ButtonExtension.UseUp();
    }
    protected static void LeaveFocus() => BattleMenuPanel.instance.activeUI = null;
}

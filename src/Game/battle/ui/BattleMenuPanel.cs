namespace Vantor;

/// <summary>The battle menu, and which battle panel reads the buttons.</summary>
public sealed class BattleMenuPanel : Panel
{
    public static BattleMenuPanel instance = null!;
    public static BattleMenuPanel? GetInstance() => instance;

    public Entity? activeUI;

    public bool IsUIEnable(Entity uiobj) => activeUI == uiobj;
}

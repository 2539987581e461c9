namespace Vantor;

/// <summary>The system page: records, the pad, titles and skins, the volume.</summary>
public sealed class SettingPanel : GridPanel
{
    public static SettingPanel instance = null!;
    public static SettingPanel? GetInstance() => instance;

    [NotBuilt] public override void Open((int x, int y) startpos) { }
    [NotBuilt] public override void OnEnter() { }
    [NotBuilt] protected override void OnBack() { }
}

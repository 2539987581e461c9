namespace Vantor;

/// <summary>One line at the top of the screen: how the fight against the boss stands, or what the server punishes everybody with.</summary>
public sealed class WorldBossEventLine : Component
{
    const int Order = 180;
    const float Top = -31;
    /// <summary>The middle belongs to the target's name and the mate's, the corner to the clock of a team.</summary>
    static readonly Vector2 _inBattle = new(710, -95);

    Text _text = null!;
    /// <summary>Behind the text: letters alone are lost on clouds.</summary>
    Entity _plate = null!;

    public static void Boot()
    {
        var root = Ui.Box(null, nameof(WorldBossEventLine));
        root.Add<Canvas>().Order = Order;
        var line = root.Add<WorldBossEventLine>();
        line._plate = Ui.Ground(Ui.Box(root, "Plate", "T", 0, Top, 0, 0), "box");
        line._text = Ui.Write(Ui.Box(root, "Text", "T", 0, Top, 975, 77), size: TextSize.Small, align: Align.Upper, color: Palette.Stone6);
        line._text.Outline = Palette.Ink;
        Scenes.KeepForRun(root);
    }

    protected override void FrameTick()
    {
        _text.Content = WorldBossBattle.Ledger is { } ledger ? OfFight(ledger) : OfPunishment(WorldBossFeature.Instance);
        _text.Need<Rect>().Place = WorldBossBattle.Active ? _inBattle : new(0, Top);
        _plate.On = _text.Content != "";
        var (plate, lines) = (_plate.Need<Rect>(), _text.Content.Contains('\n') ? 2 : 1);
        (plate.Place, plate.Width, plate.Height) = (_text.Need<Rect>().Place + new Vector2(0, 12), _text.PreferredWidth + 56, 20 + 42 * lines);
    }

    static string OfFight(WbBattleLedger ledger)
    {
        string line = $"世界BOSS　{(ledger.Team ? "组队" : "单人")}　回合 {BattleManager.GetInstance()?.turnNum ?? 0}" + (ledger.MaxRounds == 0 ? "（不限回合）" : "/" + ledger.MaxRounds);
        if (ledger.Uncertain) return line + "\n连接结果待确认";
        return ledger.Reporter ? line + $"\n累计有效伤害 {ledger.TotalDamage + ledger.PendingDamage:N0}" : line;
    }

    static string OfPunishment(WorldBossFeature? owner) =>
        owner is { punishment: { active: true } now, api: { } client } && client.Now < now.endTime
            ? $"{WorldBossPanel.Safe(now.name)}　剩余 {WorldBossPanel.Duration(now.endTime - client.Now)}" : "";
}

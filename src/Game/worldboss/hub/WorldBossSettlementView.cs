/*
 * Shows the settlement after the boss's end: the film first for whoever has not seen it, then a
 * card with the player's results. Open fills the card and either starts the film or goes straight
 * to the card. When the film has run through, the card appears and, the first time, See is run.
 * Leaving with B calls what Open was given, while Forget closes without it.
 */
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>After the boss's end: how he fell, once, and what the player's share in it was. Behind it waits the hub.</summary>
public sealed class WorldBossSettlementView : Panel
{
    public static WorldBossSettlementView instance = null!;

    Entity Card => Entity.Need("SettlementResults");
    WorldBossVictoryFilm Film => Entity.Need("VictoryVideoFullscreen").Need<WorldBossVictoryFilm>();

    Action? _closed;

    /// <summary>How he ends is seen once, and nothing should stand before it.</summary>
    public static bool ShowsFilm => instance.Exists() && instance.Film.Entity.Shown;

    /// <param name="closed">Runs when the player leaves it.</param>
    public void Open(WbEpilogue state, Action? closed)
    {
        _closed = closed;
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        Write("Normal", state.normal);
        Write("Extra", state.extra);
        if (state.animationSeen) ShowResults(); else PlayVideo(first: true);
    }

    /// <summary>Who has not seen the end of it sees it again the next time.</summary>
    void PlayVideo(bool first)
    {
        Card.Hide();
        Film.Play(() =>
        {
            ShowResults();
            // Reached only when the film runs to its end: leaving early goes through Film.Stop,
            // which drops this callback, so See is not run. A replay does not run it either.
            if (first && WorldBossFeature.Instance is { epilogue: { } farewell } owner) owner.Run(farewell.See);
        });
    }

    void ShowResults()
    {
        Film.Stop();
        Card.Show();
    }

    /// <summary>Somebody else is logged in now, or nobody.</summary>
    public static void Forget()
    {
        if (instance.Exists() && instance.Entity.Shown) instance.Close(null);
    }

    void Close(Action? then)
    {
        Film.Stop();
        Entity.Hide();
        // Cleared before the next step runs, because that may open the hub, which sets activeUI
        // for itself.
        MenuPanel.instance.activeUI = null;
        then?.Invoke();
    }

    /// <summary>
    /// A works only while the card shows, so it cannot restart a running film.
    /// </summary>
    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(_closed); }
        else if (Card.On && Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); PlayVideo(first: false); }
    }

    /// <summary>
    /// The row must be a name that Blueprint gives to Share. A missing or unavailable result gives
    /// dashes; damage below 0 reads as 0, and a rank below 1 as not ranked.
    /// </summary>
    void Write(string row, WbEpilogueResult? result)
    {
        bool isKnown = result is { available: true };
        Say("Damage", "累计伤害：" + (isKnown ? $"{Math.Max(0, result!.damage):N0}" : "—"));
        Say("Rank", "排行榜名次：" + (!isKnown ? "—" : result!.rank < 1 ? "未上榜" : result.rank.ToString()));
        void Say(string name, string text) => Card.Need($"SettlementCard/{row}/{name}").Need<Text>().Content = text;
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WorldBossSettlementView>(shade: true);
        var card = Ui.Frame(Ui.Box(panel, "SettlementResults"), "SettlementCard", "C", 0, 0, 1240, 800);
        Ui.Label(card, "讨伐胜利", "T", 0, -44, 1100, 120, 96, Align.Center, Palette.Rust6);
        Share(card, "Normal", "普通讨伐", -186);
        Share(card, "Extra", "追加挑战", -374);
        Ui.Label(card, "猎人协会来信了，信在包裹里。", "T", 0, -566, 1100, 56, TextSize.Row, Align.Center, Palette.Stone6);
        Ui.Press(card, "Again", "B", 0, 68, 420, 84, "重播动画　▶").Need("Cursor").Show();
        Ui.Hints(card, "B", 0, 20, "A 重播", "B 关闭");
        WorldBossVictoryFilm.Blueprint(panel);
        return panel;
    }

    static void Share(Entity card, string name, string title, float y)
    {
        // Damage and Rank start empty for Write to fill. A row is 172 high, so those at -186 and
        // -374 leave 16 between them.
        var row = Ui.Ground(Ui.Box(card, name, "T", 0, y, 1130, 172), "well");
        Ui.Label(row, title, "T", 0, -14, 1000, 60, TextSize.Main, Align.Center, Palette.Sand7);
        Ui.Write(Ui.Box(row, "Damage", "BL", 50, 22, 560, 64), size: TextSize.Row, color: Palette.Stone6);
        Ui.Write(Ui.Box(row, "Rank", "BR", -50, 22, 440, 64), size: TextSize.Row, align: Align.Right, color: Palette.Stone6);
    }
}

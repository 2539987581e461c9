/*
 * Draws the party's rows at the bottom of the menu and builds the panel's entities. RefreshBottom
 * fills each row from battlerArr and actorStatArr, and hands each living unit the marker of its
 * row; RefreshCurrentBattler later lights the marker of the unit that chooses. EnsureBottomRows
 * must run before a refresh when members were added, since RefreshBottom only fills rows that
 * exist.
 */
namespace Vantor;

/// <summary>The party's HP and SP, a row for each member; and how the menu looks.</summary>
public sealed partial class BattleMenuPanel
{
    public static string BattleNameOf(Battler battler) => battler.battlerName != "" ? battler.battlerName : DisplayNameOf(battler.actorStat);
    public static string DisplayNameOf(ActorStat? actorStat) => actorStat == null ? "" : ActorNameLookup.Of(actorStat.id);

    /// <summary>
    /// Needs battler to be set. The marker is null until RefreshBottom has drawn the unit's row,
    /// and then nothing is lit.
    /// </summary>
    void RefreshCurrentBattler()
    {
        foreach (var unit in OwnUnits) unit.currentFlag?.Hide();
        // The same entity that FrameTick blinks, so changing it here moves the blinking to the new
        // row.
        currentFlag = battler!.currentFlag;
        if (currentFlag == null) return;
        currentFlag.Show();
        currentFlag.Need<Text>().Content = battler.tankStat != null ? "S" : "H";
    }

    /// <summary>The party's HP and SP.</summary>
    public void RefreshBottom()
    {
        foreach (var (index, row) in Bottom.Children.ToArray().Take(MostRows).Index())
        {
            // Three cases: a living unit shows its own values, a fallen or missing one is shown
            // from the ActorStat kept for the row, and a row with neither hides its parts.
            if (battlerArr[index] is { } unit && unit.Exists() && unit.GetHp() > 0)
            {
                row.Need("BattleStat").Need<BattleStatPanel>().Refresh(unit);
                unit.currentFlag = row.Need("Stat");
                Fill(row, BattleNameOf(unit), unit.tankStat != null ? unit.GetSp() : null, "HP", unit.GetHp());
                // Must follow Fill, which hides the marker. It comes back only for the unit that
                // is choosing now.
                row.Need("Stat").On = unit == battler && cursorIndex >= 0;
            }
            else if (actorStatArr[index] is { } fallen)
            {
                row.Need("BattleStat").Need<BattleStatPanel>().Refresh(null);
                Fill(row, DisplayNameOf(fallen), null, "SI", 0);
            }
            else foreach (var part in row.Children) part.Hide();
        }
    }

    /// <param name="sp">None on foot.</param>
    static void Fill(Entity row, string name, int? sp, string title, int value)
    {
        // Part names and contents are crossed: TitleHP and ValueHP hold SP and vanish on foot,
        // while TitleSP and ValueSP hold the title and value passed in, HP for the living.
        row.Need("Stat").Hide();
        foreach (string part in (string[])["Bed", "BattleStat"]) row.Need(part).Show();
        Say("Name", name);
        Say("TitleHP", sp == null ? null : "SP");
        Say("ValueHP", sp?.ToString());
        Say("TitleSP", title);
        Say("ValueSP", value.ToString());

        // Null hides the part and blanks it, so no text of an earlier unit remains in it.
        void Say(string part, string? text)
        {
            var line = row.Need(part);
            line.On = text != null;
            line.Need<Text>().Content = text ?? "";
        }
    }

    /// <summary>More than four members get narrower rows.</summary>
    void EnsureBottomRows()
    {
        const float gap = 3;
        // The last taken row plus one, so gaps count too: members in rows 0 and 2 give 3. An empty
        // party gives -1 + 1 = 0.
        int count = Array.FindLastIndex(actorStatArr, member => member != null) + 1;
        Log.Info($"[TeamBattle] EnsureBottomRows playerCount={count} rows={Bottom.ChildCount}");
        if (count <= BattleMenuLayout.Rows) return;
        while (Bottom.ChildCount < count) Bottom.Child(0)!.Copy(Bottom).Name = "Row" + (Bottom.ChildCount - 1);
        var (grid, area) = (Bottom.Need<GridLayout>(), Bottom.Need<Rect>());
        // Solves count * width + (count - 1) * gap = area width. With an area of 597 and 6
        // members, (597 + 3) / 6 - 3 = 97, and 6 * 97 + 5 * 3 is 597 again. The scale shrinks a
        // row's contents in the same measure.
        float width = (area.Width + gap) / count - gap, scale = width / BattleMenuLayout.RowWidth;
        (grid.CellSize, grid.Spacing) = (grid.CellSize with { X = width }, new(gap, 0));
        foreach (var (index, row) in Bottom.Children.ToArray().Index())
        {
            row.On = index < count;
            // Scaling works around the pivot, so with the middle as pivot a narrowed row stays
            // centred in its cell.
            row.Need<Rect>().Pivot = new(0.5f);
            row.Scale = new(scale, scale, 1);
        }
    }

    /// <summary>
    /// The layout has to be added first, because it makes the rows that the loop walks.
    /// RefreshBottom relies on a BattleStat in each row it fills.
    /// </summary>
    public static Entity Blueprint()
    {
        var panel = Ui.Panel<BattleMenuPanel>(under: BattleManager.CanvasName);
        BattleMenuLayout.Add(panel);
        foreach (var row in panel.Need("Bottom").Children)
        {
            // Hangs on the row's middle like its other parts.
            var figure = Ui.Box(row, "BattleStat", "C/BR", 143, -69, 300, 160);
            // Shrinks the box of 300 by 160 to 126 by 67.2.
            figure.Scale = new(0.42f, 0.42f, 1);
            figure.Add<BattleStatPanel>();
            BattleStatPanel.Figures(figure);
        }
        return panel;
    }
}

namespace Vantor;

/// <summary>The party's HP and SP, a row for each member; and how the menu looks.</summary>
public sealed partial class BattleMenuPanel
{
    public static string BattleNameOf(Battler battler) => battler.battlerName != "" ? battler.battlerName : DisplayNameOf(battler.actorStat);
    public static string DisplayNameOf(ActorStat? actorStat) => actorStat == null ? "" : ActorNameLookup.Of(actorStat.id);

    void RefreshCurrentBattler()
    {
        foreach (var unit in OwnUnits) unit.currentFlag?.Hide();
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
            if (battlerArr[index] is { } unit && unit.Exists() && unit.GetHp() > 0)
            {
                row.Need("BattleStat").Need<BattleStatPanel>().Refresh(unit);
                unit.currentFlag = row.Need("Stat");
                Fill(row, BattleNameOf(unit), unit.tankStat != null ? unit.GetSp() : null, "HP", unit.GetHp());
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
        row.Need("Stat").Hide();
        Say("Name", name);
        Say("TitleHP", sp == null ? null : "SP");
        Say("ValueHP", sp?.ToString());
        Say("TitleSP", title);
        Say("ValueSP", value.ToString());

        void Say(string part, string? text)
        {
            var line = row.Need(part);
            line.On = text != null;
            line.Need<Text>().Content = text ?? "";
        }
    }

    /// <summary>A party of several players gets narrower rows.</summary>
    void EnsureBottomRows()
    {
        int count = OwnUnits.Count();
        Log.Info($"[TeamBattle] EnsureBottomRows playerCount={count} rows={Bottom.ChildCount}");
        if (count < 5) return;
        var grid = Bottom.Need<GridLayout>();
        (grid.CellSize, grid.Spacing) = (new(150, 270), new(3, 0));
        while (Bottom.ChildCount < MostRows) Bottom.Child(0)!.Copy(Bottom).Name = "Row" + (Bottom.ChildCount - 1);
        foreach (var row in Bottom.Children) row.Scale = new(0.5f, 0.5f, 1);
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Ground(Ui.Place(Ui.Panel<BattleMenuPanel>(under: BattleManager.CanvasName), "B", 0, 10, 1312, 296), "panel");
        var top = Ui.Box(panel, "Top", "T", 0, -24, 1264, 80);
        foreach (var (index, label) in ((string[])["攻击", "乘降", "特技", "炮弹", "辅助", "逃跑"]).Index())
        {
            var key = Ui.Key(top, index.ToString(), "TL", 212 * index, 0, 204, 80);
            Ui.KeyText(key, label);
            Ui.Marker(key);
        }
        var bottom = Ui.Box(panel, "Bottom", "B", 0, 22, 1264, 162);
        var grid = bottom.Add<GridLayout>();
        (grid.CellSize, grid.Spacing) = (new(310, 162), new(8, 0));
        for (int i = 0; i < 4; i++) Row(bottom, "Row" + i);
        return panel;
    }

    /// <summary>All parts hang on the middle, so that they stay together in a narrow row.</summary>
    static void Row(Entity bottom, string name)
    {
        var row = Ui.Box(bottom, name);
        Ui.Inlay(row, "well", "C", 0, 0, 310, 162);
        var figure = Ui.Box(row, "BattleStat", "C/BR", 143, -69, 300, 160);
        figure.Scale = new(0.5f, 0.5f, 1);
        figure.Add<BattleStatPanel>();
        BattleStatPanel.Figures(figure);
        var stat = Ui.Ground(Ui.Box(row, "Stat", "C", 120, 48, 46, 46), "key_lit");
        Ui.Write(stat, size: TextSize.Small, align: Align.Center, color: Color.Black);
        Ui.Write(Ui.Box(row, "Name", "C/L", -137, 48, 220, 50), size: TextSize.Row);
        Ui.Write(Ui.Box(row, "TitleHP", "C/L", -137, -2, 50, 46), size: TextSize.Hint, color: Palette.Blue4);
        Ui.Write(Ui.Box(row, "ValueHP", "C/R", 21, -2, 116, 46), size: TextSize.Row, align: Align.Right);
        Ui.Write(Ui.Box(row, "TitleSP", "C/L", -137, -50, 50, 46), size: TextSize.Hint, color: Palette.Acid2);
        Ui.Write(Ui.Box(row, "ValueSP", "C/R", 21, -50, 116, 46), size: TextSize.Row, align: Align.Right);
    }
}

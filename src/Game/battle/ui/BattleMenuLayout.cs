namespace Vantor;

/// <summary>The battle menu's frame with its six keys and the party's numbers: in battle, and on the mask before it, so that nothing jumps between them.</summary>
public static class BattleMenuLayout
{
    public const int Rows = 4;
    public const float RowWidth = 310;
    static readonly string[] Commands = ["攻击", "乘降", "特技", "炮弹", "辅助", "逃跑"];

    public static void Add(Entity panel)
    {
        Ui.Ground(Ui.Place(panel, "B", 0, 10, 1312, 296), "panel");
        var top = Ui.Box(panel, "Top", "T", 0, -24, 1264, 80);
        for (int i = 0; i < Commands.Length; i++)
        {
            var key = Ui.Key(top, i.ToString(), "TL", 212 * i, 0, 204, 80);
            Ui.KeyText(key, Commands[i]);
            Ui.Marker(key);
        }
        var bottom = Ui.Box(panel, "Bottom", "B", 0, 22, 1264, 162);
        var grid = bottom.Add<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Align) = (new(RowWidth, 162), new(8), Align.Left);
        for (int i = 0; i < Rows; i++) AddRow(bottom, "Row" + i);
    }

    /// <summary>Everything hangs on the row's middle: with more units the rows become narrower and higher.</summary>
    static void AddRow(Entity bottom, string name)
    {
        var row = Ui.Box(bottom, name, "TL", 0, 0, RowWidth, 162);
        Ui.Ground(Ui.Box(row, "Bed", "C", 0, 0, RowWidth, 162), "well");
        Ui.Write(Ui.Box(row, "Name", "C/L", -137, 48, 220, 50), size: TextSize.Row);
        Ui.Write(Ui.Ground(Ui.Box(row, "Stat", "C", 120, 48, 46, 46), "key_lit"), size: TextSize.Small, align: Align.Center, color: Color.Black);
        AddValue(row, "HP", -2, Palette.Blue4);
        AddValue(row, "SP", -50, Palette.Acid2);
    }

    static void AddValue(Entity row, string name, float y, Color color)
    {
        Ui.Write(Ui.Box(row, "Title" + name, "C/L", -137, y, 50, 46), name, TextSize.Hint, color: color);
        Ui.Write(Ui.Box(row, "Value" + name, "C/R", 21, y, 116, 46), size: TextSize.Row, align: Align.Right);
    }
}

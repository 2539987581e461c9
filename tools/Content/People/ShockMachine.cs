namespace Vantor.ContentTool;

/// <summary>Doctor Wenbo at his machine: sparks on its way up, then the current that goes through whoever lies on the table beside him.</summary>
static class ShockMachine
{
    /// <summary>Room for the sparks above and on both sides; the table is on the right.</summary>
    const int Above = 6, Left = 4, Right = 26;

    /// <summary>Corners of each bolt, from the figure's upper left corner.</summary>
    static readonly (int X, int Y)[][][] Charging =
    [
        [[(18, 12), (21, 9), (22, 13), (25, 10)]],
        [[(18, 14), (22, 16), (23, 12), (27, 14)], [(3, 3), (1, 0), (5, -2)]],
        [[(17, 10), (20, 6), (23, 9), (26, 5)], [(22, 18), (25, 15), (28, 18)]],
        [[(18, 13), (21, 17), (25, 13), (30, 17)], [(15, 2), (18, -2), (21, 1)], [(20, 8), (24, 6), (28, 10)]],
    ];
    static readonly (int X, int Y)[][] Discharge =
    [
        [(18, 11), (22, 5), (25, 11), (30, 4), (33, 12), (40, 6)], [(18, 13), (23, 18), (27, 12), (32, 19), (36, 13), (42, 18)],
        [(3, 4), (0, -1), (4, -4)], [(15, 3), (19, -3), (23, 2), (28, -4)], [(24, 21), (29, 16), (34, 22), (39, 18)],
    ];

    public static void Draw(Sheet sheet, Figure doctor)
    {
        for (int frame = 0; frame < Charging.Length; frame++) Add($"charge{frame}", frame % 2, Charging[frame], "blue4");
        Add("discharge", 0, Discharge, "rust6");

        void Add(string name, int step, (int X, int Y)[][] bolts, Color glow)
        {
            var figure = GroundShadow.BelowWalker(doctor.Walking(View.Left, step).Mirrored());
            var picture = new Picture(figure.Width + Left + Right, figure.Height + Above).Draw(figure, Left, Above);
            foreach (bool core in new[] { false, true })
                foreach (var bolt in bolts)
                    for (int corner = 1; corner < bolt.Length; corner++) Stroke(picture, bolt[corner - 1], bolt[corner], core, glow);
            sheet.Add(name, picture, (figure.Width / 2 + Left, figure.Height - GroundShadow.Under - 1 - Output.FeetBelowMiddle + Above));
        }
    }

    /// <summary>The white core, or the glow around it.</summary>
    static void Stroke(Picture picture, (int X, int Y) from, (int X, int Y) to, bool core, Color glow)
    {
        int length = Math.Max(Math.Abs(to.X - from.X), Math.Abs(to.Y - from.Y));
        for (int i = 0; i <= length; i++)
        {
            int x = Left + from.X + (to.X - from.X) * i / length, y = Above + from.Y + (to.Y - from.Y) * i / length;
            if (core) picture[x, y] = "stone6";
            else picture.Fill(x - 1, y, 3, 1, glow).Fill(x, y - 1, 1, 3, glow);
        }
    }
}

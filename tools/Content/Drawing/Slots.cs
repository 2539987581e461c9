namespace Vantor.ContentTool;

/// <summary>
/// The colours behind the letters of typed pixels: <c>new Slots { ["abcd"] = "skin1-4", ["e"] = "ink" }</c>.
/// One drawing with other slots is another person.
/// </summary>
public sealed class Slots
{
    readonly Dictionary<char, Color> _colors = [];

    public Slots() { }

    /// <summary>The same colours, to change some of them.</summary>
    public Slots(Slots other) => _colors = new(other._colors);

    public Ramp this[string letters]
    {
        set
        {
            if (letters.Length != value.Count) throw new ArgumentException($"{letters.Length} letters '{letters}' got {value.Count} colours.");
            for (int i = 0; i < letters.Length; i++) _colors[letters[i]] = value[i];
        }
    }

    /// <summary>One line of text a row, one letter a pixel, a point for none. Mirrored within its own width.</summary>
    public void Draw(Picture picture, int x, int y, string pixels, bool mirrored = false)
    {
        string[] rows = pixels.ReplaceLineEndings("\n").Split('\n');
        int width = rows.Max(row => row.Length);
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
            {
                char letter = rows[row][column];
                if (letter is '.' or ' ') continue;
                if (!_colors.TryGetValue(letter, out Color color)) throw new ArgumentException($"No colour for '{letter}' in\n{pixels}");
                picture[x + (mirrored ? width - 1 - column : column), y + row] = color;
            }
    }
}

namespace Vantor.ContentTool;

/// <summary>What moves on painted liquids: each cell shows these pictures in turn, then rests for a while.</summary>
static class Ripples
{
    static readonly string[] Wave = ["++", ".++/+..+", "..++./++..++", "...+++/.++...+", "....++/+", "+"];
    static readonly string[] Bubble = ["+", "++/--", ".++./+==-/+=--/.--.", ".++./+..-/+..-/.--.", "+..-/..../-..+", "."];

    public static void Draw(Output output)
    {
        Add(output, "water", Wave, "teal4", "teal4", "teal4");
        Add(output, "poison", Bubble, "acid2", "acid1", "olive4");
        Add(output, "acid", Bubble, "acid3", "acid2", "acid2");
        Add(output, "lava", Bubble, "rust6", "rust4", "rust5");
    }

    /// <summary>Twice, at two places: so the cells do not show.</summary>
    static void Add(Output output, string liquid, string[] frames, Ramp light, Ramp dark, Ramp inside)
    {
        var sheet = output.Sheet("ground/" + liquid);
        var slots = new Slots { ["+"] = light, ["-"] = dark, ["="] = inside };
        for (int i = 0; i < 2 * frames.Length; i++)
        {
            var picture = new Picture(16, 16);
            slots.Draw(picture, i < frames.Length ? 3 : 7, i < frames.Length ? 9 : 5, frames[i % frames.Length].Replace('/', '\n'));
            sheet.Add(i.ToString("00"), picture);
        }
    }
}

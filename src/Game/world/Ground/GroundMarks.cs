/*
 * Holds the shapes that the terrain painters hand to GroundArea.Scatter together with their
 * colours. Each field is a list of alternative shapes, and each shape is a list of rows, upper row
 * first. The rows of one shape are equally long; a new shape should keep to that.
 */
namespace Vantor;

/// <summary>Typed marks that are scattered on the ground: - + = are the three colours given with them.</summary>
static class GroundMarks
{
    public static readonly string[][] Ripples = [["..--...", ".-...--"], [".--..", "-..--"], ["---"], ["--"]];
    public static readonly string[][] Dashes = [["---"], ["--"], ["-"]];
    /// <summary>
    /// The small pebble is listed twice, so a pick with even odds gives it two times in three.
    /// </summary>
    public static readonly string[][] Pebbles = [["+-", "-="], ["+-", "-="], [".+-.", "+--=", ".==."]];
    public static readonly string[][] Stones = [["+-", "-="], [".+-.", "+--=", ".==."], [".++-.", "++---", "+--==", ".===."]];
    public static readonly string[][] Tufts = [["-.+.-", ".-+-.", "..-.."], ["+.-", ".-."], ["+.-", ".-."], [".+..-.", "-.+-.-", ".-+--.", "..--.."]];
    /// <summary>Dry grass, with its shadow.</summary>
    public static readonly string[][] Scrub = [["+..-..+.", ".-+.-+.-", "-.-+-.-.", ".-=-=-==", "..====.."], ["..+.-..", "+.-+.-+", ".-=-=-.", "..===.."], [".+.-.", "-.+.-", ".-=-=", "..==."]];
    /// <summary>
    /// Typed with - alone, so one colour is enough.
    /// </summary>
    public static readonly string[][] Cracks = [["--....", "..-...", "..---.", ".....-"], ["...-", "..-.", "---.", "..-.", "...-"], ["-...", ".--.", "...-"], ["--"]];
    public static readonly string[][] Waves = [[".++..", "+..++"], ["..+++..", "++...++"], ["+++"]];
    public static readonly string[][] Reeds = [["+..-.", "-.+-.", "-.-.-", ".---."], [".+.", "-.-", "---"]];
    public static readonly string[][] Glints = [["..++", ".+..", "+..."], [".+", "+."], ["...+++", ".++..."]];
    public static readonly string[][] Bubbles = [[".+.", "+.-", ".-."], ["+"]];
}

/*
 * Turns a pitch in Hz and a note length in ms into the Layer records that make up the note; the
 * sound itself comes later, from Layer.Render. The factories such as Sine and Noise come from
 * Layer by the static using. Each method takes the same two numbers and returns a new array, so
 * Music can hand any of them to a part by name. The percussion at the end keeps this shape but
 * ignores both numbers, so its pitch and length are fixed.
 */
using static Vantor.ContentTool.Sound.Layer;

namespace Vantor.ContentTool.Sound;

/// <summary>What the music is played on. Plucked and struck ones ring on after their note.</summary>
internal static class Instruments
{
    /// <summary>A lone whistler, with a little breath.</summary>
    public static Layer[] Whistle(double hz, double ms) =>
    [
        Sine(hz, ms + 60, .6, .35) with { Rise = 45, Sway = (.005, 5.2) }, Triangle(hz, ms + 60, .2, .5) with { Rise = 45, Sway = (.005, 5.2) },
        Noise(hz * 5, 110, .05, 1.5) with { Rise = 20 },
    ];

    /// <summary>Harmonica and small accordion: two reeds that are not quite in tune.</summary>
    public static Layer[] Reed(double hz, double ms) =>
    [
        Pulse(hz, ms + 30, .3, .25) with { Rise = 30, Sway = (.003, 5.5), Muffle = 2600 }, Square(hz * 1.004, ms + 30, .2, .25) with { Rise = 40, Muffle = 1800 },
    ];

    /// <summary>
    /// The string rings for at least 1100 ms: a note of 200 ms still gets 1100, and only above
    /// about 733 ms does the factor 1.5 take over, so 1000 ms gives 1500.
    /// </summary>
    public static Layer[] Guitar(double hz, double ms) => [String(hz, Math.Max(1100, ms * 1.5), .7, 1.2)];

    /// <summary>
    /// The length of the note is ignored. The highest tone, at 4.07 times the pitch and so outside
    /// the whole multiples, ends after 260 ms and leaves the purer two to ring.
    /// </summary>
    public static Layer[] MusicBox(double hz, double ms) => [Sine(hz, 1100, .5, 2.2), Sine(hz * 2, 600, .12, 2.5), Sine(hz * 4.07, 260, .12, 3)];

    /// <summary>
    /// The tone at 3.9 times the pitch lasts only 90 ms of the 380, so it colours the stroke and
    /// not the ring.
    /// </summary>
    public static Layer[] Marimba(double hz, double ms) => [Sine(hz, 380, .7, 2), Sine(hz * 3.9, 90, .25, 2)];

    /// <summary>
    /// At 440 Hz the two saws run at 441.32 and 438.68 Hz and beat about 2.6 times a second. Rise
    /// also shapes the end, so the second needs 900 ms for both slopes; below a note of 500 ms they
    /// overlap and it stays under full loudness.
    /// </summary>
    public static Layer[] Strings(double hz, double ms) =>
    [
        Saw(hz * 1.003, ms + 400, .25, .3) with { Rise = 350, Muffle = 900 }, Saw(hz * .997, ms + 400, .25, .3) with { Rise = 450, Muffle = 900 },
    ];

    /// <summary>
    /// Unlike the strings, both layers end with the note, so quick notes stay apart.
    /// </summary>
    public static Layer[] Brass(double hz, double ms) =>
    [
        Saw(hz, ms, .35, .3) with { Rise = 18, Sway = (.003, 5.5), Muffle = 2400 }, Pulse(hz * .998, ms, .2, .4) with { Rise = 25, Muffle = 1800 },
    ];

    /// <summary>
    /// Only notes above 500 ms sway. A share of 0 lets Oscillate keep one constant step.
    /// </summary>
    public static Layer[] Lead(double hz, double ms) => [Pulse(hz, ms, .7, .7) with { Rise = 6, Sway = (ms > 500 ? .004 : 0, 5.5) }];

    /// <summary>
    /// The last tenth of the note stays silent, so that repeated notes are heard apart: 200 ms
    /// sounds for 180.
    /// </summary>
    public static Layer[] Chip(double hz, double ms) => [Pulse(hz, ms * .9, .7, 1.2) with { Rise = 3 }];

    /// <summary>Its second and third tone are what a small loudspeaker still gives.</summary>
    public static Layer[] Bass(double hz, double ms) =>
        [Triangle(hz, ms * .95, .6, .5) with { Rise = 4 }, Triangle(hz * 2, ms * .8, .35, .8) with { Rise = 4 }, Triangle(hz * 3, ms * .5, .18, 1.5)];

    /// <summary>Low and rough, like the motor under the seat.</summary>
    public static Layer[] Engine(double hz, double ms) => [Saw(hz, ms * .9, .5, .7) with { Muffle = 1400 }, Square(hz * 1.5, ms * .9, .2, .9) with { Muffle = 1200 }, Triangle(hz, ms, .5, .5)];

    /// <summary>
    /// The glide goes by equal ratios, so halfway the pitch is about 76 Hz, not 87.5. The 12 ms of
    /// noise give the click at the start.
    /// </summary>
    public static Layer[] Kick(double hz, double ms) => [Sine((130, 45), 130, 1, 1.5), Noise((3000, 800), 12, .2, 1)];
    /// <summary>
    /// The drum's tone ends 30 ms before the noise.
    /// </summary>
    public static Layer[] Snare(double hz, double ms) => [Noise((6000, 2500), 110, .7, 2.5), Triangle((210, 150), 80, .5, 2)];
    /// <summary>
    /// Loudness may go above 1 because Render applies it after Thin has taken away much of the
    /// noise.
    /// </summary>
    public static Layer[] Hat(double hz, double ms) => [Noise((11000, 9000), 32, 2.4, 1.5) with { Thin = 4000 }];
    /// <summary>
    /// With 18 ms of rise in 60 it swells instead of striking.
    /// </summary>
    public static Layer[] Shaker(double hz, double ms) => [Noise((9000, 10000), 60, 2, 1.5) with { Rise = 18, Thin = 3000 }];
    /// <summary>
    /// The upper tone ends after 35 ms, the lower one glides on to 60.
    /// </summary>
    public static Layer[] Block(double hz, double ms) => [Sine((1050, 980), 60, .8, 2), Sine(1630, 35, .4, 2)];
}

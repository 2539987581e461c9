/*
 * Holds every piece of music as text and builds the list of clips from it. A piece is a Song with
 * a tempo, one chord for each bar, and parts that name an instrument by its method in Instruments.
 * Tune carries written notes, Follow a pattern that goes with the chords, and Beat a pattern for
 * percussion. The constants hold what several pieces share or what is too long to stand in the
 * list; Loop, Jingle and Battle turn the texts into songs while All is being initialised. Chords
 * and tunes must stay equally long in bars.
 */
using static Vantor.ContentTool.Sound.Instruments;
using static Vantor.ContentTool.Sound.Kind;
using static Vantor.ContentTool.Sound.Score;

namespace Vantor.ContentTool.Sound;

/// <summary>
/// All melodies. The hunters' theme, a long note, a short one and a rest on the third, goes through most of them:
/// alone on the plain, warm at home, proud in a tank, upside down in defeat.
/// </summary>
internal static class Music
{
    /// <summary>
    /// Chords are parted by spaces, one for each bar; bars of a tune are parted by | and hold pairs
    /// of a note, or - for a rest, and a length in eighths of the bar. The lengths of a bar add up
    /// to 8: "A4 3 B4 1 C5 4" is 3 + 1 + 4. ThemeTune has 16 bars for the 16 ThemeChords, and
    /// LowTune and HighTune share the 8 of ReturnChords, 4 each. Rest4 is four silent bars that
    /// keep a tune in step while another plays. These must stay constants, as they are built into
    /// one another.
    /// </summary>
    const string
        // Theme and answer; a brighter middle; the theme again, low, and the way back to the start.
        ThemeChords = "Am Am F C Dm Am Bb E Am Am F C Dm Am E Am",
        ThemeTune = "A4 3 B4 1 C5 4|E5 6 - 2|F5 3 E5 1 C5 4|G4 6 - 2|A4 3 C5 1 D5 4|E5 3 D5 1 C5 4|D5 3 C5 1 Bb4 4|B4 6 - 2|"
            + "A4 3 B4 1 C5 4|E5 6 - 1 E5 1|A5 3 G5 1 F5 4|E5 6 - 2|F5 3 E5 1 D5 4|C5 3 B4 1 A4 4|G#4 3 A4 1 B4 4|A4 6 - 2",
        MiddleChords = "F C G Am F C Dm E",
        MiddleTune = "- 2 C5 2 F5 2 A5 2|A5 1 G5 5 - 2|- 2 B4 2 D5 2 G5 2|F5 1 E5 5 - 2|- 2 C5 2 F5 2 A5 2|C6 3 B5 1 G5 4|F5 3 E5 1 D5 4|E5 3 C5 1 B4 4",
        ReturnChords = "Am Am F C Dm Am Bb E",
        LowTune = "A3 3 B3 1 C4 4|E4 6 - 2|F4 3 E4 1 C4 4|G3 6 - 2",
        HighTune = "D5 3 E5 1 F5 4|E5 3 D5 1 C5 4|D5 3 C5 1 Bb4 4|B4 6 - 2",
        DriveTune = "E4 2 B4 3 A4 1 G4 2|B4 2 D5 1 B4 1 E5 4|D5 3 B4 1 G4 2 B4 2|C#5 3 B4 1 A4 4|E5 2 G5 3 F#5 1 E5 2|G5 3 F#5 1 E5 2 C5 2|D5 2 F#5 2 A5 3 F#5 1|B5 3 A5 1 F#5 2 - 2",
        Rest4 = "- 8|- 8|- 8|- 8",
        // The riff twice, then the hunters' theme in long notes over it.
        BattleChords = "Dm Dm Bb C Dm Gm A A Dm Dm Bb C Dm Gm A A Dm F C Gm Bb F Eb A7",
        RiffStart = "D5 1 D5 1 F5 1 D5 1 A5 2 G5 1 F5 1|F5 1 E5 1 D5 2 A4 4|D5 1 D5 1 F5 1 D5 1 Bb5 2 A5 1 G5 1|G5 1 F5 1 E5 2 C5 4|A5 3 G5 1 F5 2 D5 2|Bb5 3 A5 1 G5 2 D5 2",
        RiffTune = $"{RiffStart}|C#5 2 E5 2 A5 2 E5 2|A5 1 G5 1 E5 1 C#5 1 A4 4|{RiffStart}|E5 2 A5 2 C#6 4|A5 4 - 4",
        ChargeTune = "D5 6 E5 2|F5 6 - 2|G5 6 F5 2|D5 6 - 2|F5 6 G5 2|A5 6 - 2|Bb5 4 G5 4|A5 4 G5 1 E5 1 C#5 1 E5 1",
        BossRiff = "D5 1 D5 1 - 1 D5 1 F5 2 E5 1 D5 1|Eb5 3 D5 1 Bb4 2 G4 2|D5 1 D5 1 - 1 D5 1 A5 2 G5 1 F5 1|G5 3 F5 1 Eb5 4|Bb5 3 A5 1 G5 4|A5 3 G5 1 F5 4|Bb5 2 G5 2 Eb5 2 G5 2|C#5 1 E5 1 G5 1 E5 1 A5 4",
        SolanChords = "Em C G D Em C Am B G D Em C G D F B",
        SolanTune = "G4 3 F#4 1 E4 4|E5 6 D5 2|D5 3 C5 1 B4 4|A4 6 - 2|G4 3 F#4 1 E4 4|E5 4 F#5 1 G5 3|E5 3 D5 1 C5 4|B4 6 - 2|"
            + "B4 3 C5 1 D5 4|F#5 4 E5 1 D5 3|G5 3 F#5 1 E5 4|E5 6 - 2|D5 3 C5 1 B4 4|A4 3 B4 1 D5 4|C5 3 A4 1 F4 4|F#4 4 B4 2 - 2";

    /// <summary>
    /// Each Tune has as many bars as its piece has chords, silent ones included: in "world" 16 + 8
    /// + 8 chords meet 16 + 8 bars of tune, Rest4 and the 4 of HighTune, while the guitar rests for
    /// 24, plays LowTune and rests again. Whoever adds or drops a bar must do so in the chords, in
    /// each Tune and in the ranges of In, which count bars from 1 and include the last, as In(1, 8)
    /// and In(9, 16) in "home" show. Patterns have 8 or 16 signs for a bar. Settings such as Echo,
    /// Higher and Ring follow by with.
    /// </summary>
    public static readonly Clip[] All =
    [
        Loop("title", 72, "Em C G D Em C Am B",
            Tune(Whistle, .5, "B4 3 E5 1 G5 4|G5 1 F#5 1 E5 2 C5 4|D5 3 G5 1 B5 4|A5 3 G5 1 F#5 2 D5 2|G5 3 F#5 1 E5 2 B4 2|C5 3 D5 1 E5 4|A5 2 G5 2 E5 2 C5 2|B4 2 D#5 2 F#5 4"),
            Follow(Guitar, .34, "E3", "1.3.4.5.6.5.4.3."),
            Follow(Strings, .16, "B3", "*-------"),
            Follow(Bass, .3, "E2", "r-----f-")) with { Echo = (.16, 2) },
        Loop("naming", 88, "F Bb C F Dm Bb Gm C",
            Tune(MusicBox, .5, "C5 2 F5 2 A5 2 F5 2|D5 2 F5 2 Bb5 4|G5 2 E5 2 C5 2 E5 2|F5 6 - 2|A5 2 F5 2 D5 2 F5 2|Bb5 2 A5 1 G5 1 F5 4|Bb5 2 G5 2 D5 4|E5 2 G5 2 C5 4"),
            Follow(Guitar, .26, "F3", "1.3.2.3."),
            Follow(Strings, .12, "A3", "*-------")) with { Echo = (.12, 1.4) },
        Loop("home", 76, "G D Em Bm C G C D Em Bm C G Am Em C D",
            Tune(Guitar, .55, "B4 3 C5 1 D5 4|A4 3 B4 1 A4 2 F#4 2|G4 3 A4 1 B4 4|D5 2 B4 2 F#4 4|E5 3 D5 1 C5 2 E5 2|D5 3 B4 1 G4 4|C5 2 B4 1 A4 1 G4 2 E4 2|A4 4 D5 2 C5 2|"
                + "G4 3 A4 1 B4 4|D5 6 - 2|E5 3 D5 1 C5 4|B4 6 - 2|C5 3 B4 1 A4 4|B4 3 A4 1 G4 4|E4 3 G4 1 C5 4|A4 4 D5 2 C5 2"),
            Follow(Guitar, .18, "G2", "1.3.4.3.2.3.4.3.").In(1, 8), Follow(Guitar, .18, "G2", "1...3...5...3...").In(9, 16),
            Follow(Reed, .07, "B3", "*-------").In(1, 8), Follow(Strings, .12, "B3", "*-------").In(9, 16)),
        Loop("town", 96, "C Am F G C Em F G F G Em Am F G Bb G Am Em F C Dm Am Bb G",
            Tune(Reed, .36, "E5 2 G5 2 E5 2 C5 2|A4 2 C5 2 E5 4|F5 2 E5 1 D5 1 C5 4|D5 4 B4 2 G4 2|E5 2 G5 2 C6 4|B5 2 G5 2 E5 4|A5 2 G5 1 F5 1 C5 2 D5 2|D5 2 B4 2 G4 2 - 2|"
                + $"- 2 A4 2 C5 2 F5 2|G5 3 F5 1 D5 4|- 2 B4 2 E5 2 G5 2|A5 3 G5 1 E5 4|C6 3 A5 1 F5 4|B5 3 G5 1 D5 4|D5 3 F5 1 D5 4|B4 2 D5 2 G5 2 - 2|{Rest4}|{Rest4}"),
            Tune(Guitar, .7, $"{Rest4}|{Rest4}|{Rest4}|{Rest4}|C5 3 B4 1 A4 4|B4 3 A4 1 G4 4|A4 2 C5 2 F5 4|E5 6 - 2|D5 3 E5 1 F5 4|E5 3 D5 1 C5 4|D5 2 F5 2 Bb5 4|B5 2 A5 1 G5 1 D5 2 - 2"),
            Follow(Guitar, .2, "G3", "..*-..*-|..*-..**"),
            Follow(Bass, .4, "E2", "r-.rf-r."),
            Beat(Kick, .4, "x...x...").In(1, 8), Beat(Kick, .4, "x.......").In(9, 24), Beat(Shaker, .3, "x.ooxoo.")),
        Loop("shop", 116, "G Em Am D G Em A7 D7 C G Am D7 C G A7 D7",
            Tune(Marimba, .5, "- 1 D5 1 B4 1 D5 1 G5 2 D5 2|E5 2 - 1 D5 1 B4 4|- 1 C5 1 A4 1 C5 1 E5 2 C5 2|D5 2 - 1 C5 1 A4 4|- 1 D5 1 B4 1 D5 1 G5 2 A5 2|B5 2 - 1 A5 1 G5 4|"
                + "- 1 E5 1 G5 1 E5 1 C#5 2 E5 2|D5 2 F#5 2 A5 2 - 2|E5 3 G5 1 E5 4|D5 3 G5 1 B4 4|C5 3 E5 1 A5 4|F#5 3 D5 1 C5 4|E5 3 F#5 1 G5 4|B5 3 A5 1 G5 4|E5 2 C#5 2 A4 2 C#5 2|D5 2 - 2 D5 2 - 2", held: .5),
            Follow(Guitar, .12, "G3", ".*.*.*.*"),
            Follow(Bass, .4, "E2", "r...f..."),
            Beat(Block, .2, "..x...ox"), Beat(Shaker, .22, "xoooxooo")),
        Loop("world", 100, $"{ThemeChords} {MiddleChords} {ReturnChords}",
            Tune(Whistle, .5, $"{ThemeTune}|{MiddleTune}|{Rest4}|{HighTune}"),
            Tune(Guitar, 1, $"{Rest4}|{Rest4}|{Rest4}|{Rest4}|{Rest4}|{Rest4}|{LowTune}|{Rest4}"),
            Follow(Guitar, .3, "E3", "1.3.4.3.5.3.4.3.|1.3.4.3.5.4.3.2.").In(1, 24),
            Follow(Guitar, .3, "E3", "................|........5.4.3.1.").In(25, 28), Follow(Guitar, .3, "E3", "1.3.4.3.5.3.4.3.").In(29, 32),
            Follow(Strings, .13, "A3", "*-------").In(9, 28),
            Follow(Reed, .06, "C4", "..*-..*-").In(17, 24),
            Follow(Bass, .5, "E2", "r-------|r-----f-").In(1, 8), Follow(Bass, .5, "E2", "r--rf-r-|r--rf-fr").In(9, 24), Follow(Bass, .5, "E2", "r-------|r-----f-").In(25, 32),
            Beat(Kick, .6, "x.......|x.....o.").In(9, 24), Beat(Snare, .2, "..x...x.|..x...x.|..x...x.|..x...xo").In(9, 24),
            Beat(Shaker, .3, "x.o.x.o.|x.o.x.oo").In(1, 24), Beat(Shaker, .3, "x.o.x.o.").In(29, 32)) with { Echo = (.14, 1.6) },
        Loop("tank", 112, "Em Em G A Em C D B G D Em C G D F B C G Am Em C G F B Em Em G A Em C D B",
            Tune(Brass, .55, $"{DriveTune}|G4 3 A4 1 B4 4|D5 6 - 2|E5 3 D5 1 B4 4|G4 6 - 2|B4 3 C5 1 D5 4|F#5 3 E5 1 D5 4|C5 3 D5 1 F5 4|D#5 2 F#5 2 B4 2 - 2|{Rest4}|{Rest4}|{DriveTune}"),
            Tune(Reed, .3, $"{Rest4}|{Rest4}|{Rest4}|{Rest4}|E5 3 D5 1 C5 4|D5 6 - 2|C5 3 B4 1 A4 4|B4 6 - 2|E5 3 F#5 1 G5 4|D5 3 B4 1 G4 4|A4 3 C5 1 F5 4|D#5 4 F#5 2 - 2|{Rest4}|{Rest4}"),
            Follow(Engine, .3, "E2", "r.rrr.rrr.rrf.f."),
            Follow(Guitar, .12, "E3", "*.....*.....*...|*.....*...*.*...").In(1, 8), Follow(Guitar, .2, "E3", "1.3.4.3.5.3.4.3.").In(17, 24), Follow(Guitar, .12, "E3", "*.....*.....*...|*.....*...*.*...").In(25, 32),
            Follow(Strings, .14, "B3", "*-------").In(9, 32),
            Beat(Kick, .7, "x..x..x."), Beat(Snare, .45, "..x...x.|..x...x.|..x...x.|..x...xo").In(1, 16), Beat(Snare, .45, "..x...x.|..x...x.|..x...x.|..x...xo").In(25, 32),
            Beat(Hat, .18, "x.o.x.oox.o.x.oo")),
        Loop("cave", 70, ThemeChords,
            Tune(MusicBox, .4, ThemeTune),
            Follow(Strings, .13, "A3", "*-------"),
            Follow(Bass, .16, "A2", "r-------")) with { Echo = (.3, 3), Higher = -5 },
        Battle("battle", 150, higher: 0, bass: "rrorrror", kick: "x....x.."),
        // A half-step that will not rest, the hunters' theme against it, then both at once.
        Loop("boss", 172, "Dm Eb Dm Eb Gm Dm Eb A7 F C Dm Bb F C Eb A7 Gm Gm Dm Dm Eb Eb A7 A7 Dm Eb Dm Eb Bb F Eb A7",
            Tune(Lead, .3, $"{BossRiff}|{Rest4}|{Rest4}|"
                + "G5 1 G5 1 - 1 G5 1 Bb5 2 A5 1 G5 1|D5 3 Eb5 1 D5 2 Bb4 2|F5 1 F5 1 - 1 F5 1 A5 2 G5 1 F5 1|A4 3 Bb4 1 A4 4|Eb5 2 G5 2 Bb5 4|Bb5 3 G5 1 Eb5 4|C#5 2 E5 2 G5 4|A5 6 - 2|"
                + "D5 1 D5 1 - 1 D5 1 F5 2 E5 1 D5 1|Eb5 3 D5 1 Bb4 2 G4 2|D5 1 D5 1 - 1 D5 1 A5 2 G5 1 F5 1|G5 3 F5 1 Eb5 4|- 8|- 8|- 8|- 8"),
            Tune(Brass, .6, $"{Rest4}|{Rest4}|F5 6 G5 2|A5 1 G5 5 - 2|F5 6 G5 2|Bb5 6 A5 2|C6 6 A5 2|G5 4 E5 4|Bb5 3 G5 1 Eb5 4|C#5 2 E5 2 G5 2 A5 2|"
                + $"{Rest4}|{Rest4}|A4 6 Bb4 2|Bb4 6 - 2|A4 6 Bb4 2|G4 6 - 2|D5 3 F5 1 Bb5 4|A5 3 G5 1 F5 4|G5 3 Bb5 1 Eb5 4|E5 2 C#5 2 A4 2 - 2"),
            Follow(Engine, .3, "D2", "r.rrr.rrr.rrr.rr"), Follow(Chip, .08, "A3", "1231231231231231").In(17, 32),
            Follow(Brass, .12, "D3", "*--*--*-").In(1, 8), Follow(Strings, .14, "A3", "*-------").In(9, 24), Follow(Brass, .12, "D3", "*--*--*-").In(25, 32),
            Beat(Kick, .6, "x..x.xx."), Beat(Snare, .35, "..x...x.|..x...x.|..x...x.|..x.xoxx"), Beat(Hat, .12, "xoxoxoxo")) with { Echo = (.05, .7) },

        // A fanfare, then quiet bars under the reading of what was won.
        Jingle("battleWinAC", 160, "F G C Am F C G Am F G C",
            Tune(Brass, .5, "C5 1 F5 1 A5 2 C6 4|B5 3 A5 1 G5 2 B5 2|C6 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8"),
            Tune(Reed, .15, "- 8|- 8|- 8|E5 3 D5 1 C5 4|A4 6 - 2|G4 3 A4 1 C5 4|D5 6 - 2|E5 3 D5 1 C5 4|F5 3 E5 1 C5 4|B4 3 C5 1 D5 4|C5 8"),
            Follow(Guitar, .13, "E3", "*...*...|*...*.*.|*-------").In(1, 3), Follow(Guitar, .12, "E3", "1.3.4.3.5.3.4.3.").In(4, 10), Follow(Guitar, .13, "E3", "*-------").In(11, 11),
            Follow(Bass, .4, "E2", "r.rrr.r.|r.rrr.r.|r-------").In(1, 3), Follow(Bass, .16, "E2", "r---f---").In(4, 10), Follow(Bass, .4, "E2", "r-------").In(11, 11),
            Beat(Kick, .5, "x...x...|x...x...|x.......").In(1, 3), Beat(Snare, .25, "..x...x.|..x.xxxx|x.......").In(1, 3), Beat(Shaker, .08, "x.o.x.o.").In(4, 10)),
        Jingle("battleWinBossAC", 168, "F G Am G C",
            Tune(Brass, .5, "C5 1 F5 1 A5 2 C6 4|B5 3 A5 1 G5 2 D6 2|C6 3 B5 1 A5 2 E5 2|G5 2 A5 2 B5 2 D6 2|E6 8"),
            Tune(Brass, .25, "A4 4 F4 4|G4 4 B4 4|A4 4 C5 4|B4 4 G4 4|G4 8"),
            Follow(Guitar, .13, "E3", "*...*...|*...*...|*...*...|*.*.*.*.|*-------"), Follow(Bass, .4, "E2", "r.rrr.r.|r.rrr.r.|r.rrr.r.|rrrrrrrr|r-------"),
            Beat(Kick, .6, "x..x..x.|x..x..x.|x..x..x.|x.x.x.x.|x......."), Beat(Snare, .25, "..x...x.|..x...x.|..x...x.|xxxxxxxx|x.......")) with { Ring = 1 },
        Jingle("battleLoseAC", 125, "Dm Am Am",
            Tune(Reed, .4, "A4 3 G4 1 F4 2 D4 2|E4 3 D4 1 C4 2 B3 2|A3 8"),
            Follow(Guitar, .22, "A2", "1.3.2.3.|1.3.2.3.|*-------"), Follow(Bass, .4, "E2", "r-------")) with { Ring = 1, Echo = (.14, 1.6) },
        // The game waits 4.7 and 7 seconds for these two.
        Jingle("jointTeamAC", 180, "F G C",
            Tune(Guitar, .5, "A4 1 C5 1 F5 2 A5 3 F5 1|G5 2 D5 2 G5 2 B5 2|C6 8"), Tune(Reed, .2, "A4 4 F4 4|B4 4 D5 4|E5 8"),
            Follow(Guitar, .13, "E3", "*.*.*.*.|*.*.*.*.|*-------"), Follow(Bass, .4, "E2", "r...f...|r...f...|r-------"), Beat(Shaker, .15, "x.xxx.xx|x.xxx.xx|x.......")) with { Ring = .7 },
        Jingle("finishTaskAC", 150, "C F G C",
            Tune(Brass, .5, "G4 1 C5 1 E5 2 G5 4|A5 3 G5 1 F5 2 C5 2|D5 2 G5 2 B5 2 D6 2|C6 8"),
            Follow(Guitar, .14, "G3", "1.3.4.3.5.3.4.3.|1.3.4.3.5.3.4.3.|1.3.4.3.5.3.4.3.|*---------------"), Follow(Bass, .4, "E2", "r-.rf-r.|r-.rf-r.|r-.rf-r.|r-------"),
            Beat(Kick, .4, "x...x...|x...x...|x...x...|x......."), Beat(Snare, .2, "..x...x.|..x...x.|..x.xxxx|x.......")),
        Loop("snow", 80, "Bm G D A Bm G Em F# D A G D Em Bm Em F#",
            Tune(MusicBox, .5, "B4 3 C#5 1 D5 4|- 2 D5 2 G5 4|F#5 3 E5 1 D5 4|E5 6 - 2|B4 3 C#5 1 D5 2 F#5 2|B5 4 A5 1 G5 3|G5 2 F#5 1 E5 1 B4 4|C#5 4 A#4 4|"
                + "- 2 F#5 2 A5 4|- 2 E5 2 A5 4|B5 3 A5 1 G5 4|F#5 6 - 2|G5 3 F#5 1 E5 4|D5 3 C#5 1 B4 4|E5 2 G5 2 B5 4|A#5 4 F#5 2 - 2"),
            Follow(Strings, .14, "D4", "*-------"), Follow(Guitar, .16, "B2", "1...3...4...3..."),
            Beat(Shaker, .14, "x...o...").In(9, 16)) with { Echo = (.2, 2.2) },
        // Three more towns: water, a harvest, and hammers under the ground.
        Loop("lake", 84, "Eb Cm Ab Bb Eb Gm Ab Bb Ab Eb Fm Cm Ab Eb Db Bb",
            Tune(Reed, .34, "G4 3 Ab4 1 Bb4 4|G4 6 - 2|C5 3 Bb4 1 Ab4 4|F4 6 - 2|G4 3 Ab4 1 Bb4 2 Eb5 2|D5 4 C5 1 Bb4 3|C5 3 Eb5 1 C5 4|D5 4 Bb4 2 - 2|"
                + "- 2 C5 2 Eb5 4|Bb4 6 - 2|- 2 C5 2 F5 4|Eb5 3 D5 1 C5 4|Ab5 3 G5 1 Eb5 4|G5 3 F5 1 Eb5 4|F5 3 Eb5 1 Db5 4|D5 4 Bb4 2 - 2"),
            Follow(Guitar, .24, "E3", "1.3.4.3.5.3.4.3.|1.3.5.4.3.4.3.1."), Follow(MusicBox, .1, "E4", "........4...3...|................").In(9, 16),
            Follow(Strings, .12, "A3", "*-------").In(9, 16), Follow(Bass, .4, "E2", "r-----f-"), Beat(Shaker, .2, "x...o...")) with { Echo = (.14, 1.6) },
        Loop("farm", 112, "D A Bm G D Em A A G D Em A G D C A",
            Tune(Reed, .36, "F#4 3 G4 1 A4 4|C#5 2 B4 1 A4 1 E4 2 - 2|D5 3 C#5 1 B4 4|B4 2 A4 1 G4 1 D4 2 - 2|F#4 3 G4 1 A4 2 D5 2|E5 3 D5 1 B4 4|C#5 2 E5 2 C#5 2 A4 2|A4 6 - 2|"
                + "B4 1 D5 1 G5 2 D5 2 B4 2|A4 1 D5 1 F#5 2 D5 2 A4 2|G4 1 B4 1 E5 2 B4 2 G4 2|A4 3 C#5 1 E5 4|G5 3 F#5 1 D5 4|F#5 3 E5 1 D5 4|E5 3 D5 1 C5 4|C#5 2 E5 2 A4 2 - 2"),
            Follow(Guitar, .2, "G3", "..*...*.|..*...**"), Follow(Bass, .42, "E2", "r...f...|r...f.r."), Beat(Kick, .4, "x...x..."), Beat(Block, .14, "..x...x.").In(9, 16), Beat(Shaker, .28, "xoxoxoxo")),
        Loop("coal", 88, "Am G F E Am G Dm E F C G Am F C Bb E",
            Tune(Brass, .42, "A4 3 B4 1 C5 4|B4 6 - 2|A4 3 G4 1 F4 4|E4 6 - 2|A4 3 B4 1 C5 2 E5 2|D5 3 C5 1 B4 4|A4 3 D5 1 F5 4|E5 4 B4 2 - 2|- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8"),
            Tune(Reed, .34, "- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 2 A4 2 C5 4|G4 6 - 2|- 2 B4 2 D5 4|C5 3 B4 1 A4 4|C5 3 F5 1 A5 4|G5 3 F5 1 E5 4|F5 3 E5 1 D5 4|E5 2 D5 2 B4 2 - 2"),
            Follow(Guitar, .22, "E3", "1...4...3...4...|1...4...5...3..."), Follow(Engine, .16, "A2", "r---....r-......"), Follow(Bass, .4, "E2", "r-----f-"),
            Beat(Block, .2, "..x.....|..x...o."), Beat(Kick, .5, "x.......|x....o..")) with { Echo = (.16, 1.5) },
        Loop("coast", 104, "F Dm Bb C F Dm Gm C Bb F C Dm Bb F Gm C",
            Tune(Reed, .36, "F4 3 G4 3 A4 2|D5 6 - 2|Bb4 3 A4 3 G4 2|G4 6 C5 2|A4 3 C5 3 D5 2|F5 6 D5 2|Bb4 3 A4 3 G4 2|C5 6 - 2|"
                + "D5 3 F5 3 D5 2|C5 6 A4 2|E5 3 G5 3 E5 2|D5 6 - 2|F5 3 D5 3 Bb4 2|A4 3 C5 3 F5 2|G5 3 F5 3 D5 2|E5 4 C5 2 - 2"),
            Follow(Guitar, .2, "F3", "*..*..*."), Follow(Bass, .4, "E2", "r--f--r-"), Beat(Shaker, .28, "xooxooxo")),
        Loop("bandits", 126, "Gm Gm Cm D Gm Gm Ab D Eb Bb F Gm Eb Bb Ab D",
            Tune(Marimba, .55, "G4 1 - 1 Bb4 1 - 1 D5 2 C#5 1 D5 1|Bb4 3 A4 1 G4 2 - 2|C5 1 - 1 Eb5 1 - 1 G5 2 F#5 1 G5 1|A5 3 F#5 1 D5 2 - 2|D5 1 D5 1 - 1 Bb4 1 G4 2 - 2|"
                + "D5 1 D5 1 - 1 Bb4 1 D5 2 G5 2|C5 3 Bb4 1 Ab4 4|A4 2 F#4 2 D4 2 - 2|- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8", held: .6),
            Tune(Brass, .45, "- 8|- 8|- 8|- 8|- 8|- 8|- 8|- 8|G5 3 F5 1 Eb5 4|D5 3 Eb5 1 F5 4|A5 3 G5 1 F5 4|D5 6 - 2|G5 3 F5 1 Eb5 2 G5 2|F5 3 Eb5 1 D5 2 Bb4 2|C5 2 Eb5 2 Ab5 4|F#5 2 A5 2 D5 2 - 2"),
            Follow(Guitar, .14, "G3", "..*...*."), Follow(Bass, .42, "E2", "r.f.o.f."), Beat(Block, .22, "x..x..o."), Beat(Kick, .5, "x...x...").In(9, 16), Beat(Snare, .22, "..x...x.").In(9, 16)),
        Loop("tower", 112, "Cm Cm Ab Ab Fm Fm Db G Ab Bb Cm Cm Ab Bb Db G Fm Cm Ab Eb Fm Cm Db G",
            Tune(Lead, .28, "C5 6 D5 2|Eb5 6 - 2|Eb5 6 D5 2|C5 6 - 2|F5 6 G5 2|Ab5 6 - 2|Ab5 4 F5 4|G5 4 D5 2 B4 2|"
                + $"- 2 Eb5 2 Ab5 2 C6 2|Bb5 6 - 2|- 2 Eb5 2 G5 2 C6 2|Ab5 1 G5 5 - 2|C6 3 Bb5 1 Ab5 4|F5 3 G5 1 Bb5 4|Ab5 3 F5 1 Db5 4|D5 4 B4 2 - 2|{Rest4}|{Rest4}"),
            Tune(MusicBox, .4, $"{Rest4}|{Rest4}|{Rest4}|{Rest4}|Ab4 3 C5 1 F5 4|Eb5 6 - 2|C5 3 Eb5 1 Ab5 4|G5 6 - 2|F5 3 Eb5 1 C5 4|Eb5 3 D5 1 C5 4|F5 3 Eb5 1 Db5 4|D5 4 B4 2 - 2"),
            Follow(Chip, .1, "C4", "1.2.3.2.4.2.3.2."), Follow(Strings, .12, "G3", "*-------").In(9, 24), Follow(Bass, .2, "E2", "r-r-r-r-"),
            Beat(Kick, .5, "x...x...").In(1, 16), Beat(Hat, .12, "..x...x.")) with { Echo = (.16, 1.8) },
        Loop("solan", 92, SolanChords,
            Tune(Reed, .36, SolanTune),
            Follow(Guitar, .26, "E3", "1.3.4.3.5.3.4.3."), Follow(Bass, .42, "E2", "r--rf---"),
            Beat(Kick, .45, "x.....o."), Beat(Snare, .12, "....x...")) with { Echo = (.12, 1.4) },
        Loop("solanNight", 63, SolanChords,
            Tune(Whistle, .4, SolanTune),
            Follow(Strings, .15, "B3", "*-------"), Follow(MusicBox, .14, "E4", "........5...3...|............4...")) with { Echo = (.25, 2.6) },
    ];

    /// <summary>
    /// Puts the piece under Audio/Music, so "home" becomes "Audio/Music/home"; the names in the
    /// list carry no folder. It returns the Song and not just a Clip, so that an entry can still
    /// change it by with. Kind must be written out here: inside this class the bare name Music
    /// means the class itself, in spite of the static using. Battle comes through here too, so a
    /// change to the path or the kind reaches it as well.
    /// </summary>
    internal static Song Loop(string name, double bpm, string chords, params Part[] parts) => new("Audio/Music/" + name, Kind.Music, bpm, chords, parts);

    /// <summary>
    /// Puts the piece under Audio/SE with its own kind; Kind is written out because the bare name
    /// would mean this method. Tempo, bars and Ring together decide how long a jingle lasts.
    /// "jointTeamAC" has 3 bars of 4 beats at 180 bpm, which is 4 seconds, and its Ring of .7 makes
    /// the 4.7 that the game waits. The 4 bars of "finishTaskAC" at 150 bpm take 6.4 seconds and
    /// leave .6 of the 7. Changing one of these values alone breaks that match.
    /// </summary>
    static Song Jingle(string name, double bpm, string chords, params Part[] parts) => new("Audio/SE/" + name, Kind.Jingle, bpm, chords, parts);

    /// <summary>
    /// Builds a battle piece on the 24 bars of BattleChords; tempo, Higher and the patterns of bass
    /// and kick are left to the caller. The lead plays the 16 bars of RiffTune and rests for 8,
    /// while the brass rests for 16 and then plays the 8 bars of ChargeTune, so the two tunes never
    /// overlap. The accompaniment changes at the same place: at bar 17 the chip tone thins out and
    /// strings replace the brass chords. Moving that border means changing the rests and the ranges
    /// together. The snare pattern is 8 bars long, and its busier last bar leads into the next
    /// section.
    /// </summary>
    static Song Battle(string name, double bpm, int higher, string bass, string kick) => Loop(name, bpm, BattleChords,
        Tune(Lead, .3, $"{RiffTune}|{Rest4}|{Rest4}"),
        Tune(Brass, .6, $"{Rest4}|{Rest4}|{Rest4}|{Rest4}|{ChargeTune}"),
        Follow(Bass, .42, "E2", bass),
        Follow(Chip, .1, "A3", "1231231231231231").In(1, 16), Follow(Chip, .12, "A3", "1.3.4.3.1.3.4.3.").In(17, 24),
        Follow(Brass, .12, "D3", "*--*--*-").In(1, 16), Follow(Strings, .14, "A3", "*-------").In(17, 24),
        Beat(Kick, .6, kick), Beat(Snare, .35, "..x...x.|..x...x.|..x...x.|..x...xo|..x...x.|..x...x.|..x...x.|..x.xoxx"),
        Beat(Hat, .12, "xoxoxoxo")) with { Higher = higher, Echo = (.04, .6) };
}

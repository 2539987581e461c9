/*
 * Holds the recipes of the short sounds as a table of Effect records, which do no work until
 * Render is called on them. Render lets Mix add up the layers, filters out the lowest tones,
 * scales the sum to the loudness of its Kind, limits the peaks and, unless the clip loops, fades
 * out the last 5 ms. Se names the effects in the common sound folder, while those of other folders
 * are built directly with their full path. Clang and Tick are layers for use in several effects,
 * and Shots times the volley of one gun.
 */
using static Vantor.ContentTool.Sound.Kind;
using static Vantor.ContentTool.Sound.Layer;

namespace Vantor.ContentTool.Sound;

/// <summary>
/// All short sounds. A layer reads: pitch, or (from, to); ms; loudness beside its neighbours; how fast it falls; start in ms.
/// </summary>
internal static class Effects
{
    /// <summary>
    /// These two must stand above All: static fields are set in the order of the text, and All
    /// reads them while it is being built. Uses that need another start, pitch or loudness make a
    /// changed copy by "with", which leaves the shared layer as it is. In "lid", for example, Clang
    /// starts at 330 ms, goes from 640 to 610 and has loudness .3, but keeps its 280 ms and its
    /// fall of 3. A change to either field is heard in each effect that uses it.
    /// </summary>
    static readonly Layer Clang = Square((1370, 1350), 280, .2, 3), Tick = Noise((9000, 6000), 30, .4, 2);

    /// <summary>
    /// Loudness numbers count just within one effect, because Render scales the finished sum; to
    /// make a whole sound louder, choose another Kind. An effect lasts until its latest layer ends,
    /// plus 600 ms for each second of Echo: "paoAC" takes 650 + 1.2 * 600 = 1370 ms. In a loop the
    /// layers with a fall of 0 should last as long as the loop and hold whole waves: the 72 Hz tone
    /// of "belt" makes 90 of them in 1250 ms. A layer's seed is its place in the list, so putting
    /// one in between gives those after it other seeds.
    /// </summary>
    public static readonly Clip[] All =
    [
        // Menus
        Se("moveAC", Touch, Triangle((1175, 1100), 26, .3, 2.5)),
        Se("okAC", Menu, Pulse(660, 50, .3, 1), Pulse(990, 90, .3, 2, at: 50)),
        Se("cancelAC", Menu, Pulse(520, 50, .3, 1), Pulse(350, 90, .3, 2, at: 50)),
        // Twice the same low note: it goes nowhere.
        Se("refuseAC", Menu, Pulse(165, 70, .3, .8), Pulse(165, 150, .3, 1.6, at: 95)),
        Se("letter", Faint, Triangle((520, 480), 22, .3, 1)),
        Se("choujiangAC", Menu, Triangle(1320, 45, .3, 2), Tick with { Loud = .06 }),
        Se("innAC", Field, [Triangle(659, 420, .3, 1.4), Triangle(587, 200, .25, 1.4, at: 330), Triangle(523, 800, .3, 1.4, at: 440),
            Sine(196, 440, .2, 1), Sine(262, 800, .25, 1.2, at: 440), Sine(392, 800, .12, 1.2, at: 440)]),
        Se("levelupAC", Field, [.. Run(Pulse(0, 100, .3, .8), 110, 523, 523, 523), Pulse(698, 200, .3, .8, at: 330), Pulse(659, 100, .3, .8, at: 550),
            Pulse(698, 100, .3, .8, at: 660), Pulse(784, 500, .3, .8, at: 770), Triangle(392, 500, .3, .8, at: 770)]),

        // Ways and travel
        // Behind every door: a latch, then steps that go away.
        Se("tpAC", Field, Noise((900, 300), 90, .45, 2), Triangle((190, 120), 80, .4, 2), Noise((1500, 500), 60, .34, 2.5, at: 140), Noise((1500, 500), 60, .24, 2.5, at: 260),
            Noise((1500, 500), 60, .15, 2.5, at: 380)),
        Se("tpinAC", Field, [.. Run(Triangle(0, 220, .25, 1.5), 60, 392, 523, 659, 784, 1047, 1319, 1568, 2093), Sine((200, 1600), 700, .25, .8) with { Rise = 80, Sway = (.04, 19) }]),
        Se("tpoutAC", Field, [.. Run(Triangle(0, 220, .25, 1.5), 60, 2093, 1568, 1319, 1047, 784, 659, 523, 392), Sine((1600, 200), 700, .25, .8) with { Rise = 80, Sway = (.04, 19) }]),
        Se("updownAC", Field, Noise((3000, 700), 70, .5, 2), Square((190, 90), 90, .4, 2), Clang with { Loud = .08 }, Noise((1800, 400), 90, .5, 2, at: 130),
            Square((130, 60), 110, .4, 2, at: 130)),
        Se("qianyinAC", Field, [.. Repeat(6, 55, Square((1150, 1100), 70, .12, 3), Noise((7000, 4000), 25, .3, 2)), Noise((2500, 500), 110, .6, 2, at: 370),
            Square((160, 70), 130, .5, 2, at: 370)]),
        Se("tankMoveAC", Field, [Saw((44, 58), 1700, .45, .35) with { Rise = 200, Sway = (.06, 11), Muffle = 900 }, Noise((400, 600), 1700, .35, .35) with { Rise = 200, Muffle = 1200 },
            .. Repeat(11, 140, Noise((2600, 1300), 45, .14, 2, at: 90))]),
        Se("gate", Field, [Saw((60, 85), 900, .25, .3) with { Rise = 60, Sway = (.03, 13), Muffle = 1400 }, Noise(700, 900, .2, .3) with { Rise = 60 },
            Noise((2500, 300), 200, .6, 2, at: 900), Square((120, 50), 180, .4, 2, at: 900)]),
        Se("lid", Field, Noise((1500, 900), 320, .3, .6) with { Rise = 60, Sway = (.4, 23) }, Clang with { At = 330, Pitch = (640, 610), Loud = .3 },
            Noise((3000, 400), 120, .6, 2, at: 330)),
        Se("fall", Field, Sine((1100, 180), 650, .4, .5) with { Rise = 30 }, Noise((1200, 200), 140, .6, 2, at: 660), Square((120, 50), 130, .3, 2, at: 660)),

        // Things on maps
        Se("chest", Field, Run(Pulse(0, 90, .3, 1.2), 70, 523, 659, 784, 1047)),
        Se("belt", Faint, [Triangle(72, 1250, .3, 0) with { Sway = (.02, 4) }, Noise(900, 1250, .15, 0) with { Muffle = 1500 },
            .. Repeat(5, 250, Noise((2200, 900), 50, .35, 2, at: 60))]) with { Loops = true },
        Se("water", Faint, Noise(3000, 2500, .25, 0) with { Muffle = 900, Sway = (.5, .8) }, Noise(900, 2500, .25, 0) with { Muffle = 500, Sway = (.4, 1.6) }) with { Loops = true },
        Se("repairAC", Field, [.. Repeat(4, 65, Noise((6500, 4000), 22, .4, 2), Square(700, 18, .2, 1)), .. Repeat(2, 230, Clang with { At = 330, Loud = .35 },
            Square(2090, 220, .15, 3, at: 330), Tick with { At = 330, Loud = .6 })]),
        Se("shock", Field, Saw((70, 420), 480, .3, .1) with { Steps = 24, Sway = (.3, 50) }, Noise((2000, 8000), 480, .2, .1) with { Rise = 200 }),
        Se("discharge", Hit, Noise((9000, 1500), 260, .6, 1.5), Saw((1900, 90), 500, .4, 1.2) with { Steps = 18, Sway = (.35, 61) }, Sine((120, 45), 350, .6, 1.5)),

        // Beginning and end of battles; the long ones are music
        Se("battleSeEnemy", Field, [.. Repeat(2, 270, Run(Pulse(0, 80, .3, .6), 52, 220, 311, 440, 622, 880)), Noise((500, 6000), 620, .2, .3) with { Rise = 300 }]),
        Se("battleSeBoss", Hit, [.. Repeat(3, 330, Square((233, 220), 250, .25, .4), Square((330, 311), 250, .25, .4), Sine((130, 40), 240, .9, 1.5)),
            Saw((110, 36), 900, .5, .8, at: 990) with { Sway = (.1, 23), Muffle = 1800 }, Noise((3000, 150), 900, .7, 1.8, at: 990)]),
        Se("enemyShowAC", Field, Noise((900, 4500), 130, .3, 1.2) with { Rise = 30 }, Square((130, 300), 150, .3, 1)),
        // One note for each blink of the picture.
        Se("enemyDeadAC", Hit, [.. Run(Pulse(0, 95, .3, .8), 100, 587, 440, 311, 208), Noise((1500, 150), 300, .5, 2, at: 300)]),
        Se("escapeAC", Field, [.. Repeat(6, 75, Noise((2600, 900), 50, .5, 2)), Noise((900, 6000), 400, .3, 1.2, at: 250) with { Rise = 90 }]),

        // Guns: firing, flight, hit
        Se("gun", Hit, Noise((9000, 1500), 130, .7, 3.5), Square((300, 70), 60, .4, 2)),
        Se("normalDef", Hit, Noise((3500, 900), 50, .7, 2), Triangle((900, 260), 100, .9, 1.8, at: 6)),
        Se("burst", Hit, Repeat(5, 75, Noise((8000, 2000), 60, .5, 3), Square((240, 90), 40, .3, 2))),
        Se("burstHit", Hit, [.. Repeat(4, 80, Noise((5500, 900), 80, .5, 2.5), Square((240, 90), 60, .25, 2)), Clang with { At = 160, Loud = .12 }]),
        Se("tankSecondWeaponAC", Hit, Repeat(7, 85, Noise((7000, 1200), 75, .6, 2.5), Square((170, 60), 70, .5, 2))),
        // The picture of this one follows its sound: six shots, each landing 0.18 s later.
        Se("duanqiang", Hit, [.. Shots(Noise((7500, 1500), 90, .6, 3), 0), .. Shots(Square((210, 65), 70, .45, 2), 0), .. Shots(Noise((3200, 300), 240, .35, 2), 180),
            Noise((900, 200), 460, .1, 1, at: 980)]),
        Se("cannon", Blast, Noise((6000, 300), 550, .8, 3), Sine((150, 34), 450, .8, 1.6), Noise((12000, 9000), 30, .5, 1)),
        Se("paoAC", Blast, Noise((3500, 200), 650, .8, 2.6), Sine((120, 30), 550, .8, 1.5)) with { Echo = 1.2 },
        Se("shellHit", Blast, Noise((3000, 300), 600, .9, 2.6), Sine((130, 32), 450, .7, 1.5), Clang with { Loud = .35 }),
        Se("rocket", Hit, Noise((1200, 7000), 700, .4, .9) with { Rise = 50 }, Saw((90, 220), 700, .1, 1) with { Rise = 50 }),
        Se("explosion", Blast, [Noise((1500, 90), 1200, .9, 1.5) with { Rise = 30 }, Sine((90, 26), 900, .7, 1.2) with { Rise = 20 },
            .. Repeat(5, 110, Noise((5000, 2500), 60, .3, 2, at: 380))]),
        Se("explosionBig", Blast, Noise((2500, 70), 2200, .9, 1.8), Sine((80, 22), 1600, .7, 1.3), Noise((3000, 200), 900, .5, 2, at: 220),
            Noise((3000, 200), 900, .45, 2, at: 500)) with { Echo = 1.5 },

        // Elements: firing, flight, hit
        Se("huoyanqiang", Hit, Noise((1800, 1200), 800, .4, 1.2) with { Rise = 80, Sway = (.5, 17) }, Noise((500, 300), 800, .4, 1) with { Rise = 80 }),
        Se("flameHit", Hit, [Noise((3000, 500), 550, .6, 1.6) with { Sway = (.4, 21) }, Sine((160, 60), 250, .4, 1.5), .. Repeat(5, 90, Noise((7000, 4000), 20, .4, 1, at: 120))]),
        Se("ice", Hit, [.. Run(Triangle(0, 160, .25, 2), 45, 2093, 1760, 2349, 1976, 2637), Noise((7000, 9000), 330, .2, 1) with { Rise = 60 }]),
        Se("冰冻", Hit, [.. Run(Triangle(0, 90, .3, 1.5), 38, 3136, 2637, 2794, 2093, 2349, 1760), Noise((11000, 5000), 200, .5, 2), Sine((1900, 1870), 700, .2, 2, at: 220),
            Sine((2850, 2800), 600, .12, 2, at: 220)]),
        Se("electric", Hit, Saw((1900, 160), 350, .3, 1.2) with { Steps = 14, Sway = (.35, 61) }, Noise((9000, 5000), 250, .2, 2)),
        Se("dianguangDEF", Hit, [.. Repeat(3, 90, Saw((2400, 140), 130, .3, 1) with { Steps = 7, Sway = (.3, 83) }, Noise((11000, 5000), 60, .5, 2)),
            Noise((5000, 400), 350, .4, 2, at: 180), Sine((140, 50), 260, .5, 1.5, at: 180)]),
        Se("sonic", Hit, Sine((500, 900), 600, .35, .5) with { Rise = 40, Sway = (.25, 31) }, Square((250, 450), 600, .15, .5) with { Rise = 40, Sway = (.25, 31) }),
        Se("sonicHit", Hit, Sine((900, 120), 450, .5, 1) with { Sway = (.3, 43) }, Noise((2000, 300), 200, .3, 2), Square((140, 60), 300, .2, 1.4)),
        Se("气体", Hit, Noise((9000, 7000), 700, .5, .8) with { Rise = 40, Thin = 1800 }, Noise((1600, 900), 700, .15, .8) with { Rise = 120 }),
        Se("gasFly", Field, Noise((6000, 4000), 500, .3, .7) with { Rise = 150, Thin = 900 }),
        Se("gasHit", Hit, [Noise((3500, 1200), 650, .4, 1.1) with { Rise = 60, Muffle = 2500 }, .. Repeat(5, 100, Sine((260, 520), 70, .25, 1, at: 60))]),
        Se("laser", Hit, Pulse((2600, 320), 330, .3, .9), Sine((3900, 480), 330, .3, .9), Noise((11000, 7000), 60, .3, 2)),
        Se("laserdef", Hit, Noise((9000, 600), 300, .5, 1.8), Pulse((1500, 100), 280, .3, 1.2) with { Steps = 16 }, Sine((180, 60), 220, .4, 1.5)),

        // Bodies: blow, hit
        Se("bow", Hit, String(330, 220, .5, 1), Noise((4000, 9000), 180, .6, 1.2, at: 20) with { Rise = 40, Thin = 1200 }),
        Se("bite", Hit, [Noise((1500, 3500), 90, .35, 1) with { Rise = 40 }, .. Repeat(2, 90, Noise((4500, 1200), 45, .7, 2.5, at: 90), Square((260, 130), 50, .3, 2, at: 90))]),
        Se("biteHit", Hit, Noise((2600, 400), 130, .7, 2), Square((170, 70), 110, .4, 2), Noise((5000, 2500), 50, .4, 2, at: 60)),
        Se("claw", Hit, Repeat(3, 65, Noise((3000, 8000), 85, .4, 1.2) with { Rise = 20, Thin = 1200 })),
        Se("clawHit", Hit, [.. Repeat(3, 45, Noise((7500, 1800), 75, .6, 2)), Square((240, 90), 100, .3, 2, at: 60)]),
        Se("punch", Field, Noise((1200, 3800), 130, .3, 1.2) with { Rise = 45, Thin = 400 }),
        Se("punchHit", Hit, Noise((2200, 300), 90, .7, 2.5), Sine((190, 55), 140, .8, 1.6), Square((240, 90), 50, .25, 2)),
        Se("roar", Hit, Saw((190, 70), 550, .4, 1.1) with { Rise = 30, Sway = (.18, 27), Muffle = 2500 }, Noise((1500, 500), 500, .2, 2) with { Rise = 30 }),

        // Help and harm
        Se("heal", Field, Run(Triangle(0, 280, .3, 1.6), 80, 523, 659, 784, 1047, 1319)),
        // Attacks of painted tanks: the picture follows the sound, so every bang has its given time, and a longer sound would hold up the battle.
        new Effect("VehicleSkins/ThunderMainSequence", Blast, Saw((70, 900), 700, .25, 0, at: 100) with { Rise = 250, Sway = (.3, 50) },
            Noise((11000, 2000), 160, .6, 2, at: 800), Saw((2400, 120), 300, .4, 1, at: 800) with { Steps = 14 },
            Noise((4500, 150), 900, .9, 2.2, at: 955), Sine((120, 30), 650, .8, 1.4, at: 955)),
        new Effect("VehicleSkins/ThunderSecondarySequence", Hit, [.. Repeat(3, 130, Noise((10000, 2500), 70, .5, 2.5, at: 45), Saw((2100, 200), 100, .3, 1, at: 45) with { Steps = 6 },
            Noise((5000, 600), 120, .5, 2, at: 345), Square((240, 80), 90, .3, 2, at: 345))]),
        new Effect("VehicleSkins/ThunderSpecialSequence", Blast, [Saw((70, 500), 300, .2, 0, at: 100) with { Rise = 120, Sway = (.3, 50) },
            .. Repeat(2, 180, Noise((1500, 7000), 900, .3, .8, at: 400) with { Rise = 20 }, Square((220, 70), 90, .4, 2, at: 400),
            Noise((4500, 150), 850, .9, 2.2, at: 1350), Saw((2400, 120), 250, .3, 1, at: 1350) with { Steps = 14 }, Sine((120, 30), 500, .7, 1.4, at: 1350))]),
        new Effect("VehicleSkins/DesertMainSequence", Blast, Noise((300, 1500), 700, .2, 0, at: 100) with { Rise = 250 },
            Noise((6000, 300), 320, .7, 2.5, at: 800), Sine((150, 40), 300, .7, 1.6, at: 800), Noise((3500, 120), 900, .9, 2, at: 1120), Sine((100, 28), 700, .8, 1.4, at: 1120)),
        new Effect("VehicleSkins/DesertSecondarySequence", Hit, [.. Repeat(3, 130, Noise((8000, 1800), 80, .6, 2.5, at: 300), Square((230, 80), 60, .4, 2, at: 300),
            Noise((3500, 400), 180, .5, 2, at: 600), Square((180, 60), 90, .25, 2, at: 600))]),
        new Effect("VehicleSkins/DesertSpecialSequence", Blast, [.. Repeat(2, 180, Noise((1200, 6000), 900, .3, .8, at: 400) with { Rise = 20 }, Sine((150, 45), 160, .6, 1.6, at: 400),
            Noise((3000, 100), 900, .9, 2, at: 1350), Sine((100, 28), 600, .7, 1.4, at: 1350))]),
        new Effect("WorldBoss/NuclearV5/Launch", Blast, Saw((50, 240), 360, .3, 0) with { Rise = 120, Muffle = 1500 }, Noise((5000, 250), 450, .8, 2.5, at: 360),
            Sine((140, 32), 420, .8, 1.5, at: 360),
            Noise((1200, 7000), 560, .35, .9, at: 380) with { Rise = 50 }),
        new Effect("WugeChapter/MineExplosionSound", Blast, Tick, Noise((4200, 150), 800, .9, 2.3, at: 40), Sine((130, 30), 600, .7, 1.4, at: 40)),
    ];

    /// <summary>
    /// Puts the name behind the common folder, so "gun" becomes "Audio/SE/gun"; the name is thus
    /// part of the path by which the game finds the sound. The layers can come one by one or as a
    /// ready array. There must be at least one, because Mix takes the maximum of their ends and
    /// that throws on an empty list. Echo and Loops are not taken here: the Effect starts without
    /// both, and the table sets them afterwards on a copy by "with".
    /// </summary>
    static Effect Se(string name, Kind kind, params Layer[] layers) => new("Audio/SE/" + name, kind, layers);

    /// <summary>
    /// Gives six copies of one layer at fixed times in ms, each moved by the same delay. The start
    /// that the layer itself carries is replaced, not added to. With a delay of 0 the shots begin
    /// at 30, 150, 260, 380, 500 and 620; with 180 the hits begin at 210, 330, 440, 560, 680 and
    /// 800. The second gap is 110 and the others are 120, so one even step would not give these
    /// times. The picture keeps to them, so they must not be changed alone. The result is a
    /// sequence and has to be spread into the list of layers.
    /// </summary>
    static IEnumerable<Layer> Shots(Layer shot, double later) =>
        new double[] { 30, 150, 260, 380, 500, 620 }.Select(ms => shot with { At = ms + later });
}

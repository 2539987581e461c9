/*
 * Paints the wide pictures behind battles and adds them to an Output under "Backdrop/". Each entry
 * of Kinds is a recipe that takes a seed and returns a finished Scenery, built as a chain of calls
 * that paint over one another, so their order decides what covers what. Maps assigns map names to
 * these kinds, and Draw runs the recipe once for each map with a seed of its own. New, Blue,
 * Desert and Evening hold the beginnings, or whole landscapes, that recipes share.
 */
namespace Vantor.ContentTool;

/// <summary>What lies behind a battle, by the kind of place.</summary>
public static class Backdrops
{
    /// <summary>Units stand up to here.</summary>
    const int Horizon = 94;

    /// <summary>Another seed is another place of the same kind.</summary>
    static readonly Dictionary<string, Func<int, Scenery>> Kinds = new()
    {
        ["desert"] = seed => Desert(seed + 3, (canvas, foot) => { Skyline.WaterTower(canvas, 30, foot, 70, 3); Skyline.Mast(canvas, 84, foot, 90); }),
        ["volcano land"] = seed => Desert(seed, Landmarks.Volcano, 0.62),
        ["factory land"] = seed => Desert(seed + 40, Landmarks.Factory),
        ["hospital land"] = seed => Desert(seed + 50, Landmarks.Hospital),
        ["mine land"] = seed => Desert(seed + 60, Landmarks.Mine, 0.6),
        ["dusk"] = seed => Evening(Horizon, seed + 3, 34),
        ["town"] = seed => Blue(seed + 11)
            .Towers("stone3", "blue3", 30, 40).Houses("rust2 sand4 sand2 bark1 rust6", 40).Land("sand2-6").Slabs("sand2-6", 20)
            .Track("sand2-6", 380, 290).Dashes("sand2-6", 500).Stones("sand2 sand3 sand7", 50).Poles("bark1", "stone1", 60, 190)
            .Stand(Outdoors.Pickup(), 84, 190, "sand1-4").Stand(Outdoors.Sandbags(), 612, 168, "sand1-4").Stores("ink rust1-4", "bark1 sand1-4"),
        ["mountain"] = seed => New(seed + 13)
            .Sky("blue1 blue2 blue2 violet3 stone4 skin3").Clouds("stone3 stone4", 0.66).Hills("stone2", 52, 46, 0, 1).Hills("stone1", 34, 34, 2, 2)
            .Houses("dusk stone2 stone1 ink rust5", 26).Land("bark1 sand1 sand2 sand2 sand3").Track("bark1 sand1-3", 260, 330).Dashes("bark1 sand1-3", 500)
            .Stones("bark1 stone2 stone4", 90).Poles("ink", "stone1", 56, 190)
            .Stand(Outdoors.Pickup(), 90, 190, "bark1 sand1-3").Stand(Outdoors.Tree(3), 616, 170, "bark1 sand1-3").Rocks("ink dusk stone1-3"),
        ["grass"] = seed => Blue(seed + 14)
            .Hills("teal4", 30, 70, 0, 1).Hills("olive4", 15, 40, 0, 2).Trees("bark1 olive1 olive2 olive3", 26, 22).Land("olive3 olive4 olive4 olive5 olive5")
            .Track("olive3-5", 240, 320).Dashes("olive3-5", 600).Tufts("olive2 olive3 olive6", 260).Stones("olive2 stone3 stone5", 26)
            .Stand(Outdoors.Pickup(), 90, 190, "olive2-4").Stand(Outdoors.Sign(), 606, 148, "olive2-4").Rocks("ink olive1 stone1-3", "olive1 olive3 olive5"),
        ["lake"] = seed => Blue(seed + 23)
            .Hills("teal4", 26, 70, 0, 1).Trees("bark1 olive1 olive2 olive3", 22, 20).Land("olive3 olive4 olive4 olive5 sand5").Dashes("olive3-5", 500)
            .Tufts("olive2 olive3 olive6", 180).Stones("olive2 stone3 stone5", 40).Water(103, "teal2-3 teal4 stone6 sand3").Stand(Outdoors.Tent(), 84, 186, "olive2-4").Stand(Outdoors.Sign(), 610, 160, "olive2-4").Rocks("ink olive1 stone1-3", "olive1 olive3 olive5"),
        ["heath"] = seed => New(seed + 19)
            .Sky("stone2 stone3 stone3 stone4 stone5").Clouds("stone4 stone5", 0.62).Hills("stone2", 34, 60, 0, 1).Pines("ink olive1 olive2", 44, 17)
            .Land("stone1 stone2 stone2 stone3 stone3").Pools("stone2 olive3 olive4 stone3", 0.62).Dashes("stone1-3", 500)
            .Tufts("stone1 olive3 olive4", 120).Stones("stone1 stone3 stone5", 90)
            .Stand(Outdoors.Tree(12), 80, 190, "dusk stone1-2").Stand(Outdoors.Grave(), 600, 150, "dusk stone1-2").Stand(Outdoors.Grave(), 636, 164, "dusk stone1-2").Rocks("ink dusk stone1-2", "ink olive2 olive4"),
        ["river town"] = seed => Blue(seed + 20)
            .Hills("teal4", 34, 70, 0, 1).Trees("bark1 olive1 olive2 olive3", 34, 60).Houses("teal3 skin2 skin1 ink rust5", 38)
            .Land("stone1 stone2 stone2 stone3 stone3").Slabs("stone1-3", 12, 1.6).Dashes("stone1-3", 400).Tufts("stone1 olive3 olive4", 60).Stores("ink teal1-4", "bark1 sand1-4"),
        ["reef"] = seed => Blue(seed + 22)
            .Hills("blue3", 9, 80, 0, 1).Land("sand3 sand4 sand5 sand5 sand6").Dashes("sand3-6").Water(118, "teal2-3 teal4 stone6 sand3")
            .Domes("teal2 teal3 teal4 violet2 violet3 violet4 blue2 blue3 blue4", 32, 74).Stones("sand2 sand3 sand7", 40).Corals("rust2 rust4 violet2 violet3 teal2 teal4", 46)
            .Rocks("ink violet1-3", "rust2 rust3 rust5"),
        ["marsh"] = seed => Blue(seed + 17)
            .Hills("teal4", 30, 70, 0, 1).Hills("olive2", 12, 34, 2, 2).Landmark(Landmarks.HillHut, 300, 0.45, "olive1-3").Land("olive2 olive3 olive3 olive4 olive4")
            .Dashes("olive2-4", 600).Pools("olive1 teal2 teal3 olive4", 0.66).Tufts("olive1 olive2 olive5", 240)
            .Stand(Outdoors.Tree(5), 76, 186, "olive1-3").Stand(Outdoors.Tree(1), 616, 158, "olive1-3").Rocks("ink olive1-3", "olive1 olive2 olive5"),
        ["mine"] = seed => New(seed + 2)
            .Land("bark1 sand1 sand1 sand2 sand2").RockWall("ink dusk bark1 sand1 skin1 sand2").Track("bark1 sand1-2", 230, 330).Dashes("ink bark1 sand1-2")
            .Beams("ink sand1 sand2 sand3", 120).Stones("ink dusk stone2", 130).Rocks("ink dusk bark1 sand1"),
        ["sewer"] = seed => New(seed + 7)
            .PlateWall(18, 9, "ink olive1 olive1 teal2 olive2 stone2", 0.36).Pipe(22, 8, "ink olive1-3 olive4")
            .Pipe(60, 4, "ink bark1 sand1 skin1 skin2").Strip(6, "stone1 stone1").Ground("olive1 olive1 stone1 stone1 olive2")
            .Slabs("olive1 stone1 olive2", 12).Pools("ink acid1 acid2 olive2", 0.6).Stones("ink olive1 stone2", 40, 0.7).Stores("ink olive1-3", "ink dusk stone1"),
        ["tower"] = seed => New(seed + 8)
            .PlateWall(56, 47, "ink dusk violet1 violet1 violet2 violet3", 0.4).Windows(18, 62, 44, 50, "blue1-2")
            .Pipe(7, 3, "ink stone1-4").Strip(7, "stone3 stone4").Ground("dusk violet1 stone1 stone2 stone2").Shade("dusk violet1 stone1 stone2")
            .Slabs("dusk violet1 stone1 stone2", 20, 1.2).Stones("dusk stone1 stone4", 20, 0.7).Stores("ink dusk violet1-2", "ink dusk stone1-2"),
        ["volcano"] = seed => New(seed + 6)
            .Land("ink bark1 sand1 sand1 skin1").RockWall("ink dusk bark1 rust1 sand1 skin1").Dashes("ink bark1 sand1 skin1")
            .Cracks("rust2 rust4 rust6", 0.028).Stones("ink bark1 skin1", 90).Rocks("ink dusk bark1 rust1"),
        ["factory"] = seed => New(seed + 4)
            .PlateWall(34, 26, "ink dusk teal1 stone1-3").Rivets(34, 26, "stone3").Windows(40, 34, 18, 96, "rust5-6")
            .Pipe(14, 5, "ink bark1 sand1 skin1 skin2").Pipe(27, 3, "ink teal1-4").Pipe(72, 4, "ink bark1 sand1 skin1 skin2")
            .Strip(8, "rust6 ink").Ground("dusk stone1 stone1 stone2 stone3").Shade("dusk stone1-3").Slabs("dusk stone1-3")
            .Stones("dusk stone1 stone4", 24, 0.7).Stores("ink rust1-4", "ink dusk stone1-2"),
        ["house"] = seed => New(seed + 6)
            .PlateWall(15, 62, "teal1 teal1 teal2 teal2 teal3", 0.3).Windows(26, 34, 24, 140, "ink dusk")
            .Strip(12, "sand1 sand1").Ground("bark1 sand1 sand2 sand2 sand3").Shade("bark1 sand1-3").Slabs("bark1 sand1-3", 9, 1.6)
            .Stones("ink bark1 sand3", 16, 0.7).Stores("ink teal1-3", "ink bark1 sand1-2"),
        ["hospital"] = seed => New(seed + 9)
            .PlateWall(13, 13, "teal2 teal3 teal3 teal4 teal4 teal5", 0.5).Windows(20, 44, 30, 88, "teal1-2")
            .Pipe(8, 3, "ink stone1-4").Strip(9, "stone2 stone3").Ground("stone1 stone2 stone3 stone3 stone4").Shade("stone1-4")
            .Slabs("stone1-4", 12, 1.4).Stones("stone1 stone2 stone5", 36, 0.7).Stores("ink teal1-4", "dusk stone1-4"),
        ["shore"] = seed => Blue(seed + 21)
            .Hills("blue3", 9, 80, 0, 1).Landmark(Landmarks.Harbour, 270, 0.5, "blue2 blue3 teal5").Land("sand2-6").Dashes("sand2-6").Water(106, "teal2-3 teal4 stone6 sand3")
            .Stones("sand2 sand3 sand7", 60).Water(106, "teal2-3 teal4 stone6 sand3")
            .Stand(Outdoors.Sandbags(), 88, 176, "sand1-4").Stand(Outdoors.Tree(5), 618, 196, "sand1-4").Rocks("ink dusk stone1-3", "sand1 olive4 olive6"),
        ["ruins"] = seed => New(seed + 12)
            .Sky("blue1 blue2 violet3 skin2 skin3 sand7").Clouds("stone4 stone5", 0.67).Hills("stone3", 30, 46, 4, 1)
            .Towers("stone2", "stone3", 52, 10).Land("stone1 sand1 sand2 sand3 sand4").Slabs("stone1 sand1-4", 24)
            .Dashes("stone1 sand1-4").Walls("ink stone1 stone3 stone5", 13, 46).Stones("sand1 stone2 stone4", 150)
            .Stand(Outdoors.Wreck(), 88, 196, "bark1 sand1-3").Stand(Outdoors.Sandbags(), 612, 176, "bark1 sand1-3").Rocks("ink dusk stone1-3"),
        ["snow"] = seed => New(seed + 16)
            .Sky("blue2 blue3 blue3 blue4 stone5").Clouds("stone5 stone6").Hills("blue4", 44, 40, 0, 1)
            .Hills("stone4", 22, 26, 0, 2).Landmark((canvas, foot) => Skyline.Headframe(canvas, 40, foot, 70), 320, 0.6, "blue2 stone3 stone4")
            .Towers("stone3", "stone4", 24, 90).Pines("blue1 teal1 stone6", 38, 20).Land("stone4 stone5 stone5 stone6 stone6")
            .Track("stone4 stone5 stone6", 250, 330).Dashes("stone4 stone5 stone6", 500).Tufts("blue4 stone3 stone4", 40).Stones("blue3 stone3 stone6", 60)
            .Stand(Outdoors.Pine(0, 1), 60, 158, "teal1 olive1 stone2").Stand(Outdoors.Pine(5, 0.86), 104, 182, "teal1 olive1 stone2").Stand(Outdoors.Pine(-3, 1.1), 622, 214, "teal1 olive1 stone2").Rocks("blue1 blue2 stone3 stone4 stone6", "blue2 stone3 stone4"),
    };

    /// <summary>Maps, and regions of the open world, with a backdrop of their own. A battle anywhere else takes place in the open desert.</summary>
    static readonly (string Kind, string[] Maps)[] Maps =
    [
        ("volcano land", ["砂原周边"]),
        ("factory land", ["沙海"]),
        ("hospital land", ["岩渡周边"]),
        ("mine land", ["乌岭周边"]),
        ("volcano", ["砂原南火山1F", "砂原南火山B1", "砂原南火山B2"]),
        ("factory", ["回收工厂1F", "回收工厂2F", "回收工厂3F"]),
        ("tower", ["光环大楼1F", "光环大楼2F", "光环大楼3F", "光环大楼4F", "光环大楼5F", "光环大楼6F", "光环大楼13F", "光环大楼19F", "光环大楼20F", "光环大楼21F"]),
        ("hospital", ["旧军医院1F", "旧军医院B1"]),
        ("house", ["乌岭空屋", "Dovrin镇酒馆", "无歌村战车店"]),
        ("mine", ["乌岭矿坑"]),
        ("mountain", ["乌岭"]),
        ("sewer", ["索岚镇下水道"]),
        ("ruins", ["光环大楼外部"]),
        ("reef", ["珊瑚村"]),
        ("shore", ["白帆港C", "无歌村码头", "无歌村对岸码头", "苇泊", "苇泊周边", "Dovrin周边"]),
        ("grass", ["林间小屋", "麦塘", "麦塘周边"]),
        ("lake", ["索岚镇周边"]),
        ("marsh", ["麦塘沼泽", "章鱼水洼"]),
        ("town", ["砂原", "猎人协会", "村庄", "岩渡C", "岩渡CB1", "Dovrin镇"]),
        ("heath", ["无歌村", "无歌村周边"]),
        ("river town", ["索岚镇"]),
        ("snow", ["霜野", "霜野周边"]),
    ];

    /// <summary>
    /// Adds "desert" and "dusk" under the names of their kinds, with seed 0, and then one picture
    /// for each map under the map's name. A recipe runs only when it is called from here, so a new
    /// entry in Kinds yields no picture until a row of Maps, or the short list below, names it.
    /// </summary>
    public static void Draw(Output output)
    {
        // Everywhere else, and in the film after the event.
        foreach (string kind in new[] { "desert", "dusk" }) Add(output, kind, Kinds[kind](0));
        // A map's seed comes from its place in the list: the first gets 31, the second 62, the
        // third 93, and the recipe adds its own offset, so the three maps of "factory" get 35, 66
        // and 97. Putting a map in the middle of a list therefore changes the scenery of those
        // after it, while adding it at the end leaves them alone. A kind that is missing from
        // Kinds throws here.
        foreach (var (kind, maps) in Maps)
            for (int i = 0; i < maps.Length; i++) Add(output, maps[i], Kinds[kind](31 * (i + 1)));
    }

    /// <summary>
    /// The name is a kind or a map and becomes the last part of the picture's path, so it has to
    /// match what a battle's place is called, letter for letter, and must not occur twice. The
    /// recipe has already run by the time this is called; only its Picture is handed on, and the
    /// Scenery is not kept.
    /// </summary>
    static void Add(Output output, string name, Scenery place) => output.Picture($"Backdrop/{name}", place.Picture, pixelsPerUnit: Output.Interface);

    /// <summary>
    /// Sunset over ruined towers, with the sun's place and size derived from the horizon. At 94 its
    /// centre is on row 69.56 and its radius is 17.4, so the disc ends near row 87 and the stripes,
    /// at 1.4 times the radius, near row 93.9, just above the ground. Sun paints no row below the
    /// horizon, so with a horizon smaller than about 93 the lowest stripes are cut off. The
    /// parameter towers scales both ranges of hills as well as the towers.
    /// </summary>
    public static Scenery Evening(int horizon, int seed, double towers)
    {
        // Ground and Dashes have to get the same tones. Dashes looks up the colour under each spot
        // in its ramp and paints the next darker one; a colour it can't find counts as the
        // darkest, and no dash is drawn there.
        Ramp ground = "sand1-5";
        // Painted from far to near. Sky fills each row above the horizon and would wipe out
        // whatever came before it. Clouds follow the sun so that they can cross its disc. The
        // windows of the towers have the colour of the hills behind them, which makes them look
        // like holes, and the low front hills then hide the towers' feet. Stones come last: they
        // share tones with the ground, so dashes painted after them could run across them.
        return new Scenery(horizon, seed)
            .Sky("blue1 violet1 violet2 violet3 skin2 skin3 rust5 rust6")
            .Sun(230, horizon * 0.74, horizon * 0.1 + 8, "rust5 rust6")
            .Clouds("skin3 violet4", 0.68)
            .Hills("violet3", towers, 46, 4, 1)
            .Towers("violet2", "violet3", towers)
            .Hills("violet1", towers * 0.3, 30, 3, 2)
            .Ground(ground).Dashes(ground).Stones("sand1 sand2 sand6");
    }

    /// <summary>
    /// Starts a Scenery with a picture of its own, on which nothing is painted yet; interiors go on
    /// from here with walls instead of a sky. The ground gets the 266 rows below Horizon. Several
    /// recipes give rows as plain numbers that suit this height: the lowest pipe of "factory" ends
    /// its clamps on row 77, clear of the strip that begins at 94 - 8 = 86. Changing Horizon moves
    /// the strip but not the pipe.
    /// </summary>
    static Scenery New(int seed) => new(Horizon, seed);

    /// <summary>
    /// Daylight sky shared by the open landscapes. Six bands over 94 rows are almost 16 rows each,
    /// mixed at their borders by the dot pattern. The threshold of 0.68 lies above the default of
    /// 0.64, which leaves fewer clouds, and Clouds stops at row 79, so the strip just above the
    /// horizon stays free for hills.
    /// </summary>
    static Scenery Blue(int seed) => New(seed).Sky("blue2 blue3 blue3 blue4 teal5 sand7").Clouds("stone5 stone6", 0.68);

    /// <summary>
    /// Open desert that differs by seed and by the landmark behind it. The ranges of hills go from
    /// high and far to low and near, 40, 20 and 7, each with a layer number of its own, since the
    /// same number would repeat the noise. Callers add different offsets to the seed: the first
    /// maps of the four kinds of land get 31, 71, 81 and 91, and without the offsets they would all
    /// share the hills and clouds of 31. Land, Track and Dashes take the same tones so that the
    /// dashes find the colours beneath them.
    /// </summary>
    static Scenery Desert(int seed, Action<Canvas, double> landmark, double size = 0.5) => Blue(seed)
        .Hills("blue3", 40, 46, 4, 1).Hills("stone3", 20, 60, 4, 3).Hills("stone2", 7, 30, 3, 2).Landmark(landmark, 310, size, "stone1-3")
        .Land("sand2-6").Track("sand2-6", 230, 318).Dashes("sand2-6").Stones("sand2 sand3 sand7")
        .Stand(Outdoors.Wreck(), 92, 196, "sand1-4").Stand(Outdoors.Cactus(), 606, 150, "sand1 olive3 olive4").Stand(Outdoors.Cactus(mirrored: true), 640, 232, "sand1 olive3 olive4")
        .Rocks("ink sand1-5", "sand1 sand3 sand5");
}

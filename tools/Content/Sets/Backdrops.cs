namespace Vantor.ContentTool;

/// <summary>What lies behind a battle, by the kind of place.</summary>
public static class Backdrops
{
    /// <summary>Units stand up to here.</summary>
    const int Horizon = 94;

    /// <summary>Another seed is another place of the same kind.</summary>
    static readonly Dictionary<string, Func<int, Scenery>> Kinds = new()
    {
        ["desert"] = seed => Desert(seed + 3).Dashes("sand2-6").Stones("sand2 sand3 sand7"),
        ["dusk"] = seed => Evening(Horizon, seed + 3, 34),
        ["town"] = seed => Blue(seed + 11)
            .Towers("stone3", "blue3", 30, 40).Houses("rust2 sand4 sand2 bark1 rust6", 40).Ground("sand2-6").Slabs("sand2-6", 20)
            .Dashes("sand2-6", 500).Stones("sand2 sand3 sand7", 50).Poles("bark1", "stone1", 60, 190),
        ["mountain"] = seed => New(seed + 13)
            .Sky("blue1 blue2 blue2 violet3 stone4 skin3").Clouds("stone3 stone4", 0.66).Hills("stone2", 52, 46, 0, 1).Hills("stone1", 34, 34, 2, 2)
            .Houses("dusk stone2 stone1 ink rust5", 26).Ground("bark1 sand1 sand1 sand2 sand2").Dashes("bark1 sand1-3", 500)
            .Stones("bark1 stone2 stone4", 90).Poles("ink", "stone1", 56, 190),
        ["grass"] = seed => Blue(seed + 14)
            .Hills("teal4", 30, 70, 0, 1).Hills("olive4", 15, 40, 0, 2).Trees("bark1 olive1 olive2 olive3", 26, 22).Ground("olive3 olive4 olive4 olive5 olive5")
            .Dashes("olive3-5", 600).Tufts("olive2 olive3 olive6", 260).Stones("olive2 stone3 stone5", 26),
        ["lake"] = seed => Blue(seed + 23)
            .Hills("teal4", 26, 70, 0, 1).Trees("bark1 olive1 olive2 olive3", 22, 20).Ground("olive3 olive4 olive4 olive5 sand5").Dashes("olive3-5", 500)
            .Tufts("olive2 olive3 olive6", 180).Stones("olive2 stone3 stone5", 40).Water(103, "teal2-3 teal4 stone6 sand3"),
        ["heath"] = seed => New(seed + 19)
            .Sky("stone2 stone3 stone3 stone4 stone5").Clouds("stone4 stone5", 0.62).Hills("stone2", 34, 60, 0, 1).Pines("ink olive1 olive2", 44, 17)
            .Ground("stone1 stone2 stone2 stone3 stone3").Pools("stone2 olive3 olive4 stone3", 0.62).Dashes("stone1-3", 500)
            .Tufts("stone1 olive3 olive4", 120).Stones("stone1 stone3 stone5", 90),
        ["river town"] = seed => Blue(seed + 20)
            .Hills("teal4", 34, 70, 0, 1).Trees("bark1 olive1 olive2 olive3", 34, 60).Houses("teal3 skin2 skin1 ink rust5", 38)
            .Ground("stone1 stone2 stone2 stone3 stone3").Slabs("stone1-3", 12, 1.6).Dashes("stone1-3", 400).Tufts("stone1 olive3 olive4", 60),
        ["reef"] = seed => Blue(seed + 22)
            .Hills("blue3", 9, 80, 0, 1).Ground("sand3 sand4 sand5 sand5 sand6").Dashes("sand3-6").Water(118, "teal2-3 teal4 stone6 sand3")
            .Domes("teal2 teal3 teal4 violet2 violet3 violet4 blue2 blue3 blue4", 32, 74).Stones("sand2 sand3 sand7", 40).Corals("rust2 rust4 violet2 violet3 teal2 teal4", 46),
        ["marsh"] = seed => Blue(seed + 17)
            .Hills("teal4", 30, 70, 0, 1).Hills("olive2", 12, 34, 2, 2).Ground("olive2 olive3 olive3 olive4 olive4")
            .Dashes("olive2-4", 600).Pools("olive1 teal2 teal3 olive4", 0.58).Tufts("olive1 olive2 olive5", 240),
        ["mine"] = seed => New(seed + 2)
            .Ground("bark1 bark1 sand1 sand2 sand2").RockWall("ink dusk bark1 sand1 skin1 sand2").Dashes("ink bark1 sand1-2")
            .Beams("ink sand1 sand2 sand3", 120).Stones("ink dusk stone2", 130),
        ["sewer"] = seed => New(seed + 7)
            .PlateWall(18, 9, "ink olive1 olive1 teal2 olive2 stone2", 0.36).Pipe(22, 8, "ink olive1-3 olive4")
            .Pipe(60, 4, "ink bark1 sand1 skin1 skin2").Strip(6, "stone1 stone1").Ground("olive1 olive1 stone1 stone1 olive2")
            .Slabs("olive1 stone1 olive2", 12).Pools("ink acid1 acid2 olive2", 0.6).Stones("ink olive1 stone2", 40, 0.7),
        ["tower"] = seed => New(seed + 8)
            .PlateWall(56, 47, "ink dusk violet1 violet1 violet2 violet3", 0.4).Windows(18, 62, 44, 50, "blue1-2")
            .Pipe(7, 3, "ink stone1-4").Strip(7, "stone3 stone4").Ground("dusk violet1 stone1 stone2 stone2")
            .Slabs("dusk violet1 stone1 stone2", 20, 1.2).Stones("dusk stone1 stone4", 20, 0.7),
        ["volcano"] = seed => New(seed + 6)
            .Ground("ink bark1 sand1 sand1 skin1").RockWall("ink dusk bark1 rust1 sand1 skin1").Dashes("ink bark1 sand1 skin1")
            .Cracks("rust2 rust4 rust6", 0.028).Stones("ink bark1 skin1", 90),
        ["factory"] = seed => New(seed + 4)
            .PlateWall(34, 26, "ink dusk teal1 stone1-3").Rivets(34, 26, "stone3").Windows(40, 34, 18, 96, "rust5-6")
            .Pipe(14, 5, "ink bark1 sand1 skin1 skin2").Pipe(27, 3, "ink teal1-4").Pipe(72, 4, "ink bark1 sand1 skin1 skin2")
            .Strip(8, "rust6 ink").Ground("dusk stone1 stone1 stone2 stone3").Slabs("dusk stone1-3")
            .Stones("dusk stone1 stone4", 24, 0.7),
        ["house"] = seed => New(seed + 6)
            .PlateWall(15, 62, "teal1 teal1 teal2 teal2 teal3", 0.3).Windows(26, 34, 24, 140, "ink dusk")
            .Strip(12, "sand1 sand1").Ground("bark1 sand1 sand2 sand2 sand3").Slabs("bark1 sand1-3", 9, 1.6)
            .Stones("ink bark1 sand3", 16, 0.7),
        ["hospital"] = seed => New(seed + 9)
            .PlateWall(13, 13, "teal2 teal3 teal3 teal4 teal4 teal5", 0.5).Windows(20, 44, 30, 88, "teal1-2")
            .Pipe(8, 3, "ink stone1-4").Strip(9, "stone2 stone3").Ground("stone1 stone2 stone3 stone3 stone4")
            .Slabs("stone1-4", 12, 1.4).Stones("stone1 stone2 stone5", 36, 0.7),
        ["shore"] = seed => Blue(seed + 21)
            .Hills("blue3", 9, 80, 0, 1).Ground("sand2-6").Dashes("sand2-6").Water(106, "teal2-3 teal4 stone6 sand3")
            .Stones("sand2 sand3 sand7", 60).Water(106, "teal2-3 teal4 stone6 sand3"),
        ["ruins"] = seed => New(seed + 12)
            .Sky("blue1 blue2 violet3 skin2 skin3 sand7").Clouds("stone4 stone5", 0.67).Hills("stone3", 30, 46, 4, 1)
            .Towers("stone2", "stone3", 52, 10).Ground("stone1 sand1 sand2 sand3 sand4").Slabs("stone1 sand1-4", 24)
            .Dashes("stone1 sand1-4").Walls("ink stone1 stone3 stone5", 13, 46).Stones("sand1 stone2 stone4", 150),
        ["snow"] = seed => New(seed + 16)
            .Sky("blue2 blue3 blue3 blue4 stone5").Clouds("stone5 stone6").Hills("blue4", 44, 40, 0, 1)
            .Hills("stone4", 22, 26, 0, 2).Towers("stone3", "stone4", 24, 90).Pines("blue1 teal1 stone6", 38, 20).Ground("stone4 stone5 stone5 stone6 stone6")
            .Dashes("stone4 stone5 stone6", 500).Tufts("blue4 stone3 stone4", 40).Stones("blue3 stone3 stone6", 60),
    };

    /// <summary>Maps, and regions of the open world, with a backdrop of their own. A battle anywhere else takes place in the open desert.</summary>
    static readonly (string Kind, string[] Maps)[] Maps =
    [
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
        ("shore", ["白帆港C", "无歌村码头", "无歌村对岸码头", "苇泊", "苇泊周边"]),
        ("grass", ["林间小屋", "麦塘", "麦塘周边"]),
        ("lake", ["索岚镇周边"]),
        ("marsh", ["麦塘沼泽", "章鱼水洼"]),
        ("town", ["砂原", "猎人协会", "村庄", "岩渡C", "岩渡CB1", "Dovrin镇"]),
        ("heath", ["无歌村"]),
        ("river town", ["索岚镇"]),
        ("snow", ["霜野", "霜野周边"]),
    ];

    public static void Draw(Output output)
    {
        // Everywhere else, and in the film after the event.
        foreach (string kind in new[] { "desert", "dusk" }) Add(output, kind, Kinds[kind](0));
        foreach (var (kind, maps) in Maps)
            for (int i = 0; i < maps.Length; i++) Add(output, maps[i], Kinds[kind](31 * (i + 1)));
    }

    static void Add(Output output, string name, Scenery place) => output.Picture($"Backdrop/{name}", place.Picture, pixelsPerUnit: Output.Interface);

    public static Scenery Evening(int horizon, int seed, double towers)
    {
        Ramp ground = "sand1-5";
        return new Scenery(horizon, seed)
            .Sky("blue1 violet1 violet2 violet3 skin2 skin3 rust5 rust6")
            .Sun(230, horizon * 0.74, horizon * 0.1 + 8, "rust5 rust6")
            .Clouds("skin3 violet4", 0.68)
            .Hills("violet3", towers, 46, 4, 1)
            .Towers("violet2", "violet3", towers)
            .Hills("violet1", towers * 0.3, 30, 3, 2)
            .Ground(ground).Dashes(ground).Stones("sand1 sand2 sand6");
    }

    static Scenery New(int seed) => new(Horizon, seed);

    static Scenery Blue(int seed) => New(seed).Sky("blue2 blue3 blue3 blue4 teal5 sand7").Clouds("stone5 stone6", 0.68);

    static Scenery Desert(int seed) => Blue(seed).Hills("blue3", 40, 46, 4, 1).Hills("stone3", 20, 60, 4, 3).Hills("stone2", 7, 30, 3, 2).Ground("sand2-6");
}

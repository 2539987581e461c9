namespace Vantor.ContentTool;

/// <summary>What lies behind a battle, by the kind of place.</summary>
public static class Backdrops
{
    /// <summary>Units stand up to here.</summary>
    const int Horizon = 94;

    static readonly Dictionary<string, Func<Scenery>> Places = new()
    {
        ["desert"] = () => Desert(3).Dashes("sand2-6").Stones("sand2 sand3 sand7"),
        ["dusk"] = () => Evening(Horizon, 3, 34),
        ["night"] = () => New(5).Sky("ink dusk blue1 blue1 violet1 violet2").Stars("stone4").Sun(440, 34, 13, "violet2 stone6").Clouds("dusk violet1", 0.67)
            .Hills("violet1", 26, 46, 4, 1).Towers("dusk", "violet1", 30).Hills("ink", 9, 30, 3, 2)
            .Ground("ink dusk stone1 stone2 stone2").Dashes("ink dusk stone1 stone2").Stones("ink dusk stone3"),
        ["road"] = () => Desert(8).Dashes("sand2-6").Stones("sand2 sand3 sand7", 90).Poles("sand1", "stone1", 42, 150).Road(150, 226),
        ["town"] = () => Blue(11).Towers("stone3", "blue3", 30, 40).Houses("rust2 sand4 sand2 bark1 rust6", 40)
            .Ground("sand2-6").Slabs("sand2-6", 20).Dashes("sand2-6", 500).Stones("sand2 sand3 sand7", 50).Poles("bark1", "stone1", 60, 190),
        ["grass"] = () => Blue(14).Hills("teal4", 30, 70, 0, 1).Hills("olive4", 15, 40, 0, 2)
            .Ground("olive3 olive4 olive4 olive5 olive5").Dashes("olive3-5", 600).Tufts("olive2 olive3 olive6", 260).Stones("olive2 stone3 stone5", 26),
        ["poison"] = () => New(3).Sky("olive1 olive2 teal2 teal3 olive4 olive5 acid3").Clouds("olive4 olive5")
            .Hills("teal3", 26, 46, 4, 1).Towers("olive2", "teal3", 34).Hills("olive1", 9, 30, 3, 2)
            .Ground("olive1 olive2 olive3 olive3 olive4").Dashes("olive1-4").Pools("olive1 acid1 acid2 olive4", 0.62).Stones("olive1 olive2 olive5", 60),
        ["cave"] = () => New(3).Ground("ink dusk violet1 stone1-2").RockWall("ink dusk violet1 stone1-3").Dashes("ink dusk violet1 stone1-2")
            .Stones("ink dusk stone3").Crystals("teal3-5", 9),
        ["volcano"] = () => New(6).Ground("ink bark1 bark1 rust1 sand1").RockWall("ink dusk bark1 rust1 sand1 skin1").Dashes("ink bark1 rust1 sand1")
            .Cracks("rust2 rust4 rust6", 0.028).Stones("ink bark1 skin1", 90),
        ["factory"] = () => New(4).PlateWall(34, 26, "ink dusk teal1 stone1-3").Rivets(34, 26, "stone3").Windows(40, 34, 18, 96, "rust5-6")
            .Pipe(14, 5, "ink bark1 sand1 skin1 skin2").Pipe(27, 3, "ink teal1-4").Pipe(72, 4, "ink bark1 sand1 skin1 skin2").Strip(8, "rust6 ink")
            .Ground("dusk stone1 stone1 stone2 stone3").Slabs("dusk stone1-3").Stones("dusk stone1 stone4", 24, 0.7),
        ["hospital"] = () => New(9).PlateWall(13, 13, "teal2 teal3 teal3 teal4 teal4 teal5", 0.5).Windows(20, 44, 30, 88, "teal1-2").Pipe(8, 3, "ink stone1-4").Strip(9, "stone2 stone3")
            .Ground("stone1 stone2 stone3 stone3 stone4").Slabs("stone1-4", 12, 1.4).Stones("stone1 stone2 stone5", 36, 0.7),
        ["shore"] = () => Blue(21).Hills("blue3", 9, 80, 0, 1).Ground("sand2-6").Dashes("sand2-6").Water(146, "teal2-3 teal4 stone6 sand3").Stones("sand2 sand3 sand7", 60)
            .Water(146, "teal2-3 teal4 stone6 sand3"),
        ["ruins"] = () => New(12).Sky("blue1 blue2 violet3 skin2 skin3 sand7").Clouds("stone4 stone5", 0.67).Hills("stone3", 30, 46, 4, 1).Towers("stone2", "stone3", 52, 10)
            .Ground("stone1 sand1 sand2 sand3 sand4").Slabs("stone1 sand1-4", 24).Dashes("stone1 sand1-4").Walls("ink stone1 stone3 stone5", 13, 46).Stones("sand1 stone2 stone4", 150),
        ["snow"] = () => New(16).Sky("blue2 blue3 blue3 blue4 stone5").Clouds("stone5 stone6").Hills("blue4", 44, 40, 0, 1).Hills("stone4", 22, 26, 0, 2).Towers("stone3", "stone4", 24, 90)
            .Ground("blue4 stone4 stone5 stone5 stone6").Dashes("stone4 stone5 stone6", 500).Tufts("blue4 stone3 stone4", 40).Stones("blue3 stone3 stone6", 60),
    };

    public static void Draw(Output output)
    {
        foreach (var (name, place) in Places) output.Picture($"Backdrop/{name}", place().Picture, pixelsPerUnit: Output.Interface);
    }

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

    static Scenery Blue(int seed) => New(seed).Sky("blue2 blue3 blue3 blue4 teal5 sand7").Clouds("stone5 stone6");

    static Scenery Desert(int seed) => Blue(seed).Hills("blue3", 40, 46, 4, 1).Hills("stone3", 20, 60, 4, 3).Hills("stone2", 7, 30, 3, 2).Ground("sand2-6");
}

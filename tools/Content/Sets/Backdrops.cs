namespace Vantor.ContentTool;

/// <summary>What lies behind a battle, by the kind of place.</summary>
public static class Backdrops
{
    /// <summary>Units stand up to here.</summary>
    const int Horizon = 94;

    public static void Draw(Output output)
    {
        output.Picture("Backdrop/dusk", Evening(Horizon, 3, 34).Picture, pixelsPerUnit: Output.Interface);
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
}

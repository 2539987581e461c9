namespace Vantor.Bench;

/// <summary>Blocks of ground as maps hold them. They are painted beside the game, but a fast tank must not overtake them.</summary>
public static class MapGround
{
    public static void Measure()
    {
        Say("land of five terrains", "sand", "water", "road", "grass", "cliff");
        Say("cracked clay only", "clay");
        Say("volcano cave", "cave", "rock", "lava", "acid");
        Say("room", "boards", "backwall", "wall");
    }

    static void Say(string what, params string[] terrains)
    {
        string[] cells = new string[GroundPainter.Known * GroundPainter.Known];
        for (int i = 0; i < cells.Length; i++) cells[i] = terrains[i % GroundPainter.Known / 4 % terrains.Length];
        byte[] pixels = new byte[GroundPainter.Side * GroundPainter.Side * 4];
        Clock.Say(what, Clock.Median(() => GroundPainter.Paint(cells, 0, 0, pixels), callsInARound: 3) / 1000, "ms", "14");
    }
}

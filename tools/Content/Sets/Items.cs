namespace Vantor.ContentTool;

/// <summary>Icons of everything that can be owned, and the weapons as they lie in somebody's hands.</summary>
public static class Items
{
    const int IconSize = 24;

    public static void Draw(Output output)
    {
        Sheet icons = output.Sheet("Item", Output.Interface);
        foreach (string id in HandWeapons.All.Keys) icons.Add(id, OfWeapon(id));
        foreach (var (id, draw) in GearIcons.All.Concat(Supplies.All).Concat(TankItems.All).Concat(EventThings.All)) icons.Add(id, Icon(draw));

        Sheet held = output.Sheet("BattleWeapon", Output.Battle);
        foreach (var (id, parts) in HandWeapons.All)
        {
            Piece piece = Piece.Draw(canvas => Put(canvas, parts, 0));
            held.Add(id, piece.Picture, (piece.X, piece.Y));
        }
    }

    public static Picture OfWeapon(string id) => Icon(canvas => Put(canvas, HandWeapons.All[id], IsForDogs(id) ? 0 : 34));

    /// <summary>What lies on a dog's back keeps lying there.</summary>
    static bool IsForDogs(string id) => id.StartsWith("ea_01", StringComparison.Ordinal) || id.EndsWith("_dog", StringComparison.Ordinal);

    static void Put(Canvas canvas, (Shape Shape, Ramp Ramp, double Add)[] parts, double turn)
    {
        foreach (var (shape, ramp, add) in parts) canvas.Put(shape.At(0, 0, turn), ramp, add);
    }

    /// <summary>In the middle of its place. What is too large is drawn smaller.</summary>
    public static Picture Icon(Action<Canvas> draw, int size = IconSize)
    {
        for (double scale = 1.1; ; scale -= 0.05)
        {
            var canvas = new Canvas(72, 72, scale) { Origin = (24, 24) };
            draw(canvas);
            Picture picture = Piece.Trimmed(canvas.Finish(), 0, 0).Picture;
            if (picture.Width <= size && picture.Height <= size)
                return new Picture(size, size).Draw(picture, (size - picture.Width) / 2, (size - picture.Height) / 2);
        }
    }
}

namespace VantorNet.WorldBoss;

/// <summary>
/// The large picture of a whole tank, cut into its hull and its weapons when somebody first needs it. All places are pixels of the
/// picture, from its upper left corner.
/// </summary>
public sealed class LayeredArt
{
    /// <summary>A part of the picture that holds nothing but one weapon.</summary>
    /// <param name="Hinge">The point it turns about; none is its middle.</param>
    /// <param name="IsLid">Lies on the hull. The other weapons come out from behind it.</param>
    public sealed record Weapon(string Name, int X, int Y, int Width, int Height, (int X, int Y)? Hinge = null, bool IsLid = false);

    /// <param name="Folder">Below "VehicleSkins".</param>
    /// <param name="Grain">Pixels of the picture for one pixel of the battle's art.</param>
    /// <param name="Frame">The whole tank.</param>
    public sealed record Plan(string Folder, int Grain, (int X, int Y, int Width, int Height) Frame, params Weapon[] Weapons);

    static readonly Dictionary<Plan, LayeredArt> _known = [];

    readonly Plan _plan;
    readonly Picture _picture;

    public Sprite Whole { get; }
    /// <summary>With holes where the weapons are. One sprite, since each is drawn from a whole pixel on: the sky would shine through slices.</summary>
    public Sprite Hull => _hull ??= HullAlone();
    Sprite? _hull;
    public Sprite[] Weapons { get; }

    /// <summary>None without a picture that is large enough.</summary>
    public static LayeredArt? Get(Plan plan)
    {
        if (_known.TryGetValue(plan, out var art)) return art;
        var frame = plan.Frame;
        if (Picture.Get($"VehicleSkins/{plan.Folder}/Tank") is not { } picture || picture.Width < frame.X + frame.Width || picture.Height < frame.Y + frame.Height) return null;
        return _known[plan] = new(plan, picture);
    }

    LayeredArt(Plan plan, Picture picture)
    {
        (_plan, _picture) = (plan, picture);
        Whole = Cut("Whole", plan.Frame);
        Weapons = [.. plan.Weapons.Select(CutOut)];
    }

    /// <summary>In units, from the ground below the tank's middle.</summary>
    public Vector3 At(float x, float y)
    {
        var frame = _plan.Frame;
        return new((x - frame.X - frame.Width / 2f) / PixelsPerUnit, (frame.Y + frame.Height - y) / PixelsPerUnit, 0);
    }
    public Vector3 At((int X, int Y) place) => At(place.X, place.Y);
    public float PixelsPerUnit => _plan.Grain * BattleManager.PixelsPerUnit;

    /// <param name="pivot">None is the middle.</param>
    public Sprite Cut(string name, (int X, int Y, int Width, int Height) area, (int X, int Y)? pivot = null) =>
        new(name, _picture, area, pivot is not var (x, y) ? new(0.5f) : new((x - area.X) / (float)area.Width, 1 - (y - area.Y) / (float)area.Height), PixelsPerUnit);

    /// <summary>What lies behind the hull is a grain larger on each side, so that no gap opens between them.</summary>
    Sprite CutOut(Weapon weapon)
    {
        int rim = weapon.IsLid ? 0 : _plan.Grain;
        int left = Math.Max(0, weapon.X - rim), top = Math.Max(0, weapon.Y - rim);
        return Cut(weapon.Name, (left, top, Math.Min(_picture.Width, weapon.X + weapon.Width + rim) - left, Math.Min(_picture.Height, weapon.Y + weapon.Height + rim) - top), HingeOf(weapon));
    }

    public static (int X, int Y) HingeOf(Weapon weapon) => weapon.Hinge ?? (weapon.X + weapon.Width / 2, weapon.Y + weapon.Height / 2);

    Sprite HullAlone()
    {
        var frame = _plan.Frame;
        byte[] from = _picture.Pixels!, pixels = new byte[frame.Width * frame.Height * 4];
        for (int y = 0; y < frame.Height; y++)
            Array.Copy(from, ((frame.Y + y) * _picture.Width + frame.X) * 4, pixels, y * frame.Width * 4, frame.Width * 4);
        foreach (var weapon in _plan.Weapons)
            for (int y = 0; y < weapon.Height; y++)
                Array.Clear(pixels, ((weapon.Y - frame.Y + y) * frame.Width + weapon.X - frame.X) * 4, weapon.Width * 4);
        return new("Hull", new Picture(frame.Width, frame.Height, pixels) { Name = _picture.Name + "/Hull" }, (0, 0, frame.Width, frame.Height), new(0.5f, 0), PixelsPerUnit);
    }
}

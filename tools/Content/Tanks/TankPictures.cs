using System.Globalization;
using System.Text;

namespace Vantor.ContentTool;

/// <summary>The pictures of one chassis in battle, and where its parts hang.</summary>
public sealed class TankPictures
{
    /// <summary>Weapons are shared by all chassis, so they have one size.</summary>
    const double WeaponSize = 0.65;

    readonly string _id;
    readonly Chassis _chassis;
    readonly double _scale;
    readonly bool _mirrored;

    /// <param name="scale">Smaller for the panels.</param>
    /// <param name="mirrored">Enemies look to the right.</param>
    public TankPictures(string id, Chassis chassis, double scale = 1, bool mirrored = false)
    {
        (_id, _chassis, _scale, _mirrored) = (id, chassis, scale, mirrored);
        Hulls = [.. from frame in new[] { 0, 1 } select Piece.Draw(canvas =>
        {
            chassis.Hull.Draw(canvas, chassis.Paint, frame);
            chassis.HullMarks?.Invoke(canvas);
        }, chassis.Size * scale, mirrored)];
        Turret = Piece.Draw(canvas =>
        {
            chassis.Turret.Draw(canvas, chassis.TurretPaint ?? chassis.Paint);
            chassis.TurretMarks?.Invoke(canvas);
        }, chassis.Size * scale, mirrored);
    }

    public Piece[] Hulls { get; }

    public Piece Turret { get; }

    public static void DrawWeapons(Sheet sheet)
    {
        foreach (var (name, weapon) in TankWeapons.All)
        {
            Piece piece = Piece.Draw(weapon.Draw, WeaponSize);
            sheet.Add(name, piece.Picture, (piece.X, piece.Y));
        }
    }

    /// <summary>The whole tank, armed as it is found.</summary>
    public Piece Assembled()
    {
        const int room = 110;
        var all = new Picture(2 * room, 2 * room);
        (Piece, (int, int), int Order)[] parts =
        [
            (Hulls[0], (0, 0), 0), (Turret, Pixels(_chassis.Hull.Ring), TurretOrder),
            .. from hole in _chassis.Holes.Take(_chassis.Armed) select (Piece.Draw(TankWeapons.All[hole.Weapons[0]].Draw, WeaponSize * _scale, _mirrored), Mount(hole), Order(hole, hole.Weapons[0])),
        ];
        foreach (var (piece, (x, y), _) in parts.OrderBy(part => part.Order)) all.Draw(piece.Picture, room + (_mirrored ? -x : x) - piece.X, room + y - piece.Y);
        return Piece.Trimmed(all, room, room);
    }

    const int TurretOrder = 3;

    /// <summary>What looks over the roof stands behind the turret, guns come out of it, and the rest stands on it.</summary>
    static int Order(Hole hole, string weapon) =>
        hole.Spot is "gun" or "gun2" ? 2 : TankWeapons.All[weapon].Kind == WeaponKind.Special ? 1 : 4;

    /// <summary>In pixels from the hull's own point.</summary>
    (int X, int Y) Mount(Hole hole)
    {
        var (ringX, ringY) = _chassis.Hull.Ring;
        var (x, y) = hole.Spot switch
        {
            "gun" => _chassis.Turret.Gun,
            "gun2" => (_chassis.Turret.Gun.X + 4, _chassis.Turret.Gun.Y + 6),
            "top" => _chassis.Turret.Top,
            "back" => _chassis.Turret.Back,
            "deck" => (_chassis.Hull.Deck.X - ringX, _chassis.Hull.Deck.Y - ringY),
            _ => throw new ArgumentException($"{_id} has no spot '{hole.Spot}'."),
        };
        return Pixels((ringX + x, ringY + y));
    }

    (int X, int Y) Pixels((double X, double Y) place) =>
        ((int)Math.Round(place.X * _chassis.Size * _scale), (int)Math.Round(place.Y * _chassis.Size * _scale));

    /// <summary>Of the first weapon, in pixels from the hull's own point.</summary>
    public (int X, int Y) Muzzle()
    {
        var (x, y) = Mount(_chassis.Holes[0]);
        var (tipX, tipY) = TankWeapons.All[_chassis.Holes[0].Weapons[0]].Muzzle;
        int left = x + (int)Math.Round(tipX * WeaponSize);
        return (_mirrored ? -left : left, y + (int)Math.Round(tipY * WeaponSize));
    }

    /// <summary>Where the parts hang, for those who build the tank's model: world units, x to the right, y up.</summary>
    public string Mounts()
    {
        var text = new StringBuilder($"  \"{_id}\": {{\n    \"turret\": {{ \"at\": {Units(Pixels(_chassis.Hull.Ring))}, \"order\": {TurretOrder} }},\n");
        for (int i = 0; i < _chassis.Holes.Length; i++)
        {
            Hole hole = _chassis.Holes[i];
            var parts = from weapon in hole.Weapons
                        let muzzle = TankWeapons.All[weapon].Muzzle
                        select $"\"{TankWeapons.All[weapon].Kind}\": {{ \"sprite\": \"{weapon}\", \"at\": {Units(Mount(hole))}, \"order\": {Order(hole, weapon)}"
                            + $", \"muzzle\": {Units(((int)Math.Round(muzzle.X * WeaponSize), (int)Math.Round(muzzle.Y * WeaponSize)))} }}";
            text.Append($"    \"hole{i + 1}\": {{ {string.Join(",\n               ", parts)} }},\n");
        }
        var (x, y) = Pixels(_chassis.Hull.Deck);
        return text.Append($"    \"smoke\": [{Units((x, y))}, {Units((x - 14, y - 4))}, {Units((x - 30, y + 6))}]\n  }}").ToString();
    }

    public static string Units((int X, int Y) pixels) => string.Create(CultureInfo.InvariantCulture,
        $"[{Math.Round(pixels.X / Output.Battle, 4)}, {Math.Round(0 - pixels.Y / Output.Battle, 4)}]");
}

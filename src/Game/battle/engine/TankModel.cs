/*
 * Builds the entity tree of a tank from the name of its chassis: a hull picture and, when
 * BattlePoints knows the chassis, a turret, numbered holes with a child for each weapon kind, and
 * smoke points. Three visual classes then work on the finished tree before it is added to the
 * unit. TransformUtil finds holes, weapons and smoke by the names given here, so both must change
 * together.
 */
namespace Vantor;

/// <summary>A tank as it stands in battle: the hull, its turret, and what each hole can hold. <see cref="TransformUtil.SetTankInstance(Entity, TankStat)"/> shows the parts that it has.</summary>
public static class TankModel
{
    /// <summary>
    /// BattleCombatText looks the model up by this name to measure it and to place the skin's
    /// stars.
    /// </summary>
    public const string Name = "TankInstance";
    const string Folder = "Image/TankBattle/";

    /// <summary>Stands on the unit, and is hidden yet.</summary>
    public static Entity Create(Entity unit, string chassis)
    {
        var model = new Entity(Name) { On = false, Layer = unit.Layer };
        int order = unit.Get<SpriteRenderer>()?.Order ?? 0;
        Draw(model, $"{chassis}/{chassis}_0", order);
        if (BattlePoints.OfTank(chassis) is { } points) Mount(model, chassis, points, order);
        DesertApprovedVisual.ApplyModel(model, chassis);
        ApprovedVehicleVisual.ApplyModel(model, chassis);
        DesertShipVisual.ApplyModel(model, chassis);
        return unit.Add(model);
    }

    static void Mount(Entity model, string chassis, BattlePoints.Tank points, int order)
    {
        if (points.Turret is { } turret) Draw(Part(model, "turret", turret.At), $"{chassis}/{chassis}_turret", order + turret.Order);
        for (int i = 0; i < points.Holes.Length; i++)
        {
            // An empty hole gets no entity but still uses up its number, so the others keep the
            // index that ShowHoles counts by.
            if (points.Holes[i].Count == 0) continue;
            var hole = Part(model, "hole" + (i + 1), default);
            foreach (var (kind, mount) in points.Holes[i])
            {
                var weapon = Part(hole, kind, mount.At);
                Draw(weapon, "weapons/" + mount.Sprite, order + mount.Order);
                Part(weapon, "muzzle", mount.Muzzle);
            }
        }
        for (int i = 0; i < points.Smoke.Length; i++)
        {
            // Without the animation an empty entity takes its place, so the numbered name exists
            // either way.
            var smoke = PrefabUtil.GetAnimObj("Anim_maoyan")?.Copy(model, hidden: true) ?? Part(model, "", default);
            smoke.Hide();
            (smoke.Name, smoke.LocalPosition) = ("Anim_maoyan" + (i + 1), points.Smoke[i]);
        }
    }

    /// <summary>
    /// The layer comes from the parent, which must therefore have its own before parts are added.
    /// </summary>
    static Entity Part(Entity parent, string name, Vector3 at) => parent.Add(new Entity(name) { LocalPosition = at, Layer = parent.Layer });
    static void Draw(Entity part, string picture, int order)
    {
        var look = part.Add<SpriteRenderer>();
        (look.Sprite, look.Order) = (Sprite.Get(Folder + picture), order);
    }
}

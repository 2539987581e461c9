/*
 * Shows fixed copies of a main, second and special weapon in place of whatever the model's holes
 * display. Apply adds or destroys the component according to the unit's skin, and LateTick asks it
 * again, so a changed skin takes the copies off. Initialize fills the originals and parts that the
 * other methods rely on.
 */
namespace Vantor;

/// <summary>A no6 in its skin whose large picture is missing: it shows one weapon of each kind, whatever its holes hold.</summary>
public sealed class WorldBossVehicleSkinLayout : Component, I_ArmedModel
{
    static readonly string[] Kinds = ["Main", "Second", "Special"];

    readonly List<(SpriteRenderer Look, bool On)> originals = [];
    /// <summary>With the places where they belong. None for a weapon that the model lacks.</summary>
    readonly (Entity Part, Vector3 Home)?[] parts = new (Entity, Vector3)?[3];

    /// <summary>Puts the weapons on or takes them off, as the unit's skin wants it now.</summary>
    public static void Apply(Battler actor)
    {
        if (actor.Entity.Find(TankModel.Name) is not { } model) return;
        var layout = model.Get<WorldBossVehicleSkinLayout>();
        bool isWorn = model.Get<LayeredVisual>() == null && WorldBossVehicleSkins.For(actor)?.family == "no6";
        if (isWorn && layout == null) model.Add<WorldBossVehicleSkinLayout>().Initialize();
        if (!isWorn) layout?.Destroy();
    }

    void Initialize()
    {
        // Five holes are hidden though at most three give a copy; the states noted here are what
        // SwitchedOff puts back.
        for (int i = 1; i <= 5; i++)
            foreach (var look in Entity.Find("hole" + i)?.GetAll<SpriteRenderer>() ?? []) originals.Add((look, look.On));
        for (int i = 0; i < Kinds.Length; i++)
        {
            if (Entity.Find($"hole{i + 1}/{Kinds[i]}") is not { } source) continue;
            var part = source.Copy(Entity, hidden: true);
            (part.Name, part.Position) = ("SkinFixed" + Kinds[i], source.Position);
            // The source's renderers may be off at this moment, and the copy must show regardless.
            foreach (var look in part.GetAll<SpriteRenderer>()) look.On = true;
            part.Show();
            parts[i] = (part, part.LocalPosition);
        }
        HideOriginals();
    }

    void HideOriginals() { foreach (var (look, _) in originals) look.On = false; }

    protected override void LateTick()
    {
        HideOriginals();
        if (Entity.GetAbove<Battler>() is { } unit) Apply(unit);
    }

    protected override void SwitchedOff()
    {
        foreach (var (look, wasOn) in originals) if (look.Exists()) look.On = wasOn;
    }
    protected override void Destroyed() { foreach (var part in parts) part?.Part.Destroy(); }

    /// <summary>
    /// One point at most: the child "muzzle", else the weapon's own place; empty when the model
    /// lacks that weapon.
    /// </summary>
    public Vector3[] Muzzles(int category) => parts[category] is var (part, _) ? [(part.Find("muzzle") ?? part).Position] : [];

    public void EvaluateRecoil(int category, float time, float launch, float gap)
    {
        if (parts[category] is not var (part, home)) return;
        int side = part.Get<SpriteRenderer>() is { FlipX: true } ? -1 : 1;
        // Set from home rather than added, so repeated calls do not drift. With launch at 1 s, an
        // unflipped weapon is 0.15 to the right at 1.045 s and home again by 1.26 s.
        part.LocalPosition = home + new Vector3(side * 0.15f * LayeredVisual.Kick(time, launch, 0.26f), 0, 0);
    }

    public void ResetRecoil() { foreach (var part in parts) if (part is var (entity, home)) entity.LocalPosition = home; }
}

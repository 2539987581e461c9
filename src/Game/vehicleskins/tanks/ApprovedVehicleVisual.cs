namespace VantorNet.WorldBoss;

/// <summary>赤色黎明 and no6 in one large picture each. The red one hides a launcher in its stern.</summary>
public sealed partial class ApprovedVehicleVisual : LayeredVisual, I_ArmedModel
{
    const string Crimson = "tank_xslm";

    /// <param name="Ports">Where the shots of each kind of weapon leave.</param>
    /// <param name="Recess">The colour of what lies behind the lid.</param>
    sealed record Vehicle(LayeredArt.Plan Plan, (int X, int Y)[] Ports, Color Recess);

    // Main gun, second weapon, special weapon.
    static readonly Dictionary<string, Vehicle> vehicles = new()
    {
        [Crimson] = new(new("ApprovedCrimson", 11, (239, 132, 1315, 604),
            new("Main cannon", 239, 265, 460, 92), new("Secondary gun", 274, 399, 181, 55), new("SE port", 1348, 317, 112, 40, Hinge: (1450, 343), IsLid: true)),
            [(246, 311), (281, 426), (1407, 323)], new(0.42f, 0.22f, 0.25f)),
        ["no6"] = new(new("ApprovedHu", 12, (265, 88, 1240, 684),
            new("Main cannon", 467, 222, 296, 115), new("Secondary gun", 265, 427, 166, 48), new("SE port", 915, 477, 158, 40)),
            [(474, 274), (274, 450), (985, 487)], new(0.30f, 0.36f, 0.45f)),
    };

    readonly Entity[] _muzzles = new Entity[3];

    /// <summary>None for tanks without a large picture.</summary>
    public static Sprite? Picture(string chassis) => vehicles.TryGetValue(chassis, out var vehicle) ? LayeredArt.Get(vehicle.Plan)?.Whole : null;

    /// <summary>Leaves other tanks as they are.</summary>
    public static void ApplyModel(Entity model, string chassis)
    {
        if (vehicles.TryGetValue(chassis, out var vehicle) && LayeredArt.Get(vehicle.Plan) is { } art) model.Add<ApprovedVehicleVisual>().Initialize(vehicle, art);
    }

    void Initialize(Vehicle vehicle, LayeredArt art)
    {
        var plan = vehicle.Plan;
        Build(art, plan.Folder, plan.Weapons);
        for (int i = 0; i < _muzzles.Length; i++) _muzzles[i] = Port("Muzzle", Weapons[i], vehicle.Ports[i], plan.Weapons[i]);
        Layer("SE port recess", art.Weapons[2], art.At(LayeredArt.HingeOf(plan.Weapons[2])), 0).Tint = vehicle.Recess;
        if (plan.Folder == "ApprovedCrimson") BuildRearBay();
        Pose();
    }

    private protected override void Pose()
    {
        ResetLayers();
        if (HasBay) SetBayPose(bayOpening);
    }

    /// <summary>Of an open bay, that of the launcher in it.</summary>
    public Entity? Muzzle(int category)
    {
        SyncFacing();
        return category == 2 && HasBay && bayOpening > 0 ? _tubeMuzzle : _muzzles.ElementAtOrDefault(category);
    }

    public Vector3[] Muzzles(int category) => Muzzle(category) is { } muzzle ? [muzzle.Position] : [];

    public void ResetRecoil() => Pose();

    public void EvaluateRecoil(int category, float time, float launch, float gap)
    {
        Pose();
        if (category < 2) Push(Weapons[category].Entity, (category == 0 ? 50 : 14) * Kick(time, launch, 0.26f));
    }
}

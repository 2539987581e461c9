namespace VantorNet.WorldBoss;

/// <summary>沙漠之舟 in one large picture: a ship with a gun on every deck. Ship and guns recoil while an attack in its skin is shown.</summary>
public sealed class DesertApprovedVisual : LayeredVisual, I_ArmedModel
{
    const string Desert = "tank_smzz";
    const int LauncherPiece = 3;

    static readonly LayeredArt.Plan Ship = new("ApprovedDesert", 16, (0, 0, 2048, 1024),
        new("ApprovedRecoilBarrel0", 340, 146, 450, 108), new("ApprovedRecoilBarrel1", 330, 292, 535, 111),
        new("ApprovedRecoilBarrel2", 36, 453, 580, 140), new("ApprovedRecoilBarrel3", 1530, 250, 235, 175, Hinge: (1765, 425)));
    /// <summary>Each rides on a weapon. The main gun has the first, the second weapon two, the launcher two.</summary>
    static readonly (int Piece, int X, int Y)[] Ports = [(2, 55, 528), (0, 379, 205), (1, 371, 340), (LauncherPiece, 1614, 320), (LauncherPiece, 1625, 376)];
    /// <summary>A plain piece of the hull, laid under the launcher and upright beside it.</summary>
    static readonly (int X, int Y, int Width, int Height) Plate = (1790, 540, 90, 70);

    Entity[] _ports = [];

    /// <summary>None when the picture is missing.</summary>
    public static Sprite? Picture => LayeredArt.Get(Ship)?.Whole;

    /// <summary>Leaves other tanks as they are.</summary>
    public static void ApplyModel(Entity model, string chassis)
    {
        if (chassis == Desert && LayeredArt.Get(Ship) is { } art) model.Add<DesertApprovedVisual>().Initialize(art);
    }

    void Initialize(LayeredArt art)
    {
        Build(art, "ApprovedDesertBody", Ship.Weapons);
        _ports = [.. Ports.Select((muzzle, i) => Port("ApprovedMuzzle" + i, Weapons[muzzle.Piece], (muzzle.X, muzzle.Y), Ship.Weapons[muzzle.Piece]))];
        var plate = art.Cut("Plate", Plate);
        Layer("ApprovedLauncherBacking", plate, art.At(1647.5f, 395), 0).Entity.Scale = new(235f / Plate.Width, 60f / Plate.Height, 1);
        Layer("ApprovedLauncherRail", plate, art.At(1557.5f, 355), 0).Entity.Scale = new(55f / Plate.Width, 140f / Plate.Height, 1);
        Pose();
    }

    private protected override void Pose() => ResetRecoil();

    /// <summary>The muzzles of a kind of weapon: 0 main gun, 1 second weapon, else the launcher.</summary>
    public List<Entity> Parts(int category)
    {
        SyncFacing();
        return category switch { 0 => [_ports[0]], 1 => [_ports[1], _ports[2]], _ => [_ports[3], _ports[4]] };
    }

    public Vector3[] Muzzles(int category) => [.. Parts(category).Select(port => port.Position)];

    public void ResetRecoil()
    {
        Root.LocalPosition = default;
        ResetLayers();
    }

    public void EvaluateRecoil(int category, float time, float launch, float gap)
    {
        ResetRecoil();
        switch (category)
        {
            case 0:
                float kick = Kick(time, launch, 0.6f);
                Push(Root, 8 * kick);
                Push(Weapons[2].Entity, 120 * kick);
                break;
            case 1:
                float first = Kick(time, launch, 0.12f), second = Kick(time, launch + gap, 0.12f), third = Kick(time, launch + 2 * gap, 0.12f);
                Push(Root, 3 * Math.Max(first, Math.Max(second, third)));
                Push(Weapons[0].Entity, 85 * Math.Max(first, third));
                Push(Weapons[1].Entity, 85 * second);
                break;
            default:
                float shot = Math.Max(Kick(time, launch, 0.28f), Kick(time, launch + gap, 0.28f));
                Push(Root, 3 * shot);
                Push(Weapons[LauncherPiece].Entity, 35 * shot);
                // It rises before the first shot and sinks after the second.
                float raised = Ease((time - 0.08f) / (launch - 0.13f)) * (1 - Ease((time - launch - gap - 0.16f) / 0.4f));
                Weapons[LauncherPiece].Entity.AngleZ = -5 * Side * raised;
                break;
        }
    }
}

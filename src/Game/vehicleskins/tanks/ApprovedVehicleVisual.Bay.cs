/*
 * Moves the stern launcher of the crimson tank and works out the flight of its shots. SetBayPose
 * turns one number, bayOpening, into the pose of lid, tube and guide; OpenCrimsonBay raises it
 * frame by frame, and LateTick lowers it once closeAfter has passed. Clearance and launch
 * direction are read from the tube as it stands, so they belong after the opening and before the
 * closing. RearLaunchPath keeps no state and works from those values alone.
 */
namespace VantorNet.WorldBoss;

/// <summary>
/// The bay in the stern of 赤色黎明: its lid swings open, a launcher rises, and the shot climbs before it turns to its target.
/// </summary>
public sealed partial class ApprovedVehicleVisual
{
    const float OpeningSeconds = 0.28f, ClosingSeconds = 0.32f, SecondsAfterLaunch = 0.16f;
    /// <summary>Closes by itself when no shot follows.</summary>
    const float LongestOpen = 1.65f;
    /// <summary>
    /// Turns are in degrees at full opening. The tube starts to rise only when the lid has done
    /// LidAhead of its way, so that it does not pass through a shut lid.
    /// </summary>
    const float LidTurn = -78, TubeTurn = -60, LidAhead = 0.26f;
    /// <summary>In pixels of the picture.</summary>
    const float TubeRise = 205, GuideAbove = 24, GuideWidth = 1.6f;
    const float OverRoof = 0.42f, LowestClimb = 0.65f;
    const float ClimbShare = 0.24f;

    static readonly (int X, int Y) TubeFoot = (1415, 350), GuideFoot = (1415, 352);
    static readonly (int X, int Y, int Width, int Height) GuideStrip = (1294, 411, 28, 65);

    SpriteRenderer? rearTube, rearLiftGuide;
    Entity? _tubeMuzzle;
    /// <summary>0 closed to 1 open.</summary>
    float bayOpening;
    double closeAfter;
    float closingFrom;

    /// <summary>
    /// False for no6, and for the crimson tank when its launcher picture is missing; SetBayPose may
    /// run only when this is true.
    /// </summary>
    bool HasBay => rearTube != null;

    void BuildRearBay()
    {
        if (Sprite.Get("VehicleSkins/ApprovedCrimson/Launcher")?.Picture is not { } picture) return;
        rearTube = Layer("Crimson SE launcher", new("Launcher", picture, (0, 0, picture.Width, picture.Height), new(0.5f), Art.PixelsPerUnit), default, 4);
        rearLiftGuide = Layer("Crimson SE lift guide", Art.Cut("Guide", GuideStrip), default, 3);
        _tubeMuzzle = rearTube.Entity.Add(new Entity("Muzzle"));
    }

    /// <summary>
    /// Pose also calls this with the stored bayOpening, so resetting the layers for recoil does not
    /// shut an open bay.
    /// </summary>
    void SetBayPose(float opening)
    {
        bayOpening = opening;
        Weapons[2].Entity.AngleZ = LidTurn * Side * opening;
        float risen = Ease((opening - LidAhead) / (1 - LidAhead));
        var (tube, guide) = (rearTube!, rearLiftGuide!);
        tube.On = guide.On = risen > 0.01f;

        // Y runs downward in the picture, so rising subtracts: fully risen, the tube is at 350 -
        // 205 = 145 and the guide's top at 121.
        float lifted = TubeFoot.Y - TubeRise * risen, top = lifted - GuideAbove;
        tube.Entity.LocalPosition = Face(Art.At(TubeFoot.X, lifted));
        tube.Entity.AngleZ = TubeTurn * Side * risen;
        tube.Entity.Scale = new(0.86f + 0.14f * risen);
        _tubeMuzzle!.LocalPosition = Face(new(-tube.Sprite!.Size.X / 2, 0, 0));

        guide.Entity.LocalPosition = Face(Art.At(GuideFoot.X, (GuideFoot.Y + top) / 2));
        // The strip is stretched from its foot to the top: fully risen, 352 - 121 = 231 pixels
        // over a strip of 65 give a scale of about 3.55.
        guide.Entity.Scale = new(GuideWidth, (GuideFoot.Y - top) / GuideStrip.Height, 1);
    }

    /// <summary>The bay that the command fires from; none for other tanks and weapons.</summary>
    public static ApprovedVehicleVisual? CrimsonBayFor(BattleCommand command) => OfLauncher(command) is { HasBay: true } visual ? visual : null;

    static ApprovedVehicleVisual? OfLauncher(BattleCommand command) =>
        command.user.Exists() && command.user.tankStat?.dipanId == Crimson && WorldBossVehicleSkins.Category(command) == 2 ? command.user.Entity.Find(TankModel.Name)?.Get<ApprovedVehicleVisual>() : null;

    /// <summary>Goes on from where the bay stands.</summary>
    public IEnumerable<Wait> OpenCrimsonBay()
    {
        (closingFrom, closeAfter) = (1, GameTime.Now + LongestOpen);
        // A bay that is still closing rises from its present pose instead of jumping shut first.
        // The deadline set above lies beyond OpeningSeconds, which keeps LateTick from closing it
        // meanwhile.
        float from = bayOpening;
        for (float time = 0; time < OpeningSeconds; time += GameTime.Delta)
        {
            SetBayPose(from + (1 - from) * Ease(time / OpeningSeconds));
            yield return Wait.Frame;
        }
        SetBayPose(1);
    }

    /// <summary>
    /// Starts from the present opening, so a bay that is only half open closes from there without a
    /// jump.
    /// </summary>
    public void CloseCrimsonBayAfterLaunch() => (closingFrom, closeAfter) = (bayOpening, GameTime.Now + SecondsAfterLaunch);

    protected override void LateTick()
    {
        base.LateTick();
        // At an opening of 0 this stops until the bay is opened again.
        if (HasBay && bayOpening > 0 && GameTime.Now >= closeAfter) SetBayPose(closingFrom * (1 - Ease((float)(GameTime.Now - closeAfter) / ClosingSeconds)));
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        if (HasBay) SetBayPose(0);
    }

    // ---- The way of its shots ----
    /// <param name="clearance">From the muzzle to just above the roof.</param>
    public static bool TryCrimsonRearLaunch(BattleCommand command, out float clearance)
    {
        clearance = 0;
        if (OfLauncher(command) is not { } visual || visual.Muzzle(2) is not { } muzzle) return false;
        // The height from muzzle to roof plus a margin, but at least LowestClimb: 0.3 below the
        // roof gives 0.72, while 0.1 below gives 0.52 and is raised to 0.65.
        clearance = Math.Max(LowestClimb, visual.Root.Position.Y + visual.Art.Whole.Size.Y + OverRoof - muzzle.Position.Y);
        return true;
    }

    public Vector3 CrimsonLaunchDirection => rearTube is { } tube ? tube.Entity.DirectionToWorld(new(-Side, 0, 0)) : Vector3.UnitY;

    /// <summary>Up along the launcher, then in a bow over the battle down to the target.</summary>
    /// <param name="progress">0 to 1.</param>
    public static (Vector3 position, Vector3 tangent) RearLaunchPath(Vector3 muzzle, Vector3 hit, float clearance, float progress, Vector3 launchDirection)
    {
        var up = launchDirection.LengthSquared() < 1e-10f ? Vector3.UnitY : launchDirection;
        // A slanted climb must be longer to gain the same height: with up.Y at 0.5 it is twice the
        // clearance. The floor of 0.25 limits it to four times.
        float length = clearance / Math.Max(up.Y, 0.25f);
        var start = muzzle + up * length;
        if (progress <= ClimbShare) return (muzzle + up * length * (progress / ClimbShare), up);

        float t = Math.Clamp((progress - ClimbShare) / (1 - ClimbShare), 0, 1);
        // The rest is a cubic curve through start, bend, fall and hit. Since bend lies straight on
        // from the climb, the shot does not kink where the two meet.
        var bend = start + up * length * 0.4f;
        var fall = new Vector3(float.Lerp(start.X, hit.X, 0.77f), Math.Max(start.Y, hit.Y) + clearance * 0.65f, hit.Z);
        Vector3 a = Vector3.Lerp(start, bend, t), b = Vector3.Lerp(bend, fall, t), c = Vector3.Lerp(fall, hit, t);
        Vector3 d = Vector3.Lerp(a, b, t), e = Vector3.Lerp(b, c, t);
        // The tangent is not normalized and differs in length from that of the climb, so only its
        // direction is of use.
        return (Vector3.Lerp(d, e, t), e - d);
    }
}

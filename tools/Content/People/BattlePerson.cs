/*
 * Puts a person together for battle from a Look: jointed limbs and a body on a canvas, then a
 * small head drawn as pixels on top. Draw fills a Sheet with one sprite for each entry of Poses
 * and a separate one for lying flat, while Ready gives a single trimmed piece. Poses are written
 * for someone facing left; Standing mirrors the canvas and the head for those who face right.
 * Limbs, body and head share the same pixel coordinates, so neck and hip tie them together.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>
/// Somebody in battle, the party facing left, its enemies right: the typed head of the map figure on a body of limbs. The party's hands are
/// free for the weapon that the battle lays into them.
/// </summary>
public sealed class BattlePerson(Look look, string weapon = "", bool facesRight = false)
{
    const int Size = 42;

    /// <summary>
    /// The pivot of all sprites that Draw adds, so the figure stays in its place when the pose
    /// changes.
    /// </summary>
    static readonly (double, double) Feet = (24, 39);

    /// <summary>From hip or shoulder to knee or elbow, then to foot or hand.</summary>
    readonly record struct Joints(double MiddleX, double MiddleY, double EndX, double EndY);

    sealed record Pose((double X, double Y) Hip, (double X, double Y) Neck, Joints NearLeg, Joints FarLeg, Joints NearArm, Joints FarArm)
    {
        public bool IsAsleep { get; init; }
    }

    /// <summary>
    /// Joints are given in canvas pixels, not relative to the hip. The keys become sprite names,
    /// and Ready looks up "ready". Sheet.Add refuses a name twice, so "dead1", which Lying draws,
    /// must not appear here.
    /// </summary>
    static readonly Dictionary<string, Pose> Poses = new()
    {
        ["ready"] = new((23, 25), (22, 16), new(21, 30, 22, 36), new(27, 30, 28, 36), new(26, 21, 19, 21), new(18, 21, 13, 20)),
        ["shoot"] = new((24, 25), (23, 16), new(21, 30, 19, 36), new(28, 30, 31, 36), new(26, 20, 20, 18), new(18, 19, 13, 17)),
        ["hurt"] = new((22, 26), (26, 18), new(20, 31, 21, 36), new(26, 31, 28, 36), new(29, 24, 24, 27), new(21, 22, 17, 24)),
        ["win"] = new((23, 25), (23, 16), new(22, 30, 21, 36), new(25, 30, 27, 36), new(31, 17, 33, 8), new(18, 21, 20, 25)),
        ["dead0"] = new((27, 32), (22, 23), new(21, 35, 28, 37), new(24, 35, 32, 37), new(24, 30, 19, 34), new(18, 29, 15, 33)) { IsAsleep = true },
    };

    public void Draw(Sheet sheet)
    {
        foreach (var (name, pose) in Poses) sheet.Add(name, Standing(pose), Feet);
        sheet.Add("dead1", Lying(), Feet);
    }

    /// <summary>For those who have one picture only.</summary>
    public Piece Ready() => Piece.Trimmed(Standing(Poses["ready"]), facesRight ? Size - (int)Feet.Item1 : (int)Feet.Item1, (int)Feet.Item2);

    Picture Standing(Pose pose)
    {
        // The canvas does the mirroring, so the coordinates below are the same for both
        // directions. Only the head, a finished picture, has to be turned and placed by hand.
        var canvas = new Canvas(Size, Size, mirrored: facesRight);
        var (neckX, neckY) = pose.Neck;
        var (hipX, hipY) = pose.Hip;
        DrawArm(canvas, (neckX - 2, neckY + 2.4), pose.FarArm, -0.8);
        DrawLeg(canvas, (hipX + 1.5, hipY), pose.FarLeg, -0.7);
        DrawLeg(canvas, (hipX - 1, hipY), pose.NearLeg, 0);
        DrawBody(canvas, pose.Neck, pose.Hip);
        // After the body and before the near arm, so that the hand closes over the weapon.
        Weapons.Draw(canvas, weapon, (16, 20, 0));
        DrawArm(canvas, (neckX + 2.4, neckY + 2.4), pose.NearArm, 0);
        Picture head = Head(pose.IsAsleep);
        // Puts the middle of the 16 pixel head over the neck. In "ready" the neck is at 22, so
        // left is 14; facing right it becomes 42 - 16 - 14 = 12.
        int left = (int)neckX - 8;
        return facesRight
            ? canvas.Finish().Draw(head.Mirrored(), Size - head.Width - left, (int)neckY - 13)
            : canvas.Finish().Draw(head, left, (int)neckY - 13);
    }

    /// <summary>On the back, the head to the left.</summary>
    Picture Lying()
    {
        var canvas = new Canvas(Size, Size);
        DrawLeg(canvas, (27, 35), new(32, 32.5, 36, 36), -0.7);
        // Neck and hip differ by only 0.5 in height, and that is how DrawBody knows that somebody
        // is lying.
        DrawBody(canvas, (16, 35), (26, 35.5));
        DrawLeg(canvas, (27, 36), new(32, 36, 38, 36.5), 0);
        DrawArm(canvas, (17.5, 35), new(21, 37, 25, 36), 0);
        // Turned back from the mirrored head: so the light still comes from the upper left.
        Picture head = Head(isAsleep: true).Mirrored().Turned().Turned().Turned();
        // The head brings its own outline, so it is laid on only after Finish.
        return canvas.Finish().Draw(head, 1, 24);
    }

    Picture Head(bool isAsleep)
    {
        // The head is drawn at (1, 1), which leaves a free pixel at the upper and left sides for
        // the outline.
        var head = new Picture(16, 16);
        Heads.Draw(head, look, View.Left, 1, 1, isAsleep);
        return head.Outlined();
    }

    void DrawLeg(Canvas canvas, (double X, double Y) hip, Joints leg, double add)
    {
        double thick = look.IsBig ? 1.25 : 1;
        canvas.Put(Limb(hip.X, hip.Y, 2.6 * thick, leg.MiddleX, leg.MiddleY, 2.2 * thick), look.Trousers, add - 0.6);
        // The shin starts as thick as the thigh ends and has no edge, so the leg bends without a
        // line across the knee. DrawArm does the same for the far arm.
        canvas.Put(Limb(leg.MiddleX, leg.MiddleY, 2.2 * thick, leg.EndX, leg.EndY, 1.9 * thick), look.Trousers, add - 0.6, edge: Edge.None);
        (double, double)[] boot = leg.EndY - leg.MiddleY > 2.5
            ? [(-2.8, -1), (1.6, -1.6), (1.8, 2), (-3.4, 2)]
            : [(-0.6, 1.4), (-1, -1.8), (2.2, -2.6), (2.6, 1.4)];
        canvas.Put(Plate(boot, 0.3, 1.2).At(leg.EndX, leg.EndY), "bark1 bark1 sand1", add);
    }

    void DrawArm(Canvas canvas, (double X, double Y) shoulder, Joints arm, double add)
    {
        double thick = look.IsBig ? 1.35 : 1;
        bool isBare = Clothes.Garments[look.Garment].Sleeves == "abc", isShirt = look.Garment is "overalls" or "apron";
        // Bare arms win over everything else. Overalls and apron have no sleeves of their own and
        // show the shirt below; any other garment lends the colour of its coat.
        Ramp sleeve = isBare ? look.Skin : isShirt ? look.Below : look.Coat;
        double tone = isBare ? add : add - 0.5;
        canvas.Put(Limb(shoulder.X, shoulder.Y, 2.1 * thick, arm.MiddleX, arm.MiddleY, 1.7 * thick), sleeve, tone);
        // An add of exactly 0 marks the near arm, which gets a soft edge to stand out from the
        // body. A new caller with another value gets none.
        canvas.Put(Limb(arm.MiddleX, arm.MiddleY, 1.7 * thick, arm.EndX, arm.EndY, 1.4 * thick), sleeve, tone, edge: add == 0 ? Edge.Soft : Edge.None);
        canvas.Put(Ball(arm.EndX, arm.EndY, 1.6 * thick), look.Skin, add, edge: Edge.None);
    }

    void DrawBody(Canvas canvas, (double X, double Y) neck, (double X, double Y) hip)
    {
        // Upright poses have the hip 8 or more below the neck, even "dead0" with 9. A new pose
        // with less than 3 would lose belt, vest and scarf.
        bool isLying = hip.Y - neck.Y < 3;
        double thick = look.IsBig ? 1.2 : 1;
        // The skirt of the coat goes on before the trunk, which covers its upper edge. It hangs
        // straight down, so it is left out for someone lying.
        if (look.Garment is "coat" or "dress" or "apron" && !isLying)
            canvas.Put(Plate([(hip.X - 3.4, hip.Y - 2), (hip.X + 3.6, hip.Y - 2), (hip.X + 6.5, hip.Y + 7), (hip.X - 4.4, hip.Y + 7)], 0.5, 3), look.Coat, -0.7);
        if (isLying) canvas.Put(Limb(neck.X + 2, neck.Y, 3.4 * thick, hip.X, hip.Y, 3 * thick), look.Coat, -0.5, 0.9);
        else canvas.Put(Limb(neck.X + 0.3, neck.Y + 3, 4.2 * thick, hip.X + 0.2, hip.Y - 1.5, 3.6 * thick), look.Coat, -0.5, 0.9);
        if (isLying) return;

        canvas.Stroke(hip.X - 4, hip.Y, hip.X + 3, hip.Y, "bark1");
        canvas.Stroke(hip.X - 3, hip.Y, hip.X - 3, hip.Y, "rust5");
        if (look.Garment == "vest") canvas.Stroke(neck.X - 3, neck.Y + 3, hip.X - 3, hip.Y - 1, look.Below, 2);
        if (!look.HasScarf) return;
        // Its ends blow out behind.
        canvas.Put(Lump([(neck.X + 2, neck.Y), (neck.X + 9, neck.Y + 1), (neck.X + 12, neck.Y + 5), (neck.X + 7, neck.Y + 4), (neck.X + 2, neck.Y + 3)], 0.4, 2, 1), look.Below, -0.5);
        canvas.Put(Ball(neck.X - 0.5, neck.Y + 0.8, 4.4, 2), look.Below, -0.3, edge: Edge.None);
    }
}

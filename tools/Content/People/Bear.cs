/*
 * Gives a bear its portrait and its battle sprites, and leaves the rest to Person. DrawInBattle
 * turns each entry of Poses into a sprite through Standing, which draws far limbs, trunk, coat,
 * near leg, scarf, head and near arm in that order. Shoulders and hips are fixed to the body and
 * lean with it, whereas head, paws and feet stand in the pose as plain canvas points. Moving a
 * body therefore means checking these points as well.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>On the map a person with a bear's head, in battle all bear.</summary>
public sealed class Bear(Look look) : Person(look)
{
    const int Size = 46;

    readonly Look _look = look;

    /// <param name="Turn">How far the body leans back, in degrees.</param>
    sealed record Pose((double X, double Y) Body, double Turn, (double X, double Y) Head, (double X, double Y) NearPaw, (double X, double Y) FarPaw,
        (double X, double Y) NearFoot, (double X, double Y) FarFoot, bool IsRoaring = false, bool IsAsleep = false);

    /// <summary>
    /// IsAsleep only closes the eye, which is why "hurt" has it too. Feet at y = 39 reach down to
    /// 41.6 with their pads, just above the pivot at 42.
    /// </summary>
    static readonly Dictionary<string, Pose> Poses = new()
    {
        ["ready"] = new((26, 26), 0, (20, 12), (17, 27), (12, 22), (22, 39), (31, 39)),
        ["shoot"] = new((26, 27), -8, (18, 15), (8, 21), (10, 29), (19, 39), (34, 39), IsRoaring: true),
        ["hurt"] = new((28, 27), 10, (26, 14), (21, 29), (19, 24), (23, 39), (32, 39), IsAsleep: true),
        ["win"] = new((26, 26), 0, (23, 12), (36, 8), (11, 7), (22, 39), (31, 39), IsRoaring: true),
        ["dead0"] = new((28, 31), 5, (20, 20), (17, 35), (14, 33), (15, 39), (19, 39), IsAsleep: true),
        ["dead1"] = new((25, 34), 82, (11, 35), (22, 24), (17, 25), (40, 32), (37, 37), IsAsleep: true),
    };

    public override Picture Portrait() => AnimalPortrait.OfBear(_look);

    public override void DrawInBattle(Sheet sheet)
    {
        foreach (var (name, pose) in Poses) sheet.Add(name, Standing(pose), (26, 42));
    }

    Picture Standing(Pose pose)
    {
        var canvas = new Canvas(Size, Size);
        var (bodyX, bodyY) = pose.Body;
        var (headX, headY) = pose.Head;
        // Takes a shape drawn around the body's middle and moves and turns it with the pose. In
        // "ready", without a turn, the far shoulder (-4, -6) comes to (22, 20).
        Shape Body(Shape shape) => shape.At(bodyX, bodyY, pose.Turn);

        DrawArm(canvas, Body(Ball(-4, -6, 1)), pose.FarPaw, -1);
        DrawLeg(canvas, Body(Ball(4, 6, 1)), pose.FarFoot, -1);
        Fur(canvas, Body(Ball(0, 2, 9.4, 10.4).And(Ball(-1, -6, 8.4, 6))), -0.4);
        // The coat is the trunk again, slightly smaller and cut before it is turned, so the
        // opening leans along. The cut runs from x = -6.2 at y = -6 to -4.5 at y = 8 and leaves a
        // strip of fur in front.
        canvas.Put(Body(Ball(0, 1, 9.4, 8.6).And(Ball(-1, -6, 8.4, 6)).Where((x, y) => x > -5.5 + y * 0.12)), _look.Coat, -0.5, 0.9);
        DrawLeg(canvas, Body(Ball(-2, 7, 1)), pose.NearFoot, 0);
        canvas.Put(Limb(headX + 1, headY + 6, 3, headX + 9, headY + 7, 2.4), _look.Below, -0.5, 0.9);
        // The loose end hangs downward from the head, which suits only an upright bear; "dead1"
        // with its 82 degrees goes without.
        if (pose.Turn < 45) canvas.Put(Lump([(headX + 8, headY + 6), (headX + 14, headY + 9), (headX + 17, headY + 14), (headX + 11, headY + 11)], 0.5, 2, 1), _look.Below, -0.6);
        DrawHead(canvas, pose);
        // After the head, so that a raised paw passes in front of it.
        DrawArm(canvas, Body(Ball(3, -6, 1)), pose.NearPaw, 0);
        return canvas.Finish();
    }

    void DrawHead(Canvas canvas, Pose pose)
    {
        var (x, y) = pose.Head;
        Fur(canvas, Ball(x - 1.5, y - 6.4, 2.6), -1);
        Fur(canvas, Ball(x, y, 7.6, 7), 0);
        Fur(canvas, Ball(x + 4.5, y - 6, 2.8), -0.2);
        if (pose.IsRoaring)
        {
            // The open mouth goes on before the snout, which then covers its upper part: the mouth
            // spans y + 2.2 to y + 6.6, the snout ends at y + 4.2.
            canvas.Fill(Ball(x - 6, y + 4.4, 3.4, 2.2), "rust2", edge: Edge.Ink);
            canvas.Stroke(x - 8, y + 3, x - 8, y + 4, "stone6");
            canvas.Stroke(x - 5, y + 3, x - 5, y + 4, "stone6");
        }
        canvas.Put(Ball(x - 6.4, y + 1.4, 4, 2.8), _look.HatDye, 1, 0.9, Edge.Soft);
        canvas.Fill(Ball(x - 9.8, y + 0.2, 1.5, 1.3), "ink");
        if (pose.IsAsleep) canvas.Stroke(x - 4, y - 1.5, x - 2, y - 1.5, "ink");
        else
        {
            canvas.Fill(Ball(x - 3, y - 2, 1.2, 1.4), "ink");
            canvas.Stroke(x - 4, y - 3, x - 4, y - 3, "stone6");
        }
    }

    /// <param name="shoulder">A ball that marks it.</param>
    void DrawArm(Canvas canvas, Shape shoulder, (double X, double Y) paw, double add)
    {
        var (x, y) = Middle(shoulder);
        Fur(canvas, Limb(x, y, 3.4, paw.X, paw.Y, 2.7), add);
        // Claws point away from the shoulder. In "ready" the near shoulder is at 29 and the paw at
        // 17, so they go left; in "win" the paw is at 36 and they go right.
        double way = paw.X < x ? -1 : 1;
        for (int claw = -1; claw <= 1; claw++) canvas.Stroke(paw.X + way * 3, paw.Y + claw * 2, paw.X + way * 4.4, paw.Y + claw * 2, "sand7");
    }

    void DrawLeg(Canvas canvas, Shape hip, (double X, double Y) foot, double add)
    {
        var (x, y) = Middle(hip);
        Fur(canvas, Limb(x, y, 4.6, foot.X, foot.Y - 1, 3.4), add - 0.2);
        canvas.Put(Ball(foot.X - 1.4, foot.Y + 0.4, 3.6, 2.2), _look.HatDye, add + 0.3, 0.9, Edge.Soft);
    }

    void Fur(Canvas canvas, Shape shape, double add) => canvas.Put(shape, _look.HatDye, add - 0.3, 0.9);

    /// <summary>
    /// The middle of the bounding box. For the small balls that mark shoulder and hip this is their
    /// centre, however the body is turned; a lopsided marker would give a shifted joint.
    /// </summary>
    static (double, double) Middle(Shape shape) => ((shape.Left + shape.Right) / 2, (shape.Top + shape.Bottom) / 2);
}

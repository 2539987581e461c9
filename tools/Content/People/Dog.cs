/*
 * Draws one dog at the sizes the game asks for: typed pixels for walking and lying on the map,
 * modelled shapes for battle, and a portrait made by AnimalPortrait. The ramps come from the
 * constructor; _slots ties the typed letters to them, while the battle drawing hands them straight
 * to the canvas. DrawWalking in Figure calls Walking for four frames and mirrors the left view
 * into the right one, so no right view is typed here. DrawInBattle runs InBattle once for each
 * entry of Poses.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>A dog on the map, in battle and in the menu. Its left ear is bent.</summary>
/// <param name="ear">Colours of the bent ear.</param>
/// <param name="ground">Dark and light, behind the portrait.</param>
public sealed class Dog(Ramp coat, Ramp ear, Ramp collar, Ramp ground) : Figure
{
    const int BattleSize = 42;

    /// <summary>1234 coat, rR bent ear, xyz collar.</summary>
    static readonly Layer Body = """
        ..22......rr.. ...................... ..rr......22..
        .2332....2RRr. ...................... .rRR2....2332.
        .23322222RRRr. ...................... .rRRR2222332..
        ..2333333322r. ....22..rr............ ..r3333333321.
        ..23o3333o31.. ...2332.RRr........32. ..2333333321..
        ..23o3333o31.. ...23333RRr.......332. ..2233333221..
        ..2334444331.. ..23o33332r.......32.. ..1223332211..
        ...24oooo41... o3333333yx2222222332.. ....xyyyyx....
        ...124oo421... oo444333yx23333333321. ...23344321...
        ....xyyyyx.... ..44443yx333333333321. ..2333443321..
        ...23344321... ....444x2333233323321. ..2333443321..
        ...23344321... .......22333323332221. ..2232332321..
        ...22344221... .......12222222222211. ..1222332211..
        """;

    static readonly Layer Standing = """
        ...32.22.31... ........32.21...32.21. ...22.33.21...
        ...32....31... ........32.21...32.21. ...21.22.21...
        ...33....32... .......332.221.332.221 ...22....21...
        """;

    static readonly Layer Stepping = """
        ...32.22.32... .......32...21.32...21 ...22..3321...
        ...32....21... ......32....21.32...21 ...21...21....
        ...33......... .....332...221332..221 ...22.........
        """;

    const string OtherStepLeft = """
        .........3221....3221.
        ........32.21...32.21.
        .......332221..332221.
        """;

    /// <param name="Feet">The near and the far forefoot, the near and the far hind foot.</param>
    /// <param name="Nose">Degrees that it points up.</param>
    sealed record Pose((double X, double Y) Chest, (double X, double Y) Rump, (double X, double Y) Head, double Nose, (double X, double Y) Tail, (double X, double Y)[] Feet,
        bool IsBarking = false, bool IsAsleep = false);

    /// <summary>
    /// Points are pixels on the battle canvas, y counts downwards and the dog looks left. Feet must
    /// hold four points in the order that Pose gives, since InBattle reads them by index. Upright
    /// poses keep the feet at y 37; in dead1 they lie at 25 and 26, above the chest at 34, which
    /// puts the dog on its back.
    /// </summary>
    static readonly Dictionary<string, Pose> Poses = new()
    {
        ["ready"] = new((20, 26), (32, 27), (14, 18), 0, (39, 18), [(20, 37), (16, 37), (34, 37), (30, 37)]),
        ["shoot"] = new((19, 26), (32, 29), (12, 20), 8, (40, 22), [(16, 37), (12, 37), (36, 37), (32, 37)], IsBarking: true),
        ["hurt"] = new((22, 28), (33, 27), (17, 26), -20, (39, 34), [(20, 37), (17, 37), (35, 37), (31, 37)], IsAsleep: true),
        ["win"] = new((22, 25), (31, 32), (17, 15), 45, (40, 30), [(21, 37), (18, 37), (29, 37), (26, 37)], IsBarking: true),
        ["dead0"] = new((20, 33), (32, 33), (12, 33), -5, (40, 36), [(12, 37), (10, 37), (30, 37), (27, 37)], IsAsleep: true),
        ["dead1"] = new((20, 34), (31, 34), (12, 35), 60, (39, 37), [(19, 25), (16, 26), (33, 25), (29, 26)], IsAsleep: true),
    };

    /// <summary>
    /// Each letter of a key takes the tone at its place in the ramp: with the coat "dusk stone1-4",
    /// i is dusk, 1 is stone1 and 4 is stone4.
    /// </summary>
    readonly Slots _slots = new() { ["i1234"] = coat, ["jrRSJ"] = ear, ["kxyzK"] = collar, ["o"] = "ink" };

    public override Picture Portrait() => AnimalPortrait.OfDog(coat, ear, collar, ground);

    public override void DrawInBattle(Sheet sheet)
    {
        foreach (var (name, pose) in Poses) sheet.Add(name, InBattle(pose), (24, 39));
    }

    /// <summary>On its back, for the map: smaller than in battle, so it is typed.</summary>
    public override Picture Fallen()
    {
        var picture = new Picture(24, 15);
        _slots.Draw(picture, 1, 1, """
            .......21..22...21..22
            .......32..21...32..21
            .......322.32...322.32
            .......334433344332332
            ......x334444444433221
            .22..yx333444443332221
            23322xy23333333322221.
            3333332x2222222221.32.
            oo2oo332r..........332
            o44333RRr...........22
            .444..RRr.............
            """);
        return picture.Outlined();
    }

    public override Picture Walking(View view, int step)
    {
        bool isSide = view == View.Left;
        int low = step == 0 ? 0 : 1;
        // The left view has 22 typed columns, the others 14; the picture adds one free column on
        // each side.
        var picture = new Picture(isSide ? 24 : 16, 19);
        // Seen from the side, step 2 needs its own legs, because mirrored ones would walk to the
        // right. From the front and from behind the stepping legs are mirrored instead.
        string legs = step == 0 ? Standing[view] : isSide && step == 2 ? OtherStepLeft : Stepping[view];
        _slots.Draw(picture, 1, 15, legs, mirrored: step == 2 && !isSide);
        _slots.Draw(picture, 1, 1 + low, Body[view]);
        return picture.Outlined();
    }

    Picture InBattle(Pose pose)
    {
        var canvas = new Canvas(BattleSize, BattleSize);
        var (chest, rump, head) = (pose.Chest, pose.Rump, pose.Head);
        // Far legs and tail come first, so that the body covers the places where they join it; the
        // near legs follow after the body.
        DrawLeg(canvas, (chest.X - 1, chest.Y), pose.Feet[1], -1);
        DrawLeg(canvas, (rump.X - 1, rump.Y), pose.Feet[3], -1);
        Put(Limb(rump.X + 3, rump.Y - 2, 2, pose.Tail.X, pose.Tail.Y, 1), 0);
        Put(Limb(chest.X, chest.Y, 5.6, rump.X, rump.Y, 4.8), 0);
        // Shaggy below.
        for (int tuft = 0; tuft < 4; tuft++)
            Put(Limb(chest.X + 1 + tuft * 3, chest.Y + 3, 2, chest.X + 2.4 + tuft * 3, chest.Y + 6, 0.6), -0.8, Edge.Soft);
        DrawLeg(canvas, (chest.X + 1, chest.Y), pose.Feet[0], 0);
        DrawLeg(canvas, (rump.X, rump.Y), pose.Feet[2], 0);

        Put(Limb(chest.X - 0.5, chest.Y - 2, 4.4, head.X + 2, head.Y + 1, 3.8), 0, Edge.Soft);
        // The collar sits halfway between chest and head, one pixel further right: in ready, chest
        // (20, 26) and head (14, 18) give (18, 22).
        Shape band = Limb(-0.6, -4, 1.1, 0.6, 4, 1.1).At((chest.X + head.X) / 2 + 1, (chest.Y + head.Y) / 2, 35);
        canvas.Put(band, collar, -0.4);
        Put(At(Limb(-3, 1.4, 2.6, -8.4, 2.2, 1.7)), 0.5);
        if (pose.IsBarking) canvas.Fill(At(Limb(-4, 4, 0.9, -8, 4.6, 0.8)), "rust2", edge: Edge.Ink);
        Put(At(Ball(0, 0, 4.8, 4.4)), 0, Edge.Soft);
        canvas.Fill(At(Ball(-9.6, 1.2, 1.3)), "ink");
        if (pose.IsAsleep) canvas.Fill(At(Block(-3.6, -0.4, 3, 0.9, 0)), "ink");
        else canvas.Fill(At(Ball(-2.2, -0.8, 1.1, 1.4)), "ink");
        Put(At(Plate([(-1.5, -3.6), (-0.6, -9), (2.6, -4)], 0.6, 1.4)), 0);
        canvas.Put(At(Plate([(1.4, -4), (3.4, -7.4), (7, -5), (7.4, -0.6), (4.4, -2)], 0.6, 1.4)), ear, -0.4);
        return canvas.Finish();

        // Parts of the head are given around its middle with the nose to the left. This turns them
        // by Nose and moves them into place, so a pose moves the head as one piece.
        Shape At(Shape shape) => shape.At(head.X, head.Y, pose.Nose);

        void Put(Shape shape, double add, Edge edge = Edge.Ink) => canvas.Put(shape, coat, add - 0.4, 0.9, edge);
    }

    void DrawLeg(Canvas canvas, (double X, double Y) from, (double X, double Y) foot, double add)
    {
        // A negative add marks a far leg, which gets an ink edge; near legs blend softly into the
        // body. Add -1 gives -1.4 for the leg and -0.7 for the paw, add 0 gives -0.4 and 0.3.
        canvas.Put(Limb(from.X, from.Y + 1, 3, foot.X + 0.8, foot.Y - 1, 1.6), coat, add - 0.4, 0.9, add < 0 ? Edge.Ink : Edge.Soft);
        canvas.Put(Limb(foot.X - 0.6, foot.Y, 1.6, foot.X + 0.6, foot.Y, 1.6), coat, add + 0.3, 0.9, Edge.Soft);
    }
}

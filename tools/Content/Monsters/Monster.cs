namespace Vantor.ContentTool;

/// <summary>An enemy. It looks to the right, and stands on the middle of its feet.</summary>
public abstract record Monster
{
    /// <summary>Whether it can be met on the map.</summary>
    public bool IsOnMap { get; init; }

    /// <summary>One picture. Only what can hide in the ground has a second.</summary>
    public abstract Piece[] InBattle();

    /// <summary>Where its shots leave, in pixels from the feet, y down. Empty: from its front.</summary>
    public abstract (int X, int Y)[] FirePoints();

    public abstract void DrawOnMap(Sheet sheet);
}

/// <summary>An animal, a plant or a machine, drawn from shapes.</summary>
/// <param name="Size">Pixels for one unit of the drawing.</param>
public sealed record Creature(Action<Canvas> Draw, double Size = 1) : Monster
{
    /// <summary>The middle of the feet in the drawing.</summary>
    public (double X, double Y) Feet { get; init; }

    /// <summary>How high it flies, in pixels.</summary>
    public int Height { get; init; }

    /// <summary>What is left to see when it has dug itself in.</summary>
    public Action<Canvas>? Hidden { get; init; }

    /// <summary>Where its shots leave, in the drawing.</summary>
    public (double X, double Y)[] Muzzles { get; init; } = [];

    /// <summary>On the map: its height or three quarters of its width, whichever is more, in pixels.</summary>
    public int MapSize { get; init; } = 22;

    /// <summary>The same creature with something on it.</summary>
    public Creature With(Action<Canvas> more) => this with
    {
        Draw = canvas =>
        {
            Draw(canvas);
            more(canvas);
        },
    };

    public override Piece[] InBattle() => Hidden == null ? [Drawn(Draw)] : [Drawn(Draw), Drawn(Hidden)];

    public override (int X, int Y)[] FirePoints() =>
        [.. from muzzle in Muzzles select ((int)Math.Round((muzzle.X - Feet.X) * Size), (int)Math.Round((muzzle.Y - Feet.Y) * Size) - Height)];

    /// <summary>Two sides with two frames: it breathes.</summary>
    public override void DrawOnMap(Sheet sheet)
    {
        Picture full = Piece.Draw(Draw, Size, point: Feet).Picture;
        double size = Size * MapSize / Math.Max(full.Width * 0.75, full.Height);
        foreach (bool isLeft in new[] { true, false })
        {
            Piece piece = Piece.Draw(Draw, size, isLeft, Feet);
            for (int frame = 0; frame < 2; frame++)
                sheet.Add($"{(isLeft ? "left" : "right")}{frame}", GroundShadow.BelowWalker(frame == 0 ? piece.Picture : Lower(piece.Picture)),
                    (piece.X + GroundShadow.Side, piece.Y - Output.FeetBelowMiddle));
        }
    }

    Piece Drawn(Action<Canvas> draw)
    {
        Piece piece = Piece.Draw(draw, Size, point: Feet);
        return piece with { Y = piece.Y + Height };
    }

    /// <summary>One pixel shorter above the feet.</summary>
    static Picture Lower(Picture picture)
    {
        int left = picture.Height * 3 / 4;
        return Picture.Map(picture.Width, picture.Height, (x, y) => y == 0 ? default : picture[x, y <= left ? y - 1 : y]);
    }
}

/// <summary>Somebody who looks like the people of the towns, but does not talk first.</summary>
public sealed record Outlaw(string Look, string Weapon = "") : Monster
{
    public Action<Canvas>? Behind { get; init; }

    public Action<Canvas>? Before { get; init; }

    /// <summary>How often the same person stands there, one behind the other.</summary>
    public int Copies { get; init; } = 1;

    public override Piece[] InBattle()
    {
        Piece person = new BattlePerson(Look, Weapon, facesRight: true).Ready(), all = person;
        for (int copy = 1; copy < Copies; copy++) all = all.On(person.Moved(copy * -7, copy * -2));
        if (Behind != null) all = all.On(Piece.Draw(Behind));
        return [Before == null ? all : Piece.Draw(Before).On(all)];
    }

    /// <summary>The tip of what is held.</summary>
    public override (int X, int Y)[] FirePoints() => [(14, -19)];

    public override void DrawOnMap(Sheet sheet) => new Person(Look).DrawWalking(sheet);
}

/// <summary>A tank that nobody of the party drives.</summary>
public sealed record Armoured(Chassis Chassis) : Monster
{
    public override Piece[] InBattle() => [new TankPictures("", Chassis, mirrored: true).Assembled()];

    public override (int X, int Y)[] FirePoints() => [new TankPictures("", Chassis, mirrored: true).Muzzle()];

    public override void DrawOnMap(Sheet sheet)
    {
        foreach (Side side in new[] { Side.Left, Side.Right })
            for (int frame = 0; frame < 2; frame++)
                sheet.Add($"{side.ToString().ToLowerInvariant()}{frame}", Chassis.Map(Chassis.Paint, frame).View(side, 32, 34, 16, 20), (16, 20));
    }
}

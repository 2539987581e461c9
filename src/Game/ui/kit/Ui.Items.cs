namespace Vantor;

/// <summary>What the panels of items and equipment have in common.</summary>
public static partial class Ui
{
    /// <summary>The signs of resistances in the order in which all panels list them, from fire to laser.</summary>
    public static readonly string[] Elements = ["element_fire", "element_ice", "element_electricity", "element_sound", "element_gas", "element_laser"];

    /// <summary>The frame "Main" beside the keys of the main menu, over the party column.</summary>
    public static Entity BesideMenu(Entity panel) => Frame(panel, "Main", "T", 210, -128, 1020, 900);

    /// <summary>A wall that hides the main menu: "Main" in its middle, and at both sides, beside the name, the keys that turn to the next one.</summary>
    public static (Entity Main, BtnAnim Left, BtnAnim Right) Wall(Entity panel)
    {
        Ground(Place(panel, "C", 0, 0, 1440, 1064), "panel");
        var (left, right) = (Cap(panel, "L", "TL", 13, -80), Cap(panel, "R", "TR", -13, -80));
        return (Frame(panel, "Main", "C", 0, 0, 1280, 1064), left, right);
    }

    /// <summary>A sign, 62 x 62, for a place of equipment, an element or a kind of attack.</summary>
    public static Image Sign(Entity parent, string name, string at, float x, float y, string? sprite = null) =>
        Picture(parent, name, at, x, y, 62, 62, sprite == null ? null : Sprite.Need("Image/UI/" + sprite));

    /// <summary>The picture of an item, 75 x 75, on its ground.</summary>
    public static Image ItemPicture(Entity row, string name, string at, float x, float y) =>
        Picture(Inlay(row, "bed", at, x, y, 75, 75), name, at, x, y, 75, 75);

    /// <summary>A framed view of a tank: the frame is "Image", and on it lies "TankLook".</summary>
    public static TankView TankView(Entity parent, string at, float x, float y, float width, float height)
    {
        Ground(Box(parent, "Image", at, x, y, width, height), "inset");
        return Box(parent, "TankLook", at, x, y, width, height).Add<TankView>();
    }

    /// <summary>A box with the party's gold, whose number is its second child.</summary>
    public static Entity Money(Entity? parent, string name, string at, float x, float y)
    {
        var box = Ground(Box(parent, name, at, x, y, 420, 76), "box");
        Picture(box, "Coin", "L", 24, 0, 44, 44, Art("coin"));
        Write(Box(box, "Gold", "R", -68, 0, 280, 60), align: Align.Right);
        Write(Box(box, "G", "R", -26, 0, 36, 60), "G", TextSize.Row, Align.Right, Palette.Sand6);
        return box;
    }

    /// <summary>The eyes of a member.</summary>
    public static Image EyeStrip(Entity parent, string name, string at, float x, float y) => Portrait(parent, name, at, x, y, 87);

    /// <summary>Six dark cells with the signs of the resistances, for <see cref="Elements"/>.</summary>
    /// <param name="columns">3 or 6.</param>
    public static Entity[] ElementCells(Entity parent, int columns, Vector2 size, Vector2 pitch) => [.. Elements.Select((sign, i) =>
        Inlay(Ground(Box(parent, i.ToString(), "TL", pitch.X * (i % columns), -pitch.Y * (i / columns), size.X, size.Y), "well"), sign, "L", 10, 0, 62, 62))];

    /// <summary>A dark cell with a fixed label at its left. Its children are an empty one and the value, at the right.</summary>
    public static Text Cell(Entity parent, string name, string at, float x, float y, float width, float height, string label, float size = TextSize.Main, Color? color = null)
    {
        var cell = Ground(Box(parent, name, at, x, y, width, height), "well");
        float labelled = Vantor.Engine.Text.WidthOf(label, TextSize.Small);
        Write(Box(cell, "Label", "L", 20, 0, labelled, height), label, TextSize.Small, color: Palette.Sand6);
        return Write(Box(cell, "Value", "R", -20, 0, width - labelled - 56, height), size: size, align: Align.Right, color: color);
    }

    /// <summary>Gives a list row the marker of the panels whose parts all hang on the middle, so that the rows can grow wider.</summary>
    public static void MiddleMarker(Entity row)
    {
        float left = row.Need<Rect>().Width / 2;
        var marker = Marker(row);
        Place(marker, "C", -left - 26, 0, 68, row.Need<Rect>().Height);
        marker.Need<Marker>().tip = 68;
    }

    /// <summary>A number that rules colour green or red gets an arrow of the same meaning, for whoever cannot tell these colours apart.</summary>
    public static Text Compared(Text number)
    {
        number.Shadow = null;
        number.Entity.Add<ComparisonArrow>();
        return number;
    }
}

/// <summary>Stands behind a number and reads its colour.</summary>
public sealed class ComparisonArrow : Widget
{
    const float Size = 56, Gap = 4;
    public static readonly Color Better = new(0, 1, 0), Worse = new(1, 0, 0);

    /// <summary>The colour for a new value beside an old one.</summary>
    public static Color ColorFor(float value, float old) => value > old ? Better : value < old ? Worse : Color.White;

    readonly Image _arrow = new();

    protected override void Paint(Painter painter)
    {
        var number = Need<Text>();
        if (number.Tint != Better && number.Tint != Worse) return;
        _arrow.Sprite = Sprite.Need(number.Tint == Better ? "Image/UI/compare_1" : "Image/UI/compare_2");
        float width = painter.Max.X - painter.Min.X, length = MathF.Min(width, number.PreferredWidth);
        float end = painter.Min.X + length + (width - length) * (number.Align == Align.Center ? 0.5f : 0);
        var corner = new Vector2(end + Gap, (painter.Min.Y + painter.Max.Y - Size) / 2);
        painter.Draw(_arrow, corner, corner + new Vector2(Size));
    }
}

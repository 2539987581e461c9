namespace Vantor;

/// <summary>
/// The kit from which all panels are laid out. Sizes are units of the canvas, which is 1120 high; places are written as <see cref="Spot"/> says.
/// </summary>
public static partial class Ui
{
    /// <summary>Units that one pixel of the interface's art covers.</summary>
    public const float ArtPixel = 28 / 9f;
    /// <summary>The same for tanks and monsters that a panel shows enlarged.</summary>
    public const float EnlargedPixel = 14 / 3f;
    const int Layer = 5;

    /// <summary>A picture of the kit.</summary>
    public static Sprite Art(string name) => Sprite.Need("Image/UI/kit/" + name);

    // ---- elements ----

    /// <summary>
    /// The object of a panel, named after its class, over the whole canvas. The panels that the canvas brings to life itself are stored hidden.
    /// </summary>
    /// <param name="under">The panel below which it lies, or the canvas of another scene.</param>
    /// <param name="shade">Darkens what lies behind it.</param>
    public static Entity Panel<T>(string under = CanvasManager.RootName, bool shade = false) where T : Panel, new()
    {
        var panel = Box(null, typeof(T).Name);
        panel.Add<Appearing>().under = under;
        panel.Add<CursorGuide>();
        panel.Add<T>();
        if (shade) panel.Add<Shade>();
        panel.On = !CanvasManager.PanelNames.Contains(panel.Name);
        return panel;
    }

    /// <summary>An element that fills its parent.</summary>
    public static Entity Box(Entity? parent, string name)
    {
        var box = new Entity(name) { Layer = Layer };
        box.Add<Rect>().Fill();
        parent?.Add(box);
        return box;
    }

    public static Entity Box(Entity? parent, string name, string at, float x, float y, float width, float height) =>
        Place(Box(parent, name), at, x, y, width, height);

    /// <summary>Puts an element elsewhere: most of all a panel that is a frame itself.</summary>
    public static Entity Place(Entity element, string at, float x, float y, float width, float height)
    {
        new Spot(at, x, y, width, height).Place(element.Need<Rect>());
        return element;
    }

    // ---- grounds ----

    /// <summary>A steel frame with screws.</summary>
    public static Entity Frame(Entity parent, string name, string at, float x, float y, float width, float height) =>
        Ground(Box(parent, name, at, x, y, width, height), "panel");

    /// <summary>Draws a picture of the kit behind all that lies in the element: "panel", "box", "well", "inset", "bed"...</summary>
    public static Entity Ground(Entity element, string art)
    {
        element.Add<Image>().Sprite = Art(art);
        return element;
    }

    /// <summary>A red plate with a name on the upper edge of a frame.</summary>
    public static Entity Title(Entity frame, string text, string at = "TL", float x = 56, float y = 32)
    {
        float width = Vantor.Engine.Text.WidthOf(text, TextSize.Main) + 72;
        Ornament(frame, new Image { Sprite = Art("title") }, at, x, y, width, 68);
        Ornament(frame, Letters(new Text(), text, TextSize.Main, Align.Center, Palette.Stone6, Palette.Rust1), at, x, y, width, 68);
        return frame;
    }

    /// <summary>A fixed text that is no child.</summary>
    public static Entity Label(Entity element, string text, string at, float x, float y, float width, float height, float size = TextSize.Small, Align align = Align.Left, Color? color = null) =>
        Ornament(element, Letters(new Text(), text, size, align, color ?? Palette.Sand6, Palette.Ink), at, x, y, width, height);

    /// <summary>A fixed picture of the kit that is no child.</summary>
    public static Entity Inlay(Entity element, string art, string at, float x, float y, float width, float height) =>
        Ornament(element, new Image { Sprite = Art(art) }, at, x, y, width, height);

    /// <summary>A groove between two parts of a frame: as wide or as high as given, the other measure is 0.</summary>
    public static Entity Line(Entity element, string at, float x, float y, float width, float height)
    {
        Vector2 thin = new(width > 0 ? width : ArtPixel, height > 0 ? height : ArtPixel), next = width > 0 ? new(0, -ArtPixel) : new(ArtPixel, 0);
        Ornament(element, new Image { Tint = Palette.Ink }, at, x, y, thin.X, thin.Y);
        return Ornament(element, new Image { Tint = Palette.Stone1 }, at, x + next.X, y + next.Y, thin.X, thin.Y);
    }

    static Entity Ornament(Entity element, Widget piece, string at, float x, float y, float width, float height)
    {
        var ornament = element.Add<Ornament>();
        (ornament.spot, ornament.piece) = (new(at, x, y, width, height), piece);
        return element;
    }

    // ---- texts and pictures ----

    /// <summary>A text on an element of its own that fills its parent.</summary>
    public static Text Text(Entity parent, string name, string text = "", float size = TextSize.Main, Align align = Align.Left, Color? color = null, float pitch = 0) =>
        Write(Box(parent, name), text, size, align, color, pitch);

    /// <summary>A text on the given element. One line shrinks to fit, down to three quarters, and then ends in "…".</summary>
    /// <param name="pitch">Above 0 the text wraps, with this distance from line to line as a share of the size.</param>
    public static Text Write(Entity on, string text = "", float size = TextSize.Main, Align align = Align.Left, Color? color = null, float pitch = 0)
    {
        var letters = Letters(on.Add<Text>(), text, size, align, color ?? Color.White, Palette.Ink);
        if (pitch > 0) (letters.Wrap, letters.LineSpacing, letters.ShrinkTo) = (true, pitch / FontLine, 1);
        return letters;
    }

    /// <summary>Height of a line of the font as a share of its size.</summary>
    internal const float FontLine = 1.17f;

    static Text Letters(Text letters, string text, float size, Align align, Color color, Color shadow)
    {
        (letters.Content, letters.FontSize, letters.Align, letters.Tint) = (text, size, align, color);
        // Dark letters stand on light keys and paper, where a shadow would only smear them.
        letters.Shadow = color == Color.Black || color == Palette.Ink || color == Palette.Rust2 ? null : shadow;
        (letters.Wrap, letters.ShrinkTo) = (false, 0.75f);
        return letters;
    }

    /// <summary>A picture that rules exchange; it keeps its shape.</summary>
    public static Image Picture(Entity parent, string name, string at, float x, float y, float width, float height, Sprite? sprite = null)
    {
        var image = Box(parent, name, at, x, y, width, height).Add<Image>();
        (image.Sprite, image.KeepShape, image.Sliced) = (sprite, true, false);
        return image;
    }

    /// <summary>A face, 187 x 187, with its rim. Of the eyes alone it is 87 high.</summary>
    public static Image Portrait(Entity parent, string name, string at, float x, float y, float height = 187)
    {
        var image = Picture(parent, name, at, x, y, 187, height);
        Inlay(image.Entity, "rim", "S", -6, -6, -6, -6);
        return image;
    }
}

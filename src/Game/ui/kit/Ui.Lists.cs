namespace Vantor;

/// <summary>Rows, keys, pages, tabs and bars.</summary>
public static partial class Ui
{
    /// <summary>A row of a list: add its marker, then its texts, in the order in which the panel counts them.</summary>
    /// <param name="ground">"well" for rows that stand alone.</param>
    public static Entity Row(Entity parent, string name, string at, float x, float y, float width, float height, string? ground = null) =>
        Plate(Box(parent, name, at, x, y, width, height), ground, "chosen");

    /// <summary>A row with the name of an item, whose colour must stay readable: give the text to <see cref="ItemName"/>.</summary>
    public static Entity ItemRow(Entity parent, string name, string at, float x, float y, float width, float height)
    {
        var row = Plate(Box(parent, name, at, x, y, width, height), "well", "lit");
        var plate = row.Need<Plate>();
        (plate.waiting, plate.barred) = (Art("lit_dim"), Art("off"));
        return row;
    }

    /// <summary>The text of an item row by which the row tells its state.</summary>
    public static Text ItemName(Entity row, string name, string at, float x, float y, float width, float height, float size = TextSize.Row) =>
        row.Need<Plate>().label = Write(Box(row, name, at, x, y, width, height), size: size);

    /// <summary>A light key; texts on it are black.</summary>
    public static Entity Key(Entity parent, string name, string at, float x, float y, float width, float height) =>
        Plate(Box(parent, name, at, x, y, width, height), "key", "key_lit");

    /// <summary>Black letters on a key.</summary>
    public static Text KeyText(Entity key, string text = "", float size = TextSize.Main) => Text(key, "Text", text, size, Align.Center, Color.Black);

    static Entity Plate(Entity element, string? normal, string chosen)
    {
        var plate = element.Add<Plate>();
        (plate.normal, plate.chosen) = (normal == null ? null : Art(normal), Art(chosen));
        return element;
    }

    /// <summary>The child that a panel shows on the row under its cursor. Row and key change their look with it.</summary>
    public static Entity Marker(Entity row, string name = "Cursor")
    {
        var plate = row.Need<Plate>();
        var marker = Box(row, name);
        marker.Hide();
        bool isKey = plate.normal == Art("key");
        var shell = marker.Add<Marker>();
        // On a wide key the shell lies further inside.
        if (isKey) shell.tip = Math.Clamp(row.Need<Rect>().Width * 0.16f, 24, 50);
        shell.onRed = plate.chosen == Art("chosen");
        (plate.marker, plate.Catches) = (marker, true);
        return marker;
    }

    /// <summary>A page label, 150 x 52, with an arrow on both sides that flashes when the page turns. Its text is the child "Page".</summary>
    public static (BtnAnim Left, BtnAnim Right) Page(Entity parent, string at, float x, float y, string name = "Page")
    {
        var label = Ground(Box(parent, name, at, x, y, 150, 52), "well");
        Text(label, "Page", size: TextSize.Small, align: Align.Center);
        return (Arrow(label, "Left", "L", -40, 0), Arrow(label, "Right", "R", 40, 0));
    }

    /// <summary>An arrow, 30 x 52, that does what the button of its direction does.</summary>
    public static BtnAnim Arrow(Entity parent, string direction, string at, float x, float y, bool lit = false)
    {
        bool sideways = direction is "Left" or "Right";
        var image = Picture(parent, direction, at, x, y, sideways ? 30 : 52, sideways ? 52 : 30, Art($"arrow_{direction.ToLowerInvariant()}{(lit ? "_lit" : "")}"));
        var flash = Flash(image.Entity, direction);
        flash.push = 2 * ArtPixel * direction switch { "Left" => -Vector2.UnitX, "Right" => Vector2.UnitX, "Up" => Vector2.UnitY, _ => -Vector2.UnitY };
        return flash;
    }

    /// <summary>An arrow, 26 x 44, that holds the button of its direction while the mouse is down on it: for values that run on.</summary>
    public static void HeldArrow(Entity parent, string direction, string at, float x, float y)
    {
        var image = Picture(parent, direction, at, x, y, 26, 44, Art($"arrow_{direction.ToLowerInvariant()}_lit"));
        image.Catches = true;
        image.Entity.Add<HoldPresses>().button = direction;
    }

    /// <summary>A cap, 54 x 54, with the key of a button of the game.</summary>
    public static BtnAnim Cap(Entity parent, string button, string at, float x, float y)
    {
        var cap = Ground(Box(parent, button, at, x, y, 54, 54), "cap");
        var flash = Flash(cap, button);
        cap.Add<KeyCap>().button = button;
        return flash;
    }

    static BtnAnim Flash(Entity element, string button)
    {
        element.Need<Image>().Catches = true;
        element.Add<ClickPresses>().button = button;
        return element.Add<BtnAnim>();
    }

    /// <summary>
    /// Tabs, 66 high, on an element that is as wide as all of them with gaps of 4. First come the plates of the shown tab, then the titles: panels
    /// switch the first and colour the second.
    /// </summary>
    public static void Tabs(Entity element, float width, params string[] titles)
    {
        for (int i = 0; i < titles.Length; i++) Inlay(element, "tab", "TL", i * (width + 4), 0, width, 66);
        for (int i = 0; i < titles.Length; i++) Ground(Box(element, i.ToString(), "TL", i * (width + 4), 0, width, 66), "tab_on");
        for (int i = 0; i < titles.Length; i++)
            Write(Box(element, "Title" + i, "TL", i * (width + 4), 0, width, 66), titles[i], align: Align.Center, color: Color.Black);
    }

    /// <summary>Pairs of a button of the game and a word: <c>Ui.Hints(main, "B", 0, 26, "A 选字", "B 退格")</c>.</summary>
    public static HintLine Hints(Entity frame, string at, float x, float y, params string[] pairs)
    {
        var line = frame.Add<HintLine>();
        line.spot = new(at, x, y, 0, 0);
        line.Say(pairs);
        return line;
    }

    /// <summary>A bar whose <see cref="Bar.Value"/> fills it from 0 to 1; rules colour its "Fill Area/Fill".</summary>
    public static Bar Bar(Entity parent, string name, string at, float x, float y, float width, float height)
    {
        var bar = Ground(Box(parent, name, at, x, y, width, height), "inset");
        var area = Box(bar, "Fill Area", "S", 9, 9, 9, 9);
        var slider = bar.Add<Bar>();
        slider.Filling = Running(Box(area, "Fill"), null);
        return slider;
    }

    /// <summary>HP or SP of a member, 166 x 56: "bar_hp" or "bar_sp".</summary>
    public static HpSlider ValueBar(Entity parent, string name, string at, float x, float y, string label, Color color, string art)
    {
        var slider = Box(parent, name, at, x, y, 166, 56);
        Label(slider, label, "TL", 0, 0, 46, 32, TextSize.Hint, color: color);
        Write(Box(slider, "Value", "TR", 0, 1, 122, 34), size: TextSize.Row, align: Align.Right);
        Inlay(slider, "bar", "BL", 0, 0, 166, 20);
        Running(Box(slider, "sliderFront", "BL", 0, 0, 166, 20), art);
        return slider.Add<HpSlider>();
    }

    static Image Running(Entity element, string? art)
    {
        var filling = element.Add<Image>();
        filling.Sprite = art == null ? null : Art(art);
        filling.On = false;
        element.Add<RunningBar>();
        return filling;
    }

    // ---- text boxes ----

    /// <summary>The arrow in the corner of a text box that says: it goes on.</summary>
    public static Entity Tip(Entity box)
    {
        var tip = Picture(box, "Tip", "BR", -40, 22, 40, 28, Art("arrow_down_lit")).Entity;
        tip.Add<TipAnim>();
        return tip;
    }

    /// <summary>A click on the box goes on, like A.</summary>
    public static void Clickable(Entity box)
    {
        box.Need<Image>().Catches = true;
        box.Add<ClickPresses>();
    }

    /// <summary>Makes a frame that is as high as what has been typed, with its continue marker "Tip".</summary>
    public static void Typed(Entity frame, Text text)
    {
        Clickable(frame);
        frame.Need<Image>().On = false;
        var typed = frame.Add<TypedFrame>();
        (typed.text, typed.tip) = (text, Tip(frame).Need<Rect>());
    }

    /// <summary>A red plate with a name that changes: it is as wide as the name and a margin.</summary>
    public static Text NamePlate(Entity frame, string name, string at, float x, float y, float margin, float least)
    {
        var plate = Ground(Box(frame, name, at, x, y, least, 68), "title");
        var text = Text(plate, "Text", align: Align.Center, color: Palette.Stone6);
        text.Shadow = Palette.Rust1;
        var width = plate.Add<WidthOfText>();
        (width.text, width.margin, width.least) = (text, margin, least);
        return text;
    }
}

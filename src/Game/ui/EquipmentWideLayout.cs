/*
 * Stretches equipment panels to the window and scrolls names that still do not fit. Apply attaches
 * the layout, which then measures the parent in every LateTick and passes on only the change since
 * the last fit, kept through appliedWidth. Rows and names grow by that change, while the parts
 * beside them move by half of it to either side. Person panels also get rims and captions, which
 * are placed from the full width instead. EquipmentNameScroll works on its own: Bind gives it a
 * text and a row, and it moves the text while that row is chosen.
 */
namespace Vantor;

/// <summary>
/// Gives an equipment panel the width of the window, while pieces show their devour levels beside their names: all the new room goes to the names.
/// </summary>
public sealed class EquipmentWideLayout : Component
{
    const float LeastWidth = 1280, Margin = 64;
    const float TitleSize = 60;

    /// <summary>The width that the panel has now.</summary>
    public float appliedWidth = LeastWidth;
    /// <summary>The rim of the panel's own ground, for its parts.</summary>
    public Sprite? frame;

    /// <summary>Does nothing while no levels are shown.</summary>
    public static void Apply(Panel panel) { if (EquipmentDevourPresentation.Active) panel.Entity.GetOrAdd<EquipmentWideLayout>().Fit(); }

    /// <summary>The window may have changed.</summary>
    protected override void LateTick() => Fit();

    public void Fit()
    {
        if (Entity.Parent?.Get<Rect>() is not { } parent) return;
        // A parent 1920 wide gives 1856, so the first delta is 576 and parts move by 288. Up to
        // 1344 the width stays at 1280 and a fresh panel is left untouched, without rims or
        // captions.
        float width = MathF.Max(parent.Width - Margin, LeastWidth), delta = width - appliedWidth;
        // A smaller change is not written to appliedWidth, so slow growth adds up until it reaches
        // half a unit.
        if (MathF.Abs(delta) < 0.5f) return;
        if (Get<TankEquipPanel>() != null) FitTank(width, delta);
        else
        {
            bool isPerson = Get<HumanEquipPanel>() != null;
            var root = isPerson ? Entity.Need("Main") : Entity;
            FitRows(root, width, delta);
            if (isPerson) FitPerson(root, width, delta);
        }
        // Has to follow the fitting: the shifts are relative, and with an old value here the next
        // frame would add the same delta again.
        appliedWidth = width;
    }

    void FitRows(Entity root, float width, float delta)
    {
        var center = root.Need("Center");
        root.Need<Rect>().Width = center.Need<Rect>().Width = width;
        foreach (var row in center.Children)
        {
            // Children of Center without a Name are not equipment rows and keep their size.
            if (row.Find("Name") == null) continue;
            row.Need<Rect>().Width += delta;
            foreach (var part in row.Children)
            {
                var rect = part.Need<Rect>();
                if (part.Name == "Name") WidenName(rect, delta);
                else Shift(rect, part.Name is "Cursor" or "Icon" ? -delta / 2 : delta / 2);
            }
        }
    }

    /// <summary>The name, and in it the place where it scrolls; stars and level stay at its end.</summary>
    void WidenName(Rect name, float delta)
    {
        name.Width += delta;
        // Only names that show progress have this clip; for others the wider box is enough.
        if (name.Entity.Find("EquipmentProgress/NameClip")?.Get<Rect>() is not { } clip) return;
        clip.Width += delta;
        Shift(name.Entity.Need("EquipmentProgress/Star").Need<Rect>(), delta);
        Shift(name.Entity.Need("EquipmentProgress/Level").Need<Rect>(), delta);
    }

    void FitPerson(Entity root, float width, float delta)
    {
        var top = root.Need("Top");
        top.Need<Rect>().Width = width;
        // After the first fit, Top also holds the header rim and two captions. They are shifted
        // here as well, but the calls below set their places anew, so those calls must stay after
        // this loop.
        foreach (var part in top.Children) if (part.Get<Rect>() is { } rect) Shift(rect, rect.Place.X < 0 ? -delta / 2 : delta / 2);
        Shift(root.Need("BottomTitle").Need<Rect>(), delta / 2);

        // Has to come before the Frame calls, which draw with this sprite. It is taken once, since
        // the ground gives its sprite away.
        if (frame == null) TakeFrame(root.Need<Image>());
        Frame(top, "EquipmentHeaderFrame", Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
        // Each goes behind all others.
        Frame(root, "EquipmentResistanceFrame", Vector2.UnitX, Vector2.UnitX, new(-600, 0), new(0, 365));
        // Comes last, because each rim takes index 0 and pushes the earlier ones up: the outer rim
        // ends up beneath the resistance rim.
        Frame(root, "EquipmentOuterFrame", Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);

        var level = top.Need("LevelValue").Need<Text>();
        (level.FontSize, level.Wrap, level.ShrinkTo, level.CutBelow) = (TitleSize, false, 1, false);
        // Half of all the room gained, not of the last change, so repeated fits do not drift:
        // width 1856 gives 288 and puts the LV caption at 295.6.
        float side = (width - LeastWidth) / 2;
        Caption(top, "EquipmentLevelTitle", "LV", new(side + 7.6f, -67.5f), left: true);
        Caption(top, "EquipmentHpTitle", "HP", new(side + 7.6f, -147.4f), left: true);
        Caption(root, "EquipmentAttackTitle", "攻击力", new(side + 56, 280), left: false);
        Caption(root, "EquipmentDefenseTitle", "防卫力", new(side + 214, -50), left: false);
    }

    void TakeFrame(Image ground)
    {
        // The copy has borders of 12, which keep their thickness when Frame draws it sliced at any
        // size.
        if (ground.Sprite is { } sprite) frame = new Sprite(sprite.Name, sprite.Picture, sprite.Area, new(0.5f), sprite.PixelsPerUnit, (12, 12, 12, 12));
        (ground.Sprite, ground.Tint) = (null, Palette.Dusk);
    }

    public void FitTank(float width, float delta)
    {
        var main = Entity.Need("Main");
        Entity center = main.Need("Center"), bottom = main.Need("Bottom");
        main.Need<Rect>().Width = center.Need<Rect>().Width = bottom.Need<Rect>().Width = width;
        Shift(center.Need("TankStat").Need<Rect>(), delta / 2);
        Shift(center.Need("TankLook").Need<Rect>(), -delta / 2);
        Shift(center.Need("Image").Need<Rect>(), -delta / 2);
        foreach (var row in bottom.Children)
        {
            var rect = row.Need<Rect>();
            rect.Width += delta;
            Shift(rect, delta / 2);
            if (row.Find("Title")?.Get<Rect>() is not { } title) continue;
            WidenName(title, delta);
            foreach (string name in (string[])["Cursor", "Icon"]) if (row.Find(name)?.Get<Rect>() is { } part) Shift(part, -delta / 2);
        }
    }

    /// <summary>
    /// Moves from where the part is now, so callers pass only the change since the last fit.
    /// </summary>
    public void Shift(Rect rect, float dx) => rect.Place += new Vector2(dx, 0);

    /// <summary>A rim behind all that lies in the parent.</summary>
    public void Frame(Entity parent, string name, Vector2 min, Vector2 max, Vector2 offsetMin, Vector2 offsetMax)
    {
        // Found again by name, so later fits move the same rim and do not pile up new ones.
        var element = parent.Find(name) ?? Ui.Box(parent, name);
        element.Index = 0;
        var rect = element.Need<Rect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Added) = (min, max, offsetMax - offsetMin);
        // Turns corner offsets into a place for the pivot. Offsets (-600, 0) and (0, 365) add a
        // size of 600 by 365; with the pivot in the middle the place is (-300, 182.5).
        rect.Place = offsetMin + rect.Added * rect.Pivot;
        var image = element.GetOrAdd<Image>();
        (image.Sprite, image.Sliced, image.Hollow, image.Catches) = (frame, true, true, false);
    }

    public void Caption(Entity parent, string name, string value, Vector2 position, bool left)
    {
        var element = parent.Find(name) ?? Ui.Box(parent, name);
        Ui.Place(element, left ? "T/L" : "C", position.X, position.Y, left ? 170 : 270, 74);
        var text = element.Get<Text>() ?? Ui.Write(element);
        (text.Content, text.FontSize, text.Tint, text.Align, text.Catches) = (value, TitleSize, Color.White, left ? Align.Left : Align.Center, false);
    }
}

/// <summary>Lies on the box of a name. Moves a name that is too long for it to and fro while its row is chosen.</summary>
public sealed class EquipmentNameScroll : Component
{
    /// <summary>Units a second, and seconds of rest at both ends.</summary>
    const float Speed = 50, Rest = 1;

    public Text? label;
    public Entity? row;
    public string previous = "";
    /// <summary>Seconds since it began.</summary>
    public float elapsed;

    public void Bind(Text text, Entity owner)
    {
        // Only another label or another text starts over. Binding the same name again, as a redraw
        // may do, lets the movement run on.
        if (text != label || text.Content != previous) (elapsed, previous) = (0, text.Content);
        (label, row) = (text, owner);
        // Sets width and place at once, without waiting for the next frame.
        Tick(0);
    }

    protected override void SwitchedOn() => elapsed = 0;
    protected override void FrameTick() => Tick(GameTime.UnscaledDelta);

    public void Tick(float dt)
    {
        if (!label.Exists()) return;
        float box = Need<Rect>().Width, length = label.PreferredWidth, overflow = MathF.Max(length - box, 0);
        bool scrolls = overflow > 0 && IsChosen;
        // Falls back to 0 when the row is no longer chosen, so the next choice begins with the
        // rest at the start of the name.
        elapsed = scrolls ? elapsed + dt : 0;
        var rect = label.Need<Rect>();
        // At least as wide as its text, so that the whole name exists to be moved through the box.
        rect.Width = MathF.Max(length, box);
        rect.Place = new(scrolls ? -OffsetAt(elapsed, overflow) : 0, 0);
    }

    /// <summary>
    /// The row named CurEquip counts as chosen at all times, the others only while their cursor is
    /// shown.
    /// </summary>
    bool IsChosen => row.Exists() && (row.Name == "CurEquip" || row.Find("Cursor") is { Shown: true });

    /// <summary>Rests, runs to the end, rests, runs back.</summary>
    static float OffsetAt(float seconds, float overflow)
    {
        // With an overflow of 100 a run takes 2 seconds and the round 6: rest until 1, at the end
        // by 3, rest until 4, back at 0 by 6.
        float way = overflow / Speed, t = seconds % (2 * way + 2 * Rest);
        // The clamp makes both rests: before second 1 the product is negative and gives 0, and
        // after the run it stays at the overflow.
        return t < way + 2 * Rest ? Math.Clamp((t - Rest) * Speed, 0, overflow) : overflow - (t - 2 * Rest - way) * Speed;
    }
}

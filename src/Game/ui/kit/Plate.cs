namespace Vantor;

/// <summary>The ground of a row or key. It follows the row's marker, so all lists show their cursor alike.</summary>
public sealed class Plate : Widget, IPointer
{
    /// <summary>None draws nothing.</summary>
    public Sprite? normal, chosen;
    /// <summary>While a panel that was opened from this row reads the buttons.</summary>
    public Sprite? waiting;
    /// <summary>For what cannot be taken.</summary>
    public Sprite? barred;
    /// <summary>Its colour tells the last two.</summary>
    public Text? label;
    public Entity? marker;
    /// <summary>Distance from the upper and lower edge, where rows touch each other.</summary>
    public float inset;

    readonly Image _picture = new();
    readonly Text _shadow = new() { Tint = Palette.Ink };

    public bool IsChosen => marker is { Shown: true };

    protected override void Paint(Painter painter)
    {
        var state = State;
        Draw(painter, state);
        if (state != barred || barred == null) return;
        if (IsChosen) Draw(painter, Ui.Art("mark"));
        DrawShadow(painter);
    }

    Sprite? State =>
        barred != null && label is { Tint.A: < 0.2f } ? barred
        : IsChosen ? chosen ?? normal
        : waiting != null && label?.Tint == ConstantSet.selectedRed ? waiting
        : normal;

    void Draw(Painter painter, Sprite? sprite)
    {
        if (sprite == null) return;
        _picture.Sprite = sprite;
        painter.Draw(_picture, painter.Min + new Vector2(0, inset), painter.Max - new Vector2(0, inset));
    }

    /// <summary>The letters of what cannot be taken are nearly clear: their shadow keeps them readable.</summary>
    void DrawShadow(Painter painter)
    {
        if (label?.Entity.Get<Rect>() is not { } rect) return;
        _shadow.Content = System.Text.RegularExpressions.Regex.Replace(label.Content, "<[^>]*>", "");
        (_shadow.FontSize, _shadow.Align, _shadow.Wrap, _shadow.ShrinkTo) = (label.FontSize, label.Align, label.Wrap, label.ShrinkTo);
        var (min, max) = rect.Area;
        Vector3 lower = Entity.ToLocal(new(min, 0)), upper = Entity.ToLocal(new(max, 0));
        painter.Draw(_shadow, new(lower.X, lower.Y), new(upper.X, upper.Y));
    }

    bool _wasChosen;

    /// <summary>The choice list moves its cursor by itself before the click comes here.</summary>
    void IPointer.PointerDown(int id) => _wasChosen = IsChosen;
    void IPointer.PointerClick(int id) => Entity.GetAbove<CursorGuide>()?.Clicked(this, _wasChosen);
}

/// <summary>The shell that points at the chosen row. Panels switch its object on and off.</summary>
public sealed class Marker : Widget
{
    static readonly Vector2 Size = new(68.4f, 43.6f);
    /// <summary>Seconds of one swing, in which the shell goes forward by two pixels of the art.</summary>
    const double Swing = 0.8;

    /// <summary>Place of the tip, from the row's left edge.</summary>
    public float tip = 8;
    /// <summary>The plate below is red, and so are the shadows on it.</summary>
    public bool onRed;

    readonly Image _shell = new() { Sprite = Ui.Art("shell") };

    protected override void Paint(Painter painter)
    {
        int step = (int)(GameTime.Unscaled / Swing * 4) % 4;
        float forward = (2 - (step == 3 ? 1 : step)) * Ui.ArtPixel;
        var middle = new Vector2(painter.Min.X + tip - Size.X / 2 + forward, (painter.Min.Y + painter.Max.Y) / 2);
        painter.Draw(_shell, middle - Size / 2, middle + Size / 2);
    }

    protected override void SwitchedOn() => ColourShadows(Palette.Rust1);
    protected override void SwitchedOff() => ColourShadows(Palette.Ink);

    void ColourShadows(Color color)
    {
        if (!onRed || Entity.Parent is not { } row) return;
        foreach (var child in row.Children) if (child.Get<Text>() is { Shadow: not null } text) text.Shadow = color;
    }
}

namespace VantorNet.WorldBoss;

/// <summary>Draws a tank model with one large picture. The model's own parts stay hidden behind it and still tell which way it looks.</summary>
public abstract class LayeredVisual : Component
{
    readonly List<(SpriteRenderer Part, bool On)> _originals = [];
    readonly List<(SpriteRenderer Part, Vector3 Home)> _layers = [];
    readonly List<(Entity Port, Vector3 Home)> _ports = [];
    SpriteRenderer _model = null!;

    private protected LayeredArt Art { get; private set; } = null!;
    /// <summary>Holds all layers; its place is the ground below the tank.</summary>
    public Entity Root { get; private set; } = null!;
    public SpriteRenderer Hull { get; private set; } = null!;
    private protected SpriteRenderer[] Weapons { get; private set; } = [];
    /// <summary>The tank looks to the right.</summary>
    private protected bool IsFlipped { get; private set; }

    private protected void Build(LayeredArt art, string name, LayeredArt.Weapon[] weapons)
    {
        Art = art;
        _model = Need<SpriteRenderer>();
        foreach (var part in Entity.GetAll<SpriteRenderer>())
            if (!IsSmoke(part.Entity)) _originals.Add((part, part.On));
        Root = Entity.Add(new Entity(name) { Layer = Entity.Layer });
        Hull = Layer("Hull", art.Hull, default, 2);
        Weapons = [.. weapons.Select((weapon, i) => Layer(weapon.Name, art.Weapons[i], art.At(LayeredArt.HingeOf(weapon)), weapon.IsLid ? 5 : 1))];
        HideOriginals();
        Entity.Add<ThunderBattleFrame>();
    }

    /// <summary>Smoke and its picture stay seen over a damaged tank.</summary>
    bool IsSmoke(Entity part)
    {
        for (var above = part; above != null && above != Entity; above = above.Parent)
            if (above.Name.StartsWith("Anim_maoyan", StringComparison.Ordinal)) return true;
        return false;
    }

    /// <param name="order">From the unit's own on, up to 5: other units stand right in front.</param>
    private protected SpriteRenderer Layer(string name, Sprite sprite, Vector3 home, int order)
    {
        var layer = Root.Add(new Entity(name) { Layer = Root.Layer }).Add<SpriteRenderer>();
        (layer.Sprite, layer.DrawLayer, layer.Order) = (sprite, _model.DrawLayer, _model.Order + order);
        _layers.Add((layer, home));
        return layer;
    }

    /// <summary>A point on a weapon, where its shots leave.</summary>
    private protected Entity Port(string name, SpriteRenderer weapon, (int X, int Y) place, LayeredArt.Weapon cut)
    {
        var port = weapon.Entity.Add(new Entity(name) { Layer = Root.Layer });
        _ports.Add((port, Art.At(place) - Art.At(LayeredArt.HingeOf(cut))));
        return port;
    }

    /// <summary>Everything back at its place, turned as the model is.</summary>
    private protected void ResetLayers()
    {
        IsFlipped = _model.FlipX;
        foreach (var (layer, home) in _layers) (layer.FlipX, layer.Entity.LocalPosition, layer.Entity.AngleZ) = (IsFlipped, Face(home), 0);
        foreach (var (port, home) in _ports) port.LocalPosition = Face(home);
    }

    /// <summary>Everything as it stands at this moment.</summary>
    private protected abstract void Pose();

    private protected Vector3 Face(Vector3 place) => IsFlipped ? place with { X = -place.X } : place;
    /// <summary>The sign of what turns, or moves to the rear.</summary>
    private protected int Side => IsFlipped ? -1 : 1;

    /// <summary>0 to 1, slow at both ends.</summary>
    public static float Ease(float share)
    {
        share = Math.Clamp(share, 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>0 to 1: back at once, and slowly forward again.</summary>
    public static float Kick(float time, float launch, float life)
    {
        const float rise = 0.045f;
        float age = time - launch;
        if (age < 0 || age >= life) return 0;
        return age < rise ? Ease(age / rise) : 1 - Ease((age - rise) / (life - rise));
    }

    /// <summary>To the rear, in pixels of the picture.</summary>
    private protected void Push(Entity part, float pixels) => part.LocalPosition += new Vector3(Side * pixels / Art.PixelsPerUnit, 0, 0);

    /// <summary>Whoever turned the model has turned the layers step by step too.</summary>
    public void SyncFacing() { if (_model.FlipX != IsFlipped) Pose(); }

    void HideOriginals() { foreach (var (part, _) in _originals) part.On = false; }

    protected override void SwitchedOn() => HideOriginals();
    protected override void SwitchedOff() { foreach (var (part, wasOn) in _originals) if (part.Exists()) part.On = wasOn; }
    protected override void LateTick()
    {
        SyncFacing();
        HideOriginals();
    }
}

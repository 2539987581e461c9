namespace Vantor;

/// <summary>Gives an equipment panel the width of the window, while pieces show their devour levels beside their names.</summary>
public sealed class EquipmentWideLayout : Component
{
    /// <summary>The width that the panel has now.</summary>
    public float appliedWidth = 1280;
    public Sprite? frame;

    /// <summary>Does nothing while no levels are shown.</summary>
    [NotBuilt] public static void Apply(Panel panel) { }
    [NotBuilt] public void Fit() { }
    [NotBuilt] public void FitTank(float width, float delta) { }
    public void Shift(Rect rect, float dx) => rect.Place += new Vector2(dx, 0);
    [NotBuilt] public void Frame(Entity parent, string name, Vector2 min, Vector2 max, Vector2 offsetMin, Vector2 offsetMax) { }
    [NotBuilt] public void Caption(Entity parent, string name, string value, Vector2 position, bool left) { }
}

/// <summary>Moves a name that is too long for its box to and fro while its row is chosen.</summary>
public sealed class EquipmentNameScroll : Component
{
    public Text? label;
    public Entity? row;
    public string previous = "";
    /// <summary>Seconds since it began.</summary>
    public float elapsed;

    [NotBuilt] public void Bind(Text text, Entity owner) => (label, row) = (text, owner);
    [NotBuilt] public void Tick(float dt) { }
}

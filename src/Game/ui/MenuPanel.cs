namespace Vantor;

/// <summary>The main menu: eight entries, the party with its HP and SP, the place and the gold. It also knows which panel reads the buttons.</summary>
public sealed class MenuPanel : GridPanel
{
    public static MenuPanel instance = null!;
    public static MenuPanel? GetInstance() => instance;

    /// <summary>The panels that its entries open lie inside it.</summary>
    public static readonly string[] Nested = ["BaoguoPanel", "UpdownPanel", "EquipPanel", "SkillPanel", "StatPanel", "AmmoPanel", "SettingPanel"];

    /// <summary>The object of the panel that reads the buttons; with none, nobody does.</summary>
    public Entity? activeUI;

    /// <summary>Place and scale of a tank's picture when it was first drawn.</summary>
    public readonly Dictionary<Entity, Vector2> tankIconHomes = [];
    public readonly Dictionary<Entity, Vector3> tankIconScales = [];

    protected override Entity Cells => Entity.Need("Main/LeftPanel");
    protected override Color PlainText => Color.Black;

    public bool IsUIEnable(Entity? uiobj) => activeUI == uiobj;

    protected override void Created()
    {
        base.Created();
        foreach (string name in Nested) Entity.Find(name)?.Show();
    }

    [NotBuilt] public override void Open((int x, int y) pos) { }
    [NotBuilt] public override void OnEnter() { }
    [NotBuilt] protected override void OnBack() { }
    /// <summary>Opens the entry at once.</summary>
    [NotBuilt] public void OnDirectlyToUI((int x, int y) pos) { }
    [NotBuilt] public void RefreshTop() { }
    [NotBuilt] public void RefreshMain() { }
    public void Test() => ItemUtil.AddItem("tc_0009");
}

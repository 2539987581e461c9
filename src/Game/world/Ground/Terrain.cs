/*
 * Ties each ground name to the way it lies and to the method that paints it. GroundPainter looks
 * up every named cell with Named, sorts the distinct kinds by Order and calls Paint for each whose
 * layer is not empty. The place in All is the painting order, so moving a line changes what covers
 * what. The constructor is private and each name has one object, so cells of the same kind can be
 * compared by reference.
 */
namespace Vantor;

/// <summary>
/// Says how a kind meets its neighbours, not when it is painted: ice and water are On, yet come
/// after the Floor kinds in All.
/// </summary>
enum Lies
{
    /// <summary>Natural ground, which goes on below everything beside it.</summary>
    Below,

    /// <summary>With an uneven edge on other ground.</summary>
    On,

    /// <summary>Exactly on its cells, but also below what lies on it.</summary>
    Floor,

    /// <summary>Exactly on its cells.</summary>
    Wall,
}

/// <summary>What a cell of the ground may be. Maps name it "ground/" and the name.</summary>
sealed class Terrain
{
    /// <summary>Later ones are painted over earlier ones.</summary>
    static readonly Terrain[] All =
    [
        new("sand", Lies.Below, OpenGround.Sand),
        new("dunes", Lies.Below, OpenGround.Dunes),
        new("cave", Lies.Below, OpenGround.Cave),
        new("snow", Lies.Below, OpenGround.Snow),
        new("heath", Lies.Below, FarGround.Heath),
        new("coal", Lies.Below, FarGround.CoalDust),
        new("earth", Lies.On, OpenGround.Earth),
        new("clay", Lies.On, OpenGround.Clay),
        new("grass", Lies.On, OpenGround.Grass),
        new("marsh", Lies.On, OpenGround.Marsh),
        new("field", Lies.On, OpenGround.Field),
        new("pavement", Lies.On, OpenGround.Pavement),
        new("cobbles", Lies.On, FarGround.Cobbles),
        new("road", Lies.On, OpenGround.Road),
        new("boards", Lies.Floor, Floors.Boards),
        new("steel", Lies.Floor, Floors.Steel),
        new("tiles", Lies.Floor, Floors.Tiles),
        new("belt", Lies.Floor, Floors.Belt),
        new("ice", Lies.On, Liquids.Ice),
        new("oil", Lies.On, Liquids.Oil),
        new("water", Lies.On, Liquids.Water),
        new("poison", Lies.On, Liquids.Poison),
        new("acid", Lies.On, Liquids.Acid),
        new("lava", Lies.On, Liquids.Lava),
        new("cliff", Lies.On, Walls.Cliff),
        new("rock", Lies.On, Walls.Rock),
        new("icecliff", Lies.On, Walls.IceCliff),
        new("wall", Lies.Wall, Walls.Top),
        new("backwall", Lies.Wall, Walls.Papered(GroundColors.Teal2, GroundColors.Teal3)),
        new("backwall-red", Lies.Wall, Walls.Papered(GroundColors.Rust1, GroundColors.Rust2)),
        new("backwall-sand", Lies.Wall, Walls.Papered(GroundColors.Sand3, GroundColors.Sand4)),
        new("backwall-blue", Lies.Wall, Walls.Papered(GroundColors.Blue1, GroundColors.Blue2)),
        new("backwall-olive", Lies.Wall, Walls.Papered(GroundColors.Olive2, GroundColors.Olive3)),
        new("backwall-violet", Lies.Wall, Walls.Papered(GroundColors.Violet1, GroundColors.Violet2)),
        new("brickwall", Lies.Wall, Walls.Brick),
        new("steelwall", Lies.Wall, Walls.Steel),
        new("tilewall", Lies.Wall, Walls.Tiled),
    ];

    /// <summary>
    /// Has to stay below All: static fields start in the order they are written, and Numbered would
    /// meet null in an earlier place.
    /// </summary>
    static readonly Dictionary<string, Terrain> ByName = Numbered();

    readonly Action<GroundArea, GroundLayer> _paint;

    Terrain(string name, Lies lies, Action<GroundArea, GroundLayer> paint) => (Name, Lies, _paint) = (name, lies, paint);

    public static IEnumerable<string> Names => All.Select(terrain => terrain.Name);

    public string Name { get; }
    public Lies Lies { get; }
    /// <summary>
    /// Index in All, from sand with 0 upwards. It is set once, while ByName is built, before any
    /// caller can get hold of a Terrain.
    /// </summary>
    public int Order { get; private set; }

    /// <summary>
    /// An unknown name throws and lists the known ones, so a typing error in a map is not passed
    /// over as bare ground. Names are compared exactly, upper and lower case included.
    /// </summary>
    public static Terrain Named(string name) => ByName.TryGetValue(name, out var terrain) ? terrain
        : throw new ArgumentException($"There is no terrain '{name}'. Known: {string.Join(", ", Names)}");

    public void Paint(GroundArea area, GroundLayer layer) => _paint(area, layer);

    static Dictionary<string, Terrain> Numbered()
    {
        for (int i = 0; i < All.Length; i++) All[i].Order = i;
        // Throws if two lines of All share a name, which makes the whole type fail at its first
        // use.
        return All.ToDictionary(terrain => terrain.Name);
    }
}

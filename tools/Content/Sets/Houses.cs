/*
 * Lists the houses of one town as data and hands the whole table to House.DrawTown, which does the
 * drawing, so a new house needs only a new entry here.
 */
namespace Vantor.ContentTool;

/// <summary>Houses of the towns, by the map behind their door.</summary>
static class Houses
{
    /// <summary>
    /// Entries are set through the indexer, so a key written twice raises no error: the later house
    /// replaces the earlier. Houses without a sixth argument must name the optional ones, such as
    /// Chimney.
    /// </summary>
    static readonly Dictionary<string, House> All = new()
    {
        ["主角家"] = new(5, 4, "wood", "tin", 2, Chimney: 66),
        ["砂原车库"] = new(7, 4, "tin", "tin", 2, "wrench", Gate: 3, Fan: 90),
        ["砂原文博"] = new(6, 4, "brick", "slab", 3, "cross", Fan: 10),
        ["砂原传送"] = new(4, 4, "tin", "slab", 1, "wave", Fan: 44),
        ["砂原镇长家"] = new(7, 5, "brick", "tiles", 3, "star", Chimney: 14),
        ["砂原旅馆"] = new(6, 4, "wood", "planks", 2, "bed", Chimney: 80),
        ["砂原民居1"] = new(4, 4, "mud", "planks", 1, Chimney: 50),
        ["砂原民居2"] = new(5, 4, "mud", "tin", 2, Chimney: 12),
        ["砂原战车店"] = new(5, 4, "tin", "planks", 1, "gear", Gate: 2),
        ["砂原道具店"] = new(5, 4, "mud", "tiles", 2, "bag", Awning: "rust"),
        ["砂原猎人事务所"] = new(5, 4, "wood", "slab", 2, "gun", Fan: 6),
        ["砂原酒吧"] = new(6, 4, "wood", "tiles", 2, "cup", Awning: "teal", Chimney: 80),
        ["林间小屋"] = new(4, 3, "wood", "planks", 1, Chimney: 50),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 1, All);
    }
}

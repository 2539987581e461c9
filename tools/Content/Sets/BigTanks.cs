/*
 * Writes whole tanks as one picture per skin folder, and the crimson tank's launcher as a second
 * picture beside it.
 */
namespace Vantor.ContentTool;

/// <summary>Tanks that the game cuts out of one large picture each.</summary>
static class BigTanks
{
    public static void Draw(Output output)
    {
        foreach (var (name, art) in new[] { ("ApprovedCrimson", CrimsonTank.Art), ("ApprovedHu", TigerTank.Art), ("ApprovedDesert", DesertTank.Art) })
            output.Picture($"../VehicleSkins/{name}/Tank", art.File());
        output.Picture("../VehicleSkins/ApprovedCrimson/Launcher", CrimsonTank.Launcher().Enlarged(CrimsonTank.Art.Pixel));
        // Enlarging by 3 while tripling the pixels per unit leaves the tank's size in units
        // unchanged.
        output.Picture("../VehicleSkins/ApprovedThunder/Tank", ThunderTank.Whole().Enlarged(3), pixelsPerUnit: 3 * Output.Battle);
    }
}

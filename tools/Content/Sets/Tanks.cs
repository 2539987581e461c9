/*
 * Draws each tank of Chassis.All for battle, for the panels and for the map, and hands sheets,
 * pictures and the table of mounts to Output. The pictures are computed in parallel first; the
 * sheets are then filled one tank after another. OnMap supplies the map views, and Add passes a
 * piece on together with its anchor point.
 */
namespace Vantor.ContentTool;

/// <summary>Every chassis on the map, in battle and on the panels.</summary>
public static class Tanks
{
    public static void Draw(Output output)
    {
        TankPictures.DrawWeapons(output.Sheet("TankBattle/weapons", Output.Battle));
        // AsOrdered keeps the order of Chassis.All, and ToArray finishes the parallel work here,
        // so the loop below fills the sheets from one thread.
        var tanks = Chassis.All.AsParallel().AsOrdered()
            .Select(chassis => (chassis.Key, Battle: new TankPictures(chassis.Key, chassis.Value), Map: OnMap(chassis.Value))).ToArray();
        Sheet looks = output.Sheet("TankLook", Output.Interface);
        foreach (var (id, battle, map) in tanks)
        {
            Sheet battleSheet = output.Sheet($"TankBattle/{id}", Output.Battle);
            // Models are told apart by the name of the hull's picture.
            if (id == "tank_ltcj") ThunderTank.AddTo(battleSheet, id);
            else
            {
                for (int frame = 0; frame < 2; frame++) Add(battleSheet, $"{id}_{frame}", battle.Hulls[frame]);
                Add(battleSheet, $"{id}_turret", battle.Turret);
            }
            looks.Add(id, TankSigns.Small(Chassis.All[id], 48, 24));
            looks.Add($"{id}_line", TankSigns.Lines(battle.Assembled().Picture));
            output.Picture($"UI/{id}_C", TankSigns.OnScreen(Chassis.All[id], 48, 19), pixelsPerUnit: Output.Interface);
            Sheet mapSheet = output.Sheet($"TankMap/{id}");
            // 16 and 20 are the same point that OnMap gives to View; change both together.
            foreach (var (name, picture) in map) mapSheet.Add(name, GroundShadow.BelowTank(picture), (16, 20));
        }
        // Mounts has to give its JSON member without a trailing comma, since commas and braces are
        // added here.
        output.Tables["TankBattle/mounts.json"] = "{\n" + string.Join(",\n", tanks.Select(tank => tank.Battle.Mounts())) + "\n}\n";
    }

    static void Add(Sheet sheet, string name, Piece piece) => sheet.Add(name, piece.Picture, (piece.X, piece.Y));

    static (string, Picture)[] OnMap(Chassis chassis)
    {
        Model[] frames = [chassis.Map(chassis.Paint, 0), chassis.Map(chassis.Paint, 1)];
        return [.. from side in Enum.GetValues<Side>() from frame in new[] { 0, 1 }
            select ($"{side.ToString().ToLowerInvariant()}{frame}", frames[frame].View(side, 32, 34, 16, 20))];
    }
}

namespace Vantor.ContentTool;

/// <summary>Everybody who fights against the party.</summary>
public static class Monsters
{
    public static void Draw(Output output)
    {
        var drawn = Bestiary.All.AsParallel().AsOrdered().Select(monster => (Id: monster.Key, Monster: monster.Value, Pieces: monster.Value.InBattle())).ToArray();
        foreach (var (id, monster, pieces) in drawn)
        {
            for (int i = 0; i < pieces.Length; i++)
                output.Picture(i == 0 ? $"Monster/{id}" : $"Monster/{id}_{i}", pieces[i].Picture, (pieces[i].X, pieces[i].Y), Output.Battle);
            if (monster.IsOnMap) monster.DrawOnMap(output.Sheet($"MonsterMap/{id}"));
        }
        output.Tables["Monster/points.json"] = "{\n" + string.Join(",\n", drawn.Select(monster => Points(monster.Id, monster.Monster, monster.Pieces[0]))) + "\n}\n";
    }

    /// <summary>Middle and fire points, for those who build the templates: world units from the feet, y up. Great guns use the second fire point.</summary>
    static string Points(string id, Monster monster, Piece piece)
    {
        (int X, int Y) middle = (piece.Picture.Width / 2 - piece.X, piece.Picture.Height / 2 - piece.Y);
        (int X, int Y)[] fire = monster.FirePoints();
        if (fire.Length == 0) fire = [(piece.Picture.Width - piece.X - 3, middle.Y)];
        if (fire.Length == 1) fire = [fire[0], fire[0]];
        return $"  \"{id}\": {{ \"middle\": {TankPictures.Units(middle)}, \"fire\": [{string.Join(", ", fire.Select(TankPictures.Units))}] }}";
    }
}

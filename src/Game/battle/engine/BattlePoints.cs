using System.Text.Json;

namespace Vantor;

/// <summary>Where things sit on the pictures of a battle: an enemy's middle and muzzles, a tank's turret, weapons and smoke.</summary>
public static class BattlePoints
{
    public sealed record Enemy(Vector3 Middle, Vector3[] Fire);
    /// <param name="Muzzle">Counts from the weapon.</param>
    public sealed record Mount(Vector3 At, int Order, string Sprite, Vector3 Muzzle);
    /// <param name="Holes">For each hole what it shows, by "Main", "Second" and "Special".</param>
    public sealed record Tank(Mount? Turret, Dictionary<string, Mount>[] Holes, Vector3[] Smoke);

    const int MostHoles = 5;
    static Dictionary<string, Enemy>? _enemies;
    static Dictionary<string, Tank>? _tanks;

    /// <summary>None when the enemy's picture has no points.</summary>
    public static Enemy? OfEnemy(string id) => (_enemies ??= Read("Image/Monster/points.json", ReadEnemy)).GetValueOrDefault(id);
    public static Tank? OfTank(string chassis) => (_tanks ??= Read("Image/TankBattle/mounts.json", ReadTank)).GetValueOrDefault(chassis);

    static Dictionary<string, T> Read<T>(string path, Func<JsonElement, T> read)
    {
        if (Files.ReadContent(path) is not { } text) return [];
        return JsonElement.Parse(text).EnumerateObject().ToDictionary(entry => entry.Name, entry => read(entry.Value));
    }

    static Enemy ReadEnemy(JsonElement enemy) => new(Point(enemy.GetProperty("middle")), Points(enemy.GetProperty("fire")));

    static Tank ReadTank(JsonElement tank) => new(
        tank.TryGetProperty("turret", out var turret) ? ReadMount(turret) : null,
        [.. Enumerable.Range(1, MostHoles).Select(hole => tank.TryGetProperty("hole" + hole, out var kinds) ? kinds.EnumerateObject().ToDictionary(kind => kind.Name, kind => ReadMount(kind.Value)) : [])],
        tank.TryGetProperty("smoke", out var smoke) ? Points(smoke) : []);

    static Mount ReadMount(JsonElement mount) => new(
        Point(mount.GetProperty("at")), mount.GetProperty("order").GetInt32(),
        mount.TryGetProperty("sprite", out var sprite) ? sprite.GetString()! : "",
        mount.TryGetProperty("muzzle", out var muzzle) ? Point(muzzle) : default);

    static Vector3[] Points(JsonElement list) => [.. list.EnumerateArray().Select(Point)];
    static Vector3 Point(JsonElement point) => new(point[0].GetSingle(), point[1].GetSingle(), 0);
}

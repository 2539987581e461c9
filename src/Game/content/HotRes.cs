namespace Vantor;

/// <summary>Finds templates and sprites by id: downloaded ones first, wherever they lie in the package, then those in the shipped folder. Missing gives none.</summary>
public static class HotRes
{
    public static Entity? LoadPrefab(string builtinFolder, string? id) =>
        string.IsNullOrEmpty(id) ? null : Downloaded(id) ?? Templates.Get($"{builtinFolder}/{id}");
    public static Sprite? LoadSprite(string builtinFolder, string? id) =>
        string.IsNullOrEmpty(id) ? null : DownloadedSprite(id) ?? Sprite.Get($"{builtinFolder}/{id}");
    public static T? LoadComponent<T>(string builtinFolder, string? id) where T : Component => LoadPrefab(builtinFolder, id)?.Get<T>();

    public static Entity? Downloaded(string id) => AssetService.Find(id, ".json") is { } path ? Templates.Get(path) : null;
    public static Sprite? DownloadedSprite(string id) => AssetService.Find(id, ".png") is { } path ? Sprite.Get(path) : null;

    /// <summary>From the table; a downloaded one is added to it.</summary>
    public static EnemyConfig? LoadEnemyConfig(string? id)
    {
        if (string.IsNullOrEmpty(id)) return null;
        if (DataUtil.enemyConfigDic.GetValueOrDefault(id) is { } known) return known;
        if (LoadComponent<EnemyConfig>("Prefab/EnemyConfig", id) is { } found) return DataUtil.enemyConfigDic[id] = found;
        return null;
    }
}

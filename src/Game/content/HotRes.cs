namespace Vantor;

/// <summary>Finds templates and sprites by id: downloaded ones first, then those in the shipped folder. Missing gives none.</summary>
public static class HotRes
{
    /// <param name="keepAlive">Downloaded content stays loaded for the whole run.</param>
    [NotBuilt] public static Entity? LoadPrefab(string builtinFolder, string? id, bool keepAlive) =>
        string.IsNullOrEmpty(id) ? null : Templates.Get($"{builtinFolder}/{id}");
    [NotBuilt] public static Sprite? LoadSprite(string builtinFolder, string? id, bool keepAlive) =>
        string.IsNullOrEmpty(id) ? null : Sprite.Get($"{builtinFolder}/{id}");
    public static T? LoadComponent<T>(string builtinFolder, string? id, bool keepAlive) where T : Component =>
        LoadPrefab(builtinFolder, id, keepAlive)?.Get<T>();

    /// <summary>From the table; a downloaded one is added to it.</summary>
    [NotBuilt] public static EnemyConfig? LoadEnemyConfig(string? id) =>
        string.IsNullOrEmpty(id) ? null : DataUtil.enemyConfigDic.GetValueOrDefault(id) ?? LoadComponent<EnemyConfig>("Prefab/EnemyConfig", id, true);
}

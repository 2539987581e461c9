namespace Vantor;

/// <summary>Definitions that downloaded content adds or replaces.</summary>
public static partial class DataUtil
{
    /// <summary>Takes the definition from the template of that id; false when there is none.</summary>
    [NotBuilt] public static bool RegisterHotConfig<T>(OrderedDictionary<string, T>? dict, string builtinFolder, string id) where T : Component => false;
    [NotBuilt] public static void RegisterActorSkin(ActorSkinConfig? skin) { }
    /// <summary>A fax destination, or one of the time tunnel.</summary>
    [NotBuilt] public static void AddOrSetTeleport(string key, string locId, string tpId, bool tunnel) { }
    /// <summary>To be called after items have changed.</summary>
    [NotBuilt] public static void RebuildLegendItemPools() { }
}

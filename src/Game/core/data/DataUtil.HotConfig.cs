namespace Vantor;

/// <summary>Definitions that downloaded content adds or replaces.</summary>
public static partial class DataUtil
{
    /// <summary>Takes the definition from the template of that id; false when there is none.</summary>
    public static bool RegisterHotConfig<T>(OrderedDictionary<string, T>? dict, string builtinFolder, string id) where T : Component
    {
        if (dict == null || string.IsNullOrEmpty(id)) return false;
        if (HotRes.LoadPrefab(builtinFolder, id) is not { } template)
        {
            Log.Warning($"[HotContent] 配置 {id} 在热更包与内置目录（{builtinFolder}）里都找不到，已跳过");
            return false;
        }
        if (template.Get<T>() is not { } definition)
        {
            Log.Warning($"[HotContent] 配置 {id} 上没挂 {typeof(T).Name} 组件，已跳过");
            return false;
        }
        dict[id] = definition;
        return true;
    }

    /// <summary>A skin that names no member belongs to the one whose id stands before the first "_" of its own.</summary>
    public static void RegisterActorSkin(ActorSkinConfig? skin)
    {
        if (!skin.Exists() || string.IsNullOrEmpty(skin.id)) return;
        actorSkinDic[skin.id] = skin;
        string actorId = !string.IsNullOrEmpty(skin.actorId) ? skin.actorId : skin.id.IndexOf('_') is > 0 and var end ? skin.id[..end] : skin.id;
        if (!actorSkinsByActor.TryGetValue(actorId, out var skins)) actorSkinsByActor[actorId] = skins = [];
        // Downloaded content is applied several times in a run, each time with new objects.
        skins.RemoveAll(old => old.id == skin.id);
        skins.Add(skin);
        skins.Sort((a, b) => string.CompareOrdinal(a.id, b.id));
        ActorSkinResolver.ClearCache();
    }
    /// <summary>A fax destination, or one of the time tunnel.</summary>
    public static void AddOrSetTeleport(string key, string locId, string tpId, bool tunnel)
    {
        if (!string.IsNullOrEmpty(key)) (tunnel ? teleportDic2 : teleportDic)[key] = (locId, tpId);
    }
    /// <summary>To be called after items have changed.</summary>
    public static void RebuildLegendItemPools()
    {
        legendItemPoolAll.Clear();
        legendItemPoolAll.AddRange(itemDataDic.Values.Where(item => item.Exists() && IsEquip(item.itemType)));
        legendItemPoolHumanEquip.Clear();
        legendItemPoolHumanEquip.AddRange(legendItemPoolAll.Where(item => IsHumanEquip(item.itemType)));
    }
}

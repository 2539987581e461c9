namespace Vantor;

/// <summary>What enemies around the town of Dovrin drop, besides what all others do. One of them drops two pieces.</summary>
public static class DovrinEquipmentDrops
{
    public sealed class EnemyPool { public string enemyId = ""; public List<string> itemIds = []; }

    public sealed class Pool
    {
        public List<string> enemyIds = [], itemIds = [];
        public float rate, rageRate;
        public string doubleDropEnemyId = "", rageEnemyId = "", rageGuaranteedItemId = "";
        /// <summary>When it is there, each enemy has a share of its own: every piece of it is as likely.</summary>
        public List<EnemyPool>? enemyPools;
    }

    static Pool? pool;

    static Pool? Config => pool ??= DataFile.Read<Pool>("TownRegions/DovrinEquipmentDrops");

    public static bool AppliesTo(EnemyConfig? enemy) => enemy != null && Config?.enemyIds.Contains(enemy.id) == true;
    /// <summary>Nobody else drops it.</summary>
    public static bool IsExclusiveItem(string? id) => Config is { } pool && !string.IsNullOrEmpty(id) && (id == pool.rageGuaranteedItemId || pool.itemIds.Contains(id));
    public static bool IsBattleInDovrin => TownRegionWorld.IsDovrinPosition(BattleParam.locId ?? "", BattleParam.locX, BattleParam.locY);

    /// <summary>Nothing, unless everything that it drops exists. It knows no save and no battle, so that the server rolls as the game does.</summary>
    public static List<string> Roll(EnemyConfig enemy)
    {
        if (Config is not { itemIds.Count: > 0 } pool || !AppliesTo(enemy)) return [];
        bool rages = enemy.id == pool.rageEnemyId;
        if (rages && pool.rageGuaranteedItemId == "") return [];
        var own = rages || pool.enemyPools == null ? pool.itemIds : pool.enemyPools.Find(share => share.enemyId == enemy.id)?.itemIds ?? [];
        if (own.Count == 0 || pool.itemIds.Count % own.Count != 0 || Dice.Next() >= (rages ? pool.rageRate : pool.rate)) return [];
        string found = own[Dice.Range(0, pool.itemIds.Count) * own.Count / pool.itemIds.Count];
        List<string> drops = rages ? [pool.rageGuaranteedItemId, found] : [found];
        return drops.TrueForAll(id => DataUtil.TryGetItemData(id, out _)) ? drops : [];
    }

    /// <summary>Puts what a beaten enemy drops into <see cref="BattleParam.getItems"/>.</summary>
    public static void AddDrop(EnemyConfig enemy, bool dungeonLoot, int starLegend)
    {
        if (BattleRules.NoDrop || !IsBattleInDovrin) return;
        var drops = Roll(enemy);
        if (drops.Exists(ServerBattleDropClient.BlockLocalEquipment)) return;
        foreach (string id in drops)
            if (BattleParam.getItems.TryGetValue(id, out var found))
            {
                found.num++;
                found.isLegend |= dungeonLoot;
            }
            else BattleParam.getItems[id] = new(1, dungeonLoot, enemy.level, starLegend);
    }
}

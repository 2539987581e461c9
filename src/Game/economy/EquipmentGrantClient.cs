namespace Vantor;

/// <summary>Asks the server for equipment, which it issues with instance ids.</summary>
public sealed class EquipmentGrantClient : Component
{
    /// <summary>The zone issues equipment; without it there is none, but for drops, rewards and found tanks.</summary>
    public static bool Supported { get; set; }

    /// <summary>It can be asked now: the game is online, and the connection is up.</summary>
    [NotBuilt] public static bool Available => false;

    /// <summary>Something that was paid for is still on its way.</summary>
    [NotBuilt] public static bool HasPendingFinancialGrant => false;
    [NotBuilt] public static void ResetFinancialSession() { }

    /// <summary>One item wanted.</summary>
    public sealed class Ask(string itemId, int num)
    {
        public string itemId = itemId;
        public int num = Math.Max(1, num);
        /// <summary>Its affix: "" none, "roll" by the server, "affix" a given one, "design" with given stars too.</summary>
        public string mode = "";
        public string affixId = "";
        public int affixStar;
        /// <summary>Of the enemy that dropped it.</summary>
        public int enemyLevel, enemyLegend;
        public bool dungeon;
    }

    /// <summary>The same on its way to the server.</summary>
    public sealed class Req { public string reqId = "", src = ""; public ReqItem[] items = []; }
    public sealed class ReqItem
    {
        public string itemId = "";
        public int num = 1;
        public string mode = "", affixId = "";
        public int affixStar, enemyLevel, enemyLegend;
        public bool dungeon;
    }
    /// <summary>One entry for each piece.</summary>
    public sealed class Resp { public RespItem[]? granted; public string[]? rejected; public int replay; }
    public sealed class RespItem { public string? itemId; public int num; public string? itemJson, instanceId, affixId; public int affixStar; }

    /// <summary>The answer comes later, once: the items, or none when it was refused.</summary>
    [NotBuilt] public static void Grant(string src, List<Ask> asks, Action<List<ItemInstance>?>? onDone) => onDone?.Invoke(null);
    public static void Grant(string src, string itemId, int num, Action<List<ItemInstance>?>? onDone) => Grant(src, [new Ask(itemId, num)], onDone);
    /// <summary>Gives everything fitted to a new tank its ids.</summary>
    [NotBuilt] public static void GrantTankEquipment(TankStat tank, Action<bool> complete, bool rollUnconfigured) => complete(false);
}

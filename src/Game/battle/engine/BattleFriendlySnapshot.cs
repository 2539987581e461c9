namespace Vantor;

/// <summary>A friendly match leaves the party as it was: keeps what the match may use up, and gives it back.</summary>
public static class BattleFriendlySnapshot
{
    public sealed class ActorSnap
    {
        public required ActorStat a;
        public int hp;
        /// <summary>In the order of the skills.</summary>
        public int[]? skillUseLeft;
    }

    public sealed class TankSnap
    {
        public required TankStat t;
        public int sp;
    }

    public sealed class ItemSnap
    {
        public required ItemInstance it;
        public int num, ammo;
    }

    public static readonly List<ActorSnap> _actors = [];
    public static readonly List<TankSnap> _tanks = [];
    public static readonly List<ItemSnap> _items = [];
    public static bool _captured;

    /// <summary>Keeps an older one that is still held.</summary>
    [NotBuilt] public static void Capture() { }
    [NotBuilt] public static void Restore() { }
    public static void Clear()
    {
        _actors.Clear();
        _tanks.Clear();
        _items.Clear();
        _captured = false;
    }

    public static void AddItems(ItemInstance?[]? items) => AddItems(items?.ToList());
    public static void AddItems(List<ItemInstance?>? items) => items?.ForEach(AddItem);
    /// <summary>Each once.</summary>
    [NotBuilt] public static void AddItem(ItemInstance? item) { }
}

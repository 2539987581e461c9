/*
 * Copies the party's state out of the save and later writes it back. Capture fills the static
 * lists and sets _captured last; Restore does nothing without that flag and ends by clearing
 * everything, even after an error. The snapshots point at the live actors, tanks and items and
 * keep old numbers beside them, so restoring changes those same objects. One snapshot is held at a
 * time.
 */
namespace Vantor;

/// <summary>
/// A friendly match leaves the party as it was: keeps what the match may use up, lose or exchange, and gives it back.
/// </summary>
public static class BattleFriendlySnapshot
{
    public sealed class ActorSnap
    {
        public required ActorStat a;
        public int hp, zhongsuan;
        public string? tankId;
        /// <summary>In the order of the skills.</summary>
        public int[]? skillUseLeft;
        /// <summary>A broken shield is another item.</summary>
        public required ItemInstance?[] equiped;
    }

    public sealed class TankSnap
    {
        public required TankStat t;
        public int sp, zhongsuan;
        public required List<ItemInstance> items, ammos;
    }

    /// <summary>
    /// Kept for each item instance, so its counts can be restored wherever the item lies by then.
    /// </summary>
    public sealed class ItemSnap
    {
        public required ItemInstance it;
        public int num, ammo;
    }

    public static readonly List<ActorSnap> _actors = [];
    public static readonly List<TankSnap> _tanks = [];
    public static readonly List<ItemSnap> _items = [];
    /// <summary>The bag loses items that are used up.</summary>
    static List<ItemInstance> _bag = [];
    public static bool _captured;

    /// <summary>Keeps an older one that is still held.</summary>
    public static void Capture()
    {
        // Without a save nothing is held, and a later Restore returns at once.
        if (_captured || SaveManager.GetSavePlayer() is not { } save) return;
        Clear();
        try
        {
            foreach (var actor in save.actors)
            {
                // The spreads copy the arrays; sharing them would let the match change the
                // snapshot too. A missing skill is stored as 0, which keeps the indexes in step
                // for Restore.
                _actors.Add(new()
                {
                    a = actor, hp = actor.hp, zhongsuan = actor.zhongsuan, tankId = actor.tankId, equiped = [.. actor.equiped],
                    skillUseLeft = [.. actor.skills.Select(skill => skill?.useTimesLeft ?? 0)],
                });
                AddItems(actor.equiped);
            }
            foreach (var tank in save.tanks)
            {
                _tanks.Add(new() { t = tank, sp = tank.sp, zhongsuan = tank.zhongsuan, items = [.. tank.items], ammos = [.. tank.ammos] });
                AddItems((ItemInstance?[])[.. tank.holes, .. tank.computer, .. tank.engine, .. tank.items, .. tank.ammos]);
            }
            _bag = [.. save.items];
            AddItems((ItemInstance?[])[.. save.items, .. save.warehouseList]);
            // Set only when everything has been copied, so Restore never works from half a
            // snapshot.
            _captured = true;
            Log.Info($"[PVP] 友好对战快照已拍：角色 {_actors.Count} 人、战车 {_tanks.Count} 辆、物品 {_items.Count} 件（打完整套回滚 = 进去什么样出来什么样）");
        }
        catch (Exception error)
        {
            // Drops what was gathered before the error.
            Clear();
            Log.Warning("[PVP] 拍快照失败（本场不做回滚，注意状态可能不还原）：" + error.Message);
        }
    }

    public static void Restore()
    {
        if (!_captured) return;
        try
        {
            foreach (var snap in _actors) Restore(snap);
            foreach (var snap in _tanks)
            {
                (snap.t.sp, snap.t.zhongsuan) = (snap.sp, snap.zhongsuan);
                // PutBack appends what is missing and removes nothing: [A, B, C] before and [A, C,
                // D] now give [A, C, D, B]. Its ToArray finishes the comparison before the list
                // grows.
                PutBack(snap.t.items, snap.items);
                PutBack(snap.t.ammos, snap.ammos);
            }
            // The counts sit on the instances. An item used up from 3 to 0 returns to the bag
            // through PutBack and gets its 3 here.
            foreach (var snap in _items) (snap.it.num, snap.it.ammoNum) = (snap.num, snap.ammo);
            PutBack(SaveManager.GetSavePlayer()!.items, _bag);
            Log.Info($"[PVP] 友好对战已回滚：角色 {_actors.Count} 人（血/技能次数）、战车 {_tanks.Count} 辆（SP）、物品 {_items.Count} 件（数量/弹药）");
        }
        catch (Exception error) { Log.Warning("[PVP] 回滚失败（部分状态可能没还原）：" + error.Message); }
        finally { Clear(); }
        // A party of which nobody lives could not go on.
        var save = SaveManager.GetSavePlayer();
        // Reached after a failed rollback as well, but not when nothing was captured.
        if (save is { actors: [var first, ..] } && save.actors.TrueForAll(actor => actor.hp < 1)) first.hp = 1;
    }

    static void Restore(ActorSnap snap)
    {
        (snap.a.hp, snap.a.zhongsuan, snap.a.tankId) = (snap.hp, snap.zhongsuan, snap.tankId);
        // Writes into the actor's own array, which must be at least as long as it was at capture.
        snap.equiped.CopyTo(snap.a.equiped, 0);
        // Pairs by position and stops at the shorter side, so skills added at the end keep their
        // count. The order must not have changed.
        foreach (var (skill, left) in snap.a.skills.Zip(snap.skillUseLeft ?? [])) if (skill != null) skill.useTimesLeft = left;
    }

    /// <summary>What the match has brought stays.</summary>
    static void PutBack(List<ItemInstance> list, List<ItemInstance> before) => list.AddRange(before.Except(list).ToArray());

    public static void Clear()
    {
        _actors.Clear();
        _tanks.Clear();
        _items.Clear();
        _bag = [];
        _captured = false;
    }

    public static void AddItems(ItemInstance?[]? items) { foreach (var item in items ?? []) AddItem(item); }
    /// <summary>Each once.</summary>
    public static void AddItem(ItemInstance? item)
    {
        // Empty slots are skipped. An instance met again keeps its first entry.
        if (item != null && !_items.Exists(snap => snap.it == item)) _items.Add(new() { it = item, num = item.num, ammo = item.ammoNum });
    }
}

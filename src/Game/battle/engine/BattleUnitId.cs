using System.Runtime.CompilerServices;

namespace Vantor;

/// <summary>
/// Names for units that mean the same on every computer of a battle. A server gives short keys ("p0", "e3"); without one the owner's
/// account and the member's id serve, or the enemy's name. Also knows whose units are whose.
/// </summary>
public static class BattleUnitId
{
    static readonly Dictionary<Battler, string> _byUnit = [];
    static readonly Dictionary<string, Battler> _byKey = [];
    /// <summary>Outlives a battle, but keeps no unit of it.</summary>
    static readonly ConditionalWeakTable<Battler, object> _ownerOf = [];
    static readonly Dictionary<long, string> _namesOfAccount = [];
    /// <summary>Units that another computer commands.</summary>
    static readonly ConditionalWeakTable<Battler, object> _remoteBattlers = [];

    // ---- Keys ----
    public static bool Assigned => Count > 0;
    public static int Count => _byUnit.Count;

    /// <summary>Owners and names stay.</summary>
    public static void Clear()
    {
        _byUnit.Clear();
        _byKey.Clear();
    }

    public static void Assign(Battler? b, string? key)
    {
        if (b == null || string.IsNullOrEmpty(key)) return;
        _byUnit[b] = key;
        _byKey[key] = b;
    }

    /// <summary>Numbers both sides in the order of the list.</summary>
    /// <param name="why">For the log.</param>
    public static void AssignAll(IEnumerable<Battler?> battlers, string why)
    {
        Clear();
        int players = 0, others = 0;
        foreach (var unit in battlers)
            if (unit != null) Assign(unit, unit.battlerTeam == BattlerTeam.Player ? $"p{players++}" : $"e{others++}");
        Log.Info($"[Battle] 已分配服务端单位键 {Count} 个（p* / e*；{why}）");
    }

    /// <summary>Gives one side the server's keys; tells how many found a unit.</summary>
    public static int AssignByOrder(IEnumerable<Battler?> battlers, IReadOnlyList<string>? keys, BattlerTeam side, string why)
    {
        if (keys == null || keys.Count == 0) return 0;
        int bound = 0;
        foreach (var unit in battlers.Where(unit => unit?.battlerTeam == side).Take(keys.Count)) Assign(unit, keys[bound++]);
        Log.Info($"[Battle] 客户端登记服务端键 {bound} 个（{side}；{why}）");
        return bound;
    }

    public static string KeyOf(Battler? b) => b != null && _byUnit.TryGetValue(b, out var key) ? key : LegacyKeyOf(b);
    public static string LegacyKeyOf(Battler? b)
    {
        if (b == null) return "";
        return IsPlainEnemy(b) ? "e:" + EnemyName(b) : $"{OwnerOf(b)}:{b.actorStat?.id ?? b.id}";
    }
    public static Battler? Lookup(string? key) => string.IsNullOrEmpty(key) ? null : _byKey.GetValueOrDefault(key);

    /// <summary>Finds a unit of the running battle by owner and id, or an enemy by name.</summary>
    public static Battler? LegacyFindByWho(string? who)
    {
        if (string.IsNullOrEmpty(who) || !BattleManager.instance.Exists()) return null;
        int colon = who.IndexOf(':');
        if (colon < 1) return null;
        string prefix = who[..colon], rest = who[(colon + 1)..];
        return BattleManager.instance.battlers.Find(unit => IsPlainEnemy(unit)
            ? prefix == "e" && EnemyName(unit) == rest
            : prefix == OwnerOf(unit).ToString() && unit.actorStat?.id == rest);
    }

    static bool IsPlainEnemy(Battler unit) => unit.battlerTeam == BattlerTeam.Enemy && unit.actorStat == null;
    static string EnemyName(Battler unit) => string.IsNullOrEmpty(unit.battlerName) ? unit.id : unit.battlerName;

    // ---- Owners; whoever is not on record belongs to this player ----
    public static void RegisterUnit(Battler? b, long accountId) { if (b != null && accountId > 0) _ownerOf.AddOrUpdate(b, accountId); }
    public static long OwnerOf(Battler? b) => OwnerIdOrZero(b) is > 0 and var owner ? owner : NetSession.AccountId;
    public static long OwnerIdOrZero(Battler? b) => b != null && _ownerOf.TryGetValue(b, out var owner) ? (long)owner : 0;
    public static bool IsMyUnit(Battler? b) => b != null && OwnerOf(b) == NetSession.AccountId;

    public static void SetAccountDisplayName(long accountId, string? name) { if (accountId > 0 && !string.IsNullOrEmpty(name)) _namesOfAccount[accountId] = name; }
    public static string AccountDisplayName(long accountId) => _namesOfAccount.GetValueOrDefault(accountId, "");

    public static void RegisterRemoteControlled(Battler? b) { if (b != null) _remoteBattlers.TryAdd(b, true); }
    public static bool IsRemoteControlled(Battler? b) => b != null && _remoteBattlers.TryGetValue(b, out _);
}

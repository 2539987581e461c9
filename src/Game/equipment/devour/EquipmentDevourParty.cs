using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Vantor;

/// <summary>
/// The devour levels of all gear in a team battle. Each computer sees the gear of all players, and the server tells everybody the same about it:
/// nobody's own word counts, not even for his own pieces.
/// </summary>
public static class EquipmentDevourParty
{
    /// <summary>One piece.</summary>
    public sealed class Part
    {
        /// <summary>The item that the piece is.</summary>
        public string model = "";
        public int level;
        public int[][]? steps;
    }

    public sealed class Rights
    {
        public const int Version = 1;
        public int version = Version, zoneId;
        public long recipient, roomId;
        /// <summary>By account and instance id.</summary>
        public Dictionary<long, Dictionary<string, Part>>? players;
    }

    static readonly ConditionalWeakTable<ItemInstance, object> _owners = [];
    static Rights? _rights;

    public static void Accept(string json)
    {
        try
        {
            if (WireJson.Read<Rights>(json) is { version: Rights.Version, zoneId: EquipmentDevourOnline.Zone, roomId: > 0, players: not null } told
                && told.zoneId == NetSession.ServerId && told.recipient > 0 && told.recipient == NetSession.AccountId) _rights = told;
        }
        catch (JsonException error) { Log.Warning("[EquipmentDevour] 组队强化回执格式错误：" + error.GetType().Name); }
    }

    public static void Reset() => _rights = null;

    /// <summary>A unit and all that it wears belongs to an account.</summary>
    public static void Track(Battler unit, long account)
    {
        if (!SaveManager.OnlineMode || BattleRules.PvpMode || unit.battlerTeam != BattlerTeam.Player) return;
        var tank = unit.tankStat;
        foreach (var item in (unit.actorStat?.equiped ?? []).Concat(tank?.holes ?? []).Concat(tank?.computer ?? []).Concat(tank?.engine ?? []).Concat(tank?.items ?? []))
            if (!string.IsNullOrEmpty(item?.instanceId)) _owners.AddOrUpdate(item, account);
    }

    /// <summary>Levels were told for the room of this battle.</summary>
    public static bool Active => !WorldBossBattle.Active && For(TeamBattleClient.CurrentRoomId) != null;
    static Rights? For(long room) => _rights is { } told && (told.roomId, told.zoneId, told.recipient) == (room, NetSession.ServerId, NetSession.AccountId) ? told : null;

    public static Part? Find(ItemInstance? item) => Active ? Find(item, TeamBattleClient.CurrentRoomId) : null;

    /// <summary>None for a piece of which the server has told nothing, or something else.</summary>
    public static Part? Find(ItemInstance? item, long room)
    {
        if (For(room) is not { } told || string.IsNullOrEmpty(item?.instanceId) || !_owners.TryGetValue(item, out object? owner)) return null;
        return told.players!.GetValueOrDefault((long)owner)?.GetValueOrDefault(item.instanceId) is { } part && part.model == item.id
            && EquipmentDevourGrowth.Valid(item.itemType, part.level, part.steps) ? part : null;
    }
}

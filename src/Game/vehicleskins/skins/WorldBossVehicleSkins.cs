using System.Globalization;

namespace VantorNet.WorldBoss;

/// <summary>Looks of a tank that also give it a trait. Only the server's zone 1 has them; without one nothing changes.</summary>
public static partial class WorldBossVehicleSkins
{
    public const int MostStars = 7;

    /// <summary>In percent, by the stars of the two cards.</summary>
    public static readonly int[][] defaultMergeChances =
    [
        [100, 48, 20, 8, 3, 1], [48, 100, 40, 16, 6, 2], [20, 40, 100, 32, 12, 4], [8, 16, 32, 100, 24, 8], [3, 6, 12, 24, 100, 16], [1, 2, 4, 8, 16, 100],
    ];

    /// <summary>Worn by every tank of its family, for pictures and tests.</summary>
    public static WbVehicleSkin? sample;

    /// <summary>Whose skins the own ones are.</summary>
    static long owner;
    static WbVehicleSkin[] local = [], battle = [], room = [];

    public static bool Enabled => SaveManager.OnlineMode && NetSession.ServerId == 1;

    // ---- What the server says ----

    /// <summary>Fails when the answer is not for this account and zone; then the skins stay as they are.</summary>
    public static void Accept(long account, WbVehicleSkins? receipt)
    {
        if (!Enabled || receipt is not { version: 1, testOnly: false } || account != NetSession.AccountId || receipt.ownerZone != NetSession.ServerId)
            throw WbException.Mismatched("战车皮肤回执不匹配");
        ValidateMergePolicy(receipt);
        (owner, local) = (account, receipt.skins ?? []);
    }

    public static void ValidateMergePolicy(WbVehicleSkins receipt)
    {
        int count = defaultMergeChances.Length;
        if (receipt.mergeChanceByStars is not { } table || table.Length != count || string.IsNullOrEmpty(receipt.mergePolicyVersion))
            throw WbException.Mismatched("合卡概率回执无效，请更新后重试");
        bool isSound = table.All(row => row?.Length == count && row.All(chance => chance is >= 1 and <= 100))
            && Enumerable.Range(0, count).All(row => table[row][row] == 100 && Enumerable.Range(0, row).All(column => table[row][column] == table[column][row]));
        if (!isSound) throw WbException.Mismatched("合卡概率回执无效");
    }

    /// <summary>The skins of all who fight in a room.</summary>
    public static void RoomRights(WbVehicleBattleRights? push)
    {
        if (Enabled && push is { version: 1, roomId: > 0 } && push.zoneId == NetSession.ServerId && push.recipient == NetSession.AccountId) room = push.skins ?? [];
    }
    /// <summary>The skins of all who fight the event's boss.</summary>
    public static void BattleRights(WbVehicleSkin[]? skins) => battle = skins ?? [];

    public static void Clear(long account)
    {
        if (account == owner) (owner, local) = (0, []);
        (battle, room) = ([], []);
    }

    // ---- Who wears what ----

    /// <summary>What the unit's tank wears in this battle.</summary>
    public static WbVehicleSkin? For(Battler? unit)
    {
        if (VantorArenaPreview.InMatch) return VantorArenaPreview.SkinFor(unit);
        if (unit?.tankStat is not { } tank) return null;
        if (sample != null) return Family(tank.dipanId) == sample.family ? sample : null;
        if (local.Length + battle.Length + room.Length == 0 || !Enabled || unit.battlerTeam != BattlerTeam.Player) return null;
        string who = TeamBattleClient.WhoOf(unit);
        if (who.IndexOf(':') is not (> 0 and var end) || !long.TryParse(who.AsSpan(0, end), CultureInfo.InvariantCulture, out long account)) return null;

        bool isOwn = !WorldBossBattle.Active && account == owner && account == NetSession.AccountId;
        var worn = (isOwn ? local : WorldBossBattle.Active ? battle : room)
            .Where(skin => skin != null && (isOwn || skin.ownerAccountId == account) && skin.tankId == tank.id && skin.family == Family(tank.dipanId)).Take(2).ToArray();
        return worn.Length == 1 ? worn[0] : null;       // two on one tank contradict each other
    }

    /// <summary>Empty for tanks without skins.</summary>
    public static string Family(string? chassis) => chassis switch { "tank_xslm" => "crimson", "tank_ltcj" => "thunder", "no6" => "no6", "tank_smzz" => "desert", _ => "" };
    public static string Chassis(string? family) => family switch { "crimson" => "tank_xslm", "thunder" => "tank_ltcj", "desert" => "tank_smzz", _ => "no6" };
    /// <summary>Skins of these families have stars.</summary>
    public static bool CanMerge(string? family) => family is "crimson" or "thunder" or "no6" or "desert";

    /// <summary>The command fires a weapon of a tank with a skin.</summary>
    public static bool Selected(BattleCommand command) => command.originType == BattleCommanType.TankWeapon && Category(command) >= 0 && For(command.user) != null;
    /// <summary>0 main gun, 1 second weapon, 2 special weapon; -1 for other commands.</summary>
    public static int Category(BattleCommand? command)
    {
        if (command?.itemInstance is not { } item || command.user?.tankStat?.holes.ElementAtOrDefault(command.holeIndex) is not { } held || held.id != item.id) return -1;
        if (held != item && (string.IsNullOrEmpty(item.instanceId) || item.instanceId != held.instanceId)) return -1;
        return !DataUtil.TryGetItemData(item.id, out var data) ? -1 : data.itemType switch { ItemType.TankMain => 0, ItemType.TankSecond => 1, ItemType.TankSpecial => 2, _ => -1 };
    }

    /// <summary>In percent; 0 for cards that cannot be merged.</summary>
    public static int MergeChance(int first, int second, int[][]? table) =>
        first is >= 1 and < MostStars && second is >= 1 and < MostStars ? (table ?? defaultMergeChances)[first - 1][second - 1] : 0;
}

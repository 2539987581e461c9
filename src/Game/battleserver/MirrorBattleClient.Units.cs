/*
 * Ties the units of the battle here to the keys that the server uses for them. The battle start
 * only stores the roster, the allies and the enemy keys; BindUnits is tried in every frame and
 * does its work once, when a following battle exists. It binds this player's units, then each
 * injected ally team, then the enemies.
 */
namespace VantorMirrorBattle;

/// <summary>Which unit here is which on the server.</summary>
public static partial class MirrorBattleClient
{
    static WireUnitRoster[] _roster = [];
    static WireAllyTeam[] _allies = [];
    static bool _isBound;

    /// <summary>The unit that gets the experience.</summary>
    public static string MyUnitKey { get; private set; } = "";
    public static string[] EnemyUnits { get; private set; } = [];
    public static int AlliesInjected { get; private set; }

    static void ResetUnits()
    {
        BattleUnitId.Clear();
        (_roster, _allies, _isBound, MyUnitKey, EnemyUnits, AlliesInjected) = ([], [], false, "", [], 0);
    }

    /// <summary>
    /// Setting InBattle is what lets BindUnits and SubmitCommand go ahead.
    /// </summary>
    static void HandleBattleStart(BattleStartMsg start)
    {
        (InBattle, BattleId, _roster, _allies) = (true, start.battleId, start.roster ?? [], start.allies ?? []);
        (MyUnitKey, EnemyUnits) = (start.yourUnitId ?? "", Keys(start.enemyUnits));
        foreach (var ally in _allies) BattleUnitId.SetAccountDisplayName(ally.accountId, ally.name);
        Log.Info($"{LogPrefix}← BattleStart battle={BattleId} 敌群={start.enemyGroup} 我方单位={MyUnitKey} 敌人={EnemyUnits.Length} 队伍={_allies.Length}");
    }

    /// <summary>
    /// Null entries are dropped, so the length counts real keys only.
    /// </summary>
    static string[] Keys(string?[]? keys) => [.. (keys ?? []).OfType<string>()];

    /// <summary>As soon as the battle here has its units. The mates come first, since their units are counted along.</summary>
    static void BindUnits()
    {
        if (!InBattle || _isBound || BattleManager.GetInstance() is not { isFollowing: true } battle) return;
        // Set before the work, so that a failure is not repeated in every frame.
        _isBound = true;
        var units = battle.battlers;
        Bind(NetSession.AccountId, [.. units.Where(unit => unit.battlerTeam == BattlerTeam.Player)]);
        foreach (var ally in _allies.Where(ally => ally.accountId != NetSession.AccountId))
        {
            // New units are expected at the end of the list: with 7 there before, the ally's
            // teamIndex 0 is units[7].
            int before = units.Count;
            try
            {
                if (!battle.InjectRemoteTeam(TeamSnapshotZip.Unpack(ally.teamJson ?? ""), ally.accountId, (int)BattlerTeam.Player)) continue;
                AlliesInjected++;
                Bind(ally.accountId, units[before..]);
            }
            catch (Exception error) { Log.Warning($"{LogPrefix}注入队友失败（acc={ally.accountId}）：{error.Message}"); }
        }
        // Precedes the assignment, which goes by the order of the enemies present.
        battle.KeepEnemies(EnemyUnits.Length);
        BattleUnitId.AssignByOrder(units, EnemyUnits, BattlerTeam.Enemy, "战斗服名单");
    }

    static void Bind(long account, List<Battler> units)
    {
        // teamIndex counts within one owner's units; in a team of 3, an entry with index 3 is
        // skipped.
        foreach (var entry in _roster)
            if (entry.side == 0 && entry.accountId == account && entry.teamIndex >= 0 && entry.teamIndex < units.Count) BattleUnitId.Assign(units[entry.teamIndex], entry.unitId);
    }

    /// <summary>
    /// False for every key until the battle start has brought the roster.
    /// </summary>
    static bool IsMyUnitKey(string key) => Array.Exists(_roster, entry => entry.unitId == key && entry.side == 0 && entry.accountId == NetSession.AccountId);
}

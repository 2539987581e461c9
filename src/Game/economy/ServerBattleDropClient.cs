using System.Globalization;

namespace Vantor;

/// <summary>
/// The equipment that a battle drops comes from the server; everything else drops here. The server is asked while the victory is told. What has not
/// come by then comes on the map, from <see cref="BattleSettlementRecovery"/>.
/// </summary>
public static class ServerBattleDropClient
{
    /// <summary>After that the victory goes on without the drops.</summary>
    public const double SettleTimeoutSec = 4;

    /// <summary>The zone rolls the equipment that battles drop.</summary>
    public static bool Supported { get; set; }

    /// <summary>The running battle; none when the server has nothing to do with it.</summary>
    static BattleRun? _run;
    /// <summary>The drops of the running battle, once it is won.</summary>
    static Task<BattleClientDropDto[]?>? _drops;
    static double _askedAt;

    /// <summary>The server has still to say what the running battle drops.</summary>
    public static bool NeedServerSettlement => _run is { settle.enemyIds.Length: > 0 };
    /// <summary>The server's name for the running battle.</summary>
    public static string? BattleId => _run?.settle.battleId;
    /// <summary>Names the battle's gold, which the server pays once. A battle that the server has not heard of yet gives it a name itself.</summary>
    public static string? GoldSourceId => TeamBattleClient.GoldSourceId ?? _run?.open.battleNonce;

    /// <summary>Where the battle is, as far as its drops depend on that.</summary>
    public static string ResolveBattleDropTag()
    {
        string place = BattleParam.locId ?? "";
        if (SolanChapterContent.IsGroup((BattleParam.encounterEnemyGroup ?? BattleParam.enemyGroupPrefab)?.Name))
            return "chapter:solan:" + (GameManager.GetInstance()?.activeGameSceneId ?? place);
        if (place == EnemyDrops.CoralVillage || BattleTuning.DungeonLootStarMax > 0) return place == "" ? "dungeon" : place;
        return DovrinEquipmentDrops.IsBattleInDovrin ? string.Create(CultureInfo.InvariantCulture, $"{DovrinTag}{place}:{BattleParam.locX:R}:{BattleParam.locY:R}") : "world";
    }
    public const string DovrinTag = "world:dovrin:";

    /// <summary>Before the first enemy appears: from now on no equipment drops here.</summary>
    public static void BeginRun()
    {
        Reset();
        if (!Supported || !SaveManager.OnlineMode || WorldBossBattle.Active || BattleRules.LocalArena || BattleRules.Friendly || BattleRules.PvpMode) return;
        _run = new() { open = new() { battleNonce = Guid.NewGuid().ToString("N"), isBoss = BattleParam.isBoss, dungeonTag = ResolveBattleDropTag() } };
        _ = BattleSettlementRecovery.Open(_run);
    }

    /// <summary>The battle is over. What it still owes lies in the journal.</summary>
    public static void Reset() => (_run, _drops) = (null, null);

    public static bool BlockLocalEquipment(string itemId) => _run != null && IsEquipment(itemId);
    public static bool IsEquipment(string itemId) => DataUtil.TryGetItemData(itemId, out var data) && (DataUtil.IsHumanEquip(data.itemType) || DataUtil.IsTankItem(data.itemType));

    public static void NoteEnemyDefeated(string enemyId, int legendLevel)
    {
        if (_run == null) return;
        string fallen = $"{enemyId}@{legendLevel}";
        _run.settle.enemyIds = _run.settle.enemyIds == "" ? fallen : $"{_run.settle.enemyIds}|{fallen}";
    }

    /// <summary>Asks ahead, while the player reads of his victory.</summary>
    public static void PrefetchVictorySettlement()
    {
        if (!NeedServerSettlement || _drops != null) return;
        (_drops, _askedAt) = (BattleSettlementRecovery.Settle(_run!), GameTime.Real);
    }

    static string _lastDrops = "";
    /// <summary>What the server has last let a battle drop: "id,count|id,count".</summary>
    public static string PeekLastServerDropText() => _lastDrops;

    /// <summary>Stores the drops, and adds them to <see cref="BattleParam.getItems"/>, whose messages are still to come.</summary>
    public static void SettleIntoBattleParam(Action onDone)
    {
        PrefetchVictorySettlement();
        var (run, drops) = (_run!, _drops!);
        BattleManager.instance.StartRoutine(WaitForDrops(), onEnd: () =>
        {
            Reset();
            if (drops is { IsCompletedSuccessfully: true, Result: { } found })
            {
                _lastDrops = string.Join('|', found.Select(drop => $"{drop.itemId},{drop.num}"));
                foreach (var item in BattleSettlementRecovery.Store(run, found)) BattleParam.getItems["SERVER:" + item.instanceId] = new(item.num) { item = item, isStored = true };
            }
            onDone();
        });

        IEnumerable<Wait> WaitForDrops() { yield return Wait.Until(() => drops.IsCompleted || GameTime.Real >= _askedAt + SettleTimeoutSec); }
    }
}

using System.Text.Json;

namespace Vantor;

/// <summary>How a battle stands at the beginning of a round.</summary>
public sealed class BattleSnapshotDto
{
    public int ver = 1, turn;
    public string tag = "";
    public BattleSpec battle = new();
    /// <summary>Of the battle's units, in their order.</summary>
    public int[] hp = [];
    public string[] names = [];
}
public sealed class BattleSnapshotReqDto { public string data = ""; public int clear; }
public sealed class BattleSnapshotResultDto { public string data = ""; public long updatedAtMs; }

/// <summary>Keeps a picture of the running battle on the server, so that it can go on after a crash.</summary>
public static class BattleSnapshotFeature
{
    const int StoreOp = 41, FetchOp = 42, PatienceMs = 8000, MostTries = 4;
    const double BetweenPicturesSec = 1.5;

    static double _lastPicture = -BetweenPicturesSec, _nextAsk;
    static bool _isAsking;
    static int _tries;
    /// <summary>The login for which the server was asked.</summary>
    static (long, int) _asked;
    /// <summary>Waits until the hero could walk.</summary>
    static BattleSnapshotDto? _found;
    /// <summary>The battle that begins now goes on from it.</summary>
    static BattleSnapshotDto? _resumed;

    static bool IsOnline => !WorldBossBattle.Active && SaveManager.OnlineMode && NetSession.ServerId > 0 && NetManager.Instance is { Connected: true };

    // ---- The picture ----
    public static void NoteTurnStart(BattleManager battle)
    {
        if (!IsOnline || GameTime.Real - _lastPicture < BetweenPicturesSec) return;
        _lastPicture = GameTime.Real;
        if (Capture(battle) is { } picture) Store(picture);
    }

    /// <summary>Does not wait and never raises an error.</summary>
    public static void FlushOnQuit()
    {
        if (IsOnline && BattleManager.instance is { _settleStarted: false } battle && Scenes.IsLoaded(SceneID.Battle) && Capture(battle) is { } picture)
            NetManager.Instance!.Client.Send(StoreOp, new BattleSnapshotReqDto { data = WireJson.Write(picture) });
    }

    /// <summary>None for a battle that cannot go on alone: a story that waits for its end would never hear of it, and its enemy still stands on the map.</summary>
    public static BattleSnapshotDto? Capture(BattleManager battle)
    {
        if (BattleRules.NoDrop || BattleRules.Friendly || BattleRules.PvpMode || BattleRules.LocalArena || BattleParam.HasStory) return null;
        var enemies = battle.battlers.FindAll(unit => unit is { battlerTeam: BattlerTeam.Enemy, isSummon: false, enemyHp: > 0 } && DataUtil.enemyConfigDic.ContainsKey(unit.id));
        return enemies.Count == 0 ? null : new()
        {
            turn = battle.turnNum, tag = BattleResult.Tag, hp = [.. enemies.Select(unit => unit.enemyHp)], names = [.. enemies.Select(unit => unit.battlerName)],
            battle = new()
            {
                isBoss = BattleParam.isBoss,
                units = [.. enemies.Select(unit => new BattleSpecUnit
                {
                    enemyId = unit.id, legendLevel = unit.legendLevel, hpMax = unit.enemyHpMax, x = unit.Entity.LocalPosition.X, y = unit.Entity.LocalPosition.Y,
                })],
            },
        };
    }

    static async void Store(BattleSnapshotDto? picture)
    {
        var reply = await NetManager.Instance!.RequestAsync(StoreOp,
            picture == null ? new BattleSnapshotReqDto { clear = 1 } : new BattleSnapshotReqDto { data = WireJson.Write(picture) }, PatienceMs);
        if (reply.code != 0) Log.Info($"[战斗快照] 上报被拒：{reply.msg}（不影响正常玩）");
    }

    /// <summary>It is decided, and does not go on after a crash.</summary>
    public static void ClearOnBattleEnd()
    {
        (_found, _resumed) = (null, null);
        if (IsOnline) Store(null);
    }

    // ---- After a login ----
    public static void Tick()
    {
        // His place in the mate's battle comes first.
        if (!IsOnline || _isAsking || TeamBattleClient.IsGuest) return;
        if (_found != null && GameManager.GetInstance() is { } world && AutoSaveController.IsFree(world)) Resume(world);
        else if (_asked != NetSession.Login && GameTime.Real >= _nextAsk && !Scenes.IsLoaded(SceneID.Battle)) Ask(NetSession.Login);
    }

    static async void Ask((long, int) login)
    {
        _isAsking = true;
        var reply = await NetManager.Instance!.RequestAsync(FetchOp, null, PatienceMs);
        _isAsking = false;
        if (login != NetSession.Login) return;
        if (reply.code != 0 && ++_tries < MostTries) { _nextAsk = GameTime.Real + _tries; return; }
        (_asked, _tries) = (login, 0);
        try { if (reply.Body<BattleSnapshotResultDto>() is { data: not "" } kept) _found = WireJson.Read<BattleSnapshotDto>(kept.data); }
        catch (JsonException error) { Log.Warning("[战斗快照] 服务端给的现场解析不出来（已忽略）：" + error.Message); }
    }

    static void Resume(GameManager world)
    {
        (_resumed, _found) = (_found, null);
        BattleResult.MarkStart(_resumed!.tag);
        Log.Info($"[战斗快照] 续战开战：tag={_resumed.tag} 回合={_resumed.turn}");
        if (RuntimeEnemyGroup.Build(_resumed.battle) is not { } group || !world.Fight(group, banEscape: false, onWin: null)) _resumed = null;
    }

    // ---- The battle that goes on ----
    public static bool HasPending => _resumed != null;
    /// <summary>The round in which it was broken off.</summary>
    public static int PendingTurn => _resumed?.turn ?? 0;

    /// <summary>Gives the enemies what was left of them.</summary>
    public static bool TryApplyPending(BattleManager battle)
    {
        if (_resumed is not { } picture) return false;
        _resumed = null;
        foreach (var (unit, hp, name) in battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy).Zip(picture.hp, picture.names))
            // A mate has been told of them already, and knows them by their names.
            (unit.enemyHp, unit.battlerName) = (Math.Clamp(hp, 0, unit.enemyHpMax), TeamBattleClient.HasRemoteMate ? unit.battlerName : name);
        return true;
    }
}

using System.Globalization;

namespace Vantor;

/// <summary>From the host's word to a copy of its battle.</summary>
public static partial class TeamBattleRemote
{
    const float EntryPatience = 10;

    static SetupPayload? _setup;
    static float _setupAt;

    /// <summary>What the battle began with that this computer follows; none when it runs its own.</summary>
    public static SetupPayload? Followed { get; private set; }
    /// <summary>The host has told how the battle begins; the map is still to be left.</summary>
    public static bool EntryPending => _setup != null;

    public static void EnterFromSetup(string json)
    {
        // The host says it again when it does not know whether it was heard, and to whoever was away.
        if (Followed != null)
        {
            EnqueueFrame(TeamBattleClient.TSetup, json);
            TeamBattleClient.AskStateSync();
            return;
        }
        (_setup, _setupAt) = (WireJson.Need<SetupPayload>(json), TeamBattleClient.FrameNow());
        TryEnterFromSetup();
    }

    /// <summary>As soon as the map is there.</summary>
    public static void TryEnterFromSetup()
    {
        if (!IsWorldReady() || GameManager.GetInstance() is not { } world || world.BattleSceneBusy())
        {
            if (TeamBattleClient.FrameNow() - _setupAt > EntryPatience) TeamBattleClient.CancelPendingEntry("没能进入队友的战斗");
            return;
        }
        (Followed, _setup) = (_setup!, null);
        TeamBattleClient.ResetHostSilence();
        var group = WorldBossBattle.Join(Followed.worldBoss) ?? PrefabUtil.GetEnemyGroupObj(Followed.enemyPrefab) ?? BuildMirrorEnemyGroup(Followed);
        Log.Info($"[TeamBattle] 参战端入场 enemies={Followed.enemies} boss={Followed.isBoss}");
        if (!world.OnBattleForEnemyGroup(group)) TeamBattleClient.CancelPendingEntry("没能进入队友的战斗");
    }

    /// <summary>For a group that only the host's game has made.</summary>
    static Entity? BuildMirrorEnemyGroup(SetupPayload setup) => RuntimeEnemyGroup.Build(new BattleSpec
    {
        isBoss = setup.isBoss > 0, units = [.. EnemiesOf(setup).Select(enemy => new BattleSpecUnit { enemyId = enemy.Id })],
    });

    /// <summary>In the host's order.</summary>
    public static IEnumerable<(string Id, int Legend, int Hp, string Name, Vector2 Place)> EnemiesOf(SetupPayload setup)
    {
        string[] enemies = setup.enemies.Split('|', StringSplitOptions.RemoveEmptyEntries), places = setup.enemyPos.Split('|');
        foreach (var (index, enemy) in enemies.Index())
        {
            string[] fields = enemy.Split('@', 4);
            var place = PlaceOf(places.ElementAtOrDefault(index)) ?? RuntimeEnemyGroup.FormationSlot(enemies.Length, index);
            yield return (fields[0], Number(1), Number(2), fields.ElementAtOrDefault(3) ?? "", place);

            int Number(int field) => int.TryParse(fields.ElementAtOrDefault(field), out int value) ? value : 0;
        }
    }

    static Vector2? PlaceOf(string? text)
    {
        return text?.Split(',') is [var x, var y] && Coordinate(x, out float left) && Coordinate(y, out float up) ? new(left, up) : null;
        static bool Coordinate(string text, out float value) => float.TryParse(text, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>The battle is over, or will never begin.</summary>
    public static void ResetParticipantState()
    {
        (Followed, _setup) = (null, null);
        _queue.Clear();
        KeepUp(0);
        _myCmdOrder.Clear();
        _isWindowDue = _cmdWindowOpen = false;
        _reportAt = float.MaxValue;
    }
}

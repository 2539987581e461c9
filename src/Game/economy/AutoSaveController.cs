using System.Text;

namespace Vantor;

/// <summary>Keeps the game even when nobody asks for a save: an online one in the cloud, an offline one in its file.</summary>
public static class AutoSaveController
{
    /// <summary>Between two pushes.</summary>
    public const double TickMinIntervalSec = 15;

    /// <summary>Of the last push.</summary>
    static string _lastFingerprint = "";
    static DateTime _lastChangeUtc = DateTime.MinValue;

    /// <summary>The player's own save, in a zone.</summary>
    static bool IsOnline => SaveManager.OnlineMode && NetSession.ServerId > 0 && SaveManager.SaveBelongsToCurrentAccount();

    /// <summary>Every 10 seconds.</summary>
    public static void Tick()
    {
        TaskIncome.QueueOwed();
        if (!IsOnline || SaveManager.GetSavePlayer() is not { } save) return;
        PositionSync.Apply(save);
        string fingerprint = Fingerprint(save);
        // A change that comes too soon is found again at a later tick.
        if (fingerprint == _lastFingerprint || Math.Abs((GameTime.UtcNow - _lastChangeUtc).TotalSeconds) < TickMinIntervalSec) return;
        (_lastFingerprint, _lastChangeUtc) = (fingerprint, GameTime.UtcNow);
        CloudSaveManager.MarkDirtyAndPushSoon();
    }

    public static void FlushOnPause()
    {
        if (!IsOnline || SaveManager.GetSavePlayer() == null) return;
        SaveManager.Save();
        CloudSaveManager.PushCheckpointOnPause();
    }

    /// <summary>Never raises an error, and one step that fails does not keep the next from running.</summary>
    public static void FlushOnQuit()
    {
        Try(BattleSnapshotFeature.FlushOnQuit);
        Try(KeepGame);
        Try(SaveManager.FinishWriting);
        Try(() => CloudSaveManager.FlushBeforeQuitSync(2500));

        static void Try(Action step)
        {
            try { step(); }
            catch (Exception error) { Log.Warning("[AutoSave] " + error.Message); }
        }
    }

    /// <summary>An offline game is kept as well: hours may lie between two camps.</summary>
    static void KeepGame() { if (IsReadyToKeep()) SaveManager.Save(); }

    /// <summary>At the title nothing is kept: its slots may just have been cleared.</summary>
    static bool IsReadyToKeep()
    {
        if (SaveManager.GetSavePlayer() is not { } save) return false;
        if (SaveManager.OnlineMode) return true;
        if (GameManager.GetInstance() is not { } world || !world.player.Exists()) return false;
        // Who closes the program on the doctor's table must wake up all the same.
        if (!world.IsAlive()) world.ReviveTeamFallback();
        PositionSync.Apply(save);
        return true;
    }

    // ---- A program that is killed, or a computer without power, costs no more than the way since the last door or battle ----

    static bool _isDue, _hasSaidThatItFailed;

    /// <summary>Keeps an offline game as soon as the world is free. The player notices nothing of it.</summary>
    public static void KeepSoon(GameManager world) { if (!SaveManager.OnlineMode && !_isDue) world.StartRoutine(KeepWhenFree(world)); }

    static IEnumerable<Wait> KeepWhenFree(GameManager world)
    {
        _isDue = true;
        try { yield return Wait.Until(() => IsFree(world)); }
        finally { _isDue = false; }
        KeepGameBeside();
    }

    /// <summary>Not once the program ends: the next play-through has been written by then, and begins at home.</summary>
    internal static bool IsFree(GameManager world) => Host.ExitCode == null && !world.isPause && world.Leader is { moveable: true } && !BlackPanel.GetInstance().Entity.Shown;

    static async void KeepGameBeside()
    {
        if (!IsReadyToKeep()) return;
        try
        {
            await SaveManager.SaveBeside();
            _hasSaidThatItFailed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[AutoSave] " + error.Message);
            // Once is enough for a full disk, not at every door.
            if (!_hasSaidThatItFailed) SaveManager.TellThatItFailed();
            _hasSaidThatItFailed = true;
        }
    }

    /// <summary>A short text that differs when the save has changed. It looks at counts and ids only, since it is made all the time.</summary>
    public static string Fingerprint(SavePlayer save)
    {
        var text = new StringBuilder(256);
        text.Append($"{save.gold}|{save.legend}|{save.locId}|{save.locX},{save.locY}|{save.gameZhoumu}|{save.killedEnmeyNum}");
        foreach (var actor in save.actors)
        {
            text.Append($"A{actor.id}:{actor.level},{actor.exp},{actor.hp};");
            for (int i = 0; i < actor.equiped.Length; i++)
                if (actor.equiped[i] is { } item) text.Append($"E{i}={item.id}x{item.num};");
        }
        AppendBag(text, save.items);
        text.Append('|');
        AppendBag(text, save.warehouseList);
        foreach (var tank in save.tanks)
        {
            text.Append($"T{tank.id}:{tank.sp};");
            foreach (var item in tank.holes)
                if (item != null) text.Append($"H{item.id}x{item.num}/{item.ammoNum};");
            AppendBag(text, tank.items);
            AppendBag(text, tank.ammos);
        }
        if (save.tasks != null) text.Append($"task{save.tasks.Count};");
        if (save.eventDic != null) text.Append($"evt{save.eventDic.Count};");
        return text.ToString();
    }
    public static void AppendBag(StringBuilder builder, List<ItemInstance>? list)
    {
        if (list == null) return;
        builder.Append($"B{list.Count}:");
        foreach (var item in list)
            if (item != null) builder.Append($"{item.id}x{item.num},");
    }
}

public static class PositionSync
{
    /// <summary>The game goes on where the leader stands, or on the cell that he walks to.</summary>
    public static void Apply(SavePlayer? save)
    {
        if (save == null || GameManager.GetInstance() is not { activeGameSceneId.Length: > 0 } world || !world.player.Exists()) return;
        var place = world.player.Get<PlayerContorlNew>()?.targetPosition ?? world.player.Position;
        save.locId = world.activeGameSceneId;
        (save.locX, save.locY) = (PlayerContorlNew.SnapCellCenter(place.X), PlayerContorlNew.SnapCellCenter(place.Y));
    }
}

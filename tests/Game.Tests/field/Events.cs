using Vantor.Tests.core;
using Vantor.Tests.world;

namespace Vantor.Tests.field;

/// <summary>A small map with one event on it, beside the leader.</summary>
static class Events
{
    const string Map = "a";

    public static GameManager World => GameManager.instance;
    public static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>The event, as the present map has it.</summary>
    public static T There<T>() where T : MapEvent => World.GetSceneActive()!.Need("event").Need<T>();

    public static T Lay<T>(Action<T>? fill = null, int layer = 17) where T : MapEvent, new()
    {
        var thing = SmallMaps.Thing("event", layer, 1.5f, 0.5f);
        thing.Add<SpriteRenderer>();
        var added = thing.Add<T>();
        fill?.Invoke(added);
        SmallMaps.Put(Map, SmallMaps.Anchor("in", 0.5f, 0.5f), thing);
        SmallMaps.Go(Map, "in");
        return There<T>();
    }

    /// <summary>Leaves the map, which is made anew for the next visit.</summary>
    public static T Return<T>() where T : MapEvent
    {
        SmallMaps.Put("b", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Go("b", "in");
        SmallMaps.Go(Map, "in");
        return There<T>();
    }

    /// <summary>Starts it and reads what it says; nothing when it says nothing. The world must go on afterwards, and the event report its end once.</summary>
    public static string Use(MapEvent thing)
    {
        int ended = 0;
        thing.ExcuteEvent(() => ended++);
        string text = Read();
        Assert.False(World.isPause);
        Assert.Equal(1, ended);
        return text;
    }

    /// <summary>The text in the narration box, which is read and dismissed.</summary>
    public static string Read()
    {
        if (!AsidePanel.instance.Entity.Shown) return "";
        Assert.True(World.isPause);
        string text = AsidePanel.instance.contetnAniming!;
        TestGame.Taps(Key.A, Key.A);
        return text;
    }

    /// <summary>Plays the battle that has begun to that end.</summary>
    public static void EndBattle(bool isWin)
    {
        var won = BattleParam.onWinBattleAction;
        TestGame.Until(() => Scenes.IsLoaded(SceneID.Battle));
        if (isWin) won!();
        BattleParam.onWinBattleAction = null;
        Scenes.Unload(SceneID.Battle);
        Host.Step();
        World.OnBattleEnd(isAlive: true, isWin);
        TestGame.Until(() => !World.isPause);
    }

    public static void Ride(int cargo, string id = "t1")
    {
        var tank = new TankStat { id = id, itemMax = cargo };
        Save.tanks.Add(tank);
        Save.actors[0].tankId = Save.nameDic[id] = id;
    }
}

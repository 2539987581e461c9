namespace Vantor.Engine;

public sealed class Scene
{
    internal readonly List<Entity> TopList = [];

    internal Scene(string name) => Name = name;
    public string Name { get; }
    public bool Loaded { get; internal set; }
    /// <summary>All its objects go away together, so they tell each other nothing about it.</summary>
    internal bool Ending { get; set; }
}

/// <summary>A load on top of the present scenes. Until its release the scene counts as not loaded.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name, bool hold) { Name = name; Released = !hold; }
    internal string Name { get; }
    internal bool Released { get; private set; }
    /// <summary>0 to 1: pictures and sounds that are ready.</summary>
    public float Progress => Done ? 1 : Assets.Progress;
    public bool Done { get; internal set; }
    /// <summary>The objects are made at the end of this frame.</summary>
    public void Release() => Released = true;
}

/// <summary>The scenes of the game: which exist, which are loaded, and what lies in them.</summary>
public static class Scenes
{
    static readonly Dictionary<string, (string Name, Func<Entity[]> Make, string[] Ahead)> Makers = new(StringComparer.OrdinalIgnoreCase);
    static readonly List<Action> StartHooks = [];
    /// <summary>First the one that holds what survives scene changes, then the loaded ones in their order.</summary>
    static readonly List<Scene> Present = [NewLasting()];
    static readonly List<SceneLoad> Waiting = [];
    static readonly List<string> Ending = [];
    static string? _next;
    static bool _hooksRan;

    static Scene NewLasting() => new("(lasting)") { Loaded = true };
    static Scene Lasting => Present[0];

    /// <summary>
    /// Says how the top objects of a scene are made. They are loose until the load shows them. A load that is held back reads the
    /// pictures and sounds named by <paramref name="ahead"/> (files or whole folders) in the meantime.
    /// </summary>
    public static void Define(string name, Func<Entity[]> make, params string[] ahead) => Makers[name] = (name, make, ahead);
    /// <summary>Runs once per run, when the first scene's objects are created and before they start.</summary>
    public static void AtStart(Action hook) => StartHooks.Add(hook);

    /// <summary>The scene that stays below all others.</summary>
    public static Scene? Main => Present.Count > 1 ? Present[1] : null;
    public static Scene? Find(string name)
    {
        foreach (var scene in Present) if (scene.Loaded && scene != Lasting && scene.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return scene;
        return null;
    }
    public static bool IsLoaded(string name) => Find(name) != null;

    /// <summary>Replaces all scenes at the end of this frame; code after the call still runs.</summary>
    public static void Load(string name)
    {
        _next = KnownName(name);
        Waiting.Clear();
    }
    public static SceneLoad LoadOnTop(string name, bool hold = false)
    {
        var load = new SceneLoad(KnownName(name), hold);
        Waiting.Add(load);
        if (hold) Assets.LoadAhead(Makers[name].Ahead);
        return load;
    }
    /// <summary>At the end of this frame.</summary>
    public static void Unload(string name) => Ending.Add(name);
    /// <summary>After each load, with the name.</summary>
    public static event Action<string>? SceneLoaded;

    /// <summary>The name as the scene was defined: "Game" asks for "game".</summary>
    static string KnownName(string name) => Makers.TryGetValue(name, out var scene)
        ? scene.Name
        : throw new InvalidOperationException($"there is no scene \"{name}\"; known are {string.Join(", ", Makers.Keys)}");

    /// <summary>Brings a loose object to life at the top of a scene, of the main one if none is named.</summary>
    public static Entity Enter(Entity entity, Scene? scene = null)
    {
        if (entity.Gone) return entity;
        entity.Place(null, scene ?? Main ?? Lasting);
        entity.Settle();
        return entity;
    }
    /// <summary>The object survives scene changes.</summary>
    public static void KeepForRun(Entity entity) => Enter(entity, Lasting);

    // ---- the end of a frame ----

    /// <summary>The old scenes' clean-up comes first: the other way round it would clear what the new ones have just set.</summary>
    internal static void Change()
    {
        if (Ending.Count > 0)
        {
            foreach (string name in Ending.ToArray()) if (Find(name) is { } scene) End(scene);
            Ending.Clear();
        }
        if (_next is { } next)
        {
            _next = null;
            foreach (var scene in Present.ToArray()) if (scene != Lasting) End(scene);
            Begin(next);
        }
        if (Waiting.Count == 0) return;
        foreach (var load in Waiting.ToArray())
        {
            if (!load.Released || !Waiting.Remove(load)) continue;
            load.Done = true;
            Begin(load.Name);
        }
    }

    static void End(Scene scene)
    {
        scene.Ending = true;
        scene.Loaded = false;
        // Whatever its objects still make while they go, goes with them.
        while (scene.TopList.Count > 0)
        {
            while (scene.TopList.Count > 0) scene.TopList[0].Destroy();
            Host.SendDestroyed();
        }
        Present.Remove(scene);
    }

    static void Begin(string name)
    {
        var scene = new Scene(name) { Loaded = true };
        Entity[] tops;
        try { tops = Makers[name].Make(); }
        catch (Exception error) { Log.Error($"scene {name} cannot be made: {error.Message}", error); return; }
        Present.Add(scene);
        foreach (var top in tops) top.Place(null, scene);
        // All of them count as shown before the first is created, so that they find each other.
        foreach (var top in tops) top.MarkShown();
        foreach (var top in tops) if (top.Shown) top.Wake();
        RunStartHooks();
        Host.Tell(SceneLoaded, listener => ((Action<string>)listener)(name), $"the load of scene {name}");
    }

    static void RunStartHooks()
    {
        if (_hooksRan) return;
        _hooksRan = true;
        foreach (var hook in StartHooks)
        {
            try { hook(); }
            catch (Exception error) { Log.Error($"{hook.Method.DeclaringType?.Name} failed at the start: {error.Message}", error); }
        }
    }

    internal static void Reset()
    {
        Makers.Clear(); StartHooks.Clear(); Present.Clear(); Waiting.Clear(); Ending.Clear();
        Present.Add(NewLasting());
        (_next, _hooksRan, SceneLoaded) = (null, false, null);
    }

    // ---- search ----

    /// <summary>The first shown object of this name.</summary>
    public static Entity? FindShown(string name)
    {
        foreach (var scene in Present)
            foreach (var top in scene.TopList) if (FindShown(top, name) is { } found) return found;
        return null;
    }

    static Entity? FindShown(Entity entity, string name)
    {
        if (!entity.Shown) return null;
        if (entity.Name == name) return entity;
        foreach (var child in entity.Children) if (FindShown(child, name) is { } found) return found;
        return null;
    }

    /// <summary>All shown objects with this tag.</summary>
    public static List<Entity> ByTag(string tag)
    {
        List<Entity> found = [];
        foreach (var scene in Present) foreach (var top in scene.TopList) Collect(top);
        return found;

        void Collect(Entity entity)
        {
            if (!entity.Shown) return;
            if (entity.Tag == tag) found.Add(entity);
            foreach (var child in entity.Children) Collect(child);
        }
    }

    public static List<T> All<T>(bool hiddenToo = false) where T : class
    {
        List<T> found = [];
        foreach (var scene in Present) foreach (var top in scene.TopList) top.GetAll(found);
        if (!hiddenToo) found.RemoveAll(static item => item is Component { Entity.Shown: false });
        return found;
    }
}

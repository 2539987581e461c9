namespace Vantor.Engine;

public sealed class Scene
{
    internal Scene(string name) => Name = name;
    public string Name { get; }
    public bool Loaded => throw new NotImplementedException();
    public IReadOnlyList<Entity> Tops => throw new NotImplementedException();
}

/// <summary>A load on top of the present scenes. Until its release the scene counts as not loaded.</summary>
public sealed class SceneLoad
{
    /// <summary>0 to 1: pictures and sounds that are ready.</summary>
    public float Progress => throw new NotImplementedException();
    public bool Done => throw new NotImplementedException();
    public void Release() => throw new NotImplementedException();
}

/// <summary>The scenes of the game: which exist, which are loaded, and what lies in them.</summary>
public static class Scenes
{
    /// <summary>Says how the top objects of a scene are made. They are loose until the load shows them.</summary>
    public static void Define(string name, Func<Entity[]> make) => throw new NotImplementedException();
    /// <summary>Runs once per run, when the first scene's objects are created and before they start.</summary>
    public static void AtStart(Action hook) => throw new NotImplementedException();

    /// <summary>The scene that stays below all others.</summary>
    public static Scene? Main => throw new NotImplementedException();
    public static Scene? Find(string name) => throw new NotImplementedException();
    public static bool IsLoaded(string name) => throw new NotImplementedException();

    /// <summary>Replaces all scenes at the end of this frame; code after the call still runs.</summary>
    public static void Load(string name) => throw new NotImplementedException();
    public static SceneLoad LoadOnTop(string name, bool hold = false) => throw new NotImplementedException();
    /// <summary>At the end of this frame.</summary>
    public static void Unload(string name) => throw new NotImplementedException();
    /// <summary>After each load, with the name.</summary>
    public static event Action<string>? SceneLoaded { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }

    /// <summary>Brings a loose object to life at the top of a scene, of the main one if none is named.</summary>
    public static Entity Enter(Entity entity, Scene? scene = null) => throw new NotImplementedException();
    /// <summary>The object survives scene changes.</summary>
    public static void KeepForRun(Entity entity) => throw new NotImplementedException();

    /// <summary>The first shown object of this name.</summary>
    public static Entity? FindShown(string name) => throw new NotImplementedException();
    /// <summary>All shown objects with this tag.</summary>
    public static List<Entity> ByTag(string tag) => throw new NotImplementedException();
    public static T? First<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();
    public static List<T> All<T>(bool hiddenToo = false) where T : class => throw new NotImplementedException();
}

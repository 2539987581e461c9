using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something that cameras draw, sorted together with everything else in the world.</summary>
internal interface IWorldDrawn
{
    Entity Entity { get; }
    /// <summary>Its place in the list of what is shown, counted from 1; belongs to <see cref="Drawing"/>.</summary>
    int ShownAt { get; set; }
    /// <summary>False when there is nothing to draw or the camera does not see it; else where it stands in the order.</summary>
    bool Seen(in CameraView view, out int layer, out int order);
    void Draw(in CameraView view);
}

/// <summary>Turns everything that is shown into the <see cref="DrawList"/>: first each camera's view, then the window with the views and the interface.</summary>
public static class Drawing
{
    static readonly List<IWorldDrawn> _shown = [];
    static readonly List<WorldCamera> _cameras = [];
    static readonly DrawOrder _order = new();

    /// <summary>From now on cameras draw it. Whoever is shown calls this, so that no frame has to search the tree.</summary>
    internal static void Add(IWorldDrawn item)
    {
        if (item.ShownAt > 0) return;
        _shown.Add(item);
        item.ShownAt = _shown.Count;
    }

    internal static void Remove(IWorldDrawn item)
    {
        if (item.ShownAt == 0) return;
        // The last one takes the free place; the order in which things are drawn does not depend on this list.
        var last = _shown[^1];
        _shown[item.ShownAt - 1] = last;
        last.ShownAt = item.ShownAt;
        _shown.RemoveAt(_shown.Count - 1);
        item.ShownAt = 0;
    }

    internal static void Add(WorldCamera camera)
    {
        int at = _cameras.Count;
        while (at > 0 && _cameras[at - 1].Entity.Id > camera.Entity.Id) at--;
        _cameras.Insert(at, camera);
    }

    internal static void Remove(WorldCamera camera) => _cameras.Remove(camera);

    /// <summary>As at program start.</summary>
    internal static void Reset()
    {
        foreach (var item in _shown) item.ShownAt = 0;
        _shown.Clear();
        _cameras.Clear();
        Ground.Clear();
        DrawList.Clear();
    }

    internal static void Build()
    {
        DrawList.Clear();
        if (!DrawList.On) return;
        SortCameras();
        foreach (var camera in _cameras) DrawWorld(camera.Look());

        var (width, height) = GameWindow.Size;
        DrawList.Begin(null, width, height, Color.Black);
        foreach (var camera in _cameras) camera.ShowInWindow(width, height);
        Canvas.DrawAll();
        DrawList.Compare();
    }

    static void DrawWorld(in CameraView view)
    {
        _order.Clear();
        for (int i = 0; i < _shown.Count; i++)
        {
            var item = _shown[i];
            if (item.Seen(view, out int layer, out int order)) _order.Add(i, layer, order, item.Entity.World.M43, item.Entity.Id);
        }
        foreach (ref readonly var place in _order.Sorted()) _shown[place.Item].Draw(view);
    }

    /// <summary>Few, and nearly always in order already; cameras of one order stay in order of age.</summary>
    static void SortCameras()
    {
        for (int i = 1; i < _cameras.Count; i++)
            for (int at = i; at > 0 && _cameras[at - 1].Order > _cameras[at].Order; at--)
                (_cameras[at - 1], _cameras[at]) = (_cameras[at], _cameras[at - 1]);
    }
}

namespace Vantor.Engine;

public sealed partial class Picture
{
    /// <summary>The window's own copy.</summary>
    internal object? OnDevice;
    /// <summary>Nothing shines through it anywhere. The window looks when it copies the picture; a camera knows it of its own view.</summary>
    internal bool IsSolid;
    /// <summary>What changed since the version that the window copied last.</summary>
    (int Left, int Top, int Right, int Bottom) _uncopied;
    int _copied;

    /// <summary>Call after changing a part of <see cref="Pixels"/>, measured from the upper left corner: only that part is copied again.</summary>
    public void Changed(int x, int y, int width, int height)
    {
        var area = (Math.Max(0, x), Math.Max(0, y), Math.Min(Width, x + width), Math.Min(Height, y + height));
        _uncopied = Version == _copied ? area : (
            Math.Min(_uncopied.Left, area.Item1), Math.Min(_uncopied.Top, area.Item2),
            Math.Max(_uncopied.Right, area.Item3), Math.Max(_uncopied.Bottom, area.Item4));
        Version++;
        DrawList.Repainted();
    }

    /// <summary>The part to copy for a copy of the given version to be up to date. From now on only new changes count.</summary>
    internal (int Left, int Top, int Right, int Bottom) TakeChanges(int since)
    {
        var area = since == _copied ? _uncopied : (0, 0, Width, Height);
        (_copied, _uncopied) = (Version, default);
        return area;
    }
}

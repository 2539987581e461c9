using System.IO.MemoryMappedFiles;

namespace Vantor.Testing;

/// <summary>
/// Games in several processes play at the same speed, so that a wait of five seconds is as long for each of them, however busy the computer is.
/// Whoever is ahead waits for the others, but not for one that has ended or loads.
/// </summary>
sealed class Pace : IDisposable
{
    const int Players = 3, Bytes = 16, PatienceMs = 2000;
    /// <summary>Frames pass faster than in a window, but not so fast that a moment on the line is a long wait in the game.</summary>
    const int RestMs = 1;
    const double Lead = 0.2;

    readonly string _path;
    readonly MemoryMappedFile _file;
    readonly MemoryMappedViewAccessor _times;
    readonly int _me;

    /// <param name="game">The same for all that play together.</param>
    /// <param name="me">From 0 to 2. The first begins before the others and ends after them.</param>
    public Pace(int game, int me)
    {
        _path = Path.Combine(Path.GetTempPath(), $"rustland-pace-{game}");
        _file = MemoryMappedFile.CreateFromFile(_path, me == 0 ? FileMode.Create : FileMode.Open, null, Players * Bytes);
        (_times, _me) = (_file.CreateViewAccessor(), me);
    }

    /// <summary>After each frame.</summary>
    /// <param name="meanwhile">The server's work, which does not wait: a player's clocks stand until he has his answer.</param>
    public void Keep(double seconds, Action? meanwhile = null)
    {
        double now = (IsThere(_me) ? TimeOf(_me) : Others().DefaultIfEmpty().Max()) + seconds;
        _times.Write(_me * Bytes, now);
        do
        {
            _times.Write(_me * Bytes + 8, Environment.TickCount64);
            Thread.Sleep(RestMs);
            meanwhile?.Invoke();
        }
        while (Others().Any(time => time + Lead < now));
    }

    IEnumerable<double> Others() => Enumerable.Range(0, Players).Where(player => player != _me && IsThere(player)).Select(TimeOf);
    double TimeOf(int player) => _times.ReadDouble(player * Bytes);
    bool IsThere(int player) => Environment.TickCount64 - _times.ReadInt64(player * Bytes + 8) < PatienceMs;

    public void Dispose()
    {
        _times.Write(_me * Bytes + 8, 0L);      // nobody waits for this one any more
        _times.Dispose();
        _file.Dispose();
        if (_me == 0) File.Delete(_path);
    }
}

using Vantor.Engine;

namespace Vantor.Desktop;

/// <summary>Where the game finds its content and keeps the player's files, its log among them.</summary>
sealed class Folders : IDisposable
{
    /// <summary>Bytes. Whoever has a server write on and on does not fill its disk. A full log begins anew with the next start.</summary>
    const long LongestLog = 64 << 20;

    readonly StreamWriter _log;
    readonly string? _temporary;
    readonly FileStream? _held;

    /// <summary>Without a folder the player's files go into an empty one, which disappears at the end.</summary>
    /// <param name="keepsLog">Writes on in the last log: whoever starts after a crash must not wipe out its cause.</param>
    /// <param name="held">What <see cref="Hold"/> has given, until the end.</param>
    public Folders(string? data, bool keepsLog = false, FileStream? held = null)
    {
        _held = held;
        if (data == null) data = _temporary = Directory.CreateTempSubdirectory("rustland-").FullName;
        Directory.CreateDirectory(data);
        Files.Data = Path.GetFullPath(data);
        Files.Content = Files.FindContent();
        var log = new FileInfo(Path.Combine(data, "log.txt"));
        bool goesOn = keepsLog && log.Exists && log.Length < LongestLog;
        _log = new StreamWriter(log.Open(goesOn ? FileMode.Append : FileMode.Create, FileAccess.Write, FileShare.ReadWrite)) { AutoFlush = true };
        Write($"version {GameWindow.Version} on {System.Runtime.InteropServices.RuntimeInformation.OSDescription}");
        Log.Written += Write;
    }

    /// <summary>What is used without --data, and what all windows share. The script that starts the game from its sources names one beside them.</summary>
    public static string OfPlayer() => Environment.GetEnvironmentVariable("RUSTLAND_DATA") ??
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "RustlandHunters");

    public static string OfServer(string data, int port) => Path.Combine(Path.GetFullPath(data), $"server-{port}");

    public void Dispose()
    {
        Log.Written -= Write;
        try { _log.Dispose(); }
        catch (IOException) { }
        _held?.Dispose();
        if (_temporary != null) Directory.Delete(_temporary, recursive: true);
    }

    /// <summary>Two windows would each write their own game over the other's, and their logs. None when another one has the player's files.</summary>
    public static FileStream? Hold(string data)
    {
        Directory.CreateDirectory(data);
        // A window that has just been closed may still be saving.
        for (int tries = 50; ; Thread.Sleep(100))
            try { return new FileStream(Path.Combine(data, "window"), FileMode.Create, FileAccess.Write, FileShare.None); }
            catch (IOException)
            {
                if (--tries > 0) continue;
                // No window has what lies on a disk that takes no files: then this fails as well, and says why.
                File.Create(Path.Combine(data, Path.GetRandomFileName()), 1, FileOptions.DeleteOnClose).Dispose();
                return null;
            }
    }

    void Write(Log.Line line)
    {
        Write($"{GameTime.Real,9:0.000} {line.Level}: {line.Text}");
        if (line.Level == LogLevel.Info) return;
        try { Console.Error.WriteLine(line.Text); }
        catch (IOException) { }     // the terminal is closed
    }

    void Write(string text)
    {
        try
        {
            lock (_log)
            {
                // One server may still end while the next one writes here already.
                if (_log.BaseStream.Seek(0, SeekOrigin.End) < LongestLog) _log.WriteLine(text);
            }
        }
        catch (IOException) { }     // a full disk ends neither the game nor the server
    }
}

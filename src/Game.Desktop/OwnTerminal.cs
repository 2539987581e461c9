using System.Runtime.InteropServices;

namespace Vantor.Desktop;

/// <summary>Windows opens a terminal beside every program that may write to one, unless it was started from one.</summary>
static partial class OwnTerminal
{
    /// <summary>Call before anything is written. It does nothing to a terminal that others use, too.</summary>
    public static void Close()
    {
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[2], 2) != 1) return;
        bool[] leadElsewhere = [Console.IsInputRedirected, Console.IsOutputRedirected, Console.IsErrorRedirected];
        FreeConsole();
        // The next file that is opened may get the number of the closed terminal: what is written to that must not land there.
        for (int i = 0; i < leadElsewhere.Length; i++) if (!leadElsewhere[i]) SetStdHandle(-10 - i, 0);
    }

    [LibraryImport("kernel32")] private static partial uint GetConsoleProcessList(uint[] processes, uint count);
    [LibraryImport("kernel32")] private static partial int FreeConsole();
    [LibraryImport("kernel32")] private static partial int SetStdHandle(int which, nint handle);
}

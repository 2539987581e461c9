namespace Vantor.Engine.Desktop;

/// <summary>The computer lacks something the window needs. The text says what, the code is the program's own for it.</summary>
public sealed class StartFailure(int exitCode, string message) : Exception(message)
{
    public const int NoDisplay = 3, NoOpenGL = 4, NoFont = 5;
    public int ExitCode { get; } = exitCode;
}

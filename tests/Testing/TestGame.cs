using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>The game without a window. One place puts everything back between tests: static fields, templates, clocks.</summary>
public sealed class TestGame : IDisposable
{
    /// <summary>A scene with nothing in it, for tests of the engine.</summary>
    public static TestGame Bare(bool errorsExpected = false) => throw new NotImplementedException();
    /// <summary>The world scene, faded in.</summary>
    public static TestGame World(bool errorsExpected = false) => throw new NotImplementedException();
    /// <summary>Presses a key for one frame, then runs some more.</summary>
    public static void Tap(int key, int frames = 1) => throw new NotImplementedException();
    /// <summary>Runs frames until the test holds; fails when it never does.</summary>
    public static void Until(Func<bool> test, int frames = 600) => throw new NotImplementedException();
    /// <summary>Fails when the log holds an error that the test did not expect.</summary>
    public void Dispose() => throw new NotImplementedException();
}

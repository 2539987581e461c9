namespace Vantor.Testing;

/// <summary>Tests of a game with a server beside it.</summary>
public abstract class OnlineTests(TestGame game) : IDisposable
{
    protected readonly TestServer _server = new();

    public void Dispose()
    {
        _server.Dispose();
        game.Dispose();
        GC.SuppressFinalize(this);
    }
}

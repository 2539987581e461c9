namespace Vantor.Engine;

/// <summary>Calls that wait for the game's thread, from other threads and from awaited work. They keep their order.</summary>
sealed class MainThreadWork : SynchronizationContext
{
    readonly Lock _lock = new();
    List<Action> _waiting = [], _running = [];

    public bool IsEmpty { get { lock (_lock) return _waiting.Count == 0; } }
    public void Post(Action call) { lock (_lock) _waiting.Add(call); }

    public override void Post(SendOrPostCallback call, object? state) => Post(() => call(state));
    public override void Send(SendOrPostCallback call, object? state)
    {
        if (Host.OnMainThread) { call(state); return; }
        using var done = new ManualResetEventSlim();
        Post(() => { try { call(state); } finally { done.Set(); } });
        done.Wait();
    }
    public override SynchronizationContext CreateCopy() => this;

    /// <summary>What these calls post themselves waits for the next frame.</summary>
    public void Run()
    {
        lock (_lock)
        {
            if (_waiting.Count == 0) return;
            (_waiting, _running) = (_running, _waiting);
        }
        foreach (var call in _running)
        {
            try { call(); }
            catch (Exception error) { Log.Error($"a call for the game's thread, {call.Method.DeclaringType?.Name}: {error.Message}", error); }
        }
        _running.Clear();
    }
}

namespace Vantor.Engine;

/// <summary>Steps that go on over many frames. It belongs to the component that started it and ends with that component's object.</summary>
public sealed class Routine
{
    public bool Ended => throw new NotImplementedException();
    /// <summary>The error that ended it, if one did.</summary>
    public Exception? Failure => throw new NotImplementedException();
    /// <summary>Ends it at its present wait, or at the next one when called from inside. Clean-up runs, onEnd does not.</summary>
    public void Stop() => throw new NotImplementedException();
}

namespace Vantor.Engine;

/// <summary>What a routine waits for. The default is one frame.</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, PhysicsStep, Seconds, RealSeconds, Until, Inner, Callback }

    internal readonly Kind What;
    internal readonly double Time;
    internal readonly object? With;

    Wait(Kind what, double time = 0, object? with = null) { What = what; Time = time; With = with; }

    public static Wait Frame => default;
    /// <summary>The next physics step, after its trigger events.</summary>
    public static Wait PhysicsStep => new(Kind.PhysicsStep);
    /// <summary>Game time: follows the game's speed.</summary>
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);
    /// <summary>Runs the inner steps to their end as part of this routine, the first at once.</summary>
    public static Wait For(IEnumerable<Wait> inner) => new(Kind.Inner, 0, inner);
    /// <summary>Starts something that reports its end by a callback, and goes on inside that callback.</summary>
    public static Wait Done(Action<Action> start) => new(Kind.Callback, 0, start);

    /// <summary>Steps that make one call after some game time: <c>StartRoutine(Wait.Later(3, Close))</c>. Stop the routine to cancel it.</summary>
    public static IEnumerable<Wait> Later(float seconds, Action call)
    {
        yield return Seconds(seconds);
        call();
    }
}

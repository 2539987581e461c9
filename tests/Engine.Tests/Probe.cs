namespace Vantor.Engine.Tests;

/// <summary>Writes down the calls of its life, and does in them what a test wants.</summary>
public sealed class Probe : Component
{
    /// <summary>Calls of all probes, as "created door".</summary>
    public static readonly List<string> Diary = [];
    public Action? OnCreated, OnSwitchedOn, OnSwitchedOff, OnStarted, OnStep, OnTick, OnLate, OnDestroyed;

    /// <summary>A shown object with a probe, at the top of the main scene.</summary>
    public static Probe Enter(string name = "probe")
    {
        var entity = new Entity(name);
        var probe = entity.Add<Probe>();
        Scenes.Enter(entity);
        return probe;
    }

    /// <summary>A loose object with a probe.</summary>
    public static Entity Loose(string name, params Entity[] children)
    {
        var entity = new Entity(name);
        entity.Add<Probe>();
        foreach (var child in children) entity.Add(child);
        return entity;
    }

    /// <summary>The calls since the last look.</summary>
    public static string Read()
    {
        string calls = string.Join(", ", Diary);
        Diary.Clear();
        return calls;
    }

    void Note(string call, Action? action) { Diary.Add($"{call} {Entity.Name}"); action?.Invoke(); }

    protected internal override void Created() => Note("created", OnCreated);
    protected internal override void SwitchedOn() => Note("on", OnSwitchedOn);
    protected internal override void SwitchedOff() => Note("off", OnSwitchedOff);
    protected internal override void Started() => Note("started", OnStarted);
    protected internal override void Destroyed() => Note("destroyed", OnDestroyed);
    protected internal override void PhysicsStep() => OnStep?.Invoke();
    protected internal override void FrameTick() => OnTick?.Invoke();
    protected internal override void LateTick() => OnLate?.Invoke();
}

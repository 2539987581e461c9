using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class LifeTests
{
    [Fact]
    public void A_copy_lives_and_its_routine_runs()
    {
        using var game = TestGame.Bare();
        var template = new Entity("walker");
        template.Add<Probe>().note = "hello";
        var copy = template.Copy();
        var probe = copy.Need<Probe>();
        Assert.Equal("hello", probe.note);
        Assert.Equal("walker(Clone)", copy.Name);
        Assert.True(copy.Shown);
        int steps = 0;
        IEnumerable<Wait> Count() { while (true) { steps++; yield return Wait.Frame; } }
        probe.StartRoutine(Count());
        Host.Frames(3);
        Assert.Equal(4, steps);
        copy.Destroy();
        Assert.Null(Scenes.FindShown("walker(Clone)"));
        Host.Step();
        Assert.Equal(["created", "on", "started", "off", "destroyed"], probe.calls);
    }
}

public sealed class Probe : Component
{
    public string note = "";
    public readonly List<string> calls = [];
    protected internal override void Created() => calls.Add("created");
    protected internal override void SwitchedOn() => calls.Add("on");
    protected internal override void Started() => calls.Add("started");
    protected internal override void SwitchedOff() => calls.Add("off");
    protected internal override void Destroyed() => calls.Add("destroyed");
}

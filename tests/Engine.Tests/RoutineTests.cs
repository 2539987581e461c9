/*
 * Checks how a routine, a sequence of waits started on a component, runs, waits and ends. The
 * tests start sequences on a probe named "owner", drive the game by hand through Host, and compare
 * what the steps added to the shared list _said, so the order of words there is the order of
 * execution. Steps is the usual sequence: "a still" means it has reached its wait, "b" that the
 * wait ended, "clean" that its finally block ran. A routine's onEnd counter tells an end of its
 * own or by an error from being stopped.
 */
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    /// <summary>
    /// The order of the fields matters: initialisers run from top to bottom and before the
    /// constructor body, so the game exists when the probe enters it, and the first step comes
    /// after both.
    /// </summary>
    readonly TestGame _game = TestGame.Bare();
    readonly Probe _owner = Probe.Enter("owner");
    readonly List<string> _said = [];

    public RoutineTests() => Host.Step();
    public void Dispose() => _game.Dispose();

    string Said => string.Join(" ", _said);

    /// <summary>Says "a", waits, says "b"; says "clean" whenever it ends.</summary>
    IEnumerable<Wait> Steps(Wait wait, Action? first = null)
    {
        try
        {
            _said.Add("a");
            // The callback sits between two words, so a test that hides or stops the owner here
            // can see whether the code still runs on to the yield.
            first?.Invoke();
            _said.Add("still");
            yield return wait;
            _said.Add("b");
        }
        finally { _said.Add("clean"); }
    }

    [Fact]
    public void It_runs_to_its_first_wait_inside_the_start_and_may_end_there()
    {
        _owner.StartRoutine(Steps(Wait.Frame));
        Assert.Equal("a still", Said);
        int ended = 0;
        // With no steps at all the routine is over before StartRoutine returns, and onEnd has
        // already run. The later Stop finds it ended and must not call onEnd a second time.
        var empty = _owner.StartRoutine([], onEnd: () => ended++);
        Assert.True(empty.Ended);
        Assert.Equal(1, ended);
        empty.Stop();
        Assert.Equal(1, ended);
    }

    [Fact]
    public void A_wait_never_ends_in_the_frame_or_step_in_which_it_began()
    {
        int frame = 0, step = 0;
        // Each callback removes itself first, so one routine is started and not one per tick. With
        // frame N before, the tick of N + 1 starts the routine and its wait may end in N + 2 at
        // the earliest; physics steps count the same way.
        _owner.OnTick = () => { _owner.OnTick = null; _owner.StartRoutine(ThenNote(Wait.Frame, () => frame = GameTime.Frame)); };
        _owner.OnStep = () => { _owner.OnStep = null; _owner.StartRoutine(ThenNote(Wait.PhysicsStep, () => step = GameTime.StepNumber)); };
        int frameBefore = GameTime.Frame, stepBefore = GameTime.StepNumber;
        Host.Frames(3);
        Assert.Equal((frameBefore + 2, stepBefore + 2), (frame, step));
    }

    static IEnumerable<Wait> ThenNote(Wait wait, Action note) { yield return wait; note(); }

    [Theory]
    [InlineData(0.4f, 1 / 60.0, 1, 24)]
    [InlineData(0.4f, 1 / 60.0, 2, 12)]         // twice the speed
    [InlineData(0f, 1 / 60.0, 1, 1)]            // at least one frame
    [InlineData(1 / 60f, 1 / 62.5, 1, 1)]       // a little early counts
    [InlineData(0.1f, 0.03, 1, 4)]              // 0.09 is more than a quarter of a frame early
    public void Seconds_are_game_time_and_end_in_the_nearest_frame(float seconds, double frame, float speed, int frames)
    {
        // At speed 1, 0.4 s takes 24 frames of 1/60 s; at speed 2 a frame brings 1/30 s, so 12 are
        // enough. With frames of 0.03 s, three make 0.09, which is 0.01 short and more than the
        // allowed 0.0075, so a fourth is needed. A single frame of 0.016 misses 1/60 by 0.0007 and
        // passes.
        GameTime.Scale = speed;
        var routine = _owner.StartRoutine(Steps(Wait.Seconds(seconds)));
        int count = 0;
        // The limit of 100 turns a routine that never ends into a failed comparison instead of a
        // test that hangs.
        while (!routine.Ended && count < 100) { Host.Step(frame); count++; }
        Assert.Equal(frames, count);
    }

    [Fact]
    public void A_fade_of_many_short_waits_keeps_its_length_when_frames_are_uneven()
    {
        // Sixty waits of 1/60 s should last one second. If a frame of 0.0148 s could not end a
        // wait of 0.0167 s, each wait would need a short and a long frame, and the fade would take
        // about two seconds.
        IEnumerable<Wait> Fade() { for (int i = 0; i < 60; i++) yield return Wait.Seconds(1 / 60f); }
        var routine = _owner.StartRoutine(Fade());
        double before = GameTime.Now;
        for (int i = 0; !routine.Ended; i++) Host.Step(i % 2 == 0 ? 0.0148 : 0.0185);
        Assert.Equal(1, GameTime.Now - before, 0.02);
    }

    [Fact]
    public void Real_seconds_go_on_while_the_game_stands_still()
    {
        GameTime.Scale = 0;
        var still = _owner.StartRoutine(Steps(Wait.Seconds(0.1f)));
        var real = _owner.StartRoutine(ThenNote(Wait.RealSeconds(0.1f), () => { }));
        Host.Frames(60);
        Assert.Equal((false, true), (still.Ended, real.Ended));
    }

    [Fact]
    public void Inner_steps_belong_to_the_routine_and_begin_at_once()
    {
        // The single step after the start must carry it through everything: the inner wait ends,
        // "b clean" is said, Outer goes on, and the empty inner sequence costs no further frame.
        IEnumerable<Wait> Outer() { yield return Wait.For(Steps(Wait.Frame)); _said.Add("outer"); yield return Wait.For([]); _said.Add("end"); }
        _owner.StartRoutine(Outer());
        Assert.Equal("a still", Said);
        Host.Step();
        Assert.Equal("a still b clean outer end", Said);
    }

    [Fact]
    public void It_goes_on_inside_the_callback_it_waits_for()
    {
        Action? answer = null;
        // Wait.Done hands over the callback that ends the wait. The test keeps it, so it decides
        // when the routine goes on; the second call finds nothing waiting and changes nothing.
        _owner.StartRoutine(Steps(Wait.Done(next => answer = next)));
        Host.Frames(3);
        Assert.Equal("a still", Said);
        answer!();
        Assert.Equal("a still b clean", Said);
        answer();
        Assert.Equal("a still b clean", Said);

        _said.Clear();
        // Here the answer comes while the wait is still being set up, and the routine must run to
        // its end inside StartRoutine.
        _owner.StartRoutine(Steps(Wait.Done(next => next())));
        Assert.Equal("a still b clean", Said);

        // Whoever answers from another thread is heard on the game's own.
        _said.Clear();
        _owner.StartRoutine(Steps(Wait.Done(next => answer = next)));
        var thread = new Thread(() => answer!());
        thread.Start();
        // After the join the answer has surely been given, so the unchanged text shows that the
        // routine is held until the next step.
        thread.Join();
        Assert.Equal("a still", Said);
        Host.Step();
        Assert.Equal("a still b clean", Said);
    }

    [Fact]
    public void Until_asks_once_a_frame()
    {
        int asked = 0;
        // The condition counts its own calls and is true at the third. The count still being 3
        // after four frames shows that it is not asked again once it has held.
        _owner.StartRoutine(Steps(Wait.Until(() => ++asked == 3)));
        Host.Frames(2);
        Assert.Equal("a still", Said);
        Host.Frames(2);
        Assert.Equal("a still b clean", Said);
        Assert.Equal(3, asked);
    }

    [Fact]
    public void A_cover_that_hides_itself_still_reaches_its_next_wait()
    {
        int ended = 0;
        // Hiding happens before the yield: "still" is said all the same, then the routine is cut
        // at its wait, so "clean" follows without "b".
        _owner.StartRoutine(Steps(Wait.Frame, _owner.Entity.Hide), onEnd: () => ended++);
        Assert.Equal("a still clean", Said);

        // The steps inside may be the ones that hide it; what follows them is no new wait.
        _owner.Entity.Show();
        _said.Clear();
        IEnumerable<Wait> Fade() { yield return Wait.Frame; _owner.Entity.Hide(); }
        IEnumerable<Wait> Cover() { yield return Wait.For(Fade()); _said.Add("called back"); }
        // Fade hides the owner after its wait and then runs out. Cover must still get to say
        // "called back" and end by itself, which leaves one onEnd for the two routines.
        _owner.StartRoutine(Cover(), onEnd: () => ended++);
        Host.Step();
        Assert.Equal("called back", Said);
        Assert.Equal(1, ended);
    }

    [Fact]
    public void Hiding_the_object_or_a_parent_ends_its_routines_for_good()
    {
        var parent = Scenes.Enter(new Entity("map"));
        parent.Add(_owner.Entity);
        int ended = 0;
        var routine = _owner.StartRoutine(Steps(Wait.Frame), onEnd: () => ended++);
        // Hiding the parent reaches the child's routine at once. Showing it again revives nothing,
        // and onEnd stays silent because the steps did not run out.
        parent.Hide();
        Assert.True(routine.Ended);
        parent.Show();
        Host.Frames(3);
        Assert.Equal("a still clean", Said);
        Assert.Equal(0, ended);
    }

    [Fact]
    public void It_outlives_its_switched_off_component_but_not_a_destroyed_one()
    {
        var routine = _owner.StartRoutine(Steps(Wait.Seconds(1)));
        _owner.On = false;
        Assert.False(routine.Ended);
        _owner.Destroy();
        Assert.True(routine.Ended);
        Assert.Equal("a still clean", Said);
    }

    [Fact]
    public void A_hidden_object_starts_none()
    {
        _owner.Entity.Hide();
        // The caller gets a routine that has already ended, not null. None of its steps ran, and a
        // warning names the object.
        Assert.True(_owner.StartRoutine(Steps(Wait.Frame)).Ended);
        Assert.Equal("", Said);
        Assert.Contains(Log.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains("owner"));
    }

    [Fact]
    public void Stopping_one_leaves_the_others_and_stopping_from_inside_waits_for_the_next_wait()
    {
        var other = Probe.Enter("other");
        var kept = other.StartRoutine(Steps(Wait.Seconds(9)));
        _said.Clear();
        Routine? routine = null;
        // The first wait is needed: a routine runs inside StartRoutine up to that point, and
        // without it Stop would be called while the variable is still null. After Stop the steps
        // go on to their yield, so "still" is said and then "clean".
        IEnumerable<Wait> Inside() { yield return Wait.Frame; foreach (var wait in Steps(Wait.Frame, () => routine!.Stop())) yield return wait; }
        routine = _owner.StartRoutine(Inside());
        Host.Frames(3);
        Assert.Equal("a still clean", Said);

        var mine = _owner.StartRoutine(Steps(Wait.Seconds(9)));
        _owner.StopRoutines();
        Assert.Equal((true, false), (mine.Ended, kept.Ended));
    }

    [Fact]
    public void After_an_error_it_cleans_up_and_whoever_waits_goes_on()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        var owner = Probe.Enter("gunner");
        Routine? failed = null;
        int ended = 0;
        // The error is thrown in the inner steps, one frame after the start. It passes through
        // Wait.For and ends the outer routine: finally runs, "b" is never said, onEnd is called
        // and Failure keeps the exception.
        failed = owner.StartRoutine(Steps(Wait.For(ThenNote(Wait.Frame, () => throw new InvalidOperationException("jammed")))), onEnd: () => ended++);
        var asking = owner.StartRoutine(Steps(Wait.Until(() => throw new InvalidOperationException("no answer"))), onEnd: () => ended++);
        Host.Frames(2);
        Assert.Equal(2, ended);
        Assert.Equal(("jammed", "no answer"), (failed.Failure?.Message, asking.Failure?.Message));
        Assert.Equal("a still a still clean clean", Said);
        Assert.All(Log.Lines.Where(line => line.Level == LogLevel.Error), line => Assert.Contains("Probe of gunner", line.Text));
    }

    [Fact]
    public void A_later_call_can_be_cancelled()
    {
        int calls = 0;
        // Two equal calls are planned and one is stopped at once, so the count may reach 1 and no
        // more. Half a second is 30 frames at 1/60 s: 29 are too few, 31 enough.
        _owner.StartRoutine(Wait.Later(0.5f, () => calls++));
        _owner.StartRoutine(Wait.Later(0.5f, () => calls++)).Stop();
        Host.Frames(29);
        Assert.Equal(0, calls);
        Host.Frames(2);
        Assert.Equal(1, calls);
    }
}

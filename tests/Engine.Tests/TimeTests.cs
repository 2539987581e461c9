/*
 * Checks how frame time turns into physics steps and clocks, how moving entities are drawn between
 * steps, and how the dice behave. A Probe in a bare game runs the actions that a test hangs on its
 * step, tick and late tick, and Host.Step or Host.Frames moves time on. Rules see an entity's real
 * place in OnStep and OnTick, while OnLate sees the place where it is drawn.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Clocks, physics steps, and places drawn between two of them.</summary>
public sealed class TimeTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();
    readonly Probe _probe = Probe.Enter();

    /// <summary>
    /// Gets the probe's first frame over with before a test hangs its actions on it.
    /// </summary>
    public TimeTests() => Host.Step();
    public void Dispose() => _game.Dispose();

    [Fact]
    public void Frame_time_inside_a_physics_step_is_the_steps_length()
    {
        float inStep = 0, inTick = 0;
        int steps = 0;
        _probe.OnStep = () => { inStep = GameTime.Delta; steps++; };
        _probe.OnTick = () => inTick = GameTime.Delta;
        Host.Step(0.1);
        Host.Step(0.1);
        // 0.2 seconds hold twelve steps of a sixtieth. Delta is the step's length inside a step
        // and the frame's length in a tick.
        Assert.Equal((GameTime.Step, 0.1f, 12), (inStep, inTick, steps));
    }

    /// <summary>
    /// 144 frames a second give 60 / 144 * 60 = 25 steps. Frames of 0.0158 would add up to fewer
    /// than 57, yet 60 are expected, so a frame close to a step counts as a whole one. A quarter of
    /// a second holds 15 steps, and 60 such frames make 900.
    /// </summary>
    [Theory]
    [InlineData(1 / 60.0, 1, 60)]
    [InlineData(1 / 60.0, 1.5f, 90)]
    [InlineData(1 / 60.0, 0, 0)]
    [InlineData(0.0158, 1, 60)]     // a display a little off 60 frames a second
    [InlineData(1 / 144.0, 1, 25)]
    [InlineData(3, 1, 900)]         // the longest frame holds a quarter of a second of game time,
    [InlineData(1 / 60.0, 80, 900)] // also when the game runs fast
    public void Sixty_frames_hold_this_many_steps(double frame, float speed, int expected)
    {
        int steps = 0;
        _probe.OnStep = () => steps++;
        GameTime.Scale = speed;
        double now = GameTime.Now, unscaled = GameTime.Unscaled;
        Host.Frames(60, frame);
        Assert.Equal(expected, steps);
        Assert.Equal(expected / 60.0, GameTime.Now - now, 0.02);
        // The unscaled clock ignores the limit on long frames: 60 * 3 = 180 seconds.
        if (frame == 3) Assert.Equal(180, GameTime.Unscaled - unscaled, 0.001);
    }

    [Fact]
    public void Tests_set_and_move_the_real_clocks()
    {
        double real = GameTime.Real;
        Host.Frames(60);
        Assert.Equal(real + 1, GameTime.Real, 1e-6);
        GameTime.SetUtcNow(new DateTime(2030, 2, 3, 0, 0, 0, DateTimeKind.Utc));
        // Moves both clocks by 90 seconds. Setting the date before it left Real alone, so Real is
        // 1 + 90 seconds past its start.
        GameTime.Advance(90);
        Assert.Equal(new DateTime(2030, 2, 3, 0, 1, 30, DateTimeKind.Utc), GameTime.UtcNow);
        Assert.Equal(real + 91, GameTime.Real, 1e-6);
    }

    [Fact]
    public void A_walker_is_drawn_evenly_at_any_frame_rate_and_stands_where_it_is_for_the_rules()
    {
        List<float> drawn = [], real = [];
        _probe.OnStep = () => _probe.Entity.Position += new Vector3(0.1f, 0, 0);
        _probe.OnTick = () => real.Add(_probe.Entity.Position.X);
        _probe.OnLate = () => drawn.Add(_probe.Entity.Position.X);
        Host.Frames(40, 1 / 150.0);
        // 0.1 a step is 6 units a second, or 0.04 for each of 150 frames. The first frames are
        // left out, and the real places stay on multiples of 0.1.
        for (int i = 5; i < 40; i++) Assert.Equal(0.04f, drawn[i] - drawn[i - 1], 1e-3f);
        Assert.All(real, x => Assert.Equal(MathF.Round(x * 10), x * 10, 1e-3f));

        drawn.Clear();
        real.Clear();
        Host.Step();
        // These frames hold two whole steps each, so there is nothing between steps to draw and
        // both places agree.
        Host.Frames(5, 1 / 30.0);
        Assert.Equal(real, drawn);
    }

    [Fact]
    public void A_jump_and_a_place_set_outside_a_step_show_at_once()
    {
        float drawn = 0;
        _probe.OnLate = () => drawn = _probe.Entity.Position.X;
        // Two units in one step count as a jump and are not smoothed, although the frame of one
        // and a half steps ends between two steps. Half a unit, further down, is smoothed and
        // drawn behind the real place.
        _probe.OnStep = () => _probe.Entity.Position += new Vector3(2, 0, 0);
        Host.Step(0.025);
        Assert.Equal(_probe.Entity.Position.X, drawn);

        _probe.OnStep = () => _probe.Entity.Position += new Vector3(0.5f, 0, 0);
        Host.Step(0.025);
        Assert.NotEqual(_probe.Entity.Position.X, drawn);
        _probe.OnStep = null;
        _probe.OnTick = () => _probe.Entity.Position = new Vector3(7.3f, 0, 0);
        Host.Step(0.001);
        Assert.Equal(7.3f, drawn);

        // What a late tick sets stays, whatever is drawn.
        _probe.OnTick = null;
        _probe.OnStep = () => _probe.Entity.Position += new Vector3(0.5f, 0, 0);
        _probe.OnLate = () => _probe.Entity.Position = new Vector3(1, 0, 0);
        Host.Step(0.025);
        Assert.Equal(1, _probe.Entity.Position.X);
    }

    [Fact]
    public void Queries_use_the_real_places_while_others_are_drawn()
    {
        var entity = _probe.Entity;
        entity.Add<BoxShape>().Size = new(0.2f);
        int found = -1;
        float drawn = 0;
        _probe.OnStep = () => entity.Position += new Vector3(0.5f, 0, 0);
        _probe.OnLate = () =>
        {
            entity.Layer = 9;       // makes the shape be measured again
            // The real place is 0.5 and the box covers 0.4 to 0.6. It is drawn halfway, at 0.25,
            // where it would not reach the point asked for.
            found = Space.At(new Vector2(0.5f, 0)).Count;
            drawn = entity.Position.X;
        };
        Host.Step(0.025);
        Assert.Equal(1, found);
        Assert.Equal(0.25f, drawn, 0.01f);
    }

    [Fact]
    public void Dice_repeat_with_their_seed_and_state_and_keep_their_limits()
    {
        Dice.Seed(5);
        string start = Dice.State;
        float[] first = [Dice.Next(), Dice.Range(0, 100), Dice.Range(-1f, 1f)];
        Dice.State = start;
        Assert.Equal(first, new[] { Dice.Next(), Dice.Range(0, 100), Dice.Range(-1f, 1f) });

        var counts = new int[6];
        float low = 9, high = -9, sum = 0;
        for (int i = 0; i < 60_000; i++)
        {
            // The upper limit is excluded, so 2 to 7 fill the six counters with about 10,000 each;
            // an 8 would run past the array.
            counts[Dice.Range(2, 8) - 2]++;
            float number = Dice.Next();
            (low, high, sum) = (Math.Min(low, number), Math.Max(high, number), sum + number);
        }
        Assert.All(counts, count => Assert.InRange(count, 9_500, 10_500));
        Assert.True(low is >= 0 and < 0.001f && high is < 1 and > 0.999f);
        Assert.Equal(0.5f, sum / 60_000, 0.01f);
        // An empty or reversed range gives its lower limit instead of failing.
        Assert.Equal((3, 3), (Dice.Range(3, 3), Dice.Range(3, 1)));
        // The span of this range is larger than an int can hold.
        Assert.InRange(Dice.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
    }
}

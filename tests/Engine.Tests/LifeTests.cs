/*
 * Pins down which life calls a component gets and in what order. Probes write their calls into the
 * static Probe.Diary, and Probe.Read returns and empties it, so each comparison covers only what
 * came since the last one. Created, on and off come within the call that shows, hides or destroys
 * an object, while started, the ticks and destroyed wait for Host.Step.
 */
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Which calls a component gets, and when.</summary>
public sealed class LifeTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();
    /// <summary>
    /// The diary is static and outlives a test, while xUnit makes a new instance of this class for
    /// each one, so entries of an earlier test are cleared here.
    /// </summary>
    public LifeTests() => Probe.Diary.Clear();
    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_life_from_the_first_showing_to_the_end()
    {
        var door = Probe.Loose("door", Probe.Loose("knob"));
        // A loose tree gets no calls, until it enters a scene.
        Assert.Equal("", Probe.Read());
        Scenes.Enter(door);
        Assert.Equal("created door, on door, created knob, on knob", Probe.Read());
        Host.Step();
        Assert.Equal("started door, started knob", Probe.Read());
        door.Hide();
        Assert.Equal("off door, off knob", Probe.Read());
        // The second showing brings only "on": created and started come once in a life.
        door.Show();
        Host.Step();
        Assert.Equal("on door, on knob", Probe.Read());
        // Switching off happens at once, the destroyed call waits for the next step.
        door.Destroy();
        Assert.Equal("off door, off knob", Probe.Read());
        Host.Step();
        Assert.Equal("destroyed door, destroyed knob", Probe.Read());
    }

    [Fact]
    public void A_panel_that_hides_itself_when_created_leaves_its_children_for_the_next_showing()
    {
        var panel = Probe.Loose("panel", Probe.Loose("row"));
        // Two probes sit on the same object, hence "created panel" twice. The first hides the
        // panel in its Created; the second is still created, but neither is switched on and the
        // row hears nothing until Show.
        var second = panel.Add<Probe>();
        panel.Get<Probe>()!.OnCreated = panel.Hide;
        Scenes.Enter(panel);
        Assert.Equal("created panel, created panel", Probe.Read());
        Assert.False(panel.Shown);
        panel.Show();
        Assert.True(panel.Shown);
        Assert.Equal("on panel, on panel, created row, on row", Probe.Read());
    }

    [Fact]
    public void A_component_added_to_a_shown_object_is_created_before_its_fields_can_be_set()
    {
        var shown = Scenes.Enter(new Entity("shown"));
        // Add on a shown object runs Created before it returns, too early for a callback set on
        // the result. On a loose object Created waits for Enter, so OnCreated can be filled in
        // first.
        shown.Add<Probe>();
        Assert.Equal("created shown, on shown", Probe.Read());
        var loose = new Entity("loose");
        loose.Add<Probe>().OnCreated = () => loose.Tag = "filled first";
        Scenes.Enter(loose);
        Assert.Equal("filled first", loose.Tag);
    }

    [Fact]
    public void A_copy_starts_after_it_has_its_name_and_parent()
    {
        var root = Scenes.Enter(new Entity("maps"));
        var map = Probe.Loose("map").Copy();
        string path = "";
        // Started waits for the step, so it sees the name and parent that are set below, and the
        // path is complete.
        map.Get<Probe>()!.OnStarted = () => path = map.ToString();
        map.Name = "home";
        map.SetParent(root);
        Assert.Equal("", path);
        Host.Step();
        Assert.Equal("maps/home", path);
    }

    [Fact]
    public void What_is_new_in_a_frame_starts_before_it_is_drawn_and_ticks_from_the_next_one_on()
    {
        int ticks = 0;
        void Make(string name) => Probe.Enter(name).OnTick = () => ticks++;
        var maker = Probe.Enter("maker");
        // Posted work runs in the step before anything is started, so "early" exists before
        // "started maker".
        Host.Post(() => Make("early"));
        // Clears itself first, so only one "late" is made. That one is born during the ticks and
        // still started in the same frame.
        maker.OnTick = () => { maker.OnTick = null; Make("late"); };
        Host.Step();
        Assert.Equal("created maker, on maker, created early, on early, started maker, started early, created late, on late, started late", Probe.Read());
        Assert.Equal(0, ticks);
        Host.Step();
        // Neither newcomer ticked in the frame it was made in; now each has ticked once.
        Assert.Equal(2, ticks);
    }

    [Fact]
    public void A_component_switched_off_is_created_but_neither_started_nor_ticked()
    {
        var lamp = Probe.Loose("lamp");
        var probe = lamp.Get<Probe>()!;
        int ticks = 0;
        probe.OnTick = () => ticks++;
        probe.On = false;
        Scenes.Enter(lamp);
        Host.Frames(2);
        Assert.Equal("created lamp", Probe.Read());
        // Switched on for two frames, the probe is started in the first and ticks in both, which
        // makes the 2 at the end. The frames before and after add nothing.
        probe.On = true;
        Host.Frames(2);
        Assert.Equal("on lamp, started lamp", Probe.Read());
        probe.On = false;
        Host.Step();
        Assert.Equal("off lamp", Probe.Read());
        Assert.Equal(2, ticks);
    }

    [Fact]
    public void Destroyed_means_missing_at_once()
    {
        var root = Scenes.Enter(new Entity("root"));
        var old = Probe.Loose("map");
        var oldProbe = old.Get<Probe>()!;
        root.Add(old);
        root.Add(Probe.Loose("map"));
        // No step follows: every lookup below must already pass over the destroyed object, though
        // its references are still held here. The second object has the same name, so Find has to
        // skip the first to reach it.
        old.Destroy();
        Assert.False(old.Exists());
        Assert.False(oldProbe.Exists());
        Assert.Null(old.Get<Probe>());
        Assert.Equal(1, root.ChildCount);
        Assert.NotSame(old, root.Find("map"));
        Assert.NotSame(old, Scenes.FindShown("map"));
        Assert.Single(Scenes.All<Probe>(hiddenToo: true));
    }

    [Fact]
    public void Objects_that_change_their_tree_while_it_is_shown_or_hidden_keep_it_in_order()
    {
        // The first child destroys itself, the second brings a third: everybody is created and switched on exactly once.
        var first = Probe.Loose("1");
        var second = Probe.Loose("2");
        var root = Probe.Loose("root", first, second, Probe.Loose("4"));
        // Destroyed in its own Created, "1" never gets "on" or "started", but it still gets
        // "destroyed" in the next step.
        first.Get<Probe>()!.OnCreated = first.Destroy;
        // By now "1" has left the children, so index 1 lies between "2" and "4", and "3" is still
        // reached by the showing under way.
        second.Get<Probe>()!.OnSwitchedOn = () => root.SetParentOfNew("3");
        Scenes.Enter(root);
        Assert.Equal("created root, on root, created 1, created 2, on 2, created 3, on 3, created 4, on 4", Probe.Read());

        // Whoever shows the object again while it is being hidden wins.
        root.Get<Probe>()!.OnSwitchedOff = root.Show;
        root.Hide();
        Assert.True(root.Shown && root.Find("4")!.Shown);
        Assert.True(root.Get<Probe>()!.Running);
        Host.Step();
        Assert.Equal("off root, on root, started root, started 2, started 3, started 4, destroyed 1", Probe.Read());
    }

    [Fact]
    public void An_error_is_logged_with_its_owner_and_stops_nobody()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        var broken = Probe.Enter("broken");
        var sound = Probe.Enter("sound");
        int ticks = 0, tries = 0;
        broken.OnTick = () => { tries++; throw new InvalidOperationException("no fuel"); };
        sound.OnTick = () => ticks++;
        Host.Frames(100);
        // A component that throws is not switched off; it is called again in each of the 100
        // frames.
        Assert.Equal((100, 100), (tries, ticks));
        var errors = Log.Lines.Where(line => line.Level == LogLevel.Error).ToArray();
        // The log holds far fewer lines than the 100 throws, so repeated errors are held back.
        Assert.InRange(errors.Length, 1, 30);
        Assert.Contains("Probe of broken", errors[0].Text);
        Assert.Contains("no fuel", errors[0].Text);
    }

    [Fact]
    public void Who_goes_leaves_the_static_instance_of_its_class_unless_another_has_taken_it()
    {
        var first = Scenes.Enter(new Entity("first")).Add<Service>();
        Assert.Same(first, Service.instance);
        var second = Scenes.Enter(new Entity("second")).Add<Service>();
        first.Entity.Destroy();
        Assert.Same(second, Service.instance);
        second.Destroy();
        // Service has no code that clears the field. The engine empties it when the component that
        // it holds is destroyed, and leaves it alone while it holds another one.
        Assert.Null(Service.instance);
    }

    [Fact]
    public void Everybody_hears_of_the_focus()
    {
        var service = Scenes.Enter(new Entity("service")).Add<Service>();
        Host.SetFocus(false);
        Host.SetFocus(false);
        Host.SetFocus(true);
        // The second loss of focus changes nothing and is not reported again.
        Assert.Equal([false, true], service.Heard);
    }

    sealed class Service : Component
    {
        public static Service? instance;
        public readonly List<bool> Heard = [];
        protected internal override void Created() => instance = this;
        protected internal override void FocusChanged(bool focused) => Heard.Add(focused);
    }
}

static class TreeHelp
{
    /// <summary>
    /// Does nothing if root already has a child of that name, so a repeated callback adds no second
    /// one.
    /// </summary>
    public static void SetParentOfNew(this Entity root, string name)
    {
        if (root.Find(name) == null) Probe.Loose(name).SetParent(root, index: 1);
    }
}

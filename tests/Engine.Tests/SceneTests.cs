/*
 * Checks how scenes are loaded, stacked and unloaded, and what the host does around them: start
 * hooks, quitting and calls from other threads. A request such as Load or Unload takes effect when
 * the frame ends, so the tests ask, call Host.Step and then look. Probes write their life cycle
 * into the static Probe.Diary, which is shared and must be cleared before a test compares it. The
 * constructor leaves "town" loaded as the main scene and "Battle" defined but not loaded.
 */
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class SceneTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();

    public SceneTests()
    {
        foreach (string name in (string[])["town", "Battle"]) Scenes.Define(name, () => [Probe.Loose(name)]);
        Scenes.Load("town");
        Host.Step();
        // Clears away the entries of the load itself. The probe's start is still to come, which is
        // why a later test reads "started town".
        Probe.Diary.Clear();
    }
    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_load_waits_for_the_end_of_the_frame_and_clears_up_the_old_scene_before_it_makes_the_new_one()
    {
        var lasting = Probe.Loose("service");
        Scenes.KeepForRun(lasting);
        var old = Scenes.FindShown("town")!;
        // One more step lets the pending starts happen, so that the diary holds nothing but the
        // change of scene.
        Host.Step();
        Probe.Diary.Clear();
        bool wentOn = false;
        string loaded = "";
        Scenes.SceneLoaded += name => loaded += name;
        // The flag is taken right after the request, inside the same tick, when the old scene must
        // still be whole. The name is written "battle" here, yet the scene reports itself as
        // "Battle": case is ignored and the defined spelling kept.
        old.Get<Probe>()!.OnTick = () => { Scenes.Load("battle"); wentOn = old.Exists() && Scenes.IsLoaded("town"); };
        Host.Step();
        Assert.True(wentOn);
        Assert.Equal("off town, destroyed town, created Battle, on Battle", Probe.Read());
        Assert.False(old.Exists() || old.Scene!.Loaded || Scenes.IsLoaded("town"));
        Assert.Equal(("Battle", "Battle"), (Scenes.Main!.Name, loaded));
        Assert.True(lasting.Shown);
        // An undefined name is refused at the call itself and does not wait for the end of the
        // frame.
        Assert.Throws<InvalidOperationException>(() => Scenes.Load("moon"));
    }

    [Fact]
    public void A_held_back_scene_is_not_loaded_and_an_unloaded_one_finishes_its_step()
    {
        // While held, the load does not finish however many frames pass. After Release one step
        // completes it, and "town" stays the main scene because the new one was put on top.
        var load = Scenes.LoadOnTop("Battle", hold: true);
        Host.Frames(5);
        Assert.False(Scenes.IsLoaded("Battle") || load.Done);
        Assert.Equal("started town", Probe.Read());
        load.Release();
        Host.Step();
        Assert.True(Scenes.IsLoaded("battle") && load.Done);
        Assert.Equal("town", Scenes.Main!.Name);

        var battle = Scenes.FindShown("Battle")!.Get<Probe>()!;
        bool finished = false;
        // The line after Unload still runs with the probe and its scene present; both are gone
        // when the step is over.
        IEnumerable<Wait> End() { yield return Wait.Frame; Scenes.Unload("Battle"); finished = battle.Exists() && Scenes.IsLoaded("Battle"); }
        battle.StartRoutine(End());
        Host.Step();
        Assert.True(finished);
        Assert.False(battle.Exists() || Scenes.IsLoaded("Battle"));
        Assert.Equal("town", Scenes.Main!.Name);
    }

    [Fact]
    public void Copies_live_in_the_main_scene_or_beside_the_object_they_are_made_for()
    {
        Scenes.LoadOnTop("Battle");
        Host.Step();
        var shell = new Entity("shell");
        // The shell was never entered into a scene, so a plain copy goes to the main one. The copy
        // made near a Battle object shares that scene's fate, while the first is still found
        // afterwards.
        Assert.Equal("town", shell.Copy().Scene!.Name);
        var near = shell.Copy(near: Scenes.FindShown("Battle"));
        Assert.Equal("Battle", near.Scene!.Name);
        Scenes.Unload("Battle");
        Host.Step();
        Assert.False(near.Exists());
        Assert.NotNull(Scenes.FindShown("shell(Clone)"));
    }

    [Fact]
    public void What_an_old_scene_still_makes_while_it_ends_does_not_stay_behind()
    {
        var wreck = new Entity("wreck");
        var tank = Probe.Enter("tank");
        // Both callbacks run while the old scene is being taken down, and each makes a copy at
        // that moment. Neither copy may survive into Battle.
        tank.OnSwitchedOff = tank.OnDestroyed = () => wreck.Copy();
        Scenes.Load("Battle");
        Host.Step();
        Assert.Null(Scenes.FindShown("wreck(Clone)"));
    }

    [Fact]
    public void Objects_of_one_load_find_each_other_while_they_are_created()
    {
        Entity first = Probe.Loose("first"), second = Probe.Loose("second");
        Entity? seen = null;
        // "first" is created before "second" but already finds it, so the objects of a load must
        // be in the scene before the first creation callback runs.
        first.Get<Probe>()!.OnCreated = () => seen = Scenes.FindShown("second");
        Scenes.Define("pair", () => [first, second]);
        Scenes.Load("pair");
        Host.Step();
        Assert.Same(second, seen);
    }

    [Fact]
    public void The_start_hooks_run_once_between_creation_and_start()
    {
        using var game = TestGame.Bare();
        // A test host has loaded its first scene already, so begin again.
        Host.Reset();
        Probe.Diary.Clear();
        Scenes.Define("title", () => [Probe.Loose("title")]);
        Scenes.AtStart(() => Probe.Diary.Add("hook"));
        // The second round loads the same scene again, and the diary shows the hook in the first
        // round alone.
        for (int i = 0; i < 2; i++)
        {
            Scenes.Load("title");
            Host.Frames(2);
        }
        Assert.Equal("created title, on title, hook, started title, off title, destroyed title, created title, on title, started title", Probe.Read());
    }

    [Fact]
    public void Searches_see_shown_objects_and_hidden_ones_on_request()
    {
        var root = Scenes.Enter(new Entity("root"));
        for (int i = 0; i < 3; i++)
        {
            var site = Probe.Loose("site");
            site.Tag = "TP_END";
            root.Add(site);
        }
        root.Child(0)!.Hide();
        // Three sites carry the tag and one is hidden, which leaves two. The probe of "town"
        // counts as well in the search by type, hence 3 shown and 4 in all.
        Assert.Equal(2, Scenes.ByTag("TP_END").Count);
        Assert.Same(root.Child(1), Scenes.FindShown("site"));
        Assert.Equal((3, 4), (Scenes.All<Probe>().Count, Scenes.All<Probe>(hiddenToo: true).Count));
    }

    [Fact]
    public void Everybody_hears_of_the_end_although_one_listener_fails()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        string heard = "";
        Host.Quitting += () => throw new IOException("disk full");
        Host.Quitting += () => heard += "end";
        // The first exit code stands: the second Quit does not replace 3. The failing listener
        // costs one logged error and does not keep the next from hearing.
        Host.Quit(3);
        Host.Quit();
        Host.TellQuitting();
        Assert.Equal(("end", 3, 1), (heard, Host.ExitCode, Log.ErrorCount));
    }

    [Fact]
    public async Task Calls_from_other_threads_and_awaited_work_come_back_in_order_to_the_games_thread()
    {
        List<int> order = [];
        await Task.Run(() =>
        {
            Assert.False(Host.OnMainThread);
            // The copy in number is needed because lambdas share the loop variable and would
            // otherwise add its last value five times.
            for (int i = 0; i < 5; i++) { int number = i; Host.Post(() => order.Add(number)); }
        });
        bool back = false;
        async Task Ask() { await Task.Run(() => { }); back = Host.OnMainThread; }
        var probe = Probe.Enter();
        Task? asking = null;
        // The assignment through ??= starts the awaited work once, although the tick runs many
        // times.
        probe.OnTick = () => asking ??= Ask();
        // The pause gives the thread pool time to finish, and the limit ends the wait if the work
        // never comes back.
        for (int i = 0; i < 2000 && !back; i++) { Host.Step(); Thread.Sleep(1); }
        Assert.True(back);
        Assert.Equal([0, 1, 2, 3, 4], order);
    }
}

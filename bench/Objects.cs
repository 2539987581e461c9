/*
 * Times frames with thousands of extra objects, and the copying of a template. MoreAFrame measures
 * the scene before and after it adds objects with one kind of component and returns the
 * difference, so the cost of the bare frame drops out. The small components at the end are the
 * loads: one idle, one ticking, one with a routine.
 */
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Frames with many objects, and copies of templates.</summary>
public static class Objects
{
    public static void Measure()
    {
        Clock.Say("empty frame", Clock.Median(() => Host.Step()), "µs");
        Clock.Say("  allocates", Clock.Bytes(() => Host.Step()), "bytes", "0");
        Clock.Say("10,000 quiet objects, more a frame", MoreAFrame<Quiet>(), "µs", "100");
        Clock.Say("10,000 ticking objects, more a frame", MoreAFrame<Ticking>(), "µs");
        Clock.Say("1,000 routines that wait for a frame, more a frame", MoreAFrame<Waiting>(1000), "µs");
        MeasureCopies();
    }

    static double MoreAFrame<T>(int count = 10_000) where T : Component, new()
    {
        double before = Clock.Median(() => Host.Step());
        var root = Scenes.Enter(new Entity("many"));
        for (int i = 0; i < count; i++)
        {
            var entity = new Entity("one");
            entity.Add<T>();
            root.Add(entity);
        }
        // Lets creation and first frames pass, so that the median shows the steady state.
        Host.Frames(3);
        double after = Clock.Median(() => Host.Step());
        // Appears above the row it belongs to, because the caller's Clock.Say prints after this
        // method has returned.
        Clock.Say("  allocates", Clock.Bytes(() => Host.Step()), "bytes", "0");
        // Destroyed and stepped once, so that the next kind is compared with a frame without these
        // objects.
        root.Destroy();
        Host.Step();
        return after - before;
    }

    /// <summary>
    /// The template and its 29 children are 30 objects. 29 Quiet and 15 SpriteRenderer, on the even
    /// children from 0 to 28, make the 44 components.
    /// </summary>
    static void MeasureCopies()
    {
        var template = new Entity("template");
        for (int i = 0; i < 29; i++)
        {
            var child = new Entity("child" + i);
            child.Add<Quiet>().names.Add("name");
            if (i % 2 == 0) child.Add<SpriteRenderer>();
            template.Add(child);
        }
        Clock.Say("copy of 30 objects, 44 components, loose", Clock.Median(() => template.Loose()), "µs", "100");
        Clock.Say("  the same into the scene, and destroyed again", Clock.Median(() => template.Copy().Destroy()), "µs");
        Host.Step();
        Clock.Say("  allocates", Clock.Bytes(() => template.Loose()), "bytes");
    }

    /// <summary>
    /// Overrides nothing, so it costs what merely being there costs. Its fields, the list above
    /// all, give the copies something to carry.
    /// </summary>
    public sealed class Quiet : Component
    {
        public int number = 3;
        public string note = "";
        public Entity? other;
        public List<string> names = [];
    }

    public sealed class Ticking : Component
    {
        int _ticks;
        protected override void FrameTick() => _ticks++;
    }

    public sealed class Waiting : Component
    {
        protected override void Created() => StartRoutine(Wait());
        /// <summary>
        /// The method hides the type of the same name in expressions, hence Engine.Wait. The loop
        /// has no end of its own.
        /// </summary>
        static IEnumerable<Wait> Wait() { while (true) yield return Engine.Wait.Frame; }
    }
}

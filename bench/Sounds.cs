/*
 * Times a frame step before and while twenty players' worth of one clip sounds on a single entity,
 * and reports the difference of the two medians, then the bytes a step allocates.
 */
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>What playing sounds adds to a frame.</summary>
public static class Sounds
{
    const int Playing = 20;

    public static void Measure()
    {
        double quiet = Clock.Median(() => Host.Step());
        var entity = Scenes.Enter(new Entity("Sounds"));
        var player = entity.Add<AudioPlayer>();
        var music = new Clip("music", 22050, new short[22050 * 600]);
        for (int i = 0; i < Playing; i++) player.PlayOnce(music);
        Clock.Say($"{Playing} sounds, more a frame", Clock.Median(() => Host.Step()) - quiet, "µs");
        Clock.Say("  allocates", Clock.Bytes(() => Host.Step()), "bytes", "0");
        entity.Destroy();
    }
}

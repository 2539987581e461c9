namespace Vantor.Tests.world;

public class RandomKeyTests
{
    /// <summary>A small part of what tools/Keys plays: every fourth anchor of all maps.</summary>
    [Fact]
    public void No_key_breaks_the_world_or_loses_equipment()
    {
        int frames = 0;
        for (int seed = 0; seed < RandomGame.PlaceCount; seed += 4) frames += RandomKeys.OnMap(seed, 60) + RandomKeys.InMenu(seed, 60);
        Assert.True(frames > 0);
    }

    /// <summary>A small part of what "tools/Keys talks" plays: every ninth person or thing comes first once.</summary>
    [Fact]
    public void No_answer_breaks_the_world_or_loses_anybody()
    {
        int frames = 0;
        for (int seed = 0; seed < RandomTalks.ThingCount; seed += 9) frames += RandomTalks.Play(seed);
        Assert.True(frames > 0);
    }
}

/*
 * Checks who holds the world still: several holders can do so at once, and isPause stays true
 * until the last is gone.
 */
namespace Vantor.Tests.world;

public class PauseTests
{
    static GameManager World => GameManager.instance;

    [Fact]
    public void The_world_goes_on_when_the_last_one_lets_go_or_is_hidden()
    {
        using var game = TestGame.World();
        var thing = new Entity("thing");
        World.GetSceneActive()!.Add(thing);
        var first = World.Hold();
        // This hold is tied to a component, so hiding its entity ends it, and showing the entity
        // again does not bring it back.
        World.Hold(thing.Add<AudioPlayer>());
        first.Dispose();
        Assert.True(World.isPause);
        thing.Hide();
        Assert.False(World.isPause);
        thing.Show();
        Assert.False(World.isPause);
    }

    [Fact]
    public void Downloaded_code_frees_the_world_but_never_under_an_open_panel()
    {
        using var game = TestGame.World();
        World.Hold();
        World.isPause = true;
        AsidePanel.instance.OpenImmediate("text");
        // Setting false drops the plain holds, but the open panel keeps its own. That the world is
        // free after Close proves that the Hold above went too.
        World.isPause = false;
        Assert.Equal((true, "AsidePanel"), (World.isPause, World.HeldBy));
        AsidePanel.instance.Close();
        Assert.False(World.isPause);
    }

    [Fact]
    public void An_answer_that_fails_lets_the_player_go_on()
    {
        using var game = TestGame.World(errorsExpected: true);
        AsidePanel.instance.OpenImmediate("which?");
        // The answer throws, so the hold has to be released even though the action never finishes.
        ChoicePanel.instance.Open([new("this", () => throw new InvalidOperationException("lost"))], 0);
        Host.Frames(5);
        TestGame.Tap(Key.A, frames: 5);
        Assert.Equal("nobody", World.HeldBy);
    }
}

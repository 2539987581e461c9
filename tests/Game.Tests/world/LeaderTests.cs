/*
 * Drives the leader by simulated input in the starting room, and checks his exact place after
 * walking, at a wall and while a text is open.
 */
using Vantor.Testing;

namespace Vantor.Tests.world;

public class LeaderTests
{
    static Vector3 Place => GameManager.instance.player!.Position;

    [Fact]
    public void Walks_by_keys_and_gamepad_and_stops_at_walls()
    {
        using var game = TestGame.World();
        TestGame.Tap(Key.Right, frames: 30);
        Assert.Equal(new Vector3(-3.5f, 1.5f, -1), Place);                    // a tap is one cell
        // The axis is held far longer than the three cells from -3.5 to -6.5 need, so only an
        // obstacle can have stopped him there.
        Input.SetAxis("Horizontal", -1);
        Host.Frames(120);
        Input.SetAxis("Horizontal", 0);
        Assert.Equal(new Vector3(-6.5f, 1.5f, -1), Place);
    }

    [Fact]
    public void Reads_what_he_faces_and_stands_still_meanwhile()
    {
        using var game = TestGame.World();
        TestGame.Tap(Key.Up, frames: 30);
        TestGame.Tap(Key.Up, frames: 30);                                     // the bookcase is in the way
        var before = Place;
        TestGame.Tap(Key.A);
        Assert.True(TalkPanel.instance.Entity.Shown);
        TestGame.Tap(Key.Right, frames: 30);
        Assert.Equal(before, Place);
        // The limit of nine presses lets a text that never closes fail the check below instead of
        // hanging the test.
        for (int press = 0; press < 9 && TalkPanel.instance.Entity.Shown; press++) TestGame.Tap(Key.A);
        Host.Frames(5);                                                       // the last press has not opened it again
        Assert.False(TalkPanel.instance.Entity.Shown || GameManager.instance.isPause);
    }
}

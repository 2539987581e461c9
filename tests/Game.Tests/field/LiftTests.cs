/*
 * Opens the lift panel over a made-up list of floors, works it with key presses, and checks where
 * the cursor stands or which map the leader ends on. Open waits until the panel is shown, so it
 * must come before any key.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class LiftTests
{
    static LiftPanel Panel => LiftPanel.instance;

    /// <summary>
    /// Floors(3) gives 1F to 3F, leading to the maps floor1 to floor3, each at an anchor named
    /// lift.
    /// </summary>
    static List<LiftData> Floors(int count) => [.. Enumerable.Range(1, count).Select(i => new LiftData { id = i + "F", locId = "floor" + i, tpId = "lift" })];

    static void Open(string floor, int count)
    {
        Panel.Open(floor, Floors(count));
        TestGame.Until(() => Panel.Entity.Shown);
        Host.Frames(2);
    }

    /// <summary>
    /// Rows count from 0, so 2F is 1 and two presses of Up among three floors go 1, 2, 0. With ten
    /// floors, Left and Right move by eight: 9 to 1, and 1 to 9. From 3 there is no 11, so the
    /// cursor stays.
    /// </summary>
    [Theory]
    [InlineData(3, "2F", new[] { Key.Up, Key.Up }, 0)]               // floors count upwards, and round
    [InlineData(3, "1F", new[] { Key.Down }, 2)]
    [InlineData(10, "10F", new[] { Key.Left }, 1)]                   // to the same row of the other column
    [InlineData(10, "2F", new[] { Key.Right }, 9)]
    [InlineData(10, "4F", new[] { Key.Right }, 3)]                   // where there is none
    [InlineData(5, "3F", new[] { Key.Left, Key.Right }, 2)]
    [InlineData(3, "cellar", new int[0], 0)]
    public void The_cursor_starts_at_the_present_floor_and_moves_among_the_buttons(int floors, string from, int[] keys, int row)
    {
        using var game = TestGame.World();
        Open(from, floors);
        TestGame.Taps(keys);
        Assert.Equal(row, Panel.cursorIndex);
        // The lit button must agree with the index, not only the number itself.
        Assert.Equal(row, Panel.liftItems.FindIndex(item => item.Entity.Child(0)!.On));
    }

    [Theory]
    [InlineData("1F", Key.A, "floor2")]
    [InlineData("2F", Key.B, "floor2")]                              // getting out where one got in is an arrival, too
    [InlineData("cellar", Key.B, "主角家")]                          // a floor that the lift does not know: only the panel closes
    public void A_choice_leads_to_the_lift_of_that_floor(string from, int key, string map)
    {
        using var game = TestGame.World();
        // The maps must be there before a choice is made, since choosing travels to one of them.
        foreach (var floor in Floors(3)) SmallMaps.Put(floor.locId, SmallMaps.Anchor("lift", 0.5f, 0.5f));
        Open(from, 3);
        // Only the A row moves the cursor, from 1F to 2F; the B rows leave without choosing.
        if (key == Key.A) TestGame.Tap(Key.Up);
        TestGame.Tap(key, frames: 120);
        Assert.Equal(map, GameManager.instance.activeGameSceneId);
        Assert.False(Panel.Entity.Shown || GameManager.instance.isPause);
        Assert.True(GameManager.instance.Leader!.moveable);
    }
}

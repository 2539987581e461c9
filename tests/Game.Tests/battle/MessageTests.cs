/*
 * Checks when the battle message box runs the callback of a line: frames are run by hand, and a
 * local list or counter records the calls.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class MessageTests
{
    [Fact]
    public void Only_the_newest_line_goes_on_and_three_are_shown()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var box = BattleMsgPanel.instance;
        List<string> calls = [];
        // Four lines without a frame between them: "a" drops out of the list, and only the
        // callback of "d" survives.
        foreach (var line in (string[])["a", "b", "c", "d"]) box.Open(line, false, () => calls.Add(line), false);
        Assert.Equal(["b", "c", "d"], box.msgList);
        Host.Frames(30);
        Assert.Equal(["d"], calls);

        box.Open("gone", true, () => calls.Add("gone"), false);
        // Closing drops the callback that is still pending, so "gone" is not recorded.
        box.Close();
        Host.Frames(30);
        Assert.Equal(["d"], calls);
    }

    [Fact]
    public void A_line_that_waits_is_confirmed_once_also_by_an_early_press()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var box = BattleMsgPanel.instance;
        int calls = 0;
        box.Open("won", true, () => calls++, true);
        Host.Frames(30);
        Assert.Equal((0, true), (calls, box.NeedTipNow));
        box.PressEnter();
        box.PressEnter();
        Assert.Equal(1, calls);
        Assert.False(box.ForceDeliverPending());

        box.Open("won", true, () => calls++, true);
        // Pressed before any frame has run, the key is remembered: the callback comes during the
        // later frames.
        box.PressEnter();
        Assert.Equal(1, calls);
        Host.Frames(30);
        Assert.Equal(2, calls);
    }
}

/*
 * Reads texts in the narration panel and the talk panel and records the order of their two
 * callbacks. The first callback tells that the text stands there in full, the second that the
 * reader has dismissed it; A or B brings on whichever is due. The panels are shared instances, so
 * the tests also check that a text opened later is free of the callbacks and the layout of the one
 * before.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.ui;

public class TextBoxTests
{
    static readonly string FiveLines = string.Concat(Enumerable.Repeat("字", 110));

    static float TextHeight => AsidePanel.instance.Entity.Need("Main/Content").Need<Rect>().Height;

    /// <summary>
    /// Even an empty text reports that it is typed, and keeps a height of 150.
    /// </summary>
    [Theory]
    [InlineData(0, 150)]
    [InlineData(60, 300)]
    [InlineData(110, 370)]
    public void Narration_takes_the_height_of_its_lines(int signs, float height)
    {
        using var game = TestGame.World();
        int typed = 0;
        AsidePanel.instance.Open(FiveLines[..signs], () => typed++, () => { }, true);
        TestGame.Until(() => typed == 1);
        // The height is read a step after the callback, when the layout has taken up the finished
        // text.
        Host.Step();
        Assert.Equal(height, TextHeight);
    }

    [Fact]
    public void Narration_is_cut_short_once_and_then_dismissed()
    {
        using var game = TestGame.World();
        List<string> calls = [];
        AsidePanel.instance.Open("old", () => calls.Add("old text"), () => { }, true);
        // Opening again replaces the old text, whose callback is dropped without a call. The
        // second callback has to close the panel itself.
        AsidePanel.instance.Open(FiveLines, () => calls.Add("text"), () => { calls.Add("read"); AsidePanel.instance.Close(); }, true);
        Host.Step();
        // The first key ends the typing and must not dismiss the text as well; that takes a second
        // key.
        TestGame.Tap(Key.A, frames: 3);
        Assert.Equal(["text"], calls);
        TestGame.Tap(Key.B, frames: 3);
        Assert.Equal(["text", "read"], calls);
        Assert.False(AsidePanel.instance.Entity.Shown);
    }

    [Fact]
    public void Nobody_waits_for_a_narration_that_cannot_be_seen()
    {
        using var game = TestGame.World();
        CanvasManager.instance.Entity.Hide();
        List<string> calls = [];
        // With the canvas hidden both callbacks run inside Open, in their usual order, so a story
        // waiting for them goes on. The text does not turn up later when the canvas returns.
        AsidePanel.instance.Open("text", () => calls.Add("text"), () => calls.Add("read"), true);
        Assert.Equal(["text", "read"], calls);
        CanvasManager.instance.Entity.Show();
        Assert.False(AsidePanel.instance.Entity.Shown);
    }

    [Fact]
    public void A_tip_waits_for_the_text_that_somebody_else_waits_for()
    {
        using var game = TestGame.World();
        GameManager.instance.isPause = true;
        AsidePanel.instance.Open("text", () => { }, () => { AsidePanel.instance.Close(); GameManager.instance.isPause = false; }, true);
        // Both tips come while a text is open. They must not replace it, or its second callback
        // would be lost and the game stay paused; they line up and follow one by one.
        HotfixBridge.Tip("first tip");
        HotfixBridge.Tip("second tip");
        foreach (string text in new[] { "text", "first tip", "second tip" })
        {
            // Waits until the typing is over, so that a single A dismisses the text.
            TestGame.Until(() => AsidePanel.instance is { Entity.Shown: true, isAniming: false });
            Assert.Equal(text, AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content);
            TestGame.Tap(Key.A, frames: 3);
        }
        Assert.Equal((false, false), (AsidePanel.instance.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void The_compact_layout_ends_with_its_text()
    {
        using var game = TestGame.World();
        var main = AsidePanel.instance.Entity.Need("Main").Need<Rect>();
        AsidePanel.instance.OpenCompact("text", 36, () => { }, "文博");
        Assert.Equal((550, 480), (main.Height, TextHeight));
        Host.Frames(10);
        Assert.True(AsidePanel.instance.compactAttribution!.Shown);
        // An ordinary text after a compact one must bring back the usual height of 380 and font
        // size of 46.
        AsidePanel.instance.Open("text", () => { }, () => { }, true);
        Assert.Equal((380, 46), (main.Height, main.Entity.Need("Content/Text").Need<Text>().FontSize));
    }

    [Fact]
    public void A_line_never_hears_of_the_one_before_it()
    {
        using var game = TestGame.World();
        List<string> calls = [];
        var talk = TalkPanel.instance;
        // The second line is opened from within the first one's callback, so the panel must not
        // clear or call the new callbacks when it returns from there.
        talk.Open(null, "红", "first", () => calls.Add("1 text"), () => { calls.Add("1 read"); talk.Open(null, "红", "second", () => calls.Add("2 text"), () => calls.Add("2 read")); });
        Host.Step();
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal(["1 text", "1 read"], calls);
        // One A more than needed: the extra one must not call "2 read" again.
        TestGame.Taps(Key.A, Key.A, Key.A);
        Assert.Equal(["1 text", "1 read", "2 text", "2 read"], calls);
        talk.Open(null, "红", "third", () => calls.Add("3"), () => calls.Add("3"));
        // Closing before the text is typed drops both callbacks, also in the frames that follow.
        talk.Close();
        Host.Frames(20);
        Assert.DoesNotContain("3", calls);
    }
}

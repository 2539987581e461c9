/*
 * Exercises the bounty poster in its two uses: opened by the id of a bounty, where the save's
 * record decides about the stamp, and opened with a loose picture, where a callback runs on
 * closing. Both put the face below LookRoot, and both have to leave the pause state as it should
 * be afterwards.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

public class WantedPanelTests
{
    static WantedPanel Poster => WantedPanel.instance;

    [Fact]
    public void The_stamp_is_for_bounties_that_were_paid()
    {
        using var game = TestGame.World();
        var record = new WantedRecord("Wanted_0001", 5);
        Save.wantedRecords.Add(record);
        Poster.Open("Wanted_0001");
        Assert.False(Poster.Entity.Need("Mark").On);
        record.receiveGold = true;
        Poster.Open("Wanted_0001");
        Assert.True(Poster.Entity.Need("Mark").On);
        // The poster was opened twice without closing, so the first face must have been removed
        // before the second was added.
        Assert.Equal(1, Poster.Entity.Need("LookRoot").ChildCount);
        MenuPanel.instance.activeUI = null;
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Poster.Entity.Shown, GameManager.instance.isPause));
    }

    /// <summary>
    /// The cut-out keeps its shape: half the width of a 100 by 100 picture is 1:2 and becomes 314
    /// by 628, half the height is 2:1 and becomes 568 by 284.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5f, 1, 314, 628)]
    [InlineData(false, 1, 0.5f, 568, 284)]
    public void A_face_fits_the_poster_and_the_world_goes_on_as_before(bool isPaused, float width, float height, float shownWidth, float shownHeight)
    {
        using var game = TestGame.World();
        GameManager.instance.isPause = isPaused;
        int calls = 0;
        Poster.OpenPictureNotice("寻人", 0, new Picture(100, 100, new byte[40000]), new(0, 0, width, height), () => calls++);
        Assert.Equal("寻人\n0G", TextOf(Poster, "Text"));
        Assert.Equal(new(shownWidth, shownHeight), Poster.Entity.Need("LookRoot/NoticePortrait").Need<Rect>().Size);
        Poster.Close();
        // The second call finds the poster closed and must not run the callback again or touch the
        // pause.
        Poster.Close();
        Assert.Equal((1, isPaused), (calls, GameManager.instance.isPause));
    }
}

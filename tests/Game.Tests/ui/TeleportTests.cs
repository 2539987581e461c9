/*
 * Opens the teleport list over a made-up set of towns and checks paging, choosing and cancelling
 * by key and by mouse. Reach must run before Panel.Open, as it fills both the towns visited in the
 * save and the table of their maps and gates.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class TeleportTests
{
    static TeleportPanel Panel => TeleportPanel.instance;

    static void Reach(int towns)
    {
        // The table is static, so whatever it held before is removed first.
        DataUtil.teleportDic2.Clear();
        SaveManager.GetSavePlayer()!.arrivedTownIdList = [.. Enumerable.Range(0, towns).Select(i => "town" + i)];
        for (int i = 0; i < towns; i++) DataUtil.teleportDic2["town" + i] = ("map" + i, "gate");
    }

    [Fact]
    public void The_page_turns_past_the_edge_and_a_town_is_chosen_on_it()
    {
        using var game = TestGame.World();
        Reach(19);
        List<string> chosen = [];
        Panel.Open(false, (town, map, gate) => chosen.Add(town + map + gate), null);
        TestGame.Tap(Key.Up);
        // A page has 18 cells, three in a row. Up from 0 wraps to 15, the start of the last row;
        // three times Right then passes 16 and 17 and lands on page 1, which holds just the
        // nineteenth town.
        Assert.Equal(15, Panel.GetCursorIndex());
        for (int i = 0; i < 3; i++) TestGame.Tap(Key.Right);
        Assert.Equal((1, 0, 1), (Panel.pageIndex, Panel.GetCursorIndex(), Panel.curPageMaxCount));
        TestGame.Taps(Key.A, Key.Down);
        TestGame.Tap(Key.A);   // on an empty cell
        Assert.Equal(["town18map18gate"], chosen);
        Assert.True(Panel.Entity.Shown);
        // Down led from 0 to 3, so these pass the end of the second row and turn back to page 0.
        for (int i = 0; i < 3; i++) TestGame.Tap(Key.Right);
        Assert.Equal(0, Panel.pageIndex);
    }

    [Fact]
    public void Who_has_been_nowhere_can_only_go_back()
    {
        using var game = TestGame.World();
        Reach(0);
        int cancelled = 0;
        // With no towns A must not call the first callback; B calls the second one once and closes
        // the panel.
        Panel.Open(false, (_, _, _) => Assert.Fail("there is no town"), () => cancelled++);
        TestGame.Taps(Key.Left, Key.A);
        Assert.Contains("1/1", Panel.Entity.Need("Top/Page/Page").Need<Text>().Content);
        TestGame.Tap(Key.B);
        Assert.Equal((1, false), (cancelled, Panel.Entity.Shown));
    }

    [Fact]
    public void A_click_leads_the_cursor_there_and_a_second_one_chooses()
    {
        using var game = TestGame.World();
        Reach(9);
        List<string> chosen = [];
        Panel.Open(false, (town, _, _) => chosen.Add(town), null);
        Host.Frames(10);
        var cell = Panel.Entity.Need("Top/List").Child(8)!;
        TestGame.Click(cell);
        Host.Frames(10);
        // The first click only moves the cursor to index 8, and nothing is chosen yet.
        Assert.Equal((8, 0), (Panel.GetCursorIndex(), chosen.Count));
        TestGame.Click(cell);
        Assert.Equal(["town8"], chosen);
    }
}

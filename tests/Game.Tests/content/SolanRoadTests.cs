/*
 * Walks and drives along the ways between the village, the river and the town, and checks where
 * one ends up. Begin builds a world with the player at a given place, with the gang beaten unless
 * a test wants it in the way. Player then moves by keys, and the tests compare map, cell and
 * whether anyone sits in a tank. Cells are given as column and row; positions are their centres,
 * with y running downwards as negative numbers.
 */
using Vantor.Testing;

namespace Vantor.Tests.content;

/// <summary>The road from 无歌村 to 索岚镇, on foot.</summary>
public class SolanRoadTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static TestGame Begin(string map, float x, float y, bool isGangBeaten = true) => TestGame.World(() =>
    {
        // The preview save comes first, as the lines below change the save it has made.
        PreviewSave.Begin();
        (Save.locId, Save.locX, Save.locY) = (map, x, y);
        if (isGangBeaten) Save.UpdateEventStat("wuge-henchmen-won", 1);
    });

    [Fact]
    public void The_gang_bars_the_road_to_the_river()
    {
        using var game = Begin("无歌村", 5.5f, -9.5f, isGangBeaten: false);
        // WalkTo throws when it cannot get there, which is how the closed road shows.
        Assert.Throws<InvalidOperationException>(() => Player.WalkTo(0.5f, -9.5f));
    }

    /// <summary>Each way is a cell that one steps on, and where one stands then.</summary>
    [Theory]
    [InlineData("无歌村", 5, 9, 0, 9, "索岚镇周边", 16, 11)]
    [InlineData("索岚镇周边", 16, 11, 14, 11, "无歌村", 5, 9)]
    [InlineData("索岚镇周边", 23, 29, 25, 30, "无歌村码头", 8, 16)]
    [InlineData("无歌村码头", 8, 16, 7, 15, "索岚镇周边", 23, 29)]
    [InlineData("无歌村对岸码头", 35, 16, 36, 17, "索岚镇周边", 50, 21)]
    [InlineData("索岚镇周边", 50, 21, 51, 19, "无歌村对岸码头", 35, 16)]
    [InlineData("索岚镇下水道", 5, 8, 4, 8, "索岚镇", 13, 28)]
    [InlineData("索岚镇下水道", 37, 23, 38, 23, "索岚镇", 46, 28)]
    public void One_way_leads_to_the_next(string map, int col, int row, int toCol, int toRow, string target, int endCol, int endRow)
    {
        // Column 5 and row 9 become (5.5, -9.5), the middle of the cell.
        using var game = Begin(map, col + 0.5f, -row - 0.5f);
        Player.WalkTo(toCol + 0.5f, -toRow - 0.5f);
        Player.GoOn();
        // The end cell differs from the one stepped on because the link has moved the player to
        // another map.
        Assert.Equal((target, (endCol + 0.5f, -endRow - 0.5f)), (Player.Map, Player.Cell));
    }

    [Fact]
    public void One_talks_across_the_counters_of_the_plan()
    {
        using var game = Begin("索岚镇酒馆", 4.5f, -6.5f);
        // Up turns towards the counter, and A must reach whoever stands behind it.
        TestGame.Taps(Key.Up, Key.A);
        TestGame.Until(() => AsidePanel.instance.Entity.Shown);
    }

    [Theory]
    [InlineData("索岚镇", 9, 8, 7, "索岚镇酒馆", false)]
    [InlineData("索岚镇", 10, 26, 25, "索岚镇租车店", true)]
    [InlineData("无歌村码头", 9, 16, 15, "无歌村码头", true)]
    public void One_drives_to_the_dock_and_into_garages_but_walks_into_the_pub(string map, int col, int row, int toRow, string end, bool rides)
    {
        using var game = Begin(map, col + 0.5f, -row - 0.5f);
        Player.WalkTo(col + 0.5f, -toRow - 0.5f);
        Player.GoOn();
        // More than nobody in a tank means that the party is still driving; at the pub's door it
        // had to get off.
        Assert.Equal((end, rides), (Player.Map, Save.GetOnTankHumanNum() > 0));
    }

    /// <summary>In the door itself it would be out of reach: whoever steps there goes inside.</summary>
    [Fact]
    public void The_tank_waits_before_the_pub()
    {
        using var game = Begin("索岚镇", 9.5f, -10.5f);
        string tank = Save.actors[0].tankId!;
        Player.TravelTo("索岚镇酒馆");
        // The party left its tank on the way in, so it comes out on foot and Board has to find the
        // tank within reach.
        Player.TravelTo("索岚镇");
        Player.Board();
        Assert.Equal(("索岚镇", tank), (Player.Map, Save.actors[0].tankId));
    }

    [Fact]
    public void Nobody_drives_onto_a_manhole()
    {
        using var game = Begin("索岚镇", 13.5f, -28.5f);
        Save.actors[0].tankId = Save.tanks[0].id;
        // From row 28 to row 27 lies the manhole, above the cell where the sewer lets people out.
        // The step to the right shows that the tank is not simply stuck.
        Assert.False(SolanChapterRuntime.CanStep(new(13.5f, -28.5f, 0), new(13.5f, -27.5f, 0)));
        Assert.True(SolanChapterRuntime.CanStep(new(13.5f, -28.5f, 0), new(14.5f, -28.5f, 0)));
    }
}

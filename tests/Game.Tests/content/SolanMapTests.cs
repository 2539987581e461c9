/*
 * Tests the rules for links, talk and tiles on maps made up for the purpose. The link tests call
 * the condition evaluator directly. The others first call Open, which offers a manifest, map,
 * tileset and links on the test server, loads them through AssetService and moves the player
 * there. After that they talk, ask the scene's runtime about cells, or walk. Since the content is
 * read while loading, a test must pass all of it to Open.
 */
using Vantor.Testing;
using VantorNet;
using VantorRes;

namespace Vantor.Tests.content;

/// <summary>When ways between the chapter's maps open.</summary>
public class SolanLinkTests
{
    /// <summary>
    /// At (10, 5) the comparison y &lt; 5 fails, so the negation holds and the way opens; at (10,
    /// 4) it closes. "true or false and false" is true because "and" binds tighter: read from left
    /// to right it would be false. Words need no spaces between them.
    /// </summary>
    [Theory]
    [InlineData("$game_player.x >= 10 and not ($game_player.y < 5 or false)", 10, 5, true)]
    [InlineData("$game_player.x >= 10 and not ($game_player.y < 5 or false)", 10, 4, false)]
    [InlineData("$game_player.x >= 10 and not ($game_player.y < 5 or false)", 9, 9, false)]
    [InlineData("$game_player.x==-1", -1, 0, true)]
    [InlineData("true or false and false", 0, 0, true)]
    [InlineData("trueandfalse", 0, 0, false)]
    public void A_way_opens_by_the_cell(string condition, int x, int y, bool opens) => Assert.Equal(opens, SolanLink.Evaluate(condition, x, y));

    /// <summary>
    /// In turn: something left over after a whole expression, a bracket left open, nothing at all,
    /// a name without its prefix, and a number too large for an int.
    /// </summary>
    [Theory]
    [InlineData("true true")] [InlineData("(true")] [InlineData("")] [InlineData("x == 3")] [InlineData("$game_player.x == 99999999999")]
    public void What_is_no_condition_is_refused(string condition) => Assert.Throws<FormatException>(() => SolanLink.Evaluate(condition, 0, 0));
}

/// <summary>The rules of the chapter's maps, on a small map of their own.</summary>
public sealed class SolanMapTests() : OnlineTests(TestGame.World(errorsExpected: true))
{
    const string Map = "索岚镇租车店";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;
    static string Said => AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content;

    /// <summary>Six cells in a row, with what a test adds.</summary>
    void Open(string events = "", string links = "", string map = """ "width": 6, "height": 1, "layers": [] """, string tileset = """ "passages": {}, "priorities": {}, "terrain_tags": {} """)
    {
        // In these strings double braces insert a value and single ones are plain JSON. Map id 7
        // here must agree with the file name below, the source of links and the keys of self
        // switches.
        _server.Offer("SolanChapter/Manifest.json", $$"""{ "maps": [ { "name": "{{Map}}", "id": 7 } ] }""");
        _server.Offer("SolanChapter/Maps/7.json", $$"""{ {{map}}, "events": [ {{events}} ] }""");
        _server.Offer("SolanChapter/Tileset.json", $$"""{ {{tileset}} }""");
        _server.Offer("SolanChapter/Links.json", $"[ {links} ]");
        ServerConfig.Use("127.0.0.1", _server.GamePort, _server.ContentPort);
        // Everything must be on offer and the server's ports set before loading begins, and the
        // move must wait until loading is done.
        Host.Post(AssetService.Begin);
        TestServer.Until(() => AssetService.Ready);
        Host.Post(() => World.OnTP(Map, "town-arrival", needFadeIn: false));
        TestGame.Until(() => World.activeGameSceneId == Map);
        Player.GoOn();
    }

    static SolanChapterRuntime Runtime => World.GetSceneActive()!.Need<SolanChapterRuntime>();

    [Fact]
    public void The_last_page_that_holds_speaks_unless_it_would_do_more()
    {
        // The first page has no condition, so it holds whatever the save says. The second needs
        // variable 9 to be at least 3, the third needs self switch A. The third also carries a
        // command that is more than talk.
        Open("""
            { "id": 3, "pages": [
                { "graphic": { "tile_id": 1 }, "commands": [ { "code": 101 }, { "code": 0 } ], "dialogue": [ "\\pn早。", " " ] },
                { "condition": { "variable_valid": true, "variable_id": 9, "variable_value": 3 }, "dialogue": [ "晚。" ] },
                { "condition": { "self_switch_valid": true, "self_switch_ch": "A" }, "commands": [ { "code": 102 } ], "dialogue": [ "？" ] } ] }
            """);
        // The marker \pn and the blank second line do not show up in what is said.
        Assert.Equal("早。", Talk());
        Save.UpdateEventStat("solan-var-9", 2);
        Assert.Equal("早。", Talk());
        Save.UpdateEventStat("solan-var-9", 3);
        Assert.Equal("晚。", Talk());
        // The key is made of map 7, event 3 and switch A. The last page now holds and wins over
        // the second, but it gives no talk.
        Save.UpdateEventStat("solan-self-7-3-A", 1);
        Assert.Null(Talk());

        static string? Talk()
        {
            bool isOver = false;
            SolanChapterRuntime.Talk(World.GetSceneActive()!.Need<DovrinTownMap>(), "solan-7-3", () => isOver = true);
            // Already over when Talk returns means that no text was opened, so there is nothing to
            // read.
            if (isOver) return null;
            Host.Frames(60);
            string said = Said;
            while (!isOver) TestGame.Tap(Key.A, frames: 5);
            Assert.False(World.isPause);
            return said;
        }
    }

    [Fact]
    public void Tiles_close_sides_and_keep_tanks_out()
    {
        // From left to right: nothing, a floor over a wall, a bridge over a floor that is closed below, mud, deep water, mud under grass.
        Open(map: """ "width": 6, "height": 1, "layers": [ 0, 2, 4, 5, 4300, 5,  0, 1, 3, 0, 0, 6,  0, 0, 0, 0, 0, 0 ] """, tileset: """
            "passages": { "raw": [ 0, 0, 0, 0, 0, 0, 0, 15, 0, 1, 0, 0 ] }, "priorities": { "raw": [ 0, 0, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0 ] },
            "terrain_tags": { "raw": [ 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 2 ] }
            """);
        // Sides are bits of a passage number: tile 4 has 1 and is closed below, the wall has 15
        // and is closed on all four sides.
        const int Lower = 1, Upper = 8;
        // The 18 layer numbers are three layers of six cells. Tile t is described at index t + 5
        // of a raw list, so tile 2 has the 15 at index 7. Cell 1 is open because floor 1 lies over
        // that wall. Cell 2 is closed below, as bridge 3 has priority 1 and leaves the decision to
        // tile 4. Cell 6 is outside the map.
        Assert.Equal([true, true, false, true, true, true, false], Enumerable.Range(0, 7).Select(x => Runtime.Pass(x, 0, Lower)));
        Assert.True(Runtime.Pass(2, 0, Upper));
        // Mud in cell 3 and deep water in cell 4 stop a tank, though the list above lets walkers
        // pass. In cell 5 the grass on top, with its own terrain tag, hides the mud.
        Assert.Equal([false, false, false, true, true, false, true], Enumerable.Range(0, 7).Select(x => Runtime.VehicleBlocked(x, 0)));
    }

    [Fact]
    public void A_link_leads_on_from_a_new_cell_and_a_broken_one_holds_nobody_up()
    {
        Open(links: $$"""
            { "source": 7, "conditions": [ "x == 3" ], "target": 7, "anchor": "town-arrival" },
            { "source": 7, "target": 1, "targetMap": "索岚镇", "anchor": "entry" }
            """);
        // The unreadable condition is reported as an error and the link after it still works.
        Assert.Contains(Log.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("x == 3"));
        // The second link has no condition, yet standing on the cell of arrival for 60 frames does
        // not set it off; it takes a step.
        Host.Frames(60);
        Assert.Equal(Map, World.activeGameSceneId);
        // Which neighbour can be entered is left open: the directions are tried in turn until the
        // map has changed.
        foreach (int way in (int[])[Key.Up, Key.Left, Key.Right]) if (World.activeGameSceneId == Map) TestGame.Tap(way, frames: 30);
        TestGame.Until(() => World.activeGameSceneId == "索岚镇");
        Player.GoOn();
    }
}

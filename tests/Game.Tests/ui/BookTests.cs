/*
 * Checks three panels that show what the save has collected, by reading the texts and switches of
 * their child entities. The tests first replace or fill the config tables and the save's records,
 * then open the panel, because the pages and percentages come from both. Keys then move through
 * tabs, pages and entries, which wrap around at their ends.
 */
using Vantor.Testing;
using Vantor.Tests.core;

namespace Vantor.Tests.ui;

/// <summary>The bestiary, the statistics and the renown of the towns.</summary>
public class BookTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string TextAt(Panel panel, string path) => panel.Entity.Need(path).Need<Text>().Content;
    /// <summary>
    /// Takes what stands between the first tag and the next one, so "&lt;b&gt;2/2&lt;/b&gt;" gives
    /// "2/2". A text without any tag would throw here.
    /// </summary>
    static string PlainPage(Panel panel, string path) => TextAt(panel, path).Split('>')[1].Split('<')[0];

    [Fact]
    public void The_bestiary_tells_what_an_enemy_is_worth_in_this_play_through()
    {
        using var game = TestGame.World();
        DataUtil.enemyConfigDic.Clear();
        DataUtil.enemyConfigDic.Define("ant", ant =>
        {
            (ant.hpMax, ant.atk, ant.def, ant.exp) = (100, 20, 7, 9);
            (ant.defFire, ant.defIce, ant.defElectricity, ant.defSound, ant.defGas, ant.defLaser) = (512, 256, 255, -255, -256, -512);
            ant.getItemList = [new() { id = "a leg" }];
        });
        DataUtil.enemyConfigDic.Define("bee", _ => { });
        DataUtil.enemyConfigDic.Define("cat", _ => { });
        Save.tujianEnemys = ["ant"];
        Save.gameZhoumu = 2;
        var panel = GameTujianPanel.instance;
        panel.Open();
        // One of the three defined enemies is recorded, and 1 / 3 is shown with two decimals.
        Assert.Equal("33.33%", TextAt(panel, "Main/Progress"));
        var page = panel.Entity.Need("Main/Content").Child(0)!;
        // With gameZhoumu at 2, hit points and attack are four times the configured 100 and 20,
        // while the defence of 7 stays as it is.
        Assert.Equal(["400", "80", "7"], page.Child(5)!.Children.ToArray().Select(row => row.Child(1)!.Need<Text>().Content));
        Assert.Equal(["a leg", "", ""], page.Child(7)!.Children.ToArray().Select(row => row.Child(0)!.Need<Text>().Content));
        // Lists the numbers of the marks that are on in a cell. A resistance of 512 gives mark 4
        // and 256 gives 3, while -256 gives 2 and -512 gives 1. At 255 or -255 no mark is on, so
        // 256 is where marks begin on either side.
        Assert.Equal(["4", "3", "", "", "2", "1"], page.Child(4)!.Children.ToArray().Select(cell => string.Concat(Enumerable.Range(1, 4).Where(mark => cell.Child(mark)!.On))));
    }

    [Fact]
    public void Tabs_and_pages_of_the_bestiary_go_round_and_an_empty_one_shows_nothing()
    {
        using var game = TestGame.World();
        MenuPanel.instance.Open((1, 0));
        Save.tujianItems = [.. DataUtil.itemDataDic.Keys.Take(12)];
        Save.tujianEnemys.Clear();
        var panel = GameTujianPanel.instance;
        panel.Open();
        TestGame.Taps(Key.Up, Key.Left, Key.Down);
        // An empty tab counts zero pages but still calls itself the first. The cursor stays at -1
        // whichever way it is pushed.
        Assert.Equal(("1/0", "0.00%", -1), (PlainPage(panel, "Main/List/Page/Page"), TextAt(panel, "Main/Progress"), panel.cursorIndex));
        Assert.DoesNotContain(panel.Entity.Need("Main/Content").Children.ToArray(), page => page.On);

        TestGame.Taps(Key.R, Key.Up);
        // Up from the first entry wraps to index 10, the last of eleven. Of the twelve items one
        // is left for the second page, which is why the cursor is at 0 after Left.
        Assert.Equal((1, 0, 10), (panel.arrowIndex, panel.pageIndex, panel.cursorIndex));
        TestGame.Tap(Key.Left);
        Assert.Equal(("2/2", 0), (PlainPage(panel, "Main/List/Page/Page"), panel.cursorIndex));
        TestGame.Tap(Key.B);
        Assert.False(panel.Entity.Shown);
        panel.Open();
        // Closing keeps the tab and the page, whereas changing the tab below starts again at page
        // 0.
        Assert.Equal((1, 1), (panel.arrowIndex, panel.pageIndex));
        TestGame.Taps(Key.L, Key.L);
        Assert.Equal((2, 0), (panel.arrowIndex, panel.pageIndex));
    }

    [Fact]
    public void Every_entry_of_the_game_has_a_page()
    {
        using var game = TestGame.World();
        (Save.tujianEnemys, Save.tujianItems, Save.tujianAffixs) = ([.. DataUtil.enemyConfigDic.Keys], [.. DataUtil.itemDataDic.Keys], [.. DataUtil.affixDic.Keys]);
        var panel = GameTujianPanel.instance;
        // The panel's own indexes serve as loop counters, so that Open and RefreshCursor draw the
        // entry that is being checked.
        for (panel.arrowIndex = 0; panel.arrowIndex < 3; panel.arrowIndex++)
        {
            panel.pageIndex = 0;
            // Open has to run before pageMax is read, because the number of pages belongs to the
            // tab that was just chosen.
            do
            {
                panel.Open();
                for (panel.cursorIndex = 0; panel.cursorIndex < panel.curPageMaxCount; panel.cursorIndex++)
                {
                    panel.RefreshCursor();
                    var page = panel.Entity.Need("Main/Content").Child(panel.arrowIndex)!;
                    Assert.True(page.On && page.Child(0)!.Need<Text>().Content.Contains(panel.lsit[panel.cursorIndex].name));
                }
            }
            while (++panel.pageIndex < panel.pageMax);
        }
    }

    [Fact]
    public void Statistics_have_two_columns_and_bounties_three()
    {
        using var game = TestGame.World();
        DataUtil.wantedConfigDic.Clear();
        var panel = GameStatPanel.instance;
        panel.Open(0);
        TestGame.Tap(Key.Left);
        Assert.Equal(("2/2", 2), (PlainPage(panel, "Main/List/Page/Page"), panel.curPageMaxCount));
        Assert.False(panel.Entity.Need("Main/List").Child(1)!.Child(1)!.On);
        TestGame.Taps(Key.R, Key.Left);
        // The bounty table was cleared before opening, so Left has no page to turn to.
        Assert.Equal("1/0", PlainPage(panel, "Main/List/Page/Page"));

        DataUtil.wantedConfigDic.Define("ant", ant => (ant.id, ant.gold) = ("ant", 500));
        Save.OnKillWanted("ant");
        panel.Open(0);
        var row = panel.Entity.Need("Main/List").Child(0)!;
        Assert.True(row.Children.ToArray().All(column => column.On));
        // A single kill is enough for level 1.
        Assert.Contains("LV1击破", row.Child(1)!.Need<Text>().Content);
    }

    /// <summary>
    /// The bar shows value / 10 and stops at 1, so 12 looks the same as 10. The colour changes from
    /// 0 to 1 between 4 and 5, and is 2 once the bar is full.
    /// </summary>
    [Theory]
    [InlineData(4, 0.4f, 0)]
    [InlineData(5, 0.5f, 1)]
    [InlineData(10, 1, 2)]
    [InlineData(12, 1, 2)]
    public void Renown_fills_a_bar_whose_colour_tells_how_far(int value, float share, int color)
    {
        using var game = TestGame.World();
        DataUtil.renownConfigList.Clear();
        for (int i = 0; i < 7; i++) DataUtil.renownConfigList.Add(new RenownConfig { id = "town" + i });
        Save.renownDic["town6"] = value;
        var panel = RenownPanel.instance;
        panel.Open(0);
        TestGame.Tap(Key.Left);
        var rows = panel.Entity.Need("Main/List").Children.ToArray();
        // Six of the seven towns fill the first page, so Left wraps to a second one where town6 is
        // alone in row 0 and the other rows are off.
        Assert.Equal(["0"], rows.Where(row => row.On).Select(row => row.Name));
        Assert.Equal(share, rows[0].Need("Slider").Need<Bar>().Value);
        Assert.Equal(panel.colorArr[color], rows[0].Need("Slider/Fill Area/Fill").Need<Image>().Tint);
    }
}

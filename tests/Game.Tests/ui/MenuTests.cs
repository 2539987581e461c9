/*
 * Walks through the main menu and the panels it opens, by keys and by mouse, and looks at cursor,
 * focus and shown cells. Join and AddTank write straight into the current save, so they belong
 * before the panel that is to show the data is opened, or before RefreshMain. Positions are pairs
 * of column and row, and the cells are named by the same two digits. A panel opened from the menu
 * takes the focus, and closing it gives the focus back with the menu's cursor unmoved.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class MenuTests
{
    static MenuPanel Menu => MenuPanel.instance;
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// The default of 50 means full health; 0 makes a dead member.
    /// </summary>
    static void Join(string id, int hp = 50) => Save.actors.Add(new ActorStat { id = id, level = 1, hp = hp, hpMax = 50 });

    /// <summary>
    /// Puts a tank into the save and returns its id. The rider is an index into Save.actors, so he
    /// must have joined before; -1 leaves the tank without one.
    /// </summary>
    static string AddTank(string chassis, string name, int rider = -1)
    {
        var tank = new TankStat(chassis, idRandom: false);
        Save.tanks.Add(tank);
        Save.nameDic[tank.id] = name;
        if (rider >= 0) Save.actors[rider].tankId = tank.id;
        return tank.id;
    }

    static string TextOf(Panel panel, string cell) => panel.Entity.Need(cell).Need("Text").Need<Text>().Content;
    static Entity[] ShownCells(Panel panel) => [.. panel.Entity.Children.ToArray().Where(cell => cell.Shown)];

    [Fact]
    public void The_menu_stops_the_world_and_its_cursor_wraps()
    {
        using var game = TestGame.World();
        // During a story the menu refuses to open, even when called directly.
        StoryHelper.instance.isStorying = true;
        Menu.Open((0, 3));
        Assert.False(Menu.Entity.Shown);
        StoryHelper.instance.isStorying = false;

        TestGame.Tap(Key.X);
        Assert.True(Menu.Entity.Shown && GameManager.instance.isPause);
        TestGame.Tap(Key.Up);
        // Up wraps round the column to (0, 0), and Left then wraps from the first column into the
        // second.
        Assert.Equal((0, 0), Menu.cursorPos);
        TestGame.Tap(Key.Left);
        Assert.Equal((1, 0), Menu.cursorPos);
        TestGame.Tap(Key.A);
        Assert.True(SettingPanel.instance.HasFocus);
        // The row that was chosen stays red while its panel lies on top.
        Assert.Equal(ConstantSet.selectedRed, Menu.Entity.Need("Main/LeftPanel/10").Child(0)!.Need<Text>().Tint);
        TestGame.Tap(Key.B);
        Assert.True(Menu.HasFocus && !SettingPanel.instance.Entity.Shown);
        Assert.Equal((1, 0), Menu.cursorPos);
        TestGame.Tap(Key.B);
        // Closing the menu also lets the world run on.
        Assert.False(Menu.Entity.Shown || GameManager.instance.isPause);
    }

    [Fact]
    public void The_party_shows_its_state_however_often_it_is_drawn()
    {
        using var game = TestGame.World();
        Join("main2", hp: 0);
        Save.actors[1].zhongsuan = 3;
        AddTank("tank_smzz", "车", rider: 0);
        Menu.Open((0, 3));
        var party = Menu.Entity.Need("Main/RightPanel");
        var tank = party.Child(0)!.Need("Tank");
        // Noted before the two extra redraws, so that a shift or a scale added at every
        // RefreshMain would show.
        var place = tank.Need<Rect>().Place;
        Menu.RefreshMain();
        Menu.RefreshMain();

        Assert.Equal([true, true, false, false], party.Children.ToArray().Select(slot => slot.Shown));
        Assert.Equal((0.9f, place), (tank.Scale.X, tank.Need<Rect>().Place));
        Assert.False(party.Child(1)!.Need("Tank").Shown);
        var states = party.Child(1)!.Need("Image").Children.ToArray().Where(icon => icon.Shown).ToArray();
        Assert.Equal([SpriteUtil.GetBattleIcon("stat_dead"), SpriteUtil.GetBattleIcon("buff_zhongsuan")], states.Select(icon => icon.Need<Image>().Sprite));
        // The icons are filled in the order dead, then buff, but laid out from right to left: the
        // second stands left of the first.
        Assert.True(states[1].Need<Rect>().Place.X < states[0].Need<Rect>().Place.X);
    }

    [Fact]
    public void Without_a_tank_nobody_asks_for_shells()
    {
        using var game = TestGame.World();
        Menu.Open((1, 1));
        Host.Step();
        TestGame.Tap(Key.A);
        Assert.True(AsidePanel.instance.Entity.Shown);
        // The message has the focus, so this key must not move the menu's cursor behind it.
        TestGame.Tap(Key.Up);
        Assert.Equal((1, 1), Menu.cursorPos);
        // While the text is still being typed, A would only finish it. Waiting makes the next A
        // close the message.
        TestGame.Until(() => !AsidePanel.instance.isAniming);
        TestGame.Tap(Key.A);
        Assert.True(Menu.HasFocus && !AsidePanel.instance.Entity.Shown && !AmmoPanel.instance.Entity.Shown);

        // A tank entered in qianyinTankId is enough to open the shell panel, although nobody rides
        // it.
        Save.qianyinTankId = AddTank("tank_jipu", "拖车");
        TestGame.Tap(Key.A);
        Assert.True(AmmoPanel.instance.HasFocus);
        Assert.Equal(((0, 0), "拖车"), (AmmoPanel.instance.cursorPos, TextOf(AmmoPanel.instance, "00")));
    }

    [Fact]
    public void Pickers_list_members_and_tanks_and_skip_what_is_empty()
    {
        using var game = TestGame.World();
        Join("main2");
        AddTank("tank_jipu", "风车", rider: 0);
        Menu.Open((0, 1));
        Host.Step();
        TestGame.Tap(Key.A);
        var picker = StatPanel.instance;
        // Column 0 holds the two members and column 1 the tank, beside its rider's row.
        Assert.Equal(["02", "03", "13"], ShownCells(picker).Select(cell => cell.Name).Order());
        Assert.Equal("风车", TextOf(picker, "13"));
        // Ends on (0, 2). The cell to its right, (1, 2), is empty, so Right leaves the cursor
        // where it is.
        TestGame.Taps(Key.Down, Key.Right);
        Assert.Equal((0, 2), picker.cursorPos);
        TestGame.Tap(Key.Down);
        Assert.Equal((0, 3), picker.cursorPos);
        TestGame.Tap(Key.B);
        Assert.Equal((true, (0, 1)), (Menu.HasFocus, Menu.cursorPos));

        // The bag's four parts are always there.
        BaoguoPanel.instance.Open((0, 3));
        Assert.Equal(5, ShownCells(BaoguoPanel.instance).Length);
    }

    [Fact]
    public void A_click_leads_through_the_menu()
    {
        using var game = TestGame.World();
        Menu.Open((0, 3));
        Host.Frames(10);
        // The first click only leads the cursor to the row; the second, on the row already chosen,
        // opens it.
        Click(Menu.Entity.Need("Main/LeftPanel/12"));
        Assert.Equal((1, 2), Menu.cursorPos);
        Click(Menu.Entity.Need("Main/LeftPanel/12"));
        Assert.True(SkillPanel.instance.HasFocus);
        TestGame.Tap(Keys.MouseBack);
        TestGame.Tap(Keys.MouseBack);
        Assert.False(Menu.Entity.Shown);

        static void Click(Entity row)
        {
            var (min, max) = row.Need<Rect>().Area;
            var at = CanvasManager.instance.Need<Canvas>().ToWindow((min + max) / 2);
            Pointer.Down(Pointer.Mouse, at);
            Host.Step();
            Pointer.Up(Pointer.Mouse, at);
            // Gives the cursor time to arrive before the caller looks or clicks again.
            Host.Frames(10);
        }
    }

    [Fact]
    public void The_volume_goes_round_in_three_steps()
    {
        using var game = TestGame.World();
        Menu.Open((1, 0));
        SettingPanel.instance.Open((0, 0));
        Host.Step();
        TestGame.Tap(Key.Right);
        Assert.Equal((0, 0), SettingPanel.instance.cursorPos);       // nothing to devour with
        // Up leads from (0, 0) to row 1 and Right from there to the volume in cell 11.
        TestGame.Taps(Key.Up, Key.Right);
        List<string> shown = [];
        // Three presses make a full round: silent, medium and loudest, after which silent would
        // come again. The cursor stays on the cell.
        for (int i = 0; i < 3; i++)
        {
            TestGame.Tap(Key.A);
            shown.Add(TextOf(SettingPanel.instance, "11"));
        }
        Assert.Equal(["音量:静音", "音量:中等", "音量:最大"], shown);
        Assert.Equal((true, (1, 1)), (SettingPanel.instance.HasFocus, SettingPanel.instance.cursorPos));
    }
}

/*
 * Tries single pieces of the interface, each in a game of its own that is opened with using and
 * closed when the test ends. Widgets built by hand go through Show, which gives them a canvas,
 * while the overlay and the support text come with the whole world. A test then changes counts,
 * texts, keys or time, steps frames through Host where the result needs them, and reads the texts
 * and entities that come out.
 */
namespace Vantor.Tests.ui;

public class WidgetTests
{
    static Entity Show(Entity element)
    {
        var canvas = new Entity("TestCanvas");
        canvas.Add<Rect>();
        canvas.Add<Canvas>();
        canvas.Add(element);
        Scenes.Enter(canvas);
        return element;
    }

    [Fact]
    public void Unread_things_count_up_the_tree()
    {
        using var game = TestGame.Bare();
        List<(string, int)> heard = [];
        RedDotManager.Set("chat.world", 3);
        // The listener comes after chat.world was set, so it hears only chat.team: the changed key
        // first, then its parent with 3 + 2 = 5.
        RedDotManager.OnChanged += (key, total) => heard.Add((key, total));
        RedDotManager.Set("chat.team", 2);
        Assert.Equal([("chat.team", 2), ("chat", 5)], heard);
        RedDotManager.Add("chat", 1);
        Assert.Equal(6, RedDotManager.Get("chat"));        // the channels' counts are not taken over
        // Clear removes just the 1 that belongs to chat itself, so 6 falls to 5. ClearTree below
        // empties the channels as well, and a negative count ends as 0.
        RedDotManager.Clear("chat");
        Assert.Equal(5, RedDotManager.Get("chat"));
        RedDotManager.ClearTree("chat");
        Assert.Equal((0, 0), (RedDotManager.Get("chat"), RedDotManager.Set("chat.zone", -4)));
    }

    [Fact]
    public void A_red_dot_shows_the_total()
    {
        using var game = TestGame.Bare();
        RedDotManager.Set("chat.world", 3);
        var button = Ui.Box(null, "Chat");
        button.Add<RedDotView>();
        Show(button);
        var dot = button.Need("RedDot");
        var number = dot.Need("Num").Need<Text>();
        Assert.Equal((true, "3"), (dot.Shown, number.Content));
        // The total is now 3 + 147 = 150, but the number stops at 99.
        RedDotManager.Set("chat.team", 147);
        Assert.Equal("99", number.Content);
        button.Hide();
        // The count falls while the button is hidden, so the view must read it anew when shown; no
        // frame passes before the check.
        RedDotManager.ClearTree("chat");
        button.Show();
        Assert.False(dot.Shown);
    }

    [Fact]
    public void A_chat_link_is_called_when_it_names_a_number()
    {
        using var game = TestGame.Bare();
        var line = Ui.Box(null, "Line", "C", 0, 0, 800, 60);
        var text = Ui.Write(line);
        List<(long, string)> clicked = [];
        line.Add<ChatItemClick>().Bind(text, (number, shown) => clicked.Add((number, shown)));
        Show(line);
        // Only the first link has a single equals sign with a number behind it. That number is too
        // large for an int, hence the long.
        foreach (string link in (string[])["player=12345678901", "a=b=3", "player=x", "player"])
        {
            text.Content = $"<link={link}>老猎人的消息</link>";
            Host.Step();
            var at = line.GetAbove<Canvas>()!.ToWindow(new(-380, 0));
            Pointer.Down(Pointer.Mouse, at);
            Host.Step();
            Pointer.Up(Pointer.Mouse, at);
            Host.Step();
        }
        Assert.Equal([(12345678901, "老猎人的消息")], clicked);
    }

    [Fact]
    public void Letters_and_lines_stand_further_apart()
    {
        using var game = TestGame.Bare();
        var box = Ui.Box(null, "Box", "C", 0, 0, 800, 400);
        var text = Ui.Write(box, "一二三\n四五六", pitch: 1.17f);
        Show(box);
        var (width, height) = (text.PreferredWidth, text.PreferredHeight);
        var other = Ui.Box(null, "Other", "C", 0, 0, 800, 400);
        var spaced = Ui.Write(other, "一二三\n四五六", pitch: 1.17f);
        var added = other.Add<TextSpacing>();
        (added.spacing_x, added.spacing_y) = (4, 10);
        Show(other);
        // Three characters have two gaps of 4, which makes 8, and two lines have one gap of 10.
        Assert.Equal(width + 8, spaced.PreferredWidth, 1);
        Assert.Equal(height + 10, spaced.PreferredHeight, 0);
        other.Hide();
        Assert.Equal(width, spaced.PreferredWidth, 1);
    }

    [Fact]
    public void F3_switches_the_overlay_for_good()
    {
        using var game = TestGame.World();
        Assert.False(SystemGUI.DebugGuiVisible());
        Input.Press(Keys.F3);
        // The key stays down for 70 frames and must still count as one press, or the overlay would
        // flicker.
        Host.Frames(70);
        Input.Release(Keys.F3);
        var rows = Scenes.All<SystemGUI>()[0].Entity.GetAll<Text>();
        Assert.Equal(["60 FPS ", "v" + GameWindow.Version], rows.Select(row => row.Content));
        Assert.Equal((true, 1), (rows[0].On, Settings.GetInt("sys_gui")));
        TestGame.Tap(Keys.F3);
        Assert.Equal((false, 0), (rows[0].On, Settings.GetInt("sys_gui")));
    }

    [Fact]
    public void The_support_text_comes_stays_and_goes()
    {
        using var game = TestGame.World();
        int ended = 0;
        SupportPanel.instance.Fade(() => ended++);
        double began = GameTime.Now;
        TestGame.Until(() => ended > 0);
        Assert.InRange(GameTime.Now - began, 1.3, 1.55);
        Host.Frames(3);
        Assert.False(SupportPanel.instance.Entity.Shown);
    }
}

/*
 * Checks the choice list and the number picker by keys and clicks. Both answer through callbacks,
 * so the tests collect the answers and can tell a second call or a missing one.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class ChoiceTests
{
    [Fact]
    public void One_press_chooses_once_and_cancelling_is_the_last_choice()
    {
        using var game = TestGame.World();
        List<string> chosen = [];
        List<ChoiceItem> list = [new("买", () => chosen.Add("买")), new("卖东西", () => chosen.Add("卖")), new("离开", () => chosen.Add("离开"))];
        var panel = ChoicePanel.instance;
        panel.Open([new("old", () => { })], 0);
        // Opened again without closing, the panel must drop the old entry. The size below is that
        // of the three new ones.
        panel.Open(list, 0);
        float widest = Text.WidthOf("卖东西", 46);
        Assert.Equal(new Vector2(widest + 190, 340), panel.choicePanel.Need<Rect>().Size);
        TestGame.Tap(Key.Up);
        Assert.Equal(2, panel.curCursorIndex);
        // Down goes from 2 around to 0 and then to 1, where A chooses. The panel is then done, so
        // the second A and B must add nothing.
        TestGame.Taps(Key.Down, Key.Down, Key.A, Key.A, Key.B);
        Assert.Equal(["卖"], chosen);
        panel.Open(list, 1);
        TestGame.Tap(Key.B);
        Assert.Equal(["卖", "离开"], chosen);
        // Cancelling runs the last choice without moving the cursor there.
        Assert.Equal(1, panel.curCursorIndex);
    }

    [Fact]
    public void A_click_moves_the_cursor_and_a_second_one_chooses()
    {
        using var game = TestGame.World();
        List<string> chosen = [];
        ChoicePanel.instance.Open([new("a", () => chosen.Add("a")), new("b", () => chosen.Add("b"))], 0);
        Host.Frames(10);
        // Child 2 is the entry with index 1, as the entries start at child 1.
        TestGame.Click(ChoicePanel.instance.choicePanel.Child(2)!);
        Assert.Equal((1, 0), (ChoicePanel.instance.curCursorIndex, chosen.Count));
        TestGame.Click(ChoicePanel.instance.choicePanel.Child(2)!);
        Assert.Equal(["b"], chosen);
        ChoicePanel.instance.Open([new("a", () => chosen.Add("a")), new("back", () => chosen.Add("back"))], 0);
        TestGame.Tap(Keys.MouseBack);
        Assert.Equal(["b", "back"], chosen);
    }

    [Fact]
    public void Numbers_stay_between_one_and_the_most()
    {
        using var game = TestGame.World();
        (bool, int)? answer = null;
        var panel = SelectNumPanel.instance;
        panel.Open("急救包", 120, 150, (confirmed, count) => answer = (confirmed, count));
        Assert.Equal(99, panel.maxNum);
        TestGame.Tap(Key.Down);
        Assert.Equal(1, panel.curNum);
        TestGame.Taps(Key.Up, Key.Up);
        // The count starts at 1, so two steps up make 3, and 3 * 120 is 360.
        Assert.Equal("360G", panel.Entity.Child(1)!.Child(1)!.Need<Text>().Content);
        TestGame.Tap(Key.Left);
        // Left must have brought the count to at least 89 for ten single steps to end at 99, where
        // it stops.
        for (int i = 0; i < 10; i++) TestGame.Tap(Key.Up);
        Assert.Equal(99, panel.curNum);
        // While the panel is not the active UI it must ignore A, and the answer stays null.
        MenuPanel.instance.activeUI = null;
        TestGame.Tap(Key.A);
        Assert.Null(answer);
        MenuPanel.instance.activeUI = panel.Entity;
        TestGame.Tap(Key.A);
        Assert.Equal((true, 99), answer);
        Assert.False(panel.Entity.Shown);
    }
}

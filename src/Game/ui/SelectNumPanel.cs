namespace Vantor;

/// <summary>How many to buy or sell, digit by digit, and what they cost together.</summary>
public sealed class SelectNumPanel : Panel
{
    public static SelectNumPanel instance = null!;

    /// <summary>The price of one.</summary>
    public int gold;
    public int maxNum;
    /// <summary>Whether the player confirmed, and how many.</summary>
    public Action<bool, int>? onfinish;
    public int curNum;
    /// <summary>0 the ones, 1 the tens.</summary>
    public int cursorIndex;

    public void Open(string titleName, int gold, int maxNum, Action<bool, int> onfinish)
    {
        MenuPanel.instance.activeUI = Entity;
        Entity.Child(0)!.Child(0)!.Need<Text>().Content = titleName;
        (this.gold, this.maxNum, this.onfinish) = (gold, Math.Min(maxNum, 99), onfinish);
        (curNum, cursorIndex) = (1, 0);
        RenderNum();
        RenderCursor();
        Entity.Show();
    }

    /// <summary>The owner takes the focus back when it is called.</summary>
    public void Close() => Entity.Hide();

    public void RenderNum()
    {
        Entity.Child(2)!.Child(3)!.Need<Text>().Content = $"{curNum:00}/{maxNum:00} 个";
        Entity.Child(1)!.Child(1)!.Need<Text>().Content = $"{(long)gold * curNum}G";
    }

    public void RenderCursor()
    {
        Entity.Child(2)!.Child(0)!.On = cursorIndex == 1;
        Entity.Child(2)!.Child(1)!.On = cursorIndex == 0;
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        int step = cursorIndex == 1 ? 10 : 1;
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); Finish(true, curNum); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Finish(false, 0); }
        else if (Pad.arrowUpBtn.IsClick()) Change(Math.Min(curNum + step, maxNum));
        else if (Pad.arrowDownBtn.IsClick()) Change(Math.Max(curNum - step, 1));
        else if (Pad.arrowLeftBtn.IsClick() || Pad.arrowRightBtn.IsClick())
        {
            Sounds.OnCursorMove();
            cursorIndex = 1 - cursorIndex;
            RenderCursor();
        }
    }

    void Finish(bool confirmed, int count)
    {
        Close();
        onfinish?.Invoke(confirmed, count);
    }

    void Change(int count)
    {
        Sounds.OnCursorMove();
        curNum = count;
        RenderNum();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<SelectNumPanel>(shade: true);
        Ui.Ground(Ui.Place(panel, "C", 0, 60, 660, 400), "panel");
        Ui.NamePlate(panel, "Title", "T", 0, 32, margin: 80, least: 260);

        var total = Ui.Ground(Ui.Box(panel, "Total", "B", 0, 34, 588, 88), "well");
        Ui.Clickable(total);
        Ui.Write(Ui.Box(total, "Label", "L", 26, 0, 120, 88), "合计", TextSize.Row, color: Palette.Sand6);
        Ui.Write(Ui.Box(total, "Price", "R", -26, 0, 380, 88), size: TextSize.Head, align: Align.Right, color: Palette.Rust6);

        var count = Ui.Ground(Ui.Box(panel, "Count", "T", 0, -56, 588, 196), "well");
        DigitMarker(count, "Tens", -139);
        DigitMarker(count, "Ones", -93);
        Ui.Box(count, "Empty", "C", 0, 0, 0, 0);
        Ui.Write(Ui.Box(count, "Number", "C", 0, 0, 440, 100), size: 84, align: Align.Center);
        return panel;
    }

    /// <summary>All digits are equally wide, so the arrows always meet theirs.</summary>
    static void DigitMarker(Entity count, string name, float x)
    {
        var marker = Ui.Box(count, name, "C", x, 0, 60, 172);
        Ui.Arrow(marker, "Up", "T", 0, 0, lit: true);
        Ui.Arrow(marker, "Down", "B", 0, 0, lit: true);
    }
}

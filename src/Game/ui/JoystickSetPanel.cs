/*
 * Lets the player adjust the six stored values that lay out the on-screen pad, one row for each
 * entry of MyJoystickController.LayoutKeys. Open takes the focus before it draws, and from then on
 * FrameTick turns button presses into cursor moves, steps or a reset. Changes go straight into
 * Settings; nothing is kept here to be confirmed or undone. ShowChange then redraws the numbers
 * and lets the pad read its settings again.
 */
namespace Vantor;

/// <summary>Moves, sizes and fades the pad, which follows every change at once.</summary>
public sealed class JoystickSetPanel : Panel
{
    /// <summary>Seconds from step to step while left or right is held.</summary>
    const float StepTime = 0.1f;

    /// <summary>
    /// Panel.Created fills this by reflection, looking for a public field named "instance", so the
    /// name and visibility must stay.
    /// </summary>
    public static JoystickSetPanel instance = null!;

    /// <summary>The row, 0 to 5.</summary>
    public int cursorIndex;
    /// <summary>Seconds that left or right has been held since the last step.</summary>
    public float timer;
    /// <summary>
    /// Indexed like LayoutKeys, and the length also sets how many rows are drawn and walked. Scale
    /// counts in tenths, so 5 to 20 means 0.5 to 2 times. Opacity stops at 1 because CheckDefault
    /// takes a stored 0 for an empty layout and resets all six values.
    /// </summary>
    public readonly int[] minValueArr = [1, 5, 0, 0, 0, 0], maxValueArr = [100, 20, 500, 500, 500, 500];

    Entity Rows => Entity.Need("Main");

    public void Open()
    {
        // Must come before RefreshCursor, which asks HasFocus to decide between arrows and a red
        // name.
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
        RefreshCursor();
    }

    public void Close() => Entity.Hide();
    public int GetValue(int i) => MyJoystickController.GetValue(i);
    public void ResetValue() => MyJoystickController.ResetValue();

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick())
        {
            Sounds.OnCursorCancel();
            // Close only hides the panel and leaves activeUI pointing at it; ReOpen then leads
            // back to the settings menu.
            Close();
            SettingPanel.instance.ReOpen();
        }
        else if (Pad.arrowUpBtn.IsClick()) MoveCursor(-1);
        else if (Pad.arrowDownBtn.IsClick()) MoveCursor(1);
        else if (Pad.yBtn.IsClick())
        {
            Sounds.OnCursorMove();
            ResetValue();
            ShowChange();
        }
        else if (Pad.arrowLeftBtn.IsPressing()) Hold(-1);
        else if (Pad.arrowRightBtn.IsPressing()) Hold(1);
    }

    void MoveCursor(int rows)
    {
        Sounds.OnCursorMove();
        // The length is added because % keeps the sign in C#: up from row 0 gives (0 - 1 + 6) % 6
        // = 5, not -1.
        cursorIndex = (cursorIndex + rows + minValueArr.Length) % minValueArr.Length;
        RefreshCursor();
    }

    void Hold(int direction)
    {
        // Frame times add up until 0.1 s is reached, then one step is made and the surplus is
        // dropped. With frames of 0.04 s the third one, at 0.12, steps.
        if ((timer += GameTime.Delta) < StepTime) return;
        timer = 0;
        Sounds.OnCursorMove();
        // UpdateValue clamps, so an overlarge step lands on the limit: opacity 80 with R held
        // becomes 100, not 180.
        UpdateValue(cursorIndex, direction * GetStep());
        ShowChange();
    }

    void ShowChange()
    {
        RefreshPage();
        Pad.Refresh();
    }

    /// <param name="value">The step, with its sign.</param>
    public void UpdateValue(int i, int value) =>
        Settings.SetInt(MyJoystickController.LayoutKeys[i], Math.Clamp(GetValue(i) + value, minValueArr[i], maxValueArr[i]));

    /// <summary>1, 10, 100 or 1000, as the shoulders are held.</summary>
    public int GetStep() => (Pad.rBtn.IsPressing(), Pad.lBtn.IsPressing()) switch { (true, true) => 1000, (true, false) => 100, (false, true) => 10, _ => 1 };

    public void RefreshPage() { for (int i = 0; i < minValueArr.Length; i++) Rows.Child(i)!.Child(3)!.Need<Text>().Content = GetValue(i).ToString(); }

    public void RefreshCursor()
    {
        for (int i = 0; i < minValueArr.Length; i++)
        {
            var row = Rows.Child(i)!;
            bool here = i == cursorIndex;
            // Only the chosen row has arrows: they are held with the mouse, and change that row.
            row.Child(0)!.On = row.Child(2)!.On = row.Child(4)!.On = here && HasFocus;
            row.Child(1)!.Need<Text>().Tint = here && !HasFocus ? ConstantSet.selectedRed : Color.White;
        }
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<JoystickSetPanel>();
        var main = Ui.Title(Ui.Frame(panel, "Main", "T", 0, -60, 720, 626), "触屏按键");
        string[] labels = ["透明度", "大小", "方向键 横向", "方向键 纵向", "按钮 横向", "按钮 纵向"];
        for (int i = 0; i < labels.Length; i++)
        {
            var row = Ui.Row(main, i.ToString(), "TL", 32, -48 - 82 * i, 656, 78);
            // The order of these calls matters: RefreshPage and RefreshCursor find the parts by
            // position, with marker 0, name 1, left arrow 2, value 3 and right arrow 4.
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 380, 78), labels[i], TextSize.Row);
            Ui.HeldArrow(row, "Left", "R", -200, 0);
            Ui.Write(Ui.Box(row, "Value", "R", -56, 0, 130, 78), align: Align.Center);
            Ui.HeldArrow(row, "Right", "R", -16, 0);
        }
        Ui.Hints(main, "B", 0, 26, "Y 恢复默认", "L ×10", "R ×100");
        return panel;
    }
}

/*
 * Covers the settings of the on-screen pad: the correction of a stored opacity and the panel that
 * changes opacity, size and places. The panel's values and the pad are checked together, since a
 * change must reach the buttons at once. Values change repeatedly while a key or the mouse is
 * held, so the results depend on the number of frames and are partly given as ranges.
 */
namespace Vantor.Tests.ui;

public class PadTests
{
    static readonly string[] Keys = ["joy_alpha", "joy_scale", "joy_arrowX", "joy_arrowY", "joy_btnX", "joy_btnY"];

    /// <summary>
    /// The flag joy_alpha_fix1 decides about a stored 5: without it 5 becomes 80, with it 5 is
    /// kept. Other values, such as 40, stay either way.
    /// </summary>
    [Theory]
    [InlineData(0, false, 80)]       // nothing stored
    [InlineData(5, false, 80)]       // what older versions began with
    [InlineData(5, true, 5)]         // what the player wanted
    [InlineData(40, false, 40)]
    public void Opacity_is_corrected_once(int stored, bool corrected, int expected)
    {
        using var game = TestGame.World();
        foreach (string key in Keys) Settings.Delete(key);
        Settings.Delete("joy_alpha_fix1");
        // A 0 in the table means that the key is left out, not that 0 is stored.
        if (stored > 0) Settings.SetInt("joy_alpha", stored);
        if (corrected) Settings.SetInt("joy_alpha_fix1", 1);
        InputManager.instance.myJoystickController.CheckDefault();
        Assert.Equal(expected, MyJoystickController.GetValue(0));
    }

    [Fact]
    public void Layout_changes_step_by_step_within_its_limits_and_the_pad_follows()
    {
        using var game = TestGame.World();
        var panel = JoystickSetPanel.instance;
        var pad = InputManager.instance.myJoystickController;
        panel.Open();
        Hold(Key.Right, 60);
        Assert.InRange(panel.GetValue(0), 88, 90);                         // ten steps a second
        // With R held the steps are larger: 20 frames suffice to reach the limit of 100, which is
        // an alpha of 1.
        Input.Press(Key.R);
        Hold(Key.Right, 20);
        Assert.Equal((100, 1f), (panel.GetValue(0), pad.lBtn.Need<Image>().Tint.A));
        Input.Press(Key.L);
        TestGame.Tap(Key.Down);
        // Size goes from 10 down to its limit of 5, and the pad's scale is a tenth of the value,
        // 0.5.
        Hold(Key.Left, 20);
        Assert.Equal((5, 0.5f), (panel.GetValue(1), pad.lBtn.Entity.Scale.X));
        Input.Release(Key.R);
        Input.Release(Key.L);

        TestGame.Tap(Key.Y);
        Assert.Equal([80, 10, 200, 200, 200, 200], Enumerable.Range(0, 6).Select(panel.GetValue));
        // From index 1 the first Up leads to 0, the second wraps to the last value, 5.
        TestGame.Taps(Key.Up, Key.Up);
        Assert.Equal(5, panel.cursorIndex);
    }

    [Fact]
    public void The_mouse_changes_a_value_for_as_long_as_it_is_down()
    {
        using var game = TestGame.World();
        var panel = JoystickSetPanel.instance;
        panel.Open();
        Host.Frames(10);
        var (min, max) = panel.Entity.Need("Main/0/Left").Need<Rect>().Area;
        var at = panel.Entity.GetAbove<Canvas>()!.ToWindow((min + max) / 2);
        Pointer.Down(Pointer.Mouse, at);
        Host.Frames(60);
        int changed = panel.GetValue(0);
        // A second of holding takes about ten steps off the 80, just as the keys do.
        Assert.InRange(changed, 70, 72);
        Pointer.Up(Pointer.Mouse, at);
        Host.Frames(60);
        Assert.Equal(changed, panel.GetValue(0));
    }

    static void Hold(int key, int frames)
    {
        Input.Press(key);
        Host.Frames(frames);
        Input.Release(key);
        // Lets the release be handled, so that the next key does not meet this one still held.
        Host.Step();
    }
}

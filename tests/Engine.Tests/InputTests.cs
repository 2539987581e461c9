/*
 * Checks how key presses, axes, focus changes and text entry show up in the state that games poll
 * from Input. Each test with state opens a bare TestGame, feeds events in and calls Host.Step to
 * let a frame take them over before it asks. The key names are looked up without a game.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public class InputTests
{
    [Fact]
    public void A_press_counts_as_down_for_one_frame_and_as_held_until_the_release()
    {
        using var game = TestGame.Bare();
        Input.Press('z');
        Host.Step();
        Assert.True(Input.WentDown('z') && Input.IsHeld('z') && Input.AnyWentDown);
        Assert.True(Input.WentDown('z'));                     // for everybody who asks
        Assert.Equal('z', Input.LastWentDown);
        Host.Step();
        Assert.True(Input.IsHeld('z'));
        Assert.False(Input.WentDown('z') || Input.AnyWentDown);
        Input.Release('z');
        Host.Step();
        Assert.False(Input.IsHeld('z'));
    }

    [Fact]
    public void A_tap_shorter_than_a_frame_is_not_lost()
    {
        using var game = TestGame.Bare();
        // Both events arrive before the step, yet the tap reads as down and held for one frame and
        // is gone in the second.
        Input.Press('z');
        Input.Release('z');
        Host.Step();
        Assert.True(Input.WentDown('z') && Input.IsHeld('z'));
        Host.Step();
        Assert.False(Input.WentDown('z') || Input.IsHeld('z'));

        // Tapped and pressed again within one frame: still held after it.
        Input.Press('z'); Input.Release('z'); Input.Press('z');
        // One frame would prove little, since a plain tap also reads as held for its first frame.
        Host.Frames(2);
        Assert.True(Input.IsHeld('z'));
    }

    [Fact]
    public void Arrow_keys_never_move_the_axes()
    {
        using var game = TestGame.Bare();
        foreach (int key in new[] { Keys.Up, Keys.Down, Keys.Left, Keys.Right })
        {
            Input.Press(key);
            Host.Step();
            foreach (string axis in new[] { "Horizontal", "Vertical", "Joy X", "Joy Y" }) Assert.Equal(0, Input.Axis(axis));
        }
    }

    [Fact]
    public void Without_focus_nothing_is_pressed()
    {
        using var game = TestGame.Bare();
        Input.Press('z');
        Input.SetAxis("Horizontal", 1);
        Host.Step();
        Host.SetFocus(false);
        // Losing the focus clears keys and axes at once, without a step in between.
        Assert.False(Input.IsHeld('z') || Input.AnyWentDown);
        Assert.Equal(0, Input.Axis("Horizontal"));
        // A press without focus is dropped and not kept for later: x stays up after the focus is
        // back.
        Input.Press('x');
        Host.Step();
        Host.SetFocus(true);
        Host.Step();
        Assert.False(Input.IsHeld('z') || Input.IsHeld('x') || Input.WentDown('x'));
    }

    [Fact]
    public void Keys_of_a_text_field_are_no_buttons()
    {
        using var game = TestGame.Bare();
        string typed = "";
        var edits = new List<TextEdit>();
        TextInput.Typed += text => typed += text;
        TextInput.Edited += edits.Add;
        // No field is open yet, so this text is dropped; typed is still empty further down.
        TextInput.Type("lost");

        TextInput.Start(new Vector2(10, 20), new Vector2(1, 30));
        Input.Press('z');
        // An open field holds back the keyboard only, so the gamepad button still counts.
        Input.Press(Keys.Gamepad);
        Host.Step();
        Assert.False(Input.WentDown('z') || Input.IsHeld('z'));
        Assert.True(Input.WentDown(Keys.Gamepad));

        TextInput.Compose("lie", 2);
        // While "lie" is being composed this Backspace does not reach Edited. Typing the finished
        // text ends the composition, so the next Backspace is the only one in edits.
        TextInput.Edit(TextEdit.Backspace);           // belongs to the input method
        Assert.Equal(("lie", 2, ""), (TextInput.Composition, TextInput.CompositionCaret, typed));
        TextInput.Type("猎");
        TextInput.Edit(TextEdit.Backspace);
        Assert.Equal(("", "猎"), (TextInput.Composition, typed));
        Assert.Equal([TextEdit.Backspace], edits);

        // The key that closed the field is still down: it must not act now.
        TextInput.Stop();
        Host.Step();
        Assert.False(Input.IsHeld('z'));
    }

    [Theory]
    [InlineData('z', "Z")]
    [InlineData(Keys.F3, "F3")]
    [InlineData(Keys.Pad0 + 7, "Num 7")]
    [InlineData(Keys.Escape, "Esc")]
    [InlineData(Keys.Gamepad + 4, "LB")]
    [InlineData(0, "")]
    public void Keys_have_names(int key, string name) => Assert.Equal(name, Input.KeyName(key));

    [Fact]
    public void The_last_used_device_is_known()
    {
        using var game = TestGame.Bare();
        // A small deflection of 0.2 does not count as use of the gamepad, 0.9 does, and a key
        // press switches back. All of it holds without a step.
        Input.SetAxis("Horizontal", 0.2f);
        Assert.False(Input.GamepadUsedLast);
        Input.SetAxis("Horizontal", 0.9f);
        Assert.True(Input.GamepadUsedLast);
        Input.Press('z');
        Assert.False(Input.GamepadUsedLast);
    }
}

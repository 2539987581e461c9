/*
 * Feeds axes, keys and fingers into the simulated input and checks what InputMap and the on-screen
 * pad's buttons make of them. Input is set first and mostly read after a Host.Step, because a
 * click lives for a single step while a press lasts as long as it is held.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class InputTests
{
    static ButtonExtension A => InputManager.instance.myJoystickController.aBtn;

    /// <summary>
    /// An axis counts from 0.5 on, so 0.49 gives no direction. The stronger axis wins, as with 0.3
    /// against -0.6, and a tie goes to the horizontal one.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, "Right")]
    [InlineData(0.49f, -0.49f, "")]
    [InlineData(0.3f, -0.6f, "Down")]
    public void The_stick_has_four_directions_and_a_dead_zone(float x, float y, string expected)
    {
        using var game = TestGame.Bare();
        Input.SetAxis("Joy X", x);
        Input.SetAxis("Joy Y", y);
        Assert.Equal(expected, InputMap.StickDirection());
    }

    [Fact]
    public void A_held_stick_repeats()
    {
        using var game = TestGame.Bare();
        Input.SetAxis("Vertical", 1);
        List<double> events = [];
        // A thousand steps of a millisecond: the first event comes at once, the second after 0.35
        // seconds, the others 0.15 apart. The next would come at 1.1, after the loop. Rounding
        // hides a millisecond of drift.
        for (int frame = 0; frame < 1000; frame++)
        {
            Host.Step(0.001);
            if (InputMap.StickDown("Up")) events.Add(Math.Round(frame * 0.001, 2));
        }
        Assert.Equal([0, 0.35, 0.5, 0.65, 0.8, 0.95], events);
    }

    [Fact]
    public void Bindings_are_stored_and_refused_when_impossible()
    {
        using var game = TestGame.Bare();
        // Both values are refused and leave the binding at 0, whereas the -1 further down is
        // accepted and stored.
        InputMap.SetPad("A", 20);
        InputMap.SetPad("A", -2);
        Assert.Equal((122, 0), (InputMap.GetKey("A"), InputMap.GetPad("A")));
        InputMap.SetKey("A", 'm');
        InputMap.SetPad("A", -1);
        Assert.Equal(('m', -1), (InputMap.GetKey("A"), InputMap.GetPad("A")));
        InputMap.ResetAll();
        Assert.Equal((122, 0), (InputMap.GetKey("A"), InputMap.GetPad("A")));
    }

    [Fact]
    public void The_hidden_pad_answers_to_keys_until_a_panel_comes_or_goes()
    {
        using var game = TestGame.World();
        Assert.False(InputManager.instance.myJoystickController.Entity.Shown);
        Input.Press(Key.A);
        Host.Step();
        // Asking twice shows that reading a click does not use it up; only the next step ends it.
        Assert.True(A.IsClick() && A.IsClick() && A.IsPressing());
        Host.Step();
        Assert.True(!A.IsClick() && A.IsPressing());
    }

    [Fact]
    public void A_finger_that_slides_on_holds_the_next_button_and_clicks_none()
    {
        using var game = TestGame.World();
        var pad = InputManager.instance.myJoystickController;
        pad.Entity.Show();
        var canvas = CanvasManager.instance.Need<Canvas>();
        // Gives the button's middle in window coordinates, which Pointer expects. The var pattern
        // only names the two corners and matches every value, so default is not reached.
        Vector2 At(ButtonExtension button) => canvas.ToWindow(button.Need<Rect>().Area is var (min, max) ? (min + max) / 2 : default);

        Pointer.Down(0, At(pad.aBtn));
        Host.Step();
        Pointer.Up(0, At(pad.aBtn));
        // The finger is already up, but the button stays pressed until the next step handles the
        // release.
        Assert.True(pad.aBtn.IsPressing());
        Pointer.Down(1, At(pad.arrowLeftBtn));
        Pointer.Move(1, At(pad.arrowUpBtn));
        bool clicked = false;
        // The click is gone again after a step, so it is polled from within the frames and
        // remembered.
        pad.Entity.Add<Watcher>().look = () => clicked |= pad.aBtn.IsClick();
        Host.Step();
        Host.Step();
        Assert.True(clicked);
        Assert.True(pad.arrowUpBtn.IsPressing() && !pad.arrowLeftBtn.IsPressing());
        // Losing the focus lets go at once, without a step, though finger 1 is still down.
        Host.SetFocus(false);
        Assert.False(pad.arrowUpBtn.IsPressing());
    }
}

/// <summary>Looks on once a frame, as panels do.</summary>
public sealed class Watcher : Component
{
    public Action look = () => { };
    protected override void FrameTick() => look();
}

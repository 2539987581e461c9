/*
 * Checks which element hears a mouse or finger, and in what order. Key builds a box of 100 by 100
 * whose Listener writes into the list of the test, so calls to several elements line up in one
 * sequence. Tests queue Down, Move and Up in window coordinates; Heard runs the frame that
 * delivers them, then returns and empties the list.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Which element hears mouse and fingers, and when.</summary>
public sealed class PointerTests : CanvasScene
{
    readonly List<string> _heard = [];

    sealed class Listener : Component, IPointer
    {
        public List<string> Heard = [];
        public Action? OnUp;
        void IPointer.PointerDown(int id) => Heard.Add($"{Entity.Name} down {id}");
        /// <summary>
        /// Noted before OnUp runs, so the call is on record even if OnUp throws.
        /// </summary>
        void IPointer.PointerUp(int id) { Heard.Add($"{Entity.Name} up {id}"); OnUp?.Invoke(); }
        /// <summary>
        /// The first enter comes before the down and has no suffix; "sliding" marks a pointer whose
        /// press began on a listener elsewhere.
        /// </summary>
        void IPointer.PointerEnter(int id) => Heard.Add($"{Entity.Name} enter {id}{(Pointer.BeganOnListener(id) ? " sliding" : "")}");
        void IPointer.PointerExit(int id) => Heard.Add($"{Entity.Name} exit {id}");
        void IPointer.PointerClick(int id) => Heard.Add($"{Entity.Name} click {id}");
    }

    Entity Key(string name, float x, bool catches = true)
    {
        var key = Box(Root, name, x, 0, 100, 100);
        Plate(key, catches: catches);
        key.Add<Listener>().Heard = _heard;
        return key;
    }

    Vector2 At(float x, float y = 0) => Canvas.ToWindow(new(x, y));

    string Heard()
    {
        Host.Step();
        string heard = string.Join(", ", _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void A_tap_presses_lifts_and_clicks()
    {
        Key("A", 0);
        Pointer.Down(0, At(0));
        Assert.Equal("A enter 0, A down 0", Heard());
        Assert.True(Pointer.IsDown(0));
        Pointer.Up(0, At(10));
        // 10 is still within the key, which reaches from -50 to 50, so the release counts as a
        // click.
        Assert.Equal("A up 0, A click 0, A exit 0", Heard());
        Assert.False(Pointer.IsDown(0));
        Pointer.Down(0, At(0));
        Pointer.Up(0, At(0));   // within one frame
        Assert.Equal("A enter 0, A down 0, A up 0, A click 0, A exit 0", Heard());
    }

    [Fact]
    public void A_finger_slides_on_and_up_goes_to_where_it_began()
    {
        Key("Left", 0);
        Key("Up", 200);
        Pointer.Down(3, At(0));
        Pointer.Move(3, At(200));
        Pointer.Up(3, At(200));
        // The release goes to Left, where the press began, although the finger is over Up. Neither
        // gets a click.
        Assert.Equal("Left enter 3, Left down 3, Left exit 3, Up enter 3 sliding, Left up 3, Up exit 3", Heard());
        // 100 lies in the gap between the keys, so this press belongs to nobody, and moving onto
        // Left gives a plain enter without a down.
        Pointer.Down(Pointer.Mouse, At(100));
        Pointer.Move(Pointer.Mouse, At(0));
        Assert.Equal("Left enter -1", Heard());
    }

    [Fact]
    public void The_topmost_element_that_catches_decides()
    {
        var below = Key("below", 0);
        Key("glass", 0, catches: false);
        void Press() { Pointer.Down(0, At(0)); Pointer.Up(0, At(0)); }
        Press();
        Assert.Contains("below click", Heard());
        // The label sticks out of its parent: 140 is outside "below" but inside the label. The
        // label has no listener, so the press goes up to its parent.
        var label = Box(below, "label", 0, 0, 300, 20);
        Plate(label, catches: true);
        Pointer.Down(0, At(140));
        Assert.Contains("below down", Heard());
        Pointer.Up(0, At(140));
        Heard();

        var cover = new Entity("cover");
        // The higher order puts this canvas on top. Its shade catches the press and has no
        // listener, so the press ends there unheard.
        cover.Add<Canvas>().Order = 20;
        var shade = Box(cover, "shade", 0, 0, 500, 500);
        Plate(shade, catches: true);
        Scenes.Enter(cover);
        Press();
        Assert.Equal("", Heard());
        shade.Add<Clipper>();
        // A hidden element catches nothing, even with a Clipper on it, so the key below is reached
        // again.
        shade.Hide();
        Press();
        Assert.Contains("below click", Heard());
    }

    [Fact]
    public void What_was_hidden_or_lost_the_focus_is_not_clicked()
    {
        var key = Key("A", 0);
        Pointer.Down(0, At(0));
        Heard();
        key.Hide();
        Pointer.Up(0, At(0));
        Assert.Equal("", Heard());

        key.Show();
        Pointer.Down(0, At(0));
        Assert.Contains("A down", Heard());
        Host.SetFocus(false);
        // Losing the focus ends the press with an exit only; the late Up below finds no press to
        // finish.
        Assert.Equal("A exit 0", Heard());
        Assert.False(Pointer.IsDown(0));
        Host.SetFocus(true);
        Pointer.Up(0, At(0));
        Assert.DoesNotContain("A up", Heard());
    }

    [Fact]
    public void A_touch_area_replaces_the_rectangle_and_is_no_part_of_the_world()
    {
        var key = Key("A", 300);
        var area = key.Add<CircleShape>();
        // 375 is 75 from the centre: outside the square, which ends at 50, but inside the circle.
        // At 45 higher the distance is about 87, more than 80, so it misses.
        area.Radius = 80;
        Pointer.Down(0, At(375));
        Assert.Contains("A down", Heard());
        Pointer.Up(0, At(375));
        Heard();
        Pointer.Down(0, At(375, 45));
        Assert.Equal("", Heard());
        Assert.Equal(0, Space.At(new Vector2(300, 0)).Count);
    }

    /// <summary>Reads the click as buttons do, and takes it back at the end of the frame.</summary>
    sealed class Reader : Component
    {
        public static bool Click;
        public int Seen;
        protected internal override void FrameTick() { if (Click) Seen++; }
        /// <summary>
        /// Runs after the FrameTicks of the frame, so one Reader cannot take the click from
        /// another.
        /// </summary>
        protected internal override void LateTick() => Click = false;
    }

    [Fact]
    public void Every_tick_of_the_frame_sees_the_click()
    {
        var before = Scenes.Enter(new Entity("before")).Add<Reader>();
        Key("A", 0).Need<Listener>().OnUp = () => Reader.Click = true;
        var after = Scenes.Enter(new Entity("after")).Add<Reader>();
        Host.Step();
        Pointer.Down(0, At(0));
        Host.Frames(2);
        Pointer.Up(0, At(0));
        Host.Frames(3);
        // Both saw it exactly once: the pointer calls come before the first FrameTick. If they
        // came between the ticks, an earlier Reader would miss the click, since LateTick clears it
        // in the same frame.
        Assert.Equal((1, 1), (before.Seen, after.Seen));
    }

    [Fact]
    public void An_error_in_one_listener_keeps_nothing_from_the_others()
    {
        Log.Clear();
        var key = Key("A", 0);
        key.Need<Listener>().OnUp = () => throw new InvalidOperationException("broken");
        var second = key.Add<Listener>();
        second.Heard = _heard;
        Pointer.Down(0, At(0));
        Pointer.Up(0, At(0));
        // Splitting gives one piece more than there are clicks, so both listeners on the key were
        // clicked, the throwing one included.
        Assert.Equal(2, Heard().Split("A click 0").Length - 1);
        Assert.Contains("broken", Assert.Single(Log.Lines).Text);
        Log.Clear();
    }
}

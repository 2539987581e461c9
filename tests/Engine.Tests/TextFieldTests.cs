/*
 * Drives a text field with simulated clicks, typed text and editing keys, and compares what it
 * holds with what its text shows. The constructor builds a field 200 wide around x = 0, so it
 * reaches from -100 to 100, and logs its changes. Click and Type feed the input and then run one
 * frame with Host.Step, after which the tests read the field, the caret and the shared input
 * state.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Typing into a field, with and without an input method.</summary>
public sealed class TextFieldTests : CanvasScene
{
    readonly TextField _field;
    readonly Text _text;
    readonly List<string> _changes = [];

    public TextFieldTests()
    {
        var element = Box(Root, "field", 0, 0, 200, 60);
        Plate(element, catches: true);
        _text = Write(element, "");
        _text.Align = Align.Left;
        _field = element.Add<TextField>();
        _field.Changed += _changes.Add;
    }

    void Click(float x)
    {
        Pointer.Down(Pointer.Mouse, Canvas.ToWindow(new(x, 0)));
        Pointer.Up(Pointer.Mouse, Canvas.ToWindow(new(x, 0)));
        Host.Step();
    }

    /// <summary>
    /// Strings count as typed text and TextEdit values as editing keys, in the order given;
    /// anything else fails the cast. One frame runs after the whole list, not one for each key.
    /// </summary>
    void Type(params object[] keys)
    {
        foreach (object key in keys) if (key is TextEdit edit) TextInput.Edit(edit); else TextInput.Type((string)key);
        Host.Step();
    }

    [Fact]
    public void Typed_text_reaches_only_a_field_with_the_focus()
    {
        Type("A");
        Assert.Equal("", _field.Content);
        Click(0);
        Assert.True(_field.HasFocus);
        Type("A");
        // The line break is dropped: the field ends up with "AB", and Changed is raised once for
        // the two signs.
        Type("B\n");
        Assert.Equal(("AB", "AB"), (_field.Content, _text.Content));
        Assert.Equal(["A", "AB"], _changes);
        // x = 500 lies beyond the field's edge at 100, so the click takes the focus away and the
        // "C" is lost.
        Click(500);
        Type("C");
        Assert.Equal(("AB", false, false), (_field.Content, _field.HasFocus, TextInput.On));
        _field.Focus();
        _field.Entity.Hide();
        Assert.False(TextInput.On);
    }

    [Fact]
    public void Composed_text_is_shown_but_not_typed()
    {
        _field.Content = "猎人";
        _field.Focus();
        Type(TextEdit.Left);
        float before = TextInput.Caret.At.X;
        TextInput.Compose("ni", 2);
        Host.Step();
        Assert.Equal(("猎人", "猎ni人"), (_field.Content, _text.Content));
        // Neither the Content set by code nor the unfinished "ni" raises Changed.
        Assert.Empty(_changes);
        // The list of candidates follows the caret.
        float width = Text.WidthOf("ni", 40) * Canvas.PixelsPerUnit;
        Assert.Equal(before + width, TextInput.Caret.At.X, 0.1f);
        Assert.InRange(TextInput.Caret.At.Y, 340, 350);
        Type("你");
        Assert.Equal(("猎你人", "猎你人"), (_field.Content, _text.Content));
    }

    [Fact]
    public void Editing_moves_over_whole_signs()
    {
        _field.Limit = 4;
        _field.Focus();
        // The limit counts signs, not UTF-16 units: "a𠀀bc" is four signs in five units, so only
        // the "c" of "cde" still fits.
        Type("a𠀀b", "cde");
        Assert.Equal("a𠀀bc", _field.Content);
        Type(TextEdit.Left, TextEdit.Left, TextEdit.Backspace);
        Assert.Equal("abc", _field.Content);
        // The third Delete and the Backspace meet an empty field and must do nothing.
        Type(TextEdit.Delete, TextEdit.Home, TextEdit.Delete, TextEdit.Delete, TextEdit.Delete, TextEdit.Backspace);
        Assert.Equal("", _field.Content);
        Type("<b>x");
        // Measured in two halves, because "<b>" in one piece could be taken for a tag; the field
        // has to show it as plain signs.
        Assert.Equal(Text.WidthOf("<", 40) + Text.WidthOf("b>x", 40), _text.PreferredWidth, 0.1f);
    }

    [Fact]
    public void A_click_puts_the_caret_between_the_nearest_signs()
    {
        _field.Content = "一二三四";
        // 75 units from the left edge, between signs 40 wide, is nearest to the border at 80, so
        // the caret goes behind the second sign.
        Click(-100 + 75);
        Type("x");
        Assert.Equal("一二x三四", _field.Content);
    }

    [Fact]
    public void Keys_of_a_field_are_no_buttons_not_even_the_one_that_leaves_it()
    {
        string? finished = null;
        _field.Finished += content => finished = content;
        _field.Focus();
        Type("z");
        // The window reports a key as an editing key first, and then as a key.
        TextInput.Edit(TextEdit.Enter);
        Input.Press(Keys.Enter);
        Input.Press('z');
        Host.Step();
        Assert.Equal(("z", false), (finished, _field.HasFocus));
        // Enter has already ended the focus, but keys pressed in that same frame still must not
        // count as game input.
        Assert.False(Input.WentDown(Keys.Enter) || Input.WentDown('z') || Input.AnyWentDown);
        TestGame.Tap('z', 0);
        Assert.True(Input.WentDown('z'));
    }

    [Fact]
    public void Secrets_show_dots_and_long_texts_keep_their_caret_in_sight()
    {
        _field.Secret = true;
        var hint = Write(Box(_field.Entity, "hint", 0, 0, 200, 60), "密码");
        _field.Placeholder = hint;
        _field.Focus();
        Host.Step();
        Assert.True(hint.On);
        Type("一二三四五六七八九十");
        Assert.Equal(("●●●●●●●●●●", false), (_text.Content, hint.On));
        // Ten dots are wider than the field, so the text has to slide until the caret stands at
        // the right edge; Home slides it back to the left one.
        float right = Canvas.ToWindow(new(100, 0)).X;
        Assert.InRange(TextInput.Caret.At.X, right - 1, right + 1);
        Assert.All(Window().Calls.Where(call => call.Picture != null), call => Assert.NotNull(call.Clip));
        Type(TextEdit.Home);
        Assert.Equal(Canvas.ToWindow(new(-100, 0)).X, TextInput.Caret.At.X, 0.1f);
    }
}

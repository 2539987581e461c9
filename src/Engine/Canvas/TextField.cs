using System.Numerics;
using System.Text;

namespace Vantor.Engine;

/// <summary>One line to type in. Text still being composed by an input method is shown, but not yet part of <see cref="Content"/>.</summary>
public sealed class TextField : Component, IPointer
{
    const string Dot = "●";
    const double BlinkSeconds = 0.5;

    static TextField? _focused;

    /// <summary>None: the text on the same object.</summary>
    public Text? Shows;
    /// <summary>Seen while the field is empty.</summary>
    public Text? Placeholder;
    /// <summary>Most signs it takes; 0 for no limit.</summary>
    public int Limit;
    /// <summary>Shows dots.</summary>
    public bool Secret;

    readonly TextCaret _caret = new();
    /// <summary>What was typed since the last frame, in order.</summary>
    readonly List<(string? Text, TextEdit Edit)> _typed = [];
    int _at;
    double _lastTyped;

    [Authored]
    public string Content
    {
        get;
        set
        {
            field = value ?? "";
            _at = field.Length;
            Refresh();
        }
    } = "";

    /// <summary>The player changed the content; what the game itself sets is not reported.</summary>
    public event Action<string>? Changed;
    /// <summary>The player pressed Enter.</summary>
    public event Action<string>? Finished;
    /// <summary>The player wants to go on to what follows (1) or precedes (-1). Where nobody listens he stays.</summary>
    public event Action<int>? Passed;

    public bool HasFocus => _focused == this;

    /// <summary>From now on typed text goes here, and keys are no buttons. One field at most has the focus.</summary>
    public void Focus()
    {
        if (HasFocus || !Entity.Shown) return;
        _focused?.Leave();
        _focused = this;
        TextInput.Typed += TakeText;
        TextInput.Edited += TakeEdit;
        _lastTyped = GameTime.Unscaled;
        Refresh();
        TellPlace();
    }

    public void Leave()
    {
        if (!HasFocus) return;
        _focused = null;
        _typed.Clear();
        TextInput.Typed -= TakeText;
        TextInput.Edited -= TakeEdit;
        TextInput.Stop();
        Refresh();
    }

    /// <summary>A press elsewhere takes the focus from the field.</summary>
    internal static void PressedOn(Entity? listener)
    {
        if (_focused != null && _focused.Entity != listener) _focused.Leave();
    }

    internal static void Reset() => _focused = null;

    protected internal override void Created()
    {
        Shows ??= Get<Text>();
        // The player may type what looks like a tag.
        if (Shows != null) (Shows.Tags, Shows.Wrap) = (false, false);
        Refresh();
    }

    protected internal override void SwitchedOff() => Leave();

    void IPointer.PointerDown(int id)
    {
        Focus();
        if (Shows == null || Secret || TextInput.Composition != "") return;
        _at = Shows.PlaceUnder(Pointer.Place(id));
        Refresh();
    }

    void TakeText(string text) => _typed.Add((text, default));
    void TakeEdit(TextEdit edit) => _typed.Add((null, edit));

    /// <summary>Typing counts in the frame, like every other key: the press that ends it was kept from the buttons already.</summary>
    protected internal override void FrameTick()
    {
        if (!HasFocus) return;
        while (_typed.Count > 0)
        {
            var (text, edit) = _typed[0];
            _typed.RemoveAt(0);
            _lastTyped = GameTime.Unscaled;
            if (text != null) Insert(text); else Edit(edit);
        }
        Refresh();
    }

    protected internal override void LateTick()
    {
        if (HasFocus) TellPlace();
    }

    void TellPlace()
    {
        var (at, size) = Shows?.CaretInWindow(_caret) ?? default;
        TextInput.Start(at, size);
    }

    void Insert(string text)
    {
        var taken = new StringBuilder();
        int room = Limit > 0 ? Limit - Content.EnumerateRunes().Count() : int.MaxValue;
        foreach (var rune in text.EnumerateRunes())
            if (!Rune.IsControl(rune) && room-- > 0) taken.Append(rune);
        if (taken.Length > 0) Change(Content.Insert(_at, taken.ToString()), _at + taken.Length);
    }

    void Edit(TextEdit edit)
    {
        switch (edit)
        {
            case TextEdit.Left: _at = Before(_at); break;
            case TextEdit.Right: _at = After(_at); break;
            case TextEdit.Home: _at = 0; break;
            case TextEdit.End: _at = Content.Length; break;
            case TextEdit.Backspace when _at > 0: Change(Content.Remove(Before(_at), _at - Before(_at)), Before(_at)); break;
            case TextEdit.Delete when _at < Content.Length: Change(Content.Remove(_at, After(_at) - _at), _at); break;
            case TextEdit.Enter:
                Leave();
                Finished?.Invoke(Content);
                break;
            case TextEdit.Escape: Leave(); break;
            case TextEdit.Next or TextEdit.Previous when Passed != null:
                Leave();
                Passed(edit == TextEdit.Next ? 1 : -1);
                break;
        }
    }

    void Change(string content, int caret)
    {
        Content = content;
        _at = caret;
        Changed?.Invoke(content);
    }

    /// <summary>Rare signs take two places, and nobody stands between them.</summary>
    int Before(int at) => at > 1 && char.IsSurrogatePair(Content, at - 2) ? at - 2 : Math.Max(0, at - 1);
    int After(int at) => at + 1 < Content.Length && char.IsSurrogatePair(Content, at) ? at + 2 : Math.Min(Content.Length, at + 1);

    void Refresh()
    {
        if (Shows == null) return;
        string before = Hidden(Content[.._at]), composed = HasFocus ? TextInput.Composition : "";
        Shows.Content = composed == "" && !Secret ? Content : before + composed + Hidden(Content[_at..]);
        if (Placeholder != null) Placeholder.On = Shows.Content == "";
        Shows.Caret = HasFocus ? _caret : null;
        if (!HasFocus) return;
        (_caret.MarkFrom, _caret.MarkTo) = (before.Length, before.Length + composed.Length);
        _caret.At = before.Length + (composed == "" ? 0 : TextInput.CompositionCaret);
        _caret.Seen = (GameTime.Unscaled - _lastTyped) % (2 * BlinkSeconds) < BlinkSeconds;
        Shows.ScrollToCaret(_caret);
    }

    string Hidden(string text) => Secret ? string.Concat(Enumerable.Repeat(Dot, text.EnumerateRunes().Count())) : text;
}

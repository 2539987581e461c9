using System.Runtime.InteropServices;
using System.Text;

namespace Vantor.Engine;

/// <summary>Everything that decides where the signs of a text stand.</summary>
readonly record struct TextSettings(string Content, float Size)
{
    public float LineSpacing { get; init; } = 1;
    public float LetterSpacing { get; init; }
    public bool Tags { get; init; } = true;
    /// <summary>The keys that the text names, as they are called now.</summary>
    public string Keys { get; init; } = "";
    /// <summary>Lines end here; infinite for a text that runs on.</summary>
    public float WrapWidth { get; init; } = float.PositiveInfinity;
    /// <summary>Smallest share of the size to which the text shrinks to stay inside the next two.</summary>
    public float ShrinkTo { get; init; } = 1;
    public float FitWidth { get; init; }
    public float FitHeight { get; init; }
}

/// <summary>A text cut into lines, in units, from its upper left corner. It is the same with and without a window.</summary>
sealed class TextLayout
{
    public struct Sign
    {
        /// <summary>None for the end of a line.</summary>
        public Glyph? Glyph;
        public int Character;
        /// <summary>Its place in the text as it was given.</summary>
        public int At;
        public int Style;
        public float X, Size;
        public readonly float Advance => Glyph == null ? 0 : Glyph.Advance * Size;
        public readonly bool IsSpace => Character == ' ';
    }

    /// <param name="Foot">From the top of the text down to where the signs stand.</param>
    public readonly record struct Line(int First, int End, float Width, float Foot, float Bottom);

    /// <summary>Signs that do not begin a line, and signs that do not end one.</summary>
    const string Closing = "，。、；：？！）】》」』〉〕｝”’…—～·,.;:?!)]}%", Opening = "（【《「『〈〔｛“‘([{";

    readonly TextTags _tags = new();
    readonly List<Sign> _signs = [];
    readonly List<Line> _lines = [];
    readonly List<TextStyle> _styles = [];
    TextSettings _settings = new("", 0);

    /// <summary>Grows whenever the signs are placed anew.</summary>
    public int Version { get; private set; }
    public ReadOnlySpan<Sign> Signs => CollectionsMarshal.AsSpan(_signs);
    public ReadOnlySpan<Line> Lines => CollectionsMarshal.AsSpan(_lines);
    public bool NamesKeys => _settings.Keys != "";
    public TextStyle StyleOf(in Sign sign) => _styles[sign.Style];
    public float Width { get; private set; }
    public float Height => _lines.Count == 0 ? 0 : _lines[^1].Bottom;

    /// <summary>Costs nothing when nothing changed.</summary>
    public TextLayout With(in TextSettings settings)
    {
        if (Version > 0 && _settings == settings) return this;
        _settings = settings;
        Version++;
        Read();
        Break(settings.WrapWidth);
        if (settings.ShrinkTo < 1) Fit();
        return this;
    }

    /// <summary>Where a caret in front of this place of the text stands.</summary>
    public float PlaceOf(int at)
    {
        foreach (ref readonly var sign in Signs) if (sign.At >= at) return sign.X;
        return _signs.Count == 0 ? 0 : _signs[^1].X + _signs[^1].Advance;
    }

    // ---- signs ----

    void Read()
    {
        _signs.Clear();
        _styles.Clear();
        _styles.Add(default);
        _tags.Begin();
        string text = _settings.Content;
        for (int at = 0; at < text.Length;)
        {
            if (_settings.Tags && text[at] == '<' && TextKeys.Read(text, at, out int behind) is { } key)
            {
                AddKey(key, at);
                at = behind;
                continue;
            }
            if (_settings.Tags && text[at] == '<' && _tags.TryRead(text, at, out int end))
            {
                if (_styles[^1] != _tags.Style) _styles.Add(_tags.Style);
                at = end;
                continue;
            }
            // Half of a pair is not seen: its other half is still to be typed.
            if (Rune.DecodeFromUtf16(text.AsSpan(at), out var rune, out int length) == System.Buffers.OperationStatus.Done) Add(rune.Value, at);
            at += length;
        }
    }

    /// <summary>Between two blanks that never part from it, which the cap covers.</summary>
    void AddKey(string name, int at)
    {
        const char hardBlank = '\u00a0';
        var style = _styles[^1];
        _styles.Add(style with { IsKey = true });
        foreach (var rune in $"{hardBlank}{name}{hardBlank}".EnumerateRunes()) Add(rune.Value, at);
        _styles.Add(style);
    }

    void Add(int character, int at)
    {
        if (character == '\t') character = ' ';
        if (character < ' ' && character != '\n') return;
        float size = _styles[^1].Size > 0 ? _styles[^1].Size : _settings.Size;
        _signs.Add(new Sign { Character = character, Glyph = character == '\n' ? null : Font.Find(character), At = at, Style = _styles.Count - 1, Size = size });
    }

    // ---- lines ----

    void Break(float room)
    {
        _lines.Clear();
        Width = 0;
        if (_signs.Count == 0) return;
        var signs = CollectionsMarshal.AsSpan(_signs);
        int first = 0, mayBreak = 0;
        float x = 0;
        for (int i = 0; i < signs.Length; i++)
        {
            ref var sign = ref signs[i];
            if (sign.Glyph == null)
            {
                sign.X = x;
                EndLine(first, i);
                (first, mayBreak, x) = (i + 1, i + 1, 0);
                continue;
            }
            if (i > first && MayPart(signs[i - 1].Character, sign.Character)) mayBreak = i;
            // Blanks may stand beyond the edge. Widths that agree but for rounding fit.
            if (x + sign.Advance > room * 1.0001f && i > first && !sign.IsSpace)
            {
                if (mayBreak <= first) mayBreak = i;
                EndLine(first, mayBreak);
                (first, i, x) = (mayBreak, mayBreak - 1, 0);
                continue;
            }
            sign.X = x;
            x += sign.Advance + _settings.LetterSpacing;
        }
        EndLine(first, signs.Length);
    }

    static bool MayPart(int before, int after)
    {
        if (after == ' ') return false;
        if (before == ' ' || before == '-') return true;
        // Chinese may part anywhere, other words only between two of them.
        if (before < 0x2E80 && after < 0x2E80) return false;
        return !Opening.Contains((char)before) && !Closing.Contains((char)after);
    }

    void EndLine(int first, int end)
    {
        var signs = CollectionsMarshal.AsSpan(_signs)[first..end];
        float size = signs.IsEmpty ? _settings.Size : 0, width = 0;
        foreach (ref readonly var sign in signs)
        {
            size = MathF.Max(size, sign.Size);
            if (!sign.IsSpace) width = sign.X + sign.Advance;
        }
        // The first line needs its own height only; each other one keeps its distance from the line above.
        float foot = _lines.Count == 0 ? Font.Ascent * size : _lines[^1].Foot + Font.LineHeight * size * _settings.LineSpacing;
        _lines.Add(new Line(first, end, width, foot, foot + Font.Descent * size));
        Width = MathF.Max(Width, width);
    }

    // ---- fitting ----

    /// <summary>Shrinks the text as far as it may; what is still too much ends in "…".</summary>
    void Fit()
    {
        float scale = 1;
        if (float.IsInfinity(_settings.WrapWidth))
        {
            if (Width <= _settings.FitWidth) return;
            scale = MathF.Max(_settings.ShrinkTo, _settings.FitWidth / Width);
            for (int i = 0; i < _lines.Count; i++)
                if (_lines[i].Width * scale > _settings.FitWidth * 1.0001f) _lines[i] = Cut(_lines[i], _settings.FitWidth / scale);
        }
        else
        {
            while (Height * scale > _settings.FitHeight && scale > _settings.ShrinkTo)
            {
                scale = MathF.Max(_settings.ShrinkTo, scale - 0.05f);
                Break(_settings.WrapWidth / scale);
            }
            int fitting = _lines.Count;
            while (fitting > 1 && _lines[fitting - 1].Bottom * scale > _settings.FitHeight * 1.0001f) fitting--;
            if (fitting < _lines.Count)
            {
                _lines[fitting - 1] = Cut(_lines[fitting - 1], _settings.WrapWidth / scale);
                _lines.RemoveRange(fitting, _lines.Count - fitting);
            }
        }
        Scale(scale);
    }

    /// <summary>Ends the line in "…". There is always a sign behind the kept ones whose place it can take.</summary>
    Line Cut(Line line, float room)
    {
        var signs = CollectionsMarshal.AsSpan(_signs);
        var last = signs[Math.Max(line.First, line.End - 1)];
        var dots = last with { Character = '…', Glyph = Font.Find('…') };
        int end = line.End;
        float EndOf(Span<Sign> signs) => end == line.First ? 0 : signs[end - 1].X + signs[end - 1].Advance + _settings.LetterSpacing;
        while (end > line.First && EndOf(signs) + dots.Advance > room) end--;
        dots.X = EndOf(signs);
        signs[end] = dots;
        return line with { End = end + 1, Width = dots.X + dots.Advance };
    }

    void Scale(float scale)
    {
        foreach (ref var sign in CollectionsMarshal.AsSpan(_signs)) (sign.X, sign.Size) = (sign.X * scale, sign.Size * scale);
        Width = 0;
        foreach (ref var line in CollectionsMarshal.AsSpan(_lines))
        {
            line = line with { Width = line.Width * scale, Foot = line.Foot * scale, Bottom = line.Bottom * scale };
            Width = MathF.Max(Width, line.Width);
        }
    }
}

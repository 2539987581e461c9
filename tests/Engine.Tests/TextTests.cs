/*
 * Checks how texts are measured, broken into lines, styled, shrunk and drawn. Ten puts a text into
 * a box of 400 by 100 units, where ten Chinese signs of size 40 fill a line, and LinesOf turns the
 * finished layout back into strings that the tests can compare. Layout results are read right
 * after a property changes, without a frame in between. Tests of drawing use Window or Host.Step
 * first, and then look at the draw calls and their vertices.
 */
using System.Numerics;

namespace Vantor.Engine.Tests;

/// <summary>Measuring, lines, tags and fitting of texts. All sizes follow from Chinese signs being as wide as the text's size.</summary>
public sealed class TextTests : CanvasScene
{
    /// <summary>A text in an element that holds ten signs in a line, and two lines.</summary>
    Text Ten(string content) => Write(Box(Root, "text", 0, 0, 400, 100), content);

    /// <summary>
    /// Each line is a range from First up to, but not including, End in the layout's signs. Signs
    /// hold whole code points, so one may become two chars here. An empty line stays null, which
    /// string.Join and string.Concat treat as empty text.
    /// </summary>
    static string[] LinesOf(Text text)
    {
        var layout = text.Layout;
        var lines = new string[layout.Lines.Length];
        for (int i = 0; i < lines.Length; i++)
            foreach (ref readonly var sign in layout.Signs[layout.Lines[i].First..layout.Lines[i].End]) lines[i] += char.ConvertFromUtf32(sign.Character);
        return lines;
    }

    [Fact]
    public void Texts_measure_right_at_once()
    {
        // Twelve signs of 40 need 480 in one line. The preferred width is that unwrapped length,
        // although the box breaks the text into two lines.
        var text = Ten("一二三四五六七八九十一二");
        Assert.Equal((2, 480f), (text.LineCount, text.PreferredWidth));
        Assert.Equal(Text.HeightFor("中\n中", 40, 1, 1000), text.PreferredHeight);
        text.Content = "";
        Assert.Equal((0, 0f, 0f), (text.LineCount, text.PreferredWidth, text.PreferredHeight));
        text.Content = "一二三四五六七八九十";
        Assert.Equal(1, text.LineCount);
        // Ten signs need exactly 400, so one unit less pushes the last sign into a second line.
        text.Need<Rect>().Width = 399;
        Assert.Equal(2, text.LineCount);
        text.Wrap = false;
        Assert.Equal(1, text.LineCount);

        // Only the distance between lines follows the spacing.
        float one = Text.HeightFor("中", 40, 1, 1000);
        Assert.Equal(1.17f * 40, one, 0.1f);
        // The first line counts at its plain height and each further one at 1.5 times it: 46.8 + 2
        // * 70.2 = 187.2.
        Assert.Equal(one + 2 * 1.5f * one, Text.HeightFor("中\n中\n中", 40, 1.5f, 1000), 0.01f);
        Assert.Equal(60, Text.WidthOf("中中", 30));
    }

    /// <summary>
    /// A | in the expected text stands for the end of a line. In the first row the comma would be
    /// the eleventh sign and begin a line, so 十 moves down with it. In the last row two breaks in a
    /// row give an empty line, and the final break opens another empty one.
    /// </summary>
    [Theory]
    [InlineData("一二三四五六七八九十，一", "一二三四五六七八九|十，一")]                 // no line begins with a comma
    [InlineData("一二三四五六七八九（十一）", "一二三四五六七八九|（十一）")]               // or ends with an open bracket
    [InlineData("找到了 Hunters 的踪迹", "找到了 Hunters 的踪|迹")]
    [InlineData("一二三四五六七八 Hunters", "一二三四五六七八 |Hunters")]                 // words stay whole
    [InlineData("WWWWWWWWWWWWWWWWWWWWW", "WWWWWWWWWWW|WWWWWWWWWW")]                     // unless one is longer than a line
    [InlineData("一\n\n二\n", "一||二|")]
    public void Lines_end_where_a_reader_expects_it(string content, string expected) => Assert.Equal(expected, string.Join("|", LinesOf(Ten(content))));

    [Fact]
    public void Tags_colour_and_nest_and_what_is_no_tag_is_text()
    {
        var text = Ten("<color=red>红<b>粗</color>体</b><size=20>小</size>");
        var layout = text.Layout;
        TextStyle StyleOf(int sign) => layout.StyleOf(layout.Signs[sign]);
        var red = new Color(1, 0, 0);
        // The tags overlap instead of nesting: </color> comes while <b> is still open and ends
        // only the colour, so 体 is bold without a colour. A null colour means that no tag sets
        // one.
        Assert.Equal([(red, false), (red, true), (null, true), (null, false)], Enumerable.Range(0, 4).Select(i => (StyleOf(i).Color, StyleOf(i).Bold)));
        // Three signs of 40 and one of 20.
        Assert.Equal(140, text.PreferredWidth);

        text.Tags = false;
        Assert.Equal(text.Content, string.Concat(LinesOf(text)));
        text.Tags = true;
        // Unknown names, bad values and closing tags without an opening one are shown as they
        // stand. "a<b" differs, because its end could still grow into a tag: the unfinished part
        // is held back, while a lone "<" is shown.
        foreach (string plain in new[] { "a<b", "1<2>0", "<color=nothing>x", "</b>x", "<sizes>", "<" })
        {
            text.Content = plain;
            Assert.Equal(plain == "a<b" ? "a" : plain, string.Concat(LinesOf(text)));
        }
    }

    [Fact]
    public void A_text_typed_unit_by_unit_never_fails_and_shows_no_half_tag()
    {
        const string Whole = "去<color=#ff0000>𠀀丘</color>吧<b>！</b>";
        var text = Ten("");
        // The loop also cuts through the middle of 𠀀, which takes two chars. Such a half must give
        // no sign at all, since char.ConvertFromUtf32 throws on one. Only a bare "<" may show for
        // a moment, before the next char marks it as the start of a tag.
        for (int i = 0; i <= Whole.Length; i++)
        {
            text.Content = Whole[..i];
            Window();
            string shown = string.Concat(LinesOf(text));
            Assert.True("去𠀀丘吧！".StartsWith(shown, StringComparison.Ordinal) || shown.EndsWith('<'), shown);
        }
    }

    [Fact]
    public void Long_texts_shrink_and_then_end_in_dots()
    {
        var text = Ten("一二三四五六七八九十一二");
        (text.Wrap, text.ShrinkTo) = (false, 0.75f);
        // 480 fits into 400 at a scale of 0.83, which is above the limit of 0.75, so nothing is
        // cut.
        Assert.Equal("一二三四五六七八九十一二", LinesOf(text)[0]);
        Assert.Equal(400, text.Layout.Width, 0.1f);
        text.Content += "三四五六";
        // At the limit a sign is 30 wide and sixteen need 480. Twelve signs and the dots take 390;
        // a thirteenth would make it 420. The preferred width still tells the full size, 16 * 40 =
        // 640.
        Assert.Equal("一二三四五六七八九十一二…", LinesOf(text)[0]);
        Assert.Equal(390, text.Layout.Width, 0.1f);
        Assert.Equal(640, text.PreferredWidth);

        text.Wrap = true;   // two lines of ten signs at full size, of thirteen at three quarters
        text.Content = new string('中', 26);
        Assert.Equal(text.Content, string.Concat(LinesOf(text)));
        // The 27th sign would need a third line, and three lines of 35.1 are higher than the box
        // of 100.
        text.Content += "中";
        Assert.EndsWith("…", LinesOf(text)[^1]);
        Assert.True(text.Layout.Height <= 100.1f);
    }

    /// <summary>Types a sign a step; the box is as high as the lines typed.</summary>
    sealed class TypingBox : Component
    {
        /// <summary>
        /// Has to be set before Open, because the routine writes into it and the end of the routine
        /// reads its line count.
        /// </summary>
        public Text Text = null!;
        public float Height;

        /// <summary>
        /// The final height is set by onEnd, so it replaces the 370 that Type sets at its start,
        /// even when the routine ends within StartRoutine.
        /// </summary>
        public void Open(string content) => StartRoutine(Type(content), onEnd: () => Height = 70 * Text.LineCount);

        IEnumerable<Wait> Type(string content)
        {
            Height = 370;
            for (int i = 1; i <= content.Length; i++)
            {
                Text.Content = content[..i];
                yield return Wait.PhysicsStep;
            }
        }
    }

    [Fact]
    public void A_typed_box_knows_its_lines_when_typing_ends_also_inside_the_call_that_began_it()
    {
        var text = Ten("");
        var box = text.Entity.Add<TypingBox>();
        box.Text = text;
        // Empty content never reaches a yield, so the routine starts and ends inside this call,
        // and the height is 70 * 0 lines.
        box.Open("");
        Assert.Equal(0, box.Height);
        box.Open("一二三四五六七八九十一");
        // The routine has run up to its first wait, with one sign typed. Ten more physics steps
        // type the rest and the eleventh ends it, with two lines: 2 * 70 = 140.
        Assert.Equal(370, box.Height);
        Host.Frames(11);
        Assert.Equal(140, box.Height);
    }

    [Fact]
    public void Letters_keep_their_distance()
    {
        var text = Ten("一二三\n四五六");
        text.LetterSpacing = 4;
        var signs = text.Layout.Signs;
        // Spacing lies between signs only: the third begins at 2 * 44 = 88, and the line is 3 * 40
        // + 2 * 4 = 128 wide. The line break takes index 3, so index 6 is the third sign of the
        // second line.
        Assert.Equal((88, 88, 128f), (signs[2].X, signs[6].X, text.PreferredWidth));
    }

    [Fact]
    public void The_font_has_every_sign_that_the_game_writes()
    {
        // U+FFFE is no character, so the glyph found for it is the one that stands for missing
        // signs; the signs below must not share its file and index.
        var box = Font.Find(0xFFFE);
        foreach (char sign in "锈原猎人★∞×①※→▶✓｜—·「」…●⁰¹²³⁴⁵⁶⁷⁸⁹ÀЖ")
            Assert.True(Font.Find(sign) is { IsBlank: false } glyph && (glyph.File, glyph.Index) != (box.File, box.Index), $"no '{sign}'");
        Assert.True(Font.Find('　') is { IsBlank: true, Advance: 1 });
        Glyph raised = Font.Find('⁵'), plain = Font.Find('5');
        Assert.Equal(plain.Top, raised.Top);
        Assert.True(raised.Advance < plain.Advance && raised.Bottom > 0.2f);
    }

    [Fact]
    public void Signs_of_all_sizes_share_pages_without_touching_and_old_pages_go()
    {
        int generation = GlyphAtlas.Generation;
        var drawn = new List<DrawnGlyph>();
        // The sizes run from 12 to 161 in mixed order, since 37 and 150 have no common factor. The
        // loop ends once the atlas starts a new generation, and the sign that caused it is still
        // added to the list.
        for (int i = 0; GlyphAtlas.Generation == generation; i++) drawn.Add(GlyphAtlas.Find(Font.Find('一' + i), 12 + i * 37 % 150, i % 3));
        Assert.InRange(drawn.Select(sign => sign.Page).Distinct().Count(), 8, 9);
        foreach (var page in drawn.GroupBy(sign => sign.Page))
        {
            // One flag for each pixel of a page, row by row: x = 3, y = 2 is 2 * 1024 + 3 = 2051.
            // A pixel claimed twice means that two signs overlap; signs whose borders merely meet
            // pass.
            var taken = new bool[1024 * 1024];
            foreach (var sign in page)
                for (int y = sign.Y; y < sign.Y + sign.Height; y++)
                    for (int x = sign.X; x < sign.X + sign.Width; x++)
                    {
                        if (taken[y * 1024 + x]) Assert.Fail($"{sign} lies over another one");
                        taken[y * 1024 + x] = true;
                    }
        }
    }

    [Fact]
    public void Signs_lie_on_whole_pixels_where_the_alignment_says()
    {
        var text = Ten("中中");
        (float Left, float Top, float Right, float Bottom) Drawn(Align align)
        {
            text.Align = align;
            var whole = Whole(Assert.Single(Window().Calls));
            Assert.Equal(MathF.Floor(whole.Item1), whole.Item1);
            return whole;
        }
        // The element covers 511 to 769 and 328 to 392.
        Assert.InRange(Drawn(Align.UpperLeft).Left, 511, 515);
        Assert.InRange(Drawn(Align.UpperLeft).Top, 328, 333);
        Assert.InRange(Drawn(Align.LowerRight).Right, 765, 769);
        Assert.InRange(Drawn(Align.LowerRight).Bottom, 384, 392);
        var middle = Drawn(Align.Center);
        // The element is centred in the window, so its middle is 640, 360. The tolerance is wider
        // upwards and downwards, where letters do not fill their line evenly.
        Assert.Equal((640, 360), ((middle.Left + middle.Right) / 2, (middle.Top + middle.Bottom) / 2), (one, other) => MathF.Abs(one.Item1 - other.Item1) < 1.5f && MathF.Abs(one.Item2 - other.Item2) < 2.5f);
    }

    [Fact]
    public void Shadow_and_outline_lie_below_all_letters_and_hidden_lines_stay_away()
    {
        var text = Ten("中中\n中中\n中中");
        (text.Outline, text.Shadow, text.Tint) = (Color.Black, new Color(1, 0, 0), Color.White.With(0.5f));
        text.CutBelow = true;
        var call = Assert.Single(Window().Calls);
        // Each letter, shadow and outline is four vertices, so the first vertex of every four
        // gives its colour. The mask drops the alpha, and red sits in the lowest byte. Only two
        // lines of 46.8 fit into 100, which leaves four letters: four shadows, four outlines, then
        // the four letters.
        var colors = Enumerable.Range(0, call.VertexCount / 4).Select(i => DrawList.Vertices[call.FirstVertex + i * 4].Color & 0xFFFFFF);
        Assert.Equal([0xFFu, 0xFFu, 0xFFu, 0xFFu, 0, 0, 0, 0, 0xFFFFFFu, 0xFFFFFFu, 0xFFFFFFu, 0xFFFFFFu], colors);
        // The tint's alpha of 0.5 becomes 128 of 255 and fades shadow and outline as well as the
        // letters.
        Assert.All(Enumerable.Range(call.FirstVertex, call.VertexCount), i => Assert.Equal(128u, DrawList.Vertices[i].Color >> 24));
    }

    [Fact]
    public void A_text_in_the_world_stands_among_the_sprites()
    {
        var camera = new Entity("camera");
        camera.Add<WorldCamera>();
        Scenes.Enter(camera);
        Entity Sprite(string name, int order)
        {
            var entity = new Entity(name);
            var renderer = entity.Add<SpriteRenderer>();
            (renderer.Sprite, renderer.Order) = (new(name, Blank(name), (0, 0, 16, 16), new(0.5f)), order);
            return Scenes.Enter(entity);
        }
        // The front sprite enters first, so only Order can explain the sequence that is drawn: 24,
        // 210, 215.
        Sprite("front", 215);
        Sprite("back", 24);
        var label = new Entity("label") { Scale = new(0.045f) };
        var text = label.Add<Text>();
        (text.Content, text.FontSize, text.Align, text.Order) = ("会心", 10, Align.Center, 210);
        Scenes.Enter(label);

        Host.Step();
        Assert.Equal(["back", "letters", "front"], DrawList.Passes[0].Calls.Select(call => call.Picture!.Name));
        // Size 10 at a scale of 0.045 makes a sign 0.45 wide in the world, and there are two of
        // them.
        Assert.Equal(0.45f * 2, (text.Drawn.Max - text.Drawn.Min).X * 0.045f, 0.05f);
        // The height is weighted by a tenth, because letters need not sit exactly in the middle of
        // their line.
        Near(Vector2.Zero, (text.Drawn.Max + text.Drawn.Min) / 2 * 0.045f * new Vector2(1, 0.1f));

        // Put on a canvas later, it is drawn there, and only there.
        label.SetParent(Root);
        Host.Step();
        Assert.Equal(["back", "front"], DrawList.Passes[0].Calls.Select(call => call.Picture!.Name));
        Assert.Contains(DrawList.Passes[^1].Calls, call => call.Picture?.Name == "letters");
    }

    [Fact]
    public void The_link_under_the_pointer()
    {
        var text = Ten("看<link=\"item=42\">激光<color=red>炮</color></link>吧");
        (text.Align, text.Wrap) = (Align.Left, false);
        (string, string)? At(float sign) => text.LinkAt(Canvas.ToWindow(new(-200 + 40 * sign, 0)));
        // Distances count in signs from the left edge. The link covers 1 to 4, and the colour tag
        // inside it neither splits it nor shows up in the returned text. 4.5 hits the sign behind
        // the link, and 8 hits empty space.
        Assert.Equal([null, ("item=42", "激光炮"), ("item=42", "激光炮"), null, null], new[] { At(0.5f), At(1.5f), At(3.5f), At(4.5f), At(8) });
    }
}

using System.Numerics;

namespace Vantor.Engine;

public enum Align { UpperLeft, Upper, UpperRight, Left, Center, Right, LowerLeft, Lower, LowerRight }

/// <summary>
/// Text in a rectangle of a canvas, or in the world, where sizes are world units and <see cref="Order"/> places it among the sprites.
/// Tags: color by number or name, b, size; an incomplete one is plain text.
/// </summary>
public sealed class Text : Widget
{
    public string Content { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float FontSize { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>In lines of the font: 1.17 sizes each.</summary>
    public float LineSpacing { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Extra units between signs.</summary>
    public float LetterSpacing { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Align Align;
    public bool Wrap { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public bool Tags { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Smallest share of the size to which a text that is too wide shrinks; what still does not fit ends in "…". 1 leaves it as it is.</summary>
    public float ShrinkTo { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Lines below the rectangle are not drawn.</summary>
    public bool CutBelow;
    public Color? Outline;
    public float OutlineWidth = 2;
    public Color? Shadow;
    /// <summary>Place among the sprites, for a text in the world.</summary>
    public int Order;

    /// <summary>Width without a limit.</summary>
    public float PreferredWidth => throw new NotImplementedException();
    /// <summary>Height that the text needs in its present width.</summary>
    public float PreferredHeight => throw new NotImplementedException();
    public int LineCount => throw new NotImplementedException();
    /// <summary>Box of the drawn signs, in units of the element.</summary>
    public (Vector2 Min, Vector2 Max) Drawn => throw new NotImplementedException();
    public static float HeightFor(string text, float size, float lineSpacing, float width) => throw new NotImplementedException();
    public static float WidthOf(string text, float size) => throw new NotImplementedException();
}

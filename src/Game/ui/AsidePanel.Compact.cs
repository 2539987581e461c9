namespace Vantor;

/// <summary>The compact layout: a taller box for a long text in small letters, with the name of whoever said it below.</summary>
public sealed partial class AsidePanel
{
    public const float CompactHeight = 480;
    const float CompactBoxHeight = 550;

    /// <summary>The text whose letters were changed, while the layout holds.</summary>
    public Text? compactText;
    public Entity? compactAttribution;
    // What to put back.
    public int originalFontSize;
    public float originalLineSpacing;
    public Vector2 originalPanelSize;

    /// <param name="done">When the player has read it.</param>
    /// <param name="attribution">May be empty.</param>
    public void OpenCompact(string content, int fontSize, Action? done, string attribution)
    {
        Open(content, () => { }, done, true);
        // Nobody can see it, or the owner was done with it at once.
        if (!Entity.Shown) return;
        var text = compactText = Letters;
        originalPanelSize = Main.Size;
        Main.Height = CompactBoxHeight;
        (originalFontSize, originalLineSpacing) = ((int)text.FontSize, text.LineSpacing);
        (text.FontSize, text.LineSpacing) = (fontSize, 1);
        Content.Height = CompactHeight;
        if (string.IsNullOrEmpty(attribution)) return;

        float textHeight = Text.HeightFor(content, fontSize, 1, text.Need<Rect>().Width);
        compactAttribution = Ui.Box(text.Entity, "CompactAttribution");
        var rect = compactAttribution.Need<Rect>();
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Place, rect.Added) = (new(0, 1), new(1, 1), new(0.5f, 1), new(0, -12 - textHeight), new(0, 64));
        Ui.Write(compactAttribution, attribution, fontSize, Align.UpperRight, text.Tint);
        compactAttribution.On = !isAniming;
    }

    public void RestoreTypography()
    {
        compactAttribution?.Destroy();
        compactAttribution = null;
        if (compactText == null) return;
        (compactText.FontSize, compactText.LineSpacing) = (originalFontSize, originalLineSpacing);
        Main.Size = originalPanelSize;
        compactText = null;
    }
}

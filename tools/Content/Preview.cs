namespace Vantor.ContentTool;

/// <summary>The pictures of a set, enlarged on sand, for the eye.</summary>
public static class Preview
{
    public static void Write(Output output, string file, int scale, string named = "")
    {
        var (all, _) = Sheet.Pack([.. from sheet in output.Sheets from sprite in sheet.Sprites
            where named.Split(',').Any($"{sheet.Path}/{sprite.Name}".Contains)
            select sprite with { Name = $"{sheet.Path}/{sprite.Name}", Picture = WithRoom(Shown(sprite)) }], widest: 1024);
        var ground = new Picture(all.Width, all.Height).Fill(0, 0, all.Width, all.Height, "sand5");
        Sheet.WritePng(ground.Draw(all, 0, 0).Enlarged(scale), file);
    }

    /// <summary>Nine-part pictures stand there as they do in the game: larger than they are.</summary>
    static Picture Shown(Sprite sprite) => sprite.Border == 0 ? sprite.Picture
        : sprite.Picture.Stretched(sprite.Picture.Width * 3, sprite.Picture.Height * 2, sprite.Border);

    static Picture WithRoom(Picture picture) => new Picture(picture.Width + 4, picture.Height + 4).Draw(picture, 2, 2);
}

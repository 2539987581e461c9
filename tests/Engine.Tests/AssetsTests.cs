/*
 * Tests how files in a content folder become sprites, pictures and clips, how texts become
 * colours, and what a caller gets when a file is missing or damaged. The tests that touch files
 * start a bare game, then fill a ContentFolder, and those for pictures call Open before they ask
 * for one. Trouble with files gathers in Templates.Problems, which tells a damaged file from one
 * that is merely missing. The colour test needs neither game nor folder.
 */
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class AssetsTests
{
    [Fact]
    public void Sprites_come_from_single_pictures_and_from_sheets()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder(
            ("Image/Npc/老人.sheet.json", """
                { "pixelsPerUnit": 8, "sprites": [
                    { "name": "up0", "rect": [16, 0, 16, 24], "pivot": [8, 18], "border": [1, 2, 3, 4] },
                    { "name": "down0", "rect": [0, 0, 16, 24] } ] }
                """),
            ("Image/Ant.sheet.json", """{ "sprites": [ { "name": "", "rect": [0, 0, 4, 4], "pivot": [0, 4] } ] }"""));
        content.Write("Image/Npc/老人.png", ContentFolder.Png(32, 24, 0, 255, 0));
        content.Write("Image/Ant.png", ContentFolder.Png(4, 4, 255, 0, 0));
        content.Write("Image/Plain.png", ContentFolder.Png(32, 16, 1, 2, 3));
        content.Open();

        var up = Sprite.Get("Image/Npc/老人/up0")!;
        // At 8 pixels per unit the 16 x 24 rectangle is 2 x 3 units. The sheet gives the pivot in
        // pixels from the top, the sprite as a share from the bottom: 8 / 16 = 0.5 and (24 - 18) /
        // 24 = 0.25.
        Assert.Equal(("up0", (16, 0, 16, 24), new Vector2(2, 3), new Vector2(0.5f, 0.25f), (1, 2, 3, 4)), (up.Name, up.Area, up.Size, up.Pivot, up.Border));
        Assert.Same(up, Sprite.Get("Image/Npc/老人/up0"));
        // An empty name in a sheet falls back to the name of the file. Pixel row 4 of 4 is the
        // bottom edge, hence a pivot of 0.
        Assert.Equal(("Ant", Vector2.Zero), (Sprite.Get("Image/Ant")!.Name, Sprite.Get("Image/Ant")!.Pivot));
        // Without a sheet the whole picture is one sprite with a central pivot, and 32 x 16 pixels
        // make 2 x 1 units, so 16 pixels per unit.
        var plain = Sprite.Get("Image/Plain")!;
        Assert.Equal((new Vector2(2, 1), new Vector2(0.5f)), (plain.Size, plain.Pivot));
        Assert.Equal([1, 2, 3, 255], plain.Picture.Pixels![^4..]);
        plain.Picture.LetPixelsGo();
        Assert.Equal([1, 2, 3, 255], plain.Picture.Pixels![^4..]);

        // The sheet lists up0 first, so the expected order is not that of the sheet.
        Assert.Equal(["down0", "up0"], Sprite.All("Image/Npc/老人").Select(sprite => sprite.Name));
        Assert.Equal(["Ant", "Plain", "down0", "up0"], Sprite.All("Image").Select(sprite => sprite.Name));
        Assert.Null(Sprite.Get("Image/plain"));
        Assert.Null(Sprite.Get("Image/Npc/老人/left0"));
    }

    [Fact]
    public void Missing_and_damaged_pictures_are_pink()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var content = new ContentFolder(("Image/Text.png", "no picture"));
        var cut = ContentFolder.Png(8, 2, 0, 0, 0);
        content.Write("Image/Cut.png", cut[..45]);
        content.Open();

        byte[] pink = [255, 0, 200, 255];
        Assert.Equal(pink, Sprite.Need("Image/None").Picture.Pixels![..4]);
        Assert.Same(Sprite.Need("Image/None"), Sprite.Need("Image/None"));
        // A missing file is no problem to report; the two damaged ones below are.
        Assert.Empty(Templates.Problems);
        Assert.Equal(pink, Sprite.Need("Image/Text").Picture.Pixels![..4]);
        var damaged = Sprite.Need("Image/Cut").Picture;
        Assert.Equal((8, 2, 64), (damaged.Width, damaged.Height, damaged.Pixels!.Length));
        Assert.Equal(pink, damaged.Pixels[..4]);
        Assert.Equal(2, Templates.Problems.Count);
    }

    [Fact]
    public void Damaged_sounds_are_silent_and_reported()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var content = new ContentFolder(("Audio/Text.wav", "no sound"));
        Assert.Null(Clip.Get("Audio/None"));
        var player = Scenes.Enter(new Entity("player")).Add<AudioPlayer>();
        player.PlayOnce(Clip.Get("Audio/Text"));
        Assert.False(player.IsPlaying);
        Assert.Contains("Audio/Text.wav", Assert.Single(Templates.Problems));
    }

    [Fact]
    public void Pictures_and_sounds_load_ahead()
    {
        using var game = TestGame.Bare();
        using var content = new ContentFolder();
        for (int i = 0; i < 20; i++) content.Write($"Image/Battle/{i}.png", ContentFolder.Png(64, 64, (byte)i, 0, 0));
        content.Open();
        // Image/None does not exist, yet Progress must still reach 1, or the wait below runs out
        // after ten seconds.
        Assets.LoadAhead("Image/Battle", "Image/None");
        Assert.True(SpinWait.SpinUntil(() => Assets.Progress == 1, TimeSpan.FromSeconds(10)));
        for (int i = 0; i < 20; i++) Assert.Equal(i, Picture.Get($"Image/Battle/{i}")!.Pixels![0]);
    }

    [Theory]
    [InlineData("#ff8000", 255, 128, 0, 255)]
    [InlineData("#FF800040", 255, 128, 0, 64)]
    [InlineData("red", 255, 0, 0, 255)]
    [InlineData("#ff80", -1, 0, 0, 0)]
    [InlineData("#ff80zz", -1, 0, 0, 0)]
    [InlineData("#", -1, 0, 0, 0)]
    [InlineData("", -1, 0, 0, 0)]
    public void Colours_are_read_as_texts_write_them(string text, int red, int green, int blue, int alpha)
    {
        Assert.Equal(red >= 0, Color.TryParse(text, out var color));
        // Red is the lowest byte and alpha the highest: #ff8000 has no alpha, gets 255 and packs
        // to 0xFF0080FF. A red of -1 in the data marks a text that must be refused.
        if (red >= 0) Assert.Equal((uint)(red | green << 8 | blue << 16 | alpha << 24), color.Packed);
    }
}

/*
 * Draws with the real OpenGL renderer into an unseen window and compares the pixels read back.
 * Canvas64 owns the game, window and renderer; its Draw fills the shared DrawList, renders it and
 * keeps the pixels, which the indexer then reads. Paint makes small pictures from colours, and Box
 * adds them to the list by position and size. OpenGLFact skips these tests where no window can be
 * opened.
 */
using StbImageSharp;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using static SDL.SDL3;

namespace Vantor.Engine.Tests;

/// <summary>Real pictures, drawn without a display.</summary>
public class RendererTests
{
    static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1);

    /// <summary>A window of 64 x 32 pixels and its last picture.</summary>
    sealed class Canvas64 : IDisposable
    {
        readonly TestGame _game = TestGame.Bare();
        readonly Window _window;
        public readonly Renderer Renderer;
        byte[] _pixels = [];

        public Canvas64()
        {
            Window.DrawUnseen();
            _window = new Window("test", (640, 360));
            // The indexer and Draw count on exactly this size.
            GameWindow.Resize(64, 32);
            Renderer = new Renderer(name => SDL_GL_GetProcAddress(name));
        }

        /// <summary>
        /// Starts with an empty list and a black window pass. A caller that needs other passes may
        /// clear the list again and begin its own. The indexer shows the latest call only.
        /// </summary>
        public void Draw(Action list)
        {
            DrawList.Clear();
            DrawList.Begin(null, 64, 32, Color.Black);
            list();
            Renderer.Draw(64, 32);
            _pixels = Renderer.ReadPixels();
        }

        /// <summary>
        /// Four bytes per pixel, row by row from the top, with alpha left out: pixel (2, 1) begins
        /// at byte (64 + 2) * 4 = 264.
        /// </summary>
        public (int R, int G, int B) this[int x, int y] => (_pixels[(y * 64 + x) * 4], _pixels[(y * 64 + x) * 4 + 1], _pixels[(y * 64 + x) * 4 + 2]);

        public void Dispose()
        {
            // The renderer goes first, because its OpenGL objects belong to the context of the
            // window.
            Renderer.Dispose();
            _window.Dispose();
            _game.Dispose();
        }
    }

    /// <summary>
    /// Colours are given row by row from the top; the height follows from their number, so four
    /// colours at width 2 make a picture of 2 x 2.
    /// </summary>
    static Picture Paint(int width, params Color[] colors)
    {
        var pixels = new byte[colors.Length * 4];
        for (int i = 0; i < colors.Length; i++) BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), colors[i].Packed);
        return new Picture(width, colors.Length / width, pixels);
    }

    /// <summary>
    /// Turns a size into the right and lower edge and shows the whole picture, 0 to 1 both ways. No
    /// picture means a plain area in the tint. The clip is given as edges, not as a size: (40, 10,
    /// 50, 20) leaves columns 40 to 49 and rows 10 to 19.
    /// </summary>
    static void Box(Picture? picture, int x, int y, int width, int height, Color? tint = null, Material? material = null, MaterialValues? values = null, (int, int, int, int)? clip = null) =>
        DrawList.Box(picture, x, y, x + width, y + height, 0, 0, 1, 1, (tint ?? Color.White).Packed, material, values, clip);

    [OpenGLFact]
    public void Pictures_stand_upright_and_show_what_changed()
    {
        using var canvas = new Canvas64();
        var picture = Paint(2, Red, Green, Blue, Color.White);
        void Show() => canvas.Draw(() => { Box(picture, 8, 8, 8, 8); Box(null, 20, 0, 4, 4, Red.With(0.5f)); Box(null, 30, 0, 30, 30, Green, clip: (40, 10, 50, 20)); });
        Show();
        Assert.Equal([(255, 0, 0), (0, 255, 0), (0, 0, 255), (255, 255, 255)], [canvas[9, 9], canvas[14, 9], canvas[9, 14], canvas[14, 14]]);
        Assert.Equal([(0, 0, 0), (0, 0, 0)], [canvas[7, 8], canvas[16, 8]]);
        // Half of 255 is 127.5, so rounding either way is accepted.
        Assert.Equal(128, canvas[21, 1].R, 1.0);
        Assert.Equal([(0, 0, 0), (0, 255, 0), (0, 255, 0), (0, 0, 0)], [canvas[39, 12], canvas[40, 10], canvas[49, 19], canvas[45, 20]]);

        // Only the part that is said to have changed is copied again.
        picture.Pixels!.AsSpan().Fill(255);
        // All four pixels are white in memory now, but only the upper right one is reported, so
        // red and blue must still be the old ones on the screen.
        picture.Changed(1, 0, 1, 1);
        Show();
        Assert.Equal([(255, 0, 0), (255, 255, 255), (0, 0, 255)], [canvas[9, 9], canvas[14, 9], canvas[9, 14]]);
        picture.Changed(0, 0, 1, 1);
        // Two reports before one draw: the second must not replace the first.
        picture.Changed(0, 1, 1, 1);
        Show();
        Assert.Equal([(255, 255, 255), (255, 255, 255)], [canvas[9, 9], canvas[9, 14]]);
    }

    [OpenGLFact]
    public void A_painted_picture_keeps_its_upper_side_and_its_clear_parts()
    {
        using var canvas = new Canvas64();
        var view = Picture.Target(100, 100);
        // Nothing has been painted into the view yet, so it must leave the window black in spite
        // of the red tint.
        canvas.Draw(() => Box(view, 0, 0, 64, 32, Red));
        Assert.Equal((0, 0, 0), canvas[5, 5]);
        canvas.Draw(() =>
        {
            // Drops the pass that Draw opened, because the view has to be painted before the
            // window pass that shows it.
            DrawList.Clear();
            DrawList.Begin(view, 16, 8, Color.Clear);
            Box(null, 0, 0, 8, 4, Red);
            Box(null, 0, 0, 16, 8, Blue, clip: (8, 6, 16, 8));
            DrawList.Begin(null, 64, 32, Green);
            Box(view, 0, 0, 64, 32);
        });
        // The pass uses only 16 x 8 of the 100 x 100 picture, and this part fills the window, four
        // times enlarged. Red covers 32 x 16 at the upper left, blue the lower right from (32,
        // 24), and green shows through where the view stayed clear.
        Assert.Equal([(255, 0, 0), (0, 255, 0), (0, 255, 0), (0, 0, 255)], [canvas[5, 5], canvas[60, 5], canvas[5, 28], canvas[60, 29]]);
    }

    /// <summary>A view that moves goes straight into the window, one that stands still is kept for the next frames.</summary>
    [OpenGLFact]
    public void A_still_view_stays_behind_a_moving_menu()
    {
        using var canvas = new Canvas64();
        var view = Picture.Target(64, 32);
        view.IsSolid = true;
        Show(Red, menuAt: 0, same: 0);
        Show(Green, menuAt: 0, same: 0);
        // The view's pass is the same as in the frame before, only the menu moves. The place it
        // has left must show the world again.
        for (int at = 10; at < 40; at += 10) Show(Green, menuAt: at, same: 1);
        // The world changes after frames that could reuse the view, so a kept green picture would
        // be noticed here.
        Show(Red, menuAt: 0, same: 0);

        void Show(Color world, int menuAt, int same)
        {
            DrawList.Clear();
            DrawList.Begin(view, 64, 32, Color.Black);
            Box(null, 0, 0, 64, 16, world);
            DrawList.Begin(null, 64, 32, Color.Black);
            Box(view, 0, 0, 64, 32);
            Box(null, menuAt, 0, 8, 8, Blue);
            // Called directly, because the Draw of the canvas has no way to pass on how much
            // stayed the same.
            canvas.Renderer.Draw(64, 32, same);
            var pixels = canvas.Renderer.ReadPixels();
            Assert.Equal([Blue.Packed, world.Packed, Color.Black.Packed], new[] { At(menuAt + 2, 2), At(menuAt + 12, 2), At(menuAt + 2, 20) });

            uint At(int x, int y) => BitConverter.ToUInt32(pixels, (y * 64 + x) * 4);
        }
    }

    [OpenGLFact]
    public void Shaders_take_the_objects_values_before_the_materials()
    {
        using var canvas = new Canvas64();
        // One red and one clear pixel: drawn 8 wide, the left four columns are red and the right
        // four must stay clear under each shader.
        var figure = Paint(2, Red, Color.Clear);
        Material white = new("white"), dissolve = new("dissolve"), hit = new("hit"), unknown = new("glitter");
        var whole = new MaterialValues();
        whole.Set("_CutoffHeight", 1);
        var flash = new MaterialValues();
        flash.Set("_HitFlash", 0.5f);
        void Show(float cutoff) => canvas.Draw(() =>
        {
            dissolve.Values.Set("_CutoffHeight", cutoff);
            Box(figure, 0, 0, 8, 8, material: white);
            Box(figure, 8, 0, 8, 8, material: dissolve);
            // The object's own cutoff of 1 wins over the material's 0, so this copy stays whole
            // while the one before it vanishes.
            Box(figure, 16, 0, 8, 8, material: dissolve, values: whole);
            Box(figure, 24, 0, 8, 8, material: hit, values: flash);
            Box(figure, 32, 0, 8, 8, material: unknown);
        });
        Show(cutoff: 0);
        Assert.Equal([(255, 255, 255), (0, 0, 0)], [canvas[1, 1], canvas[6, 1]]);
        Assert.Equal([(0, 0, 0), (255, 0, 0)], [canvas[9, 1], canvas[17, 1]]);
        // Half a flash lifts green from 0 to the middle, on the way from red to white.
        Assert.Equal(128, canvas[25, 1].G, 1.0);
        Assert.Equal([(0, 0, 0), (255, 0, 0)], [canvas[30, 1], canvas[33, 1]]);
        Show(cutoff: 1);
        Assert.Equal((255, 0, 0), canvas[9, 1]);
        // Drawn in two frames but logged once, and the picture still appears as if it had no
        // special material.
        Assert.Single(Log.Lines, line => line.Text.Contains("glitter"));

        var wide = Paint(64, [.. Enumerable.Repeat(Red, 64 * 32)]);
        // Below any possible count, so the first step passes even with no pixel left. After that
        // each higher cutoff must leave strictly more, up to all 2048.
        int before = -1;
        foreach (float cutoff in new[] { 0, 0.25f, 0.5f, 0.75f, 1 })
        {
            dissolve.Values.Set("_CutoffHeight", cutoff);
            canvas.Draw(() => Box(wide, 0, 0, 64, 32, material: dissolve));
            int left = Enumerable.Range(0, 64 * 32).Count(i => canvas[i % 64, i / 64].R > 0);
            Assert.True(left > before, $"{left} pixels are left at {cutoff}, {before} at the step before");
            before = left;
        }
        Assert.Equal(64 * 32, before);
    }

    [OpenGLFact]
    public void Art_enlarged_by_half_pixels_keeps_all_its_pixels_equally_wide()
    {
        using var canvas = new Canvas64();
        var stripes = Paint(4, Red, Green, Red, Green);
        var art = new Material("art");
        // At 6 wide each art pixel covers 1.5 screen pixels, so columns 1 and 4 are half red and
        // half green. At 8 wide the factor is a whole 2 and nothing may be mixed.
        canvas.Draw(() => { Box(stripes, 0, 0, 6, 4, material: art); Box(stripes, 8, 0, 8, 4, material: art); });
        Assert.Equal([(255, 0, 0), (0, 255, 0), (255, 0, 0), (0, 255, 0)], [canvas[0, 0], canvas[2, 0], canvas[3, 0], canvas[5, 0]]);
        Assert.Equal([(128, 128), (128, 128)], [Mixed(canvas[1, 0]), Mixed(canvas[4, 0])]);
        Assert.Equal([(255, 0, 0), (255, 0, 0), (0, 255, 0), (0, 255, 0)], [canvas[8, 3], canvas[9, 3], canvas[10, 3], canvas[11, 3]]);

        // Accepts 127 as well as 128, since 127.5 can be rounded either way.
        static (int, int) Mixed((int R, int G, int) color) => (color.R is 127 or 128 ? 128 : color.R, color.G is 127 or 128 ? 128 : color.G);
    }

    [OpenGLFact]
    public void The_picture_can_be_saved()
    {
        using var canvas = new Canvas64();
        // Only the top row is blue, so a file saved upside down would begin with black.
        canvas.Draw(() => Box(null, 0, 0, 64, 1, Blue));
        string file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        try
        {
            canvas.Renderer.SavePng(file);
            var saved = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlueAlpha);
            Assert.Equal((64, 32), (saved.Width, saved.Height));
            Assert.Equal([0, 0, 255, 255], saved.Data[..4]);
            Assert.Equal([0, 0, 0, 255], saved.Data[^4..]);
        }
        finally { File.Delete(file); }
    }
}

/// <summary>A test that draws; left out where the computer has no OpenGL 3.3 at all.</summary>
sealed class OpenGLFactAttribute : FactAttribute
{
    /// <summary>
    /// Static, so the trial window is opened once and not for each test. Null leaves Skip empty,
    /// and the test runs.
    /// </summary>
    static readonly string? Missing = Try();

    public OpenGLFactAttribute() => Skip = Missing;

    static string? Try()
    {
        Window.DrawUnseen();
        // Only a StartFailure counts as missing OpenGL, and its message becomes the reason for
        // skipping; other exceptions are not turned into a skip.
        try { new Window("test", (320, 240)).Dispose(); return null; }
        catch (StartFailure failure) { return failure.Message; }
    }
}

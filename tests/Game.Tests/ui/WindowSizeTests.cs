/*
 * Checks how the game's window gets its size and place. The table tries the bare calculation, and
 * the other tests let DisplaySetup work on a Desktop that only stores what it is given. A desktop
 * must be handed to game.Open before Boot, which sizes it; frames then pass so that the size can
 * be watched and remembered in the settings disp_w and disp_h.
 */
namespace Vantor.Tests.ui;

public class WindowSizeTests
{
    /// <summary>
    /// The first row takes 90 per cent of 1920, which is 1728, and 1728 * 1120 / 2080 = 930.4 for
    /// the height. Sizes go down to even numbers (387.7 becomes 386), and the rest is halved: (1920
    /// - 1728) / 2 = 96. A manual 3000 by 1000 shrinks in its shape to 1920 by 640, while 1000 by
    /// 3000 stops at the least width of 640.
    /// </summary>
    [Theory]
    [InlineData(1920, 1080, 0, 0, 1728, 930, 96, 75)]
    [InlineData(2560, 1440, 0, 0, 2304, 1240, 128, 100)]
    [InlineData(800, 600, 0, 0, 720, 386, 40, 107)]
    [InlineData(640, 480, 0, 0, 576, 360, 32, 60)]        // the least height wins over the shape
    [InlineData(300, 700, 0, 0, 0, 0, 0, 0)]              // no screen at all
    [InlineData(1920, 1080, 3000, 1000, 1920, 640, 0, 220)]
    [InlineData(1920, 1080, 1000, 3000, 640, 1080, 640, 0)]
    [InlineData(1920, 1080, 1001, 701, 1000, 700, 460, 190)]
    public void Window_fits_the_screen(int screenW, int screenH, int manualW, int manualH, int w, int h, int x, int y)
    {
        // A manual size of 0 switches the manual mode off, so those rows get the automatic fit.
        DisplayCalc.CalcWindowRect(screenW, screenH, 2080, 1120, 90, manualW > 0, manualW, manualH, out int gotW, out int gotH, out int gotX, out int gotY, out _);
        Assert.Equal((w, h, x, y), (gotW, gotH, gotX, gotY));
    }

    /// <summary>A desktop whose task bar is 40 high and lies at the top.</summary>
    sealed class Desktop : IGameWindow
    {
        public (int X, int Y, int Width, int Height) Place { get; set; } = (320, 180, 1280, 720);
        public (int X, int Y, int Width, int Height) WorkArea { get; set; } = (0, 40, 1920, 1040);
        public bool FullScreen { get; set; }
        public bool Minimised { get; set; }
        public int Refreshes { get; set; }
        public string GraphicsDevice => "";
        public string Language => "";

        /// <summary>
        /// Setting the size leaves the corner where it is, so a window that gets centred was moved
        /// by DisplaySetup.
        /// </summary>
        public (int, int) Size { get => (Place.Width, Place.Height); set => Place = (Place.X, Place.Y, value.Item1, value.Item2); }
    }

    static (int, int) Remembered => (Settings.GetInt("disp_w"), Settings.GetInt("disp_h"));

    [Fact]
    public void First_start_fits_the_window_and_later_ones_keep_the_players_size()
    {
        using var game = TestGame.Bare();
        var desktop = new Desktop();
        game.Open(desktop);
        DisplaySetup.Boot();
        // The window is centred below the task bar: 40 + (1040 - 930) / 2 = 95.
        Assert.Equal((96, 95, 1728, 930), desktop.Place);
        Host.Frames(120);
        desktop.Size = (1000, 600);
        Host.Frames(30);
        Assert.NotEqual((1000, 600), Remembered);         // so soon it may be the system's doing
        Host.Frames(180);
        Assert.Equal((1000, 600), Remembered);

        DisplaySetup.ApplyOnStartup();
        Assert.Equal((1000, 600), desktop.Size);
        // 1000 by 600 would still fit here, but a changed work area brings a new fit: 90 per cent
        // of 1280 is 1152.
        desktop.WorkArea = (0, 0, 1280, 720);
        Host.Frames(120);
        Assert.Equal((1152, 620), desktop.Size);
    }

    [Fact]
    public void A_window_put_aside_is_no_size_that_the_player_chose()
    {
        using var game = TestGame.Bare();
        var desktop = new Desktop();
        game.Open(desktop);
        DisplaySetup.Boot();
        var size = desktop.Size;
        Host.Frames(240);
        (desktop.Minimised, desktop.Size) = (true, (800, 500));
        Host.Frames(120);
        (desktop.Minimised, desktop.Size) = (false, (400, 300));
        // 400 by 300 is below the least size of 640 by 360, so it is not remembered, though the
        // window is no longer minimised.
        Host.Frames(120);
        Assert.Equal(size, Remembered);
    }

    [Fact]
    public void Leaving_full_screen_brings_the_players_size_back_and_off_stays_off()
    {
        using var game = TestGame.Bare();
        var desktop = new Desktop();
        game.Open(desktop);
        DisplaySetup.SetAdaptive(false);
        DisplaySetup.Boot();
        Assert.Equal((1280, 720), desktop.Size);
        Settings.SetInt("disp_w", 1100);
        Settings.SetInt("disp_h", 640);
        TestGame.Tap(Keys.F1 + 1);
        Assert.True(desktop.FullScreen);
        // Desktop does not grow by itself in full screen, so the test does the system's part.
        desktop.Size = (1920, 1080);
        TestGame.Tap(Keys.F1 + 1);
        Assert.False(desktop.FullScreen);
        Assert.Equal((410, 240, 1100, 640), desktop.Place);
        // A height of 300 is below the least of 360, so the stored size is passed over for the
        // automatic one, even with adaptive sizing off.
        Settings.SetInt("disp_w", 700);
        Settings.SetInt("disp_h", 300);
        DisplaySetup.OnFullscreenChanged(false);
        Assert.Equal((1728, 930), desktop.Size);
    }
}

namespace Vantor.Engine.Desktop;

public enum WindowState { Ordinary, FullScreen, Maximised }

/// <summary>Where the player left the window, kept in the settings from run to run.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height)
{
    const int SmallestWidth = 320, SmallestHeight = 240;

    public static (WindowPlace? Place, WindowState State) Read()
    {
        var place = new WindowPlace(Settings.GetInt("window_x"), Settings.GetInt("window_y"), Settings.GetInt("window_width"), Settings.GetInt("window_height"));
        bool known = place.Width >= SmallestWidth && place.Height >= SmallestHeight;
        return (known ? place : null, (WindowState)Settings.GetInt("window_state"));
    }

    public void Write(WindowState state)
    {
        Settings.SetInt("window_x", X);
        Settings.SetInt("window_y", Y);
        Settings.SetInt("window_width", Width);
        Settings.SetInt("window_height", Height);
        Settings.SetInt("window_state", (int)state);
    }

    /// <summary>
    /// The same place, if one of the displays' free areas still holds its middle; else the middle of the first. Never larger than that
    /// area: the display may have been unplugged or changed since.
    /// </summary>
    public WindowPlace Within(IReadOnlyList<WindowPlace> areas)
    {
        if (areas.Count == 0) return this;
        int middleX = X + Width / 2, middleY = Y + Height / 2;
        foreach (var area in areas)
            if (middleX >= area.X && middleX < area.X + area.Width && middleY >= area.Y && middleY < area.Y + area.Height)
            {
                int width = Math.Min(Width, area.Width), height = Math.Min(Height, area.Height);
                return new(Math.Clamp(X, area.X, area.X + area.Width - width), Math.Clamp(Y, area.Y, area.Y + area.Height - height), width, height);
            }
        return CentredIn(areas[0]);
    }

    public WindowPlace CentredIn(WindowPlace area)
    {
        int width = Math.Min(Width, area.Width), height = Math.Min(Height, area.Height);
        return new(area.X + (area.Width - width) / 2, area.Y + (area.Height - height) / 2, width, height);
    }
}

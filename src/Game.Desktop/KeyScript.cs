using System.Globalization;
using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Desktop;

/// <summary>Plays by itself: "x right:30 20 a" taps X, holds right for 30 frames, waits 20 frames, taps A. "photo" takes a picture on the way.</summary>
static class KeyScript
{
    /// <summary>After a tap, so that a panel has opened before the next one.</summary>
    const int Pause = 10;

    public static void Play(Window window, string script, Action photo)
    {
        foreach (string step in script.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (int.TryParse(step, CultureInfo.InvariantCulture, out int frames)) { GameLoop.Steps(window, frames); continue; }
            if (step == "photo") { photo(); continue; }
            string[] parts = step.Split(':');
            int key = KeyOf(parts[0]);
            Input.Press(key);
            GameLoop.Steps(window, parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 1);
            Input.Release(key);
            GameLoop.Steps(window, Pause);
        }
    }

    /// <summary>The game's ten buttons by name, with the keys they have at first.</summary>
    static int KeyOf(string name) => name.ToLowerInvariant() switch
    {
        "up" => Keys.Up, "down" => Keys.Down, "left" => Keys.Left, "right" => Keys.Right,
        "a" => 'z', "b" => 'x', "x" => 'c', "y" => 'v', "l" => 'q', "r" => 'e',
        "f3" => Keys.F3, "esc" => Keys.Escape, "enter" => Keys.Enter,
        _ => throw new FormatException($"--keys knows no '{name}'"),
    };
}

/*
 * Turns the command line into one object, from which Program chooses what to run and where the
 * files lie. Parse reads the arguments from left to right and fills in properties that only this
 * class can set. It checks each option by itself, not whether they fit together: if several modes
 * are given, the order of the tests in Program decides. A FormatException from here makes Program
 * print the message with the help and end with an exit code.
 */
using System.Globalization;
using VantorNet;

namespace Vantor.Desktop;

/// <summary>The start options. What they do stands in <see cref="Help"/>.</summary>
public sealed class Options
{
    /// <summary>
    /// Nothing ties this text to the switch in Parse, so a new option has to be entered in both.
    /// </summary>
    public const string Help = """
        rustland [--data DIR] [--port N] [--seed N]
            plays the game; saves, settings and the log lie in DIR, the accounts in the usual folder, so that all players of this computer meet;
            another program may use the server's ports 19000 and 19100: then --port names another
        rustland --shot FILE.png [--scene NAME | --panel NAME | --map NAME[/ANCHOR][/event] | --battle GROUP[/foot|/mate] | --attack WEAPON[/TANK]]
                 [--frames N] [--keys "x right:30 20 a"] [--size 1280x720]
            opens a fixed state without a display, runs N frames, presses the keys, saves a picture and ends
            (right:30 holds a key for 30 frames, 20 waits for 20 frames, photo takes a picture on the way: several make a strip)
        rustland --smoke
            plays a moment by itself; fails when something went wrong or nothing was drawn
        rustland --server [--data DIR] [--port N] [--open]
            serves the games on this computer, without a window, until a minute after the last one has ended
            --open lets friends on other computers in as well, until you end it; it prints the line that they start
        rustland --join HOST:PORT/CODE
            plays on a friend's server
        rustland --battle-server PORT
            fights team battles for the games that were started with its address, one at a time
        """;

    /// <summary>
    /// Null means the player's usual folder. Pictures and the battle server pass over it and use a
    /// temporary one.
    /// </summary>
    public string? Data { get; private set; }
    /// <summary>
    /// Without a seed, a played game and a server draw one at random, while --shot and --smoke take
    /// 1 and so start alike each time.
    /// </summary>
    public int? Seed { get; private set; }
    public string? Shot { get; private set; }
    public bool Smoke { get; private set; }
    public bool Server { get; private set; }
    /// <summary>The server lets other computers in.</summary>
    public bool IsOpen { get; private set; }
    public FriendServer? Friend { get; private set; }
    /// <summary>The port to fight team battles at; 0 for another program.</summary>
    public int BattleServer { get; private set; }
    /// <summary>Of the game server; its files come from the one that is 100 higher.</summary>
    public int Port { get; private set; } = 19000;
    /// <summary>"scene", "panel", "map", "battle" or "attack", and which one.</summary>
    public (string Kind, string Name) Open { get; private set; } = ("scene", SceneID.Game);
    /// <summary>
    /// These run before any key is pressed, for --shot and --smoke alike.
    /// </summary>
    public int Frames { get; private set; } = 60;
    public string Keys { get; private set; } = "";
    public (int Width, int Height) Size { get; private set; } = (1280, 720);
    public bool ShowHelp { get; private set; }

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong.</summary>
    public static Options Parse(string[] arguments)
    {
        var options = new Options();
        for (int i = 0; i < arguments.Length; i++)
        {
            // Kept by itself because Value moves i on, and the messages must still name the
            // option.
            string option = arguments[i];
            // Steps onto the value, and the loop's own i++ then steps past it: call it just once
            // for an option that takes one.
            string Value() => ++i < arguments.Length ? arguments[i] : throw new FormatException($"{option} needs a value");
            int Number() => int.TryParse(Value(), CultureInfo.InvariantCulture, out int number) ? number : throw new FormatException($"{option} needs a number, not '{arguments[i]}'");
            switch (option)
            {
                case "--data": options.Data = Value(); break;
                case "--seed": options.Seed = Number(); break;
                case "--shot": options.Shot = Value(); break;
                case "--smoke": options.Smoke = true; break;
                case "--server": options.Server = true; break;
                case "--open": options.IsOpen = true; break;
                case "--join": options.Friend = FriendServer.Parse(Value()); break;
                case "--port": options.Port = Number(); break;
                case "--battle-server": options.BattleServer = Number(); break;
                // All five share one property, so the last one given wins. Cutting off the dashes
                // leaves the kind: "--map Town" becomes ("map", "Town").
                case "--scene" or "--panel" or "--map" or "--battle" or "--attack": options.Open = (option[2..], Value()); break;
                case "--frames": options.Frames = Number(); break;
                case "--keys": options.Keys = Value(); break;
                case "--size": options.Size = ParseSize(Value()); break;
                case "--help": options.ShowHelp = true; break;
                // The game itself reads these, each with one value at most.
                case ['-', not '-', ..]: if (i + 1 < arguments.Length && !arguments[i + 1].StartsWith('-')) i++; break;
                // Unknown names with two dashes end here, and so do stray words without a dash.
                default: throw new FormatException($"unknown option '{option}'");
            }
        }
        return options;
    }

    /// <summary>
    /// The pattern wants exactly two parts, so "1280" and "1x2x3" both fail, as does a side of zero
    /// or less.
    /// </summary>
    static (int, int) ParseSize(string text) =>
        text.Split('x') is [var width, var height]
        && int.TryParse(width, CultureInfo.InvariantCulture, out int w) && int.TryParse(height, CultureInfo.InvariantCulture, out int h) && w > 0 && h > 0
            ? (w, h) : throw new FormatException($"--size needs width and height, as in 1280x720, not '{text}'");
}

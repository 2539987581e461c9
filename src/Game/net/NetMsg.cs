using System.Text.Json;

namespace VantorNet;

/// <summary>Every message of the game server's line.</summary>
public sealed class NetMsg
{
    /// <summary>From here on the server speaks unasked.</summary>
    public const int FirstPush = 9000;
    /// <summary>The server never heard of it, or nobody knows what became of it.</summary>
    public const int Failed = -1;
    /// <summary>Whoever asks has not logged in on this line.</summary>
    public const int LogInAgain = 1201;

    public int op;
    /// <summary>0 is success; above are the server's refusals, with a text for the player.</summary>
    public int code;
    public string msg = "";
    /// <summary>The body as JSON text.</summary>
    public string data = "";

    /// <summary>None for an empty one, and for one that this game cannot read: an error here would end whatever waits for the answer.</summary>
    public T? Body<T>() where T : class
    {
        try { return data == "" ? null : WireJson.Read<T>(data); }
        catch (JsonException error)
        {
            Log.Warning($"[Net] op={op}: {error.Message}");
            return null;
        }
    }
}

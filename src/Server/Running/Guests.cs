using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Vantor.Server;

/// <summary>The lines of other computers at one port. None of them takes so many that nothing is left for the rest. The owner's own has as many as it likes.</summary>
/// <param name="most">For each.</param>
sealed class Guests(int most)
{
    readonly Dictionary<IPAddress, int> _lines = [];

    /// <summary>Before anything is read: even to agree on a key takes time.</summary>
    public ConnectionDelegate LetIn(ConnectionDelegate next) => async line =>
    {
        if (IsOwner(line)) { await next(line); return; }
        var from = ((IPEndPoint)line.RemoteEndPoint!).Address;
        if (!Count(from, 1))
        {
            Log.Info($"{from} has {most} lines already, and gets no more");
            return;
        }
        try { await next(line); }
        finally { Count(from, -1); }
    };

    /// <summary>Who calls from here. At the address that others use, that is this very address.</summary>
    public static bool IsOwner(ConnectionContext line) =>
        line.RemoteEndPoint is IPEndPoint from && (from.Address.Equals(IPAddress.Loopback) || from.Address.Equals((line.LocalEndPoint as IPEndPoint)?.Address));

    bool Count(IPAddress from, int change)
    {
        lock (_lines)
        {
            int lines = _lines.GetValueOrDefault(from) + change;
            if (lines > most) return false;
            if (lines == 0) _lines.Remove(from); else _lines[from] = lines;
            return true;
        }
    }
}

using System.Net;
using System.Net.NetworkInformation;

namespace Vantor.Server;

/// <summary>An open server goes on listening where it has begun. When the computer is not there any more, its owner reads why nobody can join.</summary>
sealed class AddressNews : IDisposable
{
    readonly IPAddress[] _open;
    readonly Action<string> _tell;
    string _told = "";

    public AddressNews(IPAddress[] open, Action<string> tell)
    {
        (_open, _tell) = (open, tell);
        NetworkChange.NetworkAddressChanged += Look;
    }

    public void Dispose() => NetworkChange.NetworkAddressChanged -= Look;

    void Look(object? sender, EventArgs change)
    {
        try { Look(Identity.Addresses()); }
        // A card that goes just now raises errors of several kinds, and its end is reported as well. Nobody else would catch them: the server would end.
        catch (Exception error) { Log.Info($"the addresses cannot be read: {error.Message}"); }
    }

    /// <summary>One change of network is reported several times.</summary>
    public void Look(IPAddress[] now)
    {
        lock (_open)
        {
            IPAddress[] gone = [.. _open.Except(now)];
            string news = gone.Length == 0 ? _told == "" ? "" : "This computer is back at its address: friends can join again."
                : now.Length == 0 ? "This computer has lost its network. Friends can join again once it is back."
                : $"This computer is no longer at {string.Join(", ", gone.AsEnumerable())}. If friends cannot join, end this server and start it again: it prints the new line for them.";
            if (news == _told) return;
            _told = news;
            _tell(news);
        }
    }
}

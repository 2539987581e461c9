using System.Net.Http;

namespace VantorNet;

/// <summary>Fetches files of the content server; from a friend's computer only over a line that his certificate vouches for.</summary>
public static class WebFiles
{
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2);

    internal static HttpClient Client()
    {
        var handler = new SocketsHttpHandler { UseProxy = false };
        if (FriendServer.Joined is { } friend) handler.SslOptions = friend.Trust;
        var client = new HttpClient(handler);
        client.DefaultRequestHeaders.CacheControl = new() { NoCache = true };
        return client;
    }

    /// <summary>None when it does not come in time, is empty or too large.</summary>
    /// <param name="most">Bytes.</param>
    public static async Task<byte[]?> Get(string url, double seconds, int most)
    {
        using var client = Client();
        client.MaxResponseContentBufferSize = most;
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(Host.Ended);
        patience.CancelAfter(TimeSpan.FromSeconds(seconds));
        while (true)
            try
            {
                return await client.GetByteArrayAsync(url, patience.Token) is { Length: > 0 } body ? body : null;
            }
            // A server that has just been started refuses for a moment.
            catch (HttpRequestException error) when (error.HttpRequestError == HttpRequestError.ConnectionError && !patience.IsCancellationRequested)
            {
                try { await Task.Delay(Pause, patience.Token); }
                catch (OperationCanceledException) { return null; }
            }
            catch (Exception error) when (error is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException) { return null; }
    }

    /// <summary>Tries the twin of a host that does not answer.</summary>
    public static async Task<byte[]?> GetAnywhere(string url, double seconds, int most)
    {
        url = ServerConfig.PreferredPublicUrl(url);
        string? other = ServerConfig.AlternatePublicUrl(url);
        foreach (string at in other == null || other == url ? [url] : (string[])[url, other])
            if (await Get(at, seconds, most) is { } body)
            {
                ServerConfig.ObserveSuccessfulPublicUrl(at);
                return body;
            }
        return null;
    }
}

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
    /// <param name="arrived">Hears on any thread how many bytes have come. With it the time begins anew at each piece: a large file on a slow line still comes.</param>
    public static async Task<byte[]?> Get(string url, double seconds, int most, Action<int>? arrived = null)
    {
        using var client = Client();
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(Host.Ended);
        patience.CancelAfter(TimeSpan.FromSeconds(seconds));
        while (true)
            try { return await Read(client, url, most, patience.Token, arrived == null ? null : Hear); }
            // A server that has just been started refuses for a moment.
            catch (HttpRequestException error) when (error.HttpRequestError == HttpRequestError.ConnectionError && !patience.IsCancellationRequested)
            {
                try { await Task.Delay(Pause, patience.Token); }
                catch (OperationCanceledException) { return null; }
            }
            catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException or UriFormatException) { return null; }

        void Hear(int count)
        {
            patience.CancelAfter(TimeSpan.FromSeconds(seconds));
            arrived!(count);
        }
    }

    static async Task<byte[]?> Read(HttpClient client, string url, int most, CancellationToken patience, Action<int>? arrived)
    {
        using var reply = await client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, patience).ConfigureAwait(false);
        reply.EnsureSuccessStatusCode();
        await using var body = await reply.Content.ReadAsStreamAsync(patience).ConfigureAwait(false);
        using var all = new MemoryStream();
        byte[] piece = new byte[1 << 16];
        while (await body.ReadAsync(piece, patience).ConfigureAwait(false) is > 0 and var count)
        {
            if (all.Length + count > most) return null;
            all.Write(piece, 0, count);
            arrived?.Invoke(count);
        }
        return all.Length > 0 ? all.ToArray() : null;
    }

    /// <summary>Tries the twin of a host that does not answer.</summary>
    public static async Task<byte[]?> GetAnywhere(string url, double seconds, int most, Action<int>? arrived = null)
    {
        url = ServerConfig.PreferredPublicUrl(url);
        string? other = ServerConfig.AlternatePublicUrl(url);
        foreach (string at in other == null || other == url ? [url] : (string[])[url, other])
            if (await Get(at, seconds, most, arrived) is { } body)
            {
                ServerConfig.ObserveSuccessfulPublicUrl(at);
                return body;
            }
        return null;
    }
}

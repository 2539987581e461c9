using System.Buffers.Binary;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using System.Threading.Channels;

namespace VantorNet;

/// <summary>One connection. What goes out keeps its order; what comes in is handed over on a thread of its own.</summary>
sealed class NetLine : IDisposable
{
    /// <summary>Four bytes with the length of the text, highest first, and one byte 01 that nobody reads.</summary>
    const int Length = 4, Head = Length + 1;
    const int LongestText = 8 << 20;

    readonly Stream _stream;
    readonly Channel<NetMsg> _out = Channel.CreateUnbounded<NetMsg>(new() { SingleReader = true });
    readonly CancellationTokenSource _end = CancellationTokenSource.CreateLinkedTokenSource(Host.Ended);
    readonly Task _writing;

    NetLine(Stream stream)
    {
        _stream = stream;
        _writing = Write();
    }

    /// <summary>Passwords cross this line: beyond this computer it is encrypted, and ends at the server that the player has named.</summary>
    public static async Task<NetLine> Open(string host, int port, CancellationToken patience)
    {
        var socket = new TcpClient { NoDelay = true };
        try
        {
            await socket.ConnectAsync(host, port, patience).ConfigureAwait(false);
            if (FriendServer.Joined is { } friend)
            {
                var encrypted = new SslStream(socket.GetStream());
                await encrypted.AuthenticateAsClientAsync(friend.Trust, patience).ConfigureAwait(false);
                return new NetLine(encrypted);
            }
            if (!IPAddress.IsLoopback(((IPEndPoint)socket.Client.RemoteEndPoint!).Address)) throw new IOException("另一台电脑的服务器只能用 --join 加入");
            return new NetLine(socket.GetStream());
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Until either side ends it, or something fails.</summary>
    public async Task Run(Action<NetMsg> arrived)
    {
        try { await await Task.WhenAny(Read(arrived), _writing).ConfigureAwait(false); }
        catch (Exception error) { if (!_end.IsCancellationRequested) Log.Info($"[Net] 连接中断：{error.Message}"); }
        finally { Dispose(); }
    }

    public void Send(NetMsg message) => _out.Writer.TryWrite(message);

    /// <summary>A last message, after all that still wait; done when it is out.</summary>
    public Task SendLast(NetMsg message)
    {
        Send(message);
        _out.Writer.TryComplete();
        return _writing;
    }

    async Task Write()
    {
        await foreach (var message in _out.Reader.ReadAllAsync(_end.Token).ConfigureAwait(false))
            await _stream.WriteAsync(Frame(message), _end.Token).ConfigureAwait(false);
    }

    async Task Read(Action<NetMsg> arrived)
    {
        byte[] head = new byte[Length];
        while (true)
        {
            await _stream.ReadExactlyAsync(head, _end.Token).ConfigureAwait(false);
            int length = BinaryPrimitives.ReadInt32BigEndian(head);
            if (length is <= 0 or > LongestText)
            {
                Log.Error($"[Net] 帧体超过上限，断开重连：bodyLen={length}（上限 {LongestText}；= 服务端消息过大，或本客户端版本过旧）");
                return;
            }
            byte[] rest = new byte[Head - Length + length];
            await _stream.ReadExactlyAsync(rest, _end.Token).ConfigureAwait(false);
            if (NetClient.ParseEnvelope(Encoding.UTF8.GetString(rest, Head - Length, length)) is { } message) arrived(message);
        }
    }

    static byte[] Frame(NetMsg message)
    {
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(message, WireJson.Options);
        byte[] frame = new byte[Head + text.Length];
        BinaryPrimitives.WriteInt32BigEndian(frame, text.Length);
        frame[Length] = 1;
        text.CopyTo(frame, Head);
        return frame;
    }

    public void Dispose()
    {
        _end.Cancel();
        _stream.Dispose();
    }
}

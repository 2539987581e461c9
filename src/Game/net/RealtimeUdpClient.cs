using System.Net;
using System.Net.Sockets;

namespace VantorNet;

/// <summary>
/// The quick channel for steps on the map: a lost packet holds up none of the next. Whenever it does not work, steps go over the line.
/// Nothing here blocks, so it needs no thread: packets that came are read once a frame.
/// </summary>
public static class RealtimeUdpClient
{
    public const int StOff = 0, StConnecting = 1, StActive = 2, StFailed = 3;
    const double HelloTimeout = 1.5, HelloRefresh = 60;
    const int MaxSendErrors = 5;

    static Socket? _sock;
    static string _token = "";
    static double _helloAt;
    static int _errors, _loggedState = -1;
    static readonly byte[] Packet = new byte[RealtimePacket.MaxPacketBytes];

    public static int State { get; private set; }
    public static int BoundPort { get; private set; }
    public static bool Active => State == StActive;

    /// <summary>Off without a port: not every server has it.</summary>
    public static void Start(string host, int port, string resumeToken)
    {
        Stop();
        if (port < 1 || host == "" || resumeToken == "") return;
        (BoundPort, _token, _errors, State) = (port, resumeToken, 0, StConnecting);
        _sock = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false };
        _ = GreetAsync(_sock, host, port);
    }

    static async Task GreetAsync(Socket sock, string host, int port)
    {
        _helloAt = GameTime.Real;
        try
        {
            var address = IPAddress.TryParse(host, out var number) ? number : (await Dns.GetHostAddressesAsync(host, AddressFamily.InterNetwork))[0];
            if (sock != _sock) return;      // stopped meanwhile
            sock.Connect(address, port);
            SayHello();
        }
        catch (Exception error) when (error is SocketException or IndexOutOfRangeException) { if (sock == _sock) State = StFailed; }
    }

    static void SayHello()
    {
        _helloAt = GameTime.Real;
        TrySend(RealtimePacket.EncodeHello(_token));
    }

    public static void Stop()
    {
        _sock?.Dispose();
        (_sock, State, BoundPort) = (null, StOff, 0);
    }

    /// <summary>False when the step must go over the line.</summary>
    public static bool TrySendMove(int seq, float ts, float x, float y, string unitId, string dir) =>
        Active && TrySend(RealtimePacket.EncodeMove(seq, ts, x, y, unitId, dir));

    static bool TrySend(byte[] packet)
    {
        try
        {
            _sock!.Send(packet);
            _errors = 0;
            return true;
        }
        catch (SocketException)
        {
            if (++_errors >= MaxSendErrors) State = StFailed;
            return false;
        }
    }

    public static void Tick()
    {
        if (State is StConnecting or StActive)
        {
            Read();
            double silence = GameTime.Real - _helloAt;
            if (State == StConnecting && silence > HelloTimeout) State = StFailed;
            else if (State == StActive && silence > HelloRefresh) SayHello();
        }
        if (State == _loggedState) return;
        _loggedState = State;
        switch (State)
        {
            case StOff: Log.Info("[Realtime] UDP 实时通道未启用（本区没开 / 未进区）"); break;
            case StConnecting: Log.Info($"[Realtime] 正在建立 UDP 实时通道（端口 {BoundPort}）…"); break;
            case StActive: Log.Info($"[Realtime] UDP 实时通道已激活（端口 {BoundPort}）→ 移动走 UDP，TCP 只留保活与关键请求"); break;
            default: Log.Warning("[Realtime] UDP 实时通道不可用 → **自动回退**到 TCP 实时通道（移动功能不受影响，只是少了“躲开队头阻塞”这一层）"); break;
        }
    }

    static void Read()
    {
        try
        {
            // However many somebody sends, the frame goes on.
            for (int left = 32; left > 0 && _sock!.Available > 0; left--)
                if (RealtimePacket.TryDecodeHelloAck(Packet, _sock.Receive(Packet), out bool ok)) State = ok ? StActive : StFailed;
        }
        catch (SocketException) { }     // a packet that nobody took, or one that is too long
    }
}

/*
 * Drives a NetClient over loopback against either a TestServer or the raw socket of Peer, and
 * checks which callback each answer reaches when answers come late, get lost, cannot be read or
 * find the line closed. Callbacks write into _heard, whose order is the evidence that the
 * assertions compare. Mishaps such as Delay and Lose have to be registered before the request they
 * are meant for is sent. TestServer.Until then waits for a condition, and Connect returns once the
 * client reports its line as open.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using VantorNet;

namespace Vantor.Tests;

public sealed class NetClientTests
{
    /// <summary>The server answers what it does not know, so any number does.</summary>
    const int Some = 900, Other = 901, Urgent = 902, Step = 13, LogIn = 2;

    /// <summary>
    /// xUnit builds a new instance for each test case, so the list starts empty and needs no
    /// clearing.
    /// </summary>
    readonly List<string> _heard = [];

    [Fact]
    public void One_request_is_under_way_at_a_time_and_steps_pass_it()
    {
        using var game = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        // Registered before the request goes out, so the answer to Some is held back until
        // SendLate and everything after it has to queue.
        server.Delay(Some);
        Ask(client, Some);
        Ask(client, Other);
        client.SendTracked(Urgent, null, Note("urgent"), priority: true);
        long given = client.SendTracked(Other, null, Note("never"));
        // False is the result for a request that still waits behind Some: it leaves the queue
        // unsent and "never" is not heard. For a request already sent the result is true, as the
        // next tests show.
        Assert.False(client.CancelPending(given));
        client.SendRealtime(Step, null, Note("step"));
        // The step is answered while Some is still withheld, which shows that realtime messages do
        // not wait in the queue. HadItsMishaps turns true once the registered delay has been used.
        TestServer.Until(() => _heard.Count == 1 && server.HadItsMishaps);
        server.SendLate();
        TestServer.Until(() => _heard.Count == 4);
        Assert.Equal(["step", $"{Some}", "urgent", $"{Other}"], _heard);
    }

    [Theory]
    [InlineData("while the same is asked again")]
    [InlineData("while nothing is under way")]
    [InlineData("never, since the line was lost")]
    public void A_late_answer_is_taken_for_no_other(string arrives)
    {
        using var game = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        server.Delay(LogIn);
        long ticket = client.SendTracked(LogIn, new LoginReq { username = "first", password = "secret" }, Note("late"));
        TestServer.Until(() => server.HadItsMishaps);
        // True, because the request had already gone out and its answer can still arrive.
        Assert.True(client.CancelPending(ticket));
        // The client still owes itself a late answer for this number, so a retry is refused. Other
        // numbers are not held up by it.
        Assert.False(client.CanRetryTimedOutRequest(LogIn));
        Assert.True(client.CanRetryTimedOutRequest(Some));

        if (arrives == "while nothing is under way")
        {
            server.SendLate();
            // The arrival of the late answer is what lifts the refusal, though its callback is not
            // called.
            TestServer.Until(() => client.CanRetryTimedOutRequest(LogIn));
        }
        else if (arrives == "never, since the line was lost")
        {
            // Closing the line also settles the matter, since answers of the old line cannot come
            // over the new one.
            client.ForceClose();
            Connect(client, server.GamePort);
        }
        else server.Delay(LogIn);       // answers never overtake each other
        string? name = null;
        client.Send(LogIn, new LoginReq { username = "second", password = "secret" }, reply => name = reply.Body<LoginResult>()!.username);
        TestServer.Until(() => server.HadItsMishaps);
        server.SendLate();
        TestServer.Until(() => name != null);
        // The withheld answer carries "first". A client that matched by number alone would hand it
        // to the second request, and the name would be wrong.
        Assert.Equal("second", name);
        Assert.Empty(_heard);
    }

    /// <summary>An error would end whatever waits for the answer: the gun would not come, nor the gold come back.</summary>
    [Fact]
    public void An_answer_that_this_game_cannot_read_is_none() => Assert.Null(new NetMsg { data = """{"username":[1]}""" }.Body<LoginResult>());

    [Fact]
    public void A_lost_answer_costs_one_more_and_no_third()
    {
        using var game = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        // Loses one answer. The request of the second GiveUp is answered, but that answer is
        // credited to the first, so its own callback stays silent too. The third request is then
        // heard.
        server.Lose(Some);
        GiveUp();
        GiveUp();       // its answer is taken for the first one's
        Ask(client, Some);
        TestServer.Until(() => _heard.Count == 1);

        void GiveUp()
        {
            long ticket = client.SendTracked(Some, null, Note("never"));
            client.SendRealtime(Step, null, Note("step"));
            // The step travels behind the request on the same line, so once it is heard, an answer
            // to the request would have come as well. Remove also takes the marker out, which lets
            // the count of 1 above mean the third request alone.
            TestServer.Until(() => _heard.Remove("step"));
            GameTime.Advance(5);
            Assert.True(client.CancelPending(ticket));
        }
    }

    [Fact]
    public void Late_answers_find_nobody_whatever_else_waits()
    {
        using var game = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        server.Delay(LogIn);
        server.Delay(LogIn);
        server.Delay(LogIn);
        // Both cancels return true, so each request was already sent: cancelling the first frees
        // the way for the second at once.
        foreach (string name in (string[])["first", "second"]) Assert.True(client.CancelPending(LogInAs(name)));
        LogInAs("third");
        Ask(client, Other);     // waits behind, and says nothing about what is on its way
        TestServer.Until(() => server.HadItsMishaps);
        server.SendLate();
        TestServer.Until(() => _heard.Count == 2);
        // The three logins are answered in order. The first two answers are dropped, the third
        // finds its callback, and then Other has its turn.
        Assert.Equal(["third", $"{Other}"], _heard);

        long LogInAs(string name) => client.SendTracked(LogIn, new LoginReq { username = name, password = "secret" }, reply => _heard.Add(reply.Body<LoginResult>()!.username!));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_waits_hears_of_the_end_of_the_line(bool isLost)
    {
        using var game = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        client.OnDisconnected += () => _heard.Add("lost");
        server.Lose(Some);
        Ask(client, Some);
        Ask(client, Other);
        client.SendRealtime(Step, null, Note("step"));
        TestServer.Until(() => server.HadItsMishaps && _heard.Count == 1);
        if (isLost) server.Restart(); else client.ForceClose();
        TestServer.Until(() => _heard.Count >= 3 && !client.Connected);
        // Gives a surplus callback, or a disconnect notice after ForceClose, time to show up.
        // ForceClose must not raise OnDisconnected.
        Host.Frames(5);
        Assert.Equal(["step", $"{Some} 连接已断开", $"{Other} 连接已断开", .. isLost ? ["lost"] : Array.Empty<string>()], _heard);
        Ask(client, Some);
        // Without a line the failure comes inside Send itself, so it can be read directly
        // afterwards and with a different message.
        Assert.Equal($"{Some} 未连接服务器", _heard[^1]);
    }

    /// <summary>
    /// An object in data arrives as its JSON text, a string arrives unescaped, and null arrives as
    /// empty. A null body marks text that must close the line.
    /// </summary>
    [Theory]
    [InlineData("""{"op":9500,"data":{"a":[1]}}""", """{"a":[1]}""")]
    [InlineData("""{"op":9500,"data":"{\"a\":[1]}","more":1}""", """{"a":[1]}""")]
    [InlineData("""{"op":9500,"code":0,"msg":null,"data":null}""", "")]
    [InlineData("""{"op":82,"data":"中文"}""", "中文")]
    [InlineData("[]", null)]
    [InlineData("", null)]
    public void Messages_are_read_in_any_pieces_and_nonsense_ends_the_line(string text, string? body)
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var peer = new Peer();
        var client = Connect(peer.Port);
        client.OnServerPush += _ => throw new InvalidOperationException("the next listener hears of it all the same");
        client.OnServerPush += push => _heard.Add(push.msg + push.data);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        // A frame is a four-byte big-endian length, one more byte, then the text: "[]" goes out as
        // 0, 0, 0, 2, 7 and two characters. One byte holds the length because each text here is
        // shorter than 256 bytes. Writing byte by byte forces the reader to piece frames together.
        foreach (byte one in (byte[])[0, 0, 0, (byte)bytes.Length, 7, .. bytes]) peer.Line.Write([one]);
        if (body == null) TestServer.Until(() => !client.Connected);
        else TestServer.Until(() => _heard.Count == 1);
        Assert.Equal(body == null ? [] : [body], _heard);
    }

    [Fact]
    public void The_last_save_gets_its_answer_without_a_frame_and_is_not_cut_by_the_log_out()
    {
        using var game = TestGame.Bare();
        using var peer = new Peer();
        var client = Connect(peer.Port);
        string save = new('存', 1_000_000);
        (string, int) heard = default;
        // RequestSync blocks the test's thread, so the peer needs one of its own. No frame runs in
        // between, hence the answer cannot depend on one.
        var server = new Thread(() =>
        {
            try
            {
                var ask = peer.Read();
                peer.Line.Write(Caller.Frame(ask.op));
                // Assigned after both reads have succeeded. If the log-out cuts the line early,
                // heard keeps its default and the comparison fails.
                heard = (ask.data, peer.Read().op);
            }
            catch (IOException) { }     // cut: nothing was heard
        });
        server.Start();
        Assert.Equal(0, client.RequestSync(7, save, 5000).code);
        client.SendLogoutSync();
        server.Join();
        Assert.Equal((save, 4), heard);
        Assert.Equal(NetMsg.Failed, client.RequestSync(7, save, 50).code);
    }

    [Fact]
    public void The_line_ends_with_the_program_and_nothing_of_it_reaches_the_next()
    {
        using var first = TestGame.Bare();
        using var server = new TestServer();
        var client = Connect(server.GamePort);
        client.OnDisconnected += () => _heard.Add("lost");
        server.Lose(Some);
        Ask(client, Some);
        // Disposed here and once more by its using at the end, so Dispose has to bear a second
        // call.
        first.Dispose();
        using var next = TestGame.Bare();
        TestServer.Until(() => server.Lines == 0);
        Host.Frames(5);
        Assert.Empty(_heard);
    }

    [Fact]
    public void A_server_that_is_not_there_is_no_error()
    {
        using var game = TestGame.Bare();
        int port;
        // Borrows a free port and gives it back, so nobody listens there when the client tries.
        using (var peer = new Peer()) port = peer.Port;
        bool? connected = null;
        Host.Post(async () => connected = await new NetClient().ConnectAsync("127.0.0.1", port));
        TestServer.Until(() => connected != null);
        Assert.False(connected);
    }

    /// <summary>
    /// A failure is written with its message and a success as the bare number, so "900" can only
    /// mean a real answer.
    /// </summary>
    void Ask(NetClient client, int op) => client.Send(op, null, reply => _heard.Add(reply.code == NetMsg.Failed ? $"{op} {reply.msg}" : $"{op}"));
    Action<NetMsg> Note(string what) => _ => _heard.Add(what);

    static NetClient Connect(int port)
    {
        var client = new NetClient();
        Connect(client, port);
        return client;
    }
    static void Connect(NetClient client, int port)
    {
        Host.Post(() => client.ConnectAsync("127.0.0.1", port));
        TestServer.Until(() => client.Connected);
    }

    /// <summary>The other end of a line, byte for byte.</summary>
    sealed class Peer : IDisposable
    {
        readonly TcpListener _listener = new(IPAddress.Loopback, 0);
        /// <summary>
        /// Accepting blocks until somebody connects, so it is put off to the first use of Line. The
        /// constructor can then return and the test can connect.
        /// </summary>
        readonly Lazy<NetworkStream> _line;

        public Peer()
        {
            _listener.Start();
            _line = new(() => _listener.AcceptTcpClient().GetStream());
        }
        public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;
        public NetworkStream Line => _line.Value;

        /// <summary>
        /// Blocks until a whole frame is there. The length is read from the first four bytes of the
        /// head, and the fifth is skipped.
        /// </summary>
        public NetMsg Read()
        {
            byte[] head = new byte[5];
            Line.ReadExactly(head);
            byte[] text = new byte[System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(head)];
            Line.ReadExactly(text);
            return NetClient.ParseEnvelope(Encoding.UTF8.GetString(text))!;
        }

        public void Dispose()
        {
            // Touching Line when nobody has connected would start the accept here and wait for a
            // client that does not come.
            if (_line.IsValueCreated) Line.Dispose();
            _listener.Stop();
        }
    }
}

/*
 * Starts a game server in this process and lets a thousand clients talk to it over local TCP
 * connections. The server hands its work to a queue that one thread empties. Enter logs a client
 * in, Play then sends its requests for thirty seconds, and Timed puts each answer's delay into one
 * of three shared bags. Say prints the middle and the 99th percentile once all clients are done.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Sockets;
using System.Text.Json;
using Vantor.Engine;
using Vantor.Server;
using VantorNet;

namespace Vantor.Bench;

/// <summary>A server with a thousand players on this computer, who walk, ask for equipment and store their saves. All of them share its processor.</summary>
public static class Players
{
    /// <summary>
    /// OnAMap spreads the players over 50 maps. Over 30 seconds each player sends 30 steps, 6
    /// requests for equipment and 1 save.
    /// </summary>
    const int Count = 1000, OnAMap = 20, Seconds = 30, SaveEvery = 30, AskEvery = 5, SaveLetters = 400_000;

    static readonly ConcurrentBag<double> _steps = [], _writes = [], _saves = [];

    public static void Measure()
    {
        Files.Content = Files.FindContent();
        GameStart.Prepare();
        string folder = Directory.CreateTempSubdirectory("rustland-bench-").FullName;
        using var work = new BlockingCollection<Action>();
        using (var server = new GameServer(new ServerSettings(folder, GamePort: 0, ContentPort: 0), work.Add))
        {
            DataUtil.InitData();
            // Runs the queued actions one after another, in the order they came. The loop ends
            // once CompleteAdding has been called and the queue is empty, which is what Join waits
            // for.
            var thread = new Thread(() => { foreach (var next in work.GetConsumingEnumerable()) next(); });
            thread.Start();
            long start = Stopwatch.GetTimestamp();
            var players = Task.WhenAll(Enumerable.Range(0, Count).Select(i => Enter(server.GamePort, i))).Result;
            Clock.Say($"{Count} logins", Stopwatch.GetElapsedTime(start).TotalSeconds, "s");
            Task.WaitAll(players.Select((player, i) => player.Play(i)).ToArray());
            Say("step", _steps, "100");
            Say("equipment issued, on the disk", _writes, "");
            Say("save stored", _saves, "");
            work.CompleteAdding();
            thread.Join();
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Picks by index from the sorted times: of 30,000 steps, numbers 15,000 and 29,700. An empty
    /// bag would throw.
    /// </summary>
    static void Say(string what, ConcurrentBag<double> times, string goal)
    {
        double[] all = [.. times.Order()];
        Clock.Say(what + ", in the middle", all[all.Length / 2], "ms");
        Clock.Say("  99 of 100", all[all.Length * 99 / 100], "ms", goal);
    }

    /// <summary>
    /// The requests build on each other: the first answer brings the account and the token, and the
    /// token goes into the second. Division puts players 0 to 19 on map0 and 980 to 999 on map49.
    /// </summary>
    static async Task<Player> Enter(int port, int number)
    {
        var player = new Player(port);
        var login = await player.Ask(2, new { username = "player" + number, password = "secret" });
        player.Account = login.GetProperty("accountId").GetInt64();
        await player.Ask(6, new { token = login.GetProperty("token").GetString() });
        await player.Ask(8, new { zip = 1 });
        await player.Ask(12, new { locId = "map" + number / OnAMap, x = 0.5, y = 0.5, dir = "Up" });
        return player;
    }

    sealed class Player(int port)
    {
        /// <summary>Packs to a quarter, as saves do.</summary>
        static readonly string _save = SaveCodec.Compress($$"""{"name":"{{new string([.. Enumerable.Range(0, SaveLetters).Select(_ => (char)('a' + Random.Shared.Next(4)))])}}"}""")!;

        /// <summary>
        /// NoDelay sends small packets at once; otherwise waiting to fill a packet could show up in
        /// the measured times.
        /// </summary>
        readonly NetworkStream _line = new TcpClient("127.0.0.1", port) { NoDelay = true }.GetStream();
        public long Account;

        public async Task Play(int number)
        {
            // Different starts within a second, so that the players do not all step at the same
            // moment.
            await Task.Delay(Random.Shared.Next(1000));
            for (int second = 0; second < Seconds; second++)
            {
                // Started before the requests and awaited after them: a round lasts a second
                // including the answers, or longer if they take longer.
                var next = Task.Delay(1000);
                await Timed(_steps, 13, new { x = second, y = 0.5, dir = "Up", seq = second + 1 });
                // Adding the number spreads the load: about 200 players ask in any round, not all
                // 1,000 in every fifth.
                if ((second + number) % AskEvery == 0)
                    await Timed(_writes, 61, new { reqId = $"r{second}", src = "shop", items = new[] { new { itemId = "ea_0001", num = 1 } } });
                if ((second + number) % SaveEvery == 0) await Timed(_saves, 7, new { data = _save, zip = 1, accountId = Account });
                await next;
            }
        }

        async Task Timed(ConcurrentBag<double> times, int op, object body)
        {
            long start = Stopwatch.GetTimestamp();
            await Ask(op, body);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        /// <summary>
        /// Sends one packet and reads until an answer with the same op comes. A player must await
        /// one Ask before the next, since two at once would read from the same stream and take each
        /// other's packets. An answer with a code other than 0 throws.
        /// </summary>
        public async Task<JsonElement> Ask(int op, object body)
        {
            // The body is serialized by itself and goes as a string inside the outer JSON. The
            // head is four bytes of length, highest first, which count the text without the head,
            // then a byte 1: a text of 300 bytes gives 0, 0, 1, 44, 1.
            byte[] text = JsonSerializer.SerializeToUtf8Bytes(new { op, code = 0, msg = "", data = JsonSerializer.Serialize(body) }), head = [0, 0, 0, 0, 1];
            BinaryPrimitives.WriteInt32BigEndian(head, text.Length);
            await _line.WriteAsync((byte[])[.. head, .. text]);
            while (true)
            {
                await _line.ReadExactlyAsync(head);
                byte[] answer = new byte[BinaryPrimitives.ReadInt32BigEndian(head)];
                await _line.ReadExactlyAsync(answer);
                var all = JsonDocument.Parse(answer).RootElement;
                if (all.GetProperty("op").GetInt32() != op) continue;       // somebody else has moved
                if (all.GetProperty("code").GetInt32() != 0) throw new InvalidDataException($"{op}: {all.GetProperty("msg")}");
                return all.GetProperty("data");
            }
        }
    }
}

/*
 * Lets a real BattleServer fight two battles in a row for two visitors over local sockets. Each
 * Visitor holds one player's side: Join opens a new line and sends room and team, and Tick answers
 * whatever the server says and keeps the results for the test. The local Until steps the game, the
 * server and the visitors it is given in one loop, so everything runs on the test's own thread. A
 * third visitor checks that a busy server turns others away.
 */
using Vantor.Testing;
using VantorMirrorBattle;
using VantorNet;

namespace Vantor.Tests.battleserver;

/// <summary>The battle server fights for two players, who are played by the test.</summary>
public sealed class ServerTests
{
    /// <summary>
    /// Join must come before Tick, because there is no line until then. Reply, Start and Over are
    /// null until their message has come, which is what the test waits for.
    /// </summary>
    sealed class Visitor(int port, long account) : IDisposable
    {
        BattleSocket _socket = new(0);
        PacketLine? _line;
        public JoinBattleReplyMsg? Reply;
        public BattleStartMsg? Start;
        public BattleOverMsg? Over;
        public readonly List<string> Seen = [];

        public void Join(string room, string team, string group)
        {
            // Each battle gets a new socket and so a new line, and what was kept from the last
            // battle is cleared, or the waits would end at once on old messages.
            _socket.Dispose();
            _socket = new(0);
            (_line, Reply, Start, Over) = (_socket.Call(port), null, null, null);
            Seen.Clear();
            Say(new JoinBattleMsg { roomKey = room, expectPlayers = 2, accountId = account });
            Say(new TeamSnapshotMsg { teamJson = team, enemyGroup = group });
        }

        void Say(object message) => _line!.Send(Wire.Write(message));

        public void Tick()
        {
            _socket.Tick();
            while (_line!.TryTake(out byte[] bytes))
                switch (Wire.Read(bytes))
                {
                    case JoinBattleReplyMsg reply: Reply = reply; break;
                    case BattleStartMsg start: Start = start; break;
                    // Orders go out for all expected units, including the other player's. All
                    // defend in turn 1 and attack e0 afterwards, so the battle shows both kinds of
                    // line and comes to an end.
                    case TurnStartMsg turn:
                        // The other's units do not listen.
                        foreach (string? unit in turn.expectedUnits!) Say(new SubmitCommandMsg { turn = turn.turn, unitId = unit, actionKind = turn.turn == 1 ? "defend" : "attack", targetUnitId = "e0" });
                        break;
                    case TurnResolveMsg round:
                        // An event becomes one line of text, so that two whole battles can be
                        // compared. Without units, with value 1 and hpAfter 0, it reads "1 Line >
                        // 1 0 " and then the note.
                        Seen.AddRange(round.events!.Select(e => $"{round.turn} {(BattleEventKind)e.kind} {e.fromUnit}>{e.toUnit} {e.value} {e.hpAfter} {e.note}"));
                        // The server is told that the turn was seen, as the real game does after
                        // playing it.
                        Say(new TurnPlayedMsg { turn = round.turn });
                        break;
                    case BattleOverMsg over:
                        Over = over;
                        Say(new BattleSettledAckMsg { battleId = over.battleId });
                        break;
                }
        }

        public void Dispose() => _socket.Dispose();
    }

    [Fact]
    public void Two_teams_see_the_same_battle_and_then_the_next_one()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        string team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer());
        int port;
        // The socket is closed at the end of this statement, which frees the port before the
        // server takes it.
        using (var free = FreePort.Open()) port = free.Port;
        using var server = new BattleServer(port);
        using var one = new Visitor(port, 1);
        using var other = new Visitor(port, 2);
        using var late = new Visitor(port, 3);
        void Until(Func<bool> test, params Visitor[] visitors)
        {
            // Gives up after 60 * 600 = 36000 frames. A visitor who is not passed in is not
            // ticked, and his messages wait.
            for (int frame = 0; frame < 60 * 600 && !test(); frame++)
            {
                Host.Step();
                server.Tick();
                foreach (var visitor in visitors) visitor.Tick();
            }
            Assert.True(test());
        }

        int last = 0;
        // The second round shows that the server is free again once a battle has been settled.
        for (int battle = 0; battle < 2; battle++)
        {
            one.Join("room", team, "EG_00010");
            Until(() => one.Reply != null, one);
            other.Join("room", team, "EG_00010");
            Until(() => one.Start != null && other.Start != null, one, other);
            // Asked after both have started, so the server is in the middle of a battle and has to
            // refuse another room.
            late.Join("elsewhere", team, "EG_00010");
            Until(() => late.Reply != null, one, other, late);
            Assert.Equal((true, true, false, "战斗服正忙"), (one.Reply!.Value.ok, other.Reply!.Value.ok, late.Reply!.Value.ok, late.Reply.Value.reason));
            Until(() => one.Over != null && other.Over != null, one, other);

            // Both players must have got the same events in the same order.
            Assert.Equal(one.Seen, other.Seen);
            Assert.Contains(one.Seen, line => line.Contains("Death"));
            Assert.Contains($"1 Line > 1 0 {SaveManager.GetSavePlayer()!.nameDic[ActorStat.HeroId]}的阿灰在防御", one.Seen);
            // The first act of a player's unit in turn 2. If there were none the index would be -1
            // and the next line would throw.
            int attack = one.Seen.FindIndex(line => line.StartsWith("2 Act p", StringComparison.Ordinal));
            Assert.EndsWith("攻击！", one.Seen[attack - 1]);        // read before it is seen
            Assert.NotEqual(one.Start!.Value.yourUnitId, other.Start!.Value.yourUnitId);
            Assert.Equal((1, true), (one.Over!.Value.winner, one.Over.Value.exp > 0));
            // last begins at 0 and then holds the id of the first battle, so ids must be above
            // zero and must grow.
            Assert.True(one.Over.Value.battleId > last);
            last = one.Over.Value.battleId;
            // The battle scene has to close, and the server gets one more tick, before the
            // visitors join again.
            Until(() => !GameManager.instance.BattleSceneBusy(), one, other);
            Host.Frames(60);
            server.Tick();
        }
    }
}

/*
 * Drives the hit pump against a small imitation of the server that miscarries on the second hit in
 * a chosen way. Fight queues the damage, drains the pump and returns the ledger, the error, what
 * the imitation counted and how many hit requests reached it. Comparing the count with the
 * requests shows whether a hit was repeated, dropped or counted twice. The local variables of
 * Fight are the server's memory, shared by all calls of the client's sender.
 */
using System.Text.Json.Nodes;
using Vantor.Testing;
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

/// <summary>Each hit on the boss counts once, whatever happens on the way.</summary>
public sealed class HitPumpTests
{
    enum Mishap { None, AnswerLost, NeverArrived, Refused, OtherNumber, SessionOver }

    /// <summary>Counts like the server, and the second hit has the mishap.</summary>
    static (WbBattleLedger Ledger, string Error, long Counted, int Requests) Fight(Mishap mishap, long life = 10_000)
    {
        using var game = TestGame.World();
        var (acked, counted, requests, isOver) = (0, 0L, 0, false);
        var client = new WorldBossClient((op, body) =>
        {
            // The client asks this to learn how far the server has counted. It is answered from
            // the same counters and is not added to the requests.
            if (op == 79) return Answer(op, new WbReconnect { sessionId = "s", ackedSeq = acked, confirmedDamage = counted, bossCurHp = life - counted, canResume = !isOver, settled = isOver });
            requests++;
            var hit = JsonNode.Parse(body)!["hits"]![0]!;
            int seq = (int)hit["seq"]!;
            var now = seq == 2 ? mishap : Mishap.None;
            // The mishap strikes once, so a second attempt at the same hit goes through.
            if (now != Mishap.None) mishap = Mishap.None;
            isOver |= now == Mishap.SessionOver;
            if (now == Mishap.Refused) return Task.FromResult<NetMsg?>(new() { op = op, code = 5, msg = "不行" });
            // These two leave before anything is counted. A hit that never arrived is sent again,
            // giving requests for 1, 2, 2 and 3.
            if (now is Mishap.NeverArrived or Mishap.SessionOver) return Task.FromResult<NetMsg?>(null);
            // The boss cannot lose more than he has: with a life of 2,500 the hits take 1,000,
            // then 1,500, then 0.
            long taken = Math.Min((long)hit["damage"]!, life - counted);
            (acked, counted) = (seq, counted + taken);
            // The hit is already counted when its answer is lost. The reconnect then reports
            // number 2 as received, so it is not repeated and three requests are enough.
            return now == Mishap.AnswerLost ? Task.FromResult<NetMsg?>(null)
                : Answer(op, new WbDamage { ackedSeq = now == Mishap.OtherNumber ? 1 : seq, acceptedDamage = taken, sessionDamage = counted, curHp = life - counted });
        }, wire: null);
        static Task<NetMsg?> Answer(int op, object body) => Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, body));

        var ledger = new WbBattleLedger("s", team: false, reporter: true, maxRounds: 25);
        var pump = new WorldBossHitPump(client, ledger, () => true, null, confirmedSeq: 0);
        // The hit of 0 is not sent, so the second request carries 2,000 and a smooth run needs
        // three requests for 6,000.
        foreach (int damage in (int[])[1000, 0, 2000, 3000]) pump.Add(1, damage, "7:main1");
        TestServer.Until(() => pump.Drain().IsCompleted);
        return (ledger, pump.Error ?? "", counted, requests);
    }

    [Theory]
    [InlineData(nameof(Mishap.None), 6000, 3, "")]
    [InlineData(nameof(Mishap.AnswerLost), 6000, 3, "")]
    [InlineData(nameof(Mishap.NeverArrived), 6000, 4, "")]
    [InlineData(nameof(Mishap.Refused), 1000, 2, "不行")]
    [InlineData(nameof(Mishap.OtherNumber), 3000, 2, "伤害确认数据不一致，已暂停本场结算")]
    [InlineData(nameof(Mishap.SessionOver), 1000, 2, "本次伤害结果无法核对，已停止补报，请查询个人记录")]
    public void Counts_once(string mishap, long counted, int requests, string error)
    {
        var fight = Fight(Enum.Parse<Mishap>(mishap));
        // An error goes together with an uncertain ledger. With a wrong number in the answer, the
        // server has counted 1,000 + 2,000, but the pump stops before the third hit.
        Assert.Equal((counted, requests, error, error != ""), (fight.Counted, fight.Requests, fight.Error, fight.Ledger.Uncertain));
        // Whoever cannot vouch for the damage does not settle.
        Assert.Equal(error == "", fight.Ledger.BeginEnd());
    }

    [Fact]
    public void Follows_the_server_when_the_boss_had_less_left()
    {
        var fight = Fight(Mishap.AnswerLost, life: 2500);
        // The ledger takes over the server's 2,500 in place of the 6,000 dealt, and nothing stays
        // pending.
        Assert.Equal((2500L, 0L, ""), (fight.Ledger.TotalDamage, fight.Ledger.PendingDamage, fight.Error));
    }
}

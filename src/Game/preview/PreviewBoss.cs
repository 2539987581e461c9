/*
 * Plays the server of a world boss fight inside the process. Start and StartOfTeam describe the
 * fight, and Client returns a WorldBossClient whose requests Answer settles at once, from a damage
 * total kept for that client alone.
 */
using System.Text.Json.Nodes;

namespace Vantor;

/// <summary>The world boss as a server of its own would tell of him.</summary>
static class PreviewBoss
{
    const long Life = 150_000;

    public static WbStart Start => new()
    {
        sessionId = "preview", battleSeed = Preview.BossSeed, rulesVersion = 2,
        bossData = new() { bossId = "world_boss", modelId = "Wanted_0012", maxHp = Life, curHp = Life, atk = 170, def = 250, maxRounds = 25, scaleMultiplier = 1, isWorldBoss = true, isFixedAttribute = true },
    };

    public static WbStart StartOfTeam
    {
        get
        {
            // Start builds a new object at each read, so the 20 rounds set here leave Start itself
            // at 25.
            var start = Start;
            start.bossData!.maxRounds = 20;
            return start;
        }
    }

    public static WorldBossClient Client()
    {
        long done = 0;
        return new((op, body) => Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, Answer(op, body))), wire: null);

        object Answer(int op, string body)
        {
            if (op == 78) return new WbEnd { settled = true, chestGranted = 1, soloDamage = done, sessionDamage = done };
            if (op == 79)
                return new WbReconnect { sessionId = "preview", settled = true, rounds = 20, chestGranted = 1, bossCurHp = Life - done, damageByAccount = [new() { accountId = NetSession.AccountId, damage = 30_000 }] };
            // Only the first hit is read, and a body without a hits entry counts as 0 damage. Hits
            // of 10,000 and then 5,000 give sessionDamage 15,000 and curHp 135,000.
            var hit = JsonNode.Parse(body)!["hits"]?[0];
            var (seq, damage) = ((int?)hit?["seq"] ?? 0, (long?)hit?["damage"] ?? 0);
            done += damage;
            return new WbDamage { ackedSeq = seq, acceptedDamage = damage, sessionDamage = done, curHp = Life - done };
        }
    }
}

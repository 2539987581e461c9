using System.Security.Cryptography;
using System.Text;

namespace Vantor;

public sealed partial class VerifiedIncomeClient
{
    public const int Protocol = 2;
    const int MostProofs = 100, LongestProof = 100;

    /// <summary>Gold from one source, as the server is asked for it.</summary>
    public class ClaimItemDto
    {
        /// <summary>"event", "task", "bounty", "story" or "battle".</summary>
        public string src = "";
        public long gold, legend;
        /// <summary>They name the source, which pays once.</summary>
        public string[] proofIds = [];
        /// <summary>1 when the server may grant another amount.</summary>
        public int acceptCanonical;
        // What a battle's gold can be checked by.
        public string nativeFacts = "";
        public int nativeRented, nativeVersion;
        public string nativeSummary = "", nativeSignature = "", nativeOpening = "", nativeGroup = "", nativeDungeon = "";
    }

    /// <summary>A claim from the moment when its source is used up until the server has a save with the gold.</summary>
    public sealed class Entry : ClaimItemDto
    {
        public string reqId = "";
        /// <summary>Why the server will not pay it. It is kept for whoever looks into it.</summary>
        public string review = "";
        /// <summary>What makes the source used up, for a save that lacks it.</summary>
        public string progressSnapshot = "";
        /// <summary>The server has no save yet in which the source is used up.</summary>
        public bool needsCheckpoint = true;
        /// <summary>The server may have paid already.</summary>
        public bool awaitingReceipt;
        /// <summary>The battle's room, while only the server knows the source of its gold; else 0.</summary>
        public long resolveRoom;

        [NonSerialized] public double retryAt;
        [NonSerialized] public int refusals;
        /// <summary>The gold is in the live save. A login that goes on from an older one claims it again.</summary>
        [NonSerialized] public bool isPaid;
    }

    public sealed class Journal
    {
        /// <summary>In the order of their income.</summary>
        public List<Entry> pending = [];

        /// <summary>The next play-through, until the server has it; else empty.</summary>
        public string cycleArchive = "";
        public int cycleFrom, cycleTo;
        /// <summary>Of the save at the server from which it began.</summary>
        public string cycleBeforeHash = "";
        /// <summary>A next play-through that the server cannot take any more, since the game went on elsewhere.</summary>
        public string cycleReview = "";
    }

    public sealed class ClaimRequestDto { public int incomeProtocol = Protocol; public string reqId = ""; public ClaimItemDto[] items = []; }
    /// <summary>Asks for the source of a room's gold.</summary>
    public sealed class SourceQueryDto { public int incomeProtocol = Protocol; public string kind = "nativeBattleSource"; public long roomId; }
    public sealed class OpeningDto { public int incomeProtocol = Protocol; public string kind = "nativeBattleOpening"; public long roomId; public string group = "", opening = "", dungeon = ""; }

    /// <summary>The same source gives the same id, in any order of its proofs.</summary>
    public static string Identity(long account, int zone, string source, string[] proofs)
    {
        if (source == "" || proofs.Length is 0 or > MostProofs) throw new ArgumentException("缺少收益来源");
        string[] sorted = [.. proofs.Order(StringComparer.Ordinal)];
        if (sorted.Distinct().Count() < sorted.Length || !Array.TrueForAll(sorted, proof => proof.Length <= LongestProof && proof.StartsWith($"income-{source}-", StringComparison.Ordinal)))
            throw new ArgumentException("收益来源凭据不一致");
        byte[] digest = SHA256.HashData(Encoding.UTF8.GetBytes(WireJson.Write(new { account, zone, source, proofs = sorted })));
        return "ir-" + Convert.ToHexStringLower(digest.AsSpan(0, 16));
    }
}

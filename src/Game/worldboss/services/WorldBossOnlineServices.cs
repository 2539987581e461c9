namespace Vantor;

/// <summary>
/// What the event gives to the player and takes from him, for one account in one zone. Each request is on the disk before it leaves, and goes out again under
/// the same id until the server has answered: so nothing happens twice.
/// </summary>
public sealed class WorldBossOnlineServices(WorldBossClient client)
{
    const int ChestOp = 80;

    readonly AccountJournal<WbJournalState> _journal = new((account, zone) => $"WorldBossRequests/{zone}_{account}.json");

    public bool Working { get; private set; }
    /// <summary>How many chests the server was asked for without an answer; 0 when all is settled.</summary>
    public int PendingChests => _journal.Content.chest?.index ?? 0;

    /// <summary>The prizes come by mail.</summary>
    public Task<WbChest> OpenChests(int count)
    {
        var journal = Free();
        if (journal.chest is { } open && open.index != count) throw new WbException(WbException.Mismatch, $"上次开箱尚未确认，请先重试打开{open.index}箱");
        // The line would take the answer for the late one.
        if (NetManager.Instance?.Client.CanRetryTimedOutRequest(ChestOp) == false) throw new WbException(WbException.Busy, "上次开箱还没有回音，请稍后重试");
        if (journal.chest == null)
        {
            journal.chest = new() { reqId = $"wb-chest-{Guid.NewGuid():N}", index = count };
            _journal.Write();
        }
        return Settle(() => client.Chest(count, journal.chest.reqId), () => journal.chest = null);
    }

    WbJournalState Free() => Working ? throw new WbException(WbException.Busy, "正在处理中，请稍后重试") : _journal.Content;

    /// <summary>An answer clears the entry, and so does a refusal. Anything else leaves open what has happened there.</summary>
    async Task<T> Settle<T>(Func<Task<T>> ask, Action clear)
    {
        Working = true;
        try
        {
            var answer = await ask();
            clear();
            _journal.Write();
            return answer;
        }
        catch (WbException refusal) when (refusal.Code > 0)
        {
            clear();
            _journal.Write();
            throw;
        }
        finally { Working = false; }
    }
}

/// <summary>The requests that the server has not answered yet, one of each kind.</summary>
public sealed class WbJournalState { public WbPendingMutation? chest; }
public sealed class WbPendingMutation { public string reqId = ""; public int index; }

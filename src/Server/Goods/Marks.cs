using System.Text.Json;

namespace Vantor.Server;

/// <summary>
/// Goods and gold lie in the players' saves. So whoever gives or takes some has the game leave a mark there, in the same write as the goods: the step
/// counts once the stored save shows it, and never happened when a login goes on without it.
/// </summary>
sealed class Marks(Zone zone)
{
    /// <summary>What the next save of an account may show.</summary>
    sealed class Awaited { public string[] marks = []; }

    readonly Dictionary<string, (Action<long, long> Shown, Action<long, long> Missing)> _kinds = [];

    /// <param name="kind">A mark is this and a number.</param>
    /// <param name="shown">Told the account and the number.</param>
    public void Add(string kind, Action<long, long> shown, Action<long, long> missing) => _kinds.Add(kind, (shown, missing));

    /// <summary>A number for a new mark: a save may still show marks of a server whose data is lost, or older than the save.</summary>
    public long Next(string of) => zone.Store.Next(of, since: DateTime.UnixEpoch);

    public void Await(long account, string kind, long id) => zone.Store.Put(account, new Awaited { marks = [.. Of(account).Append(kind + id).Distinct()] });

    /// <summary>With every save that is stored, in the same transaction.</summary>
    public void Stored(long account, Func<string, bool> has)
    {
        string[] marks = Of(account), shown = [.. marks.Where(has)];
        if (shown.Length == 0) return;
        zone.Store.Put(account, new Awaited { marks = [.. marks.Except(shown)] });
        foreach (string mark in shown) Find(mark, out long id).Shown(account, id);
    }

    /// <summary>With the first fetch after a login.</summary>
    public void Begun(long account)
    {
        string[] missing = Of(account);
        zone.Store.Remove<Awaited>(account);
        foreach (string mark in missing) Find(mark, out long id).Missing(account, id);
    }

    /// <summary>False when it is awaited no more.</summary>
    public bool TakeBack(long account, string kind, long id)
    {
        string[] marks = Of(account);
        if (!marks.Contains(kind + id)) return false;
        zone.Store.Put(account, new Awaited { marks = [.. marks.Where(mark => mark != kind + id)] });
        _kinds[kind].Missing(account, id);
        return true;
    }

    public static Func<string, bool> In(JsonElement save) =>
        mark => save.TryGetProperty("eventDic", out var events) && events.ValueKind == JsonValueKind.Object && events.TryGetProperty(mark, out _);

    string[] Of(long account) => zone.Store.Get<Awaited>(account)?.marks ?? [];

    (Action<long, long> Shown, Action<long, long> Missing) Find(string mark, out long id)
    {
        int end = mark.LastIndexOf('_') + 1;
        id = long.Parse(mark.AsSpan(end));
        return _kinds[mark[..end]];
    }
}

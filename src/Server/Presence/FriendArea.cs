/*
 * Keeps for each account one entry per other account, stored under the other's number. Ask writes
 * a request into both entries, or makes both friends when the other has asked already; Answer
 * confirms the request or removes both entries. Bind does all the writing, and Tell sends news to
 * whoever has a line.
 */
namespace Vantor.Server;

/// <summary>Who knows whom. Each of the two has an entry, and both are always written together.</summary>
sealed class FriendArea(Zone zone)
{
    const int News = 9500;
    /// <summary>
    /// List sends these numbers out as the type, so their order matters: AsksMe is 2, AskedByMe is
    /// 3.
    /// </summary>
    enum Tie { Friend = 1, AsksMe, AskedByMe }

    sealed class Known { public long account; public Tie tie; }

    [Op(300)]
    public object List(Player player) => new
    {
        friends = zone.Store.All<Known>(player.Account)
            .Select(known => new { known.account, name = zone.NameOf(known.account), type = (int)known.tie, online = IsHere(known.account) ? "在线" : "离线" }),
    };

    /// <summary>Who asks somebody that has asked him is his friend at once.</summary>
    [Op(301)]
    public void Ask(Player player, NetRawReq ask)
    {
        string name = Json.Read<FriendReq>(ask.data!).name!.Trim();
        if (zone.Named(name) is not { } wanted) throw new Refusal($"「{name}」不在线，等他来了再说");
        if (wanted == player) throw new Refusal("和自己早就是朋友了");
        // AskedByMe has no case: asking a second time changes nothing and sends no news.
        switch (zone.Store.Get<Known>(player.Account, wanted.Account.ToString())?.tie)
        {
            case Tie.Friend: throw new Refusal("你们已经是朋友了");
            case Tie.AsksMe: Befriend(player, wanted.Account); break;
            case null: Bind(player, wanted.Account, Tie.AskedByMe, Tie.AsksMe, $"「{player.Name}」想和你做朋友。\n按<key=Y>，在「好友」里回答。"); break;
        }
    }

    [Op(302)]
    public void Answer(Player player, NetRawReq ask)
    {
        var answer = Json.Read<FriendReq>(ask.data!);
        if (zone.Store.Get<Known>(player.Account, answer.account.ToString()) is not { } known) throw new Refusal("你们并不认识");
        // Yes counts only for the one who was asked; the asker cannot confirm his own request.
        if (answer.action == FriendReq.Yes && known.tie == Tie.AsksMe) Befriend(player, known.account);
        else if (answer.action is FriendReq.No or FriendReq.End)
        {
            // Whatever the tie was, both entries go, so this also withdraws a request or ends a
            // friendship.
            zone.Store.Remove<Known>(player.Account, known.account.ToString());
            zone.Store.Remove<Known>(known.account, player.Account.ToString());
            Tell(known.account);
        }
    }

    void Befriend(Player player, long other) => Bind(player, other, Tie.Friend, Tie.Friend, $"「{player.Name}」和你成了朋友");

    /// <param name="news">What the other reads while he walks.</param>
    void Bind(Player player, long other, Tie mine, Tie his, string news)
    {
        // When 7 asks 9, account 7 gets AskedByMe under "9" and account 9 gets AsksMe under "7".
        zone.Store.Put(player.Account, new Known { account = other, tie = mine }, other.ToString());
        zone.Store.Put(other, new Known { account = player.Account, tie = his }, player.Account.ToString());
        Tell(other, news);
    }

    /// <summary>
    /// Without a line nothing is sent; the entries wait in the store for List.
    /// </summary>
    void Tell(long account, string text = "") { if (zone.LineOf(account) is { } line) zone.Push(line, News, new { text }); }
    bool IsHere(long account) => zone.LineOf(account) != null;
}

namespace Vantor.Server;

/// <summary>
/// Money and things that wait for a player. A claim tells what the mail brings, as often as it is asked, until the stored save shows that it has arrived.
/// </summary>
sealed class MailArea
{
    public const string Claimed = "mail_claimed_";
    const int News = 9502, LongestPage = 50;
    /// <summary>So many mails that bring nothing any more stay to be read.</summary>
    const int KeptDone = 100;

    public enum Kind { Gift, Sale, Market }
    public enum State { New, Given, Done }
    public sealed class Mail
    {
        public long id, madeMs, gold, legend, diamond;
        /// <summary>What the receiver pays for it, and the offer that it comes from.</summary>
        public long price, offer;
        public Kind kind;
        public string title = "";
        /// <summary>As they lie in a save.</summary>
        public string[] items = [];
        public State state;
        /// <summary>The diamonds are in no save, so they stay when the claim never happened.</summary>
        public bool hasPaidDiamonds;
    }

    readonly Zone _zone;
    readonly Marks _marks;
    readonly Wallet _wallet;

    /// <summary>The receiver has it, and has paid its price.</summary>
    public event Action<Mail>? Paid;

    public MailArea(Zone zone, Marks marks, Wallet wallet)
    {
        (_zone, _marks, _wallet) = (zone, marks, wallet);
        marks.Add(Claimed, Finish, Renew);
    }

    Store Store => _zone.Store;
    public static long Now => new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds();

    public Mail Post(long account, Mail mail)
    {
        (mail.id, mail.madeMs) = (_marks.Next("mail"), Now);
        Put(account, mail);
        if (_zone.LineOf(account) is { } line)
            _zone.Push(line, News, new MailPushMsg { unclaimed = Of(account).Count(other => other.state != State.Done), title = mail.title, text = TextOf(mail) });
        return mail;
    }

    public Mail Claim(long account, long id)
    {
        if (Store.Get<Mail>(account, Key(id)) is not { } mail || mail.state == State.Done) throw new Refusal("这封邮件已经领过了");
        if (mail.state == State.Given) return mail;
        (mail.state, mail.madeMs) = (State.Given, Now);
        if (mail.diamond > 0 && !mail.hasPaidDiamonds)
        {
            _wallet.Give(account, mail.diamond);
            mail.hasPaidDiamonds = true;
        }
        Put(account, mail);
        _marks.Await(account, Claimed, id);
        return mail;
    }

    public List<Mail> Of(long account) => Store.All<Mail>(account);
    public void Withdraw(long account, Mail mail) => Store.Remove<Mail>(account, Key(mail.id));

    void Finish(long account, long id)
    {
        var mail = Store.Get<Mail>(account, Key(id))!;
        mail.state = State.Done;
        Put(account, mail);
        if (mail.price > 0) Paid?.Invoke(mail);
        foreach (var old in Of(account).Where(other => other.state == State.Done).SkipLast(KeptDone)) Withdraw(account, old);
    }

    void Renew(long account, long id)
    {
        // What it was for may never have happened either.
        if (Store.Get<Mail>(account, Key(id)) is not { } mail) return;
        (mail.state, mail.madeMs) = (State.New, Now);
        Put(account, mail);
    }

    void Put(long account, Mail mail) => Store.Put(account, mail, Key(mail.id));
    static string Key(long id) => $"{id:D12}";

    // ---- The player's mail window ----

    [Op(320)]
    public MailListResult List(Player player, NetRawReq ask)
    {
        var page = Json.Read<MailListReq>(ask.data!);
        var all = Of(player.Account);
        return new()
        {
            list = [.. PageOf(all, page.page, page.size).Select(ShownAs)], total = all.Count, unclaimed = all.Count(mail => mail.state != State.Done),
            pages = Pages(all.Count, page.size), page = Math.Max(1, page.page),
        };
    }

    [Op(321)]
    public MailDto Read(Player player, NetRawReq ask) =>
        ShownAs(Store.Get<Mail>(player.Account, Key(Json.Read<MailOpReq>(ask.data!).id)) ?? throw new Refusal("这封邮件已经不在了"));

    [Op(322)]
    public MailClaimResult Take(Player player, NetRawReq ask) => new() { claimed = [ShownAs(Claim(player.Account, Json.Read<MailOpReq>(ask.data!).id))] };

    /// <summary>What costs something is paid one by one.</summary>
    [Op(323)]
    public MailClaimResult TakePage(Player player, NetRawReq ask)
    {
        var page = Json.Read<MailClaimAllReq>(ask.data!);
        return new()
        {
            claimed = [.. PageOf(Of(player.Account), page.page, page.size).Where(mail => mail.state != State.Done && mail.price == 0)
                .Select(mail => ShownAs(Claim(player.Account, mail.id)))],
        };
    }

    /// <summary>What still brings something comes first, and of that the newest. Pages count from 1.</summary>
    static IEnumerable<Mail> PageOf(List<Mail> all, int page, int size) => all.AsEnumerable().Reverse().OrderBy(mail => mail.state).Skip((Math.Max(1, page) - 1) * SizeOf(size)).Take(SizeOf(size));
    public static int Pages(int count, int size) => Math.Max(1, (count + SizeOf(size) - 1) / SizeOf(size));
    public static int SizeOf(int size) => Math.Clamp(size, 1, LongestPage);

    public static MailDto ShownAs(Mail mail) => new()
    {
        id = mail.id, kind = (int)mail.kind, title = mail.title, rewardText = TextOf(mail), createdAt = TimeOf(mail.madeMs), claimed = mail.state == State.Done,
        rewardJson = WireJson.Write(new MailReward
        {
            mark = Claimed + mail.id, gold = mail.gold, legend = mail.legend, diamond = mail.diamond, price = mail.price,
            items = [.. mail.items.Select(item => WireJson.Read<ItemInstance>(item)!)],
        }),
    };

    static string TextOf(Mail mail) => string.Join("，", new[]
    {
        mail.gold > 0 ? $"{mail.gold} G" : "", mail.legend > 0 ? $"传说因子 {mail.legend}" : "", mail.diamond > 0 ? $"钻石 {mail.diamond}" : "",
    }.Concat(mail.items.Select(item => WireJson.Read<ItemInstance>(item)!).Select(item => item.GetShowNamePlain() + (item.num > 1 ? $" ×{item.num}" : "")))
        .Append(mail.price > 0 ? $"要付 {mail.price} G" : "").Where(part => part != ""));

    static string TimeOf(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds).ToLocalTime().ToString("M月d日 HH:mm");
}

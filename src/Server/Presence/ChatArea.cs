namespace Vantor.Server;

/// <summary>What players write to each other. Who comes later can read the last lines, until the server ends.</summary>
sealed class ChatArea(Zone zone)
{
    const int Kept = 50, LongestLine = 200, Push = 9100;
    const int World = 1, Server = 2, Private = 5;

    /// <summary>The account that a private line is for; names change hands.</summary>
    readonly List<(ChatMessage Line, long To)> _lines = [];

    [Op(9)]
    public void Send(Player player, ChatSendReq ask)
    {
        if (ask.channel is not (World or Server or Private)) throw new Refusal("这个频道还没有开放");
        string text = StringUtil.OnOneLine(ask.content!);
        if (text.Length is 0 or > LongestLine) throw new Refusal("一句话要有 1~200 个字");
        Player? receiver = null;
        if (ask.channel == Private && (receiver = zone.Named(ask.target!.Trim())) == null)
            throw new Refusal($"没有找到「{ask.target}」");
        var line = new ChatMessage
        {
            channel = ask.channel, fromAccountId = player.Account, fromName = player.Name, toName = receiver?.Name, content = text,
            timeMs = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(),
        };
        _lines.Add((line, receiver?.Account ?? 0));
        // Two who talk much in private push nobody else's lines out.
        var alike = _lines.Where(other => other.Line.channel == line.channel && (line.channel != Private || other.Line.fromAccountId == line.fromAccountId));
        if (alike.Count() > Kept) _lines.Remove(alike.First());
        zone.Push(receiver == null ? zone.Players.Values : new[] { player, receiver }.Distinct(), Push, line);
    }

    [Op(10)]
    public ChatHistoryResult History(Player player, ChatHistoryReq ask) => new()
    {
        messages = [.. (from said in _lines where said.Line.channel == ask.channel && (ask.channel != Private || said.Line.fromAccountId == player.Account || said.To == player.Account) select said.Line).TakeLast(Kept)],
    };
}

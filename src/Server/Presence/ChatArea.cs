namespace Vantor.Server;

/// <summary>What players write to each other. Who comes later can read the last lines, until the server ends.</summary>
sealed class ChatArea(Zone zone)
{
    const int Kept = 50, LongestLine = 200, Private = 5, Push = 9100;

    readonly List<ChatMessage> _lines = [];

    [Op(9)]
    public void Send(Player player, ChatSendReq ask)
    {
        string text = ask.content!.Trim();
        if (text.Length is 0 or > LongestLine) throw new Refusal("一句话要有 1~200 个字");
        Player? receiver = null;
        if (ask.channel == Private && (receiver = zone.Players.Values.FirstOrDefault(other => other.Name == ask.target!.Trim())) == null)
            throw new Refusal($"没有找到「{ask.target}」");
        var line = new ChatMessage
        {
            channel = ask.channel, fromAccountId = player.Account, fromName = player.Name, toName = receiver?.Name, content = text,
            timeMs = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(),
        };
        _lines.Add(line);
        if (_lines.Count(other => other.channel == line.channel) > Kept) _lines.Remove(_lines.First(other => other.channel == line.channel));
        zone.Push(receiver == null ? zone.Players.Values : new[] { player, receiver }.Distinct(), Push, line);
    }

    [Op(10)]
    public ChatHistoryResult History(Player player, ChatHistoryReq ask) => new()
    {
        messages = [.. _lines.Where(line => line.channel == ask.channel && (line.channel != Private || line.fromName == player.Name || line.toName == player.Name))],
    };
}

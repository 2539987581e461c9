/*
 * Checks and sends chat lines, fetches the last lines of a channel, and turns pushed lines into
 * events for whoever shows them. Requests go through NetManager. Nothing is returned to the
 * caller: refusals, server errors and results come back through the static events.
 */
namespace VantorNet;

/// <summary>What players write to each other. The window belongs to downloaded code, which hears of every line.</summary>
public static class ChatLogic
{
    const int Send = 9, History = 10, LongestLine = 200, Patience = 6000;
    const int World = 1, Server = 2, Team = 3, Legion = 4, Private = 5;

    public static event Action<ChatMessage>? OnMessage;
    /// <summary>For the player.</summary>
    public static event Action<string>? OnError;
    /// <summary>The channel and its last lines.</summary>
    public static event Action<int, List<ChatMessage>>? OnHistory;

    public static string ChannelName(int channel) => channel switch
    {
        World => "世界", Server => "区服", Team => "队伍", Legion => "军团", Private => "私聊", _ => "未知",
    };

    /// <param name="targetName">For a private line.</param>
    public static async void SendMessage(int channel, string? content, string? targetName)
    {
        string text = content?.Trim() ?? "";
        // The first reason that fits wins, so an empty line is reported as empty even without a
        // connection. Length counts after trimming: 200 characters pass, 201 do not.
        string? refusal = text == "" ? "消息不能为空"
            : text.Length > LongestLine ? "消息过长（上限 200 字）"
            : channel == Private && string.IsNullOrWhiteSpace(targetName) ? "请选择或输入私聊对象的名字"
            : channel is Team or Legion ? "队伍/军团频道将在对应系统上线后开放"
            : NetManager.Instance is not { Connected: true } ? "未连接服务器" : null;
        if (refusal != null) { OnError?.Invoke(refusal); return; }
        var ask = new ChatSendReq { channel = channel, target = channel == Private ? targetName!.Trim() : null, content = text };
        var reply = await NetManager.Instance!.RequestAsync(Send, ask, Patience);
        // Success raises no event here; the caller hears only of a code other than 0.
        if (reply.code != 0) OnError?.Invoke(reply.msg);
    }

    public static async void RequestHistory(int channel)
    {
        if (NetManager.Instance is not { Connected: true } net) { OnError?.Invoke("未连接服务器"); return; }
        var reply = await net.RequestAsync(History, new ChatHistoryReq { channel = channel }, Patience);
        if (reply.code != 0) { OnError?.Invoke("拉取历史失败：" + reply.msg); return; }
        // A reply without a body or without messages still gives listeners a list, an empty one.
        OnHistory?.Invoke(channel, [.. reply.Body<ChatHistoryResult>()?.messages ?? []]);
    }

    public static void HandlePush(NetMsg push)
    {
        // A push that reads as null raises nothing, and one that is not valid JSON leaves only a
        // warning in the log.
        try { if (WireJson.Read<ChatMessage>(push.data) is { } line) OnMessage?.Invoke(line); }
        catch (System.Text.Json.JsonException error) { Log.Warning("[ChatLogic] 解析推送失败：" + error.Message); }
    }
}

using Jint.Native;

namespace VantorNet;

/// <summary>What the features of downloaded code need besides the core.</summary>
public static partial class HotfixBridge
{
    public static bool IsOnline() => SaveManager.OnlineMode;

    /// <summary>Shows a <see cref="ScriptScreen"/>, or the open one anew. The code is told a button, "tab" or "say", then the row or tab, then what was typed.</summary>
    public static void ShowScreen(string json, JsValue told)
    {
        if (HotfixBootstrap.Domain is { } code && ScriptPanel.GetInstance() is { } panel && WireJson.Read<ScriptScreen>(json) is { } screen)
            panel.Open(screen, (what, at, text) => code.CallBack(told, what, at, text));
    }
    public static void CloseScreen() => ScriptPanel.GetInstance()?.Close();
    public static string GetScreenTitle() => ScriptPanel.GetInstance() is { Entity.Shown: true } panel ? panel.Title : "";

    // The terminal opens these, and B leads back to it.
    public static void OpenArena() => OpenFromTerminal(ArenaPanel.GetInstance(), panel => panel.Open());
    public static void OpenWorldBoss() => OpenFromTerminal(WorldBossPanel.GetInstance(), panel => panel.Enter());
    static void OpenFromTerminal<T>(T? panel, Action<T> open) where T : Panel
    {
        if (panel == null) return;
        open(panel);
        panel.isFromTerminal = panel.Entity.Shown;
    }

    public static void SendChat(int channel, string text, string target) => ChatLogic.SendMessage(channel, text, target);
    public static void AskChatHistory(int channel) { if (sampleAnswers == null) ChatLogic.RequestHistory(channel); }

    /// <summary>From now on the code hears what players write.</summary>
    internal static void ListenToChat()
    {
        ChatLogic.OnMessage += line => RequestEvent("chatLine", WireJson.Write(line));
        ChatLogic.OnHistory += (channel, messages) => RequestEvent("chatHistory", WireJson.Write(new { channel, messages }));
        ChatLogic.OnError += reason => RequestEvent("chatError", WireJson.Write(new { reason }));
    }
}

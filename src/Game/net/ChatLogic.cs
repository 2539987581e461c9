namespace VantorNet;

/// <summary>What players write to each other.</summary>
public static class ChatLogic
{
    [NotBuilt] public static void HandlePush(NetMsg push) { }
}

namespace VantorNet;

/// <summary>The quick channel for steps on the map.</summary>
public static class RealtimeUdpClient
{
    [NotBuilt] public static void Tick() { }
}

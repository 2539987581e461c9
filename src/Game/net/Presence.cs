namespace VantorNet
{
    /// <summary>The quick channel for steps on the map.</summary>
    public static class RealtimeUdpClient
    {
        [NotBuilt] public static void Tick() { }
    }
}

namespace Vantor
{
    /// <summary>Shows other players on the same map, and this one to them.</summary>
    public sealed class SameScreenAgent : Component
    {
        /// <summary>The leader has jumped: the place is reported anew.</summary>
        [NotBuilt] public static void ResetReportedCell() { }
        /// <summary>"no" is no tank.</summary>
        [NotBuilt] public static void NotifyVehicleChange(string tankId, string tankIdOld) { }
        /// <summary>The server tells of somebody on the same map.</summary>
        [NotBuilt] public static void HandleScenePush(NetMsg push) { }
        /// <summary>The server may have forgotten where everybody stands.</summary>
        [NotBuilt] public static void OnReconnected() { }
    }
}

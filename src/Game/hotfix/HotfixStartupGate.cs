namespace VantorNet;

/// <summary>Holds the title back until downloads are ready.</summary>
public static class HotfixStartupGate
{
    /// <summary>Ends in any case: whoever has no code yet can still play offline.</summary>
    /// <param name="patience">Real seconds.</param>
    public static IEnumerable<Wait> WaitGate(float patience)
    {
        HotfixBootstrap.BeginCheck();
        AssetService.Begin();
        HotfixUpdatePanel.ShowGate();
        double end = GameTime.Unscaled + patience;
        yield return Wait.Until(() => HotfixUpdatePanel.IsClosed || GameTime.Unscaled >= end || HotfixBootstrap.CheckFinished && !HotfixBootstrap.ReadyForOnlineGame);
        HotfixUpdatePanel.HideGate();
    }
}

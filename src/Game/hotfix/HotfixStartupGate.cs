namespace VantorNet;

/// <summary>Holds the title back until downloads are ready.</summary>
public static class HotfixStartupGate
{
    /// <summary>Ends in any case: whoever has no code yet can still play offline.</summary>
    /// <param name="patience">Real seconds in which nothing of the package arrives.</param>
    public static IEnumerable<Wait> WaitGate(float patience)
    {
        HotfixBootstrap.BeginCheck();
        AssetService.Begin();
        HotfixUpdatePanel.ShowGate();
        var (end, seen) = (GameTime.Unscaled + patience, 0L);
        yield return Wait.Until(() => HotfixUpdatePanel.IsClosed || !Moves() && GameTime.Unscaled >= end || HotfixBootstrap.CheckFinished && !HotfixBootstrap.ReadyForOnlineGame);
        HotfixUpdatePanel.HideGate();

        bool Moves()
        {
            if (AssetService.Progress.Done == seen) return false;
            (end, seen) = (GameTime.Unscaled + patience, AssetService.Progress.Done);
            return true;
        }
    }
}

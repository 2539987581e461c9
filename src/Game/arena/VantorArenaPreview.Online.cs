namespace Vantor;

/// <summary>A match against the server: it has the teams, fights the rounds and keeps the points.</summary>
public sealed partial class VantorArenaPreview
{
    public static void OpenOnlineFirstRound(BattleManager battle) { }
    public static void SubmitOnlineRound(BattleManager battle, List<BattleCommand> commands) { }
    /// <summary>True when an escape gives up a match.</summary>
    public static bool Forfeit(BattleManager battle) => false;
    void Tell(string message) { }
}

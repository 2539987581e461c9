namespace Vantor;

/// <summary>Switches of the running battle. They hold until they are cleared; the battle itself clears only those of a match.</summary>
public static class BattleRules
{
    /// <summary>Neither experience nor gold nor items.</summary>
    public static bool NoDrop;
    /// <summary>Nothing is used up.</summary>
    public static bool NoConsume;
    /// <summary>Some items do fixed damage in battles whose tag begins with theirs.</summary>
    public static string Tag = "";

    /// <summary>A friendly match leaves the party as it was.</summary>
    public static bool Friendly;
    /// <summary>The enemies are another player's party.</summary>
    public static bool PvpMode;
    /// <summary>That party, as a saved team.</summary>
    public static string? PvpOppTeamJson;
    public static long PvpOppAccount;
    /// <summary>It stands in its place.</summary>
    public static bool PvpOppReady;

    /// <summary>A ranked match runs on this computer.</summary>
    public static bool LocalArena => VantorArenaPreview.InMatch;
    public static bool Any => NoDrop || NoConsume || Friendly || Tag != "";

    public static void Clear() => (NoDrop, NoConsume, Tag) = (false, false, "");
    public static void ClearFriendly() => (Friendly, PvpMode, PvpOppTeamJson, PvpOppAccount, PvpOppReady) = (false, false, null, 0, false);

    public static string Describe()
    {
        // Downloaded code takes the line apart at this sign, which no tag contains.
        const char separator = '\u0001';
        return string.Join(separator, $"noDrop={Digit(NoDrop)}", $"noConsume={Digit(NoConsume)}", $"friendly={Digit(Friendly)}", $"tag={Tag}");

        static char Digit(bool on) => on ? '1' : '0';
    }
}

namespace Vantor;

/// <summary>Whatever brings the player gold goes this way.</summary>
public static class GoldIncome
{
    /// <summary>Where the server credits gold it is claimed there, else the purse gets it, as far as it holds any more.</summary>
    /// <param name="source">Tells the server where the gold comes from; <paramref name="note"/> the same more closely.</param>
    /// <param name="claim">Asks the server for it; false when that cannot be done now. Without one the purse gets it everywhere.</param>
    /// <returns>False when the claim was refused, and has to be made again.</returns>
    public static bool Earn(string source, int gold, string note, Func<bool>? claim = null)
    {
        if (claim != null && VerifiedIncomeClient.Enabled) return claim();
        var save = SaveManager.GetSavePlayer()!;
        int added = Math.Min(gold, int.MaxValue - save.gold);
        save.gold += added;
        IncomeReportClient.Report(source, added, 0, note);
        return true;
    }
}

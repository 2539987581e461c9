using Authorization = Vantor.IncomeReportClient.Authorization;
using Req = Vantor.IncomeReportClient.Req;

namespace Vantor.Server;

/// <summary>Hears what players have earned.</summary>
sealed class IncomeArea
{
    /// <summary>The game is trusted with its gold, so all of it counts.</summary>
    [Op(58)]
    public Authorization Hear(Player player, Req ask) => new()
    {
        granted = [.. ask.items.Select(item => new IncomeReportClient.Grant { src = item.src, reportedGold = item.gold, grantedGold = item.gold })],
    };
}

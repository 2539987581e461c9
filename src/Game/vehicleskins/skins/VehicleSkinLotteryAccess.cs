namespace Vantor;

/// <summary>Vending machines sell skins for tanks while there are any.</summary>
public static class VehicleSkinLotteryAccess
{
    /// <summary>False when there are none. Else it has taken over, and tells when it is done.</summary>
    [NotBuilt] public static bool TryOpen(Action? finished) => false;
}

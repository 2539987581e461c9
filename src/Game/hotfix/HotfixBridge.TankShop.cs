/*
 * Hands calls of downloaded code on to the catalogue panel and the purchase state; ids, receipts
 * and results pass through unchanged, and these members add no checks of their own.
 */
namespace VantorNet;

/// <summary>The catalogue of tanks that cost diamonds. Downloaded code buys, the game shows and delivers.</summary>
public static partial class HotfixBridge
{
    public static bool IsDiamondTankCatalogOpen() => DiamondTankCatalogPanel.IsOpen;
    public static void OpenDiamondTankCatalog(string initialId) => OpenFromTerminal(DiamondTankCatalogPanel.GetInstance(), panel => panel.Open(initialId));
    public static bool DiamondTankReady(string id) => DiamondTankCatalogPanel.Ready(id);
    public static bool DiamondTankPurchaseCanBuy(string id) => DiamondTankPurchaseState.CanBuy(id);
    public static bool ApplyDiamondTankPurchaseReceipt(string id, string json) => DiamondTankPurchaseState.ApplyReceipt(id, json);
    /// <summary>
    /// Does nothing when there is no panel instance, and the caller isn't told.
    /// </summary>
    public static void CompleteDiamondTankPurchase(string id, bool success, string message) => DiamondTankCatalogPanel.GetInstance()?.CompletePurchase(id, success, message);
}

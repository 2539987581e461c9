namespace Vantor;

/// <summary>The lottery of the vending machines.</summary>
public sealed class AutoSellPanel : Panel
{
    public static AutoSellPanel instance = null!;
    public static AutoSellPanel? GetInstance() => instance;

    /// <param name="awardItemId">The prize.</param>
    [NotBuilt] public void Open(List<IdValue> goods, string awardItemId) { }
}

namespace Vantor;

/// <summary>Prices that differ from town to town.</summary>
public static class DocumentShopRules
{
    /// <summary>The map on which the party stands.</summary>
    public static string CurrentLocation() =>
        GameManager.GetInstance()?.activeGameSceneId is { Length: > 0 } map ? map : SaveManager.GetSavePlayer()?.locId ?? "";

    public static int BuyPrice(string id, int normalPrice) => id == "ta_shop_125" && CurrentLocation() == "无歌村战车工具武器店" ? 6000 : normalPrice;

    /// <summary>The better engine of two lines costs less than the one before it.</summary>
    public static int EngineUpgradePrice(ItemData next, ItemData current, int normalPrice) => (current.id, next.id) switch
    {
        ("te_0050", "te_0051") when normalPrice < 0 => -normalPrice,
        ("te_0031", "te_0032") when CurrentLocation() == "Dovrin镇战车改造店" => 670,
        _ => normalPrice,
    };
}

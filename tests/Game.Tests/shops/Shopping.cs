using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

/// <summary>What a customer sees.</summary>
static class Shopping
{
    public static string TalkOf(Panel shop) => TextOf(shop, "Bottom/Content/Talk");
    public static string MessageOf(CounterPanel counter) => TextOf(counter, "Bottom/Result");

    /// <summary>Whether the ware is better than what the first member or tank has in that place, with the sign and the text for it.</summary>
    public static void AssertCompared(BuyPanel shop, int place, string verdict, string text)
    {
        var slot = shop.Entity.Need("Bottom/Compare/0");
        Assert.Equal((place, verdict != "", text), (shop.weaponIndex, slot.Child(1)!.On, slot.Child(2)!.Need<Text>().Content));
        if (verdict != "") Assert.Same(SpriteUtil.GetBattleIcon(verdict), slot.Child(1)!.Need<Image>().Sprite);
    }
}

namespace Vantor.Tests.equipment;

/// <summary>Small definitions, so that balancing breaks no test.</summary>
static class Wardrobe
{
    public static SavePlayer Save => SaveManager.GetSavePlayer()!;
    public static ActorStat Hero => Save.actors[0];

    /// <summary>An item of the given kind and value that everybody can wear, or nobody.</summary>
    public static ItemInstance Item(string id, ItemType type, int value = 10, int count = 1, bool wearable = true, int gold = 0)
    {
        var data = new Entity(id).Add<ItemData>();
        (data.id, data.itemType, data.value, data.gold, data.canEquipProp) = (id, type, value, gold, wearable ? [ActorProfession.All] : null);
        if (!DataUtil.IsEquip(type)) data.stack = 99;
        DataUtil.itemDataDic[id] = data;
        return new ItemInstance { id = id, itemType = type, num = count };
    }

    /// <summary>Fills the bag with these alone.</summary>
    public static void Pack(params ItemInstance[] items)
    {
        Save.items.Clear();
        Save.items.AddRange(items);
        MenuPanel.instance.Open((0, 3));
    }

    public static string TextOf(Panel panel, string path) => panel.Entity.Need(path).Need<Text>().Content;

    /// <summary>Ends the typing, then goes on.</summary>
    public static void Read() => Testing.TestGame.Taps(Testing.Key.A, Testing.Key.A);
}

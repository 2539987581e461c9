/*
 * Finds the cannons in a save and says where each one is. Places walks weapon holes, tank items,
 * backpack and warehouse in that order, and Describe searches its result for one instance id.
 * Exactly one match gives name and place; none or several give the text that asks for a refresh.
 */
namespace Vantor;

/// <summary>Where the 815 cannons of a save are.</summary>
public static class WorldBossSkinPresentation
{
    /// <summary>Those that are ready to fire come first.</summary>
    public static IEnumerable<(ItemInstance Cannon, string Where)> Places(SavePlayer save)
    {
        var inTanks = save.tanks.ConvertAll(tank => (Name: StringUtil.GetTankName(tank.id), Tank: tank));
        return inTanks.SelectMany(at => Among(at.Tank.holes, i => $"{at.Name}·武器槽{i}"))
            .Concat(inTanks.SelectMany(at => Among(at.Tank.items, i => $"{at.Name}·车内第{i}件（尚未装入武器槽）")))
            .Concat(Among(save.items, i => $"背包第{i}件（尚未装车）"))
            .Concat(Among(save.warehouseList, i => $"仓库第{i}件（尚未装车）"));

        // Numbers are given before the filter, so they count slots, not cannons: a cannon in the
        // third hole reads 3 even when the first two are empty.
        static IEnumerable<(ItemInstance, string)> Among(IEnumerable<ItemInstance?> things, Func<int, string> where) =>
            things.Index().Where(thing => WorldBossSkinItemMenu.IsCannon(thing.Item)).Select(thing => (thing.Item!, where(thing.Index + 1)));
    }

    /// <summary>Name and place.</summary>
    public static string Describe(SavePlayer save, string? weapon) =>
        Places(save).Where(place => place.Cannon.instanceId == weapon).ToArray() is [var (cannon, where)] ? $"{cannon.GetShowNamePlain()}\n位置：{where}" : "炮的位置尚未同步，请返回地图后刷新";
}

namespace Vantor.Tests.core;

static class Definitions
{
    /// <summary>Puts a small definition into a table, so that balancing the real ones breaks no test.</summary>
    public static T Define<T>(this OrderedDictionary<string, T> table, string id, Action<T>? fill = null) where T : Component, new()
    {
        var definition = new Entity(id).Add<T>();
        fill?.Invoke(definition);
        return table[id] = definition;
    }

    public static ItemInstance Piece(string id, Action<ItemData> fill)
    {
        DataUtil.itemDataDic.Define(id, fill);
        return new ItemInstance(id, 1, false, 0, 0);
    }

    /// <summary>One clear dot, known by its name.</summary>
    public static Sprite Picture(string name) => new(name, new Picture(1, 1, new byte[4]), (0, 0, 1, 1), default);
}

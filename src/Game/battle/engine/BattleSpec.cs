using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vantor;

/// <summary>Describes a group of enemies that no content file holds. <see cref="RuntimeEnemyGroup"/> makes it.</summary>
public sealed class BattleSpec
{
    // Other programs write and read these names, in this order.
    public bool isBoss;
    /// <summary>The enemy that stands for the group when it is lured (诱敌).</summary>
    public string? youdiEnemyId;
    public List<BattleSpecUnit>? units;

    public static BattleSpec New() => new() { units = [] };

    public BattleSpec Add(string enemyId, int legendLevel, float x, float y) =>
        Add(new() { enemyId = enemyId, legendLevel = legendLevel, x = x, y = y });
    /// <summary>An enemy without a definition.</summary>
    public BattleSpec AddCustom(string name, int hpMax, int atk, int def, int speed, List<string>? sprites, float x, float y) =>
        Add(new() { name = name, hpMax = hpMax, atk = atk, def = def, speed = speed, sprites = sprites, x = x, y = y });

    BattleSpec Add(BattleSpecUnit unit)
    {
        (units ??= []).Add(unit);
        return this;
    }

    /// <summary>Raises a <see cref="JsonException"/> for a text that is none.</summary>
    public static BattleSpec? FromJson(string text) => WireJson.Read<BattleSpec>(text);

    /// <summary>Empty when it cannot be written.</summary>
    public string ToJson()
    {
        try { return WireJson.Write(this); }
        catch (Exception error)
        {
            Log.Warning($"[Battle] 敌群描述无法写成文本：{error.Message}");
            return "";
        }
    }
}

public sealed class BattleSpecUnit
{
    /// <summary>With it, the values below come from the enemy's definition.</summary>
    public string? enemyId;
    /// <summary>Empty for the definition's own.</summary>
    public string? name;
    public int legendLevel;
    public int hpMax, atk, def, speed, hit, miss;
    public int exp, gold;
    /// <summary>In the group; both 0 for the usual place.</summary>
    public float x, y;
    /// <summary>Below "Image/Enemy".</summary>
    public List<string>? sprites;
}

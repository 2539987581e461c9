namespace Vantor;

/// <summary>Rounding, directions and the price curves of the tank workshops. Halves go to the even neighbour.</summary>
public static class MathUtil
{
    // The prices grow with the single-precision 1.1, which lies a little above 1.1 and raises some prices by one.
    const double PriceGrowth = 1.1f;

    public static int GetInt(float value) => (int)MathF.Round(value);
    public static int RoundInt(float v) => (int)Math.Round((double)v);

    /// <summary>Each axis to one decimal.</summary>
    public static Vector3 FormatPos(Vector3 position) => new(OneDecimal(position.X), OneDecimal(position.Y), OneDecimal(position.Z));
    static float OneDecimal(float value) => (float)Math.Round((double)value, 1);

    /// <summary>One cell in that direction.</summary>
    public static Vector3 Way(string direction) => direction switch
    {
        "Up" => Vector3.UnitY, "Down" => -Vector3.UnitY, "Left" => -Vector3.UnitX, "Right" => Vector3.UnitX, _ => Vector3.Zero,
    };

    public static Vector2 GetVectorFromAngle(float angleInDegrees, float length)
    {
        var (sin, cos) = MathF.SinCos(angleInDegrees * 0.017453292f);
        return new Vector2(cos, sin) * length;
    }

    /// <summary>Of length 1, or zero in the rare case that the draw lies on the middle.</summary>
    public static Vector2 GetRandomDire()
    {
        var drawn = new Vector2(Dice.Range(-1f, 1f), Dice.Range(-1f, 1f));
        float length = drawn.Length();
        return length > 0.00001f ? drawn / length : Vector2.Zero;
    }

    public static float GetRandomFloat() => Dice.Range(0f, 1f);

    public static float Log(int x) => (float)Math.Log(x / 50f + 1, 1.1);

    public static int GetUpgradeEngineDefMoney(int engineLevel) => UpgradeMoney(engineLevel, 100);
    public static int GetUpgradeAmmoMoney(int level) => UpgradeMoney(level, 200);
    public static int GetUpgradeTankItemMoney(int level) => UpgradeMoney(level, 300);
    public static int GetUpgradeDipanDefMoney(int engineLevel) => UpgradeMoney(engineLevel, 300);

    // A price too large for a whole number stays the largest one, so that it never turns into a gift.
    static int UpgradeMoney(int level, int moneyPerLevel) => (int)(Math.Pow(PriceGrowth, level) * (level * moneyPerLevel));

    /// <summary>Price of swapping the old engine for the new one.</summary>
    public static int GetUpgradeEngineBaseMoney(ItemData itemDataNew, ItemData itemDataOld) =>
        DocumentShopRules.EngineUpgradePrice(itemDataNew, itemDataOld, (int)((itemDataNew.gold - itemDataOld.gold) * 1.5f));
}

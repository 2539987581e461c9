namespace Vantor;

/// <summary>A buff on a unit.</summary>
public sealed class BuffInstance
{
    public string id;
    public BuffType buffType;
    public BuffRemoveType buffRemoveType;
    public int turnLeft;
    /// <summary>Strength: an affix's stars, the damage of burning, and whatever else the buff counts.</summary>
    public int intensity;
    /// <summary>Numbers that the buff's rule reads: "25", "10-20".</summary>
    public string? remark;
    /// <summary>The effect shown on the unit; it goes with the buff.</summary>
    public string? animId;

    public BuffInstance(BuffConfig config, int turnLeft, int intensity)
    {
        (id, buffType, buffRemoveType) = (config.id, config.buffType, config.buffRemoveType);
        this.turnLeft = Math.Min(turnLeft, config.maxTurnLeft);
        this.intensity = Math.Min(intensity, config.maxIntensity);
    }
}

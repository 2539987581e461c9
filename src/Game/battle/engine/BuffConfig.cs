namespace Vantor;

public enum BuffType { None, GoodBuff, BadBuff }

/// <summary>When a buff loses a turn: at the end of each round, or by a rule of its own.</summary>
public enum BuffRemoveType { BigTurnEnd, None }

/// <summary>The definition of a buff.</summary>
public sealed class BuffConfig : Component
{
    public string id = "";
    public BuffType buffType;
    public BuffRemoveType buffRemoveType;
    public int maxIntensity = 9999;
    public int maxTurnLeft = 9999;
    /// <summary>The share of a hit's damage that becomes the buff's strength.</summary>
    public float damageTransIntensityRate = 0.5f;
    public bool isTakeOutBattle;
    /// <summary>The effect shown.</summary>
    public string animId = "";
}

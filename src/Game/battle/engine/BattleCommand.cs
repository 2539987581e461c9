namespace Vantor;

public enum BattleCommanType
{
    HumanWeapon, TankWeapon, TankFeature, HumanSkill, HumanItem,
    /// <summary>Defend (防御).</summary>
    Fangyu,
    /// <summary>Cover another (掩护).</summary>
    Yanhu,
    Escape, TankAmmo, Idel, TankComputer,
}

/// <summary>What a unit does in a round.</summary>
public sealed class BattleCommand
{
    /// <summary>Of the weapon, shell, item or skill; none for bare hands.</summary>
    public string? originId;
    public BattleCommanType originType;
    public ItemInstance? itemInstance;
    public SkillInstance? skillInstance;
}

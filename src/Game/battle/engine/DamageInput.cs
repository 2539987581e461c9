namespace Vantor;

/// <summary>One hit: who hits whom with what, and what comes of it.</summary>
public sealed class DamageInput
{
    public int atk, def, hit, miss;
    /// <summary>-1 until it is known.</summary>
    public int damage = -1;
    /// <summary>The second one is that of the weapon itself, before buffs change it.</summary>
    public DamageType type, originType;
    /// <summary>None for burning, bleeding and the like; these may lack an attacker too.</summary>
    public BattleCommand? bc;
    public Battler? atker;
    public Battler defer;

    public bool isMiss;
    /// <summary>Critical (暴击).</summary>
    public bool isBaoji;
    public bool isSuperCritical;
    /// <summary>The shield took the hit and broke.</summary>
    public bool isShieldBroken;
    /// <summary>A part of the tank breaks for certain.</summary>
    public bool forcePartBreak;
    /// <summary>What an item does in battles of its tag, whatever else counts; -1 for none.</summary>
    public int fixedDamage = -1;
    /// <summary>Above 0 the hit heals by so much instead.</summary>
    public int healTargetPending;

    /// <summary>Rolls the hit of a command and computes all of it.</summary>
    [NotBuilt] public DamageInput(BattleCommand bc, Battler defer, DamageType damageType)
    {
        (this.bc, atker, this.defer, type, originType) = (bc, bc.user, defer, damageType, damageType);
        damage = 0;
    }

    /// <summary>A hit whose damage is known.</summary>
    [NotBuilt] public DamageInput(int damage, Battler? atker, Battler defer, DamageType type)
    {
        (this.atker, this.defer, this.type, originType) = (atker, defer, type, type);
        this.damage = Math.Max(0, damage);
    }

    [NotBuilt] public void CalcDamage() { }
    /// <summary>Resistances.</summary>
    [NotBuilt] public void CalcDamageForType() { }
    [NotBuilt] public void HandleUsingTankAmmo(Battler attacker, ItemData ammo) { }
    /// <summary>-1 for none.</summary>
    [NotBuilt] public int ResolveBonusFixedDamage(ItemData? itemData) => -1;
    /// <summary>One of the numbers in a list; -1 without any.</summary>
    [NotBuilt] public static int PickBonusValue(string? text) => -1;

    /// <summary>The second hit of a combo: half the damage and nothing special.</summary>
    public DamageInput DevourFollowUp()
    {
        var second = (DamageInput)MemberwiseClone();
        second.damage /= 2;
        second.isBaoji = second.isSuperCritical = second.isShieldBroken = second.forcePartBreak = false;
        (second.fixedDamage, second.healTargetPending) = (-1, 0);
        return second;
    }

    /// <summary>After the message about a broken shield.</summary>
    public void AfterApplyDamage() { }

    public DamageResult ToResult() => new()
    {
        fromUnit = BattleUnitId.KeyOf(atker), toUnit = BattleUnitId.KeyOf(defer),
        isMiss = isMiss, isCrit = isBaoji, isShieldBroken = isShieldBroken, isSuperCritical = isSuperCritical, forcePartBreak = forcePartBreak,
        finalDamage = damage, healPending = healTargetPending, damageType = type, originType = originType,
    };
}

/// <summary>A hit as it is told to others. Units are named by their keys.</summary>
public struct DamageResult
{
    public string fromUnit, toUnit;
    public bool isMiss, isCrit, isShieldBroken, isSuperCritical, forcePartBreak;
    public int finalDamage, healPending;
    public DamageType damageType, originType;
}

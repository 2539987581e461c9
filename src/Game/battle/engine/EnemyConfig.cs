namespace Vantor;

public enum BattlerType { Creature, Mechanical, CreatureAndMechanical, Tank }

/// <summary>The definition of an enemy. On the map and in lists the template draws it.</summary>
public sealed class EnemyConfig : Component
{
    public string id = "";
    public int level;
    public int hpMax, atk, def, speed, hit, miss;
    /// <summary>Chances to evade and to hit critically (暴击).</summary>
    public float missRate = 0.05f, baojiRate = 0.05f;
    /// <summary>Shield points.</summary>
    public int shiled;
    public int defFire, defIce, defElectricity, defSound, defGas, defLaser;
    public int exp, gold;
    public bool isBoss;
    /// <summary>Actions a round.</summary>
    public int commandTimers = 1;
    public BattlerType battlerType;
    /// <summary>Templates of the actions that it chooses from.</summary>
    public List<Entity> enemyActionObj = [];
    /// <summary>What it may drop.</summary>
    public List<EnemyGetItem> getItemList = [];
    public List<StringIntConfig> startBuff = [];
    /// <summary>In battle.</summary>
    public Sprite[] spriteArr = [];

    public Sprite? GetSprite() => Get<SpriteRenderer>()?.Sprite;
    /// <summary>One row by chance, then its own rate; none without luck.</summary>
    public string? GetRandomItem()
    {
        if (getItemList.Count == 0) return null;
        var row = getItemList[Dice.Range(0, getItemList.Count)];
        return Dice.Next() < row.rate ? row.id : null;
    }
    /// <summary>Resistance against an element.</summary>
    public int GetRes(DamageType type) => type switch
    {
        DamageType.Fire => defFire, DamageType.Ice => defIce, DamageType.Electricity => defElectricity,
        DamageType.Sound => defSound, DamageType.Gas => defGas, DamageType.Laser => defLaser, _ => 0,
    };
    public int GetSpeed(Battler battler) => BuffUtil.legend_gaosu(battler, speed);
}

[Content]
public sealed class EnemyGetItem
{
    public string id = "";
    public float rate = 0.5f;
}

/// <summary>On the template of an enemy group; its children are the enemies.</summary>
public sealed class EnemyGroupConfig : Component
{
    public bool isBoss;
    /// <summary>The number of enemies is rolled.</summary>
    public bool isRandom;
    /// <summary>The enemy that stands for the group when it is lured (诱敌).</summary>
    public string youdiEnemyId = "";
    /// <summary>Outline, for whoever places the enemies.</summary>
    public Vector3 size = new(5.6f, 5.6f, 1);
}

public enum AnimType { Flash, Anim }

[Content]
public sealed class EnemyCommandConfig
{
    public AnimType animType;
    public AttackRange attackRange;
    public Entity? animObj;
}

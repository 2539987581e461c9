namespace Vantor;

/// <summary>A profession: values at level 1, growth for each level, and what it learns.</summary>
public sealed class ProfConfig : Component
{
    public ActorProfession prof;
    public int hpMaxInit;
    public float battleLevelInit, tankLevelInit, strengthInit, speedInit, staminaInit;
    public int hpMaxGrow;
    public float battleLevelGrow, tankLevelGrow, strengthGrow, speedGrow, staminaGrow;
    /// <summary>Skills, each with the level from which it is known.</summary>
    public List<StringIntConfig> skillToLeartList = [];

    /// <summary>The growth of one level; the level itself stays.</summary>
    [NotBuilt] public void OnLevelUp(ActorStat actor) { }
    /// <summary>One level up, growth included.</summary>
    [NotBuilt] public ActorProperty OnLevelUpGetActorPropertyChange(ActorStat actor) => new();
}

/// <summary>What a level-up has changed, for its message.</summary>
public sealed class ActorProperty
{
    public int hpMax;
    public float battleLevel, tankLevel, strength, speed, stamina, skillPoint;
    public List<string> newSkillIds = [];
}

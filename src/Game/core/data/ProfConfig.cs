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
    public void OnLevelUp(ActorStat actor)
    {
        actor.hpMax += (int)Roll(hpMaxGrow);
        actor.battleLevel += Roll(battleLevelGrow);
        actor.tankLevel += Roll(tankLevelGrow);
        actor.strength += Roll(strengthGrow);
        actor.speed += Roll(speedGrow);
        actor.stamina += Roll(staminaGrow);
        actor.skillPoint += Dice.Range(8, 13);

        static float Roll(float growth) => Dice.Range(0.8f * growth, 1.2f * growth);
    }
    /// <summary>One level up, growth included.</summary>
    public ActorProperty OnLevelUpGetActorPropertyChange(ActorStat actor)
    {
        var (hpMax, battleLevel, tankLevel, strength) = (actor.hpMax, actor.battleLevel, actor.tankLevel, ActorStrengthRules.Value(actor));
        var (speed, stamina, skillPoint) = (actor.speed, actor.stamina, actor.skillPoint);
        OnLevelUp(actor);
        actor.level++;
        return new()
        {
            hpMax = actor.hpMax - hpMax,
            battleLevel = Steps(battleLevel, actor.battleLevel),
            tankLevel = Steps(tankLevel, actor.tankLevel),
            strength = ActorStrengthRules.Value(actor) - strength,
            speed = Steps(speed, actor.speed),
            stamina = Steps(stamina, actor.stamina),
            skillPoint = actor.skillPoint - skillPoint,
            newSkillIds = DataUtil.GetActorNotLearnSkill(actor),
        };

        // Screens show whole numbers, so the message counts what they will have grown by.
        static int Steps(float before, float after) => (int)after - (int)before;
    }
}

/// <summary>What a level-up has changed, for its message.</summary>
public sealed class ActorProperty
{
    public int hpMax;
    public float battleLevel, tankLevel, strength, speed, stamina, skillPoint;
    public List<string> newSkillIds = [];
}

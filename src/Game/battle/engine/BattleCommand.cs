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

/// <summary>What a unit does in a round. Made for one use; its action writes into it while it runs.</summary>
public sealed partial class BattleCommand
{
    public Battler user = null!;
    /// <summary>None for enemies.</summary>
    public ActorStat? actorStat;
    public BattlerTeam team;
    /// <summary>None until somebody has chosen them.</summary>
    public List<Battler>? targets;
    /// <summary>The target chosen in a ranked match.</summary>
    public Battler? arenaAim;
    /// <summary>Of the weapon, shell, item or skill, or a computer's affix; none for bare hands.</summary>
    public string? originId;
    /// <summary>Shots.</summary>
    public int originTimes = 1;
    /// <summary>The server has resolved the round: hits and damage are its own, nothing is rolled.</summary>
    public bool arenaReplay;
    public bool arenaReplayFollowUp;
    /// <summary>More shots of the same action are shown later, so the weapon stays in the hand.</summary>
    public bool arenaReplayGoesOn;
    public int? arenaReplayShotCount;
    /// <summary>Shots that one shell gives.</summary>
    public int originTimesMod = 1;
    /// <summary>The weapon's hole, 0 to 4.</summary>
    public int holeIndex;
    public AttackRange originRange;
    public WeaponDistanceType originDistanceType;
    public BattleCommanType originType;
    public BattleCommandSecondMenuType secondMenuType;
    public ItemInstance? itemInstance;
    public SkillInstance? skillInstance;
    /// <summary>A shot more, granted by a benefit of the world-boss fight.</summary>
    public bool wbBarrageExtra;
    /// <summary>The double-shot affix has struck.</summary>
    public bool doubleAffixTriggered;
    /// <summary>A combo is rolled once a command.</summary>
    public bool devourComboRolled;
    /// <summary>More damage in percent, when the affix that charges a main gun has struck.</summary>
    public int ammoChargePercent;
    /// <summary>The affix that made this command.</summary>
    public string? procAffixId;
    /// <summary>An enemy's attack, set by its action.</summary>
    public int atkFix;
    /// <summary>What somebody idle does, after the name.</summary>
    public string? bcText;
    /// <summary>The skill that led to a tank weapon: it is used up.</summary>
    public SkillInstance? originSkillForUseTime;
    /// <summary>The template of an enemy's action.</summary>
    public Entity? enemyActionObj;
    /// <summary>False for commands that affixes make.</summary>
    public bool isPlayerSet = true;

    public BattleCommand() { }
    public BattleCommand(Battler user) => (this.user, team) = (user, BattlerTeam.Enemy);
}

namespace Vantor;

public enum BattlerTeam { Player, Enemy }

/// <summary>
/// A unit in battle: a member of the party, on foot or in a tank, a member of another player's party, or an enemy. Its records are those
/// of the save it comes from: what the battle changes in them stays.
/// </summary>
public sealed partial class Battler : Component
{
    public BattlerTeam battlerTeam;
    /// <summary>Of the enemy's definition. Members go by that of <see cref="actorStat"/>.</summary>
    public string id = "";
    /// <summary>Place of an enemy in its group.</summary>
    public int battleSeq;
    /// <summary>Waits hidden until somebody calls it into the battle.</summary>
    public bool isSummon;
    /// <summary>Place of a member, and the order in which commands are asked for.</summary>
    public int sort;
    /// <summary>None for enemies.</summary>
    public ActorStat? actorStat;
    /// <summary>None on foot.</summary>
    public TankStat? tankStat;
    /// <summary>In a ranked match: the tank that the member came with, also while he is on foot.</summary>
    public TankStat? ArenaRegisteredTank { get; set; }
    /// <summary>The save of another player's member; none for all others.</summary>
    public SavePlayer? remoteSpOwner;
    /// <summary>None for members.</summary>
    public EnemyConfig? enemyConfig;
    /// <summary>None for enemies.</summary>
    public ActorConfig? actorConfig;
    public string battlerName = "";
    /// <summary>By buff id.</summary>
    public Dictionary<string, BuffInstance> battleBuffDic = [];
    public int enemyHp, enemyHpMax;
    /// <summary>What the description of a group gives its unit in place of the definition's values; empty and 0 for none.</summary>
    public string givenName = "";
    public int givenHp;
    /// <summary>The fastest acts first.</summary>
    public int speed;
    /// <summary>0 standing, 1 attacking; the others are the unit's own.</summary>
    public Sprite[] battleArr = [];
    /// <summary>Actions that an enemy still has to choose in this round.</summary>
    public int actionTimersLeft;
    /// <summary>Shown while the unit can be chosen as a target, and while it gets its command.</summary>
    public Entity? targetCursor, currentFlag;
    /// <summary>The body.</summary>
    public SpriteRenderer? spriteRenderer;
    /// <summary>The middle, for effects; and where the unit stands.</summary>
    public Vector3 centerPos, startPos;
    /// <summary>Of an enemy; 0 once it is broken.</summary>
    public int shield;
    /// <summary>Stars of a legend enemy; 0 for all others.</summary>
    public int legendLevel;
    /// <summary>Play-throughs (周目) finished, which make enemies stronger.</summary>
    public int zhoumuNum;
    public string legendAffixId = "";
    /// <summary>A legend enemy rises once a battle.</summary>
    public bool isLegendLevelUp;
    public int hpLoseThisBigTurn, causeDamageThisBigTurn, killNumThisBigTurn;
    public int playerStartHp;
    /// <summary>In an online ranked match.</summary>
    public BattleCommand? lastOnlineArenaAttack;
    /// <summary>The silver armour that broke in this battle.</summary>
    public ItemInstance? brokenSilverArmor;

    /// <summary>The unit's numbers come from its member and tank, not from an enemy's definition. Rules ask this, not the side.</summary>
    public bool UsesActorBattleRules => battlerTeam == BattlerTeam.Player || BattleRules.LocalArena && actorStat != null;

    protected override void Created() => BattleCombatText.Watch(this);

    /// <summary>What the enemy gives has been booked. A new life earns anew.</summary>
    public bool isKillBooked;

    /// <summary>As the lines of a battle call it: with the names and stars that legend enemies carry, or the name of a member's tank.</summary>
    public string GetBattlerName()
    {
        if (UsesActorBattleRules && tankStat != null)
            return OfItsPlayer(GivenNameOf(tankStat.id) ?? (battlerName == "" ? tankStat.id : battlerName));
        if (UsesActorBattleRules || legendLevel <= 0) return GetPersonName();
        var affix = legendAffixId == "" ? "" : StringUtil.GetNameById(legendAffixId);
        return StringUtil.GetQualityColorText(affix + StringUtil.GetNameById(id) + GetStarStr(legendLevel), legendLevel);
    }

    /// <summary>As the lines of a battle call the member himself, also when he sits in a tank.</summary>
    public string GetPersonName() => UsesActorBattleRules ? OfItsPlayer(battlerName) : battlerName;

    /// <summary>As the lines of a battle call his tank, also when he has just lost it.</summary>
    public string GetTankName(TankStat tank) => OfItsPlayer(GivenNameOf(tank.id) ?? StringUtil.GetTankName(tank.id));

    /// <summary>Two friends have people and tanks of the same name: among both parties each carries his player's name, for every reader.</summary>
    string OfItsPlayer(string name) =>
        BattleManager.GetInstance() is { HasOtherPlayers: true } && GivenNameOf(ActorStat.HeroId) is { } player && player != name ? $"{player}的{name}" : name;

    /// <summary>What its player calls one of his people or tanks.</summary>
    string? GivenNameOf(string id) => (remoteSpOwner ?? SaveManager.GetSavePlayer())?.nameDic?.GetValueOrDefault(id) is { Length: > 0 } name ? name : null;

    public static string GetStarStr(int legendLevel) => new('★', Math.Max(0, legendLevel));
}

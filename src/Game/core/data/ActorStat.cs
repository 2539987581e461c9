namespace Vantor;

/// <summary>A member of the party, as it is saved.</summary>
public sealed class ActorStat
{
    public string id = "";
    public int level = 1;
    /// <summary>All experience since level 1.</summary>
    public int exp;
    public int skillPoint;
    /// <summary>Below 1 the member is dead.</summary>
    public int hp;
    /// <summary>Without equipment.</summary>
    public int hpMax;
    /// <summary>On foot.</summary>
    public float battleLevel;
    /// <summary>Driving.</summary>
    public float tankLevel;
    public float strength;
    public float speed;
    public float stamina;
    /// <summary>The title worn; empty for none.</summary>
    public string call = "";
    public List<SkillInstance> skills = [];
    /// <summary>0 to 2 weapons, 3 helmet, 4 armour, 5 clothing, 6 gloves, 7 shoes, 8 jewellery.</summary>
    public ItemInstance?[] equiped = new ItemInstance?[9];
    /// <summary>Empty on foot.</summary>
    public string? tankId = "";
    /// <summary>Acid (中酸): percent of the full HP lost in each round of a battle.</summary>
    public int zhongsuan;
    public bool paralyzed;

    public ActorStat() { }
    [NotBuilt] public ActorStat(string actorId, int level) { id = actorId; this.level = level; }

    [NotBuilt] public int GetHpMax() => hpMax;
    [NotBuilt] public int GetEquipHpMaxUp() => 0;
    public int GetExpNeed() => DataUtil.GetExpMax(level) - exp;
    [NotBuilt] public void OnAddExp(int amount) { }
    /// <summary>True when the member is at full HP now.</summary>
    [NotBuilt] public bool OnAddHp(int amount) => false;
    public bool IsFullHp() => hp == GetHpMax();

    [NotBuilt] public int GetStrength() => (int)strength;
    [NotBuilt] public int GetStamina() => (int)stamina;
    public int GetSpeed() => GetSpeedExcludingSlot(-1);
    [NotBuilt] public int GetSpeedExcludingSlot(int slot) => (int)speed;
    public int GetDef() => GetDefExcludingSlot(-1);
    [NotBuilt] public int GetDefExcludingSlot(int slot) => (int)stamina;
    /// <summary>Resistance against an element.</summary>
    [NotBuilt] public int GetRes(AttackProperty property) => 0;
    [NotBuilt] public int GetBattleLevel() => (int)battleLevel;
    [NotBuilt] public int GetTankLevel() => (int)tankLevel;
    /// <summary>Stars of an affix on all protective gear together.</summary>
    [NotBuilt] public int GetFangjuAffixNum(string affixId) => 0;
    /// <summary>With the item in that slot; bare hands for any other number.</summary>
    [NotBuilt] public int GetAtkByIndex(int index) => (int)strength;
    [NotBuilt] public int GetAtkByItem(ItemData itemData, ItemInstance itemInstance) => (int)strength;

    public bool HasSkill(string skillId) => GetSkillInstance(skillId) != null;
    public SkillInstance? GetSkillInstance(string id) => skills.Find(skill => skill.id == id);

    /// <summary>A rest. With the limit each skill regains one use, else all.</summary>
    [NotBuilt] public void OnInn(bool skillRecoverLimit) { }

    public string GetActorName() => ActorNameLookup.Of(id);
    /// <summary>With the title in front.</summary>
    public string GetCallName() => string.IsNullOrEmpty(call) ? GetActorName() : StringUtil.GetNameById(call) + GetActorName();
    public bool IsHumanTeamer() => DataUtil.TryGetActorConfig(id, out var config) && config.race == ActorRace.People;
}

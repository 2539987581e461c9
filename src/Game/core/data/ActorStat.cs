namespace Vantor;

/// <summary>A member of the party, as it is saved.</summary>
public sealed class ActorStat
{
    /// <summary>The member whom the player has named himself. He is always there.</summary>
    public const string HeroId = "main1";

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
    /// <summary>Helps out in a single battle, and belongs to no save.</summary>
    [NonSerialized] public bool isGuest;

    public ActorStat() { }
    /// <summary>Grown from level 1, rested, with the skills of its profession. Its definitions must be there.</summary>
    public ActorStat(string actorId, int level)
    {
        id = actorId;
        this.level = level;
        if (!DataUtil.TryGetActorConfig(actorId, out var actor)) throw new InvalidOperationException($"there is no character \"{actorId}\"");
        if (!DataUtil.profConfigDic.TryGetValue(actor.prof.ToString(), out var prof)) throw new InvalidOperationException($"character \"{actorId}\": there is no profession {actor.prof}");
        hpMax = prof.hpMaxInit;
        (battleLevel, tankLevel, strength, speed, stamina) = (prof.battleLevelInit, prof.tankLevelInit, prof.strengthInit, prof.speedInit, prof.staminaInit);
        for (int reached = 1; reached < level; reached++) prof.OnLevelUp(this);
        if (level > 1) exp = DataUtil.GetExpMax(level - 1);
        ActorStrengthRules.Normalize(this);
        hp = GetHpMax();
        foreach (string skillId in DataUtil.GetActorNotLearnSkill(this)) skills.Add(new SkillInstance(skillId));
    }

    public int GetHpMax() => hpMax + GetEquipHpMaxUp();
    public int GetEquipHpMaxUp() => SumOfGear((data, _) => data.startBuff?.Where(buff => buff.id == BuffID.hpMaxUp).Sum(buff => buff.num) ?? 0);
    public int GetExpNeed() => DataUtil.GetExpMax(level) - exp;
    /// <summary>Nothing more at the highest level.</summary>
    public void OnAddExp(int amount)
    {
        if (RuntimeTuning.MaxLevelEnabled && level >= RuntimeTuning.MaxLevel) exp = Math.Min(exp, RuntimeTuning.MaxLevelExpCap);
        else exp += amount;
    }
    /// <summary>True when the member is at full HP now.</summary>
    public bool OnAddHp(int amount)
    {
        hp = Math.Min(hp + amount, GetHpMax());
        return IsFullHp();
    }
    public bool IsFullHp() => hp == GetHpMax();

    public int GetStrength() => WithTitle(ActorStrengthRules.Value(this));
    public int GetStamina() => WithTitle(stamina);
    public int GetSpeed() => GetSpeedExcludingSlot(-1);
    public int GetSpeedExcludingSlot(int slot) => SumOfGear((data, _) => data.speed, slot) + WithTitle(speed);
    public int GetDef() => GetDefExcludingSlot(-1);
    public int GetDefExcludingSlot(int slot) => SumOfGear(EquipmentDevourCombat.Defense, slot) + GetStamina();
    /// <summary>Resistance against an element.</summary>
    public int GetRes(AttackProperty property) => SumOfGear((data, _) => property switch
    {
        AttackProperty.Fire => data.defFire,
        AttackProperty.Ice => data.defIce,
        AttackProperty.Electricity => data.defElectricity,
        AttackProperty.Sound => data.defSound,
        AttackProperty.Gas => data.defGas,
        AttackProperty.Laser => data.defLaser,
        _ => 0,
    });
    public int GetBattleLevel() => GetFangjuAffixNum(BuffID.affix_kuangzhan) + WithTitle(battleLevel);
    public int GetTankLevel() => GetFangjuAffixNum(BuffID.affix_kuangbiao) + WithTitle(tankLevel);
    /// <summary>Stars of an affix on all protective gear together.</summary>
    public int GetFangjuAffixNum(string affixId) => Gear().Where(item => item.affixId == affixId).Sum(item => item.affixStar);
    /// <summary>With the item in that slot; bare hands for any other number.</summary>
    public int GetAtkByIndex(int index) =>
        equiped.ElementAtOrDefault(index) is { } item && DataUtil.TryGetItemData(item.id, out var data) ? GetAtkByItem(data, item) : GetStrength();
    public int GetAtkByItem(ItemData itemData, ItemInstance itemInstance)
    {
        int attack = EquipmentDevourCombat.Attack(itemData, itemInstance);
        return GetStrength() + attack + DataUtil.soldier_0001(attack, this);
    }

    int WithTitle(float stat) => (int)stat + WorldBossActivityRewards.TitleBonus(this);

    const int FirstGearSlot = 3;
    public ItemInstance? FirstWeapon => (equiped ?? []).Take(FirstGearSlot).FirstOrDefault(weapon => weapon != null);
    public bool IsUnarmed => FirstWeapon == null;
    /// <summary>What it wears against blows; weapons are no gear. A panel leaves one slot out to compare another piece.</summary>
    IEnumerable<ItemInstance> Gear(int withoutSlot = -1) =>
        (equiped ?? []).Where((item, slot) => slot >= FirstGearSlot && slot != withoutSlot).OfType<ItemInstance>();
    int SumOfGear(Func<ItemData, ItemInstance, int> valueOf, int withoutSlot = -1) =>
        Gear(withoutSlot).Sum(item => DataUtil.TryGetItemData(item.id, out var data) ? valueOf(data, item) : 0);

    public bool HasSkill(string skillId) => GetSkillInstance(skillId) != null;
    public SkillInstance? GetSkillInstance(string id) => skills.Find(skill => skill.id == id);

    /// <summary>A rest. With the limit each skill regains one use, else all.</summary>
    public void OnInn(bool skillRecoverLimit)
    {
        if (hp < 1) return;
        hp = GetHpMax();
        paralyzed = false;
        foreach (var skill in skills)
            if (skillRecoverLimit) skill.RecoverUseTimes(1); else skill.InitUseTimes();
    }

    public string GetActorName() => ActorNameLookup.Of(id);
    /// <summary>With the title in front.</summary>
    public string GetCallName() => string.IsNullOrEmpty(call) ? GetActorName() : StringUtil.GetNameById(call) + GetActorName();
    public bool IsHumanTeamer() => DataUtil.TryGetActorConfig(id, out var config) && config.race == ActorRace.People;
}

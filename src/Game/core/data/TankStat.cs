namespace Vantor;

/// <summary>An owned tank, as it is saved.</summary>
public sealed partial class TankStat
{
    /// <summary>The chassis id itself, or a random id made from it.</summary>
    public string id = "";
    /// <summary>The chassis (底盘).</summary>
    public string dipanId = "";
    public int sp;
    public ItemInstance?[] holes = new ItemInstance?[5];
    public TankWeaponType[] holeTypes = new TankWeaponType[5];
    public ItemInstance?[] computer = new ItemInstance?[2];
    public ItemInstance?[] engine = new ItemInstance?[2];
    /// <summary>Of the chassis.</summary>
    public TankEquipSituation tankSituation;
    /// <summary>Entries that the cargo holds.</summary>
    public int itemMax = 6;
    /// <summary>Shells that it carries.</summary>
    public int ammoMax = 6;
    public List<ItemInstance> items = [];
    public List<ItemInstance> ammos = [];
    public TankCEType tankCEType;
    /// <summary>Where it is parked; none while a member drives it.</summary>
    public string? locId = "";
    public float locX;
    public float locY;
    /// <summary>"Up", "Down", "Left" or "Right".</summary>
    public string directionRecord = "";
    public bool isRent;
    /// <summary>What its parts bear in the running battle. Never saved.</summary>
    [NonSerialized] public List<TankEquipHideSp> hidespList = [];
    /// <summary>Acid (中酸): percent of the full SP lost in each round of a battle.</summary>
    public int zhongsuan;
    /// <summary>Armour packs applied since the last battle; only one is allowed.</summary>
    public int armorCD;
    public float dipanWeightChange;
    public int dipanDefLevel;

    public TankStat() { }
    /// <summary>With all that its chassis brings, at full SP. The chassis must have a definition.</summary>
    public TankStat(string dipanId, bool idRandom)
    {
        if (!DataUtil.TryGetTankConfig(dipanId, out var config)) throw new InvalidOperationException($"there is no chassis \"{dipanId}\"");
        this.dipanId = dipanId;
        id = idRandom ? StringUtil.GetRandomTankId(dipanId) : dipanId;
        itemMax = config.initItemMax;
        ammoMax = config.initAmmoMax;
        tankCEType = config.tankCEType;
        config.tankWeaponTypes.CopyTo(holeTypes, 0);
        Fill(holes, config.holes);
        Fill(computer, config.computer);
        Fill(engine, config.engine);
        for (int i = 0; i < holes.Length; i++)
            if (holes[i] is { } weapon && config.holesAffixStar.ElementAtOrDefault(i) is > 0 and var star && DataUtil.GetRandomAffixId(weapon.itemType) is { } affix)
                weapon.SetNewAffix(affix, star);
        sp = GetSpMax();

        static void Fill(ItemInstance?[] slots, string[] itemIds)
        {
            for (int i = 0; i < itemIds.Length; i++)
                if (!string.IsNullOrEmpty(itemIds[i])) slots[i] = new ItemInstance(itemIds[i], 1, false, 0, 0);
        }
    }

    /// <summary>Everything built into it: weapons, then computers, then engines.</summary>
    public IEnumerable<ItemInstance> Parts => Fitted([.. holes, .. computer, .. engine]);
    static IEnumerable<ItemInstance> Fitted(ItemInstance?[] slots) => slots.OfType<ItemInstance>().Where(DataUtil.IsNotNull);
    TankConfig? Dipan => DataUtil.GetTankConfigSafe(dipanId);

    // ---- Weights in tonnes; each spare 0.01 is one SP ----
    public float GetWeightMax() => Fitted(engine).Sum(item => DataUtil.TryGetItemData(item.id, out var data) ? data.GetEngineWeightMax(dipanId, item) : 0);
    /// <summary>Shells weigh nothing.</summary>
    public float GetWeightNow(bool includeSp) =>
        (includeSp ? sp / 100f : 0) + GetDipanWeight()
        + Fitted([.. holes, .. computer, .. items]).Sum(GetTankEquipWeight) + Fitted(engine).Sum(item => item.GetEngineWeight());
    public int GetSpMax() => Math.Max(0, MathUtil.RoundInt((GetWeightMax() - GetWeightNow(false)) * 100));
    public float GetDipanWeight() => Dipan is not { } config ? 0 : isRent ? config.weight : config.weight + dipanWeightChange;
    public float GetTankEquipWeight(ItemInstance item) => DataUtil.TryGetItemData(item.id, out var data) ? EquipmentDevourCombat.Weight(data, item) : 0;

    public bool IsFullSP() => sp >= GetSpMax();
    /// <summary>True when the tank is at full SP now.</summary>
    public bool OnAddSp(int amount)
    {
        int spMax = GetSpMax();
        sp = Math.Min(sp + amount, spMax);
        return sp == spMax;
    }
    public bool IsFullItem() => items.Count >= itemMax;

    /// <summary>Of the computers, in percent.</summary>
    public int GetHit() => SumOfComputers(data => data.hit);
    public int GetMiss() => SumOfComputers(data => data.miss);
    int SumOfComputers(Func<ItemData, int> valueOf) => Fitted(computer).Sum(item => !DataUtil.TryGetItemData(item.id, out var data) ? 0 : item.tankSituation switch
    {
        TankEquipSituation.OK => valueOf(data),
        TankEquipSituation.Injure => valueOf(data) / 2,
        _ => 0,
    });
    public float GetComputerHitRate() => GetHit() / 100f;
    public float GetComputerMissRate() => GetMiss() / 100f;

    public int GetDipanDef() => GetDipanDef(dipanDefLevel);
    public int GetDipanDef(int level) => Dipan is not { } config ? 0 : isRent ? config.def : GetUpgradedDef(config.def, level);
    /// <summary>Each upgrade of a chassis or an engine adds a twentieth. Counted in whole numbers, so that no point gets lost.</summary>
    public static int GetUpgradedDef(int def, int level) => def + level * def / 20;
    public int GetDipanValue() => Dipan?.repairValue ?? 0;
    public int GetEquipValue(ItemInstance item) => DataUtil.TryGetItemData(item.id, out var data) ? data.gold : 0;

    public bool IsNeedRepair() => tankSituation != TankEquipSituation.OK || Parts.Any(part => part.tankSituation != TankEquipSituation.OK);
    /// <summary>Chassis and all parts; the SP stay.</summary>
    public void HandleRepairAll()
    {
        tankSituation = TankEquipSituation.OK;
        foreach (var part in Parts) part.tankSituation = TankEquipSituation.OK;
    }
    public int GetRepaiGold(float consumeRate)
    {
        int total = 0;
        AddRepairGold(ref total, tankSituation, GetDipanValue(), "");
        foreach (var part in Parts) AddRepairGold(ref total, part.tankSituation, GetEquipValue(part), "");
        return MathUtil.GetInt(total * consumeRate);
    }
    /// <summary>A tenth of its value for a broken part, a twentieth for a damaged one.</summary>
    public static void AddRepairGold(ref int total, TankEquipSituation situation, int baseValue, string note) => total += situation switch
    {
        TankEquipSituation.Broken => baseValue / 10,
        TankEquipSituation.Injure => baseValue / 20,
        _ => 0,
    };

    public List<ItemInstance> GetItemByTypes(ItemType[] itemTypes) => items.FindAll(item => itemTypes.Contains(item.itemType));
    public (List<ItemInstance> page, int pageMax) GetItemByTypesByPage(int pageNum, int pageCount, ItemType[] itemTypes) => GetItemByTypes(itemTypes).Page(pageNum, pageCount);
    public int GetTankAmmoHaveCount(string id) => ammos.Where(ammo => ammo.id == id).Sum(ammo => ammo.num);
    public int GetAmmoHaveNum() => ammos.Sum(ammo => ammo.num);
    /// <summary>The first weapon in good condition and its hole; (none, -1) without one.</summary>
    public (ItemInstance? item, int index) GetFirstTankWeaponItemInstance()
    {
        int index = Array.FindIndex(holes, item => DataUtil.IsNotNull(item) && item.tankSituation == TankEquipSituation.OK);
        return (holes.ElementAtOrDefault(index), index);
    }

    public string GetTankName() => StringUtil.GetTankName(id);
}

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
    [NotBuilt] public TankStat(string dipanId, bool idRandom) { id = dipanId; this.dipanId = dipanId; }

    // ---- Weights in tonnes; each spare 0.01 is one SP ----
    [NotBuilt] public float GetWeightMax() => 0;
    [NotBuilt] public float GetWeightNow(bool includeSp) => 0;
    [NotBuilt] public int GetSpMax() => 0;
    [NotBuilt] public float GetDipanWeight() => 0;
    [NotBuilt] public float GetTankEquipWeight(ItemInstance item) => 0;

    public bool IsFullSP() => sp >= GetSpMax();
    /// <summary>True when the tank is at full SP now.</summary>
    [NotBuilt] public bool OnAddSp(int amount) => false;
    public bool IsFullItem() => items.Count >= itemMax;

    /// <summary>Of the computers, in percent.</summary>
    [NotBuilt] public int GetHit() => 0;
    [NotBuilt] public int GetMiss() => 0;
    public float GetComputerHitRate() => GetHit() / 100f;
    public float GetComputerMissRate() => GetMiss() / 100f;

    public int GetDipanDef() => GetDipanDef(dipanDefLevel);
    [NotBuilt] public int GetDipanDef(int level) => 0;
    [NotBuilt] public int GetDipanValue() => 0;
    [NotBuilt] public int GetEquipValue(ItemInstance item) => 0;

    [NotBuilt] public bool IsNeedRepair() => false;
    /// <summary>Chassis and all parts; the SP stay.</summary>
    [NotBuilt] public void HandleRepairAll() { }
    [NotBuilt] public int GetRepaiGold(float consumeRate) => 0;
    [NotBuilt] public static void AddRepairGold(ref int total, TankEquipSituation situation, int baseValue, string note) { }

    public List<ItemInstance> GetItemByTypes(ItemType[] itemTypes) => items.FindAll(item => itemTypes.Contains(item.itemType));
    public (List<ItemInstance> page, int pageMax) GetItemByTypesByPage(int pageNum, int pageCount, ItemType[] itemTypes) => GetItemByTypes(itemTypes).Page(pageNum, pageCount);
    public (List<ItemInstance> page, int pageMax) GetAmmoByPage(int pageNum, int pageCount) => ammos.Page(pageNum, pageCount);
    public int GetTankAmmoHaveCount(string id) => ammos.Where(ammo => ammo.id == id).Sum(ammo => ammo.num);
    public int GetAmmoHaveNum() => ammos.Sum(ammo => ammo.num);
    /// <summary>The first weapon in good condition and its hole; (none, -1) without one.</summary>
    [NotBuilt] public (ItemInstance? item, int index) GetFirstTankWeaponItemInstance() => (null, -1);

    public string GetTankName() => ActorNameLookup.Of(id);
}

namespace Vantor;

/// <summary>
/// An owned item or stack. A piece of equipment has an instance id that occurs once in a save: move the object, never copy or stack it.
/// </summary>
public sealed class ItemInstance
{
    public const int MaxEquipmentStar = 10;

    public string id = "";
    public string instanceId = "";
    /// <summary>The server's token for the battle drop that it was.</summary>
    public string dropToken = "";
    public ItemType itemType;
    public int num = 1;
    public TankEquipSituation tankSituation;
    /// <summary>Shells loaded; -1 for whatever carries none.</summary>
    public int ammoNum = -1;
    public bool canUseInBattle;
    /// <summary>Empty without an affix.</summary>
    public string affixId = "";
    public int affixStar;
    /// <summary>A tank tool in the cargo is switched on.</summary>
    public bool toolEnabled;
    public int engineLevel;
    public int devourLevel;
    public int[][]? devourSteps;

    public ItemInstance() { }
    [NotBuilt] public ItemInstance(ItemInstance other) : this(other.id, other.num, false, 0, 0) { }
    [NotBuilt] public ItemInstance(string id, int num, bool needRandomLegend, int enemyLevel, int enemyLegend) { this.id = id; this.num = num; }
    /// <summary>Keeps the instance id, so it is not for equipment that stays where it is.</summary>
    public ItemInstance Copy() => new(this);

    /// <summary>Equipment, whose ids the server issues.</summary>
    public static bool NeedsInstanceId(ItemType type) => DataUtil.IsEquip(type) || type == ItemType.TankArmor;
    /// <summary>Does nothing: whoever grants a piece sets its id.</summary>
    public void EnsureInstanceId() { }
    public bool IsFangju() => DataUtil.IsHumanFangju(itemType);

    public int GetAmmoCapacity(ItemData data) => EquipmentDevourCombat.Ammo(data, this);
    /// <summary>Fills the shells of a tank weapon that has no count yet.</summary>
    [NotBuilt] public void NormalizeAmmo() { }
    [NotBuilt] public float GetEngineWeight() => 0;
    /// <summary>Defence of any tank part, not only of engines.</summary>
    [NotBuilt] public int GetEngineDef() => 0;

    // ---- Legend factors for decomposing it, raising its star and composing it ----
    [NotBuilt] public int GetLegendNum() => 0;
    [NotBuilt] public int GetLegendNumForLevelUp() => 0;
    [NotBuilt] public int GetLegendCompuseNum() => 0;
    [NotBuilt] public bool CanLevelUpLegend() => false;

    // ---- Names ----
    [NotBuilt] public string GetShowNamePlain() => StringUtil.GetNameById(id);
    /// <summary>In the colour of its quality.</summary>
    [NotBuilt] public string GetShowName() => StringUtil.GetNameById(id);
    [NotBuilt] public string GetEquipmentRowName() => StringUtil.GetNameById(id);
    [NotBuilt] public string DevourDisplaySuffix() => "";
}

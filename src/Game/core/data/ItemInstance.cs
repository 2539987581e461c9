using System.Text.Json.Serialization;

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
    // The server keeps these per instance id, so they do not travel with the save.
    [JsonIgnore] public int devourLevel;
    [JsonIgnore] public int[][]? devourSteps;

    public ItemInstance() { }
    public ItemInstance(ItemInstance other)
    {
        (id, instanceId, dropToken, itemType, num) = (other.id, other.instanceId, other.dropToken, other.itemType, other.num);
        (tankSituation, ammoNum, canUseInBattle) = (other.tankSituation, other.ammoNum, other.canUseInBattle);
        (affixId, affixStar, toolEnabled, engineLevel) = (other.affixId, other.affixStar, other.toolEnabled, other.engineLevel);
        (devourLevel, devourSteps) = (other.devourLevel, other.devourSteps);
    }
    /// <param name="needRandomLegend">With an affix; the enemy's level and legend rank decide its stars.</param>
    public ItemInstance(string id, int num, bool needRandomLegend, int enemyLevel, int enemyLegend)
    {
        this.id = id;
        this.num = num;
        if (!DataUtil.TryGetItemData(id, out var data))
        {
            canUseInBattle = true;
            return;
        }
        itemType = data.itemType;
        if (DataUtil.IsTankWeapon(itemType)) ammoNum = data.ammoNum;
        canUseInBattle = itemType > ItemType.HumanRecover || data.canUseInBattle;
        if (!needRandomLegend) return;
        string? affix = string.IsNullOrEmpty(data.engineAffixId) ? DataUtil.GetRandomAffixId(itemType) : data.engineAffixId;
        SetNewAffix(affix, DataUtil.GetRandomAffixStar(enemyLevel, enemyLegend));
    }
    /// <summary>Keeps the instance id, so it is not for equipment that stays where it is.</summary>
    public ItemInstance Copy() => new(this);

    /// <summary>No new item has more stars than its affix allows.</summary>
    public void SetNewAffix(string? affix, int star)
    {
        affixId = affix ?? "";
        int most = DataUtil.affixDic.TryGetValue(affixId, out var config) ? config.maxStar : MaxEquipmentStar;
        affixStar = Math.Min(star, Math.Min(most, MaxEquipmentStar));
    }

    /// <summary>Equipment, whose ids the server issues.</summary>
    public static bool NeedsInstanceId(ItemType type) => DataUtil.IsEquip(type) || type == ItemType.TankArmor;
    /// <summary>Does nothing: whoever grants a piece sets its id.</summary>
    public void EnsureInstanceId() { }
    public bool IsFangju() => DataUtil.IsHumanFangju(itemType);

    public int GetAmmoCapacity(ItemData data) => EquipmentDevourCombat.Ammo(data, this);
    /// <summary>Fills the shells of a tank weapon that has no count yet.</summary>
    public void NormalizeAmmo()
    {
        if (ammoNum < 0 && DataUtil.TryGetItemData(id, out var data) && DataUtil.IsTankWeapon(data.itemType) && data.ammoNum >= 0)
            ammoNum = GetAmmoCapacity(data);
    }
    public float GetEngineWeight()
    {
        if (!DataUtil.TryGetItemData(id, out var data)) return 0;
        float weight = data.weight * (1 + 0.03f * engineLevel);
        return DevourCounts ? weight * (1 - 0.025f * EquipmentDevourCombat.Level(this)) : weight;
    }
    /// <summary>Defence of any tank part, not only of engines.</summary>
    public int GetEngineDef()
    {
        if (!DataUtil.TryGetItemData(id, out var data)) return 0;
        int def = TankStat.GetUpgradedDef(data.def, engineLevel);
        if (IsTopEngine) def = Math.Min(def, 150);
        return DevourCounts ? EquipmentDevourRules.DefenseValue(def, EquipmentDevourCombat.Level(this)) : def;
    }
    bool DevourCounts => EquipmentDevourCombat.Active && EquipmentDevourRules.Supported(this);
    /// <summary>The three strongest engines have limits of their own.</summary>
    bool IsTopEngine => id is "te_0050" or "te_0051" or "te_0052";

    // ---- Legend factors for decomposing it, raising its star and composing it ----
    public int GetLegendNum() => LegendDropLevel * affixStar;
    public int GetLegendNumForLevelUp() => LegendDropLevel * affixStar * 3;
    public int GetLegendCompuseNum() => LegendDropLevel * 3;
    int LegendDropLevel => DataUtil.TryGetItemData(id, out var data) ? data.legendDropLevel : 0;
    /// <summary>Later play-throughs allow more stars.</summary>
    public bool CanLevelUpLegend()
    {
        if (affixStar >= MaxEquipmentStar) return false;
        if (IsTopEngine) return affixStar < 6;
        if (GameSetting.LEGEND_SMITH_FLAG) return true;
        int zhoumu = SaveManager.GetSavePlayer()?.gameZhoumu ?? 0;
        return DataUtil.TryGetItemData(id, out var data) && data.legendDropLevel * (zhoumu + 1) / 10 >= affixStar;
    }

    // ---- Names ----
    public string GetShowNamePlain() => PlainName(StringUtil.GetNameById(id), affixStar);
    /// <summary>In the colour of its quality.</summary>
    public string GetShowName() => StringUtil.GetQualityColorText(GetShowNamePlain(), Quality);
    /// <summary>The longest name is shortened to fit into its row.</summary>
    public string GetEquipmentRowName() =>
        id == "lqc_pao815" ? StringUtil.GetQualityColorText(PlainName("815炮", Quality), Quality) : GetShowName();
    public string DevourDisplaySuffix() => devourLevel >= 1 && EquipmentDevourPresentation.Active ? $" +{devourLevel}" : "";

    bool HasAffix => !string.IsNullOrEmpty(affixId);
    int Quality => HasAffix ? Math.Max(1, affixStar) : 0;
    string PlainName(string name, int star) =>
        (HasAffix ? StringUtil.GetNameById(affixId) + name + StringUtil.GetAffixStar(star) : name) + DevourDisplaySuffix();
}

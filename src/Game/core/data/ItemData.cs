namespace Vantor;

/// <summary>The definition of an item. Its picture is drawn by the template itself.</summary>
public sealed class ItemData : Component
{
    public string id = "";
    public ItemType itemType;
    /// <summary>The most that one entry holds; with 1 every piece is an entry of its own.</summary>
    public int stack = 1;
    /// <summary>Base price.</summary>
    public int gold;
    /// <summary>The main number: a weapon's attack, gear's defence, an engine's load in tonnes, what a recovery item restores.</summary>
    public int value;
    public string description = "";
    public string useText = "";
    public AttackRange attackRange;
    public AttackProperty attackProperty;
    /// <summary>Hits per attack.</summary>
    public int attackTimes = 1;
    public WeaponDistanceType weaponDistanceType;
    /// <summary>Shells that a tank weapon holds; below 0 it needs none.</summary>
    public int ammoNum = -1;
    /// <summary>Price of one shell.</summary>
    public int ammoPrice = 5;
    public int speed;
    public int defFire, defIce, defElectricity, defSound, defGas, defLaser;
    /// <summary>In tonnes.</summary>
    public float weight;
    /// <summary>Defence of a tank's part.</summary>
    public int def;
    /// <summary>A computer's bonuses in percent.</summary>
    public int hit, miss;
    /// <summary>Who may equip it; nobody without a list.</summary>
    public List<ActorProfession>? canEquipProp;
    public bool canUseInBattle;
    public bool legendDropFlag;
    public int legendDropLevel = 1;
    /// <summary>Buffs that the wearer has from the start of a battle. "hpMaxUp" also counts outside.</summary>
    public List<StringIntConfig>? startBuff;
    public string weaponAffixId = "";
    public string computerAffixId = "";
    public float damageFixRate = 1;
    /// <summary>The line of engines in which it can be upgraded.</summary>
    public string upgradeEngineId = "";
    public int upgradeEngineMax;
    /// <summary>The affix it gets instead of a random one.</summary>
    public string engineAffixId = "";
    /// <summary>Battles with this tag take fixed bonus damage from it.</summary>
    public string bonusDamageTag = "";
    public string bonusDamageValues = "";

    public Sprite? GetSprite() => Get<SpriteRenderer>()?.Sprite;

    public int GetBuyGold(float consumeRate) => MathUtil.GetInt(DocumentShopRules.BuyPrice(id, gold) * consumeRate);
    public int GetSellGold() => (int)(gold * 0.4);
    public bool IsPropMeet(ActorProfession prof) => canEquipProp != null && (canEquipProp.Contains(ActorProfession.All) || canEquipProp.Contains(prof));
    /// <param name="doubled">The double-shot affix has struck.</param>
    public int GetAttackTimes(ItemInstance? itemInstance, out bool doubled)
    {
        doubled = itemInstance?.affixId == BuffID.affix_shuangdan
            && DataUtil.TryGetItemData(itemInstance.id, out var own) && own.attackTimes == 1
            && MathUtil.GetRandomFloat() < 0.3f + 0.05f * itemInstance.affixStar;
        return doubled ? attackTimes * 2 : attackTimes;
    }
    public float GetWeight(ItemInstance itemInstance) =>
        itemType == ItemType.TankEngine ? itemInstance.GetEngineWeight() : EquipmentDevourCombat.Weight(this, itemInstance);
    /// <summary>The load that this engine carries on a chassis.</summary>
    public float GetEngineWeightMax(string dipanId, ItemInstance itemInstance) =>
        TankConfig.GetAffixWeight(dipanId, value, itemInstance.affixId, itemInstance.affixStar);
    public string GetComputerAffixName() => string.IsNullOrEmpty(computerAffixId) ? "无特性" : StringUtil.GetNameById(computerAffixId);
    public string GetLegendDropLevelText() => legendDropFlag && legendDropLevel is >= 1 and <= 999 ? legendDropLevel.ToString() : "无";
    /// <summary>The types behind "All", "Item", "Equip", "Recover" or "Battle".</summary>
    public static List<ItemType> GetItemTypeToFilterItem(string filter) => filter switch
    {
        "All" => [.. Enum.GetValues<ItemType>()],
        "Item" => [ItemType.HumanNormal, ItemType.HumanTool, ItemType.HumanImportant],
        "Equip" => [.. Enum.GetValues<ItemType>().Where(DataUtil.IsHumanEquip)],
        "Recover" => [ItemType.HumanRecover],
        "Battle" => [ItemType.HumanBattle],
        _ => [],
    };
}

using System.Diagnostics.CodeAnalysis;

namespace Vantor;

/// <summary>Which items belong together, where a piece is worn and which weapon fits which hole.</summary>
public static partial class DataUtil
{
    public static bool IsHumanItem(ItemType itemType) => itemType is >= ItemType.HumanNormal and <= ItemType.HumanJewelry;
    public static bool IsHumanBattleUseItem(ItemType itemType) => itemType is >= ItemType.HumanNormal and <= ItemType.HumanBattle;
    public static bool IsHumanEquip(ItemType itemType) => itemType is >= ItemType.HumanWeapon and <= ItemType.HumanJewelry;
    public static bool IsHumanWeapon(ItemType itemType) => itemType == ItemType.HumanWeapon;
    /// <summary>Protective gear (防具).</summary>
    public static bool IsHumanFangju(ItemType itemType) => itemType is >= ItemType.HumanHelmet and <= ItemType.HumanJewelry;
    public static bool IsEquip(ItemType itemType) => IsHumanEquip(itemType) || IsTankEquip(itemType);
    /// <summary>Shells included; <see cref="ItemUtil.IsTankItem"/> leaves them out.</summary>
    public static bool IsTankItem(ItemType itemType) => itemType is >= ItemType.TankArmor and <= ItemType.TankAmmo;
    public static bool IsTankEquip(ItemType itemType) => itemType is >= ItemType.TankMain and <= ItemType.TankEngine;
    public static bool IsTankWeapon(ItemType itemType) => itemType is >= ItemType.TankMain and <= ItemType.TankSpecial;

    /// <summary>False for an empty slot.</summary>
    public static bool IsNotNull([NotNullWhen(true)] ItemInstance? itemInstance) => !string.IsNullOrEmpty(itemInstance?.id);

    /// <summary>The slot in <see cref="ActorStat.equiped"/>, 3 to 8; -1 for anything but protective gear.</summary>
    public static int GetEquipFangjuIndex(ItemInstance item) => GetEquipFangjuIndex(item.itemType);
    public static int GetEquipFangjuIndex(ItemType itemType) => IsHumanFangju(itemType) ? (int)itemType - 3 : -1;
    /// <summary>The number of its picture, 0 to 5; -1 for anything but protective gear.</summary>
    public static int GetImageFangjuIndex(ItemInstance item) => GetImageFangjuIndex(item.itemType);
    public static int GetImageFangjuIndex(ItemType itemType) => IsHumanFangju(itemType) ? (int)itemType - 6 : -1;

    public static bool IsMatchItemTypeAndHoleType(ItemType itemType, TankWeaponType tankWeaponType) => (itemType, tankWeaponType) is
        (ItemType.TankMain, TankWeaponType.Main) or (ItemType.TankSecond, TankWeaponType.Second) or (ItemType.TankSpecial, TankWeaponType.Special);
    public static bool IsHoleTypeMatchWeaponType(TankWeaponType tankWeaponType, ItemType itemType) => IsMatchItemTypeAndHoleType(itemType, tankWeaponType);

    // Both enumerations count the elements alike; only damage knows healing besides.
    public static DamageType GetDamageType(AttackProperty attackProperty) =>
        attackProperty is >= AttackProperty.Fire and <= AttackProperty.Laser ? (DamageType)attackProperty : DamageType.Normal;
    public static AttackProperty GetAttackTypeByDamageType(DamageType type) =>
        type is >= DamageType.Fire and <= DamageType.Laser ? (AttackProperty)type : AttackProperty.Normal;
}

namespace Vantor;

// All numbers stand in saves and content files.

public enum ItemType
{
    HumanNormal, HumanImportant, HumanTool, HumanRecover, HumanBattle,
    HumanWeapon, HumanHelmet, HumanArmor, HumanCloth, HumanGlove, HumanShoe, HumanJewelry,
    /// <summary>Armour packs, which restore a tank's SP.</summary>
    TankArmor,
    TankTool, TankMain, TankSecond, TankSpecial, TankComputer, TankEngine,
    /// <summary>Shells.</summary>
    TankAmmo,
}

public enum AttackRange { SingleEnemy, AllEnemy, SectorEnemy, CircleEnemy, ThroughEnemy, Self, SingleFriend, AllFriend }

public enum AttackProperty { Normal, Fire, Ice, Electricity, Sound, Gas, Laser }

public enum WeaponDistanceType { NearDistance, MediumDistance, LongDistance, AntiAir, AntiWater, AntiEarth }

/// <summary>Condition of a tank's part or chassis.</summary>
public enum TankEquipSituation { OK, Injure, Broken }

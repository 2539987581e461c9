namespace VantorNet.WorldBoss
{
    public sealed class WbVehicleSkin
    {
        public string? id, family, theme;
        /// <summary>The tank that wears it.</summary>
        public string? tankId;
        public int star;
        public long ownerAccountId;
    }

    /// <summary>The stars of a skin as pictures.</summary>
    public static class VehicleSkinStars
    {
        [NotBuilt] public static Sprite? SpriteForLevel(int level) => null;
        [NotBuilt] public static Color ToneForLevel(int level) => Color.White;
        /// <summary>The shine that runs over the highest star; none between two runs.</summary>
        [NotBuilt] public static Sprite? GlintAt(double time) => null;
    }

    /// <summary>Looks of a tank that also give it a trait. Without one nothing changes.</summary>
    public static class WorldBossVehicleSkins
    {
        /// <summary>What the unit's tank wears.</summary>
        [NotBuilt] public static WbVehicleSkin? For(Battler? unit) => null;
        /// <summary>Skins of these families have stars.</summary>
        public static bool CanMerge(string? family) => family is "crimson" or "thunder" or "no6" or "desert";

        /// <summary>The command fires a weapon of a tank with a skin.</summary>
        [NotBuilt] public static bool Selected(BattleCommand command) => false;
        /// <summary>0 main gun, 1 second weapon, 2 special weapon; -1 for other commands.</summary>
        [NotBuilt] public static int Category(BattleCommand command) => -1;

        /// <summary>In percent.</summary>
        [NotBuilt] public static int TraitChance(BattleCommand? command, string family) => 0;
        /// <summary>The decisive strike, by skin or affix.</summary>
        [NotBuilt] public static bool RollDecisive(BattleCommand command) => BuffUtil.rollZhongzhan(command.user);
        public static float CriticalDamageBonus(BattleCommand? command) => TraitChance(command, "no6") / 100f;
        [NotBuilt] public static void ApplySuperCritical(DamageInput hit) { }
        [NotBuilt] public static int ApplyDesertDamage(int damage, Battler? attacker, DamageType damageType) => damage;
        [NotBuilt] public static void ShowDesertRoundTrait(BattleManager battle) { }
    }

    /// <summary>The skin of one cannon.</summary>
    public static class WorldBossRewards
    {
        [NotBuilt] public static float CriticalBonus(BattleCommand? command) => 0;
        [NotBuilt] public static Entity? HitEffect(BattleCommand command, Entity? current) => current;
    }

    /// <summary>Its shot.</summary>
    public sealed class WorldBossNuclearShot : Component
    {
        [NotBuilt] public static bool Selected(Entity? effect) => false;
    }
}

namespace Vantor
{
    /// <summary>Attacks in the look of a skin.</summary>
    public sealed class WorldBossVehicleSkinFx : Component
    {
        // Each is true when the skin takes over a part of the attack; then it calls back.
        [NotBuilt] public static bool TryFire(BattleCommand command, Action next) => false;
        [NotBuilt] public static bool TryTravel(BattleCommand command, Battler target, Action next) => false;
        [NotBuilt] public static bool TryMuzzleWorld(BattleCommand command, out Vector3 muzzle) { muzzle = default; return false; }
        /// <summary>The skin shows its own impact.</summary>
        [NotBuilt] public static bool SuppressingLegacyImpact(Battler? target) => false;
    }

    public sealed class WorldBossVehicleSkinLayout : Component
    {
        [NotBuilt] public static void Apply(Battler actor) { }
    }

    /// <summary>The model of the desert ship.</summary>
    public sealed class DesertShipVisual : Component
    {
        /// <summary>Its weapons are part of the picture.</summary>
        public bool fixedAppearance;

        [NotBuilt] public Vector3 MuzzleWorld(Entity part) => Entity.Position;
        /// <summary>Recoil.</summary>
        [NotBuilt] public void Fire(Entity part) { }
    }
}

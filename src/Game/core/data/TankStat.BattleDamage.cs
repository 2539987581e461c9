namespace Vantor;

/// <summary>What a battle does to the parts of a tank. Parts that break are out of action until its end.</summary>
public sealed partial class TankStat
{
    /// <summary>A part that broke in the running battle, and how it was before.</summary>
    public sealed class BattleBrokenPart
    {
        public required TankStat tankStat;
        /// <summary>None for the chassis.</summary>
        public ItemInstance? itemInstance;
        public int tehpBefore;
        public TankEquipSituation situBefore;
    }

    /// <summary>Readies the parts for a battle with this driver.</summary>
    [NotBuilt] public void InitOnBattleStart(ActorStat actor) { }
    /// <summary>Damage that went through the tank hits one part; gives the part when its condition changed.</summary>
    [NotBuilt] public TankEquipHideSp? OnGetOverDamage(int overDamage, bool forceBreak) => null;
    [NotBuilt] public static void RecordBattleBrokenPart(TankEquipHideSp? part, TankEquipSituation situBefore, int tehpBefore) { }
    /// <summary>At the end of a battle.</summary>
    [NotBuilt] public static void RestoreBattleBrokenParts() { }
    [NotBuilt] public static string PartDisplayName(TankStat? tank, ItemInstance? item) => "";
    [NotBuilt] public static void LogPartBroken(TankEquipHideSp part, int overDamage) { }
    public static int GetPreHitTehp(TankEquipHideSp? part) => Math.Max(part?.preHitTehp ?? -1, -1);
}

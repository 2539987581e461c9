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

        /// <summary>Its present condition.</summary>
        internal ref TankEquipSituation Situation => ref itemInstance != null ? ref itemInstance.tankSituation : ref tankStat.tankSituation;
        /// <summary>What was mended during the battle stays mended.</summary>
        internal void Restore() { if (situBefore < Situation) Situation = situBefore; }
    }

    static List<BattleBrokenPart> _battleBrokenParts = [];

    /// <summary>Readies the parts for a battle with this driver.</summary>
    public void InitOnBattleStart(ActorStat actor)
    {
        int tankLevel = actor.GetTankLevel();
        hidespList = [.. Parts.Where(part => part.tankSituation != TankEquipSituation.Broken).Select(part => new TankEquipHideSp(this, part, tankLevel))];
        if (tankSituation != TankEquipSituation.Broken) hidespList.Add(new TankEquipHideSp(this, tankLevel));
    }
    /// <summary>Damage that went through the tank hits one part; gives the part when its condition changed.</summary>
    /// <param name="forceBreak">The part breaks, however little the damage.</param>
    public TankEquipHideSp? OnGetOverDamage(int overDamage, bool forceBreak)
    {
        // A tank that comes from a file has no list before its first battle.
        if (hidespList is not { Count: > 0 }) return null;
        var part = hidespList[Dice.Range(0, hidespList.Count)];
        if (!forceBreak && overDamage < BattleTuning.PartBreakMinDamage) return null;

        var situBefore = part.GetTankEquipSituation();
        int tehpBefore = part.tehp;
        if (part.preHitTehp < 0) part.preHitTehp = tehpBefore;
        part.tehp -= overDamage;

        if (situBefore == TankEquipSituation.Broken) return null;
        if (forceBreak || part.tehp <= part.tebroken)
        {
            part.SetTankEquipSituation(TankEquipSituation.Broken);
            hidespList.Remove(part);
            RecordBattleBrokenPart(part, situBefore, situBefore != TankEquipSituation.OK && part.preHitTehp >= 0 ? part.preHitTehp : tehpBefore);
            LogPartBroken(part, overDamage);
        }
        else if (situBefore == TankEquipSituation.OK && part.tehp <= 0) part.SetTankEquipSituation(TankEquipSituation.Injure);
        else return null;

        BattleEventHooks.EmitPartState(this, part);
        return part;
    }

    /// <summary>What a hit has done to a part, as another computer has decided it.</summary>
    /// <param name="item">None for the chassis. When that is broken, nobody drives the tank again in this battle.</param>
    public void DamagePart(ItemInstance? item, TankEquipSituation situation)
    {
        if (hidespList?.Find(part => part.itemInstance == item) is not { } part || part.GetTankEquipSituation() >= situation) return;
        if (situation == TankEquipSituation.Broken)
        {
            RecordBattleBrokenPart(part, part.GetTankEquipSituation(), part.tehp);
            hidespList.Remove(part);
        }
        part.SetTankEquipSituation(situation);
        BattleEventHooks.EmitPartState(this, part);
    }

    /// <summary>Once for each part.</summary>
    public static void RecordBattleBrokenPart(TankEquipHideSp? part, TankEquipSituation situBefore, int tehpBefore)
    {
        if (part?.tankStat == null || _battleBrokenParts.Exists(broken => broken.tankStat == part.tankStat && broken.itemInstance == part.itemInstance)) return;
        _battleBrokenParts.Add(new() { tankStat = part.tankStat, itemInstance = part.itemInstance, situBefore = situBefore, tehpBefore = tehpBefore });
    }

    /// <summary>At the end of a battle.</summary>
    public static void RestoreBattleBrokenParts()
    {
        var brokenParts = _battleBrokenParts;
        _battleBrokenParts = [];
        foreach (var broken in brokenParts)
        {
            broken.Restore();
            Log.Info($"[部件破防] 战斗结束恢复：{PartDisplayName(broken.tankStat, broken.itemInstance)}（状态回 {broken.situBefore}；破防前耐久 {broken.tehpBefore}）");
        }
    }

    /// <summary>
    /// Whoever writes a save does it inside this call: parts that are out of action only until the end of the battle are stored as they
    /// were before, so that a game that stops in mid-battle does not leave them broken.
    /// </summary>
    public static T WithPartsAsBeforeBattle<T>(Func<T> write)
    {
        var now = _battleBrokenParts.ConvertAll(broken => broken.Situation);
        _battleBrokenParts.ForEach(broken => broken.Restore());
        try { return write(); }
        finally { for (int i = 0; i < now.Count; i++) _battleBrokenParts[i].Situation = now[i]; }
    }

    public static string PartDisplayName(TankStat? tank, ItemInstance? item) =>
        (tank == null ? "?" : StringUtil.GetTankName(tank.id)) + (item == null ? "的底盘" : "的" + StringUtil.GetNameById(item.id));
    public static void LogPartBroken(TankEquipHideSp part, int overDamage) =>
        Log.Info($"[部件破防] {PartDisplayName(part.tankStat, part.itemInstance)} 被 {overDamage} 点伤害打穿（门槛 {BattleTuning.PartBreakMinDamage:0.##}）→ 本场失效，战斗结束恢复");
}

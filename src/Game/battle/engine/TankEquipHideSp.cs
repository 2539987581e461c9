namespace Vantor;

/// <summary>What a part or the chassis (底盘) of a tank bears in one battle.</summary>
public sealed class TankEquipHideSp
{
    public bool isDipan;
    /// <summary>None for the chassis.</summary>
    public ItemInstance? itemInstance;
    public TankStat tankStat;
    /// <summary>What is left.</summary>
    public int tehp;
    /// <summary>At this value or below it breaks.</summary>
    public int tebroken;
    /// <summary>What was left before the first hit of the battle; -1 until then.</summary>
    public int preHitTehp = -1;

    /// <param name="tankLevel">Driving level of whoever drives.</param>
    public TankEquipHideSp(TankStat tankStat, ItemInstance itemInstance, int tankLevel)
    {
        this.tankStat = tankStat;
        this.itemInstance = itemInstance;
        Fill(BattleTuning.TankPartHpScale, tankLevel + itemInstance.GetEngineDef());
    }

    public TankEquipHideSp(TankStat tankStat, int tankLevel)
    {
        this.tankStat = tankStat;
        isDipan = true;
        Fill(BattleTuning.TankDipanHpScale, tankLevel + tankStat.GetDipanDef());
    }

    void Fill(float scale, int strength)
    {
        int full = Math.Max(1, (int)(scale * strength));
        tebroken = -full;
        tehp = GetTankEquipSituation() == TankEquipSituation.OK ? full : 0;
    }

    public TankEquipSituation GetTankEquipSituation() => itemInstance?.tankSituation ?? tankStat.tankSituation;

    public void SetTankEquipSituation(TankEquipSituation situation)
    {
        if (itemInstance != null) itemInstance.tankSituation = situation;
        else tankStat.tankSituation = situation;
    }

    /// <summary>The battle message about its present condition.</summary>
    /// <param name="tankName">As its player calls it.</param>
    public string GetMsgStr(string tankName) =>
        $"{tankName} 的 {PartName} {(GetTankEquipSituation() == TankEquipSituation.Broken ? "被破坏了" : "受损了")}！";

    public override string ToString() => $"{StringUtil.GetTankName(tankStat.id)}的{PartName}";

    string PartName => itemInstance == null ? "底盘" : StringUtil.GetNameById(itemInstance.id);
}

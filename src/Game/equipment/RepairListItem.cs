namespace Vantor;

/// <summary>A damaged part or chassis (底盘) in the repair list.</summary>
public sealed class RepairListItem
{
    public bool isDipan;
    /// <summary>For a chassis.</summary>
    public TankStat? tankStat;
    /// <summary>For a part.</summary>
    public ItemInstance? itemInstance;
    public string tankId;

    public RepairListItem(ItemInstance itemInstance, string tankId) { this.itemInstance = itemInstance; this.tankId = tankId; }
    public RepairListItem(TankStat tankStat) { this.tankStat = tankStat; tankId = tankStat.id; isDipan = true; }

    public TankEquipSituation GetTankEquipSituation() => isDipan ? tankStat!.tankSituation : itemInstance!.tankSituation;

    public void OnRepair()
    {
        if (isDipan) tankStat!.tankSituation = TankEquipSituation.OK; else itemInstance!.tankSituation = TankEquipSituation.OK;
    }
}

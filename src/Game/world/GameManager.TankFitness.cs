namespace Vantor;

/// <summary>Whether the ridden tanks can drive: whole chassis, a computer, an engine, and no more weight than that pulls.</summary>
public sealed partial class GameManager
{
    enum TankFault { None, Chassis, Computer, Engine, Weight }

    static IEnumerable<TankStat> RiddenTanks => Save.actors.Select(member => Save.GetTankStatById(member.tankId ?? "")).OfType<TankStat>();

    public void UpdateTankMoveLimit() => isTankMoveLimit = RiddenTanks.Any(tank => FaultOf(tank) != TankFault.None);

    static TankFault FaultOf(TankStat tank)
    {
        if (tank.tankSituation == TankEquipSituation.Broken) return TankFault.Chassis;
        if (IsMissing(tank.computer) || IsBroken(tank.computer)) return TankFault.Computer;
        if (IsMissing(tank.engine) || IsBroken(tank.engine)) return TankFault.Engine;
        return Excess(tank) > 0 ? TankFault.Weight : TankFault.None;
    }

    static bool IsMissing(ItemInstance?[] parts) => parts.All(part => part == null);
    static bool IsBroken(ItemInstance?[] parts) => parts.Any(part => part?.tankSituation == TankEquipSituation.Broken);
    /// <summary>In tonnes.</summary>
    static float Excess(TankStat tank) => MathF.Round(tank.GetWeightNow(true) - tank.GetWeightMax(), 2);

    /// <summary>True when the party may take a step. Else the reason is told.</summary>
    public bool CheckTankMoveLimit()
    {
        if (!isTankMoveLimit || Scenes.IsLoaded(SceneID.Battle)) return true;
        if (RiddenTanks.FirstOrDefault(tank => FaultOf(tank) != TankFault.None) is not { } unfit)
        {
            // Somebody mended it without telling.
            isTankMoveLimit = false;
            return true;
        }
        string name = StringUtil.GetTankName(unfit.id);
        switch (FaultOf(unfit))
        {
            case TankFault.Chassis: Tell($"{name} 底盘被破坏了，无法移动"); break;
            case TankFault.Computer: Tell($"{name} 控制装置{(IsMissing(unfit.computer) ? "未安装" : "被破坏了")}，无法移动"); break;
            case TankFault.Engine: Tell($"{name} 引擎{(IsMissing(unfit.engine) ? "未安装" : "被破坏了")}，无法移动"); break;
            default: Tell($"{name} 超重了{Excess(unfit):0.00}t，无法移动", () => OfferToDropArmour(unfit)); break;
        }
        return false;
    }

    /// <summary>A piece of armour weighs a hundredth of a tonne.</summary>
    void OfferToDropArmour(TankStat tank)
    {
        float excess = Excess(tank);
        if (excess > tank.sp / 100f) return;
        int pieces = MathUtil.GetInt(excess * 100);
        Ask($"移除装甲片{pieces}枚的话，\n就可以移动了\n要移除吗？", 1, ("是", () =>
        {
            tank.sp -= pieces;
            UpdateTankMoveLimit();
        }), ("不是", null));
    }
}

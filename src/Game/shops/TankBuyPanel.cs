namespace Vantor;

/// <summary>A shop for tanks: what it sells goes onto one of the tanks that came along.</summary>
public abstract class TankBuyPanel : BuyPanel
{
    /// <summary>The members' tanks, then the towed one.</summary>
    public List<TankStat> tankStats = [];

    /// <summary>Where the wares go: how many things lie there, and how many find a place.</summary>
    protected abstract (int Held, int Most) PlacesOf(TankStat tank);
    /// <summary>What lies there, in one sign.</summary>
    protected abstract string PlacesSign { get; }

    /// <summary>A tank that has no use for what is sold here is marked.</summary>
    protected virtual bool CanUse(TankStat tank) => true;

    public override void Open(List<string> itemIdList, int cursorIndex, int pageIndex)
    {
        tankStats = Save.GetTankStatListUsingAndQianyin();
        base.Open(itemIdList, cursorIndex, pageIndex);
    }

    protected static Sprite? FigureOf(TankStat tank) => DataUtil.GetTankConfigSafe(tank.dipanId)?.spriteArrDown.FirstOrDefault();

    protected void RenderTankItemStat()
    {
        for (int i = 0; i < tankStats.Count; i++)
        {
            var (held, most) = PlacesOf(tankStats[i]);
            Slot(i, FigureOf(tankStats[i]), CanUse(tankStats[i]) ? "" : "compare_4", $"{PlacesSign}{held}/{most}");
        }
    }

    /// <summary>Full tanks are no answer. When all are, the player sees it.</summary>
    protected void AskTank(Action<TankStat> then)
    {
        var free = tankStats.FindAll(HasRoom);
        Ask("：放哪辆战车上？", [.. free.Select(tank => new ChoiceItem(StringUtil.GetTankName(tank.id), () => then(tank)))]);
        if (free.Count == 0) RenderTankItemStat();
    }

    bool HasRoom(TankStat tank)
    {
        var (held, most) = PlacesOf(tank);
        return held < most;
    }
}

namespace Vantor;

/// <summary>Rebuilds the chassis (底盘) of a tank for gold. Nothing changes on the tank before the player confirms.</summary>
public abstract class WorkshopPanel : Panel
{
    public TankView TankLookRoot = null!;
    public TankStat? tankStat;
    public TankConfig? tankConfig;
    /// <summary>The price of all that has been chosen.</summary>
    public int fee;

    protected Entity Main => Entity.Need("Main");

    protected abstract void RefreshCursor();

    protected void Begin(string tankId)
    {
        tankStat = Save.GetTankStatById(tankId)!;
        tankConfig = DataUtil.tankConfigDic[tankStat.dipanId];
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        TankLookRoot.Show(tankStat);
        Main.Need("Top/TankName").Need<Text>().Content = StringUtil.GetTankName(tankId);
        Main.Need("Top/Money").Child(1)!.Need<Text>().Content = Save.gold.ToString();
    }

    public void Close() => Entity.Hide();

    protected void ShowFee() => Main.Need("Fee").Child(1)!.Need<Text>().Content = fee + "G";
    protected void Refuse(string text) => Refuse(text, RefreshCursor);

    /// <summary>Paid and done. A tank that is too heavy now stops the party.</summary>
    protected void Finish()
    {
        Save.gold -= fee;
        Sounds.OnRepair();
        GameManager.instance.UpdateTankMoveLimit();
        Close();
    }

    /// <summary>The frame with name, gold, the tank and the price.</summary>
    protected static (T Panel, Entity Main) Layout<T>(float height, float feeTop) where T : WorkshopPanel, new()
    {
        var panel = Ui.Panel<T>(shade: true).Need<T>();
        var main = Ui.Frame(panel.Entity, "Main", "C", 0, 0, 1290, height);
        var top = Ui.Box(main, "Top", "T", 0, -28, 1226, 76);
        Ui.Write(Ui.Box(top, "TankName", "L", 8, 0, 600, 76), size: TextSize.Head);
        Ui.Money(top, "Money", "R", 0, 0);
        panel.TankLookRoot = Ui.TankView(main, "TL", 32, -124, 472, 318);
        Ui.Cell(main, "Fee", "TL", 32, feeTop, 472, 136, "费用", TextSize.Big, Palette.Rust6);
        return (panel, main);
    }
}

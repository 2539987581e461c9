namespace Vantor;

/// <summary>Overall modification (综合改造): room for shells, room for cargo, and the defence of the chassis.</summary>
public sealed class DipanBasePanel : WorkshopPanel
{
    const int Rows = 3, MostShells = 32, MostCargo = 21;
    /// <summary>What a step of each row adds to the weight, as a share of the chassis.</summary>
    static readonly float[] WeightPerStep = [0.01f, 0.02f, 0.03f];

    public static DipanBasePanel instance = null!;

    public BtnAnim[] pageleft = [], pageright = [];
    /// <summary>Steps above what the chassis began with: at first, as chosen, and at most.</summary>
    public int[] valueInitArr = new int[Rows], valueNowArr = new int[Rows], valueMaxArr = new int[Rows];
    /// <summary>The row under the cursor.</summary>
    public int index;
    public float oldWeight, weightChange;

    public void Open(string tankId)
    {
        Begin(tankId);
        var (tank, config) = (tankStat!, tankConfig!);
        valueInitArr = [tank.ammoMax - config.initAmmoMax, tank.itemMax - config.initItemMax, tank.dipanDefLevel];
        valueNowArr = [.. valueInitArr];
        int mostShells = config.ammoUpgradeTotalMax > 0 ? config.ammoUpgradeTotalMax : MostShells;
        valueMaxArr = [Math.Max(0, mostShells - config.initAmmoMax), Math.Max(0, MostCargo - config.initItemMax), config.defUpgradeMaxLevel];
        (index, oldWeight) = (0, tank.GetDipanWeight());
        RefreshAll();
    }

    // ---- What it shows ----

    void RefreshAll()
    {
        var (tank, config) = (tankStat!, tankConfig!);
        ShowRow(0, config.initAmmoMax + valueInitArr[0], config.initAmmoMax + valueNowArr[0]);
        ShowRow(1, config.initItemMax + valueInitArr[1], config.initItemMax + valueNowArr[1]);
        ShowRow(2, tank.GetDipanDef(), tank.GetDipanDef(valueNowArr[2]));

        fee = PriceOf(0, MathUtil.GetUpgradeAmmoMoney) + PriceOf(1, MathUtil.GetUpgradeTankItemMoney) + PriceOf(2, MathUtil.GetUpgradeDipanDefMoney);
        weightChange = 0;
        for (int i = 0; i < Rows; i++) weightChange += config.weight * WeightPerStep[i] * (valueNowArr[i] - valueInitArr[i]);
        ShowFee();
        Main.Need("Weight").Child(1)!.Need<Text>().Content = TankGear.Tonnes(oldWeight);
        Main.Need("Weight").Child(3)!.Need<Text>().Content = TankGear.Tonnes(oldWeight + weightChange);
        RefreshCursor();
    }

    /// <summary>Going back costs as much as going on.</summary>
    int PriceOf(int row, Func<int, int> priceUpTo) => Math.Abs(priceUpTo(valueInitArr[row]) - priceUpTo(valueNowArr[row]));

    void ShowRow(int row, int old, int now)
    {
        var element = Main.Need("List").Child(row)!;
        element.Need("Value1").Need<Text>().Content = old.ToString();
        var value = element.Need("Value2").Need<Text>();
        (value.Content, value.Tint) = (now.ToString(), now == old ? Color.White : Palette.Rust6);
        var gauge = element.Need("Slider").Need<StepGauge>();
        (gauge.old, gauge.now, gauge.max) = (valueInitArr[row], valueNowArr[row], valueMaxArr[row]);
    }

    protected override void RefreshCursor()
    {
        for (int i = 0; i < Rows; i++)
        {
            bool isChosen = i == index && HasFocus;
            var row = Main.Need("List").Child(i)!;
            row.Child(0)!.On = isChosen;
            // A second click on a row would confirm, and that costs gold: only the hint below does it.
            row.Need<Plate>().Catches = !isChosen;
            Light(pageleft[i], "arrow_left", isChosen);
            Light(pageright[i], "arrow_right", isChosen);
        }
    }

    /// <summary>The arrows of the other rows are no buttons: a click there chooses the row.</summary>
    static void Light(BtnAnim arrow, string art, bool isChosen)
    {
        var image = arrow.Need<Image>();
        (image.Sprite, image.Catches) = (Ui.Art(isChosen ? art + "_lit" : art), isChosen);
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnClickYes(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Change(pageleft[index], -1);
        else if (Pad.arrowRightBtn.IsClick()) Change(pageright[index], 1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        index = Paging.Next(index, step, Rows);
        RefreshCursor();
    }

    void Change(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        int value = valueNowArr[index] + step;
        // Old saves may hold more than can be bought today.
        if (step < 0 ? value >= 0 : value <= valueMaxArr[index]) valueNowArr[index] = value;
        RefreshAll();
    }

    public void OnClickYes()
    {
        if (Save.gold < fee) Refuse("钱不够！无法改造！");
        else if (valueNowArr.SequenceEqual(valueInitArr)) Refuse("请选择改造项目！");
        else
        {
            var (tank, config) = (tankStat!, tankConfig!);
            tank.dipanWeightChange += weightChange;
            (tank.ammoMax, tank.itemMax, tank.dipanDefLevel) = (config.initAmmoMax + valueNowArr[0], config.initItemMax + valueNowArr[1], valueNowArr[2]);
            Finish();
        }
    }

    public static Entity Blueprint()
    {
        var (panel, main) = Layout<DipanBasePanel>(height: 786, feeTop: -566);
        var weight = Ui.Ground(Ui.Box(main, "Weight", "TL", 32, -454, 472, 100), "well");
        Ui.Write(Ui.Box(weight, "Label", "L", 20, 0, 80, 100), "重量", TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(weight, "Old", "R", -250, 0, 126, 100), size: TextSize.Row, align: Align.Right);
        Ui.Picture(weight, "Arrow", "R", -206, 0, 30, 52, Ui.Art("arrow_right_lit"));
        Ui.Write(Ui.Box(weight, "New", "R", -20, 0, 170, 100), align: Align.Right, color: Palette.Rust6);

        var list = Ui.Box(main, "List", "TL", 528, -124, 730, 578);
        string[] labels = ["弹仓", "货仓", "守备"];
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(list, i.ToString(), "TL", 0, -196 * i, 730, 186);
            Ui.Marker(row);
            Ui.Label(row, labels[i], "TL", 32, -14, 200, 76, TextSize.Main);
            Ui.Write(Ui.Box(row, "Value1", "TR", -290, -14, 150, 76), align: Align.Right);
            Ui.Inlay(row, "arrow_right_lit", "TR", -216, -26, 30, 52);
            Ui.Write(Ui.Box(row, "Value2", "TR", -40, -14, 160, 76), size: TextSize.Head, align: Align.Right);
            Ui.Ground(Ui.Box(row, "Slider", "B", 0, 26, 590, 52), "inset").Add<StepGauge>();
            panel.pageleft = [.. panel.pageleft, Ui.Arrow(row, "Left", "BL", 28, 26)];
            panel.pageright = [.. panel.pageright, Ui.Arrow(row, "Right", "BR", -28, 26)];
        }
        Ui.Hints(main, "B", 0, 28, "A 开始改造", "B 放弃");
        return panel.Entity;
    }
}

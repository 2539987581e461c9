namespace Vantor;

/// <summary>Takes armour plates off a tank (拆装甲), mostly those that it cannot carry. The number is set digit by digit.</summary>
public sealed class ChaiZhuangjiaPanel : Panel
{
    const int Digits = 5;

    public static ChaiZhuangjiaPanel instance = null!;

    public TankStat? tankStat;
    /// <summary>All plates, and how many of them come off.</summary>
    public int maxsp, targetsp;
    /// <summary>Digits of the largest number.</summary>
    public int bitsp;
    /// <summary>The digit that changes; 0 stands for the ones.</summary>
    public int cursorIndex;

    public void Open(TankStat tankStat)
    {
        this.tankStat = tankStat;
        maxsp = tankStat.sp;
        targetsp = Math.Max(0, maxsp - tankStat.GetSpMax());
        bitsp = maxsp.ToString().Length;
        cursorIndex = bitsp - 1;
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        Refresh();
    }

    public void Close() => Entity.Hide();

    void Refresh()
    {
        float weight = tankStat!.GetWeightNow(true) - targetsp / 100f, load = tankStat.GetWeightMax();
        Write(0, targetsp.ToString());
        Write(1, TankGear.Tonnes(weight));
        Write(2, TankGear.Tonnes(load));
        Write(3, TankGear.Tonnes(load - weight));
        RefreshCursor();

        void Write(int row, string text) => Entity.Need("Main/TankStat").Child(row)!.Child(1)!.Need<Text>().Content = text;
    }

    void RefreshCursor() { for (int i = 0; i < Digits; i++) Entity.Need("Main/Arrow").Child(i)!.On = i == cursorIndex; }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); Ask(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Leave(); }
        else if (Pad.arrowUpBtn.IsClick()) Change(1);
        else if (Pad.arrowDownBtn.IsClick()) Change(-1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(1);
        else if (Pad.arrowRightBtn.IsClick()) Move(-1);
    }

    void Change(int sign)
    {
        Sounds.OnCursorMove();
        int step = (int)Math.Pow(10, cursorIndex);
        targetsp = Math.Clamp(targetsp + sign * step, 0, maxsp);
        Refresh();
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, bitsp);
        RefreshCursor();
    }

    void Ask()
    {
        MenuPanel.instance.activeUI = null;
        AsidePanel.instance.Open($"拆除 {targetsp} 枚装甲片。\n可以吗？", () => { }, () => { }, false);
        YesNoPanel.instance.Open([new("是", Remove), new("不是", Leave)], 1, -160);
    }

    void Remove()
    {
        tankStat!.sp = Math.Max(0, tankStat.sp - targetsp);
        // Its answers would take the press that is meant for the text.
        YesNoPanel.instance.Close();
        AsidePanel.instance.Open($"对 {StringUtil.GetTankName(tankStat.id)} 拆除了 {targetsp} 枚装甲片！", () => { }, Leave, true);
    }

    void Leave()
    {
        Close();
        AsidePanel.instance.Close();
        YesNoPanel.instance.Close();
        TankEquipPanel.instance.ReOpen();
    }

    public static Entity Blueprint()
    {
        const float digitWidth = 46.3f, digitSize = 84;
        var panel = Ui.Panel<ChaiZhuangjiaPanel>();
        var main = Ui.Title(Ui.Frame(panel, "Main", "C/B", 0, -156, 760, 520), "拆装甲");
        var rows = Ui.Box(main, "TankStat", "T", 0, -60, 696, 430);
        var count = Ui.Ground(Ui.Box(rows, "0", "T", 0, 0, 696, 170), "well");
        Ui.Write(Ui.Box(count, "Label", "L", 28, 0, 200, 170), "拆除", color: Palette.Sand6);
        Ui.Write(Ui.Box(count, "Value", "R", -40, 0, 400, 100), size: digitSize, align: Align.Right);
        Ui.Arrow(count, "Left", "R", -284, 0);
        Ui.Arrow(count, "Right", "R", -6, 0);
        string[] labels = ["重量", "承载", "余量"];
        for (int i = 0; i < labels.Length; i++) Ui.Cell(rows, (i + 1).ToString(), "T", 0, -182 - 82 * i, 696, 76, labels[i], color: i == 2 ? Palette.Rust6 : null);
        var arrows = Ui.Box(main, "Arrow", "TR", -72, -60, 240, 170);
        for (int i = 0; i < Digits; i++)
        {
            var digit = Ui.Box(arrows, i.ToString(), "R", 1 - digitWidth * i, 0, 48, 164);
            Ui.Arrow(digit, "Up", "T", 0, 0, lit: true);
            Ui.Arrow(digit, "Down", "B", 0, 0, lit: true);
        }
        Ui.Hints(main, "TR", -36, -15, "A 拆除", "B 返回");
        return panel;
    }
}

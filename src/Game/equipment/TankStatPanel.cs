/*
 * Shows one tank's SP, weight, load limit and spare load, with its picture and acid state. Open
 * looks the tank up, fills the sheet through RefreshAll and shows it. The L and R buttons call
 * Turn, which opens the sheet anew for a neighbouring tank, and B goes back to StatPanel. The
 * refresh methods read tankStat, so Open must come first.
 */
namespace Vantor;

/// <summary>The status of a tank.</summary>
public sealed class TankStatPanel : Panel
{
    /// <summary>Units that a pixel of the line drawing covers.</summary>
    const float LinePixel = 2.5f;

    public static TankStatPanel instance = null!;

    public BtnAnim left = null!, right = null!;
    public string tankId = "";
    public TankStat? tankStat;

    public void Open(string tankId)
    {
        this.tankId = tankId;
        tankStat = Save.GetTankStatById(tankId);
        MenuPanel.instance.activeUI = Entity;
        RefreshAll();
        Entity.Show();
    }

    public void Close() => Entity.Hide();

    public void RefreshAll()
    {
        var tank = tankStat!;
        Entity.Need("Main/TankName").Need<Text>().Content = StringUtil.GetTankName(tankId);
        RefreshBuff();
        ShowPicture(tank.dipanId);
        float weight = tank.GetWeightNow(true), limit = tank.GetWeightMax();
        // The order must match the labels in Blueprint, as the two meet by index. An overloaded
        // tank shows a negative rest: limit 10 and weight 12.5 give -2.50t.
        string[] values = [$"{tank.sp}/{tank.GetSpMax()}", TankGear.Tonnes(weight), TankGear.Tonnes(limit), TankGear.Tonnes(limit - weight)];
        var lines = Entity.Need("Main/TankStat");
        for (int i = 0; i < values.Length; i++) lines.Child(i)!.Child(1)!.Need<Text>().Content = values[i];
    }

    public void RefreshBuff()
    {
        // This must equal the name of a mark made in Blueprint, or none of them is lit.
        string state = tankStat!.zhongsuan < 1 ? "good" : "zhongsuan";
        foreach (var mark in Entity.Need("Main/Buff").Children) mark.On = mark.Name == state;
    }

    void ShowPicture(string chassis)
    {
        var config = DataUtil.GetTankConfigSafe(chassis);
        var image = Entity.Need("Main/TankLookLine").Need<Image>();
        image.KeepShape = DiamondTankPresentation.HasLargePicture(chassis);
        // Without a portrait it falls back to the line drawing; without either the image goes off.
        image.Sprite = (image.KeepShape ? DiamondTankPresentation.Portrait(config) : null) ?? config?.lookLine;
        image.On = image.Sprite != null;
        // A line drawing of 176 by 70 becomes 440 by 175, at 2.5 units a pixel; a large picture
        // takes its scale from InterfacePixel.
        if (image.Sprite is { Area: var area } look) image.Need<Rect>().Size = new Vector2(area.Width, area.Height) * (image.KeepShape ? DiamondTankPresentation.InterfacePixel(look) : LinePixel);
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); StatPanel.instance.ReOpen(); }
        else if (Pad.lBtn.IsClick()) Turn(left, -1);
        else if (Pad.rBtn.IsClick()) Turn(right, 1);
    }

    void Turn(BtnAnim arrow, int step)
    {
        arrow.Active();
        Sounds.OnCursorMove();
        Open(Save.GetNextTankId(tankId, step));
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TankStatPanel>();
        var main = Ui.Inlay(Ui.BesideMenu(panel), "inset", "T", 0, -124, 964, 372);
        Ui.Write(Ui.Box(main, "TankName", "T", 0, -28, 760, 80), size: TextSize.Head, align: Align.Center);
        Ui.Picture(main, "TankLookLine", "T/C", 0, -310, 440, 175);
        var lines = Ui.Box(main, "TankStat", "T", 0, -512, 964, 188);
        string[] labels = ["SP", "重量", "承载", "余量"];
        // i % 2 picks the column and i / 2 the row, so label 3 lands at 486, -98.
        for (int i = 0; i < labels.Length; i++) Ui.Cell(lines, i.ToString(), "TL", 486 * (i % 2), -98 * (i / 2), 478, 90, labels[i]);
        var states = Ui.Ground(Ui.Box(main, "Buff", "T", 0, -716, 964, 90), "well");
        Ui.Text(states, "good", "状态正常", TextSize.Row, Align.Center, Palette.Acid2);
        Ui.Text(states, "zhongsuan", "酸蚀", TextSize.Row, Align.Center, Palette.Rust5);
        var sheet = panel.Need<TankStatPanel>();
        (sheet.left, sheet.right) = (Ui.Cap(main, "L", "TL", 34, -40), Ui.Cap(main, "R", "TR", -34, -40));
        return panel;
    }
}

/*
 * Changes the weapon types of the holes in a tank chassis, against a fee and a change of weight.
 * Open copies the types of the tank into holeTypes, and the picker edits this copy. RefreshAll
 * compares copy and tank to get fee and weightArr, so it has to run after a change to holeTypes
 * and before OnClickYes, which relies on both. The tank keeps its types, weight and parts until
 * OnClickYes has passed its checks. leftIndex moves in the list of holes, rightIndex in the
 * picker, and isOpenRight tells which of the two answers the buttons.
 */
namespace Vantor;

/// <summary>Retypes the weapon holes (穴型改造). Weapons that fit no longer go to the cargo.</summary>
public sealed class DipanXuePanel : WorkshopPanel
{
    /// <summary>
    /// Between confirm and leave, LeftRows holds six hole rows, one more than Holes. The sixth
    /// stands for hole 5, which no array here has, so Has must turn it down before anything is
    /// indexed. RightRows has to equal the length of Picked.
    /// </summary>
    const int Holes = 5, LeftRows = 8, RightRows = 5;
    const float Dim = 0.5f;

    public static DipanXuePanel instance = null!;

    /// <summary>What the rows of the picker stand for; the first one changes nothing.</summary>
    static readonly TankWeaponType[] Picked = [default, TankWeaponType.Main, TankWeaponType.Second, TankWeaponType.Special, TankWeaponType.None];

    /// <summary>As chosen.</summary>
    public TankWeaponType[] holeTypes = new TankWeaponType[Holes];
    /// <summary>What each hole adds to the weight of the chassis.</summary>
    public float[] weightArr = new float[Holes];
    /// <summary>In the list: confirm, six holes, leave.</summary>
    public int leftIndex;
    public int rightIndex;
    public bool isOpenRight;
    public Entity? rightPanel;

    /// <summary>
    /// Row 1 is hole 0. On the confirm row this is -1 and on the leave row 6, so use it as an index
    /// after Has has accepted it.
    /// </summary>
    int Hole => leftIndex - 1;

    protected override void Created()
    {
        // RefreshCursor reads rightPanel without a null check, so the field is filled before
        // anything in the base runs.
        rightPanel = Main.Need("RightPanel");
        base.Created();
    }

    public void Open(string tankId)
    {
        // The panel indexes holeTypes and holes of the tank from 0 to 4 without looking at their
        // length, so the slot arrays are seen to first.
        ItemInstanceIdNormalizer.RepairSlotArrays(Save);
        Begin(tankId);
        (holeTypes, leftIndex, rightIndex) = ([.. tankStat!.holeTypes], 0, 0);
        // Clears isOpenRight before RefreshAll places the markers, as RefreshCursor depends on it.
        ShowPicker(false);
        RefreshAll();
    }

    /// <summary>
    /// The new type alone sets the price, whatever was there before: Main to Second costs 800.
    /// Closing a hole with None costs 500 as well.
    /// </summary>
    static int PriceOf(TankWeaponType type) => type switch
    {
        TankWeaponType.Main => 2700,
        TankWeaponType.Second => 800,
        TankWeaponType.Special => 1500,
        _ => 500,
    };

    /// <summary>In tonnes.</summary>
    static float WeightOf(TankWeaponType type) => type switch
    {
        TankWeaponType.Main => 1.2f,
        TankWeaponType.Second => 0.6f,
        TankWeaponType.Special => 1,
        _ => 0,
    };

    /// <summary>
    /// The first test keeps the sixth row out even if tankHoleMax were larger than Holes. With a
    /// tankHoleMax of 3, holes 0 to 2 exist.
    /// </summary>
    bool Has(int hole) => hole < Holes && hole < tankConfig!.tankHoleMax;

    /// <summary>
    /// Judges the hole under the cursor, so a hole row must be selected. None is allowed on any
    /// hole, as it meets no limit.
    /// </summary>
    bool Allows(TankWeaponType type)
    {
        var limit = tankConfig!.tankHoleLimits[Hole];
        return type switch
        {
            TankWeaponType.Main => limit.main,
            TankWeaponType.Second => limit.second,
            TankWeaponType.Special => limit.special,
            _ => true,
        };
    }

    // ---- What it shows ----

    void RefreshAll()
    {
        // Starts from zero again, since the loop adds up. If hole 0 goes from Second to Main and
        // hole 1 from Main to None, the fee is 2700 + 500 = 3200 and the weights are +0.6 and
        // -1.2. Choosing the old type again takes its cost away.
        fee = 0;
        for (int i = 0; i < Holes; i++)
        {
            if (holeTypes[i] != tankStat!.holeTypes[i]) fee += PriceOf(holeTypes[i]);
            weightArr[i] = WeightOf(holeTypes[i]) - WeightOf(tankStat.holeTypes[i]);
        }
        ShowFee();
        for (int i = 0; i < LeftRows - 2; i++) ShowHole(Main.Need("LeftList").Child(i + 1)!, i);
        RefreshCursor();
    }

    void ShowHole(Entity row, int hole)
    {
        // Must be tested before weightArr is read: the sixth row asks for index 5 of an array of
        // five.
        bool has = Has(hole);
        float change = has ? weightArr[hole] : 0;
        Text label = row.Child(1)!.Need<Text>(), type = row.Child(2)!.Need<Text>();
        (label.Tint, type.Tint) = (Palette.Sand6.With(has ? 1 : Dim), Color.White.With(has ? 1 : Dim));
        type.Content = StringUtil.GetHoleText(has ? holeTypes[hole] : TankWeaponType.None);
        row.Child(3)!.Need<Text>().Content = change == 0 ? "" : (change > 0 ? "+" : "") + TankGear.Tonnes(change);
        row.Need<Plate>().normal = Ui.Art(has ? "well" : "cover");
        // Clear of the screws.
        label.Need<Rect>().Place = new(has ? 32 : 72, 0);
        type.Need<Rect>().Place = new(has ? 170 : 210, 0);
    }

    void ShowPicker(bool show)
    {
        isOpenRight = show;
        rightPanel!.On = show;
        // Open closes the picker while leftIndex is 0. Hole is -1 then, and the title below would
        // index holeTypes with it.
        if (!show) return;
        rightPanel.Child(0)!.Child(1)!.Need<Text>().Content = $"{StringUtil.GetHoleTitle(Hole)}：{StringUtil.GetHoleText(holeTypes[Hole])}";
        // Picked[0] is just the default value of the enum and may equal a real type, so row 0 is
        // never put to Allows. The title is child 0, which moves the rows on by one.
        for (int i = 0; i < RightRows; i++) rightPanel.Child(i + 1)!.Child(1)!.Need<Text>().Tint = Color.White.With(i == 0 || Allows(Picked[i]) ? 1 : Dim);
    }

    protected override void RefreshCursor()
    {
        for (int i = 0; i < LeftRows; i++) Main.Need("LeftList").Child(i)!.Child(0)!.On = i == leftIndex && !isOpenRight && HasFocus;
        for (int i = 0; i < RightRows; i++) rightPanel!.Child(i + 1)!.Child(0)!.On = i == rightIndex && isOpenRight && HasFocus;
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnClickA(); }
        else if (Pad.bBtn.IsClick())
        {
            // Leaving the picker this way keeps holeTypes as it was. ShowPicker does not move the
            // markers, hence the second call.
            if (isOpenRight) { ShowPicker(false); RefreshCursor(); }
            else { Sounds.OnCursorCancel(); Close(); }
        }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        if (isOpenRight) rightIndex = Paging.Next(rightIndex, step, RightRows);
        else leftIndex = Paging.Next(leftIndex, step, LeftRows);
        RefreshCursor();
    }

    public void OnClickA()
    {
        if (isOpenRight) Pick();
        else if (leftIndex == 0) OnClickYes();
        else if (leftIndex == LeftRows - 1) Close();
        else if (Has(Hole))
        {
            // Starts on the row that changes nothing, so pressing A twice leaves the hole as it
            // is.
            rightIndex = 0;
            ShowPicker(true);
            RefreshCursor();
        }
        else Log.Info("被禁用的穴");
    }

    void Pick()
    {
        if (rightIndex > 0)
        {
            // A forbidden type leaves the picker open for another choice.
            if (!Allows(Picked[rightIndex])) return;
            holeTypes[Hole] = Picked[rightIndex];
            // Shows the chassis with the types chosen so far, while the tank itself still has the
            // old ones.
            TankLookRoot.Show(tankStat!.dipanId, holeTypes);
        }
        ShowPicker(false);
        RefreshAll();
    }

    public void OnClickYes()
    {
        var tank = tankStat!;
        // Holes whose part does not match the newly chosen type; a hole without a part is left
        // out.
        int[] unfit = [.. Enumerable.Range(0, Holes).Where(hole => TankGear.Filled(tank.holes[hole]) is { } part && !DataUtil.IsMatchItemTypeAndHoleType(part.itemType, holeTypes[hole]))];
        // Nothing is written until all three checks have passed. The last one needs a free cargo
        // place for each unfit part: with itemMax 10 and 9 items, one part gives 0 and passes, two
        // give -1 and are refused.
        if (Save.gold < fee) Refuse("钱不够！无法改造！");
        else if (holeTypes.SequenceEqual(tank.holeTypes)) Refuse("请选择改造项目！");
        else if (tank.itemMax - unfit.Length - tank.items.Count < 0) Refuse("自动卸下装备时，剩余货仓不足！\n无法改造！");
        else
        {
            holeTypes.CopyTo(tank.holeTypes, 0);
            // weightArr holds differences from the old types, so it is added to what earlier
            // changes left. Calling RefreshAll between the copy and this line would turn the
            // differences into zero.
            tank.dipanWeightChange += weightArr.Sum();
            foreach (int hole in unfit)
            {
                // The part goes to the cargo before its hole is emptied, or the reference to it
                // would be lost.
                tank.items.Add(tank.holes[hole]!);
                tank.holes[hole] = null;
            }
            Finish();
        }
    }

    public static Entity Blueprint()
    {
        var (panel, main) = Layout<DipanXuePanel>(height: 932, feeTop: -454);
        var left = Ui.Box(main, "LeftList", "TL", 528, -124, 730, 776);
        for (int i = 0; i < LeftRows; i++)
        {
            if (i is 0 or LeftRows - 1)
            {
                var key = Ui.Key(left, i.ToString(), "TL", 0, -97 * i, 730, 90);
                Ui.Marker(key);
                Ui.KeyText(key, i == 0 ? "确定改造" : "离开");
                continue;
            }
            var row = Ui.ItemRow(left, i.ToString(), "TL", 0, -97 * i, 730, 90);
            // RefreshCursor and ShowHole find the children by number: marker 0, label 1, type 2,
            // weight 3. Keep this order of adding.
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Label", "L", 32, 0, 130, 90), "穴" + "一二三四五六"[i - 1], TextSize.Row, color: Palette.Sand6);
            Ui.Write(Ui.Box(row, "Type", "L", 170, 0, 300, 90));
            Ui.Write(Ui.Box(row, "Weight", "R", -28, 0, 170, 90), size: TextSize.Row, align: Align.Right, color: Palette.Rust6);
        }

        var right = Ui.Frame(main, "RightPanel", "TL", 32, -454, 472, 450);
        var title = Ui.Box(right, "Title", "T", 0, -20, 400, 60);
        Ui.Box(title, "Ground");
        Ui.Text(title, "Text", size: TextSize.Row, color: Palette.Rust6);
        // The first name is written out because Picked[0] stands for no change and not for its
        // type.
        string[] names = ["不改变", .. Picked[1..].Select(StringUtil.GetHoleText)];
        for (int i = 0; i < RightRows; i++)
        {
            var row = Ui.Row(right, i.ToString(), "T", 0, -80 - 69 * i, 416, 67);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 34, 0, 360, 67), names[i], TextSize.Row);
        }
        right.Hide();
        return panel.Entity;
    }
}

/*
 * Runs the lottery that follows a purchase, and lays out the machine. Buy leads to StartDraw,
 * which offers the draw to HotfixBridge; when that declines, LocalSpin draws and grants the prize
 * itself, while downloaded code shows its own result through PlayServerSpin. Both ways move
 * centerIndex with RunLamps and finish with Ready, which gives the keys back. Blueprint builds the
 * entities that the Refresh methods find by name and child index.
 */
namespace Vantor;

public sealed partial class AutoSellPanel
{
    const string Drawing = "抽奖进行中...";

    /// <summary>Two lamps that lie opposite each other.</summary>
    static bool Wins(int lamp) => lamp is 7 or 15;

    void StartDraw()
    {
        // Buy has already locked the keys through Say, so only the tip changes here.
        RefreshTip(Drawing);
        if (!HotfixBridge.TryRequestLotteryDraw(1)) StartRoutine(LocalSpin());
    }

    IEnumerable<Wait> LocalSpin()
    {
        if (centerIndex < 0) centerIndex = Dice.Range(0, centerMax);
        // With 16 lamps the light makes at least one whole round.
        yield return Wait.For(RunLamps(Dice.Range(centerMax, 2 * centerMax)));
        // A winning lamp counts as a miss when there is no Prize.
        if (Wins(centerIndex) && Prize is { } prize)
        {
            // The routine ends right after this call and the callbacks carry on. canOperate stays
            // false until one of them reaches Ready.
            ItemUtil.GrantEquipment("autosell", new(prize.id, 1, false, 0, 0), granted =>
            {
                granted.ForEach(ItemUtil.AddItemInstanceToPlayer);
                RefreshTip($"恭喜中奖了！\n{StringUtil.GetNameById(prize.id)}放进了包裹");
                StoryHelper.instance.WaitCommon(1, Ready);
            }, () =>
            {
                // Ready resets the tip, so it has to come before the message.
                Ready();
                RefreshTip("网络异常，未能取得奖品，请稍后再试");
            });
            yield break;
        }
        RefreshTip("哎呀！就差一点！");
        yield return Wait.Seconds(1);
        Ready();
    }

    /// <summary>The light goes on by so many lamps, and more and more slowly at the end.</summary>
    IEnumerable<Wait> RunLamps(int timers)
    {
        // Slowing starts between half and three quarters of the way. With 20 steps and slowTimers
        // 12, the pause is 0.1 s up to i = 12, 0.15 s at 13 and 0.45 s at 19.
        int slowTimers = Dice.Range(timers / 2, timers * 3 / 4);
        for (int i = 0; i < timers; i++)
        {
            centerIndex = (centerIndex + 1) % centerMax;
            Sounds.OnChoujiang();
            RefreshCenter();
            yield return Wait.Seconds(0.1f + 0.05f * Math.Max(0, i - slowTimers));
        }
    }

    /// <summary>For downloaded code, which has drawn already and delivers the prize itself.</summary>
    /// <param name="targetCell">The lamp on which the light stops; below 0 when the draw has failed.</param>
    public void PlayServerSpin(int targetCell, string? prizeText, Action? onDone)
    {
        // While the panel is hidden nothing runs, onDone included.
        if (IsOpenNow) StartRoutine(ServerSpin(targetCell, prizeText, onDone));
    }

    IEnumerable<Wait> ServerSpin(int targetCell, string? prizeText, Action? onDone)
    {
        bool hasText = !string.IsNullOrEmpty(prizeText);
        Say(Drawing);
        if (targetCell < 0)
        {
            RefreshTip(hasText ? prizeText! : "抽奖未能完成");
            yield return Wait.Seconds(1.2f);
        }
        else
        {
            if (centerIndex < 0) centerIndex = 0;
            int steps = Dice.Range(centerMax, 2 * centerMax), end = (centerIndex + steps) % centerMax;
            // The extra steps lead from the random end to the target. From lamp 3 with 20 steps
            // the end is 7; for target 5 that adds (16 + 5 - 7) % 16 = 14, and 3 + 34 steps is
            // lamp 5.
            yield return Wait.For(RunLamps(steps + (centerMax + targetCell % centerMax - end) % centerMax));
            if (Lamps.Child(centerIndex) is { } lamp)
            {
                lamp.Scale = new(1.15f);
                yield return Wait.Seconds(0.25f);
                lamp.Scale = Vector3.One;
            }
            RefreshTip(hasText ? prizeText! : "抽奖完成");
            yield return Wait.Seconds(1.1f);
        }
        // Ready comes first, so that it does not wipe a tip written by onDone.
        Ready();
        onDone?.Invoke();
    }

    // ---- Layout ----

    /// <summary>The lamps run round the goods, from the place after the upper left corner. The two that win stand in opposite corners.</summary>
    public static Entity Blueprint()
    {
        // The border of 6 by 4 places has 2 * (5 + 3) = 16 of them, which has to equal centerMax.
        const int columns = 6, rows = 4;
        var panel = Ui.Panel<AutoSellPanel>(shade: true);
        var machine = panel.Need<AutoSellPanel>();
        var main = Ui.Title(Ui.Frame(panel, "Main", "B", 0, 60, 1290, 860), "自动售货机");

        var goods = Ui.Box(main, "TopList", "T", 0, -146, 930, 322);
        for (int i = 0; i < machine.mapSize.x * machine.mapSize.y; i++)
        {
            var (x, y) = (i % machine.mapSize.x, i / machine.mapSize.x);
            // RefreshCursor finds the cell by this name, and ShowGoods takes marker, icon, name
            // and price as children 0 to 3, so their order counts.
            var cell = Ui.Row(goods, $"{x}{y}", "TL", 469 * x, -165 * y, 461, 157, ground: "well");
            Ui.Marker(cell);
            Ui.ItemPicture(cell, "Icon", "L", 24, 0);
            Ui.Write(Ui.Box(cell, "Name", "TL", 120, -14, 326, 66), size: TextSize.Row);
            Ui.Write(Ui.Box(cell, "Price", "BR", -24, 12, 316, 66), align: Align.Right, color: Palette.Sand7);
        }

        var lamps = Ui.Box(main, "CenterList", "T", 0, -60, 1200, 494);
        for (int i = 0; i < machine.centerMax; i++)
        {
            // The shift by one puts lamp 15 at step 0, the upper left corner, and lamp 7 at step
            // 8, the lower right one.
            var (column, row) = PlaceInRing((i + 1) % machine.centerMax, columns, rows);
            var lamp = Ui.Ground(Ui.Box(lamps, i.ToString(), "TL", column * 1134f / (columns - 1), -row * 428f / (rows - 1), 66, 66), "inset");
            Ui.Picture(lamp, "Light", "C", 0, 0, 44, 44, Sprite.Need("Image/UI/dot"));
        }

        Ui.Line(main, "T", 0, -580, 1226, 0);
        Ui.Write(Ui.Box(main, "AwradText", "TL", 48, -598, 1000, 66), color: Palette.Rust6);
        Ui.Write(Ui.Box(main, "TipText", "TL", 48, -674, 1100, 140), align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        Ui.Hints(main, "BR", -36, 30, "A 购买");
        Ui.Money(panel, "Money", "T", 435, -60);
        return panel;
    }

    /// <summary>Clockwise from the upper left corner.</summary>
    static (int Column, int Row) PlaceInRing(int step, int columns, int rows)
    {
        // For 6 by 4, steps 0 to 5 follow the top, 6 to 8 the right side, 9 to 13 the bottom and
        // 14 to 15 the left side upwards: step 14 gives (0, 2).
        int right = columns - 1, down = rows - 1;
        return step <= right ? (step, 0)
            : step <= right + down ? (right, step - right)
            : step <= 2 * right + down ? (2 * right + down - step, down)
            : (0, 2 * (right + down) - step);
    }
}

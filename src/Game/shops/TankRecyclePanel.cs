/*
 * Moves ticked tanks to the player's scene and position and repairs them, for gold unless isFree
 * is set. Open fixes the town's rate and clears the choice, OnPressEnter changes selectedList and
 * totalMoney together, and OnPressConfirm checks the gold before BringTanks does the work. The two
 * fields must change in step, because the sum is not worked out again from the list.
 */
namespace Vantor;

/// <summary>Brings parked tanks from other maps to the player, repaired, for a fee or free of charge.</summary>
public sealed class TankRecyclePanel : CounterPanel
{
    public static TankRecyclePanel instance = null!;

    public List<(string tankId, int price)> lsit = [];
    /// <summary>Ticked, on any page.</summary>
    public List<string> selectedList = [];
    /// <summary>
    /// Counts the listed prices even when the trip is free; PriceOf then shows 0 and BringTanks
    /// takes nothing.
    /// </summary>
    public int totalMoney;
    public bool isFree;
    /// <summary>Factor on the prices of the town.</summary>
    public float consumeRate = 1;

    public void Open(int cursorIndex, int pageIndex, bool isFree)
    {
        // Must be set before a page is fetched, since RefreshPage passes it on for the prices. It
        // then stays fixed until the next Open, so ticking and unticking use the same rate.
        consumeRate = GameManager.instance.GetActiveTownConsumeRate();
        (this.isFree, totalMoney) = (isFree, 0);
        selectedList.Clear();
        Begin(cursorIndex, pageIndex);
    }

    /// <summary>
    /// Starts over at the first row and page and, through Open, without ticks; only isFree is
    /// carried on.
    /// </summary>
    public void ReOpen() => Open(0, 0, isFree);

    // ---- What it shows ----

    /// <summary>Nobody shall fear a price that he need not pay.</summary>
    string PriceOf(int price) => (isFree ? 0 : price) + "G";

    protected override string NothingText => "别处没有停着你的车。";

    public override void RefreshMoney() => ShowMoney(Save.gold + "G");

    public override void RefreshPage()
    {
        (lsit, int pages) = Save.GetRecycleTankListPage(GameManager.instance.activeGameSceneId, pageIndex, RowCount, consumeRate);
        ShowRows(lsit, (row, entry) =>
        {
            row.Child(1)!.Need<Text>().Content = StringUtil.GetTankName(entry.tankId);
            row.Child(2)!.Need<Text>().Content = PriceOf(entry.price);
            Tick(row, selectedList.Contains(entry.tankId));
            row.Need("Tank").Need<Image>().Sprite = DataUtil.GetTankConfigSafe(StringUtil.GetDipanIdByTankId(entry.tankId))?.spriteArrLeft.FirstOrDefault();
        });
        Entity.Need("Bottom/Total/Value").Need<Text>().Content = PriceOf(totalMoney);
        ShowPage(lsit.Count, pages);
    }

    // ---- Choosing, then bringing ----

    public override void OnPressEnter()
    {
        // Keeps an empty list or a cursor past the last row from reaching the index below.
        if (cursorIndex < 0 || cursorIndex >= lsit.Count) return;
        var (tankId, price) = lsit[cursorIndex];
        // Ticking tanks at 300 and 200 gives 500; unticking the first leaves 200.
        if (selectedList.Remove(tankId)) totalMoney -= price;
        else { selectedList.Add(tankId); totalMoney += price; }
        RefreshPage();
    }

    public override void OnPressConfirm() => Confirm(() =>
    {
        // Gold equal to the sum is enough, and a free trip skips the check. Both refusals come
        // before any tank is moved.
        if (selectedList.Count == 0) Decline("没有选择任何选项", KeepCursor);
        else if (!isFree && Save.gold < totalMoney) Decline("所持金币不足", KeepCursor);
        else BringTanks();
    });

    void BringTanks()
    {
        var world = GameManager.instance;
        // Read once, so all the tanks get the same spot.
        var place = world.player!.Position;
        foreach (string tankId in selectedList)
        {
            // Each ticked id must still belong to a tank in the save; a null here would throw
            // halfway through the batch.
            var tank = Save.GetTankStatById(tankId)!;
            (tank.locId, tank.locX, tank.locY) = (world.activeGameSceneId, place.X, place.Y);
            tank.HandleRepairAll();
        }
        if (!isFree)
        {
            Save.gold -= totalMoney;
            Save.repairRecycleMoney += totalMoney;
        }
        // Both scene calls come after the loop, when the new places are already stored on the
        // tanks.
        world.OnChangeGameSceneDeleteTempObj();
        world.OnChangeGameSceneCreateStopTank();
        // ReOpen runs as the follow-up to the answer and clears the ticks and the sum for the next
        // choice.
        Answer("回收成功！\n还有什么可以帮忙的？", ReOpen);
    }

    public static Entity Blueprint()
    {
        var (panel, main, bottom) = Layout<TankRecyclePanel>("战车回收", nameAt: 220, height: 200, "A 勾选", "Y 拖回来");
        for (int i = 0; i < panel.RowCount; i++) Ui.Picture(panel.RowAt(i), "Tank", "L", 92, 0, 112, 70);
        AddMoney(main, "所持金");
        AddTotal(bottom, "TL", 32);
        return panel.Entity;
    }
}

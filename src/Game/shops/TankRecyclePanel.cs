namespace Vantor;

/// <summary>Brings parked tanks from other maps to the player, repaired, for a fee or free of charge.</summary>
public sealed class TankRecyclePanel : CounterPanel
{
    public static TankRecyclePanel instance = null!;
    public static TankRecyclePanel? GetInstance() => instance;

    public List<(string tankId, int price)> lsit = [];
    /// <summary>Ticked, on any page.</summary>
    public List<string> selectedList = [];
    public int totalMoney;
    public bool isFree;
    /// <summary>Factor on the prices of the town.</summary>
    public float consumeRate = 1;

    public void Open(int cursorIndex, int pageIndex, bool isFree)
    {
        consumeRate = GameManager.instance.GetActiveTownConsumeRate();
        this.isFree = isFree;
        Begin(cursorIndex, pageIndex);
        selectedList.Clear();
        totalMoney = 0;
        RenderBottom();
        RefreshPage();
        RefreshMoney();
    }

    public void ReOpen() => Open(0, 0, isFree);

    // ---- What it shows ----

    public void RenderBottom() => ShowBottom("");
    public void RenderResult(string text) => ShowBottom(text == "" ? "回收成功！\n还有什么可以帮忙的？" : text);

    /// <summary>The sum, or a message in its place.</summary>
    void ShowBottom(string message)
    {
        var bottom = Entity.Need("Bottom");
        bottom.Need("Total").On = message == "";
        bottom.Need("Total/Value").Need<Text>().Content = PriceOf(totalMoney);
        bottom.Need("Result").Need<Text>().Content = message;
    }

    /// <summary>Nobody shall fear a price that he need not pay.</summary>
    string PriceOf(int price) => (isFree ? 0 : price) + "G";

    public void RefreshMoney() => Entity.Need("Main/Money/Value").Need<Text>().Content = Save.gold + "G";

    public override void RefreshPage()
    {
        (lsit, int pages) = Save.GetRecycleTankListPage(GameManager.instance.activeGameSceneId, pageIndex, RowCount, consumeRate);
        RenderList();
        ShowPage(lsit.Count, pages);
    }

    public void RenderList()
    {
        for (int i = 0; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.On = i < lsit.Count;
            if (!row.On) continue;
            var (tankId, price) = lsit[i];
            row.Child(1)!.Need<Text>().Content = StringUtil.GetTankName(tankId);
            row.Child(2)!.Need<Text>().Content = PriceOf(price);
            Tick(row, selectedList.Contains(tankId));
            row.Need("Tank").Need<Image>().Sprite = DataUtil.GetTankConfigSafe(StringUtil.GetDipanIdByTankId(tankId))?.spriteArrLeft.FirstOrDefault();
        }
    }

    // ---- Choosing, then bringing ----

    public override void OnPressEnter()
    {
        if (cursorIndex < 0 || cursorIndex >= lsit.Count) return;
        var (tankId, price) = lsit[cursorIndex];
        if (selectedList.Remove(tankId)) totalMoney -= price;
        else { selectedList.Add(tankId); totalMoney += price; }
        RenderList();
        RenderBottom();
    }

    public override void OnPressConfirm()
    {
        if (!HasFocus) return;
        Sounds.OnCursorOK();
        cursorIndex = -1;
        TakeFocus(false);
        if (selectedList.Count == 0) Refuse("没有选择任何选项");
        else if (!isFree && Save.gold < totalMoney) Refuse("所持金币不足");
        else
        {
            BringTanks();
            RenderResult("");
            Pause(ReOpen);
        }
    }

    void Refuse(string reason)
    {
        RenderResult(reason);
        Pause(() =>
        {
            RenderBottom();
            cursorIndex = Math.Min(0, curPageMaxCount - 1);
            TakeFocus(true);
        });
    }

    void BringTanks()
    {
        var world = GameManager.instance;
        var place = world.player!.Position;
        foreach (string tankId in selectedList)
        {
            var tank = Save.GetTankStatById(tankId)!;
            (tank.locId, tank.locX, tank.locY) = (world.activeGameSceneId, place.X, place.Y);
            tank.HandleRepairAll();
        }
        if (!isFree)
        {
            Save.gold -= totalMoney;
            Save.repairRecycleMoney += totalMoney;
        }
        world.OnChangeGameSceneDeleteTempObj();
        world.OnChangeGameSceneCreateStopTank();
    }

    public static Entity Blueprint()
    {
        var (panel, main, bottom) = Layout<TankRecyclePanel>("战车回收", nameAt: 220, height: 200, "Y 回收");
        for (int i = 0; i < panel.RowCount; i++) Ui.Picture(panel.RowAt(i), "Tank", "L", 92, 0, 112, 70);
        Ui.Cell(main, "Money", "T", 420, -20, 396, 66, "所持金");
        Ui.Cell(bottom, "Total", "TL", 32, -28, 589, 92, "合计", TextSize.Head, Palette.Rust6);
        Ui.Write(Ui.Box(bottom, "Result", "TL", 48, -30, 900, 140), color: Palette.Stone6, pitch: 1.42f);
        return panel.Entity;
    }
}

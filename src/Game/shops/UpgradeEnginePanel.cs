/*
 * Lets the player try other models and defence levels on a copy of an engine, and pay to turn the
 * real one into the result. Open makes the copy and the list of models; the cursor sets the copy's
 * model and Turn its level, and each change redraws the figures and the fee. OnPressEnter checks
 * the price and asks through ChoicePanel. Only Upgrade writes to the original engine and takes the
 * gold. Return then opens the panel afresh, so the copy and the list start again from the engine
 * as it now is.
 */
namespace Vantor;

/// <summary>Makes an engine better (引擎改造): up and down choose the model, left and right its level.</summary>
public sealed class UpgradeEnginePanel : CounterPanel
{
    /// <summary>
    /// Both the number of rows built and the longest list of models, so each model has a row.
    /// </summary>
    const int MostModels = 5;

    public static UpgradeEnginePanel instance = null!;

    /// <summary>The engine's own model, then those that it can become.</summary>
    public List<ItemData> upgradeList = [];
    /// <summary>
    /// The real engine, not a copy: Upgrade changes its id and level in place, so whoever else
    /// holds this instance sees the new engine.
    /// </summary>
    public ItemInstance originItem = null!;
    /// <summary>The engine as it would be.</summary>
    public ItemInstance upgradeItem = null!;
    public StepGauge slider = null!;
    /// <summary>Factor on the prices of the town.</summary>
    public float consumeRate = 1;

    /// <summary>
    /// Needs a cursor inside upgradeList, which may hold fewer models than there are rows.
    /// </summary>
    ItemData Model => upgradeList[cursorIndex];
    protected override int RowCount => MostModels;

    public void Open(ItemInstance itemInstance, int cursorIndex)
    {
        consumeRate = GameManager.instance.GetActiveTownConsumeRate();
        (originItem, upgradeItem) = (itemInstance, itemInstance.Copy());
        // Reads originItem, so it has to follow that assignment. The factor, the copy and the list
        // are all set before Begin, because the page and the fee are drawn from them.
        upgradeList = GetEngineItemList();
        Begin(cursorIndex, 0);
    }

    /// <summary>Back to the engines.</summary>
    public override void Close()
    {
        Entity.Hide();
        TankEquipListPanel.instance.ReOpen();
    }

    /// <summary>
    /// Follows upgradeEngineId from the engine's present model until an id has no data or five
    /// models are found. If A leads to B and B to C, and C names no known model, the list is A, B,
    /// C. The cap also ends a chain that runs in a circle. Prices need entry 0, so the engine's own
    /// id must be known.
    /// </summary>
    public List<ItemData> GetEngineItemList()
    {
        List<ItemData> models = [];
        string id = originItem.id;
        while (models.Count < MostModels && DataUtil.TryGetItemData(id, out var model))
        {
            models.Add(model);
            id = model.upgradeEngineId;
        }
        return models;
    }

    // ---- Price ----

    /// <summary>Changing the model and changing the level both cost, going back to a lower level as much as going up. Below 0 the workshop pays.</summary>
    public int GetUpgradeMoney(ItemData model) => MathUtil.GetInt(consumeRate * (MathUtil.GetUpgradeEngineBaseMoney(model, upgradeList[0])
        + Math.Abs(MathUtil.GetUpgradeEngineDefMoney(originItem.engineLevel) - MathUtil.GetUpgradeEngineDefMoney(upgradeItem.engineLevel))));

    // ---- What it shows ----

    public override void RefreshMoney() => Entity.Need("Money/Gold").Need<Text>().Content = Save.gold.ToString();

    public override void RefreshPage()
    {
        ShowRows(upgradeList, (row, model) =>
        {
            row.Child(1)!.Need<Text>().Content = StringUtil.GetNameById(model.id);
            // The price from the engine's own model to this one, without the town's factor or the
            // level; the fee in the centre includes both.
            row.Child(2)!.Need<Text>().Content = MathUtil.GetUpgradeEngineBaseMoney(model, upgradeList[0]) + "G";
        });
        KeepCursor();
        RefreshCursor();
    }

    /// <summary>Until something is chosen.</summary>
    public void RefreshTalk(string text) =>
        Entity.Need("Bottom/Content").Child(0)!.Need<Text>().Content = text == "" ? "：想怎么改造？\n：上下选择型号\n：左右选择防御\n：<key=A>键确定" : text;

    /// <summary>
    /// Stops a pending reset of the talk, so that it can't wipe a newer text, and then puts the
    /// standard text back. Whoever wants another text must therefore set it after this call, as Say
    /// and Return do.
    /// </summary>
    public override void RefreshCursor()
    {
        _answer?.Stop();
        RefreshTalk("");
        base.RefreshCursor();
        RefreshUpgradeInfo();
    }

    public void RefreshUpgradeInfo()
    {
        // The copy takes the model under the cursor first, since its defence and weight below are
        // worked out from its id and level.
        upgradeItem.id = Model.id;
        var center = Entity.Need("Center");
        center.Need("Defence/Value1").Need<Text>().Content = originItem.GetEngineDef().ToString();
        center.Need("Defence/Value2").Need<Text>().Content = upgradeItem.GetEngineDef().ToString();
        center.Need("Fee/Value").Need<Text>().Content = GetUpgradeMoney(Model) + "G";
        (slider.old, slider.now, slider.max) = (originItem.engineLevel, upgradeItem.engineLevel, Model.upgradeEngineMax);
        // The indices follow the labels in Blueprint: load of the chosen model, present weight,
        // weight afterwards.
        ShowRight(0, Model.value);
        ShowRight(1, originItem.GetEngineWeight());
        ShowRight(2, upgradeItem.GetEngineWeight());
    }

    void ShowRight(int index, float tonnes) => Entity.Need("Right").Child(index)!.Need("Value").Need<Text>().Content = TankGear.Tonnes(tonnes);

    // ---- Buttons ----

    /// <summary>Another level, never above what the model allows.</summary>
    protected override void Turn(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        int level = upgradeItem.engineLevel + step;
        // Only the bound in the direction of the step is tested. At level 0 a step of -1 gives -1,
        // so the level stays 0, though the sound and the arrow still answer.
        if (step < 0 ? level >= 0 : level <= Model.upgradeEngineMax) upgradeItem.engineLevel = level;
        RefreshCursor();
    }

    public override void OnPressEnter()
    {
        int price = GetUpgradeMoney(Model);
        // A price of exactly 0 counts as no change. A negative price goes on: with 50 gold and a
        // price of -200, Upgrade leaves the player 250.
        if (price == 0) Say("要准备改什么？");
        else if (Save.gold < price) Say("钱不够...");
        else if (EquipmentOperationReporter.Ready(originItem))
        {
            // Model and price are fixed when the question appears, while Upgrade reads the level
            // from the copy when the answer comes.
            ChoicePanel.instance.Open([new("确定", () => Upgrade(Model, price)), new("算了", () => Return("：哦豁！\n不买点什么吗？"))], 0);
            TakeFocus(false);
            RefreshTalk("：确定要改造吗？");
        }
    }

    /// <summary>
    /// The waiting reset of a short answer; null until Say has run once.
    /// </summary>
    Routine? _answer;

    void Say(string text)
    {
        // Comes first because it ends the previous wait and writes the standard text, which would
        // otherwise cover the new answer.
        RefreshCursor();
        RefreshTalk(text);
        _answer = StartRoutine(Wait.Later(1, () => RefreshTalk("")));
    }

    void Return(string text)
    {
        ChoicePanel.instance.Close();
        // Copies the engine again and drops any unpaid choice. Row 0 is then the engine's present
        // model. The text follows, as redrawing resets the talk.
        Open(originItem, 0);
        RefreshTalk(text);
    }

    void Upgrade(ItemData model, int price)
    {
        // The gold is checked again at the moment of paying, since the first check was made before
        // the question.
        if (Save.gold < price)
        {
            Return("钱不够...");
            return;
        }
        // Begun before gold and engine change and completed after both. It may be null, hence the
        // test before the note, which is written once the new id and level are in place.
        var report = EquipmentOperationReporter.Begin("engine", originItem);
        Save.gold -= price;
        (originItem.id, originItem.engineLevel) = (model.id, upgradeItem.engineLevel);
        if (report != null) report.note = $"engineLevel={originItem.engineLevel};itemId={originItem.id}";
        EquipmentOperationReporter.Complete(report, originItem, price, 0, null);
        Sounds.OnRepair();
        Save.OnTujianItem(originItem);
        Return("：改造成功\n还要改造吗？");
    }

    // ---- Layout ----

    public static Entity Blueprint()
    {
        var entity = Ui.Panel<UpgradeEnginePanel>();
        var panel = entity.Need<UpgradeEnginePanel>();
        var main = Ui.Frame(entity, "Main", "T", -255, -28, 780, 452);
        for (int i = 0; i < MostModels; i++)
        {
            // RefreshPage finds the name and the price as children 1 and 2, so they must be made
            // in this order after the marker. Rows start 82 apart: the third lies at -24 - 164 =
            // -188.
            var row = Ui.Row(main, i.ToString(), "TL", 28, -24 - 82 * i, 724, 80);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 480, 80), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Price", "R", -20, 0, 190, 80), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
        }
        Ui.Place(Ui.Money(entity, "Money", "T", 0, 0), "T", 396, -28, 498, 76);

        var right = Ui.Frame(entity, "Right", "T", 396, -116, 498, 364);
        // Same order as the indices given to ShowRight.
        string[] labels = ["承载", "重量", "改后"];
        for (int i = 0; i < labels.Length; i++)
            Ui.Cell(right, i.ToString(), "T", 0, -28 - 104 * i, 442, 98, labels[i], i == 1 ? TextSize.Main : TextSize.Head, i == 2 ? Palette.Rust6 : null);

        var center = Ui.Frame(entity, "Center", "T", 0, -492, 1290, 224);
        // The answers lie over the right end: the player must still see what he pays for what.
        Ui.Cell(center, "Fee", "L", 28, 0, 442, 168, "费用", 64, Palette.Rust6);
        var defence = Ui.Label(Ui.Ground(Ui.Box(center, "Defence", "R", -28, 0, 780, 168), "well"), "守备", "TL", 32, -14, 200, 70, TextSize.Main);
        Ui.Write(Ui.Box(defence, "Value1", "TL", 140, -14, 150, 70), align: Align.Right);
        Ui.Inlay(defence, "arrow_right_lit", "TL", 322, -23, 30, 52);
        Ui.Write(Ui.Box(defence, "Value2", "TL", 380, -14, 160, 70), size: TextSize.Head, color: Palette.Rust6);
        panel.slider = Ui.Ground(Ui.Box(defence, "Slider", "B", 0, 20, 640, 52), "inset").Add<StepGauge>();
        (panel.pageleft, panel.pageright) = (Ui.Arrow(defence, "Left", "BL", 28, 20, lit: true), Ui.Arrow(defence, "Right", "BR", -28, 20, lit: true));

        var bottom = Ui.Frame(entity, "Bottom", "B", 0, 28, 1290, 364);
        Ui.Text(Ui.Box(bottom, "Content", "S", 48, 34, 48, 30), "Talk", align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        Ui.Hints(bottom, "BR", -36, 30, "A 改造", "B 返回");
        return entity;
    }
}

/*
 * Offers the repair of a damaged tank, at one counter for gold and at another for nothing. When a
 * talk begins, OnTalkInit calls AddRepairs, which looks up the tanks and adds the shared nodes.
 * Choosing a tank stores its id and price in the shared fields, then GoTo writes the question into
 * t1001, a node that the subclass has to add itself. A yes there leads to Repair, which finds the
 * tank again through Chosen.
 */
namespace Vantor;

/// <summary>Somebody who repairs whole tanks.</summary>
public abstract class RepairTalk : ServiceTalk
{
    /// <summary>The tank that the player has chosen, and the price that he heard.</summary>
    protected string repairTankId = "";
    protected int repairGold;

    protected TankStat Chosen => Save.GetTankStatById(repairTankId)!;
    /// <summary>
    /// Built anew at each read, so it names whatever repairGold holds at that moment.
    /// </summary>
    protected string Question => $"{StringUtil.GetTankName(repairTankId)}的修理费\n一共{repairGold}G，\n确定要修理吗？";

    /// <summary>The nodes between the choice of a repair and its price.</summary>
    /// <param name="priceOf">With the town's prices.</param>
    /// <returns>The answer that begins it.</returns>
    protected ChoiceItem AddRepairs(string text, Func<int, int> priceOf)
    {
        float consumeRate = World.GetActiveTownConsumeRate();
        var tankIds = GetTankIds();
        // An id without a tank stat does not count as damaged, so each tank on offer has one and
        // Chosen can do without a null check.
        var damaged = tankIds.FindAll(id => Save.GetTankStatById(id)?.IsNeedRepair() == true);
        Ask("t1000", "要修理哪辆战车？", EachTank(damaged, (name, id) => Choice(name, () =>
        {
            // The id comes first because Chosen reads it, and the price comes before Question,
            // which prints it.
            repairTankId = id;
            repairGold = priceOf(Chosen.GetRepaiGold(consumeRate));
            CanvasManager.instance.ShowMoney(true);
            GoTo("t1001", Question);
        })));
        Say("t3333", "没看到你的战车，\n要不开过来我帮你看看？");
        Say("t4444", "哇！\n坏得太厉害了吧！", "t4445");
        Say("t4445", "开玩笑的，\n哪里都没有坏！\n放心吧！");
        // The case without tanks is tested first, since damaged is empty then too. Two tanks, both
        // whole, lead to t4444; with one of them damaged it is t1000.
        return Choice(text, tankIds.Count == 0 ? "t3333" : damaged.Count == 0 ? "t4444" : "t1000");
    }

    protected void Repair()
    {
        Chosen.HandleRepairAll();
        AudioSEManager.instance.OnRepair();
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        CanvasManager.instance.ShowMoney(false);
    }
}

/// <summary>The repair centre (修理师傅).</summary>
public sealed class TalkTankFixer : RepairTalk
{
    int baseRepairGold;

    public TalkTankFixer() => nameNpc = "修理师傅";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        // The assignment inside the call keeps the town's price in baseRepairGold, while the
        // result of the call is what the player hears. Pay needs the first to work out the second
        // again.
        var repair = AddRepairs("战车的修理", price => WorldBossFailureEffects.NpcServicePrice(baseRepairGold = price));
        Ask("t0001", "这里是战车修理和回收中心，\n有事吗？", repair,
            Opening("战车的回收", () => TankRecyclePanel.instance.Open(0, 0, false)), Choice("没事", Leave));
        Ask("t1001", "", Choice("是", Pay), Choice("否", Leave));
        Say("t9998", "看来这位勇士，\n手头有点紧呀。", "t9997");
        // Whoever has lost everything finds out how to go on.
        Say("t9997", "没钱就回砂原找你爸爸吧，\n他修车不会收你的钱。");
        return startId;
    }

    void Pay()
    {
        // If the player heard 100G and it is 120G by now, PriceStands writes 120 into repairGold
        // and returns false. The question comes again with 120, and the next yes is compared with
        // that.
        if (!PriceStands(baseRepairGold, ref repairGold)) { GoTo("t1001", Question); return; }
        if (Save.gold < repairGold) { HandleTalk("t9998"); return; }
        HandleTalk(Leave);
        Save.gold -= repairGold;
        Save.repairRecycleMoney += repairGold;
        Repair();
    }
}

/// <summary>The hero's father. He names the price, and takes nothing.</summary>
public sealed class TalkBaba : RepairTalk
{
    public TalkBaba() => nameNpc = "爸爸";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        var repair = AddRepairs("修理", price => price);
        Ask("t0001", "怎么...是你呀！\n干嘛回来了？", repair, Opening("回收", () => TankRecyclePanel.instance.Open(0, 0, true)), NextGoalAfter("来看你", "t6000"), Choice("没事", Leave));
        Ask("t1001", "", Choice("是", () =>
        {
            // The talk goes on with t9998, so the money display is hidden here already and not
            // only in OnTalkEnd.
            CanvasManager.instance.ShowMoney(false);
            HandleTalk("t9998");
            Repair();
        }), Choice("否", Leave));
        Say("t6000", "混蛋，\n你这家伙！", "t6001");
        Say("t6001", "你呀！\n真让我感动！\n明白吗？", "t6002");
        // Text and next node are settled when the talk begins, not when the player gets here.
        Say("t6002", NextGoal.In(NextGoal.Voice.Father), NextGoal.IsOver ? "t6003" : Leave);
        // What the plate in the blue device leaves open.
        Say("t6003", "那个蓝匣子，你看过了。\n那年我去找零件，\n就抱回来一个你。", "t6004");
        Say("t6004", "名字，牌子上写好了。\n省得我想。", "t6005");
        Say("t6005", "四零四，我找过三年。\n没找着。\n后来你会走了，没空找。", "t6006");
        Say("t6006", "哪天有人来领，\n就说是零件。\n装上了，不退。", "t6007");
        Say("t6007", "……吃饭。");
        Say("t9998", "算了，\n这次不收你的钱！\n免费给你修！");
        return startId;
    }
}

namespace Vantor;

/// <summary>The hidden merchant (神秘商人). He has one missile launcher, and takes it to a tank that somebody drives.</summary>
public sealed class Talk_HideShopAtm : ServiceTalk
{
    const string SoldFlag = "hideshopatm", Launcher = "tc_0001";
    const int Price = 1999;

    /// <summary>Bought, and the server has not answered yet.</summary>
    bool _isOnItsWay;

    public Talk_HideShopAtm() => nameNpc = "神秘商人";

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        if (_isOnItsWay || Save.GetEventStat(SoldFlag) != 0)
        {
            Say("t0001", "我的货已经卖完了...");
            return startId;
        }
        var tank = MapFind.TankWithRoom();
        Ask("t0001", "买ATM吗？\n，不要3999！不要2999！\n只要1999！马上带回家！",
            Choice("是的", () => HandleTalk(tank == null ? "t3000" : Save.gold < Price ? "t2000" : "t1000")), Choice("有点贵", "t4000"), Choice("不要...", Leave));
        Say("t1000", "好叻，客官收好了！\n离柜概不负责哈！", () => Deliver(tank!));
        Say("t2000", "你的钱呢？\n本店概不赊账哦！");
        Say("t3000", "没有合适的位置放，\n要不你把战车腾一个位置？");
        Say("t4000", "饭可以乱吃！\n话不可以乱讲哈！\n货真价实、童叟无欺哈！");
        return startId;
    }

    void Deliver(TankStat tank)
    {
        var save = Save;
        HandleTalk(Leave);
        _isOnItsWay = true;
        ItemUtil.GrantEquipment("atm", new(Launcher, 1, false, 0, 0), HandOver, () =>
        {
            _isOnItsWay = false;
            HotfixBridge.Tip("网络异常，未能取得装备，请稍后再试");
        });

        void HandOver(List<ItemInstance> granted)
        {
            _isOnItsWay = false;
            // Paid on delivery: a game that is closed before loses nothing.
            save.gold = Math.Max(0, save.gold - Price);
            save.UpdateEventStat(SoldFlag, 1);
            // The tank may be full or gone by now.
            foreach (var item in granted)
                if (!save.tanks.Contains(tank) || !ItemUtil.AddItemInstanceToTankId(item, tank.id, ignoreLimit: false)) ItemGrant.GrantToWarehouse(item);
            World.UpdateTankMoveLimit();
            StoryRuntime.SaveNow();
        }
    }
}

/// <summary>The wandering gourmet (流浪食客) stands in the way until he has eaten.</summary>
public sealed class TalkWanderingGourmet : ServiceTalk
{
    const string End = "end";
    static readonly Vector3[] Steps = [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY];

    /// <summary>Flag of his meal.</summary>
    public string eventId = "sunken_gourmet_passed";
    public string requiredItemId = "hf_zhangyushao";
    public int requiredCount = 10;
    /// <summary>He has eaten in this talk, and goes when it ends.</summary>
    bool leaving;

    public TalkWanderingGourmet() => nameNpc = "流浪食客";

    protected override void Started() => Entity.On = EventHelper.GetEventStat(eventId) == 0;

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        leaving = false;
        Ask("t0001", "好想吃章鱼烧呀，\n你有章鱼烧么", Choice("是", () => HandleTalk(TrySubmit() ? "thanks" : "short")), Choice("否", "no"));
        Say("thanks", "你裤兜里居然有章鱼烧", End);
        Say("no", "走不动道了，\n想吃章鱼烧！", End);
        Say("short", $"需要{requiredCount}个章鱼烧。", End);
        return startId;
    }

    /// <summary>Takes the food out of the bag, from as many stacks as it needs.</summary>
    public bool TrySubmit()
    {
        if (SaveManager.GetSavePlayer() is not { } save || leaving || save.GetEventStat(eventId) != 0 || requiredCount < 1) return false;
        var stacks = save.items.FindAll(item => item.id == requiredItemId && item.num > 0);
        int missing = requiredCount;
        if (stacks.Sum(stack => stack.num) < missing) return false;
        foreach (var stack in stacks)
        {
            int taken = Math.Min(missing, stack.num);
            missing -= taken;
            stack.num -= taken;
            save.AfterUseItem(stack);
        }
        save.UpdateEventStat(eventId, 1);
        leaving = true;
        StoryRuntime.SaveNow();
        return true;
    }

    public override void OnTalkEnd()
    {
        if (!leaving) { base.OnTalkEnd(); return; }
        leaving = false;
        TalkPanel.instance.Close();
        var free = Steps.Where(step => TransformUtil.CanMoveForMoveArround(Entity.Position + step, step)).Take(1);
        StoryHelper.HandleMovement(Entity, [.. free.Select(step => StoryHelper.GetMovementType(step.X, step.Y))], () =>
        {
            base.OnTalkEnd();
            Entity.Hide();
        });
    }
}

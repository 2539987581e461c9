namespace Vantor;

/// <summary>A place that holds gold, an item or nothing, once in a game. What cannot be taken stays there.</summary>
public abstract class MapFind : MapEvent
{
    /// <summary>What the party does there.</summary>
    public string chestName = "";
    /// <summary>An item, "gold", or "null" for nothing.</summary>
    public string getItemId = "null";
    public int getItemNum = 1;

    /// <summary>Tells the server where an item comes from.</summary>
    protected abstract string Source { get; }
    /// <summary>The same of gold.</summary>
    protected abstract string GoldNote { get; }
    protected abstract string Refusal { get; }
    string Found => $"：{chestName}\n：找到了{GetItemName()}！";

    public override void ExcuteEvent(Action onFinish)
    {
        if (eventStat != 0) { onFinish(); return; }
        Begin(onFinish);
        PlaySound();
        // The save learns of it together with what is found: a game closed in between loses nothing.
        Become(1);
        if (getItemId == "gold") TakeGold();
        else if (getItemId == "null")
        {
            Remember(1);
            Tell($"：{chestName}\n：什么都没找到！");
        }
        else if (!DataUtil.TryGetItemData(getItemId, out var item)) Leave(Found + Refusal);
        else if (ItemUtil.IsHumanItem(item.itemType)) TakeItem(null);
        else if (Save.GetOnTankHumanNum() < 1) Leave(Found + "\n没有战车，无法拿取！");
        else if (TankWithRoom() is { } tank) TakeItem(tank);
        else Leave(Found + "\n战车货仓已满，无法拿取！");
    }

    /// <summary>A tank gets one piece, whatever the number says.</summary>
    string GetItemName()
    {
        if (getItemId == "gold") return getItemNum + "G";
        bool several = getItemNum > 1 && DataUtil.TryGetItemData(getItemId, out var item) && ItemUtil.IsHumanItem(item.itemType);
        return StringUtil.GetNameById(getItemId) + (several ? "x" + getItemNum : "");
    }

    /// <summary>A towed tank takes nothing.</summary>
    internal static TankStat? TankWithRoom() => Save.actors.Select(member => Save.GetTankStatById(member.tankId)).FirstOrDefault(tank => tank?.IsFullItem() == false);

    void TakeGold()
    {
        // The server credits each place once in a play-through, and only when it is empty.
        Remember(1);
        if (!GoldIncome.Earn("event", getItemNum, GoldNote, () => VerifiedIncomeClient.Queue("event", getItemNum, [$"income-event-{Save.gameZhoumu}:{eventId}"])))
        {
            Remember(0);
            Tell("金币奖励暂未同步，请稍后再试。");
            return;
        }
        if (VerifiedIncomeClient.Enabled) StoryRuntime.SaveNow();
        Tell(Found);
    }

    /// <param name="tank">None for the bag.</param>
    void TakeItem(TankStat? tank)
    {
        ItemUtil.GrantEquipment(Source, new(getItemId, tank == null ? getItemNum : 1, false, 0, 0), Take, () => Leave(Found + Refusal));

        void Take(List<ItemInstance> granted)
        {
            Remember(1);
            if (tank == null)
            {
                granted.ForEach(ItemUtil.AddItemInstanceToPlayer);
                Tell(Found + "\n放进了包裹！");
                return;
            }
            foreach (var item in granted) ItemUtil.AddItemInstanceToTankId(item, tank.id, ignoreLimit: true);
            Tell(Found + $"\n放进了{tank.GetTankName()}的货仓！", () =>
            {
                World.UpdateTankMoveLimit();
                End();
            });
        }
    }

    /// <summary>It can be tried again.</summary>
    void Leave(string text) => Tell(text, () =>
    {
        Become(0);
        End();
    });
}

public sealed class Event_Chest : MapFind
{
    /// <summary>Closed, open.</summary>
    public Sprite[] spriteArr = [];

    protected override string Source => "chest";
    protected override string GoldNote => "宝箱";
    protected override string Refusal => "\n网络异常，未能取得装备，请稍后再试。";
    protected override void Refresh() => Need<SpriteRenderer>().Sprite = spriteArr[eventStat];
}

/// <summary>Something that nobody sees. It is found by examining its cell.</summary>
public sealed class Event_HideItem : MapFind
{
    protected override string Source => "hide";
    protected override string GoldNote => "隐藏物品";
    protected override string Refusal => "\n网络异常，未能取得物品，请稍后再试。";
}

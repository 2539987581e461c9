namespace Vantor;

/// <summary>Ground that can be loosened once with a shovel. Others ask how much has been dug.</summary>
public abstract class DigSpot : MapEvent
{
    const string Shovel = "chanzi";

    /// <summary>Grown, dug.</summary>
    public Sprite[] spriteArr = [];

    /// <summary>The flag that counts what has been loosened.</summary>
    protected abstract string Counter { get; }

    protected override void Refresh() { if (eventStat < spriteArr.Length) Need<SpriteRenderer>().Sprite = spriteArr[eventStat]; }

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        if (eventStat == 1) Tell("这块地已经松过土了。");
        else GameManager.Ask("这块地没有松过？\n动手松一下吗？", 0, ("是", Dig), ("不是", End));
    }

    void Dig()
    {
        if (Save.items.Find(item => item.id == Shovel) is not { } shovel) { Tell("没有铲子，无法松土"); return; }
        bool breaks = Dice.Next() < 0.5f;
        if (breaks)
        {
            shovel.num--;
            Save.AfterUseItem(shovel);
        }
        Remember(1);
        Save.PlusEventStat(Counter, 1);
        Tell(breaks ? "咔擦—\n铲子坏掉了—\n还好松完土了——" : "嘿哟—\n嘿哟—\n总算松好土了——", Look);
    }

    /// <summary>What may have come to light.</summary>
    protected virtual void Look() => End();

    /// <param name="certain">From so many spots on it is found for sure.</param>
    protected void LookFor(string itemId, float chance, int certain)
    {
        if (Save.GetEventStat(Counter) >= certain) chance = 1;
        if (Save.items.Exists(item => item.id == itemId) || Dice.Next() >= chance) { End(); return; }
        // Whoever loses the find, or does not get it from the server, digs it up again at the next spot.
        Save.UpdateEventStat(Counter, certain);
        Tell("找到了" + StringUtil.GetNameById(itemId), () =>
        {
            End();
            ItemUtil.AddItem(itemId);
        });
    }
}

/// <summary>The radish field of Maitang (麦塘挖地).</summary>
public sealed class Event_Wadi : DigSpot
{
    /// <summary>The event flag that counts its loosened plots.</summary>
    internal const string Loosened = "maitangwadi";

    protected override string Counter => Loosened;
}

public sealed class Event_Wadi苇泊 : DigSpot
{
    public int maxCount = 20;
    public float normalChance = 0.05f;
    public string countEventId = "wadiweipo";
    public string getItemId = "ee_0003";

    protected override string Counter => countEventId;
    protected override void Look() => LookFor(getItemId, normalChance, maxCount);
}

/// <summary>At the hut in the hills of Weipo.</summary>
public sealed class Event_Wadi苇泊山小屋 : DigSpot
{
    protected override string Counter => "weiposhanxiaowuwadi";
    protected override void Look() => LookFor("jiuxianglian", 0.05f, 20);
}

/*
 * Opens the goods panel, or the story registered for this entity's name in its place, unless the
 * skin lottery takes over first.
 */
namespace Vantor;

/// <summary>A vending machine.</summary>
public sealed class Event_AutoSeller : Component, I_Event
{
    public List<IdValue> itemSellList = [];
    /// <summary>The prize.</summary>
    public string awardItemId = "";

    public void ExcuteEvent(Action onFinish)
    {
        if (!VehicleSkinLotteryAccess.TryOpen(onFinish, () => OpenGoods(onFinish))) OpenGoods(onFinish);
    }

    void OpenGoods(Action onFinish)
    {
        if (HotContentRegistry.TryGetEventOverride(Entity.Name, out string talkId)) HotfixBridge.StartStory(talkId);
        else AutoSellPanel.instance.Open(itemSellList, awardItemId);
        // Runs as soon as the story or panel has been started, without waiting for either to end.
        onFinish();
    }
}

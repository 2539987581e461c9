/*
 * Asks at a closed door whether to use its key, and remembers in the save that it was opened. The
 * question and its choices stand in two panels, which either choice closes together before going
 * on. Both ways finish through End.
 */
namespace Vantor;

/// <summary>A door that opens to whoever carries its key. The key is kept.</summary>
public sealed class Event_ICDoor : MapEvent
{
    /// <summary>Without one it never opens.</summary>
    public string needItemId = "";
    public string doorName = "";

    protected override void Refresh() { if (eventStat != 0) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        List<ChoiceItem> choices = [new("离开", () => { CloseQuestion(); End(); })];
        // Without the key in the bag, leaving is the only choice.
        if (needItemId != "" && Save.items.Exists(item => item.id == needItemId))
        {
            string use = "使用" + StringUtil.GetNameById(needItemId);
            choices.Insert(0, new(use, () => { CloseQuestion(); Open(use); }));
        }
        ChoicePanel.instance.Open(choices, 0);
        AsidePanel.instance.Open($"前方{doorName}挡住了路。", () => { }, () => { }, false);
    }

    static void CloseQuestion()
    {
        AsidePanel.instance.Close();
        ChoicePanel.instance.Close();
    }

    void Open(string use)
    {
        // The save learns of it before the text, the door itself changes only afterwards.
        Save.UpdateEventStat(eventId, 1);
        Tell($"{use}\n{doorName}被打开了！", () =>
        {
            Become(1);
            End();
        });
    }
}

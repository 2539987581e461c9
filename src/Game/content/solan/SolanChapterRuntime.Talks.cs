namespace Vantor;

/// <summary>Which page of an event counts, and what people say who have no scene of their own.</summary>
public sealed partial class SolanChapterRuntime
{
    /// <summary>What a page may hold besides its lines: nothing that a talk would have to carry out.</summary>
    static readonly HashSet<int> TalkingCodes = [0, 101, 401, 108, 408, 121, 122, 123, 250, 249, 241, 106];

    WugeSourcePage? ActivePage(WugeSourceEvent happening) => happening.pages.FindLast(page => Condition(page.condition, sourceId, happening.id));

    public static bool Condition(WugePageCondition c, int map, int evt) =>
        (!c.switch1_valid || Flag("solan-sw-" + c.switch1_id) != 0)
        && (!c.switch2_valid || Flag("solan-sw-" + c.switch2_id) != 0)
        && (!c.variable_valid || Flag("solan-var-" + c.variable_id) >= c.variable_value)
        && (!c.self_switch_valid || Flag($"solan-self-{map}-{evt}-{c.self_switch_ch}") != 0);

    /// <param name="id">Ends with the number of the event.</param>
    public static void Talk(DovrinTownMap map, string id, Action onFinish)
    {
        if (map.Get<SolanChapterRuntime>() is not { } runtime) { onFinish(); return; }
        if (runtime.source.events.Find(happening => ActorId(runtime.sourceId, happening.id) == id) is not { } happening)
        {
            Log.Error("[Solan] there is no event " + id);
            onFinish();
        }
        else if (!SolanChapterStory.TryTalk(map, runtime.sourceId, happening.id, onFinish))
        {
            if (runtime.ActivePage(happening) is { } page && page.commands.TrueForAll(command => TalkingCodes.Contains(command.code)))
                SolanChapterStory.Say(map, page.dialogue.Select(line => line.Replace(@"\pn", "").Replace(@"\ps", "").Trim()), null, onFinish);
            else onFinish();
        }
    }
}

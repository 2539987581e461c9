namespace Vantor;

/// <summary>The event's answers among those of the townspeople. Their own dialogues stay as they are.</summary>
public static partial class WorldBossPreludeScene
{
    const string RockTavern = "乌岭旅馆";
    static readonly string[] Taverns = [RockTavern, "岩渡CB1", "霜野大楼4F"], Staff = ["酒保", "服务员", "老板"];

    /// <summary>His dialogue begins, and no list of answers has come yet.</summary>
    static NpcControl? _pending;
    /// <summary>His own list. He gets the event's answers anew whenever it comes back.</summary>
    static (NpcControl? Npc, List<ChoiceItem>? Choices) _native;
    /// <summary>The list with the event's answers.</summary>
    static List<ChoiceItem>? _decorated;

    static bool DialogueAvailable => WorldBossOnlineServices.Current is { Live: true, Energy: { open: 1, campaignEnded: false } };

    public static bool IsTavernNpc(NpcControl npc, string map) =>
        map == "Dovrin镇酒馆" ? npc.talkName == "厨师"
        : (map.Contains('酒') || Taverns.Contains(map)) && (Array.Exists(Staff, npc.talkName.Contains) || npc.Get<Talk支线滑溜溜特饮>() != null);

    /// <summary>What he knows of the event; empty for most people.</summary>
    static List<ChoiceItem> ActivityChoices(NpcControl npc)
    {
        List<ChoiceItem> choices = [];
        if (WorldBossOnlineServices.Current is not { Live: true } service) return choices;
        string map = GameManager.instance.activeGameSceneId;
        bool headquarters = npc.Get<WorldBossGuildAdmin>() != null, tavern = IsTavernNpc(npc, map), office = headquarters || !tavern && npc.Get<NpcVantorService>() != null;
        bool isUnlocked = headquarters && DialogueAvailable && service.Energy!.preludeUnlocked;
        var story = WorldBossPreludeNetwork.Current is { Active: true } active ? active : null;

        if (isUnlocked && service.Energy!.stage > 1) Add("讨伐断章之影", WorldBossGuildPhaseTwo.Open);
        if (story != null && (tavern || office && story.Step > WbPreludeStep.Rumor))
            Add(tavern ? "打听怪事" : "神秘事件调查", () => story.Talk(office, map == RockTavern, headquarters));
        if (isUnlocked && story != null) Add("残念兑换", () => WorldBossActivityRewardMenu.Exchange(guildOnly: true));
        if (headquarters) Add("退还破影弹", () => WorldBossPoyingWallet.Open(refundsOnly: true));
        return choices;

        void Add(string text, Action action) => choices.Add(new(text, () => { EndTalk(); action(); }));
    }

    static void EndTalk()
    {
        ChoicePanel.instance.Close();
        TalkBase.Current?.OnTalkEnd();
    }

    /// <summary>True when the event speaks to that person instead.</summary>
    public static bool TryTalk(NpcControl npc)
    {
        ClearPendingNpcChoices();
        if (npc.Get<WorldBossGuildAdmin>() == null) { _pending = npc; return false; }
        List<ChoiceItem> choices = [.. ActivityChoices(npc), new("离开", EndTalk)];
        ChoicePanel.instance.Open(choices, 0);
        // Shells are given back even when all else is over.
        _decorated = DialogueAvailable ? choices : null;
        return true;
    }

    /// <summary>Before its first node. One that ends without a question gets the event's answers there.</summary>
    public static void PrepareNativeTalk(TalkBase talk, string startId)
    {
        if (_pending == null) return;
        var seen = new HashSet<string>();
        string? id = startId;
        TalkItem? last = null;
        while (id != null && talk.talkDic.TryGetValue(id, out var item))
        {
            // Its lines lead in a circle, or to a list of its own.
            if (!seen.Add(id) || item.choiceList != null || item.handleAction != null) return;
            (last, id) = (item, item.nextTalkId);
        }
        var choices = ActivityChoices(_pending);
        _pending = null;
        if (last != null && choices.Count > 0) last.choiceList = _decorated = [.. choices, new("离开", EndTalk)];
    }

    /// <summary>Adds the event's choices to those of a townsperson.</summary>
    public static List<ChoiceItem> MergeNativeChoices(List<ChoiceItem> native)
    {
        var npc = _pending ?? (native == _native.Choices ? _native.Npc : null);
        if (npc == null || native.Count == 0) return native;
        (_pending, _native) = (null, (npc, native));
        var choices = ActivityChoices(npc);
        // The last one is the way out.
        return choices.Count == 0 ? native : _decorated = [.. native[..^1], .. choices, native[^1]];
    }

    /// <summary>True when it has withdrawn them from the open list: the event has ended meanwhile.</summary>
    public static bool ExpireNpcChoices(ChoicePanel panel, List<ChoiceItem> shown)
    {
        if (shown != _decorated || DialogueAvailable) return false;
        var native = _native.Choices;
        _decorated = null;
        if (native == null) EndTalk(); else panel.Open(native, 0);
        return true;
    }

    /// <summary>No talk takes up the choices any more.</summary>
    public static void ClearPendingNpcChoices() => (_pending, _native, _decorated) = (null, default, null);
}

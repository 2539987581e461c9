namespace Vantor;

/// <summary>Plays a story that content files tell. One whose line begins a battle waits, and goes on when the battle is won.</summary>
public sealed class TalkData : TalkBase
{
    /// <summary>No line has this id, so going there ends the story.</summary>
    public const string EndSentinel = "__story_end__";

    /// <summary>The story that waits for the end of a battle, and its next line.</summary>
    public static string PendingResumeTalkId = "", PendingResumeLineId = "";

    public string storyId = "";
    StoryDto? _story;
    readonly Dictionary<string, int> _indexOfLine = [];

    public override string OnTalkInit()
    {
        base.OnTalkInit();
        _indexOfLine.Clear();
        _story = HotStoryRegistry.Get(storyId);
        if (_story is not { lines.Count: > 0 })
        {
            Log.Error($"[Story] 找不到剧情数据（HotConfig.stories 里没有 id={storyId}）");
            return "";
        }
        // Lines may lead to later ones, so all need their ids first.
        foreach (var (line, index) in Lines())
        {
            if (string.IsNullOrEmpty(line.id)) line.id = "idx" + index;
            _indexOfLine[line.id] = index;
        }
        foreach (var (line, index) in Lines()) talkDic[line.id] = NodeOf(line, Following(line, index));
        return ResolveNext(TakePending() ?? Lines().FirstOrDefault().Line?.id) is { Length: > 0 } start ? start : EndSentinel;
    }

    IEnumerable<(StoryLineDto Line, int Index)> Lines()
    {
        for (int i = 0; i < _story!.lines.Count; i++) if (_story.lines[i] is { } line) yield return (line, i);
    }

    // ---- The lines ----

    TalkItem NodeOf(StoryLineDto line, string following)
    {
        string speaker = Either(line.speaker, _story!.speaker), head = Either(line.head, _story.head);
        string text = (line.text ?? "").Replace("<br>", "\n", StringComparison.Ordinal);
        var face = head == "" ? null : HotRes.LoadSprite("Image/Talk", head);

        List<ChoiceItem> answers = [.. (line.choices ?? []).OfType<StoryChoiceDto>().Where(choice => HotStoryRegistry.Check(choice.cond)).Select(AnswerOf)];
        if (answers.Count > 0) return new(line.id, speaker, text, face, answers);

        string next = ResolveNext(following);
        return line.actions is { Count: > 0 }
            ? new(line.id, speaker, text, face, () => Act(line.actions, () => next))
            : new(line.id, speaker, text, face, next == "" ? EndSentinel : next);
    }

    static string Either(string? own, string? usual) => string.IsNullOrEmpty(own) ? usual ?? "" : own;

    /// <summary>Where an answer leads may depend on what it does.</summary>
    ChoiceItem AnswerOf(StoryChoiceDto choice) => new(choice.text ?? "", () =>
    {
        ChoicePanel.instance.Close();
        Act(choice.actions, () => ResolveNext(choice.next));
    });

    /// <summary>A story whose equipment does not come ends here, and can be begun again.</summary>
    void Act(List<StoryActionDto?>? actions, Func<string> next) =>
        HotStoryRegistry.Run(actions, HotStoryRegistry.MayPay(_story!), isPlayed => Guard(() => { if (isPlayed) GoOnAt(next()); else OnTalkEnd(); }));

    void GoOnAt(string line)
    {
        if (!GameManager.instance.BattleSceneBusy())
        {
            HandleTalk(line);
            return;
        }
        OnTalkEnd();
        if (line == "") return;
        (PendingResumeTalkId, PendingResumeLineId) = (storyId, line);
        Log.Info($"[Story] 剧情触发战斗 → 对话收起到 {line}（打完自动接上）");
    }

    // ---- The way through them ----

    string Following(StoryLineDto line, int index) => line.next switch
    {
        null or "" => _story!.lines.Skip(index + 1).FirstOrDefault(later => later != null)?.id ?? "",
        "end" => "",
        _ => line.next,
    };

    /// <summary>The first line from there on whose condition holds; empty for none.</summary>
    string ResolveNext(string? lineId)
    {
        HashSet<string> passed = [];
        while (!string.IsNullOrEmpty(lineId) && passed.Add(lineId))
        {
            if (!_indexOfLine.TryGetValue(lineId, out int index)) return "";
            var line = _story!.lines[index]!;
            if (HotStoryRegistry.Check(line.cond)) return lineId;
            lineId = Following(line, index);
        }
        return lineId ?? "";
    }

    // ---- Battles ----

    /// <summary>The line at which this story was interrupted. Another story that begins takes its place.</summary>
    string? TakePending()
    {
        string? line = PendingResumeTalkId == storyId && PendingResumeLineId != "" ? PendingResumeLineId : null;
        DropPending();
        if (line != null) Log.Info($"[Story] 接上对话 {storyId}：从 {line} 继续");
        return line;
    }

    public static void DropPending() => PendingResumeTalkId = PendingResumeLineId = "";

    /// <summary>Goes on with the story that the battle interrupted; after a defeat it is dropped.</summary>
    public static void ResumeAfterBattle(bool isWin)
    {
        var (story, line) = (PendingResumeTalkId, PendingResumeLineId);
        if (story == "") return;
        if (!isWin)
        {
            Log.Info($"[Story] 本场未获胜（逃跑/战败）→ 放弃接续对话 {story}（不往下演胜利台词；玩家再点 NPC 时按 cond 重新走）");
            DropPending();
            return;
        }
        Log.Info($"[Story] 战斗胜利 → 接上对话 {story}（从 {line} 继续）");
        try { TalkManager.GetInstance().StartTalk(story, null); }
        catch (Exception error) { Log.Warning("[Story] 接上对话失败（已放弃这次接续）：" + error.Message); }
        finally { DropPending(); }
    }
}

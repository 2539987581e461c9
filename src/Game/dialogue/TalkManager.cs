namespace Vantor;

/// <summary>Starts the dialogues of the world. Whoever starts one is told of its end, also when there is none to start.</summary>
public sealed class TalkManager : Component
{
    const string Folder = "Prefab/Talk";

    public static TalkManager instance = null!;
    public static TalkManager GetInstance() => instance;

    /// <summary>The object of the dialogue started last.</summary>
    public Entity? nowTalk;

    protected override void Created() => instance = this;

    /// <param name="talkId">A template in "Prefab/Talk", or a story that was downloaded.</param>
    public void StartTalk(string? talkId, Action? onfinish)
    {
        if (string.IsNullOrEmpty(talkId)) onfinish?.Invoke();
        else if (HotRes.LoadPrefab(Folder, talkId) is { } template) StartTalk(template, onfinish);
        else if (HotStoryRegistry.Has(talkId)) StartStory(talkId, onfinish);
        else GiveUp("[Talk] 找不到对话资源（热更包与内置都没有）：" + talkId, onfinish);
    }

    public void StartTalk(Entity? template, Action? onfinish)
    {
        if (template == null) { GiveUp("[Talk] StartTalk 收到空 prefab（对话资源缺失）", onfinish); return; }
        if (template.Get<TalkBase>() == null) { GiveUp("[Talk] 找不到对话资源（热更包与内置都没有）：" + template.Name, onfinish); return; }
        Begin(template.Copy(near: Entity), onfinish);
    }

    void StartStory(string storyId, Action? onfinish)
    {
        if (HotRes.LoadPrefab(Folder, nameof(TalkData)) is not { } template)
        {
            GiveUp($"[Story] 剧情 {storyId} 需要通用 prefab（HotfixRes/TalkData，挂 TalkData 组件），未找到", onfinish);
            return;
        }
        var talk = template.Copy(near: Entity);
        if (talk.Get<TalkData>() is not { } story)
        {
            talk.Destroy();
            GiveUp("[Story] HotfixRes/TalkData prefab 上没有挂 TalkData 组件", onfinish);
            return;
        }
        story.storyId = storyId;
        Begin(talk, onfinish);
    }

    void Begin(Entity made, Action? onfinish)
    {
        nowTalk = made;
        // An object that left at once has nothing to say.
        if (made.Get<TalkBase>() is not { } talk) { onfinish?.Invoke(); return; }
        talk.isInstantiate = true;
        talk.StartTalk(onfinish);
    }

    /// <summary>Starts the script that somebody on the map carries; both stay there.</summary>
    public void StartTalkNotInstantiate(Entity sceneObject, Action? onfinish)
    {
        nowTalk = sceneObject;
        if (sceneObject.Get<TalkBase>() is { } talk) talk.StartTalk(onfinish);
        else GiveUp("[Talk] 找不到对话资源（热更包与内置都没有）：" + sceneObject.Name, onfinish);
    }

    static void GiveUp(string reason, Action? onfinish)
    {
        Log.Error(reason);
        onfinish?.Invoke();
    }
}

/*
 * The speaker and lines are written into the loaded template before TalkManager copies and starts
 * it; OnTalkInit then turns them into a chain of nodes.
 */
namespace Vantor;

/// <summary>Plain lines, filled in by whoever says them.</summary>
public sealed class TalkCommon : TalkBase
{
    public string talkName = "";
    public List<string> talkList = [];

    public static void Say(string speaker, List<string> lines, Action? onfinish)
    {
        var template = HotRes.LoadPrefab("Prefab/Talk", nameof(TalkCommon));
        if (template?.Get<TalkCommon>() is { } talk) (talk.talkName, talk.talkList) = (speaker, lines);
        // A missing template goes on as null, so that the manager logs it and still calls
        // onfinish.
        TalkManager.GetInstance().StartTalk(template, onfinish);
    }

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        AddLines(talkName, talkList);
        return startId;
    }
}

namespace Vantor;

/// <summary>
/// A dialogue: a table of nodes, built anew from the save at each start. It ends when it is asked for a node that it does not have, as a rule
/// "t9999". The world stands still meanwhile.
/// </summary>
public abstract class TalkBase : Component
{
    /// <summary>No node has it, so going there ends the dialogue.</summary>
    protected const string Leave = "t9999";

    /// <summary>The dialogue in progress.</summary>
    public static TalkBase? Current;

    public Dictionary<string, TalkItem> talkDic = [];
    public Action? onfinish;
    /// <summary>The object was made for this dialogue and goes with it.</summary>
    internal bool isInstantiate;
    bool _talking;

    protected static SavePlayer Save => SaveManager.GetSavePlayer()!;
    protected static GameManager World => GameManager.instance;

    /// <summary>For <see cref="TalkManager"/>; everybody else asks that.</summary>
    public void StartTalk(Action? onfinish)
    {
        (Current, this.onfinish, _talking) = (this, onfinish, true);
        Try(this, () =>
        {
            string startId = OnTalkInit();
            WorldBossPreludeScene.PrepareNativeTalk(this, startId);
            HandleTalk(startId);
        });
    }

    /// <summary>Fills the table. Overrides call this first.</summary>
    /// <returns>The first node.</returns>
    public virtual string OnTalkInit()
    {
        talkDic = [];
        return "t0001";
    }

    /// <summary>Goes to that node, or ends the dialogue.</summary>
    public void HandleTalk(string? id) => Try(this, () =>
    {
        if (id == null || !talkDic.TryGetValue(id, out var item)) { OnTalkEnd(); return; }
        TalkPanel.instance.Open(item.sprite, item.talkName, item.talkText, () => ChoicePanel.instance.Open(item.choiceList, 0), () => Try(this, () => GoOn(item)));
    });

    void GoOn(TalkItem item)
    {
        if (item.handleAction != null)
        {
            TalkPanel.instance.Close();
            item.handleAction();
        }
        else if (item.choiceList == null) HandleTalk(item.nextTalkId);
    }

    /// <summary>Overrides call this, and add what follows from the dialogue.</summary>
    public virtual void OnTalkEnd() => End();

    void End()
    {
        _talking = false;
        if (Current == this) Current = null;
        WorldBossPreludeScene.ClearPendingNpcChoices();
        TalkPanel.instance.Close();
        if (isInstantiate) { Entity.Hide(); Entity.Destroy(); }
        var finish = onfinish;
        onfinish = null;
        finish?.Invoke();
    }

    /// <summary>Runs what the player has chosen. A step that fails ends the dialogue, if there is one, and closes its boxes, so that he can go on.</summary>
    public static void Guard(Action step) => Try(Current, step);

    static void Try(TalkBase? talk, Action step)
    {
        try { step(); }
        catch (Exception error)
        {
            Log.Error($"{talk?.GetType().Name ?? "answer"}: {error.Message}", error);
            ChoicePanel.instance.Close();
            YesNoPanel.instance.Close();
            AsidePanel.instance.Close();
            if (talk is { _talking: true }) talk.End();
        }
    }

    protected void Add(TalkItem item) => talkDic.Add(item.talkId, item);
    protected static ChoiceItem Choice(string text, Action action) => new(text, () => { ChoicePanel.instance.Close(); action(); });
    /// <summary>An answer that leads to a node.</summary>
    protected ChoiceItem Choice(string text, string next) => Choice(text, () => HandleTalk(next));

    /// <summary>Somebody says all that, one text after the other. "&lt;br&gt;" begins a new row.</summary>
    protected void AddLines(string speaker, List<string> lines)
    {
        for (int i = 1; i <= lines.Count; i++)
            Add(new("t000" + i, speaker, lines[i - 1].Replace("<br>", "\n", StringComparison.Ordinal), null, "t000" + (i + 1)));
    }
}

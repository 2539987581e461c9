namespace Vantor;

/// <summary>A node of a dialogue: what somebody says, and how it goes on. An action wins over the next node, answers win over it too.</summary>
public sealed class TalkItem
{
    public string talkId, talkName, talkText;
    /// <summary>The speaker's face.</summary>
    public Sprite? sprite;
    public string? nextTalkId;
    public List<ChoiceItem>? choiceList;
    /// <summary>Runs when the player has read the text, with the box closed.</summary>
    public Action? handleAction;

    TalkItem(string id, string speaker, string text, Sprite? face) => (talkId, talkName, talkText, sprite) = (id, speaker, text, face);
    public TalkItem(string id, string speaker, string text, Sprite? face, List<ChoiceItem> choices) : this(id, speaker, text, face) => choiceList = choices;
    public TalkItem(string id, string speaker, string text, Sprite? face, Action action) : this(id, speaker, text, face) => handleAction = action;
    public TalkItem(string id, string speaker, string text, Sprite? face, string next) : this(id, speaker, text, face) => nextTalkId = next;
}

namespace Vantor;

/// <summary>
/// A dialogue of a story, written in the order in which it is told. Each line leads to the next one; the last line before a new <see cref="At"/>
/// ends the dialogue.
/// </summary>
public abstract class StoryTalk : TalkBase
{
    protected internal const string Narrator = "（旁白）";

    public Sprite? headPlayer;
    public string namePlayer = "";

    int _number;
    TalkItem? _line;

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        (headPlayer, namePlayer) = (SpriteUtil.GetHeadSprite(ActorStat.HeroId), StoryHelper.HeroName);
        At(startId);
        Write();
        return startId;
    }

    /// <summary>The lines, chosen by how things stand now.</summary>
    protected abstract void Write();

    /// <summary>The next line stands under that id, those after it under the next numbers.</summary>
    protected void At(string id) => (_number, _line) = (int.Parse(id.AsSpan(1)), null);

    protected void Hero(string text) => Says(namePlayer, text, headPlayer);
    protected void Says(string speaker, string text, Sprite? face = null)
    {
        string id = $"t{_number++:0000}";
        if (_line != null) _line.nextTalkId = id;
        Add(_line = new(id, speaker, text, face, Leave));
    }

    /// <summary>Answers to the last line.</summary>
    protected void Answers(params List<ChoiceItem> answers) => _line!.choiceList = answers;
    /// <summary>What happens after the last line, instead of a next one.</summary>
    protected void Then(Action step) => _line!.handleAction = step;
    /// <summary>What happens between the last line and the next one, which comes when it is over.</summary>
    protected void Then(Action<Action> step)
    {
        var line = _line!;
        Then(() => step(() => HandleTalk(line.nextTalkId)));
    }
    /// <summary>What happens with the last line; the dialogue goes on at once.</summary>
    protected void Meanwhile(Action step) => Then(next =>
    {
        step();
        next();
    });
    /// <summary>The dialogue ends with the last line, and then that happens.</summary>
    protected void Afterwards(Action step) => Then(() =>
    {
        HandleTalk(Leave);
        step();
    });
    /// <summary>The last line leads on to that one.</summary>
    protected void Then(string id) => (_line!.nextTalkId, _line) = (id, null);

    /// <summary>The dialogue ends and the battle begins. Whoever loses or flees finds everything as it was.</summary>
    /// <param name="onWin">Before the battle is left.</param>
    /// <param name="onReturn">After a win, with the map back.</param>
    /// <param name="onLose">After an escape too.</param>
    protected void Fight(Entity? enemyGroup, bool banEscape, Action? onWin, Action? onReturn = null, Action? onLose = null)
    {
        HandleTalk(Leave);
        World.Fight(enemyGroup, banEscape, onWin, onReturn, onLose);
    }

    /// <summary>After the last line the screen goes dark, and whoever has spoken is gone when it clears again.</summary>
    protected void GoesAway(Action onUnseen) => Then(() => BlackPanel.GetInstance().FadeIn(() =>
    {
        Entity.Hide();
        onUnseen();
        BlackPanel.GetInstance().FadeOut(() => HandleTalk(Leave));
    }));
}

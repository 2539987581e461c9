namespace Vantor;

/// <summary>
/// Who holds the world still. Every open panel does, a text box among them, and so do a dialogue, a scene and a battle: whoever uses these has
/// nothing to do. Whatever else takes its time, such as a question to the server, takes a <see cref="Hold"/>.
/// </summary>
public sealed partial class GameManager
{
    readonly List<WorldHold> _holds = [];
    WorldHold? _byHand;

    /// <summary>
    /// Somebody holds the world: the leader does not move, and the world takes no input. Only downloaded code sets it: true lasts until somebody sets
    /// false, and then all holds end but those of open panels.
    /// </summary>
    public bool isPause
    {
        get
        {
            _holds.RemoveAll(hold => !hold.Lasts);
            return _holds.Count > 0 || BattleSceneBusy() || TalkBase.Current.Exists() || StoryHelper.GetInstance() is { isStorying: true };
        }
        set
        {
            if (!value) _holds.RemoveAll(hold => hold.By is not Panel);
            else if (_byHand == null || !_holds.Contains(_byHand)) _holds.Add(_byHand = new(this));
        }
    }

    /// <summary>The world stands still until this is disposed. Several may hold it.</summary>
    /// <param name="by">It also ends when this is hidden or destroyed.</param>
    public IDisposable Hold(Component? by = null)
    {
        var hold = new WorldHold(by ?? this);
        _holds.Add(hold);
        return hold;
    }

    /// <summary>For a test that waits in vain.</summary>
    public string HeldBy => !isPause ? "nobody" : BattleSceneBusy() ? "a battle"
        : string.Join(", ", _holds.Select(hold => hold.By).Append(TalkBase.Current).OfType<Component>().Select(by => by.GetType().Name));

    sealed class WorldHold(Component by) : IDisposable
    {
        bool _isOver;

        public Component By => by;
        public bool Lasts => !_isOver && by.Exists() && by.Entity.Shown;
        public void Dispose() => _isOver = true;
    }
}

namespace Vantor;

/// <summary>
/// What the events of the maps have in common: the world stands still while one tells something, and most happen once in a game. The save
/// remembers that under the event's name, so a thing on a map must keep its name for good.
/// </summary>
public abstract class MapEvent : Component, I_Event
{
    /// <summary>0 until it has happened.</summary>
    public int eventStat;
    /// <summary>The flag in the save; made from the names of map and object unless content sets one.</summary>
    public string eventId = "";
    /// <summary>Runs once, when the event is over.</summary>
    public Action? onFinish;
    IDisposable? _hold;

    protected static GameManager World => GameManager.instance;
    protected static SavePlayer Save => SaveManager.GetSavePlayer()!;

    // A map has its name only after its objects have been made.
    protected override void Started()
    {
        if (eventId == "") eventId = World.GetEventId(Entity);
        eventStat = Save.GetEventStat(eventId);
        Refresh();
    }

    public abstract void ExcuteEvent(Action onFinish);

    /// <summary>Shows what the state says.</summary>
    protected virtual void Refresh() { }

    protected void Remember(int stat)
    {
        Save.UpdateEventStat(eventId, stat);
        Become(stat);
    }

    /// <summary>For this visit only.</summary>
    protected void Become(int stat)
    {
        eventStat = stat;
        Refresh();
    }

    /// <summary>The world stands still until <see cref="End"/>.</summary>
    protected void Begin(Action onFinish)
    {
        this.onFinish = onFinish;
        _hold?.Dispose();
        _hold = World.Hold(this);
    }

    /// <summary>Also tells whoever asked for the event.</summary>
    protected void End()
    {
        _hold?.Dispose();
        var finish = onFinish;
        onFinish = null;
        finish?.Invoke();
    }

    /// <param name="then">When the player has read it; without one the event is over.</param>
    protected void Tell(string text, Action? then = null) => World.Tell(text, then ?? End);

    /// <summary>Whoever loses or flees finds everything as it was.</summary>
    protected void Fight(Entity? enemyGroup, bool banEscape, Action onWin)
    {
        World.Fight(enemyGroup, banEscape, onWin);
        End();
    }

    /// <summary>Also heard to its end when this object goes.</summary>
    protected void PlaySound() => AudioSEManager.instance.PlaySE(Get<AudioPlayer>()?.Clip);
}

/// <summary>An event whose picture moves.</summary>
public abstract class MovingMapEvent : MapEvent
{
    const float SecondsPerFrame = 0.3f;

    public Sprite[] spriteArr = [];
    public int spriteIndex;
    public float timer;

    protected override void PhysicsStep()
    {
        if (spriteArr.Length == 0 || (timer += GameTime.Delta) <= SecondsPerFrame) return;
        timer = 0;
        spriteIndex = (spriteIndex + 1) % spriteArr.Length;
        Need<SpriteRenderer>().Sprite = spriteArr[spriteIndex];
    }
}

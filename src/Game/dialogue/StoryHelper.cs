namespace Vantor;

public enum MovementType { MoveUp, MoveDown, MoveLeft, MoveRight, FaceUp, FaceDown, FaceLeft, FaceRight }

/// <summary>Steps of cutscenes. They test no walls, and each reports its end.</summary>
public sealed class StoryHelper : Component
{
    public static StoryHelper instance = null!;
    public static StoryHelper? GetInstance() => instance;

    /// <summary>As the player has named him.</summary>
    internal static string HeroName => SaveManager.GetSavePlayer()!.nameDic.GetValueOrDefault(ActorStat.HeroId, "");

    /// <summary>A cutscene runs; the main menu stays closed.</summary>
    public bool isStorying;
    /// <summary>Cells a second.</summary>
    public float moveSpeed = 4;

    protected override void Created() => instance = this;

    /// <summary>A cutscene begins; the world stands still.</summary>
    public static void OnStart() => instance.isStorying = true;
    public static void OnEnd() => instance.isStorying = false;

    /// <summary>
    /// Plays a scene, written as a routine of these steps, and lets the world go on at its end. It does not need the map, which may still be
    /// hidden behind a battle.
    /// </summary>
    public static void Play(IEnumerable<Wait> scene, Action? afterwards = null)
    {
        OnStart();
        instance.StartRoutine(scene, () =>
        {
            OnEnd();
            afterwards?.Invoke();
        });
    }

    /// <summary>Until the player has read it. The box stays open for the next line; the other steps put it away, and so does <see cref="TalkPanel.Close"/>.</summary>
    public static Wait Line(string speaker, string text, Sprite? face = null) => Engine.Wait.Done(next => TalkPanel.instance.Open(face, speaker, text, null, next));
    public static Wait HeroLine(string text) => Line(HeroName, text, SpriteUtil.GetHeadSprite(ActorStat.HeroId));
    public static Wait Move(Entity mover, params List<MovementType> steps) => InSilence(next => HandleMovement(mover, steps, next));
    public static Wait Dark => InSilence(next => BlackPanel.GetInstance().FadeIn(next));
    public static Wait Light => InSilence(next => BlackPanel.GetInstance().FadeOut(next));
    /// <summary>Something changes in the dark.</summary>
    public static IEnumerable<Wait> Unseen(Action change)
    {
        yield return Dark;
        change();
        yield return Engine.Wait.Seconds(0.5f);
        yield return Light;
    }
    static Wait InSilence(Action<Action> step) => Engine.Wait.Done(next =>
    {
        TalkPanel.instance.Close();
        step(next);
    });

    /// <summary>Game time. The world stands still meanwhile.</summary>
    public static void Wait(float seconds, Action? onfinish) => instance.WaitCommon(seconds, onfinish);
    public void WaitCommon(float seconds, Action? onfinish) => StartRoutine(StandStill(seconds), onfinish);
    IEnumerable<Wait> StandStill(float seconds)
    {
        using var hold = GameManager.instance.Hold(this);
        yield return Engine.Wait.Seconds(seconds);
    }

    /// <summary>One cell in that direction.</summary>
    public void MoveStep(Entity mover, string direction, Action? onfinish)
    {
        var target = mover.Position + MathUtil.Way(direction);
        if (mover.Get<PlayerContorlNew>() is { } leader) leader.targetPosition = target;
        if (mover.Get<TeamFollowerControl>() is { } follower) follower.targetPosition = target;
        StartRoutine(Step(mover, target, direction), onfinish);
    }

    IEnumerable<Wait> Step(Entity mover, Vector3 target, string direction)
    {
        const float frameTime = 0.1f;
        var frames = WalkSet(mover, direction);
        float timer = 0;
        int index = 0;
        while (mover.Exists() && !GameManager.SamePlace(mover.Position, target))
        {
            mover.Position = GameManager.Towards(mover.Position, target, moveSpeed * GameTime.Delta);
            if ((timer += GameTime.Delta) >= frameTime)
            {
                timer = 0;
                index = (index + 1) % 4;
                UpdateSprite(mover, direction, frames, index);
            }
            yield return Engine.Wait.PhysicsStep;
        }
        if (mover.Exists()) mover.Position = target;
    }

    public void FaceDire(Entity mover, string direction, Action? onfinish)
    {
        UpdateSprite(mover, direction, WalkSet(mover, direction), 0);
        WaitCommon(0.3f, onfinish);
    }

    static Sprite[] WalkSet(Entity mover, string direction)
    {
        if (mover.Get<PlayerContorlNew>() is { } leader) return Of(leader.spriteArrUp, leader.spriteArrDown, leader.spriteArrLeft, leader.spriteArrRight);
        if (mover.Get<NpcControl>()?.spriteArr is { } npc) return Of(npc.spriteArrUp, npc.spriteArrDown, npc.spriteArrLeft, npc.spriteArrRight);
        return mover.Get<TeamFollowerControl>() is { } member ? Of(member.spriteArrUp, member.spriteArrDown, member.spriteArrLeft, member.spriteArrRight) : [];

        Sprite[] Of(Sprite[] up, Sprite[] down, Sprite[] left, Sprite[] right) =>
            direction switch { "Up" => up, "Down" => down, "Left" => left, "Right" => right, _ => [] };
    }

    public void UpdateSprite(Entity mover, string direction, Sprite[] sprites, int index)
    {
        if (GameManager.instance.isFrozenStep) index = 0;
        if (index < sprites.Length && mover.Child(0)?.Get<SpriteRenderer>() is { } picture) picture.Sprite = sprites[index];
    }

    /// <summary>Walks and turns an object, one step after the other. Empties the list.</summary>
    public static void HandleMovement(Entity mover, List<MovementType>? movements, Action? onfinish)
    {
        if (movements == null || movements.Count == 0) { onfinish?.Invoke(); return; }
        var next = movements[0];
        movements.RemoveAt(0);
        string direction = next switch
        {
            MovementType.MoveUp or MovementType.FaceUp => "Up",
            MovementType.MoveDown or MovementType.FaceDown => "Down",
            MovementType.MoveLeft or MovementType.FaceLeft => "Left",
            _ => "Right",
        };
        void GoOn() => HandleMovement(mover, movements, onfinish);
        if (next <= MovementType.MoveRight) instance.MoveStep(mover, direction, GoOn); else instance.FaceDire(mover, direction, GoOn);
    }
    public static void HandleMovement(Entity mover, Action? onfinish, List<MovementType>? movements) => HandleMovement(mover, movements, onfinish);

    public static MovementType GetMovementType(float dx, float dy)
    {
        Vector3 way = new(dx, dy, 0);
        if (GameManager.SamePlace(way, Vector3.UnitY)) return MovementType.MoveUp;
        if (GameManager.SamePlace(way, -Vector3.UnitY)) return MovementType.MoveDown;
        if (GameManager.SamePlace(way, -Vector3.UnitX)) return MovementType.MoveLeft;
        return GameManager.SamePlace(way, Vector3.UnitX) ? MovementType.MoveRight : MovementType.FaceUp;
    }
}

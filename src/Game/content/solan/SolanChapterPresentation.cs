/*
 * Plays short cutscenes by reading the commands of a map event and turning them into talk,
 * questions, waits and walking. Callers get the component through For, which ties it to the map.
 * Varu, Claim and Chest go through Begin, which holds the world, runs the routine and calls the
 * given action after Unlock has released everything. CastOff only hands out its routine, so
 * whoever runs it has to see to the hold and the camera. Play reads a page and passes its routes
 * to Walk, which moves an actor cell by cell through Step.
 */
namespace Vantor;

/// <summary>
/// Short scenes on the maps of the Solan chapter: somebody comes, a boat casts off. An event tells them, command by command. The camera goes with
/// whoever moves, and the world stands still. While one plays, no other begins.
/// </summary>
public sealed class SolanChapterPresentation : Component
{
    const float SecondsPerCell = 0.18f, LongestWait = 0.5f;
    /// <summary>
    /// Turns the ticks of a wait command into seconds: 10 ticks are 0.25 s, and from 20 ticks on
    /// LongestWait caps the wait at 0.5 s.
    /// </summary>
    const int TicksPerSecond = 40;

    DovrinTownMap map = null!;
    /// <summary>
    /// True from Begin to Unlock. It guards both ends: no second scene starts, and the hold is
    /// released only once.
    /// </summary>
    bool playing;
    IDisposable? _hold;
    /// <summary>Pictures that a scene has given to somebody.</summary>
    readonly Dictionary<Entity, ActorMoveSpriteSO> routeArt = [];

    static GameManager World => GameManager.instance;

    public static SolanChapterPresentation For(DovrinTownMap map)
    {
        // One component per map entity is reused, so the playing flag also covers scenes asked for
        // by different callers.
        var scenes = map.Entity.GetOrAdd<SolanChapterPresentation>();
        scenes.map = map;
        return scenes;
    }

    // ---- The scenes ----

    /// <summary>All three henchmen have heard the party, and so has Varu.</summary>
    public void Varu(Action ready)
    {
        Begin(Arrival(), ready);

        IEnumerable<Wait> Arrival()
        {
            // These actors are shown and set back on their events' cells first, since the routes
            // below move them relative to where they stand.
            foreach (int id in (int[])[1, 2, 3, 8, 9])
            {
                Actor(id).Show();
                PutBack(id);
            }
            yield return Wait.For(Source(7, dialogue: true));
            yield return Wait.For(Source(10, dialogue: true));
        }
    }

    /// <summary>The ferryman's boat leaves the pier.</summary>
    public IEnumerable<Wait> CastOff(int ferryman) => Source(ferryman, dialogue: false);

    /// <summary>The owner of the car leaves it to the party.</summary>
    public void Claim(Action grant) => Begin(Source(6, dialogue: false), grant);

    /// <summary>One sees it open before one has what is in it.</summary>
    public void Chest(int id, Action grant)
    {
        Begin(Open(), grant);

        IEnumerable<Wait> Open()
        {
            // The last page of the event holds the picture of the open chest.
            LooksOf(Actor(id)).Sprite = SolanChapterRuntime.TileArt(Map.Event(id).pages[^1].graphic.tile_id);
            yield return Wait.RealSeconds(0.2f);
        }
    }

    /// <summary>He has not given it after all.</summary>
    public void RestoreActor(int id)
    {
        // Undoes what a scene may have changed: the place moved by a route and the opacity set by
        // command 42.
        PutBack(id);
        foreach (var looks in Actor(id).GetAll<SpriteRenderer>()) looks.Tint = Color.White;
    }

    void Begin(IEnumerable<Wait> scene, Action then)
    {
        // A request during a scene is dropped entirely: its own action is not called either.
        if (playing) return;
        playing = true;
        _hold = World.Hold(this);
        // Unlock runs before the action, so the action may begin the next scene; the other way
        // round Begin would turn it away.
        StartRoutine(scene, onEnd: () =>
        {
            Unlock();
            then();
        });
    }

    /// <summary>Also when the map goes in the middle of a scene.</summary>
    protected override void SwitchedOff() => Unlock();

    void Unlock()
    {
        // Both the end of the routine and SwitchedOff come here; whichever is second finds nothing
        // left to do.
        if (!playing) return;
        playing = false;
        _hold!.Dispose();
        World.SetCameraFollow(World.player);
    }

    // ---- Who plays ----

    SolanChapterRuntime Map => map.Need<SolanChapterRuntime>();
    /// <summary>
    /// An event without an actor gets a bare one, so a scene can move somebody who was not on the
    /// map before.
    /// </summary>
    Entity Actor(int id) => Map.FindActor(id) ?? Map.AddActor(id);

    void PutBack(int id)
    {
        var (place, actor) = (Map.Event(id), Actor(id));
        // Only x and y come from the event; the actor's own depth is kept.
        actor.LocalPosition = MapLayout.At(place.x, place.y) with { Z = actor.LocalPosition.Z };
    }

    static SpriteRenderer LooksOf(Entity actor)
    {
        // An actor made by AddActor has no renderer yet, so the first use gives it one.
        if (actor.GetAll<SpriteRenderer>().FirstOrDefault() is { } looks) return looks;
        looks = actor.Add<SpriteRenderer>();
        looks.Order = 30;
        return looks;
    }

    Sprite[] Frames(Entity actor, Direction facing)
    {
        // Pictures given by Dress come before the person's own. With neither of them the result is
        // an empty list, not null.
        var walks = routeArt.GetValueOrDefault(actor) ?? actor.Get<NpcControl>()?.spriteArr;
        return (facing switch { Direction.Down => walks?.spriteArrDown, Direction.Left => walks?.spriteArrLeft, Direction.Right => walks?.spriteArrRight, _ => walks?.spriteArrUp }) ?? [];
    }

    void Face(Entity actor, Direction facing, int frame)
    {
        // Without frames the present picture stays. The clamp lets a short strip be used: frame 3
        // of a two-picture strip shows the last one.
        if (Frames(actor, facing) is { Length: > 0 } frames) LooksOf(actor).Sprite = frames[Math.Clamp(frame, 0, frames.Length - 1)];
    }

    /// <summary>Gives somebody other pictures for the scene.</summary>
    public void Dress(Entity actor, string art, Direction facing, int frame)
    {
        routeArt[actor] = SolanChapterRuntime.CreateArt(art);
        Face(actor, facing, frame);
    }

    // ---- What an event tells ----

    IEnumerable<Wait> Source(int id, bool dialogue) => Play(Map.Event(id).pages[0], mover => Actor(mover == 0 ? id : mover), dialogue);

    /// <param name="actorOf">By event; 0 is the page's own.</param>
    /// <param name="dialogue">Without it nobody speaks, but all move.</param>
    public IEnumerable<Wait> Play(WugeSourcePage page, Func<int, Entity> actorOf, bool dialogue)
    {
        // Collects lines of text that follow each other until another command comes, so that they
        // are shown together.
        List<string> lines = [];
        string said = "";
        bool isSkipping = false;
        foreach (var command in page.commands)
        {
            // Whatever the player answers, the first branch goes on.
            if (command.code is 402 or 404) { isSkipping = command.code == 402 && command.parameters[0].GetInt32() != 0; continue; }
            // Branch 402 with number 0 is played. One with another number starts the skipping, and
            // 404 at the end of the choice stops it.
            if (isSkipping) continue;
            if (command.code is WugeSource.FirstLine or WugeSource.FurtherLine)
            {
                if (dialogue) lines.Add(command.parameters[0].GetString() ?? "");
                continue;
            }
            // Any other command ends the run of text, so it is shown before that command acts. Its
            // last line is then kept in said, where a following choice finds its question.
            if (lines.Count > 0) yield return Wait.For(Say(lines));
            (said, lines) = (lines.LastOrDefault(said), []);
            switch (command.code)
            {
                // Ends the whole page here, not just the present branch. Codes without a case have
                // no effect.
                case 301: yield break;
                // Without dialogue no question is put, and the first branch is simply played.
                case 102 when dialogue: yield return Wait.For(Ask(said)); break;
                case 106: yield return Wait.RealSeconds(Math.Min(command.parameters[0].GetSingle() / TicksPerSecond, LongestWait)); break;
                // The first parameter names who moves; actorOf turns it into an entity, with 0 for
                // the page's own event.
                case WugeSource.Route: yield return Wait.For(Walk(actorOf(command.parameters[0].GetInt32()), command.Steps)); break;
            }
        }
        // Text at the very end of a page has no later command to bring it up.
        if (lines.Count > 0) yield return Wait.For(Say(lines));
    }

    IEnumerable<Wait> Say(List<string> lines)
    {
        // The callback sets this flag when the text is done, and the routine waits for it frame by
        // frame.
        bool isRead = false;
        SolanChapterStory.Say(map, lines, null, () => isRead = true);
        yield return Wait.Until(() => isRead);
    }

    static IEnumerable<Wait> Ask(string question)
    {
        bool isAnswered = false;
        AsidePanel.instance.OpenImmediate(question);
        // Both answers only set the flag; which one was chosen is not passed on, as Play takes the
        // first branch anyway.
        SolanChapterStory.Choose(("是", () => isAnswered = true), ("否", () => isAnswered = true));
        yield return Wait.Until(() => isAnswered);
    }

    public IEnumerable<Wait> Walk(Entity actor, List<WugeSourceCommand> steps, float secondsPerCell = SecondsPerCell)
    {
        // Codes 1 to 4 walk one cell, 17 to 20 only turn, 41 changes the pictures and 42 the
        // opacity. Other codes are passed over.
        foreach (var step in steps)
            switch (step.code)
            {
                case 1: yield return Wait.For(Step(actor, Direction.Down, new(0, -1, 0), secondsPerCell)); break;
                case 2: yield return Wait.For(Step(actor, Direction.Left, new(-1, 0, 0), secondsPerCell)); break;
                case 3: yield return Wait.For(Step(actor, Direction.Right, new(1, 0, 0), secondsPerCell)); break;
                case 4: yield return Wait.For(Step(actor, Direction.Up, new(0, 1, 0), secondsPerCell)); break;
                case 17: Face(actor, Direction.Down, 0); break;
                case 18: Face(actor, Direction.Left, 0); break;
                case 19: Face(actor, Direction.Right, 0); break;
                case 20: Face(actor, Direction.Up, 0); break;
                // An empty picture name fails the guard, so the actor keeps its looks.
                case 41 when step.parameters[0].GetString() is { Length: > 0 } art:
                    Dress(actor, art, WugePageGraphic.Facing(step.parameters[2].GetInt32()), step.parameters[3].GetInt32());
                    break;
                // The value runs from 0 to 255 and is scaled to 0 to 1: 51 gives an alpha of 0.2.
                // The colour itself stays.
                case 42: LooksOf(actor).Tint = LooksOf(actor).Tint with { A = step.parameters[0].GetSingle() / 255 }; break;
            }
    }

    IEnumerable<Wait> Step(Entity actor, Direction facing, Vector3 way, float seconds)
    {
        // The camera moves to whoever walks; in a scene started by Begin, Unlock gives it back to
        // the player.
        World.SetCameraFollow(actor);
        var (from, began) = (actor.LocalPosition, GameTime.Real);
        for (double passed = 0; passed < seconds; passed = GameTime.Real - began)
        {
            actor.LocalPosition = from + way * (float)(passed / seconds);
            // Four frames are spread over one cell: halfway through, 0.5 * 4 picks frame 2.
            Face(actor, facing, (int)(passed / seconds * 4) % 4);
            yield return Wait.Frame;
        }
        // Sets the exact end of the cell, since the last pass of the loop stops short of it;
        // otherwise small gaps would add up along a route.
        actor.LocalPosition = from + way;
        Face(actor, facing, 0);
    }
}

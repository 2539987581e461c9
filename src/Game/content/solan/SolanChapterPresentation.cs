using System.Text.Json;

namespace Vantor;

/// <summary>
/// Short scenes on the maps of the Solan chapter: somebody comes, a boat casts off. An event tells them, command by command. The camera goes with
/// whoever moves, and the world stands still. While one plays, no other begins.
/// </summary>
public sealed class SolanChapterPresentation : Component
{
    const float SecondsPerCell = 0.18f, SecondsPerPicture = 0.045f, LongestWait = 0.5f;
    const int TicksPerSecond = 40, Dock = 163, FarDock = 164, Town = 168, Sewer = 169;

    DovrinTownMap map = null!;
    bool playing;
    /// <summary>Pictures that a scene has given to somebody.</summary>
    readonly Dictionary<Entity, ActorMoveSpriteSO> routeArt = [];
    /// <summary>Who is on no layout, by map and event.</summary>
    readonly Dictionary<(int Map, int Event), Entity> temporary = [];

    static GameManager World => GameManager.instance;

    public static SolanChapterPresentation For(DovrinTownMap map)
    {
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
            foreach (int id in (int[])[1, 2, 3, 8, 9])
            {
                Actor(Dock, id).Show();
                PutBack(Dock, id);
            }
            yield return Wait.For(Source(Dock, 7, dialogue: true));
            yield return Wait.For(Source(Dock, 10, dialogue: true));
        }
    }

    /// <summary>The party is on board, so nobody sees it.</summary>
    public void Sail(int mid, Action voyage)
    {
        var party = World.teamFollower.Append(World.player).OfType<Entity>().SelectMany(member => member.GetAll<SpriteRenderer>()).Where(looks => looks.On).ToArray();
        Begin(CastOff(), voyage);

        IEnumerable<Wait> CastOff()
        {
            foreach (var looks in party) looks.On = false;
            try { yield return Wait.For(Source(mid, mid == FarDock ? 3 : 8, dialogue: false)); }
            finally { foreach (var looks in party) if (looks.Exists()) looks.On = true; }
        }
    }

    /// <summary>The owner of the car leaves it to the party.</summary>
    public void Claim(Action grant) => Begin(Source(Town, 6, dialogue: false), grant);

    /// <summary>One sees it open before one has what is in it.</summary>
    public void Chest(int id, Action grant)
    {
        Begin(Open(), grant);

        IEnumerable<Wait> Open()
        {
            LooksOf(Actor(Sewer, id)).Sprite = Templates.Need("Prefab/EventObj/Chest").Need<Event_Chest>().spriteArr[^1];
            yield return Wait.RealSeconds(0.2f);
        }
    }

    /// <summary>He has not given it after all.</summary>
    public void RestoreActor(int mid, int id)
    {
        PutBack(mid, id);
        foreach (var looks in Actor(mid, id).GetAll<SpriteRenderer>()) looks.Tint = Color.White;
    }

    void Begin(IEnumerable<Wait> scene, Action then)
    {
        if (playing) return;
        playing = World.isPause = true;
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
        if (!playing) return;
        playing = false;
        World.SetCameraFollow(World.player);
        if (!World.BattleSceneBusy()) World.isPause = false;
    }

    // ---- Who plays ----

    static WugeSourceEvent Event(int mid, int id) =>
        DataFile.Read<WugeSourceMap>("SolanChapter/Maps/" + mid)?.events.Find(entry => entry.id == id) ?? throw new InvalidOperationException($"SolanChapter/Maps/{mid} lacks the event {id}");

    Entity Actor(int mid, int id)
    {
        if (map.GetActor($"solan-{mid}-{id}") is { } person) return person;
        if (temporary.TryGetValue((mid, id), out var made)) return made;
        temporary[(mid, id)] = made = map.Entity.Add(new Entity("SourcePresentation-" + id));
        PutBack(mid, id);
        return made;
    }

    void PutBack(int mid, int id)
    {
        var (place, actor) = (Event(mid, id), Actor(mid, id));
        actor.LocalPosition = MapLayout.At(place.x, place.y) with { Z = actor.LocalPosition.Z };
    }

    static SpriteRenderer LooksOf(Entity actor)
    {
        if (actor.GetAll<SpriteRenderer>().FirstOrDefault() is { } looks) return looks;
        looks = actor.Add<SpriteRenderer>();
        looks.Order = 30;
        return looks;
    }

    Sprite[] Frames(Entity actor, Direction facing)
    {
        var walks = routeArt.GetValueOrDefault(actor) ?? actor.Get<NpcControl>()?.spriteArr;
        return (facing switch { Direction.Down => walks?.spriteArrDown, Direction.Left => walks?.spriteArrLeft, Direction.Right => walks?.spriteArrRight, _ => walks?.spriteArrUp }) ?? [];
    }

    void Face(Entity actor, Direction facing, int frame)
    {
        if (Frames(actor, facing) is { Length: > 0 } frames) LooksOf(actor).Sprite = frames[Math.Clamp(frame, 0, frames.Length - 1)];
    }

    // ---- What an event tells ----

    IEnumerable<Wait> Source(int mid, int id, bool dialogue) => Play(Event(mid, id).pages[0], mover => Actor(mid, mover == 0 ? id : mover), dialogue);

    /// <param name="actorOf">By event; 0 is the page's own.</param>
    /// <param name="dialogue">Without it nobody speaks, but all move.</param>
    public IEnumerable<Wait> Play(WugeSourcePage page, Func<int, Entity> actorOf, bool dialogue)
    {
        List<string> lines = [];
        bool isSkipping = false;
        foreach (var command in page.commands)
        {
            // Whatever the player answers, the first branch goes on.
            if (command.code is 402 or 404) { isSkipping = command.code == 402 && command.parameters[0].GetInt32() != 0; continue; }
            if (isSkipping) continue;
            if (command.code is WugeSource.FirstLine or WugeSource.FurtherLine)
            {
                if (dialogue) lines.Add(command.parameters[0].GetString() ?? "");
                continue;
            }
            if (lines.Count > 0) yield return Wait.For(Say(lines));
            lines = [];
            switch (command.code)
            {
                case 301: yield break;
                case 102 when dialogue: yield return Wait.For(Ask()); break;
                case 106: yield return Wait.RealSeconds(Math.Min(command.parameters[0].GetSingle() / TicksPerSecond, LongestWait)); break;
                case 209:
                    var steps = command.parameters[1].GetProperty("list").Deserialize<List<WugeSourceCommand>>(WireJson.Options)!;
                    yield return Wait.For(Route(actorOf(command.parameters[0].GetInt32()), steps));
                    break;
            }
        }
        if (lines.Count > 0) yield return Wait.For(Say(lines));
    }

    IEnumerable<Wait> Say(List<string> lines)
    {
        bool isRead = false;
        SolanChapterStory.Say(map, lines, null, () => isRead = true);
        yield return Wait.Until(() => isRead);
        World.isPause = true;
    }

    static IEnumerable<Wait> Ask()
    {
        bool isAnswered = false;
        SolanChapterStory.Choose(("是", () => isAnswered = true), ("否", () => isAnswered = true));
        yield return Wait.Until(() => isAnswered);
        World.isPause = true;
    }

    IEnumerable<Wait> Route(Entity actor, List<WugeSourceCommand> steps)
    {
        foreach (var step in steps)
            switch (step.code)
            {
                case 1: yield return Wait.For(Step(actor, Direction.Down, new(0, -1, 0))); break;
                case 2: yield return Wait.For(Step(actor, Direction.Left, new(-1, 0, 0))); break;
                case 3: yield return Wait.For(Step(actor, Direction.Right, new(1, 0, 0))); break;
                case 4: yield return Wait.For(Step(actor, Direction.Up, new(0, 1, 0))); break;
                case 17: Face(actor, Direction.Down, 0); break;
                case 18: Face(actor, Direction.Left, 0); break;
                case 19: Face(actor, Direction.Right, 0); break;
                case 20: Face(actor, Direction.Up, 0); break;
                case 41 when step.parameters[0].GetString() is { Length: > 0 } art:
                    routeArt[actor] = new() { sheet = "Image/People/" + art };
                    Face(actor, step.parameters[2].GetInt32() switch { 8 => Direction.Up, 4 => Direction.Left, 6 => Direction.Right, _ => Direction.Down }, step.parameters[3].GetInt32());
                    break;
                case 42: LooksOf(actor).Tint = LooksOf(actor).Tint with { A = step.parameters[0].GetSingle() / 255 }; break;
            }
    }

    IEnumerable<Wait> Step(Entity actor, Direction facing, Vector3 way)
    {
        World.SetCameraFollow(actor);
        var (from, began) = (actor.LocalPosition, GameTime.Real);
        for (double passed = 0; passed < SecondsPerCell; passed = GameTime.Real - began)
        {
            actor.LocalPosition = from + way * (float)(passed / SecondsPerCell);
            Face(actor, facing, (int)(passed / SecondsPerPicture) % 4);
            yield return Wait.Frame;
        }
        actor.LocalPosition = from + way;
        Face(actor, facing, 0);
    }
}

/*
 * Creates a town's people from its layout and lets stories find, hide and walk them. AddActor
 * builds each person and files the entity in _actors under the layout id, which the lookups then
 * use. MoveActorTo checks the request and fixes the whole path at the call, then returns Walk,
 * which moves the actor frame by frame as the routine is run. A caller learns from
 * LastActorMoveCompleted whether the goal was reached, because a walk that is broken off ends
 * without an exception.
 */
namespace Vantor;

/// <summary>The people of a town, and how stories show them and send them somewhere.</summary>
public sealed partial class DovrinTownMap
{
    /// <summary>
    /// One cell shows 0.2 / 0.05 = 4 pictures.
    /// </summary>
    const float SecondsPerCell = 0.2f, SecondsPerPicture = 0.05f;

    readonly Dictionary<string, Entity> _actors = [];
    /// <summary>Those who are on their way; they stand in nobody's way meanwhile.</summary>
    readonly HashSet<Entity> _walking = [];

    /// <summary>The last walk has reached its goal.</summary>
    public bool LastActorMoveCompleted { get; private set; }

    /// <summary>By id, else the first one of a kind.</summary>
    public Entity? GetActor(string idOrKind) => Actors(idOrKind).FirstOrDefault();
    /// <summary>The one with this id, else all of a kind.</summary>
    public void SetActorActive(string idOrKind, bool active)
    {
        foreach (var actor in Actors(idOrKind)) actor.On = active;
    }

    /// <summary>
    /// An id wins over a kind of the same name. People of that kind who could not be made are
    /// missing from _actors and are skipped.
    /// </summary>
    IEnumerable<Entity> Actors(string idOrKind) =>
        string.IsNullOrEmpty(idOrKind) || Layout == null ? []
        : _actors.TryGetValue(idOrKind, out var one) ? [one]
        : Layout.actors.Where(actor => actor.kind == idOrKind).Select(actor => _actors.GetValueOrDefault(actor.id)).OfType<Entity>();

    /// <summary>Somebody who cannot be made is left out, and the town stands all the same.</summary>
    void AddActor(DovrinLayout town, DovrinActor actor)
    {
        try
        {
            var person = MakeActor(town, actor);
            // The counter is checked before the person is placed, so a bad one leaves neither in
            // the town.
            if (actor.counterCol >= 0 && actor.counterRow >= 0) Place(Counter(town, actor), actor.counterCol, actor.counterRow);
            Place(person, actor.col, actor.row);
            // Ids must be unique, as DovrinLayout.Check demands: a duplicate makes Add throw an
            // ArgumentException, which the catch below does not take.
            _actors.Add(actor.id, person);
        }
        catch (InvalidOperationException error) { Log.Error($"[地图] {town.mapId}少了一个人：{error.Message}"); }
    }

    Entity MakeActor(DovrinLayout town, DovrinActor actor)
    {
        // A "wuge-source" without pictures is only a spot to interact with: not solid, on the
        // event layer and without the "Npc" tag.
        bool hasPictures = actor.spriteSet != "" || actor.spriteTexture != "", isMarker = actor.kind == "wuge-source" && !hasPictures;
        bool isPlain = actor.kind is "resident" or "service" or "silent";
        var person = new Entity(string.IsNullOrEmpty(actor.name) ? actor.id : actor.name) { Layer = isMarker ? MapLayer.Event : MapLayer.Person, Tag = isMarker ? "" : "Npc" };
        var box = person.Add<BoxShape>();
        (box.Size, box.Solid) = (new(0.8f), !isMarker && !actor.walkThrough);
        // Plain people speak through NpcControl; all others also ask the town's stories, which
        // need the map and the id.
        if (!isPlain)
        {
            var reacts = person.Add<DovrinInteraction>();
            (reacts.map, reacts.actorId, reacts.kind) = (this, actor.id, actor.kind);
        }
        var image = person.Add(new Entity("Image") { LocalPosition = new(0, 0.0625f, -1) });
        image.Add<SpriteRenderer>().Order = 20;
        // Without pictures there is no NpcControl either, so lines in the layout have no effect on
        // such a person.
        if (hasPictures)
        {
            var walks = actor.spriteTexture != "" ? SolanChapterRuntime.CreateArt(actor.spriteTexture) : new() { sheet = "Image/People/" + actor.spriteSet };
            if (walks.spriteArrDown.Length == 0) throw new InvalidOperationException("Dovrin镇人物素材缺失：" + actor.spriteSet);
            // A resident needs a talkId or at least one line. Other kinds may have neither.
            if (actor.kind == "resident" && actor.talkId == "" && actor.talkList is not { Count: > 0 }) throw new InvalidOperationException("城镇居民对白缺失：" + actor.id);
            var talks = person.Add<NpcControl>();
            (talks.spriteArr, talks.defaultDirection, talks.facePlayerOnTalk) = (walks, actor.facing, actor.kind != "silent");
            (talks.talkId, talks.talkName, talks.talkList) = (actor.talkId, actor.name, actor.talkList ?? []);
            if (isPlain) person.Add<NpcStep>().direction = actor.facing;
        }
        NativeTownServices.Attach(person, actor, town);
        return person;
    }

    static Entity Counter(DovrinLayout town, DovrinActor actor)
    {
        // A counter stands inside the map on a cell that nobody can walk on.
        if (!town.IsInside(actor.counterCol, actor.counterRow) || town.IsWalkable(actor.counterCol, actor.counterRow))
            throw new InvalidOperationException("城镇柜台位置无效：" + actor.id);
        var counter = new Entity(actor.id + "-counter") { Layer = MapLayer.Counter };
        counter.Add<BoxShape>().Size = new(0.8f);
        return counter;
    }

    /// <summary>Walks somebody to a cell by the shortest way. It fails at once when there is none.</summary>
    public IEnumerable<Wait> MoveActorTo(string id, int col, int row)
    {
        // Cleared first, so a call that fails below does not leave the result of an earlier walk
        // standing.
        LastActorMoveCompleted = false;
        if (GetActor(id) is not { Shown: true } actor || !IsShown) throw new InvalidOperationException("Dovrin镇无法移动人物：" + id);
        var path = FindPath(id, actor, (col, row));
        if (_walking.Contains(actor)) throw new InvalidOperationException("Dovrin镇人物已经在移动：" + id);
        // Walk is the iterator, not this method; that is why the checks above throw at the call
        // and not at the first step.
        return Walk(actor, path);
    }

    List<(int Col, int Row)> FindPath(string id, Entity actor, (int Col, int Row) goal)
    {
        if (!IsWalkable(goal.Col, goal.Row)) throw new InvalidOperationException("Dovrin镇人物移动终点不是地面：" + id);
        var start = MapLayout.CellOf(actor.LocalPosition);
        // Cells are taken as they are now. Whoever moves later is not considered, as the path is
        // not searched again.
        var taken = _actors.Values.Where(other => other != actor && other.Exists() && other.Shown).Select(other => MapLayout.CellOf(other.LocalPosition)).ToHashSet();
        // The player counts only while this town is the active map, and not when he stands in the
        // actor's own cell.
        if (World.Exists() && World.player.Exists() && World.activeGameSceneId == Layout!.mapId && MapLayout.CellOf(Entity.ToLocal(World.player.Position)) is var leader && leader != start) taken.Add(leader);
        // Keeps the route off the ways to other maps, except where it begins or ends on one, so
        // somebody can still walk out by a door.
        taken.UnionWith(Layout!.portals.Select(portal => (portal.col, portal.row)).Where(cell => cell != goal && cell != start));
        if (taken.Contains(goal)) throw new InvalidOperationException("Dovrin镇人物移动终点被人物占用：" + id);

        var before = MapLayout.Search([start], cell => IsWalkable(cell.Col, cell.Row) && !taken.Contains(cell));
        if (!before.ContainsKey(goal)) throw new InvalidOperationException("Dovrin镇人物到出口没有可行路线：" + id);
        List<(int Col, int Row)> path = [];
        // Goes back from the goal and puts each cell in front; the start is left out. From (2,5)
        // straight to (4,5) this gives (3,5), (4,5).
        for (var cell = goal; cell != start; cell = before[cell]) path.Insert(0, cell);
        return path;
    }

    IEnumerable<Wait> Walk(Entity actor, List<(int Col, int Row)> path)
    {
        var (box, pictures, looks) = (actor.Get<BoxShape>(), actor.Get<NpcControl>()?.spriteArr, actor.Child(0)?.Get<SpriteRenderer>());
        // Remembered because the box may have been off already; the end of the walk restores this
        // state instead of simply switching it on.
        bool stood = box?.On == true;
        if (box != null) box.On = false;
        _walking.Add(actor);
        try
        {
            foreach (var (col, row) in path)
            {
                // Only column and row change; the depth stays that of the actor.
                var (from, to, began) = (actor.LocalPosition, MapLayout.At(col, row) with { Z = actor.LocalPosition.Z }, GameTime.Unscaled);
                var frames = Facing(pictures, to - from);
                for (double passed = 0; passed < SecondsPerCell; passed = GameTime.Unscaled - began)
                {
                    if (!actor.Exists() || !actor.Shown) yield break;
                    // After 0.12 seconds the actor is 0.12 / 0.2 = 0.6 of the way to the next cell
                    // and, with four pictures, shows number 2, counted from 0.
                    actor.LocalPosition = Vector3.Lerp(from, to, (float)(passed / SecondsPerCell));
                    if (looks != null && frames is { Length: > 0 }) looks.Sprite = frames[(int)(passed / SecondsPerPicture) % frames.Length];
                    yield return Wait.Frame;
                }
                // Checked again after the last wait, as the actor may have been hidden or
                // destroyed during it. Leaving here keeps LastActorMoveCompleted false.
                if (!actor.Exists() || !actor.Shown) yield break;
                // The last frame of the loop falls short of the cell, so the exact place is set
                // here.
                actor.LocalPosition = to;
                if (looks != null && frames is { Length: > 0 }) looks.Sprite = frames[0];
            }
            LastActorMoveCompleted = true;
        }
        finally
        {
            // Runs after a broken-off walk too, so the actor is not left without its box or marked
            // as walking.
            if (box.Exists()) box.On = stood;
            _walking.Remove(actor);
        }
    }

    /// <summary>
    /// Sideways wins over up and down, and no movement at all counts as down. Without pictures the
    /// result is null, and Walk leaves the sprite as it is.
    /// </summary>
    static Sprite[]? Facing(ActorMoveSpriteSO? pictures, Vector3 way) =>
        way.X > 0.5f ? pictures?.spriteArrRight : way.X < -0.5f ? pictures?.spriteArrLeft : way.Y > 0 ? pictures?.spriteArrUp : pictures?.spriteArrDown;
}

/*
 * Hangs one poster beside a board on the active map while the event is open and its prelude
 * unlocked. Tick goes through the boards and their sides until HasRoom accepts a place, and Hang
 * then builds the poster from the board's own picture. The static _poster is the only state: while
 * it exists, Tick does nothing but remove it once it is no longer wanted.
 */
namespace Vantor;

/// <summary>Beside the board of a town hangs the poster for the event's boss.</summary>
public sealed class WorldBossWantedPosters : Component, I_Event
{
    /// <summary>
    /// Beside is in order of preference: right, left, then above the board. Before lists the cells
    /// around the poster from which it might be reached.
    /// </summary>
    static readonly Vector3[] Beside = [new(1, 0, 0), new(-1, 0, 0), new(0, 1, 0)], Before = [new(0, -1, 0), new(-1, 0, 0), new(1, 0, 0), new(0, 1, 0)];
    static readonly Color Fresh = new(1, 0.83f, 0.58f, 1);

    static Entity? _poster;

    public static void Tick(GameManager world, WbEnergy? energy)
    {
        bool isWanted = energy is { open: 1, preludeUnlocked: true };
        if (_poster.Exists())
        {
            if (!isWanted) _poster.Destroy();
            return;
        }
        if (!isWanted || world.isPause || world.GetSceneActive() is not { } map) return;
        // Sorted from left to right, so the choice among several boards does not hang on the order
        // in which the map lists them.
        foreach (var board in map.GetAll<Event_WantedImage>().OrderBy(board => board.Entity.Position.X))
        {
            // The poster copies this picture, so a board without a sprite is passed over.
            if (board.Entity.GetAll<SpriteRenderer>().FirstOrDefault() is not { Sprite: not null } picture) continue;
            foreach (var aside in Beside)
            {
                if (!HasRoom(map, board.Entity, board.Entity.Position + aside)) continue;
                Hang(map, board.Entity, picture, aside);
                return;
            }
        }
    }

    static bool HasRoom(Entity map, Entity board, Vector3 place)
    {
        // One walkable neighbour is enough, but there must be one, because the solid poster cannot
        // be stepped on.
        if (!Array.Exists(Before, way => WorldBossPreludeScene.Walkable(map, place + way, null, ignoreParty: false))) return false;
        // The board itself is left out of the test, or its own shape could rule out the places
        // right beside it.
        foreach (var shape in Space.InBox(new(place.X, place.Y), new(0.55f))) if (shape.Entity != board && shape.Layer is MapLayer.Person or MapLayer.Event or MapLayer.Way) return false;
        return true;
    }

    static void Hang(Entity map, Entity board, SpriteRenderer picture, Vector3 aside)
    {
        _poster = map.Add(new Entity("断章之影悬赏令") { Layer = board.Layer, Tag = board.Tag });
        _poster.Position = board.Position + aside;
        // Solid, or one would walk onto it instead of looking at it.
        var box = _poster.Add<BoxShape>();
        (box.Size, box.Solid) = (new(0.75f), true);
        _poster.Add<WorldBossWantedPosters>();
        var copy = _poster.Add(new Entity("Image")).Add<SpriteRenderer>();
        // Moves the picture by the same step as the poster, which keeps whatever offset it has
        // from its board.
        copy.Entity.Position = picture.Entity.Position + aside;
        (copy.Sprite, copy.Order, copy.Tint) = (picture.Sprite, picture.Order + 1, Fresh);
    }

    public void ExcuteEvent(Action onFinish) => WorldBossPicturePanel.OpenWanted(onFinish);
}

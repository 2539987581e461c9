namespace Vantor;

/// <summary>A figure of the event, of which there is one at a time: it stands on its cell for as long as the server wants it there.</summary>
public sealed class WorldBossFigure
{
    Entity? _figure;
    object? _about;

    /// <param name="mapId">None for nowhere.</param>
    /// <param name="about">Another one gives another figure.</param>
    /// <param name="make">Puts it on that map.</param>
    public void Show(GameManager world, string? mapId, int x, int y, object? about, Func<Entity, Entity> make)
    {
        var map = world.GetSceneActive();
        bool isWanted = map != null && map.Name == mapId;
        if (_figure.Exists())
        {
            if (isWanted && _figure.Parent == map && Equals(about, _about)) return;
            _figure.Destroy();
        }
        if (!isWanted || world.isPause) return;
        var place = map!.ToWorld(new(x + 0.5f, y + 0.5f, -1));
        if (!WorldBossPlacement.SafeForNpc(map, place, null)) return;
        (_figure, _about) = (make(map), about);
        _figure.Position = place;
    }

    /// <summary>Somebody to talk to.</summary>
    public static Entity Person(Entity map, string name, ActorMoveSpriteSO looks)
    {
        var person = Templates.Need("Prefab/Npc").Copy(map);
        person.Name = name;
        var talks = person.Need<NpcControl>();
        talks.spriteArr = looks;
        talks.SetDirection(Direction.Down);
        return person;
    }
}

namespace Vantor;

/// <summary>The rules of a chapter's map.</summary>
public sealed class SolanChapterRuntime : Component
{
    const string Surroundings = "索岚镇周边";

    /// <summary>The layout as the story has it now.</summary>
    [NotBuilt] public static DovrinLayout ResolveLayout(DovrinLayout layout) => layout;
    /// <summary>Puts the chapter's rules on a map of its own.</summary>
    public static void Attach(DovrinTownMap map)
    {
        if (map.Layout is { mapId: Surroundings } land) map.Entity.Add(Encounters(land, SolanChapterContent.Definition.worldGroups));
    }

    /// <summary>All over the map, each group as often as the others.</summary>
    static Entity Encounters(DovrinLayout land, IEnumerable<string> groups)
    {
        var area = new Entity(land.mapId) { Layer = MapLayer.Encounter, LocalPosition = new(land.width / 2f, -land.height / 2f, 0) };
        area.Add<BoxShape>().Size = new(land.width, land.height);
        var enemies = area.Add<AreaConfig>();
        (enemies.areaName, enemies.sort) = (land.mapId, 1000);
        enemies.enemyGroupList = [.. groups.Select(id => new AreaEnemyConfig { enemyGroup = SolanChapterContent.Group(id) })];
        return area;
    }

    [NotBuilt] public static void Talk(DovrinTownMap map, string actorId, Action onFinish) => onFinish();
    /// <summary>Shows and hides people and things as the story has it now.</summary>
    [NotBuilt] public void RefreshStory() { }
    /// <summary>The walking pictures of somebody whom only the chapter knows.</summary>
    [NotBuilt] public static ActorMoveSpriteSO CreateArt(string spriteTexture) => new();
    [NotBuilt] public static bool CanStep(Vector3 from, Vector3 to) => true;
    /// <summary>The map that is shown no longer looks as the story has it.</summary>
    [NotBuilt] public static bool RequiresSceneReload(Entity? scene, string destination) => false;
    [NotBuilt] public static void OnPlayerArrived(Vector3 position) { }
    /// <summary>True when the party has got off instead of taking the step.</summary>
    [NotBuilt] public static bool DismountBeforeHumanDoor(Vector3 destination) => false;
}

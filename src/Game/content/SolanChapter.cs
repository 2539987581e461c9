namespace Vantor;

/// <summary>Where the Solan chapter lets the player go.</summary>
public static class SolanChapterAccess
{
    [NotBuilt] public static bool AllowsTown(string id) => true;
    [NotBuilt] public static bool AllowsMap(string locId) => true;
    [NotBuilt] public static void RecordTownArrival(SavePlayer save, string mapId) { }
}

/// <summary>Items, enemies and groups of the Solan chapter.</summary>
public static class SolanChapterContent
{
    /// <summary>Adds what the whole game uses of it to the tables.</summary>
    [NotBuilt] public static void RegisterSharedData() { }
    /// <summary>Items that only this chapter gives.</summary>
    public static bool IsChapterExclusive(string? id) => id is
        "te_0050" or "tb_shop_thunder" or "eb_0006" or "ec_0006" or "ed_0006" or "ee_0006" or "ef_0006" or "eg_0006" or "ea_solan_neutron" or "ta_solan_155";
    [NotBuilt] public static Entity? Group(string id) => null;
    /// <summary>What the bestiary shows as the drops of a chapter's enemy; none for all others.</summary>
    [NotBuilt] public static string[]? GetBookDropRows(string enemyId) => null;
    /// <summary>Without legend enemies.</summary>
    [NotBuilt] public static bool IsSolanEncounter(string? mapId, string? groupId) => false;
}

/// <summary>The rules of a chapter's map.</summary>
public sealed class SolanChapterRuntime : Component
{
    /// <summary>The layout as the story has it now.</summary>
    [NotBuilt] public static DovrinLayout ResolveLayout(DovrinLayout layout) => layout;
    /// <summary>Puts the chapter's rules on a map of its own.</summary>
    [NotBuilt] public static void Attach(DovrinTownMap map) { }
    [NotBuilt] public static void Talk(DovrinTownMap map, string actorId, Action onFinish) => onFinish();
    /// <summary>The walking pictures of somebody whom only the chapter knows.</summary>
    [NotBuilt] public static ActorMoveSpriteSO CreateArt(string spriteTexture) => new();
    [NotBuilt] public static bool CanStep(Vector3 from, Vector3 to) => true;
    /// <summary>The map that is shown no longer looks as the story has it.</summary>
    [NotBuilt] public static bool RequiresSceneReload(Entity? scene, string destination) => false;
    [NotBuilt] public static void OnPlayerArrived(Vector3 position) { }
    /// <summary>True when the party has got off instead of taking the step.</summary>
    [NotBuilt] public static bool DismountBeforeHumanDoor(Vector3 destination) => false;
}

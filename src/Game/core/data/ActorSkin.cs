namespace Vantor;

/// <summary>Another look for a member. What it leaves out is the member's own.</summary>
public sealed class ActorSkinConfig : Component
{
    public string id = "";
    public string actorId = "";
    public string skinName = "";
    public string previewAddr = "";
    public Sprite? headSprite, eyeSprite;
    /// <summary>Walking frames.</summary>
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    public Sprite[] battleArr = [];
    public Sprite? deadSpriteWalk, deadSpriteBattle;
}

/// <summary>The pictures of a member in its present skin.</summary>
public sealed class ActorAppearance
{
    public Sprite? Head, Eye, DeadWalk, DeadBattle;
    public Sprite[] Up = [], Down = [], Left = [], Right = [], Battle = [];
    /// <summary>No skin was applied.</summary>
    public bool IsDefaultSkin;
}

/// <summary>Finds the pictures of a member and keeps them.</summary>
public static class ActorSkinResolver
{
    [NotBuilt] public static string? CurrentSkinId(string? actorId) => null;
    public static ActorAppearance? Of(string? actorId) => Of(actorId, CurrentSkinId(actorId));
    [NotBuilt] public static ActorAppearance? Of(string? actorId, string? skinId) => null;
    [NotBuilt] public static Sprite? HeadOf(string? actorId) => SpriteUtil.GetHeadSprite(actorId);
    public static Sprite? Pick(Sprite? skinValue, Sprite? baseValue) => skinValue ?? baseValue;
    public static Sprite[]? PickArr(Sprite[]? skinValue, Sprite[]? baseValue) => skinValue?.Length > 0 ? skinValue : baseValue;
    /// <summary>Needed when a skin is replaced under the same id.</summary>
    [NotBuilt] public static void ClearCache() { }
}

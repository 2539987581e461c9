/*
 * Works out which pictures a member shows by laying a skin over the member's own configuration,
 * picture by picture. The resolver reads the present skin id from the save on each request, then
 * builds the merged appearance once per member and skin and keeps it. Changing skins therefore
 * needs no clearing, but changed pictures under a known id do.
 */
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
    /// <summary>
    /// Callers share the kept object, so a change made to one appearance shows wherever that pair
    /// is used.
    /// </summary>
    static readonly Dictionary<(string actorId, string skinId), ActorAppearance> Known = [];

    public static string? CurrentSkinId(string? actorId) =>
        string.IsNullOrEmpty(actorId) ? null : SaveManager.GetSavePlayer()?.actorSkinDic?.GetValueOrDefault(actorId);
    public static ActorAppearance? Of(string? actorId) => Of(actorId, CurrentSkinId(actorId));
    public static ActorAppearance? Of(string? actorId, string? skinId)
    {
        if (string.IsNullOrEmpty(actorId)) return null;
        // No skin may come as null or as empty text; both lead to the same entry.
        var key = (actorId, skinId ?? "");
        if (Known.TryGetValue(key, out var known)) return known;

        // Neither lookup has to succeed. An unknown skin id yields the member's own pictures with
        // IsDefaultSkin true, and that result is kept too.
        DataUtil.TryGetActorConfig(actorId, out var own);
        var skin = string.IsNullOrEmpty(skinId) ? null : DataUtil.actorSkinDic.GetValueOrDefault(skinId);
        return Known[key] = new()
        {
            IsDefaultSkin = skin == null,
            Head = Pick(skin?.headSprite, own?.GetHeadSprite()),
            Eye = Pick(skin?.eyeSprite, own?.eyeSprite),
            DeadWalk = Pick(skin?.deadSpriteWalk, own?.deadSpriteWalk),
            DeadBattle = Pick(skin?.deadSpriteBattle, own?.deadSpriteBattle),
            Up = PickArr(skin?.spriteArrUp, own?.spriteArrUp) ?? [],
            Down = PickArr(skin?.spriteArrDown, own?.spriteArrDown) ?? [],
            Left = PickArr(skin?.spriteArrLeft, own?.spriteArrLeft) ?? [],
            Right = PickArr(skin?.spriteArrRight, own?.spriteArrRight) ?? [],
            Battle = PickArr(skin?.battleArr, own?.battleArr) ?? [],
        };
    }
    public static Sprite? HeadOf(string? actorId) => Of(actorId)?.Head ?? SpriteUtil.GetHeadSprite(actorId);
    public static Sprite? Pick(Sprite? skinValue, Sprite? baseValue) => skinValue ?? baseValue;
    /// <summary>
    /// Skin arrays start out empty, not null, so length decides. With 4 own frames, a skin with
    /// none keeps those 4, while a skin with 1 replaces them all.
    /// </summary>
    public static Sprite[]? PickArr(Sprite[]? skinValue, Sprite[]? baseValue) => skinValue?.Length > 0 ? skinValue : baseValue;
    /// <summary>Needed when a skin is replaced under the same id.</summary>
    public static void ClearCache() => Known.Clear();
}

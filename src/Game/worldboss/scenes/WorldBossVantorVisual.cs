/*
 * Supplies the boss's looks on the maps: his sprite sheet, a still image, walking frames and a
 * name plate. Label copies the plate from the player's prefab and remembers it. Name asks the
 * downloaded script each time and falls back to the plain name, so RefreshLabels writes it again
 * on the remembered plates whenever that code has finished loading.
 */
using Jint.Native;
using VantorNet;

namespace Vantor;

/// <summary>The boss in human form, as he walks over the maps.</summary>
public static class WorldBossVantorVisual
{
    public const string PlainName = WorldBossPhaseTwoQuest.BossName;
    const string Plate = "PlayerNameplate";
    const int PeopleOrder = 20;
    const float FramesPerSecond = 7;

    /// <summary>
    /// Kept so that the plates can be renamed later. Plates that no longer exist are dropped before
    /// each addition and each refresh.
    /// </summary>
    static readonly List<HeadNamePlate> labels = [];
    /// <summary>
    /// Allows one subscription only; with a second, each refresh would run twice.
    /// </summary>
    static bool listening;

    /// <summary>As the downloaded code colours it.</summary>
    public static string Name => HotfixBootstrap.Call("[WorldBoss] 玩家彩名方法不可用", "GameHotfix.RainbowNameFeature", "BuildRainbow", PlainName) is JsString name
        ? name.ToString() : PlainName;

    public static ActorMoveSpriteSO Movement { get; } = new() { sheet = "Image/People/" + PlainName };
    public static Sprite? MapSprite => Movement.spriteArrDown.FirstOrDefault();

    public static void Map(SpriteRenderer image)
    {
        (image.Sprite, image.Order) = (MapSprite, PeopleOrder);
        image.Entity.Scale = Vector3.One;
    }

    public static void Walk(SpriteRenderer? image, Vector3 direction, bool moving)
    {
        // Sideways movement wins over up and down: (0.5, 1) gives the right-hand frames. A zero
        // direction gives the downward ones.
        var frames = direction.X > 0 ? Movement.spriteArrRight : direction.X < 0 ? Movement.spriteArrLeft
            : direction.Y > 0 ? Movement.spriteArrUp : Movement.spriteArrDown;
        // Standing shows frame 0. Walking at 0.5 seconds gives step 3, wrapped by the number of
        // frames, which the check keeps from being zero.
        if (image != null && frames.Length > 0) image.Sprite = frames[moving ? (int)(GameTime.Now * FramesPerSecond) % frames.Length : 0];
    }

    /// <summary>Puts his name over a figure's head.</summary>
    public static void Label(Entity? root)
    {
        if (root == null) return;
        // A plate from an earlier call is found by its name and only gets its text set again, so a
        // figure never collects two through this method.
        if (root.Find(Plate) is not { } plate)
        {
            if (Templates.Get("Prefab/Player")?.Find(nameof(HeadNamePlate)) is not { } template) { Log.Warning("[WorldBoss] Player名牌模板缺失"); return; }
            plate = template.Copy(root);
            plate.Name = Plate;
            labels.RemoveAll(label => !label.Exists());
            labels.Add(plate.Need<HeadNamePlate>());
            if (!listening) HotfixBootstrap.OnHotfixFinished += RefreshLabels;
            listening = true;
        }
        plate.Get<HeadNamePlate>()?.SetName(Name);
    }

    /// <summary>The downloaded code has come, or come anew.</summary>
    static void RefreshLabels(int version, string note)
    {
        labels.RemoveAll(label => !label.Exists());
        foreach (var label in labels) label.SetName(Name);
    }
}

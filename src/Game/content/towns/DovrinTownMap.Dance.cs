/*
 * Plays the tavern dance as a routine that takes over the camera for a while. PlayDance checks the
 * request and records how each dancer stands and looks. Dance then moves the camera to their
 * midpoint and calls Step once per dancer and frame. When the sequence ends or is disposed, its
 * finally block puts back camera, places and sprites from what was recorded at the start.
 */
namespace Vantor;

/// <summary>The show in the tavern.</summary>
public sealed partial class DovrinTownMap
{
    /// <summary>Of the view, in cells: near enough to see the shoes.</summary>
    const float CloseUp = 8;
    const float Sway = 0.1f, SecondsPerTurn = 0.6f, SecondsPerStep = 0.15f;

    readonly record struct Dancer(Entity Body, SpriteRenderer Looks, ActorMoveSpriteSO Pictures, Vector3 Place, Sprite? Sprite);

    /// <summary>
    /// Turns true when the sequence takes its first step, not when PlayDance is called, since Dance
    /// is an iterator. Talk refuses conversations while it is set.
    /// </summary>
    public bool DanceRunning { get; private set; }

    /// <summary>All dancers who are there, seen from near by. It ends early when the map goes.</summary>
    public IEnumerable<Wait> PlayDance(float duration)
    {
        if (DanceRunning) throw new InvalidOperationException("舞蹈正在播放，不能重复启动");
        if (!(duration > 0) || !float.IsFinite(duration)) throw new ArgumentOutOfRangeException(nameof(duration));
        if (Layout == null || !IsShown) return [];
        // Place and Sprite are kept here because Step overwrites both, and the end of the dance
        // restores them.
        Dancer[] dancers = [.. from body in Actors("dancer") where body.Shown
                               let looks = body.Child(0)?.Get<SpriteRenderer>() let pictures = body.Get<NpcControl>()?.spriteArr
                               where looks != null && pictures != null select new Dancer(body, looks, pictures, body.LocalPosition, looks.Sprite)];
        return dancers.Length > 0 ? Dance(dancers, duration) : throw new InvalidOperationException("酒馆缺少可播放舞蹈的人物");
    }

    IEnumerable<Wait> Dance(Dancer[] dancers, float duration)
    {
        var (camera, follow) = (World.gameSceneCamera.Need<WorldCamera>(), World.gameSceneCamera.Need<CameraFollow>());
        var (height, place, follows, began) = (camera.ViewHeight, camera.Entity.Position, follow.On, GameTime.Unscaled);
        DanceRunning = true;
        try
        {
            var middle = dancers.Aggregate(Vector3.Zero, (sum, dancer) => sum + dancer.Body.Position) / dancers.Length;
            follow.On = false;
            camera.Entity.Position = middle with { Z = place.Z };
            // A view that is already nearer than CloseUp stays as it is.
            camera.ViewHeight = Math.Min(height, CloseUp);
            // Time is measured from the unscaled clock, not counted in frames, so a slow frame
            // skips poses without making the dance longer.
            for (double passed = 0; passed < duration && IsShown; passed = GameTime.Unscaled - began)
            {
                for (int i = 0; i < dancers.Length; i++) Step(dancers[i], i, passed);
                yield return Wait.Frame;
            }
        }
        finally
        {
            follow.On = follows;
            // On another map the camera has a view of its own already.
            if (this.Exists() && IsShown) (camera.ViewHeight, camera.Entity.Position) = (height, place);
            foreach (var dancer in dancers)
                if (dancer.Body.Exists()) (dancer.Body.LocalPosition, dancer.Looks.Sprite) = (dancer.Place, dancer.Sprite);
            DanceRunning = false;
        }
    }

    /// <summary>Neighbours sway against each other, and one looks away while the other looks here.</summary>
    static void Step(Dancer dancer, int number, double passed)
    {
        if (!dancer.Body.Exists()) return;
        // Neighbours are two quarter turns apart. At 0.7 s the turn count is 1, so dancer 0 gets
        // (1 + 0) % 4 = 1, right, and dancer 1 gets (1 + 2) % 4 = 3, left.
        var frames = (((int)(passed / SecondsPerTurn) + 2 * number) % 4) switch
        {
            0 => dancer.Pictures.spriteArrDown, 1 => dancer.Pictures.spriteArrRight, 2 => dancer.Pictures.spriteArrUp, _ => dancer.Pictures.spriteArrLeft,
        };
        if (frames.Length > 0) dancer.Looks.Sprite = frames[(int)(passed / SecondsPerStep) % frames.Length];
        // One swing to a side takes one turn: the offset is 0.1 at 0.3 s, back to 0 at 0.6 s, then
        // goes to the other side.
        float aside = Sway * (float)Math.Sin(passed * Math.PI / SecondsPerTurn);
        dancer.Body.LocalPosition = dancer.Place + Vector3.UnitX * (number % 2 == 0 ? aside : -aside);
    }
}

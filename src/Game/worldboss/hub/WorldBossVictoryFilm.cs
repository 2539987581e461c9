/*
 * Plays the boss's end as a film of seven seconds. Play stores the callback, rebuilds the stage
 * and draws the first picture; FrameTick then adds time, and Draw works out the whole picture from
 * _elapsed. At the end Stop hides the film and the callback runs, while a Stop from outside drops
 * it. _party and _hunters share one order, as do Hits and _blasts, because Draw pairs them by
 * index.
 */
namespace Vantor;

/// <summary>How the boss ends, on a stage as wide as the screen: the party has hit him, and square by square he leaves the picture.</summary>
public sealed class WorldBossVictoryFilm : Component
{
    public const float Seconds = 7;
    /// <summary>Of the stage, and of one square of him, in pixels of the art.</summary>
    const int Width = 640, Height = 288, Gap = 5;
    /// <summary>
    /// The latest square leaves just under 3.2 seconds after the last shot and fades within 2 more:
    /// 1.5 + 3.2 + 2 = 6.7, inside the 7 of Seconds. A Leaving well above 3.5 would cut that fading
    /// short.
    /// </summary>
    const float LastShot = 1.5f, Leaving = 3.2f, TitleAt = 5.2f;
    const string Boss = "Image/WorldBoss/boss/";
    static readonly (int X, int Y) BossFeet = (196, 214), FirstHunter = (430, 206);
    /// <summary>Where and when shells hit him.</summary>
    static readonly (float At, int X, int Y)[] Hits = [(0.5f, 190, 200), (0.9f, 214, 186), (1.3f, 198, 214)];

    /// <summary>
    /// Place is where the square starts, Leaves the seconds it waits after LastShot, and Wind its
    /// drift in art pixels, multiplied by the time squared.
    /// </summary>
    sealed record Square(Rect Rect, Image Image, Vector2 Place, float Leaves, Vector2 Wind);

    readonly List<Square> _squares = [];
    readonly List<Image> _hunters = [], _blasts = [];
    Image _boss = null!;
    Entity _title = null!;
    ActorStat[] _party = [];
    float _elapsed;

    /// <summary>None while it does not run.</summary>
    public Action? ended;

    /// <summary>It waits while the window is not looked at.</summary>
    bool _isWatched = true;
    protected override void FocusChanged(bool focused) => _isWatched = focused;

    public void Play(Action then)
    {
        (ended, _elapsed) = (then, 0);
        Entity.Show();
        Build();
        Draw();
    }

    public void Stop()
    {
        ended = null;
        Entity.Hide();
    }

    protected override void FrameTick()
    {
        if (ended == null || !_isWatched) return;
        _elapsed += GameTime.UnscaledDelta;
        Draw();
        if (_elapsed < Seconds) return;
        // Kept aside because Stop sets ended to null. Stop comes first, so that it cannot undo
        // what the callback does.
        var then = ended;
        Stop();
        then();
    }

    void Draw()
    {
        bool isHit = Hits.Any(hit => _elapsed >= hit.At && _elapsed < hit.At + 0.25f), isLeaving = _elapsed >= LastShot;
        _boss.On = !isLeaving;
        _boss.Sprite = Sprite.Need(Boss + (isHit ? "struck" + (int)(_elapsed * 10) % 3 : "body" + (int)(_elapsed / 0.3f) % 4));
        // Fourteen frames a second. Floor matters before the hit: 0.05 seconds early gives -0.7
        // and so frame -1, where a plain cast would give 0 and show the first frame too soon. A
        // frame without a picture hides the blast.
        for (int i = 0; i < Hits.Length; i++) _blasts[i].Sprite = Sprite.Get("Image/Effect/explosion_great/" + (int)MathF.Floor((_elapsed - Hits[i].At) * 14));
        for (int i = 0; i < _blasts.Count; i++) _blasts[i].On = _blasts[i].Sprite != null;
        var (pose, hand) = _elapsed < LastShot ? ("shoot", WeaponAtRest.Aiming) : _elapsed < TitleAt ? ("ready", WeaponAtRest.Hands) : ("win", WeaponAtRest.Raised);
        for (int i = 0; i < _hunters.Count; i++)
        {
            _hunters[i].Sprite = Sprite.Need($"Image/BattlePeople/{_party[i].id}/{pose}");
            WeaponAtRest.Draw(_hunters[i], _party[i], hand);
        }

        foreach (var square in _squares)
        {
            float gone = MathF.Max(0, _elapsed - LastShot - square.Leaves);
            square.Image.On = isLeaving && gone < 2;
            // Full for the first second, then fading: 1.5 seconds gone gives 0.5.
            square.Image.Tint = Color.White.With(Math.Clamp(2 - gone, 0, 1));
            // On whole pixels, as all that is drawn.
            var moved = square.Wind * gone * gone;
            square.Rect.Place = square.Place + new Vector2(MathF.Round(moved.X), MathF.Round(moved.Y)) * Ui.ArtPixel;
        }
        _title.On = _elapsed >= TitleAt;
        // Starts at 1.6 times its size and shrinks to 1 within 0.3 seconds.
        _title.Scale = new(1 + MathF.Max(0, 0.3f - (_elapsed - TitleAt)) * 2);
    }

    // ---- The stage ----

    void Build()
    {
        var stage = Entity.Need("Frame");
        foreach (var old in stage.Children.ToArray()) old.Destroy();
        _squares.Clear();
        _hunters.Clear();
        _blasts.Clear();
        Put(stage, "Sky", Sprite.Need("Image/Backdrop/dusk"), -14, -36);
        _boss = Put(stage, "Boss", Sprite.Need(Boss + "body0"), BossFeet.X - 46, BossFeet.Y - 92);
        CutBoss(stage);
        // Members without a win picture are left out. Those who stay must have shoot and ready
        // too, since these are asked for with Need.
        _party = [.. SaveManager.GetSavePlayer()!.actors.Where(member => Sprite.Get($"Image/BattlePeople/{member.id}/win") != null)];
        for (int i = 0; i < _party.Length; i++) _hunters.Add(Put(stage, "Hunter", Sprite.Need($"Image/BattlePeople/{_party[i].id}/ready"), FirstHunter.X + 18 * i - 24, FirstHunter.Y + 22 * i - 39));
        foreach (var (_, x, y) in Hits) _blasts.Add(Put(stage, "Blast", Sprite.Need("Image/Effect/explosion_great/0"), x - 52, y - 83));
        _title = Ui.Box(stage, "Title", "T", 0, -60, 1200, 200);
        Ui.Write(_title, "讨伐胜利", 150, Align.Center, Palette.Rust6).Outline = Palette.Ink;
    }

    /// <summary>The wind takes him from above, and from the side on which the party stands.</summary>
    void CutBoss(Entity stage)
    {
        var body = Sprite.Need(Boss + "body0");
        var (sheet, area) = (body.Picture, body.Area);
        // Without pixels no squares are made, and the boss simply vanishes at LastShot.
        if (sheet.Pixels is not { } pixels) return;
        for (int y = 0; y < area.Height; y += Gap)
            for (int x = 0; x < area.Width; x += Gap)
            {
                if (!IsDrawn(x, y)) continue;
                var piece = Put(stage, "Gap", new("Gap", sheet, (area.X + x, area.Y + y, Gap, Gap), new(0.5f)), BossFeet.X - 46 + x, BossFeet.Y - 92 + y);
                var rect = piece.Entity.Need<Rect>();
                // Depends on the place alone, so each run is the same. For x 5 and y 0 it is 39595
                // % 97 = 19, which gives a wind of -20 - 6 * 3 = -38 and 14 + 5 * 4 = 34: to the
                // left, away from the party, and up.
                uint chance = (uint)(x * 7919 + y * 104729) % 97;
                float leaves = Leaving * (0.7f * y / area.Height + 0.2f * (1 - (float)x / area.Width) + chance / 970f);
                _squares.Add(new(rect, piece, rect.Place, leaves, new(-20 - chance % 13 * 3, 14 + chance % 7 * 4)));
            }

        // Looks for a fourth byte, the alpha, above 0 among the square's 25 pixels; i = 7 is row
        // 1, column 2. Empty squares are not made.
        bool IsDrawn(int left, int top) => Enumerable.Range(0, Gap * Gap).Any(i => pixels[((area.Y + top + i / Gap) * sheet.Width + area.X + left + i % Gap) * 4 + 3] > 0);
    }

    /// <summary>
    /// Takes art pixels counted down from the top left; the boxes count upward, hence the minus
    /// before y.
    /// </summary>
    static Image Put(Entity stage, string name, Sprite sprite, int x, int y) =>
        Ui.Picture(stage, name, "TL", x * Ui.ArtPixel, -y * Ui.ArtPixel, sprite.Area.Width * Ui.ArtPixel, sprite.Area.Height * Ui.ArtPixel, sprite);

    public static Entity Blueprint(Entity parent)
    {
        var film = Ui.Box(parent, "VictoryVideoFullscreen");
        film.Add<Image>().Tint = Color.Black;
        film.Add<WorldBossVictoryFilm>();
        var frame = Ui.Box(film, "Frame", "C", 0, 0, Width * Ui.ArtPixel, Height * Ui.ArtPixel);
        frame.Add<Clipper>();
        frame.Add<FitsWindow>();
        film.Hide();
        return film;
    }
}

/*
 * Plays the fall of the tower as a picture over the whole screen and then records it in the story.
 * TriggerBlastOutside checks the flags and starts Blast, which copies the sprites of the standing
 * and the fallen tower from the open world's map into an overlay. ShakeTower and Fall move these
 * copies frame by frame; the open world itself is not changed. Only after the show are the flags
 * set, the progress saved and the leader taken back outside. _runningAction is held from the start
 * to the end, so that no second blast begins meanwhile.
 */
namespace Vantor;

/// <summary>The end of the tower, seen from afar on the open world.</summary>
public static partial class GuanghuanTowerMission
{
    /// <summary>What the picture shows of the open world: its middle, and how many units across and down.</summary>
    static readonly Vector2 Middle = new(151.5f, 215.5f), View = new(16, 12);
    static readonly Color Warm = new(1, 0.8f, 0.5f);
    const float FallSeconds = 1.4f, Tremble = 32;

    /// <summary>Asked in every frame while the leader stands in the safe place.</summary>
    public static void TriggerBlastOutside()
    {
        // FrameTick calls this once for each entry into the safe place, so after a refusal the
        // leader has to step out and in again.
        if (_runningAction || !Is("ghl-escape") || !Is("ghl-planted") || Is("ghl-clear")) return;
        _runningAction = true;
        World.StartRoutine(Blast());
    }

    static IEnumerable<Wait> Blast()
    {
        var world = PrefabUtil.GetGameSceneObj("大地图");
        if (world == null || TowerVisual(world, "光楼正常") is not { } standing || TowerVisual(world, "光楼毁坏") is not { } fallen)
        {
            // Released by hand, since the finally below covers only what comes after this check.
            // The controls are not locked yet.
            _runningAction = false;
            Message("大楼素材暂时无法加载，请重试。");
            yield break;
        }
        Lock(true);
        var overlay = Ui.Box(CanvasManager.instance.Entity, "光环大楼爆破");
        // The finally removes the overlay and gives the controls back even if a step of the show
        // throws.
        try
        {
            Sheet(overlay, "Backdrop", Color.Black);
            var stage = Ui.Box(overlay, "大楼爆破画面");
            var flash = Sheet(overlay, "Flash", Color.Black.With(0));
            // The size is needed at once for the scale, so the layout cannot wait for its usual
            // turn.
            overlay.Need<Rect>().LayoutNow();
            var size = overlay.Need<Rect>().Size;
            // Screen units for one unit of the world, the smaller of the two so that the whole
            // view fits: 1920 by 1080 gives min(120, 90) = 90.
            float unit = MathF.Min(size.X / View.X, size.Y / View.Y);
            var normal = BuildTowerVisual(stage, world, standing, unit);
            var ruined = BuildTowerVisual(stage, world, fallen, unit);
            ruined.Hide();
            yield return Wait.Seconds(1);

            // Six blasts of 0.56 seconds, each stronger: the short jolt grows from 14 to 29, the
            // long one from 20 to 40.
            for (int pulse = 0; pulse < 6; pulse++)
            {
                flash.Tint = Warm.With(0.9f);
                yield return Wait.For(ShakeTower(stage, 0.16f, 3 * pulse + 14));
                flash.Tint = Color.Black.With(0.25f);
                yield return Wait.For(ShakeTower(stage, 0.4f, 4 * pulse + 20));
            }
            flash.Tint = Color.Black.With(0);
            yield return Wait.For(Fall(stage, normal.Need("大楼本体")));

            // The bright flash covers the change from the cut-down tower to the ruin.
            flash.Tint = Warm.With(0.9f);
            normal.Hide();
            ruined.Show();
            yield return Wait.Seconds(0.3f);
            flash.Tint = Color.Black.With(0);
            yield return Wait.For(ShakeTower(stage, 1, 24));

            RemoveC4FromStorage();
            // Set before the journey outside, so that the map finds the tower fallen when it
            // refreshes. It also stops FrameTick from asking for another blast.
            SetFlag("ghl-clear", 1);
            SetFlag("guanglouhuihuai", 1);
            TaskHelper.OnTask(Quest, "return", "ge");
            StoryRuntime.SaveProgress();
            World.OnTP(GuanghuanTowerMap.Outside, "mission_finish", needFadeIn: true);
            yield return Wait.Frame;
            RefreshMaps();
            // The overlay still hides the screen while the leader is moved and the maps change.
            yield return Wait.Seconds(2.5f);
        }
        finally
        {
            overlay.Destroy();
            _runningAction = false;
            Lock(false);
        }
        Message("大楼倒下了，去对岸的路通了。");
    }

    static Image Sheet(Entity parent, string name, Color color)
    {
        var sheet = Ui.Box(parent, name).Add<Image>();
        sheet.Tint = color;
        return sheet;
    }

    /// <summary>By name, hidden or not.</summary>
    static Entity? TowerVisual(Entity world, string name) => Below(world).FirstOrDefault(thing => thing.Name == name);
    /// <summary>
    /// Parents come before their children, and the root itself is left out, which is why
    /// BuildTowerVisual puts the source in front.
    /// </summary>
    static IEnumerable<Entity> Below(Entity root) => root.Children.ToArray().SelectMany(child => Below(child).Prepend(child));

    /// <summary>The land around, and the tower's own pictures before it.</summary>
    static Entity BuildTowerVisual(Entity parent, Entity world, Entity source, float unit)
    {
        var picture = Ui.Box(parent, source.Name);
        foreach (var land in Below(world).Where(thing => thing.Name.StartsWith("Backmap", StringComparison.Ordinal))) Show(land, picture);
        // The tower has a box of its own, so that Fall can sway and cut it while the land stays
        // whole.
        var body = Ui.Box(picture, "大楼本体");
        foreach (var part in Below(source).Prepend(source)) Show(part, body);
        return picture;

        void Show(Entity thing, Entity under)
        {
            if (thing.Get<SpriteRenderer>() is not { Sprite: { } sprite } looks) return;
            var image = Ui.Box(under, thing.Name).Add<Image>();
            (image.Sprite, image.Sliced, image.Tint) = (sprite, false, looks.Tint);
            var rect = image.Need<Rect>();
            rect.AnchorMin = rect.AnchorMax = new(0.5f);
            rect.Pivot = default;
            rect.Size = sprite.Size * unit;
            // Anchored at the middle with the pivot in the lower left corner, the place is that
            // corner's distance from the centre. A sprite 4 wide with pivot (0.5, 0), standing at
            // Middle, lands at (-180, 0) when unit is 90.
            rect.Place = (new Vector2(thing.Position.X, thing.Position.Y) - sprite.Pivot * sprite.Size - Middle) * unit;
        }
    }

    /// <summary>The tower sinks: what is below the ground is cut away.</summary>
    static IEnumerable<Wait> Fall(Entity stage, Entity body)
    {
        var (place, shaken) = (body.Need<Rect>(), stage.Need<Rect>());
        // The whole sprites and heights are kept, because each frame cuts anew from them and not
        // from the last cut.
        var parts = body.GetAll<Image>().Select(image => (Image: image, Whole: image.Sprite!, image.Need<Rect>().Height)).ToArray();
        for (float passed = 0; passed < FallSeconds; passed += GameTime.UnscaledDelta)
        {
            float part = passed / FallSeconds, left = 1 - 0.82f * part;
            foreach (var (image, whole, height) in parts)
            {
                var (x, y, wide, high) = whole.Area;
                // Left falls from 1 to 0.18. Halfway, 29 of 50 pixel rows remain and the height
                // shrinks alike; as the lower edge stays in place, the top sinks. At least one row
                // is kept, so the area is never empty.
                int seen = Math.Max(1, (int)(high * left));
                image.Sprite = new(whole.Name, whole.Picture, (x, y, wide, seen), whole.Pivot, whole.PixelsPerUnit);
                image.Need<Rect>().Height = height * seen / high;
            }
            place.Place = new(12 * MathF.Sin(37 * passed), 0);
            shaken.Place = Anywhere() * Tremble * (1 - part);
            yield return Wait.Frame;
        }
        shaken.Place = default;
    }

    static IEnumerable<Wait> ShakeTower(Entity stage, float duration, float magnitude)
    {
        var place = stage.Need<Rect>();
        for (float passed = 0; passed < duration; passed += GameTime.UnscaledDelta)
        {
            // Fades evenly to nothing, so the stage does not jump when it is put back at the end.
            place.Place = Anywhere() * magnitude * (1 - passed / duration);
            yield return Wait.Frame;
        }
        place.Place = default;
    }

    static Vector2 Anywhere()
    {
        float angle = Dice.Range(0, MathF.Tau);
        // A random point in the unit circle. The root spreads the points evenly over the area: a
        // quarter of them fall within half the radius, where a plain random radius would crowd the
        // middle.
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(Dice.Range(0f, 1f));
    }
}

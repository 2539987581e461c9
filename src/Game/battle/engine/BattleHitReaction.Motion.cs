/*
 * Moves and lights the sprite copies of a unit that was hit. Each frame LateTick counts down the
 * waiting hits, turns due ones into speed, lets a damped spring pull the unit back and has Sync
 * place the copies. While it plays, the real sprites are forced off, and each view remembers their
 * earlier ForceOff. StopVisual gives that back; ResetVisual also drops waiting hits and runs when
 * the component is switched off or destroyed or the unit is no longer valid.
 */
namespace Vantor;

/// <summary>The motion of a reaction: a kick away from the attacker, a spring back, and a flash.</summary>
public sealed partial class BattleHitReaction
{
    /// <summary>
    /// Limits for the offset in world units and the angle in degrees, then for their speeds per
    /// second.
    /// </summary>
    const float FarthestOffset = 0.23f, FarthestAngle = 5.8f, FastestOffset = 9, FastestAngle = 245;
    const float FlashSeconds = 0.07f, LongestReaction = 0.48f, ScanSeconds = 0.08f;
    const string Copies = "HitFeedbackVisual";

    protected override void Created()
    {
        actor = Get<Battler>();
        // Shared by this unit's flash copies; what differs between them goes into each renderer's
        // Values.
        flashMaterial = new("hit");
    }
    protected override void SwitchedOff() => ResetVisual();
    protected override void Destroyed() => ResetVisual();

    protected override void LateTick()
    {
        if (!IsPlaying) return;
        // A unit that dies or is hidden gets its own sprites back at once.
        if (!Valid(actor)) { ResetVisual(); return; }
        float step = Math.Max(0, GameTime.Delta);
        StartDueHits(step);
        // Hits may still be waiting while nothing moves yet.
        if (!playing) return;

        // After a long frame the spring advances 0.16 s at most, while flash and age take the full
        // step.
        Spring(Math.Min(step, 0.16f));
        flashTime = Math.Max(0, flashTime - step);
        age += step;
        if ((scanAt -= step) <= 0) RefreshViews();
        // Fades smoothly instead of in a straight line: with 0.035 of 0.07 s left the share is 0.5
        // and the flash half its peak, 0.39 of 0.78.
        float share = Math.Clamp(flashTime / FlashSeconds, 0, 1), flash = flashPeak * share * share * (3 - 2 * share);
        foreach (var view in views) Sync(view, flash);

        // Rest counts only after 0.2 s. LongestReaction ends it in any case, measured from the
        // latest hit because StartHit sets age to 0.
        bool isStill = age > 0.2f && MathF.Abs(offset) < 0.001f && MathF.Abs(velocity) < 0.04f && MathF.Abs(angle) < 0.04f;
        if (isStill || age >= LongestReaction) StopVisual();
    }

    void StartDueHits(float step)
    {
        // Runs backwards so that RemoveAt does not shift entries still to be visited.
        for (int i = pending.Count - 1; i >= 0; i--)
        {
            // Pending is a struct: this is a changed copy, which has to be written back.
            var hit = pending[i] with { Wait = pending[i].Wait - step };
            if (hit.Wait > 0) { pending[i] = hit; continue; }
            pending.RemoveAt(i);
            StartHit(hit);
        }
    }

    void StartHit(Pending hit)
    {
        // Only a fresh reaction starts from zero. A hit during one adds its kick to the motion
        // under way.
        if (!playing)
        {
            RefreshViews();
            offset = velocity = angle = angularVelocity = flashPeak = 0;
        }
        float weight = Get<WorldBossAppearance>() != null ? 0.45f : actor!.enemyConfig!.isBoss ? 0.5f : 1;
        // 1 when the unit stands to the right of the attacker, -1 to the left. At the same X it is
        // 0, which leaves a flash without a kick.
        int away = Math.Sign(Entity.Position.X - hit.From.X);
        // From rest, a normal hit on a unit of weight 1 gives 5.2 and a critical one 5.2 * 1.55 =
        // 8.06; a second critical right after it is cut to 9.
        velocity = Math.Clamp(velocity + weight * away * 5.2f * hit.Force, -FastestOffset, FastestOffset);
        angularVelocity = Math.Clamp(angularVelocity - weight * away * 145 * hit.Force, -FastestAngle, FastestAngle);
        flashPeak = Math.Max(flashPeak, hit.Force > 1.2f ? 0.95f : 0.78f);
        (age, scanAt, flashTime, playing) = (0, 0, FlashSeconds, true);
        TriggerCount++;
    }

    /// <summary>In small steps, so that it swings alike at every frame rate.</summary>
    void Spring(float time)
    {
        // Steps last at most 1/240 s: 0.02 s gives 4.8, rounded up to 5 steps of 0.004 s. No time
        // gives no steps.
        int steps = (int)MathF.Ceiling(time * 240);
        float h = steps == 0 ? 0 : time / steps;
        for (int i = 0; i < steps; i++)
        {
            // Speeds change before places (semi-implicit Euler), which keeps a stiff spring
            // steadier than the reverse order.
            angularVelocity += h * (-700 * angle - 35 * angularVelocity);
            velocity += h * (-600 * offset - 31 * velocity);
            angle = Math.Clamp(angle + h * angularVelocity, -FarthestAngle, FarthestAngle);
            offset = Math.Clamp(offset + h * velocity, -FarthestOffset, FarthestOffset);
        }
    }

    // ---- The copies ----
    void RefreshViews()
    {
        scanAt = ScanSeconds;
        views.RemoveAll(view =>
        {
            if (view.Source.Exists() && view.Root.Exists()) return false;
            view.Root.Destroy();
            return true;
        });
        // Sprites that appear during the reaction get copies too; those that have a view are
        // passed over.
        foreach (var part in Entity.GetAll<SpriteRenderer>())
            if (IsBody(part) && !views.Exists(view => view.Source == part)) views.Add(MakeView(part));
    }

    bool IsBody(SpriteRenderer part)
    {
        // Climbs from the sprite to the unit, whose own entity is not tested. One excluded parent
        // rules out the sprite; the proxy mark does this for the copies, which hang below their
        // source.
        for (var entity = part.Entity; entity != null && entity != Entity; entity = entity.Parent)
            if (entity == actor!.targetCursor || entity == actor.currentFlag || entity.Name is "WorldBossShieldLayer" or "ShieldElement"
                || entity.Get<BattleHitReactionProxy>() != null || entity.Get<Canvas>() != null || entity.Get<I_Anim>() != null) return false;
        return true;
    }

    View MakeView(SpriteRenderer source)
    {
        var root = new Entity(Copies) { On = false, Layer = source.Entity.Layer };
        root.Add<BattleHitReactionProxy>();
        var flash = new Entity("HitFlash") { Layer = root.Layer };
        flash.Add<BattleHitReactionProxy>();
        flash.Add<SpriteRenderer>().Material = flashMaterial;
        root.Add(flash);
        var image = root.Add<SpriteRenderer>();
        root.SetParent(source.Entity, index: 0);
        return new() { Source = source, Image = image, Flash = flash.Need<SpriteRenderer>(), Root = root };
    }

    void Sync(View view, float flash)
    {
        if (!view.Source.Exists() || !view.Root.Exists()) return;
        var (source, image, light) = ((SpriteRenderer)view.Source, (SpriteRenderer)view.Image, (SpriteRenderer)view.Flash);
        // Saves the earlier value once. Without Owned the next frame would save the true set here,
        // and the sprite would stay off afterwards.
        if (!view.Owned) (view.PriorForceOff, source.ForceOff, view.Owned) = (source.ForceOff, true, true);
        view.Root.Show();
        // Asks the saved value, since ForceOff itself is now true.
        image.On = source.On && source.Entity.Shown && !view.PriorForceOff;
        light.On = image.On && flash > 0.001f;

        var feet = actor!.GetDefAnimPos(true);
        // Turns the sprite's place about the feet, so that separate parts lean as one body: at 5.8
        // degrees a part 2 units up moves about 0.2 sideways.
        var turned = Vector3.Transform(source.Entity.Position - feet, Matrix4x4.CreateRotationZ(angle * MathF.PI / 180));
        view.Root.Position = feet + turned + new Vector3(offset, 0, 0);
        view.Root.Angles = new(0, 0, angle);

        foreach (var copy in (SpriteRenderer[])[image, light])
            (copy.Sprite, copy.FlipX, copy.FlipY, copy.DrawLayer, copy.Order) = (source.Sprite, source.FlipX, source.FlipY, source.DrawLayer, source.Order);
        // One above the image, which has just been given the same order.
        light.Order++;
        (image.Material, image.Tint) = (source.Material, source.Tint);
        light.Tint = Color.White.With(source.Tint.A);
        light.Values.Set("_HitFlash", flash);
        light.Values.Set("_CutoffHeight", source.Material?.Values.Number("_CutoffHeight") ?? 1);
    }

    void StopVisual()
    {
        playing = false;
        angle = angularVelocity = flashTime = flashPeak = offset = velocity = 0;
        foreach (var view in views)
        {
            // Touches only sprites that Sync has taken over and that still exist.
            if (view.Owned && view.Source.Exists()) view.Source.ForceOff = view.PriorForceOff;
            view.Owned = false;
            if (view.Root.Exists()) view.Root.Hide();
        }
    }
    void ResetVisual()
    {
        pending.Clear();
        StopVisual();
    }
}

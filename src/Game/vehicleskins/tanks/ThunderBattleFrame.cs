namespace Vantor;

/// <summary>Keeps a wide tank inside the picture of the battle.</summary>
public sealed class ThunderBattleFrame : Component
{
    const float Margin = 0.04f;

    protected override void Started() => StartRoutine(Settle());

    IEnumerable<Wait> Settle()
    {
        // The party takes its places in this frame.
        yield return Wait.Frame;
        if (!(BattleRules.LocalArena && Entity.GetAbove<Battler>() != null) && BattleManager.instance is { } battle) KeepInFrame(battle.battleCamera, Margin);
    }

    /// <param name="margin">Share of the view at each side that stays free. A tank that is too wide for the rest stays where it is.</param>
    public void KeepInFrame(WorldCamera? camera, float margin)
    {
        if (camera == null || (Get<LayeredVisual>()?.Hull ?? Get<SpriteRenderer>()) is not { Sprite: not null } body) return;
        var (min, max) = body.Bounds;
        float left = camera.ToView(min).X, right = camera.ToView(max).X;
        if (right - left > 1 - 2 * margin) return;
        float shift = left < margin ? margin - left : Math.Min(1 - margin - right, 0);
        Entity.Position += new Vector3(shift * camera.ViewSize.X, 0, 0);
    }
}

namespace VantorNet.WorldBoss;

/// <summary>
/// Lends the camera of the battle to explosions. The oldest one shakes it, and the last one puts everything back. Meanwhile the picture of the
/// battle covers the whole ground: the cloud is wider than the field.
/// </summary>
public static class WorldBossNuclearCamera
{
    /// <summary>Nine pixels of the art to both sides together are whole units of the canvas, so that the picture stays as sharp as before.</summary>
    const float WidthStep = 18 * Ui.ArtPixel;

    static readonly List<Lease> leases = [];
    static Vector3 original;
    /// <summary>Kept for the next explosion.</summary>
    static Picture? wide;

    public sealed class Lease(WorldCamera camera) : IDisposable
    {
        internal WorldCamera Camera => camera;

        /// <param name="shake">From its place of rest.</param>
        public void Apply(Vector3 shake) { if (leases.FirstOrDefault() == this && Camera.Exists()) Camera.Entity.LocalPosition = original + shake; }

        public void Dispose()
        {
            if (!leases.Remove(this) || leases.Count > 0 || !Camera.Exists()) return;
            Camera.Entity.LocalPosition = original;
            if (BattleManager.GetInstance() is { } battle && battle.battleCanvas.Exists()) Show(battle, battle.battleRT, BattleManager.FieldSize.X);
        }
    }

    public static Lease? Acquire(WorldCamera? camera)
    {
        if (!camera.Exists()) return null;
        // Those of a battle that was left in the middle.
        leases.RemoveAll(lease => !lease.Camera.Exists());
        if (leases.Count == 0)
        {
            original = camera.Entity.LocalPosition;
            Widen(BattleManager.instance);
        }
        var mine = new Lease(camera);
        leases.Add(mine);
        return mine;
    }

    static void Widen(BattleManager battle)
    {
        if (!battle.battleCanvas.Exists() || battle.battleCanvas.Entity.Parent is not { } screen) return;
        // Very wide screens are dark beside the ground.
        float more = Math.Min(screen.Need<Rect>().Width, screen.Need("Backdrop").Need<Rect>().Width) - BattleManager.FieldSize.X;
        if (more <= 0) return;
        float width = BattleManager.FieldSize.X + MathF.Ceiling(more / WidthStep) * WidthStep;
        int pixels = (int)MathF.Round(width);
        if (wide?.Width != pixels) wide = Picture.Target(pixels, (int)BattleManager.FieldSize.Y);
        Show(battle, wide, width);
    }

    static void Show(BattleManager battle, Picture? picture, float width)
    {
        battle.battleCamera.Target = battle.battleCanvas.Picture = picture;
        battle.battleCanvas.Need<Rect>().Width = width;
    }
}

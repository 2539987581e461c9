namespace Vantor;

/// <summary>Plays the effects of actions. A missing effect, or one that cannot move, never holds up an attack.</summary>
public static class Effects
{
    static readonly Vector3 HalfTurn = new(0, 180, 0);

    /// <summary>Plays an effect to its end, and takes it away.</summary>
    /// <param name="on">The unit that it moves with; none for the field.</param>
    public static IEnumerable<Wait> Play(Entity? template, Vector3 at, Battler? on = null, bool flip = false)
    {
        if (Make(template, at, on?.Entity, flip) is not { } effect) yield break;
        yield return Wait.Done(effect.Need<I_Anim>().AnimStart);
        effect.Destroy();
    }

    /// <summary>Something flies to its target and is gone.</summary>
    /// <param name="arrived">For what comes back: called at the target.</param>
    /// <param name="aim">Called before it leaves.</param>
    public static IEnumerable<Wait> Fly(Entity? template, Vector3 from, Vector3 to, float speed, bool isDrawn = true, bool flip = false, Action? arrived = null, Action<Mover>? aim = null)
    {
        if (Make(template, from, null, flip) is not { } effect) { arrived?.Invoke(); yield break; }
        if (effect.Get<Mover>() is { } mover)
        {
            mover.Init(from, to, speed);
            aim?.Invoke(mover);
            if (mover is AnimHuixuanbiao boomerang) boomerang.onArriveEnemyPos = arrived;
        }
        foreach (var picture in effect.GetAll<SpriteRenderer>()) picture.ForceOff = !isDrawn;
        yield return Wait.Done(effect.Need<I_Anim>().AnimStart);
        effect.Destroy();
    }

    /// <summary>A shot that pushes its shooter back. Goes on when the shell leaves, while the smoke still hangs there.</summary>
    public static IEnumerable<Wait> Recoil(Entity? template, Vector3 at, Battler shooter, float push, Battler? on = null, bool flip = false)
    {
        if (Make(template, at, on?.Entity, flip) is not { } effect) yield break;
        yield return Wait.Done(leave =>
        {
            bool left = false;
            if (effect.Get<AnimZhupao>() is { } flash) flash.Init(() => shooter.Offset(new(push, 0, 0)), Leave);
            // A flash with too few frames never reaches the stage at which the shell leaves.
            effect.Need<I_Anim>().AnimStart(() => { effect.Destroy(); Leave(); });

            void Leave()
            {
                if (left) return;
                left = true;
                if (push != 0) shooter.Offset(Vector3.Zero);
                leave();
            }
        });
    }

    /// <summary>The effect of a hit on each target at once; goes on after the last.</summary>
    public static Wait HitAll(List<Battler> targets, Entity? template, bool isFeet) => Wait.Done(next =>
    {
        int left = targets.Count;
        if (left == 0) next();
        foreach (var target in targets) ActionUtil.HandleDefAnim(target, template, isFeet, () => { if (--left == 0) next(); }, false);
    });
    public static Wait Hit(Battler target, Entity? template, bool isFeet, bool flip = false) =>
        Wait.Done(next => ActionUtil.HandleDefAnim(target, template, isFeet, next, flip));

    /// <summary>A hit that lands burns or freezes. The unit shows one aura, however often it is hit.</summary>
    public static void AddStatus(DamageInput hit, string buffId, string? animId)
    {
        if (!hit.isMiss) ShowStatus(hit.defer, hit.defer.AddBuff(buffId, 2, hit.damage), animId);
    }

    /// <param name="status">None when the unit did not take it.</param>
    public static void ShowStatus(Battler unit, BuffInstance? status, string? animId)
    {
        if (status == null || string.IsNullOrEmpty(animId)) return;
        status.animId = animId;
        if (unit.Entity.Find(animId) == null) ActionUtil.CreateBuffAnimObj(unit, animId);
    }

    static Entity? Make(Entity? template, Vector3 at, Entity? parent, bool flip)
    {
        if (template?.Get<I_Anim>() == null)
        {
            if (template != null) Log.Warning($"[Battle] 特效 {template.Name} 没有动画组件 → 跳过");
            return null;
        }
        var effect = parent != null ? template.Copy(parent, hidden: true) : template.Copy(near: BattleManager.instance.Entity, hidden: true);
        effect.Position = at;
        if (flip) effect.Angles += HalfTurn;
        effect.Show();
        return effect;
    }
}

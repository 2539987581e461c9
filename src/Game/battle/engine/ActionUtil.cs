/*
 * Gives battle actions their shared steps: choosing targets, holding a weapon, showing effects and
 * applying hits. Most steps continue through onfinish, so a path that drops it would leave the
 * action hanging. Close combat has two halves joined by the static HandleNearAtkDamageInputList:
 * HandleNearAtk shows the swings and fills it, then HandleNearAtkDamage empties it. Two
 * close-combat attacks must not overlap, since they would share that list.
 */
namespace Vantor;

/// <summary>Steps that many actions share.</summary>
public static partial class ActionUtil
{
    /// <summary>The object in the hand of a unit.</summary>
    public const string HeldWeapon = "holdWeapon";

    /// <summary>Hits of a close-combat attack that are still to be applied.</summary>
    public static List<(Battler target, DamageInput hit)> HandleNearAtkDamageInputList = [];

    /// <summary>One hit: how it looks, then what it does.</summary>
    /// <param name="isFeetAnim">The effect stands at the target's feet.</param>
    public static void HandleDamageCommon(Battler user, Battler target, Entity? defAnim, bool isFeetAnim, DamageInput damageInput, Action? onfinish)
    {
        BattleManager.instance.NoteRealHit(user, target);
        BattleHitReaction.Present(damageInput);
        // The damage waits in the callback, so it is applied after the effect has ended, or at
        // once when there is none.
        HandleDefAnim(target, defAnim, isFeetAnim, () => BattleManager.instance.ApplyDamageCommon(damageInput, onfinish, false), false);
    }

    /// <summary>
    /// Calls onfinish once on each path: at once without an effect or when it is suppressed, after
    /// the animation when it can play, and straight after a warning when it cannot.
    /// </summary>
    public static void HandleDefAnim(Battler target, Entity? defAnim, bool isFeetAnim, Action? onfinish, bool flip)
    {
        if (defAnim == null || WorldBossVehicleSkinFx.SuppressingLegacyImpact(target)) { onfinish?.Invoke(); return; }
        var effect = defAnim.Copy(target.Exists() ? target.Entity : null);
        if (target.Exists()) effect.Position = target.GetDefAnimPos(isFeetAnim);
        if (flip) effect.Angles += new Vector3(0, 180, 0);
        effect.Show();
        // Checked after Show, because the callback may be left to the animation only if the copy
        // is really visible and the target is there.
        if (effect.Get<I_Anim>() is { } animation && effect.Shown && target.Exists())
        {
            // The copy is gone before the next step begins.
            animation.AnimStart(() => { effect.Destroy(); onfinish?.Invoke(); });
            return;
        }
        Log.Warning($"[ActionUtil] 受击动画不播、只接回调（绝不把动作链挂在这里）：defAnim={defAnim.Name} 有I_Anim={effect.Get<I_Anim>() != null} 克隆体在场={effect.Shown}"
            + $" 目标在场={target.Exists() && target.Entity.Shown}{(target == null ? "（target 为空）" : $"（{target.Entity.Name}）")}");
        effect.Destroy();
        onfinish?.Invoke();
    }

    /// <summary>For commands that nobody has aimed.</summary>
    /// <param name="targetDefault">Taken for one target, and as the middle of an area.</param>
    public static void GetRandomTargetsForBC(BattleCommand autoBC, Action<List<Battler>> onfinish, Battler? targetDefault)
    {
        var (user, range) = (autoBC.user, autoBC.originRange);
        var covered = BattleManager.instance.GetTargetListByRange(user, range);
        // Whole sides need no aim, so the list goes on as it is, even when empty.
        if (range is AttackRange.AllEnemy or AttackRange.AllFriend) { onfinish(covered); return; }
        if (range == AttackRange.Self) { onfinish([user]); return; }
        // A given default wins even if it is not among the covered units; otherwise one of those
        // is drawn at random. Only when both are lacking is the attack left without a target.
        if ((targetDefault ?? (covered.Count > 0 ? covered[Dice.Range(0, covered.Count)] : null)) is not { } aim)
        {
            Log.Warning($"[ActionUtil] GetRandomTargetsForBC：目标表为空（{range}）⇒ 交空目标跳过（不抛）");
            onfinish([]);
            return;
        }
        if (range is AttackRange.SingleEnemy or AttackRange.SingleFriend) { onfinish([aim]); return; }

        // Reached by area attacks alone, since the other ranges have returned by now.
        if (BattleRules.LocalArena) autoBC.arenaAim = aim;
        var from = user.Entity.Position;
        switch (range)
        {
            // A sector and a line run from the user towards the aim, a circle needs just its
            // middle. These selectors receive onfinish, so the targets may arrive after this
            // method has returned.
            case AttackRange.SectorEnemy: RangeSelectSector.instance.Open(covered, from, aim.GetRangeAimPos(), false, onfinish); break;
            case AttackRange.CircleEnemy: RangeSelectCircle.instance.Open(covered, aim.GetRangeAimPos(), false, onfinish); break;
            default: RangeSelectLine.instance.Open(covered, from, aim.GetRangeAimPos(), false, onfinish); break;
        }
    }
    /// <summary>As many shots as there are shells.</summary>
    public static void FixOriginTimesByAmmoNum(BattleCommand bc)
    {
        // One unit of ammunition covers originTimesMod shots. With a mod of 3 and 6 shots planned,
        // an ammoNum of 1 leaves 3 and 0 leaves none; a negative ammoNum sets no limit.
        if (bc.itemInstance is { ammoNum: >= 0 } item) bc.originTimes = Math.Min(item.ammoNum * bc.originTimesMod, bc.originTimes);
    }

    /// <summary>None when nobody has drawn the weapon.</summary>
    public static BattleWeaponConfig? PlayerHoldWeapon(string id, Battler battler)
    {
        // An unknown weapon returns before the old one is put away, so the unit keeps what it
        // holds.
        if (PrefabUtil.GetBattleWeaponConfig(id) is not { } template) return null;
        // Must come before the new copy gets its name: both go by HeldWeapon, and the search could
        // otherwise remove the new one.
        PutWeaponAway(battler);
        var weapon = template.Copy(battler.Entity);
        weapon.Name = HeldWeapon;
        // One above the unit's own order, so that the weapon is drawn in front of it.
        if (weapon.Get<SpriteRenderer>() is { } look) look.Order = (battler.spriteRenderer?.Order ?? 0) + 1;
        var config = template.Get<BattleWeaponConfig>();
        weapon.LocalPosition = config?.weaponPos ?? default;
        return config;
    }
    public static void PutWeaponAway(Battler battler) => battler.Entity.Find(HeldWeapon)?.Destroy();
    /// <summary>Hidden until the swing shows it.</summary>
    public static BattleWeaponConfig? PlayerHoldWeaponNearAtk(string id, Battler battler)
    {
        var config = PlayerHoldWeapon(id, battler);
        // Runs even when no config came back, and then hides a weapon that was held before.
        battler.Entity.Find(HeldWeapon)?.Hide();
        return config;
    }

    /// <summary>Also tells the team-mates about the buff.</summary>
    public static void CreateBuffAnimObj(Battler target, string animId)
    {
        if (!target.Exists()) return;
        if (PrefabUtil.GetAnimObj(animId)?.Copy(target.Entity) is { } effect)
        {
            effect.Name = animId;
            effect.Position = target.GetDefAnimPos(true);
            effect.Get<I_Anim>()?.AnimStart(() => { });
        }
        // Finds the buff by its animation, so it must be in battleBuffDic before this call. The
        // message goes out even if the animation itself is missing.
        if (target.battleBuffDic.Values.FirstOrDefault(buff => buff.animId == animId) is { } shown) target.NotifyBuffChanged(shown, remove: false);
    }

    /// <summary>Close combat: swings first, hits later. What a swing does is rolled when it is shown.</summary>
    /// <param name="defAC">The sound of the hit.</param>
    public static void HandleNearAtk(int originTimes, BattleCommand bc, Clip? defAC, SpriteRenderer playerSR, Sprite[] playerSpriteArr, SpriteRenderer? holdWeaponSR, BattleWeaponConfig? bwc, Entity? holdWeaponObj, Vector3 startpos, Vector3 endpos, Battler target, Action? onfinish)
    {
        var user = bc.user;
        // Each swing calls this method again with one less. At zero the weapon is removed and the
        // unit returns to its starting place and first frame; the hits are still waiting in the
        // list.
        if (originTimes <= 0)
        {
            holdWeaponObj?.Destroy();
            Pose(startpos, 0, null);
            onfinish?.Invoke();
            return;
        }
        holdWeaponObj?.Show();
        // Draws back at the start with body frame 3 and weapon frame 0; 0.1 seconds later the unit
        // stands at the end point with frame 1 of both.
        Pose(startpos, 3, 0);
        BattleManager.instance.WaitCommon(0.1f, () =>
        {
            Pose(endpos, 1, 1);
            target.PlaySE(defAC);
            HandleDefAnim(target, bwc?.defAnim, false, () =>
            {
                // One entry for each swing, made after its effect has ended. The next swing starts
                // from here, so swings do not overlap.
                HandleNearAtkDamageInputList.Add((target, new(bc, target, DamageType.Normal)));
                HandleNearAtk(originTimes - 1, bc, defAC, playerSR, playerSpriteArr, holdWeaponSR, bwc, holdWeaponObj, startpos, endpos, target, onfinish);
            }, false);
        });

        // A missing frame keeps the present sprite, and a null weapon index leaves the weapon's
        // sprite alone.
        void Pose(Vector3 place, int body, int? weapon)
        {
            user.Entity.Position = place;
            if (playerSpriteArr.ElementAtOrDefault(body) is { } frame) playerSR.Sprite = frame;
            if (weapon is { } index && holdWeaponSR.Exists() && bwc?.nearAtkArr.ElementAtOrDefault(index) is { } swing) holdWeaponSR.Sprite = swing;
        }
    }

    /// <summary>
    /// Applies one hit and continues with the rest from its callback. If the second of three hits
    /// fells the target, the third is dropped and onfinish runs.
    /// </summary>
    public static void HandleNearAtkDamage(Action? onfinish, int handleIndex)
    {
        while (HandleNearAtkDamageInputList.Count > 0)
        {
            var (target, hit) = HandleNearAtkDamageInputList[0];
            // Removed before it is applied, so the callback cannot meet the same hit again.
            HandleNearAtkDamageInputList.RemoveAt(0);
            // Dropped hits count too. The third argument below is false just for index 0, the
            // first entry when the caller starts at 0.
            int index = handleIndex++;
            if (!target.Exists() || target.GetHp() <= 0) continue;
            BattleManager.instance.ApplyDamageCommon(hit, () => HandleNearAtkDamage(onfinish, index + 1), index != 0);
            return;
        }
        onfinish?.Invoke();
    }
}

/*
 * Carries out the ranged attacks of enemies. EnemyGun holds the common course: Act fixes the
 * attack value, picks a target, asks Refusal, builds the hit and lets Strike show it, then calls
 * BeforeDamage, Apply and AfterShot in that order. Its subclasses change only settings and these
 * hooks, and keep cooldown and ammunition as buffs on the unit. The guns further down have no such
 * hooks: they bring their own Act and Show, for an impact without a shell or for many targets at
 * once.
 */
namespace Vantor;

/// <summary>Enemies that shoot at one target: fire at the muzzle, a shell, an impact. They differ in what they show, and in what stops them.</summary>
public abstract class EnemyGun : EnemyAction
{
    /// <summary>
    /// Without a fire or fly template, that stage ends at once and the attack goes on.
    /// </summary>
    public Entity? fireAnimObj, flyAnimObj, defAnimObj;
    /// <summary>Only counts when the attack is not fixed.</summary>
    public DamageType damageType;
    /// <summary>The attack is this multiple of the enemy's own; 0 leaves it open.</summary>
    public float damageRate = 1;
    /// <summary>Out of order after a hit with iron (铁弹).</summary>
    public bool tiedanLimit;
    public string fireposStr = "1";

    protected virtual bool AimsAtFeet => true;
    protected virtual bool HitsAtFeet => true;
    protected virtual bool FireMovesAlong => true;
    protected virtual float Speed => 3;
    /// <summary>The shot is heard before the attack is told.</summary>
    protected virtual bool SoundsFirst => false;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        // Set before the hit is built from bc. The cast cuts off fractions: rate 1.5 and attack 15
        // give 22.
        bc.atkFix = (int)(damageRate * user.GetEnemyAtk());
        if (ChooseTarget(user) is not { } target) yield break;
        // Asked only once there is a target. A refused attack never reaches Strike or the hooks,
        // so it deals no damage, costs no ammunition and starts no new cooldown.
        if (Refusal(user) is { } refusal)
        {
            TeamBattleClient.ForgetAct(bc);
            yield return Say(Announcement(user));
            yield return Add(refusal);
            yield return Wait.Seconds(0.2f);
            yield break;
        }
        var hit = new DamageInput(bc, target, damageType);
        yield return Wait.For(Strike(bc, hit));
        // The hit is already decided here, so a hook can read isMiss and damage, but it has not
        // been applied yet.
        BeforeDamage(hit);
        yield return Apply(hit);
        // Runs after a miss as well, and the target may be gone by now; overrides that touch it
        // have to check for themselves.
        AfterShot(user, hit);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        if (SoundsFirst) user.PlaySE(atkAC);
        yield return Say(Announcement(user));
        if (!SoundsFirst) user.PlaySE(atkAC);

        var muzzle = Muzzle(user);
        yield return Wait.For(Fire(user, muzzle));
        // Act passes one hit, while a replay builds one for each noted target; their shells then
        // fly one after the other.
        foreach (var hit in hits)
        {
            yield return Wait.For(Effects.Fly(flyAnimObj, muzzle, hit.defer.GetDefAnimPos(AimsAtFeet), Speed));
            hit.defer.PlaySE(defAC);
            BattleHitReaction.Present(hit);
            yield return Effects.Hit(hit.defer, defAnimObj, HitsAtFeet);
        }
    }

    protected virtual Vector3 Muzzle(Battler user) => user.GetFirePos(fireposStr);
    /// <summary>
    /// Null lets the gun fire. An override replaces this test, so tiedanLimit counts only where
    /// Refusal is inherited.
    /// </summary>
    protected virtual string? Refusal(Battler user) => tiedanLimit && user.GetBuffNum(BuffID.zhongtiedan) != null ? "装备破坏，无法攻击！" : null;
    /// <summary>
    /// When the fire does not move along, it hangs on the battlefield instead of the shooter.
    /// </summary>
    protected virtual IEnumerable<Wait> Fire(Battler user, Vector3 muzzle) => Effects.Play(fireAnimObj, muzzle, FireMovesAlong ? user : null, flip: true);
    protected virtual void BeforeDamage(DamageInput hit) { }
    protected virtual void AfterShot(Battler user, DamageInput hit) { }
}

/// <summary>A cannon: the shell leaves while the smoke still hangs there.</summary>
public sealed class Action_EnemyPao : EnemyGun
{
    /// <summary>
    /// A push of 0 leaves the shooter in place. The shell starts when an AnimZhupao reaches its
    /// second stage; with another effect, or one with too few frames, it starts at the end of the
    /// animation.
    /// </summary>
    protected override IEnumerable<Wait> Fire(Battler user, Vector3 muzzle) => Effects.Recoil(fireAnimObj, muzzle, user, 0, user, flip: true);
}
public sealed class Action_EnemyAtm : EnemyGun { protected override bool FireMovesAlong => false; }

/// <summary>Heavy guns, on another mount.</summary>
public sealed class Action_EnemyJuxingpao : EnemyGun { public Action_EnemyJuxingpao() => (damageRate, fireposStr) = (3, "2"); }
public sealed class Action_导弹蛙 : EnemyGun { public Action_导弹蛙() => (damageRate, fireposStr) = (3, "2"); }
public sealed class Action_激光虫 : EnemyGun { protected override bool HitsAtFeet => false; }

/// <summary>Has to take aim again after each shot.</summary>
public sealed class Action_EnemyJupao : EnemyGun
{
    public Action_EnemyJupao() => (damageRate, fireposStr) = (3, "2");

    protected override float Speed => 2;
    protected override string? Refusal(Battler user) => user.GetBuffNum(BuffID.jupaoCD) != null ? "巨炮正在瞄准！" : null;
    /// <summary>
    /// Not tied to a hit: a miss starts the wait too.
    /// </summary>
    protected override void AfterShot(Battler user, DamageInput hit) => user.AddBuff(BuffID.jupaoCD, 2);
}

/// <summary>Has few shots: as many as its buff has turns.</summary>
public sealed class Action_EnemyGupao : EnemyGun
{
    public Action_EnemyGupao() => damageRate = 3;

    protected override bool AimsAtFeet => false;
    /// <summary>
    /// The buff has to be on the enemy before its first shot, or it refuses from the start.
    /// </summary>
    protected override string? Refusal(Battler user) => user.GetBuffNum(BuffID.gupaoAmmo) == null ? "但没有子弹了！" : null;
    /// <summary>
    /// A miss uses up a shot as well.
    /// </summary>
    protected override void AfterShot(Battler user, DamageInput hit) => user.ReduceBuff(BuffID.gupaoAmmo, 1);
}

public sealed class Action_EnemyDangong : EnemyGun
{
    protected override bool AimsAtFeet => false;
    protected override bool SoundsFirst => true;
}

/// <summary>A crossbow (弩): nothing is seen of the hit.</summary>
public sealed class Action_EnemyNujian : EnemyGun
{
    protected override bool AimsAtFeet => false;
    protected override bool SoundsFirst => true;
}

/// <summary>Burns, or whatever else its buff does.</summary>
public sealed class Action_EnemyFire : EnemyGun
{
    public string createBuffId = BuffID.ranshao;

    protected override bool FireMovesAlong => false;
    protected override bool SoundsFirst => true;
    /// <summary>
    /// Comes before the damage, unlike the acid and the cold below. A buff without an animId still
    /// takes hold, only without an aura.
    /// </summary>
    protected override void BeforeDamage(DamageInput hit) => Effects.AddStatus(hit, createBuffId, PrefabUtil.GetBattleBuff(createBuffId)?.animId);
}

/// <summary>Leaves acid (酸) on the target.</summary>
public sealed class Action_酸 : EnemyGun
{
    public float zhongsuanRate = 0.5f;
    /// <summary>
    /// Rate 0 makes atkFix 0, which leaves the attack open, so damageType counts.
    /// </summary>
    public Action_酸() => damageRate = 0;

    protected override bool AimsAtFeet => false;
    protected override bool FireMovesAlong => false;
    protected override void AfterShot(Battler user, DamageInput hit)
    {
        // The target is checked because Apply has already run. The roll has to fall below the rate
        // that BuffUtil returns for this target; if that stays at 0.5, about half the hits leave
        // acid.
        if (!hit.isMiss && hit.defer.Exists() && Dice.Next() < BuffUtil.kangsuanmianju(hit.defer, zhongsuanRate)) hit.defer.AddZhongsuan();
    }
}

/// <summary>Cold from an elephant's trunk.</summary>
public sealed class Action_大象释放冷气 : EnemyGun
{
    public string animId = "Anim_bingdongBUFF";
    public Action_大象释放冷气() => damageRate = 0;

    protected override string Announcement(Battler user) => user.GetMsgAtkWithText("释放冷气");
    protected override bool AimsAtFeet => false;
    protected override void AfterShot(Battler user, DamageInput hit) => Effects.AddStatus(hit, BuffID.bingdong, animId);
}

// ---- Guns whose hits need no shell ----

/// <summary>Fire and impact at the same time; the target is pushed back.</summary>
public class Action_EnemyGun : EnemyAction
{
    public Entity? fireAnimObj, defAnimObj;
    public DamageType damageType;
    public string firePos = "1";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        // Unlike EnemyGun, this sets no atkFix and has no refusal.
        var hit = new DamageInput(bc, target, damageType);
        yield return Wait.For(Strike(bc, hit));
        yield return Apply(hit);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        user.PlaySE(atkAC);
        yield return Say(Announcement(user));
        // Started as a routine of its own and not waited for, so the impact begins with the muzzle
        // fire.
        Battle.StartRoutine(Effects.Play(fireAnimObj, user.GetFirePos(firePos), flip: true));
        foreach (var hit in hits)
        {
            // The target stays pushed back until its impact effect has ended, then returns to its
            // place.
            hit.defer.Offset(new(0.1f, 0, 0));
            yield return Effects.Hit(hit.defer, defAnimObj, isFeet: false);
            hit.defer.Offset(Vector3.Zero);
        }
    }
}
public sealed class Action_CiguanhuaGun : Action_EnemyGun;

/// <summary>Everybody at once. Cover does not help.</summary>
public sealed class Action_EnemyGunAll : EnemyAction
{
    public Entity? fireAnimObj, defAnimObj;
    public DamageType damageType;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        var hits = Battle.GetTargetListByRange(user, AttackRange.AllEnemy).FindAll(unit => unit.GetHp() > 0).ConvertAll(target => new DamageInput(bc, target, damageType));
        // An empty list is struck too: the shot is heard and told, but nobody is hit.
        yield return Wait.For(Strike(bc, hits));
        // Starting at 1 makes the first damage line clear the panel as well; with 0 only the later
        // ones would.
        yield return Wait.For(ApplyAll(hits, 1));
        yield return Wait.Seconds(0.3f);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        user.PlaySE(atkAC);
        yield return Say(Announcement(user));
        Battle.StartRoutine(Effects.Play(fireAnimObj, user.GetFirePos("1"), flip: true));
        foreach (var target in hits.Select(hit => hit.defer))
        {
            target.Offset(new(0.1f, 0, 0));
            // Each callback puts back its own target, as the loop variable is new in every pass.
            ActionUtil.HandleDefAnim(target, defAnimObj, false, () => target.Offset(Vector3.Zero), false);
        }
        // A fixed pause, not tied to the impact effects, so damage can start while they still
        // play.
        yield return Wait.Seconds(0.3f);
    }
}

/// <summary>A bolt for everybody who is not behind cover.</summary>
public sealed class Action_EnemyNujianAll : EnemyAction
{
    public Entity? flyAnimObj;
    public float damageRate = 1;
    public DamageType damageType;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        bc.atkFix = (int)(damageRate * user.GetEnemyAtk());
        // Takes the single-target range and hits everyone alive in it, where the gun above asks
        // for AllEnemy.
        var hits = Candidates(user).FindAll(unit => unit.GetHp() > 0).ConvertAll(target => new DamageInput(bc, target, damageType));
        if (hits.Count == 0) yield break;
        yield return Wait.For(Strike(bc, hits));
        yield return Wait.For(ApplyAll(hits, 0));
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        user.PlaySE(atkAC);
        yield return Say(Announcement(user));
        // Starts true when there are no hits, as in a replay without targets; otherwise the wait
        // below would never end.
        bool hasLanded = hits.Count == 0;
        foreach (var hit in hits)
            Battle.StartRoutine(Effects.Fly(flyAnimObj, user.GetFirePos("1"), hit.defer.GetDefAnimPos(false), 3), onEnd: () =>
            {
                // The bolts fly at the same time. The first to end plays the sound and releases
                // the wait; with three targets the other two land silently, perhaps after Show is
                // over.
                if (!hasLanded) hit.defer.PlaySE(defAC);
                hasLanded = true;
            });
        yield return Wait.Until(() => hasLanded);
    }
}

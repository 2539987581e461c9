/*
 * Plays attacks with something held in the hand, both guns and things that are thrown. HeldAction
 * settles what they share: the posture, the muzzle, and which slots of bwc the effects come from.
 * Subclasses change a few properties or replace one step of the base routine. HandleHoldWeapon
 * sets the posture and PutAway returns the unit to Standing. Thrown kinds read the same bwc slots
 * differently, and SwungAction lowers the arm before the damage step runs.
 */
namespace Vantor;

/// <summary>Weapons in the hand. Their effects stand with the look of the weapon, whose first child is the muzzle.</summary>
public abstract class HeldAction : BaseAtkAction
{
    const int Standing = 0, Aiming = 1;

    protected HeldAction() => holdWeapon = true;

    /// <summary>
    /// The posture is set after the base step and read through the virtual Posture, so a gun gives
    /// 1 here and a swung weapon 2.
    /// </summary>
    protected override void HandleHoldWeapon()
    {
        base.HandleHoldWeapon();
        User.SetBattlePosture(Posture);
    }
    protected override void PutAway() => User.SetBattlePosture(Standing);
    protected virtual int Posture => Aiming;

    protected override Vector3 Muzzle => MuzzleOf(User);
    /// <summary>
    /// Looks for the held weapon under the unit and takes the place of its first child. A weapon
    /// without children gives its own place, and a unit without a held weapon gives the unit's.
    /// Read it while the weapon is still in the hand.
    /// </summary>
    internal static Vector3 MuzzleOf(Battler user) => (user.Entity.Find(ActionUtil.HeldWeapon) is { } weapon ? weapon.Child(0) ?? weapon : user.Entity).Position;
    protected override Entity? FireEffect => bwc?.fireFly;
    protected override Entity? FlyEffect => bwc?.fireFly2;
    protected override Entity? HitEffect => bwc?.defAnim;
}

/// <summary>Hits everybody at once (毒枪).</summary>
public class Action_Duqnqiang : HeldAction
{
    protected override Entity? FlyEffect => null;
    protected override Entity? HitEffect => null;

    /// <summary>
    /// StartRoutine does not wait, so the flash at the muzzle and the hits run side by side. HitAll
    /// takes defAnim from bwc directly, because HitEffect is null in this class.
    /// </summary>
    protected override IEnumerable<Wait> HandleFireAnim()
    {
        Battle.StartRoutine(Effects.Play(FireEffect, Muzzle));
        yield return Effects.HitAll(bc.targets!, bwc?.defAnim, isFeet: false);
    }
}
public sealed class Action_DogGun : Action_Duqnqiang;

public sealed class Action_Huoqiang : HeldAction
{
    protected override float Recoil => 0.1f;
    protected override bool AimsAtFeet => false;
    protected override bool HitsAtFeet => false;
}
public sealed class Action_DogPao : HeldAction { protected override float Recoil => 0.2f; }
public sealed class Action_DogAtm : HeldAction { protected override float Speed => 2.5f; }

/// <summary>Sets on fire whom it hits (火焰枪).</summary>
public class Action_huoyanqiang : HeldAction
{
    protected override Entity? FlyEffect => null;
    protected override void Struck(Battler target, DamageInput hit) => Effects.AddStatus(hit, BuffID.ranshao, "Anim_ranshaoBUFF");
}
public sealed class Action_DogHuoyanqiang : Action_huoyanqiang;

/// <summary>A cloud of cold.</summary>
public class Action_狗冷气 : HeldAction
{
    protected override Entity? FireEffect => null;
    protected override bool AimsAtFeet => false;
}
public sealed class Action_冷气枪 : Action_狗冷气
{
    protected override void Struck(Battler target, DamageInput hit) => Effects.AddStatus(hit, BuffID.bingdong, "Anim_bingdongBUFF");
}

/// <summary>Sound waves: the hit is heard, not seen.</summary>
public sealed class Action_声纳枪 : HeldAction
{
    public Clip? defAC2;

    protected override float Speed => 4;
    protected override bool AimsAtFeet => false;
    protected override Entity? HitEffect => null;
    /// <summary>
    /// Replaces the base step without calling it, so that only sound is left. As an iterator it
    /// does nothing until the routine is stepped.
    /// </summary>
    protected override IEnumerable<Wait> HandleDefAnim(Battler target, DamageInput hit)
    {
        User.StopSE();
        bc.targets![0].PlaySE(defAC2);
        yield break;
    }
}

public sealed class Action_来复枪 : HeldAction
{
    protected override float Speed => 4;
    protected override bool AimsAtFeet => false;
    protected override bool HitsAtFeet => false;
}

// ---- Thrown ----

/// <summary>What leaves the hand.</summary>
public abstract class ThrownAction : HeldAction
{
    protected override Entity? FireEffect => null;
    /// <summary>
    /// For a gun fireFly is the flash at the muzzle; here the same slot holds the missile, which is
    /// why FireEffect is null.
    /// </summary>
    protected override Entity? FlyEffect => bwc?.fireFly;
    protected override bool AimsAtFeet => false;
    protected override bool HitsAtFeet => false;
}

public sealed class Action_Sanshenu : ThrownAction { protected override Entity? HitEffect => null; }
public sealed class Action_Dangong : ThrownAction;
public sealed class Action_DogDangong : ThrownAction { protected override bool HitsAtFeet => true; }

/// <summary>The thrower swings his arm.</summary>
public abstract class SwungAction : ThrownAction
{
    const int Throwing = 2;

    public Entity? defdefAnim;
    public Clip? defdefAC;

    protected override int Posture => Throwing;
    /// <summary>
    /// Not an iterator, so PutAway runs at the call itself: the posture goes from 2 to 0 before the
    /// base routine takes its first step. A yield in here would put that off.
    /// </summary>
    protected override IEnumerable<Wait> HandleDamage()
    {
        PutAway();
        return base.HandleDamage();
    }
}

/// <summary>Throwing knives (飞刀).</summary>
public sealed class Action_Feidao : SwungAction
{
    protected override Entity? HitEffect => defdefAnim;

    /// <summary>
    /// The sound starts at the call, ahead of the first step of the base routine, which finds
    /// defdefAnim through HitEffect.
    /// </summary>
    protected override IEnumerable<Wait> HandleDefAnim(Battler target, DamageInput hit)
    {
        target.PlaySE(defdefAC);
        return base.HandleDefAnim(target, hit);
    }
}

/// <summary>Strikes on its way out, and is caught again (回旋镖).</summary>
public class Action_Huixuanbiao : SwungAction
{
    protected override Entity? HitEffect => null;

    /// <summary>
    /// The look and sound of the hit belong to the arrival, so defdefAnim is played from here and
    /// HitEffect stays null.
    /// </summary>
    protected override void Arrived(Battler target)
    {
        target.PlaySE(defdefAC);
        ActionUtil.HandleDefAnim(target, defdefAnim, false, null, false);
    }
}
public sealed class Action_Zhanfu : Action_Huixuanbiao;

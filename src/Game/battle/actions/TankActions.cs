/*
 * Fires the weapons mounted on a tank. TankAction.Excute first asks Refusal, then limits the shots
 * to the ammunition and hands over to OnExcute of the base attack. The concrete weapons mostly
 * override properties which that attack reads, such as speed, launch direction and effects, while
 * SecondAction replaces the ammunition check. A refused weapon still ends its action through
 * onActionFinish.
 */
namespace Vantor;

/// <summary>Weapons in the holes of a tank. They fire from the muzzle of their hole.</summary>
public abstract class TankAction : BaseAtkAction
{
    public Entity? fireAnimObj, flyAnimObj, defAnimObj;

    /// <summary>
    /// Worked out at each read, so it follows the unit when its position changes.
    /// </summary>
    protected override Vector3 Muzzle => User.Entity.Position + bc.GetTankFirePos();
    protected override Entity? FireEffect => fireAnimObj;
    protected override Entity? FlyEffect => flyAnimObj;
    protected override Entity? HitEffect => defAnimObj;

    public override void Excute(BattleCommand bc, Action onActionFinish)
    {
        // Three outcomes: null fires, an empty text ends the action at once, and other text goes
        // to the message panel, which receives onActionFinish.
        if (Refusal(bc) is not { } text)
        {
            // Has to come before OnExcute, since it lowers originTimes to what the ammunition
            // allows.
            ActionUtil.FixOriginTimesByAmmoNum(bc);
            OnExcute(bc, onActionFinish);
        }
        else if (text == "") onActionFinish();
        else BattleMsgPanel.instance.Open(text, true, onActionFinish, false);
    }

    /// <summary>None when the weapon can fire; an empty text refuses in silence.</summary>
    protected virtual string? Refusal(BattleCommand command) => command.itemInstance is { num: not 0 } ? null : command.user.GetBattlerName() + "没有弹药";
}

public sealed class Action_45Pao : TankAction
{
    protected override float Recoil => 0.2f;
    /// <summary>
    /// WorldBossRewards picks the effect from the command, with this weapon's own effect handed in.
    /// </summary>
    protected override Entity? HitEffect => WorldBossRewards.HitEffect(bc, defAnimObj);
}

public sealed class Action_atm : TankAction
{
    protected override float Speed => 2.5f;

    protected override void Aim(Mover shell)
    {
        // The rear launch needs a projectile of this type, a bay for the command and a granted
        // launch, which also supplies the rise. If one of them is missing, the projectile is left
        // as it was.
        if (shell is AnimMoveChangeSprite missile && ApprovedVehicleVisual.CrimsonBayFor(bc) is { } bay && ApprovedVehicleVisual.TryCrimsonRearLaunch(bc, out float rise))
            missile.RiseFromRear(rise, bay.CrimsonLaunchDirection);
    }
}

/// <summary>A cannon whose shell spins up first (弹炮).</summary>
public sealed class Action_tanpao : TankAction
{
    protected override float Speed => 2.5f;
}

public sealed class Action_SEjupao : TankAction
{
    protected override bool AimsAtFeet => false;
}

public sealed class Action_LI旋炮 : TankAction
{
    protected override float Speed => 2.5f;
    protected override bool DrawsFirstOfAttack => true;
}

/// <summary>
/// Leaves along negative x, the direction (-1, 0, 0). Its overrides match those of Action_电光 except
/// for Flips.
/// </summary>
public sealed class Action_犀牛导弹 : TankAction
{
    protected override float Speed => 2.5f;
    protected override Vector3 Launch => -Vector3.UnitX;
    protected override bool DrawsFirstOfAttack => true;
    protected override bool Flips => true;
}

public sealed class Action_电光 : TankAction
{
    protected override float Speed => 2.5f;
    protected override Vector3 Launch => -Vector3.UnitX;
    protected override bool DrawsFirstOfAttack => true;
}

/// <summary>Second weapons, which need no shell to be told about.</summary>
public abstract class SecondAction : TankAction
{
    /// <summary>
    /// Looks for a tank instead of ammunition. Excute still limits the shots afterwards when the
    /// item has an ammoNum of 0 or more.
    /// </summary>
    protected override string? Refusal(BattleCommand command) => command.user.tankStat == null ? "" : null;
    protected override bool FireMovesAlong => true;
}

/// <summary>A machine gun (机关枪) hits everybody at once.</summary>
public sealed class Action_07Jiguanqiang : SecondAction
{
    /// <summary>
    /// None here, because HandleFireAnim already gives defAnimObj to HitAll.
    /// </summary>
    protected override Entity? HitEffect => null;

    protected override IEnumerable<Wait> HandleFireAnim()
    {
        // Started without waiting, so the muzzle effect plays alongside the hits; the routine
        // waits for HitAll alone.
        Battle.StartRoutine(Effects.Play(fireAnimObj, Muzzle, User));
        yield return Effects.HitAll(bc.targets!, defAnimObj, isFeet: false);
    }
}

/// <summary>Sets on fire whom it hits (喷火).</summary>
public class Action_Penhuo : SecondAction
{
    public string statusAnimId = "Anim_ranshaoBUFF";

    protected override Entity? FlyEffect => null;
    protected override void Struck(Battler target, DamageInput hit) => Effects.AddStatus(hit, BuffID.ranshao, statusAnimId);
}
public sealed class Action_SecondHuoyanqiang : Action_Penhuo;

/// <summary>A harpoon (鱼枪): only the projectile is shown.</summary>
public sealed class Action_SecondYuqiang : SecondAction
{
    protected override Entity? FireEffect => null;
    /// <summary>
    /// The projectile comes from fireAnimObj, so flyAnimObj has no part in this weapon.
    /// </summary>
    protected override Entity? FlyEffect => fireAnimObj;
    protected override Entity? HitEffect => null;
    protected override bool AimsAtFeet => false;
}

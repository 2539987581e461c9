/*
 * Keeps the star badge on a unit's tank in step with the skin it wears. LateTick calls
 * UpdateSkinBadge, which looks the skin up only now and then, but passes the remembered one to
 * ShowSkin each time, because the tank's box may have moved.
 */
namespace Vantor;

/// <summary>The stars of the skin that the unit's tank wears.</summary>
public sealed partial class BattleCombatText
{
    const double SecondsBetweenLooks = 0.12;

    BattleSkinBadge? skinBadge;
    WbVehicleSkin? visibleSkin;
    /// <summary>The tank whose skin was looked up.</summary>
    TankStat? skinTank;
    double nextSkinCheck;

    protected override void Created() => BattleSkinBadge.RemoveInherited(Entity);

    void UpdateSkinBadge()
    {
        if (!IsAlive(actor) || actor.tankStat == null) { ForgetSkin(); return; }
        // A change of tank is noticed at once, a new skin on the same tank after 0.12 seconds at
        // the latest or on the next frame after that.
        if (actor.tankStat != skinTank || GameTime.Unscaled >= nextSkinCheck)
            (visibleSkin, skinTank, nextSkinCheck) = (WorldBossVehicleSkins.For(actor), actor.tankStat, GameTime.Unscaled + SecondsBetweenLooks);
        ShowSkin(visibleSkin);
    }

    /// <summary>None hides the stars.</summary>
    public void ShowSkin(WbVehicleSkin? skin)
    {
        if (skin is not { star: >= 1 and <= WorldBossVehicleSkins.MostStars } || !WorldBossVehicleSkins.CanMerge(skin.family) || Entity.Find(TankModel.Name) is not { On: true } || !TryModelBounds(out var body))
        {
            skinBadge?.Hide();
            return;
        }
        // A badge that was destroyed is replaced.
        if (skinBadge is not { Exists: true }) skinBadge = new(Entity);
        skinBadge.Show(body, skin.star, skin.family == "desert", actor!.battlerTeam == BattlerTeam.Enemy);
    }

    void ForgetSkin()
    {
        (visibleSkin, skinTank, nextSkinCheck) = (null, null, 0);
        skinBadge?.Hide();
    }
}

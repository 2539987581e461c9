namespace Vantor;

/// <summary>
/// The frame of most attacks of the party: shot after shot, each on whoever still lives. A shot is fired, shown on each target in turn, and
/// only then are its hits applied. Weapons differ in what they show; see <see cref="FireEffect"/> and what follows it.
/// The component lies on the weapon's definition and serves everybody who holds one: each attack runs on a copy of its own.
/// </summary>
public abstract class BaseAtkAction : Component, I_Action
{
    const float AfterShot = 0.18f;

    /// <summary>The member holds the weapon.</summary>
    public bool holdWeapon;
    public bool needAmmo;
    public Clip? atkAC, defAC;

    protected BattleCommand bc = null!;
    /// <summary>How the held weapon looks.</summary>
    protected BattleWeaponConfig? bwc;
    /// <summary>Of the present shot.</summary>
    protected List<(Battler target, DamageInput hit)> templist = [];
    int _shot, _flightsOfShot, _flights;

    protected static BattleManager Battle => BattleManager.instance;
    protected Battler User => bc.user;

    public virtual void Excute(BattleCommand bc, Action onActionFinish) => OnExcute(bc, onActionFinish);

    protected void OnExcute(BattleCommand bc, Action onActionFinish)
    {
        var attack = (BaseAtkAction)MemberwiseClone();
        (attack.bc, attack.bwc, attack.templist, attack._flights) = (bc, null, [], 0);
        Battle.StartRoutine(attack.Attack(), onEnd: () =>
        {
            if (holdWeapon && !bc.arenaReplayGoesOn) ActionUtil.PutWeaponAway(bc.user);
            attack.PutAway();
            onActionFinish();
        });
    }

    IEnumerable<Wait> Attack()
    {
        yield return Wait.Done(HandleTargets);
        BattlerTeam? side = bc.targets is [var first, ..] ? first.battlerTeam : null;
        HandleHoldWeapon();
        if (!bc.arenaReplayFollowUp)
        {
            yield return BattleMsgPanel.Line(HandleBattleMsg(), clear: true);
            if (!bc.arenaReplay)
            {
                if (bc.doubleAffixTriggered) BattleCombatText.Trigger(User, BuffID.affix_shuangdan);
                if (!string.IsNullOrEmpty(bc.procAffixId)) BattleCombatText.Trigger(User, bc.procAffixId);
            }
        }
        for (_shot = 0; _shot < (bc.arenaReplayShotCount ?? bc.originTimes); _shot++)
        {
            if (bc.arenaReplay && !BattleManager.IsCurrentArenaReplay(bc)) yield return Wait.Done(_ => { });   // a newer one is shown
            Battle.NoteFlowBeat();
            bc.targets = bc.arenaReplay ? BattleCommand.FilterTargets(bc.targets) : LiveShotTargets(bc.targets ?? [], Battle.battlers, side);
            if (bc.targets.Count == 0 || !bc.arenaReplay && IsOutOfAmmo) yield break;
            if (!bc.arenaReplay)
            {
                if (!TryConsumeShot(_shot)) continue;
                TeamBattleClient.BroadcastShot(bc, bc.originTimes - _shot);
            }
            yield return Wait.For(Shoot(bc.targets));
            if (bc.arenaReplayShotCount != 1) yield return Wait.Seconds(AfterShot);
        }
    }

    IEnumerable<Wait> Shoot(List<Battler> targets)
    {
        templist.Clear();
        _flightsOfShot = 0;
        // The launcher in the stern of a tank comes out first.
        var bay = WorldBossVehicleSkins.Selected(bc) ? null : ApprovedVehicleVisual.CrimsonBayFor(bc);
        if (bay != null) yield return Wait.For(bay.OpenCrimsonBay());
        if (!WorldBossVehicleSkinFx.BringsSound(bc)) User.PlaySE(atkAC);
        if (!bc.arenaReplay)
        {
            if (needAmmo && TakesAmmo && bc.itemInstance is { } weapon)
            {
                weapon.ammoNum--;
                TeamBattleClient.BroadcastCost(User, "Ammo", weapon.id, weapon.ammoNum, bc.holeIndex);
            }
            TankChargeAffixes.PrepareShot(bc);
        }
        bool skinFires = false;
        yield return Wait.Done(next => { if (!(skinFires = WorldBossVehicleSkinFx.TryFire(bc, next))) next(); });
        if (!skinFires) yield return Wait.For(HandleFireAnim());
        bay?.CloseCrimsonBayAfterLaunch();

        foreach (var target in targets)
            if (target.Exists() && target.GetHp() > 0) yield return Wait.For(ShowOn(target));
        if (!bc.arenaReplay) yield return Wait.For(HandleDamage());
    }

    /// <summary>The hit is decided before anything flies.</summary>
    IEnumerable<Wait> ShowOn(Battler target)
    {
        var hit = new DamageInput(bc, target, DamageType.Normal);
        templist.Add((target, hit));
        bool skinFlies = false;
        yield return Wait.Done(next => { if (!(skinFlies = WorldBossVehicleSkinFx.TryTravel(bc, target, next))) next(); });
        if (!skinFlies) yield return Wait.For(HandleFlyAnim(target));
        Battle.NoteFlowBeat();

        bool isBossHit = WorldBossBattle.IsFixed(target) && DealsDamage, isApplied = !isBossHit;
        if (isBossHit)
        {
            // The world boss takes its damage as the shell lands.
            templist.Remove((target, hit));
            Battle.ApplyDamageCommon(hit, () => isApplied = true, false);
        }
        if (!WorldBossVehicleSkinFx.BringsSound(bc)) target.PlaySE(defAC);
        BattleHitReaction.Present(hit);
        bool skinHits = false;
        yield return Wait.Done(next => { if (!(skinHits = WorldBossVehicleSkinFx.TryImpact(bc, target, next) || WorldBossActivityRewards.TryImpact(bc, target, next))) next(); });
        yield return Wait.For(skinHits ? WorldBossVehicleSkinFx.PreserveOriginalHit(target, HandleDefAnim(target, hit)) : HandleDefAnim(target, hit));
        if (!isApplied) yield return Wait.Until(() => isApplied);
    }

    // ---- Targets ----
    /// <summary>Those chosen who still live; without any, whom the weapon reaches.</summary>
    protected virtual void HandleTargets(Action onfinish)
    {
        bc.targets = BattleCommand.FilterTargets(bc.targets);
        if (bc.targets.Count > 0) { Resolve(bc.targets); return; }
        ActionUtil.GetRandomTargetsForBC(bc, Resolve, null);

        void Resolve(List<Battler> targets)
        {
            bc.targets = targets;
            if (!bc.arenaReplay) TeamBattleClient.NoteActionTargetsResolved(bc);
            onfinish();
        }
    }

    /// <summary>The targets of the last shot that still live; when all have fallen, somebody else of their side.</summary>
    public static List<Battler> LiveShotTargets(List<Battler> previous, List<Battler> available, BattlerTeam? fallbackTeam)
    {
        var living = previous.Where(unit => unit.Exists() && unit.GetHp() > 0 && available.Contains(unit)).Distinct().ToList();
        if (living.Count > 0 || (fallbackTeam ?? previous.FirstOrDefault()?.battlerTeam) is not { } side) return living;
        var others = available.FindAll(unit => unit.battlerTeam == side && unit.GetHp() > 0);
        return others.Count == 0 ? [] : [others[Dice.Range(0, others.Count)]];
    }

    // ---- Ammunition ----
    /// <summary>One shell may give several shots.</summary>
    bool TakesAmmo => _shot % Math.Max(1, bc.originTimesMod) == 0;
    bool IsOutOfAmmo => needAmmo && TakesAmmo && bc.itemInstance?.ammoNum == 0;
    /// <summary>False leaves out one shot.</summary>
    protected virtual bool TryConsumeShot(int index) => true;

    // ---- What weapons differ in ----
    protected virtual Entity? FireEffect => null;
    protected virtual Entity? FlyEffect => null;
    protected virtual Entity? HitEffect => null;
    /// <summary>Above 0 the shot pushes the user back, and the shell leaves before the smoke has gone.</summary>
    protected virtual float Recoil => 0;
    protected virtual float Speed => 3;
    protected virtual bool AimsAtFeet => true;
    protected virtual bool HitsAtFeet => true;
    protected virtual bool Flips => false;
    /// <summary>The fire stays at the muzzle of a user that moves.</summary>
    protected virtual bool FireMovesAlong => false;
    /// <summary>From the muzzle to where the shell begins.</summary>
    protected virtual Vector3 Launch => default;
    /// <summary>Of several shells, only the first is drawn: of a shot, or of the whole attack.</summary>
    protected virtual bool DrawsFirstOfShot => false;
    protected virtual bool DrawsFirstOfAttack => false;
    /// <summary>Some weapons only put a state on whom they hit.</summary>
    protected virtual bool DealsDamage => true;
    /// <summary>In the world.</summary>
    protected abstract Vector3 Muzzle { get; }

    // ---- Stages ----
    protected virtual void HandleHoldWeapon() { if (holdWeapon && bc.itemInstance is { } weapon) bwc = ActionUtil.PlayerHoldWeapon(weapon.id, User); }
    protected virtual void PutAway() { }
    protected virtual string HandleBattleMsg() => User.GetMsgAtk();

    protected virtual IEnumerable<Wait> HandleFireAnim() =>
        Recoil > 0 ? Effects.Recoil(FireEffect, Muzzle, User, Recoil) : Effects.Play(FireEffect, Muzzle, FireMovesAlong ? User : null, Flips);

    protected virtual IEnumerable<Wait> HandleFlyAnim(Battler target)
    {
        bool isDrawn = !(DrawsFirstOfShot && _flightsOfShot > 0) && !(DrawsFirstOfAttack && _flights > 0);
        _flightsOfShot++;
        _flights++;
        return Effects.Fly(FlyEffect, Muzzle + Launch, target.GetDefAnimPos(AimsAtFeet), Speed, isDrawn, Flips, () => Arrived(target), Aim);
    }
    protected virtual void Aim(Mover shell) { }
    /// <summary>What comes back strikes here.</summary>
    protected virtual void Arrived(Battler target) { }

    protected virtual IEnumerable<Wait> HandleDefAnim(Battler target, DamageInput hit)
    {
        yield return Effects.Hit(target, HitEffect, HitsAtFeet);
        if (!bc.arenaReplay) Struck(target, hit);
    }
    /// <summary>The place for states that the weapon brings.</summary>
    protected virtual void Struck(Battler target, DamageInput hit) { }

    protected virtual IEnumerable<Wait> HandleDamage()
    {
        int index = 0;
        foreach (var (target, hit) in templist.ToArray())
        {
            int line = index++;
            if (target.Exists() && target.GetHp() > 0) yield return Wait.Done(next => Battle.ApplyDamageCommon(hit, next, line > 0));
        }
        templist.Clear();
    }
}

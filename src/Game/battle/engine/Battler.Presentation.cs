/*
 * Draws the unit from its state and plays its short movements. UpdateSprite and
 * RefreshTankMaoyanAnim read HP, tankStat and broken parts, so they have to run after a change to
 * these. Flash, OffsetAnim and the two attacks first ask SkipRoutineIfInactive, and the attacks
 * then IsWithoutTarget; when one of these returns true it has already run the callback, and the
 * caller must stop without calling it again. Otherwise the movement starts, and the attacks hand
 * the callback on to ActionUtil together with the damage.
 */
namespace Vantor;

/// <summary>How the unit looks and moves. Every step calls back, also when the unit's object is gone.</summary>
public sealed partial class Battler
{
    static readonly Vector3 Lunge = new(-0.2f, 0, 0);

    // ---- Body and tank ----
    public void UpdateSprite()
    {
        if (spriteRenderer == null) return;
        bool hasFallen = GetHp() < 1;
        // A driver's body is hidden behind the tank, but a fallen one is shown even while tankStat
        // is still set.
        spriteRenderer.On = hasFallen || tankStat == null;
        spriteRenderer.Sprite = hasFallen ? actorConfig?.deadSpriteBattle : battleArr.FirstOrDefault();
    }
    /// <summary>For enemies.</summary>
    public void UpdateSpriteForIndex(int index) { if (battlerTeam == BattlerTeam.Enemy && index < battleArr.Length) ChangeSprite(index); }
    /// <summary>A frame that the unit lacks changes nothing.</summary>
    public void ChangeSprite(int index) { if (spriteRenderer != null && battleArr.ElementAtOrDefault(index) is { } frame) spriteRenderer.Sprite = frame; }
    public void SetBattlePosture(int v) => ChangeSprite(v);

    /// <summary>Smoke (冒烟) over a damaged tank: a cloud for each kind of part that has a broken one.</summary>
    public void RefreshTankMaoyanAnim()
    {
        // On foot nothing is touched, so the smoke stays as it was set, on a model that may be
        // hidden.
        if (tankStat is not { } tank || Entity.Find(TankModel.Name) is not { } model) return;
        // Counts kinds of part, not parts: two broken weapons and a broken engine make 2 clouds.
        // The loop then sets all three objects, so that smoke goes out again after a repair.
        int clouds = new[] { tank.holes, tank.computer, tank.engine }.Count(parts => parts.Any(part => part?.tankSituation == TankEquipSituation.Broken));
        for (int i = 1; i <= 3; i++) if (model.Find("Anim_maoyan" + i) is { } smoke) smoke.On = i <= clouds;
    }

    /// <summary>Gets on or off in the middle of a battle.</summary>
    public void OnChangeUpdown(Action? onfinish)
    {
        // Getting on needs an own tank that is not broken. A refusal leaves the unit on foot,
        // skips the sound and the broadcast, and passes the callback to the message panel.
        if (tankStat == null)
        {
            var own = string.IsNullOrEmpty(actorStat!.tankId) ? null : SaveManager.GetSavePlayer()!.GetTankStatById(actorStat.tankId);
            if (own == null) { Refuse("附近没有战车", onfinish); return; }
            if (own.tankSituation == TankEquipSituation.Broken) { Refuse("附近没有可乘坐的战车", onfinish); return; }
            tankStat = own;
            // Getting off only hides the model, so it is usually still there to be shown; it is
            // built here when the member has had none in this battle.
            if (Entity.Find(TankModel.Name) is { } model) model.Show();
            else if (ChassisOf(own) is { } chassis) ShowTank(own, chassis);
        }
        else
        {
            tankStat = null;
            Entity.Find(TankModel.Name)?.Hide();
            if (VantorArenaPreview.ControlsEnabled && VantorArenaPreview.UsesEngineProbe) VantorArenaControls.RecordMount(this, false, BattleManager.instance.turnNum);
        }
        // Must follow the change of tankStat, which decides whether the body is drawn.
        UpdateSprite();
        AudioSEManager.GetInstance()?.OnUpdownTank();
        TeamBattleClient.BroadcastUpdown(this);
        onfinish?.Invoke();
    }
    static void Refuse(string text, Action? next) => BattleMsgPanel.instance.Open(text, true, () => { BattleMsgPanel.instance.Close(); next?.Invoke(); }, true);

    public bool CanMountArenaTank => ArenaRegisteredTank is { } tank && tank.tankSituation != TankEquipSituation.Broken && Entity.Find(TankModel.Name) != null;
    public void SetArenaMounted(bool mounted)
    {
        // A request to mount ends on foot when the tank is broken, missing or without a model. The
        // model is then switched by the resulting tankStat, not by the request, so the two agree.
        tankStat = mounted && CanMountArenaTank ? ArenaRegisteredTank : null;
        if (Entity.Find(TankModel.Name) is { } model) model.On = tankStat != null;
        UpdateSprite();
        RefreshTankMaoyanAnim();
    }

    // ---- Places ----
    /// <summary>Where the effect of a hit appears.</summary>
    public Vector3 GetDefAnimPos(bool isFeet) => DiamondTankPresentation.BattleModelOffset(this) + (isFeet ? Entity.Position : centerPos);
    public Vector3 GetRangeAimPos() => tankStat?.dipanId == "tank_xslm" ? centerPos : GetDefAnimPos(false);
    /// <summary>A point by name; the group of all points when it is missing, none when the unit has no points.</summary>
    public Entity? FindFirePosOrNull(string str) => Entity.Find("firepos") is not { } group ? null : str == "" ? group : group.Find(str) ?? group;
    /// <summary>
    /// A unit without a firepos object shoots from PlainMuzzle, 1.05 above its feet.
    /// </summary>
    public Vector3 GetFirePos(string str) => FindFirePosOrNull(str)?.Position ?? Entity.Position + PlainMuzzle;

    // ---- Short movements ----
    /// <summary>True when the unit can run no routine; the callback has then been called.</summary>
    /// <param name="what">Names the step in the log.</param>
    public bool SkipRoutineIfInactive(Action? onfinish, string what)
    {
        // A unit that still exists but is hidden counts as inactive too.
        if (this.Exists() && Entity.Shown) return false;
        Log.Warning($"[Battle] 单位已失活/已销毁 → 跳过演出「{what}」并把收尾回调走完（否则整条链断、回合永不结算） name={Entity.Name}");
        // An exception from the callback is logged and goes no further, so the caller still gets
        // true and stops in the normal way.
        try { onfinish?.Invoke(); }
        catch (Exception error) { Log.Warning("[Battle] 跳过演出后的回调抛异常（已忽略）：" + error.Message); }
        return true;
    }

    public void Flash(Material?[] matArr, Action? onfinish)
    {
        if (!SkipRoutineIfInactive(onfinish, "受击闪白")) StartRoutine(FlashFor(this, matArr), onEnd: onfinish);
    }
    /// <summary>
    /// Index 1 of the materials is the lit one and index 0 the usual one; a missing entry sets
    /// null. A unit with a WorldBossAppearance flashes through that and its material is left alone.
    /// </summary>
    static IEnumerable<Wait> FlashFor(Battler unit, Material?[] materials)
    {
        Light(true);
        yield return Wait.Seconds(0.1f);
        Light(false);

        void Light(bool on)
        {
            if (unit.Get<WorldBossAppearance>() is { } art) art.SetFlash(on);
            else if (unit.spriteRenderer is { } body) body.Material = materials.ElementAtOrDefault(on ? 1 : 0);
        }
    }

    /// <summary>Stands so far from its place.</summary>
    public void Offset(Vector3 offset)
    {
        // Measured from startPos, so calls do not add up: an offset of 1 given twice leaves the
        // unit 1 away. On the enemy side of a local arena X is reversed.
        if (!this.Exists()) return;
        if (BattleRules.LocalArena && battlerTeam == BattlerTeam.Enemy) offset.X = -offset.X;
        Entity.Position = startPos + offset;
    }

    public void OffsetAnim(Action? onfinish, Vector3 offset)
    {
        if (!SkipRoutineIfInactive(onfinish, "位移演出")) StartRoutine(Step(), onEnd: onfinish);

        IEnumerable<Wait> Step()
        {
            // Unlike Offset, this starts from where the unit stands now and puts it back there
            // after 0.2 seconds, even if startPos is elsewhere.
            var place = Entity.Position;
            Entity.Position = place + offset;
            yield return Wait.Seconds(0.2f);
            Entity.Position = place;
        }
    }

    /// <summary>An attack with bare hands.</summary>
    public void HandlePlayerEmpty(BattleCommand bc, Action? onfinish)
    {
        // The second check runs only if the first returned false, so the callback cannot run twice
        // here.
        if (SkipRoutineIfInactive(onfinish, "空手攻击") || IsWithoutTarget(bc, "空手攻击", onfinish)) return;
        StartRoutine(Punch());

        IEnumerable<Wait> Punch()
        {
            var (target, place) = (bc.targets![0], Entity.Position);
            Entity.Position = place + Lunge;
            ChangeSprite(1);
            yield return Wait.Seconds(0.2f);
            // Both branches last 0.1 seconds, because FlashFor waits that long itself; the
            // attacker steps back at the same moment either way.
            if (BattleHitReaction.IsMonster(target)) yield return Wait.Seconds(0.1f);
            else yield return Wait.For(FlashFor(target, BattleManager.instance.whiteMatArr));
            Entity.Position = place;
            ChangeSprite(0);
            // The callback goes along with the damage instead of to StartRoutine, which would call
            // it as soon as the punch is over.
            ActionUtil.HandleDamageCommon(this, target, null, true, new DamageInput(bc, target, DamageType.Normal), onfinish);
        }
    }

    /// <param name="defAC">The sound of the hit.</param>
    public void HandlePlayerNearAtk(BattleCommand? bc, Clip? defAC, Action? onfinish)
    {
        // IsWithoutTarget also returns true for a null command, which is why bc can be used below
        // without another test.
        if (SkipRoutineIfInactive(onfinish, "近身攻击") || IsWithoutTarget(bc, "近身攻击", onfinish)) return;
        var weapon = ActionUtil.PlayerHoldWeaponNearAtk(bc!.itemInstance?.id ?? "", this);
        // The list is shared through ActionUtil and not passed as an argument, so it has to be
        // emptied before the attack starts, or entries of an earlier attack would still be in it.
        ActionUtil.HandleNearAtkDamageInputList = [];
        var (place, held) = (Entity.Position, Entity.Find(ActionUtil.HeldWeapon));
        ActionUtil.HandleNearAtk(bc.originTimes, bc, defAC, spriteRenderer!, battleArr, held?.Get<SpriteRenderer>(), weapon, held,
            place, place + Lunge, bc.targets![0], () => ActionUtil.HandleNearAtkDamage(onfinish, 0));
    }

    static bool IsWithoutTarget(BattleCommand? bc, string what, Action? next)
    {
        if (bc?.targets is { Count: > 0 }) return false;
        Log.Warning($"[Battle] {what}没有目标（目标表为空）→ 跳过演出并直接收尾（原行为=这里越界抛异常、整条指令卡 8 秒被令牌兜底硬推）bc={bc?.originId ?? "null"}");
        next?.Invoke();
        return true;
    }

    /// <summary>
    /// Hidden units stay silent. The player is added on first use, while StopSE only looks for one
    /// that exists.
    /// </summary>
    public void PlaySE(Clip? audioClip) { if (Entity.Shown) Entity.GetOrAdd<AudioPlayer>().PlayOnce(audioClip); }
    public void StopSE() { if (Entity.Shown) Get<AudioPlayer>()?.Stop(); }
}

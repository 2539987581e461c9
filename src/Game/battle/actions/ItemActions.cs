/*
 * Carries out commands that spend an item: throwing it, healing with it, or taking the strength
 * drug. Throwing and healing run as routines whose end reports the command as finished, so their
 * early exits need no call of their own; the drug reports when its message is closed. Each path
 * checks the count before it calls ThrowItemAction.Use, which takes one away, tells the team and
 * updates the owner's bag. A command that is refused spends nothing.
 */
namespace Vantor;

/// <summary>Bottles and grenades: one for all targets, thrown at the same time.</summary>
public abstract class ThrowItemAction : Component, I_Action
{
    const int Raising = 3, Throwing = 2, Standing = 0;

    public Clip? atkAC;

    /// <summary>Burns whom it hits.</summary>
    protected virtual bool SetsOnFire => false;

    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Throw(bc), onEnd: onActionFinish);

    IEnumerable<Wait> Throw(BattleCommand bc)
    {
        var (battle, user) = (BattleManager.instance, bc.user);
        // Matches a missing item as well as a count of 0; both end the throw with a message.
        if (bc.itemInstance is not { num: > 0 } item)
        {
            yield return BattleMsgPanel.Line(user.GetPersonName() + "没有可以投掷的道具！", clear: true);
            yield break;
        }
        bc.targets = BattleCommand.FilterTargets(bc.targets);
        // Only when no target is left after filtering are random ones drawn. Wait.Done holds the
        // routine until next is called, so bc.targets is set by the time the next line reads it.
        // If there is still nobody, the throw ends and the item is kept.
        if (bc.targets.Count == 0) yield return Wait.Done(next => ActionUtil.GetRandomTargetsForBC(bc, targets => { bc.targets = targets; next(); }, null));
        if (bc.targets.Count == 0) yield break;

        var look = ActionUtil.PlayerHoldWeapon(item.id, user);
        user.ChangeSprite(Raising);
        if (!bc.arenaReplayFollowUp) yield return BattleMsgPanel.Line($"{user.GetPersonName()}扔了{StringUtil.GetNameById(item.id)}！", clear: true);
        yield return Wait.Seconds(0.2f);
        if (!bc.arenaReplay) TeamBattleClient.BroadcastShot(bc);

        user.PlaySE(atkAC);
        // The place must be taken before the weapon is put away: without a held weapon MuzzleOf
        // falls back to the unit's own position.
        var from = HeldAction.MuzzleOf(user);
        ActionUtil.PutWeaponAway(user);
        user.ChangeSprite(Throwing);
        var hits = bc.targets.ConvertAll(target => new DamageInput(bc, target, DamageType.Normal));
        // Counts the flights still under way. With three targets it goes 3, 2, 1, 0 as each
        // routine ends, and only then does damage begin.
        int flying = hits.Count;
        foreach (var hit in hits) battle.StartRoutine(FlyTo(hit, look, from), onEnd: () => flying--);
        yield return Wait.Until(() => flying == 0);

        user.ChangeSprite(Standing);
        // Damage is applied one target at a time, and each is checked again just before its turn
        // because time passes between them. The last argument is false for the first hit and true
        // for later ones.
        foreach (var (line, hit) in hits.Index())
            if (hit.defer.Exists() && hit.defer.GetHp() > 0) yield return Wait.Done(next => battle.ApplyDamageCommon(hit, next, line > 0));
        Use(user, item);
    }

    /// <summary>
    /// Look may be null, and then the effects are null too. The burning status is added here,
    /// before damage is applied. A hit without a command also burns, since null is not equal to
    /// true.
    /// </summary>
    IEnumerable<Wait> FlyTo(DamageInput hit, BattleWeaponConfig? look, Vector3 from)
    {
        yield return Wait.For(Effects.Fly(look?.fireFly, from, hit.defer.GetDefAnimPos(true), 2));
        yield return Effects.Hit(hit.defer, look?.defAnim, isFeet: true);
        if (SetsOnFire && hit.bc?.arenaReplay != true) Effects.AddStatus(hit, BuffID.ranshao, "Anim_ranshaoBUFF");
    }

    /// <summary>From the bag of the player whom the unit belongs to.</summary>
    internal static void Use(Battler user, ItemInstance item)
    {
        // The count is not checked here; callers must make sure that at least one is left.
        item.num--;
        TeamBattleClient.BroadcastAct(user, "used", item.id);
        var owner = user.remoteSpOwner ?? SaveManager.GetSavePlayer();
        // The bag is updated only if it holds this very item; otherwise only the count has
        // changed.
        if (owner?.items.Contains(item) == true) owner.AfterUseItem(item);
    }
}

public sealed class Action_Huoping : ThrowItemAction { protected override bool SetsOnFire => true; }
public sealed class Action_Ranshaoping : ThrowItemAction { protected override bool SetsOnFire => true; }
public sealed class Action_Shoulei : ThrowItemAction;

/// <summary>Gives HP back.</summary>
public sealed class Action_RecoverItem : Component, I_Action
{
    public Entity? defAnim;

    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Heal(bc), onEnd: onActionFinish);

    IEnumerable<Wait> Heal(BattleCommand bc)
    {
        // Only the first target is healed, and it must have an actorStat. Anything else ends the
        // command without a message.
        if (bc.itemInstance is not { } item || bc.targets is not [{ actorStat: { } member } target, ..]) yield break;
        if (bc.arenaReplayFollowUp)
        {
            // Heard of already: only the look is left.
            yield return Wait.For(Effects.Play(defAnim, target.GetDefAnimPos(false)));
            yield break;
        }
        var name = StringUtil.GetNameById(item.id);
        yield return BattleMsgPanel.Line($"{bc.user.GetPersonName()}使用{name}！", clear: true);
        yield return Wait.Seconds(0.2f);
        if (item.num < 1) { yield return BattleMsgPanel.Line(name + "未持有！"); yield break; }
        if (member.hp <= 0) { yield return BattleMsgPanel.Line($"没有把{name}对{target.GetPersonName()}使用的必要！"); yield break; }

        // An item without data heals 0. The old HP is kept because the broadcast sends the real
        // gain: if HP goes from 90 to 100 with a value of 30, it sends 10.
        int value = DataUtil.TryGetItemData(item.id, out var data) ? data.value : 0, before = member.hp;
        ThrowItemAction.Use(bc.user, item);
        bool isFull = member.OnAddHp(value);
        TeamBattleClient.BroadcastHeal(target, member.hp, member.hp - before);
        TeamBattleClient.BroadcastShot(bc);
        yield return Wait.For(Effects.Play(defAnim, target.GetDefAnimPos(false)));
        BattleMenuPanel.GetInstance()?.RefreshBottom();
        yield return BattleMsgPanel.Line(target.GetPersonName() + (isFull ? "的HP完全恢复了！" : $"的HP恢复了{value}！"));
    }
}

/// <summary>A drug that strengthens its user (强体药) until the end of the battle, five times at most.</summary>
public sealed class Action_Qiangtiyao : Component, I_Action
{
    const string Drug = "qiangtiyao", Strength = "qiangtiyao_strength";
    /// <summary>
    /// The message texts in Excute spell out 20 and 5 as well, so change them together with these
    /// numbers.
    /// </summary>
    const int MostUses = 5, StrengthPerUse = 20;

    public void Excute(BattleCommand bc, Action onActionFinish)
    {
        var text = TryApply(bc) ? bc.user.GetPersonName() + "使用强体药，腕力提高20！" : "强体药未生效（仅限人或狗对自己使用，每场最多5次）。";
        BattleMsgPanel.instance.Open(text, true, () => { BattleMsgPanel.instance.Close(); onActionFinish(); }, false);
    }

    /// <summary>
    /// No unit or no buff counts as 0, and an intensity above 5 as 5. Three uses therefore give a
    /// Bonus of 60, and 100 is the limit.
    /// </summary>
    public static int Uses(Battler? user) => Math.Clamp(user?.GetBuff(Strength)?.intensity ?? 0, 0, MostUses);
    /// <summary>What the unit has gained in strength.</summary>
    public static int Bonus(Battler user) => Uses(user) * StrengthPerUse;

    public static bool CanUse(BattleCommand? command) =>
        command is { originType: BattleCommanType.HumanItem, itemInstance: { id: Drug, num: >= 1 }, user: { battlerTeam: BattlerTeam.Player, actorStat: { hp: >= 1 } member } user }
        && DataUtil.TryGetActorConfig(member.id, out var config) && config.race is ActorRace.People or ActorRace.Dog && Uses(user) < MostUses;

    /// <summary>
    /// The buff comes first, and the drug is spent only if it was really added. With four uses a
    /// fifth passes CanUse; with five the next is refused.
    /// </summary>
    public static bool TryApply(BattleCommand command)
    {
        if (!CanUse(command) || command.user.AddBuffWithIntensity(Strength, 1, 1) == null) return false;
        ThrowItemAction.Use(command.user, command.itemInstance!);
        return true;
    }
}

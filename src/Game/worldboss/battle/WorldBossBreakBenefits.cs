namespace Vantor;

public enum WbBreakBenefit { None, Reorganize, Surround, Barrage, Precision, Supply, Repair, Thaw, Pierce, Shock, Burst }

/// <summary>What the party gains in a round in which it breaks the boss's shield. The battle engine asks here.</summary>
public static class WorldBossBreakBenefits
{
    const int ShockDamage = 1000;
    static readonly (string Name, string Description)[] _texts =
    [
        ("", ""), ("重整", "破盾者额外行动1次"), ("围攻", "破盾者额外行动2次"), ("弹幕", "下一位攻击者额外使用全部武器"), ("精准", "破影弹伤害×3"), ("补给", "全队战车恢复20%SP"),
        ("修整", "全队人员恢复30%HP"), ("碎冰", "解除冻结并恢复本回合行动"), ("破影", "攻击无视防御"), ("震荡", "破盾额外造成1000伤害"), ("爆发", "剩余攻击必定暴击"),
    ];

    /// <summary>None outside the fight.</summary>
    public static WorldBossRoundBenefits? State => WorldBossBattle.Mechanics?.Benefits;
    /// <summary>This computer runs them.</summary>
    public static bool Host => WorldBossBattle.Ledger?.Reporter == true;

    /// <summary>For the overlay; empty without a benefit.</summary>
    public static string Line => State is { Kind: not WbBreakBenefit.None and var kind } ? $"【{_texts[(int)kind].Name}】{_texts[(int)kind].Description} · 本回合" : "";

    /// <summary>Draws a benefit for the round and applies it. Gives what the player is told.</summary>
    public static string OnBreak(BattleManager bm, Battler? breaker)
    {
        if (!BattleTuning.WorldBossBreakBuffsEnabled || breaker == null) return "";
        var kind = State!.Draw(TeamBattleClient.WhoOf(breaker), BattleTuning.WorldBossBreakWeights);
        if (kind == WbBreakBenefit.None) return "";
        foreach (var unit in bm.battlers) if (unit is { battlerTeam: BattlerTeam.Player, actorStat: { } member }) Help(unit, member, kind);
        BattleMenuPanel.GetInstance()?.RefreshBottom();
        if (kind == WbBreakBenefit.Shock) WorldBossBattle.Shock(ShockDamage, breaker);
        WorldBossBattle.BroadcastMechanics();
        return $"\n获得【{_texts[(int)kind].Name}】·{_texts[(int)kind].Description}（仅本回合）";
    }

    static void Help(Battler unit, ActorStat member, WbBreakBenefit kind)
    {
        if (kind == WbBreakBenefit.Thaw)
        {
            string who = TeamBattleClient.WhoOf(unit);
            unit.RemoveBuff(BuffID.bingdong);
            if (WorldBossBattle.Mechanics!.Thaw(who)) unit.Get<WorldBossFreezeVisual>()?.End();
            State!.RestoreAction(who);
        }
        else if (member.hp > 0 && kind == WbBreakBenefit.Repair) member.OnAddHp((int)(member.GetHpMax() * 0.3f));
        else if (member.hp > 0 && kind == WbBreakBenefit.Supply) unit.tankStat?.OnAddSp((int)(unit.tankStat.GetSpMax() * 0.2f));
    }

    // ---- Actions ----

    /// <summary>During an extra action only its unit may choose.</summary>
    public static bool CanCommand(Battler actor) => State is not { InExtraAction: true } state || state.ExtraActor == TeamBattleClient.WhoOf(actor);
    /// <summary>Names the open window to the mate, so that no late command of his gets into the next one. The same in all other battles.</summary>
    public static (int Round, int Phase) CommandWindow => (WorldBossBattle.Mechanics?.Round ?? 0, State?.Phase ?? 0);
    public static string CommandWindowKey => $"wb:{CommandWindow.Round}:{CommandWindow.Phase}";
    /// <summary>Whoever is thawed later in the round acts after all.</summary>
    public static void NoteFrozenSkip(Battler actor) => State?.NoteSkip(TeamBattleClient.WhoOf(actor));

    /// <summary>The next attacker fires everything that he has.</summary>
    public static void BeforeAction(BattleCommand command)
    {
        if (Host && !command.wbBarrageExtra && WorldBossBattle.IsWeaponAttack(command) && command.CheckCanUse(false) && State!.TakeBarrage()) State.barrage = (command, EveryWeapon(command));
    }

    /// <summary>His other shots follow at once.</summary>
    public static void AfterAction(BattleManager bm, BattleCommand command)
    {
        if (State is not { } state || state.barrage.After != command) return;
        var shots = state.barrage.Shots;
        state.barrage = default;
        if (command.user.Exists() && command.user.GetHp() > 0) foreach (var shot in Enumerable.Reverse(shots)) if (shot.CheckCanUse(false)) bm.OnAddBattleCommandToFirst(command.user, shot);
    }

    static BattleCommand[] EveryWeapon(BattleCommand first)
    {
        var user = first.user;
        var all = user.tankStat is { } tank ? tank.holes.Index().Where(hole => TypeOf(hole.Item) is { } type && DataUtil.IsTankWeapon(type)).Select(hole => BattleCommand.NewForTankWeapon(user, hole.Item, hole.Index))
            : (user.actorStat?.equiped ?? []).Take(3).Where(item => TypeOf(item) == ItemType.HumanWeapon).Select(item => BattleCommand.NewForHumanWeapon(user, item));
        BattleCommand[] shots = [.. all.Where(shot => shot.CheckCanUse(false))];
        foreach (var shot in shots) (shot.wbBarrageExtra, shot.originTimesMod, shot.targets) = (true, 1, [.. first.targets ?? []]);
        return shots;

        static ItemType? TypeOf(ItemInstance? item) => item != null && DataUtil.TryGetItemData(item.id, out var data) ? data.itemType : null;
    }

    // ---- Damage ----

    static bool Helps(WbBreakBenefit kind, BattleCommand? command, Battler target) => State?.Kind == kind && WorldBossBattle.IsFixed(target) && WorldBossBattle.IsWeaponAttack(command);

    public static bool IgnoresDefense(BattleCommand? command, Battler target) => Helps(WbBreakBenefit.Pierce, command, target);
    public static bool GuaranteedCritical(BattleCommand? command, Battler target) => Helps(WbBreakBenefit.Burst, command, target);
    public static int Amplify(int damage, BattleCommand? command, Battler target) =>
        command?.originType == BattleCommanType.TankAmmo && BattleTuning.IsPoyingAmmoId(command.originId) && Helps(WbBreakBenefit.Precision, command, target) ? (int)Math.Min(int.MaxValue, 3L * damage) : damage;
}

/// <summary>The benefit of one round, and the extra actions that it grants. Units are named by their keys.</summary>
public sealed class WorldBossRoundBenefits(int seed)
{
    const int HighestWeight = 1_000_000;

    /// <summary>Other numbers than those that choose the shield: its element must not tell the benefit.</summary>
    readonly Random _random = new(seed ^ 0x3571A42);
    readonly Queue<string> _extra = [];
    readonly HashSet<string> _skipped = [];

    public WbBreakBenefit Kind { get; private set; }
    /// <summary>Whose extra action runs; empty for nobody.</summary>
    public string ExtraActor { get; private set; } = "";
    public bool InExtraAction => ExtraActor != "";
    /// <summary>Counts the further command windows of a round, so that no command for one gets into another.</summary>
    public int Phase { get; private set; }
    /// <summary>Extra actions still to come.</summary>
    public int ExtraCount => _extra.Count;
    /// <summary>The shots that follow a command.</summary>
    public (BattleCommand? After, BattleCommand[] Shots) barrage;
    bool _isBarragePending;

    public void Clear()
    {
        (Kind, ExtraActor, Phase, _isBarragePending, barrage) = (WbBreakBenefit.None, "", 0, false, default);
        _extra.Clear();
        _skipped.Clear();
    }

    /// <summary>One a round.</summary>
    public WbBreakBenefit Draw(string breaker, int[] weights)
    {
        if (Kind != WbBreakBenefit.None || weights.Length != (int)WbBreakBenefit.Burst || weights.Any(weight => weight is < 0 or > HighestWeight) || weights.Sum() < 1) return WbBreakBenefit.None;
        int left = _random.Next(weights.Sum());
        Kind = (WbBreakBenefit)(1 + Array.FindIndex(weights, weight => (left -= weight) < 0));
        _isBarragePending = Kind == WbBreakBenefit.Barrage;
        for (int i = 0; i < Kind switch { WbBreakBenefit.Reorganize => 1, WbBreakBenefit.Surround => 2, _ => 0 }; i++) _extra.Enqueue(breaker);
        return Kind;
    }

    public bool TakeBarrage()
    {
        bool was = _isBarragePending;
        _isBarragePending = false;
        return was;
    }

    public void NoteSkip(string who) => _skipped.Add(who);
    /// <summary>Only for who has lost one.</summary>
    public void RestoreAction(string who) { if (_skipped.Remove(who)) _extra.Enqueue(who); }

    /// <summary>Gives the key of the unit that acts; empty for none.</summary>
    public string BeginExtraAction()
    {
        if (InExtraAction || !_extra.TryDequeue(out string? who)) return "";
        Phase++;
        return ExtraActor = who;
    }
    public void FinishExtraAction() => ExtraActor = "";

    /// <summary>As they stand at the one who runs the fight.</summary>
    public void Restore(WbBreakBenefit kind, string extraActor, int phase) => (Kind, ExtraActor, Phase) = (kind, extraActor, phase);
}

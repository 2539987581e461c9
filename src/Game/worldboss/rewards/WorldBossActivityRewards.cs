namespace VantorNet.WorldBoss;

/// <summary>
/// The titles and the attack effect that stay after the event. The server knows who wears them: the own ones are told with the energy, those of team-mates when a
/// fight against the boss begins.
/// </summary>
public static class WorldBossActivityRewards
{
    const int Resistance = 20;
    const float Critical = 0.05f;

    static long _owner;
    /// <summary>By title: who of the own party wears it. Of two titles the first is shown.</summary>
    static (string Title, string? Actor)[] _own = [];
    static readonly HashSet<(long Account, string Title)> _inFight = [];
    static WbAttackEffect? _effect;
    /// <summary>Each account has one at most.</summary>
    static readonly Dictionary<long, WbCosmeticRight> _effectsInFight = [];

    static bool IsMine => SaveManager.OnlineMode && _owner > 0 && _owner == NetSession.AccountId;

    public static void Accept(WbEnergy energy)
    {
        // Below 0 it is not told.
        if (energy.goldBalance is >= 0 and <= int.MaxValue) SaveManager.GetSavePlayer()!.gold = (int)energy.goldBalance;
        _owner = NetSession.AccountId;
        _own =
        [
            (EventItem.Disaster, energy.disasterTitleOwned ? energy.disasterTitleActorId : null),
            (EventItem.FinalHit, energy.finalHitTitleOwned ? energy.finalHitTitleActorId : null),
            (EventItem.Fisher, energy.fishingTitleOwned ? energy.fishingTitleActorId : null),
        ];
        _effect = energy.attackEffect;
        HeadNamePlate.AssignLocalTeam();
    }

    public static void Clear()
    {
        (_owner, _own, _effect) = (0, [], null);
        _inFight.Clear();
        _effectsInFight.Clear();
        HeadNamePlate.AssignLocalTeam();
    }

    /// <summary>What everybody in a fight against the boss wears.</summary>
    public static void BattleRights(WbTitleRight[]? titles, WbCosmeticRight[]? effects)
    {
        _effectsInFight.Clear();
        foreach (var own in (effects ?? []).Where(right => WorldBossAttackEffect.Of(right.effectId) != null).GroupBy(right => right.ownerAccountId))
            if (own.ToArray() is [{ ownerAccountId: > 0, scope: "account", permanent: true, equipped: true, expiresAt: 0 } only]) _effectsInFight[own.Key] = only;
        _inFight.Clear();
        foreach (var right in titles ?? []) if (right is { ownerAccountId: > 0, titleId: not null, actorId.Length: > 0 }) _inFight.Add((right.ownerAccountId, right.titleId));
    }

    public static string? TitleFor(string actorId) => IsMine && actorId != "" ? Array.Find(_own, own => own.Actor == actorId).Title : null;

    /// <summary>Titles make nobody stronger on the map.</summary>
    public static int TitleBonus(ActorStat actor) => 0;
    /// <summary>For the account that plays here.</summary>
    public static int LocalFishingResistanceBonus() => IsWorn(EventItem.Fisher) ? Resistance : 0;
    /// <summary>Whoever wears it: the whole party has it.</summary>
    public static int FishingResistanceBonus(Battler unit) => Has(unit, EventItem.Fisher) ? Resistance : 0;
    public static float FinalTitleCriticalBonus(Battler unit) => unit?.actorStat != null && Has(unit, EventItem.FinalHit) ? Critical : 0;

    /// <summary>True when the weapon strikes with an effect; then it calls back.</summary>
    public static bool TryImpact(BattleCommand command, Battler target, Action done)
    {
        if (EffectOf(command) is not { } effect) return false;
        BattleManager.instance.StartRoutine(effect.Strike(target), onEnd: done);
        return true;
    }

    /// <summary>Where tanks have skins of their own, no weapon has one.</summary>
    public static WorldBossAttackEffect? EffectOf(BattleCommand command)
    {
        if (WorldBossVehicleSkins.Enabled || !SaveManager.OnlineMode || command.itemInstance is not { } weapon || command.user is not { battlerTeam: BattlerTeam.Player }) return null;
        long account = BattleUnitId.OwnerOf(command.user);
        var (id, wearer) = WorldBossBattle.Active && _effectsInFight.TryGetValue(account, out var right) ? (right.effectId, right.weaponInstanceId)
            : IsMine && account == _owner ? (_effect?.id, _effect?.weaponInstanceId) : default;
        return wearer == weapon.instanceId && WorldBossAttackEffect.Of(id) is { } effect && effect.Fits(weapon) ? effect : null;
    }

    static bool IsWorn(string title) => IsMine && !string.IsNullOrEmpty(Array.Find(_own, own => own.Title == title).Actor);

    static bool Has(Battler? unit, string title)
    {
        if (!SaveManager.OnlineMode || unit is not { battlerTeam: BattlerTeam.Player }) return false;
        long account = BattleUnitId.OwnerOf(unit);
        return WorldBossBattle.Active ? _inFight.Contains((account, title)) : account == _owner && IsWorn(title);
    }
}

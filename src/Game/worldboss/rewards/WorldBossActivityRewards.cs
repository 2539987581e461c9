namespace VantorNet.WorldBoss;

/// <summary>
/// The titles that stay after the event. The server knows who wears them: the own ones are told with the energy, those of team-mates when a fight against the boss begins.
/// </summary>
public static class WorldBossActivityRewards
{
    const int Resistance = 20;
    const float Critical = 0.05f;

    static long _owner;
    /// <summary>By title: who of the own party wears it. Of two titles the first is shown.</summary>
    static (string Title, string? Actor)[] _own = [];
    static readonly HashSet<(long Account, string Title)> _inFight = [];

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
        HeadNamePlate.AssignLocalTeam();
    }

    public static void Clear()
    {
        (_owner, _own) = (0, []);
        _inFight.Clear();
        HeadNamePlate.AssignLocalTeam();
    }

    /// <summary>What everybody in a fight against the boss wears.</summary>
    public static void BattleRights(WbTitleRight[]? titles)
    {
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

    static bool IsWorn(string title) => IsMine && !string.IsNullOrEmpty(Array.Find(_own, own => own.Title == title).Actor);

    static bool Has(Battler? unit, string title)
    {
        if (!SaveManager.OnlineMode || unit is not { battlerTeam: BattlerTeam.Player }) return false;
        long account = BattleUnitId.OwnerOf(unit);
        return WorldBossBattle.Active ? _inFight.Contains((account, title)) : account == _owner && IsWorn(title);
    }
}

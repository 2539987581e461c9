namespace VantorNet.WorldBoss;

/// <summary>Titles and effects that stay after the event.</summary>
public static class WorldBossActivityRewards
{
    /// <summary>Titles are for show.</summary>
    public static int TitleBonus(ActorStat actor) => 0;
    [NotBuilt] public static string? TitleFor(string actorId) => null;
    [NotBuilt] public static float FinalTitleCriticalBonus(Battler unit) => 0;
    [NotBuilt] public static int FishingResistanceBonus(Battler unit) => 0;
    /// <summary>For the account that plays here.</summary>
    [NotBuilt] public static int LocalFishingResistanceBonus() => 0;
}

/// <summary>The menu in which they are worn.</summary>
public sealed class WorldBossCosmeticMenu
{
    [NotBuilt] public static void OpenSkins(Action done) => done();
    [NotBuilt] public static void OpenTitles(Action done) => done();
}

/// <summary>The event's things in the bag.</summary>
public static class WorldBossBagActions
{
    /// <summary>False for any other item.</summary>
    /// <param name="returned">When the player is done with it.</param>
    [NotBuilt] public static bool TryUse(ItemInstance item, Action returned) => false;
}

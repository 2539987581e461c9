namespace Vantor;

/// <summary>Whatever of the event stands or happens in the world.</summary>
public sealed partial class WorldBossFeature
{
    /// <summary>In the order in which they have their turn.</summary>
    static readonly (string Name, Action<WorldBossFeature, GameManager> Tick)[] Places =
    [
        ("champion", (owner, world) => WorldBossChampionScene.Tick(world, owner.worldMarkers?.champion)),
        ("true body", (owner, world) => WorldBossTrueBodyScene.Tick(world, owner.IsStillInvestigating ? null : owner.worldMarkers)),
        ("posters", (owner, world) => WorldBossWantedPosters.Tick(world, owner.services!.Energy)),
        ("merchant", (owner, world) => WorldBossMerchantScene.Tick(world, owner.services!)),
        ("treasure", (_, world) => WorldBossTreasure.Tick(world)),
        ("shadows", (owner, world) => WorldBossEnergyScene.Tick(world, owner.services!)),
        ("prelude", (owner, world) => owner.prelude!.Tick(world)),
    ];

    readonly HashSet<string> _failedPlaces = [];

    /// <summary>One that fails is logged once and keeps nobody else from his turn.</summary>
    void TickPlaces()
    {
        if (GameManager.instance is not { } world || !world.Exists()) return;
        foreach (var (name, tick) in Places)
        {
            try { tick(this, world); }
            catch (Exception error) { if (_failedPlaces.Add(name)) Log.Error($"[WorldBoss] {name}: {error.Message}"); }
        }
    }

    /// <summary>Asks the server about something on the map. The world stands still until the answer.</summary>
    /// <param name="otherwise">Instead of it, after a failure was told.</param>
    public static async void AskOnMap(Func<Task> ask, Action then, Action? otherwise = null)
    {
        var (world, services) = (GameManager.instance, WorldBossOnlineServices.Current);
        string? failure = null;
        using (world.Hold())
        {
            try { await ask(); }
            catch (Exception problem) { failure = ReasonOf(problem); }
        }
        if (!world.Exists() || world.BattleSceneBusy()) return;
        if (services?.Live != true) return;
        if (failure != null) WorldBossPreludeScene.Message(failure, otherwise); else then();
    }

    /// <summary>For the player.</summary>
    public static string ReasonOf(Exception problem)
    {
        Log.Warning("[WorldBoss] " + problem.Message);
        return problem is WbException ? problem.Message : "操作未完成，请刷新重试";
    }
}

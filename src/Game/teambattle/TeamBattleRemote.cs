namespace Vantor;

/// <summary>What a game makes of the other one's words: a guest follows his host's battle, a host takes his guest's orders.</summary>
public static partial class TeamBattleRemote
{
    public static bool IsWorldReady() => Scenes.IsLoaded(SceneID.Game);

    // ---- Units, as both sides name them ----
    static Battler Find(string who) => BattleUnitId.LegacyFindByWho(who) ?? throw new KeyNotFoundException($"FindByWho 找不到该单位 {who}");

    /// <summary>None for no targets: then the action chooses.</summary>
    public static List<Battler>? ResolveWhoList(string whoList) =>
        whoList.Split('|').Select(BattleUnitId.LegacyFindByWho).OfType<Battler>().ToList() is { Count: > 0 } units ? units : null;
}

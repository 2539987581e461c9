/*
 * Keeps one statue on a fixed cell of the active town and reads out its champion's name and damage
 * on interaction. Tick gives WorldBossFigure the cell and the pair of activity and account; when
 * that pair changes, the old statue goes and a fresh copy receives the new champion.
 */
namespace Vantor;

/// <summary>In the towns stands a statue of who has hit the last boss hardest.</summary>
public sealed class WorldBossChampionScene : Component, I_Event
{
    static readonly Dictionary<string, (int X, int Y)> Cells = new()
    {
        ["霜野"] = (-4, -10), ["岩渡C"] = (-3, 1), ["麦塘"] = (-7, 3), ["苇泊"] = (-6, 0), ["Dovrin镇"] = (3, -18), ["砂原"] = (-2, -2), ["乌岭"] = (6, -3),
    };

    static readonly WorldBossFigure _statue = new();

    WbChampion _champion = new();

    public static void Tick(GameManager world, WbChampion? champion)
    {
        // A scene without a cell, a missing champion, or an account or damage of zero gives a null
        // map, on which Show removes the statue.
        bool isHere = Cells.TryGetValue(world.activeGameSceneId, out var cell) && champion is { accountId: > 0, damage: > 0 };
        _statue.Show(world, isHere ? world.activeGameSceneId : null, cell.X, cell.Y, (champion?.activityId, champion?.accountId), map =>
        {
            var statue = Templates.Need("WorldBoss/ChampionStatue").Copy(map);
            statue.Need<WorldBossChampionScene>()._champion = champion!;
            return statue;
        });
    }

    public void ExcuteEvent(Action onFinish) =>
        WorldBossPreludeScene.Message($"断章之影·讨伐冠军\n{WorldBossPanel.Safe(_champion.name ?? "猎人")}\n本场累计伤害 {_champion.damage:N0}", onFinish);
}

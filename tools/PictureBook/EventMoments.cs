/*
 * Holds captions and conditions for the book of the world event. PlayTheEvent gives them to Book,
 * which waits for one at a time and takes its picture a set number of frames after it came true.
 * The conditions go through Sight or read the game's own panels and battle state.
 */
using System.Numerics;
using Vantor;
using Vantor.Testing;
using static Sight;

/// <summary>The world event, from the first rumour to what friends leave behind.</summary>
static class EventMoments
{
    /// <summary>
    /// WorldBossPanel.IsOpen has to stand before Instance!, since the condition is also tested in
    /// frames without the panel. The last entry needs both of its conditions in the same frame.
    /// </summary>
    public static readonly Moment[] All =
    [
        new("The tavern has heard something.", () => Hears("砂原酒吧"), 15),
        new("The office writes everything down.", () => Hears("砂原猎人事务所"), 15),
        new("In the marsh waits what somebody has left behind.", () => Fights("阙文残影·衰毒出现了"), 80),
        new("Another tavern, another rumour.", () => Hears("乌岭旅馆"), 15),
        new("Below the old hospital waits the other half of it.", () => Fights("阙文残影·怒火出现了"), 80),
        new("The headquarters call everybody to the hunt.", () => Tells("提高我们的战斗力"), 10),
        new("A cross on a map, and a shovel.", () => Hears("大地图")),
        new("His shadows stroll over the land. This one waits for somebody.", () => MeetsAShadow(2.5f)),
        new("Where it stood, something glints for whoever has a detector.", () => Tells("处残念"), 50),
        new("The one whom all are looking for.", () => IsNear("断章之影·真身", 2)),
        new("What he has left, and what he costs.", () => WorldBossPanel.IsOpen && WorldBossFeature.Instance!.CanChallenge(inTeam: false), 40),
        new("Six shields, each with a weak point.", () => WorldBossBattle.Active && BattleMenuPanel.instance is { HasFocus: true }, 55),
        new("His arm is a gun.", new Shot(() => Fights("BOSS发动强力单体攻击"), 20), Sight.After(15), Sight.After(15), Sight.After(15)),
        new("It reaches everybody.", new Shot(() => Fights("BOSS发动群体攻击"), 20), Sight.After(15), Sight.After(15), Sight.After(15)),
        new("How he fell.", new Shot(() => CanvasManager.instance.Entity.GetAll<WorldBossVictoryFilm>().Any(film => film.Entity.Shown && film.ended != null), 60), Sight.After(110), Sight.After(110), Sight.After(100)),
        new("The square of those who made it.", () => IsOn("共创者广场")),
        new("Friends have left something.", () => Hears("共创者广场") && Tells("获得")),
    ];

    /// <summary>
    /// True only outside battle, while the world is not paused and a shadow is nearer to the leader
    /// than cells; at exactly that distance it is still false. A missing world, leader or active
    /// scene gives false too, through the patterns and the final == true.
    /// </summary>
    static bool MeetsAShadow(float cells) =>
        BattleManager.GetInstance() == null && GameManager.GetInstance() is { Leader: { } leader } world && !world.isPause
        && world.GetSceneActive()?.GetAll<WorldBossEnergyScene>().Any(shadow => Vector3.Distance(shadow.Entity.Position, leader.Entity.Position) < cells) == true;
}

/*
 * Conditions that a Shot waits on, read from the running game each time they are asked: a text on
 * a panel, a map the party stands on, a thing close to the leader.
 */
using System.Numerics;
using Vantor;
using Vantor.Engine;
using Vantor.Testing;

/// <summary>What a moment waits for, as the player sees it.</summary>
static class Sight
{
    static bool InBattle => BattleManager.GetInstance() != null;
    /// <summary>
    /// Without a battle this is false, whatever message came last.
    /// </summary>
    public static bool Fights(string message) => InBattle && BattleMsgPanel.LastMsg.Contains(message, StringComparison.Ordinal);
    public static bool Tells(string text) => AsidePanel.instance.Exists() && AsidePanel.instance.Entity.Shown && Shows(AsidePanel.instance.Entity, text);
    /// <summary>The whole line stands in the dialogue box.</summary>
    public static bool Says(string text) => TalkPanel.instance.Exists() && TalkPanel.instance is { isAniming: false, Entity.Shown: true } && Shows(TalkPanel.instance.Entity, text);
    /// <summary>Anybody says anything there.</summary>
    public static bool Hears(string map) => !InBattle && GameManager.GetInstance() is { Leader: not null } && Player.Map == map && (Says("") || Tells("") && !AsidePanel.instance.isAniming);
    /// <summary>
    /// The text has to stand within a single shown Text part, so words spread over two parts are
    /// not found. An empty text matches any shown part, which is how Hears asks whether a box has
    /// anything open.
    /// </summary>
    static bool Shows(Entity panel, string text) => panel.GetAll<Text>().Any(part => part.Entity.Shown && part.Content.Contains(text, StringComparison.Ordinal));

    /// <summary>
    /// False during a battle, without a leader, or when the place is not found in the active scene.
    /// Exactly cells away is not near.
    /// </summary>
    public static bool IsNear(string place, float cells) =>
        !InBattle && GameManager.GetInstance() is { Leader: { } leader } world && world.GetSceneActive()?.Find(place) is { } there
        && Vector3.Distance(leader.Entity.Position, there.Position) < cells;

    /// <summary>The party can go on there.</summary>
    public static bool IsOn(string map) => GameManager.GetInstance() != null && Player.Map == map && Player.IsFree;
    /// <summary>One room after the other.</summary>
    public static Shot[] Rooms(params string[] maps) => [.. maps.Select(map => new Shot(() => IsOn(map)))];
    public static Shot After(int frames) => new(() => true, frames);
}

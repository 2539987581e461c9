/*
 * Looks around the leader for hidden items and tanks not yet claimed and returns the text to show.
 * Scan filters by state and distance and ranks the rest; Describe words the way to the first.
 * Neither changes the save.
 */
namespace Vantor;

/// <summary>A device that tells how many hidden things are near, and the way to the nearest.</summary>
public static class HiddenItemDetector
{
    /// <summary>In cells, with room for a leader who does not stand quite on his cell.</summary>
    const float Reach = 3.01f;

    public static string Scan()
    {
        if (GameManager.GetInstance() is not { } world || !world.player.Exists() || !world.gameSceneRoot.Exists() || SaveManager.GetSavePlayer() is not { } save) return "现在无法探测。";
        if (Scenes.IsLoaded(SceneID.Battle)) return "战斗中无法探测。";
        var leader = world.player.Position;
        // Items that hold nothing are left out, as are those whose flag in the save is not 0.
        var items = world.gameSceneRoot.GetAll<Event_HideItem>().ToArray()
            .Where(item => item.On && item.Entity.Shown && item.getItemNum > 0 && item.getItemId is not (null or "" or "null") && save.GetEventStat(world.GetEventId(item.Entity)) == 0).Select(item => item.Entity);
        var tanks = world.gameSceneRoot.GetAll<Event_HideTank>().ToArray().Where(tank => tank.On && tank.Entity.Shown && tank.IsUnclaimed(save)).Select(tank => tank.Entity);
        // Each axis is bounded on its own, so (3, 3) is in reach; the nearest has the smallest sum
        // of both, and names settle ties.
        var near = items.Concat(tanks).Select(thing => (thing.Name, Way: thing.Position - leader))
            .Where(found => Math.Abs(found.Way.X) <= Reach && Math.Abs(found.Way.Y) <= Reach)
            .OrderBy(found => Math.Abs(found.Way.X) + Math.Abs(found.Way.Y)).ThenBy(found => found.Name, StringComparer.Ordinal).ToList();
        return near.Count == 0 ? "附近没有探测到隐藏道具。" : $"发现{near.Count}处隐藏道具。\n最近：{Describe(near[0].Way)}。\n到达后按<key=A>调查。";
    }

    static string Describe(Vector3 way)
    {
        // East and north are positive: (-2.1, 0.9) becomes two cells west, one north.
        var (x, y) = ((int)MathF.Round(way.X), (int)MathF.Round(way.Y));
        string[] parts = [x == 0 ? "" : (x < 0 ? "向西" : "向东") + Math.Abs(x) + "格", y == 0 ? "" : (y < 0 ? "向南" : "向北") + Math.Abs(y) + "格"];
        return (x, y) == (0, 0) ? "就在脚下" : string.Join("，", parts.Where(part => part != ""));
    }
}

/*
 * Decides what happens when one of the event's items is used, and does the detector's search
 * itself. TryUse claims the item or gives false; a claimed one leads to a text, a picture, the
 * reward bag or the scan, and the callback is handed on to whichever ends the matter. The scan
 * refreshes the points from the server, keeps those near the player on the present map and has the
 * scene reveal them.
 */
namespace VantorNet.WorldBoss;

/// <summary>The event's things in the bag.</summary>
public static class WorldBossBagActions
{
    /// <summary>Cells, and a little for whoever does not stand quite in the middle of his.</summary>
    const float DetectorReach = 3.01f;

    /// <summary>False for any other item.</summary>
    /// <param name="returned">When the player is done with it.</param>
    public static bool TryUse(ItemInstance item, Action returned)
    {
        if (item.id is not (EventItem.Detector or EventItem.TreasureMap) && !WorldBossPhaseTwoBag.IsBagItem(item.id) && !WorldBossRewardBag.Handles(item.id)) return false;
        // Possession and battle come first, so no item acts before both are checked. The last
        // branch is left for the collector and the residue, which only show their description.
        if (item.num < 1 || !SaveManager.GetSavePlayer()!.items.Contains(item)) Notice("未持有这件道具。", returned);
        else if (HotfixBridge.IsInBattle()) Notice("战斗中无法使用。", returned);
        else if (item.id == EventItem.Detector) Scan(returned);
        else if (WorldBossRewardBag.Handles(item.id)) WorldBossRewardBag.Use(item.id, returned);
        else if (item.id == EventItem.TreasureMap) WorldBossPicturePanel.OpenTreasure(returned);
        else if (item.id == EventItem.Wanted) WorldBossPicturePanel.OpenWanted(returned);
        else if (item.id == EventItem.Intel) Read((HumanGear.DataOf(item)?.useText ?? "").Split("\n\n"), returned);
        else Notice(HumanGear.DataOf(item)?.description ?? "", returned);
        return true;
    }

    /// <summary>
    /// Closing one page opens the next, and the callback waits for the last. Split gives at least
    /// one part, so even an empty text has a page 0.
    /// </summary>
    static void Read(string[] pages, Action returned) => Notice(pages[0], pages.Length > 1 ? () => Read(pages[1..], returned) : returned);

    internal static void Notice(string text, Action returned)
    {
        MenuPanel.instance.activeUI = null;
        AsidePanel.instance.Open(text, () => { }, () =>
        {
            AsidePanel.instance.Close();
            returned();
        }, true);
    }

    /// <summary>Looks for what shadows have left nearby, and makes it visible.</summary>
    static async void Scan(Action returned)
    {
        if (WorldBossOnlineServices.Current is not { Live: true } services) { Notice("请连接活动服务器后探测残念。", returned); return; }
        MenuPanel.instance.activeUI = null;
        string found;
        using (GameManager.instance.Hold())
        {
            try
            {
                await services.RefreshEnergyPoints();
                found = Reveal(services);
            }
            catch (Exception problem) { found = WorldBossFeature.ReasonOf(problem); }
        }
        // The connection may have ended during the wait. Then the result is not shown, but the
        // callback still runs.
        if (services.Live) Notice(found, returned); else returned();
    }

    static string Reveal(WorldBossOnlineServices services)
    {
        if (services.Energy is not { open: 1 } || GameManager.instance is not { player: { } player } world || world.GetSceneActive() is not { } map) return "当前没有可探测的活动残念。";
        var here = map.ToLocal(player.Position);
        // Half a cell is added to measure from the middle of the point's cell. Each axis is
        // checked alone, so the reach is a square: from 10.5, a point at x 13 is 3 away and
        // counts, one at 14 is 4 away and does not. The order is by both distances added, which
        // makes near[0] the closest on foot.
        var near = (services.Shadows?.hidden ?? []).Where(point => point.mapId == map.Name).Select(point => (Point: point, X: point.x + 0.5f - here.X, Y: point.y + 0.5f - here.Y))
            .Where(place => MathF.Abs(place.X) <= DetectorReach && MathF.Abs(place.Y) <= DetectorReach).OrderBy(place => MathF.Abs(place.X) + MathF.Abs(place.Y)).ToArray();
        if (near.Length == 0) return "附近没有探测到残念。\n请在已消散残影附近寻找。";
        WorldBossEnergyHiddenScene.Reveal(services, map, near.Select(place => place.Point));
        string way = string.Join('，', new[] { Way(near[0].X, "向西", "向东"), Way(near[0].Y, "向南", "向北") }.Where(part => part != ""));
        return $"发现{near.Length}处残念。\n" + (way == "" ? "最近的就在脚下，按<key=A>调查。" : $"最近：{way}。\n走到地面闪光点上按<key=A>调查。");
    }

    /// <summary>
    /// Rounds to whole cells: -1.6 on the first axis gives 向西2格. Zero gives an empty text, which
    /// the caller drops; with both empty the player stands on the point.
    /// </summary>
    static string Way(float distance, string back, string ahead) => (int)MathF.Round(distance) switch { 0 => "", < 0 and var cells => $"{back}{-cells}格", var cells => $"{ahead}{cells}格" };
}

/*
 * Answers what happens when the player uses a door, the lift, the power computer or a chest in the
 * tower. UsePortal and DismountBeforeDoor both ask Refusal, which reads the mission flags and
 * gives back the text to show, or null when the way is free. RestoreLift and OpenChest change
 * flags, save them and then redraw the maps, so that the maps are drawn from the new state. While
 * _runningAction is set, ways and chests finish at once without doing anything.
 */
namespace Vantor;

/// <summary>Ways, the computer and the chests of the tower.</summary>
public static partial class GuanghuanTowerMission
{
    const int ChestGold = 1465;
    const string OnFoot = "楼里只能步行，先下车吧。";

    /// <summary>
    /// Floors are told by name: "光环大楼6F" is one, while the forecourt is ruled out whatever its name
    /// begins with.
    /// </summary>
    internal static bool IsFloor(string map) => map.StartsWith("光环大楼", StringComparison.Ordinal) && map != GuanghuanTowerMap.Outside;

    /// <param name="map">None on the open world.</param>
    public static void UsePortal(GuanghuanPortal? portal, GuanghuanTowerMap? map, Action onFinish)
    {
        if (portal == null || _runningAction) onFinish();
        else if (Refusal(portal) is { } why) Message(why, onFinish);
        else if (portal.kind == "lift") OpenLift(map!.Layout!.mapId.Replace("光环大楼", ""));
        else
        {
            AudioSEManager.instance.OnPlayerTp();
            World.OnTP(portal.targetMap, portal.targetAnchor, needFadeIn: true);
            onFinish();
        }
    }

    /// <summary>True when the party gets off before the tower instead of taking the step: from a tank that stands in the door nobody could walk in.</summary>
    public static bool DismountBeforeDoor(Vector3 destination)
    {
        if (!World.Exists() || World.GetSceneActive()?.Get<GuanghuanTowerMap>()?.Layout is not { } map || Save.GetOnTankHumanNum() == 0) return false;
        var door = map.portals.Find(portal => IsFloor(portal.targetMap) && (portal.col, portal.row) == MapLayout.CellOf(destination));
        // Refusal hands out the OnFoot text only when no earlier reason holds, so comparing the
        // text shows that the tank is the sole hindrance. Before "ghl-entry", for instance, this
        // gives false and the party stays in the tank.
        if (door == null || Refusal(door) != OnFoot) return false;
        Message(OnFoot, World.DoAllActorDownTank);
        return true;
    }

    /// <summary>Why nobody may go there now. The first reason counts.</summary>
    static string? Refusal(GuanghuanPortal portal)
    {
        bool escapes = Is("ghl-escape") && !Is("ghl-clear");
        if (portal.targetMap == GuanghuanTowerMap.Top && !HasPower) return "先跟着女孩找到3楼供电房，打开计算机恢复电梯供电。";
        // Doors are exempt, so during the escape this stops other ways out, such as the lift,
        // until the charges are planted.
        if (portal.targetMap == GuanghuanTowerMap.Outside && escapes && !Is("ghl-planted") && portal.kind != "door") return "先乘电梯回1楼，等兹码装好炸药，再一起撤出去。";
        if (portal.id == "world-return" && escapes) return "先跟兹码和女儿到安全位置，等大楼爆炸。";
        if (portal.kind == "next") return Is("ghl-clear") ? null : "大楼挡住了去对岸的路。";
        if (IsFloor(portal.targetMap))
        {
            if (Is("ghl-clear")) return "大楼已经倒塌了。";
            if (!Is("ghl-entry")) return "先问问门口的女孩，了解楼里的情况。";
            if (Save.GetOnTankHumanNum() > 0) return OnFoot;
        }
        return portal.kind == "lift" && !Is("ghl-power") ? "电梯没有电。楼内的计算机可以恢复供电。" : null;
    }

    static void OpenLift(string floor) =>
        LiftPanel.instance.Open(floor, [.. LiftFloors.Select(number => new LiftData { id = number + "F", locId = $"光环大楼{number}F", tpId = "lift" })]);

    /// <summary>The computer in the power room.</summary>
    public static void RestoreLift(Action onFinish)
    {
        if (Is("ghl-power")) Message("电梯已经恢复供电。", onFinish);
        else if (Flag("ghl-guide") <= 3) Message("先找到一路带你过来的女孩，听她说明电梯供电开关的位置。", onFinish);
        else Message("电梯恢复供电了。去21楼找兹码。", () =>
        {
            SetFlag("ghl-power", 1);
            StoryRuntime.SaveProgress();
            RefreshMaps();
            onFinish();
        });
    }

    /// <summary>
    /// Any other kind counts as the chest with the mask, here as well as in TakeOut.
    /// </summary>
    public static string ChestFlag(string kind) => kind switch { "chest_gold" => "ghl-chest-6", "chest_bar" => "ghl-chest-13", _ => "ghl-chest-19" };

    public static void OpenChest(string kind, Action onFinish)
    {
        string flag = ChestFlag(kind);
        if (_runningAction) onFinish();
        else if (Is(flag)) Message("箱子已经空了。", onFinish);
        else if (!Is("ghl-entry") || Is("ghl-clear")) Message("现在无法打开这个箱子。", onFinish);
        else
        {
            // The server pays for an empty chest only.
            SetFlag(flag, 1);
            string? found = TakeOut(kind, flag);
            // Only a refused gold claim gives null. The flag goes back to 0 so that the chest can
            // be tried again, and the save below records either outcome.
            if (found == null) SetFlag(flag, 0);
            StoryRuntime.SaveProgress();
            RefreshMaps();
            Message(found ?? "金币奖励暂未同步，请稍后再试。", onFinish);
        }
    }

    /// <summary>What the player is told; none when the server did not take the claim.</summary>
    static string? TakeOut(string kind, string flag)
    {
        if (kind == "chest_gold")
            return GoldIncome.Earn("event", ChestGold, "光环大楼6楼宝箱", () => VerifiedIncomeClient.Queue("event", ChestGold, [$"income-event-{Save.gameZhoumu}:{flag}"]))
                ? $"找到了{ChestGold}G！" : null;
        bool isBar = kind == "chest_bar";
        ItemUtil.AddItemInstanceToPlayer(new(isBar ? "ghl_gold_bar" : "ghl_face_mask", 1, false, 0, 0));
        return isBar ? "找到了金棒，放进了包裹！" : "找到了面罩，放进了包裹！";
    }
}

/*
 * Passes the use of a way, a figure, a chest or the computer on to GuanghuanTowerMission, together
 * with onFinish; GuanghuanTowerMap fills in the fields while it builds the map.
 */
namespace Vantor;

/// <summary>A way, a figure or a thing of the tower.</summary>
public sealed class GuanghuanInteraction : Component, I_Event
{
    public string kind = "";
    /// <summary>None on the open world.</summary>
    public GuanghuanTowerMap? map;
    public GuanghuanPortal? portal;

    public void ExcuteEvent(Action onFinish)
    {
        // The kind decides: "guide2" follows the girl at step 2, while a kind that matches no
        // test, such as "zima_exit", gets Zima's talk.
        if (kind == "portal") GuanghuanTowerMission.UsePortal(portal, map, onFinish);
        else if (kind.StartsWith("chest_", StringComparison.Ordinal)) GuanghuanTowerMission.OpenChest(kind, onFinish);
        else if (kind == "computer") GuanghuanTowerMission.RestoreLift(onFinish);
        else if (kind.StartsWith("guide", StringComparison.Ordinal) && int.TryParse(kind["guide".Length..], out int step)) GuanghuanTowerMission.FollowGirl(step, map, onFinish);
        else GuanghuanTowerMission.StartTalk(kind switch { "daughter" => "Talk_GHL_Daughter", "boss" => "Talk_GHL_Boss", _ => "Talk_GHL_Zima" }, onFinish);
    }
}

namespace Vantor;

/// <summary>Whatever a town's stories have a say in: its ways, and people without lines of their own.</summary>
public sealed class DovrinInteraction : Component, I_Event
{
    /// <summary>None on the open world.</summary>
    public DovrinTownMap? map;
    public DovrinPortal? portal;
    public string actorId = "";
    /// <summary>"portal", else that of the person.</summary>
    public string kind = "";

    public void ExcuteEvent(Action onFinish)
    {
        if (map == null)
        {
            if (portal != null) DovrinTownMission.UsePortal(portal, null, onFinish); else onFinish();
        }
        else if (!map.On || !map.Entity.Shown || map.DanceRunning) onFinish();
        else if (kind == "wuge-source") WugeVillageStory.Talk(map, actorId, onFinish);
        else if (kind == "solan-wuge-guide") SolanChapterStory.WugeGuide(map, onFinish);
        else if (kind == "solan-source") SolanChapterRuntime.Talk(map, actorId, onFinish);
        else if (kind == "wuge-dock") WugeDockMission.Talk(map, onFinish);
        else if (portal != null) DovrinTownMission.UsePortal(portal, map, onFinish);
        else DovrinTownMission.Talk(actorId == "" ? kind : actorId, map, onFinish);
    }
}

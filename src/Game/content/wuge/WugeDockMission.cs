namespace Vantor;

/// <summary>Who holds the landing stage of the village. He is offered by whatever of the kind "wuge-dock" is put on the map.</summary>
public static class WugeDockMission
{
    const string Village = "无歌村", WonFlag = "wuge-dock-won";

    static GameManager World => GameManager.instance;

    public static void Refresh(DovrinTownMap map)
    {
        if (map.Layout?.mapId == Village) map.SetActorActive("wuge-dock-varu", false);
    }

    public static void Talk(DovrinTownMap map, Action onFinish)
    {
        if (map.Layout?.mapId != Village || World.isPause || EventHelper.GetEventStat(WonFlag) == 1) { onFinish(); return; }
        SolanChapterStory.Ask(map, ["瓦鲁挡在码头前。"], ("迎战", () => BeginBattle(map)), ("离开", onFinish));
    }

    static void BeginBattle(DovrinTownMap map)
    {
        if (SaveManager.GetSavePlayer()!.GetTeamOrderList() is not [{ hp: > 0 }, ..]) return;
        World.Fight(PrefabUtil.GetEnemyGroupObj("EG_REGION_VARU"), banEscape: false, () =>
        {
            EventHelper.UpdateEventStat(WonFlag, 1);
            StoryRuntime.SaveProgress();
        }, () => Refresh(map));
    }
}

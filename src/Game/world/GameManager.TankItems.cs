namespace Vantor;

/// <summary>Tank tools that act on the world.</summary>
public sealed partial class GameManager
{
    /// <summary>The fax: back to the entrance, or to a base of the player's choice.</summary>
    public void OnUseTankTeleport()
    {
        var map = GetGameSceneContorl();
        if (map == null || string.IsNullOrEmpty(map.returnTpId))
        {
            TeleportPanel.instance.Open(true, GoToBase, null);
            return;
        }
        ChoicePanel.instance.Open([Answer("是的", () => OnTP(map.returnLocId, map.returnTpId, true)), Answer("算了", null)], 0);
        AsidePanel.instance.Open("传真ON\n是否返回入口？", () => { }, () => { }, false);

        ChoiceItem Answer(string text, Action? then) => new(text, () =>
        {
            AsidePanel.instance.Close();
            ChoicePanel.instance.Close();
            then?.Invoke();
        });
    }

    void GoToBase(string name, string locId, string tpId)
    {
        TeleportPanel.instance.Close(false);
        if (string.IsNullOrEmpty(name)) return;
        OnTP(locId, tpId, true);
    }

    /// <summary>Camping (露营): saves the game and gives everybody a rest.</summary>
    /// <param name="tankStat">Carries the item.</param>
    public void OnUseTankLuying(ItemInstance itemInstance, TankStat tankStat)
    {
        string name = itemInstance.GetShowName();
        // Towns and dungeons name a town, or a way back; the open world names neither.
        bool isOpenWorld = GetGameSceneContorl() is { } map && string.IsNullOrEmpty(map.townId + map.returnLocId + map.returnTpId);
        if (!isOpenWorld) { Tell("只能在大地图使用" + name); return; }
        Ask($"消耗{name}以更新存档，\n并使全体队员休息一次，\n可以吗？", 1, ("是", () => Camp(itemInstance, tankStat)), ("不是", null));
    }

    void Camp(ItemInstance item, TankStat tank)
    {
        tank.items.Remove(item);
        TankItemListPanel.GetInstance()?.Close();
        SleepOneNight(true, () =>
        {
            var save = Save;
            (save.locId, save.locX, save.locY) = (activeGameSceneId, player!.Position.X, player.Position.Y);
            // A save that fails tells the player itself; the night is over all the same.
            StoryRuntime.SaveNow();
            BlackPanel.instance.FadeOutFast(StoryHelper.OnEnd);
        });
    }

    /// <summary>A night in town. Everybody wakes beside that bed.</summary>
    public void SleepInBed(string locId, string tpId) => SleepOneNight(isCamp: false, () =>
    {
        StoryHelper.OnEnd();
        // Who cannot be brought to his bed wakes where he is.
        if (!OnTP(locId, tpId, needFadeIn: false)) BlackPanel.instance.FadeOutFast(null);
    });

    /// <summary>Everybody rests, and sprays wear off.</summary>
    /// <param name="isCamp">Skills come back as far as a camp allows.</param>
    /// <param name="onMorning">Ends the cutscene and takes the black cover away.</param>
    public void SleepOneNight(bool isCamp, Action onMorning)
    {
        StoryHelper.OnStart();
        var save = Save;
        save.restTimes++;
        (save.penwuId, save.penwuNum) = ("", 0);
        Music.Mute = true;
        AudioSEManager.instance.OnInn();
        BlackPanel.instance.FadeInFast(() =>
        {
            foreach (var member in save.actors) member.OnInn(isCamp);
            StoryHelper.Wait(1, () => { Music.Mute = false; onMorning(); });
        });
    }
}

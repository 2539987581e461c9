namespace Vantor;

/// <summary>Number Four (阿四) has stolen a master key and hides where nobody wants to look for him.</summary>
public sealed class Talk异形流氓 : StoryTalk
{
    const string Thief = "阿四", MonsterBeaten = "yixingyiguikill", MasterKey = "wannengyaoshi";
    /// <summary>The event flag of the second door.</summary>
    internal const string DoorOpen = "yixingnpckaimen";

    protected override void Write()
    {
        if (EventHelper.GetEventStat(MonsterBeaten) == 0)
        {
            Says(Thief, "我认，是我拿的！\n你还没问？\n那也饶了我吧！");
            Says(Thief, "异形藏在第三间\n房内的衣柜里！");
        }
        else if (EventHelper.GetEventStat(DoorOpen) == 0)
        {
            Says(Thief, "异形居然被打败了\n拜托，饶命！\n第二间房门已经给你打开了");
            Then(() =>
            {
                World.GetSceneActive()?.Get<SC_异形>()?.door?.Hide();
                EventHelper.UpdateEventStat(DoorOpen, 1);
                HandleTalk(Leave);
            });
        }
        else
        {
            if (Save.items.Exists(item => item.id == MasterKey)) Says(Thief, "万能钥匙可真是宝贝，\n什么锁都能开。\n嘴除外。");
            Says(Thief, "求你告诉\n高老大大人\n我没想偷万能钥匙");
        }
    }
}

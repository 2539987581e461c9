/*
 * Plays two story scenes in the full game through the helpers Player and Conversation, as a player
 * would walk and talk. One follows the quest of the blue device from whoever sends the player to
 * the mayor's reward, the other the waking scene at the mayor's.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class BlueDeviceTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// Two people can send the player. The first needs no answers, so the params array is empty.
    /// </summary>
    [Theory]
    [InlineData("砂原", "Shayuan_npc04")]
    [InlineData("砂原镇长家", "镇长巴斯", "没事...")]
    public void The_device_below_the_cliff_leads_back_to_the_mayor(string place, string sender, params string[] answers)
    {
        using var game = TestGame.World(StrongParty.Begin);
        Player.TravelTo("大地图");
        Assert.False(Player.Sees("蓝匣子"));             // nobody reads the plate before he was sent
        Player.TravelTo(place);
        Player.Tell(sender, answers);
        Player.TravelTo("大地图");
        Player.Use("蓝匣子");
        Assert.Equal("0002", TaskHelper.GetTaskStatCode(TaskID.MQ001));
        // The device must stay gone after a restart, so its use has to be in the save.
        Player.Restart();
        Assert.False(Player.Sees("蓝匣子"));

        Player.TravelTo("砂原镇长家");
        // Read just before the reward, as the gold at this point is not fixed. The second talk
        // must not pay the 20 again.
        long gold = Save.gold;
        Player.Use("镇长巴斯");
        Assert.Equal((TaskStat.Finished, gold + 20), (TaskHelper.GetTaskStat(TaskID.MQ001), Save.gold));
        Player.Tell("镇长巴斯", "怎么挣钱？", "没事...");
        Assert.Equal(gold + 20, Save.gold);
    }

    [Fact]
    public void Whoever_has_not_woken_at_home_wakes_at_the_mayors()
    {
        using var game = TestGame.World();
        Save.nameDic["main1"] = "铁头";
        // With 0 the opening counts as not played, which is what brings up the scene at the
        // mayor's.
        Save.UpdateEventStat(SC_GameStart.Played, 0);
        SmallMaps.Go("砂原镇长家", "砂原");
        // The mayor by the bed stands in for the usual one while the scene runs; afterwards they
        // change places.
        Assert.True(Player.Sees("床边的镇长") && !Player.Sees("镇长巴斯") && GameManager.instance.isPause);
        Assert.StartsWith("我叫......铁头\n", TalkBase.Current!.talkDic["t0004"].talkText, StringComparison.Ordinal);
        // The scene has seven lines to read. If its length changes, this number must follow.
        for (int line = 0; line < 7; line++) Conversation.Read();
        TestGame.Until(() => Player.IsFree);
        Assert.True(!Player.Sees("床边的镇长") && Player.Sees("镇长巴斯"));

        SmallMaps.Go("主角家", "砂原");                       // and not at home again
        SmallMaps.Go("砂原镇长家", "砂原");
        Assert.Null(TalkBase.Current);
    }
}

/*
 * Plays quest SQ001 from the hut to the harbour and back. Finding the pendant moves the step from
 * 0001 to 0002, and handing it over ends the quest, pays 80 gold and leaves a grave and a dog that
 * can join. The second test enters the hut with the quest already at 0003, as a save made during
 * the burial would.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class PendantTests
{
    const string Hut = "林间小屋", Harbour = "白帆港C", DogId = "maindog1";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string? Step => TaskHelper.GetTaskStatCode(TaskID.SQ001);
    /// <summary>
    /// Lists whichever of these five are in sight, in this fixed order, so one comparison tells
    /// both who is there and who is not.
    /// </summary>
    static string[] There => [.. new[] { "老猎人", "坐着的老猎人", DogId, "新坟", "老猎人的坟" }.Where(name => Player.Sees(name))];

    [Fact]
    public void The_old_hunter_gets_his_pendant_and_the_hero_a_dog()
    {
        using var game = TestGame.World();
        Save.actors[0] = new("main1", 30);
        SmallMaps.Go(Hut, "大地图");
        Assert.Equal(["老猎人"], There);
        Player.Use("老猎人");
        Assert.Equal("0001", Step);
        Player.Use("老猎人");                                // he only muses now
        Assert.Equal("0001", Step);

        Player.TravelTo(Harbour);
        Player.Use("吊坠");
        Assert.Equal("0002", Step);
        Assert.False(Player.Sees("吊坠"));

        Player.TravelTo(Hut);
        Assert.Equal(["坐着的老猎人"], There);
        var gold = Save.gold;
        Player.Use("坐着的老猎人");
        Assert.Equal((TaskStat.Finished, gold + 80, (-4.5f, 10.5f)), (TaskHelper.GetTaskStat(TaskID.SQ001), Save.gold, Player.Cell));
        Assert.Equal([DogId, "新坟"], There);
        Assert.False(StoryHelper.instance.isStorying);

        Player.Use(DogId);
        Assert.True(Save.HasActor(DogId));
        Player.TravelTo("大地图");
        Player.TravelTo(Hut);
        // The new grave gives way to the lasting one after an absence, and the dog is missing
        // because he is in the party now.
        Assert.Equal(["老猎人的坟"], There);
        Assert.Equal(gold + 80, Save.gold);
    }

    [Fact]
    public void A_game_closed_at_the_grave_goes_on_after_the_burial()
    {
        using var game = TestGame.World();
        Save.tasks.Add(new() { id = TaskID.SQ001, taskStat = TaskStat.Normal, taskList = [new() { id = "0003" }] });
        SmallMaps.Go(Hut, "大地图");
        // No key is pressed before this, so entering the map alone has to carry the quest to its
        // end.
        TestGame.Until(() => TaskHelper.GetTaskStat(TaskID.SQ001) == TaskStat.Finished);
        Player.GoOn();
        Assert.Equal([DogId, "新坟"], There);
    }
}

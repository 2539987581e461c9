/*
 * Checks the flow that follows the defeat of a party. `ReviveAllDeadFlow` starts a talk of three
 * lines, a wait without any talk follows while the game stays paused, then comes at most one more
 * line of advice, and at last the pause ends. The tests read the lines in that order, because the
 * flow does not go on until they are read.
 */
namespace Vantor.Tests.field;

public class WenboTests
{
    [Fact]
    public void Wakes_a_party_that_has_fallen()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new("main2", 3));
        save.actors.Add(new("main3", 3));
        (save.actors[0].hp, save.actors[1].hp, save.actors[2].hp) = (0, 0, 1);
        // With a broken tank left out on the map, the line after the wait is the one about towing.
        save.tanks.Add(new("tank_wenshi", idRandom: false) { locId = "大地图", tankSituation = TankEquipSituation.Broken });
        GameManager.instance.ReviveAllDeadFlow();
        var doctor = GameManager.instance.GetSceneActive()!.Need("Wenbo").Need<NpcWenbo>();
        Assert.True(doctor.animArr.Length > 1 && doctor.audioClips.Length == 2);
        for (int line = 0; line < 3; line++) dialogue.Conversation.Read();
        Assert.True(GameManager.instance.isPause && !TalkPanel.instance.Entity.Shown);
        TestGame.Until(() => TalkPanel.instance.Entity.Shown, frames: 3000);
        Assert.Contains("让你爸去拖", dialogue.Conversation.Read());
        TestGame.Until(() => !GameManager.instance.isPause);

        Assert.All(save.actors, member => Assert.Equal(member.GetHpMax(), member.hp));
        Assert.Equal(2, save.wenboTimes);
        var leader = GameManager.instance.Leader!;
        Assert.Equal(new Vector2(1.5f, -4.5f), new Vector2(leader.Entity.Position.X, leader.Entity.Position.Y));
        Assert.True(leader.moveable && !StoryHelper.instance.isStorying && GameManager.instance.teamFollower.Count == 2);
        TestGame.Tap(Key.Right, frames: 30);                 // and can walk away
        Assert.Equal(2.5f, leader.Entity.Position.X, 0.001f);
    }

    /// <summary>What a newcomer has done without, the dearest first.</summary>
    [Theory]
    [InlineData(null, "hf_0001", 1, 0, "带星的")]
    [InlineData(null, "hf_0001", 1, 0.02f, "空着手")]
    [InlineData("ea_0001", "hf_0001", 1, 0.02f, "一口没动")]
    [InlineData("ea_0001", null, 1, 0.02f, "你姐那张床")]
    [InlineData(null, null, 9, 0, null)]
    public void Tells_a_newcomer_why_he_fell(string? weapon, string? food, int defeats, float attention, string? advice)
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.items.Clear();
        if (food != null) save.items.Add(new(food, 1, false, 0, 0));
        // The rows remove one reason at a time. Attention 0 gives the starred-enemy line although
        // the weapon is missing too; with attention 0.02 the missing weapon comes first, then food
        // left uneaten in the bag, then the bed. At the ninth defeat nothing is said.
        save.actors[0].equiped[1] = weapon == null ? null : new(weapon, 1, false, 0, 0);
        (save.actors[0].hp, save.wenboTimes, save.meetLegendEnmeyNum, save.legendAttention) = (0, defeats - 1, 1, attention);
        GameManager.instance.ReviveAllDeadFlow();
        for (int line = 0; line < 3; line++) dialogue.Conversation.Read();
        // The wait also ends when the pause does, because the last row shows no further talk and
        // would otherwise run out of frames.
        TestGame.Until(() => TalkPanel.instance.Entity.Shown || !GameManager.instance.isPause, frames: 3000);
        if (advice == null) Assert.False(TalkPanel.instance.Entity.Shown);
        else Assert.Contains(advice, dialogue.Conversation.Read());
        TestGame.Until(() => !GameManager.instance.isPause);
    }
}

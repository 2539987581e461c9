/*
 * Checks the terminal event that sets a save to a chosen point of the story. `Terminal` puts an
 * entity with the event into the active scene, `Answer` runs the event and replies through key
 * taps, and each test then compares the save with the party on the field. The helpers reach the
 * game through its singletons, so a `TestGame` must be open before either is called.
 */
namespace Vantor.Tests.field;

public class StartComputerTests
{
    static Event_StartComputer Terminal(int flag)
    {
        var terminal = new Entity("Terminal");
        terminal.Add<Event_StartComputer>().flag = flag;
        GameManager.instance.GetSceneActive()!.Add(terminal);
        return terminal.Need<Event_StartComputer>();
    }

    /// <summary>
    /// The question starts on no, so Up is tapped only for a yes and the A tap confirms whichever
    /// is selected.
    /// </summary>
    static void Answer(Event_StartComputer terminal, bool yes)
    {
        terminal.ExcuteEvent(() => { });
        if (yes) TestGame.Tap(Key.Up);
        TestGame.Tap(Key.A, 2);
        Assert.False(GameManager.instance.isPause || YesNoPanel.instance.Entity.Shown || AsidePanel.instance.Entity.Shown);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(5, false)]
    public void Nothing_changes_at_the_beginning_or_after_a_no(int flag, bool yes)
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        var hero = save.actors[0];
        Answer(Terminal(flag), yes);
        Assert.True(save.actors.Count == 1 && save.actors[0] == hero && save.wantedRecords.Count == 0);
    }

    [Fact]
    public void A_point_of_the_story_is_the_same_each_time_and_loses_no_tank()
    {
        using var game = TestGame.Rich();                    // four members, three of them in tanks
        var save = SaveManager.GetSavePlayer()!;
        // With no bounty on record the first run pays all three; the second finds them recorded
        // and must add nothing to `paid`.
        save.wantedRecords.Clear();
        int gold = save.gold;
        Answer(Terminal(3), yes: true);
        int paid = save.gold - gold;
        Assert.Equal(new[] { "Wanted_0001", "Wanted_0003", "Wanted_0002" }.Sum(id => DataUtil.wantedConfigDic[id].gold), paid);
        Answer(Terminal(3), yes: true);
        Assert.Equal(paid, save.gold - gold);

        Assert.Equal(["main1", "main3", "main2", "maindog1"], save.actors.Select(member => member.id));
        Assert.All(save.actors.Where(member => member.id != "main3"), member => Assert.Equal(10, member.level));
        Assert.Equal("柯林", save.nameDic["main2"]);
        var driven = save.actors.Select(member => member.tankId).Where(id => !string.IsNullOrEmpty(id)).ToList();
        // The inequality works as an exclusive or: a tank neither driven nor in the garage is
        // lost, and one that is both stands in two places.
        Assert.All(save.tanks, tank => Assert.True(driven.Contains(tank.id) != (tank.locId == "砂原车库"), tank.id));
        Assert.Same(save.actors[0], GameManager.instance.Leader!.actorStat);
        Assert.Equal(3, GameManager.instance.teamFollower.Count);
    }
}

/*
 * Plays the scene at the grandfather's house in which main2 joins the party, once straight through
 * and once with the program closed while the first talk is open. The theory takes MQ002, walks in
 * from 村庄 and compares who is in sight before, after and on a second visit. The fact starts the
 * same scene with a fade and presses keys into it. The static Save and World reach into the
 * running game, so each test opens a TestGame first.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>柯林 leaves his grandfather.</summary>
public class MechanicJoinsTests
{
    const string Mechanic = "main2", Home = "村庄爷爷家";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static GameManager World => GameManager.instance;

    /// <summary>
    /// 剧情爷爷 and 剧情柯林 take the place of 爷爷 only while the scene runs. Seeing either of them
    /// afterwards would mean that it was not cleared away or had begun again.
    /// </summary>
    static void ShowsOnlyTheGrandfather()
    {
        Assert.True(Player.Sees("爷爷") && !Player.Sees("剧情爷爷") && !Player.Sees("剧情柯林"));
        Assert.False(World.isPause || StoryHelper.instance.isStorying);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]                                       // the program is closed in the middle of the scene
    public void He_joins_whoever_comes_in_with_a_tank(bool isCutShort)
    {
        using var game = TestGame.World();
        TaskHelper.AddTask(TaskID.MQ002);
        SmallMaps.Go("村庄", "大地图");
        Player.TravelTo("界镇道具店");
        Player.TravelTo("村庄");
        World.OnTP(Home, "村庄", needFadeIn: false);
        TestGame.Until(() => TalkPanel.instance.Entity.Shown);
        Assert.Equal((0.5f, -0.5f), Player.Cell);
        Assert.True(Player.Sees("剧情爷爷") && Player.Sees("剧情柯林") && !Player.Sees("爷爷"));
        if (isCutShort)
        {
            // The save is written as on quitting and loaded into a fresh Game scene. The talk has
            // to come up again without a key, on the same map and cell.
            AutoSaveController.FlushOnQuit();
            SaveManager.Load(0);
            Scenes.Load(SceneID.Game);
            TestGame.Until(() => TalkPanel.instance.Entity.Shown && World.activeGameSceneId == Home);
            Assert.Equal((0.5f, -0.5f), Player.Cell);
        }
        Player.GoOn();
        Assert.Equal(["main1", Mechanic], Save.actors.Select(member => member.id));
        Assert.Equal(1, Save.GetEventStat("kelinruodui"));
        // His debt is settled, and the world waits until that is read.
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat(TaskID.MQ002));
        Assert.False(AsidePanel.instance.Entity.Shown);
        ShowsOnlyTheGrandfather();

        Player.TravelTo("村庄");
        Player.TravelTo(Home);
        ShowsOnlyTheGrandfather();
    }

    /// <summary>Under an open menu the scene would play unseen, and the menu could never be left again.</summary>
    [Fact]
    public void Nobody_opens_the_menu_while_he_goes_through_the_door()
    {
        using var game = TestGame.World();
        SmallMaps.Go("村庄", "大地图");
        World.OnTP(Home, "村庄", needFadeIn: true);
        Host.Frames(5);
        // Five frames after the start of the fade these keys would open the menu, if it were
        // allowed.
        TestGame.Taps(Key.X, Key.A);
        Player.Leave(new Fighter(new Random(1)));
        Assert.Contains(Save.actors, member => member.id == Mechanic);
    }
}

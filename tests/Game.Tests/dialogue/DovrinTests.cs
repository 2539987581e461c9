/*
 * Follows the quest from the town to the tavern and back. The task code goes from "ask" to
 * "battle" to "finish", while event flags in the save remember what was accepted, danced, won and
 * reported. A test either starts in the town and earns these flags by talking, or hands some to
 * Arrive and begins in the middle. Restarts, reopened maps and a trip to the title come in
 * between, to show what must be kept and what must start over.
 */
namespace Vantor.Tests.dialogue;

/// <summary>The town by the sea (Dovrin镇): the search for 海丽, by keys alone.</summary>
public class DovrinTests
{
    const string Quest = DovrinTownMission.TaskId, Town = "Dovrin镇", Tavern = "Dovrin镇酒馆";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>The tower has fallen.</summary>
    static TestGame Arrive(string map, params string[] flags) => TestGame.World(() =>
    {
        // The town has a starting cell of its own; any other map given here gets the one of the
        // tavern.
        StrongParty.BeginAt(map, 10.5f, map == Town ? -27.5f : -13.5f);
        foreach (var member in Save.actors) member.hp = member.hpMax = 99999;
        foreach (string flag in (string[])["ghl-clear", "guanglouhuihuai", .. flags]) Save.UpdateEventStat(flag, 1);
    });

    static (TaskStat, string?) Step => (TaskHelper.GetTaskStat(Quest), TaskHelper.GetTaskStatCode(Quest));

    [Fact]
    public void Haili_is_found_freed_and_reported()
    {
        using var game = Arrive(Town);
        Player.GoOn();
        Assert.False(Player.Sees("海丽"));
        Player.Use("兹玛");
        Assert.Equal((TaskStat.Normal, "ask"), Step);

        Player.TravelTo(Tavern);
        Player.GoOn();
        Assert.Equal(1, Save.GetEventStat("dovrin-danced"));
        // The singer comes too early here: only the dancer moves the step from "ask" to "battle".
        Player.Use("歌手");
        Assert.Equal("ask", TaskHelper.GetTaskStatCode(Quest));
        Player.Use("青裙舞女");
        Assert.Equal("battle", TaskHelper.GetTaskStatCode(Quest));
        // Restarting between the hint and the fight shows that the step outlasts it.
        Player.Restart();

        var (gold, renown) = (Save.gold, Save.GetRenownValue("dovrin"));
        Player.Use("歌手");
        Player.GoOn();
        Assert.Equal((TaskStat.Finished, "finish"), Step);
        // Renown must rise by exactly 2, whereas 2500 is only the least that the gold must grow
        // by.
        Assert.Equal((true, renown + 2), (Save.gold >= gold + 2500, Save.GetRenownValue("dovrin")));
        Assert.False(Player.Sees("歌手"));

        // Talking to her takes her out of the tavern, and only then is she met in the town.
        Player.Use("海丽");
        Assert.Equal((1, false), (Save.GetEventStat("dovrin-haili-left"), Player.Sees("海丽")));
        Player.TravelTo(Town);
        Player.Use("海丽");
        Player.Use("兹玛");
        Player.Use("响工");
        Assert.Equal((1, 1), (Save.GetEventStat("dovrin-reported"), Save.GetEventStat("talked-Dovrin_npc04")));
    }

    [Fact]
    public void Whoever_leaves_the_show_sees_it_again_and_the_owner_gives_up_once_he_is_beaten()
    {
        using var game = Arrive(Tavern, "dovrin-accepted");
        var show = GameManager.instance.GetSceneActive()!.Need<DovrinTownMap>();
        TestGame.Until(() => show.DanceRunning);
        // Sixty frames into the dance the flag is still 0. Reopening breaks the dance off and must
        // not count as having seen it; the flag turns 1 only when it has run to its end.
        Host.Frames(60);
        Assert.Equal(0, Save.GetEventStat("dovrin-danced"));
        Player.Reopen();
        Assert.Equal(0, Save.GetEventStat("dovrin-danced"));
        Player.GoOn();
        TestGame.Until(() => Save.GetEventStat("dovrin-danced") == 1);

        // A victory whose ending has not been played yet. Coming back into the tavern must make up
        // for it: the flag dovrin-clear is set and the singer is gone.
        Save.UpdateEventStat("dovrin-won", 1);
        Player.TravelTo(Town);
        Player.TravelTo(Tavern);
        Player.GoOn();
        Assert.Equal((1, false), (Save.GetEventStat("dovrin-clear"), Player.Sees("歌手")));
    }

    [Fact]
    public void The_owner_says_why_he_is_not_fought()
    {
        using var game = Arrive(Tavern, "dovrin-accepted", "dovrin-danced");
        // Reads the text from the aside panel while it is shown, then lets GoOn finish it so that
        // the next question starts afresh.
        string Hear()
        {
            Player.TurnTo(Player.Find("歌手"));
            TestGame.Tap(Key.A, frames: 60);
            string text = AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content;
            Player.GoOn();
            return text;
        }
        Assert.Equal("先问问舞女。", Hear());
        // From here on one reason is taken away and another put in its place, so each answer can
        // only come from the state just set.
        Save.UpdateEventStat("dovrin-informed", 1);
        Save.actors[0].tankId = Save.tanks[0].id;
        Assert.Equal("酒馆里只能步行，先下车。", Hear());
        Save.actors[0].tankId = "";
        BattleRules.PvpMode = true;
        Assert.Equal("这是单人挑战，先退出组队。", Hear());
        // The switch is static and not part of the save, so it is put back before the next
        // question.
        BattleRules.PvpMode = false;
        Save.UpdateEventStat("dovrin-accepted", 0);
        Assert.Equal("先去镇口问问兹玛。", Hear());
    }

    [Fact]
    public void Whoever_leaves_for_the_title_in_the_middle_finds_nothing_changed()
    {
        using var game = Arrive(Town);
        Player.TurnTo(Player.Find("兹玛"));
        TestGame.Tap(Key.A, frames: 30);
        // Makes sure that the talk is really open; otherwise leaving would interrupt nothing.
        Assert.NotNull(TalkBase.Current);
        Scenes.Load(SceneID.Title);
        Host.Frames(30);
        Scenes.Load(SceneID.Game);
        // The leader and the main scene must both be there before keys can reach the world again.
        TestGame.Until(() => GameManager.GetInstance()?.Leader != null && Scenes.Main!.Name == SceneID.Game);
        Player.GoOn();
        Player.Use("兹玛");
        Assert.Equal((TaskStat.Normal, "ask"), Step);
    }
}

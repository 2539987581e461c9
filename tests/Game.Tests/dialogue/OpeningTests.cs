/*
 * Covers the start of a new game and the rules that make things appear on a map. The first test
 * goes from the title through the father's talk, then watches the key hints disappear as keys are
 * used and makes sure the scene does not repeat. The second builds a small street whose entities
 * carry rules for one flag and one quest, loads it and reads which of them are On. Watch can be
 * used by other tests too, but only once the opening has been started.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

public class OpeningTests
{
    /// <summary>From the father's first word until the player is free.</summary>
    internal static void Watch()
    {
        TestGame.Until(() => TalkBase.Current != null);
        // The talk has six lines. The end of the talk is not yet the end of the scene, so the
        // lifted pause is what is waited for.
        for (int line = 0; line < 6; line++) Conversation.Read();
        TestGame.Until(() => !GameManager.instance.isPause);
    }

    [Fact]
    public void A_new_game_opens_with_the_father_who_leaves_a_book()
    {
        using var game = TestGame.Title();
        TitleManager.instance.OnStartGame("石头", 0);
        TestGame.Until(() => TalkBase.Current != null);
        // Fetched while he is still there, because the same entity is asked after the talk whether
        // it is hidden.
        var father = GameManager.instance.GetSceneActive()!.Need("爸爸");
        Assert.True(father.Shown && GameManager.instance.isPause && StoryHelper.instance.isStorying);
        // The name typed in at the title has to turn up in his first words.
        Assert.StartsWith("石头!\n石头!", TalkBase.Current!.talkDic["t0001"].talkText, StringComparison.Ordinal);
        Watch();
        Assert.False(father.Shown || StoryHelper.instance.isStorying || BlackPanel.instance.Entity.Shown);
        Assert.Equal(["book_jixieshi"], SaveManager.GetSavePlayer()!.items.Select(item => item.id));

        // He has pressed A to read on, but nobody has told him that it speaks to people.
        Assert.Equal("Left Up Down Right A X", KeysShown());
        // One arrow stands for all four: after Down the hints shrink from "Left Up Down Right A X"
        // to "A X".
        TestGame.Tap(Key.Down, frames: 30);
        Assert.Equal("A X", KeysShown());
        TestGame.Taps(Key.X, Key.B);
        Assert.Equal("A", KeysShown());

        // A detour through a map of the test's own makes the hero's home load a second time, which
        // is when the opening could wrongly start again.
        SmallMaps.Put("street", SmallMaps.Anchor("A", 0.5f, 0.5f));
        SmallMaps.Go("street", "A");
        SmallMaps.Go("主角家", "砂原");                       // it plays once
        Assert.True(!GameManager.instance.isPause && !GameManager.instance.GetSceneActive()!.Need("爸爸").On);
        Assert.Equal("A", KeysShown());

        static string KeysShown()
        {
            // Gives the hint line two frames to catch up with the last key before its buttons are
            // read.
            Host.Frames(2);
            return string.Join(' ', CanvasManager.instance.Entity.Need(nameof(FirstKeys)).Need<HintLine>().buttons);
        }
    }

    /// <summary>
    /// A step holds the quest's code, with "finished" behind it if the quest is over; empty means
    /// that it was never taken. An untaken quest counts as code 0000, which is why the first row
    /// shows task0000 and lacks hideTask.
    /// </summary>
    [Theory]
    [InlineData(0, "", "show0,hide1,task0000")]
    [InlineData(1, "0001", "show1,hide0,task0001,taskOpen,hideTask")]
    [InlineData(2, "0002", "hide0,hide1,hideTask")]
    [InlineData(2, "0001 finished", "hide0,hide1,task0001,hideTask")]
    public void Things_come_and_go_with_flags_and_quests(int flag, string step, string expected)
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.UpdateEventStat("flag", flag);
        var stat = step.EndsWith("finished", StringComparison.Ordinal) ? TaskStat.Finished : TaskStat.Normal;
        // From "0001 finished" the first four characters give the code 0001 and the ending gives
        // the state.
        if (step != "") save.tasks.Add(new() { id = TaskID.SQ001, taskStat = stat, taskList = [new() { id = step[..4] }] });

        var things = new List<Entity>();
        // Remembers each new entity in things, from which the street is filled and the names are
        // read later, and hands back its component so that the rule can be set before the map
        // loads.
        T Put<T>(string name) where T : Component, new()
        {
            things.Add(new(name));
            return things[^1].Add<T>();
        }
        void ForTask(string name, string code, bool finish)
        {
            var rule = Put<SC_ShowForTask>(name);
            (rule.taskId, rule.showCodes, rule.ifFinishHide) = (TaskID.SQ001, [code], finish);
        }
        // One pair for value 0 and one for 1. A flag of 2 matches neither, so both show entities
        // are gone and both hide entities stay.
        for (int value = 0; value < 2; value++)
        {
            var show = Put<SC_ShowForEvent>("show" + value);
            (show.eventId, show.showCodes) = ("flag", [value]);
            var hide = Put<SC_HideForEvent>("hide" + value);
            (hide.eventId, hide.hideCodes) = ("flag", [value]);
        }
        ForTask("task0000", "0000", finish: true);
        ForTask("task0001", "0001", finish: false);
        // Differs from task0001 only in ifFinishHide, so the finished row tells them apart:
        // task0001 stays and taskOpen goes.
        ForTask("taskOpen", "0001", finish: true);
        var gone = Put<SC_HideForTask>("hideTask");
        (gone.taskId, gone.hideCodes) = (TaskID.SQ001, ["0000"]);

        SmallMaps.Put("street", [SmallMaps.Anchor("A", 0.5f, 0.5f), .. things]);
        SmallMaps.Go("street", "A");
        var there = things.Select(thing => thing.Name).Where(name => GameManager.instance.GetSceneActive()!.Need(name).On).ToHashSet();
        Assert.Equal(expected.Split(',').ToHashSet(), there);
    }
}

/*
 * Tests how dialogues built on TalkBase choose their next line, how they end, and whether the
 * world is released afterwards. Some use Chat, a dialogue filled by the test and set on a map
 * object by Start; others put a template under Prefab/Talk and start it by id. A running dialogue
 * keeps the game paused, and Quiet tells when all of that is over. Chat notes its steps in Done,
 * so the order of actions, answers and the end can be compared. The last test starts no dialogue
 * but goes through the game's own templates.
 */
using static Vantor.Tests.dialogue.Conversation;

namespace Vantor.Tests.dialogue;

public class TalkTests
{
    sealed class Chat : TalkBase
    {
        public readonly List<string> Done = [];
        public Action<Chat>? Fill;

        /// <summary>
        /// Fill runs while the dialogue is being set up, so it has to be assigned before the start,
        /// and an exception in it counts as a failed start.
        /// </summary>
        public override string OnTalkInit()
        {
            string startId = base.OnTalkInit();
            Fill!(this);
            return startId;
        }

        public void Put(TalkItem item) => Add(item);
        /// <summary>
        /// The panel is closed before the action runs, because the action may lead to a line that
        /// opens it again, as "stay" does. Closing it afterwards would shut the new answers.
        /// </summary>
        public ChoiceItem Answer(string text, Action action) => new(text, () => { ChoicePanel.instance.Close(); Done.Add(text); action(); });
    }

    static bool Paused => GameManager.instance.isPause;
    /// <summary>
    /// A cleared pause alone is not enough: a panel left open or a dialogue still current would
    /// also hold the player.
    /// </summary>
    static bool Quiet => !Paused && TalkBase.Current == null && !TalkPanel.instance.Entity.Shown && !ChoicePanel.instance.Entity.Shown;

    /// <summary>On an object of the map.</summary>
    static Chat Start(Action<Chat> fill, Action? onfinish = null)
    {
        var somebody = new Entity("Somebody");
        var chat = somebody.Add<Chat>();
        chat.Fill = fill;
        GameManager.instance.GetSceneActive()!.Add(somebody);
        // By default the end is noted as "free" or "busy", judged inside the callback, so the
        // world must be released before whoever waits is called.
        TalkManager.GetInstance().StartTalkNotInstantiate(somebody, onfinish ?? (() => chat.Done.Add(Quiet ? "free" : "busy")));
        return chat;
    }

    static void Answer(int key)
    {
        // A key pressed before the panel is both enabled and shown would not reach the answers.
        TestGame.Until(() => ChoicePanel.instance is { enable: true, Entity.Shown: true });
        TestGame.Tap(key, 2);
    }

    [Fact]
    public void An_action_wins_over_the_next_node_and_answers_win_over_it_too()
    {
        using var game = TestGame.World();
        var chat = Start(chat =>
        {
            chat.Put(new("t0001", "甲", "一", null, "t0002"));
            // Names t0001 as its next node, but the action goes to t0003. Were next followed as
            // well, the dialogue would be back at its beginning.
            chat.Put(new("t0002", "甲", "二", null, "t0001") { handleAction = () => { chat.Done.Add("action"); chat.HandleTalk("t0003"); } });
            // "stay" shows the same node again and "leave" ends the dialogue; the next node t0001
            // is not used.
            chat.Put(new("t0003", "甲", "三", null, "t0001") { choiceList = [chat.Answer("stay", () => chat.HandleTalk("t0003")), chat.Answer("leave", () => chat.HandleTalk("t9999"))] });
        });
        Assert.True(Paused);
        Read();
        Read();
        Assert.Equal(["action"], chat.Done);
        Answer(Key.A);
        Answer(Key.B);                                       // cancelling takes the last
        Assert.Equal(["action", "stay", "leave", "free"], chat.Done);
        // The dialogue sits on an object of the map, which must outlive it.
        Assert.True(Quiet && chat.Exists());
    }

    [Theory]
    [InlineData("start")]
    [InlineData("action")]
    [InlineData("answer")]
    public void A_step_that_fails_ends_the_dialogue(string where)
    {
        using var game = TestGame.World(errorsExpected: true);
        // Throws at the one place the case names: while the lines are filled in, in the action
        // after the first line, or in the chosen answer.
        void Fail(string here) { if (here == where) throw new InvalidOperationException("nobody at the counter"); }
        var chat = Start(chat =>
        {
            Fail("start");
            chat.Put(new("t0001", "甲", "一", null, () => { Fail("action"); chat.HandleTalk("t0002"); }));
            chat.Put(new("t0002", "甲", "二", null, [chat.Answer("yes", () => Fail("answer"))]));
        });
        if (where != "start") Read();
        if (where == "answer") Answer(Key.A);
        // The last entry is compared, since in the "answer" case "yes" is noted before it.
        Assert.Equal("free", chat.Done[^1]);
        Assert.True(Quiet);
        // Exactly one error: the failure is logged, and ending the dialogue adds no second report
        // of it.
        Assert.Single(Log.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("nobody at the counter", StringComparison.Ordinal));
    }

    [Fact]
    public void Whoever_waits_for_a_dialogue_that_is_missing_goes_on()
    {
        using var game = TestGame.World(errorsExpected: true);
        // A template that exists but carries no dialogue.
        Templates.Put("Prefab/Talk/silent", new("silent"));
        int ended = 0;
        foreach (string id in new[] { "", "nobody", "silent", nameof(Talk22222) }) TalkManager.GetInstance().StartTalk(id, () => ended++);
        TalkManager.GetInstance().StartTalk((Entity?)null, () => ended++);
        // Four ids and the null entity: each has to call its callback once, or whoever waits would
        // be stuck.
        Assert.Equal(5, ended);
        Assert.True(Quiet);
    }

    [Fact]
    public void A_battle_that_a_line_began_keeps_the_world_still()
    {
        using var game = TestGame.World();
        // The line requests a battle and then ends the dialogue. The end must not lift the pause,
        // as the battle is still to come.
        Start(chat => chat.Put(new("t0001", "甲", "一", null, () => { GameManager.instance.battleSceneRequested = true; chat.HandleTalk("t9999"); })));
        Read();
        Assert.True(Paused && TalkBase.Current == null);
    }

    [Fact]
    public void Only_what_was_made_for_a_dialogue_goes_with_it()
    {
        using var game = TestGame.World();
        Entity? note = null;
        var chat = Start(chat => chat.Put(new("t0001", "甲", "一", null, () =>
        {
            // Starts a second dialogue from within a line of the first, which goes on only when
            // the note has been read.
            TalkCommon.Say("纸条", ["1", "2", "3", "4", "5", "6", "7", "8", "9", "10<br>!"], () => chat.HandleTalk("t9999"));
            // Taken right after Say, while the current talk is the object made for the note.
            note = TalkManager.GetInstance().nowTalk;
        })));
        Read();
        // Nine of the ten texts; the note has to last until the tenth is read too.
        for (int i = 0; i < 9; i++) Read();
        Assert.True(note.Exists());
        // The number is put behind "t000" without padding, so the tenth id has one character more
        // than the others. The <br> has become a line break.
        Assert.Equal("10\n!", note.Need<TalkBase>().talkDic["t00010"].talkText);
        Read();
        Assert.False(note.Exists());
        Assert.True(chat.Exists() && Quiet);
    }

    [Theory]
    [InlineData(0, 0, "", "first,again")]
    [InlineData(5, 0, "", "first,again")]                    // not high enough
    [InlineData(12, 0, "", "flag,flag")]                     // the later text wins over the earlier one
    [InlineData(0, 0, "0001", "first,again")]
    [InlineData(0, 0, "0002", "quest,quest")]
    [InlineData(0, 1, "", "errand,again")]                   // taken when the text has ended
    public void Townspeople_say_the_last_text_that_fits(int flag, int errand, string step, string expected)
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.UpdateEventStat("digging", flag);
        if (step != "") save.tasks.Add(new() { id = TaskID.MQ002, taskStat = TaskStat.Normal, taskList = [new() { id = step }] });
        var template = new Entity("person");
        var person = template.Add<TalkPerson>();
        person.id = "person";
        // Stands first in the list and still wins over "first". Once the quest is taken it no
        // longer fits, so the second talk gives "again".
        if (errand == 1) person.texts.Add(new() { takes = TaskID.MQ001, lines = ["errand"] });
        // Order decides here: the last text that fits is said. With the flag at 12, "flag" comes
        // after "again" and so is heard both times; at 5 it misses its least of 12, and the plain
        // texts are left. Step 0001 is not among the quest text's steps, 0002 is.
        person.texts.AddRange(
        [
            new() { lines = ["first"] }, new() { again = true, lines = ["again"] }, new() { flag = "digging", least = 12, lines = ["flag"] },
            new() { quest = TaskID.MQ002, steps = ["0002", "0003"], lines = ["quest"] },
        ]);
        Templates.Put("Prefab/Talk/person", template);

        var heard = new List<string>();
        for (int i = 0; i < 2; i++)
        {
            TalkManager.GetInstance().StartTalk("person", null);
            // Looked up before Read, which ends this one-line dialogue.
            heard.Add(TalkBase.Current!.talkDic["t0001"].talkText);
            Read();
        }
        Assert.Equal(expected, string.Join(",", heard));
        Assert.Equal(errand == 1, TaskHelper.GetTaskInstance(TaskID.MQ001) != null);
    }

    [Fact]
    public void The_mayor_knows_nothing_until_he_was_asked()
    {
        using var game = TestGame.World();
        SaveManager.GetSavePlayer()!.tasks.Add(new() { id = TaskID.MQ001, taskStat = TaskStat.Normal, taskList = [new() { id = "0002" }] });
        TalkManager.GetInstance().StartTalk(nameof(Talk00001), null);
        for (int i = 0; i < 8; i++) Read();
        Assert.Equal(1, TaskHelper.GetTaskItemStat(TaskID.MQ001, "0002"));
        TalkManager.GetInstance().StartTalk(nameof(Talk00001), null);
        // Cancelling takes the last of the three answers, and that ends the talk.
        Answer(Key.B);
        Assert.Equal(3, ChoicePanel.instance.choiceCount);
        Assert.Null(TalkBase.Current);
    }

    [Fact]
    public void Everybody_on_the_maps_has_something_to_say()
    {
        using var game = TestGame.World();
        // Faults are collected and reported together, so that one run names everybody concerned.
        List<string> wrong = [];
        foreach (var map in Templates.All("Prefab/GameScene"))
            foreach (var person in map.GetAll<NpcControl>().Where(person => person.Get<NpcChaser>() == null))
            {
                // A talkId decides alone: if it leads to no dialogue the person counts as silent,
                // even with a talkList. Without one, a list, a dialogue or an event on the person
                // will do. Chasers are left out above.
                bool speaks = person.talkId != "" ? HotRes.LoadComponent<TalkBase>("Prefab/Talk", person.talkId) != null
                    : person.talkList.Count > 0 || person.Get<TalkBase>() != null || person.Get<I_Event>() != null;
                if (!speaks) wrong.Add($"{map.Name}: {person.Entity.Name}");
            }
        foreach (var person in Templates.All("Prefab/Talk").Select(talk => talk.Get<TalkPerson>()).OfType<TalkPerson>())
            if (!person.texts.Exists(text => text.IsUsual) || person.texts.Exists(text => text.lines.Count == 0)) wrong.Add(person.id);
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }
}

/*
 * Reads notes and a quest marker through the dialogue panel and checks whether the picture or the
 * whole entity is left, at once and after a return. LayNote supplies the dialogue and ReadNote
 * starts and finishes it; since ReadNote compares the text, every dialogue read here must hold the
 * same line.
 */
using static Vantor.Tests.field.Events;

namespace Vantor.Tests.field;

public class NoteTests
{
    static void ReadNote(MapEvent note)
    {
        int ended = 0;
        note.ExcuteEvent(() => ended++);
        Assert.True(World.isPause && TalkPanel.instance.contetnAniming == "小心地滑");
        // Pressing stops as soon as the end is reported. After four presses without it, the next
        // assertion fails.
        for (int i = 0; i < 4 && ended == 0; i++) TestGame.Tap(Key.A, frames: 10);
        Assert.Equal(1, ended);
        Assert.False(World.isPause || TalkPanel.instance.Entity.Shown);
    }

    static T LayNote<T>() where T : MapEvent, new() => Lay<T>(note =>
    {
        var talk = note.Entity.Add<TalkCommon>();
        (talk.talkName, talk.talkList) = ("纸条", ["小心地滑"]);
    });

    [Fact]
    public void A_note_shines_until_it_is_read_and_can_be_read_again()
    {
        using var game = TestGame.World();
        var note = LayNote<Event_MapNote>();
        Assert.True(note.Need<SpriteRenderer>().On);
        ReadNote(note);
        // Reading again must work although the first reading has already put out the shine.
        ReadNote(note);
        Assert.False(note.Need<SpriteRenderer>().On || Return<Event_MapNote>().Need<SpriteRenderer>().On);
    }

    [Fact]
    public void The_wind_takes_a_loose_note_and_brings_it_back()
    {
        using var game = TestGame.World();
        var note = LayNote<Event_MapNote2>();
        ReadNote(note);
        // Here the entity itself is hidden, yet the return shows it again, so the reading leaves
        // no lasting mark.
        Assert.False(note.Entity.Shown);
        Assert.True(Return<Event_MapNote2>().Entity.Shown);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, true)]                                            // the game was closed during the dialogue
    [InlineData(2, false)]
    public void The_first_quest_is_talked_about_once(int flag, bool talks)
    {
        using var game = TestGame.World();
        var talk = new Entity("Talk_MQ001_01").Add<TalkCommon>();
        (talk.talkName, talk.talkList) = ("装置", ["小心地滑"]);
        // Both the talk's template and the flag must be in place before Lay, which enters the map
        // and so settles whether the marker shows.
        Templates.Put("Prefab/Talk/Talk_MQ001_01", talk.Entity);
        Save.UpdateEventStat("a-event", flag);
        var marker = Lay<Event_MQ001_00>();
        Assert.Equal(talks, marker.Entity.Shown);
        if (!talks) return;
        ReadNote(marker);
        // Once read, the marker narrates nothing but must still report its end, which Use checks.
        Assert.Equal("", Use(marker));
        Assert.False(Return<Event_MQ001_00>().Entity.Shown);
    }
}

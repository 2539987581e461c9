/*
 * Works the dialogue panels by keys. Read and Answer first wait until their panel is ready, so a
 * test has to call them in the order in which the story shows its lines and choices.
 */
namespace Vantor.Tests.dialogue;

/// <summary>Follows a dialogue by keys, and tells what was said.</summary>
static class Conversation
{
    public static string Line => TalkPanel.instance.Entity.Need("Main/Content").GetAll<Text>().First(text => text.Entity.Shown).Content;

    /// <summary>Waits for the whole text, and dismisses it.</summary>
    public static string Read()
    {
        TestGame.Until(() => TalkPanel.instance is { isAniming: false, Entity.Shown: true });
        // Taken before the tap, which dismisses the text.
        string line = Line;
        TestGame.Tap(Key.A, 2);
        return line;
    }

    public static void Answer(string text)
    {
        TestGame.Until(() => ChoicePanel.instance is { enable: true, Entity.Shown: true });
        // The index is also the number of taps down: row 2 needs two, counted from the first row.
        // A missing text gives -1 and fails with its name.
        int row = ChoicePanel.instance.choiceList.FindIndex(answer => answer.text == text);
        Assert.True(row >= 0, $"nobody can answer \"{text}\"");
        for (int i = 0; i < row; i++) TestGame.Tap(Key.Down, 2);
        TestGame.Tap(Key.A, 2);
        TestGame.Until(() => TalkBase.Current == null || TalkPanel.instance.Entity.Shown);
    }
}

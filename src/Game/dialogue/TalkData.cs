namespace Vantor;

/// <summary>Stories that content files tell.</summary>
public static class TalkData
{
    /// <summary>Goes on with the story that the battle interrupted; after a defeat it is dropped.</summary>
    [NotBuilt] public static void ResumeAfterBattle(bool isWin) { }
}

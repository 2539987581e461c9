namespace Vantor;

/// <summary>Stories that content files tell.</summary>
public sealed class TalkData : TalkBase
{
    public string storyId = "";

    [NotBuilt] public override string OnTalkInit() => base.OnTalkInit();

    /// <summary>Goes on with the story that the battle interrupted; after a defeat it is dropped.</summary>
    [NotBuilt] public static void ResumeAfterBattle(bool isWin) { }
}

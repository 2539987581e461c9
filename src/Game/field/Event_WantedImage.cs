namespace Vantor;

/// <summary>A poster: a bounty, or any other notice when it has a title.</summary>
public sealed class Event_WantedImage : Component, I_Event
{
    public string wantedId = "";
    public string noticeTitle = "", noticeDescription = "", noticeArt = "";
    public int noticeGold;

    public void ExcuteEvent(Action onFinish)
    {
        if (WantedPanel.GetInstance() is { Entity.Shown: false } board)
        {
            if (noticeTitle == "") board.Open(wantedId);
            else board.OpenNotice(noticeTitle, noticeDescription, noticeGold, noticeArt);
        }
        onFinish();
    }
}

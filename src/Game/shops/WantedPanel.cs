namespace Vantor;

/// <summary>The board with wanted posters and notices.</summary>
public sealed class WantedPanel : Panel
{
    public static WantedPanel instance = null!;
    public static WantedPanel? GetInstance() => instance;

    /// <summary>The poster of a bounty. So far only its text is told.</summary>
    [NotBuilt] public void Open(string wantedId)
    {
        int gold = DataUtil.wantedConfigDic.TryGetValue(wantedId, out var wanted) ? wanted.gold : 0;
        OpenNotice(StringUtil.GetNameById(wantedId), "", gold, "");
    }

    [NotBuilt] public void OpenNotice(string title, string description, int gold, string artId)
    {
        GameManager.instance.isPause = true;
        GameManager.instance.Tell($"{title}\n{description}\n{gold}G".Replace("\n\n", "\n"));
    }
}

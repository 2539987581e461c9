namespace Vantor;

/// <summary>How far the player has come in the Solan chapter, as the server answers; after an action with what that has brought.</summary>
public sealed class SolanChapterStateDto
{
    /// <summary>What is not there is 0.</summary>
    public Dictionary<string, int> flags = [];
    /// <summary>By boss.</summary>
    public Dictionary<string, bool> canChallenge = [];
    public List<SolanChapterReward> rewards = [];
    /// <summary>The chassis, when the rewards are the parts of a tank.</summary>
    public string tankId = "";
    public int goldReward;
    /// <summary>The purse afterwards, when the server keeps it.</summary>
    public long? goldBalance;
}

public sealed class SolanChapterActionDto
{
    public string action = "";
}

public sealed class SolanChapterReward
{
    public string itemId = "", affixId = "", instanceId = "", dropToken = "";
    public int num, star;
}

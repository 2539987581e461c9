namespace Vantor;

/// <summary>A wanted monster.</summary>
public sealed class WantedConfig : Component
{
    public string id = "";
    /// <summary>The bounty.</summary>
    public int gold;
    /// <summary>Place in lists, ascending.</summary>
    public int sort = 1;
    public string description = "";
    public List<IdValue>? renownRewards;
}

/// <summary>A beaten wanted monster, as it is saved. There is at most one record of each.</summary>
public sealed class WantedRecord
{
    public string wantedId = "";
    /// <summary>The hero's level at that time.</summary>
    public int finishLevel;
    /// <summary>The bounty has been paid.</summary>
    public bool receiveGold;

    public WantedRecord() { }
    public WantedRecord(string wantedId, int finishLevel) { this.wantedId = wantedId; this.finishLevel = finishLevel; }
}

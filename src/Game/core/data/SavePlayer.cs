namespace Vantor;

/// <summary>
/// The record of one game. <see cref="SaveManager"/> owns the live one; everybody reads and changes it in place, then asks for a save.
/// Names, types and order of the fields stand in the player's files and on the server: they stay as they are, odd spelling included.
/// </summary>
public sealed partial class SavePlayer
{
    public string? username;
    /// <summary>Always empty.</summary>
    public string? token;
    public string? version;
    /// <summary>Everybody who has joined, the dead too; the hero is first.</summary>
    public List<ActorStat> actors = [];
    /// <summary>Members of the last play-through, who rejoin as they were.</summary>
    public Dictionary<string, ActorStat> initActorStatDic = [];
    /// <summary>The party's, parked ones, rented ones, and those that stand unclaimed on the maps.</summary>
    public List<TankStat> tanks = [];
    /// <summary>The towed tank (牵引).</summary>
    public string? qianyinTankId;
    /// <summary>The towed tank, also while the party has got off.</summary>
    public string? qianyinTankRecordId;
    /// <summary>What the members drove when that tank was taken in tow.</summary>
    public List<string> qianyinTankOriginIds = [];
    /// <summary>The bag, in the order shown.</summary>
    public List<ItemInstance> items = [];
    /// <summary>Names that the player gave, by member or tank id. A tank with a name is owned.</summary>
    public Dictionary<string, string> nameDic = [];
    public Dictionary<string, string> actorSkinDic = [];
    public List<string> ownedSkins = [];
    /// <summary>Event flags; a missing one is 0.</summary>
    public Dictionary<string, int> eventDic = [];
    public Dictionary<string, int> renownDic = [];
    /// <summary>The leader's map and place on it.</summary>
    public string? locId;
    public float locX;
    public float locY;
    public int gold;
    /// <summary>Legend factors (传说因子), the second currency.</summary>
    public int legend;
    /// <summary>Titles that members may wear.</summary>
    public List<string> calls = [];
    public List<TaskInstance> tasks = [];
    public List<ItemInstance> warehouseList = [];
    public List<WantedRecord> wantedRecords = [];
    public List<string> arrivedTownIdList = [];
    public int saveVersion;
    /// <summary>The chance that the next battle opens with a legend enemy.</summary>
    public float legendAttention;
    public int killedEnmeyNum;
    public int killedLegendEnmeyNum1;
    public int killedLegendEnmeyNum2;
    public int killedLegendEnmeyNum3;
    /// <summary>The first entry is for one star.</summary>
    public List<int> killedLegendEnmeyNumByStar = [];
    public int legendDecomposeNum;
    public int legendComposeNum;
    public int legendSmithNum;
    public int meetLegendEnmeyNum;
    public int repairRecycleMoney;
    public int fullServiceMoney;
    public int tankRentMoney;
    /// <summary>Members revived by Doctor Wenbo (文博).</summary>
    public int wenboTimes;
    public int restTimes;
    public int restMoney;
    public int gamePastMinutes;
    /// <summary>The bestiary (图鉴): sorted, nothing twice.</summary>
    public List<string> tujianEnemys = [];
    public List<string> tujianItems = [];
    public List<string> tujianAffixs = [];
    /// <summary>0 easy to 3 hell.</summary>
    public int gameDifficulty = 1;
    public int gameSpeed;
    public int gameVolume = 2;
    /// <summary>Play-throughs (周目) finished.</summary>
    public int gameZhoumu;
    /// <summary>The spray (喷雾) in use.</summary>
    public string? penwuId;
    /// <summary>Encounter steps that it still lasts.</summary>
    public int penwuNum;
    /// <summary>The day in UTC + 8 that <see cref="dailyStatDic"/> counts.</summary>
    public string? dailyStatDate;
    public Dictionary<string, int> dailyStatDic = [];
}

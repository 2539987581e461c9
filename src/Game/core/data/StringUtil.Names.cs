namespace Vantor;

/// <summary>Names that the player reads.</summary>
public static partial class StringUtil
{
    /// <summary>The id itself when nobody has named it.</summary>
    public static string GetNameById(string? id)
    {
        if (string.IsNullOrEmpty(id)) return "";
        return DataUtil.nameDataDic.TryGetValue(id, out var entry) && !string.IsNullOrEmpty(entry.name) ? entry.name : id;
    }

    /// <summary>One sign, for the badge of a buff.</summary>
    public static string GetBuffName(string id) => GetNameById(id) is { Length: > 0 } name ? name[..1] : "";

    /// <summary>The name that the player gave the tank; none without one.</summary>
    public static string? GetTankNameSafe(string? tankid) =>
        string.IsNullOrEmpty(tankid) ? null : SaveManager.GetSavePlayer()?.nameDic?.GetValueOrDefault(tankid);
    /// <summary>A tank that the player has not named yet is called after its chassis.</summary>
    public static string GetTankName(string tankid) =>
        GetTankNameSafe(tankid) is { Length: > 0 } name ? name : GetNameById(GetDipanIdByTankId(tankid) ?? tankid);
    /// <summary>A new tank's id: the chassis and six digits.</summary>
    public static string GetRandomTankId(string dipanId)
    {
        string id;
        do id = dipanId + Dice.Range(100000, 1000000); while (GetDipanIdByTankId(id) != null);
        return id;
    }
    /// <summary>The chassis (底盘) of one of the party's tanks.</summary>
    public static string? GetDipanIdByTankId(string? tankId) => SaveManager.GetSavePlayer()?.tanks.Find(tank => tank.id == tankId)?.dipanId;
    /// <summary>Where a listed piece lies: none for the bag, "warehouse", or who wears it.</summary>
    public static string GetEquipOriginText(string? id) => id switch
    {
        null or "" => "背包",
        "warehouse" => "仓库",
        _ => ActorNameLookup.Of(id),
    };
    /// <summary>The title of a quest's step.</summary>
    public static string GetTaskItemText(TaskItemInstance tii, TaskConfig taskBase) => taskBase.GetTaskItemConfig(tii.id)?.value ?? "";
}

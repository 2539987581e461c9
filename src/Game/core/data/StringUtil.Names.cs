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
    [NotBuilt] public static string? GetTankNameSafe(string? tankid) => null;
    public static string GetTankName(string tankid) => GetTankNameSafe(tankid) ?? tankid;
    /// <summary>A new tank's id: the chassis and six digits.</summary>
    [NotBuilt] public static string GetRandomTankId(string dipanId) => dipanId;
    [NotBuilt] public static string? GetDipanIdByTankId(string tankId) => null;
    /// <summary>Where a listed piece lies: none for the bag, "warehouse", or who wears it.</summary>
    [NotBuilt] public static string GetEquipOriginText(string? id) => "";
    /// <summary>The title of a quest's step.</summary>
    [NotBuilt] public static string GetTaskItemText(TaskItemInstance tii, TaskConfig taskBase) => "";
}

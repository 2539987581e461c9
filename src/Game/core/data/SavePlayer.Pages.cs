namespace Vantor;

/// <summary>Rows of the statistics, quest and title screens.</summary>
public sealed partial class SavePlayer
{
    [NotBuilt] public (string label, string? middle, string value) GetGameStatItemByIndex(int i) => ("未注册", "", "");
    [NotBuilt] public (List<(string label, string? middle, string value)> page, int pageMax) GetGameStatPage(int pageNum, int pageCount) => ([], 1);
    /// <summary>All bounties: name, state, reward.</summary>
    [NotBuilt] public (List<(string name, string state, string reward)> page, int pageMax) GetGameStatPage2(int pageNum, int pageCount) => ([], 0);
    /// <summary>Hours and minutes, "001:05".</summary>
    public string GetPastTime() => $"{gamePastMinutes / 60:000}:{gamePastMinutes % 60:00}";
    /// <summary>Owned tanks, without rented ones.</summary>
    public int GetTankNum() => tanks.Count(tank => !tank.isRent && nameDic.ContainsKey(tank.id));
    public int GetMainLevel() => actors[0].level;

    [NotBuilt] public (List<TaskInstance> page, int pageMax) GetTaskListPage(int pageNum, int pageCount) => ([], 1);
    [NotBuilt] public (List<TaskItemInstance> page, int pageMax) GetTaskItemListPage(TaskInstance taskInstance, int pageNum, int pageCount) => ([], 1);
    /// <summary>Titles that this member may wear.</summary>
    [NotBuilt] public (List<string> page, int pageMax) GetCallListByPage(int pageNum, int pageCount, string actorId) => ([], 1);
}

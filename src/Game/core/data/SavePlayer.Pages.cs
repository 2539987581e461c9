/*
 * Builds display rows from the save's counters and lists and hands them out one page at a time.
 * Statistics and bounties are cut to a page first and only then turned into text, while quests and
 * titles are sorted or filtered first, so that their page count fits what is shown. Nothing here
 * changes the save.
 */
namespace Vantor;

/// <summary>Rows of the statistics, quest and title screens.</summary>
public sealed partial class SavePlayer
{
    /// <summary>
    /// Must match the numbered cases below, 0 to 12: a smaller count hides the last rows, a larger
    /// one shows the "未注册" row.
    /// </summary>
    const int GameStatCount = 13;

    /// <summary>
    /// The play-through shown is one more than those finished, so a first game with gameZhoumu 0
    /// reads 1.
    /// </summary>
    public (string label, string? middle, string value) GetGameStatItemByIndex(int i) => i switch
    {
        0 => ("获得赏金", null, $"{GetWantedMoney()}G"),
        1 => ("击破数", null, $"{killedEnmeyNum}"),
        2 => ("传说遭遇数", null, $"{meetLegendEnmeyNum}"),
        3 => ("传说1/2/3星击破数", null, $"{killedLegendEnmeyNum1}/{killedLegendEnmeyNum2}/{killedLegendEnmeyNum3}"),
        4 => ("传说分解/合成/锻造数", null, $"{legendDecomposeNum}/{legendComposeNum}/{legendSmithNum}"),
        5 => ("修理/回收费用", null, $"{repairRecycleMoney}G"),
        6 => ("补给费用", null, $"{fullServiceMoney}G"),
        7 => ("文博复活数", null, $"{wenboTimes}"),
        8 => ("游戏时间", null, GetPastTime()),
        9 => ("战车数", null, $"{GetTankNum()}"),
        10 => ("主角等级/周目数", null, $"{GetMainLevel()}/{gameZhoumu + 1}"),
        11 => ("休息次数/费用", null, $"{restTimes}/{restMoney}G"),
        12 => ("出租车租金", null, $"{tankRentMoney}G"),
        _ => ("未注册", "", ""),
    };
    public (List<(string label, string? middle, string value)> page, int pageMax) GetGameStatPage(int pageNum, int pageCount)
    {
        // Pages the row numbers, not the rows, so totals such as the bounty money are worked out
        // only when their row is shown.
        var (page, pageMax) = Enumerable.Range(0, GameStatCount).ToList().Page(pageNum, pageCount);
        return ([.. page.Select(GetGameStatItemByIndex)], pageMax);
    }
    /// <summary>All bounties: name, state, reward.</summary>
    public (List<(string name, string? state, string reward)> page, int pageMax) GetGameStatPage2(int pageNum, int pageCount)
    {
        var (page, pageMax) = DataUtil.GetWantedListByOrder().PageOrNone(pageNum, pageCount);
        // A record alone marks a bounty as beaten, even before its gold is received;
        // GetWantedMoney counts it only after that.
        return ([.. page.Select(wanted => (StringUtil.GetNameById(wanted.id), State(wanted), $"{wanted.gold}G"))], pageMax);

        string State(WantedConfig wanted) => GetWantedRecord(wanted.id) is { } record
            ? StringUtil.GetColorTextGreenTanksiduation($"LV{record.finishLevel}击破")
            : StringUtil.GetColorTextRedTanksiduation("在逃中");
    }
    /// <summary>Hours and minutes, "001:05".</summary>
    public string GetPastTime() => $"{gamePastMinutes / 60:000}:{gamePastMinutes % 60:00}";
    /// <summary>Owned tanks, without rented ones.</summary>
    public int GetTankNum() => tanks.Count(tank => !tank.isRent && nameDic.ContainsKey(tank.id));
    /// <summary>
    /// Needs at least one member, with the hero first; OnKillWanted stores this level in the
    /// bounty's record.
    /// </summary>
    public int GetMainLevel() => actors[0].level;

    /// <summary>Quests in progress come first.</summary>
    public (List<TaskInstance> page, int pageMax) GetTaskListPage(int pageNum, int pageCount) =>
        tasks.OrderBy(task => task.taskStat).ToList().Page(pageNum, pageCount);
    public (List<TaskItemInstance> page, int pageMax) GetTaskItemListPage(TaskInstance taskInstance, int pageNum, int pageCount) =>
        taskInstance.taskList.Page(pageNum, pageCount);
    /// <summary>Titles that this member may wear.</summary>
    public (List<string> page, int pageMax) GetCallListByPage(int pageNum, int pageCount, string actorId) =>
        calls.FindAll(id => DataUtil.actorCallConfigDic.TryGetValue(id, out var call) && (string.IsNullOrEmpty(call.limitActorId) || call.limitActorId == actorId))
            .Page(pageNum, pageCount);
}

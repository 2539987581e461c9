namespace Vantor;

/// <summary>What makes a source of gold used up. It goes back into a save that lacks it, before the server pays: else the source would pay again.</summary>
public sealed class VerifiedIncomeProgress
{
    /// <summary>The play-through.</summary>
    public int cycle;
    /// <summary>Of the quest, the bounty or the event.</summary>
    public string id = "";
    public TaskInstance? task;
    public WantedRecord? wanted;
    /// <summary>The event's flag.</summary>
    public int flag;

    /// <summary>None for sources that are used up by themselves, such as battles. Raises an error when the save does not say yet that it is used up.</summary>
    public static string Capture(VerifiedIncomeClient.Entry claim, SavePlayer save)
    {
        string prefix = $"income-{claim.src}-{save.gameZhoumu}:";
        if (claim.src is not ("task" or "bounty" or "event") || claim.proofIds is not [var proof] || !proof.StartsWith(prefix, StringComparison.Ordinal)) return "";
        var used = new VerifiedIncomeProgress { cycle = save.gameZhoumu, id = proof[prefix.Length..] };
        string? missing = claim.src switch
        {
            "task" => (used.task = save.tasks.Find(task => task.id == used.id && task.taskStat == TaskStat.Finished)) == null ? "任务完成进度尚未保存" : null,
            "bounty" => (used.wanted = save.wantedRecords.Find(record => record.wantedId == used.id && record.receiveGold)) == null ? "赏金领取进度尚未保存" : null,
            _ => (used.flag = save.GetEventStat(used.id)) < 1 ? "宝箱进度尚未保存" : null,
        };
        return missing == null ? WireJson.Write(used) : throw new InvalidOperationException(missing);
    }

    public static void Restore(VerifiedIncomeClient.Entry claim, SavePlayer save)
    {
        if (claim.progressSnapshot == "") return;
        var used = WireJson.Read<VerifiedIncomeProgress>(claim.progressSnapshot)!;
        if (used.cycle != save.gameZhoumu) throw new InvalidDataException("待入账进度与当前周目不一致，原记录已保留");
        if (used.task != null)
        {
            int at = save.tasks.FindIndex(task => task.id == used.id);
            if (at < 0) save.tasks.Add(used.task);
            else if (save.tasks[at].taskStat is TaskStat.Normal or TaskStat.Failed) save.tasks[at] = used.task;
        }
        else if (used.wanted != null)
        {
            if (save.wantedRecords.Find(record => record.wantedId == used.id) is { } record) record.receiveGold = true;
            else save.wantedRecords.Add(used.wanted);
        }
        else save.UpdateEventStat(used.id, Math.Max(used.flag, save.GetEventStat(used.id)));
    }
}

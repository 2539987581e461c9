namespace Vantor;

/// <summary>The gold of finished quests.</summary>
public static class TaskIncome
{
    /// <summary>
    /// Begins the proof of a quest's gold. Where the server credits gold, the save holds the amount under this proof
    /// from the end of the quest until the claim is on its way.
    /// </summary>
    const string Proof = "income-task-";

    public static void Pay(SavePlayer save, string taskId, int gold)
    {
        GoldIncome.Earn("task", gold, "任务 " + taskId, () =>
        {
            save.UpdateEventStat($"{Proof}{save.gameZhoumu}:{taskId}", gold);
            QueueOwed();
            StoryRuntime.SaveNow();
            CloudSaveManager.PushCheckpointNow();
            return true;
        });
    }

    /// <summary>Claims what could not be claimed before.</summary>
    public static void QueueOwed()
    {
        if (VerifiedIncomeClient.Enabled && SaveManager.GetSavePlayer() is { } save) QueueOwed(save, VerifiedIncomeClient.Queue);
    }
    /// <param name="queue">Source, gold and proofs of a claim; false when it is refused. A claim made twice is paid once.</param>
    public static void QueueOwed(SavePlayer save, Func<string, long, string[], bool> queue)
    {
        foreach (var (proof, gold) in save.eventDic.Where(flag => flag.Key.StartsWith(Proof, StringComparison.Ordinal)).ToArray())
            if (queue("task", gold, [proof])) save.eventDic.Remove(proof);
            else Log.Warning("[任务收益] 任务金币尚未同步，请保留存档后重试");
    }
}

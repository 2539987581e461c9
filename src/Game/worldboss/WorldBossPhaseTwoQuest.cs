namespace Vantor;

/// <summary>The quests of the world-boss event.</summary>
public static class WorldBossPhaseTwoQuest
{
    public const string FriendsGift = "WB_FRIENDS_GIFT";
    /// <summary>Whose shape the boss has taken.</summary>
    public const string BossName = "阙文";

    const string Story = "WB_DUANZHANG_PHASE1", Hunt = "WB_DUANZHANG_PHASE2", Name = "讨伐断章之影·" + BossName;
    const string Running = "0", Won = "1", Lost = "2", Over = "3";

    public static bool IsEvent(string? questId) => questId is Story or Hunt or FriendsGift;

    /// <summary>The hunt stands among the quests as soon as the player is let into it. True when something has changed.</summary>
    public static bool Accept(SavePlayer save, WbEnergy energy)
    {
        var quest = save.tasks.Find(task => task.id == Hunt);
        if (energy is not { stage: >= 2, suppliesGranted: true, sessionId: > 0 })
        {
            // The next event has begun while he was away.
            if (quest is not { taskStat: TaskStat.Normal } || energy.sessionId <= quest.eventSessionId) return false;
            (quest.taskStat, quest.taskList) = (TaskStat.Finished, [new() { id = Over, isFinished = true }]);
            return true;
        }
        string step = energy.campaignResult switch { "victory" => Won, "failed" or "failure" => Lost, _ => energy.campaignEnded ? Over : Running };
        if (quest?.eventSessionId == energy.sessionId && quest.taskList is [{ } present] && present.id == step) return false;
        if (quest == null) save.tasks.Add(quest = new() { id = Hunt });
        bool isOver = step != Running;
        (quest.eventSessionId, quest.taskName, quest.taskStat) = (energy.sessionId, Name, isOver ? TaskStat.Finished : TaskStat.Normal);
        quest.taskList = [new() { id = step, isFinished = isOver }];
        return true;
    }

    /// <summary>The story before the hunt, at this step. True when something has changed.</summary>
    public static bool Follow(SavePlayer save, WbPreludeStep step)
    {
        string id = ((int)step).ToString();
        var quest = save.tasks.Find(task => task.id == Story);
        if (quest?.taskList is [{ } present] && present.id == id) return false;
        if (quest == null) save.tasks.Add(quest = new() { id = Story, taskName = "断章残影" });
        bool isOver = step == WbPreludeStep.Complete;
        quest.taskStat = isOver ? TaskStat.Finished : TaskStat.Normal;
        quest.taskList = [new() { id = id, isFinished = isOver }];
        return true;
    }

    /// <summary>What the headquarters says before the hunt, page by page.</summary>
    /// <param name="boss">Where and when he can be met.</param>
    public static string[] Introduction(WbEnergy energy, WbMarkers? boss)
    {
        var begin = GameDay.At(DateTimeOffset.FromUnixTimeSeconds(energy.phaseTwoStartsAt));
        return
        [
            "根据最近检测到的能量波动，我们推测断章之影的残影分身已经开始融合进化了。",
            $"从{begin.Month}月{begin.Day}日开始，它的本体每天都会出现在{boss?.town ?? "城镇"}城外与分身融合，这是我们讨伐它的唯一机会。",
            string.IsNullOrEmpty(boss?.schedule) ? "" : "讨伐时间：" + boss.schedule,
            "我们需要尽快将它消灭，否则它将对废土造成巨大破坏。",
            "这是关于断章之影的具体情报，请仔细阅读。",
            "请与其他猎人一起保卫废土吧！",
        ];
    }
}

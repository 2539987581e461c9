namespace Vantor;

/// <summary>The end of the event: a letter, a talk on the square of the creators, and a gift.</summary>
public sealed class WorldBossEpilogueClient(WorldBossClient client, WorldBossOnlineServices services, SavePlayer save)
{
    const string TaskName = "朋友的礼物";
    const double LongestClaim = 12;

    public static WorldBossEpilogueClient? Current => WorldBossFeature.Instance?.epilogue;

    /// <summary>None before the first answer.</summary>
    public WbEpilogue? State { get; private set; }

    /// <summary>Never sold, composed or taken apart.</summary>
    public static bool ProtectedGift(string? id) => id == EventItem.Gift;
    /// <summary>What to do now for the gift of the friends.</summary>
    public static string Objective(TaskInstance quest) =>
        quest.taskList.FirstOrDefault()?.id == "chest" ? "打开共创者广场宝箱领取礼物" : "到共创者广场找代理人";

    public Task Refresh() => Act("state");
    /// <summary>The settlement was shown.</summary>
    public Task See() => Act("seen");

    /// <summary>From the bag.</summary>
    public async void ReadLetter(Action returned)
    {
        MenuPanel.instance.activeUI = null;
        try
        {
            // With the next event the letter is only a keepsake.
            if (State is not { letterClaimed: false }) await Act("read");
            WorldBossEpilogueContent.Show(WorldBossEpilogueContent.Letter, done: returned);
        }
        catch (Exception problem) { WorldBossBagActions.Notice(WorldBossFeature.ReasonOf(problem), returned); }
    }

    public void FinishTalk() => WorldBossFeature.AskOnMap(() => Act("talk"), () => { });

    /// <summary>The gift lies in a letter, which is opened at once.</summary>
    public void OpenChest() => WorldBossFeature.AskOnMap(async () =>
    {
        await Act("gift");
        if (State is { giftClaimed: false, giftMailId: var mail })
        {
            if (!await Claim(mail)) throw new WbException(WbException.NoAnswer, "礼物已保留，请再次打开宝箱领取");
            await Refresh();
        }
        if (State is not { giftClaimed: true }) throw new WbException(WbException.NoAnswer, "礼物领取结果待确认，请稍后再试");
    }, () => WorldBossPreludeScene.Message($"获得{StringUtil.GetNameById(EventItem.Gift)} ×1"));

    /// <summary>The mail is a matter of the downloaded code.</summary>
    static async Task<bool> Claim(long mail)
    {
        var answer = new TaskCompletionSource<bool>();
        if (HotfixBootstrap.Call("朋友的礼物领取失败", "GameHotfix.MailFeature", "Claim", mail, (Action<bool>)(hasIt => answer.TrySetResult(hasIt))) == null) return false;
        return await Task.WhenAny(answer.Task, Task.Delay(TimeSpan.FromSeconds(LongestClaim))) == answer.Task && answer.Task.Result;
    }

    async Task Act(string step)
    {
        var state = await client.Call<WbEpilogue>(WorldBossClient.ActionOp, new { action = "epilogue-" + step });
        if (!services.Live) throw new WbException(WbException.NoAnswer, "账号已经切换");
        State = state;
        if (TakeLetter(state) | TakeQuest(state)) WorldBossReceiptCheckpoint.Save(save);
    }

    /// <summary>True when something has changed. Whoever has put it into the warehouse has it.</summary>
    bool TakeLetter(WbEpilogue state)
    {
        if (!state.letterClaimed || save.items.Concat(save.warehouseList).Any(item => item.id == EventItem.Letter)) return false;
        save.items.Add(new(EventItem.Letter, 1, false, 0, 0));
        return true;
    }

    bool TakeQuest(WbEpilogue state)
    {
        // What is not done by the next event can never be.
        if (!state.letterRead) return save.tasks.RemoveAll(task => task.id == WorldBossPhaseTwoQuest.FriendsGift && task.taskStat == TaskStat.Normal) > 0;
        string step = state.giftClaimed ? "done" : state.agentTalked ? "chest" : "agent";
        var quest = save.tasks.Find(task => task.id == WorldBossPhaseTwoQuest.FriendsGift);
        if (quest?.taskList is [{ } present] && present.id == step) return false;
        if (quest == null) save.tasks.Add(quest = new() { id = WorldBossPhaseTwoQuest.FriendsGift, taskName = TaskName });
        (quest.taskList, quest.taskStat) = ([new() { id = step, isFinished = state.giftClaimed }], state.giftClaimed ? TaskStat.Finished : TaskStat.Normal);
        return true;
    }
}

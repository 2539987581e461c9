/*
 * Runs the doctor's table, where fallen members get up again and a stranger joins the party. For
 * the party, HandleDianji collects the fallen with their followers, HandleDianjiItem takes them
 * one at a time, and GatherParty puts the group in order behind a black screen. The stranger gets
 * a single shock, then a chain of lines that ends with his joining. Both ways share Shock, which
 * shows a body and calls back once the coroutine is through.
 */
namespace Vantor;

/// <summary>Doctor Wenbo (文博) brings fallen members back, one shock after the other, and once a stranger from a monster's belly.</summary>
public sealed class Talk44444 : ServiceTalk
{
    const string Stranger = "main3", Eager = "多好的实验材料啊！\n这次一定要成功！";

    NpcWenbo npcWenbo = null!;

    public Talk44444() => nameNpc = "文博";

    static bool IsStrangerWaiting => TaskHelper.GetTaskStat(TaskID.MQ004) == TaskStat.Normal && !Save.HasActor(Stranger);

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        // Counter throws if the doctor is not on the map, so the code below may use npcWenbo
        // without a null check.
        npcWenbo = Counter<NpcWenbo>("Wenbo");
        // Judged at the click. The stranger comes before the party's own fallen, who have their
        // turn in a later talk.
        Ask("t0001", "我是天才科学家文博博士，\n有事吗？",
            Choice("看尸体！", () => HandleTalk(IsStrangerWaiting ? "t2000" : Save.actors.Exists(member => member.hp < 1) ? "t1000" : "t0010")),
            Choice("没事...", Leave));
        Say("t0010", "哪有尸体？\n我怎么没有看到！");
        Say("t1000", Eager, HandleDianji);
        Say("t2000", Eager, HandleDianjiTemp);
        AddAwakening();
        return startId;
    }

    // ---- The party ----

    void HandleDianji()
    {
        // The leader is the first of the party, so the followers begin with the second.
        List<(ActorStat Member, Entity Follower)> fallen = [];
        // The member at index 2 belongs to follower 1. A fallen leader, at index 0, has no
        // follower and ends in the warning like anybody whose follower is gone.
        foreach (var (i, member) in Save.GetTeamOrderList().Index())
        {
            if (member.hp > 0) continue;
            if (i > 0 && World.teamFollower.ElementAtOrDefault(i - 1) is { } follower && follower.Exists()) fallen.Add((member, follower));
            else Log.Warning($"[文博] 成员 {member.id} 阵亡但没有对应的跟随对象（队伍与跟随链不同步），本次跳过它的电击演出");
        }
        // Must come before the next call, which empties the list as it goes.
        Save.wenboTimes += fallen.Count;
        HandleDianjiItem(fallen);
    }

    void HandleDianjiItem(List<(ActorStat Member, Entity Follower)> fallen)
    {
        // Ends the chain. It is also reached at once when everybody was skipped above, so the talk
        // still closes and the leader can move again.
        if (fallen.Count == 0) { BlackPanel.GetInstance().FadeInFast(() => Guard(GatherParty)); return; }
        var (member, follower) = fallen[0];
        fallen.RemoveAt(0);
        follower.Hide();
        // The next shock starts inside this callback and not in a loop, because the coroutine runs
        // on over time and there is only one table.
        Shock(follower.Child(0)?.Get<SpriteRenderer>()?.Sprite, () =>
        {
            npcWenbo.deadBody?.Hide();
            member.hp = member.GetHpMax();
            follower.Get<TeamFollowerControl>()?.UpdateWalkImage();
            follower.Show();
            HandleDianjiItem(fallen);
        });
    }

    /// <summary>Who was revived may walk further ahead now.</summary>
    void GatherParty()
    {
        // The order is read again after the revival, so whoever stands first now becomes the
        // leader. Control returns only when the screen is clear.
        World.Leader!.Init(Save.GetTeamOrderList()[0]);
        World.OnPlayerCreate();
        BlackPanel.GetInstance().FadeOutFast(() =>
        {
            HandleTalk(Leave);
            StoryHelper.OnEnd();
            World.Leader!.moveable = true;
        });
    }

    void Shock(Sprite? body, Action onRevived)
    {
        ShowOnTable(body);
        npcWenbo.deadBody?.Show();
        StartRoutine(npcWenbo.DianjiCoroutine(() => Guard(onRevived)));
    }

    /// <summary>
    /// Does nothing without a body or a renderer. A null sprite is still assigned, so the one
    /// before does not stay on the table.
    /// </summary>
    void ShowOnTable(Sprite? body) { if (npcWenbo.deadBody?.Get<SpriteRenderer>() is { } picture) picture.Sprite = body; }

    // ---- The stranger ----

    void HandleDianjiTemp()
    {
        // Looks may be null; the shock and the lines then go on without a picture.
        var looks = ActorSkinResolver.Of(Stranger);
        Shock(looks?.DeadWalk, () =>
        {
            ShowOnTable(looks?.Down.FirstOrDefault());
            HandleTalk("t3000");
        });
    }

    void AddAwakening()
    {
        const string Hero = ActorStat.HeroId;
        // The player has named only the hero yet.
        static string NameOf(string speaker) => speaker == Hero ? ActorNameLookup.Of(speaker) : StringUtil.GetNameById(speaker);
        (string Speaker, string Text)[] lines =
        [
            (Stranger, "这是哪儿？\n谁把灯开这么亮？"),
            (Hero, "文博的实验室。\n你在沙鳍兽的肚子里，\n我把你带出来的。"),
            (Stranger, "可惜了那场肉搏！\n我最得意的就是肉搏。"),
            (Hero, "没有战车，\n你就去挑战通缉怪物？"),
            (Stranger, "我们那儿都这样。\n我得再去会会它！"),
            (Hero, "它已经倒下了。\n不然也找不到你。"),
            (Stranger, "……那我欠你一条命。\n看得出来，\n你是个老手。"),
            (Stranger, "我跟你走。\n一来还债，二来练胆。\n通缉怪物，你还打吧？"),
        ];
        // Eight lines become t3000 to t3007, and the last points to t3008 below. A ninth line
        // would take the id t3008 itself, so that node would have to move along.
        foreach (var (i, (speaker, text)) in lines.Index())
            Add(new($"t300{i}", NameOf(speaker), text, SpriteUtil.GetHeadSprite(speaker), $"t300{i + 1}"));
        Add(new("t3008", NameOf(Hero), "当然！欢迎加入！", SpriteUtil.GetHeadSprite(Hero), () =>
        {
            // The step is read before the stranger joins, and the callback hands on this value
            // instead of asking again afterwards.
            string step = TaskHelper.GetTaskStatCode(TaskID.MQ004)!;
            npcWenbo.deadBody?.Hide();
            HandleTalk(Leave);
            World.HandleNewHumanJoin(Stranger, null, () => TaskHelper.OnTask(TaskID.MQ004, step, null));
        }));
    }
}

namespace Vantor;

/// <summary>A terminal that brings the game to a fixed point of the story, for trying things out. It stands on no map that players reach.</summary>
public sealed class Event_StartComputer : Component, I_Event
{
    const float AnswersAt = -160;
    const string Garage = "砂原车库";

    /// <summary>A point of the story. Companions, places in the garage, bounties and towns count from the first one.</summary>
    sealed record Node(string Text, int Level, string[] Companions, int Tanks, int Bounties, int Towns, string[] Flags);

    static readonly Node[] Nodes =
    [
        new("初始节点,模拟你刚开始玩的游戏数据,确认要从此节点开始吗？", 0, [], 0, 0, 0, []),
        new("沙怪节点,车库战车：1，通缉目标：1，传送点：1，等级：5，队友：2，确认要从此节点开始吗？", 5, ["maindog1"], 1, 1, 1, []),
        new("刺冠花节点,车库战车：1，通缉目标：2，传送点：2，等级：8，队友：2，确认要从此节点开始吗？", 8, ["maindog1"], 1, 2, 2, []),
        new("水鬼节点,车库战车：2，通缉目标：3，传送点：3，等级：10，队友：3，确认要从此节点开始吗？", 10, ["main2", "maindog1"], 2, 3, 3, []),
        new("沙鳍兽节点,车库战车：2，通缉目标：4，传送点：4，等级：12，队友：4，确认要从此节点开始吗？", 12, ["main2", "main3", "maindog1"], 2, 4, 4, ["killedShaqi"]),
        new("甲壳虫节点,车库战车：3，通缉目标：5，传送点：4，等级：15，队友：4，确认要从此节点开始吗？", 15, ["main2", "main3", "maindog1"], 3, 5, 4, ["killedShaqi", "killedJiakechong"]),
    ];
    static readonly (float X, float Y, string Facing)[] Places = [(-3.5f, 2.5f, "Right"), (0.5f, 2.5f, "Left"), (-3.5f, 0.5f, "Right")];
    static readonly string[] Bounties = ["Wanted_0001", "Wanted_0003", "Wanted_0002", "Wanted_0004", "Wanted_0005"];
    static readonly string[] Towns = ["shayuan", "maitang", "weipo", "jiezhen"];
    static readonly Dictionary<string, string> Names = new() { ["maindog1"] = "阿灰", ["main2"] = "柯林", ["main3"] = "英玲" };

    /// <summary>0 to 5: the point that this terminal offers.</summary>
    public int flag;
    Action? _onFinish;

    static GameManager World => GameManager.instance;

    public void ExcuteEvent(Action onFinish)
    {
        _onFinish = onFinish;
        YesNoPanel.instance.Open([new("是", OnStartGame), new("不是", Leave)], 1, AnswersAt);
        AsidePanel.instance.Open(Nodes[flag].Text, () => { }, () => { }, needtip: false);
    }

    void Leave()
    {
        AsidePanel.instance.Close();
        YesNoPanel.instance.Close();
        _onFinish?.Invoke();
    }

    public void OnStartGame()
    {
        World.Leader!.directionRecord = "Down";
        if (flag > 0) Apply(SaveManager.GetSavePlayer()!, Nodes[flag]);
        Leave();
    }

    void Apply(SavePlayer save, Node node)
    {
        // Tanks of members who are replaced would stand nowhere, and be lost.
        HashSet<string> replaced = [save.actors[0].id, .. node.Companions];
        var left = save.actors.Where(member => replaced.Contains(member.id)).Select(member => save.GetTankStatById(member.tankId ?? "")).OfType<TankStat>();
        List<TankStat> parked = [.. save.tanks.Take(node.Tanks)];
        parked.AddRange(left.Except(parked).ToList());
        foreach (var (index, tank) in parked.Index()) Park(save, tank, index);

        save.actors[0] = new(ActorStat.HeroId, node.Level);
        foreach (string companion in node.Companions) SetActorExact(save, companion, node.Level, Names[companion]);
        foreach (string bounty in Bounties.Take(node.Bounties)) save.OnKillWanted(bounty);
        HandleWantedMoney();
        foreach (string story in node.Flags) save.UpdateEventStat(story, 1);
        foreach (string town in Towns.Take(node.Towns)) save.OnArriveTown(town);

        World.Leader!.Init(save.actors[0]);
        World.RebuildTeamFollowers();
    }

    static void Park(SavePlayer save, TankStat tank, int index)
    {
        foreach (var driver in save.actors.Where(member => member.tankId == tank.id)) driver.tankId = null;
        if (save.qianyinTankId == tank.id) save.qianyinTankId = null;
        // What the story does not place stands in further rows.
        var (x, y, facing) = index < Places.Length ? Places[index] : (Places[index % 2].X, Places[0].Y - 2 * (index / 2), Places[index % 2].Facing);
        save.OnDownFromTank(tank.id, Garage, x, y, 0, facing);
    }

    /// <summary>The party has exactly one member of that id afterwards.</summary>
    public static void SetActorExact(SavePlayer? save, string actorId, int level, string name)
    {
        if (save?.actors == null) return;
        for (int i = save.actors.Count - 1; i >= 0; i--)
        {
            if (save.actors[i].id != actorId) continue;
            Log.Warning($"[初始节点] 队伍里已经有 {actorId}（{save.actors.Count} 人），按节点数据替换，避免出现两份同 id 同伴");
            save.actors.RemoveAt(i);
        }
        save.actors.Add(new(actorId, level));
        if (save.nameDic != null) save.nameDic[actorId] = name;
    }

    /// <summary>Pays every bounty that is still open.</summary>
    public void HandleWantedMoney()
    {
        var save = SaveManager.GetSavePlayer()!;
        foreach (var record in save.wantedRecords.Where(record => !record.receiveGold))
        {
            int gold = DataUtil.wantedConfigDic.GetValueOrDefault(record.wantedId)?.gold ?? 0;
            // The server pays only what the save no longer holds open. A claim that is refused can be made again.
            record.receiveGold = true;
            record.receiveGold = GoldIncome.Earn("bounty", gold, "事件节点赏金 " + record.wantedId,
                () => VerifiedIncomeClient.Queue("bounty", gold, [$"income-bounty-{save.gameZhoumu}:{record.wantedId}"]));
            if (!record.receiveGold) Log.Warning("[赏金收益] 赏金尚未同步，请保留存档后重试");
            if (!VerifiedIncomeClient.Enabled) continue;
            StoryRuntime.SaveNow();
            CloudSaveManager.PushCheckpointNow();
        }
    }
}

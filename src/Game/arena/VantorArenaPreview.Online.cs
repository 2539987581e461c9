namespace Vantor;

/// <summary>The server has the teams, fights the rounds and keeps the points. Here the player gives his commands, and sees what came of them.</summary>
public sealed partial class VantorArenaPreview
{
    public const int ArenaOp = 152;
    const int PatienceMs = 8000;
    const float PollSeconds = 0.45f, NoticeSeconds = 2;

    /// <summary>Whose board this is; 0 before a login.</summary>
    public long onlineAccount { get; private set; }
    public int onlineScore { get; private set; } = VantorArenaLedger.InitialScore;
    public int onlineRemaining { get; private set; } = VantorArenaLedger.DailyLimit;
    /// <summary>Their line-ups are fetched when somebody looks at them.</summary>
    public VantorArenaLedger.Team[] onlineTeams { get; private set; } = [];
    public ArenaRewards? onlineRewards { get; private set; }
    public VantorArenaLedger.Result? result { get; private set; }
    /// <summary>For the player, below the board.</summary>
    public string status { get; private set; } = "";
    public bool matchingOnline { get; private set; }
    public bool weeklyClaimBusy { get; private set; }

    /// <summary>A search, a registration, a roster or a claim; the board; a request of the running match.</summary>
    bool networkBusy, refreshingOnlineBoard, enteringBattle;
    /// <summary>A resolved round is being shown.</summary>
    bool playingFrame;

    // ---- Requests ----
    /// <summary>Fails with a text for the player. Not so when only the save has changed: a match may begin meanwhile, and lends its team's.</summary>
    async Task<T> CallArena<T>(object payload) where T : class
    {
        var login = (onlineAccount, 1);
        if (login != NetSession.Login || NetManager.Instance is not { } net) throw new InvalidOperationException("请先进入区服");
        var reply = await net.RequestAsync(ArenaOp, payload, PatienceMs);
        if (login != NetSession.Login) throw new InvalidOperationException("区服会话已经切换");
        return WorldBossClient.Read<T>(reply);
    }

    /// <summary>True while there is an arena. Another account begins with an empty board.</summary>
    public bool PrepareOnlineWorld()
    {
        if (!SaveManager.OnlineMode || NetSession.Login is not (> 0, 1)) return false;
        if (onlineAccount == NetSession.AccountId) return true;
        (onlineAccount, onlineScore, onlineRemaining) = (NetSession.AccountId, VantorArenaLedger.InitialScore, VantorArenaLedger.DailyLimit);
        (onlineTeams, onlineRewards, result, status) = ([], null, null, "");
        return true;
    }

    /// <summary>Somebody on the map could open the board.</summary>
    public static bool IsOffered => instance != null && (SaveManager.OnlineMode ? instance.PrepareOnlineWorld() : Requested);

    public void Tell(string message)
    {
        status = message;
        ArenaPanel.Redraw();
    }

    // ---- The board ----
    /// <param name="register">Stores the party as it is now.</param>
    public async void RefreshOnlineBoard(bool register)
    {
        // Who saves his team right after opening the board is not passed over.
        if (networkBusy || refreshingOnlineBoard && !register) return;
        (refreshingOnlineBoard, networkBusy) = (true, register);
        try
        {
            if (register) await StoreParty();
            double since = GameTime.Real;
            var board = await CallArena<ArenaBoardResult>(new { action = register ? "register" : "board", tactic });
            Log.Info($"[ArenaOnline] 榜单已显示 {GameTime.Real - since:F3} 秒");
            UpdateBoard(board, (await CallArena<ArenaReportResult>(new { action = "report" })).result);
            if (register) status = SavedMessage;
        }
        // A search has its own words there.
        catch (Exception error) { if (!matchingOnline) status = error.Message; }
        finally
        {
            refreshingOnlineBoard = false;
            if (register) networkBusy = false;
            ArenaPanel.Redraw();
        }
    }

    public void UpdateBoard(ArenaBoardResult board, VantorArenaLedger.Result? last)
    {
        (onlineScore, onlineRemaining, onlineRewards, result) = (board.score, board.remaining, board.rewards, last);
        onlineTeams = [.. (board.teams ?? []).Select(team => new VantorArenaLedger.Team { id = team.accountId, name = team.name, score = team.score, power = team.power })];
    }

    /// <summary>The server registers the save that it has.</summary>
    static async Task StoreParty()
    {
        long lease = CloudSaveManager.TryBeginOperationCheckpoint();
        try
        {
            if (lease == 0 || string.IsNullOrEmpty(await CloudSaveManager.SaveEquipmentDevourCheckpointAsync(SaveManager.GetSavePlayer()!, NetManager.Instance!)))
                throw new InvalidOperationException("当前阵容还未同步到区服，请稍后重试");
        }
        finally { if (lease != 0) CloudSaveManager.EndOperationCheckpoint(lease); }
    }

    /// <summary>Gives the team its line-up; false when it could not be had.</summary>
    public async Task<bool> FetchOnlineRoster(VantorArenaLedger.Team team)
    {
        if (team.snapshot != null) return true;
        if (networkBusy) return false;
        networkBusy = true;
        try
        {
            var found = await CallArena<VantorArenaLedger.Team>(new { action = "team", accountId = team.id });
            (team.snapshot, team.skins) = (found.snapshot, found.skins);
            return true;
        }
        catch (Exception error)
        {
            Tell(error.Message);
            return false;
        }
        finally { networkBusy = false; }
    }

    public async void ClaimWeeklyReward()
    {
        if (networkBusy || onlineRewards is not { weeklyClaimable: true } rewards) return;
        weeklyClaimBusy = networkBusy = true;
        ArenaPanel.Redraw();
        try
        {
            onlineRewards = (await CallArena<ArenaRewardResult>(new { action = "claim-weekly", rewards.weeklyEnd })).rewards;
            HotfixBridge.Tip("周胜奖励已发至邮件");
        }
        catch (Exception error) { HotfixBridge.Tip(error.Message); }
        weeklyClaimBusy = networkBusy = false;
        RefreshOnlineBoard(false);
    }

    // ---- A match ----
    /// <summary>Finds an opponent, or the match that the player has left.</summary>
    public async void BeginOnline()
    {
        if (networkBusy || match != null) return;
        networkBusy = matchingOnline = true;
        Tell("正在匹配…");
        double since = GameTime.Real;
        try
        {
            await StoreGame();
            var reply = await CallArena<ArenaMatchResult>(new { action = "match" });
            if (reply.match is not { id: { } id, attacker: { } attacker, defender: { snapshot.Length: > 0 } defender } opened || opened.attackerId != onlineAccount)
                throw new InvalidDataException("对局阵容校验失败");
            // Meanwhile the player may have gone to the title, or into a fight.
            if (GameManager.GetInstance() is not { } world || world.BattleSceneBusy()) throw new InvalidOperationException("竞技场入场失败");
            (attacker.id, defender.id, defender.name, onlineRemaining) = (opened.attackerId, opened.defenderId, opened.opponentName, reply.remaining);
            Enter(new(GameDay.Today, attacker, defender, opened.attackerScore, opened.defenderScore, tactic) { Id = id });
            Log.Info($"[ArenaOnline] 已匹配 {id} {GameTime.Real - since:F3} 秒");
            status = "";
            ArenaPanel.GetInstance()?.Close();
        }
        catch (Exception error)
        {
            Log.Warning("[VantorArena] " + error);
            Abort(error.Message);
        }
        networkBusy = matchingOnline = false;
        ArenaPanel.Redraw();
    }

    /// <summary>Nothing is stored during a match, and the program can end in it: what the player has earned before must lie at the server.</summary>
    async Task StoreGame()
    {
        double until = GameTime.Real + PatienceMs / 1000.0;
        while (GameTime.Real < until && (CloudSaveManager.UploadInFlight || VerifiedIncomeClient.HasUnconfirmedReceipt || EquipmentGrantClient.HasPendingFinancialGrant)) await GameTimeDelay(PollSeconds);
        if (!await CloudSaveManager.PushVerifiedIncomeCheckpointAsync()) throw new InvalidOperationException("当前进度还未同步到区服，请稍后重试");
    }

    /// <summary>The round may be resolved already: whoever comes back to a match goes on where it stands.</summary>
    public static void OpenOnlineFirstRound(BattleManager battle) => instance!.LoadRound(battle, null);

    public static void SubmitOnlineRound(BattleManager battle, List<BattleCommand> commands)
    {
        try { instance!.LoadRound(battle, [.. commands.Select(OrderOf)]); }
        catch (InvalidOperationException refusal) { ChooseAgain(battle, refusal.Message); }
    }

    static void ChooseAgain(BattleManager battle, string why)
    {
        battle.OpenOnlineCommandMenu();
        BattleMsgPanel.instance.OpenAuto(why, true, null, NoticeSeconds, false);
    }

    bool IsStill(string id, BattleManager battle) => match?.Id == id && battle.Exists();

    /// <param name="orders">None to ask only how the round stands.</param>
    async void LoadRound(BattleManager battle, VantorArenaEngineProbe.Order[]? orders)
    {
        if (enteringBattle || playingFrame || match is not { Id: var id }) return;
        enteringBattle = true;
        int turn = battle.turnNum;
        try
        {
            if (orders != null)
            {
                BattleMsgPanel.instance.Open("正在提交竞技场指令…", true, null, false);
                await CallArena<object>(new { action = "submit-turn", id, turn, orders });
                if (!IsStill(id, battle)) return;
                BattleMsgPanel.instance.Open("指令已提交，正在结算本回合…", true, null, false);
            }
            var reply = await AwaitRound(battle, id, turn, isSubmitted: orders != null);
            if (reply == null || !IsStill(id, battle)) return;
            if (reply.frame is { } frame)
            {
                if (frame.id != id || frame.turn != turn) throw new InvalidDataException("回合回放编号不一致");
                // Fought before the player came back: it is not shown again.
                if (orders == null) frame.events?.RemoveAll(entry => entry.note != VantorArenaControls.InventoryEvent);
                playingFrame = true;
                battle.StartRoutine(PlayRound(battle, frame));
            }
            else if (string.IsNullOrEmpty(reply.outcome))
            {
                battle.OpenOnlineCommandMenu();
                if (turn == 1 && orders == null) Log.Info($"[ArenaOnline] 首回合已可操作 {GameTime.Real - matchSince:F3} 秒");
            }
            else FinishOnline(battle, reply.outcome, reply.score, reply.delta);
        }
        catch (Exception error) { if (IsStill(id, battle)) ChooseAgain(battle, error.Message); }
        finally { enteringBattle = false; }
    }

    /// <summary>None when the match is over here. Orders that the server has taken are not lost with one answer.</summary>
    async Task<ArenaRoundResult?> AwaitRound(BattleManager battle, string id, int turn, bool isSubmitted)
    {
        const int mostFailures = 5;
        for (int failures = 0; IsStill(id, battle);)
        {
            var reply = await NetManager.Instance!.RequestAsync(ArenaOp, new { action = "turn-status", id, turn }, PatienceMs);
            if (reply.code < 0 && isSubmitted && ++failures < mostFailures) { }
            else if (reply.code != 0) throw new InvalidOperationException(reply.msg);
            else if (WireJson.Read<ArenaRoundResult>(reply.data) is { pending: false } status) return status;
            await GameTimeDelay(PollSeconds);
        }
        return null;
    }

    Task GameTimeDelay(float seconds)
    {
        var done = new TaskCompletionSource();
        StartRoutine(Waiting(), onEnd: done.SetResult);
        return done.Task;

        IEnumerable<Wait> Waiting() { yield return Wait.RealSeconds(seconds); }
    }

    void FinishOnline(BattleManager battle, string? outcome, int? score, int? delta)
    {
        onlineScore = score ?? onlineScore;
        Leave(battle, isAlive: true, isWin: outcome == "Win");
        // The board opens again behind the battle, and a line that fades would be over by then.
        if (outcome == "Void") Tell("竞技场执行异常，本场取消，积分不变。可以重新匹配。");
        else if (score != null && delta != null)
            HotfixBridge.Tip($"竞技场{(outcome == "Win" ? "胜利" : outcome == "Loss" ? "落败" : "平局")}  {delta:+0;-0;0} 分  当前 {score} 分");
        Log.Info("[ArenaOnline] 区服结算 " + outcome);
    }

    /// <summary>True when an escape gives up a match.</summary>
    public static bool Forfeit(BattleManager battle)
    {
        if (!InMatch) return false;
        if (InOnlineMatch) instance!.SurrenderOnline(battle);
        else instance!.Finish(battle, VantorArenaLedger.Outcome.Loss, isAlive: true, isForfeit: true);
        return true;
    }

    async void SurrenderOnline(BattleManager battle)
    {
        if (enteringBattle || playingFrame) return;
        enteringBattle = true;
        string id = match!.Id;
        try
        {
            var reply = await CallArena<ArenaRoundResult>(new { action = "forfeit", id });
            if (IsStill(id, battle)) FinishOnline(battle, reply.outcome, reply.score, reply.delta);
        }
        catch (Exception error) { if (IsStill(id, battle)) ChooseAgain(battle, error.Message); }
        finally { enteringBattle = false; }
    }

    // ---- Orders ----
    static VantorArenaEngineProbe.Order OrderOf(BattleCommand command)
    {
        bool isSpecial = command is { originType: BattleCommanType.TankWeapon, skillInstance: not null };
        bool isThrow = ControlsEnabled && command is { originType: BattleCommanType.HumanSkill, skillInstance.id: VantorArenaControls.ThrowSkill };
        string ability = command.originId ?? "";
        if (isSpecial) ability += "/" + command.skillInstance!.id;
        if (isThrow) ability += "/" + command.itemInstance?.id;
        if (ControlsEnabled) ability = (command.user.tankStat != null ? "on:" : "off:") + ability;
        return new()
        {
            actor = command.user.actorStat!.id, kind = (int)command.originType, slot = ResolveOnlineCommandSlot(command, isSpecial, isThrow), ability = ability,
            targets = [.. OnlineOrderTargets(command).Where(unit => unit.actorStat != null)
                .Select(unit => new VantorArenaEngineProbe.Target { side = unit.battlerTeam == BattlerTeam.Player ? 0 : 1, actor = unit.actorStat!.id })],
        };
    }

    /// <summary>The place of the command among those that the unit has now.</summary>
    static int ResolveOnlineCommandSlot(BattleCommand command, bool weaponSkill, bool throwSkill)
    {
        var user = command.user;
        var list = command.originType switch
        {
            BattleCommanType.Fangyu or BattleCommanType.Yanhu or BattleCommanType.Idel => null,
            BattleCommanType.HumanWeapon or BattleCommanType.TankWeapon => user.GetBattleCommandPageAtk(0, 99).page,
            BattleCommanType.HumanSkill => user.GetBattleCommandPageSkill(0, 99).page,
            BattleCommanType.TankAmmo => user.GetBattleCommandPageAmmo(0, 99).page,
            BattleCommanType.HumanItem when ControlsEnabled => user.GetBattleCommandPageItem(0, 9999).page,
            _ => throw new InvalidOperationException("竞技场当前不支持这项指令"),
        };
        if (list == null) return -1;
        int slot = list.FindIndex(entry => entry.originType == command.originType && entry.originId == command.originId
            && (command.originType != BattleCommanType.TankWeapon || entry.holeIndex == command.holeIndex)
            && (throwSkill || entry.itemInstance == command.itemInstance) && (weaponSkill || entry.skillInstance == command.skillInstance));
        if (slot < 0) throw new InvalidOperationException("可用指令已变动，请重新选择");
        return command.originType == BattleCommanType.HumanItem ? 0 : slot;
    }

    static IEnumerable<Battler> OnlineOrderTargets(BattleCommand command) => command.originRange switch
    {
        AttackRange.SingleEnemy or AttackRange.SingleFriend when command.arenaAim == null => command.targets ?? [],
        AttackRange.AllEnemy or AttackRange.Self or AttackRange.AllFriend => command.targets ?? [],
        _ => command.arenaAim == null ? [] : [command.arenaAim],
    };
}

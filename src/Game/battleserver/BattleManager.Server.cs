namespace Vantor;

/// <summary>A battle that a battle server decides: this game shows it, and hands over the player's commands.</summary>
public sealed partial class BattleManager
{
    const float LineTime = 1.6f, DropTime = 1.4f, LastPause = 0.6f;

    /// <summary>Real time at which the server closes the command window; 0 when unknown.</summary>
    double _serverDeadlineAt;

    /// <summary>Both sides stand here, and the server may begin.</summary>
    public bool isFollowing;
    /// <summary>It has said how the battle ended; the player reads that, then leaves.</summary>
    public bool isSettledByServer;

    /// <summary>Until the server has settled the battle; or until it has gone, and then the rest is fought here.</summary>
    IEnumerable<Wait> FollowServer()
    {
        isFollowing = true;
        yield return Wait.Until(() => !ViewerMode);
        isFollowing = false;
        if (_battleEndStarted) yield break;
        _serverDeadlineAt = 0;
        EndArenaReplayAction();
        foreach (var unit in battlers) if (TeamBattleClient.IsRemoteControlled(unit)) MarkAiTakeover(unit);
        yield return Wait.Done(next => CheckDeath(next));
    }

    /// <summary>Every game builds the whole group; the server says how many of it fight.</summary>
    public void KeepEnemies(int count)
    {
        foreach (var surplus in battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy).Skip(count).ToArray())
        {
            surplus.Entity.Hide();
            battlers.Remove(surplus);
        }
    }

    // ---- The command window ----

    /// <summary>Who has given his commands: of this player's units, and of the mates'.</summary>
    public void NoteServerTurnProgress(int mineDone, int mineTotal, int mateDone, int mateTotal, bool windowOpen, int deadlineMs)
    {
        if (!ViewerMode) return;
        _serverDeadlineAt = windowOpen && deadlineMs >= 1 ? GameTime.Real + deadlineMs / 1000.0 : 0;
        _waitsForMates = windowOpen && mateDone < mateTotal && mineDone >= mineTotal && mineTotal > 0;
        if (!windowOpen) ShowIdleTip("");
    }
    bool _waitsForMates;

    public void TickServerDrivenTip()
    {
        if (_serverDeadlineAt == 0) return;
        int left = (int)Math.Ceiling(Math.Max(0, _serverDeadlineAt - GameTime.Real));
        ShowIdleTip(_waitsForMates ? $"等待队友下达指令：{left}s" : $"本队出招倒计时：{left}s");
    }

    // ---- What the server says has happened ----

    public Battler? FindBattlerByUnitKey(string? key) =>
        string.IsNullOrEmpty(key) ? null : BattleUnitId.Lookup(key) ?? battlers.Find(unit => BattleUnitId.KeyOf(unit) == key);

    /// <summary>Writes the HP that a unit has afterwards, and shows nothing. False when nothing was written.</summary>
    public bool ApplyServerEvent(BattleEvent e)
    {
        if (e.kind is not (BattleEventKind.Damage or BattleEventKind.Death or BattleEventKind.Heal) || e.kind == BattleEventKind.Heal && e.hpAfter < 0) return false;
        if (FindBattlerByUnitKey(e.toUnit) is not { } unit) return false;
        int hp = Math.Max(e.hpAfter, 0);
        if (unit.actorStat != null) unit.actorStat.hp = Math.Min(hp, unit.GetHpMax());
        else if (unit.battlerTeam == BattlerTeam.Enemy) unit.enemyHp = hp;
        else return false;
        RefreshRowsOf(unit);
        return true;
    }

    // ---- The end ----

    public void PlayServerSettlementMessages(int exp, int gold, string dropsText, Action onDone) => StartRoutine(TellServerSettlement(exp, gold, dropsText), onEnd: onDone);

    static IEnumerable<Wait> TellServerSettlement(int exp, int gold, string dropsText)
    {
        if (BattleMsgPanel.GetInstance() is not { } box) yield break;
        box.Open("教训了敌人", true, null, false);
        yield return Wait.Seconds(LineTime);
        box.Open($"获得了{exp}分经验值！", false, null, false);
        yield return Wait.Seconds(LineTime);
        box.Open($"{gold}G到手了！", false, null, false);
        yield return Wait.Seconds(LineTime);
        foreach (var item in ServerDrop.Parse(dropsText))
        {
            box.Open($"从残骸中发现了{item.Make().GetShowName()}{(item.Count < 2 ? "" : $"×{item.Count}")}！", false, null, false);
            yield return Wait.Seconds(DropTime);
        }
        yield return Wait.Seconds(LastPause);
    }

    /// <summary>No unit of this battle may show in the next one.</summary>
    public void CleanupServerDrivenBattleArtifacts()
    {
        if (!ViewerMode) return;
        foreach (var unit in battlers) if (unit.Exists()) unit.Entity.Hide();
    }

    // ---- Commands that come as text ----

    /// <summary>From now on the unit's commands are chosen for it.</summary>
    public void MarkAiTakeover(Battler unit) => _aiTakeover.Add(unit);

    /// <summary>Another player's command for the unit. False when it cannot be given; then one is to be chosen.</summary>
    public bool ApplyPlayerCommand(Battler unit, int actionId, string? actionKind, string? targetUnitId, string? actionKey)
    {
        string kind = actionKind?.Trim().ToLowerInvariant() is { Length: > 0 } given ? given : "attack";
        if (kind is "tankup" or "tankdown") return ApplyTankChange(unit, kind == "tankup");
        var target = string.IsNullOrEmpty(targetUnitId) ? null : battlers.Find(other => BattleUnitId.KeyOf(other) == targetUnitId);
        if (target == null && kind is "attack" or "skill" or "ammo" or "item" or "battleitem")
        {
            target ??= battlers.Find(other => other.battlerTeam != unit.battlerTeam && other.GetHp() > 0);
            if (target == null)
            {
                Log.Warning($"[Battle] 玩家指定的目标找不到（{targetUnitId}）且场上没有活着的敌人 ⇒ 这条交回托管");
                return false;
            }
        }
        var command = TakeCommandOfKind(unit, kind, actionId, actionKey) ?? BattleCommand.NewForFangyu(unit);
        if (target != null) command.targets = [target];
        Log.Info($"[Battle] ★按玩家指令执行：{unit.GetBattlerName()} → {target?.GetBattlerName()}（kind={kind}）");
        OnNewBattleCommand(unit, command);
        return true;
    }

    static bool ApplyTankChange(Battler unit, bool wantUp)
    {
        if (wantUp == (unit.tankStat != null) || wantUp && string.IsNullOrEmpty(unit.actorStat?.tankId))
        {
            Log.Warning($"[Battle] 乘降指令与现状不符（{(wantUp ? "上车" : "下车")}，现在{(unit.tankStat != null ? "在车上" : "在步行")}）⇒ 这条交回托管");
            return false;
        }
        unit.OnChangeUpdown(null);
        return true;
    }

    /// <summary>The command with that key, else the one at that place, else the first that works; none when nothing does.</summary>
    public static BattleCommand? TakeCommandOfKind(Battler unit, string kind, int actionId, string? actionKey)
    {
        if (kind is "defend" or "cover" or "escape")
            return kind == "defend" ? BattleCommand.NewForFangyu(unit) : kind == "cover" ? BattleCommand.NewForYanhu(unit) : BattleCommand.NewForEscape(unit);
        var page = PageOfKind(unit, kind);
        var usable = page.FindAll(command => BattleCommand.PickFirstUsableCommand([command]) != null);
        return (string.IsNullOrEmpty(actionKey) ? null : usable.Find(command => command.originId == actionKey))
            ?? usable.Find(command => page.IndexOf(command) == actionId) ?? usable.FirstOrDefault();
    }

    public static List<BattleCommand> PageOfKind(Battler unit, string kind) => kind.ToLowerInvariant() switch
    {
        "defend" or "cover" or "other" => unit.GetBattleCommandPageOthers(0, 99).page,
        "ammo" => unit.GetBattleCommandPageAmmo(0, 99).page,
        "battleitem" => unit.GetBattleCommandPageBattleItem(0, 99).page,
        "item" => unit.GetBattleCommandPageItem(0, 99).page,
        "skill" => unit.GetBattleCommandPageSkill(0, 99).page,
        _ => unit.GetBattleCommandPageAtk(0, 99).page,
    };
}

/// <summary>An item that the server gives, as it writes it: "item,count,legend,level,grade".</summary>
public readonly record struct ServerDrop(string Id, int Count, bool IsLegend, int EnemyLevel, int EnemyLegend)
{
    public ItemInstance Make() => new(Id, Count, IsLegend, EnemyLevel, EnemyLegend);

    public static List<ServerDrop> Parse(string? text)
    {
        List<ServerDrop> drops = [];
        foreach (string entry in (text ?? "").Split('|'))
        {
            string[] fields = entry.Split(',');
            int Number(int at) => at < fields.Length && int.TryParse(fields[at], System.Globalization.CultureInfo.InvariantCulture, out int number) ? number : 0;
            if (fields[0] != "") drops.Add(new(fields[0], Math.Max(1, Number(1)), Number(2) != 0, Number(3), Number(4)));
        }
        return drops;
    }
}

namespace Vantor;

/// <summary>A guest commands his own units; the host runs what they are told.</summary>
public static partial class TeamBattleRemote
{
    /// <summary>The host has opened the round; the window follows when nothing waits to be played, and all is up to date.</summary>
    static bool _isWindowDue;
    static bool _cmdWindowOpen;
    /// <summary>Units whose command the host has in the open window, oldest first.</summary>
    static readonly List<string> _myCmdOrder = [];

    public static bool IsUploadedThisRound(Battler? unit) => _myCmdOrder.Contains(TeamBattleClient.WhoOf(unit));

    static void OpenCommandWindow(BattleManager battle)
    {
        _isWindowDue = false;
        _cmdWindowOpen = battle.LockstepWindow = true;
        _myCmdOrder.Clear();
        battle.battlers.ForEach(ActionUtil.PutWeaponAway);
        battle.BeginIdleWindow();
        BattleMsgPanel.instance.Close();
        BattleMenuPanel.instance.FlowNextCommand();
    }

    static void CloseCommandWindow(BattleManager battle)
    {
        _isWindowDue = _cmdWindowOpen = false;
        battle.EndCommandPhase();
        BattleMenuPanel.instance.CloseMenus();
    }

    /// <summary>False for a command that this computer runs itself.</summary>
    public static bool TryUploadCommand(Battler user, BattleCommand command)
    {
        if (!TeamBattleClient.RemoteSyncMode || !TeamBattleClient.IsMyUnit(user)) return false;
        string who = TeamBattleClient.WhoOf(user);
        if (!_cmdWindowOpen || _myCmdOrder.Contains(who))
        {
            Log.Info($"[TeamBattle] 非玩家回合，拒绝上传 {who}");
            return true;
        }
        _myCmdOrder.Add(who);
        var item = command.itemInstance;
        var (round, phase) = WorldBossBreakBenefits.CommandWindow;
        TeamBattleClient.SendCmd(TeamBattleClient.TCmd, WireJson.Write(new CmdPayload
        {
            wbRound = round, wbPhase = phase, who = who, type = (int)command.originType, id = OriginIdOf(command), targets = TeamBattleClient.KeysOf(command.targets), hole = Math.Max(0, command.holeIndex),
            text = command.bcText ?? "", times = command.originTimes, timesMod = command.originTimesMod, skillId = command.skillInstance?.id ?? "",
            itemId = item?.id ?? "", itemType = (int)(item?.itemType ?? 0), affixId = item?.affixId ?? "", affixStar = item?.affixStar ?? 0, num = item?.num ?? 0,
        }));
        // In case the host cannot make anything of it.
        SendAct(who, "auto");
        return true;
    }

    public static string OriginIdOf(BattleCommand command) =>
        command.originId is { Length: > 0 } id ? id : command.itemInstance?.id ?? command.skillInstance?.id ?? "";

    static void SendAct(string who, string kind) =>
        TeamBattleClient.SendCmd(TeamBattleClient.TAct, WireJson.Write(new ActPayload { who = who, kind = kind, arg = WorldBossBreakBenefits.CommandWindowKey }));

    /// <summary>The unit can choose again.</summary>
    public static bool TryCancelLastUpload(out Battler? undone)
    {
        undone = null;
        if (!_cmdWindowOpen || _myCmdOrder is not [.., var last]) return false;
        _myCmdOrder.RemoveAt(_myCmdOrder.Count - 1);
        undone = BattleUnitId.LegacyFindByWho(last);
        SendAct(last, "cmdcancel");
        return true;
    }
}

namespace Vantor;

/// <summary>
/// The second half of a round: one command after the other. Whatever fails ends its command and the round goes on; however many
/// report the end of a command, it ends once.
/// </summary>
public sealed partial class BattleManager
{
    [NotBuilt] public void ExecuteQueuedCommands() { }
    /// <summary>Goes on to the next command, or to the end of the round.</summary>
    [NotBuilt] public void HandleBattlerCommand() { }
    /// <param name="onDone">None ends the command.</param>
    /// <param name="what">Names the command in the log.</param>
    [NotBuilt] public void ExecActionOrFinish(Entity? actionObj, BattleCommand bc, Action? onDone, string what) => onDone?.Invoke();
    [NotBuilt] public IEnumerable<Wait> OnFinishOneCommand() => [];
    /// <summary>Once a round.</summary>
    [NotBuilt] public void BeginRoundTail() { }

    /// <summary>For enemies that have none of their own.</summary>
    [NotBuilt] public static List<Entity>? DefaultEnemyActions() => _defaultEnemyActions;
    /// <summary>True while a benefit of the world-boss fight grants a unit another action.</summary>
    [NotBuilt] public bool WbAdvanceExtraAction() => false;

    // ---- The last attack of a member, which the menu offers again ----
    public static void RecordLastAtkBC(string actorId, BattleCommand? battleCommand)
    {
        if (battleCommand == null) lastAtkBCDic.Remove(actorId);
        else lastAtkBCDic[actorId] = battleCommand;
    }
    /// <summary>None when the member can no longer do it.</summary>
    [NotBuilt] public static BattleCommand? GetLastAtkBC(string actorId) => null;
}

namespace Vantor;

/// <summary>
/// What a member can do, in pages that count from 0. Their order matters: whoever chooses for the player takes the first usable command.
/// </summary>
public sealed partial class Battler
{
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageAtk(int pageNum, int pageCount) => ([], 0);
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageSkill(int pageNum, int pageCount) => ([], 0);
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageTankWeapon(int pageNum, int pageCount) => ([], 0);
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageAmmo(int pageNum, int pageCount) => ([], 0);
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageItem(int pageNum, int pageCount) => ([], 0);
    [NotBuilt] public (List<BattleCommand> page, int pageMax) GetBattleCommandPageBattleItem(int pageNum, int pageCount) => ([], 0);
    /// <summary>Defend and cover, on every page.</summary>
    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageOthers(int pageIndex, int v) => ([BattleCommand.NewForFangyu(this), BattleCommand.NewForYanhu(this)], 1);

    // ---- Messages ----
    [NotBuilt] public string GetMsgAtk() => "";
    [NotBuilt] public string GetMsgAtk(string? itemId) => "";
    [NotBuilt] public string GetMsgAtkWithText(string atkText) => "";

    // ---- The last attack, which the menu offers again ----
    [NotBuilt] public void RecordLastAtkBC(BattleCommand? battleCommand) { }
    [NotBuilt] public BattleCommand? GetLastAtkBattleCommand() => null;
    [NotBuilt] public BattleCommand? GetLastOnlineArenaAttack() => null;

    /// <summary>A dog that feeds (喂药) somebody a recovery item of its own accord.</summary>
    [NotBuilt] public BattleCommand? GetAnshichuyaoBC() => null;
    public SkillInstance? GetSkillInstance(string id) => UsesActorBattleRules ? actorStat!.GetSkillInstance(id) : null;
}

/*
 * Builds the commands that a member can choose from and finds the attack to offer again. The page
 * methods read the unit's present state, above all whether tankStat is set, turn weapons, shells,
 * skills or bag items into commands and cut the list with PageOrNone. RecordLastAtkBC keeps the
 * last attack, in lastOnlineArenaAttack during an online match and otherwise in BattleManager
 * under the member's id. Both getters for it go through AttackLike, which searches a newly built
 * attack page for a match. GetAnshichuyaoBC makes its command without a menu, from HP, skill, bag
 * and a roll.
 */
namespace Vantor;

/// <summary>
/// What a member can do, in pages that count from 0. Their order matters: whoever chooses for the player takes the first usable command.
/// </summary>
public sealed partial class Battler
{
    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageAtk(int pageNum, int pageCount)
    {
        if (tankStat is { } tank) return TankWeapons(tank).Concat(TankComputers(tank)).ToList().PageOrNone(pageNum, pageCount);
        // The first three slots are the hand weapons, so equiped must hold at least three entries;
        // empty ones drop out here.
        var weapons = actorStat!.equiped[..3].OfType<ItemInstance>().Select(item => BattleCommand.NewForHumanWeapon(this, item)).ToList();
        // Without a weapon the result is a single bare-handed command, whatever page was asked
        // for.
        return weapons.Count == 0 ? ([BattleCommand.NewForHumanWeapon(this, null)], 1) : weapons.PageOrNone(pageNum, pageCount);
    }

    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageSkill(int pageNum, int pageCount) =>
        actorStat!.skills.Where(skill => skill.type is SkillType.Tank or SkillType.Human or SkillType.Recover)
            .Select(skill => BattleCommand.NewForSkill(this, skill)).ToList().PageOrNone(pageNum, pageCount);

    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageTankWeapon(int pageNum, int pageCount) =>
        tankStat is { } tank ? TankWeapons(tank).ToList().PageOrNone(pageNum, pageCount) : NotInTank("战车武器");

    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageAmmo(int pageNum, int pageCount) =>
        tankStat is { } tank ? WorldBossPoyingWallet.Available(this, tank.ammos.Where(shell => shell.num > 0)).ConvertAll(shell => BattleCommand.NewForAmmo(this, shell)).PageOrNone(pageNum, pageCount) : NotInTank("炮弹");

    /// <summary>
    /// The id qiangtiyao gets past canUseInBattle, but its type must still pass
    /// IsHumanBattleUseItem like that of other items.
    /// </summary>
    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageItem(int pageNum, int pageCount) =>
        Items(item => (item.canUseInBattle || item.id == "qiangtiyao") && DataUtil.IsHumanBattleUseItem(item.itemType)).PageOrNone(pageNum, pageCount);
    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageBattleItem(int pageNum, int pageCount) =>
        Items(item => item.canUseInBattle && item.itemType == ItemType.HumanBattle).PageOrNone(pageNum, pageCount);

    /// <summary>Defend and cover, on every page.</summary>
    public (List<BattleCommand> page, int pageMax) GetBattleCommandPageOthers(int pageIndex, int v) => ([BattleCommand.NewForFangyu(this), BattleCommand.NewForYanhu(this)], 1);

    IEnumerable<BattleCommand> TankWeapons(TankStat tank)
    {
        // The index counts empty holes too: weapons in the first and third hole get 0 and 2.
        // AttackLike compares this number, so closing the gaps would make it miss the last weapon.
        for (int hole = 0; hole < tank.holes.Length; hole++)
            if (tank.holes[hole] is { } weapon) yield return BattleCommand.NewForTankWeapon(this, weapon, hole);
    }
    IEnumerable<BattleCommand> TankComputers(TankStat tank)
    {
        foreach (var computer in tank.computer)
            if (DataUtil.TryGetItemData(computer?.id, out var data) && data.computerAffixId != "") yield return BattleCommand.NewForTankComputer(this, computer, data);
    }
    /// <summary>The bag of the player who sits here, whoever the unit is.</summary>
    List<BattleCommand> Items(Predicate<ItemInstance> fits) =>
        [.. SaveManager.GetSavePlayer()!.items.Where(item => item.num > 0 && fits(item)).Select(item => BattleCommand.NewForHumanItem(this, item)!)];

    (List<BattleCommand>, int) NotInTank(string what)
    {
        Log.Warning($"[Battler] {Entity.Name} 未乘坐战车，取不到{what}（多因主机已把他下车）→ 返回空指令页");
        return ([], 0);
    }

    // ---- Messages ----
    public string GetMsgAtk() => GetBattlerName() + " 攻击！";
    public string GetMsgAtkWithText(string atkText) => $"{GetBattlerName()} {atkText}！";

    // ---- The last attack, which the menu offers again ----
    public void RecordLastAtkBC(BattleCommand? battleCommand)
    {
        // A null command fails this pattern as well. Skills, items and shells return here, so the
        // attack recorded before them stays on offer.
        if (battleCommand is not { originType: BattleCommanType.HumanWeapon or BattleCommanType.TankWeapon or BattleCommanType.TankComputer }) return;
        // Online the command is stored as it is and tested when it is read. Otherwise an attack
        // that no longer works stores null, which wipes the older record: a tank weapon that has
        // just spent its last shot is not offered again.
        if (VantorArenaPreview.InOnlineMatch) lastOnlineArenaAttack = battleCommand;
        else BattleManager.RecordLastAtkBC(battleCommand.user.actorStat!.id, Works(battleCommand) ? battleCommand : null);
    }

    /// <summary>
    /// The search covers the attack page as it is now, so a tank weapon finds no match once its
    /// user is on foot, and the result is null.
    /// </summary>
    public BattleCommand? GetLastAtkBattleCommand() =>
        VantorArenaPreview.InOnlineMatch ? GetLastOnlineArenaAttack() : AttackLike(BattleManager.GetLastAtkBC(actorStat!.id));
    public BattleCommand? GetLastOnlineArenaAttack() => AttackLike(lastOnlineArenaAttack) is { } command && command.CheckCanUse(false) ? command : null;

    /// <summary>A fresh command for the same weapon: the last one keeps the shots and the luck that it had.</summary>
    BattleCommand? AttackLike(BattleCommand? last) => last == null ? null : GetBattleCommandPageAtk(0, 99).page.Find(command =>
        command.originType == last.originType && command.originId == last.originId && command.holeIndex == last.holeIndex && command.itemInstance == last.itemInstance && Works(command));

    /// <summary>
    /// For a tank weapon only an ammoNum of exactly 0 means empty; a negative number still works. A
    /// missing item rules out a tank weapon but not a computer.
    /// </summary>
    static bool Works(BattleCommand command) => command.originType switch
    {
        BattleCommanType.TankComputer => command.itemInstance?.tankSituation != TankEquipSituation.Broken,
        BattleCommanType.TankWeapon => command.itemInstance is { ammoNum: not 0 } weapon && weapon.tankSituation != TankEquipSituation.Broken,
        _ => true,
    };

    /// <summary>A dog that feeds (喂药) itself a recovery item of its own accord.</summary>
    public BattleCommand? GetAnshichuyaoBC()
    {
        // Exactly half of the HP is low enough: 50 of 100 goes on, 51 does not.
        if (GetHpRate() > 0.5f || GetSkillInstance("dog_0003") is not { } skill) return null;
        // Takes the first item in bag order that heals by more than 0 and of which some are still
        // available, not the strongest one.
        if (SaveManager.GetSavePlayer()!.items.Find(item => item is { itemType: ItemType.HumanRecover, canUseInBattle: true } && DataUtil.itemDataDic[item.id].value > 0
            && BattleManager.instance.AvailableArenaItemCount(item) > 0) is not { } item) return null;
        if (!DataUtil.TryGetSkillConfig(skill.id, out var config)) { Log.Warning($"[Battler] 找不到特技配置 {skill.id} → 本次不自动用药"); return null; }
        if (config.Get<I_Number>() is not { } numbers) { Log.Warning($"[Battler] 特技 {skill.id} 的动作对象没有 I_Number → 本次不自动用药"); return null; }
        // The first number for the skill's level is a chance in percent: with 30, a roll of 0.3 or
        // more gives no command. The roll comes last, so no roll is used up when an earlier
        // condition fails.
        if (numbers.GetNumber(skill.skillLevel) is not [var percent, ..] || Dice.Next() >= percent / 100f) return null;
        var command = BattleCommand.NewForHumanItem(this, item)!;
        command.targets = [this];
        return command;
    }
    public SkillInstance? GetSkillInstance(string id) => UsesActorBattleRules ? actorStat!.GetSkillInstance(id) : null;
}

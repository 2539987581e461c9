/*
 * Runs a chosen skill or raises its level, after FrameTick has taken the focus from the list.
 * UseSkill goes by skill id to the scent, the lure or the repair, and these end in a message or in
 * another panel. Amplify asks first and pays in a callback. Every path must lead to GoOn or to a
 * panel that takes over, since otherwise the list no longer reads the buttons.
 */
namespace Vantor;

/// <summary>What the skills do on the map, and how they are amplified.</summary>
public sealed partial class SkillListPanel
{
    const string NotNow = "现在不能使用此特技";
    const int HighestLevel = 5, EnemiesPerPage = 8, RepairsPerPage = 8;

    /// <summary>Shows a message; then, if nothing else follows, the list reads the buttons again.</summary>
    void Say(string text, Action? then = null, bool needTip = true) => skillAsidePanel!.Open(text, () => { }, then ?? GoOn, needTip);

    void GoOn()
    {
        skillAsidePanel!.Close();
        TakeFocus(true);
    }

    void UseSkill((SkillInstance skill, SkillRenderType type) entry)
    {
        // Both refusals come before the ids, so the skills below run only when their type is
        // Normal.
        if (entry.type == SkillRenderType.TimesOut) Say("使用次数耗尽，无法使用此特技");
        else if (entry.type == SkillRenderType.NotNow) Say(NotNow);
        else if (entry.skill.id == "vantor_0001") Scent(EnemyLsitOpenType.Liewudeqixi);
        else if (entry.skill.id == "vantor_0005") Lure();
        else if (entry.skill.id == "mechanic_0001") Repair(entry.skill);
        else Say(NotNow);
    }

    void Lure()
    {
        if (TeamRules.CanUseLure) Scent(EnemyLsitOpenType.Youdi);
        else Say("组队时只有队长可以使用【诱敌】，队友请跟随队长行动。");
    }

    /// <summary>Which enemies live here? The list of them takes over.</summary>
    void Scent(EnemyLsitOpenType purpose)
    {
        string name = actorStat!.GetActorName();
        if (GameManager.instance.GetAreaConfigNow() is not { enemyGroupList.Count: > 0 } area)
        {
            Say($"{name}嗅寻了怪物的味道，\n但是，没有怪物的味道。");
            return;
        }
        var enemies = area.GetEnemyListPage(0, EnemiesPerPage);
        // The list opens when the text has been read, with the page fetched here; the box is left
        // open beneath it.
        Say($"{name}嗅到了怪物的味道，\n有 {enemies.total} 种怪物的味道。", () => enemyListPanel!.Open(purpose, enemies, area, actorStat, 0, 0), needTip: false);
    }

    void Repair(SkillInstance skill)
    {
        var damaged = Save.GetRepairListPage(0, RepairsPerPage);
        // Checked again although TimesOut was refused earlier: a skill without a maximum counts as
        // Normal even with no uses left.
        if (skill.useTimesLeft < 1) Say("技能次数不足");
        else if (Save.GetRepairItem() == null) Say("修理工具不足");
        else if (damaged.page.Count == 0) Say("没有修理的必要");
        else repairListPanel!.Open(RepairListOpenType.Posunxiuli, damaged, skill, 0, 0);
    }

    void Amplify(SkillInstance skill)
    {
        if (ConfigOf(skill) is not { canLevelUp: true } config || skill.skillLevel >= HighestLevel)
        {
            Say("此特技无法再增幅了");
            return;
        }
        // Costs start at level 1: going from 1 to 2 reads index 0, and from 4 to 5 index 3.
        // Exactly enough points will do.
        int cost = config.levelupExp[skill.skillLevel - 1], points = actorStat!.skillPoint;
        if (points < cost)
        {
            Say($"增幅 {NameOf(skill)} 需要 {cost} 增幅点数，\n目前仅有 {points} 增幅点数，\n无法进行增幅！");
            return;
        }
        YesNoPanel.instance.Open([new("是", Pay), new("不是", () => { YesNoPanel.instance.Close(); GoOn(); })], 1, -240);
        // The empty follow-up matters: GoOn would wake the list as soon as the question was read,
        // while the answer is still open.
        Say($"增幅 {NameOf(skill)} 需要 {cost} 增幅点数，\n目前还有 {points} 增幅点数，\n是要进行增幅吗？", () => { });

        void Pay()
        {
            YesNoPanel.instance.Close();
            actorStat!.skillPoint -= cost;
            skill.skillLevel++;
            // RefreshAll is needed because name, uses and description all depend on the level.
            Say("增幅成功！", () => { GoOn(); RefreshAll(); });
        }
    }
}

/*
 * Hands out level gains and loot as chains of messages. A step takes one entry out of its source,
 * shows it through Tell and passes the next step as the callback, so a chain ends when its source
 * is empty. HandleLevelUp searches the party again after each level and lets HandleLevelUpMsg tell
 * the gains in between; HandleBattleWinGetItem empties BattleParam.getItems. The caller's onfinish
 * runs once nothing is left.
 */
namespace Vantor;

/// <summary>What a won battle or a finished quest gives, one message after another.</summary>
public static partial class ActionUtil
{
    /// <summary>Lines that share a page outside a battle.</summary>
    const int LinesOnPage = 4;

    /// <param name="index">Of the message in its chain.</param>
    static void Tell(string text, int index, bool isInBattle, bool isLast, Action next)
    {
        // In battle, index 0 alone starts a fresh page. Elsewhere a page holds four lines: indexes
        // 0, 4 and 8 start one, 3 and 7 close one, and the last message closes its page early.
        if (isInBattle) BattleMsgPanel.instance.Open(text, index == 0, next, isLast);
        else TaskRewardMsgPanel.instance.Open(text, index % LinesOnPage == 0, next, isLast || index % LinesOnPage == LinesOnPage - 1);
    }

    /// <summary>Raises members with enough experience, one message after another.</summary>
    public static void HandleLevelUp(Action? onfinish, bool isInBattle)
    {
        // The search starts over after each level, so one member can rise several times in a row.
        if (SaveManager.GetSavePlayer()!.actors.Find(IsDueToRise) is not { } member) { onfinish?.Invoke(); return; }
        // Nothing else in this chain raises the level or spends experience, so this call has to,
        // or the same member would be found again without end.
        var growth = DataUtil.profConfigDic[DataUtil.actorConfigDic[member.id].prof.ToString()].OnLevelUpGetActorPropertyChange(member);
        if (isInBattle) BattleSEManager.GetInstance()?.OnLevelUp(); else AudioSEManager.GetInstance()?.OnLevelUp();
        Tell(ActorNameLookup.Of(member.id) + "水平提高了！", 0, isInBattle, false,
            () => HandleLevelUpMsg(() => HandleLevelUp(onfinish, isInBattle), 1, growth, member, isInBattle));
    }

    static bool IsDueToRise(ActorStat member)
    {
        // The fallen and members without a definition do not rise, whatever their experience.
        if (member.hp < 1 || !DataUtil.TryGetActorConfig(member.id, out _)) return false;
        if (!RuntimeTuning.MaxLevelEnabled || member.level < RuntimeTuning.MaxLevel) return member.exp >= DataUtil.GetExpMax(member.level);
        // A member at the highest level also has surplus experience cut to the cap here, so this
        // check changes the member it looks at.
        member.exp = Math.Min(member.exp, RuntimeTuning.MaxLevelExpCap);
        return false;
    }

    /// <summary>The gains of one level.</summary>
    /// <param name="growAP">Empty afterwards: what has been told is taken out.</param>
    public static void HandleLevelUpMsg(Action? onfinish, int getindex, ActorProperty growAP, ActorStat actorStat, bool isInBattle)
    {
        // Each call tells one gain; null means that growAP is used up.
        if (NextGain(growAP, actorStat) is not var (text, isLast)) { onfinish?.Invoke(); return; }
        Tell(text, getindex, isInBattle, isLast, () => HandleLevelUpMsg(onfinish, getindex + 1, growAP, actorStat, isInBattle));
    }

    /// <summary>
    /// Gives one gain per call in a fixed order and passes over empty ones. Strength 2, hpMax 5 and
    /// one new skill take three calls, the third marked as last; the fourth returns null. The mark
    /// is set on skill points without new skills or on the final skill, so a level with neither
    /// ends without it.
    /// </summary>
    static (string text, bool isLast)? NextGain(ActorProperty gains, ActorStat member)
    {
        if (Take(ref gains.strength) is > 0 and var strength) return ($"力量提高{strength:0.#}！", false);
        if (Take(ref gains.speed) is > 0 and var speed) return ($"速度提高{(int)speed}！", false);
        if (Take(ref gains.stamina) is > 0 and var stamina) return ($"体力提高{(int)stamina}！", false);
        if (Take(ref gains.tankLevel) is > 0 and var driving) return ($"驾驶L提高{(int)driving}！", false);
        if (Take(ref gains.battleLevel) is > 0 and var fighting) return ($"战斗L提高{(int)fighting}！", false);
        // A gain below 1 is taken out without a message.
        if (Take(ref gains.hpMax) is >= 1 and var hp) return ($"HP增加最大值{hp}！", false);
        if (Take(ref gains.skillPoint) is > 0 and var points) return ($"获得了{(int)points}PT增幅点数！", gains.newSkillIds.Count == 0);
        if (gains.newSkillIds is not [var skillId, ..]) return null;
        gains.newSkillIds.RemoveAt(0);
        // The skill is learned here, while its message is made, so the chain must run to its end
        // for the member to get all of them.
        member.skills.Add(new(skillId));
        var name = DataUtil.TryGetSkillConfig(skillId, out var skill) ? skill.GetSkillName(1) : StringUtil.GetNameById(skillId);
        return ($"学会了{name}！", gains.newSkillIds.Count == 0);
    }

    /// <summary>
    /// Clears the field through the reference, so the next call moves on to the following gain.
    /// </summary>
    static T Take<T>(ref T gain) where T : struct
    {
        var taken = gain;
        gain = default;
        return taken;
    }

    /// <summary>Hands out <see cref="BattleParam.getItems"/>, one message after another. What is stored already is only shown.</summary>
    public static void HandleBattleWinGetItem(Action? onfinish, int getindex, bool isInBattle)
    {
        if (getindex == 0 && isInBattle && ServerBattleDropClient.NeedServerSettlement)
        {
            // Starts over at index 0 after the settlement, so NeedServerSettlement must have
            // turned false by then.
            ServerBattleDropClient.SettleIntoBattleParam(() => HandleBattleWinGetItem(onfinish, 0, isInBattle));
            return;
        }
        // Has to run before the first entry is removed, while the spoils are still complete.
        if (getindex == 0 && isInBattle) BattleResult.NoteDrops();
        if (BattleParam.getItems is not { Count: > 0 } spoils) { onfinish?.Invoke(); return; }
        var (id, drop) = spoils.First();
        // Removed before it is shown, so the next step meets a new entry and the count below tells
        // whether this was the last.
        spoils.Remove(id);
        bool isLast = spoils.Count == 0;

        var item = drop.item ?? MakeItem(id, drop, isInBattle);
        if (!drop.isStored) ItemGrant.GrantToBagOrWarehouse(item);
        var text = (isInBattle ? "从残骸中发现了" : "获得了") + item.GetShowName() + (item.num > 1 ? $"×{item.num}！" : "！");
        Tell(text, getindex, isInBattle, isLast, () => { if (isLast) onfinish?.Invoke(); else HandleBattleWinGetItem(onfinish, getindex + 1, isInBattle); });
    }

    /// <summary>Only things that are used up come in numbers; only others can be legends.</summary>
    static ItemInstance MakeItem(string id, BattleParamGetItem drop, bool isInBattle)
    {
        // With a num of 3, a battle item that is used up becomes a stack of three, and other
        // things a single piece. An unknown id counts as not used up.
        bool isUsedUp = DataUtil.TryGetItemData(id, out var data) && DataUtil.IsHumanBattleUseItem(data.itemType);
        var item = new ItemInstance(id, isUsedUp ? drop.num : 1, isInBattle && drop.isLegend && !isUsedUp, drop.enemyLevel, drop.enemyLegend);
        // An empty id or token leaves what the new item has.
        if (!string.IsNullOrEmpty(drop.instanceId)) item.instanceId = drop.instanceId;
        if (!string.IsNullOrEmpty(drop.dropToken)) item.dropToken = drop.dropToken;
        return item;
    }
}

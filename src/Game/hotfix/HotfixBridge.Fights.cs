namespace VantorNet;

/// <summary>What downloaded code sends for <see cref="HotfixBridge.SetBattleRules"/>. Flags are 1 or 0.</summary>
public sealed class BattleRulesDto
{
    public int noDrop, noConsume, friendly, pvp;
    public string? tag, pvpOppTeam;
    public long pvpOppAcc;
}

/// <summary>Downloaded code begins battles, says by which rules, and hears how they end.</summary>
public static partial class HotfixBridge
{
    // ---- Beginning. True says only that the world was asked: it may still refuse ----

    /// <param name="isBoss">False leaves it to the group.</param>
    public static bool StartBattleByEnemyGroup(string enemyGroupId, bool isBoss, string tag)
    {
        if (enemyGroupId == "") return Refuse("开战失败：敌群 id 为空");
        if (World is not { } world || PrefabUtil.GetEnemyGroupObj(enemyGroupId) is not { } known) return Refuse("开战失败：找不到敌群 " + enemyGroupId);
        var group = known.Loose();
        if (isBoss) group.Need<EnemyGroupConfig>().isBoss = true;
        BattleResult.MarkStart(tag == "" ? "敌群:" + enemyGroupId : tag);
        world.OnBattleForEnemyGroup(group);
        Log($"开战（敌群 {enemyGroupId} isBoss={isBoss} tag={tag}）");
        return true;
    }

    /// <param name="specJson">A <see cref="BattleSpec"/>.</param>
    public static bool StartBattleWithSpec(string specJson, string tag)
    {
        if (World is not { } world || RuntimeEnemyGroup.BuildJson(specJson) is not { } group) return Refuse("开战失败：敌群规格无效");
        BattleResult.MarkStart(tag == "" ? "spec" : tag);
        world.OnBattleForEnemyGroup(group);
        Log($"开战（运行时敌群 tag={tag}）");
        return true;
    }

    // ---- Rules ----

    /// <param name="json">A <see cref="BattleRulesDto"/>; none puts every rule back.</param>
    public static bool SetBattleRules(string json) => Guard("设置战斗规则失败（已忽略）", false, () =>
    {
        if ((json == "" ? new() : WireJson.Read<BattleRulesDto>(json)) is not { } rules) return false;
        (BattleRules.NoDrop, BattleRules.NoConsume, BattleRules.Tag) = (rules.noDrop > 0, rules.noConsume > 0, rules.tag ?? "");
        (BattleRules.Friendly, BattleRules.PvpMode, BattleRules.PvpOppReady) = (rules.friendly > 0, rules.pvp > 0, false);
        (BattleRules.PvpOppTeamJson, BattleRules.PvpOppAccount) = (string.IsNullOrEmpty(rules.pvpOppTeam) ? null : rules.pvpOppTeam, rules.pvpOppAcc);
        Log("战斗规则已设置：" + Record(BattleRules.Describe(), "pvpOppAcc=" + rules.pvpOppAcc, "pvpOppTeamLen=" + (rules.pvpOppTeam?.Length ?? 0)));
        return true;
    });
    public static string GetBattleRules() => BattleRules.Describe();
    /// <summary>A match between players keeps its own.</summary>
    public static void ClearBattleRules()
    {
        BattleRules.Clear();
        Log("战斗规则已清除");
    }

    // ---- The end ----

    public static int GetBattleRound() => TeamBattleClient.LastTurnNum;
    public static string PeekBattleResult() => BattleResult.PeekJson();
    public static string ConsumeBattleResult() => BattleResult.ConsumeJson();
    /// <summary>"id,count|id,count".</summary>
    public static string GetBattleDropStashText() => TeamBattleClient.PeekWinItemsText();
    public static string GetServerDropText() => ServerBattleDropClient.PeekLastServerDropText();
}

namespace VantorNet;

/// <summary>The party and what the save counts, for downloaded code.</summary>
public static partial class HotfixBridge
{
    static ActorStat? Hero => Live?.actors.FirstOrDefault();
    static int ExpNeed(ActorStat? member) => Guard(null, 0, () => member?.GetExpNeed() ?? 0);

    public static int GetPlayerLevel() => Hero?.level ?? 0;
    public static int GetCurrencyGold() => GetGold();
    public static int GetWenboTimes() => Live?.wenboTimes ?? 0;
    public static float GetLegendAttention() => Live?.legendAttention ?? 0;

    /// <summary>
    /// Id, name, level, experience and what is still missing, skill points, HP and most HP, levels in battle and driving, strength, speed, stamina,
    /// title, name with the title, tank.
    /// </summary>
    public static string GetPlayerStatText() => Guard("取主角属性失败", "", () => Hero is not { } hero ? "" : Record(
        hero.id, GetPlayerName(), hero.level, hero.exp, ExpNeed(hero), hero.skillPoint, hero.hp, hero.hpMax, (int)hero.battleLevel, (int)hero.tankLevel,
        (int)hero.strength, (int)hero.speed, (int)hero.stamina, hero.call, hero.GetCallName(), hero.tankId));

    /// <summary>
    /// The hero's level, experience and what is missing; gold, legend factors, attention, revivals, play-through from 1, difficulty, speed, volume,
    /// minutes; enemies beaten, legends met; enemies, items and affixes in the books, towns, own tanks, members and how many of them live.
    /// </summary>
    public static string GetSaveSummaryText() => Guard("取存档摘要失败", "", () => Live is not { } save ? "" : Record(
        GetPlayerLevel(), Hero?.exp ?? 0, ExpNeed(Hero), save.gold, save.legend, $"{save.legendAttention:0.00}", save.wenboTimes, save.gameZhoumu + 1,
        save.gameDifficulty, save.gameSpeed, save.gameVolume, save.gamePastMinutes, save.killedEnmeyNum, save.meetLegendEnmeyNum,
        save.tujianEnemys.Count, save.tujianItems.Count, save.tujianAffixs.Count, save.arrivedTownIdList.Count, save.tanks.Count(tank => !tank.isRent),
        save.actors.Count, save.actors.Count(member => member.hp > 0)));

    /// <summary>Difficulty, speed, volume, play-through from 1, minutes, and whether the hero sits in a tank.</summary>
    public static string GetGameStateText() => Live is not { } save ? "" :
        Record(save.gameDifficulty, save.gameSpeed, save.gameVolume, save.gameZhoumu + 1, save.gamePastMinutes, !string.IsNullOrEmpty(Hero?.tankId));

    /// <summary>Of each member, the living first: id, name, level, HP, most HP, strength, speed, stamina, whether it is human, tank, whether that is hired.</summary>
    public static string GetTeamDetailText() => Guard("取队伍明细失败", "", () => Lines(Live?.GetTeamOrderList().Select(member => Record(
        member.id, ActorNameLookup.Of(member.id), member.level, member.hp, member.hpMax, member.strength, member.speed, member.stamina,
        member.IsHumanTeamer(), member.tankId, Live.GetTankStatById(member.tankId)?.isRent == true)) ?? []));

    /// <summary>The heroes of other players on this map, one a line.</summary>
    public static string GetPlayersHereText() => Lines(SameScreenAgent.Instance?.Avatars.Values.Select(other => other.HeroName).Where(name => name != "") ?? []);

    /// <summary>The titles that the player may bear: id and name.</summary>
    public static string GetCallListText() => Lines(Live?.calls.Where(id => !string.IsNullOrEmpty(id)).Select(id => Record(id, GetItemName(id))) ?? []);
    /// <summary>Of each town: id, name, renown and the most that there is.</summary>
    public static string GetRenownText() => Lines(Live?.renownDic.Select(town =>
        Record(town.Key, GetItemName(town.Key), town.Value, DataUtil.renownConfigDic.GetValueOrDefault(town.Key)?.maxValue ?? 0)) ?? []);
    /// <summary>Enemies, items and affixes in the books.</summary>
    public static string GetTujianCountText() => Record(Live?.tujianEnemys.Count ?? 0, Live?.tujianItems.Count ?? 0, Live?.tujianAffixs.Count ?? 0);
}

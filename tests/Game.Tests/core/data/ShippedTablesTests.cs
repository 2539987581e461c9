/*
 * Loads the game's own tables and prefabs and looks for gaps that would not raise an error in
 * play: ids that lead nowhere, missing names and texts, skill descriptions with open gaps, and
 * tank weapons in the wrong hole. Load opens a bare TestGame and fills DataUtil through InitData,
 * and each test then walks over the tables. The first two tests compare whole collections of
 * offenders with an empty one, so that a single run lists them together.
 */
using System.Reflection;

namespace Vantor.Tests.core;

/// <summary>What nobody notices when the tables are balanced by hand: the game would only do less.</summary>
public class ShippedTablesTests
{
    static TestGame Load()
    {
        // The bare game comes first and InitData second, so that the tables are filled within the
        // game the test will dispose.
        var game = TestGame.Bare();
        DataUtil.InitData();
        return game;
    }

    static IEnumerable<string> Buffs => Templates.All("Prefab/Buff").Select(buff => buff.Name);
    static IEnumerable<TaskConfig> Quests => Templates.All("Prefab/Task").Select(quest => quest.Need<TaskConfig>());

    [Fact]
    public void Tables_name_only_what_exists()
    {
        using var game = Load();
        HashSet<string> items = [.. DataUtil.itemDataDic.Keys], buffs = [.. Buffs], towns = [.. DataUtil.renownConfigDic.Keys], enemies = [.. DataUtil.enemyConfigDic.Keys];
        List<string> unknown = [];
        // Null and empty ids mean that nothing is set and are passed over. The others are noted
        // with their owner, so the final assert names the row to correct.
        void Check(string owner, HashSet<string> known, params IEnumerable<string?> ids) =>
            unknown.AddRange(ids.Where(id => !string.IsNullOrEmpty(id) && !known.Contains(id)).Select(id => $"{owner}: {id}"));

        foreach (var (id, item) in DataUtil.itemDataDic)
        {
            Check(id, items, item.upgradeEngineId);
            Check(id, [.. DataUtil.affixDic.Keys], item.computerAffixId, item.engineAffixId);
            // Despite its name, weaponAffixId refers to a buff, unlike the computer and engine
            // affixes checked above against affixDic.
            Check(id, buffs, [item.weaponAffixId, .. item.startBuff?.Select(buff => buff.id) ?? []]);
            // A weapon gives its buff only while it strikes.
            if (DataUtil.IsHumanWeapon(item.itemType) && item.startBuff != null) unknown.Add($"{id}: startBuff does nothing on a weapon");
        }
        foreach (var (id, tank) in DataUtil.tankConfigDic) Check(id, items, [.. tank.holes, .. tank.computer, .. tank.engine]);
        foreach (var (id, prof) in DataUtil.profConfigDic) Check(id, [.. DataUtil.skillConfigDic.Keys], prof.skillToLeartList.Select(skill => skill.id));
        // The table's key is the profession written as text, hence the conversion.
        foreach (var (id, actor) in DataUtil.actorConfigDic) Check(id, [.. DataUtil.profConfigDic.Keys], actor.prof.ToString());
        foreach (var (id, enemy) in DataUtil.enemyConfigDic)
        {
            Check(id, items, enemy.getItemList.Select(drop => drop.id));
            Check(id, buffs, enemy.startBuff.Select(buff => buff.id));
        }
        // Battlers placed in the prefab are searched as well as the configured id, because a group
        // names its enemies in both places.
        foreach (var group in Templates.All("Prefab/EnemyGroup"))
            Check(group.Name, enemies, [group.Need<EnemyGroupConfig>().youdiEnemyId, .. group.GetAll<Battler>().Select(unit => unit.id)]);
        foreach (var (id, wanted) in DataUtil.wantedConfigDic)
        {
            // A wanted entry has no separate enemy field; its own key must be the id of an enemy.
            Check(id, enemies, id);
            Check(id, towns, wanted.renownRewards?.Select(reward => reward.id) ?? []);
        }
        foreach (var quest in Quests)
        {
            Check(quest.id, towns, quest.renownRewards.Select(reward => reward.id));
            Check(quest.id, items, quest.finishItems.Select(reward => reward.id));
            // A step may lead only to a step of the same quest, or to "ge" or "be", which are
            // accepted without a step of that name.
            Check(quest.id, ["ge", "be", .. quest.taskList.Select(step => step.id)], quest.taskList.Select(step => step.nextId));
        }
        // The ids written in code are public static members of BuffID, so reflection also covers
        // one added later.
        Check("BuffID", buffs, typeof(BuffID).GetFields(BindingFlags.Public | BindingFlags.Static).Select(buff => (string?)buff.GetValue(null)));
        Assert.Empty(unknown);
    }

    [Fact]
    public void Raised_skills_statuses_titles_towns_and_rented_tanks_have_names_and_things_a_text()
    {
        using var game = Load();
        // A skill that can be raised needs a name for each level from 2 to 5, as Range(2, 4) gives
        // 2, 3, 4, 5; the keys look like the id followed by "L2". Rented tanks use the "_name"
        // suffix under which renting looks them up.
        string[] named =
        [
            .. DataUtil.skillConfigDic.Values.Where(skill => skill.canLevelUp).SelectMany(skill => Enumerable.Range(2, 4), (skill, level) => $"{skill.id}L{level}"),
            .. Buffs, .. DataUtil.actorCallConfigDic.Keys, .. DataUtil.teleportDic.Keys, .. DataUtil.teleportDic2.Keys,
            .. DataUtil.tankConfigDic.Keys.Where(id => id.StartsWith("taxi")).Select(id => id + "_name"),
        ];
        // Except keeps the keys that have no name, so a failure shows precisely those.
        Assert.Equal([], named.Except(DataUtil.nameDataDic.Keys));
        Assert.Equal([], DataUtil.itemDataDic.Values.Where(item => item.description == "").Select(item => item.id));
    }

    [Fact]
    public void Skills_have_a_number_for_each_gap_of_their_text_and_passive_ones_bring_their_buff()
    {
        using var game = Load();
        foreach (var (id, skill) in DataUtil.skillConfigDic)
            for (int level = 1; level <= (skill.canLevelUp ? 5 : 1); level++)
            {
                // A brace left in the text means that the level had no number for that gap. Skills
                // that cannot be raised are tried at level 1 only.
                string text = skill.Need<I_Description>().GetDescription(level);
                Assert.False(text == "" || text.Contains('{'), $"{id}, level {level}: {text}");
                // Rules ask for these two by their ids.
                if (skill.type == SkillType.Auto && id is not ("vantor_0004" or "soldier_0001")) Assert.Single(skill.Need<I_BuffGet>().GetBuffInstances(level));
            }
    }

    [Fact]
    public void Every_new_tank_carries_its_weapons_where_they_fit_and_armour_besides()
    {
        using var game = Load();
        foreach (string id in DataUtil.tankConfigDic.Keys)
        {
            // Built from the chassis id alone, as a new tank would be, with idRandom off.
            var tank = new TankStat(id, idRandom: false);
            Assert.True(tank.sp > 0, $"{id} has no armour left");
            for (int hole = 0; hole < tank.holes.Length; hole++)
                if (tank.holes[hole] is { id: not "" } weapon)
                    Assert.True(weapon.itemType - ItemType.TankMain + TankWeaponType.Main == tank.holeTypes[hole], $"{id}, hole {hole}: {weapon.id}");
        }
    }
}

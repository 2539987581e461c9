/*
 * Checks items, affixes, skills, buffs, enemies, quests and vending machines against rules written
 * here and yields a text for each breach. Faults runs one method for each group and gathers all
 * results at once, so DataUtil's tables must be loaded before the call. Some rules rest on the id
 * lists below, and a new id of such a sort must be added there by hand. Others take their numbers
 * from the game's code, such as the quests that collect items or the farmer's plots.
 */
using Vantor.Engine;

namespace Vantor.Check;

/// <summary>Faults of definitions that no message tells of: the game just does less.</summary>
static class TableRules
{
    /// <summary>They last a battle, or something counts them.</summary>
    static readonly string[] Lasting = ["ranshao", "bingdong", "liuxue", "UnderTheGround", "madaifu", "madaifuxutuo", "gupaoAmmo", "jiakechong"];
    /// <summary>
    /// These must end with BigTurnEnd, while the ids above must have None. For a buff in neither
    /// list, and without the beginnings tested in OfBuffs, the way of ending is not checked.
    /// </summary>
    static readonly string[] Passing = ["fangyu", "yanhu", "storyYanhu", "beituxi", "usingTiedan", "hitDown", "damageResist", "jupaoCD"];
    /// <summary>They heal although their ids do not say so.</summary>
    static readonly string[] OtherMedicine = ["dovrin_mabin", "qiangtiyao", "chusuanruye"];

    /// <summary>They come with an event or with one computer, never by a roll.</summary>
    static readonly string[] NeverRolled = ["affix_poying", "affix_ermenqishe"];

    public static IEnumerable<string> Faults() => [.. OfItems(), .. OfBuffs(), .. OfEnemies(), .. OfQuests(), .. OfMachines()];

    static IEnumerable<string> OfItems()
    {
        // Reflection finds the quests, so a new subclass is covered without an entry here. It must
        // not be abstract and needs a public constructor without parameters, or CreateInstance
        // throws.
        var collectors = typeof(CollectTalk).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(CollectTalk)));
        // The stack size must reach the wanted number: for 10 wanted, a stack of 5 fails and one
        // of 10 passes. An unknown item gets the same text.
        foreach (var (item, least) in collectors.SelectMany(type => ((CollectTalk)Activator.CreateInstance(type)!).Wanted))
            if (!DataUtil.TryGetItemData(item, out var data) || data.stack < least) yield return $"{item}: a quest wants {least} in one entry of the bag";
        foreach (var (id, item) in DataUtil.itemDataDic)
        {
            bool isWeapon = item.itemType is ItemType.HumanWeapon or ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial;
            // Weapons, ammunition and whatever can be used in battle need an I_Action; the damage
            // rate in the next rule concerns weapons only.
            if ((isWeapon || item.itemType == ItemType.TankAmmo || item.canUseInBattle) && item.Get<I_Action>() == null) yield return $"{id}: does nothing in battle";
            if (isWeapon && item.damageFixRate == 0) yield return $"{id}: never does damage";
            // The pattern catches a list that is null as well as an empty one.
            if (DataUtil.IsHumanEquip(item.itemType) && item.canEquipProp is not { Count: > 0 }) yield return $"{id}: nobody can wear it";
            bool isUsed = item.itemType is ItemType.HumanNormal or ItemType.HumanImportant or ItemType.HumanTool or ItemType.HumanBattle;
            // An empty useText is allowed for region_detector and for the ids that
            // WorldBossRewardBag handles.
            if (isUsed && item.useText == "" && id != "region_detector" && !VantorNet.WorldBoss.WorldBossRewardBag.Handles(id)) yield return $"{id}: used from the bag, it shows an empty box";
            if (item.itemType == ItemType.HumanRecover && !id.StartsWith("hf_", StringComparison.Ordinal) && !OtherMedicine.Contains(id)) yield return $"{id}: heals nobody under that id";
        }
        // Reported only if all four flags are false; one that is set is enough to pass.
        foreach (var (id, affix) in DataUtil.affixDic)
            if (affix is { isWeapon: false, isComputer: false, isEngine: false, isFangju: false } && !NeverRolled.Contains(id)) yield return $"{id}: no equipment ever gets it";
        foreach (var (id, skill) in DataUtil.skillConfigDic)
            if (skill.Get<Action_Dahou>() != null && skill.originRange != AttackRange.AllFriend) yield return $"{id}: rouses nobody";
    }

    static IEnumerable<string> OfBuffs()
    {
        foreach (var buff in Templates.All("Prefab/Buff").Select(template => template.Need<BuffConfig>()))
        {
            // The two beginnings cover whole families, so a new affix_ or legend_ buff is held to
            // this rule without an entry in Lasting.
            bool mustLast = Lasting.Contains(buff.id) || buff.id.StartsWith("affix_", StringComparison.Ordinal) || buff.id.StartsWith("legend_", StringComparison.Ordinal);
            if (mustLast && buff.buffRemoveType != BuffRemoveType.None) yield return $"{buff.id}: the end of a round takes it away too early";
            if (Passing.Contains(buff.id) && buff.buffRemoveType != BuffRemoveType.BigTurnEnd) yield return $"{buff.id}: never ends";
        }
        // A template that does not exist, one without BuffConfig and one with too small a
        // maxIntensity share this text. For madaifu 5 fails and 6 passes.
        foreach (var (id, least) in new[] { ("madaifu", 6), ("qiangtiyao_strength", 5) })
            if (Templates.Get("Prefab/Buff/" + id)?.Get<BuffConfig>() is not { } counter || counter.maxIntensity < least) yield return $"{id}: must count to {least}";
    }

    static IEnumerable<string> OfEnemies()
    {
        if (!Templates.All("Prefab/EnemyGroup").Any(group => group.Name.StartsWith("EG_2", StringComparison.Ordinal))) yield return "EG_2…: the row of bosses is over before it begins";
        foreach (var group in Templates.All("Prefab/EnemyGroup"))
        {
            if (group.Need<EnemyGroupConfig>().youdiEnemyId == "") yield return $"{group.Name}: cannot be scented nor lured without a youdiEnemyId";
            // One in the middle would take the place of a unit that fights from the start.
            bool[] waits = [.. group.GetAll<Battler>().Select(unit => unit.isSummon)];
            // False sorts before true, so the order stays the same only if all who wait stand at
            // the end. False, false, true passes; false, true, false would be sorted differently
            // and is reported.
            if (!waits.SequenceEqual(waits.Order())) yield return $"{group.Name}: who waits to be called must come last";
        }
        // Empty places among the actions are passed over. One Action_EnemyGupao is enough to
        // demand the buff gupaoAmmo at the start.
        foreach (var (id, enemy) in DataUtil.enemyConfigDic)
            if (enemy.enemyActionObj.Exists(action => action?.Get<Action_EnemyGupao>() != null) && !enemy.startBuff.Exists(buff => buff.id == "gupaoAmmo")) yield return $"{id}: its gun is empty";
    }

    static IEnumerable<string> OfQuests()
    {
        // At least one step must have the nextId "ge", wherever it stands in the list.
        foreach (var quest in Templates.All("Prefab/Task").Select(template => template.Need<TaskConfig>()))
            if (quest.taskList.Count == 0 || !quest.taskList.Exists(step => step.nextId == "ge")) yield return $"{quest.id}: can never be finished";
        // A quest that is not there fails the pattern too, not only one that finishes quietly.
        if (Templates.Get("Prefab/Task/SQ001")?.Get<TaskConfig>() is not { quietFinish: false }) yield return "SQ001: its end must be shown, since that gives the world back";
        // A map that does not exist counts as 0 plots. The number wanted comes from the farmer's
        // own class, so the two cannot drift apart unnoticed.
        int plots = Templates.Get("Prefab/GameScene/大地图")?.GetAll<Event_Wadi>().Count ?? 0;
        if (plots < Talk支线锄禾日当午.Plots) yield return $"大地图: the farmer wants {Talk支线锄禾日当午.Plots} plots loosened, and there are {plots}";
    }

    static IEnumerable<string> OfMachines()
    {
        const string file = "SolanChapter/Facilities";
        var data = SolanChapterFacilities.Data;
        foreach (var machine in data.vending)
        {
            if (machine.prizes.Count == 0) yield return $"{file}: the machine {machine.map}/{machine.eventId} has no prizes";
            // Goods of another kind than "item" are left out. The rest and the prizes pass the
            // same test: the id must be known and must not be that of equipment.
            foreach (string id in machine.goods.Where(good => good.kind == "item").Select(good => good.itemId).Concat(machine.prizes))
                if (!DataUtil.TryGetItemData(id, out _) || ItemUtil.IsEquipId(id)) yield return $"{file}: {id} cannot come out of a machine";
        }
        foreach (var song in data.music)
            if (Clip.Get("Audio/Music/" + song.clip) == null) yield return $"{file}: there is no music {song.clip}";
    }
}

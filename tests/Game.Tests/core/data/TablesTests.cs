/*
 * Checks how DataUtil fills its tables from templates, and what it does when a definition is bad,
 * missing or downloaded later. Tests of loading put templates under the path of a table and then
 * call InitData, which has to come after them; the others define entries directly or call
 * RegisterHotConfig. The ids of the tests mostly begin with ~, so that they can be told from
 * whatever else the tables hold. What went wrong is read from the log.
 */
namespace Vantor.Tests.core;

public class TablesTests
{
    /// <summary>
    /// The entity gets no name here. Where a test expects one, as with ~group, it comes from the
    /// last part of the path.
    /// </summary>
    static T Put<T>(string path, Action<T>? fill = null) where T : Component, new()
    {
        var definition = new Entity().Add<T>();
        fill?.Invoke(definition);
        Templates.Put(path, definition.Entity);
        return definition;
    }

    /// <summary>
    /// Built anew from the log at each reading, so a test can keep the length and later look only
    /// at what was added.
    /// </summary>
    static string[] Warnings => [.. Log.Lines.Where(line => line.Level == LogLevel.Warning).Select(line => line.Text)];

    [Fact]
    public void A_bad_template_costs_only_itself()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        Put<WantedConfig>("Prefab/WantedConfig/~1", wanted => wanted.id = "~first");
        // Three ways to be bad: ~2 carries the wrong component, ~3 has no id, and ~4 repeats the
        // id of ~first.
        Put<ItemData>("Prefab/WantedConfig/~2");
        Put<WantedConfig>("Prefab/WantedConfig/~3");
        Put<WantedConfig>("Prefab/WantedConfig/~4", wanted => (wanted.id, wanted.gold) = ("~first", 9));
        var last = Put<WantedConfig>("Prefab/WantedConfig/~5", wanted => wanted.id = "~last");
        DataUtil.InitData();

        Assert.Equal(["~first", "~last"], DataUtil.wantedConfigDic.Keys.Where(id => id[0] == '~'));
        // The first owner of an id keeps it: the 9 gold of ~4 must not show up.
        Assert.Equal(0, DataUtil.wantedConfigDic["~first"].gold);
        // The third part of the logged path begins with the name of the template, so this lists
        // the culprits in order, each of them reported once.
        Assert.Equal(["~2", "~3", "~4"], Log.Lines.Where(line => line.Text.Contains("WantedConfig/~")).Select(line => line.Text.Split('/')[2][..2]));

        Put<WantedConfig>("Prefab/WantedConfig/~6", wanted => wanted.id = "~late");
        DataUtil.InitData();
        // A second InitData does not read the templates again, otherwise ~late would now stand
        // behind ~last.
        Assert.Same(last, DataUtil.wantedConfigDic.Values.Last());
    }

    [Fact]
    public void Tables_are_keyed_and_sorted_by_their_own_rules()
    {
        using var game = TestGame.Bare();
        // The lowest sort comes first although it was put second; the two with 901 stay in the
        // order ~a, ~c.
        foreach (var (id, sort) in new[] { ("~a", 901), ("~b", 900), ("~c", 901) }) Put<RenownConfig>("Prefab/RenownConfig/" + id, renown => (renown.id, renown.sort) = (id, sort));
        // The two EG_ groups are templates like any other, yet are kept out of the list.
        foreach (string id in new[] { "EG_10001", "EG_REGION_VARU", "~group" }) Put<EnemyGroupConfig>("Prefab/EnemyGroup/" + id);
        Put<LiftConfig>("Prefab/LiftConfig/~lift", lift => lift.id = "another");
        Put<ItemData>("Prefab/Item/~gun", item => (item.id, item.itemType) = ("~gun", ItemType.TankMain));
        Put<ItemData>("Prefab/Item/~hat", item => (item.id, item.itemType) = ("~hat", ItemType.HumanHelmet));
        Put<ItemData>("Prefab/Item/~shell", item => (item.id, item.itemType) = ("~shell", ItemType.TankAmmo));
        Put<AffixConfig>("Prefab/AffixConfig/~affix", affix => (affix.id, affix.isWeapon, affix.isFangju) = ("~affix", true, true));
        Put<AffixConfig>("Prefab/AffixConfig/~none", affix => affix.id = "~none");
        DataUtil.InitData();

        Assert.Equal(["~b", "~a", "~c"], DataUtil.renownConfigList.Where(renown => renown.sort >= 900).Select(renown => renown.id));
        Assert.Equal(["~group"], DataUtil.enemyGroupList.Select(group => group.Name).Where(name => name is "~group" or "EG_10001" or "EG_REGION_VARU"));
        // Lifts are keyed by the name of their template, and the id inside is overwritten to
        // match: "another" is gone.
        Assert.Equal("~lift", DataUtil.liftConfigDic["~lift"].id);
        // Ammunition is no legend gear, so ~shell is in neither pool, and the gun is missing from
        // the human one.
        Assert.Equal(["~gun", "~hat"], DataUtil.legendItemPoolAll.Select(item => item.id).Where(id => id[0] == '~'));
        Assert.Equal(["~hat"], DataUtil.legendItemPoolHumanEquip.Select(item => item.id).Where(id => id[0] == '~'));
        // With both flags set, isWeapon decides: the affix enters the four weapon pools and none
        // for armour. An affix with neither flag enters no pool at all.
        Assert.Equal([ItemType.HumanWeapon, ItemType.TankMain, ItemType.TankSecond, ItemType.TankSpecial], DataUtil.affixPool.Where(pool => pool.Value.Contains("~affix")).Select(pool => pool.Key));
        Assert.DoesNotContain(DataUtil.affixPool.Values, pool => pool.Contains("~none"));
        Assert.Equal(DataUtil.affixDic.Count, DataUtil.affixNumMax);
    }

    [Fact]
    public void A_missing_definition_is_logged_and_battles_borrow_one()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        // With no enemy defined there is nothing to borrow, so the result is null and one error is
        // logged.
        Assert.Null(DataUtil.GetEnemyConfigForBattle("gone"));
        Assert.Equal(1, Log.ErrorCount);

        var first = DataUtil.enemyConfigDic.Define("first");
        DataUtil.enemyConfigDic.Define("second");
        DataUtil.tankConfigDic.Define("jeep");
        var taxi = DataUtil.tankConfigDic.Define("taxi_01");
        // The calls above may have left warnings of their own, so only those from here on are
        // compared.
        int before = Warnings.Length;
        // An empty id means no item rather than a missing one: it fails without a warning.
        Assert.False(DataUtil.TryGetItemData("", out _));
        Assert.False(DataUtil.TryGetItemData("gone", out _));
        // A missing enemy borrows the one defined first and logs two warnings, one for the gap and
        // one for the loan.
        Assert.Same(first, DataUtil.GetEnemyConfigForBattle("gone"));
        // Here being first does not count: jeep was defined earlier, but taxi_01 shares the
        // beginning of the id.
        Assert.Same(taxi, DataUtil.GetTankConfigSafe("taxi_07"));
        Assert.Equal(
            [
                "[DataUtil] 缺少物品配置 id=gone（两端热更内容版本不一致？）→ 调用方按缺失降级",
                "[DataUtil] 缺少敌人配置 id=gone → 调用方按缺失降级",
                "[DataUtil] ★敌人 gone 无配置 → 借用 first 的模型/数值继续（不抛）",
                "[DataUtil] 缺少底盘配置 id=taxi_07 → 调用方按缺失降级",
            ], Warnings[before..]);
    }

    [Fact]
    public void Downloaded_definitions_replace_shipped_ones_in_their_place()
    {
        using var game = TestGame.Bare();
        DataUtil.actorConfigDic.Define("~a");
        DataUtil.actorConfigDic.Define("~b");
        var hot = Put<ActorConfig>("Prefab/ActorConfig/~a");
        Put<ItemData>("Prefab/ActorConfig/~c");

        Assert.True(DataUtil.RegisterHotConfig(DataUtil.actorConfigDic, "Prefab/ActorConfig", "~a"));
        Assert.False(DataUtil.RegisterHotConfig(DataUtil.actorConfigDic, "Prefab/ActorConfig", "~c"));
        Assert.False(DataUtil.RegisterHotConfig(DataUtil.actorConfigDic, "Prefab/ActorConfig", "~gone"));
        // The replaced entry keeps its place at the front, and the two failed ones have left no
        // key behind.
        Assert.Equal(["~a", "~b"], DataUtil.actorConfigDic.Keys);
        Assert.Same(hot, DataUtil.actorConfigDic["~a"]);
        Assert.Equal(
            [
                "[HotContent] 配置 ~c 上没挂 ActorConfig 组件，已跳过",
                "[HotContent] 配置 ~gone 在热更包与内置目录（Prefab/ActorConfig）里都找不到，已跳过",
            ], Warnings);
    }
}

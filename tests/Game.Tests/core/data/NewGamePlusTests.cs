/*
 * Follows OnNewZhoumu, which turns a running save into the start of the next play-through, and the
 * settings that step round a fixed set of values. The first test fills a save with one example of
 * what must stay, go or be moved, makes the one call and then checks the parts of the save.
 * Members other than the hero leave the party but keep their state in initActorStatDic, so they
 * can join again as they were. The call also writes the save, which the test proves by loading the
 * slot again.
 */
namespace Vantor.Tests.core;

public class NewGamePlusTests
{
    [Fact]
    public void The_next_play_through_keeps_what_the_party_has()
    {
        using var game = TestGame.Bare();
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        ActorStat hero = new() { id = "main1", tankId = "t4" }, nurse = new() { id = "nurse", tankId = "t0" }, absent = new() { id = "soldier" };
        // The nurse is in the party twice and also has a blank entry in initActorStatDic. The
        // first in the party wins over both, and the double is reported in the log.
        save.actors = [hero, nurse, new() { id = "nurse" }];
        save.initActorStatDic = new() { ["soldier"] = absent, ["nurse"] = new() };
        // Seven tanks cover the cases by position: the first three have fixed places to return to,
        // t3 stays where it stands, t4 is driven, t5 is towed and t6 has no place yet.
        save.tanks = [.. Enumerable.Range(0, 7).Select(i => new TankStat { id = $"t{i}", locId = i == 6 ? "" : "there" })];
        (save.tanks[4].locId, save.tanks[5].locId, save.qianyinTankId, save.qianyinTankRecordId) = (null, null, "t5", "t5");
        save.nameDic = new() { ["main1"] = "雷", ["t4"] = "小红" };
        save.eventDic = new() { ["__market_fee_revision_v1"] = 7, ["wb_granted_EQ-1"] = 1, ["story"] = 1 };
        save.items = [new() { id = "key", itemType = ItemType.HumanImportant }, new() { id = "potion" }, new() { id = "sword", itemType = ItemType.HumanWeapon }];
        (save.gold, save.penwuId, save.penwuNum, save.legendAttention) = (99, "penwu_bidi", 5, 0.5f);
        save.arrivedTownIdList = ["maitang"];
        save.calls = ["call_0001"];

        save.OnNewZhoumu();
        Assert.Equal([hero], save.actors);
        Assert.Equal((absent, nurse, hero), (save.initActorStatDic["soldier"], save.initActorStatDic["nurse"], save.initActorStatDic["main1"]));
        // A tankId left behind would tie a member to a tank that now stands elsewhere.
        Assert.All(save.initActorStatDic.Values, actor => Assert.True(string.IsNullOrEmpty(actor.tankId)));
        Assert.Contains("重复的同伴 id=nurse（队伍 [ main1,nurse,nurse ]）", Log.Lines.Single(line => line.Level == LogLevel.Warning).Text);
        // The towed tank and the driven one wait at home; the last was never found.
        Assert.Equal(["砂原南火山B2", "回收工厂2F", "旧军医院B1", "there", "砂原车库", "砂原车库", ""], save.tanks.Select(tank => tank.locId));
        // Both wait in the same garage, so they need different spots.
        Assert.NotEqual(save.tanks[4].locX, save.tanks[5].locX);
        Assert.Equal((null, null, null, 0), (save.qianyinTankId, save.qianyinTankRecordId, save.penwuId, save.penwuNum));
        // The name of the hero stays; the tank's name goes.
        Assert.Equal([new("main1", "雷")], save.nameDic);
        // What the server has given comes once.
        Assert.Equal([new("__market_fee_revision_v1", 7), new("wb_granted_EQ-1", 1)], save.eventDic);
        // Key items belong to the story and would spoil its second run, while supplies and gear
        // are kept.
        Assert.Equal(["potion", "sword"], save.items.Select(item => item.id));
        Assert.Equal(["shayuan"], save.arrivedTownIdList);
        Assert.Empty(save.calls);
        Assert.Equal(("主角家", -4.5f, 1.5f, 1, 99, 0), (save.locId, save.locX, save.locY, save.gameZhoumu, save.gold, save.legendAttention));
        SaveManager.Load(0);
        Assert.Equal(1, SaveManager.GetSavePlayer()!.gameZhoumu);
    }

    [Fact]
    public void Settings_step_round()
    {
        using var game = TestGame.Bare();
        var save = new SavePlayer();
        // Applies the change four times and notes the value after each, so the list shows the
        // whole round and where it began.
        int[] Steps(Action change, Func<int> value) => [.. Enumerable.Range(0, 4).Select(_ => { change(); return value(); })];
        Assert.Equal([1, 0, 1, 0], Steps(save.ChangeGameSpeed, () => save.gameSpeed));
        // With this stored value the speed has a third step. The count goes on from 0, where the
        // calls above ended.
        SaveManager.SetPPValue("jiasu0", 1);
        Assert.Equal([1, 2, 0, 1], Steps(save.ChangeGameSpeed, () => save.gameSpeed));
        // The first step already wraps to 0, so a new save starts at the last volume, 2; the
        // difficulty starts at 1.
        Assert.Equal([0, 1, 2, 0], Steps(save.ChangeGameVolume, () => save.gameVolume));
        Assert.Equal([2, 3, 0, 1], Steps(save.ChangeGameDifficulty, () => save.gameDifficulty));
    }
}

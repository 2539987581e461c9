/*
 * Checks what a SavePlayer answers about its party and its tanks: marching order, living humans,
 * the next member or tank in turn, towing, renting and recovery. The helper Save registers three
 * actor configs and builds a save with the given actors and four tanks, a to d, all at "here".
 * Each test opens a TestGame first, because the configs go into static tables of DataUtil, and
 * then changes the save step by step, so later asserts rest on the earlier changes.
 */
namespace Vantor.Tests.core;

public class RosterTests
{
    /// <summary>
    /// Takes the actors as they are, so a test keeps its own references and can change them later.
    /// The configs are what tells a human from the dog; an actor with an id outside these three has
    /// no config here.
    /// </summary>
    static SavePlayer Save(params ActorStat[] actors)
    {
        DataUtil.actorConfigDic.Define("hero");
        DataUtil.actorConfigDic.Define("nurse");
        DataUtil.actorConfigDic.Define("dog", actor => actor.race = ActorRace.Dog);
        return new() { actors = [.. actors], tanks = [.. "abcd".Select(id => new TankStat { id = id.ToString(), locId = "here" })] };
    }

    [Fact]
    public void The_living_come_first()
    {
        using var game = TestGame.Bare();
        // Each of the three fails or passes for its own reason: the nurse sits in a tank but is
        // dead, the dog lives and has a tank but is no human, and the hero lives but walks. That
        // gives one living human and none on a tank.
        ActorStat hero = new() { id = "hero", hp = 1 }, nurse = new() { id = "nurse", hp = 0, tankId = "a" }, dog = new() { id = "dog", hp = 9, tankId = "b" };
        var save = Save(hero, nurse, dog);
        Assert.Equal([hero, dog, nurse], save.GetTeamOrderList());
        Assert.Equal((1, 0, true, null), (save.GetHumanAliveCount(), save.GetOnTankHumanNum(), save.HasLivingPartyLeader(), save.GetBattlePetActorStatDead()));
        hero.tankId = "c";
        Assert.Equal(1, save.GetOnTankHumanNum());
        save.actors.Reverse();                                                  // whoever drives walks behind the dog
        Assert.Equal(1, save.GetOnTankHumanNum());
        (hero.hp, dog.hp) = (-3, 0);
        // Zero and negative hp both count as dead. The dog is reported only now, while it gave
        // null as long as it lived.
        Assert.Equal((false, dog), (save.HasLivingPartyLeader(), save.GetBattlePetActorStatDead()));
        save.actors.Add(new() { id = "unknown", hp = 1 });
        // An actor without a config is not counted as a human, yet its 1 hp is enough for a living
        // leader.
        Assert.Equal((0, true), (save.GetHumanAliveCount(), save.HasLivingPartyLeader()));
    }

    /// <summary>
    /// The turn wraps at both ends: one step back from the hero, the first, gives the dog, the
    /// last. An id that is not in the party counts as the first place, so "gone" plus 1 gives the
    /// nurse.
    /// </summary>
    [Theory]
    [InlineData("hero", -1, "dog")]
    [InlineData("dog", 1, "hero")]
    [InlineData("nurse", 1, "dog")]
    [InlineData("gone", 1, "nurse")]
    public void The_next_member(string id, int step, string expected)
    {
        using var game = TestGame.Bare();
        // The current member is passed as a new object with only an id, so the match has to go by
        // id and not by reference.
        Assert.Equal(expected, Save(new() { id = "hero" }, new() { id = "nurse" }, new() { id = "dog" }).GetNextActorStat(new() { id = id }, step).id);
    }

    /// <summary>
    /// The ring is b, a, c: the actors' tanks in party order, then the towed one. The actor on foot
    /// is skipped, and d is left out because nobody uses it. A tank outside the ring enters at the
    /// end it moves from: forward gives b, the first, and back gives c, the last.
    /// </summary>
    [Theory]
    [InlineData("c", 1, "b")]                   // from the towed tank to the first
    [InlineData("b", -1, "c")]
    [InlineData("b", 1, "a")]
    [InlineData("parked", 1, "b")]
    [InlineData("parked", -1, "c")]
    public void The_next_tank(string id, int step, string expected)
    {
        using var game = TestGame.Bare();
        var save = Save(new() { tankId = "b" }, new(), new() { tankId = "a" });
        save.qianyinTankId = "c";
        Assert.Equal(expected, save.GetNextTankId(id, step));
    }

    [Fact]
    public void Getting_on_and_off_and_towing()
    {
        using var game = TestGame.Bare();
        var save = Save(new() { tankId = "b" }, new(), new() { tankId = "a" });
        save.OnDownFromTank("d", "there", 1.5f, -2.5f, -1, "Left");
        var tank = save.GetTankStatById("d")!;
        Assert.Equal(("there", 1.5f, -2.5f, "Left"), (tank.locId, tank.locX, tank.locY, tank.directionRecord));

        save.qianyinTankRecordId = "d";
        save.UpdateQianyinTankOriginIds();
        Assert.Equal(["b", "a"], save.qianyinTankOriginIds);
        // Getting on takes the tank off the map, so its locId becomes null, but the towing record
        // stays unless the caller asks for it to be checked.
        save.OnUpToTank("d", checkQianyinRecordId: false);
        Assert.Equal((null, "d"), (tank.locId, save.qianyinTankRecordId));
        save.OnUpToTank("d", checkQianyinRecordId: true);
        // The origin ids follow from the record: while it is set they are the tanks the actors
        // drive, and once it is gone the same call empties them.
        save.UpdateQianyinTankOriginIds();
        Assert.Null(save.qianyinTankRecordId);
        Assert.Empty(save.qianyinTankOriginIds);
    }

    [Fact]
    public void Rented_tanks_go_back_when_nobody_uses_them()
    {
        using var game = TestGame.World();
        var save = Save(new ActorStat());
        // The display name is looked up under the chassis id plus "_name" and stored under the id
        // of the single tank, which has more digits after the chassis id.
        DataUtil.nameDataDic["taxi_01_name"] = new("taxi_01_name", "出租车");
        var taxi = new TankStat { id = "taxi_01123456", dipanId = "taxi_01", sp = 99 };
        save.OnNewRentTank(3.5f, 4.5f, 0, taxi, "Up");
        Assert.Equal((true, 0, GameManager.instance.activeGameSceneId, 4.5f, "出租车"), (taxi.isRent, taxi.sp, taxi.locId, taxi.locY, save.nameDic[taxi.id]));
        Assert.Equal((1, taxi), (save.GetTankRentedCount(), save.GetTankRentedList().Single()));

        save.qianyinTankId = taxi.id;
        Assert.False(save.CanHuanTank(taxi));
        (save.qianyinTankId, save.actors[0].tankId) = (null, taxi.id);
        Assert.False(save.CanHuanTank(taxi));
        // An empty tankId means on foot, just as null does, so the taxi is free to go back.
        save.actors[0].tankId = "";
        Assert.True(save.CanHuanTank(taxi));
        save.OnDeleteRentTank(taxi, deleteSceneRentTank: true);
        Assert.False(save.HasTank(taxi.id));
    }

    [Fact]
    public void Recovery_brings_owned_tanks_from_elsewhere()
    {
        using var game = TestGame.Bare();
        // With this repairValue the broken tank comes to 1100 below and the intact one to 100.
        DataUtil.tankConfigDic.Define("chassis", config => config.repairValue = 10000);
        var save = Save(new ActorStat { tankId = "a" });
        save.tanks.Add(new() { id = "taxi_1", locId = "there" });
        foreach (var tank in save.tanks.Where(tank => tank.id != "d")) save.nameDic[tank.id] = "named";
        foreach (var tank in save.tanks) tank.dipanId = "chassis";
        save.tanks[2].locId = "there";
        save.tanks[2].tankSituation = TankEquipSituation.Broken;
        // Seen from "here", both c and taxi_1 lie elsewhere, but the taxi is left out although it
        // has a name. Seen from "there", a is left out because it is driven and d because it has
        // no name, so b remains.
        Assert.Equal([("c", 1100)], save.GetRecycleTankListPage("here", 0, 7, 1).page);
        Assert.Equal([("b", 100)], save.GetRecycleTankListPage("there", 0, 7, 1).page);
        save.qianyinTankId = "b";
        Assert.Empty(save.GetRecycleTankList("there"));
    }
}

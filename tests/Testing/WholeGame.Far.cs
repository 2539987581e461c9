using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>The far half: from the mine of 乌岭 over the snow and the bridge to the people beyond the river.</summary>
public static partial class WholeGame
{
    public const string Burning = "am_0005", Freezing = "am_0006";

    /// <summary>What a player has when a stage begins, for whoever has no save from the stage before.</summary>
    /// <param name="Weapons">Of the hero, the mechanic, the soldier and the dog. Who has none has not joined yet.</param>
    /// <param name="Guns">Of the hero, the mechanic and the soldier: the newest is his.</param>
    /// <param name="Wear">What follows the kind in the names of their clothes; the dog has his own.</param>
    /// <param name="Done">Flags of the stories since the party before.</param>
    /// <param name="Shell">What the next boss fears, as people say.</param>
    sealed record MadeUp(int Level, int Gold, (string Map, float X, float Y) Place, string[] Weapons, string Wear, string DogWear, string[] Guns, string SecondGun, string SpecialGun, string Engine, string Computer, string Shell, params string[] Done);

    static readonly MadeUp[] MadeUpParties =
    [
        new(12, 800, (World, 118.5f, 60.5f), ["ea_0011", "ea_0011", "", "ea_0103"], "0002", "0102", ["ta_0005", "ta_0005", "ta_0005"], "tb_0003", "", "te_0003", "td_0002", Burning,
            SC_GameStart.Played, "shayuanguanka", "battleWinRedDog", FirstHour.FirstBoss, "Enemy_0251", "Enemy_0252", "Enemy_0253", "Enemy_0254", "Wanted_0002", "Wanted_0003"),
        new(14, 1400, (World, 134.5f, 86.5f), ["ea_0013", "ea_0012", "", "ea_0104"], "0003", "0103", ["ta_0005", "ta_0005", "ta_0005"], "tb_0003", "", "te_0004", "td_0003", Burning, "killedShaqi", "Wanted_0004"),
        new(17, 1500, (World, 134.5f, 93.5f), ["ea_0013", "ea_0012", "ea_0013", "ea_0104"], "0003", "0103", ["ta_0006", "ta_0006", "ta_0006"], "tb_0005", "tc_0004", "te_0004", "td_0003", Burning, "killedJiakechong", "Wanted_0005"),
        new(22, 3000, (World, 102.5f, 121.5f), ["ea_0016", "ea_0012", "ea_0013", "ea_0104"], "0004", "0104", ["ta_0008", "ta_0006", "ta_0006"], "tb_0005", "tc_0004", "te_0005", "td_0004", Freezing,
            "killedMadaifu", "Wanted_0006", "Wanted_0007"),
        new(25, 2600, (World, 102.5f, 121.5f), ["ea_0016", "ea_0016", "ea_0017", "ea_0105"], "0005", "0105", ["ta_0008", "ta_0008", "ta_0008"], "tb_0007", "tc_0006", "te_0005", "td_0006", Burning,
            "Enemy_0553", "Enemy_0554", "Enemy_0512", "Wanted_0008"),
        new(29, 4000, (World, 151.5f, 206.5f), ["ea_0021", "ea_0020", "ea_0021", "ea_0107"], "0007", "0106", ["ta_0010", "ta_0008", "ta_0008"], "tb_0007", "tc_0006", "te_0032", "td_0006", Burning,
            "Enemy_0651", "Enemy_0652", "Enemy_0654", "Wanted_0009"),
        new(33, 3800, (World, 108.5f, 205.5f), ["ea_0021", "ea_0020", "ea_0021", "ea_0107"], "0007", "0106", ["ta_0010", "ta_0010", "ta_0008"], "tb_0008", "tc_0008", "te_0032", "td_0007", Burning,
            "ghl-entry", "ghl-power", "ghl-zima", "ghl-boss", "ghl-escape", "ghl-planted", "ghl-clear", "guanglouhuihuai", "Wanted_0010"),
        new(34, 4000, (World, 88.5f, 167.5f), ["ea_0021", "ea_0020", "ea_0021", "ea_0107"], "0007", "0106", ["ta_0010", "ta_0010", "ta_0010"], "tb_0008", "tc_0008", "te_0032", "td_0007", Freezing,
            "dovrin-accepted", "dovrin-danced", "dovrin-won", "dovrin-reported"),
        new(35, 4500, ("无歌村", 18.5f, -15.5f), ["ea_0021", "ea_0020", "ea_0021", "ea_0107"], "0007", "0106", ["ta_0010", "ta_0010", "ta_0010"], "tb_0008", "tc_0008", "te_0032", "td_0007", Freezing,
            "wuge-henchmen-won"),
        new(37, 5000, ("无歌村对岸码头", 22.5f, -16.5f), ["ea_0024", "ea_0020", "ea_0021", "ea_0108"], "0007", "0107", ["ta_0012", "ta_0010", "ta_0010"], "tb_0009", "tc_0008", "te_0033", "td_0009", Burning),
        new(38, 6300, ("索岚镇", 52.5f, -33.5f), ["ea_0024", "ea_0024", "ea_0024", "ea_0108"], "0007", "0107", ["ta_0012", "ta_0012", "ta_0010"], "tb_0009", "tc_0008", "te_0033", "td_0009", Freezing),
        new(39, 15000, (World, 102.5f, 121.5f), ["ea_0024", "ea_0024", "ea_0024", "ea_0108"], "0007", "0107", ["ta_0012", "ta_0012", "ta_0012"], "tb_0009", "tc_0008", "te_0033", "td_0009", Freezing, "Wanted_0011"),
        new(40, 18000, (World, 118.5f, 60.5f), ["ea_0024", "ea_0024", "ea_0024", "ea_0108"], "0007", "0107", ["ta_0012", "ta_0012", "ta_0012"], "tb_0009", "tc_0008", "te_0033", "td_0009", Freezing, "Wanted_0012"),
    ];

    public static int LastMadeUp => MadeUpParties.Length - 1;

    /// <param name="stage">Counted from the sand fin.</param>
    public static void BeginMadeUp(int stage)
    {
        var party = MadeUpParties[stage];
        DataUtil.InitData();
        SaveManager.New(0);
        Save.gold = party.Gold;
        (Save.locId, Save.locX, Save.locY) = party.Place;
        foreach (string flag in MadeUpParties[..(stage + 1)].SelectMany(earlier => earlier.Done))
        {
            Save.UpdateEventStat(flag, 1);
            if (DataUtil.wantedConfigDic.ContainsKey(flag)) Save.wantedRecords.Add(new(flag, party.Level) { receiveGold = true });
        }
        Save.arrivedTownIdList.AddRange(["shayuan", "lierenxiehui", "maitang", "weipo", "HuishouFactory", "yandu", "wuling"]);
        string[] members = ["main1", "main2", "main3", "maindog1"], tanks = [FirstHour.FirstTank, "tank_jipu", "tank_jiuhuche"];
        foreach (var (i, id) in members.Index().Where(member => party.Weapons[member.Index] != ""))
        {
            var member = new ActorStat(id, party.Level);
            Save.actors.Add(member);
            Save.nameDic[id] = StringUtil.GetNameById(id);
            member.equiped[0] = Piece(party.Weapons[i]);
            if (i == tanks.Length)
            {
                (member.equiped[4], member.equiped[8]) = (Piece("ec_" + party.DogWear), Piece("eg_" + party.DogWear));
                continue;
            }
            foreach (var (slot, kind) in "bcdefg".Index()) member.equiped[3 + slot] = Piece($"e{kind}_{party.Wear}");
            var tank = new TankStat(tanks[i], idRandom: false);
            // The workshop has opened the places that the chassis allows.
            (tank.holeTypes[0], tank.holeTypes[1]) = (TankWeaponType.Main, TankWeaponType.Second);
            (tank.holes[0], tank.holes[1], tank.computer[0], tank.engine[0]) = (Piece(party.Guns[i]), Piece(party.SecondGun), Piece(party.Computer), Piece(party.Engine));
            if (party.SpecialGun != "" && tank.holeTypes[2] == TankWeaponType.Special) tank.holes[2] = Piece(party.SpecialGun);
            tank.sp = tank.GetSpMax();
            Save.tanks.Add(tank);
            Save.nameDic[tank.id] = StringUtil.GetNameById(tank.id);
            tank.ammos.Add(new(party.Shell, tank.ammoMax, false, 0, 0));
            member.tankId = tank.id;
        }
        Save.items.Add(new(party.Level < 25 ? "hf_0004" : "hf_0005", 8, false, 0, 0));
    }

    static ItemInstance Piece(string id) => new(id, 1, needRandomLegend: false, 0, 0);

    /// <summary>What still works below 乌岭 after the last shift.</summary>
    public static void ClearTheMine()
    {
        Outfitter.Shell = Freezing;
        Rest(2, 乌岭);
        Shop(2, 乌岭);
        foreach (string worker in (string[])["Enemy_0553", "Enemy_0554"]) Beat(worker, 2, 乌岭, "乌岭矿坑", worker);
        foreach (string boss in (string[])["Enemy_0512", "Wanted_0008"]) Beat(boss, 2, 乌岭, "乌岭矿坑", boss, isBoss: true);
        Claim(2, "乌岭");
        Shop(2, 乌岭);
        // Not all of them may have come back on their feet.
        Rest(2, 乌岭);
    }

    /// <summary>It came with a small one only. The hunters' workshop makes room for more.</summary>
    static void GiveTheJeepAGun()
    {
        Rest(2, 乌岭);
        CrossTo(2);
        Player.SendFax("大地图-猎人协会");
        Player.TravelTo("猎人协会");
        Outfitter.MakeRoomForAGun(Save.GetTankStatById("tank_jipu")!);
        Player.TravelTo(World);
        Player.SendFax(霜野.Gate!);
    }

    /// <summary>Snow, whoever lives in it, and two who rule there.</summary>
    public static void HuntInTheSnow()
    {
        GiveTheJeepAGun();
        Outfitter.Shell = Burning;
        Rest(2, 霜野);
        Shop(2, 霜野);
        foreach (string guard in (string[])["Enemy_0651", "Enemy_0654", "Enemy_0652", "Enemy_0653"]) Beat(guard, 2, 霜野, World, guard);
        Beat("Wanted_0009", 2, 霜野, World, "Wanted_0009", isBoss: true);
        Claim(2, "霜野");
        Shop(2, 霜野);
    }

    /// <summary>On foot to the top, and out before it falls.</summary>
    public static void CrossTheTower()
    {
        Rest(2, 霜野);
        PlayFair(() => Journey.BringDownTheTower((_, _) => { }));
        // The last one who rules in the snow.
        Outfitter.Shell = Burning;
        Rest(2, 霜野);
        Shop(2, 霜野);
        Beat("Wanted_0010", 2, 霜野, World, "Wanted_0010", isBoss: true);
        Claim(2, "霜野");
        Shop(2, 霜野);
        Rest(2, 霜野);
        // Whoever fell has left his tank there.
        CrossTo(2);
        BoardTheOthers();
        Rest(2, 霜野);
    }

    public static void FreeTheDancer() => PlayFair(() =>
    {
        Outfitter.IsBeforeHouse = true;
        Equip(Dovrin, Burning);
        Outfitter.IsBeforeHouse = false;
        Journey.FreeTheDancer();
    });

    public static void WakeTheVillage() => PlayFair(() =>
    {
        BeatGuards(Dovrin, "Enemy_0752", "Enemy_0753", "Enemy_0751", "Enemy_0754");
        Equip(Dovrin, Freezing);
        Journey.WakeTheVillage();
    });

    public static void CrossTheLastRiver() => PlayFair(() =>
    {
        RestIn(Village);
        Player.TravelTo("无歌村战车工具武器店");
        // He stands in the way until somebody speaks to him.
        Player.Use("店主");
        Outfitter.BuyForPeople();
        Player.TravelTo(Village.Map);
        MountHere();
        Journey.CrossTheRiver(_ => { });
    });

    public static void DrainTheSewer() => PlayFair(() => Journey.DrainTheSewer(_ => { }));

    public static void HuntTheLastBounties() => PlayFair(() =>
    {
        Equip(Solan, Freezing);
        Journey.HuntBeyondTheTown(_ => { });
    });

    /// <summary>It stands before Dovrin, and nobody there has ever gone near.</summary>
    public static void PullTheLastPlug() => PlayFair(() =>
    {
        Player.TravelTo(Solan.Map);
        MountHere();
        Player.TravelTo(AroundSolan);
        Player.SendFax(Dovrin.Gate!);
        // The tornado has paid for the guns that this one fears.
        Player.TravelTo(Dovrin.Map);
        Player.Tell("VantorService", "领赏金！");
        Equip(Dovrin, Freezing);
        BeatGuards(Dovrin, Ending.LastBounty);
        Ending.CollectEverything();
    });

    const string AroundSolan = "索岚镇周边";

    /// <summary>Beyond the bridge a town is one map with a few houses.</summary>
    /// <param name="Garage">Where tanks are mended and armed.</param>
    /// <param name="Gate">Where a fax leads to.</param>
    public sealed record FarTown(string Map, string Inn, string Garage, string GunShop, string? Tunnel, string? Gate = null);

    public static readonly FarTown
        Dovrin = new("Dovrin镇", "Dovrin镇酒馆", "Dovrin镇车库", "战车用品店", "Dovrin镇时空隧道", "dovrin-world-return"),
        Village = new("无歌村", "无歌村酒馆", "无歌村战车店", "", null),
        Solan = new("索岚镇", "索岚镇酒馆", "索岚镇", "重炮店", "索岚镇传送屋");

    /// <summary>A bed, then whatever the next fights ask for.</summary>
    public static void Equip(FarTown town, string shell)
    {
        Outfitter.Shell = shell;
        // Somebody may fall on the way there.
        Player.TravelTo(town.Map);
        RestIn(town);
        Outfitter.BuyForPeople();
        MountHere();
        // Whoever fell at the river has left his tank there.
        if (string.IsNullOrEmpty(Hero.tankId)) FetchTanks(town.Garage);
        Player.TravelTo(town.Garage);
        if (Save.actors.Exists(member => !string.IsNullOrEmpty(member.tankId))) Outfitter.BuyForTanks(town.GunShop);
        Player.TravelTo(town.Map);
        // Nobody trades from his tank.
        MountHere();
    }

    static void GetReady(FarTown town, float enough)
    {
        if (Player.Map == Doctor)
        {
            BackThroughTheTunnel(town.Tunnel!);
            FetchTanks(town.Garage);
        }
        RestIn(town, enough);
    }

    /// <summary>Whoever has fallen on the way wakes up there.</summary>
    public static void ComeBackFromTheDoctor(FarTown town)
    {
        if (Player.Map != Doctor) return;
        BackThroughTheTunnel(town.Tunnel!);
        Player.TravelTo(town.Map);
    }

    /// <summary>When the next battle outside would be too much. The only doctor lives at home.</summary>
    /// <param name="enough">Of all HP and SP: then he needs no rest.</param>
    public static void RestIn(FarTown town, float enough = 0.5f)
    {
        if (Save.actors.TrueForAll(member => member.hp > member.GetHpMax() * enough) && Save.tanks.TrueForAll(tank => tank.sp > tank.GetSpMax() * enough)) return;
        // Who has lost wakes up at the doctor's.
        if (Player.Map == Doctor && town.Tunnel is { } wayBack) BackThroughTheTunnel(wayBack);
        string outside = Player.Map;
        if (town.Tunnel is { } tunnel && Save.actors.Exists(member => member.hp <= 0))
        {
            Player.TravelTo(tunnel);
            Player.TakeTunnel(FirstTunnel);
            Player.TravelTo(Doctor);
            Player.Use("Wenbo");
            BackThroughTheTunnel(tunnel);
        }
        Player.TravelTo(town.Inn);
        Player.Use("InnBoss");
        Player.TravelTo(town.Map);
        MountHere();
        Player.TravelTo(town.Garage);
        // In the village bandits stand at the counter at first.
        foreach (string mechanic in ((string[])["修理师傅", "全满服务"]).Where(Player.Has)) Player.Use(mechanic);
        Player.TravelTo(outside);
    }

    /// <summary>What a bed and a mechanic do for a party.</summary>
    public static void Refresh()
    {
        foreach (var member in Save.actors) member.hp = member.GetHpMax();
        foreach (var tank in Save.tanks) tank.sp = tank.GetSpMax();
        foreach (var gun in Save.tanks.SelectMany(tank => tank.holes).Where(DataUtil.IsNotNull)) gun!.ammoNum = Math.Max(gun.ammoNum, gun.GetAmmoCapacity(DataUtil.itemDataDic[gun.id]));
    }

    /// <summary>They stand on nobody's way, but teach much and wear what they drop.</summary>
    static void BeatGuards(FarTown town, params string[] guards)
    {
        foreach (string guard in guards)
        {
            bool isBoss = DataUtil.enemyConfigDic[guard].isBoss;
            for (int tries = 0; Save.GetEventStat(guard) == 0; tries++)
            {
                if (tries > 8) throw new InvalidOperationException($"{guard} is never beaten: level {Hero.level}");
                float enough = isBoss ? 0.8f : 0.5f;
                GetReady(town, enough);
                // After a second defeat he comes back a level higher.
                for (int level = Hero.level; tries > 1 && Hero.level == level; GetReady(town, enough))
                {
                    Player.TravelTo(town.Map);
                    MountHere();
                    Player.TravelTo(World);
                    Player.Hunt(3);
                }
                Player.TravelTo(town.Map);
                MountHere();
                Player.TravelTo(World);
                Player.Approach(guard, 4);
                // The way there may have cost too much.
                if (!isBoss || !IsTired) Player.Tell(guard);
            }
        }
    }

    static void PlayFair(Action stretch)
    {
        var usual = Player.AfterBattle;
        (Journey.IsFair, Player.AfterBattle) = (true, Care);
        try { stretch(); } finally { (Journey.IsFair, Player.AfterBattle) = (false, usual); }
    }
}

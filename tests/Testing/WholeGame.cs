using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>The whole main line after the first hour, played with the party that has come so far: what he can't win yet, he rests, buys and fights for.</summary>
public static partial class WholeGame
{
    const string World = "大地图";

    /// <summary>What a town offers to a party that comes in: each with the map where it stands.</summary>
    /// <param name="Gate">Where a fax leads to.</param>
    sealed record Town(string Inn, string Yard, string? PeopleShop = null, string? TankShop = null, string? Tunnel = null, string? Gate = null);

    static readonly Town
        砂原 = new("砂原旅馆", "砂原车库", "砂原道具店", "砂原战车店", Tunnel: "砂原传送", Gate: "大地图-砂原"),
        麦塘 = new("麦塘旅馆", "麦塘", "麦塘道具店", "麦塘战车店", Tunnel: "麦塘传送", Gate: "大地图-麦塘2"),
        苇泊 = new("苇泊旅馆", "苇泊", "苇泊道具店", "苇泊战车店", Tunnel: "苇泊传送", Gate: "大地图-苇泊"),
        界镇 = new("界镇旅馆", "村庄", "界镇道具店", "村庄"),
        岩渡 = new("岩渡旅馆", "岩渡C", "岩渡道具店", "岩渡C", Tunnel: "岩渡CB1", Gate: "大地图-岩渡传真"),
        乌岭 = new("乌岭旅馆", "乌岭", "乌岭", "乌岭", Tunnel: "乌岭传送", Gate: "大地图-乌岭"),
        霜野 = new("霜野大楼1F", "霜野", "霜野", "霜野大楼5F", Tunnel: "霜野大楼3F", Gate: "大地图-霜野");

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];

    // ---- Ways ----

    /// <summary>The mountains and the river part the world; the roads lead through two towns.</summary>
    static int LandAt(float y) => y switch { < 21 => 0, < 90 => 1, _ => 2 };

    static readonly (string Town, string Inn, string South, string North)[] Gates = [("麦塘", "麦塘旅馆", "南门", "北门"), ("岩渡C", "岩渡旅馆", "南门", "北门")];

    /// <summary>To the open world, on that side of mountains and river.</summary>
    static void CrossTo(int land)
    {
        for (;;)
        {
            Player.TravelTo(World);
            int here = LandAt(Player.Cell.Y);
            if (here == land) return;
            var (town, inn, south, north) = Gates[Math.Min(here, land) + (Math.Abs(land - here) > 1 && here > land ? 1 : 0)];
            Player.TravelTo(town);
            if (Player.Map != town) continue;
            if (Save.actors.Exists(member => member.hp > 0 && member.hp < member.GetHpMax() / 2))
            {
                Player.TravelTo(inn);
                Player.Use("InnBoss");
                Player.TravelTo(town);
                Mount(here);
            }
            if (Player.Map == town && Save.GetTankStatById(Hero.tankId) is { } tank && tank.sp < tank.GetSpMax() / 2) Maintain("修理师傅");
            if (Player.Map == town) Player.Take(here < land ? north : south);
        }
    }

    public static void GoTo(int land, string map)
    {
        if (Player.Map == map && (map != World || LandAt(Player.Cell.Y) == land)) return;
        // Only the lift goes up to the time tunnel there.
        if (map == 霜野.Tunnel)
        {
            // The lift and the tunnel would take his tank along, to where he has no use for it.
            GoTo(land, 霜野.Yard);
            if (!string.IsNullOrEmpty(Hero.tankId)) Player.Board();
            GoTo(land, 霜野.Inn);
            Player.TakeLift(2);
            return;
        }
        do
        {
            if (Player.Map == 霜野.Tunnel) Player.TakeLift(0);
            int defeats = Player.Defeats;
            try
            {
                // Nobody walks out without his tank.
                if (Player.Map != World && string.IsNullOrEmpty(Hero.tankId) && Save.GetTankStatById(FirstHour.FirstTank) is { locId: { Length: > 0 } parked } && parked != World && Player.CanReach(parked, outside: World) && !Player.CanReach(map, outside: World))
                    Mount(land);
                // A town has a gate on either side: the way through it would lead anywhere.
                if (map == World || Player.Map == World || !Player.CanReach(map, outside: World)) CrossTo(land);
                Player.TravelTo(map);
            }
            // Who falls on the way wakes up in 砂原, on the wrong side of the mountains.
            catch (InvalidOperationException) when (Player.Defeats > defeats) { }
        }
        while (Player.Map != map);
    }

    // ---- Care ----

    /// <summary>Bandages on the way; after a defeat the tank comes home before anybody walks out again.</summary>
    public static void LookAfterAll()
    {
        Care();
        if (Player.Map != Doctor || !string.IsNullOrEmpty(Hero.tankId)) return;
        if (_camp.Tunnel is { } room && _camp != 砂原) BackThroughTheTunnel(room);
        else
        {
            FetchTanks(砂原.Yard);
            Maintain("爸爸");
        }
    }

    const string Doctor = "砂原文博", FirstTunnel = "砂原传送";
    /// <summary>Where he rested last.</summary>
    static Town _camp = 砂原;

    static void BackThroughTheTunnel(string room)
    {
        Player.TravelTo(FirstTunnel);
        Player.TakeTunnel(room);
    }

    static void Care()
    {
        Outfitter.DressPeople();
        Outfitter.Learn();
        Outfitter.Neutralize();
        Outfitter.RevivePet();
        Outfitter.Heal();
    }

    /// <summary>Mechanics bring whatever was left behind, and repair it. The father does so for nothing.</summary>
    static void FetchTanks(string yard)
    {
        Player.TravelTo(yard);
        bool isHome = yard == 砂原.Yard;
        if (isHome) Player.Ask("爸爸", "回收");
        else Player.Ask("修理师傅", "战车的回收");
        var list = TankRecyclePanel.instance;
        TestGame.Until(() => list.HasFocus);
        for (int row = 0; row < list.lsit.Count; row++)
        {
            if (!isHome && list.totalMoney + list.lsit[row].price > Save.gold) continue;
            while (list.cursorIndex != row) TestGame.Tap(Key.Down, frames: 10);
            TestGame.Tap(Key.A, frames: 10);
        }
        TestGame.Tap(Key.Y, frames: 10);
        while (!Player.IsFree) TestGame.Tap(list.HasFocus ? Key.B : Key.A, frames: 10);
        if (string.IsNullOrEmpty(Hero.tankId)) Player.Board();
        BoardTheOthers();
    }

    /// <summary>Somebody walks whose tank stands where he fell.</summary>
    static bool HasLeftTanks => Player.Map != World && Save.actors.Exists(IsWalkingDriver) && Save.GetRecycleTankList("").Exists(id => !Player.CanReach(Save.GetTankStatById(id)!.locId!, outside: World));

    static bool IsWalkingDriver(ActorStat member) => member.hp > 0 && string.IsNullOrEmpty(member.tankId) && DataUtil.actorConfigDic[member.id].canOperate;

    /// <summary>To the tank that stands nearest to where one comes by, when the hero is on foot. Who has fallen drives nothing.</summary>
    static void Mount(int land)
    {
        if (Player.Map == 霜野.Tunnel) Player.TakeLift(0);
        if (HasLeftTanks && Player.CanReach(_camp.Yard, outside: World)) FetchTanks(_camp.Yard);
        for (int tries = 0; Hero.hp > 0 && string.IsNullOrEmpty(Hero.tankId) && Save.tanks.Count > 0; tries++)
        {
            if (tries > 20) throw new InvalidOperationException($"{Player.Map}: he never finds his tank again");
            var tank = Save.GetTankStatById(FirstHour.FirstTank)!;
            // It stays where he fell.
            GoTo(tank.locId == World ? LandAt(tank.locY) : tank.locId!.StartsWith("砂原", StringComparison.Ordinal) || tank.locId == 麦塘.Yard ? 0 : tank.locId.StartsWith("旧军医院", StringComparison.Ordinal) ? 2 : land, tank.locId);
            if (tank.locId == World) CrossTo(LandAt(tank.locY));
            MountHere();
        }
    }

    /// <summary>When his tank stands on this map.</summary>
    public static void MountHere()
    {
        if (!string.IsNullOrEmpty(Hero.tankId) || Save.GetTankStatById(FirstHour.FirstTank) is not { } tank || tank.locId != Player.Map) return;
        Player.WalkTo(tank.locX, tank.locY);
        if (Player.Map != tank.locId) return;
        Player.Board();
        BoardTheOthers();
    }

    /// <summary>Who follows boards only the tank on which he stands himself.</summary>
    static void BoardTheOthers()
    {
        foreach (var tank in Save.tanks.Where(tank => tank.locId == Player.Map && !Save.actors.Exists(member => member.tankId == tank.id)).OrderByDescending(Firepower).ToArray())
        {
            int place = Save.GetTeamOrderList().FindIndex(IsWalkingDriver);
            if (place > 0) Player.LetBoard(place, tank);
        }
    }

    /// <summary>A tank that is new to the party carries what its owner left in it.</summary>
    static int Firepower(TankStat tank) => tank.holes.Sum(gun => HumanGear.DataOf(gun)?.value ?? 0);

    /// <summary>Nobody drives home who can send a fax.</summary>
    static void GoHome(Town town)
    {
        if (!string.IsNullOrEmpty(Hero.tankId) && Outfitter.HasFax && Save.GetArrivedTownList(isTankTp: true).Exists(known => known.tpId == town.Gate) && (Player.Map == World || !Player.CanReach(town.Yard, outside: World))) Player.SendFax(town.Gate!);
    }

    static void Rest(int land, Town town)
    {
        _camp = town;
        GoHome(town);
        // The only doctor who wakes the fallen lives at home.
        while (Save.actors.Exists(member => member.hp <= 0))
        {
            if (town.Tunnel is { } room && town != 砂原)
            {
                GoTo(land, room);
                Player.TakeTunnel(FirstTunnel);
                Player.TravelTo(Doctor);
                Player.Use("Wenbo");
                BackThroughTheTunnel(room);
            }
            else
            {
                GoTo(0, Doctor);
                Player.Use("Wenbo");
            }
        }
        Mount(land);
        if (Outfitter.HasAcid) Shop(land, town);
        // A bed costs something even for those who slept before they went shopping.
        if (Save.actors.Exists(member => member.hp < member.GetHpMax()))
        {
            GoTo(land, town.Inn);
            Player.Use("InnBoss");
            Mount(land);
        }
        GoTo(land, town.Yard);
        Maintain(town == 砂原 ? "爸爸" : "修理师傅");
    }

    /// <summary>Repairs, better parts from the warehouse, then shells and armour.</summary>
    static void Maintain(string mechanic)
    {
        Player.Use(mechanic);
        Outfitter.UseWarehouse();
        Outfitter.SellOldParts();
        Player.Use("全满服务");
    }

    static void Shop(int land, Town town)
    {
        if (town.TankShop != null)
        {
            Mount(land);
            if (town == 霜野)
            {
                // The lift carries tanks.
                GoTo(land, town.Inn);
                Player.TakeLift(4);
                Outfitter.BuyForTanks("引擎店");
                Outfitter.BuyForTanks();
                Player.TakeLift(0);
            }
            else
            {
                GoTo(land, town.TankShop);
                Outfitter.BuyForTanks();
            }
        }
        if (town.PeopleShop != null)
        {
            GoTo(land, town.PeopleShop);
            Outfitter.BuyForPeople();
        }
    }

    /// <summary>Who has lost looks at his gear first. Only a second defeat sends him hunting for a level.</summary>
    /// <param name="flag">Set by the victory.</param>
    /// <param name="isBoss">Nobody goes to him tired.</param>
    static void Beat(string flag, int land, Town town, string map, string enemy, bool isBoss = false)
    {
        int defeats = Player.Defeats, lost = 0;
        for (int tries = 0; Save.GetEventStat(flag) == 0; tries++)
        {
            if (tries > 20) throw new InvalidOperationException($"{enemy} is never beaten: level {Hero.level}");
            if (tries > 0 || isBoss || IsTired) Rest(land, town);
            bool isBeaten = Player.Defeats > defeats;
            if (isBeaten && ++lost == 1)
            {
                Shop(land, town);
                Rest(land, town);
            }
            // Nobody mends a tank for an empty purse: then others have to pay for it first.
            else if (isBeaten || isBoss && IsTired)
            {
                // Whoever lives beside him teaches more than those before the town.
                HuntForALevel(land, town, () =>
                {
                    GoTo(land, map);
                    if (Player.Map == map) Player.Approach(enemy, 12);
                });
            }
            GoTo(land, map);
            if (isBoss && Player.Map == map) Player.Approach(enemy, 4);
            // Whoever else has beaten him on the way says nothing about this one.
            defeats = Player.Defeats;
            // The way there may have cost too much.
            if (!isBoss || !IsTired) Player.Tell(enemy);
        }
    }

    static void HuntForALevel(int land, Town town, Action goThere)
    {
        int level = Hero.level;
        while (Hero.level == level)
        {
            goThere();
            string map = Player.Map;
            do Player.Hunt(1);
            while (Player.Map == map && !IsTired && Hero.level == level);
            Rest(land, town);
            Shop(land, town);
            Mount(land);
        }
        Rest(land, town);
    }

    /// <summary>The next battle could cost somebody his feet.</summary>
    static bool IsTired => string.IsNullOrEmpty(Hero.tankId) || Save.actors.Exists(IsWeak);

    static bool IsWeak(ActorStat member) => DataUtil.actorConfigDic[member.id].canOperate && member.hp < member.GetHpMax() * WeakAt
        || Save.GetTankStatById(member.tankId) is { } tank && tank.sp < tank.GetSpMax() * WeakAt;

    const float WeakAt = 0.4f;

    static void Claim(int land, string office)
    {
        GoTo(land, office);
        Player.Tell("VantorService", "领赏金！");
    }

    // ---- Stages ----

    /// <summary>Behind the pass: the hunters' hall, and a farm town in the gorge.</summary>
    public static void ReachTheFarms()
    {
        Outfitter.DressPeople();
        GoTo(0, "猎人协会");
        Claim(0, "砂原猎人事务所");
        GoTo(0, "麦塘");
        Rest(0, 麦塘);
        Shop(0, 麦塘);
    }

    /// <summary>They stand in the way, and wear what they drop.</summary>
    public static void BeatTheGuards()
    {
        foreach (string guard in (string[])["Enemy_0251", "Enemy_0252"]) Beat(guard, 0, 麦塘, World, guard);
        foreach (string guard in (string[])["Enemy_0253", "Enemy_0254"]) Beat(guard, 1, 麦塘, World, guard);
        Shop(1, 麦塘);
        Rest(1, 麦塘);
    }

    /// <summary>Whoever digs for nectar wakes what grows there.</summary>
    public static void WakeTheFlower()
    {
        // It fears fire, says the nectar cook.
        Outfitter.Advice = "hb_0002";
        Shop(1, 麦塘);
        int defeats = Player.Defeats;
        for (int tries = 0; Save.GetEventStat("Wanted_0003") == 0; tries++)
        {
            if (tries > 30) throw new InvalidOperationException($"the flower is never beaten: level {Hero.level}");
            Rest(1, 麦塘);
            CrossTo(1);
            if (Player.Defeats > defeats)
            {
                HuntForALevel(1, 麦塘, () => CrossTo(1));
                defeats = Player.Defeats;
                continue;
            }
            if (Enumerable.Range(1, 10).Select(number => $"花蜜{number:00}").FirstOrDefault(Player.Sees) is { } nectar) Player.Use(nectar);
        }
        Outfitter.Advice = null;
        Claim(1, "麦塘猎人事务所");
        Shop(1, 麦塘);
        Rest(1, 麦塘);
    }

    /// <summary>苇泊: a mechanic who works nights, and the thing in the lake.</summary>
    public static void FreeTheMechanic()
    {
        Rest(1, 苇泊);
        Shop(1, 苇泊);
        for (int tries = 0; !Save.HasActor("main2"); tries++)
        {
            if (tries > 8) throw new InvalidOperationException("the mechanic never joins");
            Rest(1, 苇泊);
            GoTo(1, "苇泊工坊");
            string? step = TaskHelper.GetTaskStatCode(TaskID.MQ002);
            if (step == null) Player.Tell("柯林", "他在哪里？", "我来解决");
            else if (step != "0001") Player.Tell("柯林", "可以");
            else
            {
                GoTo(1, "苇泊");
                Player.Tell("暴躁猎人", "收手吧", "来吧打一架");
            }
        }
        Shop(1, 苇泊);
        Beat("Enemy_0351", 1, 苇泊, World, "Enemy_0351");
        // Three are enough for what lives in the lake; two are not.
        Beat("Wanted_0002", 1, 苇泊, World, "水鬼", isBoss: true);
        Claim(1, "苇泊猎人事务所");
        Shop(1, 苇泊);
    }

    public static void CountForTheJeep()
    {
        Rest(1, 苇泊);
        GoTo(1, "回收工厂1F");
        Player.TakeLift(2);
        Player.Use("社长");
        Player.Tell("社长", "3盆=>4盆");
        Player.TakeLift(1);
        // It guards the best gun that there is so far.
        Player.Tell("Enemy_0353");
        Player.Use("保安");
        for (int tries = 0; ; tries++)
        {
            if (tries > 8) throw new InvalidOperationException("nobody ever drives the jeep home");
            int driver = Save.GetTeamOrderList().FindIndex(member => member.id == "main2" && member.hp > 0);
            if (driver > 0) Player.LetBoard(driver, Save.GetTankStatById("tank_jipu")!);
            if (Player.Map == "回收工厂2F") Player.TakeLift(0);
            Rest(1, 苇泊);
            if (Save.actors.Exists(member => member.tankId == "tank_jipu")) break;
            // The mechanic fell on the way up.
            GoTo(1, "回收工厂1F");
            Player.TakeLift(1);
        }
        Shop(1, 苇泊);
    }

    public static void BeatTheSandFin()
    {
        Beat("Enemy_0352", 1, 界镇, World, "Enemy_0352");
        Beat("killedShaqi", 1, 界镇, World, "沙鳍兽", isBoss: true);
        Claim(1, "界镇猎人事务所");
        Shop(1, 界镇);
        Rest(1, 界镇);
    }

    /// <summary>岩渡: a fighter who has no manners, and an ambulance with a beetle.</summary>
    public static void CrossTheBigRiver()
    {
        // Who loses the brawl in her bar has to come again.
        for (int tries = 0; !Save.HasActor("main3"); tries++)
        {
            if (tries > 8) throw new InvalidOperationException("the soldier never joins");
            Rest(1, 岩渡);
            GoTo(1, "岩渡CB1");
            Player.Use("英玲");
        }
        Shop(1, 岩渡);
        // One of them carries the gun that the beetle fears.
        foreach (string guard in (string[])["Enemy_0451", "Enemy_0452"]) Beat(guard, 2, 岩渡, World, guard);
        Beat("killedJiakechong", 2, 岩渡, World, "甲壳虫", isBoss: true);
        // The soldier drives the ambulance; a beetle may have left her in no state to do so.
        Rest(2, 岩渡);
        CrossTo(2);
        Player.LetBoard(Save.GetTeamOrderList().FindIndex(member => member.id == "main3"), Save.GetTankStatById("tank_jiuhuche")!);
        Claim(2, "岩渡猎人事务所");
        // The next two fear fire; their bounties say so, and only 岩渡 sells it.
        Outfitter.Shell = Burning;
        Shop(2, 岩渡);
    }

    public static void LeaveForTheSnow()
    {
        Outfitter.Shell = Burning;
        Rest(2, 乌岭);
        Shop(2, 乌岭);
        Beat("Enemy_0454", 2, 乌岭, World, "Enemy_0454");
        Beat("Enemy_0453", 2, 乌岭, "旧军医院1F", "Enemy_0453");
        Beat("killedMadaifu", 2, 乌岭, "旧军医院B1", "马大夫", isBoss: true);
        Claim(2, "乌岭");
        Shop(2, 乌岭);
        foreach (string guard in (string[])["Enemy_0551", "Enemy_0552"]) Beat(guard, 2, 乌岭, World, guard);
        Beat("Wanted_0007", 2, 乌岭, World, "大象", isBoss: true);
        Claim(2, "乌岭");
        Rest(2, 霜野);
        Shop(2, 霜野);
    }
}

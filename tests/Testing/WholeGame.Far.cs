using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>The far half: from the mine of 乌岭 over the snow and the bridge to the people beyond the river.</summary>
public static partial class WholeGame
{
    /// <summary>A party as it comes to 乌岭, for whoever has no save from the first half: level, gear and gold are those of a player who has done all there is on the way.</summary>
    public static void BeginInTheMountains()
    {
        const int level = 22;
        (string Id, string Weapon, string Tank, string[] Parts)[] party =
        [
            ("main1", "ea_0013", FirstHour.FirstTank, ["ta_0006", "tb_0005", "tc_0003", "td_0004", "te_0005"]),
            ("main2", "ea_0012", "tank_jipu", ["ta_0006", "tc_0004", "tb_0005", "td_0004", "te_0004"]),
            ("main3", "ea_0013", "tank_jiuhuche", ["ta_0008", "tb_0005", "tc_0001", "td_0004", "te_0004"]),
            ("maindog1", "ea_0104", "", []),
        ];
        DataUtil.InitData();
        SaveManager.New(0);
        Save.gold = 3000;
        (Save.locId, Save.locX, Save.locY) = (World, 102.5f, 121.5f);
        string[] done =
        [
            SC_GameStart.Played, "shayuanguanka", "battleWinRedDog", FirstHour.FirstBoss, "Enemy_0251", "Enemy_0252", "Enemy_0253", "Enemy_0254",
            "Wanted_0002", "Wanted_0003", "killedShaqi", "killedJiakechong", "killedMadaifu", "Wanted_0007",
        ];
        foreach (string flag in done) Save.UpdateEventStat(flag, 1);
        Save.arrivedTownIdList.AddRange(["shayuan", "lierenxiehui", "maitang", "weipo", "HuishouFactory", "yandu", "wuling"]);
        foreach (var (id, weapon, chassis, parts) in party)
        {
            var member = new ActorStat(id, level);
            Save.actors.Add(member);
            Save.nameDic[id] = StringUtil.GetNameById(id);
            member.equiped[0] = Piece(weapon);
            if (chassis == "")
            {
                (member.equiped[4], member.equiped[8]) = (Piece("ec_0104"), Piece("eg_0104"));
                continue;
            }
            foreach (var (slot, kind) in "bcdefg".Index()) member.equiped[3 + slot] = Piece($"e{kind}_0004");
            // The workshop has opened the places that the chassis allows.
            var tank = new TankStat(chassis, idRandom: false);
            for (int hole = 0; hole < 3; hole++) tank.holeTypes[hole] = parts[hole][1] switch { 'a' => TankWeaponType.Main, 'b' => TankWeaponType.Second, _ => TankWeaponType.Special };
            (tank.holes[0], tank.holes[1], tank.holes[2], tank.computer[0], tank.engine[0]) = (Piece(parts[0]), Piece(parts[1]), Piece(parts[2]), Piece(parts[3]), Piece(parts[4]));
            tank.sp = tank.GetSpMax();
            Save.tanks.Add(tank);
            (member.tankId, Save.nameDic[chassis]) = (chassis, StringUtil.GetNameById(chassis));
        }
        Save.items.Add(new("hf_0004", 8, false, 0, 0));
    }

    static ItemInstance? Piece(string id) => id == "" ? null : new(id, 1, needRandomLegend: false, 0, 0);

    /// <summary>What still works below 乌岭 after the last shift.</summary>
    public static void ClearTheMine()
    {
        Rest(2, 乌岭);
        Shop(2, 乌岭);
        foreach (string worker in (string[])["Enemy_0553", "Enemy_0554", "Enemy_0512", "Wanted_0008"]) Beat(worker, 2, 乌岭, "乌岭矿坑", worker);
        Claim(2, "乌岭");
        Shop(2, 乌岭);
    }

    /// <summary>Snow, whoever lives in it, and two who rule there.</summary>
    public static void HuntInTheSnow()
    {
        Rest(2, 霜野);
        Shop(2, 霜野);
        foreach (string guard in (string[])["Enemy_0651", "Enemy_0654", "Enemy_0652", "Wanted_0009"]) Beat(guard, 2, 霜野, World, guard);
        Claim(2, "霜野");
        Shop(2, 霜野);
    }

    /// <summary>On foot to the top, and out before it falls.</summary>
    public static void CrossTheTower()
    {
        Rest(2, 霜野);
        Shop(2, 霜野);
        Rest(2, 霜野);
        PlayFair(() => Journey.BringDownTheTower((_, _) => { }));
    }

    static void PlayFair(Action stretch)
    {
        Journey.IsFair = true;
        try { stretch(); } finally { Journey.IsFair = false; }
    }
}

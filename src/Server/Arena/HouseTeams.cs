using Team = Vantor.VantorArenaLedger.Team;

namespace Vantor.Server;

/// <summary>Opponents for whoever plays alone. They stand so close, in strength and points, that everybody finds one.</summary>
static class HouseTeams
{
    public const long FirstAccount = 1_000_000_001;
    const int Lowest = 800, Between = 200;
    const string Numbers = "一二三四五六七八九";

    static readonly string[] People = ["main1", "main2", "main3", "maindog1"], Roles = ["队长", "技师", "士兵", "战犬"], Chassis = ["tank_wenshi", "tank_jipu", "tank_jiuhuche"];

    /// <param name="Suit">The ending of their protective gear.</param>
    /// <param name="Weapons">Carried by hand, in the order of the members: as many as there are.</param>
    /// <param name="Tanks">Of the first three: guns, then computer and engine.</param>
    sealed record Build(string Name, int Level, int Stage, string Suit, string[] Weapons, string[][] Tanks, int Highest);

    static readonly Build[] Builds =
    [
        new("砂原替补", 5, 1, "_0001", ["ea_0001", "ea_0002", "ea_0002", "ea_0101"], [], 1200),
        new("麦塘收割", 8, 2, "_0002", ["ea_0003", "ea_0004", "ea_0004", "ea_0102"], [], 1200),
        new("苇泊钓鱼", 12, 3, "_0003", ["ea_0010", "ea_0009", "ea_0011", "ea_0103"], [], 1200),
        new("岩渡守桥", 16, 4, "_0004", ["", "", "", "ea_0104"],
            [["ta_0006", "tb_0005", "tc_0003", "td_0004", "te_0004"], ["ta_0006", "tb_0005", "tc_0004", "td_0004", "te_0004"], ["ta_0004", "tb_0005", "tc_0001", "td_0003", "te_0004"]], 1800),
        new("乌岭下井", 22, 5, "_0005", ["", "", "", "ea_0105"],
            [["ta_0009", "tb_0007", "tc_0006", "td_0006", "te_0005"], ["ta_0008", "tb_0007", "tc_0005", "td_0006", "te_0005"], ["ta_0008", "tb_0007", "tc_0007", "td_0006", "te_0005"]], 2400),
        new("霜野铲雪", 29, 6, "_0007", ["", "", "", "ea_0107"],
            [["ta_0010", "tb_0008", "tc_0008", "td_0007", "te_0031"], ["ta_0010", "tb_0008", "tc_0006", "td_0007", "te_0031"], ["ta_0010", "tb_0008", "tc_0008", "td_0007", "te_0031"]], 2400),
        new("对岸收账", 40, 7, "_0006", ["", "", "", "ea_0108"],
            [["ta_0012", "tb_0009", "tc_0009", "td_0009", "te_0033"], ["ta_0012", "tb_0009", "tc_0008", "td_0009", "te_0033"], ["ta_0012", "tb_0009", "tc_0009", "td_0009", "te_0033"]], 2400),
        // For the first hour, when nobody has a whole party yet.
        new("砂原看门", 1, 1, "_0001", ["ea_0001"], [], 1000),
        new("砂原赶集", 2, 1, "_0001", ["ea_0001", "ea_0001"], [], 1000),
        new("砂原放学", 4, 1, "_0001", ["ea_0001", "ea_0001", "ea_0001"], [], 1000),
    ];

    /// <summary>Each build stands at several scores, which it keeps. The game's tables must be there.</summary>
    public static Team[] Make()
    {
        // Whoever grows does so by chance; these are the same people after every start.
        string dice = Dice.State;
        Dice.Seed(1);
        var all = new List<Team>();
        foreach (var (kind, build) in Builds.Index())
        {
            var party = PartyOf(build);
            var (snapshot, power) = (VantorArenaPreview.MakeTeamSnapshot(party), VantorArenaPreview.PowerOf(party));
            for (int score = Lowest, number = 0; score <= build.Highest; score += Between, number++)
                all.Add(new() { id = FirstAccount + all.Count, name = $"{build.Name}{Numbers[number]}队", snapshot = snapshot, power = power, score = score, tactic = kind % 2, skins = [] });
        }
        Dice.State = dice;
        return [.. all];
    }

    static SavePlayer PartyOf(Build build)
    {
        var party = new SavePlayer();
        foreach (var (place, id) in People[..build.Weapons.Length].Index())
        {
            var member = new ActorStat(id, build.Level);
            party.actors.Add(member);
            party.nameDic[id] = build.Name[..2] + Roles[place];
            member.equiped[0] = Piece(build.Weapons[place]);
            if (id == "maindog1") (member.equiped[4], member.equiped[8]) = (Piece($"ec_010{build.Stage}"), Piece($"eg_010{build.Stage}"));
            else foreach (var (slot, kind) in "bcdefg".Index()) member.equiped[3 + slot] = Piece($"e{kind}{build.Suit}");
            if (place >= build.Tanks.Length) continue;
            var tank = new TankStat(Chassis[place], idRandom: false);
            for (int hole = 0; hole < 3; hole++) tank.holes[hole] = Piece(build.Tanks[place][hole]);
            (tank.computer[0], tank.engine[0]) = (Piece(build.Tanks[place][3]), Piece(build.Tanks[place][4]));
            tank.sp = tank.GetSpMax();
            party.tanks.Add(tank);
            (member.tankId, party.nameDic[tank.id]) = (tank.id, $"{build.Name[..2]}{place + 1}号车");
        }
        return party;
    }

    static ItemInstance? Piece(string id) => id == "" ? null : new(id, 1, false, 0, 0);
}

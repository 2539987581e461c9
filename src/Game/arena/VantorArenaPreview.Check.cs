/*
 * Runs the arena's self-test and throws at the first demand that does not hold. BeginCheck empties
 * CheckFolder, tries the ledger by itself, then registers a challenger and the practice teams and
 * enters one real match. CheckFormation and CheckDamageNumber look at what stands on the field and
 * return at once when no check is running. EndCheck comes last: it compares the result, the ledger
 * on disk and the save with what is expected, and needs a damage number counted for both sides by
 * then.
 */
namespace Vantor;

/// <summary>
/// With VANTOR_ARENA_CHECK=1 the arena tries itself on this computer, nobody at the keys: one match from its rules to its result. What is wrong raises an
/// error; "battle-check.json" appears when all is well.
/// </summary>
public sealed partial class VantorArenaPreview
{
    const int CheckLevel = 30;

    readonly bool autoCheck = Requested && IsSet("VANTOR_ARENA_CHECK");
    /// <summary>
    /// BeginCheck sets this first and clears it in its last line, so a throw in between leaves it
    /// true.
    /// </summary>
    bool deliveredCheck;
    string untouchedSave = "", checkedBeforeReturn = "";
    /// <summary>Damage numbers seen over a tank of each side.</summary>
    readonly int[] verifiedTankNumbers = new int[2];

    /// <summary>Nobody is there to give commands.</summary>
    public static bool AutomateCommandsForCheck => InMatch && instance!.autoCheck;
    static string CheckFolder => Path.Combine(Root, "Check");

    void BeginCheck()
    {
        // An error ends the check.
        deliveredCheck = true;
        // The points of whoever practises here stay as they are.
        if (Directory.Exists(CheckFolder)) Directory.Delete(CheckFolder, recursive: true);
        Directory.CreateDirectory(CheckFolder);
        RunLedgerCheck();
        // RunLedgerCheck used another file, so this ledger starts without teams or matches, and
        // EndCheck can expect exactly one match to be used up.
        ledger = new(Path.Combine(CheckFolder, "arena.json"));
        var challenger = new SavePlayer();
        ConfigureTeam(challenger, "猎人", CheckLevel, vehicle: true, challenger: true);
        Register(challenger, AttackerId, "猎人", tactic);
        foreach (var (id, name, aim) in PracticeTeams) Seed(name, id, CheckLevel, vehicle: true, aim);
        // Comes after the registrations: Start picks the opponent from the teams present, and
        // SaveTeam refuses while a match is pending.
        Enter(ledger.Start(AttackerId, tactic));
        deliveredCheck = false;
    }

    void Seed(string name, long id, int level, bool vehicle, int strategy)
    {
        // A team already in the ledger is left alone, not built and registered a second time.
        if (ledger!.Teams.Any(team => team.id == id)) return;
        var save = new SavePlayer();
        ConfigureTeam(save, name, level, vehicle, challenger: false);
        Register(save, id, name, strategy);
    }

    /// <summary>A driver and somebody on foot.</summary>
    static void ConfigureTeam(SavePlayer save, string name, int level, bool vehicle, bool challenger)
    {
        save.actors.Clear();
        save.tanks.Clear();
        save.nameDic.Clear();
        foreach (var (id, role) in (ReadOnlySpan<(string, string)>)[("main1", "车手"), ("main2", "步兵")])
        {
            var member = new ActorStat(id, level);
            member.equiped[1] = new(challenger ? "ea_0004" : "ea_0006", 1, false, 0, 0);
            save.actors.Add(member);
            save.nameDic[id] = name + role;
        }
        if (!vehicle) return;
        var tank = new TankStat("no6", idRandom: false);
        // The assignment yields the new part, so the affix goes onto the very instance that sits
        // in the hole. The other teams keep the hole as TankStat made it.
        if (challenger) (tank.holes[0] = new("ta_0003", 1, false, 0, 0)).SetNewAffix(BuffID.affix_zhongzhan, 3);
        tank.sp = tank.GetSpMax();
        save.tanks.Add(tank);
        // The loop added main1 first, so actors[0] is the driver; the id alone ties him to the
        // tank.
        save.actors[0].tankId = tank.id;
    }

    // ---- Before, in and after the match ----
    static void Demand(bool holds, string otherwise) { if (!holds) throw new InvalidOperationException(otherwise); }

    static void RunLedgerCheck()
    {
        string file = Path.Combine(CheckFolder, "ledger-check.json");
        // 23:59 in UTC+8, a minute before the day changes. The clock lambdas read this variable at
        // each call, so moving it later moves the ledgers' time.
        var now = new DateTimeOffset(2026, 11, 20, 15, 59, 0, TimeSpan.Zero);
        var trial = new VantorArenaLedger(file, () => now);
        foreach (long id in (long[])[1, 2, 3]) trial.SaveTeam(new() { id = id, name = id.ToString(), power = 100 + id, snapshot = "{}" });
        // 500 against 101 is a ratio of about 4.95, far above the 1.6 allowed, so this team must
        // not be drawn although its score fits.
        trial.SaveTeam(new() { id = 4, name = "强度越界", power = 500, snapshot = "{}" });
        long first = 0;
        for (int i = 0; i < VantorArenaLedger.DailyLimit; i++)
        {
            var next = trial.Start(1, 0);
            if (i == 0)
            {
                trial.Cancel(next.Id);
                Demand(trial.Remaining(1) == VantorArenaLedger.DailyLimit, "取消后消耗排位次数");
                next = trial.Start(1, 0);
                first = next.Defender.id;
            }
            // Team 2 comes first, as 102 to 101 is the smallest ratio. In the second match it has
            // been met once already, so team 3 has to follow.
            Demand(next.Defender.id != 4 && (i != 1 || next.Defender.id != first), "匹配强度筛选或去重失败");
            // Wins and losses alternate, so the challenger swings between 800 and 812 and stays
            // within the score gap of opponents who remain at 800.
            var settled = trial.Complete(next.Id, i % 2 == 0 ? VantorArenaLedger.Outcome.Win : VantorArenaLedger.Outcome.Loss, 1, 1, 1, "");
            // The repeated settlement claims a draw and must still return the same object. Latest
            // finds nothing for the defender because results are filed under the challenger.
            Demand(trial.Complete(next.Id, VantorArenaLedger.Outcome.Draw, 0, 0, 0, "") == settled && trial.Remaining(1) == VantorArenaLedger.DailyLimit - 1 - i && trial.Latest(next.Defender.id) == null,
                "排位计次、挑战者积分或结算防重失败");
        }
        bool isLetIn = true;
        // Start refuses for other reasons with the same exception type, so the text decides, and
        // another refusal escapes as an error. A change to the daily limit or to that message has
        // to be carried over here.
        try { trial.Start(1, 0); }
        catch (InvalidOperationException refusal) when (refusal.Message.Contains("20 场")) { isLetIn = false; }
        Demand(!isLetIn, "第 21 场被放行");
        now = now.AddMinutes(2);
        var reread = new VantorArenaLedger(file, () => now);
        // Two minutes later it is 00:01 of the next day in UTC+8: all 20 matches are free again,
        // while the old result is still found by a ledger that knows it only from the file.
        Demand(reread.Remaining(1) == VantorArenaLedger.DailyLimit && reread.Latest(1) != null, "跨日重置或持久化失败");
        Log.Info("[ArenaCheck] PASS match power and rotation, cancellation, 20/day, defense unchanged, idempotency, UTC+8 reset and persistence");
    }

    /// <summary>The opponents have taken their places.</summary>
    public static void CheckFormation(BattleManager battle)
    {
        if (!AutomateCommandsForCheck) return;
        Battler[] units = [.. battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy).OrderBy(unit => unit.sort)];
        foreach (var (i, unit) in units.Index())
        {
            var place = battle.GetRemoteEnemyInitPos(i, units.Length);
            // The tolerance applies to the squared distance, so about 0.03 units are allowed.
            Demand(Vector2.DistanceSquared(place, Flat(unit)) <= 0.001f, "竞技场对手镜像时偏离队列");
            unit.Offset(new(0.2f, 0, 0));
            // Opponents are mirrored: an offset of +0.2 has to bring them to place.X - 0.2.
            Demand(MathF.Abs(Flat(unit).X - place.X + 0.2f) <= 0.001f, "竞技场对手战车的后坐方向不正确");
            // Takes the trial recoil back before the next unit is measured.
            unit.Offset(Vector3.Zero);
        }
        Log.Info("[ArenaCheck] PASS opponent formations and recoil");

        static Vector2 Flat(Battler unit) => new(unit.Entity.Position.X, unit.Entity.Position.Y);
    }

    /// <summary>A number stands over a unit.</summary>
    public static void CheckDamageNumber(Battler? target, int amount, Text text)
    {
        if (!AutomateCommandsForCheck || target?.tankStat == null || amount <= 0) return;
        // The team's number serves as the index, so it has to be 0 or 1.
        int side = (int)target.battlerTeam;
        // The first number of a side is examined, later ones are passed over; EndCheck asks for no
        // more than one.
        if (instance!.verifiedTankNumbers[side] > 0) return;
        var (place, room) = (text.Entity.LocalPosition, BattleManager.instance.ShownField / 2);
        // Positions count from the middle. On a field 16 wide, x may run from -8 up to, but not
        // including, 8.
        Demand(text.Content != "" && place.X >= -room.X && place.X < room.X && place.Y >= -room.Y && place.Y < room.Y, "竞技场伤害数字没有生成在战车画面内");
        instance.verifiedTankNumbers[side]++;
        Log.Info($"[ArenaCheck] PASS {target.battlerTeam} armor damage number {amount}");
    }

    /// <summary>What a match must not change.</summary>
    static string WorldSaveProof(SavePlayer save) => WireJson.Write(new
    {
        save.gold, Items = save.items, Warehouse = save.warehouseList,
        Actors = save.actors.Select(member => new { member.id, member.level, member.exp, member.hp, member.hpMax, member.tankId, member.equiped, member.skills }),
        Tanks = save.tanks.Select(tank => new { tank.id, tank.dipanId, tank.sp, tank.tankSituation, tank.holes, tank.engine, tank.computer, tank.ammos, tank.items }),
    });

    void EndCheck()
    {
        deliveredCheck = true;
        // Read from disk instead of taken from ledger, to show that the settlement was really
        // written.
        var reread = new VantorArenaLedger(Path.Combine(CheckFolder, "arena.json"));
        Demand(result is { rounds: > 0, damage: > 0, received: > 0 } && reread.Latest(AttackerId)?.id == result.id && ledger!.Remaining(AttackerId) == VantorArenaLedger.DailyLimit - 1
            && BattleResult.Exp == 0 && BattleResult.Gold == 0, "竞技场实际对局回读未通过");
        Demand(untouchedSave == checkedBeforeReturn, "竞技场战斗修改了备用的本地角色副本");
        // Both proofs are JSON text, so a changed order of items counts as a difference too. What
        // WorldSaveProof leaves out, such as the place on the map, is not compared.
        Demand(untouchedSave == WorldSaveProof(SaveManager.GetSavePlayer()!), "竞技场回到地图后战斗资产发生变化");
        Demand(verifiedTankNumbers.All(count => count > 0), "双方的战车均须出现可见伤害数字");
        File.WriteAllText(Path.Combine(Root, "battle-check.json"), WireJson.Write(result!));
        Log.Info("[ArenaCheck] PASS actual battle and settlement");
    }
}

namespace Vantor.Testing;

/// <summary>Who comes to the world boss after the story: level 40, the best of the shops across the river, and between them a gun of each element. They know his shield.</summary>
public static class BossHunters
{
    const int Level = 40;
    static readonly string[] People = ["main1", "main2", "main3", "maindog1"], Chassis = ["tank_wenshi", "tank_jipu", "tank_jiuhuche"];
    static readonly string[][] Guns = [["ta_0012", "tb_wb_sonic", "tc_0012"], ["ta_0012", "tb_shop_thunder", "tc_0008"], ["ta_0012", "tb_0006", "tc_0005"]];

    /// <summary>They take the place of the party that plays.</summary>
    public static void TakeOver(SavePlayer save)
    {
        save.actors.Clear();
        save.tanks.Clear();
        foreach (var (place, id) in People.Index())
        {
            var member = new ActorStat(id, Level);
            save.actors.Add(member);
            if (place == Guns.Length)
            {
                (member.equiped[0], member.equiped[4], member.equiped[8]) = (Piece("ea_0108", id), Piece("ec_0107", id), Piece("eg_0107", id));
                continue;
            }
            foreach (var (slot, kind) in "bcdefg".Index()) member.equiped[3 + slot] = Piece($"e{kind}_0006", id);
            var tank = new TankStat(Chassis[place], idRandom: false);
            foreach (var (hole, gun) in Guns[place].Index()) tank.holes[hole] = Piece(gun, tank.id);
            (tank.computer[0], tank.engine[0]) = (Piece("td_0009", tank.id), Piece("te_0033", tank.id));
            tank.sp = tank.GetSpMax();
            save.tanks.Add(tank);
            member.tankId = tank.id;
        }
    }

    /// <summary>With an id of its own, as the server gives one to each piece: without it a piece has no points of growth, and they hit a third less.</summary>
    static ItemInstance Piece(string id, string owner) => new(id, 1, false, 0, 0) { instanceId = $"{owner}-{id}" };

    /// <summary>Whoever has the element of the shield breaks it; the others fire their strongest gun.</summary>
    static BattleCommand Choose(Battler unit)
    {
        var usable = unit.GetBattleCommandPageAtk(0, 99).page.FindAll(command => command.itemInstance != null && command.CheckCanUse(false));
        if (usable.Count == 0) return BattleCommand.NewForFangyu(unit);
        return usable.Find(command => WorldBossBattle.Mechanics is { Shield: > 0 } powers && Data(command).attackProperty == powers.Property)
            ?? usable.MaxBy(command => Data(command).value * Data(command).attackTimes)!;

        static ItemData Data(BattleCommand command) => DataUtil.itemDataDic[command.itemInstance!.id];
    }

    /// <summary>One fight from its first round to its last one, against a server that confirms everything. Gives the rounds and the damage.</summary>
    /// <param name="save">Of a hunter who comes as he is, after a rest; without one it is <see cref="TakeOver"/>'s party.</param>
    public static (int Rounds, long Damage, int Frames) Fight(int seed, string? save = null)
    {
        using var game = save == null ? TestGame.World() : TestGame.World(() => FairFight.Begin(save));
        var own = SaveManager.GetSavePlayer()!;
        Engine.Dice.Seed(seed);
        Preview.BossSeed = seed;
        Preview.OpenBattle("boss");
        // The preview has brought a party of its own.
        var party = SaveManager.GetSavePlayer()!;
        if (save == null) TakeOver(party);
        else (party.actors, party.tanks, party.items) = (own.actors, own.tanks, own.items);
        TestGame.Until(() => WorldBossBattle.Active, frames: 2000);
        var (rounds, damage) = (0, 0L);
        Fighter hunter = save == null ? new Hunter(new Random(seed), Watch) : new CarefulFighter(Watch);
        int frames = hunter.Finish();
        return (rounds, damage, frames);

        void Watch()
        {
            Engine.Host.Step();
            if (WorldBossBattle.Ledger is { } ledger) (rounds, damage) = (WorldBossBattle.Mechanics!.Round, ledger.TotalDamage);
        }
    }

    public sealed class Hunter(Random choice, Action step) : Fighter(choice, step)
    {
        const int LongestWait = 120;

        protected override bool ChangesPlace() => false;

        protected override BattleCommand Choose(Battler unit)
        {
            // A mate reads a moment later what the new shield falls to.
            for (int frame = 0; frame < LongestWait && WorldBossBattle.Mechanics is { } powers && powers.Round < BattleManager.instance.turnNum; frame++) Step();
            return BossHunters.Choose(unit);
        }
    }
}

using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>One fight of the party that the story plans for a stage, to judge a boss by.</summary>
public static class FairFight
{
    /// <param name="Left">Of all HP of the people, from 0 to 1.</param>
    public sealed record Result(bool Won, int Rounds, float Left);

    /// <summary>Who lives where no tank gets in.</summary>
    static readonly string[] Indoors = ["EG_GHL_MUTANT", "EG_DOVRIN_SINGER", "EG_SOLAN_WUGE_HENCHMEN", "EG_SOLAN_CROCODILE"];

    /// <param name="party">A stage, counted from the sand fin, or the save of a hunter who has come there himself; he rests before.</param>
    /// <param name="shell">Instead of what the next boss of that stage fears; or something to throw. Any other word stands for none.</param>
    public static Result Play(string party, string group, int seed, string? shell = null)
    {
        using var game = TestGame.World(() => Begin(party));
        Dice.Seed(seed);
        var save = SaveManager.GetSavePlayer()!;
        Outfitter.Learn();
        if (shell != null)
        {
            var kind = DataUtil.itemDataDic.GetValueOrDefault(shell)?.itemType;
            foreach (var tank in save.tanks) tank.ammos = kind == ItemType.TankAmmo ? [new(shell, tank.ammoMax, false, 0, 0)] : [];
            if (kind == ItemType.HumanBattle) save.items.Add(new(shell, Outfitter.Throws, false, 0, 0));
        }
        if (Indoors.Contains(group)) foreach (var member in save.actors) member.tankId = "";
        var (rounds, left) = (0, 0f);
        new CarefulFighter(() =>
        {
            Host.Step();
            if (BattleManager.GetInstance() is not { } battle) return;
            (rounds, left) = (battle.turnNum, (float)save.actors.Sum(member => Math.Max(0, member.hp)) / save.actors.Sum(member => member.GetHpMax()));
        }).Fight(GroupOf(group));
        return new(left > 0, rounds, left);
    }

    static Entity GroupOf(string name) => name switch
    {
        "marsh" or "hospital" => RuntimeEnemyGroup.Build(BattleSpec.New().Add(WorldBossRemnant.Build(name == "hospital").id, 0, 0, 0)),
        _ => SolanChapterContent.IsGroup(name) ? SolanChapterContent.Group(name) : PrefabUtil.GetEnemyGroupObj(name),
    } ?? throw new ArgumentException($"nobody is called {name}");

    /// <summary>A planned party, or one from a save, after a rest.</summary>
    public static void Begin(string party)
    {
        if (int.TryParse(party, out int stage)) { WholeGame.BeginMadeUp(stage); return; }
        DataUtil.InitData();
        File.Copy(party, SaveManager.GetSaveFile(0), overwrite: true);
        SaveManager.Load(0);
        var save = SaveManager.GetSavePlayer()!;
        foreach (var (member, tank) in save.actors.Where(member => DataUtil.actorConfigDic[member.id].canOperate).Zip(save.tanks)) member.tankId = tank.id;
        WholeGame.Refresh();
    }
}

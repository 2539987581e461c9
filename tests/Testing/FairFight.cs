using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>One fight of the party that the story plans for a stage, to judge a boss by.</summary>
public static class FairFight
{
    /// <param name="Left">Of all HP of the people, from 0 to 1.</param>
    public sealed record Result(bool Won, int Rounds, float Left);

    /// <param name="stage">Counted from the sand fin.</param>
    /// <param name="shell">Instead of what the next boss of that stage fears. Any other word stands for none.</param>
    public static Result Play(int stage, string group, int seed, string? shell = null)
    {
        using var game = TestGame.World(() => WholeGame.BeginMadeUp(stage));
        Dice.Seed(seed);
        // He rides up to them and has learned what his level allows.
        Outfitter.Learn();
        if (shell != null)
            foreach (var tank in SaveManager.GetSavePlayer()!.tanks) tank.ammos = DataUtil.itemDataDic.ContainsKey(shell) ? [new(shell, tank.ammoMax, false, 0, 0)] : [];
        Player.ReadingTime = 1;
        var save = SaveManager.GetSavePlayer()!;
        int rounds = 0; List<string> log = [];
        float left = 0;
        new CarefulFighter(() =>
        {
            Host.Step();
            if (BattleManager.GetInstance() is not { } battle) return;
            rounds = battle.turnNum;
            foreach (var l in BattleMsgPanel.GetInstance()?.msgList ?? []) if (log.Count == 0 || !log.TakeLast(8).Contains(l)) log.Add(l);
            left = (float)save.actors.Sum(member => Math.Max(0, member.hp)) / save.actors.Sum(member => member.GetHpMax());
        }).Fight((SolanChapterContent.IsGroup(group) ? SolanChapterContent.Group(group) : PrefabUtil.GetEnemyGroupObj(group))!);
        if (Environment.GetEnvironmentVariable("LOG") != null) Console.WriteLine(string.Join("\n", log));
        return new(left > 0 && Player.Map != "砂原文博", rounds, left);
    }
}

using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>One fight of the party that the story plans for a stage, to judge a boss by.</summary>
public static class FairFight
{
    /// <param name="Left">Of all HP of the people, from 0 to 1.</param>
    public sealed record Result(bool Won, int Rounds, float Left);

    /// <param name="stage">Counted from the sand fin.</param>
    public static Result Play(int stage, string group, int seed)
    {
        using var game = TestGame.World(() => WholeGame.BeginMadeUp(stage));
        Dice.Seed(seed);
        // He rides up to them and has learned what his level allows.
        Outfitter.Learn();
        Player.ReadingTime = 1;
        var save = SaveManager.GetSavePlayer()!;
        int rounds = 0;
        float left = 0;
        new CarefulFighter(() =>
        {
            Host.Step();
            if (BattleManager.GetInstance() is not { } battle) return;
            rounds = battle.turnNum;
            left = (float)save.actors.Sum(member => Math.Max(0, member.hp)) / save.actors.Sum(member => member.GetHpMax());
        }).Fight(PrefabUtil.GetEnemyGroupObj(group)!);
        return new(left > 0 && Player.Map != "砂原文博", rounds, left);
    }
}

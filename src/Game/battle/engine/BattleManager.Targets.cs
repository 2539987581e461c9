/*
 * Works out whom a command may reach, from its range and the teams in battlers. Aimed ranges pass
 * through BehindCover, where a roll can decide, so two calls with the same arguments may give
 * different lists. NoteRealHit later fills in the victim of the running command for the
 * team-mates.
 */
namespace Vantor;

/// <summary>Whom a command may hit.</summary>
public sealed partial class BattleManager
{
    public List<Battler> GetTargetListByRange(Battler user, AttackRange originRange) => GetTargetListByRangeCore(user, originRange);

    /// <summary>Units that cover others draw the attacks. The fallen are still among them.</summary>
    public List<Battler> GetTargetListByRangeCore(Battler user, AttackRange originRange) => originRange switch
    {
        AttackRange.AllEnemy => Others(user),
        AttackRange.Self => [user],
        AttackRange.SingleFriend or AttackRange.AllFriend => battlers.FindAll(unit => unit.battlerTeam == user.battlerTeam),
        AttackRange.SingleEnemy or AttackRange.SectorEnemy or AttackRange.CircleEnemy or AttackRange.ThroughEnemy => BehindCover(Others(user)),
        _ => [],
    };

    List<Battler> Others(Battler user) => battlers.FindAll(unit => unit.battlerTeam != user.battlerTeam);

    /// <summary>
    /// A unit with storyYanhu draws every attack that comes through here; plain yanhu does so only
    /// when the roll is below 0.9, otherwise all the others stay open. Without any cover no roll is
    /// made.
    /// </summary>
    static List<Battler> BehindCover(List<Battler> others)
    {
        var cover = others.FindAll(unit => unit.GetBuffNum(BuffID.storyYanhu) != null);
        if (cover.Count > 0) return cover;
        cover = others.FindAll(unit => unit.GetBuffNum(BuffID.yanhu) != null);
        return cover.Count > 0 && Dice.Next() < 0.9f ? cover : others;
    }

    /// <summary>As the menus offer them.</summary>
    public List<Battler> GetCommandTargetChoices(Battler user, AttackRange range)
    {
        if (!BattleRules.LocalArena) return GetTargetListByRange(user, range);
        // In the arena aimed choices skip BehindCover, so offering them costs no roll, and the
        // fallen are filtered out.
        bool isAimed = range is AttackRange.SingleEnemy or AttackRange.SectorEnemy or AttackRange.CircleEnemy or AttackRange.ThroughEnemy;
        return (isAimed ? Others(user) : GetTargetListByRange(user, range)).FindAll(unit => unit.GetHp() > 0);
    }

    /// <summary>Tells the team-mates whom a command really hits.</summary>
    public void NoteRealHit(Battler? atker, Battler? victim)
    {
        if (!atker.Exists() || !victim.Exists() || _executingCommand is not { } command || command.user != atker) return;
        // A command that already has targets keeps them, so of several victims only the first is
        // noted here.
        if ((command.targets ??= []).Count > 0) return;
        command.targets.Add(victim);
        TeamBattleClient.NoteActionTargetsResolved(command);
    }
}

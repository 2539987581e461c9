using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.teambattle;

/// <summary>A guest's copy of the battle becomes what the host's is.</summary>
public sealed class ReplayTests
{
    static BattleManager Begin()
    {
        Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00018")));
        for (int i = 0; i < 1200 && BattleMenuPanel.instance is not { battler: not null }; i++) Host.Step();
        return BattleManager.instance;
    }

    static void Play(params (int Type, object Body)[] frames)
    {
        foreach (var (type, body) in frames) TeamBattleClient.OnFrame(type, 1, body as string ?? WireJson.Write(body));
        Host.Frames(600);
    }

    [Fact]
    public void A_full_state_mends_what_differs()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        hero.SetExternalHp(hero.GetExternalHp() - 1);
        hero.AddBuff(BuffID.chongzhuang, 3);
        var host = TeamBattleClient.StateOf(battle);

        hero.SetExternalHp(hero.GetExternalHp() + 1);
        hero.RemoveBuff(BuffID.chongzhuang);
        enemy.AddBuff(BuffID.chongzhuang, 1);
        TeamBattleRemote.StartQueue(battle);
        Assert.NotEqual(WireJson.Write(host), WireJson.Write(TeamBattleClient.StateOf(battle)));
        Play((TeamBattleClient.TState, new StatePayload()), (TeamBattleClient.TState, host));
        Assert.Equal(WireJson.Write(host), WireJson.Write(TeamBattleClient.StateOf(battle)));
    }

    [Fact]
    public void Hits_heals_and_deaths_follow_the_host()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var (hero, enemy) = (battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!, battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
        string who = TeamBattleClient.WhoOf(enemy), atk = TeamBattleClient.WhoOf(hero);
        TeamBattleRemote.StartQueue(battle);

        Play((TeamBattleClient.TDamage, new DamagePayload { who = who, atk = atk, dmg = 1, hp = 2 }), (TeamBattleClient.TDamage, "{broken"),
            (TeamBattleClient.TDamage, new DamagePayload { who = "e:nobody", dmg = 1 }));
        Assert.Equal(2, enemy.enemyHp);
        Play((TeamBattleClient.THeal, $"{who}|5|3|"));
        Assert.Equal(5, enemy.enemyHp);
        Play((TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 7 }), (TeamBattleClient.TDead, new DeadPayload { who = who }));
        Assert.Equal(7, battle.turnNum);
        Assert.DoesNotContain(enemy, battle.battlers);
    }

    [Fact]
    public void A_mate_gets_on_and_off_as_his_own_game_says()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var battle = Begin();
        var mate = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Player)!;
        mate.tankStat = null;
        string own = TeamBattleClient.WhoOf(mate);
        var tank = new TankStat { id = "his", sp = 50 };
        mate.remoteSpOwner = new SavePlayer { tanks = [tank] };
        int hp = mate.GetHp();
        TeamBattleRemote.StartQueue(battle);

        Play((TeamBattleClient.TAct, new ActPayload { kind = "updown", arg = $"{own}@his" }));
        Assert.Null(mate.tankStat);         // one's own units are one's own affair
        BattleUnitId.RegisterUnit(mate, 2);
        string who = TeamBattleClient.WhoOf(mate);
        Play((TeamBattleClient.TState, new StatePayload { units = $"{who}@40", tanks = $"{who}@his" }));
        Assert.Equal((tank, 40, hp), (mate.tankStat, tank.sp, mate.GetHp()));
        Play((TeamBattleClient.TAct, new ActPayload { kind = "updown", arg = $"{who}@" }));
        Assert.Null(mate.tankStat);
    }
}

namespace Vantor.Tests;

/// <summary>A battle in which only the test acts: a controller and a message box that do nothing by themselves, and the units that are asked for.</summary>
static class BattleStage
{
    public static BattleManager Open()
    {
        var stage = new Entity("Battle");
        var battle = stage.Add<BattleManager>();
        battle.On = false;
        stage.Add<AudioPlayer>();
        battle.battlerParent = stage;
        stage.Add(new Entity("PlayerGroup"));
        stage.Add(new Entity("EnemyGroup"));
        stage.Add(new Entity("Message")).Add<BattleMsgPanel>().On = false;
        stage.Add(new Entity("Menu")).Add<BattleMenuPanel>().Entity.Add(new Entity("Bottom"));
        Scenes.Enter(stage);
        return battle;
    }

    /// <summary>A member of the party, on foot.</summary>
    public static Battler Member(string id, int hp = 100)
    {
        var unit = Unit("PlayerGroup", id, BattlerTeam.Player);
        unit.actorStat = new ActorStat { id = id, hp = hp, hpMax = 100 };
        return unit;
    }

    public static Battler Enemy(string id, int hp = 100)
    {
        var unit = Unit("EnemyGroup", id, BattlerTeam.Enemy);
        (unit.id, unit.battlerName, unit.enemyHp, unit.enemyHpMax) = (id, id, hp, 100);
        unit.enemyConfig = new Entity(id).Add<EnemyConfig>();
        (unit.enemyConfig.id, unit.enemyConfig.hpMax) = (id, 100);
        return unit;
    }

    static Battler Unit(string group, string id, BattlerTeam team)
    {
        var entity = new Entity(id);
        entity.Add<SpriteRenderer>();
        var unit = entity.Add<Battler>();
        unit.battlerTeam = team;
        BattleManager.instance.battlerParent.Need(group).Add(entity);
        BattleManager.instance.battlers.Add(unit);
        return unit;
    }
}

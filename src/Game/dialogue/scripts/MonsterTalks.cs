namespace Vantor;

// Monsters that stand on the maps and have their say before they bite.

/// <summary>Who is beaten has a flag, by which he stays away from then on.</summary>
public abstract class MonsterTalk : StoryTalk
{
    public Entity? enemyGroup;

    protected static void Beaten(string flag)
    {
        World.Leader?.InitStepForEnemy();
        Save.UpdateEventStat(flag, 1);
    }
}

/// <summary>The beetle (甲壳虫) that lives in an ambulance. Who drives it out has a tank more.</summary>
public sealed class Talk_Jiakechong : MonsterTalk
{
    const string TankId = "tank_jiuhuche";

    /// <summary>Nobody sees it before it attacks.</summary>
    public Entity? beetle;
    /// <summary>It is only looked at; the tank itself is parked in its place when the beetle is gone.</summary>
    public Entity? ambulance;

    static bool IsAmbulanceOurs => Save.nameDic.ContainsKey(TankId);

    protected override void Started()
    {
        if (!IsAmbulanceOurs) return;
        ambulance?.Hide();
        beetle?.Show();
    }

    protected override void Write()
    {
        beetle?.Show();
        Says(Narrator, "刚靠近救护车，\n大灯亮了。\n灯后头蹿出一只甲壳虫！");
        Then(() => Fight(enemyGroup, banEscape: true, () =>
        {
            Beaten("killedJiakechong");
            ParkAmbulance();
        }, () =>
        {
            if (!IsAmbulanceOurs && Save.GetTankStatById(TankId) is { } tank)
                World.OnDownFromTank(new(tank.locX, tank.locY, 0), tank.id, tank.dipanId, tank.directionRecord);
            Entity.Hide();
        }));
    }

    /// <summary>At once with the flag, so that no save has only one of them. One that is ours already stays where it is.</summary>
    void ParkAmbulance()
    {
        if (IsAmbulanceOurs) return;
        if (Save.GetTankStatById(TankId) == null) Save.tanks.Add(new TankStat(TankId, idRandom: false));
        var place = MathUtil.FormatPos(Entity.Position);
        Save.OnDownFromTank(TankId, World.activeGameSceneId!, place.X, place.Y, 0, "Left");
    }
}

/// <summary>Doctor Ma (马大夫) still receives patients.</summary>
public sealed class Talk_Madaifu : MonsterTalk
{
    protected override void Write()
    {
        Says("马大夫", "今天不接诊,\n但来都来了,\n就好好接受治疗吧！");
        Then(() => Fight(enemyGroup, banEscape: false, () =>
        {
            Entity.Hide();
            Beaten("killedMadaifu");
        }));
    }
}

/// <summary>The sand fin (沙鳍兽). It has swallowed more than sand.</summary>
public sealed class Talk_Shaqi : MonsterTalk
{
    /// <summary>What is left of it, with what was in it.</summary>
    public Entity? wreck;

    protected override void Write()
    {
        Says(Narrator, "沙鳍兽 发现你了！");
        Then(() => Fight(enemyGroup, banEscape: false, () =>
        {
            Entity.Hide();
            wreck?.Show();
            Beaten("killedShaqi");
        }));
    }
}

/// <summary>A little flower in the marsh. It grows again each time.</summary>
public sealed class Talk_Ciguanhua : StoryTalk
{
    protected override void Write()
    {
        Hero("这是...\n一朵小花花？");
        Says("旁白", "地面震动起来，\n小花花一下子\n变成了刺冠花！");
        Then(() => Fight(PrefabUtil.GetEnemyGroupObj("EG_00029"), banEscape: true, onWin: null));
    }
}

/// <summary>The elephant (大象) in the lane to the snow. Its bounty remembers that it is gone.</summary>
public sealed class Talk_大象 : MonsterTalk
{
    protected override void Write()
    {
        Says("大象", "啪！");
        Then(() => Fight(enemyGroup, banEscape: true, Entity.Hide));
    }
}

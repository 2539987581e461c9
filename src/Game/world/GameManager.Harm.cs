namespace Vantor;

/// <summary>Mines, shells and acid on the map, and what happens when nobody is left: Doctor Wenbo (文博) revives the party.</summary>
public sealed partial class GameManager
{
    /// <summary>People in a tank are safe; the tank takes a fifth. False when no person lives any more.</summary>
    public bool OnGetMapDamage(int damage)
    {
        var save = Save;
        int before = GetAliveNum(), tankDamage = (int)(damage * 0.2f);
        foreach (var member in save.actors)
            if (string.IsNullOrEmpty(member.tankId)) member.hp = Math.Max(0, member.hp - damage);
            else HurtTank(save.GetTankStatById(member.tankId), tankDamage);
        HurtTank(save.GetTankStatById(save.qianyinTankId ?? ""), tankDamage);
        return GetAliveNum() == before || OnGetMapDamageToDead();
    }

    /// <summary>Plays an explosion on the map.</summary>
    /// <param name="burst">A template whose first child has the effect.</param>
    public void Explode(Entity? burst, Vector3 place, Action onEnd)
    {
        if (burst?.Copy(tempGameObjRoot) is not { } explosion) { onEnd(); return; }
        explosion.Position = place with { Z = 0 };
        explosion.Child(0)!.Need<I_Anim>().AnimStart(() =>
        {
            explosion.Destroy();
            onEnd();
        });
    }

    static void HurtTank(TankStat? tank, int pieces) { if (tank != null && pieces > 0) tank.sp = Math.Max(0, tank.sp - pieces); }

    /// <summary>Animals count too.</summary>
    public int GetAliveNum() => Save.actors.Count(member => member.hp > 0);
    /// <summary>A person lives who can lead the party.</summary>
    public bool IsAlive() => SaveManager.GetSavePlayer()?.HasLivingPartyLeader() ?? false;

    /// <summary>Somebody has died. False when no person is left; the doctor then takes over.</summary>
    public bool OnGetMapDamageToDead()
    {
        if (UpdateTeamWalk(false)) return true;
        Tell("全体阵亡！", ReviveAllDeadFlow);
        return false;
    }

    /// <summary>The one road back for a party that is all dead on the map: to the doctor, or up with 1 HP.</summary>
    public void ReviveAllDeadFlow()
    {
        try
        {
            var template = PrefabUtil.GetGameSceneObj(RevivalMap) ?? throw new InvalidOperationException("no map " + RevivalMap);
            ChangeBgmOnChangeGameScene(template, restart: true);
            HandleAllDeadToWenbo(RevivalMap, template);
        }
        catch (Exception error)
        {
            Log.Warning("[体检] 复活动画失败（已兜底）：" + error.Message);
            ReviveTeamFallback();
        }
    }

    /// <param name="sceneobj">The template of the doctor's map.</param>
    public void HandleAllDeadToWenbo(string sceneid, Entity sceneobj)
    {
        StoryHelper.OnStart();
        var leader = MakeLeader(player.Exists() ? player.Position : default);
        OnChangeGameSceneDeleteTempObj();
        if (GetSceneActive() is { } old)
        {
            old.Destroy();
            BuildMap(sceneid, sceneobj);
            OnChangeGameSceneCreateStopTank();
            UpdateTankWall();
        }
        leader.Init(Save.actors[0]);
        player!.Show();

        if (Scenes.ByTag("Npc").Find(npc => npc.Name == "Wenbo")?.Get<NpcWenbo>() is { } doctor)
        {
            RemoveFollowers();
            doctor.HandleAllDeadEvent();
            return;
        }
        Log.Warning("[文博复活] 未找到文博 GameObject → 跳过电击演出，直接兜底复活全队");
        PlaceOnFreeCell();
        StoryHelper.OnEnd();
        ReviveTeamFallback();
        leader.moveable = true;
    }

    /// <summary>The new map knows nothing of where the party fell.</summary>
    void PlaceOnFreeCell()
    {
        if (Scenes.ByTag(MapAnchors.Tag).Find(anchor => IsInside(anchor, GetSceneActive())) is not { } anchor) return;
        Leader!.OnNewScene(new(anchor.Position.X, anchor.Position.Y, LeaderDepth));
    }

    /// <summary>Without the doctor everybody is back with 1 HP.</summary>
    public void ReviveTeamFallback()
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        var dead = save.actors.FindAll(member => member.hp < 1);
        foreach (var member in dead) member.hp = 1;
        if (dead.Count > 0) Log.Warning($"[文博复活] 兜底复活：{dead.Count} 人各 1 血（动画流程不可用）");
        EnsureTeamFollowers();
        Leader?.UpdateWalkImage();
    }

    /// <summary>Acid (中酸) at every fourth step. It eats tanks, and people down to their last HP.</summary>
    public void OnTriggerZhongsuan()
    {
        var save = Save;
        var members = save.actors.FindAll(member => member.zhongsuan > 0);
        var tanks = RiddenTanks.Where(tank => tank.zhongsuan >= 1).ToList();
        if (members.Count + tanks.Count == 0) return;
        FlashPanel.GetInstance()?.OnFlash();
        foreach (var tank in tanks) tank.sp = Math.Max(0, tank.sp - tank.zhongsuan);
        foreach (var member in members) if (member.hp >= 1) member.hp = Math.Max(1, member.hp - member.zhongsuan);
    }
}

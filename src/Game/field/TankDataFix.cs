namespace Vantor;

/// <summary>On maps where a tank stands to be found: the save holds it, at its place until somebody has named it.</summary>
public sealed class TankDataFix : Component
{
    /// <summary>The chassis id, which is also the tank's.</summary>
    public string tankId = "";
    /// <summary>Its starting place.</summary>
    public int tankIndex;

    protected override void Started()
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        if (save.GetTankStatById(tankId) is { } known)
        {
            if (!save.nameDic.ContainsKey(tankId)) DataUtil.InitTankData(tankIndex, known);
        }
        else if (SaveManager.OnlineMode) AskForTank(save);
        else
        {
            var tank = new TankStat(tankId, idRandom: false);
            if (!save.nameDic.ContainsKey(tankId)) DataUtil.InitTankData(tankIndex, tank);
            save.tanks.Add(tank);
        }
    }

    /// <summary>Online the tank comes once the server has issued what is built into it. Until then the player may have gone anywhere.</summary>
    void AskForTank(SavePlayer save)
    {
        if (!SaveManager.SaveBelongsToCurrentAccount() || GameManager.GetInstance() is not { } world) return;
        var tank = new TankStat(tankId, idRandom: false);
        DataUtil.InitTankData(tankIndex, tank);
        var (isSame, map) = (NetSession.Same(), world.activeGameSceneId);
        EquipmentGrantClient.GrantTankEquipment(tank, granted =>
        {
            if (!this.Exists() || !On || GameManager.GetInstance() != world || world.activeGameSceneId != map) return;
            if (!isSame() || save.HasTank(tankId)) return;
            if (!granted)
            {
                HotfixBridge.Tip("战车装备暂时无法同步，请重新进入地图后重试。");
                return;
            }
            tank.sp = tank.GetSpMax();
            save.tanks.Add(tank);
            StoryRuntime.SaveNow();
            if (tank.locId == map) world.OnDownFromTank(new(tank.locX, tank.locY, 0), tank.id, tank.dipanId, tank.directionRecord);
        }, rollUnconfigured: true);
    }
}

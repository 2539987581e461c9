/*
 * Hands over a hidden tank once, as long as the save holds none of that chassis. ExcuteEvent
 * builds the tank first; offline it is revealed at once, online the server must grant its parts
 * before Issued goes on. Both ways end in Reveal, which puts the tank into the save and onto the
 * map.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vantor;

/// <summary>A tank that lies hidden. Whoever has a tank of its chassis finds nothing more.</summary>
public sealed class Event_HideTank : Component, I_Event
{
    const string Refusal = "网络异常，未能取得战车，请稍后再试。";

    public string chestName = "检查了脚下";
    public string chassisId = "no5";
    /// <summary>The server has been asked for the parts.</summary>
    public bool busy;

    static GameManager World => GameManager.instance;
    string EventId => World.GetEventId(Entity);

    /// <summary>The tank still lies there. Detectors ask this.</summary>
    public bool IsUnclaimed([NotNullWhen(true)] SavePlayer? save) =>
        save != null && save.GetEventStat(EventId) == 0 && !save.tanks.Exists(tank => tank.dipanId == chassisId);

    public void ExcuteEvent(Action onFinish)
    {
        var save = SaveManager.GetSavePlayer();
        // A second call while the server is still being asked ends here, so one tank is not
        // requested twice.
        if (busy || !IsUnclaimed(save) || !DataUtil.TryGetTankConfig(chassisId, out _)) { onFinish(); return; }
        // The session check, world and tank are taken before the wait, so that the answer is
        // measured against the moment of asking.
        var (isSame, world, tank) = (NetSession.Same(), World, MakeTank());
        if (!SaveManager.OnlineMode) Reveal(save, tank, onFinish);
        else if (!EquipmentGrantClient.Available) World.Tell(Refusal, onFinish);
        else
        {
            busy = true;
            var hold = world.Hold(this);
            EquipmentGrantClient.GrantTankEquipment(tank, granted => { hold.Dispose(); Issued(granted); }, false);
        }

        void Issued(bool granted)
        {
            busy = false;
            if (!world.Exists()) return;
            // Much may have happened until the server answers: then the tank stays hidden for the next try.
            bool isHere = this.Exists() && Entity.Shown && isSame() && World.activeGameSceneId == tank.locId;
            // Asked again because a tank of this chassis may have joined the save during the wait.
            if (!isHere || !IsUnclaimed(save)) onFinish();
            else if (!granted) World.Tell(Refusal, onFinish);
            else
            {
                tank.sp = tank.GetSpMax();
                Reveal(save, tank, onFinish);
            }
        }
    }

    TankStat MakeTank()
    {
        var tank = new TankStat(chassisId, idRandom: false)
        {
            locId = World.activeGameSceneId, locX = Entity.Position.X, locY = Entity.Position.Y, directionRecord = "Down",
        };
        // The affix goes on before the maximum is read, so that sp is filled to the value that
        // includes it.
        if (chassisId == "no5" && tank.engine[0] is { id: "te_0042" } engine)
        {
            engine.SetNewAffix("affix_zhuangjia", 1);
            tank.sp = tank.GetSpMax();
        }
        return tank;
    }

    void Reveal(SavePlayer save, TankStat tank, Action onFinish)
    {
        // Tank and flag enter the save together and are stored before the message, so a game
        // closed while it is read keeps both.
        save.tanks.Add(tank);
        save.UpdateEventStat(EventId, 1);
        World.OnDownFromTank(Entity.Position, tank.id, chassisId, tank.directionRecord);
        StoryRuntime.SaveNow();
        World.Tell($"：{chestName}\n：找到了{StringUtil.GetNameById(chassisId)}！", () =>
        {
            World.HandleNewTank(tank.id);
            onFinish();
        });
    }
}

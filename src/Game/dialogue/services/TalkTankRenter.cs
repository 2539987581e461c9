/*
 * Lends and takes back tanks. Rent builds a tank that is not in the save yet, and online it waits
 * for the server before Finish either hands it over or refuses. Because the talk can end
 * meanwhile, talkGeneration ties an answer to its talk, while rentalPending and
 * rentalCreatedThisTalk hold back further requests. Return gives a tank back at once, without
 * waiting.
 */
namespace Vantor;

/// <summary>Lends tanks (战车出租屋). They cost a share of the gold that battles bring.</summary>
public sealed class TalkTankRenter : ServiceTalk
{
    /// <summary>
    /// The line t1000 names this number in its text, so both have to change together.
    /// </summary>
    const int MostRented = 3;

    /// <summary>The chassis on offer, in the order of the menu.</summary>
    public List<string> rentTankIds = [];
    /// <summary>Rises with each beginning and end of a talk; an answer of the server belongs to the talk that asked.</summary>
    int talkGeneration;
    /// <summary>The server is giving the tank's parts their ids.</summary>
    bool rentalPending;
    /// <summary>
    /// Set by HandOver and cleared when the next talk begins, which limits a talk to one new tank.
    /// </summary>
    bool rentalCreatedThisTalk;

    public TalkTankRenter() => nameNpc = "战车出租屋";

    static bool HasEnough => Save.GetTankRentedCount() >= MostRented;

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        talkGeneration++;
        rentalPending = rentalCreatedThisTalk = false;

        List<ChoiceItem> menu =
        [
            Choice("借车", () => HandleTalk(HasEnough ? "t1000" : "t2000")),
            Choice("还车", () => HandleTalk(Save.GetTankRentedCount() > 0 ? "t6000" : "t5000")),
            Choice("听说明", "t7000"),
            Choice("没事", Leave),
        ];
        Ask("t0001", "这里是战车出租屋，\n有事吗？", menu);
        Ask("t0002", "还需要办理其他业务吗？", menu);
        Say("t1000", "你已经租了3辆车，\n最多只能租3辆车哦", "t0002");
        Say("t1001", "战车装备暂时无法登记，请稍后再试。", "t0002");
        // The answers are made here, so rentTankIds has to be filled before the talk begins.
        Ask("t2000", "我只有这些车，你要租哪辆？", [.. rentTankIds.Select(id => Choice(StringUtil.GetNameById(id + "_name"), () => Rent(id))), Choice("算了", Leave)]);
        Say("t3000", "租车办理成功！请注意脚下！");
        Say("t4000", "还车办理成功！");
        Say("t4001", "乘坐和牵引中的战车无法归还，\n麻烦先从车上下来，\n或卸下牵引中的出租车！", "t0002");
        Say("t4002", "车上落下的东西，\n给你送去仓库了。");
        Say("t5000", "你还没有租车哦", "t0002");
        Ask("t6000", "归还哪辆车？\n归还前，请先下车哦！", [.. Save.GetTankRentedList().Select(tank => Choice(StringUtil.GetTankName(tank.id), () => Return(tank))), Choice("算了", Leave)]);
        Say("t7000", "出租战车，\n没钱，\n也可以租用", "t7001");
        Say("t7001", "但会缴纳一部分，\n战斗获得的，\n金币", "t7002");
        Say("t7002", "出租战车的，\n装备不能更换", "t7003");
        Say("t7003", "出租战车的，\n装备受损时，\n会自动归还战车");
        return startId;
    }

    public override void OnTalkEnd()
    {
        rentalPending = false;
        // If a request was sent in generation 5, the end of the talk makes it 6, and the late
        // answer is dropped.
        talkGeneration++;
        base.OnTalkEnd();
    }

    void Rent(string chassisId)
    {
        if (rentalCreatedThisTalk) { HandleTalk(Leave); return; }
        if (rentalPending) return;
        if (HasEnough) { HandleTalk("t1000"); return; }

        var tank = new TankStat(chassisId, idRandom: true);
        // Taken before the request, to be compared in Finish with how things stand when the answer
        // comes.
        var (generation, isSame, place) = (talkGeneration, NetSession.Same(), Place);
        rentalPending = true;
        if (SaveManager.OnlineMode) EquipmentGrantClient.GrantTankEquipment(tank, Finish, rollUnconfigured: true);
        else Finish(true);

        void Finish(bool isRegistered)
        {
            // Leaves before rentalPending is touched, since by now that flag may belong to a newer
            // talk. The tank was not saved, so nothing has to be undone.
            if (!this.Exists() || talkGeneration != generation) return;
            rentalPending = false;
            // Whoever has logged in anew meanwhile still waits at the counter, and gets an answer.
            if (!isRegistered || !isSame() || Place != place) HandleTalk("t1001");
            else if (HasEnough) HandleTalk("t1000");
            else HandOver(tank);
        }
    }

    /// <summary>
    /// Tuples compare part by part, so a change of scene or of the player entity is enough to
    /// refuse the tank.
    /// </summary>
    static (GameManager, string, Entity?) Place => (World, World.activeGameSceneId, World.player);

    /// <summary>The tank waits where the leader stands.</summary>
    void HandOver(TankStat tank)
    {
        rentalCreatedThisTalk = true;
        var (place, facing) = (World.player!.Position, World.Leader!.directionRecord);
        Save.OnNewRentTank(place.X, place.Y, place.Z, tank, facing);
        World.OnDownFromTank(place, tank.id, tank.dipanId, facing);
        if (SaveManager.OnlineMode) CloudSaveManager.MarkDirtyAndPushSoon();
        HandleTalk("t3000");
    }

    void Return(TankStat tank)
    {
        if (!Save.CanHuanTank(tank)) { HandleTalk("t4001"); return; }
        // Set at each return, because the node is shared, and before the tank is deleted, while
        // its load can still be counted. Two items and no shells make 2, so t4002 follows.
        talkDic["t4000"].nextTalkId = tank.items.Count + tank.ammos.Count > 0 ? "t4002" : Leave;
        HandleTalk("t4000");
        Save.OnDeleteRentTank(tank, deleteSceneRentTank: true);
    }
}

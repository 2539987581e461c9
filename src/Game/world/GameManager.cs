namespace Vantor;

/// <summary>The controller of the world: the present map, the party on it, and whether the world stands still.</summary>
public sealed partial class GameManager : Component
{
    /// <summary>None outside the world scene.</summary>
    public static GameManager instance = null!;
    public static GameManager? GetInstance() => instance;

    /// <summary>Carries a <see cref="CameraFollow"/>.</summary>
    [Needed] public Entity gameSceneCamera = null!;
    /// <summary>Hidden while a battle is shown.</summary>
    public List<Entity> sceneObj = [];
    /// <summary>The map lies below it; the first child that is shown is the present one.</summary>
    [Needed] public Entity gameSceneRoot = null!;
    /// <summary>The leader on the map; a new one after each map change.</summary>
    public Entity? player;
    /// <summary>The template of one follower.</summary>
    public Entity? teamFollowerPrefab;
    /// <summary>Parked tanks, mines and dropped items of the present map.</summary>
    public Entity tempGameObjRoot = null!;
    /// <summary>The map being shown; empty while there is none.</summary>
    public string activeGameSceneId = "";
    /// <summary>The others, in the order in which they walk.</summary>
    public List<Entity?> teamFollower = [];
    /// <summary>A tank that somebody rides is not fit to drive.</summary>
    public bool isTankMoveLimit;
    /// <summary>Walkers hold their first frame: they slide on ice or a belt.</summary>
    public bool isFrozenStep;

    // ---- The map change under way, which keeps others from starting ----
    public const float TpBusyTimeoutSec = 3;
    bool _tpBusy;
    /// <summary>Real time.</summary>
    double _tpBusyAt;
    /// <summary>"map/anchor", for the log.</summary>
    string _tpBusyTarget = "";

    /// <summary>Played while a new member or tank is named.</summary>
    public Clip? newTankAC;
    /// <summary>Bosses beaten in the running series of battles (连战).</summary>
    public int lianzhanLegendBoss;
    /// <summary>The world has started, and its first fade is still on the way.</summary>
    public bool worldMoveGateArmed;
    /// <summary>Real time of the last minute added to the play time.</summary>
    double lastTime;

    /// <summary>A push is under way; there is one at a time.</summary>
    public bool isMoving;

    public bool WorldInputBlocked => VantorArenaPreview.BlocksWorldInput || isPause;

    /// <summary>Map and party hang below it, so that a battle hides both in one go.</summary>
    Entity World => gameSceneRoot.Parent!;
    AudioPlayer Music => Entity.Need<AudioPlayer>();

    /// <summary>The leader's controller, while there is a leader.</summary>
    public PlayerContorlNew? Leader => player.Exists() ? player.Get<PlayerContorlNew>() : null;

    protected override void Created()
    {
        instance = this;
        GameTime.TargetRate = 60;
    }

    protected override void Started()
    {
        // The last world may have been left in mid-battle, for the title.
        BattleParam.Forget();
        BattleFriendlySnapshot.Clear();
        BattleRules.ClearFriendly();
        LoginSanityCheck.ResetForWorldEntry();
        GuanghuanTowerMission.ResetSession();
        StartRoutine(HotContentRegistry.ApplyWhenReady(retryInterval: 1, maxRetry: 60));

        var save = SaveManager.GetSavePlayer()!;
        ApplyGameSpeed(save.gameSpeed);
        ApplyGameVolume(save.gameVolume);
        DiamondTankPresentation.LoadAhead(save);

        var (place, x, y) = TakeStartPlace(save);
        var leader = MakeLeader(new(x, y, LeaderDepth));
        BuildMap(place);
        OnChangeGameSceneCreateStopTank();
        UpdateTankWall();

        leader.Init(save.GetTeamOrderList()[0]);
        player!.Show();
        RebuildTeamFollowers();
        LoginSanityCheck.RunOnce();
        SolanChapterAccess.RecordTownArrival(save, activeGameSceneId);
        UpdateTankMoveLimit();
        StartRoutine(InputPlatform.HideJoystickForPcRoutine());

        worldMoveGateArmed = true;
        BlackPanel.GetInstance()!.FadeOut(() =>
        {
            worldMoveGateArmed = false;
            EnsureWorldMoveable("进入世界黑场结束");
        });
    }

    /// <summary>Where a battle began, when the world was left in it; else where the save says.</summary>
    static (string Place, float X, float Y) TakeStartPlace(SavePlayer save)
    {
        if (BattleParam.locId is not { Length: > 0 } place)
            // A downloaded map may be gone by now.
            return PrefabUtil.GetGameSceneObj(save.locId) == null ? (GameSetting.START_POS_LOC, GameSetting.START_POS_X, GameSetting.START_POS_Y) : (save.locId!, save.locX, save.locY);
        var (x, y) = (BattleParam.locX, BattleParam.locY);
        BattleParam.UpdatePos("", 0, 0);
        return (place, x, y);
    }

    protected override void FrameTick()
    {
        CloudSaveManager.TryFlushDeferredCombatSave();
        MirrorBattleProduct.Tick();
        BattleSnapshotFeature.Tick();
        TeamBattleClient.ReadyResendTick();
        RealtimeUdpClient.Tick();
        CountPlayTime();

        // Whoever is on his way to a mate's battle would still have the menu open there.
        if (WorldInputBlocked || TeamBattleClient.WorldMoveLocked || Leader is not { moveable: true, isMovingFlag: false }) return;
        if (InputManager.GetInstance()?.myJoystickController is not { } pad || !pad.Exists() || !pad.xBtn.IsClick()) return;
        AudioSEManager.instance.OnCursorOK();
        MenuPanel.instance.Open((0, 3));
    }

    /// <summary>In real minutes, whatever the game's speed. A long gap without frames counts once.</summary>
    void CountPlayTime()
    {
        if (GameTime.Real - lastTime < 60) return;
        lastTime = GameTime.Real;
        if (SaveManager.GetSavePlayer() is { } save) save.gamePastMinutes++;
    }

    /// <summary>The highest one must have been unlocked.</summary>
    public static int FastestSpeed => SaveManager.GetPPValue("jiasu0") != 0 ? 2 : 1;
    /// <summary>0 to 2, as in <see cref="SavePlayer.gameSpeed"/>.</summary>
    public static void ApplyGameSpeed(int gameSpeed)
    {
        float[] speeds = [1, 1.5f, 2];
        if (gameSpeed >= 0) GameTime.Scale = speeds[gameSpeed <= FastestSpeed ? gameSpeed : 0];
    }

    /// <summary>0 off, 1 half, 2 full.</summary>
    public static void ApplyGameVolume(int gameVolume)
    {
        if (gameVolume is >= 0 and <= 2) Audio.Volume = gameVolume / 2f;
    }

    /// <param name="sceneobj">A map or its template.</param>
    /// <param name="restart">Also when the music is the one that plays.</param>
    public void ChangeBgmOnChangeGameScene(Entity? sceneobj, bool restart)
    {
        if (sceneobj?.Get<GameSceneControl>() is not { } map) return;
        bool riding = SaveManager.GetSavePlayer()!.GetOnTankHumanNum() > 0;
        if ((riding ? map.bgmIfOnTank ?? map.bgm : map.bgm) is not { } wanted) return;
        if (!restart && Music.Clip == wanted) return;
        Music.Clip = wanted;
        Music.Play();
    }

    /// <summary>Frees the leader if he is still locked, and says why in the log.</summary>
    public void EnsureWorldMoveable(string why)
    {
        if (Leader is not { moveable: false } leader) return;
        leader.moveable = true;
        Log.Info($"[移动门] 世界里移动被锁着（{why}）→ 已放开（否则玩家只能重启游戏）");
    }

    public void SetCameraFollow(Entity? target) => gameSceneCamera.Need<CameraFollow>().target = target;

    /// <summary>Pushes an object over the ground, unless a push is under way.</summary>
    public void OnObjMove(Entity? movePushObj, Vector3 targetPosition)
    {
        if (movePushObj.Exists() && !isMoving) StartRoutine(SmoothMove(movePushObj, targetPosition));
    }

    public IEnumerable<Wait> SmoothMove(Entity obj, Vector3 targetPos)
    {
        const float speed = 5;
        isMoving = true;
        try
        {
            while (obj.Exists() && !SamePlace(obj.Position, targetPos))
            {
                obj.Position = Towards(obj.Position, targetPos, speed * GameTime.Delta);
                // One step later the leader who pushes would be inside it.
                if (SamePlace(obj.Position, targetPos)) break;
                yield return Wait.PhysicsStep;
            }
            if (obj.Exists()) obj.Position = targetPos;
        }
        finally { isMoving = false; }
    }

    internal static bool SamePlace(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-10f;

    /// <summary>So far towards the target, and never past it.</summary>
    internal static Vector3 Towards(Vector3 from, Vector3 to, float distance)
    {
        float whole = Vector3.Distance(from, to);
        return whole <= distance ? to : from + (to - from) * (distance / whole);
    }

    public GameSceneControl? GetGameSceneContorl() => gameSceneRoot.Exists() ? gameSceneRoot.Child(0)?.Get<GameSceneControl>() : null;
    /// <summary>The probe of the free mover has touched an item, which means nothing.</summary>
    public void OnFaceItem(Entity other) { }

    /// <summary>The scene's objects, from the rear to the front.</summary>
    public static Entity[] Blueprint()
    {
        Entity world = new("World"), root = new("GameSceneRoot"), temporary = new("TempGameObjRoot");
        world.Add(root);
        world.Add(temporary);
        var camera = new Entity("Camera");
        camera.Add<WorldCamera>();
        camera.Add<CameraFollow>();

        var controller = new Entity("GameManager");
        controller.Add<AudioPlayer>().Loop = true;
        controller.Add<StoryHelper>();
        controller.Add<TalkManager>();
        var manager = controller.Add<GameManager>();
        (manager.gameSceneCamera, manager.gameSceneRoot, manager.tempGameObjRoot) = (camera, root, temporary);
        manager.teamFollowerPrefab = Templates.Get("Prefab/TeamFollower");
        manager.newTankAC = Clip.Get("Audio/Music/naming");
        manager.sceneObj = [world];
        return [world, camera, CanvasManager.Blueprint(), AudioSEManager.Blueprint(), controller];
    }
}

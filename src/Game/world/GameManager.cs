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
    /// <summary>The leader does not move and the world takes no input.</summary>
    public bool isPause;
    /// <summary>A tank that somebody rides is not fit to drive.</summary>
    public bool isTankMoveLimit;
    /// <summary>Walkers hold their first frame: they slide on ice or a belt.</summary>
    public bool isFrozenStep;

    // ---- The map change under way, which keeps others from starting ----
    public const float TpBusyTimeoutSec = 3;
    public bool _tpBusy;
    /// <summary>Real time.</summary>
    public float _tpBusyAt;
    /// <summary>"map/anchor", for the log.</summary>
    public string _tpBusyTarget = "";

    /// <summary>Played while a new member or tank is named.</summary>
    public Clip? newTankAC;
    /// <summary>Bosses beaten in the running series of battles (连战).</summary>
    public int lianzhanLegendBoss;
    /// <summary>The world has started, and its first fade is still on the way.</summary>
    public bool worldMoveGateArmed;
    /// <summary>Real time of the last minute added to the play time.</summary>
    public float lastTime;

    // ---- The battle scene on its way ----
    public SceneLoad? asyncLoadBattleScene;
    public bool battleSceneRequested;
    /// <summary>Loaded ahead of time and not claimed yet.</summary>
    public SceneLoad? _preloadBattleScene;
    /// <summary>Unscaled time.</summary>
    public float _preloadAt;

    /// <summary>A push is under way; there is one at a time.</summary>
    public bool isMoving;

    public bool WorldInputBlocked => VantorArenaPreview.BlocksWorldInput || isPause;

    protected override void Created() => instance = this;

    [NotBuilt] protected override void Started()
    {
        player = Templates.Need("Prefab/Player").Copy(gameSceneRoot.Parent);
        player.Position = new(-4.5f, 1.5f, -1);
        gameSceneCamera.Need<CameraFollow>().target = player;

        var map = Templates.Need("Prefab/GameScene/主角家").Copy(gameSceneRoot);
        activeGameSceneId = map.Name = "主角家";
        Entity.Need<AudioPlayer>().Clip = map.Need<GameSceneControl>().bgm;
        Entity.Need<AudioPlayer>().Play();

        var leader = player.Need<PlayerContorlNew>();
        leader.targetPosition = player.Position;
        BlackPanel.GetInstance().FadeOut(() => leader.moveable = true);
    }

    /// <summary>0 to 2, as in <see cref="SavePlayer.gameSpeed"/>.</summary>
    [NotBuilt] public static void ApplyGameSpeed(int gameSpeed) { }
    [NotBuilt] public static void ApplyGameVolume(int gameVolume) { }
    /// <param name="sceneobj">A map or its template.</param>
    /// <param name="restart">Also when the music is the one that plays.</param>
    [NotBuilt] public void ChangeBgmOnChangeGameScene(Entity sceneobj, bool restart) { }

    /// <summary>Frees the leader if he is still locked, and says why in the log.</summary>
    [NotBuilt] public void EnsureWorldMoveable(string why) { }
    public void SetCameraFollow(Entity? target) => gameSceneCamera.Need<CameraFollow>().target = target;

    /// <summary>Pushes an object over the ground, unless a push is under way.</summary>
    [NotBuilt] public void OnObjMove(Entity? movePushObj, Vector3 targetPosition) { }
    [NotBuilt] public IEnumerable<Wait> SmoothMove(Entity obj, Vector3 targetPos) => [];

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
        var manager = controller.Add<GameManager>();
        (manager.gameSceneCamera, manager.gameSceneRoot, manager.tempGameObjRoot) = (camera, root, temporary);
        manager.sceneObj = [world];
        return [world, camera, CanvasManager.Blueprint(), AudioSEManager.Blueprint(), controller];
    }
}

namespace Vantor;

/// <summary>The controller of the world: the present map, the party on it, and whether the world stands still.</summary>
public sealed partial class GameManager : Component
{
    /// <summary>None outside the world scene.</summary>
    public static GameManager instance = null!;
    public static GameManager? GetInstance() => instance;

    /// <summary>Carries a <see cref="CameraFollow"/>.</summary>
    [Needed] public Entity gameSceneCamera = null!;
    /// <summary>The map lies below it.</summary>
    [Needed] public Entity gameSceneRoot = null!;
    /// <summary>The leader on the map.</summary>
    public Entity? player;
    /// <summary>The map being shown; empty while there is none.</summary>
    public string activeGameSceneId = "";
    /// <summary>The others, in the order in which they walk.</summary>
    public List<Entity?> teamFollower = [];
    /// <summary>The leader does not move and the world takes no input.</summary>
    public bool isPause;
    /// <summary>Bosses beaten in the running series of battles (连战).</summary>
    public int lianzhanLegendBoss;

    protected override void Created() => instance = this;

    protected override void Started()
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

    /// <summary>The scene's objects, from the rear to the front.</summary>
    public static Entity[] Blueprint()
    {
        Entity world = new("World"), root = new("GameSceneRoot");
        world.Add(root);
        var camera = new Entity("Camera");
        camera.Add<WorldCamera>();
        camera.Add<CameraFollow>();

        var canvas = new Entity("Canvas");
        canvas.Add<Rect>();
        canvas.Add<Canvas>();
        canvas.Add(AsidePanel.Blueprint());
        canvas.Add(BlackPanel.Blueprint());

        var controller = new Entity("GameManager");
        controller.Add<AudioPlayer>().Loop = true;
        var manager = controller.Add<GameManager>();
        (manager.gameSceneCamera, manager.gameSceneRoot) = (camera, root);
        return [world, camera, canvas, controller];
    }
}

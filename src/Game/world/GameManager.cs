namespace Vantor;

/// <summary>The controller of the world scene: its map, its leader, its music.</summary>
public sealed class GameManager : Component
{
    public static GameManager instance = null!;

    [Needed] public Entity gameSceneCamera = null!;
    /// <summary>The map lies below it.</summary>
    [Needed] public Entity gameSceneRoot = null!;
    public Entity? player;
    public string activeGameSceneId = "";
    /// <summary>While something is open over the world, the leader does not react to buttons.</summary>
    public bool isPause;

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

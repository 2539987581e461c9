/*
 * Builds the entity tree of the world and sets play going in it: Blueprint hands camera and map
 * root to the manager, and Started then copies the player and the first map below them, starts
 * that map's music and lifts the black cover.
 */
namespace Vantor;

/// <summary>The world's own objects, and how it begins.</summary>
public sealed partial class GameManager
{
    /// <summary>The map lies below it.</summary>
    [Needed] public Entity gameSceneRoot = null!;

    protected override void Started()
    {
        // The player becomes a sibling of the map root, not a child of the map.
        player = Templates.Need("Prefab/Player").Copy(gameSceneRoot.Parent);
        player.Position = new(-4.5f, 1.5f, -1);
        gameSceneCamera!.Need<CameraFollow>().target = player;

        var map = Templates.Need("Prefab/GameScene/主角家").Copy(gameSceneRoot);
        activeGameSceneId = map.Name = "主角家";
        var music = Need<AudioPlayer>();
        music.Clip = map.Need<GameSceneControl>().bgm;
        music.Play();

        var leader = player.Need<PlayerContorlNew>();
        // Target and position start out equal, so no distance is left to walk when the callback
        // below frees him after the fade.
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

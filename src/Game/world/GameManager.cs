namespace Vantor;

/// <summary>The controller of the world: the present map, the party on it, and whether the world stands still.</summary>
public sealed partial class GameManager : Component
{
    /// <summary>None outside the world scene.</summary>
    public static GameManager instance = null!;
    public static GameManager? GetInstance() => instance;

    /// <summary>Carries a <see cref="CameraFollow"/>.</summary>
    public Entity? gameSceneCamera;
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

    /// <summary>0 to 2, as in <see cref="SavePlayer.gameSpeed"/>.</summary>
    [NotBuilt] public static void ApplyGameSpeed(int gameSpeed) { }
    [NotBuilt] public static void ApplyGameVolume(int gameVolume) { }
}

/// <summary>On the world's camera.</summary>
public sealed class CameraFollow : Component
{
    /// <summary>None: the camera stays where it is.</summary>
    public Entity? target;

    protected override void LateTick()
    {
        if (target.Exists()) Entity.Position = new(target.Position.X - 0.5f, target.Position.Y, Entity.Position.Z);
    }
}

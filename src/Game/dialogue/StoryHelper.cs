namespace Vantor;

public enum MovementType { MoveUp, MoveDown, MoveLeft, MoveRight, FaceUp, FaceDown, FaceLeft, FaceRight }

/// <summary>Steps of cutscenes.</summary>
public sealed class StoryHelper : Component
{
    public static StoryHelper instance = null!;
    public static StoryHelper? GetInstance() => instance;

    /// <summary>A cutscene runs; the main menu stays closed.</summary>
    public bool isStorying;

    protected override void Created() => instance = this;

    /// <summary>A cutscene begins; the world stands still.</summary>
    public static void OnStart() => GameManager.instance.isPause = instance.isStorying = true;
    public static void OnEnd() => GameManager.instance.isPause = instance.isStorying = false;

    /// <summary>Walks and turns an object, one step after the other.</summary>
    [NotBuilt] public static void HandleMovement(Entity mover, List<MovementType> movements, Action? onfinish) => onfinish?.Invoke();
    public static void HandleMovement(Entity mover, Action? onfinish, List<MovementType> movements) => HandleMovement(mover, movements, onfinish);
    public static MovementType GetMovementType(float dx, float dy) => (dx, dy) switch
    {
        (0, 1) => MovementType.MoveUp, (0, -1) => MovementType.MoveDown, (-1, 0) => MovementType.MoveLeft, (1, 0) => MovementType.MoveRight,
        _ => MovementType.FaceUp,
    };

    /// <summary>Game time.</summary>
    [NotBuilt] public static void Wait(float seconds, Action? onfinish) => onfinish?.Invoke();
}

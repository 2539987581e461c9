namespace Vantor;

/// <summary>Moves its object freely instead of cell by cell. Doors with a wing know it.</summary>
public sealed class PlayerControl : Component
{
    /// <summary>Seconds of one step of the walk.</summary>
    public const float CONST_WALK_DELTATIME = 0.001f;

    public static PlayerControl instance = null!;
    public static PlayerControl? GetInstance() => instance;

    public string? onPressDirection;
    public float moveSpeed = 10;
    public SpriteRenderer? spriteRender;
    public CharacterConfig? walkSpriteConfig;
    public string directionRecord = "Down";
    /// <summary>Where it walks.</summary>
    public Vector3 movingVector;
    /// <summary>Walking or held: buttons are ignored.</summary>
    public bool moveing;
    public PlayerControlFace? playerControlFace;

    protected override void Created() => instance = this;

    /// <summary>One unit that way.</summary>
    [NotBuilt] public void PressDirection(string direction) { }
    [NotBuilt] public void GoToPoint(Vector3 point, Action? finish) => finish?.Invoke();
    public void ReleaseDirection() => onPressDirection = null;
    /// <summary>Holds it until <see cref="CanMove"/>.</summary>
    public void StopMove() => (moveing, movingVector) = (true, Vector3.Zero);
    public void CanMove() => moveing = false;
    public int FixIndex(int index, int length) => index < length ? index : 0;
}

/// <summary>Reaches half a cell ahead and opens the doors there.</summary>
public sealed class PlayerControlFace : Component
{
    public string direction = "Down";

    [NotBuilt] public void SetDirection(string direction) => this.direction = direction;
}

/// <summary>Walking frames, as many for each direction.</summary>
public sealed class CharacterConfig : Component
{
    public string customNameId = "", nameCn = "";
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
}

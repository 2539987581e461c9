namespace Vantor;

/// <summary>The walking pictures of somebody on the map: four frames for each direction, the first one stands.</summary>
[Content]
public sealed class ActorMoveSpriteSO
{
    /// <summary>"Image/People/…": a sheet with "up0" to "up3" and so on.</summary>
    public string sheet = "";

    Sprite[]? _up, _down, _left, _right;

    public Sprite[] spriteArrUp => _up ??= Frames("up");
    public Sprite[] spriteArrDown => _down ??= Frames("down");
    public Sprite[] spriteArrLeft => _left ??= Frames("left");
    public Sprite[] spriteArrRight => _right ??= Frames("right");

    Sprite[] Frames(string direction) => [.. Enumerable.Range(0, 4).Select(i => Sprite.Get($"{sheet}/{direction}{i}")).OfType<Sprite>()];
}

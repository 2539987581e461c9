namespace Vantor;

/// <summary>A raised cell that can be entered from some sides only: a ledge to jump down from, a step behind a counter.</summary>
public sealed class PlatformControl : Component
{
    /// <summary>The sides on which one may come: whoever walks down comes from above.</summary>
    public bool openUp, openLeft, openRight, openDown;

    /// <summary>Whether somebody walking that way may enter.</summary>
    public bool CanMove(Vector2 direction) =>
        direction == -Vector2.UnitY && openUp || direction == Vector2.UnitX && openLeft
        || direction == -Vector2.UnitX && openRight || direction == Vector2.UnitY && openDown;
}

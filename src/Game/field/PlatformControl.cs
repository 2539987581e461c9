namespace Vantor;

/// <summary>A raised cell, open on some sides.</summary>
public sealed class PlatformControl : Component
{
    /// <summary>Whether somebody walking that way may enter.</summary>
    [NotBuilt] public bool CanMove(Vector2 direction) => true;
}

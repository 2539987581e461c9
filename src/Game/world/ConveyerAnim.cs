namespace Vantor;

/// <summary>A cell of a conveyor belt.</summary>
public sealed class ConveyerAnim : Component
{
    /// <summary>Whether somebody walking that way may enter.</summary>
    [NotBuilt] public bool CanMove(Vector2 direction) => true;
}

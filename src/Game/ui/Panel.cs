namespace Vantor;

/// <summary>Whatever opens over the game and reads buttons.</summary>
[NotBuilt]
public abstract class Panel : Component;

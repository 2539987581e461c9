namespace Vantor;

/// <summary>A button of the pad, with the keys that do the same.</summary>
public sealed class ButtonExtension : Component
{
    /// <summary>In one frame only.</summary>
    [NotBuilt] public bool IsClick() => false;
    [NotBuilt] public bool IsPressing() => false;
}

/// <summary>Lights up when its button is used.</summary>
public sealed class BtnAnim : Component
{
    [NotBuilt] public void Active() { }
}

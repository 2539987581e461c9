namespace Vantor;

/// <summary>On maps where a tank stands to be found: the save holds it, at its place until somebody has named it.</summary>
[NotBuilt]
public sealed class TankDataFix : Component
{
    /// <summary>The chassis id, which is also the tank's.</summary>
    public string tankId = "";
    /// <summary>Its starting place.</summary>
    public int tankIndex;
}

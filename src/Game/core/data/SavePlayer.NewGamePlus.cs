namespace Vantor;

/// <summary>The next play-through (周目) with the same party, and the player's three settings. The settings do not save by themselves.</summary>
public sealed partial class SavePlayer
{
    [NotBuilt] public void OnNewZhoumu() { }

    [NotBuilt] public void ChangeGameSpeed() { }
    [NotBuilt] public void ChangeGameVolume() { }
    [NotBuilt] public void ChangeGameDifficulty() { }

    /// <summary>Factor on all drops.</summary>
    public float GetDropRateFix() => gameDifficulty switch { 0 => 0.5f, 1 => 1, 2 => 1.5f, _ => 2 };
    /// <summary>What a won battle adds to <see cref="legendAttention"/>.</summary>
    public float GetLegendAttentionBase() => gameDifficulty switch { 0 => 0.01f, 2 => 0.03f, 3 => 0.04f, _ => 0.02f };
}

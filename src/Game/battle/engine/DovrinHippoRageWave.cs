namespace Vantor;

/// <summary>When the yellow hippos of Dovrin are beaten, a wave of enraged pink ones takes their place.</summary>
public sealed class DovrinHippoRageWave
{
    public const string YellowId = "Enemy_REGION_HIPPO", PinkId = "Enemy_REGION_HIPPO_RAGE";

    /// <summary>The opening group, when it holds nothing else.</summary>
    public readonly List<Battler> yellow = [];
    public bool spawned;

    [NotBuilt] public void Arm(List<Battler> openingEnemies) { }
    /// <summary>True when the wave has come and the battle goes on.</summary>
    [NotBuilt] public bool TrySpawn(BattleManager manager) => false;
}

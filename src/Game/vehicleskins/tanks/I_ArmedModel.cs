namespace VantorNet.WorldBoss;

/// <summary>A tank model whose weapons belong to its picture. They move while an attack in a skin is shown.</summary>
public interface I_ArmedModel
{
    /// <summary>Where the weapons of a kind fire from, in the world. 0 main gun, 1 second weapon, 2 special weapon.</summary>
    Vector3[] Muzzles(int category);
    /// <summary>The weapons at a moment of the attack.</summary>
    /// <param name="launch">When the first shot leaves.</param>
    /// <param name="gap">From shot to shot.</param>
    void EvaluateRecoil(int category, float time, float launch, float gap);
    void ResetRecoil();
}

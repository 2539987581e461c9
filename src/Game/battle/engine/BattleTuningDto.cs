/*
 * Carries optional values from JSON or key lines to BattleTuning, which ignores null and clamps
 * finite numbers to its limits.
 */
namespace Vantor;

/// <summary>New values for <see cref="BattleTuning"/>. What is left out stays as it is.</summary>
public sealed class BattleTuningDto
{
    public bool? poyingEnabled;
    public float? poyingBaseMul, poyingStarCoef, poyingCritAdd;
    public string? poyingAmmoId;
    public bool? worldBossBreakBuffsEnabled;
    /// <summary>
    /// Taken only with exactly ten entries that, once clamped to at least 0, sum above 0.
    /// </summary>
    public int[]? worldBossBreakWeights;
    public float? tankPartHpScale, tankDipanHpScale, playerTankDamageScale, enemyTankDamageScale, overflowToActorRate, partBreakMinDamage;
    public bool? enemyBattleMutate, showDamageFloat;
    public float? floatSize, floatRise, floatDur, floatCritScale;
    /// <summary>
    /// Chances summing above 1 are scaled: double 0.9 and single 0.3 become 0.75 and 0.25.
    /// </summary>
    public float? mutateHpThresholdRatio, mutateDoubleChance, mutateSingleChance;
    public float? enemyDropRateScale, legendDropRateScale;
    /// <summary>
    /// Unlike a blank poyingAmmoId, blank text here takes effect and selects the random drop.
    /// </summary>
    public string? legendDropItemId;
    public float? enemyPowerScale, goldDamageScale, goldDamageCapPct, zhongzhanProcRate;
}

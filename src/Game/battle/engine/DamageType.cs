namespace Vantor;

/// <summary>The elements as in <see cref="AttackProperty"/>, and healing.</summary>
public enum DamageType { Normal, Fire, Ice, Electricity, Sound, Gas, Laser, Heal }

namespace Vantor;

/// <summary>How strong the event's own enemies are. The boss's life, attack and defence come from the server.</summary>
public sealed class WorldBossPreludeSettings : Component
{
    public WbRemnantNumbers marsh = new(), hospital = new(), boss = new();

    public static WorldBossPreludeSettings Load() => Templates.Need("WorldBoss/PreludeSettings").Need<WorldBossPreludeSettings>();
}

[Content]
public sealed class WbRemnantNumbers
{
    public int level, hp, atk, def, speed, hit, miss, exp, gold;
    public float missRate, criticalRate = 0.05f;
}

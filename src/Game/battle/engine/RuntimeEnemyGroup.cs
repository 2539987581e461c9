namespace Vantor;

/// <summary>Makes groups of enemies from a description. Whoever fights them treats them like groups from content.</summary>
public static class RuntimeEnemyGroup
{
    // Places in the group for one to six enemies: x and y in turn.
    public static readonly float[] Formation1 = [-0.04f, -1.43f];
    public static readonly float[] Formation2 = [-1.56f, 0.76f, 0.94f, 0.76f];
    public static readonly float[] Formation3 = [-1.88f, 0.89f, -0.07f, 0.89f, 1.8f, 0.89f];
    public static readonly float[] Formation4 = [-1.75f, -1.25f, -1.75f, 0.25f, 0.39f, -1.25f, 0.39f, 0.25f];
    public static readonly float[] Formation5 = [-1.88f, 0.59f, -1.67f, -2.79f, -0.07f, 0.59f, 0.89f, -2.79f, 1.64f, 0.59f];
    public static readonly float[] Formation6 = [-2, -1.94f, -2, -0.44f, -2, 1.06f, 0, -1.94f, 0, -0.44f, 0, 1.06f];

    /// <summary>To be taken away after its battle.</summary>
    public static Entity? LastBuilt { get; private set; }

    [NotBuilt] public static Entity? Build(BattleSpec? spec) => null;
    [NotBuilt] public static Entity? BuildJson(string? specJson) => null;
    /// <summary>The enemy's definition; made and registered for a unit that has none.</summary>
    [NotBuilt] public static string? ResolveUnitId(BattleSpecUnit u, int index) => null;
    [NotBuilt] public static Vector2 FormationSlot(int count, int index) => Vector2.Zero;
    /// <summary>The place furthest to the left.</summary>
    [NotBuilt] public static float LeftColumnLocalX(int count) => 0;
    [NotBuilt] public static Sprite? GetEnemyBattleSprite(string? id) => null;

    public static void DestroyLastBuilt()
    {
        LastBuilt?.Destroy();
        LastBuilt = null;
    }
}

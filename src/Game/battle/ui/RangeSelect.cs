namespace Vantor;

// Overlays for weapons that hit an area. Each tells who stands in it.

public sealed class RangeSelectSector : Component
{
    public static RangeSelectSector instance = null!;
    public static RangeSelectSector? GetInstance() => instance;

    [NotBuilt] public void Open(List<Battler> targets, Vector3 startpos, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih) => onfinsih([]);
}

public sealed class RangeSelectCircle : Component
{
    public static RangeSelectCircle instance = null!;
    public static RangeSelectCircle? GetInstance() => instance;

    [NotBuilt] public void Open(List<Battler> targets, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih) => onfinsih([]);
}

public sealed class RangeSelectLine : Component
{
    public static RangeSelectLine instance = null!;
    public static RangeSelectLine? GetInstance() => instance;

    [NotBuilt] public void Open(List<Battler> targets, Vector3 startpos, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih) => onfinsih([]);
}

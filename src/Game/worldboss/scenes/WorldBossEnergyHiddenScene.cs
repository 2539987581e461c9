namespace Vantor;

/// <summary>What a shadow has left on the ground. Only the detector shows it, and only who stands on it can pick it up.</summary>
public sealed class WorldBossEnergyHiddenScene : Component, I_Event
{
    static readonly Dictionary<(string, int), Entity> _revealed = [];

    WbEnergyHidden _point = null!;
    WorldBossOnlineServices _owner = null!;

    static (string, int) KeyOf(WbEnergyHidden point) => (point.shadowKey!, point.index);
    bool IsThere => _owner.Live && _owner.Energy?.open == 1 && _owner.Shadows?.hidden?.Any(point => KeyOf(point) == KeyOf(_point)) == true;

    public static void Reveal(WorldBossOnlineServices services, Entity map, IEnumerable<WbEnergyHidden> points)
    {
        foreach (var point in points)
        {
            if (_revealed.GetValueOrDefault(KeyOf(point)).Exists()) continue;
            var mark = map.Add(new Entity("可调查的残念") { Layer = MapLayer.TileEvent, LocalPosition = new(point.x + 0.5f, point.y + 0.5f, -1) });
            mark.Add<BoxShape>().Size = new(0.55f);
            var scene = mark.Add<WorldBossEnergyHiddenScene>();
            (scene._point, scene._owner) = (point, services);
            WorldBossMapMarker.Attach(mark);
            _revealed[KeyOf(point)] = mark;
        }
    }

    protected override void FrameTick() { if (!IsThere) Entity.Destroy(); }

    /// <summary>A mark that is remembered for longer would keep its whole map in memory.</summary>
    protected override void Destroyed() { if (_revealed.GetValueOrDefault(KeyOf(_point)) == Entity) _revealed.Remove(KeyOf(_point)); }

    public void ExcuteEvent(Action onFinish)
    {
        onFinish();
        if (IsThere) WorldBossFeature.AskOnMap(() => _owner.InvestigateHidden(_point), () => WorldBossPreludeScene.Message(_owner.Message));
    }
}

namespace Vantor;

/// <summary>The shadows on which units stand. They are no part of the units, so a hit does not shake them.</summary>
public sealed class BattleShadows : Component
{
    const int BehindUnits = -100;
    /// <summary>In pixels of the art, as the pictures are named.</summary>
    static readonly int[] Widths = [20, 40, 70, 100, 140];

    sealed record Shadow(Battler Unit, TankStat? Tank, SpriteRenderer Picture);

    readonly List<Shadow> _shadows = [];

    protected override void LateTick()
    {
        if (BattleManager.GetInstance() is not { } battle) return;
        for (int i = _shadows.Count - 1; i >= 0; i--)
        {
            var (unit, tank, picture) = _shadows[i];
            if (unit.Exists() && unit.Entity.Shown && unit.tankStat == tank && battle.battlers.Contains(unit)) { picture.Entity.Position = unit.GetDefAnimPos(true); continue; }
            picture.Entity.Destroy();
            _shadows.RemoveAt(i);
        }
        if (_shadows.Count == battle.battlers.Count) return;
        foreach (var unit in battle.battlers)
            if (unit.Exists() && unit.Entity.Shown && !_shadows.Exists(shadow => shadow.Unit == unit)) Cast(unit);
    }

    /// <summary>The width stays as it is now, whatever the unit does with its arms.</summary>
    void Cast(Battler unit)
    {
        if (BattleCombatText.Watch(unit) is not { } text || !text.TryModelBounds(out var body)) return;
        var picture = Entity.Add(new Entity("Shadow") { Layer = unit.Entity.Layer }).Add<SpriteRenderer>();
        picture.Order = BehindUnits;
        float width = (body.Max.X - body.Min.X) * BattleManager.PixelsPerUnit;
        // Around a member on foot his picture has room for arms.
        if (unit.tankStat == null && unit.actorConfig?.IsPeopleRace() == true) width /= 2;
        picture.Sprite = Sprite.Get("Image/Effect/shadow/" + Widths.MinBy(each => Math.Abs(each - width)));
        picture.Entity.Position = unit.GetDefAnimPos(true);
        _shadows.Add(new(unit, unit.tankStat, picture));
    }
}

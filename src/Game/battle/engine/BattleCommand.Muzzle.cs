namespace Vantor;

/// <summary>Where a tank's weapon fires from. The model has "hole1" to "hole5", each with the looks of its weapons.</summary>
public sealed partial class BattleCommand
{
    /// <summary>The log has the warning about a hole without a look.</summary>
    bool _badHoleWarned;

    /// <summary>Seen from the user's place.</summary>
    public Vector3 GetTankFirePos()
    {
        if (WorldBossVehicleSkinFx.TryMuzzleWorld(this, out var muzzle)) return FromUser(muzzle);
        if (user.Entity.Find("TankInstance") is not { } tank) return Vector3.Zero;

        int category = WorldBossVehicleSkins.Category(this);
        if (tank.Get<ApprovedVehicleVisual>()?.Muzzle(category) is { } approved) return FromUser(approved.Position);
        if (category >= 0 && tank.Get<DesertApprovedVisual>()?.Parts(category) is [var port, ..]) return FromUser(port.Position);

        if (tank.Find($"hole{holeIndex + 1}") is not { ChildCount: > 0 } hole) return Vector3.Zero;
        if (hole.FirstShownChild is { } shown) return MuzzleOffsetFromUser(shown);
        WarnBadTankHoleOnce(hole);
        return MuzzleOffsetFromUser(hole.Child(0)!);
    }

    /// <summary>A weapon's first child is its muzzle. The desert ship recoils.</summary>
    public Vector3 MuzzleOffsetFromUser(Entity part)
    {
        if (part.GetAbove<DesertShipVisual>() is not { } ship) return FromUser((part.Child(0) ?? part).Position);
        var muzzle = ship.MuzzleWorld(part);
        if (!WorldBossVehicleSkins.Selected(this)) ship.Fire(part);
        return FromUser(muzzle);
    }

    Vector3 FromUser(Vector3 place) => user.Exists() ? place - user.Entity.Position : place;

    public void WarnBadTankHoleOnce(Entity hole)
    {
        if (_badHoleWarned) return;
        _badHoleWarned = true;
        var names = string.Join(',', hole.Children.ToArray().Select(child => child.Name));
        Log.Warning($"[Battle] 战车挂点孔位 {hole.Name} 下没有任何激活的武器外观（实际子节点={names}），开火位置已退回该孔第一个子节点 → 请检查底盘 prefab 的 Main/Second/Special 命名是否合约定（用户：{(user.Exists() ? user.GetBattlerName() : "?")}）");
    }
}

namespace Vantor;

/// <summary>Where a tank's weapon fires from. The model has "hole1" to "hole5", each with the looks of its weapons.</summary>
public sealed partial class BattleCommand
{
    /// <summary>The log has the warning about a hole without a look.</summary>
    bool _badHoleWarned;

    /// <summary>Seen from the user's place.</summary>
    public Vector3 GetTankFirePos()
    {
        if (user.Entity.Find("TankInstance") is not { } tank) return Vector3.Zero;

        if (WorldBossVehicleSkins.Category(this) is >= 0 and var category && tank.Get<LayeredVisual>() is I_ArmedModel model) return FromUser(model.Muzzles(category)[0]);

        if (tank.Find($"hole{holeIndex + 1}") is not { ChildCount: > 0 } hole) return Vector3.Zero;
        if (hole.FirstShownChild is { } shown) return MuzzleOffsetFromUser(shown);
        WarnBadTankHoleOnce(hole);
        return MuzzleOffsetFromUser(hole.Child(0)!);
    }

    /// <summary>A weapon that belongs to the tank's picture recoils.</summary>
    public Vector3 MuzzleOffsetFromUser(Entity part)
    {
        if (part.GetAbove<DesertShipVisual>() is not { } ship) return FromUser((part.Find("muzzle") ?? part).Position);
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

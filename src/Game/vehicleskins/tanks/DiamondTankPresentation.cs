namespace Vantor;

/// <summary>How menus and battles show the tanks that are bought with diamonds, whose pictures are larger than others.</summary>
public static class DiamondTankPresentation
{
    /// <summary>In the order of the catalogue.</summary>
    public static readonly string[] Ids = ["tank_smzz", CrimsonId, ThunderId];
    public const string ThunderId = "tank_ltcj", CrimsonId = "tank_xslm";
    /// <summary>The red one stands lower, so that its roof stays below the names of others.</summary>
    const float CrimsonBattleDrop = 0.22f;
    const string ArtName = "DiamondTankArt";

    public static bool IsDiamond(string? chassisId) => Ids.Contains(chassisId);

    /// <summary>These pictures are wide: they keep their shape wherever they are shown.</summary>
    public static bool HasLargePicture(string? chassisId) => IsDiamond(chassisId) || chassisId == "no6";

    /// <summary>The pictures of the party's own large tanks are read while the world appears. Later a menu or a battle would stop for a moment.</summary>
    public static void LoadAhead(SavePlayer save)
    {
        if (save.tanks.FindAll(tank => HasLargePicture(tank.dipanId)) is { Count: > 0 } large)
            Assets.LoadAhead(large.Select(tank => Portrait(DataUtil.GetTankConfigSafe(tank.dipanId))?.Picture.Name ?? "").Distinct());
    }

    public static Sprite? Portrait(TankConfig? config) =>
        config == null ? null : (config.id == "tank_smzz" ? DesertApprovedVisual.Picture : ApprovedVehicleVisual.Picture(config.id)) ?? config.lookChu;

    /// <summary>Canvas units for a pixel of such a picture, whose art is enlarged: then its art pixels are as large as those of the panels.</summary>
    public static float InterfacePixel(Sprite portrait) => Ui.ArtPixel * BattleManager.PixelsPerUnit / portrait.PixelsPerUnit;

    // ---- Battles ----
    public static void PlaceBattleModel(Entity instance, string chassis) =>
        instance.LocalPosition = instance.LocalPosition with { Y = chassis == CrimsonId ? -CrimsonBattleDrop : 0 };

    /// <summary>From the unit to its model: hits and numbers appear there.</summary>
    public static Vector3 BattleModelOffset(Battler unit)
    {
        if (unit.tankStat?.dipanId != CrimsonId) return PveFormationOffset(unit);
        return unit.Entity.Find(TankModel.Name) is { } model ? new(0, model.Position.Y - unit.Entity.Position.Y, 0) : default;
    }

    public static Vector3 PveFormationOffset(Battler unit) =>
        IsDiamond(unit.tankStat?.dipanId) && IsPlainBattle && unit.Entity.Find(TankModel.Name) is { } model ? model.Position - unit.Entity.Position : default;

    /// <summary>Against monsters, alone, and not a boss.</summary>
    static bool IsPlainBattle => !BattleRules.PvpMode && !BattleParam.isBoss && !WorldBossBattle.Active
        && !TeamBattleClient.HasRemoteMate && !TeamBattleClient.RemoteSyncMode && string.IsNullOrEmpty(BattleParam.storySoloActorId);

    public static void AlignPveFormation(BattleManager? battle) { if (battle != null && IsPlainBattle) battle.AlignArenaThunderTanks(); }

    // ---- The page of a chassis ----
    /// <summary>A large picture takes the left half of the page, and the cells make room.</summary>
    public static void UpdateDetail(Entity content, TankConfig? config)
    {
        if (content.Find("Properties") is not { } cells) return;
        bool isLarge = IsDiamond(config?.id);
        var art = content.Find(ArtName);
        if (isLarge && Portrait(config) is { } portrait)
        {
            art ??= Ui.Picture(content, ArtName, "L/C", 310, -40, 0, 0).Entity;
            art.Need<Image>().Sprite = portrait;
            art.Need<Rect>().Size = new Vector2(portrait.Area.Width, portrait.Area.Height) * InterfacePixel(portrait);
        }
        if (content.Find(ArtName) is { } picture) picture.On = isLarge;

        float left = isLarge ? 540 : 0, width = isLarge ? 234 : 504;
        foreach (var (i, cell) in cells.Children.ToArray().Index())
        {
            var (rect, text) = (cell.Need<Rect>(), cell.Child(0)!);
            (rect.Place, rect.Width) = (rect.Place with { X = left + (width + 12) * (i % 2) }, width);
            (text.Need<Rect>().Place, text.Need<Rect>().Width) = (new(isLarge ? 12 : 24, 0), width - (isLarge ? 20 : 44));
            text.Need<Text>().FontSize = isLarge ? TextSize.Hint : TextSize.Row;
        }
    }
}

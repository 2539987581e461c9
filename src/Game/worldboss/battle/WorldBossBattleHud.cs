namespace Vantor;

/// <summary>Tells in battle which element breaks the shield, and what the party has gained by breaking it.</summary>
public sealed class WorldBossBattleHud : Component
{
    /// <summary>It stands on the menu.</summary>
    const float OverMenu = 310;

    /// <summary>It goes with the battle.</summary>
    public static void Show()
    {
        var canvas = BattleCanvasManager.instance.Entity;
        if (canvas.Find(nameof(WorldBossBattleHud)) == null) canvas.Add(Blueprint());
    }

    protected override void LateTick()
    {
        // Above the messages it would cover a unit, and who reads them has nothing to choose.
        var shield = Entity.Need("Shield");
        var unit = BattleManager.instance.battlers.Find(unit => unit.Get<WorldBossAppearance>() != null);
        shield.On = unit != null && !BattleMsgPanel.instance.Entity.Shown;
        if (unit == null) return;
        var (_, stands, element) = WorldBossAppearance.ShieldOf(unit);
        shield.Need("Element").Need<Image>().Sprite = SpriteUtil.GetShuxingSprite(element);
        shield.Need("Info").Need<Text>().Content = (!stands ? "已破盾，可攻击本体" : $"无敌盾 · {StringUtil.GetAttackProperty(element)}属性一击破盾") + (WorldBossBattle.Active ? "　[免疫异常]" : "");
        string benefit = shield.Need("BreakBenefit").Need<Text>().Content = WorldBossBreakBenefits.Line;
        shield.Need("Info").Need<Rect>().Place = new(112, benefit == "" ? -30 : -8);
    }

    /// <summary>The sign is large, since it decides which weapon one takes. Beside the default attack it covers neither a choice nor a unit.</summary>
    static Entity Blueprint()
    {
        var hud = Ui.Box(null, nameof(WorldBossBattleHud));
        hud.Add<WorldBossBattleHud>();
        var shield = Ui.Ground(Ui.Box(hud, "Shield", "B", 282, OverMenu, 748, 106), "box");
        Ui.Ground(Ui.Box(shield, "Bed", "L", 12, 0, 84, 82), "bed");
        Ui.Picture(shield, "Element", "L", 23, 0, 62, 62);
        Ui.Write(Ui.Box(shield, "Info", "TL", 112, -8, 620, 46), size: TextSize.Small, color: Palette.Rust6);
        Ui.Write(Ui.Box(shield, "BreakBenefit", "BL", 112, 8, 620, 46), size: TextSize.Small, color: Palette.Stone6);
        shield.Hide();
        return hud;
    }
}

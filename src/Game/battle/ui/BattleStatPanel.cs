/*
 * Draws one member's battle state by hiding the panel's child pictures and showing the one that
 * fits. Refresh chooses between a figure on foot and a tank. A tank's cell is built when its
 * dipanId is first seen, then found again by that name, and damage icons join it only when first
 * needed. Figures must have built "human" and "dog" before a member on foot is refreshed.
 */
namespace Vantor;

/// <summary>A small picture of what a member is in battle: a person, a dog or a tank, with what is damaged.</summary>
public sealed class BattleStatPanel : Component
{
    public static readonly Vector2 COMPUTER_POS = new(20, -15), ENGINE_POS = new(95, -25), ICON_SIZE = new(80);
    const string UI_SPRITE_FOLDER = "Image/UI";
    const string BrokenShield = "ec_5000";
    const int ShieldSlot = 4;

    public void Refresh(Battler? battler)
    {
        // Hiding first means that an early return leaves the panel blank: for null, for another
        // team, for a race without a figure.
        InitTrans(Entity);
        if (battler?.battlerTeam != BattlerTeam.Player) return;
        if (battler.tankStat is { } tank) { RefreshTank(tank); return; }
        // No config counts as People, so such a member still gets the human figure.
        var race = DataUtil.GetActorConfigForBattle(battler.actorStat!.id)?.race ?? ActorRace.People;
        if (race is not (ActorRace.People or ActorRace.Dog)) return;
        var figure = Entity.Need(race == ActorRace.Dog ? "dog" : "human");
        figure.Show();
        // A shield that gives nothing any more.
        figure.Need("protect").On = battler.actorStat.equiped[ShieldSlot] is { } shield && (shield.id == BrokenShield || battler.IsSilverArmorBroken);
    }

    /// <summary>
    /// Only direct children are hidden. The "protect" picture inside a figure keeps its state,
    /// which is why Refresh sets it both ways.
    /// </summary>
    public static void InitTrans(Entity parent) { foreach (var child in parent.Children) child.Hide(); }

    void RefreshTank(TankStat tank)
    {
        if (string.IsNullOrEmpty(tank.dipanId)) return;
        var cell = Entity.Find(tank.dipanId) ?? BuildTankCell(tank.dipanId);
        // A reused cell still has the icons of its last refresh on, so a repaired part would look
        // damaged without this.
        InitTrans(cell);
        cell.Find("ThunderStatusPortrait")?.Show();
        cell.Show();
        Mark(cell, tank.computer, "computer", COMPUTER_POS);
        Mark(cell, tank.engine, "engine", ENGINE_POS);
    }

    /// <summary>The worst of the parts counts.</summary>
    static void Mark(Entity cell, ItemInstance?[] parts, string kind, Vector2 place)
    {
        // One Broken part outweighs any number of Injure ones: [Injure, Broken] turns on only the
        // broken icon. Empty slots are skipped.
        if (parts.Any(part => part?.tankSituation == TankEquipSituation.Broken)) SetIcon(cell, kind + "_broken", kind, "broken_" + kind, place);
        else if (parts.Any(part => part?.tankSituation == TankEquipSituation.Injure)) SetIcon(cell, kind + "_injure", kind, "injure_" + kind, place);
    }

    public static void SetIcon(Entity cell, string icon, string anchorNode, string spriteId, Vector2 defaultPos) =>
        (cell.Find(icon) ?? AddIcon(cell, icon, anchorNode, spriteId, defaultPos))?.Show();

    static Entity? AddIcon(Entity cell, string icon, string anchorNode, string spriteId, Vector2 defaultPos)
    {
        if (HotRes.LoadSprite(UI_SPRITE_FOLDER, spriteId) is not { } sprite) return null;
        var place = cell.Find(anchorNode)?.Need<Rect>().Place ?? defaultPos;
        return Ui.Picture(cell, icon, "C", place.X, place.Y, ICON_SIZE.X, ICON_SIZE.Y, sprite).Entity;
    }

    Entity BuildTankCell(string dipanId)
    {
        var outline = HotRes.LoadSprite(UI_SPRITE_FOLDER, dipanId + "_C") ?? DataUtil.GetTankConfigSafe(dipanId)?.lookLine;
        var cell = Ui.Picture(Entity, dipanId, "BR", 0, 0, 300, 120, outline);
        cell.Entity.Hide();
        return cell.Entity;
    }

    /// <summary>Who fights on foot.</summary>
    public static void Figures(Entity panel)
    {
        foreach (var name in (string[])["human", "dog"])
        {
            var figure = Ui.Picture(panel, name, "BR", 0, 0, 100, 150, Sprite.Get($"{UI_SPRITE_FOLDER}/{name}"));
            Ui.Picture(figure.Entity, "protect", "C", 0, 0, 60, 60, Sprite.Get(UI_SPRITE_FOLDER + "/protect")).Entity.Hide();
            figure.Entity.Hide();
        }
    }
}

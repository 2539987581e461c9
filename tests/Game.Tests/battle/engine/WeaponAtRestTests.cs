/*
 * Follows the weapon a unit on foot shows while it waits, through equipping, attacking, putting
 * away and falling. The unit has to be in the scene with a sprite of its own before it is set up,
 * and each check goes through Held.
 */
namespace Vantor.Tests;

public class WeaponAtRestTests
{
    const string Slingshot = "ea_0001";

    [Fact]
    public void Who_waits_on_foot_holds_his_first_weapon()
    {
        using var game = TestGame.World();
        BattleStage.Open();
        var save = SaveManager.GetSavePlayer()!;
        var member = save.actors[0];
        (member.hp, member.tankId, member.equiped) = (10, "", new ItemInstance?[HumanGear.Slots]);
        var unit = new Entity("Unit").Add<Battler>();
        unit.Entity.Add<SpriteRenderer>();
        Scenes.Enter(unit.Entity);

        unit.InitForPlayer(member, 0);
        Assert.Null(Held());
        member.equiped[1] = new(Slingshot, 1, false, 0, 0);
        unit.InitForRemotePlayer(member, 0, save);
        Assert.Equal(Slingshot, Held());

        // An attack brings its own one, and who lies on the ground has let go of his.
        unit.ChangeSprite(1);
        Assert.Null(Held());
        unit.ChangeSprite(0);
        ActionUtil.PlayerHoldWeapon(Slingshot, unit);
        Assert.Null(Held());
        ActionUtil.PutWeaponAway(unit);
        Assert.NotNull(Held());
        member.hp = 0;
        unit.UpdateSprite();
        Assert.Null(Held());

        // Runs a frame first, since the picture follows the unit's state only then. A missing
        // child and a hidden one both count as empty hands.
        string? Held()
        {
            Host.Step();
            return unit.Entity.Find(nameof(WeaponAtRest))?.Get<SpriteRenderer>() is { On: true } look ? look.Sprite!.Name : null;
        }
    }
}

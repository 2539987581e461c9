/*
 * Checks what goes into a save and when it counts as changed. PositionSync.Apply copies map and
 * cell from the running world into a SavePlayer; AutoSaveController.Fingerprint turns a save into
 * a value that is compared before and after a change.
 */
namespace Vantor.Tests.core;

public class AutoSaveTests
{
    [Fact]
    public void The_save_knows_the_cell_that_the_leader_walks_to()
    {
        var save = new SavePlayer();
        // With no world there is no place to note, so the save stays untouched. The bare game ends
        // here, before the next one starts.
        using (TestGame.Bare()) PositionSync.Apply(save);
        Assert.Null(save.locId);

        using var game = TestGame.World();
        var world = GameManager.instance;
        world.player!.Position = new(3.9f, -1.2f, 0);
        world.player.Need<PlayerContorlNew>().targetPosition = new(4.2f, -1.2f, 0);
        PositionSync.Apply(save);
        // He stands in column 3 at 3.9 but is on his way to 4.2, so the centre of column 4 is
        // saved.
        Assert.Equal((world.activeGameSceneId, 4.5f, -1.5f), (save.locId, save.locX, save.locY));
    }

    [Fact]
    public void The_fingerprint_changes_with_what_counts()
    {
        // The tasks are null on purpose: the fingerprint has to cope with a missing list.
        SavePlayer save = new() { actors = [new() { id = "main1" }], tanks = [new() { id = "t" }], items = [new() { id = "potion" }], tasks = null! };
        // The changes pile up on one save, so their order matters: the gun must be in its slot
        // before it moves, the cannon before it loses a shot.
        void Changes(bool expected, Action change)
        {
            string before = AutoSaveController.Fingerprint(save);
            change();
            Assert.Equal(expected, before != AutoSaveController.Fingerprint(save));
        }
        Changes(true, () => save.gold++);
        Changes(true, () => save.items[0].num++);
        Changes(true, () => (save.items, save.warehouseList) = (save.warehouseList, save.items));
        Changes(true, () => save.actors[0].equiped[2] = new() { id = "gun" });
        Changes(true, () => (save.actors[0].equiped[2], save.actors[0].equiped[1]) = (null, save.actors[0].equiped[2]));
        Changes(true, () => save.tanks[0].holes[0] = new() { id = "cannon", ammoNum = 5 });
        Changes(true, () => save.tanks[0].holes[0]!.ammoNum--);
        Changes(true, () => save.tanks[0].ammos.Add(new() { id = "shell" }));
        Changes(true, () => save.eventDic["met"] = 1);
        // A new engine part leaves the fingerprint as it was, unlike a piece put into holes.
        Changes(false, () => save.tanks[0].engine[0] = new() { id = "engine" });
    }
}

/*
 * Checks what is saved without the player asking: the position, the file written after passing a
 * door, and the fingerprint that tells whether anything worth saving has changed. The file is
 * written on another thread, so the test has to finish the writing and then run frames before it
 * looks at the file or the error panel.
 */
namespace Vantor.Tests.economy;

public class AutoSaveTests
{
    [Fact]
    public void The_save_knows_the_cell_that_the_leader_walks_to()
    {
        var save = new SavePlayer();
        // Without a world there is no place to record, and the location must stay null.
        using (TestGame.Bare()) PositionSync.Apply(save);
        Assert.Null(save.locId);

        using var game = TestGame.World();
        var world = GameManager.instance;
        world.player!.Position = new(3.9f, -1.2f, 0);
        // The target decides, not the position, and the centre of its cell is stored: 4.2 gives
        // 4.5 and -1.2 gives -1.5. The position 3.9 would have given 3.5.
        world.player.Need<PlayerContorlNew>().targetPosition = new(4.2f, -1.2f, 0);
        PositionSync.Apply(save);
        Assert.Equal((world.activeGameSceneId, 4.5f, -1.5f), (save.locId, save.locX, save.locY));
    }

    [Fact]
    public void A_program_that_is_killed_has_kept_the_game_since_the_last_door_and_a_full_disk_is_told_once()
    {
        using var game = TestGame.World();
        string file = SaveManager.GetSaveFile(0);
        void GoTo(string map, string place)
        {
            Assert.True(GameManager.instance.OnTP(map, place, needFadeIn: false));
            Host.Frames(60);
            // First the writer is waited for, then two frames let its result, such as an error,
            // reach the game.
            SaveManager.FinishWriting();
            Host.Frames(2);
        }
        GoTo("麦塘", "麦塘旅馆");
        Assert.Equal("麦塘", SaveFile.Read(file).locId);

        Directory.CreateDirectory(file + ".tmp");                               // nothing can be written, as on a full disk
        GoTo("大地图", "大地图-猎人协会");
        TestGame.Until(() => AsidePanel.instance.Entity.Shown);                 // the error comes from another thread
        TestGame.Until(() => { TestGame.Tap(Key.A); return !AsidePanel.instance.Entity.Shown; });
        GoTo("麦塘", "麦塘旅馆");
        // Writing is still blocked here, but the failure was already told and must not be shown
        // again.
        Assert.False(AsidePanel.instance.Entity.Shown);
        Directory.Delete(file + ".tmp");
    }

    [Fact]
    public void The_fingerprint_changes_with_what_counts()
    {
        SavePlayer save = new() { actors = [new() { id = "main1" }], tanks = [new() { id = "t" }], items = [new() { id = "potion" }], tasks = null! };
        // The changes pile up on one save, so their order matters: the gun must lie in slot 2
        // before it can move to slot 1, and the cannon must be mounted before it can fire.
        void Changes(bool expected, Action change)
        {
            string before = AutoSaveController.Fingerprint(save);
            change();
            Assert.Equal(expected, before != AutoSaveController.Fingerprint(save));
        }
        Changes(true, () => save.gold++);
        Changes(true, () => save.items[0].num++);
        // The same things in another place count as a change.
        Changes(true, () => (save.items, save.warehouseList) = (save.warehouseList, save.items));
        Changes(true, () => save.actors[0].equiped[2] = new() { id = "gun" });
        Changes(true, () => (save.actors[0].equiped[2], save.actors[0].equiped[1]) = (null, save.actors[0].equiped[2]));
        Changes(true, () => save.tanks[0].holes[0] = new() { id = "cannon", ammoNum = 5 });
        Changes(true, () => save.tanks[0].holes[0]!.ammoNum--);
        Changes(true, () => save.tanks[0].ammos.Add(new() { id = "shell" }));
        Changes(true, () => save.eventDic["met"] = 1);
        Changes(false, () => save.tanks[0].engine[0] = new() { id = "engine" });
    }
}

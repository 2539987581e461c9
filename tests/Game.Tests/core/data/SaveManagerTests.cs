/*
 * Drives SaveManager through its static calls: three local slots, the backup copy, failing writes,
 * the online save tied to an account, and the batches that hold back writing while mail is
 * claimed. Begin makes a new live save without writing it; only Save, or the closing of a batch,
 * puts it on disk. The tests compare the live save, the slot index, the count of writes and the
 * files in Files.Data.
 */
namespace Vantor.Tests.core;

public class SaveManagerTests
{
    /// <summary>
    /// The name goes under the key "main1", the id of the actor added below, because the save list
    /// takes its label from there.
    /// </summary>
    static SavePlayer Begin(int slot, string name = "雷", int gold = 0)
    {
        SaveManager.New(slot);
        var save = SaveManager.GetSavePlayer()!;
        (save.gold, save.nameDic["main1"]) = (gold, name);
        save.actors.Add(new() { id = "main1", level = 7, hp = 1 });
        return save;
    }
    static int Gold => SaveManager.GetSavePlayer()!.gold;
    /// <summary>
    /// The order counts: the mode and the account must be set before the new save is made, so that
    /// it belongs to that account.
    /// </summary>
    static void BeginOnline(long account)
    {
        SaveManager.OnlineMode = true;
        SaveManager.BindOnlineAccount(account);
        Begin(0, gold: 500);
    }

    [Fact]
    public void Three_slots()
    {
        using var game = TestGame.Bare();
        Begin(2);
        // A new game lives in memory only, so all slots still count as empty until Save is called.
        Assert.Equal((true, 0, 12), (SaveManager.IsAllSaveEmpty(), SaveManager.FindFirstEmptySaveIndex(), SaveManager.GetSavePlayer()!.saveVersion));
        SaveManager.Save();
        // The label starts with the slot number counted from one, so slot 2 appears as "3.".
        Assert.Equal([("1.", "LV:"), ("2.", "LV:"), ("3.雷", "LV:7")], SaveManager.LoadList());

        Begin(0, "", gold: 5);
        SaveManager.Save();
        Begin(1);
        SaveManager.Copy(0, 1);
        // Copying also makes the source the live game: the slot goes from 1 to 0 and the gold from
        // 0 to 5. With all three slots filled, the search for an empty one gives -1.
        Assert.Equal((-1, 0, 5), (SaveManager.FindFirstEmptySaveIndex(), SaveManager.instance!.saveIndex, Gold));
        // An empty name falls back to the actor's id.
        Assert.Equal(("2.main1", "LV:7"), SaveManager.LoadList()[1]);

        SaveManager.Delete(0);
        // Delete removes the slot but leaves the live game alone, whereas DeleteSave below drops
        // the live game as well.
        Assert.Equal((0, 5), (SaveManager.FindFirstEmptySaveIndex(), Gold));
        SaveManager.DeleteSave(1);
        Assert.Null(SaveManager.GetSavePlayer());
        Assert.Equal(["Data2.save"], Directory.GetFiles(Files.Data).Select(Path.GetFileName));
    }

    [Fact]
    public void A_damaged_file_costs_neither_the_live_game_nor_the_copy()
    {
        using var game = TestGame.Bare();
        string file = SaveManager.GetSaveFile(0);
        var save = Begin(0, gold: 1);
        SaveManager.Save();
        save.gold = 2;
        // The second save moves the first to the copy: the file now holds 2 and the .bak holds 1.
        SaveManager.Save();
        File.WriteAllText(file, "RUSTSAV1 cut off");
        Begin(1, gold: 9);
        SaveManager.Load(0);
        Assert.Equal((1, 0), (Gold, SaveManager.instance!.saveIndex));

        SaveManager.GetSavePlayer()!.gold = 3;
        SaveManager.Save();                                                     // the copy stays the one of 1, not the damaged file
        File.WriteAllText(file, "");
        SaveManager.Load(0);
        Assert.Equal(1, Gold);

        File.WriteAllText(file + ".bak", "");
        Begin(1, gold: 9);
        Assert.Equal("这不是本游戏的存档。", Assert.Throws<InvalidDataException>(() => SaveManager.Load(0)).Message);
        Assert.Throws<FileNotFoundException>(() => SaveManager.Load(2));
        // Neither failed load has touched the live game, so a save must be read completely before
        // it replaces the current one.
        Assert.Equal((9, 1), (Gold, SaveManager.instance!.saveIndex));
        Assert.Equal(("1.存档损坏", "LV:"), SaveManager.LoadList()[0]);
    }

    [Fact]
    public void A_save_that_fails_says_so_and_leaves_the_last_one()
    {
        using var game = TestGame.World();
        var save = Begin(0, gold: 1);
        SaveManager.Save();
        save.gold = 2;
        // Saving writes to this .tmp name first, so a directory in its place makes the write fail
        // before the real file is touched.
        string blocked = SaveManager.GetSaveFile(0) + ".tmp";
        Directory.CreateDirectory(blocked);                                     // nothing can be written, as on a full disk
        Assert.ThrowsAny<Exception>(SaveManager.Save);
        Directory.Delete(blocked);
        Assert.True(AsidePanel.instance.Entity.Shown);
        // The count of writes stays at 1, since only finished writes are counted, and the file
        // still holds the first save.
        Assert.Equal((1, 1), (SaveManager.LocalPhysicalWrites, SaveFile.Read(SaveManager.GetSaveFile(0)).gold));
    }

    [Fact]
    public void An_online_game_stays_with_its_account()
    {
        using var game = TestGame.Bare();
        Begin(0, gold: 1);
        SaveManager.Save();
        BeginOnline(42);
        Assert.True(SaveManager.SaveBelongsToCurrentAccount());
        // Online there is one file for each account, and the slot number has no part in its name.
        Assert.Equal(Path.Combine(Files.Data, "DataOnline_42.save"), SaveManager.GetSaveFile(2));
        SaveManager.OnlineMode = false;                                         // the connection is lost for good
        SaveManager.Save();
        // The save still goes to the account's file after the mode is switched off, and the local
        // slot 0 keeps its gold of 1, as the load below shows.
        Assert.Equal(500, SaveManager.ReadOnlineSaveFile(Path.Combine(Files.Data, "DataOnline_42.save"))!.gold);
        SaveManager.BindOnlineAccount(42);
        Assert.Equal(500, Gold);

        SaveManager.Load(0);
        Assert.Equal((1, false), (Gold, SaveManager.SaveBelongsToCurrentAccount()));
        SaveManager.EnterOnlineCloud(new() { gold = 600, actors = [new() { level = 99 }] });
        // A save from the cloud has no local slot, hence -1, and passes through the level cap,
        // which turns 99 into 40.
        Assert.Equal((true, -1, 40), (SaveManager.SaveBelongsToCurrentAccount(), SaveManager.instance!.saveIndex, SaveManager.GetSavePlayer()!.actors[0].level));
        SaveManager.BindOnlineAccount(43);
        // Binding another account drops the live save and its owner, while binding the same one
        // again, as above, keeps it.
        Assert.Equal((null, 0), (SaveManager.instance, SaveManager.SaveOwnerAccountId));
        Assert.Null(SaveManager.ReadOnlineSaveFile(SaveManager.GetOnlineSaveFile()));
    }

    // ---- Mail ----
    static SaveManager.MailReceiptWriteBatch OpenBatch() =>
        SaveManager.mailReceiptWriteBatch = new(SaveManager.instance!, SaveManager.mailReceiptWriteBatch);

    /// <summary>On the game's thread, where awaited work comes back.</summary>
    static void InGame(Action call)
    {
        Host.Post(call);
        Host.Step();
    }

    /// <summary>
    /// Completing a batch writes a snapshot in the background. The later change to 3 is therefore
    /// missing from the file, unless it was saved as well; then the older snapshot must not
    /// overwrite the newer file.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]           // a later save was faster
    public void Claimed_mail_is_written_beside_the_game(bool saveAgain, int expected)
    {
        using var game = TestGame.Bare();
        BeginOnline(42);
        var save = SaveManager.GetSavePlayer()!;
        List<string> answers = [];
        void Complete() => answers.Add("done");
        InGame(() =>
        {
            // Success and failure go to the same list, so an error message would break the
            // comparison with "done".
            Assert.True(SaveManager.TryCompleteMailReceiptLocalBatch(OpenBatch(), Complete, answers.Add));
            Assert.Equal(["done"], answers);                                    // nothing was saved, so nothing is written
            var batch = OpenBatch();
            save.gold = 2;
            SaveManager.Save();
            Assert.False(File.Exists(SaveManager.GetOnlineSaveFile()));
            Assert.True(SaveManager.TryCompleteMailReceiptLocalBatch(batch, Complete, answers.Add));
            save.gold = 3;
            if (saveAgain) SaveManager.Save();
        });
        // The answer comes back through the host, so it has to be stepped while waiting, for about
        // five seconds at most.
        for (int i = 0; i < 500 && answers.Count < 2; i++) { Thread.Sleep(10); Host.Step(); }
        Assert.Equal(["done", "done"], answers);
        Assert.Equal(expected, SaveFile.Read(SaveManager.GetOnlineSaveFile()).gold);
        Assert.DoesNotContain(Directory.GetFiles(Files.Data), file => file.EndsWith(".tmp"));
    }

    [Fact]
    public void Batches_close_from_the_inside()
    {
        using var game = TestGame.Bare();
        BeginOnline(42);
        MailBatchesAreOff();
        SaveManager.MailReceiptWriteBatch outer = OpenBatch(), inner = OpenBatch();
        SaveManager.Save();
        // An inner batch cannot be completed on its own, because the outer one still holds the
        // writing back.
        Assert.False(SaveManager.TryCompleteMailReceiptLocalBatch(inner, () => { }, _ => { }));
        // Closing the outer batch while the inner is open has no effect. The inner one then hands
        // its pending save outward, and the single write happens when the outer closes last.
        outer.Dispose();
        Assert.False(outer.disposed);
        inner.Dispose();
        Assert.Equal((true, 0), (outer.pending, SaveManager.LocalPhysicalWrites));
        outer.Dispose();
        Assert.Equal((null, 1), (SaveManager.mailReceiptWriteBatch, SaveManager.LocalPhysicalWrites));

        static void MailBatchesAreOff() => Assert.Null(SaveManager.BeginMailReceiptLocalBatch());   // nothing is being claimed
    }

    [Fact]
    public void A_snapshot_is_a_save_of_its_own()
    {
        var sword = new ItemInstance { id = "sword", devourSteps = [[1]] };
        var hero = new ActorStat { id = "main1", skills = [new()] };
        hero.equiped[0] = sword;
        var save = new SavePlayer { actors = [hero], initActorStatDic = new() { ["main1"] = hero }, items = [sword], tanks = [new()], wantedRecords = [new()], tasks = [new()] };
        var copy = SaveManager.CaptureMailLocalSnapshot(save);
        Assert.Equal(SaveFile.ToBytes(save), SaveFile.ToBytes(copy));
        // The sword is in the bag and on the hero, and must be one object in the copy too; copying
        // each reference separately would make two.
        Assert.Same(copy.items[0], copy.initActorStatDic["main1"].equiped[0]);
        sword.devourSteps[0][0] = 2;
        hero.skills[0].skillLevel = 5;
        Assert.Equal((1, 0), (copy.items[0].devourSteps![0][0], copy.actors[0].skills[0].skillLevel));
        // A type the copier does not know is refused by name, rather than shared with the live
        // save without notice.
        Assert.Contains("System.Text.StringBuilder", Assert.Throws<NotSupportedException>(() => new SaveManager.LocalWriteSnapshot().Copy(new System.Text.StringBuilder())).Message);
    }
}

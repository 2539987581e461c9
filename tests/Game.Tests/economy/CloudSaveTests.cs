/*
 * Checks how a save travels to the server and back: its text form, the size limit, when uploads
 * start and the proof needed for claiming mail. Calls into CloudSaveManager go through InFrame,
 * and TestServer.Until keeps frames running until the answer has come. A test has to Pull before
 * its uploads are accepted. GameTime is moved by hand, so waiting periods pass at once.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

public sealed class CloudSaveTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// The caller owns both objects. Declaring the server's using after the game's disposes the
    /// server first.
    /// </summary>
    static TestGame Online(out TestServer server)
    {
        var game = TestGame.World(PreviewSave.Begin);
        server = new TestServer();
        server.LogIn("a");
        return game;
    }

    /// <summary>In a frame, as the game does: what is awaited there goes on in frames too.</summary>
    static void InFrame(Action act)
    {
        Host.Post(act);
        Host.Step();
    }

    static CloudSaveManager.PullResult Pull()
    {
        Task<CloudSaveManager.PullResult>? pull = null;
        // The task is only assigned while the frame runs. Blocking on it would stall, since its
        // continuations need further frames; Result is read once it has completed.
        InFrame(() => pull = CloudSaveManager.PullAsync());
        TestServer.Until(() => pull!.IsCompleted);
        return pull!.Result;
    }

    [Fact]
    public void A_save_that_was_read_gives_the_same_text_again()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Save.items[0].affixStar = 3;
        string sent = CloudSaveSerializer.SerializeSave(Save);
        Assert.Equal(sent, CloudSaveSerializer.SerializeSave(CloudSaveSerializer.DeserializeSave(sent)));
        // An unchanged save matches the text it was loaded from, and that very text is returned.
        Assert.Equal(sent, CloudSaveSerializer.MatchLoadedMailBase(Save, sent));
        Assert.DoesNotContain("devourLevel", sent, StringComparison.Ordinal);
        // Refused are a key given twice, a key in the wrong case, an object in place of a number,
        // and an array in place of the whole save.
        foreach (string wrong in (string[])["""{"gold":1,"gold":2}""", """{"Gold":1}""", """{"gold":{}}""", "[]"]) Assert.False(CloudSaveSerializer.HasExactLoadedSchema(wrong));
    }

    /// <summary>
    /// The limit holds for the unpacked size and is inclusive: exactly MaxPlainBytes passes, one
    /// byte more fails. One repeated letter packs so well that the packed length would reveal
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(SaveCodec.MaxPlainBytes, null)]
    [InlineData(SaveCodec.MaxPlainBytes + 1, "解压后超过 8MB 上限")]
    public void A_small_text_may_not_hold_gigabytes(int length, string? wrong)
    {
        Assert.Equal(wrong == null, SaveCodec.TryDecompress(SaveCodec.Compress(new string('a', length)), out string? plain, out string? error));
        // Success gives a text and no error, refusal an error and no text.
        Assert.Equal((wrong, wrong == null), (error, plain != null));
        Assert.False(SaveCodec.TryDecompress("no", out _, out _));
    }

    [Fact]
    public void A_new_hero_is_stored_and_comes_back()
    {
        using var game = Online(out var server);
        using var _ = server;
        // Whoever has not asked what is there may not replace it.
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        Assert.False(CloudSaveManager.UploadInFlight);
        // A new account answers successfully but has no archive yet; this alone unlocks uploading.
        Assert.Equal((true, false), (Pull() is var first ? first.Ok : false, first.Exists));
        Save.gold = 777;
        var piece = new ItemInstance("ea_0001", 1, false, 0, 0);
        Save.items.Insert(0, piece);
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        // This happens while the upload is under way. Place 0 now holds another item, so the id in
        // the answer must follow the piece that was sent and not its place.
        Save.items.Insert(0, new("hf_0001", 1, false, 0, 0));          // the answer names places as they were
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        Assert.StartsWith("EQ-", piece.instanceId, StringComparison.Ordinal);
        server.Restart();
        // The client forgets its session as well, so what Pull gives can only come from what the
        // server kept.
        NetSession.Reset();
        server.LogIn("a");
        CloudSaveManager.ResetSessionState();
        var archive = Pull();
        // The gun is first here, since the upload was taken before the other item was put in
        // front.
        Assert.Equal((777, "ea_0001"), (archive.SavePlayer!.gold, archive.SavePlayer.items[0].id));
    }

    [Fact]
    public void Changes_are_stored_in_good_time_but_never_in_a_battle()
    {
        using var game = Online(out var server);
        using var _ = server;
        Pull();
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        Save.gold = 5;
        // Right after an upload an ordinary change is held back, while a checkpoint goes out at
        // once.
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        Assert.False(CloudSaveManager.UploadInFlight);
        InFrame(CloudSaveManager.PushCheckpointNow);                            // this must not be lost
        Assert.True(CloudSaveManager.UploadInFlight);
        InFrame(CloudSaveManager.PushCheckpointOnPause);                        // it is on its way already
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);

        Assert.True(GameManager.instance.Fight(PrefabUtil.GetEnemyGroupObj("EG_00001"), banEscape: false, onWin: null));
        TestGame.Until(() => GameManager.instance.BattleSceneBusy());
        Save.gold = 6;
        // Gives the save a tank whose parts can be broken during the battle.
        var tank = new TankStat("tank_jipu", idRandom: false);
        Save.tanks = [tank];
        tank.InitOnBattleStart(Save.actors[0]);
        while (tank.hidespList!.Count > 0) tank.OnGetOverDamage(0, forceBreak: true);
        // A minute is enough for the ordinary delay, so only the battle can be what holds the
        // upload back.
        GameTime.Advance(60);
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        Assert.False(CloudSaveManager.UploadInFlight);
        // A pause uploads even during a battle, because the program may not come back.
        InFrame(CloudSaveManager.PushCheckpointOnPause);
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        // The stored tank is whole while the one in memory stays broken.
        var stored = Pull().SavePlayer!;
        // Parts break for this battle only.
        Assert.Equal((6, TankEquipSituation.OK, TankEquipSituation.Broken), (stored.gold, stored.tanks[0].tankSituation, tank.tankSituation));
    }

    [Fact]
    public void A_clock_that_is_set_back_holds_back_no_changes()
    {
        using var game = Online(out var server);
        using var _ = server;
        Pull();
        // The first tick uploads the starting state, so that there is a last upload to measure the
        // delay from.
        InFrame(AutoSaveController.Tick);
        TestServer.Until(() => !CloudSaveManager.HasChanges);
        // The last upload now lies eight hours in the future. A delay measured by the clock alone
        // would hold back the change for that long.
        GameTime.SetUtcNow(GameTime.UtcNow.AddHours(-8));                       // as on a computer with two systems
        Save.gold = 5;
        InFrame(AutoSaveController.Tick);
        TestServer.Until(() => !CloudSaveManager.HasChanges);
        Assert.Equal(5, Pull().SavePlayer!.gold);
    }

    [Fact]
    public void A_refused_upload_is_tried_again_later()
    {
        using var game = Online(out var server);
        using var _ = server;
        Pull();
        server.Lose(7);
        InFrame(CloudSaveManager.MarkDirtyAndPushSoon);
        // Waits until the loss has really happened; moving the time earlier would end nothing.
        TestServer.Until(() => server.HadItsMishaps);
        GameTime.Advance(10);
        TestServer.Until(() => !CloudSaveManager.UploadInFlight);
        // Giving up the upload must not mark the changes as stored.
        Assert.True(CloudSaveManager.LocalHasUnsyncedChanges);
        GameTime.Advance(31);                                            // the lost answer is no longer expected
        InFrame(CloudSaveManager.PushCheckpointNow);
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
    }

    /// <summary>
    /// Tells whether the server confirmed the push, so that it can be repeated until it succeeds.
    /// </summary>
    static bool Store()
    {
        Task<bool>? push = null;
        InFrame(() => push = CloudSaveManager.PushVerifiedIncomeCheckpointAsync());
        TestServer.Until(() => push!.IsCompleted);
        return push!.Result;
    }

    /// <summary>Whoever claims mail names the archive by the server's hash, as long as nothing has changed; and the file that is written then is known to be the server's.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mail_claim_is_proved_against_the_save_that_the_server_has(bool changesMeanwhile)
    {
        using var game = Online(out var server);
        using var _ = server;
        GameManager.instance.isPause = true;
        Pull();
        // The first answer gives ids to new equipment, which changes the save.
        for (int i = 0; i < 2; i++) TestServer.Until(Store);
        string known = CloudSaveManager.LastConfirmedArchiveHash, committed = new('c', 64);

        // Gives the parts of the claim once they are ready. Place 1 holds the archive hash, or
        // null if none can be named; a refusal fails the test with its reason.
        string?[]? Prepare()
        {
            string?[]? parts = null;
            InFrame(() => Assert.True(CloudSaveManager.TryPrepareMailCheckpoint(() => { }, ready => parts = ready, reason => Assert.Fail(reason))));
            TestServer.Until(() => parts != null);
            return parts;
        }
        // Refused as long as no operation checkpoint is held.
        InFrame(() => Assert.False(CloudSaveManager.TryPrepareMailCheckpoint(() => { }, _ => { }, _ => { })));
        long lease = CloudSaveManager.TryBeginOperationCheckpoint();
        Assert.Equal(known, Prepare()![1]);
        Assert.Null(Prepare()![1]);       // it serves once

        // One minute of play is enough to make the save differ from the archive the claim was made
        // against.
        if (changesMeanwhile) Save.gamePastMinutes++;
        bool applied = false;
        InFrame(() => Assert.True(CloudSaveManager.TryBeginCommittedMailReceipt(() => applied = true)));
        TestServer.Until(() => applied);
        CloudSaveManager.SetCommittedMailReceipt($$"""{"mailCommit": {"archiveHash": "{{committed}}"} }""");
        string? hash = CloudSaveManager.TakeCommittedMailReceipt();
        // The new hash is handed out only if the save is unchanged; otherwise it would vouch for
        // contents that the server never had.
        Assert.Equal(changesMeanwhile ? null : committed, hash);
        // With a null hash nothing is remembered, and the hash confirmed before stays valid.
        CloudSaveManager.RememberCommittedMailSnapshot(CloudSaveManager.MailReceiptSnapshotHash(Save), hash, CloudSaveManager.MailReceiptOperationStamp, Save, CloudSaveManager.MailReceiptDirtyRevision, Save.gamePastMinutes);
        Assert.Equal(changesMeanwhile ? known : committed, CloudSaveManager.LastConfirmedArchiveHash);
        CloudSaveManager.EndOperationCheckpoint(lease);
        // Ending the checkpoint clears the stamp, so a later receipt cannot be tied to this
        // operation.
        Assert.Equal(0, CloudSaveManager.MailReceiptOperationStamp);
    }
}

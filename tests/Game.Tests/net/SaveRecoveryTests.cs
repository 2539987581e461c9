/*
 * Covers the way back to a lost account from a save file on this computer: LocalOnlineSave.Scan
 * lists the files, SaveRecoveryPanel sends a chosen one with a form, and the server then accepts
 * the new login. LeaveSave puts such a file into the data folder, and Open and Fill work the panel
 * by keys as a player would. Further tests guard the files themselves, which must not be hidden by
 * damaged ones or overwritten by another account of the same number.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>A lost account comes back with a save that still lies on the computer.</summary>
public sealed class SaveRecoveryTests
{
    /// <summary>
    /// Looked up by its path in the panel at each call, so the panel has to exist and its entities
    /// have to keep these names.
    /// </summary>
    static string Status => SaveRecoveryPanel.GetInstance()!.Entity.Need("Card/Status").Need<Text>().Content;
    static string State(int row) => SaveRecoveryPanel.GetInstance()!.Entity.Need($"Card/ListBox/{row}/State").Need<Text>().Content;

    /// <summary>Other games have their folders beside this one's, so it is the newest of all.</summary>
    static void LeaveSave(long account, int gold)
    {
        // Replaces the hero that SaveManager holds at the moment, so tests call this before they
        // set up the one they play.
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new ActorStat("main1", 12));
        (save.nameDic["main1"], save.gold) = ("石头", gold);
        string path = Path.Combine(Files.Data, $"DataOnline_{account}.save");
        SaveManager.WriteFile(path, save);
        File.SetLastWriteTime(path, DateTime.Now.AddDays(1));
    }

    static void Open(TestServer server)
    {
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.OpenForm();
        // Leaves the text field that the form opens with. Otherwise the keys that follow would not
        // move the cursor.
        TextInput.Edit(TextEdit.Escape);
        Host.Frames(3);
        foreach (int key in (int[])[Key.Up, Key.Up, Key.A]) TestGame.Tap(key, frames: 5);
        Assert.True(SaveRecoveryPanel.IsOpen);
    }

    /// <summary>Enter leads from line to line, and from the last one to the key that sends.</summary>
    static void Fill(params string[] lines)
    {
        // Starts editing at the line where the cursor stands, so the caller has to bring it there
        // first. The last A presses the key that sends.
        TestGame.Tap(Key.A, frames: 3);
        foreach (string line in lines)
        {
            TextInput.Type(line);
            TextInput.Edit(TextEdit.Enter);
            Host.Step();
        }
        TestGame.Tap(Key.A, frames: 3);
    }

    [Fact]
    public void Who_has_only_his_save_file_left_plays_on_with_a_new_password()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        LeaveSave(77, gold: 4321);
        Open(server);
        // Picks the first row, which is the file just left because the newest comes first.
        TestGame.Tap(Key.A, frames: 3);
        Assert.Equal("已选中账号 77（石头），填好下面表单再提交。", Status);
        while (SaveRecoveryPanel.GetInstance()!.Entity.Need("Card/Contact/Cursor") is { On: false }) TestGame.Tap(Key.Down, frames: 3);
        Fill("qq 12345", "lost", "secret", "", "");
        TestServer.Until(() => Status == "存档已恢复，请用新密码登录");
        // From the last key the cursor comes round to the first row, which may have scrolled away.
        TestServer.Until(() =>
        {
            TestGame.Tap(Key.Down, frames: 3);
            return State(0) == "已恢复";
        });

        var (line, _) = server.Enter("lost");
        // The gold is asked from the server over a fresh login, so it shows that the save was
        // taken over there and not merely read here.
        using (line) Assert.Equal("4321", TestServer.Ask(line, 8, new { zip = 0 })["gold"]);
    }

    [Fact]
    public void What_is_missing_is_said_and_nobody_gets_an_account_by_its_name()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        Open(server);
        TestGame.Tap(Key.R, frames: 3);
        TestGame.Tap(Key.A, frames: 3);
        // Each round types on behind what the lines already hold: "five5" and "6" make six
        // characters, "123" and "45678901" make eleven digits. So each round mends one fault and
        // meets the next. With the form complete, the old name "lost" still does not replace the
        // missing file.
        foreach (var (lines, answer) in new (string[], string)[]
        {
            (["lost", "", "qq", "", "", ""], "请填写联系 QQ / 微信 / 手机，方便客服核对。"),
            (["", "", " 12345", "five5", "", ""], "请设置新密码（至少 6 位）。"),
            (["", "", "", "6", "123", ""], "新手机号请填 11 位；不绑就留空。"),
            (["", "", "", "", "45678901", ""], "提交失败：没有存档文件，没法恢复"),
        })
        {
            foreach (string line in lines)
            {
                TextInput.Type(line);
                TextInput.Edit(TextEdit.Enter);
                Host.Step();
            }
            TestGame.Tap(Key.A, frames: 3);
            TestServer.Until(() => Status == answer);
            // One step up for each line leads from the sending key back to the first line.
            foreach (string line in lines) TestGame.Tap(Key.Up, frames: 3);
            TestGame.Tap(Key.A, frames: 3);
        }
    }

    [Fact]
    public void Damaged_and_foreign_files_do_not_hide_the_others()
    {
        using var game = TestGame.Title();
        LeaveSave(5, gold: 1);
        // Its name holds a valid number, so it stays in the list with CanBeSent false. The file
        // below has no number in its name and is left out.
        File.WriteAllText(Path.Combine(Files.Data, "DataOnline_12.save"), "damaged");
        File.WriteAllText(Path.Combine(Files.Data, "DataOnline_old.save"), "");
        // Scan looks into other games' folders too, so what lies outside this test's folder is
        // sorted out.
        var saves = LocalOnlineSave.Scan(out string? error).FindAll(save => save.Path.StartsWith(Files.Data, StringComparison.Ordinal));
        Assert.Null(error);
        Assert.Equal([(5, true), (12, false)], saves.Select(save => (save.AccountId, save.CanBeSent)));
        Assert.StartsWith("读取失败：", saves[1].Name);
    }

    /// <summary>Of two servers, each with accounts of its own, or of one that has lost its data.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_hero_whose_account_has_the_same_number_is_written_over_nobody(bool isNew)
    {
        using var game = TestGame.Title();
        LeaveSave(5, gold: 4321);
        // Binds the number that the file already has, so the saves below aim at the same name.
        SaveManager.BindOnlineAccount(5);
        SaveManager.OnlineMode = true;
        if (isNew) SaveManager.New(0); else SaveManager.EnterOnlineCloud(new() { nameDic = { ["main1"] = "铁锅" } });
        // Saves several times, because a copy put aside at the first save has to outlast the later
        // ones as well.
        for (int i = 0; i < 3; i++) SaveManager.SaveLocalCheckpoint();
        Assert.Contains(LocalOnlineSave.Scan(out _), save => save.Path.StartsWith(Files.Data, StringComparison.Ordinal) && (save.Name, save.Save?.gold) == ("石头", 4321));
    }

    [Fact]
    public void Each_server_gives_its_accounts_numbers_of_their_own()
    {
        using var game = TestGame.Bare();
        var numbers = new List<long>();
        for (int i = 0; i < 2; i++)
        {
            // Each server is gone before the next one starts, and both get the same two names.
            // Numbers counted from a fixed start would repeat, and fewer than four would be
            // distinct.
            using var server = new TestServer();
            foreach (string name in (string[])["a", "b"])
            {
                var (line, account) = server.Enter(name);
                line.Dispose();
                numbers.Add(account);
            }
        }
        Assert.Equal(4, numbers.Distinct().Count());
        Assert.All(numbers, number => Assert.InRange(number, 1000, 1_000_000_000));       // from there on the arena's own teams
    }

    [Fact]
    public void A_hero_of_a_friends_server_is_found_at_home_and_one_of_home_there()
    {
        using var game = TestGame.Title();
        string home = Files.Data, away = Path.Combine(home, FriendServer.Folder + "1");
        Directory.CreateDirectory(away);
        LeaveSave(5, gold: 1);
        // The copy gets another number, so the two folders hold accounts 6 and 5 and cannot be
        // mixed up.
        File.Copy(Path.Combine(home, "DataOnline_5.save"), Path.Combine(away, "DataOnline_6.save"));
        Assert.Contains(LocalOnlineSave.Scan(out _), save => save.Path.StartsWith(away, StringComparison.Ordinal));
        (Files.Data, FriendServer.Joined) = (away, new("", 0, ""));
        // Now the friend's folder is the current one and the search has to lead the other way.
        // Files.Data is shared by the whole program, so it is put back even when the assertion
        // fails.
        try { Assert.Contains(LocalOnlineSave.Scan(out _), save => save.AccountId == 5); }
        finally { Files.Data = home; }
    }
}

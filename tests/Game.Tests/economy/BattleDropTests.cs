/*
 * Fights battles online and disturbs the connection, to prove that the equipment they drop is
 * neither lost nor given twice. A won battle is kept in a journal file until the server has
 * settled it; AllCome runs frames until that journal is empty and then counts what the save holds.
 * The later tests break off a battle by logging in again and check whether it resumes. xUnit
 * creates the class anew for each case, so each has its own game and server.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>Online, the server gives the equipment that battles drop. Whatever happens on the way, each piece comes once.</summary>
public sealed class BattleDropTests : IDisposable
{
    /// <summary>
    /// The operations that the mishaps below are aimed at.
    /// </summary>
    const int Open = 59, Settle = 60;

    readonly TestGame _game = TestGame.World(PreviewSave.Begin);
    readonly TestServer _server = new();

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// The drop rate is raised so far that drops do not depend on luck, which Win relies on for its
    /// count.
    /// </summary>
    public BattleDropTests()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        (BattleTuning.EnemyDropRateScale, Save.legendAttention) = (1000, 0);
    }

    public void Dispose()
    {
        _server.Dispose();
        _game.Dispose();
    }

    /// <summary>
    /// An array with an entry for each battle not settled yet; [] means that nothing is
    /// outstanding.
    /// </summary>
    static string Journal => File.ReadAllText(Path.Combine(Files.Data, "BattleSettlements", $"{NetSession.ServerId}_{NetSession.AccountId}.json"));
    /// <summary>Everything that the server has issued.</summary>
    static List<ItemInstance> Drops => [.. Save.items.Concat(Save.warehouseList).Where(item => item is { dropToken.Length: > 0 })!];

    /// <summary>Each of these enemies drops two pieces. Gives how many there must be.</summary>
    static int Win()
    {
        // The kills are taken as a difference, since the save counts them over the whole game:
        // three more kills mean six pieces. The fixed seed makes the fight repeatable.
        int killed = Save.killedEnmeyNum;
        new Fighter(new Random(7)).Fight(PrefabUtil.GetEnemyGroupObj("EG_00153")!);
        return 2 * (Save.killedEnmeyNum - killed);
    }

    /// <summary>Within the battle or on the map, as fast as the line is.</summary>
    void AllCome(int pieces)
    {
        for (int tries = 0; Journal != "[]"; tries++)
        {
            Assert.True(tries < 20, "a battle is never settled");
            // The real pauses let the server answer while game time hardly moves. The long step
            // after them makes unanswered requests old enough to be tried again.
            for (int i = 0; i < 20; i++) { Thread.Sleep(1); Host.Step(.001); }
            Host.Step(NetClient.StaleDropWindowSec);
            if (AsidePanel.instance.Entity.Shown) TestGame.Taps(Key.A, Key.A);
        }
        // Distinct ids show that nothing is missing, and the full count below shows that nothing
        // came twice.
        Assert.Equal(pieces, Drops.Select(item => item.instanceId).Distinct().Count());
        Assert.Equal(pieces, Drops.Count);
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(Open, "lost")] [InlineData(Settle, "lost")]
    [InlineData(Open, "late")] [InlineData(Settle, "late")]
    [InlineData(Settle, "double")]
    [InlineData(Open, "ended")] [InlineData(Settle, "ended")]
    public void A_won_battle_brings_its_equipment_once(int op, string mishap)
    {
        // The mishap has to be arranged before the fight, because the requests are sent during it.
        if (mishap is "lost" or "ended") _server.Lose(op);
        if (mishap == "late") _server.Delay(op);
        if (mishap == "double") _server.Double(op);
        int pieces = Win();
        _server.SendLate();
        if (mishap == "ended")
        {
            _server.Restart();
            // The restarted server may listen on another port, so the client is told before the
            // test waits for the connection.
            NetSession.ZonePort = _server.GamePort;
            TestServer.Until(() => EconomyAuthorityClient.Ready);
        }
        AllCome(pieces);
        // Without any kills the counts above would agree at zero and prove nothing.
        Assert.True(pieces > 0);
    }

    [Fact]
    public void Who_goes_on_from_an_older_save_gets_the_drops_there()
    {
        string older = CloudSaveSerializer.SerializeSave(Save);
        CloudSaveManager.ResetSessionState();                   // nothing is stored until the next login
        int pieces = Win();
        // The older save replaces the one that fought, so the drops have to find their way into a
        // save that never saw the battle.
        SaveManager.instance!.savePlayer = CloudSaveSerializer.DeserializeSave(older);
        Assert.Empty(Drops);
        TestServer.Fetch();
        AllCome(pieces);
    }

    [Fact]
    public void A_battle_that_was_broken_off_goes_on_after_the_next_login()
    {
        // The server needs a stored save to go on from after the next login.
        TestServer.Store();
        GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00153")!);
        // The menu has focus and a battler, so the battle is waiting for input and nothing changes
        // while the test alters it.
        TestGame.Until(() => BattleManager.GetInstance() is { turnNum: > 0 } && BattleMenuPanel.instance is { HasFocus: true, battler: not null }, frames: 3000);
        var battle = BattleManager.instance;
        // The values 7 and 5 set below mark this battle, so that the restored one can be told from
        // a newly begun one.
        var hurt = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        (hurt.enemyHp, battle.turnNum) = (7, 5);
        var (count, name) = (battle.GetEnemyCount(), hurt.battlerName);
        GameTime.Advance(2);
        Host.Post(() => BattleSnapshotFeature.NoteTurnStart(battle));
        // The snapshot must have reached the server before the login ends this session.
        TestServer.AwaitArrival();

        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        TestServer.Until(() => BattleManager.GetInstance() is { turnNum: > 0 } && !BattleSnapshotFeature.HasPending);
        // The battle and the enemy are looked up again, because the old references belong to the
        // battle before the login.
        battle = BattleManager.instance;
        hurt = battle.battlers.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!;
        Assert.Equal((5, count, 7, name), (battle.turnNum, battle.GetEnemyCount(), hurt.enemyHp, hurt.battlerName));
    }

    /// <summary>It begins again after the next login, and would bring them once more.</summary>
    [Fact]
    public void A_battle_that_is_not_paid_yet_has_dropped_nothing()
    {
        TestServer.Store();
        GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00153")!);
        TestGame.Until(() => BattleManager.GetInstance() is { turnNum: > 0 } && BattleMenuPanel.instance is { HasFocus: true, battler: not null }, frames: 3000);
        var battle = BattleManager.instance;
        foreach (var enemy in battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy)) battle.HandleEnemyDrop(0, enemy.enemyConfig!, null, 0);
        Host.Post(() => battle.TrySettleBattle(0, 1));
        // Stops at the message about experience, which is before the battle is paid.
        TestServer.Until(() =>
        {
            if (BattleMsgPanel.LastMsg.Contains("经验")) return true;
            BattleMsgPanel.instance.PressEnter();
            return false;
        });
        TestServer.AwaitArrival();
        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        // That something does not happen cannot be waited for, so 400 frames with real pauses give
        // a late drop its chance to show up.
        for (int i = 0; i < 400; i++) { Thread.Sleep(1); Host.Step(); }
        Assert.Empty(Drops);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_battle_that_is_paid_or_lost_does_not_begin_again_after_the_next_login(bool isWon)
    {
        TestServer.Store();
        GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00153")!);
        TestGame.Until(() => BattleManager.GetInstance() is { turnNum: > 0 } && BattleMenuPanel.instance is { HasFocus: true, battler: not null }, frames: 3000);
        var battle = BattleManager.instance;
        GameTime.Advance(2);
        Host.Post(() => BattleSnapshotFeature.NoteTurnStart(battle));
        // A snapshot is on the server now, so only the end of the battle can keep it from being
        // resumed.
        TestServer.AwaitArrival();

        // A found item makes a won battle show the message that the loop below stops at.
        BattleParam.getItems = new() { ["hf_0001"] = new(2) };
        battle.beKilledWantedList.Add("bounty");
        Host.Post(() => battle.TrySettleBattle(isWon ? 0 : 1, isWon ? 1 : 0));
        TestServer.Until(() =>
        {
            // Each outcome is followed up to its own closing message; Enter skips what comes
            // before.
            if (BattleMsgPanel.LastMsg.StartsWith(isWon ? "从残骸中发现了" : "全体阵亡", StringComparison.Ordinal)) return true;
            BattleMsgPanel.instance.PressEnter();
            return false;
        });
        Assert.False(battle._battleEndStarted);
        Assert.Equal(isWon, Save.GetWantedRecord("bounty") != null);
        // Quitting now must not store the finished battle once more.
        Host.Post(BattleSnapshotFeature.FlushOnQuit);
        TestServer.AwaitArrival();

        _server.LogInAgain("a");
        Scenes.Load(SceneID.Game);
        for (int i = 0; i < 400; i++) { Thread.Sleep(1); Host.Step(); }
        Assert.False(GameManager.instance.BattleSceneBusy());
    }
}

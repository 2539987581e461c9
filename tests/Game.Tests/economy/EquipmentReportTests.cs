/*
 * Plays equipment changes against a test server that loses an answer, and checks which reports
 * still lie in the data directory. Change begins and completes an operation in one go, and Waiting
 * reads the journals back from the disk, so the assertions see what would outlive the program. The
 * second test follows a piece without an id from offline, where it passes at once, to online,
 * where it has to be given one first.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>What a town does to equipment reaches the server's books, whatever happens on the way.</summary>
public sealed class EquipmentReportTests
{
    const int Report = 94;
    static readonly ItemInstance Gun = new("ea_0002", 1, false, 0, 0) { instanceId = "EQ-1" };

    /// <summary>
    /// Reads the files anew on each access and is empty when there are none, so it can be polled
    /// below.
    /// </summary>
    static string[] Waiting => [.. Directory.GetFiles(Files.Data, "equipment-operations-*.json")
        .SelectMany(file => WireJson.Read<List<EquipmentOperationReport>>(File.ReadAllText(file))!).Select(report => report.op)];

    static void Change(string op) => EquipmentOperationReporter.Complete(EquipmentOperationReporter.Begin(op, Gun), Gun, 10, 10, null);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // the program has ended in between
    public void A_report_stays_on_the_disk_until_the_server_has_answered(bool isReopened)
    {
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        server.Lose(Report);
        Change("smith");
        Change("engine");
        Assert.Equal(["smith", "engine"], Waiting);
        TestServer.Until(() => server.HadItsMishaps);
        if (isReopened)
        {
            TestGame.Reopen();
            Assert.Equal(["smith", "engine"], Waiting);
            PreviewSave.Begin();
            server.LogIn("a");
        }
        else
        {
            Host.Step(9);               // longer than it waits for an answer
            GameTime.Advance(NetClient.StaleDropWindowSec);
        }
        // The reports leave one by one in the order of the changes: smith is gone while engine
        // still waits.
        TestServer.Until(() => Waiting is ["engine"]);
        GameTime.Advance(11);
        TestServer.Until(() => Waiting is []);
    }

    [Fact]
    public void A_piece_without_an_id_gets_one_before_it_is_changed()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        var gun = new ItemInstance("ea_0002", 1, false, 0, 0);
        Assert.True(EquipmentOperationReporter.Ready(gun));     // nobody asks for it offline
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        SaveManager.GetSavePlayer()!.items.Add(gun);
        // Starts as true, so that the false below proves that the posted call has run.
        bool isReady = true;
        Host.Post(() => isReady = EquipmentOperationReporter.Ready(gun));
        Host.Step();
        Assert.False(isReady);
        TestServer.Until(() => gun.instanceId != "");
        Assert.True(EquipmentOperationReporter.Ready(gun));
    }
}

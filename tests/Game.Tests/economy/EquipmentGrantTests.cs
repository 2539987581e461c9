/*
 * Checks that equipment gets its id from the server, for a gun bought in the shop and for the
 * parts of a found tank. Payment and delivery are apart: the client takes the gold, waits for the
 * grant and pays back if it does not come in time. Online gives a logged-in game with its server,
 * and the tests run frames until the answer or the timeout has come.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>The game and its server, with what may happen between them.</summary>
public sealed class EquipmentGrantTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static HumanShopBuyPanel Shop => HumanShopBuyPanel.instance;

    static TestGame Online(out TestServer server)
    {
        var game = TestGame.World(PreviewSave.Begin);
        server = new TestServer();
        server.LogIn("a");
        return game;
    }

    [Fact]
    public void A_gun_from_the_shop_has_an_id_and_costs_nothing_when_it_does_not_come()
    {
        using var game = Online(out var server);
        using var _ = server;
        int price = DataUtil.itemDataDic["ea_0002"].gold;
        // Gold for two guns, so a refund (twice the price) differs from a purchase (once the
        // price).
        Save.gold = 2 * price;
        Save.items.Clear();
        Shop.Open(["ea_0002"], 0, 0);
        server.Delay(61);
        Buy();
        Assert.True(EquipmentGrantClient.HasPendingFinancialGrant);     // no save is stored that shows only the loss
        TestServer.Until(() => server.HadItsMishaps);
        // Nine seconds in one step run out the wait for the answer.
        Host.Step(9);
        TestServer.Until(() => !EquipmentGrantClient.HasPendingFinancialGrant);
        // The answer arrives after the refund and must bring no gun, or it would be free.
        server.SendLate();
        Assert.Equal((2 * price, 0), (Save.gold, Save.items.Count));
        TestGame.Until(() => AsidePanel.instance.contetnAniming?.StartsWith("网络异常", StringComparison.Ordinal) == true);
        while (!Shop.HasFocus) TestGame.Tap(Key.A);

        Buy();
        TestServer.Until(() => Save.items.Count > 0);
        var gun = Save.items[0]!;
        Assert.Equal((price, "ea_0002", "EQ-"), (Save.gold, gun.id, gun.instanceId[..3]));

        void Buy()
        {
            TestGame.Tap(Key.A);
            // The choice is found by its text, and its index is the number of steps down: index 2
            // takes two.
            for (int i = ChoicePanel.instance.choiceList.FindIndex(choice => choice.text == "放包裹"); i > 0; i--) TestGame.Tap(Key.Down);
            TestGame.Tap(Key.A);
        }
    }

    [Fact]
    public void A_found_tank_gets_ids_for_all_its_parts()
    {
        using var game = Online(out var server);
        using var _ = server;
        var tank = new TankStat("tank_smzz", false);
        bool? isDone = null;
        Host.Post(() => EquipmentGrantClient.GrantTankEquipment(tank, done => isDone = done, rollUnconfigured: true));
        TestServer.Until(() => isDone != null);
        // Gathers the parts from three groups of slots and drops empty ones, which may be null or
        // an item that counts as null.
        ItemInstance[] parts = [.. new[] { tank.holes, tank.computer, tank.engine }.SelectMany(slots => slots).OfType<ItemInstance>().Where(DataUtil.IsNotNull)];
        Assert.True(isDone);
        // Four different ids: a part without one or with a repeated one lowers the count.
        Assert.Equal(4, parts.Select(part => part.instanceId).Where(id => id != "").Distinct().Count());
        Assert.All(parts, part => Assert.True(part.affixStar == 1 && part.affixId != ""));
    }
}

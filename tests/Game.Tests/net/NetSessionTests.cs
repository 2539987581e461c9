/*
 * Checks that answers still on their way when the account, the zone or the save changes are
 * dropped, and that all of them arrive when nothing changes. Three requests are started and the
 * change is made within one posted action, so it comes before their answers.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests;

public sealed class NetSessionTests() : OnlineTests(TestGame.World())
{
    [Theory]
    [InlineData("")]
    [InlineData("account")]
    [InlineData("zone")]
    [InlineData("save")]
    public void What_comes_for_one_game_never_reaches_another(string changed)
    {
        _server.LogIn("a");
        int answers = 0;
        // Each waits in its own way: a gift, a purchase, and a chapter that the server keeps.
        Host.Post(() =>
        {
            ItemUtil.AddItem("ea_0002", _ => answers++);
            EquipmentGrantClient.Grant("shop", "ea_0002", 1, _ => answers++);
            SolanChapterClient.Refresh(null, _ => answers++);
            Assert.True(EquipmentGrantClient.HasPendingFinancialGrant);
            switch (changed)
            {
                case "account": NetSession.AccountId++; break;
                case "zone": NetSession.ServerId++; break;
                case "save": SaveManager.New(0); break;
            }
            // The pending purchase belongs to the game that made it, so after a change it stops
            // counting at once, before an answer comes.
            Assert.Equal(changed == "", EquipmentGrantClient.HasPendingFinancialGrant);
        });
        Host.Step();
        TestServer.AwaitArrival();
        Assert.Equal(changed == "" ? 3 : 0, answers);
        Assert.Equal(changed == "", SaveManager.GetSavePlayer()!.items.Exists(item => item.id == "ea_0002"));
    }
}

/*
 * Cuts the connection at several bytes of a login and of an upload, and checks that both still
 * succeed. Places spreads the cuts over the length, and Chance supplies the random start.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>The line ends in the middle of a message, at one byte or another. tools/Trades tries a login with every single byte.</summary>
public sealed class CutLineTests
{
    const int Cuts = 6;

    /// <summary>
    /// With a length of 600 and a start of 37, the cuts fall at 37, 137 and so on up to 537.
    /// </summary>
    static IEnumerable<int> Places(int length, Random chance)
    {
        int step = length / Cuts;
        for (int place = chance.Next(step); place < length; place += step) yield return place;
    }

    [Fact]
    public void A_login_that_was_cut_off_can_be_tried_again_at_once() => Chance.Play(chance =>
    {
        foreach (int place in Places(CutLogin.Length, chance)) CutLogin.Play(place);
    });

    [Fact]
    public void An_upload_that_was_cut_off_arrives_by_itself() => Chance.Play(chance =>
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        using var line = new CutLine(server.GamePort);
        TestServer.LogIn("hunter", line.Port);
        TestServer.Fetch();
        var save = SaveManager.GetSavePlayer()!;
        // The first upload passes whole, to measure how many bytes there are to cut.
        line.CutAfter(int.MaxValue);
        Store();
        foreach (int place in Places(line.Passed, chance))
        {
            line.CutAfter(place);
            Store();
        }
        using var other = server.Enter("hunter").Line;
        Assert.Equal(save.gold.ToString(), TestServer.Ask(other, 8, new { zip = 0 })["gold"]);

        void Store()
        {
            // New gold each time makes every upload different, so the last sum proves the last one
            // arrived.
            save.gold++;
            TestServer.Store();
        }
    });
}

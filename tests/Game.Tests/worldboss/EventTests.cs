using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

/// <summary>The game as an account that is strong enough for the world event.</summary>
/// <param name="game">Anybody at home, when the test does not say.</param>
public abstract class EventTests(TestGame? game = null) : OnlineTests(game ?? TestGame.World())
{
    protected static WorldBossFeature Feature => WorldBossFeature.Instance!;
    protected static WorldBossOnlineServices Services => Feature.services!;
    protected static SavePlayer Save => SaveManager.GetSavePlayer()!;

    protected void Begin(bool isHunter = false) => EventJourney.Enter(_server, isHunter);

    /// <summary>Does something that asks the server, and gives its failure.</summary>
    protected static WbException? Ask(Func<Task> action)
    {
        try
        {
            TestServer.Await(action);
            return null;
        }
        catch (WbException refusal) { return refusal; }
    }
}

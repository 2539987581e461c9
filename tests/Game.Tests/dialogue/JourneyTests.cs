namespace Vantor.Tests.dialogue;

/// <summary>The far half of the world in one go, by keys alone.</summary>
public class JourneyTests
{
    [Fact]
    public void From_the_mountains_to_the_village_without_songs()
    {
        using var game = TestGame.World(() =>
        {
            StrongParty.BeginAt("大地图", 102.5f, 122.5f);
            Journey.Strengthen();
        });
        // Not every shell is broken by whatever one holds in the hand.
        Player.Fighter = new Fighter(new Random(1));
        try
        {
            Journey.LeaveTheMountains();
            Journey.CrossTheSnow();
            Journey.BringDownTheTower((_, _) => { });
            Journey.FreeTheDancer();
            Journey.WakeTheVillage();
        }
        finally { Player.Fighter = null; }
    }
}

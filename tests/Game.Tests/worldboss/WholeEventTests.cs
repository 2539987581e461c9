using Vantor.Testing;

namespace Vantor.Tests.worldboss;

public sealed class WholeEventTests() : EventTests(TestGame.World(() => StrongParty.BeginAt("砂原酒吧", 0.5f, -1.5f)))
{
    [Fact]
    public void One_player_walks_from_the_first_rumour_to_the_hunt()
    {
        Begin();
        EventJourney.FollowTheRumour();
        EventJourney.DigForTheTreasure();
        EventJourney.HuntShadows(1);
        EventJourney.PickUpResidue();
        Assert.True(Services.Energy!.phaseTwoIntroduced);
    }
}

/*
 * Plays the world event through EventJourney's stretches in story order, each starting from the
 * state the last one left.
 */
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
        EventJourney.HuntShadows();
        EventJourney.PickUpResidue();
        Assert.True(Services.Energy!.phaseTwoIntroduced);
    }

    [Fact]
    public void The_last_hit_of_a_fight_fells_him()
    {
        Begin(isHunter: true);
        // 2000 is what remains: Weaken deals his current health less 2000.
        EventJourney.Weaken(left: 2000);
        Assert.Equal(1, EventJourney.BeatTheBoss());
    }
}

/*
 * Walks in and out of each place around 索岚镇 by its doors, and compares the enemy groups listed for
 * the areas outside it.
 */
using Vantor.Tests.dialogue;

namespace Vantor.Tests.content;

/// <summary>索岚镇 and the land before it, by keys alone.</summary>
public class RiverTownTests
{
    [Fact]
    public void Every_room_and_the_road_out_lead_back_into_the_town()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt("索岚镇", 52.5f, -33.5f));
        foreach (string place in (string[])["酒馆", "传送屋", "猎人事务所", "租车店", "周边"])
        {
            // Returning after each place makes the next trip start in the town again.
            Player.TravelTo("索岚镇" + place);
            Player.TravelTo("索岚镇");
        }
    }

    [Fact]
    public void Enemies_of_the_river_wait_outside_the_town()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt("索岚镇周边", 55.5f, -50.5f));
        // Keyed by name, so two areas of the same name would throw here; the groups must also
        // stand in the expected order.
        var areas = GameManager.instance.GetSceneActive()!.GetAll<AreaConfig>().ToDictionary(area => area.areaName, area => area.enemyGroupList.Select(row => row.enemyGroup!.Name));
        Assert.Equal(["EG_SOLAN_A", "EG_SOLAN_B", "EG_SOLAN_C"], areas["索岚镇周边"]);
        Assert.Equal(["EG_SOLAN_A", "EG_SOLAN_B", "EG_SOLAN_C", "EG_SOLAN_MYSTERY"], areas["神秘人出没地带"]);
    }
}

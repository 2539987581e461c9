using Vantor.Engine;

namespace Vantor.Testing;

/// <summary>The whole main line after the first hour, played with the party that has come so far: what he can't win yet, he rests, buys and fights for.</summary>
public static class WholeGame
{
    const string World = "大地图";

    /// <summary>What a town offers to a party that comes in: each with the map where it stands.</summary>
    sealed record Town(string Inn, string Yard, string? PeopleShop = null, string? TankShop = null);

    static readonly Town
        砂原 = new("砂原旅馆", "砂原车库", "砂原道具店", "砂原战车店"),
        麦塘 = new("麦塘旅馆", "麦塘", "麦塘道具店", "麦塘战车店"),
        苇泊 = new("苇泊旅馆", "苇泊", "苇泊道具店", "苇泊战车店"),
        界镇 = new("界镇旅馆", "村庄", "界镇道具店", "村庄"),
        岩渡 = new("岩渡旅馆", "岩渡C", "岩渡道具店", "岩渡C"),
        乌岭 = new("乌岭旅馆", "乌岭", "乌岭", "乌岭"),
        霜野 = new("霜野大楼1F", "霜野", "霜野", "霜野大楼5F");

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static ActorStat Hero => Save.actors[0];

    // ---- Ways ----

    /// <summary>The mountains and the river part the world; the roads lead through two towns.</summary>
    static int Land => Player.Map != World ? throw new InvalidOperationException($"{Player.Map} is not the open world") : Player.Cell.Y switch { < 21 => 0, < 90 => 1, _ => 2 };

    static readonly (string Town, string South, string North)[] Gates = [("麦塘", "南门", "北门"), ("岩渡C", "南门", "北门")];

    /// <summary>To the open world, on that side of mountains and river.</summary>
    static void CrossTo(int land)
    {
        for (;;)
        {
            Player.TravelTo(World);
            int here = Land;
            if (here == land) return;
            var (town, south, north) = Gates[Math.Min(here, land) + (Math.Abs(land - here) > 1 && here > land ? 1 : 0)];
            Player.TravelTo(town);
            if (Player.Map == town) Player.Take(here < land ? north : south);
        }
    }

    static void GoTo(int land, string map)
    {
        while (Player.Map != map)
        {
            CrossTo(land);
            Player.TravelTo(map);
        }
    }

    // ---- Care ----

    static void Rest(int land, Town town)
    {
        GoTo(land, town.Inn);
        Player.Use("InnBoss");
        GoTo(land, town.Yard);
        if (town == 砂原) Player.Use("爸爸"); else Player.Use("修理师傅");
        Player.Use("全满服务");
    }

    static void Shop(int land, Town town)
    {
        if (town.PeopleShop != null)
        {
            GoTo(land, town.PeopleShop);
            Outfitter.BuyForPeople();
        }
        if (town.TankShop != null)
        {
            GoTo(land, town.TankShop);
            Outfitter.BuyForTanks();
        }
    }

    // ---- Stages ----

    /// <summary>Behind the pass: the hunters' hall, and a farm town in the gorge.</summary>
    public static void ReachTheFarms()
    {
        GoTo(0, "猎人协会");
        GoTo(0, "麦塘");
        Rest(0, 麦塘);
        Shop(0, 麦塘);
    }
}

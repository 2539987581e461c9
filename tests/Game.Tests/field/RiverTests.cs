using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class RiverTests
{
    /// <summary>岩渡 is the only crossing: whoever drives in on one bank must come out on the other without getting off.</summary>
    [Theory]
    [InlineData("大地图-岩渡传真", "大地图南", 14.5f, "大地图-岩渡北")]
    [InlineData("大地图-岩渡北", "大地图北", -14.5f, "大地图-岩渡传真")]
    public void A_tank_crosses_the_river(string before, string gate, float otherGate, string after)
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        const string tank = "tank_wenshi";
        save.tanks.Add(new TankStat(tank, idRandom: false));
        save.actors[0].tankId = tank;
        SmallMaps.Go("大地图", before);
        SmallMaps.Go("岩渡C", gate);
        Player.WalkTo(0.5f, otherGate);
        Player.GoOn();
        Assert.Equal(("大地图", tank), (Player.Map, save.actors[0].tankId));
        var bank = GameManager.instance.GetSceneActive()!.Need(after).Position;
        Assert.Equal((bank.X, bank.Y), Player.Cell);
    }
}

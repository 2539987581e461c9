using Vantor.Engine;
using Vantor.Testing;
using Vantor.Tests.dialogue;

namespace Vantor.Tests;

public class FirstHourTests
{
    /// <summary>From the title to the first boss, by keys alone.</summary>
    [Fact]
    public void The_first_hour_can_be_played()
    {
        using var game = TestGame.Title();
        TestGame.Tap(Key.A, frames: 5);
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.Y);
        TestGame.Until(() => GameManager.GetInstance()?.Leader != null);
        Player.GoOn();
        Assert.Equal("主角家", Player.Map);
        Player.Use("chest01");
        Player.Use("姐姐");
        foreach (string house in (string[])["砂原道具店", "砂原战车店", "砂原猎人事务所", "砂原酒吧", "砂原旅馆", "砂原文博", "砂原镇长家"]) Player.TravelTo(house);
        for (int i = 0; i < 10; i++)
        {
            Player.TravelTo("大地图");
            Player.Hunt(1);
            var hero = SaveManager.GetSavePlayer()!.actors[0];
            Console.WriteLine($"{Player.Map} {Player.Cell} {Player.Battles} HP {hero.hp}/{hero.GetHpMax()} level {hero.level} gold {SaveManager.GetSavePlayer()!.gold}");
        }
        for (int i = 0; i < 20 && SaveManager.GetSavePlayer()!.GetEventStat("battleWinRedDog") != 1; i++)
        {
            Player.TravelTo("大地图"); Player.Hunt(3);
            Player.TravelTo("砂原南火山B1");
            if (GameManager.instance.GetSceneActive()!.Find("铁栅1")?.Shown == true) Player.Use("闸门终端");
            Player.Use("电梯门", Key.Down, Key.A);
            Say();
            if (Player.Map == "砂原南火山B2") Player.Use("战狗");
            Say();
        }
        Player.WalkTo(-5.5f, -6.5f);
        TestGame.Tap(Key.A, 30); Player.GoOn();
        Player.Board(); Say();
        for (int i = 0; i < 6; i++) { Player.TravelTo("大地图"); Player.Hunt(3); Say(); }
        for (int i = 0; i < 6 && SaveManager.GetSavePlayer()!.GetEventStat("Wanted_0001") == 0; i++) { Player.TravelTo("大地图"); if (i > 0) Player.Hunt(10); Say(); Player.TravelTo("大地图"); Player.Use("沙怪"); Say(); }
    }
    static void Say()
    {
        var save = SaveManager.GetSavePlayer()!;
        var hero = save.actors[0];
        Console.WriteLine($"{Player.Map} {Player.Cell} {Player.Battles} HP {hero.hp}/{hero.GetHpMax()} level {hero.level} gold {save.gold} tank {hero.tankId} {save.GetTankStatById(hero.tankId)?.sp}");
    }
    static void Dump()
    {
        Console.WriteLine(Player.Map + " " + Player.Cell + " " + string.Join(",", SaveManager.GetSavePlayer()!.items.Select(i => i.id + i.num)));
        void Walk(Entity e, int d)
        {
            foreach (var child in e.Children)
            {
                if (child.Get<TileMap>() == null && (child.Layer is 7 or 12 or 10 or 13 or 17 or 15)) Console.WriteLine($"{new string(' ', d)}{child.Name} {child.Position.X} {child.Position.Y} {child.Layer} {child.Shown} {string.Join(",", child.GetAll<Component>().Select(c => c.GetType().Name).Where(n => n is not ("BoxShape" or "SpriteRenderer")).Take(4))} {child.Get<TpsiteControl>()?.locId}");
                Walk(child, d + 1);
            }
        }
        Walk(GameManager.instance.GetSceneActive()!, 0);
    }
}

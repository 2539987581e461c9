/*
 * Works the town's machines through their menus and checks what they say, take and give. Town
 * builds a save with 10000 gold, Use starts a machine and returns a probe for its end, Choose
 * picks a row and Read taps through the answer until the menu returns. The menu stays in use
 * between purchases, so the steps of a test build on each other's gold. The wheel's odds are
 * measured without a world.
 */
using Vantor.Testing;

namespace Vantor.Tests.content;

/// <summary>The machines of 索岚镇.</summary>
public class SolanFacilityTests
{
    const int Street = 168, Bar = 181;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string Said => AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content;

    static TestGame Town() => TestGame.World(() =>
    {
        PreviewSave.Begin();
        (Save.locId, Save.locX, Save.locY, Save.gold) = (SolanChapterAccess.Town, 10.5f, -20.5f, 10000);
    });

    /// <summary>Gives whether it is over.</summary>
    static Func<bool> Use(int map, int machine)
    {
        // The callback and the returned function share this variable, so a caller can ask again
        // later, after more frames have run.
        bool isOver = false;
        Assert.True(SolanChapterFacilities.Talk(GameManager.instance.GetSceneActive()!.Need<DovrinTownMap>(), map, machine, () => isOver = true));
        Host.Frames(5);
        return () => isOver;
    }

    static void Choose(string beginning)
    {
        // A beginning is enough, so a row can be found without its price; the first match wins.
        ChoicePanel.instance.choiceList.Find(row => row.text.StartsWith(beginning, StringComparison.Ordinal))!.action();
        Host.Frames(5);
    }

    /// <summary>Reads until there is something to choose. Gives the first line.</summary>
    static string Read()
    {
        Host.Frames(60);
        // Kept before the taps, since they move the text on.
        string said = Said;
        while (!ChoicePanel.instance.Entity.Shown) TestGame.Tap(Key.A, frames: 5);
        return said;
    }

    [Fact]
    public void A_machine_in_the_street_serves_tanks()
    {
        using var game = Town();
        var tank = Save.GetTankStatListUsingAndQianyin()[0];
        string name = StringUtil.GetTankName(tank.id);
        var isOver = Use(Street, 12);

        // With full armour the sale is refused and the gold stays at 10000.
        tank.sp = tank.GetSpMax();
        Choose("装甲片×400 100G");
        Choose(name);
        Assert.Equal(("装甲已经满了。", 10000), (Read(), Save.gold));
        tank.sp -= 30;
        Choose("装甲片");
        Choose(name);
        // A repair has two accepted outcomes, the plain OK or a line that begins with 啪; the
        // armour and the price are the same for both.
        Assert.True(Read() is "OK！" or ['啪', ..]);
        Assert.Equal((tank.GetSpMax(), 9900), (tank.sp, Save.gold));

        var gun = tank.holes.First(hole => hole is { ammoNum: > 0 })!;
        gun.ammoNum = 0;
        Choose("炮弹×8 180G");
        Choose(name);
        Read();
        // 9900 were left after the armour, and 180 for the shells makes 9720.
        Assert.Equal((8, 9720), (gun.ammoNum, Save.gold));

        Save.gold = 5;
        Choose("铁弹");
        Choose(name);
        Assert.Equal(("钱不够。", 5), (Read(), Save.gold));
        Choose("离开");
        Assert.Equal((true, false), (isOver(), GameManager.instance.isPause));
    }

    [Fact]
    public void The_jukebox_plays_on()
    {
        using var game = Town();
        var isOver = Use(Bar, 5);
        Choose("河上的夜");
        Assert.Equal(("Audio/Music/solanNight", 4), (GameManager.instance.Need<AudioPlayer>().Clip!.Name, Save.GetEventStat("solan-jukebox-song")));
        Choose("离开");
        Assert.True(isOver());
    }

    [Fact]
    public void The_wheel_wins_a_little_less_often_than_one_time_in_eight()
    {
        using var game = TestGame.Bare();
        const int Turns = 200_000;
        // One in eight would be 0.125, above the range. The middle is 0.1133, where 200,000 turns
        // have a standard deviation of about 0.0007, so the margin of 0.003 is some four
        // deviations and chance alone seldom fails the test.
        Assert.InRange(Enumerable.Range(0, Turns).Count(_ => SolanVendingMachine.Spin()) / (double)Turns, 0.1103, 0.1163);
    }
}

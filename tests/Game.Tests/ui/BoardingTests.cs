/*
 * Plays the boarding panel through key presses on a small map and checks both its rows and what
 * the save holds afterwards. Begin sets up two members and their parked tanks, Open brings up the
 * panel, and ReadNotice answers a message that covers it. The save is changed before the panel
 * opens, as the rows depend on it. Boarding takes time, so results are read many frames after the
 * key.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.ui;

public class BoardingTests
{
    static UpdownPanel Panel => UpdownPanel.instance;
    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>
    /// Joins the name and the tank of a visible row with a space, so a heading without a tank text
    /// keeps a space at its end, as in "全体上车 ".
    /// </summary>
    static string[] Rows => [.. Panel.Entity.Children.ToArray().Where(row => row.Shown).Select(row => row.Need("ActorName").Need<Text>().Content + " " + row.Need("TankName").Need<Text>().Content)];

    /// <summary>Two members on one cell of open ground, with these tanks parked below them.</summary>
    static TestGame Begin(params string[] tanks)
    {
        var game = TestGame.World();
        Save.actors.Add(new ActorStat { id = "main2", level = 1, hp = 50, hpMax = 50 });
        (Save.nameDic["main1"], Save.nameDic["main2"]) = ("甲", "乙");
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Go("a", "in");
        foreach (string id in tanks)
        {
            Save.tanks.Add(new TankStat(id, idRandom: false));
            // Cuts off the five characters of "tank_", so "tank_jipu" is called "jipu". Without a
            // name the tank would have to be named before boarding.
            Save.nameDic[id] = id[5..];
            Save.OnDownFromTank(id, "a", 0.5f, 0.5f, 0, "Down");
        }
        GameManager.instance.OnChangeGameSceneCreateStopTank();
        return game;
    }

    static void Open()
    {
        TestGame.Tap(Key.L, frames: 3);
        Assert.True(Panel.HasFocus && Panel.Entity.Shown);
    }

    /// <summary>
    /// The notice must hold the focus until A closes it. Its text is compared once the animation is
    /// over, and then the focus has to be back on the panel.
    /// </summary>
    static void ReadNotice(string text)
    {
        Assert.False(Panel.HasFocus);
        TestGame.Until(() => !AsidePanel.instance.isAniming);
        Assert.Equal(text, AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content);
        TestGame.Tap(Key.A, frames: 3);
        Assert.True(Panel.HasFocus && !AsidePanel.instance.Entity.Shown);
    }

    [Fact]
    public void The_party_gets_on_and_off_and_each_tank_carries_one()
    {
        using var game = Begin("tank_jipu", "tank_wenshi");
        Open();
        Assert.Equal(["全体上车 ", "甲 jipu", "乙 wenshi"], Rows);
        TestGame.Taps(Key.Up, Key.Left);                             // over the empty row to the second member
        // Left gives the second member the same tank as the first, and changing the proposal by
        // hand turns the heading into "这样就OK".
        Assert.Equal(["这样就OK ", "甲 jipu", "乙 jipu"], Rows);
        TestGame.Tap(Key.A);
        ReadNotice("同一个战车只能乘坐一人");
        Assert.All(Save.actors, member => Assert.Equal("", member.tankId));

        TestGame.Tap(Key.Right);
        Assert.Equal(["这样就OK ", "甲 jipu", "乙 wenshi"], Rows);
        TestGame.Tap(Key.A, frames: 60);
        Assert.Equal(["tank_jipu", "tank_wenshi"], Save.actors.Select(member => member.tankId));
        Assert.False(GameManager.instance.isPause || MenuPanel.instance.Entity.Shown);

        Open();
        Assert.Equal(["全体下车 ", "甲 不乘坐", "乙 不乘坐"], Rows);
        TestGame.Tap(Key.A, frames: 60);
        Assert.All(Save.actors, member => Assert.Equal("", member.tankId));
    }

    [Fact]
    public void Out_of_a_house_the_party_comes_onto_the_tanks_that_it_has_left_in_a_row()
    {
        using var game = Begin("tank_jipu", "tank_wenshi");
        // Parks the second tank one cell to the right of where the party enters. It must still be
        // offered after the way to b and back.
        Save.OnDownFromTank("tank_wenshi", "a", 1.5f, 0.5f, 0, "Down");
        SmallMaps.Put("b", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Go("b", "in");
        SmallMaps.Go("a", "in");
        Open();
        Assert.Equal(["全体上车 ", "甲 jipu", "乙 wenshi"], Rows);
    }

    [Fact]
    public void What_was_in_tow_is_towed_again_but_only_by_a_rider()
    {
        using var game = Begin("tank_jipu", "tank_wenshi");
        Save.qianyinTankRecordId = "tank_wenshi";
        Save.qianyinTankOriginIds.Add("tank_jipu");
        Open();
        Assert.Equal("全体上车 装上牵引", Rows[0]);
        // Down reaches the first member, Left takes him off jipu, and Down goes on to the second,
        // who has no tank because wenshi is to be towed. Nobody rides, so A is refused.
        TestGame.Taps(Key.Down, Key.Left, Key.Down, Key.A);
        ReadNotice("至少乘坐一辆战车才能牵引");
        // The cursor is still on the second member, so this puts that one on jipu.
        TestGame.Tap(Key.Right);
        TestGame.Tap(Key.A, frames: 120);
        Assert.Equal(("tank_jipu", "tank_wenshi"), (Save.actors[1].tankId, Save.qianyinTankId));

        // The world lets everybody get off without showing the panel, also when a parked tank has no name yet.
        Save.nameDic.Remove("tank_jipu");
        GameManager.instance.DoAllActorDownTank();
        Host.Frames(60);
        Assert.Equal(("", ""), (Save.actors[1].tankId, Save.qianyinTankId));
        Assert.False(GameManager.instance.isPause);
    }

    [Fact]
    public void A_tank_that_was_given_back_is_not_towed_again()
    {
        using var game = Begin("tank_jipu", "tank_wenshi");
        var rented = Save.GetTankStatById("tank_wenshi")!;
        rented.isRent = true;
        Save.qianyinTankRecordId = "tank_wenshi";
        Save.qianyinTankOriginIds.Add("tank_jipu");
        // Comes after the tow was recorded, so that the old record is there to be tested against a
        // tank that is gone.
        Save.OnDeleteRentTank(rented, deleteSceneRentTank: true);
        Open();
        TestGame.Tap(Key.A, frames: 120);
        Assert.Equal(("tank_jipu", ""), (Save.actors[0].tankId, Save.qianyinTankId ?? ""));
        Assert.Single(GameManager.instance.teamFollower);
    }

    [Fact]
    public void Without_a_tank_nobody_boards_and_a_new_one_is_named_first()
    {
        using var game = Begin();
        Open();
        TestGame.Tap(Key.A);
        ReadNotice("脚下没有车，\n先站到车上。");
        TestGame.Taps(Key.B, Key.B);

        Save.tanks.Add(new TankStat("tank_jipu", idRandom: false));
        Save.OnDownFromTank("tank_jipu", "a", 0.5f, 0.5f, 0, "Down");
        GameManager.instance.OnChangeGameSceneCreateStopTank();
        // Unlike the tanks from Begin, this one has no entry in nameDic, so the key leads to the
        // naming or its message and not to the boarding panel.
        TestGame.Tap(Key.L, frames: 60);
        Assert.False(Panel.Entity.Shown || MenuPanel.instance.Entity.Shown);
        Assert.True(GetnamePanel.instance.Entity.Shown || AsidePanel.instance.Entity.Shown);
    }
}

/*
 * Checks the member's status sheet by reading its cells through Cell, which finds a row and then a
 * child by position, so a changed layout shifts the indexes. The second member stands exactly at
 * MaxLevel.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class StatusTests
{
    static HumanStatPanel Sheet => HumanStatPanel.instance;
    static string Cell(int row, int child = 1) => Sheet.Entity.Need("Main/RightPanel").Child(row)!.Child(child)!.Need<Text>().Content;

    [Fact]
    public void The_sheet_shows_the_member_and_turns_to_the_next_one()
    {
        using var game = TestGame.World();
        Pack();
        var second = new ActorStat { id = "maindog1", level = 50, hp = 5, hpMax = 9, strength = 12.5f, zhongsuan = 2 };
        Save.actors.Add(second);
        RuntimeTuning.MaxLevel = 50;
        Sheet.Open(Hero);
        Assert.NotEqual("已满级", Cell(3));
        TestGame.Tap(Key.L);
        Assert.Equal(("5/9", "已满级", "12.5", "12/12/12"), (Cell(1), Cell(3), Cell(10), Cell(8, 0)));
        Assert.Equal((false, true), (Sheet.Entity.Need("Main/LeftPanel/Buff/good").On, Sheet.Entity.Need("Main/LeftPanel/Buff/zhongsuan").On));
        // With the limit switched off, the same level 50 no longer counts as the highest; ReOpen
        // redraws the sheet so that the cell shows it.
        RuntimeTuning.MaxLevelEnabled = false;
        Sheet.ReOpen();
        Assert.NotEqual("已满级", Cell(3));
        TestGame.Tap(Key.B);
        Assert.Equal((false, true), (Sheet.Entity.Shown, StatPanel.instance.HasFocus));
    }
}

/*
 * Lists the captions of the ending's book with the conditions that Book tests frame by frame,
 * strictly in this order, while PlayTheEnd plays.
 */
using Vantor;
using static Sight;

/// <summary>What a player sees who has beaten everybody.</summary>
static class EndMoments
{
    /// <summary>
    /// The clerk's picture is a strip of two shots, each taken 2 frames after its own condition
    /// holds.
    /// </summary>
    public static readonly Moment[] All =
    [
        new("九头电塔 is the last on the list.", () => Fights("九头电塔 攻击"), 46),
        new("The hunters' hall pays.", () => Says("打败九头电塔啦")),
        new("Then it has somebody who wants to see the party.", () => Says("在逃的，零名")),
        new("TEVERIN has come out. He looks like somebody.", () => Says("找我有什么事情"), 20),
        new("The clerk with two sleeves says what will be lost, and what grows.", new Shot(() => Says("其他都会清除")), new(() => Says("可锻造等级上限"))),
        new("Home. The same bed, the same father.", () => Says("大白天做梦开战车")),
        new("Level and gold have stayed; those who came along must be found again.", () => IsOn("主角家"), 30),
    ];
}

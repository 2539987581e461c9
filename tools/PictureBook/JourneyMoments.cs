/*
 * Gives Book the captions and conditions for the journey from the mountains to the last bounty.
 * PlayTheJourney plays its stretches in the same order and then calls Write, which throws if the
 * list was not worked through. Several moments have more than one shot, which Book joins into one
 * picture: it waits for the first shot, then for the second, and turns to the next moment only
 * when the strip is full. If a text or map name changes in the game, the book can stop at that
 * entry; the error gives the caption and how many of its shots were taken.
 */
using Vantor;
using Vantor.Testing;
using static Sight;

/// <summary>From the mountains to the last bounty: each place once, and what one tells others about.</summary>
static class JourneyMoments
{
    /// <summary>
    /// The shots of a strip have to stand in the order in which play shows them. For the tower that
    /// becomes a bridge, the first is taken 30 frames after 光环大楼爆破 is found on the canvas, and the
    /// After shots follow in the same strip. For the sewer, the first needs only the map and comes
    /// 2 frames later; the second needs the pump flag above 0 and a free player, and comes 20
    /// frames after that. The walk to the other shore asks for Player.Cell.Y above -12 as well, so
    /// being on the map is not enough.
    /// </summary>
    public static readonly Moment[] All =
    [
        new("In 乌岭 the watchman dares to shout in one street.", () => Says("这条街上喊")),
        new("The old times ended because of an alarm clock.", () => Says("闹钟响了")),
        new("An inn where nobody wakes up, a house to let, a device that still works.", Rooms("乌岭旅馆", "乌岭空屋", "乌岭传送")),
        new("The foreman of the mine has had his shell glazed.", () => Fights("瓷甲工头出现了"), 30),
        new("The last train of the shift is still on time.", () => Fights("末班矿车 损伤了"), 30),
        new("What the miners owe each other.", () => Tells("找到了600G"), 10),
        new("Somebody in 霜野 has knitted a scarf for a house.", () => Says("楼怕冷")),
        new("差一点 has nearly had it, again.", () => Says("差一点！")),
        new("The house has a lift, and something on each floor.", Rooms("霜野大楼2F", "霜野大楼3F", "霜野大楼4F", "霜野大楼5F")),
        new("A tower in the sea. A girl waits at the door with a torch.", () => Says("就是去对岸的桥")),
        new("No power. The stairs, then.", () => Tells("先去2楼找女孩。")),
        new("Somebody's tea has stood here for forty years.", () => Says("还有人的茶没喝完")),
        new("The power room has no door. There is a window, and a ledge.", () => Says("别往下看")),
        new("She has looked down.", () => Says("我往下看了")),
        new("Her father does not let her touch power.", () => Says("爸爸不让我碰电")),
        new("Another ledge, and somebody's lunch.", new Shot(() => Says("凉得快")), new(() => Tells("找到了"), 30)),
        new("Now the lift stops everywhere.", Rooms("光环大楼4F", "光环大楼5F", "光环大楼6F")),
        new("Higher up, fewer people have been here.", Rooms("光环大楼13F", "光环大楼20F", "光环大楼19F")),
        new("On the top floor sits the father. His explosives have been taken.", () => Says("坐低一点")),
        new("Whoever took them is still on duty.", () => Says("请……登记")),
        new("He has many hands.", () => Fights("光环大楼变异怪物 攻击"), 46),
        new("The tower becomes a bridge.", new Shot(() => CanvasManager.instance.Entity.Find("光环大楼爆破") != null, 30), After(265), After(35), After(60)),
        new("One walks over it to the other shore.", new Shot(() => Tells("去对岸的路通了。")), new(() => IsOn("光环大楼外部") && Player.Cell.Y > -12)),
        new("In Dovrin镇 兹玛 is looking for a singer.", () => Says("说好唱一晚")),
        new("Three dancers know where she is. They have to go on dancing.", new(() => Says("她在……")), new(() => Says("钥匙在……")), new(() => Says("他挂在脖子上"))),
        new("The owner sings himself.", () => Fights("歌手"), 10),
        new("海丽 saves her voice.", () => Says("别的话")),
        new("What else stands in Dovrin镇.", Rooms("Dovrin镇时空隧道", "Dovrin镇战车改造店", "Dovrin镇车库")),
        new("In 无歌村 a song costs ten, humming five.", () => Tells("哼歌罚五G。")),
        new("The guard at the gate whispers, too.", () => Tells("好像不是山贼一伙的。")),
        new("She and her cello have agreed on silence.", () => Tells("我们说好了。")),
        new("The girl sings with her hands. This was the second verse.", () => Tells("像是第二段。）")),
        new("A counter for tools and weapons.", Rooms("无歌村战车工具武器店")),
        new("The gang has the tank shop.", () => Tells("交给我们了！")),
        new("It does not have it for long.", () => Fights("瓦鲁的跟班"), 10),
        new("Last orders, whispered.", Rooms("无歌村酒馆")),
        new("At the landing stage their chief arrives. One of his men turns the wrong way.", () => Tells("转错了方向。")),
        new("瓦鲁 does not like noise.", () => Fights("瓦鲁 攻击"), 46),
        new("The boat to the other bank.", new Shot(() => Tells("前往对岸？")), new(() => Player.Map == "索岚镇周边", 60), After(120), new(() => IsOn("无歌村对岸码头"))),
        new("索岚镇 has a tavern, a device, and cars for hire.", Rooms("索岚镇酒馆", "索岚镇传送屋", "索岚镇租车店")),
        new("Somebody gives a car away, for a crocodile.", () => Tells("你想要这辆装甲车吗？")),
        new("The sewer, before and after the pumps.", new Shot(() => IsOn("索岚镇下水道")), new(() => SolanChapterClient.Flag("pump") > 0 && Player.IsFree, 20)),
        new("It has eaten the boots of the whole town.", () => Fights("异形鳄 攻击"), 46),
        new("The car is the party's.", () => Tells("请收下这辆战车吧！")),
        new("收账龙卷 collects in cracks.", () => Fights("收账龙卷 攻击"), 46),
        new("Nobody has seen the mystery man up close for long.", () => Fights("神秘人出现了"), 10),
        new("The bounty for him.", () => Tells("钻石收好了！")),
    ];
}

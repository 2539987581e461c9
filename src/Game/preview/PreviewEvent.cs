/*
 * Puts a local function in the place of the server of the world event. Begin gives
 * WorldBossFeature a new api whose requests go to Answer, which picks a reply by op number and
 * does not read the body. Preview.JoinEvent calls Begin one frame after BeginDevour and then asks
 * for a new overview, so the feature and a save must exist by then.
 */
namespace Vantor;

/// <summary>The world event in full swing, as a server of its own would tell of it.</summary>
static class PreviewEvent
{
    const long Life = 2_400_000;
    static readonly string[] Hunters = ["铁锅", "乌岭早睡", "阿满", "老周", "三门炮", "石头", "欠条收藏家", "小砂", "十二点的狗", "麦塘木匠", "白帆港渔夫"];

    public static void Begin()
    {
        var owner = WorldBossFeature.Instance!;
        // The api has to be set first: services is built on it, and epilogue on both.
        owner.api = new((op, body) => Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, Answer(op))), wire: null);
        owner.services = new(owner.api, SaveManager.GetSavePlayer()!);
        owner.epilogue = new(owner.api, owner.services, SaveManager.GetSavePlayer()!);
    }

    /// <summary>
    /// The session 2 of op 104 returns in op 106, also as the prefix of each shadowKey. The
    /// contribution of 5,280 lies past the thresholds 1,500 and 4,500 and short of 9,000. The
    /// ranking follows the order of Hunters and divides 912,400 by the rank: 912,400, 456,200,
    /// 304,133. An op without an arm gets a new WbPunishment, not null.
    /// </summary>
    static object Answer(int op) => op switch
    {
        70 => new WbActivity { activityId = 2, bossName = WorldBossPhaseTwoQuest.BossName, status = 1, maxHp = Life, curHp = 1_486_300 },
        71 => new WbPersonal { activityId = 2, chestCount = 3, totalDamage = 184_320, soloDamage = 121_400, teamDamage = 62_920 },
        72 => new WbRank
        {
            myRank = 6, myDamage = 184_320, totalCount = Hunters.Length, rankList = [.. Hunters.Select((name, i) => new WbRankItem { rank = i + 1, name = name, level = 44 - i, damage = 912_400 / (i + 1) })],
        },
        73 => new WbHistory { totalCount = 1, list = [new() { activityId = 1, bossName = WorldBossPhaseTwoQuest.BossName, result = 2, endTime = 1_798_000_000 }] },
        82 => new WbMarkers { visible = 1, mapName = "砂原", markers = [new() { bossId = "1", x = -5, y = -1 }], town = "麦塘", schedule = "全天开放", champion = new() { activityId = 1, accountId = 1, damage = 912_400, name = Hunters[0] } },
        83 => new WbCooldown { soloReady = true },
        97 => new WbTreasureStatus(),
        104 => new WbEnergy
        {
            storyFlowVersion = 3, inventoryRevision = 1, preludeUnlocked = true, merchant = new() { mapId = "砂原", x = -8, y = -1, qiangtiyaoLeft = 3, sonicLeft = 1 },
            bagItems = [.. EventItem.OfStory.Select(id => new DzBagItem { id = id, location = "bag", num = 1 })],
            open = 1, canInvestigate = 1, sessionId = 2, stage = 2, energy = 9_300, fullEnergy = 15_000, myContribution = 5_280, personalMask = 1, personalThresholds = [1500, 4500, 9000, 14500, 21000],
        },
        106 => new WbEnergyShadows
        {
            open = 1, sessionId = 2, shadows = [.. WorldBossEnergyLayout.Load()!.regions!.Select((region, i) => new WbEnergyShadow { shadowKey = "2:" + region.id, mapId = region.mapId, generation = 1, type = 1 + i % 2, x = region.spawn!.x, y = region.spawn.y })],
        },
        _ => new WbPunishment(),
    };
}

namespace Vantor;

/// <summary>The next play-through (周目) with the same party, and the player's three settings. The settings do not save by themselves.</summary>
public sealed partial class SavePlayer
{
    public const string HomeGarageId = "砂原车库";
    /// <summary>Free cells of the garage at home.</summary>
    static readonly (float x, float y)[] HomeGarage = [(-3.5f, 2.5f), (0.5f, 2.5f), (-3.5f, 0.5f)];

    /// <summary>
    /// The story begins again. The hero stands alone at the start, the others rejoin as they were; tanks must be found and named again.
    /// </summary>
    public void OnNewZhoumu()
    {
        string heroName = ActorNameLookup.Of(ActorStat.HeroId);
        var usedTanks = GetTankStatListUsingAndQianyin();
        KeepMembers();
        actors = [initActorStatDic[ActorStat.HeroId]];
        (qianyinTankId, qianyinTankRecordId, qianyinTankOriginIds) = (null, null, []);
        nameDic = new() { [ActorStat.HeroId] = heroName };

        // The server's books go on: what it has given once does not come again.
        eventDic = eventDic.Where(stat => stat.Key == VerifiedIncomeReceipt.RevisionKey || stat.Key.StartsWith(BattleSettlementRecovery.Marker, StringComparison.Ordinal)
            || stat.Key.StartsWith(WorldBossReceiptCheckpoint.Marks, StringComparison.Ordinal)).ToDictionary();

        (locId, locX, locY) = (GameSetting.START_POS_LOC, GameSetting.START_POS_X, GameSetting.START_POS_Y);
        calls = [];
        ParkTanks(usedTanks);
        (tasks, wantedRecords, arrivedTownIdList) = ([], [], []);
        OnArriveTown("shayuan");
        legendAttention = 0;
        items = items.FindAll(item => item.itemType != ItemType.HumanImportant);
        renownDic = [];
        (penwuId, penwuNum) = (null, 0);
        gameZhoumu++;
        SaveManager.Save();
    }

    /// <summary>Members of earlier play-throughs who have not rejoined yet stay in the list too.</summary>
    void KeepMembers()
    {
        initActorStatDic ??= [];
        HashSet<string> kept = [];
        foreach (var actor in actors)
        {
            actor.tankId = null;
            // A hero who begins fallen would be carried to the doctor out of his opening, and never wake up.
            if (actor.hp < 1) actor.hp = actor.GetHpMax();
            if (kept.Add(actor.id)) initActorStatDic[actor.id] = actor;
            else Log.Warning($"[新周目] 队伍里有重复的同伴 id={actor.id}（队伍 [ {GameManager.DumpActorIds(this)} ]），只保留第一份；请查这份存档为什么会重复发放同伴。");
        }
    }

    /// <summary>The first three tanks go back to where they were found. Others that the party drove or towed stood nowhere, and would be lost.</summary>
    void ParkTanks(List<TankStat> used)
    {
        for (int i = 0; i < tanks.Count; i++) DataUtil.InitTankData(i, tanks[i]);
        foreach (var (i, tank) in tanks.Skip(3).Where(used.Contains).Index()) ParkAtHome(tank, i);
    }

    public static void ParkAtHome(TankStat tank, int place)
    {
        var (x, y) = HomeGarage[place % HomeGarage.Length];
        (tank.locId, tank.locX, tank.locY, tank.directionRecord) = (HomeGarageId, x, y, "Down");
    }

    public void ChangeGameSpeed()
    {
        gameSpeed = gameSpeed < GameManager.FastestSpeed ? gameSpeed + 1 : 0;
        GameManager.ApplyGameSpeed(gameSpeed);
    }
    public void ChangeGameVolume()
    {
        gameVolume = (gameVolume + 1) % 3;
        GameManager.ApplyGameVolume(gameVolume);
    }
    public void ChangeGameDifficulty() => gameDifficulty = (gameDifficulty + 1) % 4;

    /// <summary>Factor on all drops.</summary>
    public float GetDropRateFix() => gameDifficulty switch { 0 => 0.5f, 1 => 1, 2 => 1.5f, _ => 2 };
    /// <summary>What a won battle adds to <see cref="legendAttention"/>.</summary>
    public float GetLegendAttentionBase() => gameDifficulty switch { 0 => 0.01f, 2 => 0.03f, 3 => 0.04f, _ => 0.02f };
}

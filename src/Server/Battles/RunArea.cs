namespace Vantor.Server;

/// <summary>Gives the equipment that battles drop. The game fights them, and says who fell.</summary>
sealed class RunArea
{
    readonly Zone _zone;
    readonly SaveArea _saves;
    readonly Marks _marks;
    readonly ChapterArea _chapter;

    public RunArea(Zone zone, SaveArea saves, Marks marks, ChapterArea chapter)
    {
        (_zone, _saves, _marks, _chapter) = (zone, saves, marks, chapter);
        marks.Add(BattleSettlementRecovery.Marker, shown: Finish, missing: (_, _) => { });
    }

    sealed class Run { public BattleRunOpenReq ask = new(); public bool isSettled; public BattleClientDropDto[] drops = []; }

    [Op(59)]
    public BattleRunOpenResult Open(Player player, BattleRunOpenReq ask) => _zone.Store.Once(player.Account, ask.battleNonce, () =>
    {
        long battle = _marks.Next("battle");
        _zone.Store.Put(player.Account, new Run { ask = ask }, $"{battle}");
        return new BattleRunOpenResult { battleNonce = ask.battleNonce, battleId = $"{battle}" };
    });

    /// <summary>Rolled once. A battle that nobody knows here has no drops, or the game would ask for ever.</summary>
    [Op(60)]
    public BattleClientSettleResult Settle(Player player, BattleClientSettleReq ask)
    {
        var answer = new BattleClientSettleResult { battleId = ask.battleId };
        if (!long.TryParse(ask.battleId, out long battle) || _zone.Store.Get<Run>(player.Account, ask.battleId) is not { } run) return answer;
        if (!run.isSettled)
        {
            (run.isSettled, run.drops) = (true, [.. Roll(run.ask, ask.enemyIds, _saves.GameOf(player.Account))]);
            _zone.Store.Put(player.Account, run, ask.battleId);
            _chapter.Beaten(player.Account, ask.enemyIds.Split('|', '@'));
        }
        if (run.drops.Length > 0) _marks.Await(player.Account, BattleSettlementRecovery.Marker, battle);
        answer.drops = run.drops;
        return answer;
    }

    /// <summary>How the running battle stands, for a game that ends in the middle of it.</summary>
    sealed class Standing { public string data = ""; public long time; }
    /// <summary>Says no more than that a fight against the boss goes on.</summary>
    const string Presence = "world-boss-presence";

    [Op(41, IsLong = true)]
    public void Keep(Player player, BattleSnapshotReqDto ask)
    {
        if (ask.clear == 1) _zone.Store.Remove<Standing>(player.Account);
        else if (!ask.data.Contains(Presence, StringComparison.Ordinal))
            _zone.Store.Put(player.Account, new Standing { data = ask.data, time = new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds() });
    }

    [Op(42)]
    public BattleSnapshotResultDto Find(Player player) =>
        _zone.Store.Get<Standing>(player.Account) is { } standing ? new() { data = standing.data, updatedAtMs = standing.time } : new();

    /// <summary>His battle goes on elsewhere, or is decided there, so he must not begin it again alone.</summary>
    public static void Forget(Zone zone, long account) => zone.Store.Remove<Standing>(account);

    /// <summary>The player has them. Nobody gets them again, whatever becomes of the mark in his save.</summary>
    void Finish(long account, long battle) => _zone.Store.Put(account, new Run { isSettled = true }, $"{battle}");

    static List<BattleClientDropDto> Roll(BattleRunOpenReq battle, string enemies, SavePlayer save)
    {
        List<BattleClientDropDto> all = [];
        foreach (string fallen in enemies.Split('|'))
        {
            if (fallen.Split('@') is not [var id, var level] || !int.TryParse(level, out int legend) || !DataUtil.TryGetEnemyConfig(id, out var enemy)) continue;
            var drops = new EnemyDrops(enemy, legend, battle.dungeonTag, battle.isBoss);
            if (drops.OnlyOne && all.Count > 0) break;
            all.AddRange(drops.Roll(save.GetDropRateFix(), save.GetOnTankHumanNum() > 0, ServerBattleDropClient.IsEquipment).Select(Issue));
            if (SolanChapterContent.RollDrop(id) is { } piece) all.Add(Issue(new(piece, false, false, enemy.level, legend)));
            if (battle.dungeonTag.StartsWith(ServerBattleDropClient.DovrinTag, StringComparison.Ordinal))
                all.AddRange(DovrinEquipmentDrops.Roll(enemy).Select(item => Issue(new(item, drops.IsDungeon, drops.IsDungeon, enemy.level, drops.Stars))));
        }
        return all;
    }

    static BattleClientDropDto Issue(EnemyDrops.Drop drop)
    {
        var item = new ItemInstance(drop.Id, 1, drop.IsLegend, drop.EnemyLevel, drop.EnemyLegend);
        return new() { itemId = drop.Id, instanceId = EquipmentIds.Next(), dropToken = Guid.NewGuid().ToString("N"), affixId = item.affixId, star = item.affixStar };
    }
}

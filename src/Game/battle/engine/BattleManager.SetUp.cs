/*
 * Sets up both sides of a battle and leads to the first command. Started resets the tallies,
 * places the party, creates the enemies and hands over to ShowEnemyCoroutine, which picks the
 * opening: arena, followed team battle, server, surprise or the ordinary one. Units must be in
 * battlers, and their kinds in enemyNameDic, before the enemies appear kind by kind.
 * DecideEnemyPick can fix the number of enemies beforehand; the set-up then uses that number up,
 * so the enemies told to others fit those that come.
 */
namespace Vantor;

/// <summary>Both sides take their places, the enemies appear, and the first round opens.</summary>
public sealed partial class BattleManager
{
    const int MostMembers = 4;
    /// <summary>
    /// Tested twice: first for enemies that strike first, then, if that fails, for enemies that
    /// notice nothing. With even rolls that makes 5% and 4.75% of the battles that get this far.
    /// </summary>
    const float SurpriseRate = 0.05f;
    /// <summary>
    /// Static, so it counts on from battle to battle; boss fights are left out.
    /// </summary>
    static int _fights;

    protected override void Started()
    {
        // Holds the battle until both sides stand and the opening routine has been started.
        isPause = true;
        battleCanvas.Entity.Parent!.Need("Backdrop").Need<Image>().Sprite = Backdrops.Of(BattleParam.locId);
        if (Get<AudioPlayer>() is { } music)
        {
            // Track 1 is for bosses, 0 for the rest; a missing track gives null instead of an
            // error.
            music.Clip = battleBgm.ElementAtOrDefault(BattleParam.isBoss ? 1 : 0);
            music.Play();
            // A hundred fights an hour would else open with the same bars: every second one begins with the hunters' theme, two thirds into the clip.
            if (!BattleParam.isBoss && _fights++ % 2 == 1 && music.Clip is { } clip) music.Position = clip.Samples.Length / 3 * 2;
        }
        (BattleParam.exp, BattleParam.gold, BattleParam.getItems) = (0, 0, []);
        BattleResult.Reset();

        InitBattlerPlayer();
        if (BattleRules.Friendly) BattleFriendlySnapshot.Capture();
        // Has to come before the enemies are made, as RegisterIncome stores the opening in
        // GoldBattleFacts.
        GoldBattleFacts.Reset();
        BattleDamageTally.Reset();
        InitBattlerEnemyTeam();
        // Follows the enemy set-up, which in this mode has left just an empty EnemyGroup.
        if (BattleRules.PvpMode) InviteOpponent();

        BattleMenuPanel.instance.Init();
        StartRoutine(ShowEnemyCoroutine());
        isPause = false;
    }

    // ---- The party ----
    public void InitBattlerPlayer()
    {
        var save = SaveManager.GetSavePlayer()!;
        // A story may send one actor alone; the other members then get no place.
        var members = string.IsNullOrEmpty(BattleParam.storySoloActorId) ? save.actors : save.actors.FindAll(actor => actor.id == BattleParam.storySoloActorId);
        // Must be set before the loop, because GetPlayerInitPos reads it to choose height and
        // spacing.
        playerInitCount = members.Count;
        for (int i = 0; i < MostMembers; i++)
        {
            var place = PartyPlace(i)!;
            if (i >= members.Count) { place.Hide(); continue; }
            place.Position = new(GetPlayerInitPos(i), 0);
            place.Show();
            var unit = place.Need<Battler>();
            unit.battlerTeam = BattlerTeam.Player;
            unit.InitForPlayer(members[i], i);
            // A member with no health keeps a visible place but is not in battlers. The tank below
            // is still prepared for him.
            if (members[i].hp > 0) battlers.Add(unit);
            if (!string.IsNullOrEmpty(members[i].tankId)) save.GetTankStatById(members[i].tankId)?.InitOnBattleStart(members[i]);
        }
    }

    /// <summary>On the right, one below the other; the party's size moves them. Every second one stands further back, else vehicles cover each other.</summary>
    public Vector2 GetPlayerInitPos(int index)
    {
        // Between players an area must still take the neighbour.
        float back = BattleRules.PvpMode ? 1.2f : 1.8f, apart = playerInitCount > MostMembers ? 1.35f : 1.5f;
        // The second of three members outside PvP stands at x = 4.5 + 1.8 = 6.3 and y = 2.9 - 1.5
        // = 1.4. With an ally as fifth, spacing shrinks to 1.35, so index 4 stands at y = 3.4 -
        // 5.4 = -2.
        return new(4.5f + index % 2 * back, playerInitCount switch { 1 => 1.6f, 2 => 2.3f, 3 => 2.9f, _ => 3.4f } - apart * index);
    }

    // ---- The enemies ----
    public void InitBattlerEnemyTeam()
    {
        // A followed battle takes its enemies from the setup it was sent, without rolls of its
        // own.
        if (TeamBattleRemote.Followed is { } setup && !WorldBossBattle.Active) { RebuildEnemies(setup); return; }
        if (BattleRules.PvpMode || BattleParam.enemyGroupPrefab is not { } template)
        {
            // Reached in PvP and also when there is no template. GroupEnemies looks the container
            // up by this name.
            battlerParent.Add(new Entity("EnemyGroup") { LocalPosition = enemyGroupPos });
            Log.Info("[PVP] 本场敌方 = **对手的真人队伍**（开战时注入）⇒ 不建敌群怪，只留空容器");
            return;
        }
        // Copied hidden, then each unit is hidden, and only then is the group shown, so no enemy
        // is seen before its turn.
        var group = template.Copy(battlerParent, hidden: true);
        (group.Name, group.LocalPosition) = ("EnemyGroup", enemyGroupPos);
        var units = group.Children.ToArray().Select(child => child.Need<Battler>()).ToArray();
        foreach (var unit in units) unit.Entity.Hide();
        group.Show();

        // The number takes units from the front of the group, so those meant for a later summon
        // have to stand behind the regular ones. The rest stay hidden in the group.
        List<Battler> opening = [.. units.Take(ConsumeDecidedEnemyPick(template))];
        foreach (var unit in opening)
        {
            // HandleSummon reads this tally to choose the suffix of a later enemy of the same
            // kind.
            enemyNameDic[unit.id] = enemyNameDic.GetValueOrDefault(unit.id) + 1;
            unit.battlerTeam = BattlerTeam.Enemy;
            unit.InitForEnemy(false);
            battlers.Add(unit);
        }
        // Needs the whole opening, as a kind that comes once gets no suffix. Two alike get numbers
        // 0 and 1, and a third that is summoned later gets 2.
        foreach (var alike in opening.GroupBy(unit => unit.id).Where(alike => alike.Count() > 1))
            foreach (var (number, unit) in alike.Index()) unit.battlerName += StringUtil.GetSortName(number);

        // The world boss takes its values from ApplyFixed and skips rage wave, legends and income.
        if (WorldBossBattle.Active) { opening.ForEach(WorldBossBattle.ApplyFixed); return; }
        hippoRageWave.Arm(opening);
        if (!IsSolanBattle) MakeLegends(opening);
        // Comes after MakeLegends, because the registered text holds the level and health that a
        // legend changes.
        RegisterIncome(opening);
    }

    // ---- The number of enemies is rolled once, when the encounter begins ----
    static Entity? _pickDecidedGroup;
    /// <summary>-1 for none.</summary>
    static int _pickDecidedCount = -1;

    /// <summary>
    /// Stores the group with the number, so that the number serves no other group.
    /// </summary>
    public static void DecideEnemyPick(Entity enemyGroup) => (_pickDecidedGroup, _pickDecidedCount) = (enemyGroup, CountOpening(enemyGroup));

    /// <summary>Asking clears it.</summary>
    static int ConsumeDecidedEnemyPick(Entity enemyGroup)
    {
        // Without a stored number for this very group it is counted now, which rolls anew for a
        // random group.
        int count = _pickDecidedGroup == enemyGroup && _pickDecidedCount >= 0 ? _pickDecidedCount : CountOpening(enemyGroup);
        (_pickDecidedGroup, _pickDecidedCount) = (null, -1);
        return count;
    }

    static int CountOpening(Entity enemyGroup)
    {
        var units = enemyGroup.Children.ToArray().Select(child => child.Get<Battler>()).OfType<Battler>().ToArray();
        int regular = units.Count(unit => !unit.isSummon);
        if (ViewerMode || enemyGroup.Get<EnemyGroupConfig>() is not { isRandom: true }) return regular;
        // The larger the party, the more come.
        float rate = SaveManager.GetSavePlayer()!.actors.Count * 0.1f + 0.3f;
        // Each regular unit is rolled at 0.4 for a party of one, 0.7 for four. The result says how
        // many come, not which. At least one comes, and a group of one unit is not rolled.
        return Math.Max(1, units.Length > 1 ? units.Count(unit => !unit.isSummon && Dice.Next() < rate) : 1);
    }

    // ---- Legends ----
    /// <summary>One enemy may be a legend. The chance grows with every won battle.</summary>
    static void MakeLegends(List<Battler> opening)
    {
        // A battle that goes on has its legends already; on a battle server each game would have others.
        if (opening.Count == 0 || BattleSnapshotFeature.HasPending || ViewerMode || ServerDrivenMode) return;
        // Tested before the exceptions below, so here bosses become legends too.
        if (BattleParam.isAllLegend) { opening.ForEach(MakeLegend); return; }
        // Bosses are strong enough, and a story that lets nobody flee has planned its fight.
        if (BattleParam.banEscape || opening.Exists(unit => unit.enemyConfig?.isBoss == true) || BattleTuning.DungeonLootStarMax > 0) return;
        // legendAttention is itself the chance: at 0.2, a roll below 0.2 makes one enemy of the
        // opening a legend.
        if (GameSetting.MUST_MEET_LEGEND || Dice.Next() < SaveManager.GetSavePlayer()!.legendAttention) MakeLegend(opening[Dice.Range(0, opening.Count)]);
    }

    static void MakeLegend(Battler unit)
    {
        var save = SaveManager.GetSavePlayer()!;
        unit.legendLevel = 1;
        save.meetLegendEnmeyNum++;
        // Meeting a legend starts the chance again from 0.
        save.legendAttention = 0;
        // Maximum and current health get the same value, and the cast drops the fraction: 101 at a
        // power of 1.5 gives 151.
        unit.enemyHp = unit.enemyHpMax = (int)(unit.enemyHpMax * unit.GetEnmeyDataPower(PropertyType.HP, false));
        unit.AddBuff(BuffID.damageResist, 5);
    }

    static void RegisterIncome(List<Battler> opening)
    {
        if (!VerifiedIncomeClient.Enabled || BattleRules.NoDrop) return;
        // The facts are set before RegisterNativeOpening is called. A unit reads as
        // id@level@maximum health, and units are parted by a bar.
        GoldBattleFacts.SetOpening(BattleParam.enemyGroupPrefab?.Name ?? "",
            string.Join('|', opening.Select(unit => $"{unit.id}@{unit.legendLevel}@{unit.enemyHpMax}")), ServerBattleDropClient.ResolveBattleDropTag());
        VerifiedIncomeClient.RegisterNativeOpening();
    }

    /// <summary>An enemy that no group holds yet.</summary>
    public static Battler MakeEnemy(string id)
    {
        // Switched off, so it stays out of sight until the caller has placed it and shows it.
        var entity = new Entity(id) { On = false };
        entity.Add<SpriteRenderer>();
        entity.Add<AudioPlayer>();
        var unit = entity.Add<Battler>();
        unit.id = id;
        return unit;
    }

    /// <summary>The other player's party stands where enemies do.</summary>
    void InviteOpponent()
    {
        bool stands = false;
        // An empty team text leaves stands false, and an error is logged and not passed on, so
        // Started can finish in both cases.
        try { stands = !string.IsNullOrEmpty(BattleRules.PvpOppTeamJson) && InjectRemoteTeam(BattleRules.PvpOppTeamJson, BattleRules.PvpOppAccount, (int)BattlerTeam.Enemy); }
        catch (Exception error) { Log.Error("[PVP] 注入对手队伍异常：" + error.Message, error); }
        // Only the local arena makes readiness depend on the injected team; elsewhere it is true
        // at once.
        BattleRules.PvpOppReady = !BattleRules.LocalArena || stands;
        if (BattleRules.LocalArena)
        {
            BattleEventLog.Clear();
            // Ids are given after the injection, when the opponent's units have had their chance
            // to join.
            BattleUnitId.AssignAll(battlers, "竞技场");
            if (stands) VantorArenaPreview.CheckFormation(this);
        }
        Log.Info($"[PVP] 对手队伍注入{(stands ? "成功" : "失败（或快照为空）")}（acc={BattleRules.PvpOppAccount}）");
    }

    // ---- Each enemy and its place, for the other players and for the server ----
    /// <summary>Before the enemies exist.</summary>
    public static (string enemies, string positions) BuildTentativeEnemiesInfo()
    {
        if (BattleParam.encounterEnemyGroup is not { } group) return ("", "");
        var units = group.Children.ToArray().Select(child => child.Get<Battler>()).Where(unit => !string.IsNullOrEmpty(unit?.id));
        // The stored number is read but not cleared, because the set-up of the same encounter
        // still needs it.
        if (_pickDecidedCount >= 0) units = units.Take(_pickDecidedCount);
        // A known health of at least 1 gives id@0@health, with 0 as the legend level; otherwise
        // the id stands alone.
        return Join(units.OfType<Battler>(), unit => DataUtil.GetEnemyConfigForBattle(unit.id)?.hpMax is >= 1 and var hp ? $"{unit.id}@0@{hp}" : unit.id);
    }
    public (string enemies, string positions) BuildEnemiesInfo()
    {
        var enemies = battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy);
        // The number equals the enemy's index in the joined text, and a new call numbers them
        // afresh.
        foreach (var (number, unit) in enemies.Index()) unit.battleSeq = number;
        return Join(enemies, unit => $"{unit.id}@{unit.legendLevel}@{unit.enemyHpMax}@{(unit.battlerName != "" ? unit.battlerName : unit.id)}");
    }
    static (string, string) Join(IEnumerable<Battler> units, Func<Battler, string> describe)
    {
        // Fixed in an array, so both texts run over the same units in the same order: entry n of
        // one belongs to entry n of the other.
        Battler[] all = [.. units];
        return (string.Join('|', all.Select(describe)), string.Join('|', all.Select(unit => FormattableString.Invariant($"{unit.Entity.LocalPosition.X:F2},{unit.Entity.LocalPosition.Y:F2}"))));
    }
    public int GetEnemyCount() => battlers.Count(unit => unit.battlerTeam == BattlerTeam.Enemy);

    // ---- The opening ----
    public IEnumerable<Wait> ShowEnemyCoroutine()
    {
        // The waits of this routine let Started return before the first enemy shows.
        yield return Wait.Seconds(0.35f);
        if (BattleRules.LocalArena)
        {
            AlignArenaThunderTanks();
            BeginCommandPhase();
            OpenArenaCommandWindow();
            yield break;
        }
        DiamondTankPresentation.AlignPveFormation(this);
        if (TeamBattleRemote.Followed is { } setup)
        {
            yield return Wait.For(RemoteSyncEnterCoroutine(setup));
            yield break;
        }
        // Only a world boss fought alone skips the gate; a battle without a ledger passes through
        // it.
        if (WorldBossBattle.Ledger is not { Team: false }) yield return Wait.For(RemoteJoinGateCoroutine());
        // Has to follow the gate, since mates join there and the test looks for their units.
        if (LacksTeamForBoss())
        {
            WorldBossBattle.Ledger!.AbortBeforeCombat();
            WorldBossBattle.Finish(this, true, false, "队伍同战未建立，本次未提交伤害与结算");
            yield break;
        }
        // The answer is used up by asking, so a rejection ends just this encounter.
        if (TeamBattleClient.ConsumeEncounterRejected())
        {
            var tip = TeamBattleClient.EncounterRejectTip;
            BattleMsgPanel.instance.Open(tip != "" ? tip : "队友正在开战，已退出本次遇敌，等待同战…", true, null, false);
            OnBattleEnd(true, false);
            yield break;
        }

        // This path has no surprise rolls, so the game does not settle such an outcome by itself.
        if (ViewerMode || ServerDrivenMode)
        {
            yield return Wait.For(AppearKindByKind());
            BattleMsgPanel.instance.Close();
            if (ViewerMode) yield return Wait.For(FollowServer());
            if (!_battleEndStarted) AskFirst();
            yield break;
        }
        // All enemies show at once and the party is not asked: OnPlayerOkAllCommand follows
        // straight after the round opens.
        if (!WorldBossBattle.Active && Dice.Next() < SurpriseRate)
        {
            foreach (var kind in enemyNameDic.Keys) foreach (var unit in EnemiesOf(kind)) unit.Entity.Show();
            yield return Wait.For(Announce("怪物突袭！"));
            OpenFirstRound();
            OnPlayerOkAllCommand();
            yield break;
        }
        yield return Wait.For(AppearKindByKind());
        if (!WorldBossBattle.Active && Dice.Next() < SurpriseRate)
        {
            yield return Wait.Seconds(0.5f);
            // While the buff lasts, these enemies do not lower GetRunawayRate, so fleeing is
            // easier.
            foreach (var unit in battlers) if (unit.battlerTeam == BattlerTeam.Enemy) unit.AddBuff(BuffID.beituxi, 1);
            yield return Wait.For(Announce("但是怪物未察觉！"));
        }
        else yield return Wait.Seconds(0.5f);
        AskFirst();
    }

    /// <summary>
    /// Opens the round before it asks, since a restored battle may change whose command is next. A
    /// mate who controls the first unit is asked in place of the local player.
    /// </summary>
    void AskFirst()
    {
        OpenFirstRound();
        if (NextCommandBattler() is { } first && TeamBattleClient.IsRemoteControlled(first)) AskMate(first);
        else AskPlayer(NextCommandBattler());
    }

    Battler[] EnemiesOf(string kind) => [.. battlers.Where(unit => unit.battlerTeam == BattlerTeam.Enemy && unit.id == kind)];

    IEnumerable<Wait> AppearKindByKind()
    {
        bool isFirst = true;
        // The keys are copied because the routine waits between units, and a new kind added
        // meanwhile would break the loop.
        foreach (var kind in enemyNameDic.Keys.ToArray())
        {
            foreach (var unit in EnemiesOf(kind))
            {
                unit.Entity.Show();
                AudioSEManager.GetInstance()?.OnEnemyShow();
                yield return Wait.Seconds(0.35f);
            }
            // The world boss has one shown name; else the given name of the first unit of the kind
            // counts, then the name found by id.
            var name = WorldBossBattle.Active ? WorldBossBattle.DisplayName : EnemiesOf(kind).FirstOrDefault()?.givenName is { Length: > 0 } given ? given : StringUtil.GetNameById(kind);
            // Just the first kind clears the panel, so the names that follow are added below it.
            BattleMsgPanel.instance.Open(name + "出现了！", isFirst, null, false);
            isFirst = false;
        }
    }

    static IEnumerable<Wait> Announce(string text)
    {
        BattleMsgPanel.instance.Open(text, true, null, false);
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>
    /// The order counts: the restore may set turnNum, which is then sent to the mates, and the
    /// snapshot is noted last, when the command phase has begun.
    /// </summary>
    void OpenFirstRound()
    {
        BattleMsgPanel.instance.Close();
        ApplyRestoreAtBattleStart();
        TeamBattleClient.BroadcastTurnStart(turnNum);
        BeginCommandPhase();
        RecordSnapshotAtBattleStart();
    }

    /// <summary>A team that is to fight the boss has not come together.</summary>
    bool LacksTeamForBoss() => WorldBossBattle.Ledger is { Team: true, Reporter: true } && (!TeamBattleClient.IsHostMode || !battlers.Exists(unit => unit.remoteSpOwner != null));

    /// <summary>Goes on with a battle that was broken off.</summary>
    public void ApplyRestoreAtBattleStart()
    {
        if (WorldBossBattle.Active || !BattleSnapshotFeature.HasPending) return;
        // Read before TryApplyPending, so the number does not depend on what applying does to the
        // pending snapshot.
        int round = BattleSnapshotFeature.PendingTurn;
        if (!BattleSnapshotFeature.TryApplyPending(this)) return;
        // A stored round of 0 or less leaves turnNum as it is, though the rest of the snapshot has
        // been applied.
        if (round > 0) turnNum = round;
        BattleMsgPanel.instance.Open("战斗继续！", true, null, false);
        Log.Info($"[战斗快照] 续战：现场已在第一回合出招前贴回（回合={round}）");
    }
    public void RecordSnapshotAtBattleStart() => BattleSnapshotFeature.NoteTurnStart(this);
}

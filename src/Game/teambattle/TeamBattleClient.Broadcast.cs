/*
 * Turns the host's battle into frames for the mates' games. Each Broadcast method packs its facts
 * into a payload or a text split by '|', and most send only while HasListeners holds, so on a
 * guest or with no mate they do nothing. Seats, lost tanks and broken shields are the exception: a
 * guest sends those too, through SendUpDownFrame. Acts raise _actBatch and later hits carry it, so
 * an act has to be told before its hits. At the end StashWinItems has to run before BroadcastEnd,
 * which sends what was stashed.
 */
namespace Vantor;

/// <summary>What the host tells the others. Everybody else's calls do nothing.</summary>
public static partial class TeamBattleClient
{
    const float UpdownDupQuietSec = 4;

    /// <summary>Counts acts, so that the others know which one a hit belongs to.</summary>
    static int _actBatch;
    /// <summary>
    /// By the unit's key: the tank told last and when, so that BroadcastUpdown can hold back
    /// repeats.
    /// </summary>
    static readonly Dictionary<string, (string Tank, float At)> _updownSent = [];
    static readonly List<DropEntry> _winItems = [];

    public static int LastTurnNum { get; private set; }

    static bool HasListeners => IsHostMode && HasRemoteMate;
    static void Tell(int type, object body) => SendEvent(type, WireJson.Write(body));
    /// <summary>
    /// Keeps the order of the units. No list and an empty list both give an empty text, so a reader
    /// cannot tell them apart.
    /// </summary>
    public static string KeysOf(IEnumerable<Battler>? units) => string.Join('|', (units ?? []).Select(WhoOf));
    /// <summary>Texts stand between these signs.</summary>
    public static string CleanBuffField(string? text) => (text ?? "").Replace('|', '/').Replace(',', '/');

    // ---- Rounds ----
    public static void BroadcastTurnStart(int turnNum)
    {
        // Noted before the check for listeners, so a guest or a lone player keeps count of the
        // round as well.
        NoteRound(turnNum);
        if (HasListeners) Tell(TTurnStart, new TurnPayload { turnNum = turnNum });
    }

    /// <summary>
    /// Carries any small message as an act with only a kind and an argument. It leaves _actBatch
    /// alone, so hits that follow still belong to the act before.
    /// </summary>
    public static void BroadcastCmdWindow(string kind, string arg)
    {
        if (HasListeners && kind != "") Tell(TAct, new ActPayload { kind = kind, arg = arg });
    }

    /// <summary>HP, buffs and tanks of all units.</summary>
    public static void BroadcastState()
    {
        if (HasListeners && BattleManager.GetInstance() is { } battle) Tell(TState, StateOf(battle));
    }

    /// <summary>
    /// Units read "who@hp". Buffs have six fields in the order written here, and their texts are
    /// cleaned because a stray sign would shift the fields: a remark "a,b" goes out as "a/b". Only
    /// the players' side has seats in tanks.
    /// </summary>
    public static StatePayload StateOf(BattleManager battle) => new()
    {
        turn = battle.turnNum,
        units = string.Join('|', battle.battlers.Select(unit => $"{WhoOf(unit)}@{unit.GetExternalHp()}")),
        buffs = string.Join('|', battle.battlers.SelectMany(unit => unit.battleBuffDic.Values.Select(buff =>
            $"{CleanBuffField(WhoOf(unit))},{buff.turnLeft},{buff.intensity},{CleanBuffField(buff.id)},{CleanBuffField(buff.animId)},{CleanBuffField(buff.remark)}"))),
        tanks = string.Join('|', battle.battlers.Where(unit => unit.battlerTeam == BattlerTeam.Player).Select(SeatOf)),
    };

    // ---- Acts ----
    public static void BroadcastAct(Battler? who, string kind, string arg, List<Battler>? targets = null, int times = 1, int hole = 0, string? actObj = null)
    {
        // What is summoned counts for the gold of a lone player too.
        if (who == null || !IsHostMode || !HasRemoteMate && !(VerifiedIncomeClient.Enabled && kind == "summon")) return;
        // The first act makes this 1 and its hits carry 1, the next makes it 2. "yourTurn" is only
        // a call to choose, so it must not part an act from its hits.
        if (kind != "yourTurn") _actBatch++;
        Tell(TAct, new ActPayload
        {
            who = WhoOf(who), kind = kind, arg = arg, targets = KeysOf(targets), times = Math.Max(1, times), hole = Math.Max(0, hole), actObj = actObj ?? "",
        });
    }

    /// <summary>The others see this moment for themselves, with its lines.</summary>
    public static bool OthersSeeThis { get; set; }

    /// <summary>What happens in a round is read by everybody. A line that gets lost is not worth asking for.</summary>
    public static void BroadcastLine(string text, bool clear)
    {
        // Lines go out only while a round is being carried out and the battle is not settled. A
        // running battle server needs no mate for it, since its lines go to the event log.
        if (!HasListeners && !BattleServer.IsRunning || OthersSeeThis || BattleManager.GetInstance() is not { _roundExecuting: true, _settleStarted: false }) return;
        if (BattleServer.IsRunning) BattleEventLog.AddLine(text, clear);
        else SendEventRaw(TAct, WireJson.Write(new ActPayload { kind = clear ? "say" : "add", arg = text }));
    }

    /// <summary>One shot of an attack, as it leaves.</summary>
    /// <param name="left">With this one.</param>
    public static void BroadcastShot(BattleCommand command, int left = 1)
    {
        if (!HasListeners) return;
        // Does not raise _actBatch, so all shots of one attack share its number. The origin
        // travels as the enum member's name; renaming a member changes what is sent.
        Tell(TAct, new ActPayload
        {
            who = WhoOf(command.user), kind = "shot", arg = command.itemInstance?.id ?? "", targets = KeysOf(command.targets), hole = Math.Max(0, command.holeIndex), actObj = command.originType.ToString(), times = Math.Max(1, left),
        });
    }

    // ---- Hits, and what they leave ----
    public static void BroadcastDamage(Battler? target, Battler? atker, int dmg, int hp, bool miss, bool critical = false, bool superCritical = false)
    {
        if (target == null || !HasListeners) return;
        Tell(TDamage, new DamagePayload
        {
            affixText = BattleCombatText.Recent(atker) ?? "", defenderAffixText = BattleCombatText.Recent(target) ?? "",
            superCritical = superCritical, critical = critical,
            who = WhoOf(target), atk = WhoOf(atker), dmg = dmg, hp = hp, miss = miss ? 1 : 0, batch = _actBatch,
        });
    }

    public static void BroadcastWorldBossHit(DamageInput hit, WbHitKind kind, int damage, int hp, WorldBossMechanics powers)
    {
        if (!HasListeners) return;
        // Shield and property are read at the moment of the call. They and the kind travel as the
        // numbers behind their enums, so reordering a member changes the meaning of the frame.
        Tell(TDamage, new DamagePayload
        {
            superCritical = hit.isSuperCritical, critical = hit.isBaoji, wbKind = (int)kind, wbShieldHp = powers.Shield, wbProperty = (int)powers.Property,
            who = WhoOf(hit.defer), atk = WhoOf(hit.atker), dmg = damage, hp = hp, batch = _actBatch,
        });
    }

    public static void BroadcastHeal(Battler? b, int hpAfter, int amount, string? procAffixId = null)
    {
        // A heal of 30 that leaves 120 HP reads "who|120|30|", with the last field empty when no
        // affix caused it. Heals of zero or less are not told.
        if (b != null && amount > 0 && HasListeners) SendEvent(THeal, $"{WhoOf(b)}|{hpAfter}|{amount}|{CleanBuffField(procAffixId)}");
    }

    public static void BroadcastBuff(Battler? b, string id, bool remove, int turnLeft, int intensity, string? animId, string? remark)
    {
        if (b == null || string.IsNullOrEmpty(id) || !HasListeners) return;
        // The order differs from the buffs in StateOf: here the id comes second and the sign
        // third, '-' for removed and '+' for added.
        SendEvent(TBuff, $"{WhoOf(b)}|{CleanBuffField(id)}|{(remove ? '-' : '+')}|{turnLeft}|{intensity}|{CleanBuffField(animId)}|{CleanBuffField(remark)}");
    }

    public static void BroadcastDead(Battler? b)
    {
        if (b != null && HasListeners) Tell(TDead, new DeadPayload { who = WhoOf(b) });
    }

    // ---- What was used up; the value is what is left ----
    public static void BroadcastCost(Battler? who, string kind, string itemId, int value, int hole)
    {
        if (who != null && HasListeners) Tell(TCost, new CostPayload { who = WhoOf(who), kind = kind, itemId = itemId, value = value, hole = Math.Max(0, hole) });
    }

    /// <summary>A special shell was fired.</summary>
    public static void BroadcastShellCost(Battler? b, TankStat tank, string itemId, int hole) =>
        BroadcastCost(b, "Shell", itemId, CountTankAmmo(tank, itemId), hole);
    /// <summary>
    /// One kind of shell may lie in several stacks: 3 and 2 give 5. None at all gives 0.
    /// </summary>
    public static int CountTankAmmo(TankStat tank, string itemId) => tank.ammos.Where(shell => shell.id == itemId).Sum(shell => shell.num);

    /// <summary>All that the mate's units have left. He may have missed what they have used up.</summary>
    static void TellSupplies(BattleManager battle)
    {
        foreach (var unit in battle.battlers.FindAll(unit => OwnerOf(unit) == MateAccount))
        {
            // Zero is told too, since a skill that is used up is just what the mate may have
            // missed; negative counts are left out.
            foreach (var skill in unit.actorStat?.skills ?? []) if (skill.useTimesLeft >= 0) Left("Skill", skill.id, skill.useTimesLeft);
            if (unit.tankStat is not { } tank) continue;
            foreach (var part in tank.Parts.Where(part => part.tankSituation != TankEquipSituation.OK)) BroadcastPart(unit, tank, part);
            // The index counts empty holes as well, so a weapon keeps its true hole number even
            // when the one before it is empty.
            foreach (var (hole, weapon) in tank.holes.Index()) if (weapon is { ammoNum: >= 0 }) Left("Ammo", weapon.id, weapon.ammoNum, hole);
            // Each count covers all stacks of that shell, so without Distinct two stacks would
            // send the same sum twice.
            foreach (string shell in tank.ammos.Select(shell => shell.id).Distinct()) Left("Shell", shell, CountTankAmmo(tank, shell));

            // The mark full = 1 sets these frames apart from those of BroadcastCost, which leaves
            // it unset.
            void Left(string kind, string itemId, int value, int hole = 0) => Tell(TCost, new CostPayload { who = WhoOf(unit), kind = kind, itemId = itemId, value = value, hole = hole, full = 1 });
        }
    }

    // ---- Tanks: everybody tells about his own units ----
    /// <summary>The unit and its tank ("7:hero@tank"); no tank when it walks.</summary>
    internal static string SeatOf(Battler unit) => $"{WhoOf(unit)}@{unit.tankStat?.id}";

    public static void BroadcastUpdown(Battler? b)
    {
        if (b == null || CurrentRoomId == 0) return;
        string who = WhoOf(b), tank = b.tankStat?.id ?? "";
        // Told at 10 s, the same seat is dropped at 12 s and sent again from 14 s on. Getting out
        // at 11 s goes through at once, because the tank is then "" and differs.
        if (_updownSent.TryGetValue(who, out var last) && last.Tank == tank && FrameNow() - last.At < UpdownDupQuietSec) return;
        _updownSent[who] = (tank, FrameNow());
        SendUpDownFrame("updown", SeatOf(b));
    }

    /// <summary>A part is damaged, or out of action.</summary>
    /// <param name="part">None for the chassis.</param>
    public static void BroadcastPart(Battler unit, TankStat tank, ItemInstance? part)
    {
        // The place is the index in tank.Parts, so its order is part of the message. The part must
        // belong to this tank: IndexOf gives -1 for a stranger, which would read as the chassis.
        int place = part == null ? -1 : tank.Parts.ToList().IndexOf(part);
        BroadcastCmdWindow("part", $"{WhoOf(unit)}@{place}@{(int)(part?.tankSituation ?? tank.tankSituation)}");
    }

    /// <summary>A rented tank is lost for its player.</summary>
    public static void BroadcastTankGone(Battler? b, string tankId)
    {
        if (b != null && !string.IsNullOrEmpty(tankId)) SendUpDownFrame("tankgone", $"{WhoOf(b)}@{tankId}");
    }

    public static void BroadcastShieldBroken(Battler? b)
    {
        if (b != null) SendUpDownFrame("shieldbroken", WhoOf(b));
    }

    static void SendUpDownFrame(string kind, string arg)
    {
        // The host's way checks for a mate itself; a guest only has to be in a room. Both build
        // the same kind of act.
        if (IsHostMode) BroadcastCmdWindow(kind, arg);
        else if (CurrentRoomId != 0) SendCmd(TAct, WireJson.Write(new ActPayload { kind = kind, arg = arg }));
    }

    // ---- The end ----
    /// <summary>Keeps the drops for <see cref="BroadcastEnd"/>.</summary>
    public static void StashWinItems()
    {
        // Emptied first, so a second call replaces the drops instead of doubling them. They stay
        // until the next stash.
        _winItems.Clear();
        foreach (var (key, drop) in BattleParam.getItems)
            _winItems.Add(new DropEntry
            {
                id = drop.item is { id: not (null or "") } item ? item.id : key,
                num = drop.num, isLegend = drop.isLegend ? 1 : 0, enemyLevel = drop.enemyLevel, enemyLegend = drop.enemyLegend,
            });
    }

    /// <summary>"id,count|id,count".</summary>
    public static string PeekWinItemsText() => string.Join('|', _winItems.Select(drop => $"{drop.id},{drop.num}"));

    public static void BroadcastEnd(bool isWin, bool isAlive)
    {
        // Cleared even when nobody listens, so that nothing held back or remembered here reaches
        // into the next battle.
        _deferredActs.Clear();
        _updownSent.Clear();
        if (!HasListeners) return;
        var facts = GoldBattleFacts.Capture();
        // A victory sends isWin 1 and escaped 0, a flight 0 and 1, a defeat 0 and 0. SettleAsGuest
        // tells the three apart by these two fields.
        string end = WireJson.Write(new EndPayload
        {
            goldProofVersion = facts != null ? 1 : 0, goldEnemyIds = facts ?? "",
            goldOpening = GoldBattleFacts.Opening, goldGroup = GoldBattleFacts.Group, goldDungeon = GoldBattleFacts.Dungeon,
            goldRentedCount = Math.Min(3, SaveManager.GetSavePlayer()?.GetTankRentedCount() ?? 0),
            isWin = isWin ? 1 : 0, escaped = isAlive && !isWin ? 1 : 0, exp = BattleParam.exp, gold = BattleParam.gold,
            items = [.. _winItems],
        });
        SendEvent(TEnd, end);
        // With the line down the end is kept here as a ready frame; when online, any older one is
        // dropped.
        _untoldEnd = Online() ? null : Frame(TEnd, end, 0);
    }
}

using System.Text.Json;

namespace Vantor;

/// <summary>
/// The server's books of devour levels, stones and diamonds, and the upgrades that it decides. The save changes only with a receipt that fits
/// everything sent and held; when nobody knows what became of an upgrade, there is no other one before the server has a save that does not show it.
/// </summary>
public static class EquipmentDevourOnline
{
    public const int Op = 153, Zone = 1;
    /// <summary>The server cannot tell whether it was done.</summary>
    const int Uncertain = 1817;
    const int StatusMs = 2500, UpgradeMs = 8500;
    /// <summary>The server's refusal says so when this computer has an old level.</summary>
    public const string LevelChanged = "强化等级已变化";

    public sealed class Status
    {
        public const int Protocol = 2;
        public int protocol, stones;
        public long diamonds;
        /// <summary>By instance id; pieces without an entry have none.</summary>
        public Dictionary<string, int>? levels;
        public Dictionary<string, int[][]?>? steps;
        /// <summary>Pieces that were devoured already.</summary>
        public string[]? unavailable;
    }

    /// <summary>An empty one asks for the status.</summary>
    public sealed class Request
    {
        public int protocol;
        public string requestId = "", checkpointHash = "", target = "";
        /// <summary>Before the upgrade.</summary>
        public int level;
        public string[] materials = [];
        public bool guaranteed;
    }

    public sealed class Receipt
    {
        public string requestId = "", target = "";
        public bool success;
        public int before, after, gold, legend, stones, revision;
        public long diamonds;
        public string[]? materials;
        /// <summary>All of the piece, the new one last.</summary>
        public int[][]? steps;
    }

    /// <param name="Ok">The server has confirmed it, whether it succeeded or not.</param>
    public readonly record struct Outcome(bool Ok, bool Success, string? Message);

    static SavePlayer? _owner;
    static long _account;
    static Status? _state;
    static bool _needsSync, _isOld;

    /// <summary>Levels count in battles and on all screens.</summary>
    public static bool BonusesActive => _state != null && Owns(_owner);
    /// <summary>The window can be opened.</summary>
    public static bool Active => BonusesActive && !_needsSync;
    public static int Stones => _state?.stones ?? 0;
    public static long Diamonds => _state?.diamonds ?? 0;
    public static bool MaterialAvailable(ItemInstance item) => _state?.unavailable?.Contains(item.instanceId) != true;

    /// <summary>The save is live, and its account is the one whose status is held. Ask it again after every wait.</summary>
    public static bool Owns(SavePlayer? save) => save != null && SaveManager.OnlineMode && SaveManager.SaveBelongsToCurrentAccount()
        && save == SaveManager.GetSavePlayer() && _account > 0 && (_account, Zone) == NetSession.Login;

    // ---- The status ----
    /// <summary>Until a new status has come the old one goes on counting: a tank that is light through its levels must not stand still.</summary>
    public static Task LoadAsync(SavePlayer save)
    {
        _needsSync = true;
        return AskAsync(save);
    }

    static async Task AskAsync(SavePlayer save)
    {
        if (NetSession.Login is not (> 0, Zone) || NetManager.Instance is not { Connected: true } line) return;
        var isSame = NetSession.Same();
        try
        {
            var reply = await line.RequestAsync(Op, new Request(), StatusMs);
            if (!isSame() || reply.code != 0) return;
            if (reply.Body<Status>() is not { protocol: Status.Protocol, levels: not null, steps: not null } status) return;
            Hold(save, status);
        }
        catch (Exception error) { Log.Warning("[EquipmentDevour] 状态读取失败：" + error.Message); }
    }

    /// <summary>
    /// One lost answer must not cost the player his levels, or all upgrades, until the next login. First the server needs the save: it takes back what
    /// that does not show. So every upload ends here, and the heartbeats come by in case this answer is lost too.
    /// </summary>
    public static void LoadIfMissing()
    {
        if (Active && !_isOld) return;
        if (SaveManager.OnlineMode && SaveManager.GetSavePlayer() is { } save && !CloudSaveManager.HasChanges && !CloudSaveManager.DeferCombatAutosave()) _ = Active ? AskAsync(save) : LoadAsync(save);
    }

    /// <summary>Letters and machines may have paid since the last status, which serves until the new one has come.</summary>
    public static void Renew()
    {
        _isOld = true;
        CloudSaveManager.PushCheckpointNow();
        LoadIfMissing();
    }

    public static void Hold(SavePlayer save, Status status)
    {
        ApplyProgress(save, status.levels!, status.steps);
        (_owner, _account, _state, _needsSync, _isOld) = (save, NetSession.AccountId, status, false, false);
        EquipmentDevourWindow.OnStatus();
    }

    /// <summary>Gives every piece of the save its level and steps, or none of them when one does not fit. Members who have not rejoined yet keep theirs.</summary>
    public static void ApplyProgress(SavePlayer save, Dictionary<string, int> levels, Dictionary<string, int[][]?>? steps)
    {
        var absent = (save.initActorStatDic ?? []).Values.SelectMany(member => member.equiped).OfType<ItemInstance>();
        var all = EquipmentDevourRules.Stores(save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(save)).Concat(absent).Where(item => !string.IsNullOrEmpty(item.instanceId))
            .Select(item => (Item: item, Level: levels.GetValueOrDefault(item.instanceId), Steps: steps?.GetValueOrDefault(item.instanceId))).ToArray();
        if (all.Any(piece => EquipmentDevourRules.Supported(piece.Item) && !EquipmentDevourGrowth.Valid(piece.Item.itemType, piece.Level, piece.Steps)))
            throw new InvalidDataException("装备强化记录尚未同步");
        foreach (var (item, level, grown) in all) (item.devourLevel, item.devourSteps) = (Math.Clamp(level, 0, EquipmentDevourRules.MaxLevel), grown);
    }

    /// <summary>The levels of another player's team, which came with it.</summary>
    public static void ApplyArenaProgress(SavePlayer? save, string? snapshot)
    {
        if (save == null || string.IsNullOrEmpty(snapshot)) return;
        if (WireJson.Read<ArenaSnapshot>(snapshot)?.arenaDevour is { levels: { } levels } told) ApplyProgress(save, levels, told.steps);
    }
    sealed class ArenaSnapshot { public Status? arenaDevour = null; }

    // ---- An upgrade ----
    static Outcome No(string message) => new(false, false, message);
    static Outcome Unknown()
    {
        _needsSync = true;
        return No("强化结果待同步，请重新登录核对");
    }

    /// <param name="paid">With diamonds, so that it cannot fail.</param>
    public static async Task<Outcome> UpgradeAsync(SavePlayer save, ItemInstance main, IReadOnlyCollection<ItemInstance> materials, bool paid)
    {
        if (!Active || save != _owner) return No("请重新登录后再试");
        long lease = CloudSaveManager.TryBeginOperationCheckpoint();
        if (lease == 0) return No("存档正在同步，请稍后再试");
        Outcome outcome;
        try { outcome = await Upgrade(save, main, materials, paid); }
        finally { CloudSaveManager.EndOperationCheckpoint(lease); }
        if (_needsSync) CloudSaveManager.MarkDirtyAndPushSoon();
        if (outcome.Ok || _needsSync) CloudSaveManager.PushCheckpointNow();
        return outcome;
    }

    static async Task<Outcome> Upgrade(SavePlayer save, ItemInstance main, IReadOnlyCollection<ItemInstance> materials, bool paid)
    {
        bool isSent = false;
        try
        {
            var line = NetManager.Instance!;
            int before = main.devourLevel;
            if (before >= EquipmentDevourRules.MaxLevel) return No("装备" + LevelChanged);
            var quote = EquipmentDevourRules.Cost(before + 1);
            if (!EquipmentDevourRules.CanAfford(save, quote, paid) || EquipmentDevourRules.StonesIn(save) < quote.Stones) return No("余额尚未同步或资源不足");

            // The server decides about the save that it has, so that must be this one.
            var purse = (save.gold, save.legend);
            string? hash = await CloudSaveManager.SaveEquipmentDevourCheckpointAsync(save, line);
            if (string.IsNullOrEmpty(hash) || !Owns(save) || purse != (save.gold, save.legend)) return No("强化前存档未同步，请重试");
            await LoadAsync(save);
            if (!Active) return No("强化信息同步失败，请稍后重试");
            if (main.devourLevel != before) return No($"已同步为 +{main.devourLevel}，请重新选择材料");

            var request = new Request
            {
                protocol = Status.Protocol, requestId = Guid.NewGuid().ToString("N"), checkpointHash = hash, target = main.instanceId, level = before,
                materials = [.. materials.Select(item => item.instanceId)], guaranteed = paid,
            };
            isSent = true;
            var reply = await line.RequestAsync(Op, request, UpgradeMs);
            if (!Owns(save)) return No("登录状态已变化，请重新登录核对");
            if (reply.code is < 0 or Uncertain) return Unknown();
            if (reply.code != 0)
            {
                if (reply.msg.Contains(LevelChanged)) await LoadAsync(save);
                return No(reply.msg);
            }
            return reply.Body<Receipt>() is { } receipt && purse == (save.gold, save.legend) && Fits(receipt, request, save, main, quote) && Apply(save, main, materials, receipt)
                ? new(true, receipt.success, null) : Unknown();
        }
        catch (Exception error)
        {
            Log.Warning("[EquipmentDevour] 提交：" + error.Message);
            return isSent && Owns(save) ? Unknown() : No("提交前存档未同步，请重试");
        }
    }

    /// <summary>The receipt answers this very request, and its numbers follow from those held here. A failure costs everything but the level.</summary>
    public static bool Fits(Receipt receipt, Request request, SavePlayer save, ItemInstance main, EquipmentDevourRules.Quote quote) =>
        (receipt.requestId, receipt.target, receipt.before) == (request.requestId, request.target, request.level)
        && receipt.after == receipt.before + (receipt.success ? 1 : 0) && (receipt.success || !request.guaranteed)
        && ValidReceiptSteps(main, receipt) && receipt.materials != null && request.materials.ToHashSet().SetEquals(receipt.materials)
        && save.gold == quote.Gold + receipt.gold && save.legend == quote.Factors + receipt.legend
        && VerifiedIncomeReceipt.RevisionOf(save) == receipt.revision - 1 && receipt.stones >= 0 && receipt.diamonds >= 0;

    /// <summary>The old steps, and one more after a success.</summary>
    public static bool ValidReceiptSteps(ItemInstance item, Receipt receipt)
    {
        int[][] old = item.devourSteps ?? [], all = receipt.steps ?? [];
        return EquipmentDevourGrowth.Valid(item.itemType, receipt.after, all) && all.Length == old.Length + (receipt.success ? 1 : 0)
            && old.Zip(all).All(pair => pair.First.SequenceEqual(pair.Second));
    }

    /// <summary>The only place where an upgrade changes the save. False when something is not there any more; then nothing has changed.</summary>
    public static bool Apply(SavePlayer save, ItemInstance main, IReadOnlyCollection<ItemInstance> materials, Receipt receipt)
    {
        var stores = EquipmentDevourRules.Stores(save).ToArray();
        int spent = EquipmentDevourRules.StonesIn(save) - receipt.stones;
        if (stores.Sum(store => store.Count(materials.Contains)) != materials.Count || !EquipmentDevourRules.Targets(save).Contains(main) || spent < 0) return false;

        foreach (var stack in stores.SelectMany(store => store).Where(EquipmentDevourRules.IsStone))
        {
            int taken = Math.Min(stack.num, spent);
            (stack.num, spent) = (stack.num - taken, spent - taken);
        }
        foreach (var store in stores) store.RemoveAll(item => materials.Contains(item) || item is { id: EquipmentDevourRules.StoneId, num: 0 });
        (save.gold, save.legend, (save.eventDic ??= [])[VerifiedIncomeReceipt.RevisionKey]) = (receipt.gold, receipt.legend, receipt.revision);

        var state = _state!;
        (state.stones, state.diamonds, state.levels![main.instanceId], state.steps![main.instanceId]) = (receipt.stones, receipt.diamonds, receipt.after, receipt.steps);
        ApplyProgress(save, state.levels, state.steps);
        SaveManager.Save();
        return true;
    }
}

/*
 * Raises the level of a piece of equipment by feeding it others, and tells battle rooms what has
 * grown. Feed checks a request against the stored save, rolls the result and writes it to the Book
 * at once, together with an OpenUpgrade. The save itself is not touched: the game books the price,
 * and its next save has to show the receipt's revision. Settle, run when a save is stored or begun
 * from, then either lets the upgrade stand or undoes it. Worn and TellRoom read the same Book for
 * battles.
 */
using Status = Vantor.EquipmentDevourOnline.Status;
using Receipt = Vantor.EquipmentDevourOnline.Receipt;
using Rights = Vantor.EquipmentDevourParty.Rights;

namespace Vantor.Server;

/// <summary>
/// The devour levels of all equipment. What an upgrade costs lies in the player's save: it counts once a stored save shows it, and never happened when
/// the game goes on without it.
/// </summary>
sealed class DevourArea
{
    const int RightsPush = 9152;

    readonly Zone _zone;
    readonly SaveArea _saves;
    readonly Wallet _wallet;

    public DevourArea(Zone zone, SaveArea saves, Wallet wallet)
    {
        (_zone, _saves, _wallet) = (zone, saves, wallet);
        // Both events lead to the same check, since each settles which save the game goes on from.
        saves.Stored += (player, _) => Settle(player.Account);
        saves.Begun += (player, _) => Settle(player.Account);
    }

    /// <summary>What an account has fed, and to what.</summary>
    sealed class Book
    {
        /// <summary>
        /// By instance id. A piece that was never fed, or whose first success was taken back, has
        /// no entry and counts as level 0.
        /// </summary>
        public Dictionary<string, int> levels = [];
        /// <summary>
        /// One roll for each level gained, the newest last; TakeStepBack depends on that order.
        /// </summary>
        public Dictionary<string, int[][]?> steps = [];
        /// <summary>
        /// Fed pieces, also those lost in a failed try. A save may still contain them, so they are
        /// barred here from being fed again.
        /// </summary>
        public HashSet<string> devoured = [];
    }
    /// <summary>No stored save shows it yet.</summary>
    sealed class OpenUpgrade { public Receipt receipt = new(); public int diamonds; }

    Book BookOf(long account) => _zone.Store.Get<Book>(account) ?? new();
    /// <summary>
    /// IncomeArea does not pay while this is true, as its receipts are numbered with the save's
    /// next feeRevision just like upgrades.
    /// </summary>
    public bool HasOpen(long account) => _zone.Store.Get<OpenUpgrade>(account) != null;
    public bool HasGrown(long account, string instance) => BookOf(account).levels.GetValueOrDefault(instance) > 0;

    /// <summary>
    /// Without a request id it is a mere query; with one, Once keeps a repeated request from
    /// rolling and charging again.
    /// </summary>
    [Op(EquipmentDevourOnline.Op, Trouble = Refusal.Plain)]
    public object Answer(Player player, EquipmentDevourOnline.Request ask) =>
        ask.requestId == "" ? StatusOf(player.Account) : _zone.Store.Once(player.Account, ask.requestId, () => Feed(player.Account, ask));

    Status StatusOf(long account)
    {
        // Levels come from the book and stones from the save. Pieces that the save still has but
        // the book counts as devoured are reported as unavailable.
        var (book, save) = (BookOf(account), _saves.GameOf(account));
        return new()
        {
            protocol = Status.Protocol, stones = EquipmentDevourRules.StonesIn(save), diamonds = _wallet.Of(account), levels = book.levels, steps = book.steps,
            unavailable = [.. EquipmentDevourRules.Stores(save).SelectMany(store => store).Select(item => item.instanceId).Where(book.devoured.Contains)],
        };
    }

    Receipt Feed(long account, EquipmentDevourOnline.Request ask)
    {
        // The hash ties the request to the very save the server holds; prices and materials below
        // are reckoned from it.
        if (_saves.Of(account) is not { } archive || archive.hash != ask.checkpointHash) throw new Refusal("存档还没有同步，请重试");
        var (book, save) = (BookOf(account), _saves.GameOf(account));
        // One at a time: an open upgrade may still be undone, and a second one built on it would
        // lose its ground.
        if (HasOpen(account)) throw new Refusal("上一次强化还没有存好，请重试");
        var main = Array.Find(EquipmentDevourRules.Targets(save), item => item.instanceId == ask.target) ?? throw new Refusal("没有找到主装备");
        int before = book.levels.GetValueOrDefault(ask.target);
        // The level the player saw must be the present one, or he would pay a price other than the
        // one shown.
        if (before != ask.level || before >= EquipmentDevourRules.MaxLevel) throw new Refusal("装备" + EquipmentDevourOnline.LevelChanged);

        var food = EquipmentDevourRules.Edible(save, main).Where(item => ask.materials.Contains(item.instanceId) && !book.devoured.Contains(item.instanceId)).ToArray();
        var quote = EquipmentDevourRules.Cost(before + 1);
        // The lengths differ when a material is unknown, not edible, already devoured or named
        // twice, so one bad id refuses the whole request. The units must match exactly; too many
        // are refused as well.
        if (food.Length != ask.materials.Length || food.Sum(item => EquipmentDevourRules.MaterialUnits(main, item)) != quote.Units) throw new Refusal("材料不对，请重新选择");
        int stones = EquipmentDevourRules.StonesIn(save), diamonds = ask.guaranteed ? quote.Diamonds : 0;
        if (save.gold < quote.Gold || save.legend < quote.Factors || stones < quote.Stones) throw new Refusal("强化资源不足");
        // Comes after the checks, so that their refusals cost nothing. Without the guarantee the
        // amount is 0.
        _wallet.Charge(account, diamonds);

        // A guaranteed upgrade does not roll. Otherwise, with Success at 30, a roll of 29 succeeds
        // and 30 fails.
        bool success = ask.guaranteed || Dice.Range(0, 100) < quote.Success;
        int[][] steps = book.steps.GetValueOrDefault(ask.target) ?? [];
        if (success) steps = [.. steps, EquipmentDevourGrowth.Roll(main.itemType, Dice.Range)];
        // Gold, legend and stones are what remains after the price, not the price. With
        // feeRevision at 7 the receipt asks for 8.
        var receipt = new Receipt
        {
            requestId = ask.requestId, target = ask.target, success = success, before = before, after = success ? before + 1 : before,
            gold = save.gold - quote.Gold, legend = save.legend - quote.Factors, stones = stones - quote.Stones, diamonds = _wallet.Of(account),
            revision = archive.feeRevision + 1, materials = ask.materials, steps = steps,
        };
        if (success) (book.levels[ask.target], book.steps[ask.target]) = (receipt.after, steps);
        // Done on failure too: the materials are gone, while level and steps stay.
        book.devoured.UnionWith(ask.materials);
        _zone.Store.Put(account, book);
        _zone.Store.Put(account, new OpenUpgrade { receipt = receipt, diamonds = diamonds });
        return receipt;
    }

    /// <summary>The save from which the game goes on shows the open upgrade, or the game never heard of it and everything is taken back.</summary>
    void Settle(long account)
    {
        if (_zone.Store.Get<OpenUpgrade>(account) is not { receipt: var receipt, diamonds: var diamonds }) return;
        // Removed before the verdict, so each upgrade is judged once, and the next Feed is free to
        // go ahead.
        _zone.Store.Remove<OpenUpgrade>(account);
        // A receipt for revision 8 stands if the save shows 8 or more. With 7, or with no save at
        // all, the comparison is false and the upgrade is undone.
        if (_saves.Of(account)?.feeRevision >= receipt.revision) return;
        _wallet.Refund(account, diamonds);
        var book = BookOf(account);
        book.devoured.ExceptWith(receipt.materials!);
        if (receipt.success) TakeStepBack(book, receipt);
        _zone.Store.Put(account, book);
    }

    /// <summary>
    /// Back to the state before a success. From level 0 the entries vanish; from 3 to 4, level 3
    /// returns and the last of the receipt's steps is dropped.
    /// </summary>
    static void TakeStepBack(Book book, Receipt receipt)
    {
        if (receipt.before == 0)
        {
            book.levels.Remove(receipt.target);
            book.steps.Remove(receipt.target);
        }
        else (book.levels[receipt.target], book.steps[receipt.target]) = (receipt.before, receipt.steps![..^1]);
    }

    /// <summary>To each member of a battle's room: what everybody's equipment there has grown.</summary>
    public void TellRoom(long room, IReadOnlyCollection<Player> members)
    {
        // Reckoned once and sent to all, so each member sees the same values. The accounts must
        // differ, as ToDictionary throws on a double key.
        var players = members.ToDictionary(member => member.Account, member => ReadableWorn(member.Account));
        foreach (var member in members)
            _zone.Push(member.Line, RightsPush, new Rights { zoneId = Zone.Number, recipient = member.Account, roomId = room, players = players });
    }

    /// <summary>A save that no game has written harms its owner alone, not the battles of his mates.</summary>
    Dictionary<string, EquipmentDevourParty.Part> ReadableWorn(long account)
    {
        try { return Worn(account); }
        catch (Exception error)
        {
            Log.Warning($"the save of account {account} cannot be read: {error.Message}");
            return [];
        }
    }

    public Dictionary<string, EquipmentDevourParty.Part> Worn(long account)
    {
        var book = BookOf(account);
        // DistinctBy has to come before ToDictionary, which would throw if a save held the same
        // instance twice. Pieces never fed are listed too, with level 0 and no steps.
        return EquipmentDevourRules.Equipped(_saves.GameOf(account)).Where(EquipmentDevourRules.Supported).DistinctBy(item => item.instanceId).ToDictionary(item => item.instanceId,
            item => new EquipmentDevourParty.Part { model = item.id, level = book.levels.GetValueOrDefault(item.instanceId), steps = book.steps.GetValueOrDefault(item.instanceId) });
    }
}

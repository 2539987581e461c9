/*
 * Keeps two counts of shells for each account, paid and residue, and answers the operations that
 * show, buy, exchange, refund and use them. The four changes go through Change, which checks the
 * request, finds the owner, applies one small step to the loaded Shells and stores them under a
 * new revision. StateOf then builds the answer from the store. Paid shells outlive an event; Of
 * sets residue back to zero when the event number moves on.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>The shells that break shadows. They are nowhere but here; those bought for diamonds can be given back.</summary>
sealed class ShellArea(Zone zone, EventCourse course, EnergyArea energy, Wallet wallet)
{
    const string Paid = WorldBossPoyingWallet.Paid, Residue = WorldBossPoyingWallet.Residue;
    const int MostAtOnce = 999;

    /// <summary>Whether the second and the third account are in the fight with this id: one computer spends the shells of both.</summary>
    public Func<string, long, long, bool> AreTogether = (_, _, _) => false;

    sealed class Shells
    {
        public int paid, residue;
        /// <summary>Those for residue last as long as their event.</summary>
        public long number, revision;
    }

    /// <summary>
    /// Loads the shells and brings them up to the present event. While course.For gives no event,
    /// the stored number stands in for it, so residue survives until another event has a number of
    /// its own: stored under 4, it is kept with no event and dropped at 5.
    /// </summary>
    Shells Of(long account)
    {
        var shells = zone.Store.Get<Shells>(account) ?? new();
        long number = course.For(account)?.number ?? shells.number;
        // Revision 0 marks shells that were not stored yet. They fall through, so that even an
        // empty account gets a stored revision.
        if (shells.revision > 0 && shells.number == number) return shells;
        (shells.number, shells.residue) = (number, 0);
        Put(account, shells);
        return shells;
    }

    void Put(long account, Shells shells)
    {
        shells.revision = zone.Store.Next("shells");
        zone.Store.Put(account, shells);
    }

    [Op(104, "ammo-state")]
    public WbPoyingState State(Player player, WbPoyingRequest ask) => StateOf(OwnerOf(player, ask));

    /// <summary>
    /// An owner id of zero or less, or the player's own, means the player himself. Another account
    /// passes only if AreTogether agrees for the battle the request names.
    /// </summary>
    long OwnerOf(Player player, WbPoyingRequest ask)
    {
        if (ask.ownerAccountId <= 0 || ask.ownerAccountId == player.Account) return player.Account;
        return AreTogether(ask.battleId, player.Account, ask.ownerAccountId) ? ask.ownerAccountId : throw new Refusal("这不是你的破影弹");
    }

    public WbPoyingState StateOf(long account)
    {
        var shells = Of(account);
        return new()
        {
            ok = true, ownerAccountId = account, paidItemId = Paid, residueItemId = Residue, paid = shells.paid, refundable = shells.paid, residue = shells.residue, revision = shells.revision,
            refundDiamondPerAmmo = EventNumbers.ShellDiamonds, refundDays = 7, serverTime = EventCourse.Now,
        };
    }

    [Op(104, "ammo-buy")]
    public WbPoyingState Buy(Player player, WbPoyingRequest ask) => Change(player, ask, shells =>
    {
        // Charged before the count rises, so a refused payment adds no shells. The cast keeps the
        // product out of int.
        wallet.Charge(player.Account, (long)ask.count * EventNumbers.ShellDiamonds);
        shells.paid += ask.count;
        return new() { message = $"已购买{ask.count}发破影弹。" };
    });

    [Op(104, "ammo-exchange")]
    public WbPoyingState Exchange(Player player, WbPoyingRequest ask) => Change(player, ask, shells =>
    {
        energy.Spend(course.Need(player.Account), player.Account, (long)ask.count * EventNumbers.ShellResidue);
        shells.residue += ask.count;
        return new() { message = $"已兑换{ask.count}发破影弹。" };
    });

    [Op(104, "ammo-refund")]
    public WbPoyingState Refund(Player player, WbPoyingRequest ask) => Change(player, ask, shells =>
    {
        if (shells.paid < ask.count) throw new Refusal("可退的破影弹不够");
        shells.paid -= ask.count;
        wallet.Refund(player.Account, ask.count * EventNumbers.ShellDiamonds);
        return new() { message = $"已退还{ask.count}发破影弹。", refundDiamond = ask.count * EventNumbers.ShellDiamonds };
    });

    [Op(104, "ammo-use")]
    public WbPoyingState Use(Player player, WbPoyingRequest ask) => Change(player, ask, shells =>
    {
        // A ref to the chosen field, so that the subtraction below changes the Shells object
        // itself and not a copy of the number.
        ref int held = ref ask.itemId == Paid ? ref shells.paid : ref shells.residue;
        if (held < ask.count) throw new Refusal("破影弹不够");
        held -= ask.count;
        return new() { consumed = ask.count };
    });

    /// <summary>Once for each request; the balance is always the present one.</summary>
    WbPoyingState Change(Player player, WbPoyingRequest ask, Func<Shells, WbPoyingState> change)
    {
        if (ask.count is < 1 or > MostAtOnce || ask.itemId is not (Paid or Residue)) throw new Refusal("破影弹数量不对");
        long owner = OwnerOf(player, ask);
        // A mate's shells may be used in a fight, but not bought, exchanged or refunded: those
        // steps move the diamonds or energy of the player who asks.
        if (owner != player.Account && ask.action != "ammo-use") throw new Refusal("这不是你的破影弹");
        // Stays true when Once hands back an earlier answer without running the function; that is
        // how a replay is recognised.
        bool isAgain = true;
        var done = zone.Store.Once(player.Account, ask.reqId, () =>
        {
            isAgain = false;
            var shells = Of(owner);
            var answer = change(shells);
            Put(owner, shells);
            return answer;
        });
        // Read again after Once, as a replayed answer holds no balance of today. Message, consumed
        // and refund come from the first run.
        var state = StateOf(owner);
        (state.replay, state.message, state.consumed, state.refundDiamond) = (isAgain, done.message, done.consumed, done.refundDiamond);
        return state;
    }
}

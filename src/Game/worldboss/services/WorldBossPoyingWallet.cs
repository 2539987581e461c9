namespace Vantor;

/// <summary>The shells that break shadows. The server keeps them, not a tank; here stands how many each account has.</summary>
public static partial class WorldBossPoyingWallet
{
    public const string Paid = "am_wb_shadow_paid", Residue = "am_wb_shadow_residue";

    static readonly Dictionary<long, WbPoyingState> _balances = [];

    public static bool IsVirtual(string? id) => id is Paid or Residue;
    public static IEnumerable<WbPoyingState> All => _balances.Values;
    public static WbPoyingState? Of(long owner) => _balances.GetValueOrDefault(owner);

    /// <summary>An older answer changes nothing.</summary>
    public static void Accept(WbPoyingState? state)
    {
        if (state is not { ok: true, ownerAccountId: > 0, revision: > 0, paid: >= 0, residue: >= 0, refundable: >= 0, paidItemId: Paid, residueItemId: Residue } || state.refundable > state.paid)
            throw WbException.Mismatched("破影弹余额返回异常");
        if (Of(state.ownerAccountId)?.revision > state.revision) return;
        _balances[state.ownerAccountId] = state;
    }

    /// <summary>Of everybody who takes part in a fight.</summary>
    public static void AcceptBattle(WbPoyingState[]? states)
    {
        _balances.Clear();
        foreach (var state in states ?? []) Accept(state);
    }

    /// <summary>What the unit can fire, together with the shells in its tank.</summary>
    public static List<ItemInstance> Available(Battler actor, IEnumerable<ItemInstance> physical)
    {
        List<ItemInstance> shells = [.. physical.Where(shell => !IsVirtual(shell.id))];
        if (!WorldBossBattle.Active || !SaveManager.OnlineMode || Of(BattleUnitId.OwnerOf(actor)) is not { } held) return shells;
        if (held.residue > 0) shells.Add(new(Residue, held.residue, false, 0, 0));
        if (held.paid > 0) shells.Add(new(Paid, held.paid, false, 0, 0));
        return shells;
    }
}

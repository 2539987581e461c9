namespace Vantor.Server;

/// <summary>Diamonds (钻石). They are nowhere but here, so every charge is one with what it pays for.</summary>
sealed class Wallet(Zone zone, SaveArea saves)
{
    const long AtFirst = 300;

    [Op(340)]
    public WalletDto Show(Player player) => new() { diamond = Of(player.Account), gold = saves.Of(player.Account)?.gold ?? 0 };

    public long Of(long account) => (zone.Store.Get<Diamonds>(account) ?? new Diamonds()).held;
    public void Give(long account, long diamonds) => zone.Store.Put(account, new Diamonds { held = Of(account) + diamonds });
    public void Charge(long account, long diamonds)
    {
        if (Of(account) < diamonds) throw new Refusal("钻石不足");
        Give(account, -diamonds);
    }

    sealed class Diamonds { public long held = AtFirst; }
}

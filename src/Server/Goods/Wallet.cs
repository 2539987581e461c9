namespace Vantor.Server;

/// <summary>Diamonds (钻石). They are nowhere but here, so every charge is one with what it pays for.</summary>
sealed class Wallet(Zone zone, SaveArea saves)
{
    /// <summary>Everybody begins with so many, for himself alone: any name makes an account, and nobody shall live on the gifts of a hundred of them.</summary>
    public const long Gift = 300;

    [Op(340)]
    public WalletDto Show(Player player) => new() { diamond = Of(player.Account), gold = saves.Of(player.Account)?.gold ?? 0 };

    public long Of(long account) => In(account).held;
    Diamonds In(long account) => zone.Store.Get<Diamonds>(account) ?? new();

    public void Give(long account, long diamonds)
    {
        var purse = In(account);
        purse.held += diamonds;
        zone.Store.Put(account, purse);
    }

    /// <summary>The gift is spent first.</summary>
    public void Charge(long account, long diamonds)
    {
        var purse = In(account);
        if (purse.held < diamonds) throw new Refusal("钻石不足");
        zone.Store.Put(account, new Diamonds { held = purse.held - diamonds, gift = Math.Min(purse.gift - diamonds, Gift) });
    }
    /// <summary>For a charge that is taken back. What was a gift is one again.</summary>
    public void Refund(long account, long diamonds) => Charge(account, -diamonds);

    public void Pay(long account, long other, long diamonds)
    {
        var purse = In(account);
        if (purse.held - Math.Max(0, purse.gift) < diamonds) throw new Refusal(purse.held < diamonds ? "钻石不足" : "开头送的钻石不能付给别人");
        Give(account, -diamonds);
        Give(other, diamonds);
    }

    /// <summary>The gift is a part of what is held. Below 0 it tells how much else was spent, so that a refund of that is no gift.</summary>
    sealed class Diamonds { public long held = Gift, gift = Gift; }
}

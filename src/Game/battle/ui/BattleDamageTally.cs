using System.Globalization;

namespace Vantor;

/// <summary>The damage that each member has done in the running battle, by account and member ("1001:main1"). Enemies do not count.</summary>
public static class BattleDamageTally
{
    const char BeforeDamage = '\u0001', BetweenAccounts = '\u0002';

    static readonly OrderedDictionary<string, long> _byWho = [];

    public static void Reset() => _byWho.Clear();

    public static void Add(string? who, int dmg)
    {
        if (dmg > 0 && Counts(who)) _byWho[who!] = checked(_byWho.GetValueOrDefault(who!) + dmg);
    }

    /// <summary>The server has accepted more or less than was reported.</summary>
    public static void Correct(string? who, long adjustment)
    {
        if (Counts(who)) _byWho[who!] = Math.Max(0, checked(_byWho.GetValueOrDefault(who!) + adjustment));
    }

    /// <summary>By account number; only real accounts.</summary>
    public static WbAccountDamage[] SnapshotAccounts() =>
        [.. ByAccount().Where(sum => sum.Key > 0).OrderBy(sum => sum.Key).Select(sum => new WbAccountDamage { accountId = sum.Key, damage = sum.Value })];

    /// <summary>For downloaded code: all accounts, also that of a player who is logged out, in the order of their first hit.</summary>
    public static string SnapshotText() =>
        string.Join(BetweenAccounts, ByAccount().Select(sum => FormattableString.Invariant($"{sum.Key}{BeforeDamage}{sum.Value}")));

    static bool Counts(string? who) => !string.IsNullOrEmpty(who) && !who.StartsWith("e:", StringComparison.Ordinal);

    static OrderedDictionary<long, long> ByAccount()
    {
        OrderedDictionary<long, long> sums = [];
        foreach (var (who, damage) in _byWho)
        {
            int colon = who.IndexOf(':');
            if (colon > 0 && long.TryParse(who.AsSpan(0, colon), NumberStyles.Integer, CultureInfo.InvariantCulture, out long account))
                sums[account] = checked(sums.GetValueOrDefault(account) + damage);
        }
        return sums;
    }
}

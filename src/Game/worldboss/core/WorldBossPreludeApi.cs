/*
 * Sends the prelude's requests through one WorldBossClient, and settles in the bag what a finished
 * step has cost. The request methods check their own arguments, so a bad one throws at the call
 * and leaves no task to await. The static helpers need no client: ConsumeSubmittedItem changes the
 * given save in memory only, and writing it to disk is left to the caller.
 */
namespace VantorNet.WorldBoss;

/// <summary>The requests of the prelude: its steps, its two fights, and the elements that the party's weapons have.</summary>
public sealed class WorldBossPreludeApi(WorldBossClient client)
{
    readonly WorldBossClient _wire = client ?? throw new ArgumentNullException(nameof(client));

    public Task<DzActivity> Activity() => _wire.Call<DzActivity>(85);
    public Task<DzProgress> Progress() => _wire.Call<DzProgress>(86);
    /// <param name="from">The place: bar, guild, hq or rock.</param>
    public Task<DzStep> Step(int step, string from) =>
        step is >= 1 and <= 7 ? _wire.Call<DzStep>(87, new { step, from }) : throw new ArgumentOutOfRangeException(nameof(step));
    public Task<DzShadows> Shadows() => _wire.Call<DzShadows>(88, new { shard = 0 });
    public Task<DzEngage> Engage(int index) => index is 0 or 1 ? _wire.Call<DzEngage>(89, new { index }) : throw new ArgumentOutOfRangeException(nameof(index));
    public Task<DzResult> Result(int index, string token, bool win, int rounds) =>
        index is 0 or 1 && !string.IsNullOrEmpty(token) && rounds > 0 ? _wire.Call<DzResult>(90, new { index, token, win, rounds }) : throw new ArgumentException("调查战回执不完整");
    /// <summary>
    /// A null list counts as empty, so both arrays are sent in any case. The overload below uses 91
    /// too, but with a single attrs array.
    /// </summary>
    public Task<DzCollection> Collection(IEnumerable<AttackProperty>? human, IEnumerable<AttackProperty>? tank) =>
        _wire.Call<DzCollection>(91, new { humanAttrs = Keys(human), tankAttrs = Keys(tank) });
    /// <summary>
    /// Null or a single blank id rejects the whole list; an empty list passes.
    /// </summary>
    public Task<DzCollection> Collection(IReadOnlyCollection<string>? confirmedPropertyIds) =>
        confirmedPropertyIds != null && !confirmedPropertyIds.Any(string.IsNullOrWhiteSpace)
            ? _wire.Call<DzCollection>(91, new { attrs = confirmedPropertyIds.Distinct().ToArray() }) : throw new ArgumentException("属性编码未确认");
    public Task<DzReward> Claim() => _wire.Call<DzReward>(92);
    public Task<DzRed> Red() => _wire.Call<DzRed>(93);

    /// <summary>
    /// Ice, Normal, Fire, Ice becomes two keys, ice and fire, in the order of the enum, so the
    /// order of the weapons does not change the body.
    /// </summary>
    static string[] Keys(IEnumerable<AttackProperty>? elements) =>
        [.. (elements ?? []).Where(element => element != AttackProperty.Normal).Distinct().Order().Select(KeyOf)];

    static string KeyOf(AttackProperty element) => element switch
    {
        AttackProperty.Fire => "fire", AttackProperty.Ice => "ice", AttackProperty.Electricity => "electric",
        AttackProperty.Sound => "sound", AttackProperty.Gas => "gas", AttackProperty.Laser => "laser", _ => "normal",
    };

    /// <summary>A lost fight leaves nothing behind.</summary>
    public static bool ValidBattleResult(bool won, DzResult? result) => won || result == null ? result is { ok: true } : string.IsNullOrEmpty(result.dropItemId);

    /// <summary>Takes from the bag what the step has cost, and gives how many there were.</summary>
    public static int ConsumeSubmittedItem(SavePlayer? save, DzStep? receipt, int requestedStep, string? expectedItem)
    {
        // The receipt has to fit both the step and the item that were asked for; otherwise the bag
        // stays as it is.
        if (save == null || receipt is not { ok: true, consumedNum: > 0 } || receipt.step != requestedStep
            || string.IsNullOrEmpty(expectedItem) || receipt.consumedItemId != expectedItem) return 0;
        int left = receipt.consumedNum;
        // Backwards, so that RemoveAt shifts only stacks already visited. With stacks of 2 and 3
        // and a cost of 4, the last gives 3 and goes, the first gives 1 and keeps 1.
        for (int i = save.items.Count - 1; i >= 0 && left > 0; i--)
        {
            var item = save.items[i];
            if (item.id != expectedItem || item.num <= 0) continue;
            int taken = Math.Min(left, item.num);
            left -= taken;
            if ((item.num -= taken) == 0) save.items.RemoveAt(i);
        }
        // Less than consumedNum when the bag runs short: a cost of 4 against 3 pieces gives 3.
        return receipt.consumedNum - left;
    }
}

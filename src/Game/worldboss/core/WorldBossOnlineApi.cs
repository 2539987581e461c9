/*
 * Puts argument checks between callers and WorldBossClient, then hands it an operation number and,
 * where needed, a small body, and returns the client's task unawaited. Since no method here is
 * async, a failed check throws at the call itself, before there is a task; only an incomplete
 * shadow in Contribute comes back as a failed task. Answers are not examined here.
 */
namespace VantorNet.WorldBoss;

/// <summary>The requests about treasure, skins, energy and shadows. Whatever is incomplete never leaves.</summary>
public sealed class WorldBossOnlineApi(WorldBossClient client)
{
    /// <summary>
    /// Inclusive: FinishEnergyBattle takes 1 to 200 rounds, while 0 or 201 throws before anything
    /// is sent.
    /// </summary>
    const int MostRounds = 200;

    readonly WorldBossClient _wire = client ?? throw new ArgumentNullException(nameof(client));

    public long Now => _wire.Now;

    public Task<WbTreasureStatus> TreasureStatus(int x, int y) => _wire.Call<WbTreasureStatus>(97, new { gridX = x, gridY = y });
    public Task<WbTreasureReceipt> Dig(string reqId, int mapId, int x, int y)
    {
        Require(reqId);
        return _wire.Call<WbTreasureReceipt>(98, new { reqId, mapId, gridX = x, gridY = y });
    }
    public Task<WbTreasureReceipt> TreasureResult(string reqId)
    {
        Require(reqId);
        return _wire.Call<WbTreasureReceipt>(99, new { reqId });
    }

    public Task<WbSkinInventory> Skins() => _wire.Call<WbSkinInventory>(100);
    public Task<WbSkinReceipt> Equip(string reqId, string skin, string weapon)
    {
        Require(reqId, skin, weapon);
        return _wire.Call<WbSkinReceipt>(101, new { reqId, skinInstanceId = skin, weaponInstanceId = weapon });
    }
    public Task<WbSkinReceipt> Unequip(string reqId, string skin)
    {
        Require(reqId, skin);
        return _wire.Call<WbSkinReceipt>(102, new { reqId, skinInstanceId = skin });
    }

    /// <summary>
    /// WorldBossPreludeApi.Engage sends 89 too, with an index in the body instead, and its Result
    /// shares 90 in the same way. The members of the body set the requests apart.
    /// </summary>
    public Task<WbEnergyBattleReceipt> BeginEnergyBattle(string reqId, string shadowKey)
    {
        Require(reqId, shadowKey);
        return _wire.Call<WbEnergyBattleReceipt>(89, new { reqId, shadowKey });
    }
    public Task<WbEnergyBattleReceipt> FinishEnergyBattle(string reqId, string shadowKey, string token, bool win, int rounds)
    {
        Require(reqId, shadowKey, token);
        if (rounds is < 1 or > MostRounds) throw new ArgumentOutOfRangeException(nameof(rounds));
        return _wire.Call<WbEnergyBattleReceipt>(90, new { reqId, shadowKey, token, win, rounds });
    }

    public Task<WbChest> Chest(int count, string? reqId) => _wire.Chest(count, reqId);
    public Task<WbEnergy> Energy() => _wire.Call<WbEnergy>(WorldBossClient.ActionOp);
    public Task<WbEnergyShadows> Shadows() => _wire.Call<WbEnergyShadows>(106);

    /// <param name="talkNode">For a shadow that talks.</param>
    /// <param name="battleToken">For one that fights.</param>
    public Task<WbInvestigationReceipt> Investigation(string reqId, WbEnergyShadow shadow, string? talkNode, string? battleToken)
    {
        Require(reqId);
        ArgumentNullException.ThrowIfNull(shadow);
        Require(shadow.shadowKey);
        // Has to come before the next check, which treats whatever does not talk as a fight and
        // would let an unknown type pass with a battleToken.
        if (shadow.type is not (WbEnergyShadow.Talks or WbEnergyShadow.Fights)) throw new ArgumentException("残影类型无效");
        // Only the proof that fits the type is needed: a talking shadow passes with a talkNode and
        // a null battleToken. Both are sent as they came.
        Require(shadow.type == WbEnergyShadow.Talks ? talkNode : battleToken);
        return _wire.Call<WbInvestigationReceipt>(108, new { reqId, shadow.shadowKey, talkNode, battleToken });
    }
    public Task<WbEnergyReceipt> Contribute(string reqId, WbEnergyShadow? shadow, bool win, string? ticket)
    {
        Require(reqId);
        // A null shadow, an empty key and an unknown type all fail this one pattern. The caller
        // meets that failure on awaiting, whereas a blank reqId has already thrown.
        if (shadow is not { shadowKey.Length: > 0, type: WbEnergyShadow.Talks or WbEnergyShadow.Fights }) return Task.FromException<WbEnergyReceipt>(WbException.Mismatched("残影信息不完整"));
        // The body takes the name shadowKey from the property itself, so renaming that property
        // would change the request.
        return _wire.Call<WbEnergyReceipt>(105, new { reqId, shadow.shadowKey, shadowType = shadow.type, win, ticket });
    }

    public Task<WbTestReceipt> TestAction(string action, string reqId, string? shadowKey, int index, int tier, string? itemId)
    {
        Require(reqId);
        return _wire.Call<WbTestReceipt>(WorldBossClient.ActionOp, new { action, reqId, shadowKey, index, tier, itemId });
    }
    public Task<WbPoyingState> Poying(WbPoyingRequest request) => _wire.Call<WbPoyingState>(WorldBossClient.ActionOp, request);

    /// <summary>
    /// Stops at the first text that is null, empty or only whitespace.
    /// </summary>
    static void Require(params ReadOnlySpan<string?> texts)
    {
        foreach (string? text in texts) if (string.IsNullOrWhiteSpace(text)) throw new ArgumentException("请求凭据不完整");
    }
}

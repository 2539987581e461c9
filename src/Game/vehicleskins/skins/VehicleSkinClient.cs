namespace VantorNet.WorldBoss;

/// <summary>Asks the server about skins, and hands on what the account has now. An answer for somebody who has left changes nothing.</summary>
public static class VehicleSkinClient
{
    const int Op = 151, PatienceMs = 8000;

    static long _account;
    static WbVehicleSkins? _skins;

    /// <summary>The last answer for the account that plays.</summary>
    public static WbVehicleSkins? VehicleSkins => _account == NetSession.AccountId ? _skins : null;

    public static Task RefreshVehicleSkins() => ChangeVehicleSkin(new() { action = "query" });

    /// <summary>After a login, for whoever has a tank that can wear one. Without an answer the tanks fight as they are.</summary>
    public static async void Load(SavePlayer save)
    {
        if (!save.tanks.Exists(tank => WorldBossVehicleSkins.Family(tank.dipanId) != "")) return;
        try { await RefreshVehicleSkins(); }
        catch (WbException error) { Log.Info("[Skins] " + error.Message); }
    }

    public static async Task<WbVehicleSkins> ChangeVehicleSkin(WbVehicleSkinReq request)
    {
        var (account, all) = await Ask<WbVehicleSkins>(request);
        // Answers to other questions of the same kind may come late.
        if (!all.ok || request.reqId != "" && string.IsNullOrEmpty(all.message)) throw WbException.Mismatched("战车皮肤回执不匹配");
        Hold(account, all);
        return all;
    }

    public static async Task<WbSkinLotteryState> SkinLottery(WbSkinLotteryReq request)
    {
        var (account, state) = await Ask<WbSkinLotteryState>(request);
        if (!state.ok || state.version != 1 || state.ownerAccountId != account || state.ownerZone != NetSession.ServerId || state.pool != request.pool
            || request.reqId != "" && state.reqId != request.reqId) throw WbException.Mismatched("抽奖回执不匹配");
        if (request.reqId != "" && (state.results is not { Length: > 0 } results || Array.Exists(results, result => string.IsNullOrWhiteSpace(result?.name))))
            throw WbException.Mismatched("抽奖明细尚未同步，请重试确认原请求；不会重复扣钻");
        if (state.inventory is { } all) Hold(account, all);
        return state;
    }

    /// <summary>Fails when it is for somebody else.</summary>
    public static void Hold(long account, WbVehicleSkins all)
    {
        WorldBossVehicleSkins.Accept(account, all);
        (_account, _skins) = (account, all);
    }

    static async Task<(long Account, T Answer)> Ask<T>(object request) where T : class
    {
        var login = NetSession.Login;       // the save that wears them may not be live yet
        if (NetManager.Instance is not { } net) throw new WbException(WbException.NoAnswer, "未连接服务器");
        var reply = await net.RequestAsync(Op, request, PatienceMs);
        if (login != NetSession.Login) throw new WbException(WbException.NoAnswer, "账号已切换，本次结果未写入");
        return (login.Account, WorldBossClient.Read<T>(reply));
    }
}

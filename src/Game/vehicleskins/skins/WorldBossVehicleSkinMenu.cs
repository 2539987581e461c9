using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>All skins (皮肤) of an account as cards: tanks put them on and off, and two of a kind become one with more stars.</summary>
public sealed partial class WorldBossVehicleSkinMenu : CardPanel
{
    const int PolicyChanged = 1593;

    public static WorldBossVehicleSkinMenu instance = null!;

    long _account;
    Action? _returned;
    Entity? _focusBefore;

    /// <summary>The server has not answered yet.</summary>
    bool busy;
    /// <summary>Sent, and nobody knows what came of it. It goes out again as it is, until the server has answered.</summary>
    WbVehicleSkinReq? pending;

    Entity Screen => Entity.Need("Panel");
    static WbVehicleSkins State => VehicleSkinClient.VehicleSkins ?? new();
    /// <summary>The account that opened it still plays.</summary>
    bool Live => this.Exists() && Entity.Shown && _account == NetSession.AccountId && WorldBossVehicleSkins.Enabled;

    /// <param name="returned">Called when it closes, at once where there are no skins.</param>
    public static void Open(Action? returned)
    {
        if (!WorldBossVehicleSkins.Enabled || instance.Entity.Shown) returned?.Invoke();
        else instance.Begin(returned);
    }

    void Begin(Action? returned)
    {
        (_account, _returned, _focusBefore) = (NetSession.AccountId, returned, MenuPanel.instance.activeUI);
        (_family, _page, _hint, pending) = (0, 0, "", null);
        ClearSelection();
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        Load();
    }

    public void Close()
    {
        Entity.Hide();
        MenuPanel.instance.activeUI = _focusBefore;
        _returned?.Invoke();
    }

    protected override void FrameTick()
    {
        if (!Live) Close();
        else base.FrameTick();
    }

    async void Load()
    {
        Wait("正在读取战车皮肤…");
        string failure = "";
        try { await VehicleSkinClient.RefreshVehicleSkins(); }
        catch (WbException error) { failure = error.Message; }
        busy = false;
        if (!Live) return;
        // Whoever opens it by the event's prize wonders where that is.
        _hint = failure != "" || !HasSpareChoice ? failure : $"已拥有{WorldBossVehicleSkins.SkinName(Promised)}皮肤，奖励资格继续保留。";
        Show();
        MoveTo(0, 0);
    }

    public override void AskAgain()
    {
        if (busy || Asks) return;
        if (pending != null) Change(pending); else Load();
    }

    void Wait(string text)
    {
        busy = true;
        _hint = text;
        Show();
    }

    /// <summary>Only one change at a time: while an older one is open, that is asked again.</summary>
    async void Change(WbVehicleSkinReq change)
    {
        if (busy) return;
        if (pending == null)
        {
            change.reqId = Guid.NewGuid().ToString("N");
            pending = change;
        }
        Wait("正在确认…");
        try
        {
            var all = await VehicleSkinClient.ChangeVehicleSkin(pending);
            (pending, busy) = (null, false);
            if (!Live) return;
            _hint = all.message!;
            ClearSelection();
            Show();
            if (all.merge != null) ShowMerge(all.merge);
        }
        catch (WbException error)
        {
            if (error.Code > 0) pending = null;
            if (error.Code == PolicyChanged) await ReadAgain();
            busy = false;
            if (!Live) return;
            if (pending == null) ClearSelection();
            _hint = pending == null ? error.Message : "确认超时，请重试确认";
            Show();
        }
    }

    static async Task ReadAgain()
    {
        try { await VehicleSkinClient.RefreshVehicleSkins(); }
        catch (WbException error) { Log.Info("[Skins] " + error.Message); }
    }
}

using System.Text.Json;
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>
/// A machine that gives out the skins of one tank. A draw is on the disk before it is sent, and goes out again as it was until the server has answered:
/// so it is charged once, and what it brings is never lost.
/// </summary>
public sealed partial class WorldBossSkinLotteryPanel : Panel
{
    public static readonly string[] Pools = ["crimson", "thunder", "desert"];
    const int Free = 0, Ten = 1, Single = 2, Gallery = 3;
    const int PolicyChanged = 1592;
    const double SecondsBetweenLooks = 5;
    const string Unreadable = "上次抽奖的记录读不出来。抽中的东西在皮肤仓库和邮箱里。", Prize = "#FCD866";

    public static WorldBossSkinLotteryPanel instance = null!;

    string pool = "";
    (long Account, int Zone) _player;
    Action? _returned;
    int selection;
    /// <summary>Diamonds go with the second press on the same key.</summary>
    bool _asked;
    /// <summary>The server has not answered yet, or the prizes are about to appear.</summary>
    bool busy;
    /// <summary>An answer that an older question brings changes nothing.</summary>
    int revision;
    bool refreshing;
    double nextRefresh;
    string lastReward = "";
    WbSkinLotteryState? state;
    /// <summary>Sent, and nobody knows what came of it.</summary>
    WbSkinLotteryReq? pending;

    Entity Main => Entity.Need("Main");
    string Key => $"skin-lottery.pending.z{_player.Zone}.a{_player.Account}.{pool}";
    bool Live => this.Exists() && Entity.Shown && _player == NetSession.Login && WorldBossVehicleSkins.Enabled;

    /// <param name="returned">Called when it closes, at once where there is no lottery.</param>
    public static void Open(string pool, Action? returned)
    {
        if (instance.Entity.Shown) return;
        if (!WorldBossVehicleSkins.Enabled || !Pools.Contains(pool)) returned?.Invoke();
        else instance.Begin(pool, returned);
    }

    void Begin(string which, Action? returned)
    {
        (pool, _returned, _player) = (which, returned, NetSession.Login);
        (selection, lastReward, state, pending) = (Free, "", null, null);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        BeginFilm();
        ReadPending();
        Load();
    }

    public void Close()
    {
        revision++;
        CloseGallery();
        Entity.Need("Result").Hide();
        _asked = false;
        Entity.Hide();
        MenuPanel.instance.activeUI = null;
        _returned?.Invoke();
    }

    // ---- The draw that is under way ----

    void ReadPending()
    {
        if (Settings.GetText(Key) is not { Length: > 0 } text) return;
        try { pending = WireJson.Read<WbSkinLotteryReq>(text); }
        catch (JsonException) { }
        if (pending is { reqId.Length: > 0 }) return;
        // The server hands out every draw by itself, so nothing is lost.
        Forget();
        lastReward = Unreadable;
    }

    bool Remember(WbSkinLotteryReq draw)
    {
        Settings.SetText(Key, WireJson.Write(draw));
        if (Settings.Write()) { pending = draw; return true; }
        Settings.Delete(Key);
        return false;
    }

    void Forget()
    {
        pending = null;
        Settings.Delete(Key);
        Settings.Write();
    }

    // ---- The server ----

    WbSkinLotteryReq Question => new() { pool = pool, action = "lottery-query" };

    int Ask(string text)
    {
        // A look that is under way no longer counts, so the next one may come.
        (busy, refreshing) = (true, false);
        Refresh();
        Tell(text);
        return ++revision;
    }
    bool IsStill(int asked) => asked == revision && Live;

    async void Load()
    {
        int asked = Ask("正在读取抽奖信息…");
        string failure = "";
        try
        {
            var known = await VehicleSkinClient.SkinLottery(Question);
            if (IsStill(asked)) state = known;
        }
        catch (WbException error) { failure = error.Message + "\n按<key=A>重试读取。"; }
        if (!IsStill(asked)) return;
        (busy, nextRefresh) = (false, GameTime.Unscaled + SecondsBetweenLooks);
        Refresh();
        if (failure != "") Tell(failure);
    }

    async void Draw(WbSkinLotteryReq draw)
    {
        lastReward = "";
        int asked = Ask("正在确认抽奖结果…");
        try
        {
            var receipt = await VehicleSkinClient.SkinLottery(draw);
            if (!IsStill(asked)) return;
            state = receipt;
            Forget();
            StartRoutine(Reveal(receipt));
        }
        catch (WbException error)
        {
            if (!IsStill(asked)) return;
            busy = false;
            if (error.Code > 0) Forget();       // a plain no: nothing was charged
            if (error.Code == PolicyChanged)
            {
                state = null;
                HotfixBridge.Tip(error.Message);
                Load();
                return;
            }
            Refresh();
            Tell(error.Message + (pending != null ? "\n按<key=A>再问一次结果，或按<key=B>退出后再试。" : ""));
        }
    }

    IEnumerable<Wait> Reveal(WbSkinLotteryState receipt)
    {
        yield return Wait.RealSeconds(0.25f);
        (lastReward, busy) = (RewardText(receipt), false);
        Refresh();
        ShowPrizes(receipt.results!);
    }

    /// <summary>Four prizes a line; skins stand out.</summary>
    public static string RewardText(WbSkinLotteryState receipt)
    {
        var names = receipt.results!.Select(result => result.family is { Length: > 0 } ? StringUtil.GetColorText(result.name!, Prize) : result.name!);
        return $"获得：{string.Join('\n', names.Chunk(4).Select(line => string.Join('、', line)))}\n本次扣除 {receipt.costDiamond} 钻。";
    }

    public override void AskAgain()
    {
        if (busy) return;
        if (pending != null) Draw(pending); else Load();
    }

    /// <summary>Somebody may draw for the same account elsewhere, or a new day begin.</summary>
    async void LookAgain()
    {
        (refreshing, nextRefresh) = (true, GameTime.Unscaled + SecondsBetweenLooks);
        int asked = revision;
        try
        {
            var known = await VehicleSkinClient.SkinLottery(Question);
            if (IsStill(asked) && !busy)
            {
                state = known;
                Refresh();
            }
        }
        catch (WbException) { }     // the next look comes by itself
        if (asked == revision) refreshing = false;
    }

    // ---- Keys ----

    bool CanPress(int key) => !busy && (key == Gallery || state == null || pending != null || state.enabled && (key != Free || state.freeLeft > 0));

    void Activate(int key)
    {
        selection = key;
        if (!CanPress(key)) return;
        if (key == Gallery) { OpenGallery(); return; }
        if (state == null) { Load(); return; }
        if (pending == null && key != Free && !_asked)
        {
            _asked = true;
            Refresh();
            return;
        }
        _asked = false;
        if (pending == null && !Remember(new()
        {
            pool = pool, action = "lottery-draw", reqId = $"sl-{Guid.NewGuid():N}", count = key == Ten ? 10 : 1, pay = key == Free ? 0 : 1, policyVersion = state.policyVersion!,
        }))
        {
            Tell("抽奖记录保存失败，本次未扣钻。");
            return;
        }
        Draw(pending!);
    }

    protected override void FrameTick()
    {
        if (!Live) { Close(); return; }
        if (!HasFocus) return;
        if (IsGalleryOpen) { ReadGallery(); return; }
        if (Entity.Need("Result").On) { ReadPrizes(); return; }
        _filmSeconds += GameTime.UnscaledDelta;
        ShowFilm();
        if (!busy && !refreshing && GameTime.Unscaled >= nextRefresh) LookAgain();
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); }
        else if (busy) { }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); Activate(selection); }
        else if (Pad.arrowLeftBtn.IsClick() || Pad.arrowRightBtn.IsClick()) Choose(selection ^ 1);
        else if (Pad.arrowUpBtn.IsClick() || Pad.arrowDownBtn.IsClick()) Choose(selection ^ 2);
    }

    void Choose(int key)
    {
        Sounds.OnCursorMove();
        (selection, _asked) = (key, false);
        if (lastReward == Unreadable) lastReward = "";
        Refresh();
    }
}

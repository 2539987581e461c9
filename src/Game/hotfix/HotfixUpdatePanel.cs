namespace VantorNet;

/// <summary>Covers the title while the downloaded code is fetched: what happens, how far it is, and a way to try again.</summary>
public sealed class HotfixUpdatePanel : Component
{
    /// <summary>Above the title, below the notice of a kick.</summary>
    const int Order = 40000;
    const double ReadingTime = 0.4, ReadingTimeOfProblem = 5, Sweep = 1.25;

    static Entity? _root;

    Entity _bar = null!, _retry = null!, _back = null!;
    Text _title = null!, _detail = null!;
    double _closesAt = double.MaxValue;
    /// <summary>Without code nobody gets online; without the package the shipped content serves, and the cover goes by itself.</summary>
    bool _lacksCode, _lacksPackage;
    bool CanRetry => _lacksCode || _lacksPackage;

    public static bool IsClosed => !_root.Exists();

    /// <summary>Shows how the check stands. One that has failed is tried again first, and then at the player's wish.</summary>
    public static void ShowGate()
    {
        HideGate();
        if (HotfixBootstrap.CheckFinished) HotfixBootstrap.RetryFailedCheck();
        _root = Ui.Box(null, "HotfixUpdateCanvas");
        _root.Add<Canvas>().Order = Order;
        var cover = Ui.Box(_root, "Panel").Add<Image>();
        (cover.Tint, cover.Catches) = (Palette.Ink, true);

        var screen = _root.Add<HotfixUpdatePanel>();
        var box = Ui.Frame(_root, "Box", "C", 0, -224, 720, 324);
        screen._title = Ui.Write(Ui.Box(box, "Title", "T", 0, -38, 660, 60), align: Align.Center, color: Palette.Rust6);
        screen._detail = Ui.Write(Ui.Box(box, "Detail", "T", 0, -98, 660, 44), size: TextSize.Small, align: Align.Center, color: Palette.Sand7);
        var bar = Ui.Bar(box, "Bar", "B", 0, 48, 600, 40);
        bar.Filling!.Tint = Palette.Rust5;
        screen._bar = bar.Entity;
        // The tank drives along the bar: one sees from afar that it still moves.
        Ui.Picture(bar.Entity, "Tank", "L/B", 0, 18, 150, 75, Sprite.Get("Image/TankLook/tank_wenshi")).Entity.Add<RidesBar>();
        screen._retry = Ui.Press(box, "Retry", "BL", 60, 36, 280, 84, "重试");
        screen._retry.Add<Button>().Clicked += screen.Retry;
        screen._back = Ui.Press(box, "Back", "BR", -60, 36, 280, 84, "返回");
        screen._back.Add<Button>().Clicked += HideGate;
        screen.Follow();
        Scenes.Enter(_root);
    }

    public static void HideGate()
    {
        _root?.Destroy();
        _root = null;
    }

    void Retry()
    {
        HotfixBootstrap.RetryFailedCheck();
        AssetService.Retry();
        Follow();
    }

    void Follow()
    {
        bool done = HotfixBootstrap.ReadyForOnlineGame && AssetService.Tried;
        _lacksCode = HotfixBootstrap.CheckFinished && !HotfixBootstrap.ReadyForOnlineGame;
        _lacksPackage = done && !AssetService.Ready;
        (_title.Content, _detail.Content) = _lacksPackage ? ("资源更新失败", AssetService.Problem)
            : done ? ("当前已是最新版本", "即将进入游戏") : _lacksCode ? ("更新未完成", "请检查网络后重试") : ("正在检查更新...", "请稍候，正在连接更新服务器");
        _closesAt = done ? Math.Min(_closesAt, GameTime.Unscaled + (_lacksPackage ? ReadingTimeOfProblem : ReadingTime)) : double.MaxValue;
        _bar.On = !CanRetry;
        _retry.On = _back.On = CanRetry;
        if (done) _bar.Need<Bar>().Value = 1;
    }

    protected override void FrameTick()
    {
        if (GameTime.Unscaled >= _closesAt || CanRetry && InputMap.IsDown("B")) { HideGate(); return; }
        if (CanRetry && InputMap.IsDown("A")) Retry();
        if (CanRetry || _closesAt < double.MaxValue) return;
        if (HotfixBootstrap.CheckFinished && (AssetService.Tried || !HotfixBootstrap.ReadyForOnlineGame)) { Follow(); return; }
        if (AssetService.Progress is { All: > 0 } fetched)
        {
            _title.Content = "正在更新资源...";
            _detail.Content = $"{fetched.Done / 1024} / {fetched.All / 1024} KB";
            _bar.Need<Bar>().Value = (float)fetched.Done / fetched.All;
            return;
        }
        // Nobody knows how long it takes, so it goes to and fro.
        double at = GameTime.Unscaled / Sweep % 2;
        _bar.Need<Bar>().Value = (float)(at > 1 ? 2 - at : at);
    }

    /// <summary>Stands where the filling of its bar ends.</summary>
    sealed class RidesBar : Component
    {
        protected override void LateTick()
        {
            var (place, bar) = (Need<Rect>(), Entity.Parent!);
            place.Place = place.Place with { X = 75 + bar.Need<Bar>().Value * (bar.Need<Rect>().Width - 150) };
        }
    }
}

namespace VantorNet;

/// <summary>Somebody else uses the account: the game behind is over, and one key leads to the title.</summary>
public static class KickNoticeDialog
{
    /// <summary>Above every other canvas of the game.</summary>
    const int Order = 45000;

    static Entity? _root;

    /// <summary>No button reaches the game behind it.</summary>
    public static bool IsOpen => _root.Exists();

    public static void Show(string message, Action onConfirm)
    {
        Close();
        _root = Ui.Box(null, "KickNoticeCanvas");
        _root.Add<Canvas>().Order = Order;
        var mask = Ui.Box(_root, "Mask").Add<Image>();
        (mask.Tint, mask.Catches) = (Palette.Ink.With(0.75f), true);
        var box = Ui.Title(Ui.Frame(_root, "Box", "C", 0, 0, 788, 332), "账号被顶下线", "T", 0, 34);
        Ui.Write(Ui.Box(box, "Message", "T", 0, -44, 724, 104), message == "" ? "你的账号已在其他设备登录，本机已退出。" : message,
            TextSize.Small, Align.Center, Palette.Stone6, pitch: 1.3f);
        Ui.Label(box, "点“确认”后回到登录界面", "T", 0, -154, 724, 40, TextSize.Hint, Align.Center, Palette.Stone4);
        var confirm = Ui.Press(box, "Confirm", "B", 0, 28, 260, 88, "确认");
        confirm.Need("Cursor").Show();
        confirm.Add<Button>().Clicked += () => { Close(); onConfirm(); };
        confirm.Add<ConfirmKey>();
        Scenes.Enter(_root);
        Log.Info("[Net] 已弹出被顶号提示框（等玩家点确认）");
    }

    public static void Close()
    {
        _root?.Destroy();
        _root = null;
    }

    /// <summary>The key works after a moment: whoever is fighting presses it all the time, and would miss the notice.</summary>
    sealed class ConfirmKey : Component
    {
        const double Moment = 0.7;
        double _since;

        protected override void Started() => _since = GameTime.Unscaled;
        protected override void FrameTick() { if (GameTime.Unscaled - _since > Moment && InputMap.IsDown("A")) Need<Button>().Click(); }
    }
}

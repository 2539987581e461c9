namespace VantorNet;

public sealed partial class LoginPanel
{
    public static Entity Blueprint()
    {
        var panel = Ui.Panel<LoginPanel>();
        var screen = panel.Need<LoginPanel>();
        // Its keys have buttons of their own: a guide would press them twice.
        panel.Need<CursorGuide>().Destroy();
        screen.loginRoot = Form(panel, screen);
        screen.ServerSelectRoot = Zones(panel, screen);

        // Two lines: what went wrong, and what to do.
        screen.tipRoot = Ui.Ground(Ui.Box(panel, "tip", "B", 0, 18, 720, 108), "box");
        screen.tip = Ui.Write(Ui.Box(screen.tipRoot, "Text", "S", 24, 4, 24, 4), size: TextSize.Small, align: Align.Center, pitch: 1.3f);
        return panel;
    }

    /// <summary>As wide as the gap between the hunters and their tank, so the picture stays whole.</summary>
    static Entity Form(Entity panel, LoginPanel screen)
    {
        // A drawer of the form: registering needs one more line, and nothing else moves.
        var form = Ui.Box(panel, "loginRoot");
        var drawer = screen.inviteRoot = Ui.Ground(Ui.Box(form, "interview", "B", 0, 482, 500, 96), "box");
        Ui.Label(drawer, "邀请码", "L", 24, 0, 110, 72);
        screen.inviteInput = Ui.Field(drawer, "Invite", "R", -14, 0, 336, 70, "没有就留空", limit: 32);

        var frame = Ui.Frame(form, "Frame", "B", 0, 144, 544, 342);
        Ui.Label(frame, "账号", "TL", 36, -36, 80, 84);
        Ui.Label(frame, "密码", "TL", 36, -128, 80, 84);
        screen.accountInput = Ui.Field(frame, "user", "TR", -32, -36, 386, 84, "三位以上", limit: 32);
        screen.passwordInput = Ui.Field(frame, "password", "TR", -32, -128, 386, 84, "六位以上", secret: true, limit: 64);
        // Enter presses it from both fields, so it is lit all the time.
        Ui.Press(frame, "login", "BL", 32, 32, 234, 88, "登录").Add<Button>().Need<Plate>().normal = Ui.Art("key_lit");
        Ui.Press(frame, "newBtn", "BR", -32, 32, 234, 88, "新账号").Add<Button>();
        // These two cover the keys above while one registers.
        Ui.Press(frame, "newBtn2", "BL", 32, 32, 234, 88, "注册").Add<Button>();
        Ui.Press(frame, "back", "BR", -32, 32, 234, 88, "返回").Add<Button>();

        Ui.Press(form, "Offline", "BL", 40, 176, 234, 88, "单机", 38).Add<Button>();
        Ui.Write(Ui.Box(form, "OfflineHint", "BL", 40, 128, 420, 44), "商店没有武器和装备", TextSize.Small, color: Palette.Stone6).Outline = Palette.Ink;
        Ui.Press(form, "Recovery", "BR", -40, 176, 234, 88, "存档恢复", 38).Add<Button>();
        return form;
    }

    static Entity Zones(Entity panel, LoginPanel screen)
    {
        var frame = Ui.Title(Ui.Frame(panel, "ServerSelectRoot", "B", 0, 144, 544, 400), "选择区服");
        // The colour of a name says whether the zone is open: no red plate behind it.
        var zones = screen.ServerSelectPanel = frame.Add<ServerSelectPanel>();
        var row = zones.m_item = Ui.ItemRow(frame, "Zone", "T", 0, -50, 480, 84);
        Ui.Marker(row);
        Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 290, 84));
        Ui.Write(Ui.Box(row, "State", "R", -24, 0, 120, 84), size: TextSize.Small, align: Align.Right);
        Ui.Hints(frame, "B", 0, 22, "A 进入", "B 换账号");
        row.Add<Button>();
        row.Hide();
        return frame;
    }
}

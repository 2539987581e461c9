/*
 * Builds the entity tree of the recovery panel and hands its inputs, keys and containers to the
 * SaveRecoveryPanel component that sits on the root. Open calls Blueprint and then SetMode, which
 * shows either the save list or the claim box and writes the label of the submit key. The other
 * parts of the class find children by name and by index, so the names and the order of creation
 * here are part of the contract.
 */
namespace VantorNet;

public sealed partial class SaveRecoveryPanel
{
    /// <summary>
    /// RowCount is also the size of the scrolling window in Refresh and the number of click
    /// handlers hooked up in Started, so all three change together.
    /// </summary>
    const int RowCount = 4, Order = 100, ShortField = 64, LongField = 200;
    const float Pitch = 80;

    /// <summary>Above everything else of the title.</summary>
    static Entity Blueprint()
    {
        var panel = Ui.Box(null, nameof(SaveRecoveryPanel));
        panel.Add<Canvas>().Order = Order;
        // Added before its children, because the lines below store their references straight into
        // its fields.
        var screen = panel.Add<SaveRecoveryPanel>();
        var mask = Ui.Box(panel, "Mask").Add<Image>();
        (mask.Tint, mask.Catches) = (Palette.Ink.With(0.95f), true);

        var card = Ui.Title(Ui.Frame(panel, "Card", "C", 0, -14, 1440, 1036), "存档恢复 / 账号认领");
        Ui.Write(Ui.Box(card, "Tip", "TL", 44, -48, 1352, 84), "一次只能提交一个账号；提交后表单会清空，可以接着选下一个。\n待审核 / 已恢复的不能再提交，被拒的可以重新提交。",
            TextSize.Hint, Align.UpperLeft, Palette.Stone4, 1.35f);
        screen._modes = Ui.Box(card, "Modes", "TL", 44, -140, 836, 66);
        Ui.Tabs(screen._modes, 416, "我有本地存档", "没有存档·认领账号");
        Ui.Line(card, "T", 0, -210, 1352, 0);
        // The list and the claim box fill the same rectangle; SetMode turns one on and the other
        // off.
        screen._listBox = List(card);
        screen._claimRoot = Claim(card, screen);
        Ui.Line(card, "T", 0, -570, 1352, 0);

        screen._contactInput = Field("Contact", 0, 0, 664, "联系 QQ / 微信 / 手机（必填）");
        screen._saveUserInput = Field("SaveUser", 688, 0, 664, "登录账号名（必填，以前登录用的账号名）");
        screen._passwordInput = Field("NewPassword", 0, 1, 664, "新密码（必填，至少 6 位）", secret: true);
        screen._phoneInput = Field("NewPhone", 688, 1, 664, "新手机号（可选，11 位；只能绑一个账号）");
        screen._noteInput = Field("Note", 0, 2, 1352, "备注（可选：充值订单号、角色信息）", limit: LongField);
        screen._submitBtn = Key("Submit", "BL", 44, 420, "");
        screen._refreshBtn = Key("Refresh", "BL", 488, 240, "重新扫描");
        screen._closeBtn = Key("Close", "BR", -44, 240, "关闭");
        screen._status = Ui.Write(Ui.Box(card, "Status", "BL", 44, 28, 1352, 56), size: TextSize.Small, color: Palette.Rust5);
        return panel;

        TextField Field(string name, float x, int line, float width, string word, bool secret = false, int limit = ShortField) =>
            Ui.Field(card, name, "TL", 44 + x, -586 - 82 * line, width, 74, word, secret, limit);
        Button Key(string name, string at, float x, float width, string word) => Ui.Press(card, name, at, x, 96, width, 84, word, TextSize.Row).Add<Button>();
    }

    /// <summary>Four saves at a time; the list follows the cursor.</summary>
    static Entity List(Entity card)
    {
        var list = Ui.Box(card, "ListBox", "TL", 44, -226, 1352, 330);
        // The rows must come first in the list, since Started and Refresh reach them as Child(0)
        // to Child(3). With a pitch of 80 the last one starts at -240 and ends at 314, inside the
        // height of 330.
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.ItemRow(list, i.ToString(), "TL", 0, -Pitch * i, 1352, 74);
            Ui.Marker(row);
            row.Add<Button>();
            Ui.Picture(row, "Tick", "L", 28, 0, 50, 50);
            Ui.ItemName(row, "Name", "L", 96, 0, 200, 74);
            Ui.Write(Ui.Box(row, "Level", "L", 304, 0, 110, 74), size: TextSize.Row, color: Palette.Rust6);
            Ui.Write(Ui.Box(row, "Gold", "L", 400, 0, 190, 74), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
            Ui.Write(Ui.Box(row, "Account", "L", 640, 0, 220, 74), size: TextSize.Small, color: Palette.Sand7);
            Ui.Write(Ui.Box(row, "Time", "L", 880, 0, 210, 74), size: TextSize.Small, color: Palette.Sand7);
            Ui.Write(Ui.Box(row, "State", "R", -24, 0, 220, 74), size: TextSize.Small, align: Align.Right);
        }
        // Created after the rows so that it does not shift their indices; Refresh shows it when
        // there are no saves.
        Ui.Write(Ui.Box(list, "Empty"), "没有找到本地存档（DataOnline_*.save）", TextSize.Small, Align.Center, Palette.Stone4);
        return list;
    }

    static Entity Claim(Entity card, SaveRecoveryPanel screen)
    {
        var claim = Ui.Box(card, "ClaimBox", "TL", 44, -226, 1352, 330);
        Ui.Write(Ui.Box(claim, "ClaimTip", "TL", 0, 0, 1352, 84), "没有本地存档也能认领：填你记得的【登录账号名】和要设置的新密码，后台核对后帮你重置。\n底库里查不到这个账号的，管理员会按你填的账号名补建一个（登录后需要重新建角色）。",
            TextSize.Hint, Align.UpperLeft, Palette.Stone6, 1.35f);
        Ui.Label(claim, "旧账号名（登录用的账号名，必填）", "TL", 0, -96, 664, 44, TextSize.Hint);
        Ui.Label(claim, "角色名（可选，方便核对）", "TL", 688, -96, 664, 44, TextSize.Hint);
        screen._claimUserInput = Ui.Field(claim, "ClaimUser", "TL", 0, -142, 664, 72, "例如 founder", limit: ShortField);
        screen._claimNameInput = Ui.Field(claim, "ClaimName", "TL", 688, -142, 664, 72, "选填，不记得就留空", limit: ShortField);
        Ui.Write(Ui.Box(claim, "ClaimHint", "TL", 0, -228, 1352, 84), "提交后等后台审核；同一账号在审核中/已恢复都不能再提交。\n通过后：密码/手机号按你填的更新；如果底库里有你 10-11 的存档，登录就能看到原来的角色。",
            TextSize.Hint, Align.UpperLeft, Palette.Stone4, 1.35f);
        return claim;
    }
}

namespace Vantor;

/// <summary>A poster over the map: a bounty, a notice, or a face with a reward.</summary>
public sealed class WantedPanel : Panel
{
    /// <summary>Units between a picture and the edges of the poster, and what the text below needs.</summary>
    const float Margin = 16, TextHeight = 232;

    public static WantedPanel instance = null!;
    public static WantedPanel? GetInstance() => instance;

    /// <summary>Runs when a picture notice closes.</summary>
    public Action? noticeReturned;
    /// <summary>The world stood still before a picture notice opened. Whoever held it then still does.</summary>
    public bool noticeWasPaused;

    /// <summary>It reads B whatever else is open.</summary>
    public override bool HasFocus => true;

    Entity LookRoot => Entity.Need("LookRoot");
    Vector2 PictureRoom => LookRoot.Need<Rect>().Size - new Vector2(2 * Margin, TextHeight);

    // ---- Three kinds ----

    /// <summary>The poster of a bounty.</summary>
    public void Open(string wantedId)
    {
        Begin();
        if (Sprite.Get("Image/Monster/" + wantedId) is { } monster) ShowMonster(monster);
        Write(StringUtil.GetNameById(wantedId), DataUtil.wantedConfigDic.GetValueOrDefault(wantedId)?.gold ?? 0, isPaid: Save.IsFinishWanted(wantedId));
    }

    /// <param name="artId">A picture; without one the description is written there.</param>
    public void OpenNotice(string title, string description, int gold, string artId)
    {
        Begin();
        if (HotRes.LoadPrefab("Prefab/WantedNotice", artId) is { } picture) picture.Copy(LookRoot);
        else WriteNotice(description);
        Write(title, gold, isPaid: false);
    }

    /// <param name="crop">The part of the portrait that is shown: left, bottom, width and height as shares of it.</param>
    public void OpenPictureNotice(string title, int gold, Picture portrait, Vector4 crop, Action returned)
    {
        bool wasPaused = GameManager.instance.isPause;
        OpenNotice(title, "", gold, "");
        (noticeWasPaused, noticeReturned) = (wasPaused, returned);
        Clear();
        var size = new Vector2(crop.Z * portrait.Width, crop.W * portrait.Height);
        var area = (MathUtil.RoundInt(crop.X * portrait.Width), MathUtil.RoundInt((1 - crop.Y - crop.W) * portrait.Height), MathUtil.RoundInt(size.X), MathUtil.RoundInt(size.Y));
        var fitted = Fit(size.X / size.Y);
        Ui.Picture(LookRoot, "NoticePortrait", "T", 0, -Margin, fitted.X, fitted.Y, new Sprite("NoticePortrait", portrait, area, new(0.5f)));
    }

    /// <summary>The largest size of that shape that fits.</summary>
    Vector2 Fit(float aspect)
    {
        var room = PictureRoom;
        return aspect > room.X / room.Y ? new(room.X, room.X / aspect) : new(room.Y * aspect, room.Y);
    }

    // ---- Parts ----

    void Begin()
    {
        noticeReturned = null;
        MenuPanel.instance.activeUI = Entity;
        Clear();
    }

    void Clear() { foreach (var old in LookRoot.Children.ToArray()) old.Destroy(); }

    void Write(string title, int gold, bool isPaid)
    {
        Entity.Need("Text").Need<Text>().Content = $"{title}\n{gold}G";
        Entity.Need("Mark").On = isPaid;
        Entity.Show();
    }

    void ShowMonster(Sprite monster)
    {
        var art = new Vector2(monster.Area.Width, monster.Area.Height);
        var size = art * (art.X * Ui.EnlargedPixel <= PictureRoom.X ? Ui.EnlargedPixel : Ui.ArtPixel);
        if (size.X > PictureRoom.X || size.Y > PictureRoom.Y) size = Fit(art.X / art.Y);
        // The pivot of the root is the middle of the picture's room.
        var picture = Ui.Picture(LookRoot, "Monster", "C", 0, 0, size.X, size.Y, monster).Entity;
        picture.LocalPosition = Vector3.Zero;
    }

    void WriteNotice(string description)
    {
        var like = Entity.Need("Text").Need<Text>();
        var notice = Ui.Box(LookRoot, "NoticeText");
        notice.Need<Rect>().Fill(24, 24, 24, TextHeight);
        Ui.Write(notice, description, like.FontSize, Align.Center, like.Tint, pitch: 1.4f);
    }

    // ---- Closing ----

    protected override void FrameTick()
    {
        if (!Pad.bBtn.IsClick()) return;
        Pad.bBtn.Release();
        Close();
    }

    public void Close()
    {
        var returned = noticeReturned;
        if (returned == null && !Entity.Shown) return;
        noticeReturned = null;
        if (MenuPanel.instance is { } menu && menu.activeUI == Entity) menu.activeUI = null;
        Entity.Hide();
        returned?.Invoke();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WantedPanel>(shade: true);
        Ui.Place(panel, "C", 0, 0, 680, 1012);
        panel.Add<Image>().Sprite = Sprite.Need("Image/UI/poster");
        Ui.Label(panel, "悬 赏", "T", 0, -34, 560, 80, TextSize.Big, Align.Center, Palette.Rust2);
        var look = Ui.Box(panel, "LookRoot", "T", 0, -442, 600, 860).Need<Rect>();
        (look.Pivot, look.Place) = (new(0.5f, 0.616f), new(0, -442));
        Ui.Write(Ui.Box(panel, "Text", "B", 0, 44, 600, 172), size: TextSize.Head, align: Align.Center, color: Palette.Ink, pitch: 1.4f);
        Ui.Picture(panel, "Mark", "T", 90, -557, 348, 180, Sprite.Need("Image/UI/stamp"));
        return panel;
    }
}

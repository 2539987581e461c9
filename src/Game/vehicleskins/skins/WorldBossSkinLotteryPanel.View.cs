/*
 * Draws the lottery machine and reads the keys of the two screens that can cover it, the prizes
 * and the gallery. Refresh writes the whole main screen from the fields that the other half of the
 * class changes, so it has to run after each such change. ShowFilm is driven by FrameTick, which
 * pauses it while prizes or gallery are open. Blueprint builds the entities, and the rest finds
 * them by path, so a name changed there must change in those paths too.
 */
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>What the machine shows: above the tank that one can win, below four keys, and between them how far the sure prize is.</summary>
public sealed partial class WorldBossSkinLotteryPanel
{
    /// <summary>Column, then row, in the order of the keys.</summary>
    static readonly string[] Names = ["00", "10", "01", "11"];
    /// <summary>
    /// Speed of the film, in pictures a second.
    /// </summary>
    const int MomentsASecond = 12;

    static void Say(Entity at, string path, string text) => at.Need(path).Need<Text>().Content = text;
    void Tell(string text) => Say(Main, "Told/TipText", text);

    /// <summary>
    /// Works before the first answer too: without a state it falls back on fixed prices and zero
    /// counts.
    /// </summary>
    void Refresh()
    {
        string skin = WorldBossVehicleSkins.SkinName(pool);
        Say(Main, "Title/Text", skin);
        Say(Main, "Diamond/Text", $"{state?.diamond ?? 0}");
        Say(Main, "AwradText", $"特赏：{skin}　大赏：{WorldBossVehicleSkins.SkinName("no6")}");
        // A missing or zero limit becomes 1980, which also keeps the division below from dividing
        // by zero. With 495 paid the bar stands at a quarter and 1485 are left.
        var (paid, sure) = (state?.paidSinceTop ?? 0, state?.pityDiamond is > 0 and var most ? most : 1980);
        Main.Need("Sure").Need<Bar>().Value = Math.Min(1, (float)paid / sure);
        Say(Main, "Sure/Text", $"保底进度 {paid} / {sure}钻　最多再花 {Math.Max(0, sure - paid)} 钻必得本台特赏");

        (string Word, string Price)[] keys =
            [("免费抽", $"剩余 {state?.freeLeft ?? 0} 次"), ("十连", $"{state?.price10 ?? 315} 钻"), ("单抽", $"{state?.price1 ?? 35} 钻"), ("皮肤图鉴", "图片 · 名称 · 特性")];
        // The order of the texts must match Names and the constants Free, Ten, Single and Gallery,
        // since one index serves all three.
        for (int i = 0; i < keys.Length; i++)
        {
            var key = Ui.Usable(Main.Need("TopList/" + Names[i]), CanPress(i));
            Say(key, "Text", keys[i].Word);
            Say(key, "Gold", keys[i].Price);
            key.Need("Cursor").On = !busy && i == selection;
        }
        // While busy, the line at the bottom belongs to Ask, which writes it right after this
        // call.
        if (busy) return;
        // The first that applies wins. An unconfirmed draw comes before the rest, because the next
        // press on a drawing key sends that one again. The price is asked for the ten or the
        // single draw; the free key never sets _asked.
        Tell(pending != null ? "上次抽奖待确认，按<key=A>重试；不会重复扣钻。"
            : _asked ? $"花 {(selection == Ten ? state?.price10 : state?.price1)} 钻。再按一次就抽。"
            : lastReward != "" ? lastReward
            : state == null ? "正在读取抽奖信息…"
            : !state.enabled ? "皮肤抽奖尚未开放" : "每日1次免费\n普通奖品请到邮件领取；皮肤直接进入皮肤仓库。");
    }

    /// <summary>
    /// The place in this list is also the number handed to SoundOf, and 1 must stay the secondary
    /// weapon. Moments is the count of pictures, numbered from 0.
    /// </summary>
    static readonly (string File, string Name, int Moments)[] Scenes = [("Main", "主炮", 24), ("Secondary", "副炮", 16), ("Special", "SE", 24)];
    /// <summary>
    /// Grows by unscaled time, so the film does not depend on the speed of the game.
    /// </summary>
    float _filmSeconds;
    /// <summary>Each scene is heard the first time.</summary>
    int _scenesHeard;

    void BeginFilm()
    {
        (_filmSeconds, _scenesHeard) = (0, 0);
        Assets.LoadAhead("VehicleSkins/Films/" + pool);
        ShowFilm();
    }

    /// <summary>What the three weapons of the tank do in this skin, again and again.</summary>
    void ShowFilm()
    {
        // The three scenes make a loop of 64 pictures. At 3 s the moment is 36: less the 24 of the
        // first scene, that is picture 12 of the second. At 6 s it is 72, which wraps to picture 8
        // of the first.
        int moment = (int)(_filmSeconds * MomentsASecond) % Scenes.Sum(one => one.Moments), scene = 0;
        while (moment >= Scenes[scene].Moments) moment -= Scenes[scene++].Moments;
        Main.Need("CenterList/AttackPreview").Need<Image>().Sprite = Sprite.Get($"VehicleSkins/Films/{pool}/{Scenes[scene].File}/{moment}");
        Say(Main, "CenterList/PreviewAttackName", $"{WorldBossVehicleSkins.SkinName(pool)} · {Scenes[scene].Name}演示");
        // Counts up to 3, which matches no scene, so later rounds are silent. A scene that a long
        // frame skips is heard in the next round.
        if (scene != _scenesHeard) return;
        _scenesHeard++;
        Sounds.PlaySE(pool != "crimson" ? ThunderAttackPresentation.SoundOf(pool, scene) : scene == 1 ? CrimsonSecondaryPresentation.Shots : WorldBossNuclearShot.Launch);
    }

    // ---- The prizes: they lie on the screen until the next press ----

    const int MostPrizes = 10, PrizesInRow = 5;

    /// <summary>
    /// Needs a name for each prize; VehicleSkinClient.SkinLottery refuses the receipt of a draw
    /// where one is missing. Prizes beyond the tenth get no place here.
    /// </summary>
    void ShowPrizes(WbSkinLotteryResult[] prizes)
    {
        var result = Entity.Need("Result");
        result.Show();
        bool hasSkin = prizes.Any(IsSkin);
        Say(result, "Box/Title", hasSkin ? "抽中皮肤！" : "抽中了！");
        result.Need("Box/Title").Need<Text>().Tint = OutcomeMotion.Won;
        for (int i = 0; i < MostPrizes; i++)
        {
            var place = result.Need("Box/" + i);
            // Places that an earlier, larger draw filled have to go dark again.
            place.On = i < prizes.Length;
            if (!place.On) continue;
            place.Need("Picture").Need<Image>().Sprite = Sprite.Get(PictureOf(prizes[i]));
            Say(place, "Name", prizes[i].name!);
            place.Need("Name").Need<Text>().Tint = IsSkin(prizes[i]) ? OutcomeMotion.Won : Palette.Stone6;
            // A single one lies in the middle, larger.
            (place.Scale, place.Need<Rect>().Place) = prizes.Length == 1 ? (new(1.8f), new(0, -170)) : (Vector3.One, PlaceOf(i));
        }
        if (hasSkin) Sounds.OnLevelUp(); else Sounds.OnFinishTask();
        StartRoutine(result.Need<OutcomeMotion>().Play(success: true));
    }

    /// <summary>
    /// A family marks a skin; other prizes come without one. RewardText uses the same test.
    /// </summary>
    static bool IsSkin(WbSkinLotteryResult prize) => prize.family is { Length: > 0 };

    /// <summary>
    /// The first match decides: a skin, an item by its id, diamonds, then legend, and the gold bar
    /// for whatever is left.
    /// </summary>
    static string PictureOf(WbSkinLotteryResult prize) =>
        IsSkin(prize) ? "Image/TankLook/" + WorldBossVehicleSkins.Chassis(prize.family)
        : "Image/Item/" + (prize.itemId is { Length: > 0 } item ? item : prize.diamond > 0 ? "jingpian_baoshi" : prize.legend > 0 ? "book_jixieshi" : "ghl_gold_bar");

    /// <summary>
    /// Five to a row, centred on x 0. Prize 0 lies at (-472, -150), prize 7 in the middle of the
    /// second row at (0, -340).
    /// </summary>
    static Vector2 PlaceOf(int prize) => new((prize % PrizesInRow - (PrizesInRow - 1) / 2f) * 236, -150 - 190 * (prize / PrizesInRow));

    void ReadPrizes()
    {
        if (!Input.AnyWentDown) return;
        Sounds.OnCursorOK();
        Entity.Need("Result").Hide();
        // The press that closes the prizes is spent here, so that it does not also work a key
        // underneath.
        ButtonExtension.UseUp();
    }

    // ---- The gallery: both tanks that one can win here, and the odds ----

    Entity Book => Entity.Need("SkinLotteryGallery");
    /// <summary>
    /// The entity itself holds this state, and FrameTick asks it to decide which screen gets the
    /// keys.
    /// </summary>
    bool IsGalleryOpen => Book.On;

    void OpenGallery()
    {
        Main.Hide();
        Book.Show();
        // Two families for the two rows that GalleryFrame builds: the tank of this machine, then
        // the one that all machines share.
        string[] families = [pool, "no6"];
        for (int i = 0; i < families.Length; i++)
        {
            var row = Book.Need("Box/" + i);
            row.Need("TankLook").Need<TankView>().Show(WorldBossVehicleSkins.Chassis(families[i]), []);
            // Described as it is with one star.
            Say(row, "Description", WorldBossVehicleSkins.Description(new() { family = families[i], star = 1 }));
        }
        // Read once on opening; an answer that comes later shows at the next opening.
        Say(Book, "Box/Odds/Text", state?.publicity ?? "正在读取概率…");
    }

    /// <summary>
    /// Close calls this even when no gallery is open, so that Main is visible when the machine is
    /// next opened.
    /// </summary>
    void CloseGallery()
    {
        Book.Hide();
        Main.Show();
    }

    void ReadGallery()
    {
        if (!Pad.bBtn.IsClick() && !Pad.aBtn.IsClick()) return;
        Sounds.OnCursorCancel();
        CloseGallery();
    }

    // ---- Layout ----

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<WorldBossSkinLotteryPanel>(shade: true);
        var main = Ui.Frame(panel, "Main", "C", 0, -14, 1290, 1036);
        Ui.NamePlate(main, "Title", "TL", 56, 32, 72, 260);
        var purse = Ui.Ground(Ui.Box(main, "Diamond", "TR", -36, 26, 300, 62), "box");
        Ui.Picture(purse, "Sign", "L", 14, 0, 50, 50, Sprite.Get("Image/Item/jingpian_baoshi"));
        Ui.Write(Ui.Box(purse, "Text", "R", -22, 0, 200, 62), align: Align.Right, color: Palette.Rust6);

        var preview = Ui.Ground(Ui.Box(main, "CenterList", "T", 0, -54, 1218, 350), "inset");
        Ui.Picture(preview, "AttackPreview", "C", 0, -26, 320 * Ui.ArtPixel, 86 * Ui.ArtPixel);
        Ui.Write(Ui.Box(preview, "PreviewAttackName", "TL", 26, -14, 800, 44), size: TextSize.Small, color: Palette.Stone6).Outline = Palette.Ink;

        Ui.Write(Ui.Box(main, "AwradText", "TL", 40, -416, 1210, 56), size: TextSize.Row, color: Palette.Rust6);
        var sure = Ui.Bar(main, "Sure", "T", 0, -478, 1218, 56);
        sure.Filling!.Tint = Palette.Rust4;
        Ui.Write(Ui.Box(sure.Entity, "Text"), size: TextSize.Small, align: Align.Center, color: Palette.Stone6).Outline = Palette.Ink;

        var keys = Ui.Box(main, "TopList", "T", 0, -548, 1218, 244);
        for (int i = 0; i < Names.Length; i++)
        {
            // Index 1 is the right column, index 2 the second row. FrameTick relies on this: it
            // flips bit 1 to go sideways and bit 2 to go up or down.
            var key = Ui.Key(keys, Names[i], "TL", 613 * (i % 2), -124 * (i / 2), 605, 116);
            Ui.Marker(key);
            Ui.Write(Ui.Box(key, "Text", "L", 84, 0, 230, 116), size: TextSize.Head, color: Color.Black);
            Ui.Write(Ui.Box(key, "Gold", "R", -28, 0, 270, 116), size: TextSize.Small, align: Align.Right, color: Color.Black);
        }
        var told = Ui.Ground(Ui.Box(main, "Told", "B", 0, 66, 1218, 162), "well");
        Ui.Write(Ui.Box(told, "TipText", "S", 26, 8, 26, 8), size: TextSize.Small, color: Palette.Stone6, pitch: 1.12f);
        Ui.Hints(main, "B", 0, 20, "A 抽", "B 离开");
        GalleryFrame(panel);
        PrizesFrame(panel);
        return panel;
    }

    static void PrizesFrame(Entity panel)
    {
        // Builds all ten places once; ShowPrizes later fills them and turns off the spare ones.
        // Their names are the indexes it looks up.
        var box = Ui.Outcome(panel, 1240, 660).Need("Box");
        for (int i = 0; i < MostPrizes; i++)
        {
            var place = Ui.Box(box, i.ToString(), "T", PlaceOf(i).X, PlaceOf(i).Y, 228, 180);
            Ui.Picture(Ui.Inlay(place, "bed", "T", 0, 0, 160, 110), "Picture", "T", 0, -8, 72 * 2, 36 * 2);
            Ui.Write(Ui.Box(place, "Name", "B", 0, 0, 228, 56), size: TextSize.Hint, align: Align.Center);
        }
    }

    static void GalleryFrame(Entity panel)
    {
        var frame = Ui.Title(Ui.WideFrame(Ui.Cover(panel, "SkinLotteryGallery"), "Box", -14, 1780, 1036), "皮肤图鉴");
        for (int i = 0; i < 2; i++)
        {
            var row = Ui.Box(frame, i.ToString(), "TL", 40, -62 - 452 * i, 1240, 436);
            Ui.TankView(row, "TL", 0, 0, 420, 300);
            Ui.Write(Ui.Box(row, "Description", "TL", 446, 0, 794, 436), size: TextSize.Hint, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.3f);
        }
        var odds = Ui.Ground(Ui.Box(frame, "Odds", "TR", -40, -62, 434, 888), "well");
        Ui.Label(odds, "概率", "TL", 24, -16, 300, 60, TextSize.Row, color: Palette.Rust6);
        Ui.Write(Ui.Box(odds, "Text", "TL", 24, -86, 400, 780), size: TextSize.Hint, align: Align.UpperLeft, color: Palette.Sand7, pitch: 1.7f);
        Ui.Hints(frame, "B", 0, 24, "B 返回");
    }
}

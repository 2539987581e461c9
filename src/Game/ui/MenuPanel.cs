/*
 * Shows the main menu and keeps activeUI, the one reference by which all panels decide who reads
 * the buttons. Open draws the top line and the party from the save, takes the focus and then draws
 * the cursor. OnEnter turns the cursor's cell into a key and opens the matching panel. While the
 * menu is switched on, balance changes redraw the top line. Blueprint names cells, slots and
 * pictures, and the refresh methods look them up by those names or by position, so both sides must
 * change together.
 */
namespace Vantor;

/// <summary>The main menu: eight entries, the party with its HP and SP, the place and the gold. It also knows which panel reads the buttons.</summary>
public sealed class MenuPanel : GridPanel
{
    /// <summary>
    /// Blueprint builds this many slots; RefreshMain leaves out members beyond them.
    /// </summary>
    const int PartySize = 4;

    public static MenuPanel instance = null!;
    public static MenuPanel? GetInstance() => instance;

    /// <summary>The panels that its entries open lie inside it.</summary>
    public static readonly string[] Nested = ["BaoguoPanel", "UpdownPanel", "EquipPanel", "SkillPanel", "StatPanel", "AmmoPanel", "SettingPanel"];

    /// <summary>The object of the panel that reads the buttons; with none, nobody does.</summary>
    public Entity? activeUI;

    /// <summary>Place and scale of a tank's picture when it was first drawn.</summary>
    public readonly Dictionary<Entity, Vector2> tankIconHomes = [];
    /// <summary>
    /// Keyed by the picture's entity. ShowTank runs at every refresh and must start from these
    /// first values, or a shrunken picture would go from 0.9 to 0.81 and so on.
    /// </summary>
    public readonly Dictionary<Entity, Vector3> tankIconScales = [];

    protected override Entity Cells => Entity.Need("Main/LeftPanel");
    protected override Color PlainText => Color.Black;

    /// <summary>
    /// Panel.HasFocus passes its own entity here, so assigning activeUI moves the focus at once,
    /// without telling the panel that loses it.
    /// </summary>
    public bool IsUIEnable(Entity? uiobj) => activeUI == uiobj;

    protected override void Created()
    {
        base.Created();
        // Find may come back empty, so a name without an object under the menu is passed over.
        foreach (string name in Nested) Entity.Find(name)?.Show();
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        // Paired with the removal in SwitchedOff, so that reopening the menu does not leave
        // several handlers behind.
        EconomyAuthorityClient.Changed += OnBalanceChanged;
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        EconomyAuthorityClient.Changed -= OnBalanceChanged;
    }

    /// <summary>
    /// RefreshTop reads the gold through Save, which presumes a loaded save; a change reported
    /// without one must stop here.
    /// </summary>
    void OnBalanceChanged() { if (Entity.Shown && SaveManager.GetSavePlayer() != null) RefreshTop(); }

    /// <summary>Not while a story runs.</summary>
    public override void Open((int x, int y) pos)
    {
        if (StoryHelper.GetInstance() is { isStorying: true }) return;
        // RefreshTop below draws the gold known now; OnBalanceChanged draws it again when the
        // client reports a change.
        EconomyAuthorityClient.RequestQuery();
        cursorPos = pos;
        Entity.Show();
        RefreshTop();
        RefreshMain();
        // Set before RefreshCursor so that the cursor is drawn for a panel that has the focus.
        activeUI = Entity;
        RefreshCursor();
    }

    public override void Close()
    {
        base.Close();
        GameManager.instance.UpdateTankMoveLimit();
    }

    protected override void OnBack() => Close();

    /// <summary>Opens the entry at once.</summary>
    public void OnDirectlyToUI((int x, int y) pos)
    {
        cursorPos = pos;
        OnEnter();
    }

    public override void OnEnter()
    {
        Sounds.OnCursorOK();
        // Rows count from the bottom, so this is the upper left cell.
        var first = (0, mapSize.y - 1);
        // The key is column, then row from the bottom: "03" is the top of the left column (背包),
        // "12" the second entry of the right one (特技).
        switch (KeyOf(cursorPos))
        {
            case "00": TaskPanel.instance.Open(0, 0); break;
            case "01": StatPanel.instance.Open(first); break;
            case "02": EquipPanel.instance.Open(first); break;
            case "03": BaoguoPanel.instance.Open(first); break;
            case "10": SettingPanel.instance.Open(first); break;
            case "11": OpenShells(); break;
            case "12": SkillPanel.instance.Open(first); break;
            case "13": UpdownPanel.instance.Open(); break;
        }
        // The opened picker has taken activeUI by now, so the menu's cursor is redrawn as one
        // without the focus.
        RefreshCursor();
    }

    void OpenShells()
    {
        // Index of the first member with a tank, or -1. The shell menu opens on that member's row,
        // counted from the bottom: member 1 of four rows gives 4 - 1 - 1 = 2. If there is only a
        // towed tank the row is 0, where TankOf lists it.
        int rider = Save.actors.FindIndex(member => !string.IsNullOrEmpty(member.tankId));
        if (rider < 0 && string.IsNullOrEmpty(Save.qianyinTankId)) Refuse("没有战车", RefreshCursor);
        else AmmoPanel.instance.Open((0, rider < 0 ? 0 : AmmoPanel.instance.mapSize.y - 1 - rider));
    }

    // ---- What it shows ----

    public void RefreshTop()
    {
        var top = Entity.Need("Top");
        string place = GameManager.instance.GetMenuAddress();
        top.Need("Address").On = place != "";
        top.Need("Address").Child(0)!.Need<Text>().Content = place;
        top.Need("Money").Child(0)!.Need<Text>().Content = Save.gold.ToString();
    }

    /// <summary>The party.</summary>
    public void RefreshMain()
    {
        var party = Save.actors;
        var column = Entity.Need("Main/RightPanel");
        // The frame shrinks to the members present, while the slots beyond them are switched off
        // below.
        column.Need<Rect>().Height = HeightFor(Math.Min(party.Count, PartySize));
        for (int i = 0; i < PartySize; i++)
        {
            var slot = column.Child(i)!;
            slot.On = i < party.Count;
            if (slot.On) ShowMember(slot, party[i]);
        }
    }

    void ShowMember(Entity slot, ActorStat member)
    {
        var portrait = slot.Need("Image");
        // An id without a configuration clears the picture, so the slot does not keep the portrait
        // of an earlier member.
        portrait.Need<Image>().Sprite = DataUtil.TryGetActorConfig(member.id, out var config) ? config.GetHeadSprite() : null;
        ShowStates(portrait, member);
        ShowTank(slot, Save.GetTankStatById(member.tankId));
        slot.Need("SliderHp").Need<HpSlider>().Refresh(member.hp, member.GetHpMax());
    }

    /// <summary>Signs from the lower right corner of the portrait to the left.</summary>
    static void ShowStates(Entity portrait, ActorStat member)
    {
        var template = portrait.Child(0)!;
        template.Hide();
        // Signs of the last refresh go first, or they would pile up. ToArray takes a copy, since
        // destroying children changes the list being walked.
        foreach (var old in portrait.Children.ToArray()) if (old != template) old.Destroy();
        if (member.hp < 1) Add("stat_dead");
        if (member.zhongsuan > 0) Add("buff_zhongsuan");

        void Add(string state)
        {
            var icon = template.Copy(portrait);
            icon.Need<Image>().Sprite = SpriteUtil.GetBattleIcon(state);
            // The count includes the template and the new icon itself, hence minus 2: the first
            // sign moves by 0, the second by 44 + 4 = 48 to the left.
            icon.Need<Rect>().Place -= new Vector2((portrait.ChildCount - 2) * (StateSize + 4), 0);
            icon.Show();
        }
    }

    void ShowTank(Entity slot, TankStat? tank)
    {
        Entity picture = slot.Need("Tank"), bar = slot.Need("SliderSp");
        // Without a tank both the picture and the SP bar disappear; the HP bar belongs to the
        // member and stays.
        picture.On = bar.On = tank != null;
        if (tank == null) return;
        bar.Need<HpSlider>().Refresh(tank.sp, tank.GetSpMax());

        var image = picture.Need<Image>();
        image.Sprite = DiamondTankPresentation.Portrait(DataUtil.GetTankConfigSafe(tank.dipanId));
        image.KeepShape = DiamondTankPresentation.HasLargePicture(tank.dipanId);
        var rect = picture.Need<Rect>();
        // TryAdd stores only at the first drawing and leaves later, perhaps shifted, values out.
        tankIconHomes.TryAdd(picture, rect.Place);
        tankIconScales.TryAdd(picture, picture.Scale);
        var (home, scale) = (tankIconHomes[picture], tankIconScales[picture]);
        // These two are drawn so large that they would touch the frame. They shrink towards the middle of their place.
        bool large = tank.dipanId is "tank_smzz" or "tank_ltcj";
        picture.Scale = large ? scale * 0.9f : scale;
        // Scaling works around the pivot, so the place is moved to keep the middle still. With
        // pivot X 0, scale 1 and width 150 the picture loses 15 and moves 150 * -0.5 * -0.1 = 7.5
        // to the right; a pivot of 0.5 needs no shift.
        rect.Place = large ? home + new Vector2(scale.X * rect.Width * (rect.Pivot.X - 0.5f) * -0.1f, 0) : home;
    }

    // ---- Layout ----

    const float SlotPitch = 214, StateSize = 44;

    /// <summary>
    /// Four members give 44 + 214 * 4 = 900, two give 472.
    /// </summary>
    static float HeightFor(int members) => 44 + SlotPitch * members;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<MenuPanel>(shade: true);
        var top = Ui.Box(panel, "Top", "T", 0, -40, 1440, 76);
        Ui.Write(Ui.Box(Ui.Ground(Ui.Box(top, "Address", "TL", 0, 0, 408, 76), "box"), "Text", "C", 0, 0, 368, 60), align: Align.Center);
        var money = Ui.Ground(Ui.Box(top, "Money", "TR", 0, 0, 420, 76), "box");
        Ui.Write(Ui.Box(money, "Text", "R", -68, 0, 280, 60), align: Align.Right);
        Ui.Label(Ui.Inlay(money, "coin", "L", 24, 0, 44, 44), "G", "R", -26, 0, 36, 60, TextSize.Row, Align.Right);

        var main = Ui.Box(panel, "Main", "T", 0, -128, 1440, 952);
        var entries = Ui.Frame(main, "LeftPanel", "TL", 0, 0, 408, 432);
        string[] texts = ["背包", "装备", "状态", "任务", "乘降", "特技", "炮弹", "系统"];
        for (int i = 0; i < texts.Length; i++)
        {
            // Texts fill the left column downwards, then the right: i = 5 becomes cell (1, 2) at x
            // 208, y -124. OnEnter switches on the same keys, so reordering the texts means
            // changing its cases too.
            var key = Ui.Key(entries, KeyOf((i / 4, 3 - i % 4)), "TL", 28 + 180 * (i / 4), -28 - 96 * (i % 4), 172, 88);
            Ui.KeyText(key, texts[i]);
            Ui.Marker(key);
        }

        var party = Ui.Frame(main, "RightPanel", "TR", 0, 0, 420, HeightFor(PartySize));
        for (int i = 0; i < PartySize; i++)
        {
            var slot = Ui.Box(party, i.ToString(), "TL", 24, -24 - SlotPitch * i, 372, 208);
            if (i > 0) Ui.Line(slot, "T", 0, 3, 372, 0);
            var portrait = Ui.Portrait(slot, "Image", "TL", 3, -11).Entity;
            // ShowStates takes the portrait's child 0 as the template for its signs, so this must
            // stay the first child.
            Ui.Picture(portrait, "State", "BR", -4, 4, StateSize, StateSize).Entity.Hide();
            Ui.Picture(slot, "Tank", "TL", 214, -6, 150, 75);
            Ui.ValueBar(slot, "SliderSp", "TL", 206, -84, "SP", Palette.Blue4, "bar_sp");
            Ui.ValueBar(slot, "SliderHp", "TL", 206, -145, "HP", Palette.Acid2, "bar_hp");
        }
        return panel;
    }
}

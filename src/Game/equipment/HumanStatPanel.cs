/*
 * Shows the status sheet of one party member: portrait, title, worn pieces and condition on the
 * left, numbers on the right. Open looks up the member's place in the party, Take stores the
 * member with its config, and RefreshAll draws both halves from these fields. L and R step
 * curActorIndex and load the member found there. A hands the focus to the list of titles and B
 * goes back to StatPanel; ReOpen restores the sheet for the stored member.
 */
using System.Globalization;

namespace Vantor;

/// <summary>The status of a member, and the title (称号) it wears.</summary>
public sealed class HumanStatPanel : Panel
{
    public static HumanStatPanel instance = null!;

    /// <summary>Right of the attacks.</summary>
    const float Margin = 20;

    /// <summary>On the title, while it can be changed.</summary>
    public Entity? callCursor;
    public ActorStat? actorStat;
    /// <summary>
    /// Null when the id has no config; the portrait and the line under the name are then empty.
    /// </summary>
    public ActorConfig? actorConfig;
    /// <summary>
    /// Both are set in Open. A change in the size of the party reaches teamCount at the next Open.
    /// </summary>
    public int teamCount, curActorIndex;
    public BtnAnim left = null!, right = null!;

    public void Open(ActorStat actorStat)
    {
        // FrameTick hides this cursor when it opens the list of titles, so coming back has to show
        // it again.
        callCursor?.Show();
        var party = Save.actors;
        teamCount = party.Count;
        // A member outside the party is still shown, but the index keeps its former value, and L
        // and R step from there.
        if (party.IndexOf(actorStat) is >= 0 and var index) curActorIndex = index;
        Take(actorStat);
        MenuPanel.instance.activeUI = Entity;
        RefreshAll();
        Entity.Show();
    }

    public void ReOpen() => Open(actorStat!);
    public void Close() => Entity.Hide();

    void Take(ActorStat member) => (actorStat, actorConfig) = (member, DataUtil.TryGetActorConfig(member.id, out var config) ? config : null);
    /// <summary>
    /// Reads the party anew, so curActorIndex must lie within its present size.
    /// </summary>
    public void RefreshActorStat() => Take(Save.actors[curActorIndex]);

    // ---- What it shows ----

    public void RefreshAll()
    {
        RefreshLeftPanel();
        RefreshRightPanel();
    }

    public void RefreshLeftPanel()
    {
        var (panel, member) = (Entity.Need("Main/LeftPanel"), actorStat!);
        panel.Need("Head").Need<Image>().Sprite = actorConfig?.GetHeadSprite();
        panel.Need("ActorName").Need<Text>().Content = ActorNameLookup.Of(member.id);
        panel.Need("ActorProp").Need<Text>().Content = actorConfig?.GetPropName() ?? "";
        panel.Need("ActorCall").Need<Text>().Content = string.IsNullOrEmpty(member.call) ? "" : StringUtil.GetNameById(member.call);
        ShowWorn(panel.Need("WeaponIcons"), 0);
        ShowWorn(panel.Need("FangjuIcons"), HumanGear.WeaponSlots);
        RefreshBuff(panel.Need("Buff"));
    }

    /// <summary>
    /// The number of signs sets how many slots are read: three from slot 0 for weapons, six from
    /// slot 3 for gear. More signs than that would run past the nine slots.
    /// </summary>
    void ShowWorn(Entity signs, int firstSlot) { for (int i = 0; i < signs.ChildCount; i++) signs.Child(i)!.On = actorStat!.equiped[firstSlot + i] != null; }

    public void RefreshBuff(Entity parentTrans)
    {
        // The two words are the names of the child texts built in AddPerson, and the one that
        // matches is shown. A zhongsuan of 0 gives "good", 1 or more the other.
        string state = actorStat!.zhongsuan < 1 ? "good" : "zhongsuan";
        foreach (var mark in parentTrans.Children) mark.On = mark.Name == state;
    }

    public void RefreshRightPanel()
    {
        var member = actorStat!;
        // The level cap counts only while it is enabled; otherwise the experience still needed is
        // shown at any level.
        bool isGrown = RuntimeTuning.MaxLevelEnabled && member.level >= RuntimeTuning.MaxLevel;
        // The numbers are the child positions in RightPanel. Rows 0 and 8 hold nothing but their
        // value, so it is child 0 there; in the others a heading comes first and the value is
        // child 1.
        Write(0, $"LV {member.level}", child: 0);
        Write(1, $"{member.hp}/{member.GetHpMax()}");
        Write(2, member.exp.ToString());
        Write(3, isGrown ? "已满级" : member.GetExpNeed().ToString());
        Write(4, member.skillPoint.ToString());
        Write(5, member.GetBattleLevel().ToString());
        Write(6, member.GetTankLevel().ToString());
        ShowAttacks(member);
        Write(9, member.GetDef().ToString());
        // One decimal at most, and a point whatever the language of the system: 12.5 stays 12.5,
        // and 12.0 becomes 12.
        Write(10, ActorStrengthRules.Value(member).ToString("0.#", CultureInfo.InvariantCulture));
        Write(11, member.GetStamina().ToString());
        Write(12, member.GetSpeed().ToString());
    }

    /// <summary>The kind of each weapon stands above its number.</summary>
    void ShowAttacks(ActorStat member)
    {
        string[] attacks = [.. Enumerable.Range(0, HumanGear.WeaponSlots).Select(slot => member.GetAtkByIndex(slot).ToString())];
        Write(8, string.Join('/', attacks), child: 0);
        // The joined text is aligned right, so its right end is the fixed point and the loop goes
        // from the last weapon to the first. Say the last number is 60 wide, the slash 10 and the
        // sign 40: X is -20 - (60 - 40) / 2 = -30, which centres both at -50, and the next number
        // ends at -90.
        float right = -Margin;
        for (int slot = attacks.Length - 1; slot >= 0; slot--)
        {
            var kind = Row(7).Child(2 + slot)!;
            // Without a weapon the sign is hidden, but its number is still in the text, so the
            // widths have to be counted all the same.
            HandleCommon(kind, member.equiped[slot]);
            var place = kind.Need<Rect>();
            // The size must be the one in which AddNumbers writes the attacks, or the signs drift
            // away from their numbers.
            float width = Text.WidthOf(attacks[slot], TextSize.Head);
            place.Place = place.Place with { X = right - (width - place.Width) / 2 };
            right -= width + Text.WidthOf("/", TextSize.Head);
        }
    }

    Entity Row(int index) => Entity.Need("Main/RightPanel").Child(index)!;
    void Write(int row, string text, int child = 1) => Row(row).Child(child)!.Need<Text>().Content = text;

    /// <summary>The kind of attack of a weapon.</summary>
    public void HandleCommon(Entity child, ItemInstance? itemInstance)
    {
        child.On = itemInstance != null;
        // An item without data keeps the sprite that the sign had before.
        if (HumanGear.DataOf(itemInstance) is { } data) child.Need<Image>().Sprite = SpriteUtil.GetShuxingSpriteWhite(data.attackProperty);
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            // From here on FrameTick should see no more buttons, and the cursor on the title gives
            // way to the one in the list.
            MenuPanel.instance.activeUI = null;
            callCursor?.Hide();
            CallListPanel.instance.Open(actorStat!);
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); StatPanel.instance.ReOpen(); }
        else if (Pad.lBtn.IsClick()) Turn(left, -1);
        else if (Pad.rBtn.IsClick()) Turn(right, 1);
    }

    void Turn(BtnAnim arrow, int step)
    {
        arrow.Active();
        Sounds.OnCursorOK();
        curActorIndex = Paging.Next(curActorIndex, step, teamCount);
        // The new index has to be turned into a member before drawing, as the drawing reads
        // actorStat and actorConfig.
        RefreshActorStat();
        RefreshAll();
    }

    // ---- Layout ----

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<HumanStatPanel>();
        var main = Ui.Line(Ui.BesideMenu(panel), "TL", 409, -28, 0, 844);
        var sheet = panel.Need<HumanStatPanel>();
        sheet.callCursor = AddPerson(Ui.Box(main, "LeftPanel", "TL", 28, -28, 376, 844));
        AddNumbers(Ui.Box(main, "RightPanel", "TR", -28, -28, 572, 844));
        (sheet.left, sheet.right) = (Ui.Cap(main, "L", "TL", 34, -34), Ui.Cap(main, "R", "TL", 344, -34));
        return panel;
    }

    /// <returns>The cursor on the title.</returns>
    static Entity AddPerson(Entity left)
    {
        Ui.Portrait(left, "Head", "T", 0, -8);
        Ui.Write(Ui.Box(left, "ActorName", "T", 0, -206, 376, 66), size: TextSize.Head, align: Align.Center);
        Ui.Write(Ui.Box(left, "ActorProp", "T", 0, -270, 376, 44), size: TextSize.Small, align: Align.Center, color: Palette.Sand6);
        var call = Ui.Ground(Ui.Box(left, "ActorCall", "T", 0, -330, 352, 82), "well");
        Ui.Write(call, size: TextSize.Row, align: Align.Center);
        Ui.Clickable(call);
        var cursor = Ui.Box(call, "Cursor");
        cursor.Add<Marker>();
        Ui.Hints(left, "T", 0, -424, "A 换称号");
        // The ranges must match the first slots that RefreshLeftPanel passes to ShowWorn, since a
        // sign is tied to its slot by order alone.
        AddSigns(Ui.Box(left, "WeaponIcons", "T", 0, -490, 252, 76), ..HumanGear.WeaponSlots);
        AddSigns(Ui.Box(left, "FangjuIcons", "T", 0, -578, 252, 164), HumanGear.WeaponSlots..);
        var states = Ui.Ground(Ui.Box(left, "Buff", "B", 0, 0, 352, 74), "well");
        Ui.Text(states, "good", "状态正常", TextSize.Row, Align.Center, Palette.Acid2);
        Ui.Text(states, "zhongsuan", "酸蚀", TextSize.Row, Align.Center, Palette.Rust5);
        return cursor;
    }

    /// <summary>The places stay visible without their signs.</summary>
    static void AddSigns(Entity group, Range slots)
    {
        string[] signs = HumanGear.Signs[slots];
        for (int i = 0; i < signs.Length; i++)
        {
            // Three to a row: sign 4 stands at x 88, y -88. Two steps of 88 and a width of 76 make
            // the 252 of the group.
            float x = 88 * (i % 3), y = -88 * (i / 3);
            Ui.Sign(Ui.Inlay(group, "well", "TL", x, y, 76, 76), i.ToString(), "TL", x + 7, y - 7, signs[i]);
        }
    }

    /// <summary>The rules find the cells by their order.</summary>
    static void AddNumbers(Entity right)
    {
        Ui.Write(Ui.Box(Ui.Ground(Ui.Box(right, "Level", "TL", 0, 0, 230, 110), "well"), "Value", "R", -20, 0, 196, 110), size: TextSize.Head, align: Align.Right, color: Palette.Rust6);
        Ui.Cell(right, "Hp", "TL", 238, 0, 334, 110, "HP", TextSize.Head);
        Ui.Cell(right, "Exp", "TL", 0, -118, 282, 86, "经验", TextSize.Row);
        Ui.Cell(right, "ExpNeed", "TL", 290, -118, 282, 86, "还需", TextSize.Row);
        // Added here for its number, 4, although it stands far lower on the sheet. Place and order
        // are independent.
        Ui.Cell(right, "SkillPoint", "TL", 290, -636, 282, 100, "增幅点数");
        Ui.Cell(right, "BattleLevel", "TL", 0, -744, 282, 100, "战斗L");
        Ui.Cell(right, "TankLevel", "TL", 290, -744, 282, 100, "驾驶L");

        var attack = Ui.Cell(right, "AttackKinds", "TL", 0, -224, 572, 160, "攻击力").Entity.Parent!;
        // The signs come after heading and value, which makes them children 2 to 4. Their x of 0
        // is replaced by ShowAttacks.
        for (int slot = 0; slot < HumanGear.WeaponSlots; slot++) Ui.Sign(attack, "Kind" + slot, "TR", 0, -12);
        // Covers the same area as the cell with the signs but is a child of its own, number 8,
        // with the numbers at the bottom right below the signs.
        Ui.Write(Ui.Box(Ui.Box(right, "Attack", "TL", 0, -224, 572, 160), "Value", "BR", -Margin, 10, 530, 76), size: TextSize.Head, align: Align.Right);

        Ui.Cell(right, "Defence", "TL", 0, -392, 572, 110, "防卫力", TextSize.Head);
        Ui.Cell(right, "Strength", "TL", 0, -528, 282, 100, "力量");
        Ui.Cell(right, "Stamina", "TL", 290, -528, 282, 100, "体力");
        Ui.Cell(right, "Speed", "TL", 0, -636, 282, 100, "速度");
    }
}

/*
 * Shows what a member wears in nine slots, with attack, defence and resistances, and leads on to
 * the item details and to the pickers that offer other pieces. Open stores the member and the
 * cursor, claims the focus through MenuPanel.activeUI and draws everything; ReOpen repeats this
 * with the stored values when another panel hands back. FrameTick reads the buttons while the
 * panel has the focus. The slot number ties it all together: it is the index into equiped, the
 * cursor position and the child number of the row in Center.
 */
namespace Vantor;

/// <summary>The equipment of a member: three weapons, six pieces of gear, and what they give.</summary>
public sealed class HumanEquipPanel : Panel
{
    public static HumanEquipPanel instance = null!;

    /// <summary>The chosen place of equipment.</summary>
    public int cursorIndex;
    /// <summary>
    /// Null until the first Open. Close leaves it in place, which is what lets ReOpen work.
    /// </summary>
    public ActorStat? actorStat;

    protected override void Created()
    {
        base.Created();
        // Tells the details panel how to return here when it was opened with the type HumanEquip.
        ItemDetailPanel.WaysBack[ItemDetailPanelOpenType.HumanEquip] = ReOpen;
    }

    public void Open(ActorStat actorStat, int cursorIndex)
    {
        (this.actorStat, this.cursorIndex) = (actorStat, cursorIndex);
        // Comes before RefreshCursor, which shows the marker only while the panel has the focus.
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        EquipmentWideLayout.Apply(this);
        RefreshAll();
        RefreshCursor();
    }

    public void ReOpen() => Open(actorStat!, cursorIndex);
    public void Close() => Entity.Hide();

    /// <summary>
    /// Slots 3 to 8 become the ItemType values 6 to 11, so the armour slot 4 gives 7; other
    /// positions count as weapons. This leans on the numbering of ItemType: a member inserted
    /// before those values would send the picker to the wrong kind of gear.
    /// </summary>
    public ItemType GetItemTypeByCursorIndex() =>
        cursorIndex is >= HumanGear.WeaponSlots and < HumanGear.Slots ? (ItemType)(cursorIndex + 3) : ItemType.HumanWeapon;

    // ---- What it shows ----

    Entity Main => Entity.Need("Main");
    Entity RowAt(int slot) => Main.Need("Center").Child(slot)!;

    public void RefreshAll()
    {
        var member = actorStat!;
        var top = Main.Need("Top");
        // Without a config for the id the line under the name stays empty.
        var config = DataUtil.TryGetActorConfig(member.id, out var known) ? known : null;
        var picture = top.Need("Image").Need<Image>();
        picture.Sprite = ActorSkinResolver.Of(member.id, skinId: null)?.Battle.FirstOrDefault();
        WeaponAtRest.Draw(picture, member, WeaponAtRest.Hands);
        Write(top, "Name", ActorNameLookup.Of(member.id));
        Write(top, "Prop", config?.GetPropName() ?? "");
        Write(top, "LevelValue", member.level.ToString());
        Write(top, "HpValue", $"{member.hp}/{member.GetHpMax()}");

        for (int slot = 0; slot < HumanGear.Slots; slot++) ShowSlot(RowAt(slot), slot, member.equiped[slot]);
        // The total of the member, not the value of the armour. Among the gear rows this is the
        // one that has an Atk text.
        Write(RowAt(HumanGear.ArmourSlot), "Atk", member.GetDef().ToString());

        // Added to the text of each element alike and not stored in the member: a resistance of 20
        // with a bonus of 5 reads 25.
        int bonus = WorldBossActivityRewards.LocalFishingResistanceBonus();
        // Cell i takes the property i places after Fire, so Ui.Elements must keep the order of the
        // enum from Fire on.
        for (int i = 0; i < Ui.Elements.Length; i++)
            Main.Need("Bottom").Child(i)!.Child(0)!.Need<Text>().Content = (member.GetRes(AttackProperty.Fire + i) + bonus).ToString();
    }

    static void Write(Entity on, string name, string text) => on.Need(name).Need<Text>().Content = text;

    void ShowSlot(Entity row, int slot, ItemInstance? item)
    {
        var name = row.Need("Name");
        bool isWeapon = slot < HumanGear.WeaponSlots;
        // An empty weapon slot still has a name, for bare hands, while an empty gear slot hides
        // it.
        name.On = item != null || isWeapon;
        name.Need<Text>().Content = item?.GetShowName() ?? (isWeapon ? "徒手" : "");
        EquipmentDevourPresentation.Row(name.Need<Text>(), item);
        // Gear rows are built without Shuxing and Range, so they must not get further.
        if (!isWeapon) return;
        // Null for bare hands. They are then shown as a normal attack on a single enemy, once,
        // while their attack value still comes from the member by slot.
        var data = HumanGear.DataOf(item);
        row.Need("Shuxing").Need<Image>().Sprite = SpriteUtil.GetShuxingSprite(data?.attackProperty ?? AttackProperty.Normal);
        Write(row, "Atk", actorStat!.GetAtkByIndex(slot).ToString());
        Write(row, "Range", StringUtil.GetAttackRange(data?.attackRange ?? AttackRange.SingleEnemy, data?.attackTimes ?? 1));
    }

    public void RefreshCursor() { for (int slot = 0; slot < HumanGear.Slots; slot++) RowAt(slot).Child(0)!.On = slot == cursorIndex && HasFocus; }

    /// <summary>While the details are shown, they follow the cursor.</summary>
    public void RefreshItemDetailPanel()
    {
        // Hidden details stay hidden. On an empty slot they close, and moving on to a filled one
        // does not bring them back; that takes X again.
        if (!ItemDetailPanel.instance.Entity.Shown) return;
        if (actorStat!.equiped[cursorIndex] is { } item) ItemDetailPanel.instance.Open(item, ItemDetailPanelOpenType.HumanEquip);
        else ItemDetailPanel.instance.Close();
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        // One button at most is handled in a frame, the first in this chain. A, the arrows, L and
        // R also work while the details are shown.
        if (!HasFocus) return;
        // The details answer to these two themselves while they are shown.
        bool free = !ItemDetailPanel.instance.Entity.Shown;
        if (free && Pad.xBtn.IsClick())
        {
            // The sound comes for an empty slot too, though no details open.
            Sounds.OnCursorOK();
            if (actorStat!.equiped[cursorIndex] is { } item) ItemDetailPanel.instance.Open(item, ItemDetailPanelOpenType.HumanEquip);
        }
        else if (Pad.aBtn.IsClick()) OpenPicker();
        else if (free && Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); EquipPanel.instance.ReOpen(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.lBtn.IsClick()) Turn(-1);
        else if (Pad.rBtn.IsClick()) Turn(1);
    }

    void OpenPicker()
    {
        Sounds.OnCursorOK();
        // Gives up the focus first, so that RefreshCursor takes the marker away before the picker
        // opens.
        MenuPanel.instance.activeUI = null;
        RefreshCursor();
        ItemDetailPanel.instance.Close();
        // Weapons are handed over by slot, since three slots share one item type. Each gear slot
        // has a type of its own, which is enough to find it.
        if (cursorIndex < HumanGear.WeaponSlots) HumanEquipWeaponPanel.instance.Open(actorStat!, cursorIndex, 0, 0);
        else HumanEquipFangjuPanel.instance.Open(actorStat!, GetItemTypeByCursorIndex(), 0, 0);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, HumanGear.Slots);
        RefreshCursor();
        RefreshItemDetailPanel();
    }

    void Turn(int step)
    {
        Sounds.OnCursorMove();
        // The details would otherwise go on showing a piece of the former member. The cursor
        // starts again at the first weapon.
        ItemDetailPanel.instance.Close();
        Open(Save.GetNextActorStat(actorStat!, step), 0);
    }

    // ---- Layout: everything hangs on the middle, since the panel may grow wider ----

    const float Large = 60;

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<HumanEquipPanel>();
        var (main, _, _) = Ui.Wall(panel);
        Ui.Ground(Ui.Box(main, "EquipmentOuterFrame"), "rim2");
        Ui.Ground(Ui.Box(main, "EquipmentResistanceFrame", "BR", 0, 0, 600, 365), "rim2");
        AddTop(main);
        Ui.Write(Ui.Box(main, "EquipmentAttackTitle", "C", 56, 280, 270, 74), "攻击力", Large, Align.Center);
        Ui.Write(Ui.Box(main, "EquipmentDefenseTitle", "C", 214, -50, 270, 74), "防卫力", Large, Align.Center);

        var center = Ui.Box(main, "Center", "C", 0, 0, 1280, 1064);
        // Rows are added in slot order because RowAt looks them up by child number.
        for (int slot = 0; slot < HumanGear.Slots; slot++) if (slot < HumanGear.WeaponSlots) AddWeapon(center, slot); else AddGear(center, slot);

        Ui.Write(Ui.Box(main, "BottomTitle", "C", 340, -216, 400, 50), "抗性", TextSize.Small, Align.Center, Palette.Sand6);
        var resistances = Ui.Box(main, "Bottom", "BR", -24, 28, 552, 250);
        foreach (var cell in Ui.ElementCells(resistances, 3, new(180, 92), new(186, 100))) Ui.Write(Ui.Box(cell, "Text", "R", -16, 0, 90, 92), align: Align.Right);
        // Added after the cells, as RefreshAll counts the cells from child 0.
        Ui.Hints(resistances, "B", 0, 0, "X 详情");
        return panel;
    }

    static void AddTop(Entity main)
    {
        var top = Ui.Box(main, "Top", "T", 0, 0, 1280, 215);
        Ui.Ground(Ui.Box(top, "EquipmentHeaderFrame"), "rim2");
        var figure = Ui.Ground(Ui.Box(top, "Ground", "C", -530, 0, 162, 162), "inset");
        figure.Need<Image>().Catches = false;
        Ui.Picture(top, "Image", "C", -530, 0, 150, 150);
        Ui.Write(Ui.Box(top, "Name", "C/L", -420, 36, 440, 90), size: Large);
        Ui.Write(Ui.Box(top, "Prop", "C/L", -420, -40, 440, 60), size: TextSize.Row, color: Palette.Sand6);
        Ui.Write(Ui.Box(top, "EquipmentLevelTitle", "T/L", 7.6f, -67.5f, 170, 74), "LV", Large);
        Ui.Write(Ui.Box(top, "EquipmentHpTitle", "T/L", 7.6f, -147.4f, 170, 74), "HP", Large);
        Ui.Write(Ui.Box(top, "LevelValue", "T/L", 120, -67.5f, 200, 74), size: Large, color: Palette.Rust6);
        Ui.Write(Ui.Box(top, "HpValue", "T/L", 120, -147.4f, 480, 74), size: Large);
    }

    static void AddWeapon(Entity center, int slot)
    {
        // Slots 0 to 2 stand at -292, -376 and -460. With a height of 80 the last one reaches
        // -540, just above the first gear row at -548.
        var row = Ui.ItemRow(center, slot.ToString(), "T", 0, -292 - 84 * slot, 1224, 80);
        // Has to be the first child: RefreshCursor switches Child(0) of the row.
        Ui.MiddleMarker(row);
        Ui.Sign(row, "Icon", "C", -560, 0, HumanGear.Signs[slot]);
        Ui.ItemName(row, "Name", "C", -302, 0, 436, 80);
        Ui.Sign(row, "Shuxing", "C", -42, 0);
        Ui.Write(Ui.Box(row, "Atk", "C", 56, 0, 150, 80), size: Large, align: Align.Center);
        Ui.Write(Ui.Box(row, "Range", "C/L", 190, 0, 400, 80), size: TextSize.Row);
    }

    static void AddGear(Entity center, int slot)
    {
        // Counts from the first gear slot: slot 3 stands at -548 and slot 8 at -953.
        var row = Ui.ItemRow(center, slot.ToString(), "T", -296, -548 - 81 * (slot - HumanGear.WeaponSlots), 632, 77);
        Ui.MiddleMarker(row);
        Ui.Sign(row, "Icon", "C", -264, 0, HumanGear.Signs[slot]);
        Ui.ItemName(row, "Name", "C", 36, 0, 520, 77);
        // The defence of all gear together: outside the row, below its title.
        if (slot == HumanGear.ArmourSlot) Ui.Write(Ui.Box(row, "Atk", "C", 510, 0, 200, 77), size: Large, align: Align.Center);
    }
}

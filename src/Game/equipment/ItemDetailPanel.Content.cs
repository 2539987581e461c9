/*
 * Turns an item or a tank into the texts and pictures of the view that Open has chosen. Fill
 * writes the name, looks up the item's data and branches on the view's name; a chassis goes
 * through FillChassis instead. Rows are written by index, so the order of the texts must be that
 * of the laid out rows. Two kinds of long description change the look of their text box and leave
 * an action behind that puts it back, which has to run before the same box is measured or filled
 * again.
 */
namespace Vantor;

/// <summary>What the views say.</summary>
public sealed partial class ItemDetailPanel
{
    const float SmallestGiftText = 24;

    void Fill(Entity view, ItemInstance item)
    {
        view.Show();
        Write(view, "Name", item.GetShowName());
        // An old save may hold what no table knows any more: its name is all there is to say.
        var data = DataUtil.TryGetItemData(item.id, out var known) ? known : new ItemData { id = item.id, itemType = item.itemType };
        switch (view.Name)
        {
            case "Tank": FillTankPart(view, data, item); break;
            case "HumamWeapon": FillWeapon(view, data, item); break;
            case "HumamFangju": FillGear(view, data, item); break;
            default: FillSimple(view, data); break;
        }
    }

    /// <summary>
    /// A missing entity or text is passed over, which Fill relies on: it writes "Name" for all its
    /// views, though the simple one has none.
    /// </summary>
    static void Write(Entity view, string name, string text) { if (view.Find(name)?.Get<Text>() is { } letters) letters.Content = text; }

    /// <summary>The text of a row is its first child.</summary>
    static void WriteRows(Entity view, params string[] texts)
    {
        var rows = view.Need("Properties");
        // Rows beyond the given texts keep what an earlier item left there, so callers pass "" for
        // rows they don't use. There must not be more texts than rows.
        for (int i = 0; i < texts.Length; i++) rows.Child(i)!.Child(0)!.Need<Text>().Content = texts[i];
    }

    /// <summary>Of equipment: what its affix does, or else the item's own text.</summary>
    public static string GetDescription(ItemData itemData, ItemInstance itemInstance)
    {
        string affix = itemInstance.affixId;
        // An engine's load affix has a description of its own. When that is null or empty, the
        // engine is treated like other equipment below.
        if (itemData.itemType == ItemType.TankEngine && StringUtil.GetEngineLoadAffixDescription(affix) is { Length: > 0 } load)
            return $"{StringUtil.GetNameById(affix)}：{load}";
        // The text of an affix is looked up under its id with "_des" added: an affix "a1" is
        // described by "a1_des".
        return string.IsNullOrEmpty(affix) ? itemData.description : $"{StringUtil.GetNameById(affix)}:{StringUtil.GetNameById(affix + "_des")}";
    }

    static void FillTankPart(Entity view, ItemData data, ItemInstance item)
    {
        string state = $"状态：{StringUtil.GetSiduationWithColor(item.tankSituation)}";
        // All three branches give eight texts in the same places: kind and state on top, then two
        // large figures, then four small cells. The empty strings wipe what the part shown before
        // had there.
        if (data.itemType == ItemType.TankEngine)
            WriteRows(view, "引擎", state, $"承载：{TankGear.Tonnes(data.value)}", $"守备：{item.GetEngineDef()}", "", $"重量：{TankGear.Tonnes(item.GetEngineWeight())}", "", "");
        else if (data.itemType == ItemType.TankComputer)
            WriteRows(view, "控制装置", state, $"命中：{data.hit}", $"守备：{item.GetEngineDef()}", $"回避：{data.miss}", $"重量：{TankGear.Tonnes(data.GetWeight(item))}", "", "");
        else
            WriteRows(view, $"{StringUtil.GetItemTypeText(data.itemType)}（{StringUtil.GetDistanceTypeText(data.weaponDistanceType)}）", state,
                $"攻击：{EquipmentDevourCombat.Attack(data, item)}", $"守备：{item.GetEngineDef()}", $"范围：{StringUtil.GetAttackRange(data.attackRange, data.attackTimes)}",
                $"重量：{TankGear.Tonnes(data.GetWeight(item))}", $"属性：{StringUtil.GetAttackProperty(data.attackProperty)}",
                data.ammoNum < 0 ? "弹仓：∞" : $"弹仓：{item.ammoNum}/{item.GetAmmoCapacity(data)}");
        Write(view, "Description", GetDescription(data, item));
    }

    void FillWeapon(Entity view, ItemData data, ItemInstance item)
    {
        // The description must be written before it is fitted, because FitGiftDescription measures
        // the content that the box holds at that moment.
        Write(view, "Description", GetDescription(data, item));
        if (WorldBossEpilogueClient.ProtectedGift(data.id)) FitGiftDescription(view.Need("Description").Need<Text>());
        WriteRows(view, $"人类用武器（{StringUtil.GetDistanceTypeText(data.weaponDistanceType)}）", $"攻击：{EquipmentDevourCombat.Attack(data, item)}",
            $"范围：{StringUtil.GetAttackRange(data.attackRange, data.attackTimes)}", $"属性：{StringUtil.GetAttackProperty(data.attackProperty)}");
        ShowWhoCanEquip(view, data);
    }

    /// <summary>The gift has a longer text than any other weapon: the largest letters with which it fits into its box.</summary>
    void FitGiftDescription(Text text)
    {
        // Taken before anything is changed. Open runs the pending restore before it fills a view,
        // so these are the usual values even when one gift follows another; otherwise the reduced
        // size would be remembered as the usual one.
        var (size, shrinkTo, box) = (text.FontSize, text.ShrinkTo, text.Need<Rect>().Size);
        restoreGiftDescription = () => (text.FontSize, text.ShrinkTo) = (size, shrinkTo);
        text.ShrinkTo = 1;
        // From a size of 30, say, it tries 30, 28, 26 and 24 and stops at the first whose height
        // fits the box. If none fits, the last size tried stays. A size that is already below the
        // limit is left alone.
        for (float smaller = size; smaller >= SmallestGiftText; smaller -= 2)
        {
            text.FontSize = smaller;
            if (Text.HeightFor(text.Content, smaller, text.LineSpacing, box.X) <= box.Y) break;
        }
    }

    static void FillGear(Entity view, ItemData data, ItemInstance item)
    {
        Write(view, "Description", GetDescription(data, item));
        WriteFirst("Item", StringUtil.GetItemTypeText(data.itemType));
        WriteFirst("Item2", $"防御：{EquipmentDevourCombat.Defense(data, item)}");
        WriteFirst("Item3", $"速度：{data.speed}");
        WriteRows(view, [.. Resistances(data).Select(value => value.ToString())]);
        ShowWhoCanEquip(view, data);

        void WriteFirst(string name, string text) => view.Need(name).Child(0)!.Need<Text>().Content = text;
    }

    /// <summary>Against fire, ice, electricity, sound, gas and laser; zeros for no item.</summary>
    public static int[] Resistances(ItemData? data) =>
        data == null ? new int[6] : [data.defFire, data.defIce, data.defElectricity, data.defSound, data.defGas, data.defLaser];

    /// <summary>
    /// Figures follow the order of the party: with two members, the first two are shown and the
    /// others switched off. A member is refused when no config is known for it or when its prof
    /// doesn't meet the item.
    /// </summary>
    static void ShowWhoCanEquip(Entity view, ItemData data)
    {
        var party = Save.actors;
        int place = 0;
        foreach (var figure in view.Need("CanEquip").Children)
        {
            figure.On = place < party.Count;
            if (!figure.On) continue;
            // The place moves on here, after the test against the party's size. The || skips
            // IsPropMeet for an unknown actor, so config is not read when it is null.
            bool known = DataUtil.TryGetActorConfig(party[place++].id, out var config), refused = !known || !data.IsPropMeet(config!.prof);
            var image = figure.Need<Image>();
            (image.Sprite, image.Tint) = (config?.spriteArrDown.FirstOrDefault(), Color.White.With(refused ? 0.5f : 1));
            figure.Child(0)!.On = refused;
        }
    }

    void FillSimple(Entity view, ItemData data)
    {
        // Open puts back just the gift's look, and a list may fill this view again without closing
        // the panel. Without this call, the next item would inherit the remnant's letters and box.
        Restore(ref restoreSimpleDescription);
        var text = view.Child(0)!.Need<Text>();
        text.Content = StringUtil.GetItemEffect(data) is { Length: > 0 } effect ? $"{effect}\n{data.description}" : data.description;
        if (data.id is EventItem.WeakRemnant or EventItem.AngryRemnant) FitRemnantDescription(text);
    }

    /// <summary>These two tell more than fits at the usual size.</summary>
    void FitRemnantDescription(Text text)
    {
        var rect = text.Need<Rect>();
        // Both tuples hold copies of the values, so the changes below don't reach them. Whatever
        // else is changed here must be added to its tuple too, or it outlasts the remnant.
        var look = (text.Wrap, text.CutBelow, text.ShrinkTo, text.Align, text.FontSize);
        var place = (rect.AnchorMin, rect.AnchorMax, rect.Added, rect.Place);
        restoreSimpleDescription = () =>
        {
            (text.Wrap, text.CutBelow, text.ShrinkTo, text.Align, text.FontSize) = look;
            (rect.AnchorMin, rect.AnchorMax, rect.Added, rect.Place) = place;
        };
        (text.Wrap, text.CutBelow, text.ShrinkTo, text.Align, text.FontSize) = (true, true, 24 / 36f, Align.Left, 36);
        rect.Fill(36, 36, 36, 32);
    }

    static void FillChassis(Entity view, TankStat tank)
    {
        // With no config for the chassis, the view stays hidden, as HideViews left it.
        if (!DataUtil.TryGetTankConfig(tank.dipanId, out var config)) return;
        DiamondTankPresentation.UpdateDetail(view, config);
        view.Show();
        Write(view, "Name", StringUtil.GetColorTextGreenNamePage($"{StringUtil.GetTankName(tank.id)} {StringUtil.GetNameById(config.id)}"));
        // The texts alternate between the left and the right column. The ninth tells of a double
        // computer or double engine where the chassis has one, and otherwise names the fifth hole,
        // so holeTypes[4] is read in that last case alone.
        WriteRows(view, $"穴一：{Hole(1)}", $"状态：{StringUtil.GetSiduationWithColor(tank.tankSituation)}", $"穴二：{Hole(2)}", $"守备：{tank.GetDipanDef()}",
            $"穴三：{Hole(3)}", $"重量：{TankGear.Tonnes(tank.GetDipanWeight())}", $"穴四：{Hole(4)}", $"车种：{StringUtil.GetTankRaceName(config.tankRace)}",
            config.tankCEType switch { TankCEType.CCE => "搭载双控制装置", TankCEType.CEE => "搭载双引擎", _ => $"穴五：{Hole(5)}" },
            $"弹仓：{tank.ammoMax}", "特性：无", $"货仓：{tank.itemMax}", "贴膜：无");

        // Numbers start at one: Hole(1) reads holeTypes[0]. The tank needs at least four entries,
        // and a fifth when the ninth text asks for it.
        string Hole(int number) => StringUtil.GetHoleTypeName(tank.holeTypes[number - 1]);
    }
}

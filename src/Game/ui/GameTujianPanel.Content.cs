/*
 * Fills the page beside the list with the facts of the chosen entry. RenderContent hides the
 * pages, shows the one for the tab in arrowIndex and passes the entry's id to the matching
 * RenderContent method. Those methods find their texts mostly by child index, so they depend on
 * the order in which AddEnemyPage, AddItemPage and AddAffixPage create them. The Add methods run
 * once for the blueprint, the Render methods at each change of the cursor.
 */
namespace Vantor;

/// <summary>The page beside the list, about the entry under the cursor.</summary>
public sealed partial class GameTujianPanel
{
    /// <summary>Units that a pixel of an enemy's picture covers, where the frame has room for it.</summary>
    const float PictureScale = 5;
    /// <summary>
    /// Name, eight facts and the description: 1 + 8 + 1.
    /// </summary>
    const int ItemTexts = 10;
    /// <summary>The description of an item stands right below the last fact.</summary>
    const float RowPitch = 66, DescriptionTop = -76;

    Entity Content => Entity.Need("Main/Content");

    public void RenderContent()
    {
        // Hiding comes before the range check, so an empty list or a cursor outside it leaves the
        // side blank instead of showing the last entry.
        foreach (var page in Content.Children) page.Hide();
        if (cursorIndex < 0 || cursorIndex >= lsit.Count) return;
        Content.Child(arrowIndex)!.Show();
        string id = lsit[cursorIndex].id;
        if (arrowIndex == 0) RenderContentEnemy(id);
        else if (arrowIndex == 1) RenderContentItem(id);
        else RenderContentAffix(id);
    }

    static void Write(Entity element, string text) => element.Need<Text>().Content = text;

    // ---- enemies ----

    public void RenderContentEnemy(string id)
    {
        var page = Content.Child(0)!;
        // RenderContent has already shown the page, so an unknown id must hide it again or the
        // former enemy's texts would stay.
        if (!DataUtil.TryGetEnemyConfig(id, out var enemy)) { page.Hide(); return; }
        Write(page.Child(0)!, StringUtil.GetNameById(id));
        Write(page.Child(1)!, "LV" + enemy.level);
        Write(page.Child(2)!, StringUtil.GetEnemyBattlerType(enemy.battlerType));
        ShowPicture(page.Child(3)!, enemy.GetSprite());

        // The cells are named by their index in Ui.Elements, so this order has to match that of
        // the pictures there.
        int[] resistances = [enemy.defFire, enemy.defIce, enemy.defElectricity, enemy.defSound, enemy.defGas, enemy.defLaser];
        for (int i = 0; i < resistances.Length; i++) InitUserAndTarget(page.Child(4)!.Need(i.ToString()), resistances[i]);

        // Enemies grow with each play-through, their defence does not.
        long power = DataUtil.GetZhoumuPower(Save.gameZhoumu);
        // Since power is a long, the products are worked out in 64 bits.
        WriteValues(page.Child(5)!, enemy.hpMax * power, enemy.atk * power, enemy.def);
        WriteValues(page.Child(6)!, enemy.exp, enemy.gold);

        // Rows from the chapter take the place of the enemy's own drops. Such an array needs at
        // least three texts, as indexes 0 to 2 are read; the enemy's own list may be shorter or
        // null.
        string[]? drops = SolanChapterContent.GetBookDropRows(id);
        for (int i = 0; i < 3; i++)
            Write(page.Child(7)!.Need((i + 1).ToString()).Child(0)!, drops != null ? drops[i] : GetDropItemName(enemy.getItemList, i));
    }

    static void WriteValues(Entity parent, params long[] values)
    {
        for (int i = 0; i < values.Length; i++) Write(parent.Need(i.ToString()).Child(1)!, values[i].ToString());
    }

    static void ShowPicture(Entity frame, Sprite? sprite)
    {
        var image = frame.Child(0)!.Need<Image>();
        (image.Sprite, image.On) = (sprite, sprite != null);
        if (sprite == null) return;
        // Keeps the proportions and only ever shrinks. The frame of 476 by 358 leaves 472 by 354.
        // A sprite of 60 by 40 becomes 300 by 200 and stays so; one of 118 by 80 would be 590 by
        // 400, its shares are 0.8 and 0.885, and the smaller makes it 472 by 320.
        Vector2 whole = PictureScale * new Vector2(sprite.Area.Width, sprite.Area.Height), share = (frame.Need<Rect>().Size - new Vector2(4)) / whole;
        image.Need<Rect>().Size = whole * MathF.Min(1, MathF.Min(share.X, share.Y));
    }

    /// <summary>Shows the mark for one resistance: 1 takes double, 2 weak, 3 half, 4 immune.</summary>
    public void InitUserAndTarget(Entity parentTrans, int def)
    {
        // The first arm that fits wins, so the outer limits stand before the inner ones: -600
        // gives 1 and would give 2 if the last two tests were swapped. 300 gives 3; from -255 to
        // 255 no mark is lit.
        int band = def switch { >= 512 => 4, >= 256 => 3, <= -512 => 1, <= -256 => 2, _ => 0 };
        for (int i = 1; i <= 4; i++) parentTrans.Child(i)!.On = i == band;
    }

    /// <summary>Empty when there are fewer drops.</summary>
    public string GetDropItemName(List<EnemyGetItem>? getItemList, int index) => StringUtil.GetNameById(getItemList?.ElementAtOrDefault(index)?.id);

    static void AddEnemyPage(Entity content)
    {
        // The order of creation is the index that RenderContentEnemy uses: Name 0, Level 1, Kind
        // 2, Picture 3, Resistances 4, Strength 5, Reward 6, Drops 7. A new element belongs at the
        // end.
        var page = Ui.Box(content, "Enemy");
        Ui.Write(Ui.Box(page, "Name", "TL", 0, 0, 560, 70), size: TextSize.Head);
        Ui.Write(Ui.Box(page, "Level", "TR", -116, 0, 150, 70), align: Align.Right, color: Palette.Rust6);
        Ui.Write(Ui.Box(page, "Kind", "TR", 0, 0, 100, 70), size: TextSize.Row, align: Align.Right, color: Palette.Sand6);

        var frame = Ui.Box(page, "Picture", "TL", 12, -94, 476, 358);
        frame.Add<Image>().Tint = Palette.Ink;
        Ui.Inlay(frame, "rim", "S", -9, -9, -9, -9);
        Ui.Picture(frame, "Enemy", "C", 0, 0, 0, 0);

        var resistances = Ui.Box(page, "Resistances", "TL", 0, -480, 864, 92);
        // After the element's picture at child 0 these become children 1 to 4, the numbers that
        // InitUserAndTarget lights. They share one place, which works because at most one is on.
        string[] marks = ["double", "weak", "half", "immune"];
        for (int i = 0; i < Ui.Elements.Length; i++)
        {
            var cell = Ui.Ground(Ui.Box(resistances, i.ToString(), "TL", 145 * i, 0, 139, 92), "well");
            Ui.Picture(cell, "Element", "L", 12, 0, 68, 68, Ui.Art(Ui.Elements[i]));
            foreach (string mark in marks) Ui.Picture(cell, mark, "R", -12, 0, 54, 64, Ui.Art("resist_" + mark));
        }

        // Three rows from -82 end at -308, so the rewards begin at -316 with the same gap of 8;
        // their second row ends at -464, above the resistances at -480.
        AddValues(Ui.Box(page, "Strength"), -82, "HP", "攻击", "守备");
        AddValues(Ui.Box(page, "Reward"), -316, "经验", "金币");

        var drops = Ui.Label(Ui.Box(page, "Drops", "TL", 0, -592, 864, 290), "掉落", "TL", 0, 0, 200, 48);
        for (int i = 0; i < 3; i++)
        {
            // Named from 1, unlike the other rows, and looked up by that name.
            var row = Ui.Ground(Ui.Box(drops, (i + 1).ToString(), "TL", 0, -52 - 74 * i, 864, 68), "well");
            Ui.Write(Ui.Box(row, "Name", "L", 24, 0, 800, 68), size: TextSize.Row);
        }
    }

    static void AddValues(Entity parent, float top, params string[] labels)
    {
        for (int i = 0; i < labels.Length; i++)
        {
            var row = Ui.Ground(Ui.Box(parent, i.ToString(), "TL", 516, top - 78 * i, 348, 70), "well");
            Ui.Write(Ui.Box(row, "Label", "L", 20, 0, 100, 70), labels[i], TextSize.Small, color: Palette.Sand6);
            Ui.Write(Ui.Box(row, "Value", "R", -20, 0, 220, 70), align: Align.Right);
        }
    }

    // ---- items ----

    public void RenderContentItem(string id)
    {
        var page = Content.Child(1)!;
        if (!DataUtil.TryGetItemData(id, out var item)) { page.Hide(); return; }
        Write(page.Child(0)!, "名称：" + StringUtil.GetQualityColorText(StringUtil.GetNameById(id), 0));
        string[] facts = ItemFacts(item);
        // Child 0 is the name, so fact i goes to child i + 1. Rows without a fact are switched
        // off, or those of the previous item would show through.
        for (int i = 0; i < ItemTexts - 2; i++)
        {
            var row = page.Child(i + 1)!;
            row.On = i < facts.Length;
            if (row.On) Write(row, facts[i]);
        }
        var description = page.Child(ItemTexts - 1)!;
        Write(description, "描述：" + item.description);
        // Closes the space of the hidden rows. An engine has five facts: -76 - 66 * 5 = -406, just
        // below the fifth row, which ends at -392.
        description.Need<Rect>().Place = new(0, DescriptionTop - RowPitch * facts.Length);
    }

    /// <summary>What the book says between the name and the description.</summary>
    public static string[] ItemFacts(ItemData item)
    {
        string type = StringUtil.GetItemTypeText(item.itemType), distance = StringUtil.GetDistanceTypeText(item.weaponDistanceType);
        string range = "范围：" + StringUtil.GetAttackRange(item.attackRange, item.attackTimes), element = "属性：" + StringUtil.GetAttackProperty(item.attackProperty);
        string weight = $"重量：{item.weight:0.00}t", legend = "传说掉落等级：" + item.GetLegendDropLevelText();
        // An arm may give eight facts at most, for there are no more rows. The field value changes
        // its meaning with the type: attack, load or defence. The armour arm compares enum
        // numbers, so a type placed between HumanHelmet and HumanJewelry falls under it. Other
        // types have no facts, and their description follows the name.
        return item.itemType switch
        {
            ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial =>
            [
                $"{type}（{distance}）", $"攻击：{item.value}", $"守备：{item.def}", range, weight, element,
                "弹仓：" + (item.ammoNum < 0 ? "∞" : item.ammoNum), legend,
            ],
            ItemType.TankEngine => ["引擎", $"承载：{item.value:0.00}t", $"守备：{item.def}", weight, legend],
            ItemType.TankComputer => ["控制装置", $"命中：{item.hit}", $"守备：{item.def}", $"回避：{item.miss}", weight, legend],
            ItemType.HumanWeapon =>
                [$"人类用武器（{distance}）", $"攻击：{item.value}", range, element, "职业：" + StringUtil.GetCanEquipProp(item.canEquipProp), legend],
            >= ItemType.HumanHelmet and <= ItemType.HumanJewelry =>
            [
                type, $"防御：{item.value}", $"速度：{item.speed}", "抗性：",
                Resistances(AttackProperty.Fire, item.defFire, AttackProperty.Ice, item.defIce),
                Resistances(AttackProperty.Electricity, item.defElectricity, AttackProperty.Sound, item.defSound),
                Resistances(AttackProperty.Gas, item.defGas, AttackProperty.Laser, item.defLaser), legend,
            ],
            _ => [],
        };
    }

    /// <summary>
    /// Two to a line, so that six resistances take three rows and armour stays at eight facts; one
    /// to a line would make eleven.
    /// </summary>
    static string Resistances(AttackProperty first, int firstValue, AttackProperty second, int secondValue) =>
        $"{StringUtil.GetAttackProperty(first)} {firstValue}   {StringUtil.GetAttackProperty(second)} {secondValue}";

    static void AddItemPage(Entity content)
    {
        var page = Ui.Box(content, "Item");
        for (int i = 0; i < ItemTexts - 1; i++)
        {
            var row = Ui.Box(page, i.ToString(), "TL", 0, -RowPitch * i, 864, 62);
            Ui.Write(row, size: i == 0 ? TextSize.Main : TextSize.Row);
            Ui.Line(row, "B", 0, 0, 864, 0);
        }
        // Comes after the nine rows, which makes it child ItemTexts - 1. This place is for an item
        // without facts; RenderContentItem moves it for each item.
        Ui.Write(Ui.Box(page, "Description", "TL", 0, DescriptionTop, 864, 310), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f);
    }

    // ---- affixes ----

    public void RenderContentAffix(string id)
    {
        var page = Content.Child(2)!;
        Write(page.Child(0)!, "名称：" + StringUtil.GetNameById(id));
        // The name table under the id with "_des" is asked only when the first lookup gives null;
        // an empty description is kept.
        Write(page.Child(1)!, "描述：" + (StringUtil.GetEngineLoadAffixDescription(id) ?? StringUtil.GetNameById(id + "_des")));
    }

    static void AddAffixPage(Entity content)
    {
        // Name must stay child 0 and Description child 1; the line hangs under the name and takes
        // no index of the page.
        var page = Ui.Box(content, "Affix");
        var name = Ui.Box(page, "Name", "TL", 0, 0, 864, 62);
        Ui.Write(name);
        Ui.Line(name, "B", 0, 0, 864, 0);
        Ui.Write(Ui.Box(page, "Description", "TL", 0, -84, 864, 800), size: TextSize.Row, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.4f);
    }
}

/*
 * Lets a player build a name in four slots, from a grid of signs by pad or from a text field by
 * keyboard. Open sets the callbacks and fills the slots with the current name; after that
 * FrameTick turns button clicks into edits, and TakeTyped does the same for changes of the field.
 * Both ways add signs through OnPressA, so nameSelectArr and nameSelectIndex alone hold the name,
 * and RefreshTop has to follow a change to them. Confirming passes the joined slots to onfinish.
 * Blueprint builds the entity tree, on whose names and child order the other code relies.
 */
namespace Vantor;

/// <summary>Asks for a name of up to four signs: picked from two pages, or typed.</summary>
public sealed class GetnamePanel : Panel
{
    /// <summary>
    /// Signs needs two pages of Rows strings with at least Columns characters each: SignTable cuts
    /// by these numbers and throws on a shorter string.
    /// </summary>
    const int Rows = 9, Columns = 12;

    /// <summary>Nine rows a page; a blank cannot be chosen.</summary>
    static readonly string[] Signs =
    [
        "ABCDEFGHIJKL", "MNOPQRSTUVWX", "YZ0123456789",
        "零壹贰 叁肆伍陆 柒捌玖", "○一二 三四五六 七八九", "甲乙丙 丁戊己庚 辛壬癸",
        "红橙黄 绿青蓝紫 黑白灰", "鼠牛虎 兔龙蛇马 羊猴鸡", "狗猪子 丑寅卯辰 巳午未",
        "申酉戌 亥金木水 火土风", "雷电草 冰岩双巨 蟹狮处", "女天秤 蝎射手摩 羯瓶鱼",
        "海空地 东南西北 中前后", "上下左 右大小悲 乐难易", "哥弟姐 妹叔老少 表兄姊",
        "帅开关 头尾首足 方圆棱", "真假清 星河远航 光云雨", "泠仙妖 神魔鬼怪 狼如花",
    ];

    public static GetnamePanel instance = null!;
    public static GetnamePanel? GetInstance() => instance;

    public TextField inputField = null!;
    /// <summary>Of the member or tank that gets the name.</summary>
    public string id = "";
    /// <summary>By page, row and column; empty where there is no sign.</summary>
    public string[,,] nameDataArr = SignTable();
    /// <summary>
    /// Counted from zero, as in nameDataArr. The page count in cursorMax has to match the first
    /// dimension in SignTable.
    /// </summary>
    public (int page, int row, int column) cursorPos, cursorMax = (2, Rows, Columns);
    /// <summary>The cell under the cursor.</summary>
    public Entity? cursorTrans;
    public string[] nameSelectArr = ["", "", "", ""];
    /// <summary>Where the next sign goes.</summary>
    public int nameSelectIndex;
    public BtnAnim? left, right;
    public Action<string>? onfinish;
    /// <summary>For whoever erases more than there is; none where a name is needed.</summary>
    Action? _turnBack;
    /// <summary>The tip line, made when it is first needed.</summary>
    public Text? _tipText;
    public Entity? _tipRoot;

    /// <summary>Opened by stories, not by the menu.</summary>
    public override bool HasFocus => true;

    Entity Cells => Entity.Need("Content");
    /// <summary>What the keyboard field held before its last change.</summary>
    string _typed = "";
    /// <summary>
    /// The name that Offer last put into the slots. TakeTyped compares it with them to learn
    /// whether the player has changed it yet.
    /// </summary>
    string _offered = "";

    protected override void Created()
    {
        base.Created();
        inputField = Entity.Need("InputField").Need<TextField>();
        inputField.Changed += TakeTyped;
        // The slots keep their signs when the field is emptied, so later typing adds to the name
        // unless it is still the offered one.
        inputField.Finished += _ => ClearTyped();
        Entity.Need("Top").Need<Button>().Clicked += inputField.Focus;
    }

    /// <summary>The caller closes the panel when it is done with the name.</summary>
    public void Open(string id, Action<string> onfinish, Action? turnBack = null)
    {
        (this.id, this.onfinish, _turnBack, cursorPos) = (id, onfinish, turnBack, (0, 0, 0));
        Entity.Need("Whose").Need<Text>().Content = DataUtil.tankConfigDic.ContainsKey(id) ? "战车的名字" : id == ActorStat.HeroId ? "你的名字" : "队友的名字";
        Entity.Show();
        ClearTyped();
        InitPage();
        // An id without an entry in nameDataDic starts with four empty slots.
        Offer(DataUtil.nameDataDic.ContainsKey(id) ? StringUtil.GetNameById(id) : "");
        Log.Info("[Getname] Open 完成，激活取名界面 id=" + id);
        HideTipOnPanel();
    }
    public void Close() => Entity.Hide();

    /// <summary>Whoever likes this name need only confirm it.</summary>
    public void Offer(string name)
    {
        (nameSelectArr, nameSelectIndex) = (["", "", "", ""], 0);
        RefreshTop();
        foreach (char sign in name) OnPressA(sign.ToString());
        _offered = name;
    }

    /// <summary>
    /// Keeps the page and puts the cursor on its first cell. That cell must hold a sign, as it does
    /// on both pages, because Move may have to come back to it.
    /// </summary>
    public void InitPage()
    {
        cursorPos = (cursorPos.page, 0, 0);
        for (int i = 0; i < Rows * Columns; i++)
        {
            var cell = Cells.Child(i)!;
            // The cells lie in Content row by row: i = 14 is row 1, column 2.
            cell.Need<Text>().Content = GetNameArrText(cursorPos.page, i / Columns, i % Columns);
            cell.Child(0)!.On = i == 0;
        }
        cursorTrans = GetCusorTrans();
    }

    public void RefreshTop()
    {
        for (int i = 0; i < nameSelectArr.Length; i++)
        {
            var slot = Entity.Need("Top").Child(i)!;
            slot.Need<Text>().Content = nameSelectArr[i];
            slot.Child(1)!.On = i == nameSelectIndex;
        }
    }

    public void OnPressA(string intext)
    {
        nameSelectArr[nameSelectIndex] = intext;
        // The index stops at the last slot, so a fifth sign replaces the fourth: "ABCD" and then E
        // gives "ABCE".
        nameSelectIndex = Math.Min(nameSelectIndex + 1, nameSelectArr.Length - 1);
        RefreshTop();
    }

    /// <summary>
    /// Clears the marked slot first and then steps back. After "AB" the mark waits on the empty
    /// third slot, so one press moves it onto B and the next clears B; with four signs the first
    /// press already clears the fourth.
    /// </summary>
    void Erase()
    {
        nameSelectArr[nameSelectIndex] = "";
        nameSelectIndex = Math.Max(nameSelectIndex - 1, 0);
        RefreshTop();
    }

    /// <summary>The field is only a source of signs: the name lives in the slots.</summary>
    void TakeTyped(string content)
    {
        // Whoever types has a name of his own.
        if (_typed == "" && content != "" && GetInputName() == _offered) Offer("");
        // Only what reaches beyond the old length is new: "AB" to "ABC" adds C. A content of equal
        // length changes no slot, and a shorter one erases a single sign, however many characters
        // went.
        if (content.Length > _typed.Length) foreach (char sign in content[_typed.Length..].Where(sign => !char.IsWhiteSpace(sign))) OnPressA(sign.ToString());
        else if (content.Length < _typed.Length)
        {
            // Behind the last sign waits an empty slot: only from there does the erased sign lie one back.
            if (nameSelectArr[nameSelectIndex] == "") nameSelectIndex = Math.Max(nameSelectIndex - 1, 0);
            nameSelectArr[nameSelectIndex] = "";
            RefreshTop();
        }
        _typed = content;
    }

    void ClearTyped()
    {
        inputField.Leave();
        // _typed is emptied before Content is set, so a Changed raised by this would find equal
        // lengths and leave the slots alone.
        inputField.Content = _typed = "";
    }

    protected override void FrameTick()
    {
        // One chain of tests, so a frame handles one click at most. The cursor never rests on a
        // blank, so A always has a sign to write.
        if (Pad.aBtn.IsClick()) OnPressA(GetCursorSelectText());
        else if (Pad.bBtn.IsClick()) { if (_turnBack != null && GetInputName() == "") _turnBack(); else Erase(); }
        else if (Pad.yBtn.IsClick()) { if (GetInputName() is { Length: > 0 } name) onfinish?.Invoke(name); }
        else if (Pad.lBtn.IsClick()) TurnPage(left, 1);
        else if (Pad.rBtn.IsClick()) TurnPage(right, -1);
        else if (Pad.arrowUpBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowDownBtn.IsClick()) Move(1, 0);
        else if (Pad.arrowLeftBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowRightBtn.IsClick()) Move(0, 1);
    }

    void TurnPage(BtnAnim? pressed, int step)
    {
        pressed?.Active();
        // Adding the page count keeps the remainder from going negative: page 0 with step -1 gives
        // (0 - 1 + 2) % 2 = 1.
        cursorPos.page = (cursorPos.page + step + cursorMax.page) % cursorMax.page;
        InitPage();
    }

    /// <summary>On to the next cell with a sign.</summary>
    void Move(int down, int right)
    {
        cursorTrans!.Child(0)!.Hide();
        // Wraps at the edges and passes over blanks. Down from the 1 in row 2, column 3 of the
        // first page, rows 3 to 8 are blank, so the cursor lands on the D in row 0. The loop ends
        // because at worst it returns to its starting cell, which has a sign.
        do cursorPos = (cursorPos.page, (cursorPos.row + down + Rows) % Rows, (cursorPos.column + right + Columns) % Columns);
        while (GetCursorSelectText() == "");
        cursorTrans = GetCusorTrans();
        cursorTrans!.Child(0)!.Show();
    }

    public Entity? GetCusorTrans() => Cells.Child(cursorPos.row * Columns + cursorPos.column);
    public string GetNameArrText(int page, int row, int column) => nameDataArr[page, row, column];
    public string GetCursorSelectText() => GetNameArrText(cursorPos.page, cursorPos.row, cursorPos.column);
    public string GetInputName() => string.Concat(nameSelectArr);

    /// <param name="stays">Until the next one, not for 3 seconds.</param>
    public void ShowTipOnPanel(string text, bool isError, bool stays = false)
    {
        // Also stops the running countdown, or an older tip's 3 seconds would hide the new one
        // early. An empty text therefore just clears the line.
        HideTipOnPanel();
        if (string.IsNullOrEmpty(text)) return;
        if (_tipText == null)
        {
            _tipRoot = Ui.Box(Entity, "NameTip", "T", 0, -110, 900, 70);
            _tipText = Ui.Write(_tipRoot, size: TextSize.Small, align: Align.Center);
            _tipText.Outline = Color.Black.With(0.85f);
        }
        (_tipText.Content, _tipText.Tint) = (text, isError ? new Color(1, 0.42f, 0.35f) : Color.White);
        _tipRoot!.Show();
        if (!stays) _hideTip = StartRoutine(Wait.Later(3, HideTipOnPanel));
    }

    Routine? _hideTip;

    public void HideTipOnPanel()
    {
        _hideTip?.Stop();
        _tipRoot?.Hide();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<GetnamePanel>(shade: true);
        Ui.Title(Ui.Ground(Ui.Place(panel, "C", 0, -16, 1340, 1000), "panel"), "请输入名字", "T", 0, 32);
        Ui.Hints(panel, "B", 0, 26, "A 选字", "B 退格", "Y 完成", "L 换页");

        Ui.Write(Ui.Box(panel, "Whose", "T", -440, -38, 300, 88), size: TextSize.Row, align: Align.Center, color: Palette.Sand7);
        var top = Ui.Box(panel, "Top", "T", 0, -38, 380, 88);
        top.Add<Button>();
        top.Add<Image>().Tint = Color.Clear;
        top.Need<Image>().Catches = true;
        for (int i = 0; i < 4; i++)
        {
            Ui.Inlay(top, "inset", "TL", 97 * i, 0, 88, 88);
            var slot = Ui.Box(top, i.ToString(), "TL", 97 * i, 0, 88, 88);
            Ui.Write(slot, size: 60, align: Align.Center);
            // Takes child index 0, so the slot's marker gets index 1, where RefreshTop looks for
            // it. Grid cells have no such box: their marker is child 0.
            Ui.Box(slot, "Empty");
            Frame(slot);
        }

        var typed = Ui.Ground(Ui.Box(panel, "InputField", "T", 440, -38, 300, 88), "well");
        typed.Need<Image>().Catches = true;
        var field = typed.Add<TextField>();
        field.Shows = Ui.Text(typed, "Text", size: TextSize.Row, align: Align.Center);
        field.Placeholder = Ui.Text(typed, "Placeholder", "键盘打字", TextSize.Small, Align.Center, Palette.Stone3);

        var content = Ui.Box(panel, "Content", "T", 0, -196, 1164, 720);
        // Made row by row, the order in which InitPage and GetCusorTrans count. Steps of 97 by 80
        // fill the box of 1164 by 720 with 12 columns and 9 rows.
        for (int i = 0; i < Rows * Columns; i++)
        {
            var cell = Ui.Box(content, i.ToString(), "TL", 97 * (i % Columns), -80 * (i / Columns), 94, 76);
            Ui.Write(cell, size: 50, align: Align.Center);
            Frame(cell);
        }

        var naming = panel.Need<GetnamePanel>();
        naming.left = Ui.Cap(panel, "L", "L", 28, -46);
        naming.right = Ui.Cap(panel, "R", "R", -28, -46);
        return panel;

        // Starts hidden; InitPage and RefreshTop switch on the one under the cursor or index.
        static void Frame(Entity cell) => Ui.Ground(Ui.Box(cell, "Marker"), "mark").Hide();
    }

    static string[,,] SignTable()
    {
        var table = new string[2, Rows, Columns];
        for (int i = 0; i < table.Length; i++)
        {
            var (line, column) = Math.DivRem(i, Columns);
            // Trim turns a blank into the empty string that Move tests for.
            table[line / Rows, line % Rows, column] = Signs[line][column..(column + 1)].Trim();
        }
        return table;
    }
}

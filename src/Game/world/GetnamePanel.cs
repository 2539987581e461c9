namespace Vantor;

/// <summary>Asks for a name of up to four signs: picked from two pages, or typed.</summary>
public sealed class GetnamePanel : Panel
{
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
    public (int page, int row, int column) cursorPos, cursorMax = (2, Rows, Columns);
    /// <summary>The cell under the cursor.</summary>
    public Entity? cursorTrans;
    public string[] nameSelectArr = ["", "", "", ""];
    /// <summary>Where the next sign goes.</summary>
    public int nameSelectIndex;
    public BtnAnim? left, right;
    public Action<string>? onfinish;
    /// <summary>The tip line, made when it is first needed.</summary>
    public Text? _tipText;
    public Entity? _tipRoot;

    /// <summary>The caller closes the panel when it is done with the name.</summary>
    [NotBuilt] public void Open(string id, Action<string> onfinish) { }
    public void Close() => Entity.Hide();
    [NotBuilt] public void InitPage() { }
    [NotBuilt] public void RefreshTop() { }
    [NotBuilt] public void OnPressA(string intext) { }
    public Entity? GetCusorTrans() => Entity.Need("Content").Child(cursorPos.row * Columns + cursorPos.column);
    public string GetNameArrText(int page, int row, int column) => nameDataArr[page, row, column];
    public string GetCursorSelectText() => GetNameArrText(cursorPos.page, cursorPos.row, cursorPos.column);
    public string GetInputName() => string.Concat(nameSelectArr);

    /// <summary>For 3 seconds.</summary>
    [NotBuilt] public void ShowTipOnPanel(string text, bool isError) { }
    [NotBuilt] public void HideTipOnPanel() { }

    static string[,,] SignTable()
    {
        var table = new string[2, Rows, Columns];
        for (int i = 0; i < table.Length; i++)
        {
            var (line, column) = Math.DivRem(i, Columns);
            table[line / Rows, line % Rows, column] = Signs[line][column..(column + 1)].Trim();
        }
        return table;
    }
}

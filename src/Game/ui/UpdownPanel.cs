namespace Vantor;

/// <summary>What the upper row of the panel does for all members at once.</summary>
public enum UpdownBtnType { AllDown, AllUp, OK }

/// <summary>Who rides which tank. The world also uses its rules without showing it, to make everybody get off.</summary>
public sealed class UpdownPanel : Panel
{
    public static UpdownPanel instance = null!;
    public static UpdownPanel? GetInstance() => instance;

    /// <summary>0 the upper row, 1 to 3 the members.</summary>
    public int cursorIndex;
    public UpdownBtnType updownBtnType;
    /// <summary>The towed tank (牵引) will be in tow afterwards.</summary>
    public bool hasQianyin;
    /// <summary>What each member has chosen of the lists below, which begin with "no" for on foot.</summary>
    public int[] actorTankIndex = new int[3];
    public List<string> actorTank1 = [], actorTank2 = [], actorTank3 = [];
    public string? tempQianyinTankRecordId;

    [NotBuilt] public void Open() { }
    public void Close() => Entity.Hide();
    /// <summary>Gives the id of a tank that still needs a name.</summary>
    [NotBuilt] public string? InitData() => null;
    [NotBuilt] public void OnPressEnter(float waitTime) { }
    [NotBuilt] public void OnPressArrowLeftRight(int v) { }
    public int GetListCount(int index) => (index switch { 0 => actorTank1, 1 => actorTank2, _ => actorTank3 }).Count;
    [NotBuilt] public void RefreshUI() { }
    [NotBuilt] public void RefreshByTankId(int i, string tankid) { }
    [NotBuilt] public void RefreshCursor() { }
    [NotBuilt] public void OnMoveCursor(int newCursorIndex) { }
    public bool IsEmpty(int newCursorIndex) => Entity.Find(newCursorIndex.ToString()) is not { Shown: true };
    public bool CheckTankNewOld(string? tankId, string? tankIdOld) => tankId != tankIdOld;
}

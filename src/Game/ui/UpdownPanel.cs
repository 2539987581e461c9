namespace Vantor;

/// <summary>What the upper row of the panel does for all members at once.</summary>
public enum UpdownBtnType { AllDown, AllUp, OK }

/// <summary>Who rides which tank. The world also uses its rules without showing it, to make everybody get off.</summary>
public sealed class UpdownPanel : Panel
{
    /// <summary>A choice of the lists: on foot.</summary>
    const string OnFoot = "no";
    const int Riders = 3;

    public static UpdownPanel instance = null!;
    public static UpdownPanel? GetInstance() => instance;

    /// <summary>0 the upper row, 1 to 3 the members.</summary>
    public int cursorIndex;
    public UpdownBtnType updownBtnType;
    /// <summary>The towed tank (牵引) will be in tow afterwards.</summary>
    public bool hasQianyin;
    /// <summary>What each member has chosen of the lists below, which begin with "no" for on foot.</summary>
    public int[] actorTankIndex = new int[Riders];
    public List<string> actorTank1 = [], actorTank2 = [], actorTank3 = [];
    /// <summary>The tank that was last in tow, when one of those that may be boarded towed it.</summary>
    public string? tempQianyinTankRecordId;

    /// <summary>Living people; whoever comes after them cannot ride.</summary>
    static List<ActorStat> Members => [.. Save.GetTeamOrderList().Take(Save.GetHumanAliveCount())];

    List<string> Choices(int member) => member switch { 0 => actorTank1, 1 => actorTank2, _ => actorTank3 };
    public int GetListCount(int index) => Choices(index).Count;
    string Chosen(int member) => Choices(member)[actorTankIndex[member]];
    bool CanTow => !string.IsNullOrEmpty(tempQianyinTankRecordId);

    public void Open()
    {
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        cursorIndex = 0;
        if (InitData() is { } newTank)
        {
            Close();
            MenuPanel.instance.Close();
            GameManager.instance.HandleNewTank(newTank);
            return;
        }
        RefreshUI();
        RefreshCursor();
    }

    public void Close() => Entity.Hide();

    // ---- Choices ----

    /// <summary>Begins with what the party most likely wants: all get off, or else all get on. Gives the id of a tank that still needs a name.</summary>
    public string? InitData()
    {
        (actorTank1, actorTank2, actorTank3) = ([OnFoot], [OnFoot], [OnFoot]);
        var members = Members;
        for (int i = 0; i < Math.Min(members.Count, Riders); i++)
        {
            if (string.IsNullOrEmpty(members[i].tankId)) Choices(i).AddRange(GameManager.instance.GetActorStepTank(i));
            else Choices(i).Add(members[i].tankId!);
        }
        List<string> tanks = [.. actorTank1.Skip(1), .. actorTank2.Skip(1), .. actorTank3.Skip(1)];
        tempQianyinTankRecordId = Save.qianyinTankOriginIds.Exists(tanks.Contains) ? Save.qianyinTankRecordId : null;

        bool riding = members.Exists(member => !string.IsNullOrEmpty(member.tankId));
        updownBtnType = riding ? UpdownBtnType.AllDown : UpdownBtnType.AllUp;
        hasQianyin = !riding && CanTow;
        actorTankIndex = new int[Riders];
        if (!riding) BoardFirstTanks();
        // Hired ones have no names.
        return tanks.Find(tank => !Save.nameDic.ContainsKey(tank) && !tank.StartsWith("taxi", StringComparison.Ordinal));
    }

    /// <summary>Everybody the first tank that nobody before him has, and never the towed one.</summary>
    void BoardFirstTanks()
    {
        HashSet<string> taken = hasQianyin ? [tempQianyinTankRecordId!] : [];
        for (int i = 0; i < Riders; i++) actorTankIndex[i] = Math.Max(0, Choices(i).FindIndex(1, taken.Add));
    }

    public void OnPressArrowLeftRight(int v)
    {
        if (cursorIndex > 0)
        {
            int member = cursorIndex - 1, count = GetListCount(member);
            actorTankIndex[member] = (actorTankIndex[member] + v + count) % count;
        }
        else if (updownBtnType != UpdownBtnType.AllDown) hasQianyin = !hasQianyin && CanTow;
        else if (CanTow)
        {
            hasQianyin = false;
            BoardFirstTanks();
        }
        updownBtnType = UpdownBtnType.OK;
        RefreshUI();
    }

    /// <param name="waitTime">Seconds from getting on or off to the tow.</param>
    public void OnPressEnter(float waitTime)
    {
        if (GameManager.instance.IsOnTankWall()) { Refuse("那儿不能坐车", RefreshCursor); return; }

        var members = Members;
        List<(string newTankId, string oldTankId, int index)> result = [];
        for (int i = 0; i < Math.Min(members.Count, Riders); i++)
            result.Add((Chosen(i), members[i].tankId is { Length: > 0 } old ? old : OnFoot, i));
        string[] ridden = [.. result.Select(choice => choice.newTankId).Where(tank => tank != OnFoot)];

        if (ridden.Length == 0 && hasQianyin) Refuse("至少乘坐一辆战车才能牵引", RefreshCursor);
        else if (ridden.Length == 0 && updownBtnType == UpdownBtnType.AllUp) Refuse("脚下没有车，\n先站到车上。", RefreshCursor);
        else if (ridden.Distinct().Count() < ridden.Length) Refuse("同一个战车只能乘坐一人", RefreshCursor);
        else GameManager.instance.HandleUpdownResult(result, result.Exists(choice => CheckTankNewOld(choice.newTankId, choice.oldTankId)), tempQianyinTankRecordId, waitTime);
    }

    public bool CheckTankNewOld(string? tankId, string? tankIdOld) => tankId != tankIdOld;

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick())
        {
            Sounds.OnCursorCancel();
            Close();
            MenuPanel.instance.ReOpen();
        }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(-1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(1);
        else if (Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            OnPressEnter(0.5f);
        }
    }

    void Move(int down)
    {
        const int rows = Riders + 1;
        int row = cursorIndex;
        do row = (row + down + rows) % rows; while (IsEmpty(row));
        OnMoveCursor(row);
    }

    void Turn(int v)
    {
        Sounds.OnCursorOK();
        OnPressArrowLeftRight(v);
    }

    public void OnMoveCursor(int newCursorIndex)
    {
        Sounds.OnCursorMove();
        cursorIndex = newCursorIndex;
        RefreshCursor();
    }

    public bool IsEmpty(int newCursorIndex) => Entity.Find(newCursorIndex.ToString()) is not { Shown: true };

    // ---- What it shows ----

    public void RefreshUI()
    {
        Write(0, "ActorName", updownBtnType switch { UpdownBtnType.AllDown => "全体下车", UpdownBtnType.AllUp => "全体上车", _ => "这样就OK" });
        Write(0, "TankName", !CanTow ? "" : hasQianyin ? "装上牵引" : "卸下牵引");
        var members = Members;
        for (int i = 0; i < Riders; i++)
        {
            bool lives = i < members.Count;
            Entity.Child(i + 1)!.On = lives;
            if (!lives) continue;
            Write(i + 1, "ActorName", members[i].GetActorName());
            RefreshByTankId(i, Chosen(i));
        }
    }

    public void RefreshByTankId(int i, string tankid)
    {
        Write(i + 1, "TankName", tankid == OnFoot ? "不乘坐" : StringUtil.GetTankName(tankid));
        Entity.Child(i + 1)!.Need("Icon").On = tankid != OnFoot;
    }

    void Write(int row, string name, string text) => Entity.Child(row)!.Need(name).Need<Text>().Content = text;

    public void RefreshCursor()
    {
        for (int i = 0; i <= Riders; i++)
        {
            var row = Entity.Child(i)!;
            bool chosen = i == cursorIndex && HasFocus;
            row.Child(0)!.On = chosen;
            // Whoever plays with the mouse has only these to choose among tanks.
            row.Child(3)!.On = row.Child(5)!.On = chosen && (CanTow || i > 0 && GetListCount(i - 1) > 1);
        }
    }

    // ---- Layout ----

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<UpdownPanel>(under: nameof(MenuPanel));
        Ui.Ground(Ui.Place(panel, "T", -6, -128, 588, 432), "panel");
        for (int i = 0; i <= Riders; i++)
        {
            var row = Ui.Row(panel, i.ToString(), "TL", 32, -28 - 96 * i, 524, 88);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "ActorName", "L", 28, 0, 180, 88), size: TextSize.Row);
            Ui.Picture(row, "Icon", "L", 244, 0, 80, 64, Sprite.Need("Image/TankLook/tank_wenshi")).Entity.On = i > 0;
            Ui.Arrow(row, "Left", "L", 212, 0, lit: true);
            Ui.Write(Ui.Box(row, "TankName", "L", 326, 0, 156, 88), size: TextSize.Row);
            Ui.Arrow(row, "Right", "R", -8, 0, lit: true);
        }
        return panel;
    }
}

/*
 * Lets the player choose the target of a command and hands the finished command to the battle.
 * Open gives each candidate a marker, takes the focus and selects the first; FrameTick then turns
 * clicks into moves, cancel or confirmation. Each move by the player goes through RefreshCursor,
 * which shows the name and, for line, sector and circle commands, asks a RangeSelect area who
 * stands in it. The answer arrives later in rangeSelectList, where Confirm reads it.
 */
namespace Vantor;

/// <summary>Whom a command hits: a marker on one of the units that it can reach, and the area around it.</summary>
public sealed class BattleTargetPanel : BattlePanel
{
    const float RunSeconds = 0.05f;

    public static BattleTargetPanel instance = null!;

    public int cursorIndex;
    public List<Battler> list = [];
    /// <summary>Who stands in the area around the cursor; empty until that is known.</summary>
    public List<Battler> rangeSelectList = [];
    public BattleCommand battleCommand = null!;
    public float timer;

    Battler Chosen => list[cursorIndex];
    bool HitsAll => battleCommand.originRange is AttackRange.AllEnemy or AttackRange.AllFriend;

    public void Open(List<Battler> list, BattleCommand battleCommand)
    {
        (this.list, this.battleCommand, cursorIndex) = (list, battleCommand, 0);
        var template = TransformUtil.Clear(Entity)!;
        TakeFocus();
        Entity.Show();
        foreach (var unit in list)
        {
            var marker = template.Copy(Entity);
            marker.Hide();
            // A view coordinate of 0.5 is the middle and becomes 0; 0.75 becomes a quarter of
            // ShownField away from it.
            marker.Need<Rect>().Place = (Battle.battleCamera.ToView(unit.GetDefAnimPos(false)) - new Vector2(0.5f)) * Battle.ShownField;
            unit.targetCursor = marker;
        }
        // Chosen would throw on an empty list; FrameTick sends the player back to the menu then.
        if (list.Count > 0) RefreshCursor();
    }
    public void Close() => Entity.Hide();

    void RefreshCursor()
    {
        foreach (var unit in list) unit.targetCursor!.On = unit == Chosen;
        BattleCanvasManager.instance.ShowTargetName(battleCommand.originRange == AttackRange.AllEnemy ? "全体" : Describe(Chosen),
            battleCommand.originRange == AttackRange.AllEnemy ? null : battleCommand.user, Chosen);
        // The last area is forgotten at once, or a quick confirmation would hit whoever stood
        // around the former target.
        rangeSelectList = [];
        var (from, to) = (battleCommand.user.Entity.Position, Chosen.GetRangeAimPos());
        var aim = Chosen;
        switch (battleCommand.originRange)
        {
            case AttackRange.ThroughEnemy: RangeSelectLine.instance.Open(list, from, to, true, Keep); break;
            case AttackRange.SectorEnemy: RangeSelectSector.instance.Open(list, from, to, true, Keep); break;
            case AttackRange.CircleEnemy: RangeSelectCircle.instance.Open(list, to, true, Keep); break;
        }

        // The answer comes a physics step after the question. If the cursor has moved on by then,
        // it belongs to another target and is dropped.
        void Keep(List<Battler> units) { if (cursorIndex < list.Count && Chosen == aim) rangeSelectList = units; }
    }

    /// <summary>The rows below show only one's own party, and whoever heals a mate wants to know who needs it.</summary>
    static string Describe(Battler unit) => unit.battlerTeam == BattlerTeam.Enemy || TeamBattleClient.IsMyUnit(unit) ? unit.GetBattlerName()
        : $"{unit.GetBattlerName()}　{(unit.tankStat != null ? $"SP {unit.GetSp()}　" : "")}HP {unit.GetHp()}/{unit.GetHpMax()}";

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (list.Count == 0) { Leave(); BattleMenuPanel.instance.ReActive(); return; }
        if (cursorIndex >= list.Count) cursorIndex = 0;
        // The lit marker moves on after 0.05 seconds or a little more, so a lap of four units
        // takes at least 0.2. RefreshCursor is not called, so the shown name stays.
        if (HitsAll && (timer += GameTime.Delta) >= RunSeconds)
        {
            timer = 0;
            Chosen.targetCursor!.Hide();
            cursorIndex = (cursorIndex + 1) % list.Count;
            Chosen.targetCursor!.Show();
        }
        if (Pad.arrowUpBtn.IsClick()) SelectNextTarget(Vector3.UnitY);
        else if (Pad.arrowDownBtn.IsClick()) SelectNextTarget(-Vector3.UnitY);
        else if (Pad.arrowLeftBtn.IsClick()) SelectNextTarget(-Vector3.UnitX);
        else if (Pad.arrowRightBtn.IsClick()) SelectNextTarget(Vector3.UnitX);
        else if (Pad.bBtn.IsBattleClick())
        {
            Sounds.OnCursorCancel();
            Leave();
            BattleMenuPanel.instance.ReActive();
        }
        else if (Pad.aBtn.IsBattleClick())
        {
            Sounds.OnCursorOK();
            LeaveFocus();
            Leave();
            Confirm();
        }
    }

    public void Leave()
    {
        RangeSelectLine.instance.Close();
        RangeSelectSector.instance.Close();
        RangeSelectCircle.instance.Close();
        BattleCanvasManager.instance.ShowTargetName(null, null, null);
        Close();
    }

    void Confirm()
    {
        battleCommand.arenaAim = Chosen;
        // Copies, so that later changes to the panel's lists do not reach the command. Without an
        // area, or with one that has not answered or holds nobody, the chosen unit alone is hit.
        battleCommand.targets = HitsAll ? [.. list] : rangeSelectList.Count > 0 ? [.. rangeSelectList] : [Chosen];
        Battle.OnNewBattleCommand(battleCommand.user, battleCommand);
        BattleMenuPanel.instance.OnCommandGetTarget(battleCommand, Chosen);
    }

    /// <summary>The nearest in that direction; without any, round to the farthest on the other side.</summary>
    public void SelectNextTarget(Vector3 direction)
    {
        Sounds.OnCursorMove();
        var here = Place(Chosen);
        var others = list.Where(unit => unit != Chosen).ToArray();
        // MinBy and MaxBy give null when nobody is left, which passes on to the next rule. With
        // units at x = 0, 1 and 3 in a row and the cursor at 3, right finds nobody ahead and wraps
        // to 0. Those exactly behind go before those only roughly behind.
        var next = others.Where(unit => Ahead(unit, direction)).MinBy(Distance)
            ?? others.Where(unit => Vector3.DistanceSquared(Way(unit), -direction) < 1e-10f).MaxBy(Distance)
            ?? others.Where(unit => Ahead(unit, -direction)).MaxBy(Distance);
        if (next == null) return;
        cursorIndex = list.IndexOf(next);
        RefreshCursor();

        static Vector3 Place(Battler unit) => unit.GetDefAnimPos(false);
        float Distance(Battler unit) => Vector3.Distance(here, Place(unit));
        Vector3 Way(Battler unit) => Distance(unit) <= 1e-5f ? default : Vector3.Normalize(Place(unit) - here);
        // Less than 90 degrees off the direction counts as ahead. A unit on the same spot has no
        // direction and cannot be reached from here.
        bool Ahead(Battler unit, Vector3 way) => Vector3.Dot(Way(unit), way) > 1e-5f;
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<BattleTargetPanel>(under: BattleManager.CanvasName);
        Ui.Ground(Ui.Box(panel, "Marker", "C", 0, 0, 137, 137), "target").Hide();
        return panel;
    }
}

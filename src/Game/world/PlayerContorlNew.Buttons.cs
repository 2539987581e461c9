/*
 * Turns the pad's buttons into what the leader does on the map. FrameTick polls the action buttons
 * while he stands still and may act, and calls the OnPressKey methods; the arrows are read
 * separately, through PressedDirection, when a new step is chosen. Joy and LiveButton keep what
 * they found and look it up again once it no longer exists, so ask them and not the fields.
 */
namespace Vantor;

/// <summary>The buttons of the field. The pad may be built anew with the world, so what is kept of it can be gone.</summary>
public sealed partial class PlayerContorlNew
{
    const string FaxId = "tt_0001";

    /// <summary>The log has the warning about a lost button.</summary>
    bool _joyWarned;
    MyJoystickController? _joy;
    ButtonExtension? _joyArrowUp, _joyArrowDown, _joyArrowLeft, _joyArrowRight;

    protected override void FrameTick()
    {
        // IsFree says nothing of canOperate, so both are asked. isMovingFlag holds from the start
        // of a walk until the cell is reached, so no button acts between two cells.
        if (!IsFree || !canOperate || isMovingFlag) return;
        if (Joy() is not { } pad) return;
        if (pad.aBtn.IsClick()) OnPressKeyA();
        else if (pad.lBtn.IsClick()) OnPressKeyL();
        else if (pad.rBtn.IsClick()) OnPressKeyR();
        else if (pad.yBtn.IsClick() && HotfixBootstrap.Domain != null) HotfixBridge.RequestUi("menu", "");
        else if (pad.yBtn.IsClick() && VantorArenaPreview.Requested) ArenaPanel.instance.Open();
    }

    /// <summary>Uses what lies under the leader, or before him.</summary>
    public void OnPressKeyA()
    {
        if (TransformUtil.GetKeyAStepObj(Entity.Position) is { } under)
        {
            if (under.Layer == MapLayer.ParkedTank) World.OnPressAOnStopTank(under);
            else if (!World.isPause) under.Need<I_Event>().ExcuteEvent(() => { });
            // What lies under him ends the search, even when a pause kept its event from running;
            // nothing ahead is used then.
            return;
        }

        var ahead = MathUtil.Way(directionRecord);
        var faced = TransformUtil.GetKeyAFaceObj(Entity.Position + ahead);
        if (faced?.Layer == MapLayer.Counter)
        {
            // Talk goes across a counter: with the counter one cell ahead, the cell two ahead is
            // looked at, and only a person counts there.
            faced = TransformUtil.GetKeyAFaceObj(Entity.Position + 2 * ahead);
            if (faced?.Layer != MapLayer.Person) return;
        }
        if (faced?.Layer == MapLayer.Person) faced.Need<NpcControl>().OnStartTalk();
        else if (faced?.Layer == MapLayer.Event) faced.Need<I_Event>().ExcuteEvent(() => { });
    }

    /// <summary>Getting on and off.</summary>
    public void OnPressKeyL()
    {
        MenuPanel.instance.Open((1, 3));
        if (MenuPanel.instance.Entity.Shown) MenuPanel.instance.OnDirectlyToUI((1, 3));
    }

    /// <summary>The fax of a tank.</summary>
    public void OnPressKeyR()
    {
        var save = SaveManager.GetSavePlayer()!;
        if (save.GetOnTankHumanNum() < 1) { World.Tell("没有乘坐战车,\n无法使用传真！"); return; }

        // Somebody must ride, but the fax may lie in another tank than his, the one in
        // qianyinTankId included.
        var tanks = save.actors.Select(member => member.tankId).Append(save.qianyinTankId).Where(id => !string.IsNullOrEmpty(id));
        if (tanks.Any(id => save.GetTankStatById(id)?.items.Any(item => item?.id == FaxId) == true)) World.OnUseTankTeleport();
        else World.Tell("没有战车携带传真");
    }

    public MyJoystickController? Joy()
    {
        if (!_joy.Exists()) _joy = InputManager.GetInstance()?.myJoystickController;
        // A pad that is gone becomes null here, so callers need only a null test.
        return _joy.Exists() ? _joy : _joy = null;
    }

    /// <param name="path">From the pad's object.</param>
    /// <param name="label">For the log.</param>
    public ButtonExtension? LiveButton(ButtonExtension? cached, string path, string label)
    {
        if (cached.Exists()) return cached;
        if (Joy() is not { } pad) return null;
        if (pad.Entity.Find(path)?.Get<ButtonExtension>() is { } found)
        {
            // Null means a first fetch; a kept reference that no longer exists means the button
            // was lost, and only that recovery is logged.
            if (cached != null) Log.Info("[Joystick] 摇杆按钮已失效（世界重建）→ 自愈重新取到：" + label);
            return found;
        }
        if (!_joyWarned) Log.Warning($"[Joystick] 摇杆按钮已失效且取不回来（{label}）→ 本帧跳过输入；若一直如此请检查场景里 MyJoystick 是否被移除");
        _joyWarned = true;
        return null;
    }

    public ButtonExtension? ArrowUpBtn() => _joyArrowUp = LiveButton(_joyArrowUp, "Dire/Up", "Dire/Up");
    public ButtonExtension? ArrowDownBtn() => _joyArrowDown = LiveButton(_joyArrowDown, "Dire/Down", "Dire/Down");
    public ButtonExtension? ArrowLeftBtn() => _joyArrowLeft = LiveButton(_joyArrowLeft, "Dire/Left", "Dire/Left");
    public ButtonExtension? ArrowRightBtn() => _joyArrowRight = LiveButton(_joyArrowRight, "Dire/Right", "Dire/Right");

    /// <summary>The one that he follows when several are held; none without any.</summary>
    internal string? PressedDirection => Array.Find(Directions, ArrowPress);
    /// <summary>
    /// An unknown direction or a missing button counts as not pressed. PressedDirection asks in the
    /// order Up, Down, Left, Right, so Up and Right held together give Up.
    /// </summary>
    public bool ArrowPress(string direction) => direction switch
    {
        "Up" => ArrowUpBtn(), "Down" => ArrowDownBtn(), "Left" => ArrowLeftBtn(), "Right" => ArrowRightBtn(), _ => null,
    } is { } button && button.IsPressing();
}

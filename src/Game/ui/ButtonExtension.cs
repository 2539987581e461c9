namespace Vantor;

/// <summary>
/// One of the game's ten buttons, named by its object: on the screen, on the keyboard and on the gamepad. A click lasts for one frame and is not
/// used up by reading it.
/// </summary>
public sealed class ButtonExtension : Component, IPointer
{
    const int NoPointer = int.MinValue, Never = -2;

    /// <summary>From now on this frame has no more clicks: a panel has come or gone, and one press acts on one panel.</summary>
    static int _usedUpIn = Never;
    public static void UseUp() { if (Host.InTicks) _usedUpIn = GameTime.Frame; }

    /// <summary>A pointer holds the button.</summary>
    public bool isPressing;
    /// <summary>A press ended on the button in this frame.</summary>
    public bool isClick;
    /// <summary>The frame of the last click that an arena match has not taken yet, and the frame in which it took one.</summary>
    public int arenaClickFrame = Never, arenaConsumedFrame = Never;
    public int pointerId = NoPointer;
    public bool hasFocus = true;
    /// <summary>Something else on the screen was clicked that stands for this button.</summary>
    int _clickedForIn = Never;

    // ---- pointers ----

    public void PressPointer(int id)
    {
        if (!isPressing) (isPressing, pointerId) = (true, id);
    }

    public void PointerDown(int id) => PressPointer(id);
    /// <summary>A finger slides over from another button.</summary>
    public void PointerEnter(int id) { if (Pointer.BeganOnListener(id)) PressPointer(id); }
    public void PointerExit(int id) { if (id == pointerId) Release(); }

    public void PointerUp(int id)
    {
        if (id != pointerId) return;
        isClick = isPressing;
        if (isPressing) arenaClickFrame = GameTime.Frame;
        (isPressing, pointerId) = (false, NoPointer);
    }

    protected override void FrameTick() { if (!BattleRules.LocalArena) CheckPointer(); }

    protected override void LateTick()
    {
        if (BattleRules.LocalArena) CheckPointer();
        isClick = false;
    }

    void CheckPointer() { if (isPressing && !Pointer.IsDown(pointerId)) Release(); }

    public void Release() => (isPressing, isClick, pointerId) = (false, false, NoPointer);

    protected override void SwitchedOn()
    {
        Release();
        hasFocus = Host.Focused;
        Host.Paused += ForgetPresses;
    }

    protected override void SwitchedOff()
    {
        Host.Paused -= ForgetPresses;
        ForgetPresses(true);
    }

    protected override void FocusChanged(bool focused)
    {
        hasFocus = focused;
        ForgetPresses(!focused);
    }

    void ForgetPresses(bool away)
    {
        if (!away) return;
        Release();
        arenaClickFrame = Never;
    }

    public bool HasInputFocus()
    {
        hasFocus = Host.Focused && !KickNoticeDialog.IsOpen;
        ForgetPresses(!hasFocus);
        return hasFocus;
    }

    // ---- keys ----

    /// <summary>For a button whose key was taken away.</summary>
    public int GetKeyCodeByName() => InputMap.DefaultKey(Entity.Name) is not 0 and var key ? key : InputMap.DefaultKey("A");

    public List<int> GetKeyCodesByName()
    {
        if (Dead()) return [];
        int key = InputMap.GetKey(Entity.Name);
        if (key == 0) return [GetKeyCodeByName()];
        return Entity.Name switch { "Up" => [key, 'w'], "Down" => [key, 's'], "Left" => [key, 'a'], "Right" => [key, 'd'], _ => [key] };
    }

    public bool IsKeyPressing() => !Dead() && HasInputFocus() && (GetKeyCodesByName().Exists(Input.IsHeld) || InputMap.IsPressed(Entity.Name));
    public bool IsKeyClick() => !Dead() && HasInputFocus()
        && (GetKeyCodesByName().Exists(Input.WentDown) || InputMap.IsDown(Entity.Name) || Entity.Name == "B" && Input.WentDown(Keys.MouseBack));

    // ---- what panels ask ----

    /// <summary>The button or its object is gone.</summary>
    public bool Dead() => !this.Exists();

    public bool IsPressing() => !Dead() && HasInputFocus() && (isPressing || IsKeyPressing());
    public bool IsClick() => AsidePanel.GetInstance() is not { Entity.Shown: true, isNotice: true } && IsClickForAll();
    /// <summary>Also while a notice stands over everything. Only that one asks so.</summary>
    public bool IsClickForAll() => !Dead() && HasInputFocus() && _usedUpIn != GameTime.Frame && (isClick || _clickedForIn == GameTime.Frame || IsKeyClick());

    /// <summary>In an arena match a click is there for one reader, in its own frame or the next.</summary>
    public bool IsBattleClick()
    {
        if (!BattleRules.LocalArena) return IsClick();
        if (Dead() || !HasInputFocus()) return false;
        return ConsumeArenaClick(GameTime.Frame, keyDown: arenaClickFrame < GameTime.Frame - 1 && IsKeyClick());
    }

    public bool ConsumeArenaClick(int frame, bool keyDown)
    {
        if (frame == arenaConsumedFrame || arenaClickFrame < frame - 1 && !keyDown) return false;
        (arenaClickFrame, arenaConsumedFrame) = (Never, frame);
        return true;
    }

    /// <summary>Counts as a click in this frame, also while the button itself is hidden.</summary>
    public void ClickFor() => _clickedForIn = arenaClickFrame = GameTime.Frame;
}

/// <summary>Lights up for a moment when its action happens.</summary>
public sealed class BtnAnim : Component
{
    const float Seconds = 0.1f;

    public Color activeColor = new(1, 0, 0);
    public Image image = null!;
    public bool active;
    public float timer;
    /// <summary>Where it moves meanwhile.</summary>
    public Vector2 push;

    protected override void Started()
    {
        image = Need<Image>();
        image.Tint = Color.White;
    }

    public void Active()
    {
        if (!active) Move(push);
        (active, timer, Need<Image>().Tint) = (true, 0, activeColor);
    }

    protected override void FrameTick()
    {
        if (!active || (timer += GameTime.Delta) < Seconds) return;
        (active, timer, image.Tint) = (false, 0, Color.White);
        Move(-push);
    }

    void Move(Vector2 way) { if (Get<Rect>() is { } rect) rect.Place += way; }
}

/// <summary>An image that is touched where the shape on its object lies, not in its whole rectangle.</summary>
public sealed class MyImage : Component
{
    protected override void Created() => Need<Image>().Catches = true;
}

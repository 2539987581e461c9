namespace Vantor;

/// <summary>A bed that knows when somebody lies in all of it.</summary>
public sealed class BedControl : Component
{
    public List<BedEnter> bedEnters = [];
    /// <summary>Somebody has come to the edge.</summary>
    public bool needCheckFlag;

    protected override void FrameTick()
    {
        if (needCheckFlag && bedEnters.Count > 0 && bedEnters.TrueForAll(part => part.hasEnter)) needCheckFlag = false;
    }

    // Nothing happens yet when somebody lies down, sleeps or gets up.
    public void OnEnterBed() { }
    public void OnEnterSleep() { }
    public void OnExitBed() { }
}

/// <summary>A part of the bed on which one lies.</summary>
public sealed class BedEnter : Component
{
    public bool hasEnter;

    protected override void ShapeEntered(Shape mine, Shape other) => hasEnter = true;
    protected override void ShapeLeft(Shape mine, Shape other) => hasEnter = false;
}

/// <summary>The edge of the bed.</summary>
public sealed class BedExit : Component
{
    public BedControl? bedControl;

    protected override void ShapeEntered(Shape mine, Shape other) { if (bedControl != null) bedControl.needCheckFlag = true; }
}

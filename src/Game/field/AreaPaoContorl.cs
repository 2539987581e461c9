namespace Vantor;

/// <summary>An area under fire (炮): while the leader is in it, shells come down around him.</summary>
public sealed class AreaPaoContorl : Component
{
    const float SecondsBetweenShells = 0.5f;

    /// <summary>The event flag that silences the guns; none never does.</summary>
    public string controlEventId = "";
    public int eventStat;
    public int damage = 500;
    /// <summary>The shell's burst; its first child plays it.</summary>
    public Entity? animObj;
    public PolygonShape? polygonCollider2D;
    public bool isInArea;
    public float timer;

    static GameManager World => GameManager.instance;

    protected override void Started()
    {
        polygonCollider2D = Get<PolygonShape>();
        RefreshByEvent();
    }

    /// <summary>Also called when whoever serves the guns has been beaten.</summary>
    public void RefreshByEvent()
    {
        if (string.IsNullOrEmpty(controlEventId)) return;
        eventStat = SaveManager.GetSavePlayer()?.GetEventStat(controlEventId) ?? 0;
        On = eventStat == 0;
    }

    // Only the leader counts: his followers come and go on their own.
    protected override void ShapeEntered(Shape mine, Shape other) { if (ConveyerAnim.LeaderOf(other) != null) isInArea = true; }
    protected override void ShapeLeft(Shape mine, Shape other) { if (ConveyerAnim.LeaderOf(other) != null) isInArea = false; }

    protected override void FrameTick()
    {
        if (!isInArea || World.isPause || polygonCollider2D == null) return;
        if ((timer += GameTime.Delta) < SecondsBetweenShells || !World.IsAlive()) return;
        timer = 0;
        var cell = TransformUtil.GetPlayerAroundRandomPos();
        if (polygonCollider2D.Contains(new(cell.X, cell.Y))) Burst(cell);
    }

    void Burst(Vector3 cell)
    {
        AudioSEManager.instance.OnPao();
        World.Explode(animObj, cell, Hurt);
    }

    /// <summary>Who reads, looks into the menu or is just being drawn into a battle is safe.</summary>
    void Hurt() { if (!World.isPause) World.OnGetMapDamage(damage); }
}

namespace Vantor;

/// <summary>
/// A cursor that glides between the elements of a grid. Its owner hands it the grid, switches it on and off and is called back. Row 0 is the upper
/// one. It does not ask who has the focus.
/// </summary>
public sealed class CursorContorl : Component
{
    /// <summary>Glides a second.</summary>
    const float Speed = 5;

    public Clip? moveAC, okAC;
    public AudioPlayer? audioSource;
    public bool active;
    /// <summary>By column, then row.</summary>
    public Rect[][] cursorMap = [];
    /// <summary>Where it stands; a glide changes it only at its end.</summary>
    public (int x, int y) cursorPos;
    public (int x, int y) mapSize;
    public Action<(int x, int y)>? onOkClickAction, onMoveAction;

    public void Init(Rect[][] cursorMap, Action<(int x, int y)> onOkClickAction, Action<(int x, int y)> onMoveAction)
    {
        (this.onOkClickAction, this.onMoveAction) = (onOkClickAction, onMoveAction);
        audioSource = Get<AudioPlayer>();
        this.cursorMap = cursorMap;
        mapSize = (cursorMap.Length, cursorMap[0].Length);
        RefreshCursor();
    }

    public void Active() { Entity.Show(); active = true; }
    public void DisActive() { Entity.Hide(); active = false; }

    public void RefreshCursor() => Entity.LocalPosition = PointOf(cursorPos);

    Vector3 PointOf((int x, int y) cell) => TransformUtil.GetUICursorPos(cursorMap[cell.x][cell.y]);

    protected override void FrameTick()
    {
        if (!active) return;
        var pad = InputManager.instance.myJoystickController;
        var (x, y) = cursorPos;
        if (pad.arrowUpBtn.IsClick()) OnMoveCursor((x, (y + mapSize.y - 1) % mapSize.y));
        else if (pad.arrowDownBtn.IsClick()) OnMoveCursor((x, (y + 1) % mapSize.y));
        else if (pad.arrowLeftBtn.IsClick()) OnMoveCursor(((x + mapSize.x - 1) % mapSize.x, y));
        else if (pad.arrowRightBtn.IsClick()) OnMoveCursor(((x + 1) % mapSize.x, y));
        else if (pad.aBtn.IsClick()) OnPressOK();
    }

    public void OnMoveCursor((int x, int y) newpos)
    {
        onMoveAction?.Invoke(newpos);
        PlaySE(moveAC);
        StartRoutine(CursorAnim(newpos));
    }

    public void OnPressOK()
    {
        PlaySE(okAC);
        onOkClickAction?.Invoke(cursorPos);
    }

    /// <summary>Cuts the last sound.</summary>
    public void PlaySE(Clip? ac)
    {
        if (!audioSource.Exists()) return;
        audioSource.Clip = ac;
        audioSource.Play();
    }

    public IEnumerable<Wait> CursorAnim((int x, int y) newpos)
    {
        if (newpos != cursorPos)
        {
            Vector3 start = PointOf(cursorPos) with { Z = 0 }, end = PointOf(newpos) with { Z = 0 };
            for (float i = 0; i < 1;)
            {
                Entity.LocalPosition = Vector3.Lerp(start, end, i);
                i += Speed * GameTime.Delta;
                yield return Wait.PhysicsStep;
            }
            cursorPos = newpos;
        }
        RefreshCursor();
    }
}

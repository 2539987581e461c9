namespace Vantor;

/// <summary>
/// Lets the mouse choose among the rows of a panel: presses the arrows for the player until the cursor stands where he clicked. So a panel needs
/// to know nothing of mice. A click on the row under the cursor confirms it.
/// </summary>
public sealed class CursorGuide : Component
{
    const int MostSteps = 40;

    Plate? _wanted;
    int _steps;

    public void Clicked(Plate row, bool wasChosen)
    {
        if (Get<Panel>() is not { HasFocus: true }) return;
        if (!wasChosen) (_wanted, _steps) = (row, 0);
        // On a touch screen the pad confirms.
        else if (!InputPlatform.UseTouchControls) MyJoystickController.Click("A");
    }

    /// <summary>Comes before the panel's own tick: it was added first.</summary>
    protected override void FrameTick()
    {
        if (_wanted == null) return;
        if (!_wanted.Exists() || !_wanted.Entity.Shown || _wanted.IsChosen || ++_steps > MostSteps || ChosenRow is not { } from) _wanted = null;
        else MyJoystickController.Click(WayTo(Middle(_wanted) - Middle(from), from));
    }

    Plate? ChosenRow => Entity.GetAll<Plate>().Find(row => row.IsChosen);

    static Vector2 Middle(Plate row) => row.Need<Rect>().Area is var (min, max) ? (min + max) / 2 : default;

    static string WayTo(Vector2 way, Plate from) =>
        MathF.Abs(way.Y) > from.Need<Rect>().Height / 2 ? way.Y > 0 ? "Up" : "Down" : way.X > 0 ? "Right" : "Left";
}

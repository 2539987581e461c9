namespace Vantor.ContentTool;

/// <summary>Somebody with a picture for every place in the game.</summary>
public abstract class Figure
{
    public abstract Picture Portrait();

    /// <summary>What lies on the map when they have fallen.</summary>
    public abstract Picture Fallen();

    public abstract void DrawInBattle(Sheet sheet);

    /// <summary>Four directions, each standing, stepping, standing and stepping with the other foot.</summary>
    public void DrawWalking(Sheet sheet)
    {
        for (int frame = 0; frame < 4; frame++)
        {
            int step = frame switch { 1 => 1, 3 => 2, _ => 0 };
            Picture left = Walking(View.Left, step);
            foreach (var (name, picture) in new[] { ("down", Walking(View.Front, step)), ("up", Walking(View.Back, step)), ("left", left), ("right", left.Mirrored()) })
                sheet.Add($"{name}{frame}", GroundShadow.BelowWalker(picture), (picture.Width / 2 + GroundShadow.Side, picture.Height - 1 - Output.FeetBelowMiddle));
        }
    }

    /// <param name="step">0 standing, 1 and 2 the steps.</param>
    public abstract Picture Walking(View view, int step);
}

public class Person(Look look) : Figure
{
    public override Picture Portrait() => PersonPortrait.Of(look);

    public override Picture Fallen() => WalkingPerson.Fallen(look);

    public override void DrawInBattle(Sheet sheet) => new BattlePerson(look).Draw(sheet);

    public Piece With(string weapon) => new BattlePerson(look, weapon).Ready();

    public override Picture Walking(View view, int step) => new WalkingPerson(look, view, step).Picture;
}

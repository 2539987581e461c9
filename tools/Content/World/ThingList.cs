namespace Vantor.ContentTool;

/// <summary>Hands finished things over with their pivot.</summary>
sealed class ThingList(Output output)
{
    const int Cell = 16;

    public void Add(string name, Canvas canvas, int cells = 1) => Add(name, cells, canvas);

    /// <summary>With a shadow, for what stands in the open.</summary>
    public void Stand(string name, Canvas canvas, int cells = 1) => Add(name, cells, [GroundShadow.Below(canvas.Finish())], GroundShadow.Under);

    /// <summary>One thing in several states: <c>Image/Thing/name/0</c>, <c>1</c> and so on.</summary>
    public void Add(string name, int cells, params Canvas[] states) => Add(name, cells, [.. states.Select(state => state.Finish())]);

    /// <param name="under">Rows below its foot.</param>
    public void Add(string name, int cells, Picture[] states, int under = 0)
    {
        var sheet = output.Sheet("Thing/" + name);
        for (int i = 0; i < states.Length; i++)
        {
            var picture = states[i];
            sheet.Add(states.Length == 1 ? "" : i.ToString(), picture, ((picture.Width - cells * Cell) / 2 + Cell / 2, picture.Height - under - Cell / 2));
        }
    }
}

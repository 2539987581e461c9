namespace Vantor.ContentTool;

/// <summary>Hands finished things over with their pivot.</summary>
sealed class ThingList(Output output)
{
    const int Cell = 16;

    public void Add(string name, Canvas canvas, int cells = 1) => Add(name, cells, canvas);

    /// <summary>With a shadow, for what stands in the open.</summary>
    public void Stand(string name, Canvas canvas, int cells = 1) => Add(name, cells, [GroundShadow.Below(canvas.Finish())], GroundShadow.Under);

    /// <summary>One plant or stone in several shapes, for a wood or a plain: name, name2, name3… A legend lists them, and none stands quite in the middle of its cell.</summary>
    public void Grow(string name, params Canvas[] kinds)
    {
        for (int i = 0; i < kinds.Length; i++)
        {
            var picture = GroundShadow.Below(kinds[i].Finish());
            var (right, up) = Aside[i % Aside.Length];
            output.Sheet("Thing/" + name + (i == 0 ? "" : i + 1)).Add("", picture, (picture.Width / 2 - right, picture.Height - GroundShadow.Under - Cell / 2 + up));
        }
    }

    static readonly (int Right, int Up)[] Aside = [(1, 0), (-4, 2), (4, 1), (-2, 4)];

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

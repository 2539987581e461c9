namespace Vantor.ContentTool;

/// <summary>
/// Typed pixels of one part of a person, with the same rows seen from the front, from the left and from behind.
/// abcd skin, 123 hair, ABC hat, 456 coat, xyz scarf or shirt, 78 trousers, 9 belt, 0 buckle, pq boots, o ink, w white.
/// </summary>
public sealed class Layer
{
    public Layer(string views)
    {
        string[][] rows = [.. views.ReplaceLineEndings("\n").Split('\n').Select(row => row.Split(' '))];
        Front = string.Join('\n', rows.Select(row => row[0]));
        Left = string.Join('\n', rows.Select(row => row[1]));
        Back = string.Join('\n', rows.Select(row => row[2]));
    }

    public string Front { get; }
    public string Left { get; }
    public string Back { get; }

    public string this[View view] => view switch { View.Front => Front, View.Back => Back, _ => Left };

    public static implicit operator Layer(string views) => new(views);
}

public enum View { Front, Left, Back }

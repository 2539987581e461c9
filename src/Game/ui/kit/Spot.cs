namespace Vantor;

/// <summary>
/// Places as all layouts write them: a point of the parent (TL T TR L C R BL B BR), the distance from it to the same point of the element, to
/// the right and up, then width and height. "C/BR" names two different points, the parent's first. "S" stretches over the parent; its four
/// numbers are the distances from the left, upper, right and lower edge.
/// </summary>
[Content]
public sealed class Spot
{
    public Vector2 anchorMin, anchorMax, pivot, place, added;

    public Spot() { }

    public Spot(string at, float x, float y, float width, float height)
    {
        if (at == "S")
        {
            (anchorMax, pivot, place, added) = (Vector2.One, new(0.5f), new((x - width) / 2, (height - y) / 2), new(-x - width, -y - height));
            return;
        }
        int cut = at.IndexOf('/');
        anchorMin = anchorMax = Point(cut < 0 ? at : at[..cut]);
        (pivot, place, added) = (Point(at[(cut + 1)..]), new(x, y), new(width, height));
    }

    /// <summary>Share of the size, from the lower left corner.</summary>
    static Vector2 Point(string name) => name is "TL" or "T" or "TR" or "L" or "C" or "R" or "BL" or "B" or "BR"
        ? new(name.Contains('L') ? 0 : name.Contains('R') ? 1 : 0.5f, name.Contains('B') ? 0 : name.Contains('T') ? 1 : 0.5f)
        : throw new ArgumentException($"\"{name}\" is no place; there are TL T TR L C R BL B BR and S");

    public void Place(Rect rect) =>
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Added, rect.Place) = (anchorMin, anchorMax, pivot, added, place);

    /// <summary>Lower left and upper right corner of the spot in a box.</summary>
    public (Vector2 Min, Vector2 Max) In(Vector2 boxMin, Vector2 boxMax)
    {
        var box = boxMax - boxMin;
        var size = box * (anchorMax - anchorMin) + added;
        var min = boxMin + (anchorMin + (anchorMax - anchorMin) * pivot) * box + place - size * pivot;
        return (min, min + size);
    }
}

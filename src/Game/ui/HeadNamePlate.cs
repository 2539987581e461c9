namespace Vantor;

/// <summary>The name over a head on the map, on a ground as long as the name, and a title of the world-boss event above it.</summary>
public sealed class HeadNamePlate : Component
{
    public const int NameBgSortingOrder = 99;

    public SpriteRenderer? background;
    /// <summary>Signs for which the ground of the template is made.</summary>
    public float calibChars = 2;
    /// <summary>Added to the ground's scale.</summary>
    public float extraWidth;

    [NotBuilt] public void SetName(string name) { }
    /// <summary>Empty for none.</summary>
    [NotBuilt] public void SetTitle(string? titleId) { }
    [NotBuilt] public void FitBackground() { }
    [NotBuilt] public void ResolveText() { }
    [NotBuilt] public void EnforceSorting() { }
    /// <summary>Signs outside tags.</summary>
    [NotBuilt] public static int VisibleLen(string? s) => s?.Length ?? 0;

    /// <summary>The leader and his followers.</summary>
    [NotBuilt] public static void AssignLocalTeam() { }
    public static string NameOf(SavePlayer? save, string actorId) => save?.nameDic.GetValueOrDefault(actorId) is { Length: > 0 } name ? name : actorId;
}

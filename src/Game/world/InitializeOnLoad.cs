namespace Vantor;

/// <summary>The program always begins at the title.</summary>
public static class InitializeOnLoad
{
    [NotBuilt] public static void Initialize() { }
}

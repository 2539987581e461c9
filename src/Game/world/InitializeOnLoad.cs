namespace Vantor;

/// <summary>The program always begins at the title.</summary>
public static class InitializeOnLoad
{
    public static void Initialize() { if (Scenes.Main?.Name != SceneID.Title) Scenes.Load(SceneID.Title); }
}

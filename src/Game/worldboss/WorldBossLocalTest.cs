namespace Vantor;

/// <summary>The offline trial of the world-boss event. It is switched off.</summary>
public static class WorldBossLocalTest
{
    public static bool Active => false;
    public static string DirectoryPath => Path.Combine(Files.Data, "WorldBossLocalPreview");
    public static string SavePath(int slot) => Path.Combine(DirectoryPath, $"Data{slot}.save");
}

/// <summary>Templates that only the trial uses.</summary>
public sealed class WorldBossLocalTestAssets : Component
{
    public List<Entity> equipment = [];
    /// <summary>The map in place of the hunters' association.</summary>
    public Entity? headquarters;
}

namespace Vantor;

/// <summary>The skins of the 815 cannon, from the lists that show it.</summary>
public static class WorldBossSkinItemMenu
{
    /// <summary>Only a cannon that the server has issued carries skins.</summary>
    public static bool IsCannon(ItemInstance? item) => item is { id: "lqc_pao815" } && !string.IsNullOrEmpty(item.instanceId);

    [NotBuilt] public static void Open(ItemInstance item, Action onLeave) => onLeave();
}

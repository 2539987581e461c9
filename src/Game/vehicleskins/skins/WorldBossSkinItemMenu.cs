namespace Vantor;

/// <summary>The way to the skins from the lists that show an 815 cannon.</summary>
public static class WorldBossSkinItemMenu
{
    /// <summary>Only a cannon that the server has issued carries skins.</summary>
    public static bool IsCannon(ItemInstance? item) => item is { id: "lqc_pao815" } && !string.IsNullOrEmpty(item.instanceId);

    public static void Open(ItemInstance item, Action onLeave) => WorldBossVehicleSkinMenu.Open(onLeave);
}
